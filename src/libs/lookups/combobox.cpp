// Where the entries of the drop-down lists come from.
#include "combobox.h"
#include "libs/session/values.h"
#include "schema/fin.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

template <class Type> static std::vector<Option> allCodes(Text Type::*code)
{
    Open<Type> table(values().data);
    return optionsOf(table, table.*code, table.naziv);
}

std::vector<Option> izbor::combobox_vob()
{
    return allCodes(&KAD240::vob);
}

std::vector<Option> izbor::combobox_vpl()
{
    return allCodes(&KAD260::vpl);
}

std::vector<Option> izbor::combobox_vprih()
{
    return allCodes(&KAD610::sifplac);
}

std::vector<Option> izbor::combobox_vprim()
{
    return allCodes(&KAD650::vprim);
}

std::vector<Option> izbor::combobox_banka()
{
    std::vector<Option> options;
    Open<F190> banks(values().data);
    for (auto& bank : banks.rows())
        options.push_back(
            {bank.sifbank.value(), QStringList{bank.sifbank, bank.naziv, bank.mesto, bank.tr}.join("  ")});
    return options;
}
