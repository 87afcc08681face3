// The firm's tax periods, to which the rows of the VAT books and the VAT records belong.
#include "einvoice/evidencije/poreski_periodi.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/period.h"
#include "schema/einvoice.h"

static constexpr const char* zatvorenPeriod = "2";

class EditPoreskiPeriod : public EditForm<PDV110>
{
public:
    EditPoreskiPeriod()
    {
        box("Broj perioda", row.obr_period).key().check([this] { return row.obr_period > 0; }, "Najmanje 1");
        izbor::oddodatum(*this, row.period_od, row.period_do, true);
        options("Status", row.status, {{"", "Otvoren"}, {zatvorenPeriod, "Zatvoren"}});
    }

private:
    /// The one after the last, and as long; the first is the January of the business year.
    void init_user() override
    {
        if (!isNew())
            return;
        Open<PDV110> last(values().data);
        last.setRange(values().zok);
        const bool isFirst = !last.last();
        const int months = QDate(last.period_od).month() == QDate(last.period_do).month() ? 1 : 3;
        const QDate from = isFirst ? QDate(values().zposlgodina.toInt(), 1, 1) : QDate(last.period_do).addDays(1);
        row.obr_period = last.obr_period < 99 ? last.obr_period + 1 : 0;
        row.period_od = from;
        row.period_do = from.addMonths(months).addDays(-1);
    }

    bool proveraunosa() override
    {
        const QDate from = row.period_od, to = row.period_do;
        const auto overlaps = [&](const PoreskiPeriod& other) {
            return other.obr_period != row.obr_period && other.period_od <= to && from <= other.period_do;
        };
        return mustIn(row.period_do, from <= to && from.year() == to.year() && sifraMeseci({0, from, to}),
                      "Poreski period je jedan mesec ili kalendarsko tromesecje!") &&
               mustIn(row.period_od, std::ranges::none_of(UcitajPoreskePeriode(values().data, values().zok), overlaps),
                      "Ovi dani vec pripadaju drugom periodu!");
    }
};

class ListaPoreskihPerioda : public ListForm<PDV110>
{
public:
    ListaPoreskihPerioda()
        : ListForm("PORESKI PERIODI")
    {
        column(table.obr_period, "Period");
        column(table.period_od, "Od");
        column(table.period_do, "Do");
        column("Status", [this] { return table.status == zatvorenPeriod ? "Zatvoren" : "Otvoren"; });
        editedBy<EditPoreskiPeriod>();
    }

    void brisislog() override
    {
        if (must(!isUsedIn<PDV510, PDV520, PDV5300, PDV540, PDV550, PDV710, ERN540>(),
                 "Period ima podatke u evidenciji PDV-a i ne moze da se obrise!"))
            ListForm::brisislog();
    }

private:
    template <class... Books> bool isUsedIn()
    {
        const auto hasRows = [this](auto&& book) {
            for (const auto& entry : book.range(values().zok))
                if (entry.obr_period == table.obr_period)
                    return true;
            return false;
        };
        return (hasRows(Open<Books>(values().data)) || ...);
    }
};

FORM("pdv110", ListaPoreskihPerioda);
