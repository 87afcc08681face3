// The program parameters, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "system/ftp_server.h"
#include "system/parametri.h"
#include "testing/empty_tables.h"
#include "testing/servers/ftp_server.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QTabWidget>

namespace
{

class ProgramParameters : public testing::Test
{
protected:
    ProgramParameters()
    {
        QDir::setCurrent(data.temporary.path()); // where the vault keeps its key
        values().data = data;
        values().zok = "01";
        values().zposlgodina = 2026;
    }
    ~ProgramParameters() override
    {
        QDir::setCurrent(before_);
        values().intsys.take(Values().intsys);
        objPristup.reset();
    }

    /// Most of it is blank.
    void addOldRow()
    {
        row.ok = "01";
        row.ndec = 2;
        row.append();
    }

    static QString toPage(int page) { return QString("<Ctrl+Tab>").repeated(page - 1); }

    EmptyTables<INTSYS, F130, SYS110, SYS350> data;
    Open<INTSYS> row{data};
    TestUser user;

private:
    const QString before_ = QDir::currentPath();
};

} // namespace

TEST_F(ProgramParameters, OpeningMakesTheRowAndPrekidChangesNothing)
{
    user.types("25<Enter><Enter><Enter><Space><Esc>");
    EXPECT_FALSE(openForm("intsys"));
    ASSERT_TRUE(row.find("01"));
    for (const INTSYS* both : std::initializer_list<INTSYS*>{&row, &values().intsys}) {
        EXPECT_EQ(both->mozeminus + both->lrezerva + both->apr_godina + both->tipdevfak, "ND26A");
        EXPECT_EQ((QList<double>{both->gornjarc, both->redpostr, both->fp_duznaz, both->kanal_erac, both->pp_auto}),
                  (QList<double>{0, 80, 32, 0, 1}));
    }
}

TEST_F(ProgramParameters, ASaveKeepsWhatTheUserCouldNotChange)
{
    addOldRow();
    row.fp_duznaz = 24;
    row.store();
    user.types("25<Enter>40<Enter>50<Enter><Enter><Space>" + toPage(2) + "5<Enter>3<Enter>");
    user.does([&] {
        ASSERT_TRUE(row.lock());
        row.plu_brojac = 77;
        row.store();
    });
    user.types("<PgDown>").does([&] { row.unlock(); }).types("<PgDown>");
    EXPECT_TRUE(openForm("intsys"));
    EXPECT_EQ(user.read.first(), "Mozete uneti 2,3 ili 4!");
    EXPECT_EQ(user.read.last(), "Trenutno nije dostupno za ispravku");
    row.reread();
    EXPECT_EQ(row.mozeminus + row.izborminus + values().intsys.mozeminus, "DND");
    EXPECT_EQ((QList<double>{row.gornjarc, row.redpostr, row.ndec, row.fp_duznaz, row.plu_brojac}),
              (QList<double>{25, 50, 3, 24, 77}));
}

TEST_F(ProgramParameters, WithoutTheRightToChangeTheyAreOnlyShown)
{
    Open<SYS110> users(data);
    users.userid = scrambledId("ANA");
    scramble("21F", users.nivo);
    users.append();
    Open<SYS350> rights(data);
    rights.userid = users.userid;
    rights.id_app = scrambledId("ZEVIL");
    rights.ok = "01";
    rights.id_posla = "SVSPARPRG";
    rights.skod = double(bitOf(akcijaIspravi));
    rights.append();
    objPristup = std::make_unique<pravapristupa>(data);
    objPristup->eidapp_assign("ZEVIL");
    objPristup->euserid_assign("ANA");
    objPristup->eok_assign("01");
    user.types("25<Enter><PgUp><Ctrl+Tab>");
    user.does([] { EXPECT_EQ(QApplication::activeModalWidget()->findChild<QTabWidget*>()->currentIndex(), 1); });
    user.types("<Esc>");
    EXPECT_FALSE(openForm("intsys"));
    ASSERT_TRUE(row.find("01"));
    EXPECT_EQ(row.gornjarc, 0);
}

