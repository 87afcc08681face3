// Indexes stay in order.
#include "index.h"
#include "platform/tables/change.h"
#include "platform/tables/files/table_file.h"
#include "platform/tables/rows/key.h"
#include <gtest/gtest.h>
#include <QProcess>
#include <QTemporaryDir>
#include <QtEndian>
#include <random>
#include <set>

namespace tables
{

static bool operator==(const Entry& a, const Entry& b)
{
    return a.key == b.key && a.row == b.row;
}

static std::ostream& operator<<(std::ostream& out, const Entry& entry)
{
    return out << "(" << entry.key.toByteArray().toPercentEncoding().constData() << ", " << entry.row << ')';
}

} // namespace tables

using namespace tables;

namespace
{

struct Before {
    bool operator()(const Entry& a, const Entry& b) const
    {
        return a.key == b.key ? a.row < b.row : QByteArrayView(a.key) < b.key;
    }
};
using Sorted = std::set<Entry, Before>;

class Indexes : public testing::Test
{
protected:
    QTemporaryDir folder;
    const QString path = folder.filePath("TABELA.CDX");
    Change change{path}; // hardly ever committed: most tests need no disk
    std::shared_ptr<File> file = File::create(path);
    std::unique_ptr<Index> index = Index::create(file);
    std::mt19937 random{1};

    int below(int limit) { return int(random() % unsigned(limit)); }

    Tree& addTag(const QByteArray& name, int keyLength, char pad = ' ', std::vector<Entry> entries = {})
    {
        TagInfo info{name, "KEY_" + name};
        info.keyLength = keyLength;
        info.pad = pad;
        return index->build(info, std::move(entries));
    }

    Tree& reopen(const QByteArray& name, char pad = ' ')
    {
        index->flush();
        index = Index::open(file);
        index->tag(name)->setPad(pad);
        return *index->tag(name);
    }

    qint64 header(const QByteArray& name) const { return file->read(0, file->size()).indexOf("KEY_" + name) - 512; }
    quint32 number(qint64 place) const { return qFromLittleEndian<quint32>(file->read(place, 4).constData()); }

    static std::vector<Entry> walk(const Tree& tree)
    {
        std::vector<Entry> all;
        for (Entry entry = tree.first(); entry; entry = tree.after(entry))
            all.push_back(entry);
        return all;
    }

    static std::vector<Entry> walkBack(const Tree& tree)
    {
        std::vector<Entry> all;
        for (Entry entry = tree.last(); entry; entry = tree.before(entry))
            all.insert(all.begin(), entry);
        return all;
    }
};

struct KeyKind {
    const char* name;
    int length;
    char pad;
    int longest;    // of what stands before the pad bytes
    int characters; // how many different ones
    char firstCharacter;
    RowNumber highestRow;
};

void PrintTo(const KeyKind& kind, std::ostream* out)
{
    *out << kind.name;
}

class KeyKinds : public Indexes, public testing::WithParamInterface<KeyKind>
{
protected:
    const KeyKind kind = GetParam();

    Entry anyEntry()
    {
        QByteArray key(below(kind.longest + 1), '\0');
        for (char& c : key)
            c = char(kind.firstCharacter + below(kind.characters));
        return {key.leftJustified(kind.length, kind.pad), RowNumber(1 + random() % kind.highestRow)};
    }
};

} // namespace

