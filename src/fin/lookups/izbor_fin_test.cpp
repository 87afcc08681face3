// Searches by words, and rows that are added and corrected from a box.
#include "izbor_fin.h"
#include "libs/lookups/in_place.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

struct PlainPartner : EditForm<F110> {
    PlainPartner()
    {
        box("Sifra", row.sifra).openIf([this] { return zahtev == unos; });
        box("Naziv", row.naziv1);
    }
};
EDIT_FORM("novi_partner", PlainPartner);

struct Posting : Dialog {
    F110 row;
    LookupBox<F110>& partner = box("Partner", row.sifra, izbor::partner).moze_novislog().moze_azuriranje();
};

class PartnerBox : public testing::Test
{
protected:
    PartnerBox()
    {
        values().data = data;
        values().zok = "01";
        values().intsys.pp_auto = 1;
        add("02", "1200009", "Tudji Mlin", "Nis");
        add("01", "1200001", "Mlin Žitko", "Nis");
        add("01", "1200003", "Pekara (stara)", "Čačak");
        add("01", "1299999", "Mlin Klas", "Čačak");
    }
    void add(const char* ok, const char* sifra, const char* naziv, const char* mesto)
    {
        partners.ok = ok;
        partners.sifra = sifra;
        partners.naziv1 = naziv;
        partners.mesto = mesto;
        partners.pib = QString(sifra) + "00";
        partners.append();
    }
    QString entered()
    {
        Posting form;
        return form.exec() ? QString(form.row.sifra) : "left";
    }

    EmptyTables<F110, F110TR> data;
    Open<F110> partners{data};
    TestUser user;
};

TEST_F(PartnerBox, findsByWordsAndNumbers)
{
    const std::pair<const char*, const char*> cases[] = {
        {"čačak  mlin<Enter><Enter>", "1299999"},
        {"(stara)<Enter><Enter>", "1200003"},
        {"mlin nis suvisno<Enter><Enter>", "1200001"},
        {"nema ga<Enter><Enter><Esc>", "left"},
        {"mlin<Enter><Esc><Backspace>12<Enter><Down><Enter>", "1200003"},
        {"<F7>129999900<Enter><Enter>", "1299999"},
    };
    for (const auto& [keys, code] : cases) {
        user.types(keys);
        EXPECT_EQ(entered(), code) << keys;
    }
    EXPECT_EQ(user.read, QStringList{"Samo prve DVE reci iskoriscene!"});
}

TEST_F(PartnerBox, numbersANewRowFromItsPrefix)
{
    const std::tuple<int, const char*, const char*> cases[] = {
        {1, "120", "1200004"}, {2, "120", "1200002"}, {1, "7", "7000001"}, {1, "012", "7000002"}, {1, "12", "1300000"},
    };
    for (const auto& [mode, typed, code] : cases) {
        values().intsys.pp_auto = mode;
        user.types(typed + QString("<F5><Enter>Novi<Enter><Enter>"));
        EXPECT_EQ(entered(), code);
        EXPECT_TRUE(partners.find("01", code) && partners.naziv1 == "Novi" && partners.tip == "A");
    }
}

TEST_F(PartnerBox, aTakenCodeKeepsWhatWasTyped)
{
    add("01", "1300000", "Zauzeto", "");
    user.types("12<F5><Enter>Novi<Enter><Up>5<PgDown><Enter>");
    EXPECT_EQ(entered(), "5000001");
    EXPECT_EQ(user.read, QStringList{"POKUSAJ OTVARANJA DUPLE SIFRE\nPREKIDAM OPERACIJU "});
    EXPECT_TRUE(partners.find("01", "5000001") && partners.naziv1 == "Novi");
}

TEST_F(PartnerBox, noCodeComesAfterTheHighest)
{
    add("01", "9999999", "Poslednji", "");
    user.types("99<F5><Enter>Novi<Enter><Esc><Esc>");
    EXPECT_EQ(entered(), "left");
    EXPECT_EQ(user.read, QStringList{"Nema vise slobodnih sifara sa tim pocetkom!"});
    EXPECT_EQ(partners.count(), 5);
}

TEST_F(PartnerBox, correctsUnlessAnotherDoes)
{
    user.types("Drugo ime<Enter>");
    EXPECT_TRUE(correctInPlace(izbor::partner, "1200001"));
    ASSERT_TRUE(partners.find("01", "1200001") && partners.lock());
    EXPECT_EQ(QString(partners.naziv1), "Drugo ime");
    EXPECT_FALSE(correctInPlace(izbor::partner, "1200001"));
    EXPECT_FALSE(correctInPlace(izbor::partner, "1200009"));
    EXPECT_EQ(user.read, (QStringList{"Trenutno nije dostupno za ispravku", "Uneta sifra ne postoji !"}));
}

} // namespace
