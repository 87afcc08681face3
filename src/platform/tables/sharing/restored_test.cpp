// Somebody puts other files in the place of a table's while workstations have it open.
#include "test_accounts.h"
#include <QProcess>

namespace
{

class Restored : public WithAccounts, public testing::WithParamInterface<const char*>
{
protected:
    Restored() { create(data, {"Ana"}); }

    void run(const QString& command) const
    {
        ASSERT_EQ(QProcess::execute("sh", {"-c", "cd " + folder.path() + " && " + command}), 0);
    }
    void keepCopy() const { run("mkdir OLD && cp -p DATA/RACUNI.* OLD"); }
    /// The pause is for the clock of the files, which is coarse.
    void restore() const { run(QString("sleep 0.02 && ") + GetParam() + " OLD/RACUNI.* DATA"); }
};
INSTANTIATE_TEST_SUITE_P(, Restored, testing::Values("cp", "cp -p", "mv", "mv --backup"));

} // namespace

TEST_P(Restored, TableIsReadAnewAndTheRowOfBeforeIsNotWritten)
{
    add(data, "Bora");
    create({folder.path() + "/OLD"}, {"Vera", "Vuk"}); // as long, as often changed, and as old
    Open<RACUNI> editing(data), adding(data), idle(data);
    ASSERT_TRUE(editing.find("Ana") && editing.lock() && idle.find("Bora"));
    restore();

    add(adding, "Zora");
    EXPECT_FALSE(idle.lock());
    ASSERT_TRUE(editing.first()); // as the list behind the form does
    editing.iznos = 5;
    EXPECT_THROW(editing.store(), TableError);
    EXPECT_EQ(namesIn(adding), "Vera Vuk Zora");

    ASSERT_TRUE(editing.find("Vera") && editing.lock());
    Open<RACUNI> newcomer(data);
    EXPECT_FALSE(newcomer.find("Vera") && newcomer.lock(0)) << "both lock the same file";
    editing.iznos = 7;
    editing.store();
    EXPECT_EQ(namesIn(newcomer), "Vera=7 Vuk Zora");
}

TEST_P(Restored, TableIsNoticedAlsoWhenANewcomerHasWrittenToItFirst)
{
    keepCopy();
    TestProcess newcomer([this](TestProcess& parent) {
        parent.hear();
        add(data, "Vera");
    });
    Open<RACUNI> accounts(data);
    add(accounts, "Bora");
    restore();
    newcomer.tell(0);
    ASSERT_EQ(newcomer.end(), 0);

    EXPECT_THROW(accounts.erase(), TableError);
    EXPECT_EQ(namesIn(accounts), "Ana Vera");
}

TEST_P(Restored, RowsWithoutTheirIndexGetANewOne)
{
    keepCopy();
    Open<RACUNI> accounts(data), other(data);
    add(accounts, "Bora");
    run("cp DATA/RACUNI.CDX OLD");
    restore();
    add(accounts, "Vera");
    EXPECT_EQ(namesIn(other), "Ana Vera");
}

TEST_P(Restored, TableGetsNothingOfBeforeFromTheJournal)
{
    tables::OsFile::everyDiskIsRemote = true; // there a kill counts as a power cut
    for (const bool writesOn : {false, true}) {
        run("rm -rf OLD");
        keepCopy();
        TestProcess station([&](TestProcess& parent) {
            Open<RACUNI> accounts(data);
            for (const char* name : {"Bora", "Cica", "Dara"})
                add(accounts, name);
            restore();
            if (writesOn) {
                ASSERT_TRUE(accounts.lock() || accounts.find("Ana"));
                accounts.iznos = 5;
                accounts.store();
            }
            parent.tell(0);
            parent.hear();
        });
        ASSERT_EQ(station.hear(), 0);
        station.kill();
        Open<RACUNI> accounts(data);
        EXPECT_EQ(namesIn(accounts), writesOn ? "Ana=5" : "Ana");
        EXPECT_EQ(accounts.rowCount(), 1u);
    }
}
