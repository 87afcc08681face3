// The lines of one PPP-PO certificate, as they will be printed.
#include "libs/forms/list_form.h"
#include "ppppo.h"

namespace
{

class EditStavkaPPP : public EditForm<PPP_PO_STAVKE>
{
public:
    explicit EditStavkaPPP(const PPP_PO_IZVESTAJ& person)
    {
        display(person.jmbg, "JMBG");
        display(person.ime, "Ime");
        display(person.prezime, "Prezime");
        box("Vrsta isplacenog prihoda", row.ro).digits().check([this] {
            return must(isKindKnown(), "Dozvoljene vrednosti:" + kinds);
        });
        remark("1  -  Iz radnog odnosa        2  - Van radnog odnosa");
        partOfCode(*this, "Vrsta primaoca", row.vprim);
        partOfCode(*this, "Sifra vrste primanja", row.ovp);
        partOfCode(beside(), "", row.ola);
        partOfCode(beside(), "", row.ben);
        box("Bruto zarada", row.bruto).picture(amountPicture).then([this] { setNorma(); });
        box("Osnovica poreza", row.osnpor).picture(amountPicture).then([this] { setNorma(); });
        display(row.norma, "Normirani troskovi");
        box("Porez", row.porez).picture(amountPicture);
        box("Doprinosi na teret zaposlenih", row.dop_zap).picture(amountPicture);
        box("Doprinosi na teret poslodavaca", row.dop_pos).picture(amountPicture);
    }

private:
    bool proveraunosa() override
    {
        return mustIn(row.ro, isKindKnown(), "Dozvoljene vrednosti za vrstu prihoda:" + kinds);
    }

    static void partOfCode(Boxes& place, const QString& label, Text& part)
    {
        place.box(label, part).digits().check([&part] {
            return must(QString(part).trimmed().size() == part.width(), "Popuni tekuce polje za unos podataka!");
        });
    }
    bool isKindKnown() const { return row.ro == "1" || row.ro == "2"; }
    void setNorma() { row.norma = row.bruto - row.osnpor; }

    const QString kinds = "\n1 - Iz radnog odnosa\n2 - Van radnog odnosa";
};

class StavkePotvrdePPP : public ListForm<Work<PPP_PO_STAVKE>>
{
public:
    StavkePotvrdePPP(PotvrdePPP& potvrde, const PPP_PO_IZVESTAJ& person)
        : ListForm("OBRACUNI ZARADE", potvrde.stavke)
        , person(person)
    {
        setObjectName("ppppo_3");
        only(person.jmbg);
        above().display(person.jmbg, "JMBG");
        above().beside().display([&person] { return person.prezime + " " + person.ime; }, 41);
        column("VP", [this] { return table.ro == "1" ? "RO" : "VAN RO"; });
        column("SifPlac", [this] { return sifPlacPotvrde(table); });
        column(table.bruto, "Bruto");
        column(table.norma, "Norm.troskovi");
        column(table.osnpor, "Osn.poreza");
        column(table.porez, "Porez");
        column(table.dop_zap, "Dop. na teret zap");
        column(table.dop_pos, "Dop. na teret pos");
        editedBy<EditStavkaPPP>(person);
        stavke("", [&potvrde, this] { showCertificatePayouts(potvrde, table); });
    }

private:
    void repl_dat_user() override
    {
        row.jmbg = person.jmbg;
        row.katalog = "1";
        row.norma = row.bruto - row.osnpor;
    }

    const PPP_PO_IZVESTAJ& person;
};

} // namespace

void showCertificateLines(PotvrdePPP& potvrde, const PPP_PO_IZVESTAJ& person)
{
    StavkePotvrdePPP(potvrde, person).exec();
}
