// OPJ-6: incomes by contract, on which contributions are due besides the tax.
#include "libs/forms/form_name.h"
#include "opj_forms.h"

namespace
{

const IncomeKinds contractIncomes{
    {"6001", "1. Ugovor o delu"},
    {"6002", "2. Dopunski rad"},
    {"6003", "3. Trgovinsko zastupanje"},
    {"6004", "4. Volonterski rad"},
    {"6005", "5. Primanja clanova upravnog i nadzornog odbora"},
    {"6006", "6. Naknada poslanicima i odbornicima"},
    {"6007", "7. Naknada na osnovu poslova odbrane i zastite"},
    {"6008", "8. Primanja stecajnih upravnika"},
    {"6009", "9. Primanja sudskih vestaka, sudija porotnika i sudskih tumaca"},
    {"6010", "10.Prihodi sportista i sportskih strucnjaka"},
    {"6011", "11.Druga primanja kada se obracunavaju doprinosi za obavezno socijalno osiguranje"},
};

class EditOpj6 : public IncomeEdit<OPJ006>
{
public:
    EditOpj6()
    {
        askKind(contractIncomes);
        askPayment(row.iznos);
        rate("Normirani troskovi (%)", row.proctros), beside().figure("", row.trosak).picture(wholeDinars);
        rate("Porez (%)", row.procpor), beside().figure("", row.porez).picture(wholeDinars);
        heading("NA TERET PRIMAOCA PRIHODA");
        rate("PIO (%)", row.procpio1), beside().figure("", row.pio1).picture(wholeDinars);
        rate("ZDR (%)", row.proczdr1), beside().figure("", row.zdr1).picture(wholeDinars);
        heading("NA TERET ISPLATIOCA PRIHODA");
        rate("PIO (%)", row.procpio2), beside().figure("", row.pio2).picture(wholeDinars);
        rate("ZDR (%)", row.proczdr2), beside().figure("", row.zdr2).picture(wholeDinars);
    }

private:
    bool proveraunosa() override { return mustHaveKind() && mustLeaveNet(row.procpor); }
};

class Opj6List : public IncomeList<OPJ006>
{
public:
    Opj6List()
        : IncomeList("Obrazac OPJ6", "OPJ6", contractIncomes)
    {
        amount(table.iznos, "Iznos za ispl.");
        column("Ukupno", [this] { return table.iznos + table.porez + pio() + zdr(); }).picture(wholeDinars);
        amount(table.prihod, "Prihod");
        amount(table.trosak, "Trosak");
        amount(table.osnovica, "Osnovica");
        amount(table.porez, "Porez");
        column("PIO", [this] { return pio(); }).picture(wholeDinars);
        column("ZDR", [this] { return zdr(); }).picture(wholeDinars);
        editedBy<EditOpj6>();
    }

private:
    double pio() const { return table.pio1 + table.pio2; }
    double zdr() const { return table.zdr1 + table.zdr2; }

    /// The accounts to which tax and contributions are paid.
    void addValues(report::Data& data) override
    {
        data.value("trporez", "840-711191843-30");
        for (const char* account : {"trpio1", "trzdr1", "trpio2", "trzdr2"})
            data.value(account, "");
    }
};

} // namespace

FORM("opj006", Opj6List);
