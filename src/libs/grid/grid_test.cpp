// The grid follows its table and its user.
#include "export.h"
#include "grid.h"
#include "libs/dialogs/multiselekt.h"
#include "libs/dialogs/uzmi_sifru.h"
#include "libs/forms/browse_form.h"
#include "platform/tables/change.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <map>
#include <QApplication>
#include <QPushButton>
#include <QScrollBar>
#include <QTest>

namespace
{

class Municipalities : public BrowseForm<KAD250>
{
public:
    Municipalities()
        : BrowseForm("OPSTINE")
    {
        column(table.ops, "Sifra");
        column(table.naziv, "Naziv");
        column("Broj", [this] { return QString(table.ops).toDouble(); });
        column("Novo", [this] { return QString(table.naziv).startsWith("Novi"); });
    }
    using BrowseForm::table;
    using GridForm::below;
    using GridForm::grid;
    using GridForm::onlyIf;
    using GridForm::run;

    QString here() const { return table.ops; }
    QString around()
    {
        const auto row = table.rowNumber();
        const auto beside = [&](auto step) {
            const QString code = (table.*step)() ? here() : QString();
            table.go(row);
            return code;
        };
        const QString above = beside(&AnyTable::previous), below = beside(&AnyTable::next);
        return above + ' ' + here() + ' ' + below;
    }
};

} // namespace

/// Codes 001 to 500; every fifth name is "Novi ..." with the code turned round.
class GridTest : public testing::Test
{
protected:
    GridTest()
    {
        values().blank();
        values().data = data;
        Open<KAD250> table(data);
        tables::Change change(table.path());
        for (int i = 1; i <= 500; ++i) {
            table.leave();
            table.ops = QString("%1").arg(i, 3, 10, QChar('0'));
            table.naziv = i % 5 ? QString("Mesto %1").arg(999 - i) : QString("Novi %1").arg(i);
            table.append();
        }
        change.commit();
    }

    EmptyTables<KAD250> data;
    TestUser user;
};

TEST_F(GridTest, standsWhereTheTableStands)
{
    Municipalities form;
    const auto at = [&](const char* code) { user.does([&form, code] { EXPECT_EQ(form.here(), code); }); };
    user.types("<Down><Down>"), at("003");
    user.types("<Ctrl+End>"), at("500");
    user.types("<Down>"), at("500");
    user.types("<Up>"), at("499");
    user.types("<Ctrl+Home><Up>"), at("001");
    user.types("<End>"), at("500");
    user.types("<Home>"), at("001");
    user.does([&] { form.grid().verticalScrollBar()->setValue(form.grid().verticalScrollBar()->maximum()); }),
        at("500");
    user.types("<Esc>");
    form.exec();
}

TEST_F(GridTest, hasAScrollBarThatGoesOnFromWhereTheKeysLedAndLeavesWithTheRows)
{
    Municipalities form;
    QScrollBar* bar = form.grid().verticalScrollBar();
    user.types("<PgDown>").does([&] {
        const QString before = form.here();
        bar->triggerAction(QScrollBar::SliderSingleStepSub);
        EXPECT_EQ(form.here(), before) << "it is still in view";
        EXPECT_TRUE(bar->isVisible());
        form.run([&] { form.onlyIf([&] { return form.here() < "004"; }); });
    });
    user.does([&] { EXPECT_FALSE(bar->isVisible()); }).types("<Esc>");
    form.exec();
}

