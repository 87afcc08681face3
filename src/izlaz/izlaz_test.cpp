// A month is formed, declared and ordered. Then something changes, and the door says so, or nothing.
#include "izlaz.h"
#include "obracuni/formiranje.h"
#include "obracuni/obustave.h"
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "other_incomes/knjizenje_prihoda.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obustave.h"
#include "schema/other_incomes.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "virmani/vir_resenja.h"
#include "virmani/vir_zarade.h"

namespace
{

/// March 2024 in a firm with two workers: an advance (1) and a final run (2), opened on 1 April.
struct Mart : EmptyTables<F130, KAD100, KAD120, KAD250, KAD290, KAD420, KAD430, KAD450, KAD510, KAD610, KAD620, KRE220,
                          KRE240, KURS110, LD200, LD210, LD220, LD230, LD240, LD250, LD290, LD830, LD840, LD910, LD920,
                          LD930, PPPPD10, PPPPD20, VLA120, VIRMANI, PLACANJA> {
    Mart()
    {
        add<F130>(*this, {"ok=01 naziv1=Celik ziroracun=160-123-74 pib=100000090"});
        add<KAD290>(*this, {"sifbank=160 naziv=Stedna ziroracun=160-1-73"});
        add<KAD420>(*this, {"vpd=Z01 sifdop=01"});
        add<KAD430>(*this, {"sifdop=01 tip=P nateret=Z"});
        add<KAD450>(*this, {"sifdop=01 oddatuma=2000-01-01 procenat=10"});
        add<KAD610>(*this, {"katalog=1 sifplac=101000 vpd=Z01", "katalog=1 sifplac=101110 vpd=Z01"});
        add<KAD510>(*this, {"ok=01 sifra=1 sifbank=160 tr=160-2-70 prc=100 aktivan=1",
                            "ok=01 sifra=2 sifbank=160 tr=160-3-67 prc=100 aktivan=1 tiptr=1"});
        addWorker("sifra=1 ime=Mira satnica=500");
        addWorker("sifra=2 ime=Ana satnica=600");
        add<KRE240>(*this,
                    {"ok=01 sifra=1 vob=OBF kreditor=1 rata=1000", "ok=01 sifra=2 vob=OBF kreditor=1 rata=1000"});
        for (const char* values : {"brdok=1 dok=A deoplate=40 dat_new=2024-03-15T08:00:00",
                                   "brdok=2 dok=K deoplate=100 dat_new=2024-04-01T08:00:00"}) {
            add<LD200>(*this, {("ok=01 godina=2024 mesec=03 katalog=1 tip_mr=2 dat_nast=2024-04-01 datdok=2024-04-05 " +
                                QByteArray(values))
                                   .constData()});
            run.last();
            obracun_auto(*this, run);
            obustave_auto(*this, run, run.datdok);
            rekalkulacija(*this, run);
            form_ppppd(*this, run);
        }
        set<PPPPD10>("oznaka_pu=41 bop_prima=Uprava bop_tr2=840-484837 bop_pbr2=BOP bop_sifpl=254 bop_iznos=1", "01",
                     2);
    }

    void addWorker(const QByteArray& values)
    {
        add<KAD120>(*this, {("ok=01 jmbg=0101990710006 datdoso=2020-01-01 vprim=01 katalog=1 sifplac=101000 ovp=101 "
                             "ola=00 ben=0 vpd=Z01 rv=1 no=2 " +
                             values)
                                .constData()});
    }
    /// Changes the first row that has these values in its key.
    template <class Type> void set(const QString& values, const auto&... key)
    {
        Open<Type> row(*this);
        ASSERT_TRUE(row.find(key...));
        fill(row, values);
        row.store();
    }
    void calculate()
    {
        run.last();
        rekalkulacija(*this, run);
    }
    /// Another final run, opened on 9 April.
    void payBonusToAna()
    {
        add<LD200>(*this,
                   {"ok=01 godina=2024 mesec=03 katalog=1 tip_mr=2 dat_nast=2024-04-09 datdok=2024-04-10 brdok=3 "
                    "dok=K deoplate=100 dat_new=2024-04-09T08:00:00"});
        run.last();
        obracun_auto(*this, run);
        set<LD210>("bonus=10000", "01", 2024, "03", 3, "2");
        calculate();
        form_ppppd(*this, run);
    }
    /// To one of them; the run stands on it then.
    void pay(int brdok, const QString& sifra = "1")
    {
        Open<LD250> payout(*this);
        ASSERT_TRUE(run.find("01", 2024, "03", brdok) && payout.find("01", 2024, "03", brdok, sifra));
        Open<PLACANJA> fact(*this);
        fact.take(payout);
        fact.kome = payout.sifra;
        fact.racun = payout.tr;
        fill(fact, "nalog=P fajl=banka.txt");
        fact.append();
    }
    QStringList causes(const Primedbe& all) const
    {
        QStringList causes;
        for (const QString& notice : all.obavestenja + all.tekst)
            causes << notice.section(' ', 0, 2) + ": " + notice.section('\n', 1).replace(" :", ":").trimmed();
        return causes;
    }
    QStringList ofRun()
    {
        leaving == 0 ? run.last() : run.find("01", 2024, "03", leaving);
        return causes(primedbe(*this, run, {.prijava = true, .isplate = true, .obustave = true}));
    }
    QStringList ofOrders()
    {
        Open<VIRMANI> stored(*this);
        Nalozi orders;
        for (auto& order : stored.rows())
            addCopy(orders, order);
        return causes(primedbe(*this, orders));
    }

    Open<LD200> run{*this};
    int leaving = 0; ///< the run that is looked at; 0: the last one
};

struct Change {
    std::function<void(Mart&)> make;
    QStringList told;
};

} // namespace

