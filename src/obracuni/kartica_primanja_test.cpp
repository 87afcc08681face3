// Which lines stand on a worker's card.
#include "kartica_primanja.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(IncomeCard, HasTheLastPayoutOfEachMonthInTheYearInWhichItWasPaid)
{
    const EmptyTables<LD200, LD210, LD220> data;
    Open<LD200> run(data);
    Open<LD210> line(data);
    for (const QString values : {
             "godina=2023 mesec=12 brdok=1 dok=A datdok=2023-12-20",
             "godina=2023 mesec=12 brdok=2 dok=K datdok=2024-01-10",
             "godina=2024 mesec=03 brdok=1 dok=A datdok=2024-03-20",
             "godina=2024 mesec=03 brdok=2 dok=B datdok=2024-04-01",
             "godina=2024 mesec=03 brdok=3 dok=K datdok=2024-04-05",
             "godina=2024 mesec=03 brdok=4 dok=P datdok=2024-04-06",
             "godina=2024 mesec=04 brdok=1 dok=A datdok=2024-04-20",
             "godina=2024 mesec=04 brdok=2 dok=K datdok=2024-05-05 sifra=2",
             "godina=2024 mesec=05 brdok=1 dok=I datdok=2024-06-05",
             "godina=2025 mesec=06 brdok=1 dok=K datdok=2025-07-05",
             "godina=2025 mesec=06 brdok=2 dok=K datdok=2025-07-25",
             "godina=2025 mesec=07 brdok=1 dok=A datdok=2025-07-20",
             "godina=2025 mesec=07 brdok=2 dok=K datdok=2025-08-30",
             "godina=2025 mesec=08 brdok=1 dok=K datdok=2025-09-01",
             "godina=2025 mesec=08 brdok=2 dok=K datdok=2025-09-05",
             "godina=2025 mesec=09 brdok=1 dok=K datdok=2025-10-01",
             "godina=2025 mesec=09 brdok=2 dok=K datdok=2025-10-05",
         }) {
        line.blank();
        fill(line, "ok=01 sifra=1 " + values);
        run.take(line);
        run.append();
        line.datdok = QDate(2020, 1, 1);
        line.append();
    }
    add<LD220>(data, {"ok=01 sifra=1 godina=2025 mesec=08 brdok=1 sifplac=204000",
                      "ok=01 sifra=1 godina=2025 mesec=09 brdok=1 sifplac=204000",
                      "ok=01 sifra=1 godina=2025 mesec=09 brdok=2 sifplac=204000"});
    for (const auto& [month, brdok, kind] :
         {std::tuple("06", 2, "fond=1"), {"07", 2, "bezisplate=D"}, {"08", 1, "fond=1"}, {"09", 1, "fond=1"}}) {
        run.find("01", 2025, month, brdok);
        fill(run, kind);
        run.store();
    }
    const auto cardOf = [&](int year) {
        Work<KARTICA_PR> card;
        fillKarticaPrimanja(card, data, "01", "1", year);
        QStringList lines;
        for (auto& row : card.rows())
            lines << row.mesec + row.dok + QDate(row.datdok).toString(" d.M.");
        return lines.join(", ");
    };

    ASSERT_TRUE(line.find("01", 2024, "03", 3) && line.lock()) << "somebody is changing this one";
    EXPECT_EQ(cardOf(2024), "12K 10.1., 03B 1.4., 03K 5.4., 03P 6.4., 04A 20.4.");
    EXPECT_EQ(cardOf(2023), "") << "the advance is part of what was paid in January";
    EXPECT_EQ(cardOf(2025), "06K 5.7., 06K 25.7., 07A 20.7., 07K 30.8., 08K 1.9., 08K 5.9., 09K 5.10.")
        << "only the last second run holds the first";

    line.unlock();
    cardOf(2024);
    line.reread();
    EXPECT_ROW("datdok=2024-04-05", line);
    const auto changes = line.changes();
    cardOf(2024);
    EXPECT_EQ(line.changes(), changes) << "dates that are right are not written again";
}
