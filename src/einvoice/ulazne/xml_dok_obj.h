// A received invoice or credit note as plain records. What the document lacks is blank or 0, and amounts have the signs
// that it gives them. All texts are the sender's: none is fit for a path as it stands.
#pragma once
#include "poruka_uvoza.h"
#include <memory>
#include <optional>
#include <QDate>
#include <QList>

struct F110;
struct FAK170;
struct ROB120;

struct XmlDokObj {
    /// UNTDID 1001.
    enum Tip { racun = 380, odobrenje = 381, zaduzenje = 383, storno = 384, avans = 386 };
    /// UNTDID 2005: the day on which VAT arises.
    enum DatumPdv { danIzdavanja = 3, danIsporuke = 35, danPlacanja = 432 };

    /// Of the ministry's envelope.
    struct Header {
        qint64 SalesInvoiceId = 0, PurchaseInvoiceId = 0;
        QString DocumentId;
        QDate CreationDate, SendingDate;
        QString DocumentPdf; ///< Base64
    } HDR;

    struct Vrsta {
        int InvTypeCode = 0;
        int vp = 0; ///< kind of goods document; 0 for a type that is not known
        QString opis;
        int StornoKoef = 1; ///< -1 when a total is negative
    } VP;

    struct Partner {
        QString pib, matbroj, jbkjs, naziv;
        QString ulica, ulica2, grad, ptt, adresa;
        QString osoba, email, napomena;
        /// Of the supplier, after `NadjiSifre`: his row, or a blank one when none or several fit.
        std::shared_ptr<const F110> oF110;
    } DOB, KUP;

    struct Zaglavlje {
        qint64 EID = 0;
        QString broj_dok;
        QDate dat_izd, dat_val;
        QString vreme_izd, mesto_izd;
        QDate fak_period_od, fak_period_do;
        int sifra_dpo = 0; ///< a DatumPdv
        QString napomena, sif_val, kopija, sifra_objekta;
    } ZAG;

    struct Isporuka {
        QDate dat_isp;
        QString naziv_lok, ulica, grad, ptt, adresa, naziv_obj;
        QString mesto_isporuke; ///< all of them in one line
    } ISP;

    struct Iznosi {
        double izn_neto = 0, izn_bezpdv = 0, izn_sapdv = 0;
        double izn_pop = 0, izn_tros = 0, izn_avans = 0, izn_zauplatu = 0;
    } IZN;

    /// All that is taxed at one rate, in one category and with one exemption.
    struct Tarifa {
        double por_osn = 0, por_izn = 0;
        QString por_kat;
        double por_stopa = 0;
        QString osnov, valuta;
    };
    struct Porez {
        double uk_izn_por = 0;
        QString valuta;
        QList<Tarifa> tarife;
    };
    std::optional<Porez> POREZ; ///< a credit note may have none

    struct Naplata {
        QDate dat_val;
        QString kanal, poziv_broj, model, opis_plac, upl_racun, upl_val;
    } NAPLA;

    struct Avans : Tarifa {
        QString broj_ava;
        QDate dat_ava;
    };
    QList<Avans> AVANSI; ///< that it settles: by number, rate, category and exemption

    struct Stavka {
        QString ID;
        int rbr = 0;
        QString jm;
        double kol = 0, vrs = 0, cena = 0, cena_zakol = 0; ///< value and price are net
        int tip_uvoz_kolcen = 0;
        double rabat = 0, rabat1 = 0, rabat2 = 0; ///< percent: together, first and second
        double rabat_izn = 0, rabat1_izn = 0, rabat2_izn = 0, rabat1_osn = 0, rabat2_osn = 0;
        double cena_fc = 0; ///< before discounts
        double rab_na_cenu_izn = 0, rab_na_cenu_prc = 0;
        QString naziv, opis, napomena;
        QString ext_sifra, int_sifra; ///< the supplier's code, and ours as he wrote it
        QString barcode, katbroj;
        QString kat_poreza, ime_poreza;
        double prc_poreza = 0;
        QString por_oslob, sema_poreza, tip_seme_poreza;

        // What `NadjiSifre` has found.
        QString nasa_sifra, bcode_sifra; ///< our code: by the supplier's, and by the barcode
        std::shared_ptr<const ROB120> oROB120;
        std::shared_ptr<const FAK170> oFAK170;
    };
    QList<Stavka> STAVKE;

    struct Trosak {
        QString opis;
        double iznos = 0;
        QString sif_val, kat_poreza, ime_poreza;
        double prc_poreza = 0;
        QString sema_poreza, tip_seme_poreza;
    };
    QList<Trosak> DODTROS, POPRN; ///< charges and allowances of the whole document

    struct Prilog {
        enum Tip { pdfServisa = 1, ugradjen, link, bezSadrzaja };

        QString broj_dok, kod_tipdok;
        QString ime_fajla; ///< no other attachment has it
        QString fajl;      ///< Base64, or the name that `Utf8_To_Lat` has put in its place
        Tip tip = bezSadrzaja;
        QString weblink, DocumentDescription, IssueDate, IssueTime, DocumentType;
    };
    QList<Prilog> PRILOZI;

    /// What the user should know about it, each once. Whoever reads for a user shows them.
    QList<PorukaUvoza> poruke;
};
