// Opens the forms of the tree menu, and draws each.
#include "pictures.h"
#include "commands.h"
#include "edit_sys350.h"
#include "frame/firm.h"
#include "frame/login.h"
#include "frame/tree.h"
#include "frame/user_menus.h"
#include "frame/users.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "main_window.h"
#include "platform/os/files.h"
#include <QApplication>
#include <QDialog>
#include <QDir>
#include <QKeyEvent>
#include <QPointer>
#include <QPushButton>
#include <QTimer>

namespace
{

/// Draws every form that opens, looks whether ENTER opens another one from it, and closes it. Boxes get the answer that
/// ENTER would give.
class Painter : public Door
{
public:
    explicit Painter(const QString& folder)
        : folder_(folder)
        , before_(Door::replace(this))
    {
        files::makeFolder(folder);
        wait();
    }
    ~Painter() override { Door::replace(before_); }

    void draw(QWidget& window, const QString& name)
    {
        if (window.isMaximized()) {
            window.showNormal();
            window.resize(QSize(1366, 768) * (window.font().pointSizeF() / 10)); // finer screens have larger letters
            QCoreApplication::processEvents();
        }
        window.grab().save(folder_.filePath(name + ".png"));
    }

    void print(const QString& report)
    {
        pdf_ = folder_.absoluteFilePath(report + ".pdf");
        openForm(report);
    }

    int answer(const Message& message) override { return message.preset; }
    QString choose(FileKind, const QString&, const QString&, const QString&) override { return pdf_; }
    void wait(const QString*) override {}

private:
    void wait()
    {
        QTimer::singleShot(0, &turn_, [this] { look(); });
    }

    void look()
    {
        wait();
        auto* form = qobject_cast<QDialog*>(QApplication::activeModalWidget());
        if (!form)
            return;
        const QString name = form->objectName().isEmpty() ? form->windowTitle() : form->objectName();
        if (last_ == form || seen_.contains(name))
            return form->reject();
        if (!form->isActiveWindow() && std::exchange(woken_, form) != form)
            return form->activateWindow(); // by the next turn it shows where the focus is
        last_ = form;
        const bool isList = form->isMaximized();
        seen_ += name;
        draw(*form, name);
        for (auto* button : form->findChildren<QPushButton*>())
            if (!pdf_.isEmpty() && button->text() == "&PDF")
                button->click();
        QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier);
        if (isList)
            QCoreApplication::sendEvent(form, &enter);
    }

    QDir folder_;
    Door* before_;
    QPointer<QDialog> last_; ///< the next one may lie in its place
    QPointer<QDialog> woken_;
    QStringList seen_;
    QString pdf_;
    QObject turn_; ///< ends with it, and so do its turns
};

QString firmOfLatestYear(const Folder& data)
{
    QString ok;
    int latest = -1;
    for (Open<F130> firms(data); const auto& firm : firms.rows())
        if (const int year = firm.poslgodina.toInt(); year > latest) {
            latest = year;
            ok = firm.ok;
        }
    return ok;
}

} // namespace

bool drawForms(const QString& folder, const QString& administrator, const QString& password, const QString& report)
{
    Values& v = values();
    SYS110 user;
    if (checkLogin(v.data, administrator, password, v.zaplikacija, user) != LoginAnswer::welcome ||
        !Korisnik(user).isAdministrator())
        return false;
    Painter painter(folder);
    MainWindow window;
    window.showMaximized();
    openForm("prijava");

    enter(v, user);
    if (const QString firm = firmOfLatestYear(v.data); !firm.isEmpty())
        enterFirm(v, firm);
    openForm("uzmi_ok", "ZEVIL >>> ");
    painter.draw(window, "menizevil");
    if (!report.isEmpty()) {
        painter.print(report);
        return true;
    }

    openForm("sys110");
    urediPrava(user, v.zaplikacija);
    for (const auto& menu : menusFor(v.data, v.zaplikacija, v.zuserid))
        for (const auto& node : readTree(menu.path + ".drvo", v))
            if (const Command command(node.command); node.kind != "1" && !node.isOff && isAvailable(command))
                run(command);
    return true;
}
