// The forms of maintenance, by keys.
#include "libs/session/settings.h"
#include "platform/os/files.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/virmani.h"
#include "service.h"
#include "testing/restricted_user.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QDirIterator>

class MaintenanceForms : public testing::Test
{
protected:
    using Tables =
        EmptyTables<F130, KAD120, LD200, LD240, LD250, LD830, LD840, PLACANJA, PPPPD10, VIRMANI, INDEXI, PODESAVANJA>;

    MaintenanceForms()
    {
        values().data = data;
        values().zok = "01";
        Open<PODESAVANJA> password(data);
        password.kljuc = "SERVISNA_LOZINKA";
        password.vrsta = "L";
        putSetting(password, "tajna");
        password.append();
        for (const char* ok : {"01", "03", "10"})
            addFirm(data, ok);
    }

    static void addFirm(const Folder& folder, const QString& ok)
    {
        for (const QString& path : {F130::pathIn(folder), KAD120::pathIn(folder), LD200::pathIn(folder)}) {
            AnyTable table;
            table.open(path);
            table.field("OK")->set(ok);
            table.append();
        }
    }

    template <class Type> static QString firmsIn(const Folder& folder)
    {
        QStringList codes;
        Open<Type> table(folder);
        for (const auto& row : table.rows())
            codes += row.ok;
        return codes.join(' ');
    }

    QString told() const { return user.read.join('|'); }

    const Tables data;
    const QTemporaryDir elsewhere;
    TestUser user;
};

TEST_F(MaintenanceForms, ExportFirmsOnceAndImportThoseWhoseCodeIsFree)
{
    for (const char* answer : {"Kreirano 11 tabela", "Folder vec postoji.Izaberite drugi."}) {
        user.chooses(data.path + "/SYS").chooses(elsewhere.path());
        user.types("TAJNA<Enter><Enter><Alt+F><Space><Down><Space><Enter><PgDown><Alt+L><PgDown>");
        openForm("izvozok");
        EXPECT_EQ(user.read.last(), answer);
    }

    const Tables other;
    addFirm(other, "03");
    user.chooses(elsewhere.filePath("01_03_")).types("tajna<Enter>").does([&] { values().data = other; });
    user.types("<Alt+Z><Alt+I><Alt+Z><Space><Down><Space><Enter><PgDown>");
    EXPECT_TRUE(openForm("uvozok")) << qPrintable(told());
    EXPECT_EQ(firmsIn<LD200>(other), "01 03");

    values().data = data;
    user.chooses(elsewhere.filePath("01_03_")).types("tajna<Enter><Alt+I><Alt+Z><Space><Enter><Esc>");
    openForm("uvozok");
    EXPECT_TRUE(user.read.last().startsWith("Ovde vec postoji firma sa oznakom 01.")) << qPrintable(told());
}

TEST_F(MaintenanceForms, ChangeACodeWhenTheOtherWorkstationHasLeft)
{
    std::optional<Open<KAD120>> other(data);
    user.types("tajna<Enter>0310").does([&] { EXPECT_EQ(told(), "Oznaka vec postoji.\nIzaberite novu"); });
    user.types("<Home><Shift+End>07<PgDown>").does([&] { other.reset(); }).types("<PgDown>");
    EXPECT_TRUE(openForm("prom_ok"));
    EXPECT_TRUE(told().contains("Imate otvorene tabele:KAD120.DBF|Ne mozete da nastavite")) << qPrintable(told());
    EXPECT_EQ(user.read.last(), "PROMENA ZAVRSENA NA 10");
    EXPECT_EQ(firmsIn<KAD120>(data), "01 07 10");

    values().zok = "07";
    user.types("tajna<Enter>98<PgDown><Shift+Tab>07<PgDown>");
    EXPECT_TRUE(openForm("prom_ok_svi"));
    EXPECT_EQ(values().zok, "") << "07 is another firm now";
    EXPECT_TRUE(told().contains("nema mesta za 3"));
    EXPECT_EQ(firmsIn<KAD120>(data), "07 08 09");
}

