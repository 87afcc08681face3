// A received invoice as a goods receipt: header, extra costs, settled advances and priced items.
#include "kalkulacija_stavke.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "rob/brojaci.h"
#include "uvoz.h"
#include <deque>
#include <map>

namespace uvoz
{

static constexpr const char* nabavkaUzPdv = "08102"; ///< the kind of turnover

static int DajBrDok(const Folder& data, const RobniDokument& novi)
{
    const auto& [ok, org, vp, _] = novi;
    if (const int highest = lastBrdok<ROB310>(data, ok, org, vp); highest > BROJAC_BRDOK(data, ok, org, vp))
        SetRobBrojac(data, {ok, org, vp, highest});
    return dobijenBroj(VAL_BRDOK(data, ok, org, vp));
}

struct KolCen {
    double kol = 0, fc = 0;
    enum { saFakture, preracunato, bezZadnjeCene } kako = saFakture;
};

/// Without a last price there is nothing to compare with, so it stays as on the invoice. A price far from the last one
/// that the article's pack does not explain gives 0 at 0, for the user to fill in.
static KolCen PreracunajKolCen(const XmlDokObj::Stavka& stavka, double zadnja_fc, PreracunKolCen preracun)
{
    const auto isNear = [&](double fc, double share) {
        return fc != 0 && ROUND(std::abs(zadnja_fc / fc - 1), 9) <= share;
    };
    const bool byPack = preracun == PreracunKolCen::poPakovanju;
    if ((!byPack && preracun != PreracunKolCen::poDimenziji) || stavka.cena_fc == 0 || isNear(stavka.cena_fc, 0.5))
        return {stavka.kol, stavka.cena_fc};
    if (zadnja_fc == 0)
        return {stavka.kol, stavka.cena_fc, KolCen::bezZadnjeCene};
    const double inPack = byPack ? stavka.oROB120->pak : stavka.oROB120->dim;
    if (inPack <= 0)
        return {};
    const double fc = ROUND(stavka.cena_fc / inPack, 4);
    return isNear(fc, 0.4) ? KolCen{ROUND(stavka.kol * inPack, 3), fc, KolCen::preracunato} : KolCen{};
}

/// The discounts on the whole invoice. Each is for the items of one category and rate of tax.
class PopustNaFakturu
{
public:
    explicit PopustNaFakturu(const XmlDokObj& dok)
    {
        for (const XmlDokObj::Stavka& stavka : dok.STAVKE)
            grupe_[{stavka.kat_poreza, stavka.prc_poreza}].vrednost += stavka.vrs;
        for (const XmlDokObj::Trosak& popust : dok.POPRN)
            grupe_[{popust.kat_poreza, popust.prc_poreza}].popust += popust.iznos;
        for (auto& [key, grupa] : grupe_) {
            if (grupa.popust < 0 || grupa.popust > grupa.vrednost)
                grupa.popust = 0;
            ukupno += grupa.popust;
        }
    }

    /// Puts its share into the discounts of the item, which follow each other.
    void dodaj(XmlDokObj::Stavka& stavka) const
    {
        const auto& [vrednost, popust] = grupe_.at({stavka.kat_poreza, stavka.prc_poreza});
        if (popust == 0)
            return;
        for (double* percent : {&stavka.rabat, &stavka.rabat2})
            *percent += (100 - *percent) * popust / vrednost;
    }

    double ukupno = 0;

private:
    struct Grupa {
        double vrednost = 0, popust = 0;
    };
    std::map<std::pair<QString, double>, Grupa> grupe_;
};

/// Priced when it is made, so that the user can be warned before anything is written.
class Kalkulacija
{
public:
    Kalkulacija(const XmlDokImport& posao, PreracunKolCen preracun)
        : posao_(posao)
        , preracun_(preracun)
        , popust_(posao.dok)
    {
        const int tip = posao.ulaz.ern_tipdok.toInt();
        key_ = {posao.firma.zok, posao.ulaz.uvoz_rj,
                tip == XmlDokObj::racun       ? 11
                : tip == XmlDokObj::odobrenje ? 8
                                              : 9};
        odrediUslove();
        Open<ROB530> stock(posao.firma.data);
        for (XmlDokObj::Stavka stavka : posao.dok.STAVKE) {
            popust_.dodaj(stavka);
            if (!stavka.oROB120 || !stock.find(key_.ok, key_.org, stavka.oROB120->sifra))
                stock.leave();
            dodajStavku(stavka, stock.fc, stock.cena);
        }
    }

