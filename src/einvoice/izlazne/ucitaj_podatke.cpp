// Loads an outgoing document from its tables: seller, unit, header, advances, buyer, lines and what a note refers to.
// Each step has handles of its own, so a form may hold the header locked meanwhile.
#include "einvoice/refuse_if.h"
#include "ern_dok.h"
#include "platform/text/numbers.h"
#include "provere.h"
#include "ucitaj_stavke.h"

namespace
{

void Uzmi_Firmu(const Folder& data, ErnDok& dok, const QString& ok)
{
    Open<F130> firm(data);
    refuseIf(!firm.find(ok), "Ne postoji firma : " + ok);
    ProveriFirmu(firm);
    dok.firma.take(firm);
}

QHash<QString, QString> Uzmi_RJ(const Folder& data, const ErnKljuc& key)
{
    Open<ROB100> unit(data);
    refuseIf(!unit.find(key.ok, key.org), "Ne postoji radna jedinica : " + key.org);
    refuseIf(unit.tip.isEmpty(), "Ne postoji tip za radnu jedinicu : " + key.org);
    return {{unit.org, unit.tip}};
}

QHash<QString, QString> unitsOfAdvance(const Folder& data, const ErnKljuc& key)
{
    QHash<QString, QString> types;
    Open<ROB100> unit(data);
    Open<PF030> lines(data);
    for (const PF030& line : lines.range(key.ok, key.vp, key.brdok)) {
        if (line.org.isEmpty())
            continue;
        refuseIf(!unit.find(key.ok, line.org), "Ne postoji radna jedinica : " + line.org);
        types.insert(unit.org, unit.tip);
    }
    return types;
}

/// Gives how many have this key.
template <class Headers, class... Key> int takeHeader(const Folder& data, ErnDok& dok, const Key&... key)
{
    int count = 0;
    Open<Headers> headers(data);
    for (const Row& header : headers.range(key...)) {
        dok.zaglavlje.take(header);
        ++count;
    }
    return count;
}

void Uzmi_Zaglavlje(const Folder& data, ErnDok& dok, const ErnKljuc& key)
{
    const auto& [ok, org, vp, brdok] = key;
    const int count = dok.vrsta.isOnAdvance()                  ? takeHeader<PF020>(data, dok, ok, vp, brdok)
                      : dok.vrsta.isRetail()                   ? takeHeader<ROB420>(data, dok, ok, org, vp, brdok)
                      : dok.vrsta.family == ErnVrsta::odlozena ? takeHeader<ROB010>(data, dok, ok, org, vp, brdok)
                                                               : takeHeader<ROB020>(data, dok, ok, org, vp, brdok);
    refuseIf(count != 1, "Postoje vise dokumenata sa brojem :" + QString::number(brdok));
    refuseIf(dok.zaglavlje.kom.isEmpty(), "Dokument nema sifru kupca!");
    refuseIf(dok.zaglavlje.ern_brdok.isBlank(),
             "Dokument nema broj eRacuna! Upisite ga tamo gde je dokument unet, pa dokument ponovo preuzmite.");
    refuseIf(dok.zaglavlje.devizna == "D" && vp != 25 && vp < 96, "Nije dozvoljeno slanje deviznog dokumenta!");
}

void Uzmi_Avanse(const Folder& data, ErnDok& dok, const ErnKljuc& key)
{
    if (dok.vrsta.isOnAdvance() || dok.vrsta.family == ErnVrsta::finansijska)
        return;
    Open<PF040> rows(data);
    for (const PF040& row : rows.range(key.ok, key.org, key.vp, key.brdok))
        dok.avansi += {.vp = row.vp.toInt(),
                       .brdok = row.brdok.toInt(),
                       .ern_brdok = QString(row.ern_brdok).trimmed(),
                       .datdok = row.datdok,
                       .tarifa = row.tarifa.toInt(),
                       .pdv_kat = row.pdv_kat,
                       .zstopa = row.zstopa,
                       .osnpdv = ROUND(row.osnpdv, 2),
                       .iznpdv = ROUND(row.iznpdv, 2),
                       .svega = row.svega};
}

void Uzmi_Partnera(const Folder& data, ErnDok& dok)
{
    const ErnZaglavlje& head = dok.zaglavlje;
    Open<F110> partner(data);
    refuseIf(!partner.find(head.ok, head.kom), "Ne postoji poslovni partner sa sifrom : " + head.kom);
    ProveriPartnera(partner);
    dok.partner.take(partner);
}

/// Contracts do not come by exchange, so an invoice may name one that is not here.
void Uzmi_Ugovor(const Folder& data, ErnDok& dok)
{
    const ErnZaglavlje& head = dok.zaglavlje;
    Open<F110UG> contract(data);
    if (!head.brugovora.isEmpty() && contract.find(head.ok, head.kom, head.brugovora))
        dok.ugovor.take(contract);
}

void Uzmi_Prodavnicu(const Folder& data, ErnDok& dok)
{
    const ErnZaglavlje& head = dok.zaglavlje;
    if (head.sifprod.isEmpty())
        return;
    const QString code = head.kom + "-" + head.sifprod;
    Open<PROD> shop(data);
    refuseIf(!shop.find(head.ok, head.kom, head.sifprod), "Ne postoji prodavnica/mesto isporuka sa sifrom : " + code);
    refuseIf(shop.uliprod.isEmpty() || shop.broprod.isEmpty() || shop.posprod.isBlank() || shop.mesprod.isEmpty(),
             "Unesite ispravnu adresu(ptt, mesto, ulica i broj) za prodavnicu sa sifrom : " + code);
    dok.partnerprod.emplace().take(shop);
}

void Uzmi_Drzavu(const Folder& data, const F110& partner)
{
    if (!partner.drzava.isEmpty())
        refuseIf(!Open<F140>(data).find(partner.ok, partner.drzava),
                 "Ne postoji drzava poslovnog partnera : " + partner.drzava);
}

/// Of the same buyer. Those that were sent from here go before others, which another installation may have sent. They
/// need not be posted: what comes by exchange is not.
template <class Headers, class... Key> bool takeReferenced(const Folder& data, ErnDok& dok, const Key&... key)
{
    const QString number = QString(dok.zaglavlje.ern_refdok).trimmed();
    int count = 0;
    bool hasSent = false;
    Open<Headers> headers(data);
    for (const Headers& each : headers.range(key...)) {
        const bool isSent = !each.ern_dok_id.isBlank();
        if (each.kom != dok.zaglavlje.kom || QString(each.ern_brdok).trimmed() != number || (hasSent && !isSent))
            continue;
        count = isSent && !hasSent ? 1 : count + 1;
        hasSent = isSent;
        dok.zagrefdok.emplace().take(each);
    }
    refuseIf(count > 1, "Postoje " + QString::number(count) + " referentna dokumenta sa brojem: " + number);
    return count == 1;
}

void Uzmi_ZaglavljeRefDok(const Folder& data, ErnDok& dok)
{
    const ErnZaglavlje& head = dok.zaglavlje;
    if (!dok.vrsta.isNote() || head.ern_refdok.isEmpty())
        return;
    if (!takeReferenced<ROB020>(data, dok, head.ok, head.org, 21) && takeReferenced<PF020>(data, dok, head.ok, 29))
        dok.zagrefdok->datfak = dok.zagrefdok->datdok;
}

/// A reversal is stored with the amounts of what it takes back. Its lines get their sign as they are worked out.
void applyStornokoef(ErnDok& dok)
{
    const int sign = dok.vrsta.stornokoef;
    ErnZaglavlje& head = dok.zaglavlje;
    for (Number* amount : {&head.iznos, &head.rabat, &head.iznosusl, &head.rabatusl, &head.akcizaizn, &head.trprev,
                           &head.porprevizn, &head.svega})
        *amount = sign * *amount;
    for (ErnAvans& advance : dok.avansi)
        for (double* amount : {&advance.osnpdv, &advance.iznpdv, &advance.svega})
            *amount *= sign;
}

} // namespace

