// Chooses the kind of import, and lets it write in one change, in which it is also seen that nobody has done so before.
#include "xml_dok_import.h"
#include "einvoice/stope_pdv.h"
#include "kopija_reda.h"
#include "platform/tables/change.h"
#include "schema/rob.h"
#include "uvoz.h"

namespace uvoz
{

void PorezPoStopama::add(const XmlDokObj::Tarifa& tarifa)
{
    if (tarifa.por_kat.trimmed() != "S") {
        bez_pdv += tarifa.por_osn;
    } else if (ZStopaVisaTarifa(tarifa.por_stopa)) {
        osn_os += tarifa.por_osn;
        pdv_os += tarifa.por_izn;
    } else if (ZStopaNizaTarifa(tarifa.por_stopa)) {
        osn_ps += tarifa.por_osn;
        pdv_ps += tarifa.por_izn;
    }
}

QDate XmlDokImport::DajDatumPrometa() const
{
    switch (dok.ZAG.sifra_dpo) {
    case 0:
    case XmlDokObj::danIzdavanja:
        return dok.ZAG.dat_izd;
    case XmlDokObj::danIsporuke:
        return dok.ISP.dat_isp;
    case XmlDokObj::danPlacanja:
        return dok.ZAG.dat_val;
    default:
        return {};
    }
}

void XmlDokImport::upisiAvanse(const QString& vatKind, const QString& org, int vp, int brdok) const
{
    Open<PDV550> row(firma.data);
    for (const XmlDokObj::Avans& avans : dok.AVANSI) {
        row.blank();
        potpisi(row);
        row.dok = vatKind;
        row.org = org;
        row.vp = vp;
        row.brdok = brdok;
        row.brrac = avans.broj_ava;
        row.datrac = avans.dat_ava;
        PorezPoStopama porez;
        porez.add(avans);
        porez.putInto(row);
        row.append();
    }
}

int dobijenBroj(int number)
{
    if (number == 0)
        throw ErrorForUser("Brojac dokumenata je zauzet ili su brojevi potroseni.");
    return number;
}

static QString kratkaGodina(const Values& firma)
{
    return QString::number(firma.zposlgodina.toInt()).right(2);
}

QString brojKalkulacije(const Values& firma, const QString& org, int vp, int brdok)
{
    return QStringList{kratkaGodina(firma), org, QString::number(vp), QString::number(brdok)}.join(u'-');
}

QString brojUKnjizi(const Values& firma, const char* book, int period, int rbr)
{
    return QStringList{book, kratkaGodina(firma), QString::number(period), QString::number(rbr)}.join(u'-');
}

/// The one who was found by his tax number, or else the one whom the user chose.
static std::shared_ptr<const F110> TraziPartnera(const Values& firma, const XmlDokObj& dok, const QString& chosen)
{
    if (dok.DOB.oF110 && !dok.DOB.oF110->sifra.isEmpty())
        return dok.DOB.oF110;
    Open<F110> partners(firma.data);
    const auto partner = chosen.isEmpty() ? nullptr : jediniRed(partners.range(firma.zok, chosen));
    return partner ? partner : std::make_shared<F110>();
}

/// Why not; no text when this kind of import is there for this type of document.
static QString ProveriTipUvoza(VrstaUvoza vrsta, int tip)
{
    const QString wrongType = "NEPOZNAT TIP ULAZNOG DOKUMENTA!";
    switch (vrsta) {
    case VrstaUvoza::kalkulacija:
    case VrstaUvoza::troskovi:
        return tip == XmlDokObj::racun || tip == XmlDokObj::odobrenje || tip == XmlDokObj::zaduzenje ? "" : wrongType;
    case VrstaUvoza::placeniAvans:
    case VrstaUvoza::interniObracun:
        return tip == XmlDokObj::avans ? "" : wrongType;
    }
    return "NEPOZNAT TIP UVOZA!";
}

static Upis pripremi(const XmlDokImport& posao, VrstaUvoza vrsta, PreracunKolCen preracun)
{
    switch (vrsta) {
    case VrstaUvoza::kalkulacija:
        return posao.UveziKalkulaciju(preracun);
    case VrstaUvoza::troskovi:
        return posao.UveziRacunZaTroskove();
    case VrstaUvoza::placeniAvans:
        return posao.UveziPlaceniAvans();
    case VrstaUvoza::interniObracun:
        return posao.UveziInterniRacunAvans();
    }
    return {};
}

/// Stands on the firm's row whose field holds the id.
template <class Type>
static bool findImported(Type& row, const QString& ok, const Number& field, qint64 iddok, const QString& brrac)
{
    Type wanted;
    wanted.brrac = brrac; // as it would be stored
    row.setFilter([&row, &field, iddok, number = QString(wanted.brrac)] {
        return field == double(iddok) && row.brrac == number;
    });
    return row.find(ok);
}

} // namespace uvoz

