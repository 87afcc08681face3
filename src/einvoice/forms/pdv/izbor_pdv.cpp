// What the pickers of the VAT books show.
#include "izbor_pdv.h"
#include "einvoice/pdv/popdv.h"
#include "libs/lookups/codes.h"
#include "platform/tables/work_table.h"
#include "platform/text/dates.h"

namespace
{

const QString titleOfTurnover = "Izbor vrste PDV prometa";

Codes turnoverCodes(PDV120& t)
{
    Codes codes(t.pdv_id, "sifra");
    codes.column(t.oznaka, "Oznaka").name(t.opis_pdv, "Vrsta PDV prometa");
    codes.searchedIn([&t] { return t.oznaka + "\n" + t.opis_pdv; });
    codes.columns[1].bold();
    codes.way.isTitle = [&t] { return jeNaslovPrometa(t.pdv_id); };
    return codes;
}

/// The beginning of a code does not narrow its list: nobody knows these codes by heart.
class TurnoverBox : public LookupBox<PDV120>
{
public:
    using LookupBox::LookupBox;

private:
    std::optional<QString> choose(const QString& typed) override
    {
        return LookupBox::choose(!typed.isEmpty() && typed[0].isLetter() ? typed : QString());
    }
};

} // namespace

LookupBox<PDV120>* izbor::vpdv::box(Field& field) const
{
    const Lookup<PDV120> lookup(titleOfTurnover, [own = *this](PDV120& t) {
        const auto fits = [&t, avans = own.avans] {
            return avans && avans() ? t.avans || jeNaslovPrometa(t.pdv_id) : !t.avans;
        };
        return turnoverCodes(t).onlyWith(fits).onlyIf(
            [&t, fits, tabela = own.tabela.trimmed()] { return fits() && t.pdv_id.startsWith(tabela); });
    });
    return new TurnoverBox(field, lookup);
}

const Lookup<CRF110> izbor::crf("Izbor JBKJS", [](CRF110& t) {
    return Codes(t.jbkjs, "JBKJS").name(t.naziv).column(t.mesto, "mesto").column(t.pib, "pib");
});

Lookup<TIPOVI_RACUNA> izbor::tippdv()
{
    Lookup<TIPOVI_RACUNA> lookup("Izbor tipa racuna", [](TIPOVI_RACUNA& t) {
        return Codes(t.tiprac, "Tip racuna").name(t.opis, "opis").whole();
    });
    lookup.open = [] { return std::make_unique<Work<TIPOVI_RACUNA>>(); };
    return lookup;
}

std::vector<Option> izbor::combobox_pdv_period()
{
    std::vector<Option> options;
    Open<PDV110> periods(values().data);
    for (const auto& period : periods.range(values().zok))
        options.push_back(
            {period.obr_period.value(), QString("%1   %2 - %3")
                                            .arg(period.obr_period.toInt())
                                            .arg(dateText(period.period_od), dateText(period.period_do))});
    return options;
}

std::vector<Option> izbor::combobox_pdv_tabela()
{
    Open<PDVTABELE> tabele(values().data);
    return optionsOf(tabele, tabele.tabela, tabele.opis_pdv);
}

QString uzmi_pdv_id(const QString& current, const QString& tabele, bool avans, bool robdok)
{
    Open<PDV120> kinds(values().data);
    kinds.setFilter([&] {
        return tabele.contains(tabelaPrometa(kinds.pdv_id)) && kinds.avans == avans && (!robdok || kinds.robdok);
    });
    Codes codes = turnoverCodes(kinds);
    codes.way.staysOnRow = kinds.find(current.trimmed().toUpper());
    return UzmiSifru(titleOfTurnover, kinds, codes.columns, codes.way) && kinds.isOn() ? QString(kinds.pdv_id)
                                                                                       : current;
}

bool uzmi_pdv_osnov(AnyTable& osnovi, Row& row)
{
    const Field &osnov = *osnovi.field("PDV_OSNOV"), &kat = *osnovi.field("PDV_KAT"), &id = *osnovi.field("PDV_ID");
    const auto isOffered = [&] {
        const int section = id.value().toString().left(2).toInt();
        return (section >= 1 && section <= 11) || section == 99;
    };
    const std::vector<Column> columns{{osnov, "Osnov PDV-a"}, Column(kat, "kat").bold(), {id, "POPDV"}};
    if (!pickRow("Izbor osnova PDV prometa", osnovi, columns, {}, isOffered) || !osnovi.isOn())
        return false;
    for (const Field* chosen : {&osnov, &kat, &id})
        if (Field* field = row.field(chosen->name()))
            field->set(chosen->value());
    return true;
}
