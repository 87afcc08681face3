// For tests: a firm that can send e-invoices, with one buyer, an article and a service. Rows are written as text:
//
//     TestProdaja firm;
//     firm.addInvoice("BRNAR=N-45");                        // TestProdaja::invoice, 3 x 100 and VAT
//     firm.change<F110>("JBKJS=01234|EMAIL=");
#pragma once
#include "ern_dok.h"
#include "schema/einvoice.h"
#include "schema/lek.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"

struct TestProdaja : EmptyTables<F130, F110, F110UG, F140, PROD, FAK170, ROB100, ROB120, KUV130, USL120, OS110, AMB120,
                                 ROB010, ROB020, ROB030, ROB030U, ROB420, ROB430, PF020, PF030, PF040> {
    static inline const ErnKljuc invoice{"01", "001", 21, 123};
    /// Of that invoice; a field that is named again gets the later value.
    static inline const QString head = "ORG=001|VP=21|BRDOK=123|KOM=0000007|STATUS=2|ERN_BRDOK=R-123|DATDOK=2026-03-05|"
                                       "DATFAK=2026-03-06|DATVAL=2026-04-05|VAL=10|IZNOS=300|SVEGA=360|";
    static inline const QString line = "ORG=001|VP=21|BRDOK=123|RBR=1|SIFRA=1000001|KOL=3|CENA=100|TARIFA=1|ZSTOPA=20|";

    TestProdaja()
    {
        tables::Change all(path + '/');
        add<F130>("NAZIV1=Primer|NAZIV2=d.o.o.|PIB=100000090|MATBROJ=07012345|EMAIL=a@primer.example|MESTO=Beograd|"
                  "ULICA=Lipa 1|PTT=11000|ODLICE=Vesna|ZIRORACUN3=160-3-33|ZIRORACUN5=160-5-55");
        add<F110>("SIFRA=0000007|NAZIV1=Javor & sin|PIB=100000090|MATBROJ=20000001|PTT=18000|MESTO=Niš|ULICA=Breza 2|"
                  "EMAIL=b@primer.example");
        for (const char* unit : {"ORG=001|TIP=V", "ORG=002|TIP=M|RK=D", "ORG=003|TIP=M"})
            add<ROB100>(unit);
        for (const char* tariff :
             {"TARIFA=1|TIP=1|POREZ=20", "TARIFA=2|TIP=2|POREZ=10", "TARIFA=3|TIP=3", "TARIFA=4|TIP=4"})
            add<FAK170>(tariff);
        add<ROB120>("SIFRA=1000001|NAZIV=Brašno|JM=kg|TARIFA=1|BARCODE=8600000000015");
        add<USL120>("SIFRA=9000001|NAZIV=Prevoz|JM=SAT|TARIFA=1");
        all.commit();
    }

    void addInvoice(const QString& inHead = {}, const QString& inLine = {}) const
    {
        add<ROB020>(head + inHead);
        add<ROB030>(line + inLine);
    }

    template <class Type> void add(const QString& fields) const { addFields<Type>(*this, fields); }

    /// Its first row.
    template <class Type> void change(const QString& fields) const
    {
        Open<Type> table(*this);
        table.first();
        fillFields(table, fields);
        table.store();
    }
};
