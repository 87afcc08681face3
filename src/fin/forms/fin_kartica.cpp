// Columns, totals and sorting of the cards.
#include "fin_kartica.h"
#include "fin/partner.h"
#include "libs/grid/grid.h"
#include "libs/look/busy.h"
#include "libs/report/prikazreporta.h"

void amountColumns(Grid& grid, const FINKARTICA& card)
{
    grid.column(card.duguje, "Duguje").picture(slikaIznosa).blankZero();
    grid.column(card.potrazuje, "Potrazuje").picture(slikaIznosa).blankZero();
    grid.column(card.saldo, "Saldo").picture(slikaIznosa);
}

void describeCard(report::Data& data, const F110& partner, const QString& konto, const QString& nazivKonta)
{
    const std::pair<const char*, const Field*> ofPartner[] = {
        {"eSifra1", &partner.sifra}, {"znaziv1", &partner.naziv1},     {"zptt", &partner.ptt},
        {"zmesto1", &partner.mesto}, {"zpib1", &partner.pib},          {"ztel1", &partner.tel},
        {"zfax1", &partner.fax},     {"zcentrala1", &partner.centrala}};
    for (const auto& [name, field] : ofPartner)
        data.value(name, field->value());
    data.value("ztr_part1", uzmitrkom(values().data, values().zok, partner.sifra));
    data.value("eKonto1", konto).value("znazivk1", nazivKonta);
}

FinKartica::FinKartica(const QString& caption, const QString& layout)
    : BrowseForm(caption)
{
    grid().headerClicked = [this, sort = grid().headerClicked](int column) {
        if (!isSortable(column))
            return;
        sort(column);
        rebalance();
    };
    akcija("1) Stampanje", [=, this] {
        report::Data data(table);
        describe(data);
        data.value("zfiltrirano", isFiltered());
        prikazreporta(zbir.imadevize ? layout + "_D" : layout, data);
    });
}

void FinKartica::showTotals()
{
    above().column();
    above().figure("Duguje:", [this] { return zbir.dinari.duguje; }).picture(amountPicture);
    above().figure("Potrazuje:", [this] { return zbir.dinari.potrazuje; }).picture(amountPicture);
    above().figure("Saldo:", [this] { return zbir.dinari.saldo(); }).picture(amountPicture);
}

void FinKartica::currencyColumns()
{
    if (!zbir.imadevize)
        return;
    column(table.sifvalute, "Val");
    column(table.devduguje, "Devizno Dug.").picture(slikaIznosa).blankZero();
    column(table.devpotraz, "Devizno Potr.").picture(slikaIznosa).blankZero();
    column(table.devsaldo, "Devizni Saldo").picture(slikaIznosa);
    column(table.kurs, "Kurs").picture("999,999,999.9999").blankZero();
}

void FinKartica::describeTotals(report::Data& data, const QString& letter) const
{
    const std::pair<const char*, double> totals[] = {
        {"duguje", zbir.dinari.duguje},    {"potrazuje", zbir.dinari.potrazuje}, {"saldo", zbir.dinari.saldo()},
        {"DEVduguje", zbir.devize.duguje}, {"DEVpotraz", zbir.devize.potrazuje}, {"DEVsaldo", zbir.devize.saldo()}};
    for (const auto& [name, amount] : totals)
        data.value(letter + name, amount);
    data.value("imadevize", zbir.imadevize);
}

void FinKartica::rebalance()
{
    const Busy busy;
    isBalanceOfFiltered_ = isFiltered();
    saldiraj(table);
    grid().reload();
}

void FinKartica::userrefresh()
{
    if (isBalanceOfFiltered_ && !isFiltered())
        rebalance();
    BrowseForm::userrefresh();
}
