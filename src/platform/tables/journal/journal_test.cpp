// Changes are whole after kills and power cuts.
#include "platform/tables/change.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/files/table_file.h"
#include "testing/test_process.h"
#include <algorithm>
#include <gtest/gtest.h>
#include <QDir>
#include <QMap>
#include <QTemporaryDir>
#include <random>
#include <sys/resource.h>

using namespace tables;

namespace
{

constexpr int accounts = 20;

/// Two tables in two folders. What they hold after any number of changes is known, so that half a change, a lost
/// one, or an index that differs from its rows cannot go unseen.
class Books
{
public:
    static void create(const QString& data)
    {
        QDir().mkpath(data + "/SYS");
        TagInfo amount, number;
        amount.name = "IZNOS", amount.expression = "IZNOS", amount.keyLength = 10;
        number.name = "BROJ", number.expression = "BROJ", number.keyLength = 10;
        // Its rows are long, so that nobody reads them all at once.
        TableFile::create(data + "/KONTA", {{"IZNOS", 'C', 10}, {"OPIS", 'M', 4}, {"PUNO", 'C', 5000}}, {amount});
        TableFile::create(data + "/SYS/NALOZI", {{"BROJ", 'C', 10}, {"OPIS", 'M', 4}}, {number});
        Books books(data);
        Change change(data + "/KONTA");
        for (int account = 0; account < accounts; ++account)
            books.append(*books.accounts_, text(0), {});
        change.commit();
    }

    explicit Books(const QString& data)
        : accounts_(TableFile::open(data + "/KONTA"))
        , orders_(TableFile::open(data + "/SYS/NALOZI"))
    {
    }

    int changes() const { return int(orders_->rowCount()); }

    int change()
    {
        Change change(orders_->path());
        const int number = changes() + 1;
        append(*orders_, text(number), memo(number));
        const RowNumber account = accountOf(number);
        QByteArray row = read(*accounts_, account);
        accounts_->index()->tags()[0]->remove({row.mid(1, 10), account});
        row.replace(1, 10, text(number));
        setMemo(*accounts_, row, memo(number));
        accounts_->writeRow(account, row.constData());
        accounts_->index()->tags()[0]->insert({row.mid(1, 10), account});
        change.commit();
        return number;
    }

    /// Everything is as it must be after `changes()` changes.
    void check() const
    {
        Change nobodyWrites(orders_->path());
        std::vector<int> last(accounts + 1);
        for (int change = 1; change <= changes(); ++change) {
            last[accountOf(change)] = change;
            expectRow(*orders_, RowNumber(change), change);
        }
        for (int account = 1; account <= accounts; ++account)
            expectRow(*accounts_, RowNumber(account), last[account]);
        expectIndex(*accounts_);
        expectIndex(*orders_);
        nobodyWrites.commit();
    }

    /// The same for one table, while others write.
    void checkAccounts() const
    {
        std::vector<std::pair<QByteArray, QByteArray>> seen;
        accounts_->look([&] {
            seen.clear();
            const Tree& tag = *accounts_->index()->tags()[0];
            for (Entry entry = tag.first(); entry; entry = tag.after(entry)) {
                const QByteArray row = read(*accounts_, entry.row);
                if (row.mid(1, 10) != entry.key)
                    throw std::logic_error("a key differs from its row");
                seen.emplace_back(entry.key.toByteArray(), accounts_->readMemo(block(row)));
                if (seen.size() == 1)
                    usleep(50); // others do not wait for us
            }
        });
        EXPECT_EQ(seen.size(), size_t(accounts));
        for (const auto& [text, text2] : seen)
            EXPECT_EQ(text2, memo(numberOf(text)));
    }

private:
    static RowNumber accountOf(int change) { return RowNumber(change) * 7 % accounts + 1; }
    /// The digits backwards, so that keys come in no order.
    static QByteArray text(int number)
    {
        QByteArray digits = QByteArray::number(number);
        std::reverse(digits.begin(), digits.end());
        return digits.leftJustified(10);
    }
    static int numberOf(QByteArray text)
    {
        std::reverse(text.begin(), text.end());
        return text.trimmed().toInt();
    }
    static QByteArray memo(int number) { return QByteArray(number * 37 % 300, char('a' + number % 26)); }

