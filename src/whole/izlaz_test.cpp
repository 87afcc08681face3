// Ordinary months leave the house without a question.
#include "izlaz/izlaz.h"
#include "office.h"
#include "virmani/vir_prevoz.h"
#include "virmani/vir_resenja.h"
#include "virmani/vir_zarade.h"
#include <gtest/gtest.h>

TEST(Door, LetsOrdinaryMonthsPass)
{
    const Office office(Office::everything, 60);
    const Folder data = office.data();
    int asked = 0;
    const auto expectNone = [&](const Primedbe& found) {
        ++asked;
        EXPECT_EQ(found.tekst, QStringList());
    };
    const auto expectNoneOfOrders = [&](Nalozi&& orders) { expectNone(primedbe(data, orders)); };

    Open<LD200> runs(data);
    for (const auto& run : runs.rows()) {
        expectNone(primedbe(data, run, {.prijava = true, .isplate = true, .obustave = true}));
        if (!(run.ok == Sample::ok) || run.fond)
            continue;
        expectNoneOfOrders(Vir_por_i_dop(data, run));
        expectNoneOfOrders(Vir_banke_1(data, run));
        expectNoneOfOrders(Vir_obustave(data, run));
        expectNoneOfOrders(Vir_po_resenju(data, run));
    }
    Open<PPPPD10> headers(data);
    for (const auto& header : headers.rows())
        expectNone(primedbe(data, header));
    Open<LD830> commuting(data);
    for (const auto& run : commuting.rows())
        expectNoneOfOrders(Vir_prevoz(data, run, {}));
    EXPECT_GT(asked, 80);
}
