// OZ-7: a worker's earnings month by month, from which the fund works out his sick pay.
#include "fond_form.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"

namespace
{

class EditOz7 : public EditForm<KAD870>
{
public:
    EditOz7()
    {
        box("MM", row.mesec).digits().then([this] {
            if (!row.mesec.isEmpty())
                row.mesec = QString(row.mesec).rightJustified(2, '0');
        });
        box("Godina", row.godina).digits();
        box("Zarada", row.bruto).picture(amountPicture);
        box("Casovi", row.casovi).picture("999.99");
    }
};

class Oz7List : public FondForm<ListForm<KAD870>>
{
public:
    Oz7List()
        : FondForm("Obrazac OZ-7")
    {
        asked_.rstaz = 1;
        above().put("Radnik", izbor::radnik.box(asked_.zsifra)).from(worker_).then([this] { showAsked(); });
        above().beside().display([this] { return worker_.ime + "   " + worker_.prezime; }, 40);
        askMonth(above(), "Od", from_);
        askMonth(above().beside(), "Do", to_);
        above().options("Prethodni radni staz", asked_.rstaz, {{1, "Ima"}, {2, "Nema"}});

        column(table.godina, "GODINA");
        column(table.mesec, "MM");
        amount(table.bruto, "Iznos");
        column(table.casovi, "Casovi").picture("999").blankZero();
        editedBy<EditOz7>();
    }

private:
    void onlyAsked() override { only(values().zok, asked_.zsifra); }
    bool isComplete() override { return mustBePeriod(from_, to_); }
    void preracunaj() override { formOz7(values().data, values().zok, asked_.zsifra, from_, to_); }

    void novislog(bool kopiranje) override
    {
        if (must(!asked_.zsifra.isEmpty(), "Izaberite radnika"))
            FondForm::novislog(kopiranje);
    }

    void repl_dat_user() override { signOwnGross(row, table); }

    void stampaj() override
    {
        Work<KAD870> formed;
        formOz7(formed, values().data, values().zok, asked_.zsifra, {0, "01"}, {9999, "12"});
        Open<KAD870> kept(values().data);
        kept.setRange(values().zok, asked_.zsifra); // also what his filter hides is printed
        if (!mustBeAsInRuns(kept, formed))
            return;
        Work<OZ7> rows;
        printOz7(rows, values().data, values().zok, asked_.zsifra);
        report::Data data(rows);
        data.with(worker_).value("zsifra", asked_.zsifra.value()).value("rstaz", asked_.rstaz.value());
        data.value("zgodina1", from_.godina.value()).value("zmesec1", from_.mesec.value());
        print("OZ_7", data.value("zgodina2", to_.godina.value()).value("zmesec2", to_.mesec.value()));
    }

    struct : Row {
        Text zsifra{this, "ZSIFRA", 7};
        Number rstaz{this, "RSTAZ", 1}; ///< 1: he was insured before
    } asked_;
    AskedMonth from_, to_;
    Open<KAD120> worker_{values().data};
};

} // namespace

FORM("kad870", Oz7List);
