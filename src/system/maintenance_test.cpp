// The rules of maintenance, one by one.
#include "arhiva.h"
#include "brisanje.h"
#include "firm_folders.h"
#include "fix_dbf.h"
#include "indeksiranje.h"
#include "installation/pamcenje_placanja.h"
#include "konverzije.h"
#include "one_off_steps.h"
#include "platform/os/files.h"
#include "prenos.h"
#include "promena_oznake.h"
#include "repare_data.h"
#include "schema/einvoice.h"
#include "schema/eporezi.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/rob.h"
#include "schema/statutory_forms.h"
#include "schema/system.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"
#include "testing/test_process.h"

/// These fields of all rows: "01,7 03,8".
template <class Type> static QString got(const Folder& data, const QStringList& fields)
{
    return textsOfRows(Open<Type>(data), fields.join(' '), u',').join(' ');
}

static void overwrite(const QString& path, qint64 at, const QByteArray& bytes)
{
    files::save(path, files::load(path, 1 << 20).replace(at, bytes.size(), bytes));
}

TEST(Indexing, BuildsWhatTheCatalogueSaysAndPacksOnlyWhenAsked)
{
    const EmptyTables<KAD290, INDEXI> data;
    add<KAD290>(data, {"SIFBANK=1 NAZIV=A", "SIFBANK=2 NAZIV=B", "SIFBANK=3 NAZIV=C"});
    add<INDEXI>(data, {"MENI=MATICNI TABELA=KAD290 IND=IME OPIS=NAZIV OPADAJUCI=true", "MENI=ERV TABELA=NEMA IND=X"});
    const QString index = KAD290::pathIn(data) + ".CDX";
    {
        Open<KAD290> banks(data);
        banks.last();
        banks.erase();
    }
    const std::function<void()> damages[] = {[] {}, [&] { files::remove(index); },
                                             [&] { overwrite(index, FileSize(index) - 512, QByteArray(512, 'x')); }};
    for (const auto& damage : damages) {
        damage();
        EXPECT_TRUE(indeksiraj(data, {"MATICNI", "ERV"}, false).empty());
        Open<KAD290> banks(data);
        banks.setOrder("IME");
        EXPECT_TRUE(banks.first() && banks.naziv == "B" && banks.rowCount() == 3);
    }
    indeksiraj(data, {"MATICNI"}, true);
    EXPECT_EQ(Open<KAD290>(data).rowCount(), 2u);

    add<INDEXI>(data, {"MENI=MATICNI TABELA=KAD290 IND=KAD290 OPIS=NAZIV"});
    indeksiraj(data, {"MATICNI"}, false);
    EXPECT_TRUE(Open<KAD290>(data).find("2")) << "the table's own key is not the catalogue's to change";

    add<INDEXI>(data, {"MENI=MATICNI TABELA=KAD290 IND=LOS OPIS=NEMA"});
    const QByteArray before = files::load(index, 1 << 20);
    EXPECT_TRUE(refusalOf([&] { indeksiraj(data, {"MATICNI"}, true); }).contains("Index: LOS"));
    EXPECT_EQ(files::load(index, 1 << 20), before);
}

TEST(Indexing, TakesATableOnlyAtItsTurnAndLetsOthersWaitForIt)
{
    const EmptyTables<KAD250, KAD290, INDEXI> data;
    add<INDEXI>(data,
                {"MENI=MATICNI TABELA=KAD250 IND=IME OPIS=NAZIV", "MENI=MATICNI TABELA=KAD290 IND=IME OPIS=NAZIV"});
    TestProcess colleague([&](TestProcess& self) {
        for (self.tell(1);; usleep(100))
            Open<KAD290> banks(data);
    });
    colleague.hear();
    for (int round = 0; round < 50; ++round)
        indeksiraj(data, {"MATICNI"}, true, [&](const TableStep&) { Open<KAD250> towns(data); });
    colleague.kill();
}

