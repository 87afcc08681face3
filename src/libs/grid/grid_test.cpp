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
    using GridForm::grid;
    using GridForm::onlyIf;

    QString here() const { return table.ops; }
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
    user.does([&] { form.grid().verticalScrollBar()->setValue(form.grid().verticalScrollBar()->maximum()); }),
        at("500");
    user.types("<Esc>");
    form.exec();
}

TEST_F(GridTest, goesOnBelowARowThatSomebodyElseHasDeleted)
{
    Municipalities form;
    user.types("<Down><Down>").does([&] {
        Open<KAD250> elsewhere(data);
        for (const char* gone : {"003", "004"})
            if (elsewhere.find(gone))
                elsewhere.erase();
        form.grid().reload();
        EXPECT_EQ(form.here(), "005");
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
    user.types("<Ctrl+End>").types("<Backspace><Esc><Esc>");
    form.exec();
    EXPECT_EQ(found, (QStringList{"040", "045"}));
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
    user.types("1<Tab>novi 35<Enter>"); // another column, another word
    EXPECT_TRUE(UzmiSifru("Izbor opstine", table, columns));
    EXPECT_EQ(table.ops, "035");
    user.types("12x<Esc>");
    EXPECT_FALSE(UzmiSifru("Izbor opstine", table, columns));
}

TEST_F(GridTest, picksSeveralRows)
{
    Open<KAD250> table(data);
    std::set<quint32> chosen;
    user.types("<Enter><Space><Down><Space><Down><Down><Space><Up><Up><Space><Enter>");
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
    EXPECT_TRUE(xml.contains("<NAZIV__1_>Novi 5</NAZIV__1_><_P3>1.5</_P3></red><red><NAZIV__1_>Novi 10<"))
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
