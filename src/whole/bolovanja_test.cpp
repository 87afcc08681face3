// The printed forms for the funds and for single payments, over the sample's runs.
#include "libs/forms/form_name.h"
#include "libs/report/preview.h"
#include "office.h"
#include "platform/text/pictures.h"
#include "statutory_forms/naknade_fonda.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>

namespace
{

/// The pages that these keys bring to the screen.
QStringList pagesPreviewedBy(const QString& form, const QString& keys, const Argument& argument = {})
{
    QStringList pages;
    TestUser user;
    user.leaves = true;
    user.types(keys).does([&] {
        if (auto* preview = dynamic_cast<Preview*>(QApplication::activeModalWidget()))
            for (int page = 0; page < preview->document().pageCount(); ++page)
                pages += preview->document().text(page);
    });
    openForm(form, argument);
    EXPECT_EQ(user.read, QStringList());
    return pages;
}

} // namespace

TEST(Bolovanja, ThePrintsHoldWhatTheRunsAndPaymentsSay)
{
    const Office office(Office::everything);
    Open<LD200> run(office.data());
    run.last();
    Open<LD220> maternity(office.data());
    maternity.setFilter([&] { return maternity.ovp == ovpPorodilje; });
    ASSERT_TRUE(maternity.first());
    const double contributions = maternity.pio + maternity.zdravstvo + maternity.nezap;
    Open<KAD720> row(office.data());
    row.first();
    EXPECT_NEAR(row.dop, contributions, 1) << "as in the tax return";
    EXPECT_NEAR(row.porez, maternity.pu_porez, 1);

    const QString total = pictureOf(row.zaisplatu, u"999,999").trimmed();
    EXPECT_TRUE(pagesPreviewedBy("stampaj_nz1", "<Alt+E>", run).value(0).contains(total));
    EXPECT_TRUE(pagesPreviewedBy("pl_nz1", "<Up><Alt+E>").value(0).contains("Obrazac NZ-1")) << "also without lines";
    EXPECT_EQ(pagesPreviewedBy("opj001", "<F10><Alt+E>").value(0).count("\n2,000\n"), 2) << "its line, and the total";

    for (int more = 0; more < 10; ++more)
        row.append();
    const QStringList pages = pagesPreviewedBy("kad720", "2026<Enter>12<Enter><Alt+S><Alt+E>");
    ASSERT_EQ(pages.size(), 2);
    EXPECT_EQ(pages[0].count(total), 10);
    EXPECT_EQ(pages[1].count(total), 1);
}

TEST(Bolovanja, TheSampleHasThemAfterAMonthWithAHoliday)
{
    const Office office(Office::everything, 12, QDate(2026, 12, 20));
    EXPECT_TRUE(Open<KAD810>(office.data()).first());
}