TEST(Transfer, TakesRowsByFieldNameAndLeavesSecretsAndCodeLists)
{
    const EmptyTables<F130, INTSYS, KAD260, KAD290> old, data;
    tables::TableFile::create(F130::pathIn(old), {{"NEMA", 'C', 3}, {"NAZIV1", 'C', 4}, {"OK", 'C', 2}}, {});
    add<F130>(old, {"OK=01 NAZIV1=Prva", "OK=10"});
    add<INTSYS>(old, {"OK=01 FTP_USER=ana FTP_PASS=sifrat"});
    add<KAD260>(old, {"OK=01"});
    add<KAD290>(old, {"SIFBANK=1"});
    exportFirms(old, {"01"}, old.temporary.filePath("01_"));
    const Folder exported{old.temporary.filePath("01_")};
    EXPECT_EQ(got<INTSYS>(exported, {"FTP_USER", "FTP_PASS"}) + got<KAD290>(exported, {"SIFBANK"}), "ana,1");
    EXPECT_EQ(QDir(exported.path).entryList({"*.cdx"}), QStringList());

    files::remove(INTSYS::pathIn(old) + ".CDX");
    files::makeFolder(old.path + "/sys/pictures/logos");
    files::save(old.path + "/sys/pictures/logos/a.png", "logo");
    importFirms(old.path, {"01"}, data);
    EXPECT_EQ(got<F130>(data, {"OK", "NAZIV1", "PIB"}), "01,Prva,");
    EXPECT_EQ(got<INTSYS>(data, {"FTP_USER", "FTP_PASS"}), "ana,");
    EXPECT_EQ(Open<KAD260>(data).rowCount() + Open<KAD290>(data).rowCount(), 0u);
    EXPECT_EQ(FileSize(data.path + "/SYS/PICTURES/LOGOS/a.png"), 4);
    EXPECT_TRUE(refusalOf([&] { importFirms(old.path, {"01"}, data); }).startsWith("Oznaka vec postoji"));
}

TEST(Transfer, KeepsTheKeysOfAFirmOnlyForThatFirm)
{
    const struct {
        const char *here, *there;
        int keys;
    } cases[] = {{"OK=01 PIB=1 NAZIV1=Pekara", "OK=01 PIB=2 NAZIV1=Pekara", 0},
                 {"OK=01 PIB=1 NAZIV1=Pekara", "OK=01 PIB=1 NAZIV1=Mlin", 1},
                 {"OK=01 PIB=1 NAZIV1=Pekara", "OK=01 NAZIV1=Pekara", 1},
                 {"OK=01 PIB=1 NAZIV1=Pekara", "OK=01 NAZIV1=Mlin", 0}};
    for (const auto& [here, there, keys] : cases) {
        const EmptyTables<F130, SYS160> data, old;
        add<F130>(data, {here});
        add<F130>(old, {there});
        add<SYS160>(data, {"OK=01 MFIN_APKEY=kljuc"});
        takeOverAll(old.path, data, SOURCE_FOLDER "/install");
        EXPECT_EQ(Open<SYS160>(data).count(), keys) << here << " / " << there;
    }
}

TEST(Transfer, GivesSickLeaveFromAnOldInstallationTheNumberThatItHasHere)
{
    const char *const old201 = "katalog=1 ovp=201 prc=65", *const old202 = "katalog=1 ovp=202 prc=100";
    for (const bool isAll : {false, true}) {
        const EmptyTables<F130, KAD300, KAD620, LD220, LD230, PPPPD10, PPPPD20> old, data;
        add<KAD620>(old, {old201, old202});
        add<KAD620>(data, {"katalog=1 ovp=201 prc=100", "katalog=1 ovp=202 prc=65"});
        add<F130>(old, {"ok=01 pib=1"});
        add<KAD300>(old, {"ok=01 sifplac=201000"});
        for (const QString number : {"1", "2"}) {
            const QString run = "GODINA=2026|MESEC=11|BRDOK=" + number + "|BROJPU=" + number,
                          code = run + "|KATALOG=1|OVP=201|SIFPLAC=201000";
            addFields<PPPPD10>(old, run + (number == "1" ? "|OZNAKA_PU=41" : ""));
            addFields<PPPPD20>(old, code);
            addFields<LD220>(old, code);
            addFields<LD230>(old, code);
        }
        isAll ? takeOverAll(old.path, data, SOURCE_FOLDER "/install") : void(importFirms(old.path, {"01"}, data));
        EXPECT_EQ(rowsOf<LD220>(data, "ovp sifplac"), (QStringList{"201 202000", "202 202000"}))
            << "the first is filed";
        EXPECT_EQ(rowsOf<LD230>(data, "sifplac"), (QStringList{"202000", "202000"}));
        EXPECT_EQ(rowsOf<PPPPD20>(data, "ovp"), (QStringList{"201", "202"}));
        EXPECT_EQ(rowsOf<KAD300>(data, "sifplac"), QStringList{"202000"});
    }
}

