// Reads, judges and stores the payment data of a return.
#include "unos_bop.h"
#include "obracuni/podnete_prijave.h"
#include "platform/tables/change.h"
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"
#include "platform/xml/reader.h"
#include "prijave.h"
#include <QFileInfo>
#include <QRegularExpression>

/// The last one of this name counts.
static xml::Element bopElement(const xml::Element& root, const QString& name)
{
    const auto all = root.all(name);
    if (all.isEmpty())
        throw ErrorForUser("Ovo nije datoteka sa podacima za placanje (BOP).\nNedostaje podatak: " + name);
    return all.last();
}

static QString bopText(const xml::Element& root, const QString& name)
{
    return latinica(bopElement(root, name).text).trimmed();
}

/// An account or a reference that lost its end would send the money astray.
static void takeWhole(Text& field, const xml::Element& root, const QString& name)
{
    const QString text = bopText(root, name);
    if (text.size() > field.width())
        throw ErrorForUser(QString("Podatak %1 je predugacak: %2").arg(name, text.left(100)));
    field = text;
}

static QString identifierIn(const QString& fileName)
{
    static const QRegularExpression beginning("^([0-9]+)-PPPPD", QRegularExpression::CaseInsensitiveOption);
    return beginning.match(fileName).captured(1);
}

void readBop(const QString& path, const QString& pib, PPPPD10& bop)
{
    constexpr int farMoreThanAny = 1 << 20;
    const xml::Element root = xml::readFile(path, farMoreThanAny);
    if (const QString payer = bopText(root, "PIBJMBGIsplatioca"); payer != pib.trimmed())
        throw ErrorForUser("Neodgovarajuci PIB!:" + payer.left(100));
    bop.oznaka_pu = identifierIn(QFileInfo(path).fileName());
    bop.bop_prima = poreskaUprava;
    bop.bop_svrha = bopText(root, "SvrhaPlacanja");
    takeWhole(bop.bop_tr2, root, "UplatniRacun");
    takeWhole(bop.bop_model2, root, "ModelPNBO");
    takeWhole(bop.bop_pbr2, root, "PozivNaBrojOdobrenja");
    takeWhole(bop.bop_sifpl, root, "SifraPlacanja");
    takeWhole(bop.bop_valuta, root, "SifraValute");
    bop.bop_datpla = QDate::fromString(bopText(root, "DatumPlacanja").left(10), Qt::ISODate);
    bop.bop_iznos = bopElement(root, "iznos").number();
}

/// Tax and contributions of the return that this one amends.
static double declaredBefore(const PPPPD10& header)
{
    if (header.izm_id.isEmpty())
        return 0;
    PPPPD10 amended;
    amended.open(header.path());
    for (auto& other : amended.range(header.ok))
        if (other.oznaka_pu == header.izm_id)
            return porezIDoprinosi(other);
    return 0;
}

bool isAmountOf(const PPPPD10& header, double iznos)
{
    const auto isNear = [iznos](double due) { return std::abs(ROUND(iznos - due, 2)) <= 1; };
    return amendsItself(header) || isNear(porezIDoprinosi(header)) ||
           isNear(std::max(porezIDoprinosi(header) - declaredBefore(header), 0.0)); // nothing is given back this way
}

static bool hasPaymentData(const PPPPD10& bop)
{
    return !bop.bop_tr2.isEmpty() || !bop.bop_pbr2.isEmpty() || bop.bop_iznos != 0;
}

bool isBlankBop(const PPPPD10& bop)
{
    return bop.oznaka_pu.isEmpty() && !hasPaymentData(bop);
}

void forOthersWithId(const Folder& data, const PPPPD10& header, const QString& oznaka_pu,
                     const std::function<void(PPPPD10& other)>& visit)
{
    if (oznaka_pu.isEmpty())
        return;
    for (const Odnos odnos : {Odnos::radni, Odnos::vanRadnog}) {
        PPPPD10 others;
        others.open(returnHeadersIn(data, odnos));
        const auto isSame = [&] {
            return others.path() == header.path() && others.ok == header.ok && others.brojpu == header.brojpu;
        };
        for (auto& other : others.rows())
            if (other.oznaka_pu == oznaka_pu && !isSame())
                visit(other);
    }
}

/// Where another has the same identifier by mistake, only those for the same payout amend this one.
static void renameIn(const PPPPD10& header, const QString& oznaka_pu)
{
    if (header.oznaka_pu.isEmpty())
        return;
    PPPPD10 others;
    others.open(header.path());
    int withSameId = 0;
    for (const auto& other : others.range(header.ok))
        withSameId += other.oznaka_pu == header.oznaka_pu;
    for (auto& other : others.range(header.ok)) {
        const bool isForSame = areOfSameMonth(other, header) && other.brdok == header.brdok && other.ovp == header.ovp;
        if (other.izm_id == header.oznaka_pu && other.brojpu != header.brojpu && (withSameId == 1 || isForSame)) {
            amend(other, oznaka_pu);
            other.store();
        }
    }
}

static void takePaymentData(PPPPD10& header, const PPPPD10& bop)
{
    header.bop_svrha = bop.bop_svrha;
    header.bop_tr2 = bop.bop_tr2;
    header.bop_model2 = bop.bop_model2;
    header.bop_pbr2 = bop.bop_pbr2;
    header.bop_datpla = bop.bop_datpla;
    header.bop_sifpl = bop.bop_sifpl;
    header.bop_valuta = bop.bop_valuta;
    header.bop_iznos = bop.bop_iznos;
}

void takeIdFrom(PPPPD10& other, const PPPPD10& bop)
{
    tables::Change change(other.path());
    const QString mark = tudjaOznaka + other.oznaka_pu;
    renameIn(other, mark);
    other.oznaka_pu = mark;
    if (!hasPaymentData(bop) || other.bop_pbr2 == bop.bop_pbr2) {
        takePaymentData(other, {});
        other.bop_prima = "";
    }
    other.store();
    change.commit();
}

void storeBop(PPPPD10& header, const PPPPD10& bop)
{
    tables::Change change(header.path());
    renameIn(header, bop.oznaka_pu);
    const bool owesNothing =
        !bop.oznaka_pu.isEmpty() && !amendsItself(header) && porezIDoprinosi(header) <= declaredBefore(header);
    header.oznaka_pu = bop.oznaka_pu;
    header.bop_prima = hasPaymentData(bop) || owesNothing ? poreskaUprava : QString();
    takePaymentData(header, bop);
    header.store();
    change.commit();
}