TEST(Door, TellsWhatTheRunNoLongerFollowsFrom)
{
    const QString ofEarlier = "Ranija isplata ovog: ", ofReturn = "Obracun je menjan: ";
    const QString tomorrow = " dat_edit=2024-04-02T08:00:00", entered = " dat_new=2024-04-02T08:00:00";
    const std::map<const char*, Change> changes{
        {"nothing", {[](Mart&) {}, {}}},
        {"the advance was deleted",
         {[](Mart& m) { m.run.first(), deleteRun(m, m.run); }, {ofEarlier + "1 Mira", ofEarlier + "2 Ana"}}},
        {"the advance was deleted after it had been paid",
         {[](Mart& m) {
              m.pay(1);
              deleteRun(m, m.run);
              m.calculate();
              form_ppppd(m, m.run);
          },
          {}}}, // the order for the final run is less by that
        {"the advance was deleted after it had been paid to one of them, and the final run is as it was",
         {[](Mart& m) {
              m.pay(1);
              deleteRun(m, m.run);
          },
          {ofEarlier + "1 Mira", ofEarlier + "2 Ana"}}},
        {"the advance was lowered after it had been paid",
         {[](Mart& m) {
              m.pay(1);
              m.set<LD210>("satnica=100", "01", 2024, "03", 1, "1");
              rekalkulacija(m, m.run);
              m.calculate();
              form_ppppd(m, m.run);
          },
          {}}},
        {"the final run was lowered after it had been paid",
         {[](Mart& m) {
              m.pay(2, "2");
              m.set<LD210>("satnica=500", "01", 2024, "03", 2, "2");
              m.calculate();
              form_ppppd(m, m.run);
          },
          {"Za plate je: 2 Ana: poslato 53,432.00, sada 38,312.00"}}},
        {"the advance was corrected",
         {[](Mart& m) {
              m.set<LD210>("satnica=100", "01", 2024, "03", 1, "1");
              m.run.first();
              rekalkulacija(m, m.run);
          },
          {ofEarlier + "1 Mira"}}},
        {"the advance was corrected, and leaves again",
         {[](Mart& m) {
              m.set<LD210>("satnica=100", "01", 2024, "03", 1, "1");
              m.run.first();
              rekalkulacija(m, m.run);
              form_ppppd(m, m.run);
              m.leaving = 1;
          },
          {ofEarlier + "1 Mira  (isplata br. 2)"}}},
        {"a fund run was deleted",
         {[](Mart& m) {
              m.set<LD200>("dok=K fond=1", "01", 2024, "03", 1);
              m.run.first();
              rekalkulacija(m, m.run);
              m.calculate();
              form_ppppd(m, m.run);
              m.run.first();
              deleteRun(m, m.run);
          },
          {ofEarlier + "1 Mira", ofEarlier + "2 Ana"}}},
        {"a payment code of the register",
         {[=](Mart& m) { m.set<KAD120>("sifplac=101110" + tomorrow, "01", "1"); },
          {"Sifra placanja radnika: 1 Mira: 101000, u evidenciji 101110"}}},
        {"a payment code of the register for the next month",
         {[=](Mart& m) {
              m.set<KAD120>("sifplac=101110" + tomorrow, "01", "1");
              add<LD210>(m, {"ok=01 godina=2024 mesec=04 brdok=1 sifra=1 sifplac=101110"});
          },
          {}}},
        {"a payment code of the line, and then the address",
         {[=](Mart& m) {
              m.set<LD210>("sifplac=101110 ola=11 dat_edit=2024-04-01T09:00:00", "01", 2024, "03", 2, "1");
              m.set<KAD120>("adresa=Nova" + tomorrow, "01", "1");
          },
          {ofReturn + "1 Mira"}}},
        {"an account", {[](Mart& m) { m.set<KAD510>("tr=160-4-64", "01", "1"); }, {"Tekuci racuni radnika: 1 Mira"}}},
        {"an account, and the run is closed",
         {[](Mart& m) {
              m.set<KAD510>("tr=160-4-64", "01", "1");
              m.set<LD200>("status=1", "01", 2024, "03", 2);
          },
          {"Tekuci racuni radnika: 1 Mira"}}},
        {"an account, when the run is closed and he was paid for the next month",
         {[](Mart& m) {
              m.set<KAD510>("tr=160-4-64", "01", "1");
              m.set<LD200>("status=1", "01", 2024, "03", 2);
              add<LD210>(m, {"ok=01 godina=2024 mesec=04 brdok=1 sifra=1"});
          },
          {}}},
        {"a new worker",
         {[=](Mart& m) { m.addWorker("sifra=3 ime=Iva" + entered.toLatin1()); }, {"Radnik je unet: 3 Iva"}}},
        {"a worker of next month",
         {[=](Mart& m) { m.addWorker("sifra=3 datdoso=2024-04-01" + entered.toLatin1()); }, {}}},
        {"a line was left out",
         {[](Mart& m) {
              Open<LD210> line(m);
              line.find("01", 2024, "03", 2, "2");
              line.erase();
              m.calculate();
              form_ppppd(m, m.run);
          },
          {}}},
        {"she has left",
         {[](Mart& m) { m.set<KAD120>("datotiso=2024-03-15", "01", "2"); },
          {"Radniku je posle: 2 Ana: 168, a moguce je 88"}}},
        {"she had left before, and is paid for meals though her hours are gone",
         {[=](Mart& m) {
              m.set<KAD120>("datotiso=2024-02-15", "01", "2");
              m.set<LD200>("top_dan=400", "01", 2024, "03", 2);
              m.set<LD210>("cas_rada=0", "01", 2024, "03", 2, "2");
              m.calculate();
              form_ppppd(m, m.run);
          },
          {"Radniku je posle: 2 Ana"}}},
        {"a new deduction",
         {[=](Mart& m) {
              add<KRE240>(
                  m,
                  {("ok=01 sifra=1 vob=OBF kreditor=2 rata=500" + entered).toLatin1().constData(),
                   ("ok=01 sifra=2 vob=KRE kreditor=2 rata=500 oddatuma=2024-04-01" + entered).toLatin1().constData()});
          },
          {"Obustava je uneta: 1 Mira"}}},
        {"a bonus in another final run, after payment codes have changed",
         {[=](Mart& m) {
              m.set<KAD120>("sifplac=101110" + tomorrow, "01", "1");
              m.set<KAD120>("sifplac=101110" + tomorrow, "01", "2");
              m.payBonusToAna();
          },
          {}}},
        {"a bonus in another final run, after new deductions",
         {[=](Mart& m) {
              for (const char* sifra : {"1", "2"})
                  add<KRE240>(
                      m,
                      {("ok=01 vob=OBF kreditor=2 rata=500 sifra=" + QString(sifra) + entered).toLatin1().constData()});
              m.payBonusToAna();
          },
          {"Obustava je uneta: 2 Ana"}}},
        {"a bonus in another final run, and then the first is corrected",
         {[](Mart& m) {
              m.payBonusToAna();
              m.set<LD210>("cas_rada=160", "01", 2024, "03", 2, "1");
              m.run.find("01", 2024, "03", 2);
              rekalkulacija(m, m.run);
          },
          {ofEarlier + "1 Mira"}}},
        {"a new deduction, and none was formed",
         {[=](Mart& m) {
              Open<LD240> lines(m);
              for (auto& line : lines.range("01", 2024, "03", 2))
                  line.erase();
              m.calculate();
              add<KRE240>(m, {("ok=01 sifra=1 vob=OBF kreditor=2 rata=500" + entered).toLatin1().constData()});
          },
          {"Stalne obustave nisu: 1 Mira", "Stalne obustave nisu: 2 Ana"}}},
        {"an instalment was skipped",
         {[](Mart& m) {
              Open<LD240> line(m);
              line.find("01", 2024, "03", 2);
              line.erase();
              m.calculate();
          },
          {}}},
        {"a holiday bonus in the register", {[](Mart& m) { m.set<KAD120>("regres_pos=5000", "01", "1"); }, {}}},
        {"overtime",
         {[](Mart& m) {
              m.set<LD210>("h_preko=8", "01", 2024, "03", 2, "2");
              m.calculate();
          },
          {ofReturn + "2 Ana"}}},
        {"the day of payment",
         {[](Mart& m) { m.set<LD200>("datdok=2024-04-08", "01", 2024, "03", 2); },
          {"Datum isplate nije: Prijava br. 2: 05.04.2024, obracun: 08.04.2024"}}},
    };
    for (const auto& [name, change] : changes) {
        Mart mart;
        change.make(mart);
        EXPECT_EQ(mart.ofRun(), change.told) << name;
    }
}