TEST(Transfer, KeepsSinceWhenItIsKnownWhatAFirmHasPaid)
{
    const EmptyTables<F130, PLACANJA> first, second, third;
    const EmptyTables<F130> old;
    const auto since = [](const Folder& data, const char* ok) {
        Open<PLACANJA> payments(data);
        return pamtiOd(payments, ok).date();
    };
    add<F130>(first, {"ok=01", "ok=02"});
    add<F130>(old, {"ok=03"});
    add<PLACANJA>(first, {"dat_new=2026-11-05T08:00:00", "ok=01 godina=2026 mesec=11 brdok=1 nalog=P iznos=5"});
    add<PLACANJA>(second, {"dat_new=2026-12-20T08:00:00"});
    exportFirms(first, {"01"}, first.temporary.filePath("01_"));
    importFirms(first.temporary.filePath("01_"), {"01"}, second);
    importFirms(old.path, {"03"}, second);
    EXPECT_EQ(since(second, "01"), QDate(2026, 11, 5));
    EXPECT_EQ(since(second, "02"), QDate(2026, 12, 20)) << "that of all";
    EXPECT_EQ(since(second, "03"), QDate::currentDate()) << "where it comes from nobody knew";
    takeOverAll(first.path, third, SOURCE_FOLDER "/install");
    EXPECT_EQ(since(third, "01"), QDate(2026, 11, 5));
    takeOverAll(old.path, third, SOURCE_FOLDER "/install");
    EXPECT_EQ(since(third, "03"), QDate::currentDate());
    EXPECT_EQ(Open<PLACANJA>(third).count(), 1);
}

/// A branch, or the next year of a firm.
TEST(FirmFolders, BelongToAllFirmsOfOneTaxNumber)
{
    const EmptyTables<F130, INDEXI> old, data;
    const auto invoices = [](const Folder& in) { return pathOfFolder(in.path, "EFAKTURE/100"); };
    add<F130>(old, {"OK=01 PIB=100", "OK=02 PIB=100"});
    files::makeFolder(invoices(old));
    files::save(invoices(old) + "/racun.xml", "x");
    const QString exported = old.temporary.filePath("izvoz");
    exportFirms(old, {"01", "02"}, exported);
    takeOverAll(exported, data, SOURCE_FOLDER "/install");
    EXPECT_TRUE(files::isFile(invoices(data) + "/racun.xml"));
    deleteFirms(data, {"01"});
    EXPECT_TRUE(files::isFile(invoices(data) + "/racun.xml"));
    EXPECT_EQ(importFirms(exported, {"01"}, data), QStringList{"EFAKTURE/100"});
    deleteFirms(data, {"01", "02"});
    EXPECT_FALSE(files::isFolder(invoices(data)));
}

