// Forms and pickers over work tables. No data folder is there.
#include "browse_form.h"
#include "libs/dialogs/multiselekt.h"
#include "libs/dialogs/uzmi_sifru.h"
#include "libs/grid/grid.h"
#include "list_form.h"
#include "schema/maticni.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QLineEdit>
#include <QPushButton>
#include <QTemporaryDir>

namespace
{

struct TROSKOVI : KAD100 {
    Number zarade{this, "TROSKOVI_ZARADA", 12, 2};
    Number prevoz{this, "TROSKOVI_ZA_PREVOZ", 12, 2};
    Tag poSektoru{this, "PO_SEKTORU", sector};
};

struct EditTrosak : EditForm<TROSKOVI> {
    EditTrosak()
    {
        box("Sektor", row.sector).key();
        box("Naziv", row.naziv);
    }
};

struct Troskovi : ListForm<Work<TROSKOVI>> {
    explicit Troskovi(const Work<TROSKOVI>& rows)
        : ListForm("TROSKOVI", rows)
    {
        column(table.sector, "Sektor");
        editedBy<EditTrosak>();
    }
};

void fillCosts(Work<TROSKOVI>& costs)
{
    for (const auto& [sector, name, amount] :
         {std::tuple{"200", "Prodaja", 5}, {"100", "Uprava", 30}, {"300", "Prevoz", -7}}) {
        const auto row = costs.rowFor(sector);
        row->naziv = name;
        row->zarade = amount;
    }
}

struct PregledTroskova : BrowseForm<Work<TROSKOVI>> {
    PregledTroskova()
        : BrowseForm("TROSKOVI")
    {
        fillCosts(table);
        column(table.naziv, "Naziv");
        column(table.zarade, "Troskovi zarada");
        column(table.prevoz, "Troskovi za prevoz");
        akcija("", [this] {
            all();
            table.removeAll();
            table.rowFor("900")->naziv = "Novi";
        });
    }
    using BrowseForm::table;
    using GridForm::cmdExport;
    using GridForm::grid;
};

QString namesIn(Work<TROSKOVI>& costs)
{
    QStringList names;
    for (auto& cost : costs.rows())
        names += cost.naziv;
    return names.join(' ');
}

struct OverAWorkTable : testing::Test {
    OverAWorkTable()
    {
        values().blank();
        values().data = {"/nowhere"};
        values().zok = "01";
        fillCosts(costs);
    }
    ~OverAWorkTable() override { values().blank(); }

    Work<TROSKOVI> costs;
    TestUser user;
};

} // namespace

TEST_F(OverAWorkTable, aListAddsChangesAndDeletes)
{
    user.types("<Enter>Direkcija<PgDown>").types("<Down><Del>").says(0);
    user.types("<Ins>300").types("<Esc>"); // is taken
    user.types("<Ins>200Nabavka<PgDown>").types("<Esc>");
    Troskovi(costs).exec();
    EXPECT_EQ(namesIn(costs), "Direkcija Nabavka Prevoz");
    EXPECT_EQ(user.read, (QStringList{"Zelite li brisanje?", "VEC POSTOJI. PROBAJTE PONOVO!"}));
}

TEST_F(OverAWorkTable, theUserFindsSortsFiltersSumsAndExports)
{
    const QTemporaryDir folder;
    PregledTroskova form;
    QStringList seen;
    const auto look = [&] { seen += namesIn(form.table); };
    user.types("<Ctrl+T><Enter>prevoz<Enter>").does([&] { seen += form.table.sector; }).types("<Esc>");
    user.does([&] { form.grid().headerClicked(2); }).does(look);
    user.types("<Ctrl+F><Enter>o<PgDown>").does(look);
    user.does([&] { form.grid().headerRightClicked(2); });
    user.does([&] { seen += QApplication::activeModalWidget()->findChild<QLineEdit*>()->text(); }).types("<Esc>");
    user.does([&] { form.cmdExport->click(); });
    user.does([] { QApplication::activeModalWidget()->findChildren<QPushButton*>()[3]->click(); });
    user.chooses(folder.filePath("troskovi.dbf"));
    user.types("<F10>").does(look).types("<Esc>");
    form.exec();
    EXPECT_EQ(seen, (QStringList{"300", "Prevoz Prodaja Uprava", "Prevoz Prodaja", "-2.00", "Novi"}));

    AnyTable file;
    file.open(folder.filePath("troskovi.dbf"));
    ASSERT_TRUE(file.count() == 2 && file.first() && file.field("TROSKOVI_Z") && file.field("TROSKOVI_2"));
    EXPECT_EQ(file.field("TROSKOVI_Z")->value(), -7);
}

TEST_F(OverAWorkTable, theUserPicksRows)
{
    user.types("2<Enter>");
    EXPECT_TRUE(UzmiSifru("Izbor sektora", costs, {{costs.sector, "sifra"}}));
    EXPECT_EQ(costs.naziv, "Prodaja");
    std::set<quint32> chosen;
    user.types("<Down><Down><Space><Enter>");
    EXPECT_TRUE(Multiselekt("Izbor sektora", costs, {{costs.sector, "sifra"}}, chosen, &costs.zarade));
    EXPECT_EQ(chosen, std::set<quint32>{3});
}

TEST(ShownRows, takeNoFieldNameForAFunction)
{
    struct STRUKE : Table<STRUKE> {
        Text struka{this, "STRUKA", 3};
        Tag key{this, "KEY", struka};
    } row;
    Work<STRUKE> table;
    table.setRange("EKO");
    ShownRows(table).giveKey(row);
    EXPECT_EQ(row.struka, "EKO");
}
