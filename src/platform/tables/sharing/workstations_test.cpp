// Eight workstations do in the same tables whatever comes to their minds, and every other one is killed again and
// again. Each keeps a diary, so that it is known what the tables have to hold. The README tells how to let them work
// for longer than `./test` does, or in a folder of the network.
#include "platform/tables/change.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/table.h"
#include "testing/test_process.h"
#include <atomic>
#include <QDeadlineTimer>
#include <QTemporaryDir>
#include <random>
#include <sys/mman.h>

namespace
{

constexpr int stations = 8;
constexpr int mostRows = 100'000; // of one station in one table

struct STAVKE : Table<STAVKE> {
    Number radnik{this, "RADNIK", 2};
    Number broj{this, "BROJ", 6};
    Number iznos{this, "IZNOS", 6};
    Text naziv{this, "NAZIV", 20};
    Memo opis{this, "OPIS"};
    Tag stavke{this, "STAVKE", radnik, broj};
    Tag po_iznosu{this, "PO_IZNOSU", radnik, iznos, descending};
    Tag po_nazivu{this, "PO_NAZIVU", upper(naziv)};
};

/// Counted on by all at once: UKUPNO by whoever has locked the row, the other fields by one station each.
struct BROJACI : Table<BROJACI> {
    Number sifra{this, "SIFRA", 2};
    Number ukupno{this, "UKUPNO", 8};
    Number own[stations]{{this, "R0", 8}, {this, "R1", 8}, {this, "R2", 8}, {this, "R3", 8},
                         {this, "R4", 8}, {this, "R5", 8}, {this, "R6", 8}, {this, "R7", 8}};
    Tag brojaci{this, "BROJACI", sifra};
};

/// How often a station has counted on UKUPNO: it changes together with that, in another folder.
struct NALOZI : Table<NALOZI> {
    static constexpr const char* folder = "SYS";
    Number radnik{this, "RADNIK", 2};
    Number broj{this, "BROJ", 8};
    Tag nalozi{this, "NALOZI", radnik};
};

/// A number of which it is known what it was before, in case its station is killed while changing it.
struct Noted {
    std::atomic<int> value, next;

    template <class Write> void change(int to, Write&& write)
    {
        next = to;
        write();
        value = to;
    }
    void settle(int found)
    {
        EXPECT_TRUE(found == value || found == next) << found << ", not " << value << " or " << next;
        value = next = found;
    }
};

/// What a station has written, in memory that outlives it.
struct Diary {
    struct Rows {
        std::atomic<int> count, last; ///< `last` was changed last
        Noted amounts[mostRows];      ///< by number; 0 when the row is erased
    };
    Rows rows[2];
    Noted orders, own;
};

class Station
{
public:
    Station(const Folder& data, Diary& diary, int number)
        : data_(data)
        , diary_(diary)
        , number_(number)
        , counters_(data)
        , orders_(data)
    {
        open(0);
        settle();
    }

