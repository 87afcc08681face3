// Tables give back what was stored, in order.
#include "change.h"
#include "table.h"
#include <gtest/gtest.h>
#include <QDir>
#include <QTemporaryDir>

namespace
{

struct PLATE : Table<PLATE> {
    Text ok{this, "OK", 2};
    Number godina{this, "GODINA", 4};
    Text sifra{this, "SIFRA", 7};
    Text ime{this, "IME", 10};
    Number iznos{this, "IZNOS", 10, 2};
    Date datum{this, "DATUM"};
    DateTime upisano{this, "UPISANO"};
    YesNo aktivan{this, "AKTIVAN"};
    Memo opis{this, "OPIS"};
    Tag plate{this, "PLATE", ok, godina, sifra};
    Tag po_danu{this, "PO_DANU", ok, datum, descending};
    Tag po_imenu{this, "PO_IMENU", upper(ok, ime)};
};

class Tables : public testing::Test
{
protected:
    void SetUp() override { tables::TableFile::create(PLATE::pathIn(data), PLATE().fieldInfos(), PLATE().tagInfos()); }

    void add(const char* ok, int godina, const char* sifra, const char* ime = "", double iznos = 0, QDate datum = {})
    {
        PLATE row;
        row.ok = ok;
        row.godina = godina;
        row.sifra = sifra;
        row.ime = ime;
        row.iznos = iznos;
        row.datum = datum;
        Open<PLATE> table(data);
        table.take(row);
        table.append();
    }

    template <class T> static QString codes(T&& rows)
    {
        QStringList all;
        for (auto& row : rows)
            all += row.sifra;
        return all.join(' ');
    }

    QTemporaryDir folder;
    Folder data{folder.path()};
};

} // namespace

TEST_F(Tables, GiveBackWhatWasStored)
{
    const QDateTime moment(QDate(2026, 12, 26), QTime(5, 23, 29));
    {
        Open<PLATE> table(data);
        table.ok = "01";
        table.ime = "Đorđe Čvorović";
        table.iznos = 1.005;
        EXPECT_EQ(table.iznos, 1.01);
        table.datum = QDate(2026, 12, 31);
        table.upisano = moment;
        table.aktivan = true;
        table.opis = "Duži tekst\nu dva reda";
        table.append();
    }
    Open<PLATE> table(data);
    ASSERT_TRUE(table.first());
    EXPECT_EQ(table.ime, "Đorđe Čvor") << "ten characters";
    EXPECT_EQ(table.iznos, 1.01);
    EXPECT_EQ(QDate(table.datum), QDate(2026, 12, 31));
    EXPECT_EQ(QDateTime(table.upisano), moment);
    EXPECT_TRUE(table.aktivan);
    EXPECT_EQ(QString(table.opis), "Duži tekst\nu dva reda");
    EXPECT_EQ(table.godina, 0.0);
}

TEST_F(Tables, FindWholeCodesOnly)
{
    add("01", 2026, "17");
    add("01", 2026, "175");
    add("1", 2026, "9");

    Open<PLATE> table(data);
    EXPECT_TRUE(table.find("01", 2026, "17"));
    EXPECT_EQ(table.sifra, "17");
    EXPECT_TRUE(table.find("01", 2026));
    EXPECT_FALSE(table.find("01", 2026, "1"));
    EXPECT_FALSE(table.find("0"));
    EXPECT_FALSE(table.find("")) << "an empty firm code is no firm";
    EXPECT_FALSE(table.find("011")) << "a code that is too long is no other code";
    EXPECT_FALSE(table.isOn());
    EXPECT_TRUE(table.sifra.isEmpty());
    EXPECT_EQ(codes(table.range("1")), "9");

    EXPECT_TRUE(table.findNear("01", 2026, "171"));
    EXPECT_EQ(table.sifra, "175");
    EXPECT_FALSE(table.findNear("011")) << "no code is near one that cannot be";
    table.setRange("1");
    EXPECT_TRUE(table.findNear("01", 2026, "17"));
    EXPECT_EQ(table.sifra, "9") << "the next one that may be seen";
}

TEST_F(Tables, WalkRangesFiltersAndDescendingTags)
{
    add("01", 2025, "1", "Ana", 10, QDate(2026, 1, 1));
    add("01", 2026, "3", "Žika", 20, QDate(2026, 7, 1));
    add("01", 2026, "2", "ana", 30, QDate(2026, 7, 1));
    add("02", 2026, "4", "Ana", 40, QDate(2026, 9, 1));

    Open<PLATE> table(data);
    EXPECT_EQ(codes(table.rows()), "1 2 3 4");
    EXPECT_EQ(codes(table.range("01", 2026)), "2 3");

    table.setOrder(table.po_danu);
    EXPECT_EQ(codes(table.range("01")), "3 2 1") << "latest first, equal days as they were entered";
    EXPECT_TRUE(table.findNear("01", QDate(2026, 6, 30)));
    EXPECT_EQ(table.sifra, "1") << "the rate valid on a day is the last one before it";

    table.setRange("01");
    EXPECT_TRUE(table.last());
    EXPECT_EQ(table.sifra, "1");
    EXPECT_TRUE(table.previous());
    EXPECT_EQ(table.sifra, "2");
    EXPECT_FALSE(table.find("02"));
    table.setFilter([&] { return table.iznos > 15; });
    EXPECT_EQ(codes(table.rows()), "3 2");
    EXPECT_EQ(table.count(), 2);

    table.setFilter({});
    table.setOrder(table.po_imenu);
    EXPECT_EQ(codes(table.range("01", "ANA")), "1 2");

    table.setOrder([&] { return table.ime.bytes(); }, [&] { return table.godina == 2026; });
    EXPECT_EQ(codes(table.rows()), "4 2 3");
}