TEST(FirmFolders, GoAlongWithACorrectedTaxNumberAndReplaceNothing)
{
    const struct {
        const char *what, *other;
        std::function<void(const QString& place)> prepare;
        QString found;
    } cases[] = {
        {"alone", "OK=02 PIB=300", [](auto&) {}, "200 moj"},
        {"the next year's code has the old one too", "OK=02 PIB=100", [](auto&) {}, "100 moj"},
        {"so has a stranger the new one", "OK=02 PIB=200 MATBROJ=8", [](auto&) {}, "100 moj, left"},
        {"the firm itself has it, and has looked into its empty inbox", "OK=02 PIB=200 MATBROJ=7",
         [](auto& place) {
             files::makeFolder(place);
             tables::TableFile::create(place + "/KAD290", KAD290().fieldInfos(), KAD290().tagInfos());
         },
         "200 moj"},
        {"it has invoices there", "OK=02 PIB=200 MATBROJ=7",
         [](auto& place) {
             files::makeFolder(place);
             files::save(place + "/tudj", "x");
         },
         "100 moj, 200 tudj, left"},
    };
    for (const auto& [what, other, prepare, found] : cases) {
        const EmptyTables<F130, ERNDAN> data;
        const QString place = data.path + "/EFAKTURE/";
        add<ERNDAN>(data, {"OK=01"});
        add<F130>(data, {"OK=01 PIB=100 MATBROJ=7", other});
        files::makeFolder(place + "100");
        files::save(place + "100/moj", "x");
        prepare(place + "200");
        QStringList left;
        {
            FirmFolders folders(data);
            Open<F130> firm(data);
            F130 now;
            firm.find("01");
            now.take(firm);
            now.pib = "200";
            left = folders.follow(firm, now);
            folders.agree();
        }
        QStringList now;
        for (const QString& number : QDir(place).entryList(QDir::Dirs | QDir::NoDotAndDotDot))
            now += number + ' ' + QDir(place + number).entryList(QDir::Files).join(' ');
        EXPECT_EQ((now + QStringList(left.size(), "left")).join(", "), found) << what;
        EXPECT_EQ(Open<ERNDAN>(data).count(), found.startsWith("200 moj")) << "its new inbox would stay empty";
    }
}

TEST(Deletion, LeavesTheDeliveredListsAsANewInstallationHasThem)
{
    const QString material = SOURCE_FOLDER "/install";
    const EmptyTables<F130, INDEXI, KAD450, KURS100, SYS160> data, old;
    for (const bool isTakeOver : {false, true}) {
        add<F130>(data, {"OK=01 NAZIV1=Nova"});
        add<F130>(old, {"OK=01 NAZIV1=Stara"});
        add<KAD450>(data, {"SIFDOP=1"});
        add<SYS160>(data, {"OK=01 MFIN_APKEY=kljuc"});
        isTakeOver ? takeOverAll(old.path, data, material) : deleteEverything(data, material);
        EXPECT_GT(Open<KURS100>(data).count(), 9);
        EXPECT_GT(Open<KAD450>(data).count(), 9);
        EXPECT_EQ(Open<SYS160>(data).count(), 0) << "the next firm of that code would send invoices with it";
    }
}

TEST(FirmCodes, TakeTheirRightsAlongAndInheritNone)
{
    const EmptyTables<F130, SYS350> data;
    add<F130>(data, {"OK=01 NAZIV1=A", "OK=02 NAZIV1=B"});
    add<SYS350>(data, {"OK=01 SKOD=1", "OK=02 SKOD=2", "OK=03 SKOD=3"});
    EXPECT_EQ(changeFirmCodes(data, renumbered(data, 2)), 1);
    EXPECT_EQ(got<F130>(data, {"OK", "NAZIV1"}), "02,A 03,B");
    EXPECT_EQ(got<SYS350>(data, {"OK", "SKOD"}), "02,1 03,2");
}

TEST(FirmCodes, ChangeInTheBooksOnlyWhenThoseAreKeptHere)
{
    const EmptyTables<F130> data;
    const QString here = "OK=01 OK_KNJIGE=02 DIR_KNJIGE=" + data.temporary.path();
    add<F130>(data, {qPrintable(here), "OK=02 OK_KNJIGE=02 DIR_KNJIGE=/knjige", "OK=03 OK_KNJIGE=02"});
    changeFirmCodes(data, {{"02", "05"}});
    EXPECT_EQ(got<F130>(data, {"OK", "OK_KNJIGE"}), "01,05 03,02 05,02");
}

