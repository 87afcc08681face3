// Totals, line numbers and checks of a return.
#include "prijave.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"

QString returnHeadersIn(const Folder& data, Odnos odnos)
{
    return odnos == Odnos::radni ? PPPPD10::pathIn(data) : PPPPD110::pathIn(data);
}

QString returnLinesIn(const Folder& data, Odnos odnos)
{
    return odnos == Odnos::radni ? PPPPD20::pathIn(data) : PPPPD120::pathIn(data);
}

double porezIDoprinosi(const PPPPD10& header)
{
    return ROUND(header.akporez + header.akpio + header.akzdr + header.aknzp + header.akben, 2);
}

bool lacksTotals(const PPPPD10& header)
{
    return header.akbruto == 0 && header.akosnpor == 0 && header.akosndop == 0;
}

void numberLines(const PPPPD10& header, PPPPD20& lines)
{
    tables::Change change(lines.path());
    int last = 0;
    for (const auto& line : lines.range(header.ok, header.brojpu))
        last = std::max(last, line.rbr.toInt());
    for (auto& line : lines.range(header.ok, header.brojpu))
        if (line.rbr == 0) {
            line.rbr = ++last;
            line.store();
        }
    change.commit();
}

QString missingInLines(const PPPPD10& header, PPPPD20& lines)
{
    bool lacksId = false;
    for (const auto& line : lines.range(header.ok, header.brojpu)) {
        if (line.ops.isEmpty())
            return "Svi radnici mora da imaju dodeljenu sifru opstine. Proverite";
        lacksId |= line.id.isEmpty();
    }
    return lacksId ? "Svi radnici mora da imaju dodeljen ID broj. Proverite" : QString();
}

QString missingInHeader(const PPPPD10& header)
{
    const std::pair<const Field&, const char*> needed[] = {
        {header.vprijave, "Popuni vrstu prijave"},    {header.period_mm, "Popuni mesec perioda"},
        {header.period_god, "Popuni godinu perioda"}, {header.dat_pla, "Popuni datum placanja"},
        {header.tipfirme, "Popuni tip firme"},        {header.telefon, "Popuni telefon"},
        {header.adresa, "Popuni ulicu i broj"},       {header.email, "Popuni e-mail adresu"}};
    for (const auto& [field, message] : needed)
        if (field.isBlank())
            return message;
    return {};
}