TEST(Door, NamesWhoHasNoAccountUnlessHeWasPaidInCashBefore)
{
    const struct {
        std::initializer_list<const char*> before; ///< of the worker, from the months before
        bool isNamed;
    } cases[] = {
        {{}, true}, // the advance of this month says nothing
        {{"mesec=02 neto=100"}, false},
        {{"mesec=02 neto=100 isplata_tr=100"}, true},
        {{"mesec=01 neto=100", "mesec=02 neto=100 obustave=100"}, false},
        {{"mesec=01 neto=100 isplata_tr=100", "mesec=02"}, true},
        {{"mesec=01 neto=100 isplata_tr=100", "mesec=02 neto=100"}, false},
        {{"mesec=02 brdok=1 neto=40 isplata_tr=40", "mesec=02 brdok=2 neto=100 akontacija=40"}, true},
    };
    for (const bool hasOtherOne : {true, false})
        for (const auto& [before, isNamed] : cases) {
            Mart mart;
            mart.set<KAD510>("aktivan=0", "01", "2");
            mart.set<KAD510>(hasOtherOne ? "" : "aktivan=0", "01", "1");
            for (const char* line : before)
                add<LD210>(mart, {(QByteArray("ok=01 godina=2024 sifra=2 ") + line).constData()});
            for (bool on = mart.run.first(); on; on = mart.run.next())
                rekalkulacija(mart, mart.run);
            EXPECT_EQ(mart.ofRun().filter("Radnik nema aktivan").filter("2 Ana").size(), isNamed)
                << qPrintable(rowsOf<LD210>(mart, "mesec neto isplata_tr").join(' '));
        }
}

