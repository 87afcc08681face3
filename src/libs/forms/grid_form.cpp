// The buttons, keys and menus around a grid.
#include "grid_form.h"
#include "libs/dialogs/door.h"
#include "libs/grid/export.h"
#include "libs/grid/find_and_filter.h"
#include "libs/grid/grid.h"
#include "libs/grid/statistics.h"
#include "libs/look/busy.h"
#include "libs/look/look.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include "schema/of_firms.h"
#include "side_button.h"
#include <QHBoxLayout>
#include <QScopedValueRollback>
#include <QScreen>
#include <QVBoxLayout>

GridForm::GridForm(const QString& caption)
    : Form(caption)
    , corner(new QHBoxLayout)
    , middle_(new QVBoxLayout)
    , buttons_(new QVBoxLayout)
{
    auto* column = new QWidget;
    column->setAutoFillBackground(true);
    QPalette palette = column->palette();
    palette.setColor(QPalette::Window, look::band);
    column->setPalette(palette);
    column->setLayout(buttons_);
    const int gap = fontMetrics().height() / 3;
    buttons_->setSpacing(gap);
    buttons_->setContentsMargins(gap * 2, gap * 2, gap * 2, gap * 2);

    auto* layout = new QHBoxLayout(this);
    layout->setContentsMargins(0, 0, 0, 0);
    layout->setSpacing(0);
    layout->addLayout(middle_, 1);
    layout->addWidget(column);

    buttons_->addStretch();
    corner->addStretch();
    corner->addWidget(LabelName);
    buttons_->addLayout(corner);
    cmdTrazi = button("Trazi", "trazi", {Qt::CTRL | Qt::Key_T}, [this] { trazi(); });
    cmdFilter = button("Filter", "filter", {Qt::CTRL | Qt::Key_F}, [this] { filtriraj(); });
    cmdTrazi->setToolTip("Pretraga podataka");
    cmdFilter->setToolTip("Postavi filter u tabeli");
    cmdExport = button("Export", "export", {}, [this] { exportRows(datoteka(), grid().columns()); });
    buttons_->insertSpacing(buttons_->count() - 2, gap * 2);
    cmdStampa = button("Print", "print", {}, [this] { open(stampa_, cmdStampa); });
    cmdAkcija = button("Akcija", "akcija", {Qt::Key_F10}, [this] { open(akcija_, cmdAkcija); });
    cmdStavke = button("Stavke", "stavke", {Qt::Key_Tab}, [this] { openStavke(); });
    cmdKnjizi = button("Knjizi", "knjizi", {Qt::Key_F12}, [this] { knjizi(); });
    cmdKraj = new SideButton("Izlaz", "izlaz", "Esc");
    connect(cmdKraj, &QPushButton::clicked, this, [this] { izlaz(); });
    buttons_->addWidget(cmdKraj);
    key(Qt::Key_Escape, [this] { izlaz(); });

    keysOfControls_.set(Qt::Key_Escape, [this] { grid().setFocus(); });

    for (auto top : {Qt::Key_PageUp, Qt::Key_Home})
        key(Qt::CTRL | top, [this] { prvi(); });
    for (auto end : {Qt::Key_PageDown, Qt::Key_End})
        key(Qt::CTRL | end, [this] { poslednji(); });
    key(Qt::Key_Space, [this] {
        if (SpaceTipka)
            run(SpaceTipka);
    });
}

const KeyMap& GridForm::keys() const
{
    return dynamic_cast<Control*>(focusWidget()) ? keysOfControls_ : Form::keys();
}