    void work()
    {
        const int what = random(1000);
        const int table = random(10) == 0;
        if (what < 50)
            count();
        else if (what < 100)
            countOwn();
        else if (what < 102)
            table ? pack() : checkAll(0);
        else {
            if (table && !open(1))
                return;
            Diary::Rows& rows = diary_.rows[table];
            const int known = rows.count;
            if (what < 500 && known < mostRows)
                write(table, known, 1 + random(999'999));
            else if (known > 0 && what < 800)
                write(table, random(known), what < 600 ? 0 : 1 + random(999'999));
            else if (known > 0)
                check(table, random(known));
            lookAround(rows_[table]);
            rows_[1].close();
        }
    }

    /// All rows of this station, by two tags.
    void checkAll(int table)
    {
        if (!open(table))
            return;
        STAVKE& rows = rows_[table];
        const Diary::Rows& diary = diary_.rows[table];
        int next = 0, there = 0;
        const auto skipErased = [&] {
            while (next < diary.count && diary.amounts[next].value == 0)
                ++next;
        };
        for (const auto& row : rows.range(number_)) {
            skipErased();
            ASSERT_EQ(row.broj, next);
            ASSERT_EQ(row.iznos, diary.amounts[next].value);
            ASSERT_EQ(QString(row.opis), noteOf(row.iznos.toInt()));
            ++next, ++there;
        }
        skipErased();
        EXPECT_EQ(next, diary.count);

        rows.setOrder(rows.po_iznosu);
        int before = 1'000'000;
        for (const auto& row : rows.range(number_)) {
            ASSERT_LE(row.iznos, before);
            before = row.iznos.toInt();
            ASSERT_EQ(before, diary.amounts[row.broj.toInt()].value);
            --there;
        }
        EXPECT_EQ(there, 0);
        rows.setOrder(rows.stavke);
    }

private:
    int random(int below) { return int(random_() % unsigned(below)); }

    /// The second table is open only while somebody needs it, so that one can have it alone now and then.
    bool open(int table, AnyTable::Mode mode = AnyTable::shared)
    try {
        if (!rows_[table].isOpen())
            rows_[table].open(data_.path + (table ? "/ARHIVA" : "/STAVKE"), mode);
        rows_[table].setOrder(rows_[table].stavke);
        return true;
    } catch (const TableError& error) {
        if (error.code != TableError::inUse)
            throw;
        return false;
    }

    /// The one before us may have been killed in the middle of a change.
    void settle()
    {
        for (int table : {0, 1}) {
            while (!open(table))
                usleep(100);
            Diary::Rows& rows = diary_.rows[table];
            if (rows.count > 0)
                rows.amounts[rows.last].settle(amountOf(rows_[table], rows.last));
        }
        rows_[1].close();
        diary_.orders.settle(orders_.find(number_) ? orders_.broj.toInt() : -1);
        diary_.own.settle(counters_.first() ? counters_.own[number_].toInt() : -1);
    }

    int amountOf(STAVKE& rows, int number) { return rows.find(number_, number) ? rows.iznos.toInt() : 0; }

    void write(int table, int number, int amount)
    {
        Diary::Rows& diary = diary_.rows[table];
        STAVKE& row = rows_[table];
        const bool isNew = number == diary.count;
        const bool isThere = row.find(number_, number);
        ASSERT_EQ(isThere, !isNew && diary.amounts[number].value != 0) << number_ << ' ' << number;
        diary.last = number;
        if (isNew)
            diary.count = number + 1;
        diary.amounts[number].change(amount, [&] {
            if (amount == 0)
                return isThere ? row.erase() : void();
            row.radnik = number_;
            row.broj = number;
            row.iznos = amount;
            row.naziv = nameOf(amount);
            row.opis = noteOf(amount);
            isThere ? row.store() : row.append();
        });
    }

    void check(int table, int number)
    {
        const int amount = diary_.rows[table].amounts[number].value;
        EXPECT_EQ(amountOf(rows_[table], number), amount) << number_ << ' ' << number;
        EXPECT_EQ(QString(rows_[table].opis), noteOf(amount)) << number_ << ' ' << number;
    }

    /// Rows of anybody, which are whole whoever is writing them.
    void lookAround(STAVKE& rows)
    {
        rows.setOrder(rows.po_nazivu);
        bool on = rows.findNear(nameOf(random(1'000'000)));
        for (int i = 0; on && i < 5; ++i, on = rows.next()) {
            ASSERT_EQ(QString(rows.naziv), nameOf(rows.iznos.toInt()));
        }
        rows.setOrder(rows.stavke);
    }

    void count()
    {
        ASSERT_TRUE(counters_.find(1) && counters_.lock(60'000));
        diary_.orders.change(diary_.orders.value + 1, [&] {
            tables::Change both(data_.path);
            counters_.ukupno += 1;
            counters_.store();
            ASSERT_TRUE(orders_.find(number_));
            orders_.broj += 1;
            orders_.store();
            both.commit();
        });
        counters_.unlock();
    }

    /// Others change the row between our reading and our storing.
    void countOwn()
    {
        ASSERT_TRUE(counters_.find(1));
        diary_.own.change(diary_.own.value + 1, [&] {
            counters_.own[number_] += 1;
            ASSERT_TRUE(counters_.lock(60'000));
            counters_.store();
        });
        counters_.unlock();
    }

    void pack()
    {
        rows_[1].close();
        if (random(2))
            AnyTable::packIfAlone(data_.path + "/ARHIVA");
        else if (open(1, AnyTable::exclusive))
            rows_[1].buildTags();
        rows_[1].close();
    }

    static QString nameOf(int amount)
    {
        return QString::number(amount * 7919LL % 1'000'003) + QStringLiteral(" Šećer");
    }
    static QString noteOf(int amount) { return QString(amount % 200, QChar('a' + amount % 26)); }

    const Folder data_;
    Diary& diary_;
    const int number_;
    std::mt19937 random_{std::random_device()()};
    STAVKE rows_[2];
    Open<BROJACI> counters_;
    Open<NALOZI> orders_;
};

/// In memory that all processes share.
struct Shared {
    std::atomic<bool> isOver;
    Diary diaries[stations];
};

class Workstations : public testing::TestWithParam<bool>
{
protected:
    Workstations()
    {
        tables::OsFile::everyDiskIsRemote = GetParam();
        const Folder data = dataOf(0);
        QDir().mkpath(data.path + "/SYS");
        for (const char* table : {"/STAVKE", "/ARHIVA"})
            tables::TableFile::create(data.path + table, STAVKE().fieldInfos(), STAVKE().tagInfos());
        tables::TableFile::create(BROJACI::pathIn(data), BROJACI().fieldInfos(), BROJACI().tagInfos());
        tables::TableFile::create(NALOZI::pathIn(data), NALOZI().fieldInfos(), NALOZI().tagInfos());
        Open<BROJACI> counters(data);
        counters.sifra = 1;
        counters.append();
        Open<NALOZI> orders(data);
        for (int station = 0; station < stations; ++station) {
            orders.blank();
            orders.radnik = station;
            orders.append();
        }
    }
    ~Workstations() override
    {
        munmap(&shared, sizeof(Shared));
        tables::OsFile::everyDiskIsRemote = false;
    }

    /// Each station takes the next of the ways to the folder.
    Folder dataOf(int station) const
    {
        const QString way = ways.isEmpty() ? QFileInfo(folder.path()).path() : ways[station % ways.size()];
        return {way + '/' + QFileInfo(folder.path()).fileName() + "/DATA"};
    }

    std::unique_ptr<TestProcess> start(int number)
    {
        return std::make_unique<TestProcess>([this, number](TestProcess&) {
            Station station(dataOf(number), shared.diaries[number], number);
            while (!shared.isOver && !HasFailure())
                station.work();
            station.checkAll(0);
        });
    }

    const int seconds = std::max(qEnvironmentVariableIntValue("WORKSTATION_SECONDS"), 1);
    const QStringList ways = qEnvironmentVariable("WORKSTATION_FOLDERS").split(':', Qt::SkipEmptyParts);
    const QTemporaryDir folder{ways.isEmpty() ? inMemory() : ways.first() + "/test-XXXXXX"};
    Shared& shared = *static_cast<Shared*>(
        mmap(nullptr, sizeof(Shared), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0));
    std::mt19937 random{std::random_device()()};
};
INSTANTIATE_TEST_SUITE_P(, Workstations, testing::Bool(),
                         [](const auto& test) { return test.param ? "OnANetwork" : "OnOneComputer"; });

} // namespace

TEST_P(Workstations, EndWithExactlyTheRowsTheyShould)
{
    std::unique_ptr<TestProcess> running[stations];
    for (int station = 0; station < stations; ++station)
        running[station] = start(station);
    int kills = 0;
    for (const QDeadlineTimer end(seconds * 1000); !end.hasExpired(); ++kills) {
        usleep(random() % 100'000);
        const int station = int(random() % (stations / 2)) * 2;
        running[station]->kill();
        running[station] = start(station);
    }
    shared.isOver = true;
    for (auto& station : running)
        station.reset();

    int total = 0, rows = 0;
    for (int number = 0; number < stations; ++number) {
        Station station(dataOf(0), shared.diaries[number], number);
        station.checkAll(0);
        station.checkAll(1);
        total += shared.diaries[number].orders.value;
        rows += shared.diaries[number].rows[0].count + shared.diaries[number].rows[1].count;
    }
    Open<BROJACI> counters(dataOf(0));
    ASSERT_TRUE(counters.first());
    EXPECT_EQ(counters.ukupno, total);
    std::cout << rows << " rows, " << total << " counted, " << kills << " killed\n";
}
