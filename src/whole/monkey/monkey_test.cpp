// Every command of the delivered menus survives a user who presses all its buttons and then whatever comes to hand. He
// meets nothing of a firm in which he has no rights, and changes nothing where he may only look.
//
//     MONKEY_SEED=7 MONKEY_KEYS=200 MONKEY_ONLY=kad120 build/src/whole_monkey_test
//
// A command works on what those before it have left, so a fault may need the same seed without MONKEY_ONLY.
// With MONKEY_TELLS set, it prints what he presses and reads.
#include "frame/firm.h"
#include "frame/forms/commands.h"
#include "frame/login.h"
#include "frame/rights.h"
#include "frame/tree.h"
#include "frame/users.h"
#include "libs/forms/form_name.h"
#include "libs/report/printing.h"
#include "libs/session/pristup.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "maticni/firme.h"
#include "neighbour.h"
#include "platform/net/settings.h"
#include "platform/os/programs.h"
#include "platform/report/error.h"
#include "platform/secrets/passwords.h"
#include "platform/tables/salvage.h"
#include "schema/obracuni.h"
#include "schema/system.h"
#include "testing/test_user.h"
#include "whole/office.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <QAbstractButton>
#include <QApplication>
#include <QDirIterator>
#include <QLineEdit>
#include <QMenu>
#include <QPainter>
#include <QPointer>
#include <QPrintDialog>
#include <QPrinter>
#include <QRandomGenerator>
#include <QScopedValueRollback>
#include <QTest>
#include <unistd.h>

// Forms propose today, so he would go other ways on every day. These stand in for those of Qt. The clock itself must
// stay true: a table whose stamp is not the time of its file gets a new index, and that would hide a broken one.
QDate QDate::currentDate()
{
    return Office::january;
}

QDateTime QDateTime::currentDateTime()
{
    return {Office::january, QTime(12, 0)};
}

static QString seenOfNeighbour;

static void see(const QString& text)
{
    if (text.contains(neighboursText))
        seenOfNeighbour = QString(text.constData(), text.size()); // a report's text may not outlive its page
}

// Grids and reports paint by these.
void QPainter::drawText(const QRect& place, int flags, const QString& text, QRect* taken)
{
    see(text);
    QRectF used;
    drawText(QRectF(place), flags, text, &used);
    if (taken)
        *taken = used.toAlignedRect();
}

void QPainter::drawText(const QPointF& place, const QString& text)
{
    see(text);
    drawText(place, text, 0, 0);
}

/// He cuts no power, and would spend half his time waiting for the disk.
extern "C" int fdatasync(int)
{
    return 0;
}

extern "C" int fsync(int)
{
    return 0;
}

namespace
{

const QString monkeysPassword = "MAJMUN";

int monkeySetting(const char* name, int otherwise)
{
    return qEnvironmentVariableIsSet(name) ? qEnvironmentVariableIntValue(name) : otherwise;
}

void collectCommands(const std::vector<MenuEntry>& entries, QStringList& commands)
{
    for (const MenuEntry& entry : entries) {
        commands += entry.command;
        collectCommands(entry.entries, commands);
    }
}

/// The standard menu is the last, since it ends with commands that wipe the data out.
QStringList deliveredCommands()
{
    const QDir menus(SOURCE_FOLDER "/install/meni");
    QStringList commands;
    for (const QFileInfo& tree : menus.entryInfoList({"*.drvo"}))
        for (const TreeNode& node : readTree(tree.filePath(), values()))
            commands += node.command;
    for (const QFileInfo& menu : menus.entryInfoList({"*.meni"}, QDir::Files, QDir::Name))
        collectCommands(readMenu(menu.filePath()), commands);
    commands.removeAll(QString());
    commands.removeDuplicates();
    return commands;
}

/// While it stands, nothing gets out of the office: no connection, no other program, no paper.
class Cage : Printers
{
public:
    explicit Cage(const Office& office)
    {
        qputenv("PATH", QFile::encodeName(QDir::currentPath()));
        Printers::replace(this);
        Open<PODESAVANJA> row(office.data());
        for (bool on = row.first(); on; on = row.next()) {
            if (QString(row.vrsta) == "L")
                row.vrednost = hashPassword(monkeysPassword, HashCost::onlyForTests);
            else if (QString(row.vrednost).startsWith("https://"))
                putSetting(row, "https://127.0.0.1:1/");
            row.store();
        }
    }

