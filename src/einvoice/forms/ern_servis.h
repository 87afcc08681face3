// What stands behind the e-invoice buttons of a form that shows outgoing documents.
//
//     servis.registrovana_firma(kupac.matbroj, kupac.jbkjs, kupac.pib);
//     servis.obradi_robni_dok(header, {ok, org, vp, brdok}, {.pitaj = true});
#pragma once
#include "einvoice/servis/kanal.h"
#include "pregled_statusa.h"

struct ZahtevZaSlanje {
    QString pdf = {};     ///< of the invoice
    QString prilozi = {}; ///< more paths, parted by |
    bool pitaj = false;   ///< the dialog opens also when nothing is missing
};

class ern_servis
{
public:
    enum Registracija { bezOdgovora = -2, bezPristupa, nijeRegistrovana, registrovana };
    static inline const QString neproverenTip = "--";

    virtual ~ern_servis() = default;

    /// The stored one, or else the firm's option. 1 or less: sending is switched off.
    static int kanalZa(int storedKanal);

    /// Asks the register of public funds and the ministry about a buyer, and keeps his type for the send.
    Registracija registrovana_firma(const QString& matbroj, const QString& jbkjs, const QString& pib);
    /// Sends the document on which `baza` stands, or shows the status of one that has been sent.
    IshodPregleda obradi_robni_dok(AnyTable& baza, const ErnKljuc&, ZahtevZaSlanje = {});

    QString cuvaj_tip_kjs; ///< blank: he uses no public funds

protected:
    /// For a form that can print the invoice: gives the path of its PDF.
    virtual QString pripremi_pdf_dok(const ErnKljuc&) { return {}; }

private:
    void salji_robni_dok(AnyTable& baza, const ErnKljuc&, const ZahtevZaSlanje&) const;
    std::optional<Posiljka> pripremi(ErnKanal, const ErnKljuc&, const ZahtevZaSlanje&) const;
};
