// The grid of a tab, and the runs of the import.
#include "vp_tab.h"
#include "kolone_dokumenata.h"
#include "libs/dialogs/door.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form.h"
#include "libs/grid/each_row.h"
#include "libs/look/look.h"
#include "libs/session/pristup.h"
#include "platform/text/words.h"
#include <QHBoxLayout>
#include <QLabel>
#include <QToolButton>
#include <QVBoxLayout>

pgVPTab::pgVPTab(Form& form, Uvoz& uvoz, const TabelaDokumenata& documents, int vp, bool luvozsve)
    : form_(form)
    , objUvoz(uvoz)
    , documents_(documents)
    , naliasvp(vp)
    , luvozsve(luvozsve)
    , rows_(uvoz.skupovi.skup(documents.name))
    , Grid1(new Grid(rows_))
    , shpError(new QLabel)
    , imported_(new QLabel)
{
    auto* top = new QHBoxLayout;
    for (const bool all : {true, false}) {
        auto* cmdIzbor = new QToolButton;
        cmdIzbor->setIcon(look::icon(all ? "sve" : "nista"));
        cmdIzbor->setToolTip(all ? "Izaberi sve" : "Ponisti izbor");
        cmdIzbor->setFocusPolicy(Qt::NoFocus);
        connect(cmdIzbor, &QToolButton::clicked, this, [=, this] { markAll(all); });
        top->addWidget(cmdIzbor);
    }
    top->addWidget(shpError);
    top->addStretch();
    top->addWidget(imported_);
    shpError->hide();

    auto* layout = new QVBoxLayout(this);
    layout->setContentsMargins(0, 0, 0, 0);
    layout->addLayout(top);
    layout->addWidget(Grid1, 1);
    setFocusProxy(Grid1);
    addColumns();
}

void pgVPTab::addColumns()
{
    Column& izbor = Grid1->column(rows_.xmluiizbor, "Izbor");
    Grid1->freeze(1 + PostaviKolone(*Grid1, documents_, rows_,
                                    [this](const char* table) { return objUvoz.skupovi.inFile(table); }));
    if (!luvozsve) {
        izbor.ticked([this] {
            rows_.xmluiizbor = !rows_.xmluiizbor;
            rows_.store();
        });
        Grid1->column("Uvoz", [] { return "Uvoz"; }).bold().centre().ticked([this] { importRow(); });
    }
    Grid1->column(rows_.xmluiinfo, "Info").width(22);
    Grid1->rowColour = [this] { return rows_.xmlerror == 0 ? QColor() : QColor(Qt::white); };
    Grid1->rowGround = [this] {
        return rows_.xmlerror == 0 ? QColor() : rows_.xmlerror < 0 ? QColor(255, 0, 0) : QColor(0, 100, 255);
    };
}

QString pgVPTab::title() const
{
    if (!documents_.hasKinds())
        return documents_.opis;
    Skup& kind = objUvoz.skupovi.skup("ROB130");
    kind.find(naliasvp);
    return properCase(textIn(kind, "OPIS"));
}

bool pgVPTab::restrict(const QString& unit)
{
    rows_.setRange(documents_.rangeIn(rows_, objUvoz.ok_uvoz(), unit, naliasvp));
    return rows_.first();
}

void pgVPTab::activate()
{
    rows_.first();
    showResults();
    Grid1->setFocus();
}

/// The column that tells of success may lie beyond the edge of the screen.
void pgVPTab::showResults()
{
    int all = 0, imported = 0;
    forEachRow(rows_, [&] {
        ++all;
        imported += rows_.xmluvezen.toInt();
    });
    imported_->setText(QString("Uvezeno: %1 od %2").arg(imported).arg(all));
    Grid1->reload();
}

void pgVPTab::markAll(bool chosen)
{
    forEachRow(rows_, [&] {
        rows_.xmluiizbor = chosen;
        rows_.store();
    });
    Grid1->reload();
}

void pgVPTab::importRow()
{
    if (!luvozsve && rows_.isOn())
        import({rows_.rowNumber()});
}

void pgVPTab::importMarked()
{
    std::vector<tables::RowNumber> marked;
    forEachRow(rows_, [&] {
        if (rows_.xmluiizbor)
            marked.push_back(rows_.rowNumber());
    });
    import(marked);
}

void pgVPTab::import(const std::vector<tables::RowNumber>& rows)
{
    if (rows.empty() || !form_.kontrola_pristupa(akcijaNovo))
        return;
    const auto ishod = [&] {
        const Waiting waiting;
        return objUvoz.Uvezi_dokumente(documents_, rows, [&](int done) {
            if (done < int(rows.size()))
                cekaj(QString("Uvoz dokumenata: %1 od %2").arg(done).arg(rows.size()));
        });
    }();
    const bool hasFailed = !ishod.failure.isEmpty() || !ishod.refusals.isEmpty();
    if (hasFailed || ishod.someWereThere) {
        shpError->setStyleSheet(hasFailed ? "color: red" : "color: blue");
        shpError->setText(hasFailed ? "● Greska pri uvozu dok." : "● Dokument vec postoji");
        shpError->show();
    }
    showResults();
    if (!ishod.failure.isEmpty())
        refuse(ishod.failure, "Greska");
    showNotices("Uvoz dokumenata", ishod.refusals + ishod.notices);
}
