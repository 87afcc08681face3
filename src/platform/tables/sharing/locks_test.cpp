// Locks between handles and between processes.
#include "locks.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/files/table_file.h"
#include "testing/test_process.h"
#include <QTemporaryDir>

using namespace tables;

namespace
{

class LocksTest : public testing::Test
{
protected:
    LocksTest() { TableFile::create(table, {{"IME", 'C', 1}}, {}); }

    bool canOpen(Locks::Mode mode) const
    {
        try {
            Locks(table, mode);
            return true;
        } catch (const TableError& error) {
            EXPECT_EQ(error.code, TableError::inUse);
            return false;
        }
    }

    const QTemporaryDir folder{inMemory()};
    const QString table = folder.path() + "/KAD120";
};

} // namespace

TEST_F(LocksTest, LetOneHandleHaveARowOrTheTableWhetherInThisProcessOrAnother)
{
    TestProcess other([this](TestProcess& parent) {
        Locks locks(table, Locks::shared);
        parent.tell(locks.lockRow(3));
        parent.hear();
    });
    ASSERT_EQ(other.hear(), true);

    auto one = std::make_unique<Locks>(table, Locks::shared);
    Locks two(table, Locks::shared);
    EXPECT_FALSE(one->lockRow(3, 0));
    EXPECT_TRUE(one->lockRow(1));
    EXPECT_TRUE(one->lockRow(2));
    EXPECT_TRUE(one->lockRow(2)) << "it has it already";
    EXPECT_FALSE(two.lockRow(2, 30));
    EXPECT_TRUE(two.lockRow(4));
    EXPECT_FALSE(canOpen(Locks::exclusive));

    one.reset();
    EXPECT_TRUE(two.lockRow(2));
    EXPECT_FALSE(Locks(table, Locks::shared).lockRow(4, 0)) << "closing a handle drops its own locks only";

    other.kill();
    EXPECT_TRUE(two.lockRow(3, 0));
}

TEST_F(LocksTest, OpenATableForAllOrForOne)
{
    EXPECT_TRUE(canOpen(Locks::exclusive));
    {
        const Locks alone(table, Locks::exclusive);
        EXPECT_FALSE(canOpen(Locks::shared));
        EXPECT_FALSE(canOpen(Locks::exclusive));
    }
    const Locks withOthers(table, Locks::shared);
    EXPECT_TRUE(canOpen(Locks::shared));
    EXPECT_FALSE(canOpen(Locks::exclusive));
}

TEST_F(LocksTest, ShowTheRowAsItsLastHolderLeftIt)
{
    for (const bool isRemote : {false, true}) {
        OsFile::everyDiskIsRemote = isRemote;
        const auto write = [this](char value) {
            const auto file = TableFile::open(table);
            const char row[] = {' ', value};
            Change change(table);
            file->rowCount() ? file->writeRow(1, row) : void(file->appendRow(row));
            change.commit();
        };
        write('A');
        TestProcess other([&](TestProcess& parent) {
            Locks locks(table, Locks::shared);
            parent.tell(locks.lockRow(1));
            parent.hear();
            write('B');
        });
        ASSERT_EQ(other.hear(), true);

        const auto file = TableFile::open(table);
        Locks locks(table, Locks::shared);
        char row[2];
        file->readRow(1, row);
        EXPECT_EQ(row[1], 'A');
        other.tell(0);
        EXPECT_TRUE(locks.lockRow(1));
        file->readRow(1, row);
        EXPECT_EQ(row[1], 'B');
    }
    OsFile::everyDiskIsRemote = false;
}

TEST_F(LocksTest, KeepARowUntilTheOpenChangeIsOver)
{
    TestProcess other([this](TestProcess& parent) {
        Locks locks(table, Locks::shared);
        Change change(table);
        parent.tell(locks.lockRow(1));
        locks.unlockRow(1);
        parent.tell(1);
        usleep(100'000);
        TableFile::open(table)->appendRow(" A");
        change.commit();
    });
    ASSERT_EQ(other.hear(), true);
    ASSERT_EQ(other.hear(), 1);
    Locks locks(table, Locks::shared);
    EXPECT_TRUE(locks.lockRow(1, 0));
    EXPECT_EQ(TableFile::open(table)->rowCount(), 1u) << "who counts on from the old value would count twice";
}
