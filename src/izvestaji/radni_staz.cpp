// Service in numbers and in words.
#include "radni_staz.h"
#include "schema/maticni.h"

Staz ukupanStaz(const KAD120& worker, QDate day)
{
    const QDate start = worker.datdoso;
    const QDate end = worker.datotiso.isBlank() ? day : std::min(day, QDate(worker.datotiso));
    Staz inFirm = RazlikaDatuma(start, end);
    // From 31 January a month is full on February's last day; counted from its 31st the days would be negative.
    if (start < end && end.day() < start.day() && start.day() > end.addMonths(-1).daysInMonth())
        inFirm.dana = end.day();
    return RadniStaz(inFirm, {worker.dosogod.toInt(), worker.dosomes.toInt(), worker.dosodan.toInt()});
}

QString stazRecima(const Staz& staz)
{
    const auto part = [](int number, const char* one, const char* few, const char* many) {
        return QString::number(number).rightJustified(2) + (number == 1 ? one : number < 5 ? few : many);
    };
    return part(staz.godina, " godinu ", " godine ", " godina ") +
           part(staz.meseci, " mesec i ", " meseca i ", " meseci i ") + part(staz.dana, " dan.", " dana.", " dana.");
}
