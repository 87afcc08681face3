// Keeps the card and the stock.
#include "lager.h"
#include "libs/session/datum.h"
#include "libs/session/values.h"
#include "platform/tables/change.h"
#include "platform/text/error_for_user.h"
#include "platform/text/numbers.h"
#include "schema/fin.h"
#include "schema/lek.h"

void ArtikalURj::makeIn(ROB530& stock) const
{
    if (findIn(stock))
        return;
    stock.ok = ok;
    stock.org = org;
    stock.sifra = sifra;
    stock.append();
}

double SRANJE(const Folder& data, const ArtikalURj& article)
{
    Open<ROB530> stock(data);
    article.findIn(stock);
    return ROUND(stock.ulkol - stock.izkol, stock.ulkol.decimals());
}

double SRANJECENA(const Folder& data, const ArtikalURj& article)
{
    Open<ROB530> stock(data);
    article.findIn(stock);
    return stock.cena;
}

QDate SRANJEDAT(const Folder& data, const ArtikalURj& article)
{
    Open<ROB530> stock(data);
    article.findIn(stock);
    return stock.datul;
}

QString V_KOL(const Folder& data, const ArtikalURj& article, double kol)
{
    Open<ROB530> stock(data);
    const double left = SRANJE(data, article);
    return article.findIn(stock) && left >= kol ? QString() : "NA ZALIHAMA IMATE SAMO :" + QString(STR(left, 12, 4));
}

static void moveStock(const Folder& data, const ROB520& line, int times)
{
    Open<ROB130> kind(data);
    if (!kind.find(line.vp))
        throw ErrorForUser(QString("Nepoznata vrsta dokumenta: %1").arg(line.vp.toInt()));
    const Kretanje move{kind.kod.toInt()};
    const ArtikalURj article{line.ok, line.org, line.sifra};
    Open<ROB530> stock(data);
    tables::Change change(stock.path());
    if (times > 0)
        article.makeIn(stock);
    if (article.findIn(stock)) {
        if (kind.tip.isEmpty())
            (move.isInput() ? stock.ulkol : stock.izkol) += times * move.sign() * line.kol;
        (move.isInput() ? stock.ulvr : stock.izvr) += times * move.sign() * line.vrs;
        stock.store();
    }
    change.commit();
}

void UPIS530(const Folder& data, const ROB520& line)
{
    moveStock(data, line, 1);
}

void BRIS530(const Folder& data, const ROB520& line)
{
    moveStock(data, line, -1);
}

void PROSCENA(const Folder& data, const ArtikalURj& article)
{
    Open<ROB530> stock(data);
    tables::Change change(stock.path());
    if (article.findIn(stock)) {
        const double left = stock.ulkol - stock.izkol;
        stock.cena = left > 0 ? (stock.ulvr - stock.izvr) / left : 0;
        stock.store();
    }
    change.commit();
}

static void storeEmptied(AnyTable& row, std::initializer_list<Field*> fields)
{
    for (Field* field : fields)
        field->clear();
    row.store();
}

void BRISROB(const Folder& data, const RobniDokument& document)
{
    Open<ROB520> lines(data);
    Open<ROB510> headers(data);
    tables::Change change(lines.path());
    for (auto& l : document.rowsIn(lines)) {
        BRIS530(data, l);
        storeEmptied(l, {&l.sifra, &l.kom, &l.datdok, &l.kol, &l.cena, &l.cena1, &l.vrs, &l.rc, &l.tarifa, &l.zstopa,
                         &l.status, &l.user});
    }
    for (auto& h : document.rowsIn(headers))
        storeEmptied(h, {&h.vd, &h.nalog, &h.datdok, &h.user, &h.vrz, &h.status});
    change.commit();
}

template <class... Types> static void eraseRowsOf(const Folder& data, const RobniDokument& document)
{
    const auto eraseIn = [&](auto&& table) {
        for (auto& row : document.rowsIn(table)) {
            datum_del(row);
            row.store();
            row.erase();
        }
    };
    tables::Change change(ROB510::pathIn(data));
    (eraseIn(Open<Types>(data)), ...);
    change.commit();
}

void BRISAMB(const Folder& data, const RobniDokument& document)
{
    eraseRowsOf<AMB520, AMB510>(data, document);
}

void BRISOS(const Folder& data, const RobniDokument& document)
{
    eraseRowsOf<OS620>(data, document);
}

/// Into the row on which the table stands, or else into a new one.
template <class Type> static void postNivelacija(Type& row, const AutoNivelacija& nivelacija)
{
    row.ok = nivelacija.dokument.ok;
    row.org = nivelacija.dokument.org;
    row.vp = nivelacija.dokument.vp;
    row.brdok = nivelacija.dokument.brdok;
    row.kom = nivelacija.kom;
    row.datdok = nivelacija.datdok;
    row.user = values().cuser;
    row.status = proknjizeno;
    datum_knj(row);
    row.isOn() ? row.store() : row.append();
}

void AUTONIV1(const Folder& data, const AutoNivelacija& nivelacija, double vrz, int vp1, int brdok1)
{
    Open<ROB510> header(data);
    tables::Change change(header.path());
    nivelacija.dokument.findIn(header);
    header.vrz = vrz;
    header.vp1 = vp1;
    header.brnivel = brdok1;
    postNivelacija(header, nivelacija);
    change.commit();
}

void AUTONIV2(const Folder& data, const AutoNivelacija& nivelacija, const AutoNivelacija::Stavka& item)
{
    const double value = item.kol * (item.cena - item.cena1);
    if (ROUND(ROUND(value, 6), 2) == 0) // the difference of two prices is not exact
        return;
    Open<ROB520> line(data);
    tables::Change change(line.path());
    const auto& [ok, org, vp, brdok] = nivelacija.dokument;
    line.find(ok, org, vp, brdok, item.rbr);
    line.rbr = item.rbr;
    line.sifra = item.sifra;
    line.kol = item.kol;
    line.cena = item.cena;
    line.cena1 = item.cena1;
    line.vrs = value;
    line.tarifa = item.tarifa;
    line.zstopa = item.zstopa;
    if (item.cena1 != 0)
        line.rc = 100 * (item.cena - item.cena1) / item.cena1;
    postNivelacija(line, nivelacija);
    change.commit();
}

double REZERVISANO(const Folder& data, const ArtikalURj& article, const QString& lrezerva)
{
    Open<ROB530> stock(data);
    return lrezerva != "D" && !article.sifra.trimmed().isEmpty() && article.findIn(stock) ? double(stock.rezerva) : 0;
}

void REZERVISI(const Folder& data, const ArtikalURj& article, int vp, double novakol, double starakol)
{
    Open<ROB130> kind(data);
    Open<ROB530> stock(data);
    REZERVISI(kind, stock, article, vp, novakol, starakol);
}

void REZERVISI(ROB130& kind, ROB530& stock, const ArtikalURj& article, int vp, double novakol, double starakol)
{
    if (article.sifra.trimmed().isEmpty() || (novakol == 0 && starakol == 0) || !kind.find(vp) || !kind.rezervise)
        return;
    tables::Change change(stock.path());
    article.makeIn(stock);
    stock.rezerva += (novakol - starakol) * Kretanje{kind.kod.toInt()}.outward();
    stock.store();
    change.commit();
}