    static quint32 block(const QByteArray& row)
    {
        quint32 block;
        memcpy(&block, row.constData() + 11, sizeof block);
        return block;
    }
    static void setMemo(TableFile& table, QByteArray& row, const QByteArray& memo)
    {
        const quint32 now = table.writeMemo(block(row), memo);
        memcpy(row.data() + 11, &now, sizeof now);
    }
    static void append(TableFile& table, const QByteArray& key, const QByteArray& memo)
    {
        QByteArray row = ' ' + key + QByteArray(4, '\0');
        row.resize(table.rowLength(), ' ');
        setMemo(table, row, memo);
        table.index()->tags()[0]->insert({key, table.appendRow(row.constData())});
    }
    static QByteArray read(const TableFile& table, RowNumber number)
    {
        QByteArray row(table.rowLength(), '\0');
        table.readRow(number, row.data());
        return row;
    }

    static void expectRow(const TableFile& table, RowNumber number, int change)
    {
        const QByteArray row = read(table, number);
        ASSERT_EQ(row.mid(1, 10), text(change)) << table.path().toStdString() << " row " << number;
        ASSERT_EQ(table.readMemo(block(row)), memo(change)) << table.path().toStdString() << " row " << number;
    }

    static void expectIndex(const TableFile& table)
    {
        std::vector<std::pair<QByteArray, RowNumber>> rows, entries;
        for (RowNumber row = 1; row <= table.rowCount(); ++row)
            rows.emplace_back(read(table, row).mid(1, 10), row);
        std::sort(rows.begin(), rows.end());
        const Tree& tag = *table.index()->tags()[0];
        for (Entry entry = tag.first(); entry; entry = tag.after(entry))
            entries.emplace_back(entry.key.toByteArray(), entry.row);
        EXPECT_EQ(entries, rows);
    }

    std::shared_ptr<TableFile> accounts_, orders_;
};

using Files = QMap<QString, QByteArray>;

class JournalTest : public testing::Test
{
protected:
    JournalTest() { Books::create(data); }

    Files read(const QStringList& names) const
    {
        Files files;
        for (const QString& name : names) {
            QFile file(data + '/' + name);
            EXPECT_TRUE(file.open(QFile::ReadOnly));
            files[name] = file.readAll();
        }
        return files;
    }
    /// As if the computer had just been started.
    void restart(const Files& files) const
    {
        QFile::remove(data + "/ZEVIL.USE");
        for (auto file = files.begin(); file != files.end(); ++file) {
            QFile on(data + '/' + file.key());
            EXPECT_TRUE(on.open(QFile::WriteOnly) && on.write(*file) == file->size());
        }
    }
    /// Some pages as they were, some as they are, since nobody knows what the disk had got to.
    QByteArray mixture(const QByteArray& old, const QByteArray& now)
    {
        constexpr int page = 4096;
        QByteArray mixed = random() % 2 ? now : now.left(old.size());
        for (int at = 0; at < mixed.size(); at += page)
            if (random() % 2)
                mixed.replace(at, page, old.mid(at, page).leftJustified(std::min<int>(page, mixed.size() - at), '\0'));
        return mixed;
    }

    const QTemporaryDir folder{inMemory()};
    const QString data = folder.path() + "/DATA";
    const QStringList tables{"KONTA.DBF",      "KONTA.FPT",      "KONTA.CDX",
                             "SYS/NALOZI.DBF", "SYS/NALOZI.FPT", "SYS/NALOZI.CDX"};
    const QStringList journal{"ZEVIL.JRN"};
    std::mt19937 random{1};
};

} // namespace

TEST_F(JournalTest, KeepsEveryAnsweredChangeWholeWhenItsProcessIsKilled)
{
    int answered = 0;
    for (int round = 0; round < 120 && !HasFailure(); ++round) {
        TestProcess writer([this](TestProcess& parent) {
            for (Books books(data);;)
                parent.tell(books.change());
        });
        answered = std::max(answered, writer.hear());
        usleep(random() % 1000);
        writer.kill();
        for (int number = writer.hear(); number > 0; number = writer.hear())
            answered = number;

        const Books books(data);
        EXPECT_GE(books.changes(), answered);
        EXPECT_LE(books.changes(), answered + 1);
        books.check();
    }
}

class JournalOnDisk : public JournalTest, public testing::WithParamInterface<bool>
{
protected:
    JournalOnDisk() { OsFile::everyDiskIsRemote = GetParam(); }
    ~JournalOnDisk() override { OsFile::everyDiskIsRemote = false; }
};
INSTANTIATE_TEST_SUITE_P(, JournalOnDisk, testing::Bool(),
                         [](const auto& test) { return test.param ? "OfTheNetwork" : "OfThisComputer"; });

