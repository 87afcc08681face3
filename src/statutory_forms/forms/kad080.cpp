// What is entered by hand for the M-4 of the workers ("R") or the owners ("P"), and added to it at each forming.
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "m4_list.h"
#include "statutory_forms/m4_linije.h"

namespace
{

class EditKad080 : public EditForm<KAD080>
{
public:
    EditKad080()
    {
        auto& radnik = put("Radnik", izbor::radnik.box(row.sifra));
        display(radnik->ime, "Ime");
        beside().display(radnik->prezime, "Prezime");
        box("MM", row.mm1);
        beside().box("DD", row.dd1);
        display(radnik->jmbg, "JMBG");
        amountsOfM4(*this, row);
    }
};

class DodatakM4 : public ListForm<KAD080>
{
public:
    explicit DodatakM4(const QString& kind)
        : ListForm(obrazacM4(kind) == "P" ? "Dodatak za M4 - POSLODAVCI" : "Dodatak za M4 - RADNICI")
        , obrazac(obrazacM4(kind))
    {
        godina.boxIn(above(), "&Godina").then([this] { // else a new row vanishes from sight, and is entered twice
            showYear();
            grid().reload();
            prvi();
        });
        showYear();
        worker.follow(table, worker.kad120, table.ok, table.sifra);
        const auto amount = [this](const Number& field, const char* header) -> Column& {
            return column(field, header).picture(amountPicture).blankZero();
        };
        column(table.regbr, "Reg.broj");
        column(table.sifra, "Sif.rad");
        column(worker.jmbg, "JMBG/ID");
        column(worker.ime, "Ime");
        column(worker.prezime, "Prezime");
        column(table.mm1, "MM");
        column(table.dd1, "DD");
        amount(table.zarada, "Zarada");
        amount(table.dop1, "Upl dop PIO");
        amount(table.naknade, "Naknade");
        amount(table.dop2, "Upl dop PIO").about("Upl dop PIO na naknade");
        column(worker.radnomesto, "Radno mesto");
        column(table.tipbene, "SifBen");
        amount(table.iznosbene, "Uplaceni dop.bene");
        editedBy<EditKad080>();
        button("Preracunaj", "baza", [this] {
            if (!leaveControl())
                return;
            showYear();
            table.first();
        });
    }

private:
    void showYear() { only(values().zok, int(godina), obrazac); }

    void repl_dat_user() override
    {
        row.godina = godina;
        Open<KAD120> entered(values().data);
        if (!entered.find(row.ok, row.sifra))
            return;
        row.ime = entered.ime;
        row.prezime = entered.prezime;
        row.jmbg = entered.jmbg;
        row.radnomesto = entered.radnomesto;
        row.tipbene = tipBene(entered);
    }

    const QString obrazac;
    GodinaObrasca godina;
    Open<KAD120> worker{values().data};
};

} // namespace

FORM("kad080", DodatakM4, QString);