TEST(FirmFolders, HaveNoNameWhileItIsNotKnownWhichOneHolds)
{
    for (const bool isAgreed : {false, true}) {
        const EmptyTables<F130> data;
        files::makeFolder(data.path + "/SYS");
        files::save(SELIDBE::pathIn(data) + ".DBF", {}); // left by a kill while it was made
        const auto owners = [&] {
            QStringList owners;
            for (const QString& folder : foldersIn(data.path))
                owners += folder + ' ' + QDir(pathOfFolder(data.path, folder)).entryList(QDir::Files).join(' ');
            return owners.join(", ");
        };
        for (const QString firm : {"01", "02", "~3"}) {
            files::makeFolder(pathOfFolder(data.path, "Listici/" + firm));
            files::save(pathOfFolder(data.path, "Listici/" + firm) + "/of" + firm, "x");
        }
        TestProcess dying([&](TestProcess& self) {
            FirmFolders folders(data);
            folders.rename("Listici/01", "Listici/02");
            folders.rename("Listici/02", "Listici/01");
            folders.remove("Listici/~3");
            if (isAgreed)
                folders.agree();
            self.tell(1);
            self.hear();
        });
        dying.hear();
        dying.kill();
        EXPECT_EQ(owners(), "");
        settleFolders(data);
        EXPECT_EQ(owners(),
                  isAgreed ? "Listici/01 of02, Listici/02 of01" : "Listici/01 of01, Listici/02 of02, Listici/~3 of~3");
    }
}

TEST(FirmCodes, StayWhileAnotherWorkstationStandsAtItsMenu)
{
    const QTemporaryDir program;
    const Folder data{program.filePath("DATA")};
    files::makeFolder(data.path);
    const F130 type;
    tables::TableFile::create(F130::pathIn(data), type.fieldInfos(), type.tagInfos());
    add<F130>(data, {"OK=01"});
    std::optional<ProgramUse> other(program.path());
    ProgramUse own(program.path());
    ASSERT_TRUE(other->work() && own.work());
    EXPECT_THROW(changeFirmCodes(data, {{"01", "02"}}, tellNobody), BusyTable);

    other.reset();
    changeFirmCodes(data, {{"01", "02"}}, [&](const TableStep&) { EXPECT_FALSE(ProgramUse(program.path()).work()); });
    EXPECT_EQ(got<F130>(data, {"OK"}), "02");
    EXPECT_FALSE(ProgramUse(program.path()).keepWorkstationsOut()) << "it has lost its own place";
    EXPECT_TRUE(ProgramUse(program.path()).work());
}

TEST(Archives, AreOneMomentWhileAnotherWorks)
{
    const EmptyTables<KAD290, KAD250> data;
    const QTemporaryDir location;
    const Folder archived{location.filePath("ARHIVA/DATA")};
    files::save(data.temporary.filePath(".skriven"), "x");
    files::makeFolder(data.temporary.filePath("prazan folder"));
    files::makeFolder(archived.path);
    files::save(archived.path + "/stara.txt", "x");
    files::save(archived.path + "/KAD290.FPT", "x");
    TestProcess other([&](TestProcess& self) {
        Open<KAD290> one(data);
        Open<KAD250> two(data);
        for (self.tell(1);; usleep(200)) {
            tables::Change change(data.path);
            one.append();
            two.append();
            change.commit();
        }
    });
    other.hear();
    for (int round = 0; round < 5; ++round) {
        archiveProgramFolder(data, location.path());
        EXPECT_EQ(Open<KAD290>(archived).count(), Open<KAD250>(archived).count());
    }
    other.kill();
    EXPECT_GT(Open<KAD290>(archived).count(), 0);
    EXPECT_EQ(QDir(location.filePath("ARHIVA")).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot),
              (QStringList{".arhiviranje", "DATA", "prazan folder"}));
    EXPECT_EQ(QDir(archived.path).entryList({"*.txt", "*.fpt"}), QStringList{"stara.txt"});
}

