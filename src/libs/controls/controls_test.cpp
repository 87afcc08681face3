// What boxes make of the keys that people press.
#include "libs/forms/dialog.h"
#include "libs/look/complaint.h"
#include "platform/tables/rows/row.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QClipboard>
#include <QGuiApplication>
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

TEST(Box, storesWhatWasMeantOrKeepsTheUser)
{
    struct Values : Row {
        Number amount{this, "AMOUNT", 9, 2};
        Text name{this, "NAME", 5}, code{this, "CODE", 5}, password{this, "PASSWORD", 5}, letter{this, "LETTER", 1};
    };
    enum { amount, name, code, password, letter };
    const struct {
        int box;
        const char *keys, *clipboard;
        const char* text; ///< what is stored, or stays in the box
        const char* says = nullptr;
    } cases[] = {
        {amount, "1.500", "", "1500"},
        {amount, "<Ctrl+V>", "1.500\n", "1500"},
        {amount, "<Home>9", "", "9123.5"},
        {amount, "<End>7", "", "123.507", "Hiljade ili decimale?"},
        {amount, "1234567", "", "1234567", "prevelik"}, // the picture has room for it, the field has not
        {name, "Богољ", "", "Богољ", "predugacak"},
        {name, "<Ctrl+V>", "Petrovic", "Petrovic", "predugacak"},
        {name, "Peña", "", "Peña", "\"ñ\""},
        {code, "<Ctrl+V>", "žiња", "ŽINJA"},
        {password, "шума", "", "шума", "latinicom"},
        {letter, "ž", "", "Z"},
        {letter, "š", "", "S", "Dozvoljeno je: M, Z"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.text);
        Values row;
        row.amount = 123.5;
        Dialog form;
        Box* boxes[] = {&form.box("", row.amount).picture("99,999,999.99"), &form.box("", row.name),
                        &form.box("", row.code).capitals(), &form.box("", row.password).stars(),
                        &form.box("", row.letter).oneOf({"M", "Z"}).zahtevaj_enter()};
        Box& box = *boxes[each.box];
        QGuiApplication::clipboard()->setText(each.clipboard);
        TestUser user;
        user.does([&] { box.setFocus(); }).types(each.keys).types("<PgDown>");
        if (each.says) {
            user.does([&] {
                EXPECT_TRUE(box.hasFocus());
                EXPECT_EQ(box.text(), each.text);
                EXPECT_TRUE(complaintIn(form).contains(each.says)) << complaintIn(form).toStdString();
            });
            user.types("<Esc>");
        }
        EXPECT_EQ(form.exec(), !each.says);
        if (!each.says) {
            EXPECT_EQ(box.field()->value().toString(), each.text);
        }
    }
}

TEST(Box, saysWhyItIsNotLeftForAsLongAsItIsNot)
{
    Payment row;
    Dialog form;
    form.box("Oblik", row.letter).oneOf({"A", "B"}).zahtevaj_enter();
    auto& amount = form.box("Iznos", row.amount).check([&] { return row.amount > 0; }); // it forgets to say why
    TestUser user;
    const auto reads = [&](const char* text) { return [&form, text] { EXPECT_EQ(complaintIn(form), text); }; };
    user.types("x").does([&] {
        QTest::mouseClick(form.windowHandle(), Qt::LeftButton, {}, amount.mapTo(&form, amount.rect().center()));
    });
    user.does(reads("Dozvoljeno je: A, B")).types("b<Enter>").does(reads(""));
    user.types("<PgDown>").does(reads("Proverite ovo polje")).types("5<PgDown>");
    EXPECT_TRUE(form.exec());
}

TEST(Box, typesWithAltGrAndNotWithAlt)
{
    struct : Row {
        Text mail{this, "MAIL", 10};
    } row;
    Dialog form;
    auto& box = form.box("e-mail", row.mail);
    TestUser user;
    user.does([&] {
        QTest::sendKeyEvent(QTest::Click, &box, Qt::Key_V, "v", Qt::AltModifier);
        QTest::sendKeyEvent(QTest::Click, &box, Qt::Key_At, "@", Qt::GroupSwitchModifier);
        QTest::sendKeyEvent(QTest::Click, &box, Qt::Key_K, "ł", Qt::AltModifier | Qt::ControlModifier);
    });
    user.types("<PgDown>");
    form.exec();
    EXPECT_EQ(row.mail, "@ł");
}

TEST(Note, storesLatinLettersAndRefusesForeignOnes)
{
    struct : Row {
        Memo text{this, "TEXT"};
    } row;
    Dialog form;
    form.note("Napomena", row.text);
    TestUser user;
    user.types("Њ я ш<PgDown>ja<PgDown>"); // the foreign one is marked
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(QString(row.text), "Nj ja š");
}

