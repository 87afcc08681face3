// What others find when a writer has died.
#include "platform/tables/change.h"
#include "platform/tables/files/table_file.h"
#include "platform/tables/sharing/locks.h"
#include "platform/tables/sharing/shared_use.h"
#include "testing/test_files.h"
#include "testing/test_process.h"
#include <QTemporaryDir>

using namespace tables;

namespace
{

/// A table with one row of one letter, in a folder that somebody uses all the time.
class DeadWriter : public testing::Test
{
protected:
    DeadWriter()
    {
        TableFile::create(table, {{"IME", 'C', 1}}, {});
        const auto file = TableFile::open(table);
        Change change(table);
        file->appendRow(" A");
        change.commit();
    }

    char read() const
    {
        char row[2];
        TableFile::open(table)->readRow(1, row);
        return row[1];
    }

    /// Writes "B" and dies when the journal has it and the table not yet.
    void writeAndDie() const
    {
        const QString use = folder.path() + "/ZEVIL.USE";
        const QByteArray tableBefore = readWhole(table + ".DBF");
        QByteArray useBefore = readWhole(use);
        {
            const auto file = TableFile::open(table);
            Change change(table);
            file->writeRow(1, " B");
            change.commit();
        }
        useBefore[qsizetype(offsetof(SharedUse::State, isWriting))] = 1;
        setBytes(table + ".DBF", tableBefore);
        setBytes(use, useBefore);
    }

    static void setBytes(const QString& path, const QByteArray& bytes)
    {
        QFile file(path);
        EXPECT_TRUE(file.open(QFile::ReadWrite) && file.write(bytes) == bytes.size());
    }

    const QTemporaryDir folder{inMemory()};
    const QString table = folder.path() + "/KAD120";
};

} // namespace

TEST_F(DeadWriter, HasItsChangeFinishedBeforeAnybodyLocksTheRow)
{
    TestProcess neighbour([this](TestProcess& parent) {
        const auto file = TableFile::open(table);
        Locks locks(table, Locks::shared);
        EXPECT_EQ(read(), 'A');
        parent.tell(0);
        parent.hear();
        EXPECT_TRUE(locks.lockRow(1));
        EXPECT_EQ(read(), 'B') << "who counts on from the old value makes the change half undone";
    });
    neighbour.hear();
    writeAndDie();
    neighbour.tell(0);
}

TEST_F(DeadWriter, SeesWhatBecameOfItsChangeWhenStartedAgain)
{
    TestProcess neighbour([this](TestProcess& parent) {
        const auto file = TableFile::open(table);
        parent.tell(0);
        parent.hear();
    });
    neighbour.hear();
    writeAndDie();
    EXPECT_EQ(read(), 'B');
    neighbour.tell(0);
}
