// What an office has paid before the update is paid, and what lies in its list can go.
#include "ranija_placanja.h"
#include "test_run.h"
#include "vir_prevoz.h"
#include "vir_resenja.h"
#include "vir_zarade.h"

using L = QStringList;

struct EarlierPayments : PaidRun {
    void noted(std::initializer_list<const char*> rows)
    {
        addToRun<PLACANJA>(rows);
        for (const char* decision : {"nalog=R000001 racun=840-1 iznos=10", "nalog=R000002 racun=840-1 iznos=30"})
            add<PLACANJA>(data,
                          {(QByteArray("ok=01 godina=2014 mesec=05 kome=05-013-100000090PIO fajl=r.txt ") + decision)
                               .constData()});
    }
};

TEST_F(EarlierPayments, CountAsBefore)
{
    add<KRE220>(data, {"ok=01 vob=KRE kreditor=1"});
    addToRun<LD240>({"sifra=1 vob=KRE kreditor=1 partija=P7 tr=160-7-55 iznos=50"});
    add<VLA120>(data,
                {"ok=01 sifra=1 ops=013 kb=97 iznos1=10 tr1=840-1", "ok=01 sifra=2 ops=013 kb=97 iznos1=30 tr1=840-1"});
    addToRun<LD830>({"ovp=110 brojpu=1"});
    addToRun<LD840>({"ovp=110 sifra=1 zaisplatu=500 porez=7"});
    addToRun<LD250>({"sifra=3 sifbank=160 tr=160-4-64 iznos=40"});
    noted({"nalog=P000001 kome=1 racun=160-2-70 iznos=100.1 fajl=a.txt",
           "nalog=P000001 kome=2 racun=160-3-67 iznos=200.2 fajl=a.txt", "nalog=P000001 kome=3 racun=160-4-64 iznos=40",
           "nalog=P000002 kome=1 racun=105-1-26 iznos=500 fajl=a.txt",
           "nalog=O000001 kome=KRE11P7 racun=160-7-55 iznos=50 fajl=b.txt",
           "nalog=D000001 kome=BOP iznos=300.33 fajl=c.txt", "nalog=V000001 kome=1101 iznos=500 fajl=d.txt",
           "nalog=V000002 kome=PREVOZ iznos=7 fajl=d.txt"});
    addToRun<VIRMANI>({"sifra=P000001 iznos=40 status=1 svrha3=x"});
    prevediPlacanja(data);
    prevediPlacanja(data);

    Nalozi waiting;
    Open<VIRMANI> order(data);
    ASSERT_TRUE(order.first());
    addCopy(waiting, order);
    EXPECT_TRUE(vecPoslato(data, waiting).empty());
    snimiNaloge(data, waiting, {{data.temporary.filePath("e.txt"), "x"}});

    Open<LD830> prevoz(data);
    prevoz.first();
    const L all = shown(Vir_banke_1(data, run), "kome status") + shown(Vir_obustave(data, run), "kome status") +
                  shown(Vir_por_i_dop(data, run), "kome status") + shown(Vir_po_resenju(data, run), "kome status") +
                  shown(Vir_prevoz(data, prevoz, {}), "kome status");
    EXPECT_EQ(all, (L{"160|false", "1 105-1-26|false", "KRE1      1P7|false", "2|false", "1 PIO|false", "2 PIO|false",
                      "1|false", "1|false"}));
}
