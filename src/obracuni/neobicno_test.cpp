// What may be a slip in the header of a run: around New Year, or when a box was left empty.
#include "neobicno.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"

/// The relief is that of the year of the payout, the minimum that of the work, and meals are paid month after month.
TEST(UnusualHeader, DoesNotFitTheLastOne)
{
    const char *oldRelief = " por_oslob=28423 dop_donji=45950 dop_gornji=656425", *oldMinimum = " nmz=337",
               *newRelief = " por_oslob=34221 dop_donji=51297 dop_gornji=732820", *newMinimum = " nmz=371";
    const QString november = "godina=2025 mesec=11 datdok=2025-12-05",
                  december = "godina=2025 mesec=12 datdok=", january = "godina=2026 mesec=01 datdok=2026-02-05";
    const struct {
        QString before, run, fault; ///< the firm's last run, the one that is typed, and how the question begins
    } cases[] = {
        {november + oldRelief + oldMinimum, december + "2025-12-31" + oldRelief + oldMinimum, ""},
        {november + oldRelief + oldMinimum, december + "2025-12-31" + newRelief + oldMinimum,
         "Poresko oslobodjenje i osnovice doprinosa nisu isti kao u isplati od 05.12.2025."},
        {november + oldRelief + oldMinimum, december + "2026-01-11" + oldRelief + oldMinimum,
         "Poresko oslobodjenje i osnovice doprinosa su isti kao u 2025. godini."},
        {november + oldRelief + oldMinimum, december + "2026-01-11" + newRelief + oldMinimum, ""},
        {november + oldRelief + oldMinimum, december + "2026-01-11" + newRelief + newMinimum,
         "Minimalna zarada nije ista kao u obracunu za 11.2025."},
        {december + "2026-01-11" + newRelief + oldMinimum, january + newRelief + newMinimum, ""},
        {december + "2026-01-11" + newRelief + oldMinimum, january + newRelief + oldMinimum,
         "Minimalna zarada je ista kao u obracunu za 12.2025."},
        {november + " top_dan=300", december + "2025-12-31",
         "Topli obrok nije unet, a u obracunu za 11.2025 je bio 300.00 na dan."},
        {november + " top_dan=300", december + "2025-12-20 dok=A", ""},
        {november, december + "2025-12-31", ""},
    };
    for (const auto& [before, typed, fault] : cases) {
        const EmptyTables<LD200> data;
        add<LD200>(data, {("ok=01 brdok=1 dok=K " + before).toLatin1().constData()});
        LD200 run;
        fill(run, "ok=01 brdok=1 dok=K deoplate=100 " + typed);
        const QString said = neobicnoZaglavlje(data, run).join('\n');
        EXPECT_EQ(said.section('\n', 0, 0), fault) << qPrintable(typed);
        run.brdok = 0; // new, with all boxes but that of the meals still closed
        EXPECT_EQ(neobicnoZaglavlje(data, run).join("").contains("Sacuvajte ga, pa"),
                  !fault.isEmpty() && !fault.startsWith("Topli obrok"));
    }
}