    ~Cage() override
    {
        Printers::replace(nullptr);
        qputenv("PATH", path_);
    }

private:
    QStringList names() const override { return {"Prvi", "Drugi"}; }
    QString defaultName() const override { return "Prvi"; }
    bool makeDefault(const QString&) override { return true; }
    std::unique_ptr<QPrinter> open(const QString&) const override
    {
        throw report::Error(report::Error::noOutput, "Nema papira");
    }

    const QByteArray path_ = qgetenv("PATH");
    QScopedValueRollback<decltype(openOnDesktop)> desktop_{openOnDesktop, [](const QUrl&) { return true; }};
    /// He types names of servers too. Without its certificates every transfer fails before it looks for the server.
    QScopedValueRollback<QString> certificates_{net::settings.alsoTrusted, "no-such-file.pem"};
};

/// Errors that the program has caught and tells in a box. Who works alone on sound data must never read one.
bool tellsOfFault(const QString& text)
{
    QStringList signs{"Ne postoji forma", "samo iz druge forme"};
    for (const auto code : {TableError::notFound, TableError::inUse, TableError::rowGone, TableError::locked,
                            TableError::noSuchTag, TableError::badExpression, TableError::noSuchField,
                            TableError::changedMeanwhile, TableError::damaged, TableError::indexMismatch})
        signs += TableError(code, {}, {}).message();
    if (text.startsWith("Greska u programu za stampu"))
        return !text.contains(QString("Greska:%1").arg(report::Error::noOutput)); // no paper, or no such page
    return std::ranges::any_of(signs, [&](const QString& sign) { return text.contains(sign); });
}

/// Presses each button and menu line of the command's window and of all that they lead to, with a few random keys in
/// each window; then spends the rest of his keys.
class MonkeyUser : public TestUser
{
public:
    /// `tried` outlives him: a window that many commands lead to is gone through once.
    MonkeyUser(quint32 seed, int keys, QSet<QString>& tried)
        : random_(seed)
        , keys_(keys)
        , keysAfterButton_(keys / 6)
        , tried_(tried)
    {
        leaves = true;
        looks = [this](QWidget& window) { return decide(window); };
    }

    /// Opens it again when he has closed it too early.
    void playWith(const Command& command)
    {
        command_ = command.name + command.argument;
        do {
            first_ = nullptr;
            hasActed_ = false;
            run(command);
        } while (hasActed_ && keys_ > 0);
    }

    int answer(const Message& message) override
    {
        note("[" + message.text.left(60).simplified() + "]");
        see(message.text);
        EXPECT_FALSE(tellsOfFault(message.text)) << qPrintable(message.text);
        return random_.bounded(int(message.buttons.size()));
    }

    QString choose(FileKind kind, const QString&, const QString& type, const QString&) override
    {
        const QString file = QDir::current().filePath("majmun." + type);
        if (random_.bounded(4) == 0 || (kind == openFile && !QFile::exists(file)))
            return {};
        return kind == folder ? QDir::current().filePath("primeri") : file;
    }

private:
    struct Button {
        QString text;
        QPoint place; ///< in its window
        bool isTick = false;
    };

    /// Gives the test user one step at the most. Without one he closes the window.
    bool decide(QWidget& window)
    {
        if (qobject_cast<QPrintDialog*>(&window))
            return true;
        if (!first_)
            first_ = &window;
        for (const auto* box : window.findChildren<QLineEdit*>())
            see(box->text());
        const auto* box = qobject_cast<QLineEdit*>(window.focusWidget());
        if (box && box->echoMode() == QLineEdit::Password && !window.property("tried").isValid()) {
            window.setProperty("tried", true);
            typing_ = monkeysPassword.split("", Qt::SkipEmptyParts) << "<Enter>";
            first_ = first_ == &window ? nullptr : first_;
        }
        if (typing_.isEmpty())
            plan(window);
        if (!typing_.isEmpty()) {
            note(typing_.first());
            types(typing_.takeFirst());
        }
        return true;
    }

