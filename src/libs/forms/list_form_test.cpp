// Lists, by keys: what is saved and what is not.
#include "libs/dialogs/knjizigrp_par.h"
#include "libs/session/pristup.h"
#include "list_form.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/test_access.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QLineEdit>
#include <QPushButton>
#include <QStringList>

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

    using EditingForm::cmdNovi;
    using EditingForm::proknjizi_grupno;
    using EditingForm::shortcuts;
    using EditingForm::takesAlong;
    using GridForm::cmdStampa;
    using GridForm::onlyIf;
    using GridForm::proknjizi;
    using GridForm::stampa;
    using GridForm::stavke;
    using ListForm::numbered;
    using ListForm::row;
    using ListForm::table;

    std::function<void()> beforeWriting = [] {};
    QStringList recalculated;
    void repl_dat_user() override { beforeWriting(); }
    void rekalkulacija() override { recalculated += row.sector; }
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

    void addElsewhere(const char* code)
    {
        Open<KAD100> sectors(data);
        sectors.ok = "01";
        sectors.sector = code;
        sectors.naziv = "Drugi";
        sectors.append();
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

TEST_F(ListFormTest, aSaveThatFailsLeavesNothingAndKeepsWhatWasTyped)
{
    Sektori form;
    int tries = 0;
    form.beforeWriting = [&] {
        EXPECT_THROW(inform("Svi cekaju"), std::logic_error) << "nobody else can write now";
        form.row.naziv = form.row.naziv + "!";
        if (++tries % 2 == 0)
            return;
        addElsewhere("900");
        throw TableError(TableError::io, {}, {});
    };
    user.types("<Ins>300Nabavka<PgDown>").types("<PgDown>");
    user.types("<Up><Enter>Drugo<PgDown>").types("<Esc>").types("<Esc>");
    form.exec();
    EXPECT_EQ(rows(), (QStringList{"01 100 Uprava", "01 200 Prodaja", "01 300 Nabavka!", "02 100 Tudji"}));
    EXPECT_EQ(form.recalculated, QStringList{"300"});
    EXPECT_EQ(form.table.naziv, "Prodaja");
    EXPECT_EQ(user.read.filter("Probajte ponovo").size(), 2);
}

TEST_F(ListFormTest, theKeyIsTestedInTheStepThatStoresIt)
{
    Sektori form;
    form.beforeWriting = [&] { addElsewhere("300"); }; // later than anybody else could
    user.types("<Ins>300Nabavka<PgDown>").types("400<PgDown>").types("<Esc>");
    form.exec();
    EXPECT_EQ(rows().mid(2, 2), (QStringList{"01 300 Drugi", "01 400 Nabavka"}));
    EXPECT_EQ(user.read, QStringList{"VEC POSTOJI. PROBAJTE PONOVO!"});
}

TEST_F(ListFormTest, theNumberTakenAtTheSaveHolds)
{
    Sektori form;
    form.numbered(form.table.kad100, form.table.sector);
    user.types("<Ins>").does([&] {
        EXPECT_EQ(QApplication::activeModalWidget()->findChild<QLineEdit*>()->text().trimmed(), "201");
        addElsewhere("201");
    });
    user.types("Nabavka<PgDown>").does([&] { addElsewhere("999"); });
    user.types("<Ins>Previse<PgDown>").types("<Esc>").types("<Esc>");
    form.exec();
    EXPECT_EQ(rows().mid(2, 4), (QStringList{"01 201 Drugi", "01 202 Nabavka", "01 999 Drugi", "02 100 Tudji"}));
    EXPECT_EQ(form.recalculated, QStringList{"202"});
    ASSERT_EQ(user.read.size(), 1);
    EXPECT_TRUE(user.read[0].contains("Nema vise slobodnih brojeva"));
}

TEST_F(ListFormTest, stampsOnlyWhatAnOlderFileHasFieldsFor)
{
    const KAD100 type;
    auto fields = type.fieldInfos();
    std::erase_if(fields, [](const auto& field) { return field.name.endsWith("_NEW"); });
    Open<KAD100>(data, AnyTable::exclusive).remake(fields);
    Sektori form;
    user.types("<Ins>300Nabavka<PgDown>").types("<Esc>");
    form.exec();
    EXPECT_EQ(rows()[2], "01 300 Nabavka");
}

TEST_F(ListFormTest, refusesWhatMustNotBeChangedNow)
{
    Sektori form;
    user.does([] { values().zzatvoreno = true; }).types("<Ins><Enter><Del>");
    user.does([] { values().zzatvoreno = false; });

    Open<KAD100> elsewhere(data);
    ASSERT_TRUE(elsewhere.find("01", "100") && elsewhere.lock());
    user.types("<Enter><Tab>").does([&] { user.says(0); }).types("<Del>").does([&] { elsewhere.unlock(); });

    user.types("<Ctrl+F><Down><Enter>prod<PgDown>").does([&] { EXPECT_FALSE(form.cmdNovi->isEnabled()); });
    user.types("+-<Enter>Prodaja 2<PgDown>").types("<Esc>");
    form.exec();
    const QString closed = "Nije dozvoljeno!", busy = "Trenutno nije dostupno za ispravku";
    EXPECT_EQ(user.read,
              (QStringList{closed, closed, closed, busy, busy, "Zelite li brisanje?", busy,
                           "Nije dozvoljeno. Iskljucite prvo FILTER! ", "Nije dozvoljeno. Iskljucite prvo FILTER ! "}));
    EXPECT_EQ(rows()[0], "01 100 Uprava");
    EXPECT_EQ(rows()[1], "01 200 Prodaja 2");
}

TEST_F(ListFormTest, showsWhatBelongsToARowWhereTheDataMayOnlyBeRead)
{
    const OnlyRead folder(data.path);
    Sektori form;
    QString shown;
    form.stavke("Radnici", [&] { shown = form.table.sector; });
    user.types("<Tab><Enter>").types("<Enter><Esc>");
    form.exec();
    EXPECT_EQ(shown, "100");
    EXPECT_EQ(user.read.size(), 1) << "the row itself cannot be changed";
}

TEST_F(ListFormTest, standsOnTheNeighbourOfADeletedRow)
{
    Sektori form;
    QStringList here;
    const auto note = [&] { here += form.table.sector; };
    user.types("<Ins>300Nabavka<PgDown>").does(note);
    user.types("<Ctrl+Home><Del>").says(0).does(note);
    user.types("<Ctrl+End><Del>").says(0).does(note);
    user.types("<Del>").says(0).does(note);
    user.types("<Enter><Del><Esc>");
    form.exec();
    EXPECT_EQ(here, (QStringList{"300", "200", "200", ""}));
    EXPECT_EQ(user.read.mid(3), (QStringList{"Nema podataka za azuriranje!", "Nema podataka za brisanje!"}));
    EXPECT_EQ(rows(), QStringList{"02 100 Tudji"});
}

TEST_F(ListFormTest, takesNoRowsAlongThatHaveOnlyAPartOfItsKey)
{
    EXPECT_THROW(Sektori().takesAlong<KAD510>(), std::logic_error) << "the accounts of the whole firm";
}

TEST_F(ListFormTest, rowsTellWhoEnteredAndChangedThem)
{
    Sektori form;
    user.types("<Ins>300Nabavka<PgDown>").does([] { values().cuser = "mika"; });
    user.types("<Enter>Nabava<PgDown>").types("<F7>400<PgDown>").types("<Esc>");
    form.exec();
    Open<KAD100> sectors(data);
    ASSERT_TRUE(sectors.find("01", "300"));
    EXPECT_EQ(sectors.user_new + "," + sectors.user_edit, "ana,mika");
    ASSERT_TRUE(sectors.find("01", "400"));
    EXPECT_EQ(sectors.user_new + "," + sectors.user_edit, "mika,");
    EXPECT_FALSE(sectors.dat_new.isBlank());
}

TEST_F(ListFormTest, offersTheExchangeOfDocumentsToFirmsThatExchangeThem)
{
    for (const bool exchanges : {false, true}) {
        values().intsys.xmlrazmena = exchanges;
        Sektori form;
        form.stampa("Izvoz...", [] {});
        QStringList menu;
        user.does([&] {
                EXPECT_EQ(form.cmdStampa->isVisible(), exchanges);
                for (const auto& entry : form.shortcuts())
                    menu += entry.text;
            })
            .types("<Esc>");
        form.exec();
        EXPECT_EQ(menu.join(' '), exchanges ? "Izlaz  Novo Ispravi Brisi  Trazi Filter Izvoz  Print"
                                            : "Izlaz  Novo Ispravi Brisi  Trazi Filter Izvoz ");
    }
    values().intsys.xmlrazmena = false;
}

TEST_F(ListFormTest, postsOneDocumentOrSeveral)
{
    values().zgrp_knjiz = true;
    values().zvp = 8;
    Sektori form;
    QStringList posted;
    form.proknjizi = [&] { posted += form.table.sector; };
    form.proknjizi_grupno = [&](const GrupnoKnjizenje& wanted) {
        posted += QString("%1 %2-%3 %4-%5")
                      .arg(wanted.nacin)
                      .arg(wanted.brdok1)
                      .arg(wanted.brdok2)
                      .arg(wanted.dat1.toString("dd.MM"), wanted.dat2.toString("dd.MM"));
    };
    user.types("<F12><Enter>").types("<F12><Esc>");
    user.types("<F12><Alt+2>12<Enter>5<Enter>").types("50<PgDown>");
    user.types("<F12><Alt+3><Backspace><Enter>31012024<PgDown>");
    user.does([] { values().zvp = 14; }).types("<Down><F12><Esc>");
    form.exec();
    EXPECT_EQ(posted, (QStringList{"100", "2 12-50 -", "3 0-0 -31.01", "200"}));
    EXPECT_EQ(user.read, QStringList{"Greska pri unosu. Drugi broj dokumenta mora biti veci ili jednak prvom!"});
}
