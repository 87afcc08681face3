// The registers OZ-10 and NZ-1 from the lines of runs, and the rows that are printed of them.
#include "naknade_fonda.h"
#include "nz1.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"

namespace
{

class FundsCompensations : public testing::Test
{
protected:
    FundsCompensations()
    {
        add<KAD620>(data, {"katalog=1 ovp=204 klasa=X", "katalog=1 ovp=206 klasa=X", "katalog=1 ovp=208 klasa=N"});
        compensate("brdok=2 sifra=2 ovp=206 sifplac=206000 iznos=45678.50",
                   {"sifdop=01 iznos=3000.40 prc=10", "sifdop=02 iznos=8000", "sifdop=04 iznos=0.30",
                    "sifdop=05 iznos=6000", "sifdop=07 iznos=0.25", "sifdop=08 iznos=999"});
        compensate("brdok=2 sifra=2 ovp=204 sifplac=204000 iznos=1000",
                   {"sifdop=01 iznos=100 status=N", "sifdop=03 iznos=200 prc_subv=25 subvencija=50 iznos_pret=40"});
        compensate("brdok=1 sifra=3 ovp=206 sifplac=206000 iznos=500", {});
        compensate("brdok=1 sifra=1 ovp=208 sifplac=208000 iznos=7", {});
    }

    void compensate(const QString& values, std::initializer_list<const char*> levies)
    {
        Open<LD220> line(data);
        fill(line, "ok=01 godina=2026 mesec=03 katalog=1 " + values);
        line.append();
        Open<LD230> levy(data);
        for (const char* due : levies) {
            levy.leave();
            levy.take(line);
            fill(levy, due);
            levy.append();
        }
    }

    EmptyTables<KAD620, LD220, LD230, KAD810, KAD720, KAD120, F130> data;
    const MonthOfYear march{2026, "03"};
};

/// Lets a test see the rows that the layout gets.
template <class Print> struct RowsOfPrint : Print {
    using Print::Print;
    QString workers()
    {
        QString codes;
        for (auto& row : this->rows_.rows())
            codes += row.sifra;
        return codes;
    }
};

} // namespace

TEST_F(FundsCompensations, Oz10HasWhatThisPayoutOwesOnEachLine)
{
    add<KAD810>(data, {"ok=01 godina=2026 mesec=03 sifra=2 dd1=9 status=2", "ok=01 godina=2026 mesec=04 sifra=2"});
    formOz10(data, "01", march);
    Open<KAD810> row(data);
    ASSERT_EQ(row.count(), 4);
    row.first();
    EXPECT_ROW("sifra=2 bruto=1000 porez=0 dop1=150 dop2=0 neto=850 dd1=0 status=", row)
        << "an advance on his pay is none on his sick leave";
    row.next();
    EXPECT_ROW("sifra=2 bruto=45678.5 porez=3000.4 dop1=8000.3 dop2=6000.25 neto=34677.8", row);
}