    void plan(QWidget& window)
    {
        const bool isFirst = &window == first_;
        const auto buttons = buttonsOf(window);
        for (const Button& button : buttons)
            if (!button.isTick && isDue(window, button)) {
                stay_ = keysAfterButton_;
                return click(window, button);
            }
        if (stay_ > 0 && !isFirst)
            --stay_;
        else if (keys_ > 0 && (isFirst || isPastButtons_))
            --keys_;
        else
            return;
        isPastButtons_ |= isFirst;
        hasActed_ = true;
        if (!buttons.isEmpty() && random_.bounded(8) == 0)
            return click(window, oneOf(buttons));
        static const QStringList words{"0", "1", "2", "12", "-1", "1,5", "99999999", "2026", "311226", "a", "Žx", "'"};
        static const QStringList keys =
            QString("Enter Enter Enter Enter Enter Tab Shift+Tab Down Down Up Left Right PgDown PgDown PgUp Home End "
                    "Ctrl+PgDown Ctrl+Home Ctrl+End Ctrl+Enter Ins Ins Del Backspace Space Esc F2 F3 F4 F5 F6 F7 F8 F9")
                .split(' ');
        typing_ =
            random_.bounded(4) == 0 ? oneOf(words).split("", Qt::SkipEmptyParts) : QStringList{"<" + oneOf(keys) + ">"};
    }

    static QList<Button> buttonsOf(QWidget& window)
    {
        QList<Button> buttons;
        if (auto* menu = qobject_cast<QMenu*>(&window))
            for (QAction* line : menu->actions())
                if (line->isEnabled() && !line->isSeparator())
                    buttons += {line->text(), menu->actionGeometry(line).center()};
        for (auto* one : window.findChildren<QAbstractButton*>())
            if (one->window() == &window && one->isVisible() && one->isEnabled())
                buttons += {one->text().isEmpty() ? one->toolTip() : one->text(),
                            one->mapTo(&window, one->rect().center()), one->isCheckable()};
        return buttons;
    }

    /// A button is due once, and again whenever something new was found behind it: there may be more.
    bool isDue(QWidget& window, const Button& button)
    {
        const bool isOwn = &window == first_ || qobject_cast<QMenu*>(&window);
        const QString name = (isOwn ? command_ : window.objectName()) + typeid(window).name() + button.text;
        if (!tried_.contains(name)) {
            tried_ += name;
            for (QWidget* below : QApplication::topLevelWidgets())
                if (below != &window && below->isVisible())
                    again_ += below->property("pressed").toString();
        } else if (!again_.remove(name)) {
            return false;
        }
        window.setProperty("pressed", name);
        return true;
    }

    /// Through the window, as a mouse does: the box that has the focus may refuse to be left.
    void click(QWidget& window, const Button& button)
    {
        hasActed_ = true;
        note("(" + button.text + ")");
        does([handle = window.windowHandle(), place = button.place] {
            QTest::mouseMove(handle, place);
            QTest::mouseClick(handle, Qt::LeftButton, {}, place);
        });
    }

    template <class T> T oneOf(const QList<T>& all) { return all[random_.bounded(int(all.size()))]; }

    static void note(const QString& step)
    {
        if (qEnvironmentVariableIsSet("MONKEY_TELLS"))
            std::fprintf(stderr, "%s ", qPrintable(step));
    }

    QRandomGenerator random_;
    int keys_;
    const int keysAfterButton_;
    QSet<QString>& tried_;
    QSet<QString> again_;
    QString command_;
    int stay_ = 0; ///< keys that are left for what the last button has opened
    bool hasActed_ = false, isPastButtons_ = false;
    QPointer<QWidget> first_;
    QStringList typing_;
};

using FileTime = std::filesystem::file_time_type;

/// Throws for a table that is still open, with or without a lock, and for one that was written since and is not sound.
/// Gives those that were.
QStringList examineTables(const Office& office, FileTime since = FileTime::min())
{
    QStringList written;
    for (QDirIterator file(office.data().path, {"*.DBF"}, QDir::Files, QDirIterator::Subdirectories); file.hasNext();) {
        const QFileInfo table = file.nextFileInfo();
        if (last_write_time(table.filesystemFilePath()) >= since) {
            tables::examine(table.filePath(), true);
            written += table.filePath();
        } else {
            const tables::Locks alone(table.filePath(), tables::Locks::exclusive);
        }
    }
    return written;
}

/// They keep firms, or go over all of them.
const QStringList forAllFirms{"uzmi_ok",          "firme",           "prom_ok",
                              "prom_ok_svi",      "reset2",          "resetall",
                              "izvozok",          "preuzmi_ok",      "pl_vir_po_resenju_svi",
                              "pl_vir_lok_taksa", "izv_radnici_vpd", "izv_radnici_vpd_old"};

/// The first two have rights only in the sample's firm: every box is ticked, or just "Pregled". The administrator works
/// in a firm that was just opened.
enum Player { accountant, visitor, administrator };

/// An office with two firms: his own, and a neighbour of whom he must see and change nothing.
struct Playground {
    explicit Playground(Player player)
        : office(player == administrator ? Office::workersOnly : Office::everything, player == administrator ? 1 : 4)
        , firm(player == administrator ? "77" : office.sample().ok)
        , neighbour(player == administrator ? office.sample().ok : "00")
    {
        if (player == administrator) {
            openFirm();
        } else {
            reopenRuns();
            fillNeighbour(office.data(), firm, neighbour);
            logIn(player);
        }
        enterFirm(values(), firm);
        untouchable.emplace(office.data(), player == visitor ? "" : neighbour);
    }

