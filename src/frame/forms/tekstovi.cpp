// Texts of the installation on the screen: laws, notes, what the program says of itself.
#include "frame/text_file.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "platform/tables/rows/row.h"
#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QShortcut>

namespace
{

struct Tekst : Row {
    Memo tekst{this, "TEKST"};
};

class Informacija : public Dialog
{
public:
    explicit Informacija(const QString& file)
        : Dialog("Informacija")
    {
        text_.tekst = textOfFile(file.startsWith('\\') ? file.sliced(1) : file);
        note("", text_.tekst, 25);
        onlyOk();
    }

private:
    Tekst text_;
};

/// Laws and the like are not delivered: an office puts them there itself.
bool mustHaveFile(const QString& name)
{
    return must(QFileInfo(files::find(name)).size() > 0, "Ova instalacija nema fajl " + name + ".");
}

/// A window beside the program: the user reads a law while he works.
bool prikazteksta(const Argument& argument)
{
    const QString path = files::find(argument.as<QString>());
    if (!mustHaveFile(argument.as<QString>()))
        return false;
    if (!QFile(path).open(QFile::ReadOnly)) {
        notice("Ne mogu da otvorim ili kreiram datoteku");
        return false;
    }
    auto* viewer = new QPlainTextEdit(textOfFile(path));
    viewer->setAttribute(Qt::WA_DeleteOnClose);
    viewer->setAttribute(Qt::WA_QuitOnClose, false); // or it would keep the program alive without its window
    viewer->setWindowTitle(QFileInfo(path).completeBaseName());
    viewer->setReadOnly(true);
    viewer->resize(viewer->fontMetrics().averageCharWidth() * 100, viewer->fontMetrics().height() * 35);
    new QShortcut(Qt::Key_Escape, viewer, viewer, &QWidget::close);
    viewer->show();
    return true;
}

FORM("informacija", Informacija, QString);
PROCEDURE("oprogramu", [](const Argument&) { return openForm("informacija", "DATA\\SYS\\OPROGRAMU.TXT"); });
PROCEDURE("prikazteksta", prikazteksta);
PROCEDURE("verzija", [](const Argument&) {
    inform("ZEVIL3\nPROGRAM ZA OBRACUN ZARADA\nVerzija: " + programVersion(), "O programu");
    return true;
});
PROCEDURE("hlink", [](const Argument& argument) {
    const QString& target = argument.as<QString>();
    const bool isAddress = target.contains(':') || target.startsWith("www.", Qt::CaseInsensitive);
    if (!isAddress && !mustHaveFile(target))
        return false;
    const QString place =
        isAddress ? target : QDir::toNativeSeparators(QFileInfo(files::find(target)).absoluteFilePath());
    return must(hlink(target), "Ovaj racunar nema program koji to otvara. Otvorite na drugom:\n" + place);
});

} // namespace
