// Calculates the workers of a run, and sums them up.
#include "rekalkulacija.h"
#include "formiranje.h"
#include "linija_radnika.h"
#include "maticni/radnici.h"
#include "neobicno.h"
#include "plate_obracuna.h"
#include "platform/tables/change.h"
#include "platform/text/pictures.h"
#include "ppppd.h"
#include "schema/month_of_row.h"
#include "staz.h"

QStringList ObracunPlate(const Folder& data, LD200& run, LD210& line)
{
    PlateObracuna plate(data, run);
    tables::Change change(line.path());
    plate.load(line);
    plate.calculate();
    plate.store(line);
    change.commit();
    return plate.plata.poruke;
}

/// A holiday bonus that the register has got or lost since then may be meant for another month.
static void warnOfBonus(const LD200& run, const LD210& before, const PlataRadnika& plata, QStringList& notices)
{
    if (before.dp_regres == plata.line.dp_regres || before.nemaregres || !run.hasPayout())
        return;
    QString notice = "Regres radnika je promenjen, jer je drugaciji u evidenciji radnika. Ako nije za ovaj mesec, "
                     "ispravite \"Posebni regres\" i preracunajte obracun!";
    if (plata.radnik.sa_regres) // it follows from the old one
        notice += " Ako jeste, ispravite i satnicu: ugovorena plata sadrzi regres.";
    notices << notice + "\n" + nazivRadnika(plata.line.sifra, plata.radnik) + ": " +
                   pictureOf(before.dp_regres, u"9,999,999.99") + " na " +
                   pictureOf(plata.line.dp_regres, u"9,999,999.99");
}

/// Calculates the workers of the run, each after `prepare` had a hand in his line and agreed.
template <class Prepare>
static QStringList calculateAll(const Folder& data, LD200& run, const Napredak& napredak, Prepare prepare)
{
    QStringList notices;
    tables::Change change(run.path());
    PlateObracuna plate(data, run);
    Open<LD210> lines(data);
    lines.setRange(run.ok, run.godina, run.mesec, run.brdok);
    const int all = napredak ? lines.count() : 0;
    int done = 0;
    for (auto& line : lines.rows()) {
        if (napredak)
            napredak(done++, all);
        plate.load(line);
        if (!prepare(plate.plata, notices))
            continue;
        plate.preracunaj(notices);
        notices << plate.plata.poruke;
        warnOfBonus(run, line, plate.plata, notices);
        plate.store(line);
    }
    change.commit();
    return notices;
}

QStringList ObracunPlate(const Folder& data, LD200& run, const Napredak& napredak)
{
    return calculateAll(data, run, napredak, [isFiled = isFiledRun(data, run)](PlataRadnika& plata, QStringList&) {
        if (!isFiled && !plata.radnik.ops.isEmpty())
            plata.line.ops = plata.radnik.ops;
        return true;
    });
}

/// Deletes tax lines that workers have left behind who are no longer in the run.
static void deleteStrayTaxes(const Folder& data, const LD200& run)
{
    Open<LD210> line(data);
    Open<LD230> taxes(data);
    tables::Change change(run.path());
    QString sifra;
    bool isInRun = true;
    for (auto& tax : taxes.range(run.ok, run.godina, run.mesec, run.brdok)) {
        if (!(tax.sifra == sifra)) {
            sifra = tax.sifra;
            isInRun = line.find(run.ok, run.godina, run.mesec, run.brdok, sifra);
        }
        if (!isInRun)
            tax.erase();
    }
    change.commit();
}

QStringList rekalkulacija(const Folder& data, LD200& run, const Napredak& napredak)
{
    if (!run.zabrana.isEmpty())
        return {QStringLiteral("Zabranjena rekalkulacija obracuna")};
    QStringList notices;
    tables::Change change(run.path());
    if (run.dok.isEmpty() || run.dok == "K" || run.isAdvance()) {
        deleteStrayTaxes(data, run);
        notices = ObracunPlate(data, run, napredak);
        notices << istiJmbg(data, run);
    }
    sumiraj(data, run);
    change.commit();
    return notices;
}

QStringList preracun_gmr(const Folder& data, LD200& run, const Napredak& napredak)
{
    return calculateAll(data, run, napredak, [&run](PlataRadnika& plata, QStringList& notices) {
        if (plata.radnik.datdoso.isBlank()) {
            notices << nemaDatumDolaska(plata.radnik);
            return false;
        }
        const PeriodRada period = periodRada(plata.radnik, run);
        if (!period.isEmpty())
            plata.line.godmr = godineStaza(plata.radnik, run.tip_mr.toInt(), period.last);
        return true;
    });
}

void sumiraj(const Folder& data, LD200& run)
{
    double neto = 0, bruto2 = 0, uk_zarada = 0, z_por = 0, z_dop = 0, p_dop = 0;
    Open<LD210> lines(data);
    tables::Change change(run.path()); // another workstation may be summing the same run
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        neto += line.neto;
        bruto2 += line.bruto2;
        uk_zarada += line.uk_zarada;
        z_por += line.z_por;
        z_dop += line.z_dop;
        p_dop += line.p_dop;
    }
    run.neto = neto;
    run.bruto2 = bruto2;
    run.uk_zarada = uk_zarada;
    run.z_por = z_por;
    run.z_dop = z_dop;
    run.p_dop = p_dop;
    run.store();
    change.commit();
}
