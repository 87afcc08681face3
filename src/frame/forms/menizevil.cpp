// Draws the main screen, and runs its tree menu.
#include "menizevil.h"
#include "commands.h"
#include "frame/tree.h"
#include "frame/user_menus.h"
#include "libs/controls/run_tv.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include <QtWidgets>

static QColor ground()
{
    return values().ztema ? QColor(25, 19, 19) : QColor(39, 97, 143);
}

/// Of entries that cannot be chosen.
static QColor faint()
{
    return values().ztema ? QColor(120, 110, 110) : QColor(192, 192, 192);
}

/// The choice of menus, whose arrow suits the dark ground.
class Chooser : public QComboBox
{
public:
    Chooser() { setProperty("strelica", true); }

protected:
    void paintEvent(QPaintEvent* event) override
    {
        QComboBox::paintEvent(event);
        QPainter(this).drawText(rect().adjusted(0, 0, -fontMetrics().height() / 2, 0),
                                Qt::AlignVCenter | Qt::AlignRight, "▾");
    }
};

/// The name of the firm and the year. A long name loses its middle, and the year stays in sight.
class FirmButton : public QPushButton
{
public:
    FirmButton() { setSizePolicy(QSizePolicy::Maximum, QSizePolicy::Fixed); }
    QSize minimumSizeHint() const override { return {0, QPushButton::minimumSizeHint().height()}; }

protected:
    void paintEvent(QPaintEvent*) override
    {
        QStyleOptionButton option;
        initStyleOption(&option);
        option.text = fontMetrics().elidedText(text(), Qt::ElideMiddle, width());
        QStylePainter(this).drawControl(QStyle::CE_PushButton, option);
    }
};

MeniZevil::MeniZevil()
    : kombo(new Chooser)
    , drvo(new QTreeWidget)
    , firm_(new FirmButton)
{
    buildTree();
    firm_->setObjectName("firma");
    firm_->setFocusPolicy(Qt::NoFocus);
    connect(firm_, &QPushButton::clicked, this, [] { openForm("uzmi_ok", "TOLIVRAN  >>>  "); });

    auto* left = new QVBoxLayout;
    left->addWidget(kombo, 0, Qt::AlignTop);
    left->addWidget(drvo, 1);
    auto* right = new QVBoxLayout;
    right->addWidget(firm_, 0, Qt::AlignLeft);
    right->addLayout(tiles());
    right->addStretch();
    right->addLayout(aboutProgram());
    auto* both = new QHBoxLayout(this);
    left->setSpacing(fontMetrics().height() / 2);
    both->addLayout(left);
    both->addLayout(right, 1);
    const int gap = fontMetrics().height();
    both->setContentsMargins(gap, gap, gap, gap);
    both->setSpacing(gap * 2);
    right->setSpacing(gap * 2);
    refresh();
}

// --- firm, tiles, program ---------------------------------------------------------------------------------------

QGridLayout* MeniZevil::tiles()
{
    // What a tile opens may need a setting, such as an address, or a program. Without it there is no tile.
    static const struct {
        const char *text, *icon, *hint;
        QString command;
        const char* setting;
        bool needsFirm;
    } all[] = {
        {"Izbor firme", "firma", "Izbor nove firme za rad", "uzmi_ok \"TOLIVRAN  >>>  \"", nullptr, true},
        {"O firmi", "info", "Informacije o Vasoj firmi", "info", nullptr, true},
        {"ePorezi", "drzava", "ePorezi", "hlink", "POREZI", true},
        {"CROSO", "ljudi", "Portal Centralnog registra obaveznog socijalnog osiguranja", "hlink", "CROSO", false},
        {"Lokalni porezi", "drzava", "Jedinstveni informacioni sistem lokalne poreske administracije", "hlink", "LPA",
         false},
        {"Podrska", "podrska", "Podrska na daljinu Team Viewer", "hlink " + remoteSupportTool, nullptr, true},
        {"Mail", "mail", "Posaljite nam mail na %1", "poruka", "MAIL", true},
        {"Poziv", "telefon", "Poziv TOLIVRAN-a putem SKYPE-a", "poziv", "SKYPE", true},
        {"Sajt", "web", "%1", "hlink", "WEB", true},
        {"Twitter", "web", "TOLIVRAN na Twitter-u.", "hlink", "TWITTER", true},
        {"Facebook", "web", "TOLIVRAN na Facebook-u", "hlink", "FACEBOOK", true},
        {"YouTube", "video", "YouTube kanal sa video uputstvima", "hlink", "YOUTUBE", true},
    };
    constexpr int perRow = 5;
    auto* grid = new QGridLayout;
    for (const auto& tile : all) {
        const QString value = tile.setting ? setting(tile.setting) : QString();
        const Command command(tile.command + " " + value);
        if (tile.setting ? value.isEmpty() : command.name == "hlink" && !QFile::exists(files::find(command.argument)))
            continue;
        auto* button = new QToolButton;
        button->setText(tile.text);
        button->setToolTip(QString(tile.hint).replace("%1", value));
        button->setIcon(look::icon(tile.icon, Qt::white));
        button->setToolButtonStyle(Qt::ToolButtonTextUnderIcon);
        button->setFocusPolicy(Qt::NoFocus);
        connect(button, &QToolButton::clicked, this, [command] { run(command); });
        const int place = grid->count();
        grid->addWidget(button, place / perRow, place % perRow);
        if (tile.needsFirm)
            ofFirm_.push_back(button);
    }
    grid->setColumnStretch(perRow, 1);
    grid->setSpacing(fontMetrics().height());
    return grid;
}

