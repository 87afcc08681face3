// For tests: a firm with one calculated run, May 2014 number 3, and a commuting run with the same numbers.
#pragma once
#include "nalozi.h"
#include "schema/eporezi.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/other_incomes.h"
#include "schema/putni_nalozi.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"

struct PaidRun : testing::Test {
    PaidRun()
    {
        add<F130>(data, {"ok=01 naziv1=Čelik mesto=Niš ziroracun=160-123-74 pib=100000090 ebank=2 jbkjs=12345"});
        add<KAD250>(data, {"ops=013 naziv=Voždovac"});
        add<KAD290>(data, {"sifbank=160 naziv=Štedna mesto=Šabac ziroracun=160-1-73"});
        add<KAD120>(data, {"ok=01 sifra=1 ime=Đura prezime=Ilić ops=013", "ok=01 sifra=2 ime=Ana prezime=Šarić"});
        addToRun<LD200>({"dok=K datdok=2014-06-05"});
        run.open(data);
        run.first();
        addToRun<LD250>({"sifra=1 sifbank=160 tr=160-2-70 iznos=100.10", "sifra=2 sifbank=160 tr=160-3-67 iznos=200.20",
                         "sifra=1 sifbank=105 tr=105-1-26 iznos=500 tiptr=1"});
        addToRun<PPPPD10>({"brojpu=1 ovp=110 bop_iznos=7 bop_tr2=840484837 bop_model2=97 bop_pbr2=PREVOZ",
                           "brojpu=2 bop_iznos=300.33 bop_tr2=840484837 bop_model2=97 bop_pbr2=BOP bop_sifpl=254 "
                           "bop_valuta=941 bop_prima=Uprava bop_svrha=Plaćanje bop_datpla=2014-06-06"});
    }

    template <class Type> void addToRun(std::initializer_list<const char*> rows)
    {
        for (const char* row : rows)
            add<Type>(data, {(QByteArray("ok=01 godina=2014 mesec=05 brdok=3 ") + row).constData()});
    }

    /// Each order as the values of these fields, parted by bars.
    static QStringList shown(VIRMANI& orders, const QString& fields)
    {
        QStringList all;
        for (auto& order : orders.rows()) {
            QStringList values;
            for (const QString& name : fields.split(' '))
                values << fieldOf(order, name).value().toString();
            all << values.join('|');
        }
        return all;
    }
    static QStringList shown(VIRMANI&& orders, const QString& fields) { return shown(orders, fields); }
    QStringList stored(const QString& fields) const { return shown(Open<VIRMANI>(data), fields); }

    const EmptyTables<F130, KAD100, KAD120, KAD250, KAD290, KAD420, KAD430, KAD450, KAD510, KAD610, KAD620, KRE220,
                      KRE240, LD200, LD210, LD220, LD230, LD240, LD250, LD830, LD840, LD910, LD920, LD930, PLACANJA,
                      PPPPD10, PPPPD20, TRA110, VLA120, VIRMANI>
        data;
    LD200 run;
};