TEST_F(GridTest, showsWhatOthersChangedWhenItIsActiveAgain)
{
    // Each case finds the table as the one before has left it.
    using Names = std::map<QString, QString>; // by code; none is a row deleted
    const struct {
        bool isSorted;
        const char* keys;
        Names changes;
        const char* seen; // the row above, the current one, the one below
    } cases[] = {
        {false, "<Down><Down>", {{"003", ""}, {"004", ""}}, "002 005 006"},
        {false, "<Ctrl+End>", {{"500", ""}}, "498 499 "},
        // By name there are: 499 Mesto 500, 498 Mesto 501, 497 Mesto 502, 496 Mesto 503.
        {true, "<Down>", {{"501", "Mesto 500a"}, {"001", "Mesto 501a"}}, "501 498 001"},
        {true, "<Down>", {{"501", "Mesto 502a"}}, "497 501 496"},
        {true, "<Down>", {{"498", ""}}, "499 001 497"},
        // The filter keeps every fifth.
        {false, "<Ctrl+F><Down><Enter>novi<PgDown><Down>", {{"010", "Stari"}, {"006", "Novi"}}, "006 015 020"},
        {true, "<Ctrl+F><Down><Enter>novi<PgDown><Down><Down>", {{"105", "Stari"}}, "100 110 115"},
    };
    Open<KAD250> elsewhere(data);
    for (const auto& each : cases) {
        Municipalities form;
        if (each.isSorted)
            user.does([&] { form.grid().headerClicked(2); });
        QWidget otherProgram;
        user.types(each.keys).does([&] {
            QApplication::setActiveWindow(&otherProgram);
            for (const auto& [code, name] : each.changes) {
                const bool isThere = elsewhere.find(code);
                elsewhere.ops = code;
                elsewhere.naziv = name;
                isThere ? elsewhere.store() : elsewhere.append();
                if (name.isEmpty())
                    elsewhere.erase();
            }
            QApplication::setActiveWindow(&form);
            EXPECT_EQ(form.around(), QString(each.seen));
        });
        user.types("<Esc>");
        form.exec();
    }
}

TEST_F(GridTest, staysOnItsRowWhileSomethingIsDoneWithIt)
{
    Municipalities form;
    user.does([&] {
        form.run([&] {
            Open<KAD250> elsewhere(data);
            elsewhere.first();
            elsewhere.erase();
            QWidget question;
            QApplication::setActiveWindow(&question);
            QApplication::setActiveWindow(&form);
            EXPECT_EQ(form.here(), "001");
        });
        EXPECT_EQ(form.here(), "002");
    });
    user.types("<Esc>");
    form.exec();
}

/// Whether the first and the last digit of a value can be seen: the picture changes with them.
static std::pair<bool, bool> endsInSight(const QVariantList& sameFirstLast, std::function<QImage(QVariant)> picture)
{
    const QImage same = picture(sameFirstLast[0]);
    return {picture(sameFirstLast[1]) != same, picture(sameFirstLast[2]) != same};
}

TEST_F(GridTest, showsAFigureWholeOrNotAtAll)
{
    const QVariantList figures[] = {{182000.0, 282000.0, 182000.01},
                                    {QDate(2024, 1, 12), QDate(2024, 1, 22), QDate(2025, 1, 12)},
                                    {"160-5555-33", "260-5555-33", "160-5555-34"}};
    Open<KAD250> table(data);
    for (const auto& figure : figures) {
        QVariant value = 0.0;
        Grid grid(table);
        grid.column(table.ops, "Sifra");
        grid.column(table.naziv, "Naziv").width(40);
        grid.column("", [&] { return value; }).picture("999,999.99").width(3);
        grid.column(table.naziv, "Naziv").width(40);
        grid.freeze(1);
        grid.resize(250, 80);
        grid.setVisible(true);
        grid.reload();
        const auto isSeen = [&] {
            const auto [first, last] = endsInSight(figure, [&](const QVariant& other) {
                value = other;
                grid.reload();
                return grid.grab().toImage();
            });
            EXPECT_EQ(first, last) << figure[0].toString().toStdString();
            return first && last;
        };
        auto* bar = grid.horizontalScrollBar();
        int seenAt = 0;
        for (int x = 0; x < bar->maximum(); x += 15) { // it comes in at the right edge and goes under "Sifra"
            bar->setValue(x);
            if (isSeen() && !seenAt)
                seenAt = x;
        }
        ASSERT_TRUE(seenAt) << "its column has not grown";

        bar->setValue(seenAt + 30);
        QPoint border(grid.viewport()->width(), 5);
        while (border.x() > 0 && grid.viewport()->cursor() != Qt::SplitHCursor)
            QTest::mouseMove(grid.viewport(), border -= QPoint(1, 0));
        QTest::mousePress(grid.viewport(), Qt::LeftButton, {}, border);
        QTest::mouseMove(grid.viewport(), border - QPoint(30, 0));
        QTest::mouseRelease(grid.viewport(), Qt::LeftButton);
        EXPECT_FALSE(isSeen()) << "dragged narrow";
    }
}

