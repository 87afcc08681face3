// Checks over a run as a whole: what may be meant, and may be a slip of the hand. Each text is for the user.
#pragma once
#include <QDate>
#include <QStringList>

struct Folder;
struct LD200;

bool postojiKatalog(const Folder&, const QString& katalog);

/// Whether the floor of contributions lies below their ceiling, in a run or in the parameters.
bool suGraniceDobre(const auto& parameters)
{
    return parameters.dop_gornji == 0 || parameters.dop_donji <= parameters.dop_gornji;
}
inline constexpr const char* ispraviteGranice = "Najniza osnovica doprinosa je veca od najvise. Ispravite je!";

/// What is unusual in the day on which a month is paid; no text when nothing is.
QString neobicanDatum(QDate month, QDate paid);

/// What is unusual in the header of a run: when it is paid, how much of the pay, and by whose parameters.
QStringList neobicnoZaglavlje(const Folder&, const LD200& run);

/// Workers of the run with the same JMBG. The tax administration would take them for one.
QStringList istiJmbg(const Folder&, const LD200& run);

/// Workers of a final run with fewer hours than their time in the month has: a sick leave may not have been entered.
QStringList manjakSati(const Folder&, LD200& run);
