// What the main window offers, and when.
#include "frame/application.h"
#include "frame/login.h"
#include "frame/users.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include "main_window.h"
#include "platform/os/programs.h"
#include "schema/einvoice.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QMenuBar>
#include <QScopedValueRollback>
#include <QTest>
#include <QTreeWidget>

namespace
{

class MainScreen : public testing::Test
{
protected:
    MainScreen()
    {
        values().data = data;
        values().zok = values().zimeok = "";
        prepareApplication(data, SOURCE_FOLDER "/install");
        addAdministrator(data, "SEF", "TAJNA");
        Open<SYS110> users(data);
        users.first();
        enter(values(), users);
        for (const char* code : {"01", "02"}) {
            Open<F130> firm(data);
            firm.ok = code;
            firm.nadimak = QString("Firma ") + code;
            firm.naziv1 = firm.nadimak;
            firm.append();
        }
    }
    ~MainScreen() override { objPristup.reset(); }

    static QAction* entry(const MainWindow& window, const QString& caption)
    {
        for (auto* action : window.menuBar()->findChildren<QAction*>())
            if (action->text().remove('&') == caption)
                return action;
        return nullptr;
    }

    EmptyTables<SYS100, SYS110, SYS130, SYS300, SYS310, SYS320, SYS350, APP_MENI, PODESAVANJA, F130, FAK170> data;
    TestUser user;
};

} // namespace

TEST_F(MainScreen, OffersOnlyWhatCanBeOpened)
{
    MainWindow window;
    user.types("<Esc>");
    openForm("uzmi_ok", "ZEVIL >>> ");
    EXPECT_FALSE(entry(window, "Obustave")->isEnabled()) << "no firm is chosen";
    EXPECT_TRUE(entry(window, "Korisnici programa")->isEnabled());
    EXPECT_FALSE(entry(window, "Kadrovi")->isEnabled()) << "no such form in this program";

    user.types("<Down><Return>");
    openForm("uzmi_ok", "ZEVIL >>> ");
    EXPECT_EQ(window.windowTitle(), "ZEVIL >>> 02 Firma 02");
    EXPECT_TRUE(entry(window, "Obustave")->isEnabled());

    auto* tree = window.findChild<QTreeWidget*>();
    tree->setCurrentItem(tree->findItems("Korisnici programa", Qt::MatchRecursive).value(0));
    user.does([] { EXPECT_EQ(QApplication::activeModalWidget()->objectName(), "sys110"); }).types("<Esc>");
    QTest::keyClick(tree, Qt::Key_Return);
}

TEST_F(MainScreen, FitsItsScreenWithALongNameOfTheFirm)
{
    MainWindow window;
    values().zimeok = QString(50, 'M');
    window.ucitaj_menije();
    EXPECT_LE(window.minimumSizeHint().width(), 1366);
}

TEST_F(MainScreen, ListsFirmsByTheAlphabet)
{
    Open<F130> firm(data);
    for (const auto& [code, name] : {std::pair("03", "Žito"), {"04", "Zora"}, {"05", "Šabac"}}) {
        firm.leave();
        firm.ok = code;
        firm.nadimak = name;
        firm.append();
    }
    QString order;
    for (const char* keys : {"<Ctrl+PgDown>", "<Ctrl+PgDown><Up>", "<Ctrl+PgDown><Up><Up>"}) {
        user.types(keys).types("<Return>");
        openForm("uzmi_ok");
        order += values().zok + ' ';
    }
    EXPECT_EQ(order, "03 04 05 ");
}

TEST_F(MainScreen, FindsAFirmByItsCodeOrEitherName)
{
    Open<F130> firm(data);
    ASSERT_TRUE(firm.find("02"));
    firm.naziv1 = "Pekara";
    firm.store();
    for (const char* typed : {"02", "firma 02", "pek"}) {
        values().zok = "";
        user.types(typed).types("<Return>");
        openForm("uzmi_ok");
        EXPECT_EQ(values().zok, "02") << typed;
    }
}

TEST_F(MainScreen, SaysThatADocumentIsMissing)
{
    MainWindow window;
    window.ucitaj_menije();
    entry(window, "Zakon o doprinosima")->trigger();
    EXPECT_EQ(user.read, QStringList{"Ova instalacija nema fajl zakonodop.doc."});
}

TEST_F(MainScreen, SaysWhereTheGuideLiesWithoutABrowser)
{
    const QScopedValueRollback desktop(openOnDesktop, std::function([](const QUrl&) { return false; }));
    const QString guide = SOURCE_FOLDER "/install/help/zevil.html";
    EXPECT_FALSE(openForm("hlink", guide));
    EXPECT_TRUE(user.read.value(0).endsWith('\n' + guide));
}

TEST_F(MainScreen, LetsAUserBringBackTheTreeThatHeSwitchedOff)
{
    MainWindow window;
    for (const bool isOff : {true, false}) {
        window.ucitaj_menije();
        ASSERT_TRUE(entry(window, "Prilagodi program sebi"));
        user.types("<Down><Space><PgDown>");
        entry(window, "Prilagodi program sebi")->trigger();
        window.ucitaj_menije();
        EXPECT_EQ(window.findChild<QTreeWidget*>()->isHidden(), isOff);
    }
}

TEST_F(MainScreen, StaysWithTheFirmWhenTheChosenOneIsDeletedMeanwhile)
{
    user.types("<Return>");
    openForm("uzmi_ok");
    user.types("<Down>").does([this] {
        Open<F130> elsewhere(data);
        ASSERT_TRUE(elsewhere.find("02"));
        elsewhere.erase();
    });
    user.types("<Return>");
    openForm("uzmi_ok");
    EXPECT_EQ(values().zok, "01");
    EXPECT_EQ(user.read, QStringList{"Firma 02 vise ne postoji."});
}

TEST(Calculators, HandTheirResultToTheBoxThatAskedForIt)
{
    struct : Row {
        Number iznos{this, "IZNOS", 10, 2};
    } row;
    Dialog form;
    form.box("Iznos", row.iznos);
    form.key(Qt::ALT | Qt::Key_F2, [] { openForm("digi"); });
    TestUser user;
    user.types("<Alt+F2>").types("2.5*3<Return><F2>").types("<PgDown>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(row.iznos, 7.5);
}
