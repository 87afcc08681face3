// Ways to use a table that could lose or mix up rows: each either works or is refused aloud.
#include "change.h"
#include "table.h"
#include "testing/empty_tables.h"
#include <gtest/gtest.h>
#include <random>

namespace
{

using tables::Change;

struct SALDA : Table<SALDA> {
    Text ok{this, "OK", 2};
    Number broj{this, "BROJ", 4};
    Number iznos{this, "IZNOS", 7, 2};
    Text ime{this, "IME", 5};
    Memo opis{this, "OPIS"};
    Tag salda{this, "SALDA", broj};
    Tag unazad{this, "UNAZAD", broj, descending};
    Tag slozen{this, "SLOZEN", ok, broj, ime, iznos};
};

class SafeUse : public testing::Test
{
protected:
    static void add(SALDA& table, int broj, const char* ime = "", double iznos = 0)
    {
        table.leave();
        table.broj = broj;
        table.ime = ime;
        table.iznos = iznos;
        table.append();
    }
    static QString numbers(SALDA& table)
    {
        QStringList all;
        for (auto& row : table.rows())
            all += QString::number(row.broj);
        return all.join(' ');
    }
    static void sortByName(SALDA& table, bool isDescending = false)
    {
        table.setOrder([&table] { return QString(table.ime).toLatin1(); }, {}, isDescending);
    }
    template <class Do> static QString errorOf(Do what)
    {
        try {
            what();
        } catch (const TableError& error) {
            return error.message();
        }
        return {};
    }

    EmptyTables<SALDA> data;
    Open<SALDA> x{data}, y{data};
};

} // namespace

TEST_F(SafeUse, ATableIsNotMadeAnewInsideAChange)
{
    add(x, 1);
    y.close();
    x.open(data, AnyTable::exclusive);
    {
        Change change(data.path);
        EXPECT_THROW(x.pack(), std::logic_error);
        EXPECT_THROW(tables::TableFile::dropIndex(x.path()), std::logic_error);
        add(x, 2);
        change.commit();
    }
    x.open(data);
    EXPECT_EQ(numbers(x), "1 2");
}

TEST_F(SafeUse, EmptyingAndNewTagsArePartOfAChange)
{
    add(x, 2, "a");
    add(x, 1, "b");
    y.close();
    x.open(data, AnyTable::exclusive);
    for (const bool succeeds : {false, true}) {
        {
            Change change(data.path);
            x.removeAll();
            x.buildTags({{"SALDA", "IME"}});
            add(x, 8, "b");
            add(x, 9, "a");
            if (succeeds)
                change.commit();
        }
        EXPECT_EQ(x.isOn(), succeeds) << "its row number is that of another row now";
        add(x, 0, "c");
        x.setOrder(x.salda);
        EXPECT_EQ(numbers(x), succeeds ? "9 8 0" : "0 1 2");
    }
}

TEST_F(SafeUse, AnIndexThatWasTakenBackIsNotUsed)
{
    const QString bare = data.path + "/GOLA";
    tables::TableFile::create(bare, x.fieldInfos(), {});
    x.open(bare, AnyTable::exclusive);
    {
        Change change(data.path);
        x.buildTags();
        x.setOrder(x.salda);
    }
    add(x, 2);
    add(x, 1);
    EXPECT_EQ(numbers(x), "2 1");

    add(y, 5, "staro");
    y.close();
    QFile rows(SALDA::pathIn(data) + ".DBF"); // another program changes the key
    ASSERT_TRUE(rows.open(QIODevice::ReadWrite));
    rows.write((rows.seek(0), rows.peek(rows.size()))
                   .replace("5   0.00staro", "7   0.00staro")
                   .replace(20, 8, QByteArray(8, 0)));
    rows.close();
    {
        Change change(data.path);
        y.open(data);
    }
    EXPECT_TRUE(y.find(7));
}

TEST_F(SafeUse, AWalkMeetsEveryRowWhileKeysDisappear)
{
    y.close();
    x.open(data, AnyTable::exclusive);
    for (int way = 0; way < 8; ++way) {
        const bool isTag = way & 1, isDescending = way & 2, isBackwards = way & 4;
        x.removeAll();
        int number = 0;
        for (const char* name : {"", "a", "a", "ab", "b"}) // one key is the beginning of another
            add(x, ++number, name);
        if (isTag)
            x.setOrder(isDescending ? x.unazad : x.salda);
        else
            sortByName(x, isDescending);
        QString met;
        for (bool on = isBackwards ? x.last() : x.first(); on; on = isBackwards ? x.previous() : x.next()) {
            met += QString::number(x.broj);
            x.erase();
        }
        if (isBackwards)
            std::ranges::reverse(met);
        EXPECT_EQ(met, !isDescending ? "12345" : isTag ? "54321" : "54231") << way;
    }

    x.setOrder(x.unazad);
    for (int number : {11, 12, 13})
        add(x, number);
    for (auto& row : x.rows()) {
        row.broj = row.broj > 0 ? -row.broj : row.broj;
        row.store();
    }
    EXPECT_EQ(numbers(x), "-11 -12 -13");
}

