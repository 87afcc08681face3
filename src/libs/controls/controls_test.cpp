#include "libs/forms/dialog.h"
#include "platform/tables/rows/row.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QClipboard>
#include <QRadioButton>
#include <QTest>

namespace
{

struct Payment : Row {
    Number kind{this, "KIND", 1};
    Number amount{this, "AMOUNT", 8, 2};
    Text letter{this, "LETTER", 1};
    YesNo isPaid{this, "ISPAID"};
};

class PaymentForm : public Dialog
{
public:
    PaymentForm()
    {
        row.kind = 1;
        options("Iznos", row.kind, {{1, "Nekorigovan"}, {2, "Korigovan"}});
        options({}, row.kind, {{3, "Fiksni"}});
        beside().box({}, row.amount).shownIf([this] { return row.kind == 3; });
        options("Oblik", row.letter, {{"A", "A"}, {"B", "B"}, {"C", "C"}});
        tick("Placeno", row.isPaid);
    }
    Payment row;
};

} // namespace

TEST(Box, takesDatesAsPeopleTypeThem)
{
    const struct {
        const char* keys;
        QDate day;
    } cases[] = {
        {"05032024", {2024, 3, 5}},
        {"05.03.2024", {2024, 3, 5}},
        {"5.3.2024", {2024, 3, 5}},
        {"050324", {2024, 3, 5}},
        {"050390", {1990, 3, 5}},
        {"050<Backspace><Backspace>032024", {2024, 3, 5}}, // the point that came by itself, too
        {"0503<Backspace><Backspace>42024", {2024, 4, 5}},
    };
    for (const auto& each : cases) {
        struct : Row {
            Date day{this, "DAY"};
        } row;
        Dialog form;
        form.box("Datum", row.day);
        TestUser user;
        user.types(each.keys).types("<PgDown>");
        form.exec();
        EXPECT_EQ(QDate(row.day), each.day) << each.keys;
    }
}

TEST(Box, takesNumbersAsOtherProgramsWriteThem)
{
    const std::pair<const char*, double> cases[] = {{"1500,50", 1500.5},  {"1.500,50", 1500.5},   {"1,500.50", 1500.5},
                                                    {"1.500", 1500},      {"1.234.567", 1234567}, {" 12.5 din", 12.5},
                                                    {"-1 500,5", -1500.5}};
    for (const auto& [text, amount] : cases) {
        struct : Row {
            Number amount{this, "AMOUNT", 12, 2};
        } row;
        Dialog form;
        form.box("Iznos", row.amount);
        QGuiApplication::clipboard()->setText(text);
        TestUser user;
        user.types("<Ctrl+V><PgDown>");
        form.exec();
        EXPECT_EQ(double(row.amount), amount) << text;
    }
}

TEST(Box, makesCapitalsOfWhatIsPasted)
{
    struct : Row {
        Text code{this, "CODE", 10};
    } row;
    Dialog form;
    form.box("Sifra", row.code).capitals();
    QGuiApplication::clipboard()->setText("živka");
    TestUser user;
    user.types("<Ctrl+V><PgDown>");
    form.exec();
    EXPECT_EQ(row.code, "ŽIVKA");
}

TEST(Box, isMarkedWhenItIsEntered)
{
    Payment row;
    row.letter = "A";
    row.amount = 1234.5;
    Dialog form;
    form.box("Oblik", row.letter);
    auto& amount = form.box("Iznos", row.amount);
    TestUser user;
    const auto clicks = [&] { QTest::mouseClick(form.windowHandle(), Qt::LeftButton, {}, amount.geometry().center()); };
    user.does(clicks).types("7").does([&] { EXPECT_EQ(amount.text(), "7"); });
    user.types("5").does(clicks).types("<Home>1<PgDown>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(row.amount, 175);
}

TEST(Options, ofOneFieldAreOneChoice)
{
    PaymentForm form;
    TestUser user;
    user.types("<Down>").does([&] { EXPECT_EQ(form.row.kind, 2); });
    user.does([&] {
        auto* last = form.findChildren<QRadioButton*>()[2];
        QTest::mouseClick(last, Qt::LeftButton, {}, {5, last->height() / 2});
    });
    user.types("150<Enter><Space><Right><Enter><Enter>"); // who picks with the mouse stands in the next box
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(form.row.kind, 3);
    EXPECT_EQ(form.row.amount, 150);
    EXPECT_EQ(form.row.letter, "B");
}

TEST(Choice, opensForWhoeverWantsToPassItBy)
{
    Payment row;
    Dialog form;
    form.choice("Oblik", row.letter, {{"A", "A"}, {"B", "B"}}).needed();
    form.box("Iznos", row.amount);
    TestUser user;
    user.types("<Enter>").does([] { EXPECT_TRUE(QApplication::activePopupWidget()); }).types("<Esc><Esc>");
    form.exec();
}

TEST(Dialog, isNotSavedByAnArrowInItsLastBox)
{
    PaymentForm form;
    TestUser user;
    user.types("<Enter><Enter><Space><Right><Right><Right><Down><Space><Right><Down>").does([&] {
        EXPECT_TRUE(form.isVisible() && form.row.isPaid);
    });
    user.types("<Esc>");
    EXPECT_FALSE(form.exec());
}