    QString upozorenje() const
    {
        QString text;
        if (overLimit_ > 0)
            text += QString("Broj stavki sa marzom VECOM od dozvoljene : %1\n").arg(overLimit_);
        if (negative_ > 0)
            text += QString("Broj stavki sa NEGATIVNOM marzom : %1\n").arg(negative_);
        if (!recalculated_.isEmpty())
            text += QString("Broj stavki sa preracunatim kolicinama i cenama : %1\n").arg(recalculated_.size()) +
                    "Redni brojevi preracunatih stavki : \n" + recalculated_.join(u';') + ";\n";
        if (!unknown_.isEmpty())
            text += "Stavke bez zadnje nabavne cene NISU preracunate, imaju kolicinu i cenu sa fakture : \n" +
                    unknown_.join(u';') + ";\n";
        if (popust_.ukupno > 0)
            text +=
                "Cene su umanjene za popust na celu fakturu : " + pictureOf(popust_.ukupno, u"999,999,999.99") + '\n';
        if (const QString valuta = posao_.dok.ZAG.sif_val.trimmed().toUpper(); !valuta.isEmpty() && valuta != "RSD")
            text += "Cene su u valuti " + valuta.left(3) + " i NISU preracunate u dinare.\n";
        if (preracun_ > PreracunKolCen::bez || !text.isEmpty())
            text += "\nOBAVEZNO PROVERITE KOLICINE I CENE U STAVKAMA KALKULACIJE !!!";
        return text;
    }

    QString upisi()
    {
        const Folder& data = posao_.firma.data;
        key_.brdok = DajBrDok(data, key_);
        upisiZaglavlje();
        upisiTroskove();
        posao_.upisiAvanse({}, key_.org, key_.vp, key_.brdok);
        Open<ROB320> row(data);
        for (const ROB320& stavka : stavke_) {
            row.take(stavka);
            vezi(row);
            row.append();
        }
        return brojKalkulacije(posao_.firma, key_.org, key_.vp, key_.brdok);
    }

private:
    void odrediUslove()
    {
        Open<ROB100> unit(posao_.firma.data);
        unit.find(key_.ok, key_.org);
        robno_knj_ = unit.tip != "M" || unit.rk == "D";
        uslovi_.tipOrg = unit.tip;
        const Text& ofFirm = posao_.firma.intsys.ztip_kalk;
        const bool isNumbered = !uslovi_.tipOrg.isEmpty() && uslovi_.tipOrg[0].isDigit();
        uslovi_.tip = isNumbered ? "M" : ofFirm.isEmpty() ? "S" : QString(ofFirm);
        uslovi_.firmaJeUPdv = posao_.firmaJeUPdv();
        uslovi_.dobavljacJeUPdv = posao_.dobavljacJeUPdv();
        uslovi_.seljak = posao_.dobavljac.seljak == "D";
        if (uslovi_.seljak && uslovi_.firmaJeUPdv)
            uslovi_.stopanakn = posao_.dok.ZAG.dat_izd <= QDate(2012, 9, 30) ? 5 : 8;
    }

    void opisiArtikal(const XmlDokObj::Stavka& stavka, ROB320& row) const
    {
        if (const auto& article = stavka.oROB120) {
            row.tarifa = article->tarifa;
            row.zstopa = article->zstopa;
            row.maxmarza = article->maxmarza;
        } else if (stavka.oFAK170) {
            row.tarifa = stavka.oFAK170->tarifa;
            row.zstopa = stavka.oFAK170->porez;
        }
        if (!robno_knj_) {
            row.jm = stavka.jm;
            row.naziv = stavka.naziv;
        } else if (const auto& article = stavka.oROB120) {
            row.sifra = article->sifra;
            row.jm = article->jm;
            row.naziv = article->naziv;
        }
    }

