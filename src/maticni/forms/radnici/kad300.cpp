// The workers' absences, by the month of the business year in which they begin.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/look/look.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/period.h"
#include "platform/text/dates.h"
#include "schema/maticni.h"
#include "schema/statutory_forms.h"

class EditOdsustva : public EditForm<KAD300>
{
public:
    EditOdsustva()
    {
        auto& radnik = put("RADNIK", izbor::radnik.box(row.sifra));
        display(radnik->prezime, "Prezime");
        display(radnik->ime, "Ime");
        box("OD datuma", row.datum_od).required();
        box("DO datuma", row.datum_do);
        box("Br.dok.", row.brdok);
        box("Napomena", row.napomena).setFixedWidth(look::widthOf(60, this));
    }

protected:
    /// Without a first day it would be in no month, and could never be seen again.
    bool proveraunosa() override { return mustIn(row.datum_od, !row.datum_od.isBlank(), "Morate uneti datum!"); }
};

class Odsustva : public ListForm<KAD300>
{
public:
    /// `vpl` is the payment kind that saved rows get. It may be blank.
    explicit Odsustva(const QString& vpl)
        : ListForm("ODSUSTVA RADNIKA")
        , vpl_(vpl)
    {
        if (Open<KAD260> vrsta(values().data); !vpl.isEmpty() && vrsta.find(vpl))
            setWindowTitle(vrsta.naziv);
        chosen_.mesec = "01";
        showMonth();
        above().choice("&Mesec", chosen_.mesec, izbor::mesecBezNule()).passedOver().then([this] {
            run([this] { showMonth(); });
        });

        radnik_.follow(table, radnik_.kad120, table.ok, table.sifra);
        column(table.sifra, "Sif.Radnika");
        column(table.datum_od, "Od Datuma");
        column(table.datum_do, "Do Datuma");
        column(radnik_.prezime, "Prezime");
        column(radnik_.ime, "Ime");
        column(table.sifplac, "Sif.plac");
        below().display([this] { return QString(table.napomena); }, 100, "NAPOMENA");
        editedBy<EditOdsustva>();
    }

protected:
    void repl_dat_user() override
    {
        if (!vpl_.isEmpty())
            row.vpl = vpl_;
    }

    /// The list goes where the saved row is.
    void rekalkulacija() override
    {
        const QDate first = row.datum_od;
        if (first.year() != values().zposlgodina)
            return inform(QString("Odsustvo je upisano u %1. godinu.").arg(first.year()));
        if (chosen_.mesec == first.toString("MM"))
            return;
        const auto saved = table.rowNumber();
        chosen_.mesec = first.toString("MM");
        showMonth();
        table.go(saved);
    }

private:
    void showMonth()
    {
        const QDate month(values().zposlgodina.toInt(), QString(chosen_.mesec).toInt(), 1);
        onlyIf([this, month] { return BOM(table.datum_od) == month; });
    }

    const QString vpl_;
    struct : Row {
        Text mesec{this, "MESEC", 2};
    } chosen_;
    Open<KAD120> radnik_{values().data};
};

FORM("kad300", Odsustva, QString);