TEST(Door, TellsWhatOrdersAreNoLongerMadeFrom)
{
    const QString stale = "Nalog nije isti: ";
    const std::map<const char*, Change> changes{
        {"nothing", {[](Mart&) {}, {}}},
        {"a bonus after the orders",
         {[](Mart& m) {
              m.set<LD210>("bonus=10000", "01", 2024, "03", 2, "2");
              m.calculate();
          },
          {stale + "Ana: 53,432.00"}}},
        {"an amount that the user has changed",
         {[](Mart& m) { m.set<VIRMANI>("iznos=50000 dat_edit=2024-04-05T08:00:00", "01", 2024, "03", 2); }, {}}},
        {"the bank has another account",
         {[](Mart& m) { m.set<KAD290>("ziroracun=160-7-55", "160"); }, {stale + "Stedna: 44,360.00"}}},
        {"the firm has no account",
         {[](Mart& m) {
              m.set<F130>("ziroracun=", "01");
              Vir_banke_1(m, m.run);
          },
          {"Firma nema tekuci: Celik"}}},
        {"fixed amounts",
         {[](Mart& m) {
              Vir_banke_1(m, m.run, {Korekcija::fiksni, 100});
          },
          {}}},
        {"the wages are on their way, and she gets a new account",
         {[](Mart& m) {
              m.pay(2);
              m.set<KAD510>("tr=160-4-64", "01", "2");
          },
          {}}},
    };
    for (const auto& [name, change] : changes) {
        Mart mart;
        Vir_banke_1(mart, mart.run);
        change.make(mart);
        EXPECT_EQ(mart.ofOrders(), change.told) << name;
        EXPECT_EQ(Open<VIRMANI>(mart).count(), 2) << "what would be made now is not kept";
    }
}

