// The dialog in which payment data are reviewed before they are stored, and what leads to it.
#include "par_bop.h"
#include "eporezi/unos_bop.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "obracuni/vazece_prijave.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/text/pictures.h"
#include "platform/xml/reader.h"
#include "schema/maticni.h"
#include "virmani/izmenjene_prijave.h"
#include "virmani/placanja.h"

class ParBop : public Dialog
{
public:
    /// Changes `bop`, which is for the return of this header.
    ParBop(PPPPD10& bop, const PPPPD10& header)
        : Dialog("BOP")
        , bop_(bop)
        , header_(header)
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

    /// Into the return on which `header` stands, when he has confirmed it.
    void store(PPPPD10& header);

private:
    /// By its identifier a return is amended. An empty dialog takes back what was entered for the wrong one.
    bool proveraunosa() override
    {
        return mustIn(bop_.oznaka_pu, !bop_.oznaka_pu.isEmpty() || isBlankBop(bop_),
                      "Unesite ID prijave sa portala: bez njega se prijava ne moze izmeniti!") &&
               isOnlyTheRest() && mayLoseItsId() && isOnlyOne();
    }
    bool mayLoseItsId();
    bool isOnlyOne();

    /// The whole tax of an amended return would pay again what has gone for the ones before.
    bool isOnlyTheRest()
    {
        const double sent = poslatoZaIzmenjene(values().data, header_), rest = porezIDoprinosi(header_) - sent;
        const auto text = [](double iznos) { return pictureOf(iznos, u"99,999,999,999.99").trimmed(); };
        return sent < 1 || bop_.bop_iznos < std::max(rest, 0.0) + 1 ||
               ask("Za prijavu koju ova menja vec je poslato " + text(sent) + ", a " + text(bop_.bop_iznos) +
                   " bi islo povrh toga.\nIznos je samo ono sto jos treba platiti. Da li je dobar?") ||
               mustIn(bop_.bop_iznos, false, "Jos treba platiti " + text(std::max(rest, 0.0)));
    }

    const PPPPD10& bop_;
    const PPPPD10& header_;
    bool isCancelled_ = false; ///< at the portal
};

bool ParBop::mayLoseItsId()
{
    if (lacksId(header_) || bop_.oznaka_pu == header_.oznaka_pu || amendsItself(header_))
        return true;
    Open<PPPPD10> headers(values().data);
    isCancelled_ = isBlankBop(bop_) && !amendedBy(headers.range(header_.ok)).contains(header_.oznaka_pu) &&
                   ask(nameOfReturn(header_) + " je podneta. Da li je ponistena na portalu ePorezi?");
    return isCancelled_ || ask(nameOfReturn(header_) + " je vec podneta. Da li je taj ID bio pogresno unet?");
}

bool ParBop::isOnlyOne()
{
    QStringList names, firms;
    Open<F130> firm(values().data);
    forOthersWithId(values().data, header_, bop_.oznaka_pu, [&](const PPPPD10& other) {
        firm.find(other.ok);
        firms << other.ok;
        names << nameOfReturn(other) + ", " + QString(firm.naziv1).trimmed();
    });
    return names.isEmpty() ||
           (kontrola_pristupa(akcijaIspravi, firms) &&
            mustIn(bop_.oznaka_pu,
                   ask("Taj ID vec ima " + names.join('\n') +
                       "\nDa li je tamo pogresno upisan? Bice uklonjen, pa toj prijavi upisite njen!"),
                   "Proverite ID prijave!"));
}

void ParBop::store(PPPPD10& header)
{
    const Folder& data = values().data;
    const QString name = nameOfReturn(header);
    const bool mayBePaid = isCancelled_ && header.ovp.exists();
    const double sent = mayBePaid ? poslatoZaPrijavu(data, header) + poslatoZaIzmenjene(data, header) : 0;
    tables::Change change(header.path());
    forOthersWithId(data, header, bop_.oznaka_pu, [this](PPPPD10& other) { takeIdFrom(other, bop_); });
    storeBop(header, bop_);
    if (isCancelled_)
        forgetCancelled(data, header);
    change.commit();
    if (sent >= 1)
        inform(name + ": vec je poslato " + pictureOf(sent, u"99,999,999,999.99").trimmed() +
               ". Posto je ponistena, trazite od Poreske uprave da to preknjizi na novu prijavu!");
}

void unesiBop(PPPPD10& header)
{
    PPPPD10 bop;
    bop.take(header);
    if (bop.bop_prima.isEmpty())
        bop.bop_prima = poreskaUprava;
    if (lacksId(header))
        bop.oznaka_pu = "";
    ParBop dialog(bop, header);
    if (!dialog.exec())
        return;
    if (!isBlankBop(bop) && !isAmountOf(header, bop.bop_iznos))
        answer({Message::question, "Nije dobar iznos za placanje \nali je upisan NA VASU ODGOVORNOST !:"});
    dialog.store(header);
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
    if (bop.oznaka_pu.isEmpty() && !lacksId(header)) // the file was renamed
        bop.oznaka_pu = header.oznaka_pu;
    ParBop dialog(bop, header);
    if (!dialog.exec())
        return;
    if (!isAmountOf(header, bop.bop_iznos) && askYes("Nije dobar iznos za placanje.\nDa prekinem unos?"))
        return;
    dialog.store(header);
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
