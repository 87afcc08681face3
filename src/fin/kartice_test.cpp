// Cards from lines of the journal: their order, balances, days late and open items.
#include "dospece.h"
#include "partner.h"
#include "promet_partnera.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

struct FinanceCards : testing::Test {
    template <class Type> void addFor(const QString& common, const QStringList& rows)
    {
        for (const QString& row : rows)
            add<Type>(data, {qPrintable("ok=01 " + common + " " + row)});
    }
    void post(const QStringList& lines, const QString& partner = "7")
    {
        addFor<F500>("status=2 konto=2040 sifra=" + partner, lines);
    }
    /// Each row as the values of these fields.
    static QString listed(AnyTable& rows, const QString& fields)
    {
        QStringList all;
        for (bool on = rows.first(); on; on = rows.next()) {
            QStringList values;
            for (const QString& name : fields.split(' '))
                values << fieldOf(rows, name).value().toString();
            all << values.join(' ').trimmed();
        }
        return all.join(", ");
    }

    EmptyTables<F100, F110, F110TR, F500, ROB020, ROB030, ROB130, ROB310, ROB420> data;
    const QDate endOfMarch{2025, 3, 31};
};

TEST_F(FinanceCards, anAccountHasItsPostedLinesByJournalDate)
{
    post({"kod=1 iznos=500 datnal=2025-03-02", "kod=4 iznos=30 deviznos=2 datnal=2025-03-03",
          "kod=1 iznos=9 status=", "kod=1 iznos=9 konto=20401", "kod=1 iznos=9 ok=02"});
    post({"kod=2 iznos=100 datnal=2025-03-01"}, "8");
    post({"kod=3 iznos=50 datnal=2025-03-02"}, "");
    const std::pair<const char*, const char*> cases[] = {{"", "-100 0 -100 0, 0 50 -150 0, 500 0 350 0, 0 -30 380 2"},
                                                         {"7", "500 0 500 0, 0 -30 530 2"},
                                                         {"       ", "0 50 -50 0"}};
    for (const auto& [partner, rows] : cases) {
        Work<FINKARTICA> card;
        karticaKonta(card, data, "01", "2040", partner);
        EXPECT_EQ(listed(card, "duguje potrazuje saldo devsaldo"), rows);
    }
}

TEST_F(FinanceCards, creditsCloseWhatFellDueFirst)
{
    const QString invoice = "kod=1 vp=21 iznos=1000 datum=2025-02-28 valuta=10",
                  paid = "kod=3 iznos=600 datum=2025-03-15";
    const struct {
        QStringList lines;
        const char* rows; ///< days late, open part, mark
        double due, average;
    } cases[] = {
        {{invoice, paid, "kod=3 iznos=400 datum=2025-03-20"}, "10 0, 0 0, 0 0", 0, 10},
        {{invoice, paid}, "21 400 D, 0 0 D", 400, 21},
        {{invoice, "kod=3 iznos=1000 datum=2025-03-01", invoice + " valuta=60"}, "0 0, 0 0, 0 0", 0, 0},
        {{invoice, paid, "kod=1 iznos=600 datum=2025-01-01"}, "0 0, 21 0 D, 0 0 D", 1000, 21},
        {{invoice, "kod=2 vp=18 iznos=1000 datum=2025-03-11 valuta=3"}, "4 0, 0 0", 0, 4},
        {{invoice, "kod=3 vp=18 iznos=1000 datum=2025-03-11 valuta=90"}, "21 0, 0 0", 1000, 21},
        {{invoice + " kod=4 iznos=0.1", invoice + " iznos=0.2", paid + " iznos=0.3"}, "5 0, 5 0, 0 0", 0, 5},
        {{paid, paid + " iznos=200", "kod=1 iznos=700 datum=2025-03-16"}, "0 0, 0 100 D, 0 0 D", -100, 0},
    };
    for (int partner = 0; const auto& [lines, rows, due, average] : cases) {
        post(lines, QString::number(++partner));
        Work<DOSPECE> card;
        karticaPoDospecu(card, data, {"01", QString::number(partner), {}, endOfMarch});
        const auto state = stanjeNaDan(card, endOfMarch);
        EXPECT_EQ(listed(card, "danik deo danp"), rows) << partner;
        EXPECT_EQ(state.dospelo.saldo(), due) << partner;
        EXPECT_EQ(state.prosecnoKasnjenje, average) << partner;
    }
}

