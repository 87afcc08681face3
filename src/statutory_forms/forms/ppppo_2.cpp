// The payouts behind a line of a PPP-PO certificate. What is changed here does not reach the certificate.
#include "libs/forms/list_form.h"
#include "ppppo.h"

namespace
{

class EditIsplataPPP : public EditForm<PPP_PO>
{
public:
    EditIsplataPPP()
    {
        display(row.jmbg, "JMBG");
        box("Ime", row.ime);
        box("Prezime", row.prezime);
        box("Mesto", row.mesto);
        box("Adresa", row.adresa);
        column().box("Bruto zarada", row.bruto).picture(amountPicture);
        box("Osnovica poreza", row.osnpor).picture(amountPicture);
        box("Normirani troskovi", row.norma).picture(amountPicture);
        box("Porez", row.porez).picture(amountPicture);
        box("Doprinosi na teret zaposlenih", row.dop_zap).picture(amountPicture);
        box("Doprinosi na teret poslodavaca", row.dop_pos).picture(amountPicture);
    }
};

class IsplatePotvrdePPP : public ListForm<Work<PPP_PO>>
{
public:
    IsplatePotvrdePPP(PotvrdePPP& potvrde, const PPP_PO_STAVKE& line)
        : ListForm("OBRACUNI ZARADE", potvrde.ppp_po)
    {
        setObjectName("ppppo_2");
        only(line.jmbg, line.ro, line.katalog, line.vprim, line.ovp, line.ola, line.ben);
        column(table.ro, "vp");
        column("SifPlac", [this] { return sifPlacPotvrde(table); });
        column(table.godina, "God.").blankZero();
        column(table.mesec, "Mes");
        column(table.brdok, "Br.Isp").picture("99");
        column(table.brojpu, "Br.PU").picture("99999").blankZero();
        column(table.bruto, "Bruto");
        column(table.osnpor, "Osn.poreza");
        column(table.porez, "Porez");
        column(table.dop_zap, "Dop. na teret zap");
        column(table.dop_pos, "Dop. na teret pos");
        editedBy<EditIsplataPPP>();
    }
};

} // namespace

void showCertificatePayouts(PotvrdePPP& potvrde, const PPP_PO_STAVKE& line)
{
    IsplatePotvrdePPP(potvrde, line).exec();
}
