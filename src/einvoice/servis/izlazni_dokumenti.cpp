// Walks the four tables of headers.
#include "izlazni_dokumenti.h"
#include "posalji_jednom.h"
#include "schema/rob.h"
#include <QMap>

enum TabelaZaglavlja { veleprodajna, odlozenih, maloprodajna, avansna };

static std::unique_ptr<AnyTable> openHeaders(const Folder& data, int tabela)
{
    switch (tabela) {
    case odlozenih:
        return std::make_unique<Open<ROB010>>(data);
    case maloprodajna:
        return std::make_unique<Open<ROB420>>(data);
    case avansna:
        return std::make_unique<Open<PF020>>(data);
    default:
        return std::make_unique<Open<ROB020>>(data);
    }
}

/// From which a send reads a document with this key. The others may hold the same kind and number for something else.
static TabelaZaglavlja tableOfKind(int vp, bool hasUnit)
{
    if (vp == 29 || (vp == 96 && !hasUnit))
        return avansna;
    return vp == 7 ? odlozenih : vp == 25 ? maloprodajna : veleprodajna;
}

QString nazivVrsteZaSlanje(int vp)
{
    static const QMap<int, QString> names{{7, "Odlozeni racun"},  {18, "Knjizno odobrenje"},  {19, "Knjizno zaduzenje"},
                                          {21, "Racun"},          {25, "Maloprodajni racun"}, {29, "Avansni racun"},
                                          {96, "Fin. odobrenje"}, {97, "Fin. zaduzenje"}};
    return names.value(vp);
}

void izlazniDokumenti(const Folder& data, const QString& ok, Work<ERN_DOKUMENTI>& list)
{
    for (const int tabela : {veleprodajna, odlozenih, maloprodajna, avansna}) {
        const auto headers = openHeaders(data, tabela);
        const Field *vp = headers->field("vp"), *org = headers->field("org");
        headers->setRange(ok);
        for (bool isOn = headers->first(); isOn; isOn = headers->next()) {
            const int kind = vp->value().toInt();
            if (nazivVrsteZaSlanje(kind).isEmpty() || tableOfKind(kind, org && !org->isBlank()) != tabela)
                continue;
            auto row = list.newRow(*headers);
            row->tabela = tabela;
            if (tabela == maloprodajna)
                row->svega.set(headers->field("vrz")->value());
        }
    }
}

std::unique_ptr<AnyTable> zaglavljeDokumenta(const Folder& data, const ERN_DOKUMENTI& listed)
{
    auto headers = openHeaders(data, listed.tabela.toInt());
    if (listed.tabela == int(avansna))
        headers->find(listed.ok, listed.vp, listed.brdok);
    else
        headers->find(listed.ok, listed.org, listed.vp, listed.brdok);
    return headers;
}

void zaboraviSlanje(const Folder& data, const QString& ok, qint64 id)
{
    Work<ERN_DOKUMENTI> list;
    izlazniDokumenti(data, ok, list);
    for (const auto& listed : list.rows())
        if (qint64(listed.ern_dok_id) == id && listed.ern_kanal == int(ErnKanal::ministarstvo) &&
            listed.ern_tipdok.isBlank()) {
            const auto header = zaglavljeDokumenta(data, listed);
            header->field("ern_dok_id")->clear();
            StanjeSlanja(*header).zapisi(0, "");
        }
}