TEST_F(MaintenanceForms, DeleteOnlyWhatWasAskedFor)
{
    user.types("pogresna<Enter>");
    EXPECT_FALSE(openForm("resetall"));
    user.types("tajna<Enter><Enter>");
    EXPECT_FALSE(openForm("resetall")) << "a second ENTER";

    user.types("tajna<Enter><Space><Down><Space><PgDown>").says(1).says(0);
    openForm("resetovanje");
    EXPECT_EQ(firmsIn<LD200>(data) + '/' + firmsIn<KAD120>(data), "01 03 10/03 10");
    EXPECT_EQ(firmsIn<F130>(data), "01 03 10") << "it still has its runs";

    for (const auto& [keys, runs, firms] :
         {std::tuple("<Down><Space>", "03 10", "01 03 10"), {"<Down><Down><Down><Down><Space>", "03 10", "03 10"}}) {
        user.types("tajna<Enter>" + QString(keys) + "<Alt+F><Space><Enter><PgDown>");
        EXPECT_TRUE(openForm("reset2"));
        EXPECT_EQ(firmsIn<LD200>(data) + '/' + firmsIn<F130>(data), runs + QString('/') + firms);
    }

    addFirm(data, "07");
    Open<F130> firm(data);
    ASSERT_TRUE(firm.find("07"));
    firm.erase();
    firm.close();
    user.types("tajna<Enter>1007<PgDown>").says(1);
    EXPECT_FALSE(openForm("prom_ok"));
    EXPECT_TRUE(user.read.last().contains("tabelama:\nKAD120, LD200\n")) << "of the firm that is gone";

    user.types("tajna<Enter><PgDown>");
    EXPECT_TRUE(openForm("resetall"));
    EXPECT_EQ(firmsIn<LD200>(data) + '/' + firmsIn<F130>(data), "/XX");
}

TEST_F(MaintenanceForms, TakeOverTheFirmsThatAreTyped)
{
    const Tables other;
    user.chooses(data.temporary.path()).chooses(other.temporary.path()).types("tajna<Enter>01 03<Enter>").says(0);
    EXPECT_TRUE(openForm("preuzmi_ok"));
    EXPECT_EQ(firmsIn<KAD120>(other), "01 03");
    user.chooses(data.path).chooses(other.path).types("tajna<Enter>10 03<Enter>");
    EXPECT_FALSE(openForm("preuzmi_ok")) << "two firms would become one";
    EXPECT_TRUE(user.read.last().startsWith("Oznaka vec postoji: 03\n"));

    user.chooses(elsewhere.path()).chooses(other.path).types("tajna<Enter>").says(0);
    EXPECT_FALSE(openForm("preuzimanje")) << "a folder without tables would empty them all";
    EXPECT_EQ(firmsIn<KAD120>(other), "01 03");
}

TEST_F(MaintenanceForms, RepairByTheRepairProgramAndThenIndex)
{
    files::save(KAD120::pathIn(data) + ".CDX", "");
    QFile::resize(LD200::pathIn(data) + ".DBF", FileSize(LD200::pathIn(data) + ".DBF") - 9);
    user.says(0).says(0).types("<Esc>").says(0).types("<PgDown>");
    EXPECT_TRUE(openForm("repare_data"));
    EXPECT_TRUE(user.read.contains("Provereno  : 12\nOsteceno   : 2\nPopravljeno: 2")) << qPrintable(told());
    EXPECT_EQ(user.read.last(), "INDEKSIRANJE ZAVRSENO");
    EXPECT_EQ(firmsIn<KAD120>(data) + '/' + firmsIn<LD200>(data), "01 03 10/01 03");
    QDirIterator kept(data.temporary.filePath("arhiva/autorepare"), {"LD200-backup*.DBF"}, QDir::Files,
                      QDirIterator::Subdirectories);
    EXPECT_TRUE(kept.hasNext());
    REPARE list;
    list.open(data.temporary.filePath("repare.dbf"));
    EXPECT_EQ(list.count(), 2);

    user.says(0);
    EXPECT_FALSE(openForm("repare_data")) << "its list is in use, as in a second run";
    EXPECT_EQ(user.read.last(), "Desila se nepoznata greska pri oporavku baze !!!");
    EXPECT_EQ(told().count("Provereno"), 1);

    const Open<KAD120> other(data);
    user.types("tajna<Enter>");
    EXPECT_FALSE(openForm("fiksiraj"));
    user.types("<PgDown>");
    EXPECT_FALSE(openForm("indeksiranje"));
    EXPECT_TRUE(user.read.last().startsWith("Nije indeksirana tabela KAD120"));
}

