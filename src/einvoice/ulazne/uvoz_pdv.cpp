// A received invoice as a row of the VAT records: a cost, a paid advance, or an advance whose VAT the buyer accounts
// for.
#include "platform/text/numbers.h"
#include "rob/brojaci.h"
#include "uvoz.h"

namespace uvoz
{

static QList<XmlDokObj::Tarifa> tarifeOf(const XmlDokObj& dok)
{
    return dok.POREZ ? dok.POREZ->tarife : QList<XmlDokObj::Tarifa>();
}

/// A credit note states without a sign what it takes back.
static PorezPoStopama OdrediPorezPoStopama(const XmlDokObj& dok)
{
    PorezPoStopama porez;
    for (XmlDokObj::Tarifa tarifa : tarifeOf(dok)) {
        if (dok.VP.InvTypeCode == XmlDokObj::odobrenje) {
            tarifa.por_osn = 0 - tarifa.por_osn;
            tarifa.por_izn = 0 - tarifa.por_izn;
        }
        porez.add(tarifa);
    }
    return porez;
}

/// The bases on which the buyer works out the VAT.
struct IznosiAE {
    struct Grupa {
        double ae20 = 0, ae10 = 0;
        bool exists = false;
    } objekti, ostalo; ///< turnover of buildings, and all other
    bool ImaDrugeKat = false;

