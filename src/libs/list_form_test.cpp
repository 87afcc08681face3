#include "list_form.h"
#include "pristup.h"
#include "schema/maticni.h"
#include "schema/system.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"

namespace
{

class EditSektor : public EditForm<KAD100>
{
public:
    EditSektor()
    {
        box("Sifra", row.sector).key();
        box("Naziv", row.naziv);
    }
    bool proveraunosa() override { return must(!row.naziv.isEmpty(), "Unesite naziv!"); }
};

class Sektori : public ListForm<KAD100>
{
public:
    Sektori()
        : ListForm("SEKTORI")
    {
        column(table.sector, "Sifra");
        column(table.naziv, "Naziv");
        editedBy<EditSektor>();
        button("Kopiraj", "kopiraj", {Qt::Key_F7}, [this] { novislog(true); });
    }

    using GridForm::onlyIf;
    using ListForm::table;
};

} // namespace

/// The sectors of firm 01 and one of firm 02.
class ListFormTest : public testing::Test
{
protected:
    ListFormTest()
    {
        values().blank();
        values().data = data;
        values().zok = "01";
        values().cuser = "ana";
        Open<KAD100> sectors(data);
        for (const auto& [firm, code, name] :
             {std::tuple{"01", "100", "Uprava"}, {"01", "200", "Prodaja"}, {"02", "100", "Tudji"}}) {
            sectors.leave();
            sectors.ok = firm;
            sectors.sector = code;
            sectors.naziv = name;
            sectors.append();
        }
    }
    ~ListFormTest() override { values().blank(); }

    /// All rows that are left, as "01 100 Uprava".
    QStringList rows() const
    {
        Open<KAD100> sectors(data);
        QStringList all;
        for (auto& sector : sectors.rows())
            all += sector.ok + " " + sector.sector + " " + sector.naziv;
        return all;
    }

    EmptyTables<KAD100> data;
    TestUser user;
};

TEST_F(ListFormTest, newRowsBelongToTheFirmAndCopiesLeaveTheirModel)
{
    Sektori form;
    user.types("<Ins>300Nabavka<PgDown>").types("<F7>400<PgDown>").types("<Esc>");
    form.exec();
    EXPECT_EQ(rows(),
              (QStringList{"01 100 Uprava", "01 200 Prodaja", "01 300 Nabavka", "01 400 Nabavka", "02 100 Tudji"}));
}

TEST_F(ListFormTest, whatIsNotSavedLeavesTheRowAsItWas)
{
    Sektori form;
    user.types("<Enter>Drugo<Esc>");                         // given up
    user.types("<Enter><Backspace><PgDown>").types("<Esc>"); // refused, then given up
    user.types("<Down><Del>").says(1).types("<Esc>");        // "Ne"
    form.exec();
    EXPECT_EQ(rows(), (QStringList{"01 100 Uprava", "01 200 Prodaja", "02 100 Tudji"}));
    EXPECT_EQ(user.read, (QStringList{"Unesite naziv!", "Zelite li brisanje?"}));
}

TEST_F(ListFormTest, refusesWhatMustNotBeChangedNow)
{
    Sektori form;
    user.does([] { values().zzatvoreno = true; }).types("<Ins><Enter><Del>");
    user.does([] { values().zzatvoreno = false; });

    Open<KAD100> elsewhere(data);
    ASSERT_TRUE(elsewhere.find("01", "100") && elsewhere.lock());
    user.types("<Enter><Tab>").does([&] { elsewhere.unlock(); });

    user.types("<Ctrl+F><Down><Enter>prod<PgDown>").types("+-<Enter>Prodaja 2<PgDown>").types("<Esc>");
    form.exec();
    const QString closed = "Nije dozvoljeno!", busy = "Trenutno nije dostupno za ispravku";
    EXPECT_EQ(user.read, (QStringList{closed, closed, closed, busy, busy, "Nije dozvoljeno. Iskljucite prvo FILTER! ",
                                      "Nije dozvoljeno. Iskljucite prvo FILTER ! "}));
    EXPECT_EQ(rows()[1], "01 200 Prodaja 2");
}