TEST_P(JournalOnDisk, ShowsOnlyWholeChangesToOthersAlsoWhenOneOfThemIsKilled)
{
    const auto write = [this](TestProcess& parent) {
        for (Books books(data);;)
            parent.tell(books.change());
    };
    TestProcess reader([this](TestProcess& parent) {
        const Books books(data);
        parent.tell(0);
        for (int round = 0; books.changes() < 3000; ++round)
            round % 50 ? books.checkAccounts() : books.check();
    });
    reader.hear();
    TestProcess steady(write);
    int answered = 0;
    while (answered < 3000) {
        TestProcess shortLived(write);
        for (int change = random() % 50; change >= 0; --change)
            answered = shortLived.hear();
        usleep(random() % 1000);
        shortLived.kill();
    }
    steady.kill();
    EXPECT_EQ(reader.end(), 0);
    Books(data).check();
}

TEST_F(JournalTest, BringsBackWhatAPowerCutTookFromTheTables)
{
    const Files old = read(tables);
    TestProcess writer([this](TestProcess& parent) {
        Books books(data);
        while (books.change() < 300) {
        }
        parent.tell(300);
        parent.hear();
    });
    ASSERT_EQ(writer.hear(), 300);
    const Files now = read(tables), records = read(journal);
    writer.kill();

    for (int round = 0; round < 30 && !HasFailure(); ++round) {
        Files files = records;
        for (const QString& name : tables)
            files[name] = mixture(old[name], now[name]);
        restart(files);
        const Books books(data);
        EXPECT_EQ(books.changes(), 300);
        books.check();
    }
}

TEST_F(JournalTest, LeavesOutARecordThatWasNotWrittenToItsEnd)
{
    TestProcess writer([this](TestProcess& parent) {
        for (Books books(data);; parent.hear())
            parent.tell(books.change());
    });
    for (int change = 1; change < 5; ++change, writer.tell(0))
        ASSERT_EQ(writer.hear(), change);
    ASSERT_EQ(writer.hear(), 5);
    const Files before = read(tables), shorter = read(journal);
    writer.tell(0);
    ASSERT_EQ(writer.hear(), 6);
    const QByteArray whole = read(journal).first();
    writer.kill();

    const QByteArray shorterOne = shorter.first();
    const auto start = std::mismatch(whole.begin(), whole.end(), shorterOne.begin()).first - whole.begin();
    const auto end = whole.rend() - std::mismatch(whole.rbegin(), whole.rend(), shorterOne.rbegin()).first;
    for (int round = 0; round < 30 && !HasFailure(); ++round) {
        Files files = before;
        QByteArray torn = whole;
        if (round > 0)
            torn[start + random() % (end - start)] ^= 1;
        files["ZEVIL.JRN"] = torn;
        restart(files);
        const Books books(data);
        EXPECT_EQ(books.changes(), round > 0 ? 5 : 6);
        books.check();
    }
}

TEST_F(JournalTest, LosesNothingWhenTheDiskIsFull)
{
    TestProcess other([this](TestProcess&) {
        signal(SIGXFSZ, SIG_IGN);
        const auto allowFilesOf = [](rlim_t bytes) {
            const rlimit limit{bytes, RLIM_INFINITY};
            setrlimit(RLIMIT_FSIZE, &limit);
        };
        Books books(data);
        books.change();
        allowFilesOf(512);
        EXPECT_THROW(books.change(), TableError) << "no room in the journal";
        allowFilesOf(RLIM_INFINITY);
        EXPECT_EQ(books.change(), 2);

        allowFilesOf(50000);
        int changes = 2;
        EXPECT_THROW(for (;; ++changes) books.change(), TableError) << "no room in a table";
        EXPECT_THROW(books.check(), TableError);
        allowFilesOf(RLIM_INFINITY);
        books.check();
        EXPECT_EQ(books.changes(), changes + 1) << "it was in the journal already";
    });
}

TEST_F(JournalTest, RefusesALongerTableWhileTheDiskIsFullAndGoesOnReading)
{
    TestProcess other([this](TestProcess&) {
        signal(SIGXFSZ, SIG_IGN);
        const auto table = TableFile::open(data + "/KONTA");
        const rlimit limit{rlim_t(QFileInfo(table->path()).size()) + 100, RLIM_INFINITY};
        setrlimit(RLIMIT_FSIZE, &limit);
        {
            const QByteArray row(table->rowLength(), ' ');
            Change change(data);
            table->appendRow(row.constData());
            EXPECT_THROW(change.commit(), TableError);
        }
        EXPECT_EQ(table->rowCount(), RowNumber(accounts));
        Books(data).check();
    });
}