    bool exist() const { return objekti.exists || ostalo.exists; }
};

static IznosiAE Daj_IznoseAE(const XmlDokObj& dok)
{
    static const QStringList ofBuildings{"PDV-RS-10-2-5-3-OBJ", "PDV-RS-10-1-3-OBJ"};
    IznosiAE iznosi;
    for (const XmlDokObj::Tarifa& tarifa : tarifeOf(dok)) {
        const QString category = tarifa.por_kat.trimmed();
        if (category != "AE20" && category != "AE10") {
            iznosi.ImaDrugeKat = true;
            continue;
        }
        IznosiAE::Grupa& grupa = ofBuildings.contains(tarifa.osnov.trimmed()) ? iznosi.objekti : iznosi.ostalo;
        (category == "AE20" ? grupa.ae20 : grupa.ae10) += tarifa.por_osn;
        grupa.exists = true;
    }
    return iznosi;
}

/// Gives the row all that the three books have in common, and gives the next number of its kind of document.
template <class Type> static int zapocniRed(const XmlDokImport& posao, Type& row, const char* kind)
{
    const Values& firma = posao.firma;
    double highest = 0; // of all groups, which lie apart in the order
    for (const auto& other : row.range(firma.zok, posao.ulaz.uvoz_pper))
        highest = std::max<double>(highest, other.rbr);
    row.blank();
    posao.potpisi(row);
    row.obr_period = posao.ulaz.uvoz_pper;
    row.rbr = highest + 1;
    row.brrac = posao.dok.ZAG.broj_dok;
    row.datrac = posao.DajDatumPrometa();
    row.sifra = posao.dobavljac.sifra;
    row.dok = kind;
    return dobijenBroj(VALDOK_BRDOK(firma.data, firma.zok, kind, ""));
}

static bool zeliDaNastavi(const RazgovorUvoza& razgovor, const QString& doubt)
{
    return razgovor.pitaj({PorukaUvoza::upozorenje, doubt + "\n\nDa nastavim sa uvozom dokumenta? ", "Informacija"});
}

/// The books are in dinars, and what is written there is corrected by hand only.
static bool zeliOvakavPorez(const XmlDokImport& posao)
{
    const auto ask = [&](const QString& what) {
        return zeliDaNastavi(posao.razgovor, "Faktura nema PDV po stopama u dinarima. U evidenciju ce biti upisani " +
                                                 what + ", pa ih posle uvoza morate ispraviti !");
    };
    if (tarifeOf(posao.dok).isEmpty())
        return ask("iznosi 0");
    const QString valuta = posao.dok.POREZ->valuta.trimmed().toUpper();
    return valuta.isEmpty() || valuta == "RSD" || ask("iznosi u valuti " + valuta.left(3));
}

// --- a cost ----------------------------------------------------------------------------------------------------------

static bool isForeign(const F110& partner)
{
    return partner.area == "2" || partner.area == "3" || partner.area == "9";
}

/// The kind of turnover with a supplier who pays VAT; no text for a type that has none.
static QString vrstaPrometa(int typeCode)
{
    switch (typeCode) {
    case XmlDokObj::racun:
        return "08102";
    case XmlDokObj::zaduzenje:
        return "08104";
    case XmlDokObj::odobrenje:
        return "08105";
    default:
        return {};
    }
}

static void odrediPromet(const XmlDokImport& posao, PDV510& row)
{
    const bool paysVat = posao.dobavljacJeUPdv();
    row.oznpdv_d = daNe(paysVat);
    row.uvoz = isForeign(posao.dobavljac);
    row.pdv_id_p = row.uvoz ? "06001" : paysVat ? vrstaPrometa(posao.dok.VP.InvTypeCode) : "";
    row.pdv_id_n = row.uvoz ? "06003" : paysVat ? "08302" : "08502";
    row.pdv_id_c1 = "6.1";
    row.pdv_id_c2 = "6.2.1";
    row.pdv_id_c3 = "6.4";
}

static void odrediIznose(const XmlDokImport& posao, PDV510& row)
{
    const PorezPoStopama porez = OdrediPorezPoStopama(posao.dok);
    row.osn_pdv1 = porez.osn_os;
    row.osn_pdv2 = porez.osn_ps;
    row.uk_izn_osn = porez.osnovica();
    row.uk_pdv1 = row.pr_pdv1 = porez.pdv_os;
    row.uk_pdv2 = row.pr_pdv2 = porez.pdv_ps;
    row.uk_izn_pdv = row.pr_pdv = porez.pdv();
    row.nakn_s_pdv = porez.osnovica() + porez.pdv();
    (posao.dobavljacJeUPdv() ? row.oslob_9 : row.nab_10) = porez.bez_pdv;
    row.dob = porez.ukupno();
}

static QDate Daj_DatKnjPDV510(const XmlDokImport& posao)
{
    Open<PDV110> period(posao.firma.data);
    period.find(posao.firma.zok, posao.ulaz.uvoz_pper);
    return period.period_do;
}

Upis XmlDokImport::UveziRacunZaTroskove() const
{
    if (!zeliOvakavPorez(*this))
        return {};
    if (vrstaPrometa(dok.VP.InvTypeCode).isEmpty())
        razgovor.javi(
            {PorukaUvoza::upozorenje, "Nepoznata tip eFakture, morate sami da odredite vrstu prometa!", "Upozorenje"});
    if (isForeign(dobavljac))
        razgovor.javi({PorukaUvoza::informacija, "Dobavljac je iz inostranstva!"});
    return [this] {
        Open<PDV510> row(firma.data);
        const int number = zapocniRed(*this, row, "001");
        row.brdok = number;
        row.datknj = Daj_DatKnjPDV510(*this);
        row.datval = dok.ZAG.dat_val;
        row.kp = ulaz.ern_tipdok.toInt() != XmlDokObj::racun;
        row.ern_dok_id = ulaz.iddok;
        row.vrs_rac = row.tip_osigur = 1;
        row.tiprac = "T2";
        row.kontotr = dobavljac.kontotr;
        odrediPromet(*this, row);
        odrediIznose(*this, row);
        row.append();
        upisiAvanse(row.dok, {}, 0, number);
        return brojUKnjizi(firma, "TR", row.obr_period.toInt(), row.rbr.toInt());
    };
}

// --- advances --------------------------------------------------------------------------------------------------------

Upis XmlDokImport::UveziPlaceniAvans() const
{
    if (!zeliOvakavPorez(*this))
        return {};
    if (Daj_IznoseAE(dok).exist() &&
        !zeliDaNastavi(razgovor, "U avansu se javljaju AE kategorije poreza koje bi trebalo da se evidentiraju u "
                                 "int. obracunu za avans "))
        return {};
    return [this] {
        const PorezPoStopama porez = OdrediPorezPoStopama(dok);
        Open<PDV540> row(firma.data);
        row.dokbr = zapocniRed(*this, row, "AR0");
        row.vrs_rac = 1;
        porez.putInto(row);
        row.osnovica = porez.osnovica() + porez.bez_pdv;
        row.pdv = porez.pdv();
        row.ukupno = porez.ukupno();
        row.pdv_id_p = "08107";
        row.ern_dok_id = ulaz.iddok;
        row.append();
        return brojUKnjizi(firma, "PA", row.obr_period.toInt(), row.rbr.toInt());
    };
}

static void odrediIznose(const IznosiAE& iznosi, PDV5300& row)
{
    const auto put = [](const char* what, double base, double rate, Text& opis, Number& osnovica, Number& pdv) {
        opis = what;
        osnovica = base;
        pdv = ROUND(base * rate, 2);
    };
    if (const auto& [ae20, ae10, exists] = iznosi.ostalo; exists) {
        put("Avans AE20 osim OBJ", ae20, 0.2, row.a20_op, row.a20_osn, row.a20_pdv);
        put("Avans AE10 osim OBJ", ae10, 0.1, row.a10_op, row.a10_osn, row.a10_pdv);
    }
    if (const auto& [ae20, ae10, exists] = iznosi.objekti; exists) {
        put("Avans AE20 za promet OBJ", ae20, 0.2, row.a20_op_o, row.a20_osn_o, row.a20_pdv_o);
        put("Avans AE10 za promet OBJ", ae10, 0.1, row.a10_op_o, row.a10_osn_o, row.a10_pdv_o);
    }
}

static QString ern_brdok_napravi(const char* prefix, int godina, const QString& dok, int dokbr)
{
    return QStringList{prefix, QString::number(godina).right(2), dok, QString::number(dokbr)}.join(u'-');
}

Upis XmlDokImport::UveziInterniRacunAvans() const
{
    const IznosiAE iznosi = Daj_IznoseAE(dok);
    if (!iznosi.exist()) {
        razgovor.javi({PorukaUvoza::upozorenje,
                       "Avans ne sadrzi AE kategorije poreza\ni ne moze da se uveze kao interni obracun !",
                       "Informacija"});
        return {};
    }
    if (iznosi.ImaDrugeKat &&
        !zeliDaNastavi(razgovor, "U avansu se pored AE kategorija poreza javljaju i druge kat.poreza koje se ne "
                                 "evidentiraju u int. obracunu za avans !"))
        return {};
    if (!zeliOvakavPorez(*this))
        return {};
    return [this, iznosi] {
        Open<PDV5300> row(firma.data);
        row.dokbr = zapocniRed(*this, row, "004");
        row.godina = firma.zposlgodina;
        row.osnov = 2;
        row.ern_brdok = ern_brdok_napravi("IO", row.godina.toInt(), row.dok, row.dokbr.toInt());
        odrediIznose(iznosi, row);
        row.osnovav = "avansna uplata";
        row.datumav = dok.ZAG.dat_val;
        row.tip_vezdok = 1;
        row.ern_dokid2 = ulaz.iddok;
        row.append();
        return QString(row.ern_brdok);
    };
}

} // namespace uvoz