TEST(Repair, FindsDamageThatOpeningDoesNotShow)
{
    const struct {
        const char* what;
        std::function<void(const QString& table)> damage;
    } cases[] = {
        {"a row that the header does not count", [](auto& table) { overwrite(table + ".DBF", 4, "\x01"); }},
        {"memos that are gone", [](auto& table) { QFile::resize(table + ".FPT", 512); }},
        {"a page of the index",
         [](auto& table) { overwrite(table + ".CDX", FileSize(table + ".CDX") - 512, QByteArray(512, '\0')); }},
    };
    for (const auto& [what, damage] : cases) {
        const EmptyTables<LD290> data;
        add<LD290>(data, {"OK=01 OPIS=a", "OK=02 OPIS=b"});
        EXPECT_EQ(KodirajRezultat(resultOf(repairTables(data.path, {}))), (2u << 27) + (1 << 18));
        damage(LD290::pathIn(data));
        EXPECT_EQ(KodirajRezultat(resultOf(repairTables(data.path, {}))), (2u << 27) + (1 << 18) + (1 << 9) + 1)
            << what;
        EXPECT_EQ(got<LD290>(data, {"OK"}), "01 02") << what;
    }
    const RepairResult many = DekodirajRezultat(KodirajRezultat({RepairResult::failure, 600, 511, 0}));
    EXPECT_EQ((QList{many.outcome, many.examined, many.corrupted, many.repaired}), (QList{1, 511, 511, 0}));
}

TEST(Repair, SaysThatTheRowsOfAnEmptyFileAreLost)
{
    const EmptyTables<KAD290> data;
    add<KAD290>(data, {"SIFBANK=1"});
    QFile::resize(KAD290::pathIn(data) + ".DBF", 0);
    const RepairResult result = resultOf(repairTables(data.path, {}));
    EXPECT_EQ(result.repaired, 1);
    EXPECT_TRUE(result.remarks.value(0).contains("svi slogovi su izgubljeni")) << qPrintable(result.remarks.join('/'));
    EXPECT_EQ(Open<KAD290>(data).rowCount(), 0u);
}

TEST(Repair, FindsUncountedRowsAlsoAfterTheTableWasUsed)
{
    const EmptyTables<KAD290> data;
    add<KAD290>(data, {"SIFBANK=1", "SIFBANK=2", "SIFBANK=3"});
    const QString table = KAD290::pathIn(data) + ".DBF";
    overwrite(table, 4, "\x01");
    {
        Open<KAD290> banks(data);
        ASSERT_TRUE(banks.first());
        banks.naziv = "A";
        banks.store();
        banks.open(table, AnyTable::exclusive);
        EXPECT_THROW(banks.pack(), TableError);
    }
    EXPECT_THROW(add<KAD290>(data, {"SIFBANK=4"}), TableError);
    EXPECT_EQ(resultOf(repairTables(table, {}, tellNobody)).repaired, 1);
    EXPECT_EQ(got<KAD290>(data, {"SIFBANK"}), "1 2 3");
}

TEST(Repair, SetsSingleNumbersInHeaders)
{
    const EmptyTables<LD290> data;
    add<LD290>(data, {"OK=01 OPIS=a", "OK=02"});
    const QString table = LD290::pathIn(data) + ".DBF", memos = LD290::pathIn(data) + ".FPT";
    overwrite(table, 4, "\x09");
    EXPECT_TRUE(fixRowCount(table));
    QFile::resize(table, FileSize(table) + 4096);
    EXPECT_FALSE(fixRowCount(table)) << "room that a refused change had taken";

    QFile::resize(memos, 1000);
    fixNextBlock(memos);
    EXPECT_EQ(files::load(memos, 1000).left(8).toHex(), "0000001000000040");
    EXPECT_EQ(got<LD290>(data, {"OK", "OPIS"}), "01,a 02,");
    overwrite(memos, 7, "\x20");
    EXPECT_THROW(fixNextBlock(memos), ErrorForUser);

    detachMemos(table);
    files::remove(memos);
    EXPECT_EQ(got<LD290>(data, {"OK", "OPIS"}), "01, 02,");
    EXPECT_THROW(add<LD290>(data, {"OPIS=c"}), TableError);
}