TEST_F(MaintenanceForms, ChangeSingleValuesAndHeaders)
{
    user.chooses(F130::pathIn(data) + ".DBF").types("tajna<Enter><Down><Enter>77<Enter><Enter>55<Esc><Esc>");
    openForm("brauzing");
    EXPECT_EQ(firmsIn<F130>(data), "01 10 77");

    user.chooses(LD200::pathIn(data) + ".FPT").types("tajna<Enter>1");
    openForm("fix_ftp");
    EXPECT_EQ(user.read.last(), ".fpt pointer problem encountered, & fixed");
    EXPECT_FALSE(openForm("fixdbf", LD200::pathIn(data)));
    EXPECT_EQ(user.read.last(), "Ispravka NEUSPESNA!");
}

TEST_F(MaintenanceForms, SayThatAnArchiveIsDoneOnlyWhenItIs)
{
    user.chooses(data.temporary.path());
    EXPECT_FALSE(openForm("arhivahd"));
    EXPECT_FALSE(openForm("arhivacd")) << "there is no tool";
    const auto archiveBy = [&](const QString& tool) {
        Open<PODESAVANJA> setting(data);
        const bool isThere = setting.find("CD_ALAT");
        setting.kljuc = "CD_ALAT";
        setting.vrednost = tool;
        isThere ? setting.store() : setting.append();
        return openForm("arhivacd");
    };
    EXPECT_FALSE(archiveBy("false"));
    EXPECT_FALSE(told().contains("ZAVRSENO"));
    EXPECT_TRUE(archiveBy("sh -c \"test -s $0/DATA/F130.DBF\""));
    EXPECT_EQ(user.read.last(), "ARHIVIRANJE ZAVRSENO!");
}

TEST_F(MaintenanceForms, TouchNoFirmInWhichTheUserHasNoRight)
{
    const RestrictedUser ana;
    ana.mayDo("ODRZAVANJE", sveAkcije);
    const struct {
        const char *form, *keys;
        bool isRefused;
    } cases[] = {
        {"arhivahd", "", true},
        {"brauzing", "", true},
        {"preuzimanje", "", true},
        {"resetall", "tajna<Enter><PgDown><Esc>", true},
        {"prom_ok_svi", "tajna<Enter>05<PgDown><Esc>", true},
        {"prom_ok", "tajna<Enter>0307<PgDown><Esc>", true},
        {"reset2", "tajna<Enter><Down><Space><Alt+F><Down><Space><Enter><PgDown><Esc>", true},
        {"reset2", "tajna<Enter><Down><Space><Alt+F><Space><Enter><PgDown>", false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.form);
        user.read.clear();
        user.types(each.keys);
        openForm(each.form);
        EXPECT_EQ(user.read.contains("Nemate pravo pristupa!"), each.isRefused) << qPrintable(told());
    }
    EXPECT_EQ(firmsIn<LD200>(data), "03 10");

    for (const char* other : {"03", "10"})
        ana.mayDo("ODRZAVANJE", sveAkcije, other);
    for (const QString& table : {KAD120::pathIn(data), SYS110::pathIn(ana)}) {
        const bool isOfUsers = table == SYS110::pathIn(ana);
        user.read.clear();
        user.chooses(table + ".DBF").types(isOfUsers ? "tajna<Enter>" : "tajna<Enter><Esc>");
        openForm("brauzing");
        EXPECT_EQ(user.read.size(), isOfUsers ? 1 : 0) << qPrintable(told());
    }
}