TEST_F(SafeUse, NobodyStaysOnARowThatWasTakenBack)
{
    add(x, 1);
    Open<SALDA> reader(data), follower(data), leader(data);
    ASSERT_TRUE(leader.first());
    follower.follow(leader, follower.salda, 2);
    {
        Change change(data.path);
        add(x, 2);
        ASSERT_TRUE(reader.find(2) && reader.lock() && follower.isOn());
    }
    add(y, 3);
    EXPECT_FALSE(reader.isOn());
    EXPECT_FALSE(follower.isOn());
    EXPECT_TRUE(y.lock(0));
    y.unlock();
    x.iznos = 777;
    EXPECT_THROW(x.store(), std::logic_error);
    y.reread();
    EXPECT_EQ(y.iznos, 0);
}

TEST_F(SafeUse, ValuesAndOrdersAreAsBeforeAChangeThatWasTakenBack)
{
    add(x, 1, "a");
    add(x, 2, "b");
    add(x, 3, "c");
    Open<SALDA> reader(data), sortedInside(data), typing(data);
    sortByName(x);
    typing.last();
    typing.ime = "novo";
    {
        Change change(data.path);
        x.first();
        x.broj = 9;
        x.ime = "z";
        x.opis = "Nikad";
        x.store();
        x.first();
        x.erase();
        add(x, 4, "a");
        ASSERT_TRUE(reader.find(9) && QString(reader.opis) == "Nikad");
        sortByName(sortedInside);
    }
    EXPECT_EQ(reader.ime + reader.opis, "a");
    EXPECT_TRUE(reader.next() && reader.broj == 2);
    add(y, 5, "y");
    EXPECT_EQ(numbers(x), "1 2 3");
    EXPECT_EQ(numbers(sortedInside).left(5), "1 2 3");
    EXPECT_EQ(typing.ime, "novo") << "it had no part in the change";
}

TEST_F(SafeUse, RowsAreFreshInsideAChange)
{
    add(x, 1, "a", 100);
    x.opis = "A";
    x.store();
    const auto addTo = [](SALDA& row, int amount, const char* text) {
        row.iznos += amount;
        row.opis = QString(row.opis) + text;
        row.store();
    };
    EXPECT_EQ(QString(x.opis), "A");
    x.ime = "b";
    y.first();
    addTo(y, 10, "B");
    Open<SALDA> fresh(data);
    fresh.first();
    fresh.blank();

    Change change(data.path);
    addTo(x, 1, "C");
    addTo(y, 1000, "D");
    addTo(x, 1, "E");
    EXPECT_TRUE(fresh.ime.isEmpty()) << "a new row is not filled from the old one";
    change.commit();
    y.reread();
    EXPECT_EQ(y.iznos, 1112);
    EXPECT_EQ(y.ime + y.opis, "bABCDE");
}

TEST_F(SafeUse, AFollowerKeepsWhatWasTypedWhenItsLeaderIsReadAfresh)
{
    add(x, 1, "vodja");
    add(y, 2);
    Open<SALDA> follower(data);
    follower.follow(x, follower.salda, 2);
    follower.ime = "novo";
    y.first();
    y.iznos = 5;
    y.store();
    Change change(data.path);
    follower.store();
    EXPECT_TRUE(y.last() && y.ime == "novo");
}

TEST_F(SafeUse, PackingKeepsFollowersAndEveryRowOfAFollower)
{
    const EmptyTables<SALDA> elsewhere;
    Open<SALDA> leader(elsewhere), follower(elsewhere);
    for (int number : {1, 2}) {
        add(x, number);
        add(leader, number);
    }
    y.close();
    x.open(data, AnyTable::exclusive);
    x.follow(leader, x.salda, leader.broj);
    follower.follow(x, follower.salda, x.broj);
    x.pack();
    EXPECT_EQ(numbers(x), "1 2");
    EXPECT_TRUE(x.first() && follower.broj == 1);
}

TEST_F(SafeUse, ASecondCommitIsNotThatOfTheOuterChange)
{
    {
        Change outer(data.path), inner(data.path);
        add(x, 1);
        inner.commit();
        inner.commit();
    }
    EXPECT_EQ(numbers(x), "");
}

TEST_F(SafeUse, WhatAnotherStoredMeanwhileIsNotOverwrittenSilently)
{
    add(x, 1, "a", 100);
    x.opis = "Prvi";
    x.store();
    const auto race = [&](const char* field, const QVariant& theirs, const QVariant& mine) {
        x.reread();
        y.first();
        x.field(field)->set(mine);
        y.field(field)->set(theirs);
        y.store();
        const QString error = errorOf([&] { x.store(); });
        y.reread();
        EXPECT_EQ(y.field(field)->value(), theirs);
        return error.contains(field);
    };
    EXPECT_TRUE(race("IZNOS", 110, 101));
    EXPECT_TRUE(race("IZNOS", 111, 111)) << "both may have added 1";
    EXPECT_TRUE(race("OPIS", "Tudj", "Moj"));
    EXPECT_FALSE(race("IME", "isto", "isto"));
}