TEST_F(ProgramParameters, TheFtpAccountIsTriedAsTypedAndItsPasswordLockedAway)
{
    addOldRow();
    TestFtpServer server;
    server.put("razmena/a.zip", "a");
    const net::Ftp right = server.account();
    user.types(toPage(6) + right.host + "<Enter>" + right.user + "<Enter>pogresna<Enter>" +
               QString::number(right.port) + "<Enter><Space><Enter>razmena<Alt+T>");
    user.does([&] { EXPECT_FALSE(user.read.last().isEmpty() || user.read.last().contains("uspelo.")); });
    user.types("<Up><Up><Up>" + right.password + "<Alt+T><PgDown>");
    EXPECT_TRUE(openForm("intsys"));
    EXPECT_EQ(user.read.last(), "Povezivanje na FTP server uspelo.");
    row.reread();
    EXPECT_FALSE((row.ftp_pass + Decrypt_It(row.ftp_pass)).contains(right.password));
    EXPECT_TRUE(values().intsys.ftp_pass.isEmpty());

    user.types(toPage(6) + "<Down><Down><Del><PgDown>"); // an emptied box keeps it
    EXPECT_TRUE(openForm("intsys"));
    const auto account = DajFtpServer(data, "01");
    ASSERT_TRUE(account);
    EXPECT_EQ(account->crootdir, "razmena/");
    EXPECT_EQ(account->ftp.list(account->crootdir), QStringList{"a.zip"});

    row.reread();
    row.ftp_pass = Encrypt_It("stara");
    row.store();
    EXPECT_EQ(DajFtpServer(data, "01")->ftp.password, "stara");
    row.ftp_root_d = "";
    row.store();
    EXPECT_FALSE(DajFtpServer(data, "01"));
}

TEST_F(ProgramParameters, TheFirmIsSoughtInTheOtherInstallation)
{
    addOldRow();
    const EmptyTables<F130> other;
    Open<F130> firms(other);
    firms.ok = "B7";
    firms.append();
    firms.close();
    const QTemporaryDir empty;
    user.chooses(empty.path()).chooses(other.temporary.path());
    user.types(toPage(7) + "<Space><Enter>zz<Del><Up><Space><Enter>zz");
    user.does([] { EXPECT_EQ(QApplication::activeModalWidget()->windowTitle(), "Izbor Firme Za Rad"); });
    user.types("<Down><Enter>")
        .does([&] { EXPECT_NO_THROW(firms.open(other, AnyTable::exclusive)); })
        .types("<PgDown>");
    EXPECT_TRUE(openForm("intsys"));
    ASSERT_EQ(user.read.size(), 1);
    EXPECT_TRUE(user.read[0].startsWith("Na toj lokaciji"));
    row.reread();
    EXPECT_EQ(row.dir_zevil + row.ok_zevil, other.temporary.path() + "/B7");
}

TEST_F(ProgramParameters, EnteringAFirmMendsWhatIsNotSet)
{
    addOldRow();
    row.ndeccenamp = 4;
    row.kor_pdv = true;
    row.store();
    INTSYS options;
    loadOptions(data, "01", options);
    row.reread();
    EXPECT_TRUE(options.kor_pdv);
    EXPECT_EQ((QList<double>{options.redpostr, options.ndeccenamp, options.ndeccenamt}), (QList<double>{44, 2, 4}));
    EXPECT_EQ((QList<double>{row.redpostr, row.ndeccenamp, row.ndeccenamt, row.prikupi}), (QList<double>{0, 4, 4, 1}));

    loadOptions(data, "02", options);
    EXPECT_FALSE(options.kor_pdv) << "a firm without a row has inherited it";
    EXPECT_EQ(options.ndeckol, 2);
}
