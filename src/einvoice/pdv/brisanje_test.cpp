// What leaves the VAT books with a document, and what stays.
#include "brisanje.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "schema/einvoice.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

struct VatDeletion : testing::Test {
    EmptyTables<PDV510, PDV520, PDV530, PDV5300, PDV710, PDV730> data;

    /// The rows that are left, by their numbers.
    template <class Type> QString left()
    {
        Open<Type> table(data);
        table.setOrderOfEntry();
        QString numbers;
        for (const auto& row : table.rows())
            numbers += QString::number(row.rowNumber());
        return numbers;
    }
};

} // namespace

TEST_F(VatDeletion, TakesOnlyTheRowsThatAreNamed)
{
    for (const QVariantMap& row : QList<QVariantMap>{{{"VP", 29}, {"BRDOK", 7}},
                                                     {{"VP", 29}, {"BRDOK", 7}, {"ORG", "001"}},
                                                     {{"VD", "100"}, {"NALOG", 15}},
                                                     {{"VD", "100"}, {"NALOG", 15}, {"OK", "02"}},
                                                     {{"VD", "100"}},
                                                     {{"NALOG", 15}}})
        addRow<PDV520>(data, row), addRow<PDV710>(data, row);
    values().cuser = "ANA";
    for (const auto ofAdvance : {BrisiPdv520AV, BrisiPdv710AV})
        ofAdvance(data, "01", 0, 0), ofAdvance(data, "01", 29, 7);
    for (const auto ofJournal : {BrisiPdv520, BrisiPdv710})
        ofJournal(data, "01", "100", 0), ofJournal(data, "01", "   ", 15), ofJournal(data, "01", "100", 15);
    EXPECT_EQ(left<PDV520>(), "2456");
    EXPECT_EQ(left<PDV710>(), "2456");
    EXPECT_EQ(files::load(PDV520::pathIn(data) + ".DBF", 1 << 20).count("ANA"), 2);
}

TEST_F(VatDeletion, KeepsACalculationThatWasSent)
{
    const QVariantMap journal{{"VD", "200"}, {"NALOG", 15}};
    addRow<PDV510>(data, journal), addRow<PDV530>(data, journal);
    addRow<PDV5300>(data, {{"VD", "200"}, {"NALOG", 15}, {"ERN_DOK_ID", 77}});
    addRow<PDV5300>(data, journal);
    EXPECT_EQ(BrisiPdv510(data, "01", "200", 15).size(), 1);
    EXPECT_EQ(left<PDV510>() + left<PDV530>() + left<PDV5300>(), "1");
}

TEST_F(VatDeletion, FollowsTheLinksOfAJournalWholeOrNotAtAll)
{
    for (const int number : {1, 2, 3}) {
        addRow<PDV730>(data, {{"VD", "200"}, {"NALOG", number == 3 ? 16 : 15}, {"DOK", "001"}, {"DOKBR", number}});
        addRow<PDV710>(data, {{"DOK", "001"}, {"DOKBR", number}});
    }
    Open<PDV710> held(data);
    ASSERT_TRUE(held.go(2) && held.lock());
    EXPECT_THROW(BrisiPdv730(data, "01", "200", 15), TableError);
    EXPECT_EQ(left<PDV730>() + left<PDV710>(), "123123");
    held.unlock();
    BrisiPdv730(data, "01", "200", 15);
    EXPECT_EQ(left<PDV730>() + left<PDV710>(), "33");
    BrisiPdv730_dok(data, "01", "001", 3);
    EXPECT_EQ(left<PDV730>() + left<PDV710>(), "");
}
