// The checks before a send, the send, and the look at its status afterwards.
#include "ern_servis.h"
#include "einvoice/servis/izlazni_dokumenti.h"
#include "einvoice/servis/kanal_mfin.h"
#include "einvoice/servis/kjs.h"
#include "libs/dialogs/notices.h"
#include "libs/session/values.h"
#include "mer_slanje.h"
#include "pdv/obradi_evidenciju.h"
#include "pozovi_servis.h"

/// Gives his type in the register; none when nothing may be sent to him.
static std::optional<QString> ProveriKJS(const QString& matbroj, const QString& jbkjs, const QString& pib)
{
    if (jbkjs.isEmpty())
        return "";
    const QString title = "Provera evidecije KJS";
    cekaj("Provera KJS...");
    const KorisnikJavnihSredstava user = kjs_trazijbkjs(jbkjs);
    cekaj_kraj();
    if (user.ishod == user.nePostoji) {
        refuse("U evidenciji korisnika javnih sredstava, ne postoji korisnik sa JBKJS brojem: " + jbkjs, title);
        return {};
    }
    if (user.ishod == user.nijeProveren) {
        const QString question = "Nije uspela provera JBKJS broja kupca!\r\r(slanje na CRF birate sami)\r\rNASTAVLJATE "
                                 "SA SLANJEM DOKUMENTA ?";
        if (answer({Message::stop, question, title, {"&Da", "&Ne"}, 1}) != 0)
            return {};
        return ern_servis::neproverenTip;
    }
    if (user.pib != pib)
        refuse("Razlikuje se PIB iz evidencije KJS i podataka poslovnog partnera !", title);
    if (user.mb != matbroj)
        refuse("Razlikuje se maticni broj iz evidencije KJS i podataka poslovnog partnera !", title);
    return user.tip;
}

static ern_servis::Registracija MFin_RegistrovanaFirma(const QString& matbroj, const QString& jbkjs, const QString& pib)
{
    auto result = ern_servis::bezOdgovora;
    pozoviServis("Greska pri proveri registracije firme !", [&] {
        if (!DajMFINPristup())
            result = ern_servis::bezPristupa;
        else
            result = KanalMFin().RegistrovanaFirma(matbroj, jbkjs, pib) ? ern_servis::registrovana
                                                                        : ern_servis::nijeRegistrovana;
    });
    return result;
}

ern_servis::Registracija ern_servis::registrovana_firma(const QString& matbroj, const QString& jbkjs,
                                                        const QString& pib)
{
    const auto tip = ProveriKJS(matbroj.trimmed(), jbkjs.trimmed(), pib.trimmed());
    cuvaj_tip_kjs = tip.value_or(neproverenTip);
    return tip ? MFin_RegistrovanaFirma(matbroj, ideBezJbkjs(*tip) ? QString() : jbkjs, pib) : bezOdgovora;
}

int ern_servis::kanalZa(int storedKanal)
{
    return storedKanal ? storedKanal : values().intsys.kanal_erac.toInt();
}

static void proveri_parametre(const ErnKljuc& kljuc)
{
    const std::pair<bool, const char*> checks[] = {
        {kljuc.ok.trimmed().size() == 2, "ecOK"},
        {kljuc.org.trimmed().size() == 3 || kljuc.org.trimmed().isEmpty(), "ecORG"},
        {kljuc.vp >= 0 && kljuc.vp <= 99, "enVP"},
        {kljuc.brdok >= 0 && kljuc.brdok <= 99999, "enBrDok"}};
    for (const auto& [holds, name] : checks)
        if (!holds)
            throw ErrorForUser(QString("Parametar '%1' je neispravan!").arg(name));
    if (nazivVrsteZaSlanje(kljuc.vp).isEmpty())
        throw ErrorForUser("Nije dozvoljeno slanje ovog tipa dokumenta!");
}

static bool isServiceChannel(int kanal)
{
    return kanal == int(ErnKanal::ministarstvo) || kanal == int(ErnKanal::posrednik);
}

