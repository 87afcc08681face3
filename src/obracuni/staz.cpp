// Counts years of service.
#include "staz.h"
#include "maticni/radnici.h"
#include "schema/maticni.h"

Staz RazlikaDatuma(QDate start, QDate end)
{
    if (!start.isValid() || !end.isValid() || start > end)
        return {};
    int months = (end.year() - start.year()) * 12 + end.month() - start.month();
    int days = end.day() - start.day();
    if (days < 0) {
        // The month that is not full is counted by days, in the length of the month before the last day's.
        --months;
        days += end.addMonths(-1).daysInMonth();
    }
    return {months / 12, months % 12, days};
}

Staz RazlikaDatuma2(int mmm1, int ddd1, int mmm2, int ddd2, const QString& sifra, QStringList& notices)
{
    const auto isWrong = [](int value, int highest) { return value < 0 || value > highest; };
    const char* const wrong = isWrong(mmm1, 12)   ? "mm1 nije"
                              : isWrong(mmm2, 12) ? "mm2 nije"
                              : isWrong(ddd1, 30) ? "dd1 nije"
                              : isWrong(ddd2, 30) ? "dd2 nije"
                              : mmm2 > mmm1       ? "mm2 > mm1 niju"
                                                  : nullptr;
    if (wrong) {
        notices << QStringLiteral("RazlikaDatuma2: Parametar %1 u redu %2").arg(QLatin1String(wrong), sifra);
        return {};
    }
    return ddd1 >= ddd2 ? Staz{0, mmm1 - mmm2, ddd1 - ddd2} : Staz{0, mmm1 - mmm2 - 1, 30 + ddd1 - ddd2};
}

Staz RadniStaz(const Staz& first, const Staz& second)
{
    const int days = first.dana + second.dana;
    const int months = first.meseci + second.meseci + days / 30;
    return {first.godina + second.godina + months / 12, months % 12, days % 30};
}

bool jeZaposlen(const KAD120& worker, QDate day)
{
    return QDate(worker.datdoso) <= day && (worker.datotiso.isBlank() || worker.datotiso >= day);
}

int godineStaza(const KAD120& worker, int tip_mr, QDate day)
{
    if (jeSamostalan(worker.vprim))
        return 0;
    const Staz earlier = tip_mr == 1 ? Staz{worker.dosogod.toInt(), worker.dosomes.toInt(), worker.dosodan.toInt()}
                                     : Staz{worker.dosogodf.toInt(), worker.dosomesf.toInt(), worker.dosodanf.toInt()};
    return RadniStaz(earlier, RazlikaDatuma(worker.datdoso, day)).godina;
}
