// The hours card: a worker's hours of a month by their kind. It is a register of its own, which no run reads.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/period.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditKarnet : public EditForm<LD300>
{
public:
    explicit EditKarnet(const Text& mesec)
        : mesec_(mesec)
    {
        heading("RADNIK");
        box("Sifra", row.sifra, izbor::radnik).key();
        box("CASOVI RADA", row.c_rada);
        display(row.mog_sati, "Broj mogucih casova");

        heading("CASOVI NAKNADE NA TERET POSLODAVCA");
        hours("Godisnji odmor", row.c_101, row.prc_101);
        hours("Placeno odsustvo", row.c_102, row.prc_102);
        hours("Bolovanje do 30 dana", row.c_103, row.prc_103);
        hours("Drzavni i verski praznik", row.c_104, row.prc_104);
        hours("Vojna vezba i poziv drzavnih organa", row.c_105, row.prc_105);
        hours("Prekid rada bez krvice zaposlenog", row.c_106, row.prc_106);

        heading("CASOVI NAKNADE NA TERET FONDA");
        hours("Bolovanje preko 30 dana", row.c_201, row.prc_201);
        hours("Porodiljsko bolovanje", row.c_202, row.prc_202);
        hours("Povreda na radu", row.c_203, row.prc_203);

        heading("UVECANJE ZARADE");
        hours("Naknada  za prekovremeni rad", row.c_002, row.prc_002);
        hours("Naknada  za rad na drzavni i verski praznik", row.c_003, row.prc_003);
        hours("Naknada  za rad nocu", row.c_004, row.prc_004);
    }

protected:
    void init_user() override
    {
        if (zahtev != unos)
            return;
        row.godina = values().zposlgodina;
        row.mesec = mesec_;
    }

private:
    void hours(const QString& label, Number& sati, Number& prc)
    {
        box(label, sati);
        remark("SATI");
        beside().box("", prc);
        remark("(%)");
    }

    const Text& mesec_;
};

class Karnet : public ListForm<LD300>
{
public:
    Karnet()
        : ListForm("KARNET")
    {
        chosen_.mesec = "01";
        above().choice("&Mesec", chosen_.mesec, izbor::mesecBezNule()).passedOver().then([this] {
            run([this] { only(values().zok, values().zposlgodina, chosen_.mesec); });
        });
        radnik_.follow(table, radnik_.kad120, table.ok, table.sifra);
        sektor_.follow(radnik_, sektor_.kad100, radnik_.ok, radnik_.sector);
        column(table.sifra, "SIFRA");
        column(radnik_.ime, "IME");
        column(radnik_.prezime, "PREZIME");
        column(sektor_.naziv, "SEKTOR");
        column(table.c_rada, "CAS.RADA");
        freeze(3);
        editedBy<EditKarnet>(chosen_.mesec);
    }

private:
    LD300 chosen_;
    Open<KAD120> radnik_{values().data};
    Open<KAD100> sektor_{values().data};
};

FORM("ld300", Karnet);
