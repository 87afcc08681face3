// Message boxes, file dialogs and the waiting window on the real screen.
#include "door.h"
#include "libs/look/look.h"
#include "platform/tables/change.h"
#include "platform/tables/sharing/waiting.h"
#include <QApplication>
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QEventLoop>
#include <QFileDialog>
#include <QFontMetrics>
#include <QGridLayout>
#include <QGuiApplication>
#include <QLabel>
#include <QLineEdit>
#include <QListView>
#include <QMessageBox>
#include <QPointer>
#include <QPushButton>
#include <QScreen>
#include <QSpacerItem>
#include <QThread>
#include <QTimer>
#include <QWindow>

namespace
{

bool isWorkShown = false;      ///< between `cekaj` and `cekaj_kraj`
bool areTablesWaiting = false; ///< in the middle of a read or a write: no other window may get an event

/// Just after a question no window is active, and one that belongs to none would end behind the form.
QWidget* windowAtWork()
{
    QWidget* form = QApplication::activeModalWidget();
    return form ? form : QApplication::activeWindow();
}

/// Above the waiting window too, when that is the active one.
QWidget* windowToAskIn()
{
    QWidget* active = QApplication::activeWindow();
    return active ? active : windowAtWork();
}

/// The window of `cekaj` and `PORUKA`.
class WaitingWindow : public QLabel
{
public:
    WaitingWindow()
        : QLabel(windowAtWork(), Qt::Tool | Qt::CustomizeWindowHint | Qt::WindowTitleHint)
    {
        setObjectName("cekanje"); // without a name, a question above it would be as red
        setStyleSheet("#cekanje { background: #b3261e; color: white; }");
        setAlignment(Qt::AlignCenter);
        setAttribute(Qt::WA_ShowWithoutActivating, areTablesWaiting);
        setMargin(fontMetrics().height() * 2);
    }

    void tell(const QString& title, const QString& headline, const QString& text)
    {
        QString shown;
        if (!headline.isEmpty())
            shown += "<div style='font-size: xx-large; font-weight: bold'>" + headline + "</div>";
        if (!text.trimmed().isEmpty())
            shown += "<p>" + text.trimmed().toHtmlEscaped() + "</p>";
        setWindowTitle(title);
        setText(shown);
        setFixedSize(sizeHint());
        const QWidget* above = parentWidget();
        const QRect room = above ? above->frameGeometry() : QGuiApplication::primaryScreen()->availableGeometry();
        move(room.center() - rect().center());
        show();
        if (!areTablesWaiting)
            comeOntoScreen();
        repaint();
    }

    /// The work that follows leaves no time for it, and what is painted before the desktop shows the window is lost.
    void comeOntoScreen()
    {
        for (const QDeadlineTimer patience(200); !patience.hasExpired(); QThread::msleep(1)) {
            QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
            if (windowHandle()->isExposed())
                return;
        }
    }

    /// Without events it never hears that it has come onto the screen, or from under another window.
    void paintUnasked()
    {
        setAttribute(Qt::WA_Mapped);
        repaint();
    }
};

/// Lasts a moment, or until a key. What the user does from its making to its end reaches no form.
class Pause : public QEventLoop
{
public:
    explicit Pause(bool endsWithKey)
        : endsWithKey_(endsWithKey)
    {
        qApp->installEventFilter(this);
    }

    void pass(int milliseconds)
    {
        QTimer::singleShot(milliseconds, this, &QEventLoop::quit);
        exec();
        qApp->removeEventFilter(this);
    }

    bool eventFilter(QObject*, QEvent* event) override
    {
        if (endsWithKey_ && event->type() == QEvent::KeyPress)
            quit();
        const bool isClosing = event->type() == QEvent::Close && isRunning(); // before, it is a form that has saved
        return event->isInputEvent() || event->type() == QEvent::Shortcut || isClosing;
    }

private:
    const bool endsWithKey_;
};

/// While the program cannot look, keys and clicks wait at the desktop. They were not meant for what comes next, so they
/// are dropped as soon as it looks again.
void dropWhatWasPressed()
{
    static QPointer<Pause> toCome;
    if (toCome)
        return;
    toCome = new Pause(false);
    QTimer::singleShot(0, toCome, [] {
        toCome->pass(50);
        delete toCome;
    });
}

/// While a path is typed Qt marks the folders on its way, unseen, and then answers with a mark that it has left behind.
void letTypedPathHold(QFileDialog& dialog)
{
    auto* name = dialog.findChild<QLineEdit*>("fileNameEdit");
    auto* list = dialog.findChild<QListView*>("listView");
    if (name && list) // not in the desktop's own dialog
        QObject::connect(name, &QLineEdit::textChanged, list, [name, list] {
            if (name->hasFocus())
                list->clearSelection();
        });
}

class Screen : public Door
{
public:
    int answer(const Message& message) override
    {
        static constexpr const char* icons[] = {"", "obavestenje", "upozorenje", "greska", "pitanje"};
        const QString text = QString(message.text).replace("\r\n", "\n").replace('\r', '\n');
        QMessageBox box(QMessageBox::NoIcon, {}, text, QMessageBox::NoButton, windowToAskIn());
        if (message.icon != Message::none)
            box.setIconPixmap(look::icon(icons[message.icon]).pixmap(box.fontMetrics().height() * 5 / 2));
        box.setTextFormat(Qt::PlainText);
        const QString title = message.title.isNull() ? QGuiApplication::applicationDisplayName() : message.title;
        box.setWindowTitle(title.isEmpty() ? " " : title); // without any, Qt shows the name of the program
        auto* grid = static_cast<QGridLayout*>(box.layout());
        grid->addItem(new QSpacerItem(look::widthOfTitle(&box), 0), grid->rowCount(), 0, 1, grid->columnCount());
        QList<QPushButton*> buttons;
        for (const auto& text : message.buttons)
            buttons += box.addButton(text, QMessageBox::AcceptRole);
        box.setDefaultButton(buttons.value(message.preset));
        box.setEscapeButton(buttons.last());
        if (message.seconds)
            QTimer::singleShot(message.seconds * 1000, &box, &QDialog::reject);
        box.exec();
        const auto pressed = buttons.indexOf(box.clickedButton());
        return pressed >= 0 ? int(pressed) : int(buttons.size()) - 1;
    }

