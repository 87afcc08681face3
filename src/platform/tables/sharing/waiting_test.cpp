// Who waits for whom, and for how long.
#include "test_accounts.h"
#include "waiting.h"

using tables::Change;
using WaitingForTheFolder = WithAccounts;

TEST_F(WaitingForTheFolder, OutlastsALongChangeIsShownAndEndsWithItsHolder)
{
    create(data, {"Ana", "Bora"});
    const auto station = [this](const QString& name, bool locks) {
        return [=, this](TestProcess& parent) {
            Open<RACUNI> accounts(data);
            ASSERT_TRUE(accounts.find(name));
            bool isShown = false;
            tables::showWaitingBy([&](bool is) {
                if (is && !isShown)
                    parent.tell(1);
                isShown = is;
            });
            parent.hear();
            ASSERT_TRUE(!locks || accounts.lock());
            accounts.iznos += 5;
            accounts.store();
            EXPECT_FALSE(isShown);
        };
    };
    TestProcess storing(station("Ana", false)), locking(station("Bora", true));
    TestProcess holder([this](TestProcess& parent) {
        Open<RACUNI> accounts(data);
        const Change change(data.path);
        parent.tell(0);
        parent.hear();
        parent.tell(accounts.find("Bora") && accounts.lock(0));
        parent.hear();
    });
    holder.hear();
    storing.tell(0);
    locking.tell(0);
    usleep(2'200'000);
    holder.tell(0);
    EXPECT_EQ(holder.hear(), true) << "who waits for the folder keeps no row from him who has it";
    holder.kill();
    for (TestProcess* waiter : {&storing, &locking}) {
        EXPECT_EQ(waiter->hear(), 1) << "the waiting was not shown";
        EXPECT_EQ(waiter->end(), 0);
    }
    EXPECT_EQ(namesIn(data), "Ana=5 Bora=5");
}

TEST_F(WaitingForTheFolder, IsServedInTheOrderOfComing)
{
    create(data, {});
    std::vector<std::unique_ptr<TestProcess>> waiters;
    for (const char* name : {"A", "B", "C", "D"})
        waiters.push_back(std::make_unique<TestProcess>([&](TestProcess& parent) {
            Open<RACUNI> accounts(data);
            tables::showWaitingBy([&](bool) { parent.tell(0); }, 0);
            parent.hear();
            add(accounts, name);
        }));
    Open<RACUNI> accounts(data);
    {
        const Change change(data.path);
        for (const auto& waiter : waiters) {
            waiter->tell(0);
            waiter->hear();
        }
        usleep(30'000); // one who was quick may go on for a moment
    }
    add(accounts, "Z");
    for (const auto& waiter : waiters)
        waiter->end();
    accounts.setOrderOfEntry();
    EXPECT_EQ(namesIn(accounts), "A B C D Z");
}

TEST_F(WaitingForTheFolder, LetsNobodyBeRefusedATableThatIsPackedAgainAndAgain)
{
    create(data, {});
    constexpr int stations = 4, rows = 150;
    TestProcess packer([this](TestProcess& parent) {
        for (;;)
            if (AnyTable::packIfAlone(RACUNI::pathIn(data)))
                parent.tell(1);
    });
    {
        std::vector<std::unique_ptr<TestProcess>> others;
        for (int i = 0; i < stations; ++i)
            others.push_back(std::make_unique<TestProcess>([this](TestProcess&) {
                for (int row = 0; row < rows; ++row) {
                    add(data, "X");
                    Open<RACUNI> accounts(data);
                    add(accounts, "Y");
                    accounts.erase();
                }
            }));
    }
    for (int packings = 0; packings < 10; ++packings)
        packer.hear();
    packer.kill();
    EXPECT_EQ(Open<RACUNI>(data).count(), stations * rows);
}

TEST_F(WaitingForTheFolder, IsNotEndlessForATableThatIsPackedByOneWhoWaitsForIt)
{
    create(data, {"Ana"});
    TestProcess packer([this](TestProcess& parent) {
        parent.hear();
        parent.tell(AnyTable::packIfAlone(RACUNI::pathIn(data), [&] {
            parent.tell(1);
            parent.hear();
        }));
    });
    {
        Change change(data.path);
        packer.tell(0);
        packer.hear();
        packer.tell(0);
        add(data, "Bora");
        change.commit();
    }
    EXPECT_EQ(packer.hear(), false);
    EXPECT_EQ(packer.end(), 0);
    EXPECT_EQ(namesIn(data), "Ana Bora");
    EXPECT_EQ(QDir(data.path).entryList({"*_NOVO*"}), QStringList());
}

TEST_F(WaitingForTheFolder, EndsForOneOfTwoWhoEachHaveTheOthers)
{
    const Folder other{folder.path() + "/DRUGA/DATA"};
    create(data, {"Ana"});
    create(other, {"Ana"});
    const auto station = [](Folder has, Folder wants) {
        return [=](TestProcess& parent) {
            Open<RACUNI> accounts(wants);
            const Change change(has.path);
            parent.tell(accounts.first());
            parent.hear();
            try {
                parent.tell(accounts.lock());
            } catch (const TableError& error) {
                parent.tell(error.code);
            }
        };
    };
    TestProcess one(station(data, other)), two(station(other, data));
    ASSERT_TRUE(one.hear() && two.hear());
    one.tell(0);
    two.tell(0);
    EXPECT_EQ(std::max(one.hear(), two.hear()), TableError::locked);
}