    void dodajStavku(const XmlDokObj::Stavka& stavka, double zadnja_fc, double vpc_old)
    {
        ROB320& row = stavke_.emplace_back();
        opisiArtikal(stavka, row);
        const auto [kol, fc, kako] = PreracunajKolCen(stavka, zadnja_fc, preracun_);
        row.rbr = stavka.rbr;
        row.kol = kol;
        row.fc = fc;
        row.r = stavka.rabat;
        row.r1 = stavka.rabat1;
        row.r2 = stavka.rabat2;
        row.pdv_id = nabavkaUzPdv;
        row.vpc_old = vpc_old;
        row.stopanakn = uslovi_.stopanakn;

        const KalkulacijaStavke cene(uslovi_, fc, stavka.rabat, row.zstopa, vpc_old);
        row.ir = cene.ir;
        row.nfc = cene.nfc;
        row.ukporez = cene.ukporez;
        row.nc = cene.nc;
        row.ivpm = cene.ivpm;
        row.isk_marza2 = row.vpm = cene.vpm;
        row.vpc = cene.vpc;
        row.porez = cene.porez;
        row.mpc = cene.mpc;
        row.rc = cene.rc;

        const double gornjarc = posao_.firma.intsys.gornjarc;
        overLimit_ += gornjarc > 0 && cene.vpm > gornjarc;
        negative_ += cene.vpm < 0;
        if (kako != KolCen::saFakture)
            (kako == KolCen::preracunato ? recalculated_ : unknown_) += QString::number(stavka.rbr);
    }

    template <class Type> void vezi(Type& row) const
    {
        posao_.potpisi(row);
        row.org = key_.org;
        row.vp = key_.vp;
        row.brdok = key_.brdok;
    }

    void upisiZaglavlje() const
    {
        const auto& zag = posao_.dok.ZAG;
        Open<ROB310> row(posao_.firma.data);
        vezi(row);
        row.datdok = zag.dat_izd;
        row.datkom = posao_.DajDatumPrometa();
        row.datval = zag.dat_val;
        row.vrs_rac = 1;
        row.tip = uslovi_.tip;
        row.kom = posao_.dobavljac.sifra;
        row.brrac = zag.broj_dok;
        row.ern_dok_id = posao_.ulaz.iddok;
        row.tipdok = "F";
        row.seljak = posao_.dobavljac.seljak;
        row.oznpdv = daNe(uslovi_.firmaJeUPdv);
        row.oznpdv_d = daNe(uslovi_.dobavljacJeUPdv);
        row.pdv_id = nabavkaUzPdv;
        row.append();
    }

    /// Without their amounts, which the user has to divide among the tax rates.
    void upisiTroskove() const
    {
        Open<ROB310EX> row(posao_.firma.data);
        for (int rbr = 0; const XmlDokObj::Trosak& trosak : posao_.dok.DODTROS) {
            row.blank();
            vezi(row);
            row.rbr = ++rbr;
            row.brrac = trosak.opis;
            row.kom = posao_.dobavljac.sifra;
            row.datval = posao_.dok.ZAG.dat_val;
            row.datkom = posao_.dok.ZAG.dat_izd;
            row.oznpdv_d = daNe(uslovi_.dobavljacJeUPdv);
            row.append();
        }
    }

    const XmlDokImport& posao_;
    const PreracunKolCen preracun_;
    const PopustNaFakturu popust_;
    RobniDokument key_;
    UsloviKalkulacije uslovi_;
    bool robno_knj_ = true; ///< items are booked by article, not only by value
    std::deque<ROB320> stavke_;
    int overLimit_ = 0, negative_ = 0;
    QStringList recalculated_, unknown_;
};

Upis XmlDokImport::UveziKalkulaciju(PreracunKolCen preracun) const
{
    const auto kalkulacija = std::make_shared<Kalkulacija>(*this, preracun);
    if (const QString text = kalkulacija->upozorenje(); !text.isEmpty())
        razgovor.javi({PorukaUvoza::upozorenje, text, "Uvoz"});
    return [kalkulacija] { return kalkulacija->upisi(); };
}

} // namespace uvoz
