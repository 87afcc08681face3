// The boxes and buttons of goods and finance that forms may place, each in a form of its own.
#include "fin/lookups/izbor_fin.h"
#include "fin/lookups/pdv_osnov.h"
#include "fin/lookups/ugovor.h"
#include "libs/dialogs/form_izbor.h"
#include "libs/forms/list_form.h"
#include "rob/kartica_sredstva.h"
#include "rob/lookups/grupe_artikala.h"
#include "rob/lookups/izbor_rob.h"
#include "rob/lookups/polja_dokumenta.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QPushButton>

namespace
{

template <class Type> struct Placing : EditForm<Type> {
    using EditForm<Type>::row;
};

class Kontrole : public testing::Test
{
protected:
    Kontrole()
    {
        values().data = data;
        values().zok = "01";
        before.take(values().intsys);
    }
    ~Kontrole() override { values().intsys.take(before); }

    template <class Type> void add(const QStringList& rows)
    {
        for (const QString& fields : rows)
            addFields<Type>(data, fields);
    }
    /// What came of it, and behind that all that the user was told.
    std::string told(const QString& result)
    {
        return (QStringList{result} + std::exchange(user.read, {})).join('|').toStdString();
    }
    TestUser& clicks(const QString& text)
    {
        return user.does([text] {
            for (auto* button : Form::front()->findChildren<QPushButton*>())
                if (button->text().remove('&') == text)
                    return button->click();
            FAIL() << "no button " << text.toStdString();
        });
    }

