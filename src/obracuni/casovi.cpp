// The worker's hours, and how his payment codes share them.
#include "fond_sati.h"
#include "obracun_radnika.h"
#include "platform/text/numbers.h"

void ObracunRadnika::sumHoursOfCompensations()
{
    for (const auto& naknada : plata.naknade)
        hours += naknada.sati;
}

void ObracunRadnika::sumHoursByPayer()
{
    for (const auto& naknada : plata.naknade) {
        const auto vrsta = vrstaPrihoda(naknada);
        if (vrsta.casovi && vrsta.klasa == u"N")
            hoursOfEmployer += naknada.sati;
        else if (vrsta.casovi && vrsta.klasa == u"X")
            hoursOfOthers += naknada.sati;
    }
}

void ObracunRadnika::shareOutHours()
{
    line.sati = line.cas_rada + line.h_go + line.h_praznik0 + line.h_praznik + line.h_placeno;
    const double all = line.sati + hours;
    const auto share = [all](double part) { return all == 0 ? 0 : 100 * part / all; };
    line.prc_sati = share(line.sati);
    for (auto& naknada : plata.naknade)
        naknada.prc_sati = share(naknada.sati);
}

void ObracunRadnika::sumAllHours()
{
    line.cas_nak_p = hoursOfEmployer + line.h_go + line.h_praznik0 + line.h_praznik + line.h_placeno;
    line.cas_nak_d = hoursOfOthers;
    line.cas_uk = line.cas_rada + line.cas_nak_p + line.cas_nak_d;
}

/// The line keeps the calendar days that compensations have not taken, also those that the fund has paid already. When
/// they hold all his hours, the rest of the days is the fund's to pay later.
void ObracunRadnika::countDays()
{
    double days = line.dan_broj;
    for (const auto& naknada : plata.naknade)
        days -= naknada.brdana;
    for (const auto& naknada : plata.ranijeNaknade)
        if (isOfFund(naknada.brdok) && !takesIn(naknada.brdok, naknada.sifplac))
            days -= naknada.brdana;
    line.brdana = line.sati == 0 && hours > 0 ? 0 : days;
}

/// How much of the month's fund the worker's hours make up, at most all of it.
double ObracunRadnika::shareOfFund() const
{
    return line.mog_sati == 0 ? 0 : std::clamp(line.cas_uk / line.mog_sati, 0.0, 1.0);
}

/// The hours for which he is employed in the month, rounded like those that are entered. None when the line does not
/// know since when.
double ObracunRadnika::hoursOfPeriod() const
{
    const double fullTime = RadniSati(line.dan_prvi, line.dan_posl, {}, line.rv.toInt()).rad;
    return ROUND(line.skraceno ? fullTime * line.proc_rsati / 100 : fullTime, 2);
}

/// The last earlier payout that held the whole month.
const LD210* ObracunRadnika::earlierMonth() const
{
    const LD210* last = nullptr;
    for (const auto& earlier : plata.ranije)
        if (!isOfFund(earlier.brdok) && !(earlier.dok == "A"))
            last = &earlier;
    return last;
}

/// Hours of the month that earlier payouts have paid and this one does not take in.
double ObracunRadnika::hoursPaidApart() const
{
    const LD210* const month = run.fond ? earlierMonth() : nullptr;
    double paid = month ? double(month->cas_uk) : 0;
    QStringList codesOfMonth;
    for (const auto& earlier : plata.ranijeNaknade)
        if (month && earlier.brdok == month->brdok)
            codesOfMonth << earlier.sifplac;
    for (const auto& earlier : plata.ranijeNaknade) {
        const bool isInMonth = month && earlier.brdok < month->brdok && codesOfMonth.contains(earlier.sifplac);
        if (isOfFund(earlier.brdok) && !takesIn(earlier.brdok, earlier.sifplac) && !isInMonth)
            paid += earlier.sati;
    }
    return paid;
}