TEST_F(Tables, KeepTheirOrderWhileRowsChange)
{
    for (auto code : {"1", "2", "3", "4"})
        add("01", 2026, code);
    Open<PLATE> table(data);
    for (auto& row : table.range("01", 2026)) {
        if (row.sifra == "3")
            row.erase();
        else
            row.sifra = "0" + row.sifra;
        row.store();
    }
    EXPECT_EQ(codes(table.rows()), "01 02 04");
    EXPECT_FALSE(table.find("01", 2026, "3"));
}

TEST_F(Tables, GoOnInATemporaryOrderFromARowThatLeavesIt)
{
    for (auto code : {"1", "2", "3", "4"})
        add("01", 2026, code);
    Open<PLATE> table(data);
    table.setOrder([&] { return table.sifra.bytes(); }, [&] { return table.iznos == 0; });
    QStringList met;
    for (bool on = table.first(); on; on = table.next()) {
        met += table.sifra;
        if (table.sifra == "2") {
            table.erase();
        } else if (table.sifra == "3") {
            table.iznos = 5;
            table.store();
        }
    }
    EXPECT_EQ(met.join(' '), "1 2 3 4");
    EXPECT_EQ(codes(table.rows()), "1 4");
}

TEST_F(Tables, GiveACopiedRowATextOfItsOwn)
{
    Open<PLATE> table(data);
    table.sifra = "1";
    table.opis = "Prvi";
    table.append();
    table.sifra = "2";
    table.append();
    table.opis = "Drugi";
    table.store();
    ASSERT_TRUE(table.previous());
    EXPECT_EQ(QString(table.opis), "Prvi");
}

TEST_F(Tables, FollowAnotherTable)
{
    add("01", 2026, "1", "Ana");
    add("01", 2026, "2", "Vera");
    Open<PLATE> leader(data), follower(data);
    follower.follow(leader, follower.plate, leader.ok, 2026, leader.sifra);
    leader.last();
    EXPECT_EQ(follower.ime, "Vera");
    leader.previous();
    EXPECT_EQ(follower.ime, "Ana");
    leader.next();
    leader.next();
    EXPECT_FALSE(follower.isOn());
}

TEST_F(Tables, MergeWhatTwoUsersChangedAndRefuseLockedRows)
{
    add("01", 2026, "1", "Ana", 10);
    Open<PLATE> mine(data), yours(data);
    ASSERT_TRUE(mine.first() && yours.first());
    mine.ime = "Vera";
    yours.iznos = 20;
    yours.store();
    mine.store();
    yours.reread();
    EXPECT_EQ(yours.ime, "Vera");
    EXPECT_EQ(yours.iznos, 20.0) << "what the other user changed stays";

    ASSERT_TRUE(mine.lock());
    EXPECT_FALSE(yours.lock(50));
    yours.iznos = 30;
    EXPECT_THROW(yours.store(), TableError);
    yours.reread();
    mine.unlock();
    EXPECT_TRUE(yours.lock(50));
    yours.unlock();
}

TEST_F(Tables, TakeBackAWholeTransaction)
{
    add("01", 2026, "1", "Ana");
    Open<PLATE> table(data);
    {
        tables::Change change(table.path());
        table.first();
        table.ime = "Vera";
        table.store();
        table.blank();
        table.ok = "01";
        table.sifra = "2";
        table.append();
        EXPECT_EQ(codes(table.rows()), "2 1") << "what the program itself changed it sees";
    }
    EXPECT_FALSE(table.isOn()) << "the new row is gone";
    EXPECT_EQ(codes(table.rows()), "1");
    table.first();
    EXPECT_EQ(table.ime, "Ana");
}

TEST_F(Tables, CanRepeatATransactionThatWasTakenBack)
{
    add("01", 2026, "1", "Ana");
    Open<PLATE> table(data);
    table.setOrder([&] { return table.sifra.bytes(); }, {});
    table.first();
    for (const bool succeeds : {false, true}) {
        tables::Change change(table.path());
        table.ime = "Vera";
        table.opis = "Udata";
        table.store();
        if (succeeds)
            change.commit();
    }
    const auto storeAndTakeBack = [&] {
        tables::Change change(table.path());
        table.ime = "Mara";
        table.opis = "Razvedena";
        table.store();
        EXPECT_EQ(QString(table.opis), "Razvedena");
    };
    storeAndTakeBack();
    EXPECT_EQ(QString(table.opis), "Udata");
    storeAndTakeBack();
    table.blank();
    table.sifra = "2";
    EXPECT_TRUE(table.ime.isEmpty()) << "a new row has nothing of the old one";

    Open<PLATE> again(data);
    EXPECT_TRUE(again.find("01"));
    EXPECT_EQ(again.ime, "Vera");
    EXPECT_EQ(QString(again.opis), "Udata");
}