    EmptyTables<F150, F160, F100A, F100, OS130, OS140, F320, F140, PK100, F170, F120, F110G, F110UG, RFZO010, PROD,
                PDV110, TABELAKAT, ROB100, ROB100G, ROB110G, FAK170, ROB130, CEN110, ROB140, PARITET, KUV130, AMB120,
                AM120, SAS130, SAS610, SAS620, DOKTORI, PACIJENT, USLUGE, ROB120, ROB110, ROB115, ROB020, ROB030,
                ROB530, U050, OS620>
        data;
    INTSYS before;
    TestUser user;
};

TEST_F(Kontrole, eachListGivesTheCodeThatWasTypedOrPicked)
{
    add<F150>({"SIFRA2=0000001|NAZIV=Krov", "SIFRA2=0000002|NAZIV=Sprat -1"});
    add<F160>({"OK=00|MT=1200|NAZIV=Tudje", "MT=0001|NAZIV=Uprava", "MT=1201|NAZIV=Pogon"});
    add<F100A>({"KONTO=2040|KONTOA=0000001|NAZIV=Sever", "KONTO=4350|KONTOA=0000001|NAZIV=Jug"});
    add<OS130>({"AG=01|NAZIV=Kabine", "AG=AB1|NAZIV=Zgrade"});
    add<OS140>({"AGP=1|NAZIV=Prva", "AGP=II|NAZIV=Druga"});
    add<F320>({"POSAO=1|OPIS=Uplata", "POSAO=2|OPIS=Isplata|KONTO1=2040"});
    add<F140>({"DRZAVA=276|NAZIV=Nemacka", "DRZAVA=688|NAZIV=Srbija"});
    add<PK100>({"TIPUNOSA=1|OPIS=Izvodi", "TIPUNOSA=2|OPIS=Plate"});
    add<F170>({"KPP=051|NAZIV=Lekovi", "KPP=062|NAZIV=Energenti"});
    add<F120>({"VD=090|NAZIV=Izvodi", "VD=100|NAZIV=Nabavka", "VD=101|NAZIV=Prodaja"});
    add<F110G>({"GRUPA=1|NAZIV=Veliki", "GRUPA=VE1|NAZIV=Stalni"});
    add<F110UG>({"SIFRA=1|BRUGOVORA=1/24", "SIFRA=2|BRUGOVORA=2/24", "SIFRA=2|BRUGOVORA=3-a"});
    add<RFZO010>({"SIFRA=1|BRUGOVORA=7", "SIFRA=2|BRUGOVORA=8"});
    add<PROD>({"SIFRA=1|SIFPROD=01|NAZPROD=Tudja|MESPROD=Nis", "SIFRA=2|SIFPROD=01|NAZPROD=Centar",
               "SIFRA=2|SIFPROD=02|NAZPROD=Pijaca|MESPROD=Nis"});
    add<PDV110>({"OBR_PERIOD=5|PERIOD_OD=2024-05-01|PERIOD_DO=2024-05-31", "OBR_PERIOD=12"});
    add<TABELAKAT>({"PDV_KAT=AE", "PDV_KAT=S"});
    add<ROB100>({"ORG=001|NAZIV=Uprava", "ORG=010|NAZIV=Magacin", "ORG=011|NAZIV=Radnja"});
    add<ROB100G>({"GRUPA=1|NAZIV=Veleprodaja", "GRUPA=V1|NAZIV=Sever"});
    add<ROB110G>({"GRUPA=1|NAZIV=Hrana", "GRUPA=H|NAZIV=Hemija"});
    add<FAK170>({"TARIFA=1|OPIS=Stara|POREZ=18|TIP=1", "TARIFA=2|OPIS=Opsta|POREZ=20|TIP=1|AKTIVNA=1",
                 "TARIFA=3|OPIS=Bez|TIP=4"});
    add<ROB130>({"VP=1|OPIS=Ulaz", "VP=21|OPIS=Racun"});
    add<CEN110>({"SIFCEN=1|NAZIV=Stari|NEAKTIVAN=1", "SIFCEN=2|NAZIV=Novi"});
    add<ROB140>({"PRODAVAC=1|NAZIV=Milan", "PRODAVAC=2|NAZIV=Mila"});
    add<PARITET>({"PARITY=CIF|OPIS=Luka", "PARITY=EXW|OPIS=Fabrika"});
    add<KUV130>({"KOM=1|SIFRA=1|SIFRAART=Z9|EXT_OPIS=Prva", "KOM=1|SIFRA=1|SIFRAART=ab1|EXT_OPIS=Druga",
                 "KOM=1|SIFRA=2|SIFRAART=77|EXT_OPIS=Tudja"});
    add<AMB120>({"SIFAMB=0001|NAZIV=Gajba mala", "SIFAMB=0002|NAZIV=Gajba za pivo"});
    add<AM120>({"SIFAMB=0000001|NAZIV=Boca", "SIFAMB=P1|NAZIV=Paleta"});
    add<ROB120>({"SIFRA=1|NAZIV=Hleb", "SIFRA=2|NAZIV=Kifla"});
    add<SAS130>({"SIFRA=1|BRNORM=1|OPIS=Beli", "SIFRA=2|BRNORM=2|OPIS=Slana", "SIFRA=2|BRNORM=10|OPIS=Slatka"});
    add<SAS610>({"ORG=001|BRDOK=1|SIFRA=1", "ORG=001|BRDOK=2|SIFRA=2", "ORG=001|BRDOK=3|SIFRA=1|STATUS=2",
                 "ORG=001|BRDOK=4|SIFRA=2|STATUS=2", "ORG=002|BRDOK=7|SIFRA=2"});
    add<SAS620>({"ORG=001|BRDOK=1|POZ=1|NAZIV=Mesenje", "ORG=001|BRDOK=2|POZ=2|NAZIV=Pecenje"});
    add<DOKTORI>({"SIFDOK=1|IME=Ana|PREZIME=Peric", "SIFDOK=2|IME=Pera|PREZIME=Ilic"});
    add<PACIJENT>({"SIFRA=1|IME=Ana|PREZIME=Ilic", "SIFRA=2|IME=Iva|PREZIME=Peric"});
    add<USLUGE>({"OK=00|SIFUSL=1|OPIS=Tudja", "SIFUSL=2|OPIS=Pregled"});
    SAS610 order;
    order.brdok = 2;

    const struct {
        AnyLookup list;
        const char *keys, *result;
        bool mayBeEmpty = false;
    } cases[] = {
        {izbor::podanalitika, "-1<Enter><Enter>", "0000002|Sprat -1"},
        {izbor::mt, "12<Enter><Enter>", "1201|Pogon"},
        {izbor::mt, "9999<Enter>", "9999|", true},
        {izbor::kontoa("4350"), "0000001<Enter>", "0000001|Jug"},
        {izbor::ag, "ab<Enter><Enter>", "AB1|Zgrade"},
        {izbor::agp, "i<Enter><Enter>", "II|Druga"},
        {izbor::posao, "isp<Enter><Enter>", "2|Isplata"},
        {izbor::drzava, "sr<Enter><Enter>", "688|Srbija"},
        {izbor::tipunosa, "pl<Enter><Enter>", "2|Plate"},
        {izbor::kpp, "06<Enter><Enter>", "062|Energenti"},
        {izbor::vd, "10<Enter><Enter>", "100|Nabavka"},
        {izbor::vd, "pr<Enter><Enter>", "101|Prodaja"},
        {izbor::grupa_part, "ve<Enter><Enter>", "VE1|Stalni"},
        {izbor::brugovora_prodaja("2"), "1/24<Enter><Enter>", "2/24|"},
        {izbor::brugovora_prodaja("2"), "3-a<Enter>", "3-a|"},
        {izbor::brugovora_prodaja(""), "<Enter><Down><Enter>", "2/24|"},
        {izbor::brugovora("2"), "7<Enter><Enter>", "8|"},
        {izbor::brugovora("3"), "7<Enter><Enter><Del><Enter>", "|", true},
        {izbor::prod("2"), "s<Enter><Enter>", "02|Pijaca"},
        {izbor::prod("2"), "9<Enter><Esc>", "|", true},
        {izbor::prod("2"), "9<Enter><Enter><Esc>", "left"},
        {izbor::pazara(), "23<Enter>", "23|PAZAR - KARTICE"},
        {izbor::pazara(), "25<Enter><Enter>", "21|PAZAR - GOTOVINA"},
        {izbor::obr_period, "1<Enter><Enter>", "5|01.05.2024 - 31.05.2024"},
        {izbor::pdvkat, "x<Enter><Down><Enter>", "S|"},
        {izbor::org, "01<Enter><Down><Enter>", "011|Radnja"},
        {izbor::org, "ma<Enter><Enter>", "010|Magacin"},
        {izbor::grupa, "v<Enter><Enter>", "V1|Sever"},
        {izbor::grupa_art, "h<Enter>", "H|Hemija"},
        {izbor::tarifa, "1<Enter><Enter>", "2|Opsta"},
        {izbor::tarifa, "3<Enter>", "3|Bez"},
        {izbor::vp, "2<Enter><Enter>", "1|Ulaz"},
        {izbor::cenovnik, "1<Enter><Enter>", "2|Novi"},
        {izbor::prodavac, "mi<Enter><Enter>", "2|Mila"},
        {izbor::paritet, "e<Enter><Enter>", "CIF|Luka"},
        {izbor::ext_sifraart("1", "1"), "AB1<Enter>", "ab1|Druga"},
        {izbor::ext_sifraart("1", "1"), "77<Enter><Enter>", "Z9|Prva"},
        {izbor::ext_sifraart("1", "1"), "druga<Enter><Enter>", "Z9|Prva"},
        {izbor::ambalaza, "pivo za 002 gaj x<Enter><Enter>", "0002|Gajba za pivo|Samo prve CETIRI reci upotrebljene!"},
        {izbor::amb, "p1<Enter>", "P1|Paleta"},
        {izbor::normativ("2"), "10<Enter>", "10|Slatka"},
        {izbor::normativ("2"), "1<Enter><Enter>", "2|Slana"},
        {izbor::normativ(""), "1<Enter><Down><Enter>", "2|Slana"},
        {izbor::rad_nalog("001"), "7<Enter><Enter>", "1|Hleb"},
        {izbor::rn("001", "1"), "2<Enter>3<Enter>1<Enter>", "1|Hleb|Nije odgovarajuci artikal!|Zatvoren radni nalog!"},
        {izbor::rn("001", "1"), "4<Enter><Down><Enter>", "2|Kifla"},
        {izbor::rn("001", ""), "2<Enter>", "2|Kifla"},
        {izbor::operacija("001", order.brdok), "1<Enter><Enter>", "2|Pecenje"},
        {izbor::doktor, "per<Enter><Enter>", "1|Ana Peric"},
        {izbor::pacijent, "per<Enter><Enter>", "2|Iva Peric"},
        {izbor::usluga, "<Enter><Enter>", "2|Pregled"},
    };
    for (const auto& [list, keys, result, mayBeEmpty] : cases) {
        const auto row = list.open();
        row->leave();
        Field& code = *row->field(list.codes(*row).field().name());
        Dialog form;
        auto& box = form.put("", new LookupBox<AnyTable>(code, list));
        if (mayBeEmpty)
            box.moze_bezsifre();
        user.types(keys);
        EXPECT_EQ(told(form.exec() ? code.value().toString() + '|' + box.name() : "left"), result)
            << list.title.toStdString() << ": " << keys;
    }
}

TEST_F(Kontrole, packagingThatIsTypedNamesOnlyANewRow)
{
    add<AM120>({"SIFAMB=P1|NAZIV=Paleta"});
    const std::tuple<EditDialog::Zahtev, const char*, const char*> cases[] = {
        {EditDialog::unos, "p1<Enter>", "Paleta"},
        {EditDialog::ispravka, "p1<Enter>", ""},
        {EditDialog::ispravka, "pal<Enter><Enter>", "Paleta"},
    };
    for (const auto& [zahtev, keys, naziv] : cases) {
        Placing<ROB030> form;
        form.box("", form.row.sifra, izbor::amb);
        ROB030 item;
        user.types(keys);
        EXPECT_TRUE(form.uredi(zahtev, "", item));
        EXPECT_EQ(told(item.naziv), naziv) << keys;
    }
}

TEST_F(Kontrole, aNewArticleIsNumberedWithinItsPrefix)
{
    add<ROB120>({"SIFRA=0101005", "SIFRA=0102999", "OK=02|SIFRA=0103004"});
    add<ROB110>({"RG=01"});
    add<ROB115>({"RG=01|PODGR=05"});
    const std::string full = "left|Nemoguce otvaranje nove sifre u datom opsegu.\nProbajte ponovo.";
    const std::tuple<const char*, const char*, std::string> cases[] = {
        {"N", "0101<Enter>", "0101006"},
        {"N", "0103<Enter>", "0103000"},
        {"N", "0101002<Enter>", "0101002"},
        {"N", "0102<Enter><Esc>", full},
        {"N", "0101005<Esc>", full},
        {"N", "010<Enter><Esc>", "left"},
        {"D", "01<Enter><Enter><Enter>", "0105000"},
        {"D", "7777<Enter><Enter><Enter><Enter>", "0105000"},
    };
    for (const auto& [lizborgr, keys, result] : cases) {
        values().intsys.lizborgr = lizborgr;
        Placing<ROB120> form;
        class_art_novi(form, "", form.row.sifra);
        ROB120 article;
        article.ok = "01";
        user.types(keys);
        EXPECT_EQ(told(form.uredi(EditDialog::unos, "", article) ? QString(article.sifra) : "left"), result) << keys;
    }
}

TEST_F(Kontrole, aCodeThatAnotherWorkstationTookMeanwhileIsNotSaved)
{
    Placing<ROB120> form;
    class_art_novi(form, "", form.row.sifra);
    form.box("", form.row.naziv);
    ROB120 article;
    article.ok = "01";
    user.types("0101<Enter>").does([this] { add<ROB120>({"SIFRA=0101000"}); }).types("<Enter>0101<PgDown>");
    EXPECT_TRUE(form.uredi(EditDialog::unos, "", article));
    EXPECT_EQ(told(article.sifra), "0101001|VEC POSTOJI. PROBAJTE PONOVO!");
}

TEST_F(Kontrole, aDocumentNumberIsNewAndOpenAsTheFormSays)
{
    add<ROB020>({"BRDOK=5"});
    const std::tuple<AutoUnos, EditDialog::Zahtev, const char*, const char*> cases[] = {
        {{}, EditDialog::unos, "5<Enter>0<PgDown>", "0|Vec postoji! Pokusajte ponovo"},
        {false, EditDialog::unos, "0<Enter>6<PgDown>", "6|Broj dokumenta mora biti veci od nule !"},
        {true, EditDialog::unos, "6<PgDown>", "9"},
        {false, EditDialog::ispravka, "6<PgDown>", "9"},
        {{}, EditDialog::ispravka, "6<PgDown>", "6"},
    };
    for (const auto& [autoUnos, zahtev, keys, result] : cases) {
        Placing<ROB020> form;
        class_brdok(form, "", form.row.brdok, autoUnos);
        form.box("", form.row.kom);
        ROB020 header;
        header.ok = "01";
        header.brdok = 9;
        user.types(keys);
        EXPECT_TRUE(form.uredi(zahtev, "", header));
        EXPECT_EQ(told(header.brdok.value().toString()), result) << keys;
    }
}

struct EditTrialItem : EditForm<ROB030> {
    EditTrialItem()
    {
        class_rbr(*this, "Rbr", row.rbr);
        class_kolicina(*this, "Kolicina", row.kol).check(kontrolastanja(row.kol, row.org, "1"));
        class_cena(*this, "Cena", row.cena);
    }
};

struct TrialItems : ListForm<ROB030> {
    Open<ROB030> items{values().data};
    explicit TrialItems(const ROB020& header)
        : ListForm("STAVKE")
    {
        only("01", "001", 21, 1);
        items.setRange("01", "001", 21, 1);
        column(table.rbr, "Rbr");
        numbered(table.rob030, table.rbr);
        editedBy<EditTrialItem>();
        button("Renumeracija rbr", "stavke", [&] { class_renum(items, items.rbr, header.status); });
    }
};

TEST_F(Kontrole, itemsAreNumberedWarnedOfAndNumberedAnew)
{
    for (const QString item : {"BRDOK=1|RBR=0|KOL=1", "BRDOK=1|RBR=0|KOL=2", "BRDOK=1|RBR=7|KOL=3", "BRDOK=2|RBR=9"})
        add<ROB030>({"ORG=001|VP=21|" + item});
    add<ROB530>({"ORG=001|SIFRA=1|ULKOL=10|IZKOL=2.5"});
    values().intsys.ndeckol = 3;
    values().intsys.ndeccena = 5;
    const auto stored = [this] {
        QStringList all;
        Open<ROB030> items(data);
        for (auto& item : items.rows())
            all += QString("%1:%2").arg(item.rbr).arg(item.kol);
        return told(all.join(' '));
    };
    ROB020 header;

    user.types("<Ins>1234.567<Enter><Enter>").does([] { EXPECT_EQ(cellOnScreen("Rbr"), "8"); });
    user.types("<Enter>7<Enter>5<Enter>7.5<PgDown><Esc>");
    TrialItems(header).exec();
    EXPECT_EQ(stored(), "0:1 0:2 5:7.5 7:3 9:0|Na stanju imate samo\n7.50|Vec postoji! Pokusajte ponovo");

    header.status = "2";
    clicks("Renumeracija rbr").says(0).does([&] { header.status = ""; }).types("<Ctrl+PgDown>");
    clicks("Renumeracija rbr").says(0).does([] { EXPECT_EQ(cellOnScreen("Rbr"), "4"); }).types("<Esc>");
    TrialItems(header).exec();
    EXPECT_EQ(stored(), "1:1 2:2 3:7.5 4:3 9:0|Nije dozvoljeno!|Renumerisi redne brojeve?|");
}

TEST_F(Kontrole, aContractFillsItsLine)
{
    add<U050>({"OK=02|ORG=001|TIP_PROD=77|BRDOK=1|GODINA=2024|KOM=A|SARADNIK=S",
               "ORG=002|TIP_PROD=55|BRDOK=2|GODINA=2024|KOM=B",
               "ORG=003|TIP_PROD=55|BRDOK=3|RBRUG=2|GODINA=2024|KOM=B"});
    const RasturiPbr rasturi = [](const QString& typed, U050& parts) {
        parts.tip_prod = typed.section('-', 0, 0);
        parts.org = typed.section('-', 1, 1);
        parts.brdok = typed.section('-', 2, 2).toInt();
        parts.godina = "2024";
        parts.saradnik = typed.section('-', 3);
        return parts.brdok > 0;
    };
    const struct {
        bool isImported;
        const char *partner, *keys, *result;
        int kod = 0;
    } cases[] = {
        {false, "", "77-001-1-S<Enter>", "77-001-1-S,02,A,001,2040,1"},
        {false, "B", "55-002-2<Enter>", "55-002-2,01,B,002,2041,"},
        {false, "", "77-001-1-S<Enter>", ",,,,,", 2},
        {false, "", "x<Enter><Esc>", "x,99,,,,|Pogresan broj ugovora"},
        {false, "A", "55-002-2<Enter><Esc>", "55-002-2,99,A,,,|Ugovor ne pripada izabranom komitentu"},
        {false, "", "55-002-9<Enter><Esc>", "55-002-9,99,,,,|Ugovor sa tim brojem ne postoji"},
        {false, "B", "55-002-9<Enter><Enter>", "55-002-2-2024,01,B,,,"},
        {false, "B", "55-002-9<Enter><Esc><Esc>", ",,B,,,"},
        {true, "", "77-001-1-S<Enter>", "77-001-1-S,02,A,001"},
        {true, "", "x<Enter>", ",,,"},
        {true, "A", "x<Enter><Enter>", "77-001-1-2024-S,02,A,001"},
        {true, "B", "x<Enter><Down><Enter>", "55-003-3-2024-2,01,B,003"},
        {true, "B", "55-002-9<Enter><Esc>", "55-002-9,99,B,|Ugovor sa tim brojem ne postoji"},
    };
    for (const auto& [isImported, partner, keys, result, kod] : cases) {
        F110UG typed;
        F620 line;
        NAP520 imported;
        line.sifra = imported.uvoz_kom = partner;
        line.ok_u = imported.uvoz_ok_u = "99";
        line.kod = kod;
        Dialog form;
        if (isImported)
            class_ugovor2(form, "", typed.brugovora, imported, rasturi);
        else
            class_ugovor(form, "", typed.brugovora, line, rasturi, {"2040", "2041"});
        user.types(keys);
        form.exec();
        const auto filled = isImported ? QStringList{imported.uvoz_ok_u, imported.uvoz_kom, imported.uvoz_org}
                                       : QStringList{line.ok_u, line.sifra, line.rj, line.konto, line.ft};
        EXPECT_EQ(told(typed.brugovora + "," + filled.join(',')), result) << keys;
    }
}

TEST_F(Kontrole, groupsAreChosenInTheirOrderAndCleared)
{
    add<ROB110G>({"GRUPA=003", "GRUPA=01", "GRUPA=002", "OK=02|GRUPA=001"});
    QString groups = "01 ;003;";
    Dialog form;
    class_grp_art_multi(form, "Grupe", groups);
    clicks("...").types(" <Esc>");
    clicks("...").types("<Enter>").does([] { EXPECT_EQ(boxOnScreen("Grupe"), "003;01 ;"); });
    clicks("X");
    clicks("...").types(" <Enter><Esc>");
    form.exec();
    EXPECT_EQ(groups, "002;");
}

TEST_F(Kontrole, aVatBasisBringsItsCategoryOnlyWhenItIsChosen)
{
    Work<ROB030> bases;
    for (const QString id : {"01", "02"}) {
        auto basis = bases.newRow();
        basis->ok = id;
        basis->pdv_osnov = "PDV-RS-" + id;
        basis->pdv_kat = "E" + id;
    }
    ROB030 item;
    item.pdv_id = "02";
    Dialog form;
    vpdvosnov(form, item.pdv_id, bases, item.pdv_osnov, item.pdv_kat);
    clicks("Izbor PDV osnova").types("<Esc>").does([&] { EXPECT_EQ(item.pdv_osnov + item.pdv_kat, ""); });
    clicks("Izbor PDV osnova").types("<Enter><Esc>");
    form.exec();
    EXPECT_EQ(item.pdv_osnov + " " + item.pdv_kat, "PDV-RS-02 E02");
}

PROCEDURE("posle_izbora", [](const Argument& given) { return say(given.as<QString>()), true; });

TEST_F(Kontrole, aChooserHandsItsValueToTheNextForm)
{
    add<F120>({"VD=090", "VD=100"});
    Open<F120> groups(data);
    for (const char* keys : {"<Esc>", "<Down><Enter>"}) {
        user.types(keys);
        form_izbor("Grupa", groups, {{groups.vd, "VD"}}, "posle_izbora");
    }
    EXPECT_EQ(user.read, QStringList{"100"});
}

TEST_F(Kontrole, aFixedAssetIsSummedByUnit)
{
    add<OS620>({"SIFRA=1|ORG=001|TIP=1|KOL=5|DUG=500|POT=50", "SIFRA=1|ORG=002|TIP=2|KOL=2|DUG=200|POT=20",
                "SIFRA=1|ORG=001|TIP=3|KOL=2|DUG=200|POT=20", "SIFRA=2|ORG=001|TIP=1|KOL=9"});
    Work<SREDSTVO_PO_RJ> card;
    priprema(data, "01", "1", card);
    QStringList units;
    for (auto& unit : card.rows())
        units += QString("%1 %2 %3 %4").arg(unit.org).arg(unit.kol).arg(unit.dug).arg(unit.pot);
    EXPECT_EQ(units, (QStringList{"001 3 300 30", "002 2 200 20"}));
}

} // namespace