TEST(Door, KnowsWhomOrdersByDecisionPayFor)
{
    Mart mart;
    add<F130>(mart, {"ok=02 naziv1=Ugasena ziroracun=160-5-61 pib=100000104 neaktivan=1", "ok=03 naziv1=Nova",
                     "ok=14 naziv1=Lanjska ziroracun=160-5-61 pib=100000090 neaktivan=1"});
    add<VLA120>(mart, {"ok=01 ops=013 iznos1=10 tr1=840-1-10", "ok=02 ops=013 iznos1=10 tr1=840-1-10",
                       "ok=03 ops=013 iznos1=20 tr1=840-1-10"});
    const auto told = [&] {
        Nalozi orders = Vir_po_resenju_svi(mart, 2024, "03");
        return primedbe(mart, orders).tekst;
    };
    QStringList expected{"Firma nema tekuci: Nova", "Firma nema PIB,: Nova", "Firma je neaktivna,: Ugasena"};
    EXPECT_EQ(mart.causes({told()}), expected);
    add<VLA120>(mart, {"ok=14 ops=013 iznos1=10 tr1=840-1-10"});
    EXPECT_EQ(mart.causes({told()}), expected << "Firma je neaktivna,: Lanjska");
    EXPECT_TRUE(told().last().contains("samo pod oznakom 01. Obrisite resenja pod oznakom 14!"));
}

TEST(Door, LetsTheDecisionsOfAMonthLeaveWithAnyOfItsRuns)
{
    Mart mart;
    add<VLA120>(mart, {"ok=01 ops=013 iznos1=10 tr1=840-1-10"});
    for (const int brdok : {1, 2}) {
        mart.run.find("01", 2024, "03", brdok);
        Vir_po_resenju(mart, mart.run);
    }
    EXPECT_EQ(mart.ofOrders(), QStringList());
    Open<VIRMANI> stored(mart);
    Nalozi first;
    stored.first();
    addCopy(first, stored);
    snimiNaloge(mart, first, {{mart.temporary.filePath("resenja.txt"), "x"}});
    EXPECT_EQ(mart.ofOrders(), QStringList());
}

TEST(Door, FollowsAnOtherIncomeFromItsReturnToItsOrder)
{
    Mart mart;
    Open<LD920> income(mart);
    fill(income, "ok=01 datum=2024-03-05 godina=2024 mesec=03 sifra=1 ovp=601 prihod2=100 porez=10 porzapl=10");
    income.append();
    postIncome(mart, income, Odnos::radni);
    Open<PPPPD10> header(mart);
    ASSERT_TRUE(header.find("01", income.brojpu));
    fill(header, "bop_prima=Uprava bop_tr2=840-484837 bop_pbr2=UGOVOR bop_sifpl=254 bop_iznos=10");
    header.store();
    Vir_prihoda(mart, header);
    EXPECT_EQ(mart.ofOrders(), QStringList());

    income.porzapl = 20;
    income.store();
    EXPECT_EQ(mart.ofOrders(), QStringList{"Prihod je menjan: Prijava br. 3"});
    EXPECT_EQ(mart.causes(primedbe(mart, header)), QStringList{"Prihod je menjan: Prijava br. 3"});
    header.erase();
    EXPECT_EQ(mart.ofOrders(), QStringList{"Nalog nije isti: Uprava: 10.00"});
}