TEST_F(GridTest, showsTheTotalsBelowItWhole)
{
    Municipalities form;
    QString total;
    for (int i = 0; i < 8; ++i)
        form.below().beside().display([] { return QString(); }, 14);
    form.below().beside().display([&] { return total; }, 5);
    user.does([&] {
        const auto ends = endsInSight({"1,182,000.00", "2,182,000.00", "1,182,000.01"}, [&](const QVariant& other) {
            total = other.toString();
            form.userrefresh();
            QApplication::sendPostedEvents();
            form.resize(1, 1);
            return form.grab().toImage();
        });
        EXPECT_EQ(ends, std::pair(true, true));
    });
    user.types("<Esc>");
    form.exec();
}

TEST_F(GridTest, sortsAndFiltersWhatTheFormShows)
{
    Municipalities form;
    form.onlyIf([&] { return form.here() > "490"; });
    QStringList seen;
    const auto look = [&] {
        user.does([&] {
            seen += QString();
            for (bool on = form.table.first(); on; on = form.table.next())
                seen.back() += form.here().right(2) + ' ';
            form.table.first();
        });
    };
    const auto sortByName = [&] { form.grid().headerClicked(2); };
    user.does(sortByName), look();
    user.does(sortByName), look();
    user.types("<Ctrl+F><Down><Down><Enter>493<Enter>496<Enter>"), look(); // numbers from ... to
    user.types("<Ctrl+F>"), look();
    user.types("<Ctrl+F><Down><Down><Down><Enter><Space><PgDown>"), look();
    user.types("<Ctrl+F><Ctrl+F><Down><PgDown>nema toga<PgDown>"), look(); // in the list it only chooses the column
    user.types("<Ctrl+F><Esc>");
    form.exec();
    const QString up = "99 98 97 96 94 93 92 91 95 00 ", down = "00 95 91 92 93 94 96 97 98 99 ";
    EXPECT_EQ(seen, (QStringList{up, down, "95 93 94 96 ", down, "00 95 ", down}));
    EXPECT_EQ(user.read, QStringList{"Nema podataka za prikazivanje !!!"});
}

TEST_F(GridTest, sortsByTheAlphabet)
{
    const QStringList names{"Crna Trava", "Čoka", "Ćuprija", "Despotovac", "Đala", "Senta", "Šid", "Zemun", "Žabalj"};
    Municipalities form;
    form.onlyIf([&] { return form.here() > "491"; });
    Open<KAD250> table(data);
    for (const QString& name : names) {
        name == names[0] ? table.last() : table.previous();
        table.naziv = name;
        table.store();
    }
    QStringList seen;
    user.does([&] {
        form.grid().headerClicked(2);
        for (bool on = form.table.first(); on; on = form.table.next())
            seen += form.table.naziv;
    });
    user.types("<Esc>");
    form.exec();
    EXPECT_EQ(seen, names);
}

