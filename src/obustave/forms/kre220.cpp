// Those to whom deductions of one kind are paid: banks, unions, local communities and others.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "platform/text/dates.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "vrsta_obustave.h"

class EditKreditori : public EditForm<KRE220>
{
public:
    explicit EditKreditori(const QString& vob)
    {
        box("Sifra", row.kreditor).key().digits();
        box("Naziv", row.naziv);
        box("Adresa", row.adresa);
        box("Mesto", row.mesto);
        if (!isClanarina(vob))
            return;
        box("Tekuci racun", row.tr).length(20);
        box("Stopa(%)", row.stopa)
            .picture("999.99")
            .check([this] { return row.stopa >= 0 && row.stopa < 100; }, "Od 0 do 99.99");
        box("Od datuma", row.oddatuma);
        box("Do datuma:", row.dodatuma)
            .check([this] { return row.dodatuma.isBlank() || EOM(row.dodatuma) >= row.oddatuma; }, "Pre pocetka je");
        remark("(bez ovog datuma nema obustave)");
    }
};

class Kreditori : public ListForm<KRE220>
{
public:
    explicit Kreditori(const QString& vob)
        : ListForm(vob == "KRE"   ? "KREDITORI"
                   : vob == "SDP" ? "MESNE ZAJEDNICE"
                   : vob == "SIN" ? "SINDIKATI"
                                  : "POVERIOCI")
        , vob_(vob)
    {
        only(values().zok, vob);
        column(table.kreditor, "Sifra");
        column(table.naziv, "Naziv");
        column(table.mesto, "Mesto");
        if (isClanarina(vob)) {
            column(table.tr, "Tekuci racun");
            column(table.stopa, "Stopa (%)").picture("999.99");
            column(table.oddatuma, "Od datuma");
            column(table.dodatuma, "Do datuma");
        }
        editedBy<EditKreditori>(vob_);
        usedIn<KRE240, LD240>("obustavama radnika");
    }

private:
    const QString vob_;
};

FORM("kre220", Kreditori, QString);