std::unique_ptr<ErnDok> Ucitaj_Podatke(const Folder& data, const ErnKljuc& key, const ErnVrsta& vrsta)
{
    auto dok = std::make_unique<ErnDok>();
    dok->vrsta = vrsta;
    Uzmi_Firmu(data, *dok, key.ok);
    const auto unitTypes = vrsta.isOnAdvance() ? unitsOfAdvance(data, key) : Uzmi_RJ(data, key);
    Uzmi_Zaglavlje(data, *dok, key);
    Uzmi_Avanse(data, *dok, key);
    Uzmi_Partnera(data, *dok);
    Uzmi_Ugovor(data, *dok);
    Uzmi_Prodavnicu(data, *dok);
    Uzmi_Drzavu(data, dok->partner);
    Uzmi_Stavke(data, *dok, unitTypes);
    Uzmi_ZaglavljeRefDok(data, *dok);
    applyStornokoef(*dok);
    return dok;
}

std::unique_ptr<ErnDok> DajDbfDok(const Folder& data, const ErnKljuc& key, ErnKanal kanal)
{
    Open<ROB100> unit(data);
    if (!key.org.trimmed().isEmpty())
        unit.find(key.ok, key.org);
    return Ucitaj_Podatke(data, key, vrstaDokumenta(key, kanal, unit.tip, unit.rk));
}
