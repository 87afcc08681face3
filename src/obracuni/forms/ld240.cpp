// A worker's deductions in a run: those that were formed, and those that are added by hand.
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "run_lines.h"
#include "schema/obustave.h"
#include <QPushButton>

namespace
{

class EditLd240 : public EditForm<LD240>
{
public:
    EditLd240()
    {
        addKind();
        addCreditor();
        box("Partija", row.partija).openIf([this] { return isFixed(); });
        box("Tekuci racun", row.tr);
        box("Stopa (%)", row.stopa).picture("999.99").openIf([this] { return !isFixed(); }).then([this] {
            row.iznos.clear(); // at a rate of 0 the calculation would keep what the rate before gave
        });
        addCurrency();
        box("Iznos (Dinara)", row.iznos).picture(amountPicture).openIf([this] {
            return isFixed() && row.valuta.isEmpty();
        });
        box("Opis", row.opis);
    }

private:
    void init_user() override { known = unusual(); }
    bool proveraunosa() override { return isMeant(unusual(), known); }

    /// The balance of a loan knows its repayments by creditor, number and currency.
    QStringList unusual() const
    {
        QStringList loans;
        Open<KRE240> loan(values().data);
        for (const auto& each : loan.range(row.ok, "KRE", row.sifra)) {
            if (each.kreditor == row.kreditor && each.partija == row.partija && each.valuta == row.valuta)
                return {};
            loans << QStringList{each.kreditor, each.partija, each.valuta}.join(' ').simplified();
        }
        if (!(row.vob == "KRE") || loans.isEmpty())
            return {};
        return {"Ovaj iznos se ne racuna kao otplata nijednog kredita radnika, pa ce se kredit i dalje odbijati u "
                "celosti.\n"
                "Da bi se racunao, kreditor, partija i valuta moraju biti isti kao u kreditu:\n" +
                loans.join('\n')};
    }

    void addKind()
    {
        kind = &box("Sifra obustave", row.vob, izbor::vob);
        kind->check([this] {
            isCreditorOpen |= QStringList{"KRE", "SIN", "SDP", "001"}.contains(QString(row.vob));
            userrefresh();
            return true;
        });
        // What the kind before has left in a box that is closed now would still be deducted.
        kind->then([this] {
            row.kreditor.clear();
            (isFixed() ? row.stopa : row.iznos).clear();
        });
    }

    void addCreditor()
    {
        auto& creditor = box("Kreditor", row.kreditor, izbor::kreditor(row.vob));
        creditor.openIf([this] { return isCreditorOpen; });
        small("I&zaberi", "Izbor kreditora", [this, &creditor] { enter(creditor, isCreditorOpen); });
        auto& clear = beside().push("&Obrisi", [this, &creditor] { // it must not ask the box that it empties
            creditor.setText({});
            row.kreditor.clear();
            isCreditorOpen = false;
            userrefresh();
        });
        clear.setFocusPolicy(Qt::NoFocus);
    }

    void addCurrency()
    {
        auto& currency = box("Valuta", row.valuta, izbor::valuta).moze_bezsifre();
        const auto convert = [this] {
            if (isFixed() && !row.valuta.isEmpty())
                row.iznos = row.kurs * row.iznosval;
        };
        currency.openIf([this] { return isCurrencyOpen; }).then(convert);
        small("Izbor &valute", {}, [this, &currency] { enter(currency, isCurrencyOpen); });
        box("Kurs", row.kurs).picture("9,999.999999").openIf(row.valuta).then(convert);
        box("Iznos (Valuta)", row.iznosval).picture(amountPicture).openIf(row.valuta).then(convert);
    }

    void enter(Box& box, bool& isOpen)
    {
        isOpen = true;
        box.refresh();
        box.setFocus(Qt::TabFocusReason);
    }

    bool isFixed() const { return (*kind)->fixiznos; }

    LookupBox<KAD240>* kind = nullptr;
    bool isCreditorOpen = false, isCurrencyOpen = false;
    QStringList known; ///< what was unusual in the line before
};

class ObustaveLinije : public WorkersLines<LD240>
{
public:
    explicit ObustaveLinije(const LD210& line)
        : WorkersLines("OBUSTAVE", line)
    {
        creditor.follow(table, creditor.kre220, table.ok, table.vob, table.kreditor);
        column(table.vob, "VOB");
        column(table.kreditor, "Sif.kred");
        column(creditor.naziv, "Kreditor");
        column(table.tr, "Tekuci racun");
        column(table.partija, "Partija");
        column(table.opis, "Opis");
        column(table.stopa, "Stopa(%)");
        column(table.iznos, "Iznos");
        column(table.valuta, "Valuta");
        column(table.iznosval, "Iznos(Val)");
        column(table.kurs, "Kurs(Din)").picture("999,999.9999");
        editedBy<EditLd240>();
    }

private:
    void repl_dat_user() override { row.dok = obracun.dok; }

    Open<KRE220> creditor{values().data};
};

} // namespace

FORM("ld240", ObustaveLinije, LD210);