IshodPregleda ern_servis::obradi_robni_dok(AnyTable& baza, const ErnKljuc& kljuc, ZahtevZaSlanje zahtev)
{
    auto ishod = IshodPregleda::nista;
    attempt([&] {
        const StanjeSlanja state(baza);
        if (kanalZa(state.kanal()) <= 1)
            return refuse("Nije dozvoljeno slanje eRacuna !", "Informacija");
        if (state.id() && state.generacijaEvidencije())
            return inform("Za ovaj dokument je poslata PDV evidencija, a ne eRacun.");
        if (state.id() && isServiceChannel(state.kanal())) {
            ishod = ProveriStatusDokumenta(ErnKanal(state.kanal()), state.id(), Smer::izlaz);
            return;
        }
        proveri_parametre(kljuc);
        proveri_robnu_bazu(baza);
        if (state.jeZapocetaEvidencija() && !nemaZapoceteEvidencije(baza, kljuc))
            return;
        if (!values().intsys.ernpdfoff && zahtev.pdf.isEmpty())
            zahtev.pdf = pripremi_pdf_dok(kljuc);
        if (isServiceChannel(kanalZa(state.kanal())))
            salji_robni_dok(baza, kljuc, zahtev);
    });
    return ishod;
}

std::optional<Posiljka> ern_servis::pripremi(ErnKanal kanal, const ErnKljuc& kljuc, const ZahtevZaSlanje& zahtev) const
{
    const auto dok = DajDbfDok(values().data, kljuc, kanal);
    F110& kupac = dok->partner;
    if (ideBezJbkjs(cuvaj_tip_kjs))
        kupac.jbkjs = "";
    if (kanal == ErnKanal::ministarstvo) {
        const Registracija found = MFin_RegistrovanaFirma(kupac.matbroj, kupac.jbkjs, kupac.pib);
        if (found == nijeRegistrovana)
            refuse("Kupac nije registrovan na eFaktura servisu !", "Greska");
        if (found != registrovana)
            return {};
    }

    ErnOpcije opcije{zahtev.pdf, values().intsys.ernpdfoff, zahtev.prilozi, values().intsys.ern_svi_tr};
    bool saljicrf = predlogZaCrf(kupac.jbkjs, cuvaj_tip_kjs, kljuc.vp);
    if (!IzaberiPriloge(*dok, kanal, cuvaj_tip_kjs, zahtev.pitaj, opcije, saljicrf))
        return {};
    QStringList notices;
    const QByteArray xml = DajXMLDok(*dok, opcije, notices);
    if (notices.removeAll(nemaDrzaveKupca))
        inform(nemaDrzaveKupca);
    if (!goesOnDespite("Slanje eRacuna", notices))
        return {};
    return Posiljka{xml, saljicrf};
}

/// The service takes a document at once, and finds out afterwards whether it can deliver it.
static void checkAfterSend(const Kanal& kanal, qint64 id, const QString& broj)
{
    StatusNaServisu status;
    try {
        const Waiting window("PROVERA STATUSA FAKTURE");
        pauseForService(std::chrono::seconds(3));
        status = kanal.StatusDokumenta(id, Smer::izlaz);
    } catch (const ErrorForUser& error) {
        return refuse("Greska pri proveri statusa poslatog dokumenta!\r\r" + error.message());
    }
    const bool isMinistry = kanal.broj() == ErnKanal::ministarstvo;
    if (!status.jePoslat)
        refuse("Dokument " + broj + (isMinistry ? " jos uvek nije poslat " : " jos uvek nije ispravno poslat ") +
                   "\r\rStatus dokumenta na servisu: " + status.opisSlanja +
                   "\r\rOBAVEZNO PROVERITE DOKUMENT NA PORTALU " + (isMinistry ? "eFaktura!!!" : "moj-Eracun!!!"),
               "Greska pri slanju");
}

void ern_servis::salji_robni_dok(AnyTable& baza, const ErnKljuc& kljuc, const ZahtevZaSlanje& zahtev) const
{
    std::unique_ptr<Kanal> kanal;
    const qint64 id = posaljiJednom(baza, [&](StanjeSlanja& state) {
        kanal = Kanal::of(ErnKanal(kanalZa(state.kanal()))); // another workstation may have tried the other one
        std::optional<Waiting> window;
        try {
            return kanal->posalji(state, [&] {
                const auto posiljka = pripremi(kanal->broj(), kljuc, zahtev);
                window.emplace();
                return posiljka;
            });
        } catch (const ServiceError& error) {
            if (!error.mayHaveArrived)
                throw;
            throw ServiceError(error.message() + "\r\rNije poznato da li je servis primio dokument. Ponovite slanje: "
                                                 "dokument nece biti poslat dva puta.",
                               error.status, true);
        }
    });
    if (id)
        checkAfterSend(*kanal, id, StanjeSlanja(baza).broj());
}
