// Work tables by themselves, and beside stored ones.
#include "change.h"
#include "testing/empty_tables.h"
#include "work_table.h"
#include <gtest/gtest.h>
#include <map>
#include <random>

namespace
{

struct ISPLATE : Table<ISPLATE> {
    Text sifra{this, "SIFRA", 3};
    Number godina{this, "GODINA", 4};
    Text naziv{this, "NAZIV", 10};
    Number sati{this, "SATI", 3};
    Number iznos{this, "IZNOS", 8, 2};
    Memo opis{this, "OPIS"};
    Tag isplate{this, "ISPLATE", sifra, godina};
};

struct KARTICA : ISPLATE {
    Number saldo{this, "SALDO_POSLE_STAVKE", 8, 2};
    Number preSaldo{this, "SALDO_POSLE_prethodne", 8, 2};
    Tag poGodini{this, "PO_GODINI_I_SALDU", godina, saldo};
    Tag unazad{this, "PO_GODINI_UNAZAD", godina, preSaldo, descending};
};

struct GODINE : Table<GODINE> {
    Number godina{this, "GODINA", 4};
    Text naziv{this, "NAZIV", 5};
    Number sati{this, "SATI", 3};
    Number iznos{this, "IZNOS", 10, 2};
    Tag key{this, "KEY", godina};
    Tag poNazivu{this, "A_NAZIV", naziv};
};

struct WorkTables : testing::Test {
    WorkTables()
    {
        for (const auto& [code, year, name, amount] :
             {std::tuple{"A", 2025, "prva", 10.25}, {"B", 2024, "druga", 20}, {"C", 2025, "treca", 0.5}}) {
            stored.leave();
            stored.sifra = code;
            stored.godina = year;
            stored.naziv = name;
            stored.sati = 8;
            stored.iznos = amount;
            stored.opis = QString(name).repeated(100);
            stored.append();
        }
    }

    template <class... Fields> static QString shown(AnyTable& table, const Fields&... fields)
    {
        QStringList all;
        for (bool on = table.first(); on; on = table.next())
            all += QStringList{fields.value().toString()...}.join(' ');
        return all.join(", ");
    }

    EmptyTables<ISPLATE> data;
    Open<ISPLATE> stored{data};
};

} // namespace

TEST_F(WorkTables, extendAStoredTable)
{
    Work<KARTICA> card;
    double saldo = 0;
    card.fill(stored.rows(), [&] {
        card.preSaldo = saldo;
        card.saldo = saldo += card.iznos;
    });
    EXPECT_EQ(shown(card, card.sifra, card.saldo), "B 30.25, A 10.25, C 30.75");
    card.setOrder(card.unazad);
    EXPECT_EQ(shown(card, card.sifra), "C, A, B");
    for (auto& row : card.range(2025)) {
        row.opis = QString::number(row.saldo);
        row.store();
    }
    card.setOrder(card.isplate);
    EXPECT_EQ(shown(card, card.opis), "10.25, " + QString("druga").repeated(100) + ", 30.75");

    card.setOrder([&] { return card.naziv.bytes(); }, [&] { return card.iznos > 1; });
    card.newRow()->iznos = 2;
    EXPECT_EQ(shown(card, card.iznos), "2, 20, 10.25");
    card.first();
    card.erase();
    card.setOrder(card.isplate);

    Work<ISPLATE> copy;
    copy.fill(stored.range("B"));
    stored.follow(card, stored.isplate, card.sifra);
    copy.follow(stored, copy.isplate, stored.sifra);
    EXPECT_EQ(shown(card, stored.naziv, copy.naziv), "prva , druga druga, treca ");
}

TEST_F(WorkTables, totalByTheirKeyWhateverTheHandleShows)
{
    Work<GODINE> all, some;
    all.setOrder(all.poNazivu);
    all.setFilter([] { return false; });
    for (auto& line : stored.rows()) {
        all.addUp(line);
        some.addUp(line, some.iznos);
    }
    auto totals = all.again();
    EXPECT_EQ(shown(totals, totals.godina, totals.naziv, totals.sati, totals.iznos),
              "2024 druga 8 20, 2025 prva 16 10.75");
    EXPECT_EQ(shown(some, some.sati, some.iznos), "8 20, 8 10.75");

    totals.find(2024);
    totals.erase();
    stored.first();
    totals.rowFor(2024).addUp(stored);
    totals.rowFor(stored.godina)->iznos -= 0.75;
    EXPECT_EQ(shown(totals, totals.godina, totals.naziv, totals.iznos), "2024  10.25, 2025 prva 10");

    Work<ISPLATE> cut;
    EXPECT_TRUE(cut.rowFor("too long", 2024).isNew());
    EXPECT_FALSE(cut.rowFor("too long", 2024).isNew());
}

