// Boxes for codes, by keys.
#include "codes.h"
#include "izbor.h"
#include "libs/forms/edit_form.h"
#include "libs/session/kod_dekod.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/putni_nalozi.h"
#include "schema/system.h"
#include "sifplac.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QTest>

/// Adds a row with these values in its first fields.
template <class Type> static void add(const Folder& data, std::initializer_list<QString> values)
{
    Open<Type> table(data);
    Field* field = table.firstField();
    for (const QString& value : values) {
        field->set(value);
        field = field->next();
    }
    table.append();
}

class Lookups : public testing::Test
{
protected:
    Lookups()
    {
        values().data = data;
        values().zok = "01";
        add<KAD250>(data, {"017", "Pozega"});
        add<KAD250>(data, {"170", "Nis"});
        add<KAD250>(data, {"171", "Pecinci"});
        add<KAD250>(data, {"310", "Lapovo"});
        add<KAD250>(data, {"311", "Opovo"});
    }

    EmptyTables<KAD250> data;
    KAD120 row;
    TestUser user;
};

/// A form in which the user enters a municipality, and then a name.
struct Worker : EditForm<KAD120> {
    using EditForm::row;
    LookupBox<KAD250>& ops = box("Opstina", row.ops, izbor::ops);
    Box& ime = box("Ime", row.ime);
};

TEST_F(Lookups, takeAKnownCodeAndOfferTheOthers)
{
    const std::pair<QString, const char*> cases[] = {
        {"017", "017"},                                  // known: no list opens
        {"17<Enter>  <Enter>", "170"},                   // codes that begin so
        {"17<Enter>  <Ctrl+PgDown><Enter>", "171"},      //
        {"po<Enter>  <Enter>", "017"},                   // names that contain it
        {"po<Enter>  <Ctrl+PgDown><Enter>", "311"},      //
        {"opovo<Enter>  <Enter>", "311"},                // longer than the code
        {"pećinci<Enter>  <Enter>", "171"},              // the list has no marks
        {"<Enter>  <Ctrl+PgDown><Enter>", "311"},        // all
        {"99<Enter>  <Enter>  170", "170"},              // an empty list chooses nothing
        {"17<Enter>  <Esc>  17<Enter>  <Enter>", "170"}, // he changed his mind, and is still in the box
    };
    for (const auto& [keys, code] : cases) {
        user.types(QString(keys).remove(' ') + "Ana<PgDown>");
        row.blank();
        row.ime = "Typed over";
        Worker().uredi(EditDialog::unos, keys, row);
        EXPECT_EQ(row.ops, code) << keys.toStdString();
        EXPECT_EQ(row.ime, "Ana") << keys.toStdString();
    }
}

TEST_F(Lookups, showWhatTheCodeMeans)
{
    row.ops = "170";
    Worker form;
    const auto* name = dynamic_cast<Readout*>(form.controls()[1]);
    ASSERT_TRUE(name);
    user.does([&] { EXPECT_EQ(name->text(), "Nis"); });
    user.types("171").does([&] { EXPECT_EQ(name->text(), "Pecinci"); });
    user.types("<Up>17<Enter><Esc>").does([&] { EXPECT_EQ(name->text(), ""); }).types("<Esc>");
    form.uredi(EditDialog::ispravka, "", row);
}

TEST_F(Lookups, areLeftEmptyOnPurposeOnly)
{
    Dialog form;
    auto& ops = form.box("Opstina", row.ops, izbor::ops).moze_bezsifre();
    for (const QString typed : {"9", "nema"}) {
        user.types(typed + "<PgDown>").types("<Enter>");
        user.does([&] { EXPECT_EQ(ops.selectedText(), typed.toUpper()); }).types("<Delete><PgDown>");
        EXPECT_TRUE(form.exec());
        EXPECT_EQ(row.ops, "");
    }
}