TEST_F(FinanceCards, thePartsOfAnInvoiceBecomeOne)
{
    const std::pair<QStringList, const char*> cases[] = {
        {{"iznos=100 valuta=30", "iznos=200 valuta=60", "iznos=100 valuta=90"}, "400 60 2025-03-02"},
        {{"iznos=300 valuta=45", "iznos=100 valuta=46"}, "400 46 2025-02-16"},
        {{"iznos=400 valuta=30", "iznos=100 valuta=30 kod=2"}, "300 30 2025-01-31"},
        {{"iznos=1000 valuta=30", "iznos=999 kod=2"}, "1 30 2025-01-31"},
        {{"iznos=50 kod=3", "iznos=100", "iznos=70 brdok=6"}, "0 0 2025-01-01, 100 0 2025-01-01, 70 0 2025-01-01"},
    };
    for (int partner = 0; const auto& [parts, whole] : cases) {
        const QString code = QString::number(++partner);
        addFor<F500>("status=2 kod=1 rj=001 vp=21 brdok=5 datum=2025-01-01 sifra=" + code, parts);
        Work<DOSPECE> card;
        karticaPoDospecu(card, data, {"01", code, {}, endOfMarch, false});
        card.setRange(int(poCelimRacunima));
        EXPECT_EQ(listed(card, "duguje valuta datdospeca"), whole);
    }
}

TEST_F(FinanceCards, documentsCountUntilTheyAreInTheJournal)
{
    add<ROB130>(data, {"vp=21 kod=1", "vp=25 kod=1", "vp=11 kod=0"});
    const QString common = "kom=7 status=2 org=001 datdok=2025-03-01";
    addFor<ROB020>(common + " vp=21 svega=500 val=5",
                   {"brdok=123", "brdok=2 vd=100", "brdok=3 osdok=4", "brdok=4 status=", "vp=29"});
    addFor<ROB030>("org=001 vp=21 brdok=123 kol=3 cena=100 zstopa=20", {"brdana=30 rabat=10", "brdana=2", "brdana=30"});
    addFor<ROB420>(common + " vp=25 vrz=60 val=15", {"brdok=1 virman=1", "brdok=2"});
    addFor<ROB310>(common + " vp=11 iznos=80 datval=2025-03-20", {"brdok=1", "brdok=2 brnal=9"});
    for (const auto& [byInvoice, rows] :
         {std::pair(true, "123/21 500, 1/25 560, 1/11 480"), {false, "123/21 360, 1/25 420, 1/11 340, 123/21 1024"}}) {
        Work<DOSPECE> card;
        karticaPoDospecu(card, data, {"01", "7", {}, endOfMarch, byInvoice});
        card.setRange(int(poRokovima));
        stanjeNaDan(card, endOfMarch);
        EXPECT_EQ(listed(card, "racun saldo"), rows);
    }
}

TEST_F(FinanceCards, salesAndPurchasesGoIntoTheirMonths)
{
    addFor<F100>("", {"konto=2040 kto_kup=1", "konto=4350 kto_dob=1"});
    post({"kod=3 iznos=70 datnal=2025-01-05", "konto=4350 kod=3 iznos=1000 vd=000 datnal=2025-01-01",
          "konto=4350 kod=3 iznos=300 datnal=2024-01-09", "konto=4350 kod=1 iznos=500 datnal=2025-02-01",
          "konto=9 kod=3 iznos=5 datnal=2025-02-01"});
    addFor<ROB020>("kom=7 status=2 vp=21",
                   {"brdok=1 iznos=400 rabat=40 datdok=2025-01-03", "brdok=2 iznos=100", "iznos=9 status="});
    addFor<ROB030>("vp=21", {"brdok=1 kol=4 cena=100 rabat=10 nabcena=60"});
    add<ROB130>(data, {"vp=18 kod=2"});
    addFor<ROB020>("kom=7 status=2 vp=18", {"iznos=100 datdok=2025-02-03"});

    PrometPartnera promet(data, "01", "7");
    EXPECT_TRUE(
        listed(promet.graf, "mesec roba rc uplate isplate").startsWith("0 100 0 0 0, 1 400 120 70 0, 2 -100 0 0 500,"));
    EXPECT_TRUE(listed(promet.graf2, "racuni uplate saldo").startsWith("300 0 1300, 0 500 800, 0 0 800,"));
    EXPECT_EQ(promet.procenatRobe(promet.rc), 30);
    EXPECT_EQ(promet.pocetniSaldo, 1000);
    EXPECT_EQ(promet.ukupniSaldo, 800);
}

TEST_F(FinanceCards, aPartnerHasAKindAndAccounts)
{
    addFor<F110>("", {"sifra=1 povez=2 area=9", "sifra=2 povez=2 area=D", "sifra=3 povez=5 area=3", "sifra=4"});
    for (const auto& [code, kind] : {std::pair("1", 12), {"2", 2}, {"3", 10}, {"4", 1}, {"5", 0}})
        EXPECT_EQ(tipkomitenta(data, "01", code), kind) << code;
    addFor<F110TR>("sifra=1 aktivan=1", {"tr=205", "tr=160", "tr=170 aktivan=0", "tr="});
    EXPECT_EQ(uzmitrkom(data, "01", "1"), "160; 205; ");
}

} // namespace