TEST_F(WorkTables, keepNoHalfOfAnAddition)
{
    Work<ISPLATE> totals;
    ISPLATE line;
    line.iznos = 1;
    line.sati = 600;
    totals.addUp(line);
    EXPECT_THROW(totals.addUp(line, totals.iznos, totals.sati), TableError);
    EXPECT_EQ(shown(totals, totals.iznos, totals.sati), "1 600");
}

TEST_F(WorkTables, refuseWhatWouldGoWrongSilently)
{
    struct TWICE : ISPLATE {
        Number more{this, "IZNOS", 12, 2};
    };
    EXPECT_THROW(Work<TWICE>(), std::logic_error);
    Work<KARTICA> card;
    EXPECT_THROW(card.rowFor(2024), std::logic_error);  // half a key
    EXPECT_THROW(card.addUp(stored), std::logic_error); // which has no balance
    EXPECT_THROW(card.rowFor(2024, 0).addUp(stored, stored.iznos), std::logic_error);
    EXPECT_THROW(card.pack(), std::logic_error);
    EXPECT_THROW(card.buildTags(), std::logic_error);
    card.iznos = 5;
    EXPECT_THROW(card.newRow(), std::logic_error); // not stored
}

TEST_F(WorkTables, shareRowsOnlyWithTheirOwnHandles)
{
    auto first = std::make_unique<Work<ISPLATE>>();
    Work<ISPLATE> other;
    auto second = first->again();
    first->newRow()->opis = "ostaje";
    ASSERT_TRUE(first->lock(0) && second.first() && second.lock(0));
    second.naziv = "drugi";
    second.store();
    first.reset();
    EXPECT_EQ(shown(second, second.naziv, second.opis), "drugi ostaje");
    EXPECT_EQ(other.count(), 0);
}

TEST_F(WorkTables, keepASecondHandleOnItsOwnRow)
{
    Work<GODINE> totals;
    totals.rowFor(2025)->iznos += 100;
    auto second = totals.again();
    ASSERT_TRUE(second.first());
    totals.rowFor(2025)->iznos += 10;
    second.iznos += 1;
    second.store();
    EXPECT_EQ(totals.iznos, 111);

    totals.removeAll();
    totals.rowFor(2026)->iznos += 5;
    second.sati = 8;
    EXPECT_THROW(second.store(), TableError);
    EXPECT_EQ(shown(second, second.godina, second.sati), "2026 0");
}

TEST_F(WorkTables, haveNoPartInAChange)
{
    Work<ISPLATE> copy;
    {
        const tables::Change takenBack(stored.path());
        stored.first();
        stored.erase();
        copy.fill(stored.rows());
    }
    EXPECT_EQ(shown(copy, copy.sifra), "B, C");
    EXPECT_EQ(shown(stored, stored.sifra), "A, B, C");
}

TEST(WorkTable, keepsManyKeysInOrderAlsoWhenFilledAnew)
{
    struct MNOGO : Table<MNOGO> {
        Text sifra{this, "SIFRA", 200}; // few of them fit into a page
        Number puta{this, "PUTA", 5};
        Tag key{this, "KEY", sifra};
    };
    Work<MNOGO> totals;
    std::mt19937 random(1);
    for (const int rows : {20'000, 50}) {
        totals.removeAll();
        std::map<QString, int> expected;
        for (int i = 0; i < rows; ++i) {
            const QString code = QString::number(random() % rows).repeated(40);
            totals.rowFor(code)->puta += 1;
            ++expected[code];
        }
        auto next = expected.begin();
        for (auto& total : totals.rows()) {
            ASSERT_NE(next, expected.end());
            ASSERT_EQ(std::pair(QString(total.sifra), total.puta.toInt()), std::pair(next->first, next->second));
            ++next;
        }
        EXPECT_EQ(next, expected.end());
    }
}

TEST_F(WorkTables, totalAndSortByNegativeKeys)
{
    Work<GODINE> totals;
    for (const int key : {-5, 20, -1, -5, 0, -10, -1})
        totals.rowFor(key)->sati += 1;
    EXPECT_EQ(shown(totals, totals.godina, totals.sati), "-10 1, -5 2, -1 2, 0 1, 20 1");
}
