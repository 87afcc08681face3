// Forms filled by keys alone.
#include "dialog.h"
#include "libs/dialogs/door.h"
#include "platform/tables/rows/row.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QDeadlineTimer>
#include <QTest>

namespace
{

struct Wanted : Row {
    Text code{this, "CODE", 3};
    Number amount{this, "AMOUNT", 10, 2};
    Date day{this, "DAY"};
    YesNo more{this, "MORE"};
    Text extra{this, "EXTRA", 10};
};

class Entry : public Dialog
{
public:
    Entry()
        : Dialog("Unos")
    {
        box("Sifra", row.code).check([this] { return must(row.code != "999", "Nema te sifre!"); });
        box("Iznos", row.amount);
        box("Datum", row.day);
        tick("Jos", row.more);
        box("Dodatak", row.extra).shownIf(row.more);
    }
    Wanted row;
};

} // namespace

TEST(Dialog, isFilledByKeysAlone)
{
    Entry form;
    TestUser user;
    // A full box is left by itself. The comma of the numeric pad begins the decimals, and dates need no points.
    user.types("12a1234,5<Enter>31122024<Space><Enter>tekst<Enter>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(form.row.code, "12a");
    EXPECT_EQ(double(form.row.amount), 1234.5);
    EXPECT_EQ(QDate(form.row.day), QDate(2024, 12, 31));
    EXPECT_EQ(form.row.extra, "tekst");
}

TEST(Dialog, aRefusedBoxKeepsTheFocusAndEscGetsOut)
{
    Entry form;
    TestUser user;
    const auto code = [&] { EXPECT_EQ(form.focusWidget(), form.controls()[0]->widget()); };
    user.types("999").does(code).types("<PgDown>").does(code).types("<Tab>").does(code);
    user.does([&] {
            const auto* amount = form.controls()[1]->widget();
            QTest::mouseClick(form.windowHandle(), Qt::LeftButton, {}, amount->mapTo(&form, amount->rect().center()));
        })
        .does(code);
    user.types("<Esc>");
    EXPECT_FALSE(form.exec());
    EXPECT_EQ(user.read, QStringList(4, "Nema te sifre!"));

    Entry again;
    user.types("1<Enter><Enter>310224<Enter>");
    user.does([&] { EXPECT_EQ(again.focusWidget(), again.controls()[2]->widget()); });
    user.does([&] { QTest::mouseClick(&again, Qt::RightButton, {}, QPoint(1, 1)); });
    EXPECT_FALSE(again.exec());
}

TEST(Dialog, isNeitherLeftNorSavedByClicksOnItsControls)
{
    Entry form;
    auto& closed = form.box("Zatvoreno", form.row.extra).openIf(form.row.more);
    TestUser user;
    user.does([&] {
        for (QWidget* control : {form.controls()[3]->widget(), closed.widget()}) {
            const QPoint there = control->mapTo(&form, control->rect().center());
            QTest::mouseClick(form.windowHandle(), Qt::RightButton, {}, there);
            EXPECT_TRUE(form.isVisible());
        }
        QTest::mouseDClick(form.windowHandle(), Qt::LeftButton, {}, closed.mapTo(&form, closed.rect().center()));
        EXPECT_TRUE(form.isVisible());
    });
    user.types("<Esc>");
    EXPECT_FALSE(form.exec());
}

TEST(Dialog, followsAValueThatWasRefusedAtFirst)
{
    Wanted row;
    Dialog form;
    form.box("Iznos", row.amount).check([] { return ask("Sigurno?"); }).then([&] { row.more = true; });
    TestUser user;
    user.says(1).says(0).types("5<Enter><Enter>");
    EXPECT_TRUE(form.exec());
    EXPECT_TRUE(row.more);
}

TEST(Dialog, anotherPageComesOnlyWhenTheBoxMayBeLeft)
{
    Wanted row;
    Dialog form;
    form.page("Prva");
    auto& day = form.box("Datum", row.day);
    form.page("Druga");
    auto& code = form.box("Sifra", row.code);
    TestUser user;
    user.types("3102<Ctrl+Tab>").does([&] { EXPECT_EQ(form.focusWidget(), &day); });
    user.types("<Backspace><Ctrl+Tab>").does([&] { EXPECT_EQ(form.focusWidget(), &code); }).types("<Esc>");
    form.exec();
}

TEST(Dialog, givesTheEnterBehindAFullBoxToThatBox)
{
    Wanted row;
    Dialog form;
    form.page("Prva");
    form.box("Sifra", row.code);
    form.page("Druga");
    form.box("Iznos", row.amount);
    form.box("Datum", row.day);
    TestUser user;
    user.types("123<Enter>5<Enter>01012027.<Tab>"); // in the last box it saves
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(row.amount, 5);

    user.types("123").does([] { QTest::qSleep(1600); }).types("<Enter>01012027"); // he has seen where he is by now
    user.does([&] { EXPECT_EQ(row.day, QDate(2027, 1, 1)); }).types("<Esc>");
    form.exec();
}

TEST(Dialog, asksWhatAChangeHasOpenedWhenItIsSaved)
{
    Wanted row;
    Dialog form;
    const auto never = [] { return must(false, "Unesite sifru!"); };
    form.tick("Jos", row.more);
    form.box("Sifra", row.code).check(never); // was there all along
    form.box("Datum", row.day).shownIf(row.more);
    form.box("Iznos", row.amount).openIf(row.more).check([&] { return must(row.amount > 0, "Unesite iznos!"); });
    TestUser user;
    user.types("<Space><Space><PgDown>");
    EXPECT_TRUE(form.exec()) << "it is closed again";
    user.types("<Space><PgDown>7<PgDown>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(row.amount, 7);
    EXPECT_EQ(user.read, QStringList{"Unesite iznos!"});
}

TEST(Form, getsNoKeyOfTheTestUserWhileItWorksAndRepaints)
{
    QStringList done;
    Form form;
    form.key(Qt::Key_F5, [&] {
        done += "begun";
        for (const QDeadlineTimer end(50); !end.hasExpired();) // as a call to a server waits
            QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
        done += "ended";
    });
    TestUser user;
    user.types("<F5><F5><Esc>");
    form.exec();
    EXPECT_EQ(done.join(' '), "begun ended begun ended");
}

TEST(Form, dropsKeysThatWaitedWhileTheProgramWasBusy)
{
    Entry form;
    TestUser user;
    const auto press = [&](const char* sign, quint64 pressedAt) {
        QKeyEvent key(QEvent::KeyPress, sign[0], Qt::NoModifier, sign);
        key.setTimestamp(pressedAt);
        QApplication::sendEvent(form.focusWidget(), &key);
    };
    user.does([&] {
        const quint64 now = QDeadlineTimer::current().deadline();
        press("1", now);
        press("2", now - 2000);
        press("3", now);
    });
    user.types("<PgDown>");
    form.exec();
    EXPECT_EQ(form.row.code, "13");
}