QLayout* MeniZevil::aboutProgram()
{
    auto* logo = new QPushButton("ZEVIL");
    logo->setObjectName("logo");
    logo->setFocusPolicy(Qt::NoFocus);
    connect(logo, &QPushButton::clicked, this, [] { openForm("oprogramu"); });
    QString text = "Verzija: " + programVersion();
    if (const QString telephones = setting("PODRSKA_TELEFON"); !telephones.isEmpty())
        text += "\n" + telephones;
    auto* line = new QHBoxLayout;
    line->addWidget(logo);
    line->addWidget(new QLabel(text));
    line->addStretch();
    return line;
}

void MeniZevil::refresh()
{
    const QString firm = QString(values().zimeok).replace('&', "&&"); // or the button takes it for a shortcut
    firm_->setText(firm.isEmpty() ? firm : QString("%1 - %2").arg(firm).arg(values().zposlgodina.toInt(), 4));
    firm_->setVisible(!firm.isEmpty());
    for (auto* tile : ofFirm_)
        tile->setVisible(!values().zok.isEmpty());
    update();
}

void MeniZevil::setWallpaper(const QString& picture)
{
    wallpaper_ = QPixmap(picture);
    update();
}

void MeniZevil::paintEvent(QPaintEvent*)
{
    QPainter painter(this);
    QLinearGradient light(rect().topLeft(), rect().bottomLeft());
    light.setColorAt(0, ground());
    light.setColorAt(1, ground().darker(130));
    painter.fillRect(rect(), light);
    if (!wallpaper_.isNull())
        painter.drawPixmap(rect(), wallpaper_);
}

void MeniZevil::resizeEvent(QResizeEvent*)
{
    applyLook();
}

/// On a small screen the tree takes a quarter of it, and letters grow a little with the width.
void MeniZevil::applyLook()
{
    const double scale = font().pointSizeF() / 10;
    const double wide = std::clamp(width() / scale, 800.0, 1600.0);
    const double more = 2 * (wide - 800) / 800;
    drvo->setFixedWidth(int(wide / 4 * scale));
    kombo->setFixedWidth(drvo->width());
    setStyleSheet(QString(R"(
        QTreeWidget { background: transparent; color: white; font-size: %1pt; border: none; }
        QTreeWidget::item { padding: 0.25em 0; }
        QTreeWidget::item:disabled { color: %4; }
        QTreeWidget::item:selected { background: rgba(255, 255, 255, 45); color: white; }
        QComboBox, QComboBox:focus { font-size: %1pt; background: rgba(255, 255, 255, 28); border: none; color: white;
            padding: 0.3em 0.5em; combobox-popup: 0; }
        QComboBox QAbstractItemView { background: white; color: black; }
        QLabel { color: white; }
        QPushButton { background: transparent; border: none; color: white; padding: 0; }
        QPushButton#firma { font-size: %2pt; }
        QPushButton#logo { font-size: %2pt; font-weight: bold; padding-right: 0.5em; }
        QToolButton { background: rgba(255, 255, 255, 28); border: none; border-radius: 6px; color: white;
            padding: 0.8em; width: %3px; }
        QToolButton:hover { background: rgba(255, 255, 255, 60); }
    )")
                      .arg((10 + more) * scale)
                      .arg((20 + more) * scale)
                      .arg(fontMetrics().averageCharWidth() * 16)
                      .arg(faint().name()));
    for (auto* tile : findChildren<QToolButton*>())
        tile->setIconSize(QSize(1, 1) * fontMetrics().height() * 2);
    drvo->setIndentation(fontMetrics().height() * 5 / 4);
    drvo->setIconSize(QSize(1, 1) * fontMetrics().height());
}