TEST(Conversions, NumberRunsAndChangeRates)
{
    const EmptyTables<LD200, KAD410, KAD420> data;
    add<LD200>(data, {"DOK=I", "DOK=A", "DOK=K"});
    novaverzija(data);
    EXPECT_EQ(got<LD200>(data, {"DOK", "BRDOK", "STATUS"}), "A,0,true K,1,true I,4,true");

    const EmptyTables<LD200, LD230> present;
    add<LD200>(present, {"DOK=B", "DOK=K BRDOK=2"});
    add<LD230>(present, {"BRDOK=2"});
    EXPECT_THROW(novaverzija(present), ErrorForUser);
    EXPECT_EQ(got<LD200>(present, {"BRDOK"}) + '/' + got<LD230>(present, {"BRDOK"}), "0 2/2");

    add<KAD410>(data, {"VPD=1", "VPD=2"});
    add<KAD420>(data, {"VPD=1 SIFDOP=01 PROCENAT=12", "VPD=1 SIFDOP=02 PROCENAT=11", "VPD=2 SIFDOP=01 PROCENAT=15"});
    promena20130530(data);
    EXPECT_EQ(got<KAD410>(data, {"ZSTOPA"}), "23 15");
}

TEST(OneOffSteps, RunOnceAndAreTakenOverFromADeadWorkstation)
{
    const EmptyTables<SYS100, INTSYS, PK500, ROB050, ROB060> data;
    add<SYS100>(data, {"ID_APL=VOQ Z_1=true S_2=true"});
    add<INTSYS>(data, {"OK=01 PRIKUPI=3"});
    add<PK500>(data, {"OK=01"});
    add<ROB050>(data, {"BRDOK=1 STATUS=2"});
    add<ROB060>(data, {"BRDOK=1", "BRDOK=2 STATUS=1"});
    QString ran;
    const auto login = [&] {
        return runOneOffSteps(data, "VOQ", {{1, _init1}, {2, _init2}, {4, _init4}, {5, _init5}},
                              [&](auto& step, auto& doIt) { ran += QString::number(step.number), doIt(); });
    };
    {
        Open<SYS100> other(data);
        ASSERT_TRUE(other.first() && other.lock());
        EXPECT_FALSE(login());
    }
    EXPECT_TRUE(login() && login());
    EXPECT_EQ(ran, "145");
    EXPECT_EQ(got<ROB060>(data, {"STATUS"}) + '/' + got<INTSYS>(data, {"VOD_SLOG", "PRIKUPI"}), "2 1/1,3");
    AnyTable copy;
    copy.open(data.path + "/PK500_OK");
    EXPECT_EQ(copy.count(), 1);
}

TEST(OneOffSteps, GiveTheGoodsCardItsTariffs)
{
    const EmptyTables<FAK170, ROB120, ROB520, ROB050, ROB060, ROB030, ROB430, ROB320, MK520, ROB720, ROB640> data;
    add<FAK170>(data, {"TARIFA=1 POREZ=8", "TARIFA=2 POREZ=0 TIP=1 OPIS=bez"});
    add<ROB120>(data, {"SIFRA=A TARIFA=9"});
    add<ROB050>(data, {"ORG=1 VP=30 BRDOK=1 ORG1=2 BRDOK1=5"});
    add<ROB060>(data, {"ORG=1 VP=30 BRDOK=1 RBR=1 SIFRA=A TARIFA=3"});
    add<ROB640>(data, {"ORG=1 VP=30 BRDOK=1 RBR=1 SIFRA=A NTARIFA=4"});
    add<ROB520>(data, {"ORG=1 VP=30 BRDOK=1 RBR=1 SIFRA=A STATUS=2", "ORG=2 VP=20 BRDOK=5 RBR=1 SIFRA=A STATUS=2",
                       "ORG=3 SIFRA=A STATUS=2", "ORG=4 SIFRA=A TARIFA=1 TEST=x", "ORG=5 STATUS=2 TARIFA=2"});
    _init2(data);
    EXPECT_EQ(got<FAK170>(data, {"TIP", "OPIS"}), "2,Posebna stopa PDV-a ,bez");
    EXPECT_EQ(got<ROB520>(data, {"TARIFA", "TEST"}), "4,* 3,* 9,# 1, 2,");
}
