// Walks through the program over sample data, and draws every form and the first page of every report that it meets.
//
//     tour PICTURES [WALK...]
//
// A walk is a text file of this folder; without a name all are taken, and no layout may then be left without its
// picture. Each of its lines is a menu command and the keys to press, "pl_listic | <Down><Alt+E>". Boxes get the
// answer that ENTER gives, or that which follows as a third part: "ld200 | <Del> | 0". A preview closes by itself, and
// so does whatever is open when the keys are used up. With TOUR_TELLS set, it prints what the boxes said.
// A line "izgledlistica = 2" sets a process-wide value, or a setting of the installation.
#include "einvoice/evidencije/test_evidencije.h"
#include "einvoice/servis/kanal_mer.h"
#include "einvoice/servis/kanal_mfin.h"
#include "einvoice/servis/primljene.h"
#include "einvoice/servis/pristup_servisu.h"
#include "frame/forms/commands.h"
#include "libs/grid/grid.h"
#include "libs/look/look.h"
#include "libs/look/qt_texts.h"
#include "libs/report/preview.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "testing/test_user.h"
#include "whole/office.h"
#include <gtest/gtest.h>
#include <QAbstractScrollArea>
#include <QApplication>
#include <QCoreApplication>
#include <QEvent>
#include <QPainter>
#include <QTabWidget>

namespace
{

const QDir walks(SOURCE_FOLDER "/src/whole/tour");
const QDir layouts(SOURCE_FOLDER "/install/layouts");

class Album
{
public:
    explicit Album(const QString& folder)
        : folder_(QDir(folder).absolutePath())
    {
        files::makeFolder(folder_.filePath("layouts"));
    }

    /// False when the window is gone.
    bool lookAt(QWidget& window)
    {
        if (auto* preview = dynamic_cast<Preview*>(&window)) {
            draw(preview->document());
            preview->accept();
            return false;
        }
        draw(window);
        return true;
    }

    bool hasLayout(const QString& name) const { return seen_.contains("layouts/" + name); }

private:
    /// No text when there is such a picture already.
    QString pathOf(const QString& name)
    {
        if (seen_.contains(name))
            return {};
        seen_ += name;
        return folder_.filePath(name + ".png");
    }

    void draw(QWidget& window)
    {
        QString name = window.objectName().isEmpty() ? window.windowTitle() : window.objectName();
        if (const auto* pages = window.findChild<QTabWidget*>(); pages && pages->currentIndex() > 0)
            name += QString(" page %1").arg(pages->currentIndex() + 1);
        name = name.toLower().replace(QRegularExpression(R"(\W+)"), "_");
        // Some lists open empty, until the user has said what they are to show.
        const auto* grid = dynamic_cast<Grid*>(window.findChild<QAbstractScrollArea*>());
        const bool isEmpty = grid && grid->isEmpty();
        if (!isEmpty && drawnEmpty_.remove(name))
            seen_.remove(name);
        const QString path = pathOf(name);
        if (name.isEmpty() || path.isEmpty())
            return;
        if (isEmpty)
            drawnEmpty_ += name;
        if (window.isMaximized()) {
            window.showNormal();
            window.resize(QSize(1366, 768) * (window.font().pointSizeF() / 10)); // finer screens have larger letters
            for (auto* area :
                 window.findChildren<QAbstractScrollArea*>()) // puts away bars that the new size needs no more
                QCoreApplication::sendPostedEvents(area, QEvent::MetaCall);
        }
        window.grab().save(path);
    }

    void draw(const report::Document& document)
    {
        const QString path = pathOf("layouts/" + document.title().toLower());
        if (path.isEmpty())
            return;
        constexpr double dotsPerInch = 110;
        QImage page((document.pageSize() * dotsPerInch / 25.4).toSize(), QImage::Format_RGB32);
        page.fill(Qt::white);
        QPainter painter(&page);
        painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
        painter.scale(dotsPerInch / report::unitsPerInch, dotsPerInch / report::unitsPerInch);
        document.paint(painter, 0);
        page.save(path);
    }

    QDir folder_;
    QSet<QString> seen_, drawnEmpty_;
};

/// False when there is no such setting.
bool setSetting(const QString& name, const QString& value)
{
    Open<PODESAVANJA> row(values().data);
    if (!row.find(name))
        return false;
    putSetting(row, value);
    row.store();
    return true;
}

void follow(const QString& line, Album& album)
{
    SCOPED_TRACE(qPrintable(line));
    if (Field* value = values().find(line.section(" = ", 0, 0))) {
        value->set(line.section(" = ", 1));
        return;
    }
    if (line.contains(" = ") && setSetting(line.section(" = ", 0, 0), line.section(" = ", 1)))
        return;
    const Command command(line.section('|', 0, 0).trimmed());
    if (!isAvailable(command))
        throw std::runtime_error("no such form: " + line.toStdString());
    TestUser user;
    user.looks = [&](QWidget& window) { return album.lookAt(window); };
    user.leaves = true;
    user.types(line.section('|', 1, 1).trimmed());
    for (const QString& button : line.section('|', 2).split(' ', Qt::SkipEmptyParts))
        user.says(button.toInt());
    run(command);
    for (const QString& text : user.read)
        EXPECT_FALSE(text.startsWith("Greska u programu")) << qPrintable(line + "\n" + text);
    if (qEnvironmentVariableIsSet("TOUR_TELLS"))
        qInfo() << line << user.read;
}

/// The sample's own invoices stand in for those that others send to it.
void fillServices(TestServisi& servisi)
{
    const QStringList statuses{"Approved", "New", "Seen", "Rejected"};
    for (int count = 0; const QFileInfo& file : QDir("primeri/efakture").entryInfoList({"*.xml"})) {
        const QByteArray xml = files::load(file.filePath(), 1 << 20);
        servisi.add(servisi.purchases, {xml, statuses[count++ % statuses.size()]});
        servisi.add(servisi.providerReceived, {xml, ""});
        servisi.add(servisi.providerSent, {xml, "Approved"});
    }
    const QDate today = QDate::currentDate();
    PrimljeneFakture(jeProbniServis(ErnKanal::ministarstvo))
        .preuzmi(KanalMFin(), today, today, false, [](const QString&) {});
    PrimljeneFakture(jeProbniServis(ErnKanal::posrednik)).preuzmi(KanalMer(), today, today, [](const QString&) {});
}

} // namespace

int main(int argc, char** argv)
try {
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(argc, argv);
    translateQt();
    look::apply();
    const QStringList asked = application.arguments().mid(2);
    Album album(application.arguments().value(1, "pictures"));
    const Office office(Office::everything, 25);
    for (const char* password : {"SERVISNA_LOZINKA", "ADMINISTRATIVNA_LOZINKA"})
        setSetting(password, "tura"); // lets the walks into the forms behind it
    TestServisi servisi;
    TestEvidencije evidencije(servisi);
    fillServices(servisi);
    for (const QFileInfo& walk : walks.entryInfoList({"*.txt"}))
        if (asked.isEmpty() || asked.contains(walk.baseName()))
            for (const QString& line : QString::fromUtf8(files::load(walk.filePath(), 1 << 20)).split('\n'))
                if (!line.trimmed().isEmpty() && !line.startsWith('#'))
                    follow(line, album);
    for (const QFileInfo& layout : layouts.entryInfoList({"*.txt"}))
        EXPECT_TRUE(!asked.isEmpty() || album.hasLayout(layout.baseName()))
            << "no walk prints " << qPrintable(layout.fileName());
    return testing::UnitTest::GetInstance()->Failed();
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