TEST(Box, isMarkedWhenItIsEntered)
{
    for (const char* before : {"", "<Enter>"}) { // the click finds the focus there already
        Payment row;
        row.letter = "A";
        row.amount = 1234.5;
        Dialog form;
        form.box("Oblik", row.letter);
        auto& amount = form.box("Iznos", row.amount);
        TestUser user;
        const auto clicks = [&] {
            QTest::mouseClick(form.windowHandle(), Qt::LeftButton, {}, amount.geometry().center());
        };
        user.types(before).does(clicks).types("7").does([&] { EXPECT_EQ(amount.text(), "7"); });
        user.types("5").does(clicks).types("<Home>1<PgDown>");
        EXPECT_TRUE(form.exec());
        EXPECT_EQ(row.amount, 175);
    }
}

TEST(Options, ofOneFieldAreOneChoice)
{
    PaymentForm form;
    TestUser user;
    user.types("<Right>").does([&] { EXPECT_EQ(form.row.kind, 2); });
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

TEST(Choice, isMadeByNumberOrFirstLetters)
{
    const std::vector<Option> entries{{"01", "01.Januar"},   {"05", "05.Maj"},    {"10", "10.Oktobar"},
                                      {"12", "12.Decembar"}, {"A", "Akontacija"}, {"S", "Šegrt"},
                                      {"Z", "Zena"},         {"Z2", "Žena"},      {"170", "170  Nis"},
                                      {"8a", "8a  Opis"},    {"8b", "8b  Opis"}};
    const std::pair<const char*, const char*> cases[] = {
        {"1", "01"}, {"12", "12"}, {"15", "05"}, {"05", "05"}, {"17", "170"}, {"8b", "8b"},
        {"s", "S"},  {"Ж", "Z2"},  {"z", "Z"},   {"zz", "Z2"}, {"ax", "A"},   {"x", "10"},
    };
    for (const auto& [keys, value] : cases)
        for (const QString open : {"", "<F4>"}) {
            struct : Row {
                Text value{this, "VALUE", 3};
            } row;
            row.value = "10";
            Dialog form;
            form.choice("Izbor", row.value, entries);
            TestUser user;
            user.types(open + keys + (open.isEmpty() ? "" : "<Enter>")).types("<PgDown>");
            form.exec();
            EXPECT_EQ(row.value, value) << keys << open.toStdString();
        }
}

TEST(Choice, joinsDigitsHoweverSlowlyUntilItIsLeft)
{
    struct : Row {
        Text value{this, "VALUE", 2};
    } row;
    Dialog form;
    form.choice("Mesec", row.value, {{"01", "01.Januar"}, {"02", "02.Februar"}, {"12", "12.Decembar"}});
    form.choice("Drugi", row.value, {});
    TestUser user;
    const auto waits = [] { QTest::qSleep(QApplication::keyboardInputInterval() + 1); };
    user.types("1").does(waits).types("2").does([&] { EXPECT_EQ(row.value, "12"); });
    user.types("1<Down><Up>2").does([&] { EXPECT_EQ(row.value, "02"); }).types("<PgDown>");
    form.exec();
}

TEST(Controls, areWalkedThroughAndNotChangedByUpAndDown)
{
    Payment row;
    Memo text(&row, "TEXT");
    row.kind = 2;
    row.letter = "B";
    Dialog form;
    form.page("Prva");
    form.options("Iznos", row.kind, {{1, "Prvi"}, {2, "Drugi"}, {3, "Treci"}});
    form.choice("Oblik", row.letter, {{"A", "A"}, {"B", "B"}, {"C", "C"}});
    form.page("Druga");
    form.note("Napomena", text);
    form.tick("Placeno", row.isPaid);
    TestUser user;
    QString way;
    for (const char* key : {"<Down>", "<Down>", "<Down>", "<Up>", "<Up>", "<Up>"})
        user.types(key).does([&] {
            for (int i = 0; i < 4; ++i)
                if (form.controls()[i]->widget()->hasFocus())
                    way += QString::number(i);
        });
    user.types("<PgDown>");
    form.exec();
    EXPECT_EQ(way, "123210");
    EXPECT_EQ(row.kind, 2);
    EXPECT_EQ(row.letter, "B");
}

TEST(Dialog, pressesTheButtonOfALetterBeforeTheNextKeyComes)
{
    Dialog form;
    int presses = 0;
    form.button("Racunaj", "ok", [&] { ++presses; });
    TestUser user;
    user.does([&] {
        QTest::keyClick(form.windowHandle(), Qt::Key_R, Qt::AltModifier);
        EXPECT_EQ(presses, 1);
    });
    user.types("<Esc>");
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

TEST(Boxes, lettersOfLabelsOutliveWhatLaidThemOut)
{
    Payment row;
    Dialog form, other;
    form.box("Vrsta", row.kind);
    std::optional<Boxes> panel(std::in_place, static_cast<Form&>(form), &form.put({}, new QWidget));
    panel->box("Iznos", row.amount);
    panel->box("&Oblik", row.letter);
    panel.emplace(static_cast<Form&>(other));
    TestUser user;
    user.types("<Alt+O>B<PgDown>");
    form.exec();
    EXPECT_EQ(QString(row.letter), "B");
}
