// Compares a run with its month, with the other runs of the firm, and its workers with each other.
#include "neobicno.h"
#include "maticni/radnici.h"
#include "platform/text/dates.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/obracuni.h"

bool postojiKatalog(const Folder& data, const QString& katalog)
{
    return !katalog.isEmpty() && Open<KAD610>(data).find(katalog);
}

// --- the header ------------------------------------------------------------------------------------------------------

/// The year of a run is the business year of its firm, which nobody sees while he types a month.
static QString faultOfDate(const LD200& run)
{
    const QDate month = firstDayOf(run), paid = run.datdok;
    if (!month.isValid() || !paid.isValid())
        return {};
    const int monthsLater = (paid.year() - month.year()) * 12 + paid.month() - month.month();
    if (monthsLater >= 0 && monthsLater < 11)
        return {};
    return QString("Datum isplate %1 je %2 meseca obracuna (%3).\nGodina obracuna je poslovna godina firme.\n"
                   "Ako nije dobra, promenite je u Firme - korisnici, pa ponovo izaberite firmu (F4).")
        .arg(dateText(paid), monthsLater < 0 ? "pre" : "oko godinu dana posle", month.toString("MM.yyyy"));
}

/// Relief, floor and ceiling are new each year.
static QString faultOfParameters(const Folder& data, const LD200& run)
{
    Open<LD200> others(data);
    for (auto& other : others.range(run.ok, run.godina))
        if (!(other.mesec == run.mesec && other.brdok == run.brdok))
            return {};
    const int before = run.godina.toInt() - 1;
    others.setRange(run.ok, before);
    if (!others.last() || others.por_oslob != run.por_oslob || others.dop_donji != run.dop_donji ||
        others.dop_gornji != run.dop_gornji)
        return {};
    return QString("Poresko oslobodjenje i osnovice doprinosa su isti kao u %1. godini.\nNove iznose unesite u "
                   "Parametre obracuna pre nego sto otvorite obracun.")
        .arg(before);
}

/// The final run holds the whole month, and what the advance has paid is taken off.
static QString faultOfShare(const Folder& data, const LD200& run)
{
    if (run.dok == "A" || run.fond || run.bezisplate == "D" || run.deoplate >= 100)
        return {};
    Open<LD200> others(data);
    for (auto& other : others.range(run.ok, run.godina, run.mesec))
        if (other.dok == "A")
            return QString("Ovaj mesec ima akontaciju, a deo plate je %1 %.\nKonacni obracun racuna ceo mesec i sam "
                           "oduzima akontaciju, pa je deo plate obicno 100 %.")
                .arg(run.deoplate.toInt());
    return {};
}

QStringList neobicnoZaglavlje(const Folder& data, const LD200& run)
{
    QStringList unusual{faultOfDate(run), faultOfParameters(data, run), faultOfShare(data, run)};
    unusual.removeAll("");
    return unusual;
}

// --- the workers -----------------------------------------------------------------------------------------------------

QStringList istiJmbg(const Folder& data, const LD200& run)
{
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    QHash<QString, QStringList> workers;
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        if (worker.find(line.ok, line.sifra) && QString(worker.jmbg).trimmed().size() == 13)
            workers[worker.jmbg] << nazivRadnika(worker.sifra, worker);
    QStringList notices;
    for (const auto& [jmbg, same] : workers.asKeyValueRange())
        if (same.size() > 1)
            notices << "Vise radnika ima isti JMBG. Ispravite!\n" + jmbg + ": " + same.join(", ");
    notices.sort();
    return notices;
}