QPushButton* GridForm::button(const QString& text, const QString& icon, std::initializer_list<QKeyCombination> keys,
                              std::function<void()> action, int place)
{
    QString keyName = keys.size() ? QKeySequence(*keys.begin()).toString(QKeySequence::NativeText) : QString();
    keyName.replace("Return", "Enter");
    auto* button = new SideButton(text, icon, keyName);
    // Above the stretch, the form's name and "Izlaz".
    buttons_->insertWidget(place >= 0 ? place : buttons_->count() - (cmdKraj ? 3 : 2), button);
    const auto act = [this, action = std::move(action)] { run(action); };
    connect(button, &QPushButton::clicked, this, act);
    for (auto key : keys)
        this->key(key, act);
    return button;
}

QPushButton* GridForm::button(const QString& text, const QString& icon, std::function<void()> action)
{
    return button(text, icon, {}, std::move(action));
}

// --- parts of the form ---------------------------------------------------------------------------------------

Grid& GridForm::grid()
{
    if (!grid_) {
        grid_ = new Grid(datoteka());
        middle_->addWidget(grid_, 1);
        grid_->rowChanged = [this] { userrefresh(); };
        grid_->reloading = [this] { shownRows().catchUp(); };
        grid_->rightClicked = [this] { showPopup(shortcuts()); };
        grid_->headerClicked = [this](int column) { sortiraj_grid(column); };
        grid_->headerRightClicked = [this](int column) {
            run([=, this] { infokolona(datoteka(), grid().columns()[column - 1]); });
        };
    }
    return *grid_;
}

Column& GridForm::column(const Field& field, const QString& header)
{
    return grid().column(field, header);
}

Column& GridForm::column(const QString& header, std::function<QVariant()> value)
{
    return grid().column(header, std::move(value));
}

void GridForm::freeze(int columns)
{
    grid().freeze(columns);
}

void GridForm::rowColour(std::function<QColor()> text, std::function<QColor()> ground)
{
    grid().rowColour = std::move(text);
    grid().rowGround = std::move(ground);
}

Boxes& GridForm::above()
{
    if (!above_) {
        auto* panel = new QWidget;
        middle_->insertWidget(0, panel);
        above_ = std::make_unique<Boxes>(*this, panel);
    }
    return *above_;
}

Boxes& GridForm::below()
{
    if (!below_) {
        grid();
        auto* panel = new QWidget;
        middle_->addWidget(panel);
        below_ = std::make_unique<Boxes>(*this, panel);
    }
    return *below_;
}

ShownRows& GridForm::shownRows()
{
    if (!shownRows_)
        shownRows_ = std::make_unique<ShownRows>(datoteka());
    return *shownRows_;
}

// --- opening and what happens then -----------------------------------------------------------------------------

bool GridForm::load()
{
    cmdStampa->setVisible(!stampa_.empty());
    cmdAkcija->setVisible(!akcija_.empty());
    cmdStavke->setVisible(!stavke_.empty());
    cmdKnjizi->setVisible(bool(proknjizi));
    return Form::load();
}

int GridForm::exec()
{
    setGeometry(screen()->availableGeometry()); // also where no desktop enlarges windows
    setWindowState(Qt::WindowMaximized);
    setMinimumHeight(fontMetrics().height() * 32);
    middle_->addStrut(fontMetrics().averageCharWidth() * 90); // a fixed least width would let the edge cut totals
    datoteka().first();
    grid().reload();
    grid().setFocus();
    userrefresh();
    return Form::exec();
}

void GridForm::run(const std::function<void()>& action)
{
    {
        const QScopedValueRollback running(isRunning_, true);
        if (!withinRights(action))
            datoteka().reread();
    }
    if (!isVisible())
        return;
    grid().reload();
    userrefresh();
    grid().setFocus();
}

/// Other workstations may have changed the rows while the user was in another window.
void GridForm::changeEvent(QEvent* event)
{
    Form::changeEvent(event);
    if (event->type() != QEvent::ActivationChange || !isActiveWindow() || front() != this || isRunning_)
        return;
    grid().reload();
    if (const auto* box = qobject_cast<QLineEdit*>(focusWidget()); !box || !box->isModified())
        userrefresh(); // it would take away what he is typing
}

