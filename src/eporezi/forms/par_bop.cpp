// The dialog in which payment data are reviewed before they are stored, and what leads to it.
#include "par_bop.h"
#include "eporezi/unos_bop.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "platform/os/files.h"
#include "platform/xml/reader.h"

class ParBop : public Dialog
{
public:
    explicit ParBop(PPPPD10& bop)
        : Dialog("BOP")
    {
        setObjectName("par_bop");
        box("Svrha placanja", bop.bop_svrha);
        box("Uplatni racun", bop.bop_tr2);
        box("Poziv na broj", bop.bop_model2);
        beside().box("", bop.bop_pbr2);
        box("Sifra placanja", bop.bop_sifpl);
        box("Valuta", bop.bop_valuta);
        box("Iznos", bop.bop_iznos).picture("99,999,999,999.99");
        box("Primalac", bop.bop_prima);
        box("Datum isplate", bop.bop_datpla);
        box("ID prijave", bop.oznaka_pu).digits();
    }
};

void unesiBop(PPPPD10& header)
{
    PPPPD10 bop;
    bop.take(header);
    if (bop.bop_prima.isEmpty())
        bop.bop_prima = poreskaUprava;
    if (!ParBop(bop).exec())
        return;
    if (!isAmountOf(header, bop.bop_iznos))
        answer({Message::question, "Nije dobar iznos za placanje \nali je upisan NA VASU ODGOVORNOST !:"});
    storeBop(header, bop);
}

void uveziBop(PPPPD10& header)
{
    if (!ask("Uvezi podatke za placanje (BOP)?"))
        return;
    const QString path = fileToOpen("Pronadjite XML file sa BOP", "xml");
    if (path.isEmpty())
        return;
    PPPPD10 bop;
    try {
        readBop(path, header.pib, bop);
    } catch (const ErrorForUser& error) {
        return inform(error.message());
    }
    if (!ParBop(bop).exec())
        return;
    if (!isAmountOf(header, bop.bop_iznos) && askYes("Nije dobar iznos za placanje.\nDa prekinem unos?"))
        return;
    storeBop(header, bop);
    inform("Uspesno uvezeno!");
    files::remove(path);
}

/// Only shows that a payment file can be read: nothing is taken from it.
static bool eporezi_uvezivirman(const Argument&)
{
    const QString path = fileToOpen("Pronadjite XML file", "xml");
    inform(path);
    try {
        return !path.isEmpty() && xml::readFile(path);
    } catch (const ErrorForUser& error) {
        refuse(error.message());
        return false;
    }
}

PROCEDURE("eporezi_uvezivirman", eporezi_uvezivirman);
