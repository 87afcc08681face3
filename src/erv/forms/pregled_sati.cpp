// The way from the boxes over "Prikazi" to the rows and their print.
#include "pregled_sati.h"
#include "libs/dialogs/door.h"
#include "libs/dialogs/notices.h"
#include "libs/grid/grid.h"
#include "libs/look/busy.h"
#include "libs/lookups/period.h"
#include "libs/report/prikazreporta.h"
#include <QApplication>
#include <QPushButton>

PregledSati::PregledSati(const QString& caption, const QString& layout)
    : BrowseForm(caption)
{
    period.zdat2 = QDate::currentDate();
    akcija("1) Stampanje", [this, layout] { print(layout); });
    key(Qt::Key_Tab, [this] { standIn(*controls().front()); });
}

void PregledSati::askPeriod()
{
    izbor::oddodatum(above(), period.zdat1, period.zdat2, true);
    above().beside().push("&Prikazi", [this] { prikazi(); }).setFocusPolicy(Qt::TabFocus);
}

void PregledSati::hours(const QString& header, std::function<double()> value)
{
    column(header, std::move(value)).picture("999,999.99").blankZero();
}

void PregledSati::total(const QString& label, std::function<double()> value)
{
    below().beside().figure(label, std::move(value)).length(9).blankZero();
}

bool PregledSati::load()
{
    standIn(*controls().front());
    connect(qApp, &QApplication::focusChanged, this, [this](QWidget* left, QWidget* entered) {
        if (isVisible() && left && isAncestorOf(entered) && dynamic_cast<Box*>(entered) && table.rowCount())
            empty();
    });
    return BrowseForm::load();
}

void PregledSati::standIn(const Control& control)
{
    control.widget()->setFocus(Qt::TabFocusReason);
}

void PregledSati::empty()
{
    all();
    table.removeAll();
    totals = {};
    grid().reload();
    userrefresh();
}

void PregledSati::prikazi()
{
    if (!leaveControl())
        return;
    for (auto* control : controls()) {
        const bool isDay = control->field() && control->field()->type() == 'D';
        if (isDay && !control->leave()) // he may never have been there
            return standIn(*control);
    }
    empty();
    run([this] {
        const Busy busy;
        rekalkulacija();
        for (auto& row : table.rows()) {
            totals.aksati += row.h;
            totals.aksatinr += row.nr;
            totals.aksativr += row.vr;
        }
        table.first();
    });
    showNotices(windowTitle(), std::exchange(sati.notices, {}));
}

void PregledSati::print(const QString& layout)
{
    if (!must(table.isOn(), "Nema podataka za prikazivanje !!!"))
        return;
    report::Data data(table);
    describe(data.value("zdat1", period.zdat1.value()).value("zdat2", period.zdat2.value()));
    prikazreporta(layout, data);
}