/// A list may show rows of several firms.
QStringList GridForm::firmsOf(int action)
{
    const bool isOnRow = action != akcijaNovo && action != akcijaPregled && datoteka().isOn();
    const Field* firm = isOnRow ? datoteka().field(fieldOfFirm) : nullptr;
    return firm && !firm->isBlank() ? QStringList(firm->value().toString()) : QStringList();
}

void GridForm::prvi()
{
    grid().first();
}

void GridForm::poslednji()
{
    grid().last();
}

void GridForm::open(const Menu& menu, const QPushButton* button)
{
    if (menu.size() == 1 && menu[0].text.isEmpty())
        menu[0].action();
    else if (!menu.empty())
        showPopup(menu, "IZABERI", button);
}

void GridForm::knjizi()
{
    if (!datoteka().isOn())
        notice("Nema podataka za knjizenje!");
    else if (proknjizi && kontrola_pristupa(isPosted && isPosted() ? akcijaRasknjizi : akcijaKnjizi))
        proknjizi_pitaj();
}

void GridForm::trazi()
{
    findRow(datoteka(), grid().columns(), [this] { grid().reload(); });
}

void GridForm::setRange(const tables::Range& range)
{
    endFilter();
    grid().sortedBy = 0;
    shownRows().setRange(range);
}

void GridForm::onlyFirm()
{
    const Tag* tag = datoteka().firstTag();
    if (tag && tag->expression().startsWith("OK") && datoteka().order().name() == tag->name())
        only(values().zok);
}

void GridForm::onlyIf(std::function<bool()> condition)
{
    endFilter();
    grid().sortedBy = 0;
    shownRows().setFilter(std::move(condition));
}

void GridForm::endFilter()
{
    isFiltered_ = false;
    cmdFilter->setIcon(look::icon("filter"));
}

/// Puts the user's filter on, or takes it off when there is one.
void GridForm::filtriraj()
{
    const auto keep = [this](std::function<bool()> condition) {
        const Busy busy;
        shownRows().keep(std::move(condition));
    };
    if (isFiltered_) {
        endFilter();
        return keep({});
    }
    auto condition = askForFilter(grid().columns());
    if (!condition)
        return;
    isFiltered_ = true;
    cmdFilter->setIcon(look::icon("filter ukljucen"));
    keep(std::move(condition));
    if (datoteka().isOn())
        return;
    // The switch stays on all the same: the next press of the button turns it off.
    say("Nema podataka za prikazivanje !!!");
    keep({});
}

void GridForm::sortiraj_grid(int column)
{
    if (!sortiranje_grida_moze)
        return;
    int& sorted = grid().sortedBy;
    sorted = std::abs(sorted) == column ? -sorted : column;
    run([&] {
        const Busy busy;
        shownRows().sortBy(grid().columns()[column - 1], sorted < 0);
    });
}

std::vector<PopupEntry> GridForm::shortcuts()
{
    std::vector<PopupEntry> entries{pressing(cmdKraj, "Izlaz", "Vracanje na prethodni nivo"),
                                    {},
                                    pressing(cmdTrazi, "Trazi", "Trazi zapis"),
                                    pressing(cmdFilter, "Filter", "Filtriraj zapise"),
                                    pressing(cmdExport, "Izvoz", "Izvoz podataka")};
    const std::tuple<QPushButton*, const char*, const char*> others[] = {
        {cmdAkcija, "Akcija", "Obrada"}, {cmdStavke, "Stavke", "Stavke"}, {cmdKnjizi, "Knjizenje", "Knjizi"}};
    entries.emplace_back();
    for (const auto& [button, text, help] : others)
        if (!button->isHidden())
            entries.push_back(pressing(button, text, help));
    return entries;
}

PopupEntry GridForm::pressing(QPushButton* button, const QString& text, const QString& help)
{
    return {text, [button] { button->click(); }, button->icon(), help, button->isEnabled()};
}