TEST_F(FundsCompensations, TheFundIsAskedForNothingTwice)
{
    // Two leaves with one code, of which an advance has paid some of the first.
    compensate("brdok=1 sifra=4 ovp=204 sifplac=204000 iznos=500", {"sifdop=01 iznos=50", "sifdop=05 iznos=100"});
    compensate("brdok=2 sifra=4 ovp=204 sifplac=204000 iznos=1500 mfp4=500",
               {"sifdop=01 iznos=350.01 iznos_pret=50", "sifdop=05 iznos=700 iznos_pret=100"});
    compensate("brdok=2 sifra=4 ovp=204 sifplac=204000 iznos=2000", {});
    // A payout at the fund's expense knows of the earlier one, and stands by itself.
    compensate("brdok=2 sifra=5 ovp=204 sifplac=204000 iznos=1500 mfp4=500", {"sifdop=01 iznos=150"});
    // An advance on his pay has settled some of a long leave. The bonus of a second final takes that share back.
    compensate("brdok=2 sifra=6 ovp=204 sifplac=204000 iznos=1000 mfp4=300", {"sifdop=01 iznos=100 iznos_pret=30"});
    compensate("brdok=3 sifra=6 ovp=204 sifplac=204000 iznos=1000 mfp4=950", {"sifdop=01 iznos=100 iznos_pret=95"});
    // Two payouts at the fund's expense, one of them for two leaves, before two final ones that take them in.
    compensate("brdok=1 sifra=7 ovp=204 sifplac=204000 iznos=200", {"sifdop=01 iznos=50"});
    compensate("brdok=1 sifra=7 ovp=204 sifplac=204000 iznos=300", {});
    compensate("brdok=2 sifra=7 ovp=204 sifplac=204000 iznos=400", {"sifdop=01 iznos=40"});
    compensate("brdok=3 sifra=7 ovp=204 sifplac=204000 iznos=1000", {"sifdop=01 iznos=100 iznos_pret=90"});
    compensate("brdok=4 sifra=7 ovp=204 sifplac=204000 iznos=1200", {"sifdop=01 iznos=120 iznos_pret=100"});
    formOz10(data, "01", march);
    Open<KAD810> row(data);
    row.find("01", 2026, "03", "4");
    for (const char* expected : {"bruto=500 porez=50 dop2=100 neto=450", "bruto=1000 porez=100 dop2=200 neto=900",
                                 "bruto=2000 porez=200.01 dop2=400 neto=1799.99", "bruto=1500 porez=150",
                                 "bruto=1000 porez=100", "bruto=0 porez=0", "bruto=200 porez=20", "bruto=300 porez=30",
                                 "bruto=400 porez=40", "bruto=100 porez=10", "bruto=200 porez=20"}) {
        EXPECT_ROW(expected, row);
        row.next();
    }
}

TEST_F(FundsCompensations, Nz1HasMaternityInWholeDinars)
{
    formNz1(data, "01", march);
    Open<KAD720> row(data);
    ASSERT_EQ(row.count(), 2);
    row.first();
    EXPECT_ROW("sifra=2 bruto=45679 osnpor=30004 porez=3000 neto=34678 dop=14001 zaisplatu=51679", row);
    row.next();
    EXPECT_ROW("sifra=3 bruto=500 osnpor=0 neto=500 zaisplatu=500", row);
}

TEST_F(FundsCompensations, ARowThatSomebodyHoldsKeepsTheWholeOldMonth)
{
    add<KAD720>(data, {"ok=01 godina=2026 mesec=03 sifra=7", "ok=01 godina=2026 mesec=03 sifra=8"});
    Open<KAD720> held(data);
    ASSERT_TRUE(held.last() && held.lock());
    EXPECT_THROW(formNz1(data, "01", march), TableError);
    EXPECT_TRUE(Open<KAD720>(data).find("01", 2026, "03", "7"));
}

TEST_F(FundsCompensations, PagesAreFilledUpInTheCopyAlone)
{
    add<KAD810>(data, {"ok=01 godina=2026 mesec=03 sifra=0", "ok=01 godina=2026 mesec=03 sifra=Z status=2"});
    Open<KAD810> stored(data);
    int chosen = 0;
    for (const auto& [count, fillers] : {std::pair{0, 0}, {3, 7}, {10, 0}, {11, 9}}) {
        for (; chosen < count; ++chosen)
            add<KAD810>(data, {"ok=01 godina=2026 mesec=03 sifra=1 status=2"});
        RowsOfPrint<SpisakNaknada<KAD810>> print(data, "01", march, {});
        EXPECT_EQ(print.workers(), QString(count, '1') + QString(fillers, 'Z'));
        EXPECT_EQ(stored.count(), count + 2);
    }
}

TEST_F(FundsCompensations, Nz1OfARunHasItsMaternityLinesOnly)
{
    LD200 run;
    fill(run, "ok=01 godina=2026 mesec=03 brdok=2");
    EXPECT_EQ(RowsOfPrint<ObrazacNZ1>(data, run).workers(), "2ZZZZZZZZZ");
    run.brdok = 3;
    EXPECT_TRUE(ObrazacNZ1(data, run).isEmpty());
}