    void logIn(Player player) const
    {
        Korisnik person;
        person.userid = "MAJMUN";
        person.tipkorisnika = person.tippristupa = 2;
        Open<SYS110> users(office.data());
        users.blank();
        person.writeTo(users);
        users.append();
        Rights rights;
        Open<SYS310> jobs(office.data());
        for (const auto& job : jobs.rows())
            rights[{job.id_modul, job.id_posla, ""}] =
                player == visitor ? bitOf(akcijaPregled) : Maska(double(job.kod_opcije));
        writeRights(office.data(), {users.userid, values().zaplikacija, firm}, rights);
        enter(values(), users);
    }

    void openFirm() const
    {
        F130 fresh;
        fresh.ok = firm;
        fresh.poslgodina = Office::january.year();
        fresh.naziv1 = "Prazna d.o.o.";
        Open<F130> firms(office.data());
        otvoriFirmu(office.data(), firms, fresh);
    }

    /// A closed run refuses nearly everything.
    void reopenRuns() const
    {
        Open<LD200> run(office.data());
        for (bool on = run.first(); on; on = run.next()) {
            run.status = false;
            run.store();
        }
    }

    /// False when he has done away with the firm or with his own rights: all forms would only refuse him then.
    bool enterAgain() const
    {
        objPristup->euserid_assign(values().cuser);
        return (objPristup->eadmin() || values().cuser != "ADMIN") && enterFirm(values(), firm);
    }

    const Office office;
    const Cage cage{office};
    const QString firm, neighbour;
    std::optional<Untouchable> untouchable;
};

/// He gets one half of the commands: six parts, which can run side by side.
using Monkey = testing::TestWithParam<std::tuple<Player, int>>;

} // namespace

TEST_P(Monkey, BreaksNothing)
{
    const auto [player, half] = GetParam();
    QHashSeed::setDeterministicGlobalSeed();
    QApplication::setDoubleClickInterval(3'600'000); // pickers begin a new word after such a pause
    std::optional<Playground> ground(std::in_place, player);
    const int seed = monkeySetting("MONKEY_SEED", 1), keys = monkeySetting("MONKEY_KEYS", 12);
    const QString only = qEnvironmentVariable("MONKEY_ONLY");
    QSet<QString> tried;
    const QStringList commands = deliveredCommands();
    ASSERT_FALSE(commands.isEmpty());
    for (int index = 0; index < commands.size(); ++index) {
        const QString& line = commands[index];
        const Command command(line);
        if (only.isEmpty() ? index % 2 != half : half != 0 || only != command.name)
            continue;
        std::fprintf(stderr, "\n> %s\n", qPrintable(line)); // a crash would take a trace with it
        const FileTime start = FileTime::clock::now() - std::chrono::milliseconds(20); // the clock of files is coarse
        QStringList changed;
        // What ends the program would come out here, through all its windows.
        ASSERT_NO_THROW({
            MonkeyUser(seed * 65536 + qChecksum(line.toUtf8()), keys, tried).playWith(command);
            changed = examineTables(ground->office, start);
        });
        changed.removeIf([&](const QString& table) { return !ground->untouchable->isChanged(table); });
        const bool isForAllFirms = forAllFirms.contains(command.name.toLower());
        EXPECT_TRUE(changed.isEmpty() || (isForAllFirms && player == administrator))
            << qPrintable(line + " has changed " + changed.join(' '));
        const QString seen = std::exchange(seenOfNeighbour, {});
        EXPECT_TRUE(seen.isEmpty() || isForAllFirms) << qPrintable(line + " shows " + seen);
        // What he has typed into the catalogue of indexes would be built into the tables later.
        if (command.name.toLower() == "indexi" || !changed.isEmpty() || !ground->enterAgain()) {
            examineTables(ground->office);
            ground.emplace(player);
        }
    }
    examineTables(ground->office);
}

INSTANTIATE_TEST_SUITE_P(, Monkey,
                         testing::Combine(testing::Values(accountant, visitor, administrator), testing::Values(0, 1)));