// --- the tree ---------------------------------------------------------------------------------------------------

void MeniZevil::buildTree()
{
    kombo->hide();
    drvo->hide();
    drvo->setHeaderHidden(true);
    drvo->installEventFilter(this);
    kombo->installEventFilter(this);
    connect(drvo, &QTreeWidget::itemDoubleClicked, this, &MeniZevil::runNode);
    connect(kombo, &QComboBox::activated, this, [this] { choose(kombo->currentData().toString()); });
}

void MeniZevil::offerMenus(const std::vector<UserMenu>& menus)
{
    applyLook(); // the screen was there before the login told his theme
    kombo->clear();
    shownMenu_.clear();
    for (const auto& menu : menus) {
        kombo->addItem(menu.name, menu.path);
        if (menu.isStart)
            shownMenu_ = menu.path;
    }
    kombo->setVisible(!shownMenu_.isEmpty());
    drvo->hide();
    if (shownMenu_.isEmpty())
        return;
    kombo->setCurrentIndex(kombo->findData(shownMenu_));
    fillTree(shownMenu_);
    drvo->setFocus();
}

void MeniZevil::choose(const QString& path)
{
    if (std::exchange(shownMenu_, path) != path) {
        menuChosen(path);
        fillTree(path);
    }
    drvo->setFocus();
}

/// Its own picture, or that of its kind: the installation's before the program's.
static QIcon pictureOf(const TreeNode& node, const QString& folder)
{
    const auto [file, icon] = node.isBranch      ? std::pair("mnuMeni.bmp", "folder")
                              : node.kind == "1" ? std::pair("mnuObrada.bmp", "akcija")
                              : node.kind == "2" ? std::pair("mnuIzvestaj.bmp", "print")
                                                 : std::pair("mnuKomanda.bmp", "tabela");
    for (const QString& path : {folder + "/img/" + node.picture, QString(file)})
        if (const QFileInfo picture(files::find(path)); picture.isFile())
            return QIcon(picture.filePath());
    return look::icon(icon, node.isOff ? faint() : QColor(Qt::white));
}

void MeniZevil::fillTree(const QString& path)
{
    drvo->clear();
    QHash<QString, QTreeWidgetItem*> items;
    for (TreeNode& node : readTree(path + ".drvo", values())) {
        node.isOff |= !node.isBranch && !isAvailable(Command(node.command));
        auto* above = items.value(node.parent);
        auto* item = above ? new QTreeWidgetItem(above) : new QTreeWidgetItem(drvo);
        item->setText(0, node.caption);
        item->setIcon(0, pictureOf(node, QFileInfo(path).path()));
        item->setData(0, Qt::UserRole, node.command);
        item->setDisabled(node.isOff);
        items.insert(node.key, item);
    }
    drvo->setVisible(!items.isEmpty() && !values().zisklj_drvo);
    if (auto* first = drvo->topLevelItem(0)) {
        first->setExpanded(true);
        drvo->setCurrentItem(first);
    }
}

void MeniZevil::runNode()
{
    const auto* node = drvo->currentItem();
    const QString command = node && !node->isDisabled() ? node->data(0, Qt::UserRole).toString() : QString();
    if (!command.isEmpty())
        run(Command(command));
}

bool MeniZevil::eventFilter(QObject* object, QEvent* event)
{
    if (event->type() != QEvent::KeyPress)
        return false;
    const int key = static_cast<QKeyEvent*>(event)->key();
    if (object == kombo && key == Qt::Key_Escape)
        drvo->setFocus();
    if (object != drvo)
        return key == Qt::Key_Escape;
    switch (key) {
    case Qt::Key_F4:
        openForm("uzmi_ok", "ZEVIL >>> ");
        return true;
    case Qt::Key_Return:
    case Qt::Key_Enter:
        if (auto* node = drvo->currentItem(); node && node->childCount())
            node->setExpanded(!node->isExpanded());
        runNode();
        return true;
    case Qt::Key_Space:
        kombo->setFocus();
        kombo->showPopup();
        return true;
    default:
        return key == Qt::Key_Escape;
    }
}