TEST_F(SafeUse, AValueForAFieldThatTheFileLacksIsRefused)
{
    const QString older = data.path + "/STARA";
    tables::TableFile::create(older, {{"BROJ", 'N', 4}}, {});
    x.open(older);
    x.add("DAN", 'D', 8);
    for (const auto& [field, value] :
         {std::pair<const char*, QVariant>{"IME", "a"}, {"IZNOS", 1}, {"OPIS", "a"}, {"DAN", QDate(2026, 1, 1)}}) {
        const QString error = errorOf([&] { x.field(field)->set(value); });
        EXPECT_TRUE(error.contains("STARA") && error.contains(field)) << field;
        x.field(field)->set({});
    }
    y.broj = 1;
    y.ime = "a";
    y.opis = "a";
    x.take(y);
    x.append();
    EXPECT_EQ(numbers(x), "1");

    EXPECT_THROW(tables::TableFile::create(older, {{"PREDUGO_IME", 'N', 4}}, {}), TableError);
    EXPECT_EQ(numbers(x), "1");
}

TEST_F(SafeUse, AnotherFolderIsWrittenInsideAChangeOnlyOnPurpose)
{
    const EmptyTables<SALDA> elsewhere;
    Open<SALDA> other(elsewhere);
    {
        Change change(data.path);
        add(x, 1);
        EXPECT_THROW(add(other, 1), std::logic_error);
        Change apart(elsewhere.path, Change::apart);
        add(other, 2);
        apart.commit();
    }
    EXPECT_EQ(numbers(x) + '|' + numbers(other), "|2");
}

TEST_F(SafeUse, NegativeNumbersSortAsNumbers)
{
    using Values = std::tuple<QString, double, QString, double>;
    const auto here = [&] { return Values{y.ok, y.broj, y.ime, y.iznos}; };
    std::mt19937 random(1);
    const auto oneOf = [&](const auto& all) { return all.begin()[random() % all.size()]; };
    std::vector<Values> expected;
    Change change(data.path);
    for (int i = 0; i < 300; ++i) {
        y.ok = oneOf(std::array{"01", "02"});
        y.broj = oneOf(std::array{0, 3, -1, -5, 20, -10, -19, -999, 9999});
        y.ime = oneOf(std::array{"", "a-b"});
        y.iznos = oneOf(std::array{0.0, -0.5, 0.5, -12.25, -12.3, 100.0});
        y.append();
        expected.push_back(here());
    }
    change.commit();
    std::ranges::sort(expected);
    x.close();
    for (const bool isBuiltAnew : {false, true}) {
        y.close();
        y.open(data, AnyTable::exclusive);
        if (isBuiltAnew)
            y.buildTags();
        y.setOrder(y.slozen);
        std::vector<Values> forwards, backwards;
        for (bool on = y.first(); on; on = y.next())
            forwards.push_back(here());
        for (bool on = y.last(); on; on = y.previous())
            backwards.insert(backwards.begin(), here());
        EXPECT_TRUE(forwards == expected && backwards == expected);
    }

    EXPECT_TRUE(y.findNear("02", -7) && y.broj == -5);
    y.setRange("01", -10);
    EXPECT_TRUE(y.last() && y.broj == -10);
    y.setOrder(y.unazad);
    EXPECT_TRUE(y.findNear(-7) && y.broj == -10);
    EXPECT_FALSE(y.find(-7));
    SALDA same;
    same.broj = -19;
    EXPECT_TRUE(y.findSame(same));
    EXPECT_EQ(tables::TableFile::open(y.path())->index()->tag("SALDA")->last().key, QByteArray("9999"));
    EXPECT_EQ(tables::TableFile::open(y.path())->index()->tag("SALDA")->notBefore("-").key, QByteArray("-999"))
        << "the file holds what other programs expect";
}

TEST_F(SafeUse, AHandleThatIsNotOpenHoldsNothingAndSaysSo)
{
    x.close();
    y.close();
    QFile::remove(SALDA::pathIn(data) + ".CDX");
    EXPECT_THROW(x.open(data, AnyTable::exclusive), TableError);
    EXPECT_NO_THROW(tables::Locks(SALDA::pathIn(data), tables::Locks::exclusive));
    EXPECT_THROW(x.first(), std::logic_error);
    EXPECT_THROW(x.find(1), std::logic_error);
    EXPECT_THROW(x.go(1), std::logic_error);
    EXPECT_THROW(x.append(), std::logic_error);
    EXPECT_THROW(x.pack(), std::logic_error);
    x.unlock();
}

TEST(Tag, MayHaveNineParts)
{
    struct : Row {
        Text a{this, "A", 1}, b{this, "B", 1};
        Tag nine{this, "NINE", a, a, a, a, a, a, a, a, b};
    } row;
    EXPECT_EQ(row.nine.expression(), "A+A+A+A+A+A+A+A+B");
}