TEST_F(Lookups, findPeopleByBothNames)
{
    EmptyTables<KAD120> people;
    values().data = people;
    add<KAD120>(people, {"01", "0000001", "Ana", "Savić"});
    add<KAD120>(people, {"01", "0000002", "Sara", "Ivić"});
    add<KAD120>(people, {"01", "0000003", "Ana", "Šarić"});
    add<KAD120>(people, {"01", "0000004", "Dragana", "Stefanović"});
    for (const auto& [typed, code] : {std::pair("saric", "3"),
                                      {"Шарић", "3"},
                                      {"ana sa", "1"},
                                      {"saric a", "3"},
                                      {"sar", "2"},
                                      {"stefanovic dragana", "4"}}) {
        Dialog form;
        form.box("Radnik", row.sifra, izbor::radnik);
        user.types(QString(typed) + "<Enter>").types("<Enter>"); // of the last box
        form.exec();
        EXPECT_EQ(row.sifra, QString("000000") + code) << typed;
    }
}

TEST_F(Lookups, openTheWholeListByTheirPicture)
{
    row.ops = "170";
    Worker form;
    user.does([&] { QTest::mouseClick(form.ops.findChild<QToolButton*>(), Qt::LeftButton); }).types("<Esc>");
    user.does([&] { EXPECT_EQ(form.row.ops, "170"); });
    user.does([&] { QTest::mouseClick(form.ops.findChild<QToolButton*>(), Qt::LeftButton); }).types("<Enter>");
    user.types("Ana<PgDown>");
    form.uredi(EditDialog::ispravka, "", row);
    EXPECT_EQ(row.ops, "017");
    EXPECT_EQ(row.ime, "Ana");
}

