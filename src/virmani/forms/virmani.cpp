// The firm's payment orders: the user selects some, and dates, deletes, prints or exports them.
#include "edit_virmani.h"
#include "izlaz/forms/sme_da_izadje.h"
#include "izvoz.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/input.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/grid/each_row.h"
#include "libs/report/drukaj.h"
#include "libs/session/current_firm.h"
#include "libs/session/datum.h"
#include "platform/tables/change.h"
#include "stampa_virmana.h"
#include "virmani/nalog_partneru.h"
#include "virmani/placanja.h"

namespace
{

class Virmani : public ListForm<VIRMANI>
{
public:
    Virmani()
        : ListForm("VIRMANI")
    {
        column(table.status, "Print?");
        column(table.datum, "Datum");
        column(table.duznik1, "Duznik").width(30); // long names must not push the amount out of sight
        column(table.primalac1, "Primalac").width(40);
        column(table.primalac2, "Primalac").about("Primalac, drugi red").width(25);
        column(table.iznos, "Iznos").picture("99,999,999,999.99");
        editedBy<EditVirmani>();
        below().display(zbir.broj, "Broj naloga :");
        below().column().display(zbir.iznos, "Ukupan iznos :");
        button("Status", "knjizi", {Qt::Key_F12}, [this] { promstatus(); });

        akcija("1. Ukljuci/Iskljuci", [this] { promstatus(); });
        akcija("2. Ukljuci sve", [this] { selectAll(true); });
        akcija("3. Iskljuci sve", [this] { selectAll(false); });
        akcija({}, {});
        akcija("4. Postavi datum", [this] { setDate(); });
        akcija({}, {});
        akcija("5. Brisi sve ", [this] { deleteSelected(); });
        akcija({}, {});
        akcija("6. Stampanje virmana", [this] { print("VIRMAN"); });
        akcija("7. Stampanje spiska", [this] { print("VIRMANI_SPISAK"); });
        akcija({}, {});
        akcija("8. Izvoz naloga", [this] { exportSelected(); });
    }

private:
    void repl_dat_user() override
    {
        row.banka = QString(row.tr2).left(3);
        if (isEntered(row))
            row.ukupno = 0; // it may go once more
    }

    /// The totals tell what a bulk action would take, so they are never older than the rows.
    void userrefresh() override
    {
        const std::pair now{table.changes(), isFiltered()};
        if (std::exchange(summed, now) != now)
            sumanaloga();
        ListForm::userrefresh();
    }

    /// All or none.
    void changeOrders(const std::vector<tables::RowNumber>& rows, const std::function<void(VIRMANI&)>& alter)
    {
        attempt([&] {
            Open<VIRMANI> order(values().data);
            tables::Change change(order.path());
            for (const auto number : rows)
                if (order.go(number))
                    alter(order);
            change.commit();
        });
    }

    std::vector<tables::RowNumber> listed(bool selected)
    {
        std::vector<tables::RowNumber> rows;
        forEachRow(table, [&] {
            if (table.status == selected)
                rows.push_back(table.rowNumber());
        });
        return rows;
    }

    /// Without those of which nothing is left to pay.
    std::vector<tables::RowNumber> unpaid()
    {
        std::vector<tables::RowNumber> rows;
        Nalozi generated;
        forEachRow(table, [&] {
            if (table.status)
                return;
            if (!isEntered(table))
                addCopy(generated, table);
            else if (table.ukupno == 0)
                rows.push_back(table.rowNumber());
        });
        odbijPoslato(values().data, generated);
        for (const auto& order : generated.rows())
            if (order.status)
                rows.push_back(tables::RowNumber(order.red));
        return rows;
    }

    /// The selection is everybody's: it decides what the next export pays.
    void select(const std::vector<tables::RowNumber>& rows, bool selected)
    {
        if (!kontrola_pristupa(akcijaIspravi))
            return;
        changeOrders(rows, [=](VIRMANI& order) {
            order.status = selected;
            if (selected && isEntered(order))
                order.ukupno = 0;
            order.store();
        });
    }

    void promstatus()
    {
        if (table.isOn())
            select({table.rowNumber()}, !table.status);
    }

    /// Whether an order that has gone is to go once more, he says by selecting that one.
    void selectAll(bool selected)
    {
        attempt([&] { select(selected ? unpaid() : listed(true), selected); });
    }

    void sumanaloga()
    {
        const auto here = table.rowNumber();
        const auto [broj, iznos] = zbirNaloga(table);
        zbir.broj = broj;
        zbir.iznos = iznos;
        table.go(here);
    }

    void setDate()
    {
        QDate day = QDate::currentDate();
        if (kontrola_pristupa(akcijaIspravi) &&
            UzmiVrednost("Datum na virmanima", "Unesite datum koji koji treba postaviti na virmane.", day))
            changeOrders(listed(true), [=](VIRMANI& order) {
                order.datum = day; // not stamped: whom it pays how much is not his doing
                order.store();
            });
    }

    void deleteSelected()
    {
        const Message question{Message::exclamation,
                               "Brisanje svih selektovanih virmana ?" + zbirZaPitanje({zbir.broj.toInt(), zbir.iznos}),
                               "Brisanje virmana",
                               {"Da", "Ne"},
                               1};
        if (!kontrola_pristupa(akcijaBrisi) || answer(question) != 0)
            return;
        changeOrders(listed(true), [](VIRMANI& order) {
            datum_del(order);
            order.store();
            order.erase();
        });
        prvi();
    }

    /// What is printed or exported stays as it is, whatever other workstations do meanwhile; and of orders that one is
    /// just replacing it has all or none.
    void copySelected(Nalozi& into)
    {
        const tables::Change reading(table.path());
        into.setOrderOfEntry();
        forEachRow(table, [&] {
            if (table.status)
                addCopy(into, table);
        });
        const CurrentFirm firm;
        for (auto& order : into.rows())
            if (isEntered(order)) { // it may have been entered before a payer was proposed
                upisiPlatioca(order, firm);
                order.store();
            }
    }

    void print(const QString& layout)
    {
        Nalozi orders;
        copySelected(orders);
        if (mustHaveOrders(orders) && mayLeave(orders))
            drukaj("EKRAN", layout, orders);
    }

    bool mayLeave(Nalozi& orders)
    {
        bool may = false;
        return attempt([&] { may = smeDaIzadje(windowTitle(), primedbe(values().data, orders)); }) && may;
    }

    /// Whom the file pays is the user's doing.
    void exportSelected()
    {
        if (!kontrola_pristupa(akcijaIspravi))
            return;
        Nalozi orders;
        copySelected(orders);
        if (noticeUnless(orders.first(), "Nijedan nalog nije ukljucen. Ukljucite one koje treba platiti (F12)!") &&
            mayLeave(orders))
            attempt([&] {
                if (hasOrders(windowTitle(), orders))
                    IzveziNaloge(orders, values().zok + QDate::currentDate().toString("_yyyy_MM_dd") + "_Virmani");
            });
    }

    struct : Row {
        Number broj{this, "BROJ", 6};
        Number iznos{this, "IZNOS", 16, 2};
    } zbir;
    std::optional<std::pair<quint32, bool>> summed; ///< the table's changes, and whether there was a filter
};

} // namespace

FORM("virmani", Virmani);
