// Several users of the operating system work in one data folder.
#include "test_accounts.h"
#include "testing/test_access.h"

using UnixUsers = WithAccounts;

TEST_F(UnixUsers, FindAllFilesAsOpenAsTheirFolder)
{
    QDir().mkpath(data.path);
    setMode(data.path, 0770);
    create(data, {"Ana"});
    Open<RACUNI>(data, AnyTable::exclusive).pack();
    const QFileInfoList made = QDir(data.path).entryInfoList(QDir::Files);
    EXPECT_EQ(made.size(), 5);
    for (const QFileInfo& file : made)
        EXPECT_EQ(modeOf(file.filePath()), "660") << file.fileName().toStdString();
}

TEST_F(UnixUsers, WriteToEachOthersTables)
{
    if (geteuid() != 0)
        GTEST_SKIP() << "only root can be two users";
    QDir().mkpath(data.path);
    office::give(folder.path(), 0770);
    office::give(data.path, 0770);
    TestProcess([this](TestProcess&) {
        office::become(office::ana);
        create(data, {"Ana"});
    });
    TestProcess([this](TestProcess&) {
        office::become(office::bora);
        add(data, "Bora");
        Open<RACUNI>(data, AnyTable::exclusive).pack();
    });
    EXPECT_EQ(namesIn(data), "Ana Bora");
}

TEST_F(UnixUsers, WhoMayOnlyReadGoesOnReadingWhileOthersWriteWithoutAPause)
{
    if (geteuid() != 0)
        GTEST_SKIP() << "only root can be two users";
    QDir().mkpath(data.path);
    office::give(folder.path(), 0750);
    office::give(data.path, 0750);
    create(data, {"Ana"});
    constexpr int disturbed = 30;
    TestProcess reader([this](TestProcess& writer) {
        office::become(office::bora);
        writer.hear();
        const auto table = tables::TableFile::open(RACUNI::pathIn(data));
        int looks = 0;
        const auto rows = table->look([&] {
            if (looks++ < disturbed) {
                writer.tell(0);
                writer.hear();
            }
            return table->rowCount();
        });
        EXPECT_EQ(rows, 1u + disturbed);
    });
    Open<RACUNI> accounts(data);
    reader.tell(0);
    while (reader.hear() == 0) {
        add(accounts, "Bora");
        reader.tell(0);
    }
}