QString UvezenKao(const Values& firma, qint64 iddok, const QString& brrac)
{
    using namespace uvoz;
    if (iddok == 0)
        return {};
    if (Open<ROB310> row(firma.data); findImported<ROB310>(row, firma.zok, row.ern_dok_id, iddok, brrac))
        return brojKalkulacije(firma, row.org, row.vp.toInt(), row.brdok.toInt());
    if (Open<PDV510> row(firma.data); findImported<PDV510>(row, firma.zok, row.ern_dok_id, iddok, brrac))
        return brojUKnjizi(firma, "TR", row.obr_period.toInt(), row.rbr.toInt());
    if (Open<PDV540> row(firma.data); findImported<PDV540>(row, firma.zok, row.ern_dok_id, iddok, brrac))
        return brojUKnjizi(firma, "PA", row.obr_period.toInt(), row.rbr.toInt());
    if (Open<PDV5300> row(firma.data); findImported<PDV5300>(row, firma.zok, row.ern_dokid2, iddok, brrac))
        return row.ern_brdok.isEmpty() ? brojUKnjizi(firma, "IO", row.obr_period.toInt(), row.rbr.toInt())
                                       : QString(row.ern_brdok);
    return {};
}

QString UveziDokument(const Values& firma, const XmlDokObj& dok, const ERNDOK310& ulaz, const RazgovorUvoza& razgovor,
                      const OpcijeUvoza& opcije)
{
    using namespace uvoz;
    const auto refuse = [&](const QString& why) {
        razgovor.javi({PorukaUvoza::greska, why, "Greska"});
        return QString();
    };
    const auto refuseSecond = [&](const QString& first) { return refuse("Dokument je vec uvezen: " + first); };

    const auto vrsta = VrstaUvoza(ulaz.uvoz_vrsta.toInt());
    const auto iddok = qint64(ulaz.iddok);
    if (const QString why = ProveriTipUvoza(vrsta, ulaz.ern_tipdok.toInt()); !why.isEmpty())
        return refuse(why);
    if (iddok == 0)
        return refuse("Ne postoji ID dokumenta");
    if (const QString first = UvezenKao(firma, iddok, dok.ZAG.broj_dok); !first.isEmpty())
        return refuseSecond(first);

    const auto dobavljac = TraziPartnera(firma, dok, ulaz.uvoz_kom);
    const XmlDokImport posao{firma, dok, ulaz, *dobavljac, razgovor};
    const Upis upis = pripremi(posao, vrsta, opcije.preracun);
    if (!upis)
        return {};

    tables::Change change(ROB310::pathIn(firma.data));
    // Another workstation may have been quicker while this user read the questions.
    if (const QString first = UvezenKao(firma, iddok, dok.ZAG.broj_dok); !first.isEmpty()) {
        change.commit();
        return refuseSecond(first);
    }
    const QString broj = upis();
    if (opcije.zabelezi)
        opcije.zabelezi(broj);
    change.commit();
    return broj;
}
