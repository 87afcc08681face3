// Adds a partner's sales documents and postings into months.
#include "promet_partnera.h"

PrometPartnera::PrometPartnera(const Folder& data, const QString& ok, const QString& sifra)
{
    for (int month = 1; month <= 12; ++month) {
        graf.rowFor(month);
        graf2.rowFor(month);
    }
    karticaPartnera(karta, data, ok, sifra);
    addSales(data, ok, sifra);
    addPostings(data);
    addUpMonths();
}

static constexpr int vracaProdaju = 2; ///< credit notes and reversals

void PrometPartnera::addSales(const Folder& data, const QString& ok, const QString& sifra)
{
    Open<ROB020> sales(data);
    Open<ROB030> items(data);
    Open<ROB130> kind(data);
    sales.setOrder(sales.rob022);
    prodaja.setOrderOfEntry();
    prodaja.fill(sales.range(ok, sifra, "2"), [&] {
        double margin = 0;
        for (auto& item : items.range(sales.ok, sales.org, sales.vp, sales.brdok))
            margin += (item.cena * (1 - item.rabat / 100) - item.nabcena) * item.kol;
        prodaja.rc = margin;
        if (kind.find(sales.vp) && kind.kod == vracaProdaju)
            for (Number* amount : {&prodaja.rc, &prodaja.iznos, &prodaja.rabat, &prodaja.porez, &prodaja.svega})
                *amount = 0 - *amount;
    });
    for (auto& sale : prodaja.rows()) {
        auto month = graf.rowFor(QDate(sale.datdok).month());
        month->roba += sale.iznos;
        month.addUp(sale, graf.svega, graf.rabat, graf.rc);
    }
}

void PrometPartnera::addPostings(const Folder& data)
{
    Open<F100> account(data);
    account.follow(karta, account.f100, karta.ok, karta.konto);
    for (auto& line : karta.rows()) {
        if (!konta.contains(QString(line.konto)))
            konta << line.konto;
        const int month = QDate(line.datnal).month();
        if (account.kto_kup)
            graf.rowFor(month)->uplate += line.potrazuje;
        if (!account.kto_dob)
            continue;
        graf.rowFor(month)->isplate += line.duguje;
        ukupniSaldo += line.potrazuje - line.duguje;
        if (line.vd == grupaPocetnogStanja) {
            pocetniSaldo += line.potrazuje - line.duguje;
        } else {
            graf2.rowFor(month)->racuni += line.potrazuje;
            graf2.rowFor(month)->uplate += line.duguje;
        }
    }
    konta.sort();
}

void PrometPartnera::addUpMonths()
{
    for (auto& month : graf.rows()) {
        roba += month.roba;
        rabat += month.rabat;
        rc += month.rc;
    }
    for (auto& month : graf2.rows()) {
        month.totrac = nabavka += month.racuni;
        month.totupl = placeno += month.uplate;
        month.saldo = pocetniSaldo + nabavka - placeno;
        month.store();
    }
}