TEST_P(KeyKinds, StayInOrderWhateverComesAndGoes)
{
    Tree* tree = &addTag("TAG", kind.length, kind.pad);
    Sorted expected;
    const auto expectedAt = [&](Sorted::iterator at) { return at == expected.end() ? Entry() : *at; };
    for (int step = 1; step <= 16000; ++step) {
        const bool grows = step / 4000 % 2 == 0;
        const Entry entry = anyEntry();
        const auto next = expected.lower_bound(entry);
        ASSERT_EQ(tree->notBefore(entry.key, entry.row), expectedAt(next));
        if (below(10) < (grows ? 8 : 1)) {
            tree->insert(entry);
            expected.insert(entry);
        } else if (next != expected.end()) {
            const Entry gone = *next;
            ASSERT_TRUE(tree->remove(gone));
            ASSERT_FALSE(tree->remove(gone));
            ASSERT_EQ(tree->after(gone), expectedAt(expected.erase(next)));
        }
        const auto beginning = entry.key.toByteArray().left(below(kind.length));
        const auto found = expected.lower_bound({beginning, 0});
        ASSERT_EQ(tree->notBefore(beginning), expectedAt(found));
        if (found != expected.end()) {
            ASSERT_EQ(tree->after(*found), expectedAt(std::next(found)));
            ASSERT_EQ(tree->before(*found), found == expected.begin() ? Entry() : *std::prev(found));
        }
        if (step % 2000 == 0) {
            tree = &reopen("TAG", kind.pad);
            const std::vector<Entry> all(expected.begin(), expected.end());
            ASSERT_EQ(walk(*tree), all);
            ASSERT_EQ(walkBack(*tree), all);
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Indexes, KeyKinds,
                         testing::Values(KeyKind{"codes", 17, ' ', 17, 3, '0', 60000},
                                         KeyKind{"names", 40, ' ', 12, 26, 'A', 5000000},
                                         KeyKind{"binary", 8, '\0', 8, 256, '\0', 300},
                                         KeyKind{"long", 240, '\0', 240, 256, '\0', 0xFFFFFFF0},
                                         KeyKind{"few", 1, ' ', 1, 3, 'A', 100000}));

TEST_F(Indexes, AreBuiltFromEntriesInAnyOrder)
{
    std::vector<Entry> entries;
    Sorted expected;
    for (int row = 1; row <= 20000; ++row) {
        entries.push_back({QByteArray::number(below(3000)), RowNumber(row)});
        expected.insert({entries.back().key.toByteArray().leftJustified(6), RowNumber(row)});
    }
    addTag("TAG", 6, ' ', entries);
    index->flush();
    const qint64 size = file->size();
    EXPECT_EQ(walk(addTag("TAG", 6, ' ', entries)), std::vector<Entry>(expected.begin(), expected.end()));
    index->flush();
    EXPECT_EQ(file->size(), size) << "the pages of the old tag are used again";
}

TEST_F(Indexes, UseFreePagesAgain)
{
    Tree& tree = addTag("TAG", 10);
    std::vector<qint64> sizes;
    for (int round = 0; round < 3; ++round) {
        for (int i = 0; i < 2000; ++i)
            tree.insert({QByteArray::number(i * 7919 % 2000), RowNumber(i + 1)});
        index->flush();
        sizes.push_back(file->size());
        while (const Entry entry = tree.first())
            tree.remove(entry);
        index->flush();
        index->forget();
    }
    EXPECT_EQ(sizes, std::vector<qint64>(3, sizes[0]));
}

TEST_F(Indexes, ShowAboutWhereAnEntryStands)
{
    std::vector<Entry> entries;
    for (int row = 1; row <= 30000; ++row)
        entries.push_back({QByteArray::number(100000 + row), RowNumber(row)});
    Tree& tree = addTag("TAG", 12, ' ', entries);
    Tree& small = addTag("SMALL", 12, ' ', {{"A", 1}, {"B", 2}, {"C", 3}});
    EXPECT_EQ(addTag("EMPTY", 12).at(0.5), Entry());

    for (const double fraction : {0.0, 0.001, 0.3, 0.5, 0.99, 1.0}) {
        const Entry entry = tree.at(fraction);
        EXPECT_NEAR(entry.row, 1 + fraction * 29999, 600);
        EXPECT_NEAR(tree.fractionOf(entry), fraction, 0.0001);
        EXPECT_EQ(tree.at(tree.fractionOf(entry)), entry);
    }
    EXPECT_EQ(tree.at(0), tree.first());
    EXPECT_EQ(tree.at(1), tree.last());
    EXPECT_EQ(small.fractionOf(small.at(0.5)), 0.5);
}

TEST_F(Indexes, HoldManyTags)
{
    for (int i = 0; i < 60; ++i)
        addTag("Tag" + QByteArray::number(i * 37 % 60), 1 + i * 4, ' ', {{"A", RowNumber(i + 1)}});
    index->flush();
    index = Index::open(file);
    ASSERT_EQ(index->tags().size(), 60u);
    for (int i = 0; i < 60; ++i)
        EXPECT_EQ(index->tag("tAG" + QByteArray::number(i * 37 % 60))->last().row, RowNumber(i + 1));
}

TEST_F(Indexes, TakeBackWhatIsNotFlushed)
{
    Tree& kept = addTag("KEPT", 5, ' ', {{"A", 1}});
    Tree& dropped = addTag("DROPPED", 5, ' ', {{"B", 2}});
    index->flush();
    kept.insert({"C", 3});
    index->drop("dropped");
    Tree& added = addTag("ADDED", 5);
    EXPECT_EQ(index->tag("Dropped"), nullptr);
    EXPECT_THROW(dropped.first(), TableError);
    index->forget();
    EXPECT_EQ(walk(kept).size(), 1u);
    EXPECT_EQ(walk(dropped).size(), 1u);
    EXPECT_THROW(added.first(), TableError);
    EXPECT_EQ(index->tags().size(), 2u);
}

TEST_F(Indexes, CountTheChangesOfEveryTag)
{
    Tree& changed = addTag("CHANGED", 5);
    addTag("SAME", 5);
    index->flush();
    const auto counters = [&] {
        return std::vector{number(8), number(header("CHANGED") + 8), number(header("SAME") + 8)};
    };
    const auto before = counters();
    changed.insert({"A", 1});
    index->flush();
    index->flush();
    EXPECT_EQ(counters(), (std::vector<quint32>{before[0] + 1, before[1] + 1, before[2]}));
}

/// Two leaves as another program may have filled them to the last byte: it needs only two bytes for row and counts,
/// where we take three. So the one that gets an entry has to be split, and the other one must stay as it is.
TEST_F(Indexes, ChangePagesWithOtherWidths)
{
    addTag("TAG", 17);
    index->flush();
    const auto little = [](quint32 number, int bytes) {
        const quint32 ordered = qToLittleEndian(number);
        return QByteArray(reinterpret_cast<const char*>(&ordered), bytes);
    };
    const auto big = [](quint32 number) {
        const quint32 ordered = qToBigEndian(number);
        return QByteArray(reinterpret_cast<const char*>(&ordered), 4);
    };
    const quint32 root = number(header("TAG"));
    const quint32 leaf = quint32(file->size());
    constexpr int count = 162;
    Sorted expected;
    QByteArray rootPage = little(1, 2) + little(2, 2) + big(~0u) + big(~0u);
    for (int page = 0; page < 2; ++page) {
        const char letter = char('K' + page);
        QByteArray entries, texts;
        for (int i = 0; i < count; ++i) {
            const bool isFirst = i == 0;
            entries += little(quint32(i + 1) | (isFirst ? 0 : 1) << 8 | 15 << 12, 2);
            texts.prepend(char('!' + i));
            if (isFirst)
                texts.prepend(letter);
            expected.insert({QByteArray{1, letter}.append(char('!' + i)).leftJustified(17), RowNumber(i + 1)});
        }
        file->write(leaf + 512 * page, little(2, 2) + little(count, 2) + (page ? little(leaf, 4) : big(~0u)) +
                                           (page ? big(~0u) : little(leaf + 512, 4)) + little(1, 2) + little(0xFF, 4) +
                                           QByteArray::fromHex("0F0F08040402") + entries + QByteArray(1, 0) + texts);
        rootPage += expected.rbegin()->key.toByteArray() + big(count) + big(leaf + 512 * page);
    }
    file->write(root, rootPage);

    index->forget();
    Tree& tree = *index->tag("TAG");
    EXPECT_EQ(walk(tree), std::vector<Entry>(expected.begin(), expected.end()));
    expected.insert({QByteArray("KAA").leftJustified(17), 200});
    tree.insert({"KAA", 200});
    EXPECT_EQ(walk(reopen("TAG")), std::vector<Entry>(expected.begin(), expected.end()));
}

TEST_F(Indexes, AreReadByAnotherProgram)
{
    if (QProcess::execute("perl", {"-MXBase::Index", "-e", "1"}) != 0)
        GTEST_SKIP() << "perl has no module XBase";
    change.commit();
    const QString name = folder.filePath("RADNICI");
    TableFile::create(name, {{"SIFRA", 'C', 7}, {"IZNOS", 'N', 10, 2}},
                      {{"SIFRA", "SIFRA", "", 7},
                       {"IZNOS", "IZNOS", "", 8, false, false, '\0'},
                       {"OPADA", "UPPER(SIFRA)", "", 7, true}});
    const auto table = TableFile::open(name);
    Change rows(name);
    QByteArray codes;
    for (int i = 0; i < 3000; ++i) {
        const int place = i * 7919 % 3000;
        const QByteArray row = ' ' + QByteArray::number(10000 + place).leftJustified(7) +
                               QByteArray::number((place - 1000) * 0.25, 'f', 2).rightJustified(10);
        const RowNumber number = table->appendRow(row);
        for (const auto& tag : table->index()->tags())
            tag->insert({KeyExpression(tag->info().expression, table->fields()).key(row), number});
        codes += QByteArray::number(10000 + i) + ' ';
    }
    rows.commit();

    QProcess perl;
    perl.start("perl", {"-MXBase", "-e", R"(
        my $name = shift;
        my $table = new XBase "$name.DBF" or die XBase->errstr;
        for (["SIFRA", "char", "11234"], ["IZNOS", "N", 58.5], ["OPADA", "char", "11234"]) {
            my ($tag, $type, $key) = @$_;
            my $rows = $table->prepare_select_with_index(["$name.CDX", $tag, $type], "SIFRA") or die $table->errstr;
            while (my ($code) = $rows->fetch) { print "$code " }
            $rows->find_eq($key);
            print "found ", $rows->fetch, "\n";
        })",
                        name});
    ASSERT_TRUE(perl.waitForFinished());
    const QByteArray expected = codes + "found 11234\n";
    EXPECT_EQ(perl.readAllStandardOutput(), expected + expected + expected);
    EXPECT_EQ(perl.readAllStandardError(), "");
}

/// Nobody may crash or walk for ever, whatever the bytes are.
TEST_F(Indexes, SurviveDamage)
{
    std::vector<Entry> entries;
    for (int row = 1; row <= 3000; ++row)
        entries.push_back({QByteArray::number(below(1500)), RowNumber(row)});
    Tree& first = addTag("FIRST", 30, ' ', entries);
    Tree& second = addTag("SECOND", 5, ' ', entries);
    index->flush();
    const QByteArray sound = file->read(0, file->size());

    int errors = 0;
    const auto attempt = [&](auto&& step) {
        try {
            step();
        } catch (const TableError&) {
            ++errors;
            if (below(2))
                index->forget();
        }
    };
    for (int round = 0; round < 400; ++round) {
        QByteArray bytes = sound;
        for (int i = below(10); i >= 0; --i) {
            const int inPage = below(2) ? below(32) : below(512); // most harm is done at the beginning of a page
            bytes[below(int(bytes.size()) / 512) * 512 + inPage] = char(below(256));
        }
        if (below(10) == 0)
            bytes.truncate(below(int(bytes.size())));
        file->truncate(0);
        file->write(0, bytes);
        index->forget();
        for (Tree* tree : {&first, &second}) {
            int steps = 0;
            attempt([&] {
                for (Entry entry = tree->first(); entry; entry = tree->after(entry))
                    ASSERT_LT(++steps, 100000);
            });
            attempt([&] {
                for (Entry entry = tree->last(); entry; entry = tree->before(entry))
                    ASSERT_LT(++steps, 100000);
            });
            for (int i = 0; i < 20; ++i) {
                attempt([&] { tree->insert({entries[i].key, RowNumber(5000 + i)}); });
                attempt([&] { tree->remove(tree->at(i / 20.0)); });
            }
        }
        attempt([&] { index->drop("FIRST"); });
        attempt([&] { addTag("SECOND", 5, ' ', entries); });
        attempt([&] { index->flush(); });
    }
    EXPECT_GT(errors, 400);
}