TEST_F(Lookups, askOnceForARowThatItsCodeDoesNotTell)
{
    const Lookup<KAD250> byRow("Izbor", [](KAD250& t) { return Codes(t.ops, "OPS").name(t.naziv).ambiguous(); });
    Dialog form;
    auto& ops = form.box("Opstina", row.ops, byRow);
    user.does([&] { QTest::mouseClick(ops.findChild<QToolButton*>(), Qt::LeftButton); });
    user.types("<Down><Enter>").types("<PgDown>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(ops.name(), "Nis");
}

TEST_F(Lookups, keepToTheTableOfTheForm)
{
    Open<KAD250> south(data);
    south.setRange(tables::Range{"3", "3"});
    south.setFilter([&] { return south.naziv != "Opovo"; });
    Worker form;
    form.ops.from(south);
    user.types("017<Ctrl+PgDown><Enter>  <Up>po<Enter><Ctrl+PgDown><Enter><PgDown>");
    form.uredi(EditDialog::unos, "", row);
    EXPECT_EQ(row.ops, "310");
    EXPECT_EQ(south.ops, "310");
    EXPECT_EQ(south.order().name(), "KAD250");
    EXPECT_EQ(south.count(), 1);

    south.close();
    user.types("999<PgDown>");
    form.uredi(EditDialog::unos, "", row);
    EXPECT_EQ(row.ops, "999");
}

/// Picks the last code of a list and gives it with its name.
template <class Lookup> static QString picked(TestUser& user, const Lookup& lookup)
{
    struct OneBox : Dialog {
        explicit OneBox(const Lookup& lookup)
            : code(box("", row.add("CODE", 'C', 22), lookup))
        {
        }
        Row row;
        PickBox& code;
    } form(lookup);
    user.types("<Enter>").types("<Ctrl+PgDown><Enter>");
    EXPECT_TRUE(form.exec());
    if (!std::is_same_v<Lookup, ::Lookup<KRE240>>) { // no list opens for the code that stands there now
        user.types("<Enter>");
        EXPECT_TRUE(form.exec());
    }
    return form.code.text() + ' ' + form.code.name();
}

TEST(AllLookups, listTheirCodes)
{
    EmptyTables<F130, KAD070, KAD100, KAD120, KAD240, KAD250, KAD270, KAD290, KAD410, KAD430, KAD620, KAD650, KAD920,
                KRE220, KRE240, KURS100, LD820, STAVKE, SYS100, TRA110, TRA120>
        data;
    values().data = data;
    values().zok = "01";
    TestUser user;

    add<KAD120>(data, {"01", "0000001", "Ana", "Anic"});
    add<KAD120>(data, {"02", "0000002", "Iz druge", "firme"});
    EXPECT_EQ(picked(user, izbor::radnik), "0000001 Ana Anic");
    add<KAD920>(data, {"01", "7", "Bora", "Boric"});
    EXPECT_EQ(picked(user, izbor::saradnik), "7 Bora Boric");
    add<F130>(data, {"02", "2024", "", "Druga firma"});
    EXPECT_EQ(picked(user, izbor::ok), "02 Druga firma");

    add<KAD250>(data, {"017", "Pozega"});
    EXPECT_EQ(picked(user, izbor::ops), "017 Pozega");
    add<KAD270>(data, {"010", "Beograd"});
    EXPECT_EQ(picked(user, izbor::filijala), "010 Beograd");
    add<KAD100>(data, {"01", "001", "Uprava"});
    EXPECT_EQ(picked(user, izbor::sector), "001 Uprava");
    add<KAD070>(data, {"01", "000100", "Magacin"});
    EXPECT_EQ(picked(user, izbor::cc), "000100 Magacin");

    add<KAD650>(data, {"01", "Zaposleni"});
    EXPECT_EQ(picked(user, izbor::vprim), "01 Zaposleni");
    add<KAD410>(data, {"Z01", "Bez olaksice"});
    add<KAD410>(data, {"Z02", "Ukinuta", "0", "N"});
    EXPECT_EQ(picked(user, izbor::vpd), "Z01 Bez olaksice");
    add<KAD430>(data, {"01", "Porez"});
    EXPECT_EQ(picked(user, izbor::sifdop), "01 Porez");
    add<KAD620>(data, {"1", "101", "Zarada"});
    add<KAD620>(data, {"2", "102", "Iz drugog kataloga"});
    EXPECT_EQ(picked(user, izbor::ovp("1")), "101 Zarada");
    add<KAD240>(data, {"KRE", "Krediti"});
    EXPECT_EQ(picked(user, izbor::vob), "KRE Krediti");
    add<LD820>(data, {"001", "201000", "Autorski honorar"});
    EXPECT_EQ(picked(user, izbor::vispl), "001 Autorski honorar");
    add<KRE220>(data, {"01", "KRE", "12", "Banka"});
    add<KRE220>(data, {"01", "SIN", "13", "Sindikat"});
    EXPECT_EQ(picked(user, izbor::kreditor("KRE")), "12 Banka");
    add<KRE240>(data, {"01", "KRE", "0000001", "12", "265-7"});
    add<KRE240>(data, {"01", "KRE", "0000002", "12", "265-8"});
    EXPECT_EQ(picked(user, izbor::partija("0000001")), "265-7 Banka");

    add<KAD290>(data, {"265", "Banka"});
    EXPECT_EQ(picked(user, izbor::banka), "265 Banka");
    add<KURS100>(data, {"EUR", "978", "Evro"});
    EXPECT_EQ(picked(user, izbor::valuta), "EUR Evro");
    add<TRA110>(data, {"01", "001", "Nis - Pozega"});
    EXPECT_EQ(picked(user, izbor::sifrar), "001 Nis - Pozega");
    add<TRA120>(data, {"01", "001", "Kamion"});
    EXPECT_EQ(picked(user, izbor::vozilo), "001 Kamion");

    add<SYS100>(data, {scrambledId("ZEVIL"), Encrypt_It("Plate")});
    EXPECT_EQ(picked(user, izbor::id_apl), "ZEVIL Plate");
    add<STAVKE>(data, {"ZEVIL", "0000000", "Obracun"});
    EXPECT_EQ(picked(user, izbor::stavka("ZEVIL")), "0000000 Obracun");
}
