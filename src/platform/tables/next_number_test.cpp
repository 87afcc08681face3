// The number after the highest one.
#include "table.h"
#include "testing/empty_tables.h"
#include "testing/test_process.h"
#include <deque>

namespace
{

struct FAKTURE : Table<FAKTURE> {
    Text ok{this, "OK", 2};
    Number broj{this, "BROJ", 3};
    Text sifra{this, "SIFRA", 4};
    Tag fakture{this, "FAKTURE", ok, broj};
    Tag po_sifri{this, "PO_SIFRI", ok, sifra, descending};
};

} // namespace

TEST(NextNumber, FollowsTheHighestOfItsKind)
{
    const struct {
        const char *field, *there, *beginning, *next; ///< "x" marks an erased row; no `next` is a refusal
    } cases[] = {
        {"BROJ", "", "", "1"},
        {"BROJ", "1 10 5 x11", "", "11"},
        {"BROJ", "-10 4", "", "5"},
        {"BROJ", "999", "", nullptr},
        {"SIFRA", "", "", "0001"},
        {"SIFRA", "0099 A001 7", "", "0100"},
        {"SIFRA", "1107 1301", "12", "1201"},
        {"SIFRA", "1207 1301", "12", "1208"},
        {"SIFRA", "1299", "12", "1300"},
        {"SIFRA", "1299 1300", "12", nullptr},
        {"SIFRA", "", "1234", "1234"},
        {"SIFRA", "1234", "1234", "1235"},
        {"SIFRA", "9999", "", nullptr},
        {"SIFRA", "A999", "A", nullptr},
    };
    const EmptyTables<FAKTURE> data;
    Open<FAKTURE> table(data, AnyTable::exclusive);
    table.setFilter([] { return false; });
    for (const auto& [name, there, beginning, next] : cases) {
        SCOPED_TRACE(there);
        Field& field = *table.field(name);
        table.removeAll();
        table.ok = "02";
        field.set("500");
        table.append();
        table.ok = "01";
        for (QString value : QString(there).split(' ', Qt::SkipEmptyParts)) {
            field.set(QString(value).remove('x'));
            table.append();
            if (value.startsWith('x'))
                table.erase();
        }
        const auto before = table.rowCount();
        try {
            table.appendNumbered(&field == &table.broj ? table.fakture : table.po_sifri, field, beginning);
            table.reread();
            EXPECT_STREQ(qPrintable(field.value().toString()), next);
        } catch (const TableError& error) {
            EXPECT_TRUE(!next && error.code == TableError::noNumberLeft && table.rowCount() == before);
        }
    }
}

TEST(NextNumber, IsNeverGivenTwice)
{
    constexpr int stations = 4, each = 50;
    const EmptyTables<FAKTURE> data;
    {
        std::deque<TestProcess> all;
        for (int i = 0; i < stations; ++i)
            all.emplace_back([&](TestProcess& test) {
                Open<FAKTURE> table(data);
                test.hear();
                for (int row = 0; row < each; ++row)
                    table.appendNumbered(table.fakture, table.broj);
            });
        for (auto& station : all)
            station.tell(1);
    }
    Open<FAKTURE> table(data);
    int count = 0;
    for (auto& row : table.rows())
        ASSERT_EQ(row.broj, ++count);
    EXPECT_EQ(count, stations * each);
}
