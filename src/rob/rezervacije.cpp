// Reads the six sources of reservations.
#include "rezervacije.h"
#include "schema/fin.h"

namespace
{

template <class Type> bool isUnposted(const Type& row, Rezervacija::Izvor izvor)
{
    return row.status.isEmpty() || (izvor == Rezervacija::narudzbina && row.status == "0");
}

/// Offers only when they say so.
template <class Header> bool headerReserves(const Header& header)
{
    if constexpr (std::is_base_of_v<NAR020, Header>)
        return header.vp == 89 || (header.vp == 88 && header.rezervisi);
    else if constexpr (requires { header.rezervisi; })
        return dokumentRezervise(header.vp.toInt(), header.rezervisi);
    else
        return true;
}

struct IzvoriRezervacija {
    template <class Header, class Item>
    void documents(Rezervacija::Izvor izvor, Tag Item::*byArticle, Text Header::*kom)
    {
        Open<Header> header(data);
        Open<Item> items(data);
        items.setOrder(items.*byArticle);
        if (closed == ZatvorenoZaglavlje::neVazi || izvor == Rezervacija::narudzbina)
            header.setFilter([&] { return isUnposted(header, izvor); });
        for (const char* status : {"", "0"}) { // never the whole history, which is nearly all posted
            for (auto& item : items.range(article.ok, article.org, article.sifra, status)) {
                header.find(item.ok, item.org, item.vp, item.brdok);
                if (isUnposted(item, izvor) && reserves(item.vp) && headerReserves(header))
                    visit({izvor,
                           item,
                           {kind.kod.toInt()},
                           item.kol,
                           item.cena,
                           header.datdok,
                           kom ? QString(header.*kom) : QString()});
            }
        }
    }

    void terminals()
    {
        Open<TERMINAL> entries(data);
        const double price = SRANJECENA(data, article);
        for (auto& entry : entries.range(article.org, article.sifra, ""))
            if (reserves(entry.vp))
                visit({Rezervacija::terminal,
                       entry,
                       {kind.kod.toInt()},
                       entry.kol,
                       price,
                       entry.datum,
                       {},
                       QString(entry.term).trimmed()});
    }

    bool reserves(const Number& vp) { return kind.find(vp) && kind.rezervise; }

    const Folder& data;
    const ArtikalURj& article;
    const ZatvorenoZaglavlje closed;
    const std::function<void(const Rezervacija&)>& visit;
    Open<ROB130> kind{data};
};

} // namespace

void forRezervacije(const Folder& data, const ArtikalURj& article, ZatvorenoZaglavlje closed,
                    const std::function<void(const Rezervacija&)>& visit)
{
    IzvoriRezervacija read{data, article, closed, visit};
    read.documents(Rezervacija::prodaja, &ROB030::rob031, &ROB020::kom);
    read.documents(Rezervacija::maloprodaja, &ROB430::rob431, &ROB420::kom);
    read.documents(Rezervacija::prenos, &ROB060::rob061, &ROB050::org1);
    read.documents<ROB710>(Rezervacija::ostalo, &ROB720::rob721, nullptr);
    read.documents(Rezervacija::narudzbina, &NAR030::nar031, &NAR020::kom);
    read.terminals();
}

void listRezervacije(Work<KARTICA_3>& list, const Folder& data, const ArtikalURj& article)
{
    Open<F110> partner(data);
    forRezervacije(data, article, ZatvorenoZaglavlje::neVazi, [&](const Rezervacija& r) {
        auto row = list.newRow(r.item);
        row->datdok = r.datdok;
        row->kom = r.kom;
        row->kol = r.kol * r.kretanje.outward();
        row->cena = r.cena;
        if (r.izvor == Rezervacija::maloprodaja)
            row->rabat.set(r.item.field(u"POP")->value());
        if (r.izvor == Rezervacija::terminal)
            row->naziv1 = "TERMINAL (" + r.term + ")";
        if ((r.izvor == Rezervacija::prodaja || r.izvor == Rezervacija::narudzbina) &&
            partner.find(article.ok, r.kom)) {
            row->naziv1 = partner.naziv1;
            row->mesto = partner.mesto;
        }
        row->iznos = row->kol * row->cena * (1 - row->rabat / 100);
    });
}
