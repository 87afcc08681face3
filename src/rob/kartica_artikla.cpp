// Builds the card of an article.
#include "kartica_artikla.h"
#include "platform/text/numbers.h"
#include "rezervacije.h"

void ZbirArtikla::read(const Folder& data, const ArtikalURj& key, bool withReservations)
{
    Open<ROB120> article(data);
    Open<ROB530> stock(data);
    article.find(key.ok, key.sifra);
    key.findIn(stock);
    blank();
    sifra = key.sifra;
    org = key.org;
    naziv = article.naziv;
    jm = article.jm;
    maxmarza = article.maxmarza;
    cena = stock.cena;
    isk_marza = stock.isk_marza;
    isk_marza2 = stock.isk_marza2;
    lager = stock.ulkol - stock.izkol;
    rezerva = withReservations ? double(stock.rezerva) : 0;
    ostatak = lager - rezerva;
}

static void putOnCard(KARTICA_KB& row, Kretanje move, double quantity, double value)
{
    (move.isInput() ? row.ulkol : row.izkol) = move.sign() * quantity;
    (move.isInput() ? row.ulvrd : row.izvrd) = move.sign() * value;
}

static void addToHead(ZbirArtikla& head, int vp, Kretanje move, double quantity)
{
    if (vp == 1)
        head.pocetno += quantity;
    else if (vp == 2 && move.kod == Kretanje::stornoUlaza)
        head.pocetno -= quantity;
    else if (vp == 41 || vp == 40)
        head.izlazInterni += vp == 41 ? quantity : -quantity;
    else if (vp == 31 || vp == 30)
        head.ulazInterni += vp == 31 ? quantity : -quantity;
    else
        (move.isInput() ? head.ulazExterni : head.izlazExterni) += move.sign() * quantity;
}

static void addPosted(Work<KARTICA_KB>& card, ZbirArtikla& head, const Folder& data, const ArtikalURj& article)
{
    Open<ROB520> lines(data);
    Open<ROB510> header(data);
    Open<ROB130> kind(data);
    lines.setOrder(lines.rob523);
    lines.setFilter([&] { return lines.status == proknjizeno; });
    card.fill(lines.range(article.ok, article.org, article.sifra), [&] {
        header.find(lines.ok, lines.org, lines.vp, lines.brdok);
        card.vd = header.vd;
        card.nalog = header.nalog;
        card.brrac = header.brrac;
        kind.find(lines.vp);
        const Kretanje move{kind.kod.toInt()};
        const double quantity = kind.tip == "K" ? 0 : double(lines.kol);
        putOnCard(card, move, quantity, lines.vrs);
        addToHead(head, lines.vp.toInt(), move, quantity);
    });
    head.ulaz = head.ulazExterni + head.ulazInterni;
    head.izlaz = head.izlazExterni + head.izlazInterni;
    head.stanje = head.pocetno + head.ulaz - head.izlaz;
}

static void addReserved(Work<KARTICA_KB>& card, const Rezervacija& r)
{
    auto row = card.newRow(r.item);
    row->datdok = r.datdok;
    row->kom = r.kom;
    row->cena = r.cena;
    row->napom = r.izvor == Rezervacija::terminal ? "REZ.-" + r.term.toUpper() : "REZERVISANO";
    Kretanje move = r.kretanje;
    if (r.izvor == Rezervacija::prodaja || r.izvor == Rezervacija::maloprodaja) // these stand among the outputs
        move.kod = move.outward() > 0 ? Kretanje::izlaz : Kretanje::stornoIzlaza;
    putOnCard(card, move, r.kol, r.kol * r.cena);
}

/// Gives the quantity after the last row.
static double runDown(Work<KARTICA_KB>& card)
{
    double quantity = 0, value = 0;
    for (auto& row : card.rows()) {
        row.saldo = quantity + row.ulkol - row.izkol;
        row.saldovrd = value + row.ulvrd - row.izvrd;
        quantity = row.saldo;
        value = row.saldovrd;
        row.proscena = quantity != 0 ? value / quantity : 0;
        row.store();
    }
    return quantity;
}

bool karticaArtikla(Work<KARTICA_KB>& card, ZbirArtikla& head, const Folder& data, const ArtikalURj& article,
                    bool withReservations)
{
    head.read(data, article, withReservations);
    addPosted(card, head, data, article);
    if (withReservations)
        forRezervacije(data, article, ZatvorenoZaglavlje::vazi, [&](auto& r) { addReserved(card, r); });
    return ROUND(std::abs(runDown(card) - head.ostatak), 2) <= 0.01;
}