TEST_F(GridTest, marksRowsByClicks)
{
    Municipalities form;
    auto& grid = form.grid();
    grid.marksRows = true;
    const auto click = [&](int row, Qt::KeyboardModifiers held) {
        user.does([&grid, row, held] {
            QTest::mouseClick(grid.viewport(), Qt::LeftButton, held, {20, grid.rowHeight() * (row + 1)});
        });
    };
    click(3, {}), click(7, Qt::ControlModifier), click(5, Qt::ShiftModifier);
    user.does([&] { EXPECT_EQ(grid.marked(), (std::set<quint32>{3, 5, 6, 7})); });
    click(2, {});
    user.does([&] { EXPECT_EQ(grid.marked(), std::set<quint32>{2}); }).types("<Esc>");
    form.exec();
}

TEST_F(GridTest, findsTheNextRowWithEachPress)
{
    Municipalities form;
    QStringList found;
    const auto note = [&] { found += form.here(); };
    user.types("<Ctrl+T><Down><Enter>NOVI 4<Enter>").does(note).types("<Enter>").does(note);
    user.types("NOVI 4<Enter>").does(note).types("<Esc><Esc>");
    form.exec();
    EXPECT_EQ(found, (QStringList{"040", "045", "040"}));
}

namespace
{

class Deductions : public BrowseForm<LD240>
{
public:
    Deductions()
        : BrowseForm("OBUSTAVE")
    {
        column(table.sifra, "RADNIK"); // the table has an index by it
        column(table.iznos, "IZNOS");
    }
    using BrowseForm::table;
    using GridForm::grid;
    using GridForm::only;
};

} // namespace

/// Three amounts of firm 01 and one of firm 02.
class DeductionsTest : public testing::Test
{
protected:
    DeductionsTest()
    {
        values().data = data;
        values().zok = "01";
        Open<LD240> lines(data);
        for (const auto& [firm, month, worker, amount] :
             {std::tuple{"01", "01", "3", 0}, {"01", "02", "1", -3}, {"01", "03", "2", 5}, {"02", "01", "2", 7}}) {
            lines.leave();
            lines.ok = firm;
            lines.mesec = month;
            lines.sifra = worker;
            lines.iznos = amount;
            lines.append();
        }
    }

    EmptyTables<LD240> data;
    TestUser user;
};

TEST_F(DeductionsTest, areSortedByAnyColumn)
{
    Deductions form;
    QStringList seen;
    const auto look = [&] {
        seen += QString();
        for (bool on = form.table.first(); on; on = form.table.next())
            seen.back() += form.table.sifra;
    };
    for (const int column : {1, 1, 2, 2, 1, 2})
        user.does([&, column] { form.grid().headerClicked(column); }).does(look);
    user.does([&] { form.only("01", 0, "02"); }).does(look).types("<Esc>"); // in the form's own order again
    form.exec();
    EXPECT_EQ(seen, (QStringList{"123", "321", "132", "231", "123", "132", "1"}));
}

TEST_F(DeductionsTest, haveStatisticsBehindTheirHeaders)
{
    Deductions form;
    QStringList told;
    user.types("<Down>").does([&] { form.grid().headerRightClicked(2); });
    user.does([&] {
            for (const auto* line : QApplication::activeModalWidget()->findChildren<QLineEdit*>())
                told += line->text();
        })
        .types("<Esc>");
    user.does([&] { form.grid().headerRightClicked(1); });
    user.does([&] { EXPECT_EQ(form.table.sifra, "1"); }).types("<Esc>");
    form.exec();
    // sum, average, largest, smallest, count, positive, negative, zero
    EXPECT_EQ(told, (QStringList{"2.00", "1", "5", "-3", "3", "1", "1", "1"}));
    EXPECT_EQ(user.read.last(), "Nije numericki podatak!");
}

TEST_F(GridTest, pickerSeeksWhatIsTyped)
{
    Open<KAD250> table(data);
    const std::vector<Column> columns{{table.ops, "sifra"}, {table.naziv, "naziv"}};
    user.types("12<Enter>");
    EXPECT_TRUE(UzmiSifru("Izbor opstine", table, columns));
    EXPECT_EQ(table.ops, "120");
    user.types("1<Tab>нови 35<Enter>"); // another column, another word
    EXPECT_TRUE(UzmiSifru("Izbor opstine", table, columns));
    EXPECT_EQ(table.ops, "035");
}

