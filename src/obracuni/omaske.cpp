// What the calculation can do, and still may be a slip of the hand. It is done, and said.
#include "maticni/tekuci_racun.h"
#include "obracun_radnika.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "stope.h"

static QString satnicaText(double rate)
{
    return pictureOf(rate, u"9,999,999.99");
}

/// The raised rate stays in the line, so it is said when it happens. Nobody minds a fraction of a para, nor the rate of
/// a worker who is paid no hours.
void ObracunRadnika::warnOfRaise(double minimum)
{
    if (line.sati != 0 && ROUND(minimum - line.satnica, 2) > 0)
        tell("Satnica je podignuta na minimalnu zaradu. Ako ne treba, proverite minimalnu zaradu obracuna, vrednost "
             "koeficijenta i platu radnika, i u obracunu!",
             satnicaText(line.satnica) + " na " + satnicaText(minimum));
}

void ObracunRadnika::tellOfHours(double apart, double fund)
{
    const QString before = apart == 0 ? "" : QString(" i jos %1 iz ranije isplate").arg(apart);
    tell("RADNIK IMA NEDOZVOLJENI FOND SATI. Proverite sate!",
         QString("%1%2, a fond je %3").arg(line.cas_uk).arg(before).arg(fund));
}

/// Hours that the month does not have, or that an earlier payout has paid.
void ObracunRadnika::warnOfHours()
{
    const double apart = hasPayout() && !run.isAdvance() ? hoursPaidApart() : 0;
    const double ofPeriod = apart == 0 ? 0 : hoursOfPeriod();
    const double fund = ofPeriod == 0 ? double(line.mog_sati) : ofPeriod;
    if (ROUND(line.cas_uk + apart - fund, 1) > 0)
        tellOfHours(apart, fund);
}

/// Hours that nobody pays. Who is paid by the hour has as many as he has worked.
void ObracunRadnika::warnOfMissingHours()
{
    if (!run.isFinal() || line.cas_uk == 0 || line.no == "2" || line.no == "5")
        return;
    const double apart = hoursPaidApart(), ofPeriod = hoursOfPeriod();
    if (ROUND(ofPeriod - line.cas_uk - apart, 0) > 0)
        tellOfHours(apart, ofPeriod);
}

/// More hours than his part of the month has.
void ObracunRadnika::warnOfHoursOutside()
{
    const bool isPart = !line.dan_prvi.isBlank() && line.dan_broj < QDate(line.dan_prvi).daysInMonth();
    if (isPart && ROUND(line.cas_uk - hoursOfPeriod(), 1) > 0)
        tellOfHours(0, hoursOfPeriod());
}

/// A payment code without taxes or rates costs nothing, and the worker would get his gross.
void ObracunRadnika::warnOfLevies(const QString& sifplac, const QString& vpd)
{
    const auto levies = sifarnici.dazbine.value(vpd);
    const auto lacksRate = [this](const Sifarnici::Dazbina& levy) {
        const auto rate = vazecaStopa(sifarnici, levy, run.dat_nast);
        return !rate || (levy.sifdop == u"01" && *rate == 0); // a contribution may have been abolished
    };
    const QString code = "sifra placanja " + sifplac;
    if (vpd.isEmpty())
        tell("Porez i doprinosi nisu obracunati, jer sifra placanja nema poresku kategoriju. Ispravite je!", code);
    else if (levies.empty())
        tell("Porez i doprinosi nisu obracunati, jer ih poreska kategorija nema. Ispravite je!", code + ", " + vpd);
    else if (const auto levy = std::ranges::find_if(levies, lacksRate); levy != levies.end())
        tell("Nema stope poreza ili doprinosa na datum unosa podataka. Ispravite \"Datum unosa podataka\" ili stope!",
             code + ", " + vpd + ", stopa " + levy->sifdop);
}

/// The bank of an account is its first three digits.
void ObracunRadnika::warnOfAccounts()
{
    double share = 0;
    for (const auto& racun : plata.racuni) {
        if (!racun.aktivan)
            continue;
        share += racun.prc;
        if (!TestTR(racun.tr))
            tell("Tekuci racun radnika nije ispravan. Ispravite ga!", racun.tr);
        else if (!(racun.sifbank == FormatTR(racun.tr).left(3)))
            tell("Tekuci racun radnika je kod druge banke. Ispravite banku ili racun!",
                 racun.tr + ", banka " + racun.sifbank);
    }
    if (!plata.racuni.isEmpty() && ROUND(share, 1) != 100)
        tell("Na tekuce racune ne ide 100% plate. Proverite Aktivan i Deo plate!", QString("%1%").arg(share));
}
