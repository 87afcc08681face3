// Which program reads which layout. Code 4, the treasury's FMIS, reads none.
#include "ebank.h"

const std::vector<EBank>& eBanks()
{
    static const std::vector<EBank> all{
        {"1", "xml", PisiNalog1},  // FX Client, Office Banking
        {"2", "txt", PisiNalog2},  // Halcom, old
        {"3", "txt", PisiNalog3},  // ISPP+
        {"5", "txt", PisiNalog3},  // eSPP
        {"6", "txt", PisiNalog6},  // Halcom, new
        {"7", "xml", PisiNalog7},  // Raiffeisen
        {"8", "json", PisiNalog8}, // ePP
    };
    return all;
}

const EBank* eBank(const QString& code)
{
    for (const EBank& program : eBanks())
        if (code == program.code)
            return &program;
    return nullptr;
}