TEST_F(Tables, KeepAChangeThatEndsAfterTheyWereClosed)
{
    tables::Change change(PLATE::pathIn(data));
    add("01", 2026, "1", "Ana");
    add("01", 2026, "2", "Vera");
    change.commit();
    Open<PLATE> table(data);
    EXPECT_EQ(codes(table.range("01")), "1 2");
}

TEST_F(Tables, CanBePackedAndGivenOtherFields)
{
    add("01", 2026, "1", "Ana");
    add("01", 2026, "2", "Vera", 1234.56);
    {
        Open<PLATE> table(data, AnyTable::exclusive);
        EXPECT_THROW(Open<PLATE>{data}, TableError) << "it is open exclusively";
        table.first();
        table.erase();
        table.next();
        table.opis = "Ostaje";
        table.store();
        table.pack();
        EXPECT_EQ(table.rowCount(), 1u);

        auto fields = table.fieldInfos();
        std::erase_if(fields, [](const auto& field) { return field.name == "DATUM"; });
        for (auto& field : fields)
            if (field.name == "IME")
                field.width = 2;
        EXPECT_THROW(table.remake(fields), TableError) << "a tag needs the field";
        fields = table.fieldInfos();
        for (auto& field : fields)
            if (field.name == "IZNOS")
                field = {"IZNOS", 'N', 3};
        EXPECT_THROW(table.remake(fields), TableError) << "an amount would be lost";
        EXPECT_EQ(QDir(data.path).entryList({"*.DBF"}).size(), 1) << "nothing of the attempt is left";
        fields = table.fieldInfos();
        for (auto& field : fields)
            if (field.name == "IME")
                field.width = 2;
        fields.push_back({"NOVO", 'N', 5, 0, 0});
        table.remake(fields);
    }
    Open<PLATE> table(data);
    ASSERT_TRUE(table.find("01", 2026, "2"));
    EXPECT_EQ(table.ime, "Ve");
    EXPECT_EQ(table.iznos, 1234.56);
    EXPECT_EQ(QString(table.opis), "Ostaje");
    ASSERT_TRUE(table.field("NOVO"));
    table.setOrder(table.po_imenu);
    EXPECT_TRUE(table.find("01", "VE"));
}

TEST_F(Tables, BuildTheirIndexAnewWhenAnotherProgramChangedTheRows)
{
    add("01", 2026, "1", "Ana");
    {
        QFile rows(PLATE::pathIn(data) + ".DBF");
        ASSERT_TRUE(rows.open(QIODevice::ReadWrite));
        QByteArray bytes = rows.readAll();
        const auto at = bytes.indexOf("0120261");
        ASSERT_GT(at, 0);
        bytes[at + 6] = '7';
        bytes.replace(12, 16, QByteArray(16, '\0')); // other programs do not keep the header's free bytes
        rows.seek(0);
        rows.write(bytes);
    }
    Open<PLATE> table(data);
    EXPECT_TRUE(table.find("01", 2026, "7"));
    EXPECT_FALSE(table.find("01", 2026, "1"));
}

TEST_F(Tables, RefuseTheIndexOfAnotherTable)
{
    const QString other = folder.path() + "/DRUGA", mine = PLATE::pathIn(data);
    tables::TableFile::create(other, {{"NAZIV", 'C', 5}}, {{"NAZIV", "NAZIV", {}, 5}});
    ASSERT_TRUE(QFile::remove(mine + ".CDX") && QFile::copy(other + ".CDX", mine + ".CDX"));
    try {
        Open<PLATE>{data};
        FAIL();
    } catch (const TableError& error) {
        EXPECT_EQ(error.code, TableError::indexMismatch);
        EXPECT_TRUE(error.message().contains(mine));
    }
}

TEST_F(Tables, CanGetOtherTagsAndBeEmptied)
{
    add("01", 2026, "1", "Vera");
    add("01", 2026, "2", "Ana");
    Open<PLATE> table(data, AnyTable::exclusive);
    table.buildTags({{"IMENA", "IME"}});
    table.setOrder("IMENA");
    EXPECT_EQ(codes(table.rows()), "2 1");
    EXPECT_THROW(table.setOrder(table.plate), TableError);

    table.buildTags();
    table.setOrder(table.plate);
    EXPECT_EQ(codes(table.rows()), "1 2");

    table.removeAll();
    EXPECT_FALSE(table.first());
    table.blank();
    table.ok = "02";
    table.append();
    EXPECT_TRUE(table.find("02"));
}