TEST_F(GridTest, pickerTakesNoRowForAWordThatNoneHas)
{
    Open<KAD250> table(data);
    for (const auto& [code, name] : {std::pair("901", "Cacak"), {"902", "Čačak"}, {"903", "Šid"}}) {
        table.leave();
        table.ops = code;
        table.naziv = name;
        table.append();
    }
    const std::vector<Column> columns{{table.naziv, "naziv"}, {table.ops, "sifra"}};
    const std::pair<QString, const char*> cases[] = {
        {"novi 5x<Enter><Esc>", nullptr},
        {"novi 5x<Enter><Backspace><Enter>", "005"},
        {"x<Enter><Up><Enter>", "001"}, // it means the marked row by now
        {"x<Down>sid<Enter>", "903"},   // and another word begins
        {"ca<Enter>", "901"},
        {"ča<Enter>", "902"},
        {"šid x<Enter><Backspace><Backspace><Enter>", "903"},
    };
    for (const auto& [keys, code] : cases) {
        user.types(keys);
        EXPECT_EQ(UzmiSifru("Izbor opstine", table, columns), code != nullptr) << keys.toStdString();
        if (code) {
            EXPECT_EQ(table.ops, code) << keys.toStdString();
        }
    }
}

TEST_F(GridTest, picksSeveralRows)
{
    Open<KAD250> table(data);
    std::set<quint32> chosen;
    user.types("<Ctrl+A><Ctrl+D><Enter><Space><Down><Space><Down><Down><Space><Up><Up><Space><Enter>");
    EXPECT_TRUE(Multiselekt("Izbor opstina", table, {{table.ops, "sifra"}}, chosen));
    EXPECT_EQ(chosen, (std::set<quint32>{1, 4}));
    EXPECT_EQ(user.read, QStringList{"Niste izbrali ni jednu stavku !"});
}

TEST_F(GridTest, exportsWhatItShows)
{
    Open<KAD250> table(data);
    table.setFilter([&] { return table.naziv == "Novi 5" || table.naziv == "Novi 10"; });
    table.last();
    std::deque<Column> columns;
    columns.emplace_back(table.naziv, "Naziv (1)");
    columns.emplace_back(table.naziv, "Ime").hidden();
    columns.emplace_back("", [] { return 1.5; });
    columns.emplace_back(table.ops, "NAZIV (1)").about("Sifra");
    const QString path = data.path + "/lista";
    const auto chooseXml = [] { QApplication::activeModalWidget()->findChildren<QPushButton*>()[0]->click(); };

    user.does(chooseXml).chooses(path);
    exportRows(table, columns);
    columns[1].hidden(false);
    columns.emplace_back(table.naziv, "IME");
    user.does(chooseXml).chooses(path + "2");
    exportRows(table, columns);

    QFile file(path + ".xml");
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    const QByteArray xml = file.readAll().simplified().replace("> <", "><");
    EXPECT_TRUE(
        xml.contains("<NAZIV__1_>Novi 5</NAZIV__1_><_P3>1.5</_P3><SIFRA>005</SIFRA></red><red><NAZIV__1_>Novi 10<"))
        << xml.toStdString();
    EXPECT_FALSE(QFile::exists(path + "2.xml"));
    EXPECT_EQ(user.read, (QStringList{"Export podataka uspesno zavrsen!",
                                      "Greska pri izvozu podataka!\n\nPolje \" IME \" vec postoji!"}));
    EXPECT_EQ(table.naziv, "Novi 10");
}

TEST(Column, holdsSumsAsTheyWouldBeStored)
{
    EXPECT_EQ(Column("Ukupno", [] { return 0.1 + 0.2; }).value(), QVariant(0.3));
}
