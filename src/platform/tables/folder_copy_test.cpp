// A data folder is copied while others work in it.
#include "folder_copy.h"
#include "platform/tables/sharing/test_accounts.h"
#include <QDateTime>
#include <QScopeGuard>

namespace
{

class FolderCopy : public WithAccounts
{
protected:
    FolderCopy()
    {
        create(data, {"Ana"});
        create(below(data), {});
    }

    static Folder below(const Folder& data) { return {data.path + "/SYS"}; }
    static bool hasItsIndex(const Folder& data)
    {
        return !tables::TableFile::open(RACUNI::pathIn(data))->isIndexInDoubt();
    }
    static QStringList namesOfFiles(const QString& path)
    {
        return QDir(path).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot);
    }

    /// Ana's amount is always the number of rows in the other table.
    void countOn(TestProcess& parent) const
    {
        Open<RACUNI> total(data), lines(below(data));
        for (bool isFirst = true;; isFirst = false) {
            tables::Change change(data.path);
            total.first();
            total.iznos += 1;
            total.store();
            add(lines, "Bora");
            change.commit();
            if (isFirst)
                parent.tell(0);
        }
    }

    const Folder copy{folder.path() + "/arhiva/DATA"};
};

} // namespace

TEST_F(FolderCopy, IsOneMomentWhileOthersWriteAndDie)
{
    const auto write = [this](TestProcess& parent) { countOn(parent); };
    TestProcess steady(write);
    const auto end = qScopeGuard([&] { steady.kill(); }); // which fails when one of his saves had
    for (int round = 0; round < 12 && !HasFailure(); ++round) {
        TestProcess shortLived(write);
        shortLived.hear();
        usleep(round * 37);
        shortLived.kill();
        tables::copyFolder(data.path, copy.path, [](qint64, qint64) { usleep(200); });
        EXPECT_TRUE(hasItsIndex(copy) && hasItsIndex(below(copy)));
        {
            Open<RACUNI> total(copy), lines(below(copy));
            total.first();
            EXPECT_EQ(total.iznos.toInt(), lines.count());
        }
        QDir(copy.path).removeRecursively();
    }
}

TEST_F(FolderCopy, HasAllFilesButOursAndIndexesThatFit)
{
    QDir().mkpath(data.path + "/PRAZNO");
    QFile damaged(data.path + "/.X.DBF"), late(RACUNI::pathIn(data) + ".DBF");
    ASSERT_TRUE(damaged.open(QFile::WriteOnly | QFile::Unbuffered) && damaged.write("no table") > 0);
    // As a table is left whose change was finished long after its writer died.
    ASSERT_TRUE(late.open(QFile::ReadWrite) &&
                late.setFileTime(QDateTime::currentDateTime().addSecs(60), QFile::FileModificationTime));
    double part = 0;
    tables::copyFolder(data.path, copy.path, [&](qint64 done, qint64 all) { part = double(done) / all; });
    EXPECT_EQ(part, 1);
    EXPECT_EQ(namesOfFiles(copy.path).join(' '), ".X.DBF PRAZNO RACUNI.CDX RACUNI.DBF RACUNI.FPT SYS");
    EXPECT_TRUE(hasItsIndex(copy));
    EXPECT_EQ(namesIn(copy), "Ana");
    EXPECT_THROW(tables::copyFolder(data.path, copy.path), TableError) << "over an older one";
    EXPECT_THROW(tables::copyFolder(data.path, data.path + "/SYS/KOPIJA"), TableError);
}

TEST_F(FolderCopy, WaitsForWhoHasATableAloneOrNamesItAndLeavesNothing)
{
    TestProcess alone([this](TestProcess& parent) {
        Open<RACUNI> accounts(data, AnyTable::exclusive);
        accounts.removeAll();
        parent.tell(0);
        parent.hear();
        usleep(30'000);
        add(accounts, "Vera");
    });
    alone.hear();
    try {
        tables::copyFolder(data.path, copy.path, {}, 0);
        ADD_FAILURE();
    } catch (const TableError& error) {
        EXPECT_EQ(error.code, TableError::inUse);
        EXPECT_TRUE(error.file.endsWith("DATA/RACUNI.DBF"));
    }
    alone.tell(0);
    EXPECT_THROW(tables::copyFolder(data.path, copy.path, [](qint64, qint64) { throw 0; }), int);
    EXPECT_EQ(namesOfFiles(folder.path() + "/arhiva"), QStringList());
    tables::copyFolder(data.path, copy.path);
    EXPECT_EQ(namesIn(copy), "Vera");
}