    QString choose(FileKind kind, const QString& title, const QString& type, const QString& start) override
    {
        const bool isFilter = type.isEmpty() || type.contains('('); // one with a name of its own: "Slike (*.png)"
        const QString filter = isFilter ? type : QString("%1 (*.%2 *.%1)").arg(type.toUpper(), type.toLower());
        QFileDialog dialog(windowToAskIn(), title, kind == saveFile ? QString() : start, filter);
        switch (kind) {
        case openFile:
            dialog.setFileMode(QFileDialog::ExistingFile);
            break;
        case saveFile:
            dialog.setAcceptMode(QFileDialog::AcceptSave);
            dialog.setDefaultSuffix(type); // so that it finds the file that would be replaced, and asks
            dialog.selectFile(start);
            break;
        case folder:
            dialog.setFileMode(QFileDialog::Directory);
            dialog.setOption(QFileDialog::ShowDirsOnly);
        }
        letTypedPathHold(dialog);
        return dialog.exec() ? QDir::cleanPath(dialog.selectedFiles().value(0)) : QString();
    }

    void wait(const QString* text) override
    {
        if (text)
            window().tell("Obavestenje", "SACEKAJTE", *text);
        else
            delete window_;
    }

    void waitToBeRead(const QString& text) override
    {
        Pause pause(true);
        window().tell("SACEKAJ...", {}, text);
        pause.pass(300);
    }

    void keepWaiting() override
    {
        if (window_)
            window_->paintUnasked();
    }

private:
    WaitingWindow& window()
    {
        if (!window_)
            window_ = new WaitingWindow;
        return *window_;
    }

    QPointer<WaitingWindow> window_;
};

Door* replacement = nullptr;

Door& door()
{
    static Screen screen;
    return replacement ? *replacement : screen;
}

/// A waiting window that is there already stays as it is.
void showWaitingOfTables(bool isWaiting)
{
    static const QString text = "Druga radna stanica upisuje podatke";
    if (std::exchange(areTablesWaiting, isWaiting) != isWaiting && !isWorkShown)
        door().wait(isWaiting ? &text : nullptr);
    if (isWaiting)
        door().keepWaiting();
    else
        dropWhatWasPressed();
}

[[maybe_unused]] const bool isWaitingOfTablesShown = (tables::showWaitingBy(showWaitingOfTables), true);

} // namespace

Door* Door::replace(Door* door)
{
    return std::exchange(replacement, door);
}

int answer(const Message& message)
{
    if (tables::Change::isAnyOpen()) // all workstations would wait for his answer
        throw std::logic_error("a message inside a change: " + message.text.toStdString());
    return door().answer(message);
}

void say(const QString& text, const QString& title)
{
    answer({Message::none, text, title});
}

void inform(const QString& text, const QString& title)
{
    answer({Message::information, text, title});
}

void warn(const QString& text, const QString& title)
{
    answer({Message::exclamation, text, title});
}

void refuse(const QString& text, const QString& title)
{
    answer({Message::stop, text, title});
}

void notice(const QString& text, int seconds)
{
    answer({Message::none, text, "", {"OK"}, 0, seconds});
}

bool ask(const QString& text, const QString& title)
{
    return answer({Message::question, text, title, {"&Da", "&Ne"}, 1}) == 0;
}

bool askYes(const QString& text, const QString& title)
{
    return answer({Message::question, text, title, {"&Da", "&Ne"}, 0}) == 0;
}

bool isMeant(QStringList unusual, const QStringList& known)
{
    unusual.removeIf([&known](const QString& each) { return each.isEmpty() || known.contains(each); });
    return unusual.isEmpty() || ask(unusual.join("\n\n") + "\n\nDa li da ostane tako?");
}

bool mayReplace(const QString& path, const QString& otherwise)
{
    return !QFileInfo::exists(path) ||
           ask(QString("Vec postoji:\n%1\n%2\n\nDa zamenim?").arg(QDir::toNativeSeparators(path), otherwise));
}

bool noticeUnless(bool holds, const QString& otherwise)
{
    if (!holds)
        notice(otherwise);
    return holds;
}

bool must(bool holds, const QString& otherwise)
{
    if (!holds)
        inform(otherwise);
    return holds;
}

QString fileToOpen(const QString& title, const QString& type, const QString& start)
{
    return door().choose(Door::openFile, title, type, start);
}

QString fileToSave(const QString& title, const QString& type, const QString& proposed)
{
    QString path = door().choose(Door::saveFile, title, type, proposed).trimmed();
    if (!path.isEmpty() && !path.endsWith('.' + type, Qt::CaseInsensitive))
        path += '.' + type;
    return path;
}

QString folderToUse(const QString& title, const QString& start)
{
    return door().choose(Door::folder, title, {}, start);
}

void cekaj(const QString& text)
{
    isWorkShown = true;
    door().wait(&text);
}

void PORUKA(const QString& text)
{
    isWorkShown = true;
    door().waitToBeRead(text);
}

void cekaj_kraj()
{
    isWorkShown = false;
    door().wait(nullptr);
}
