// Returns formed from runs.
#include "ppppd.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"

namespace
{

using ReturnTables = EmptyTables<F130, KAD120, LD200, LD210, LD220, PPPPD10, PPPPD20>;

/// A firm with three workers and a calculated run of February 2024: one paid, one with a subsidised relief whose own
/// line pays nothing but his compensation does, one without hours.
void addRunTo(const Folder& data)
{
    add<F130>(data, {"ok=01 oo=01 pib=100000090 matbroj=07012345 naziv1=Firma ops=070 ulica=Ulica"});
    add<KAD120>(data, {"ok=01 sifra=0000001 vi=1 jmbg=0101990710006 ime=Ana prezime=Jovic datdoso=2020-01-01",
                       "ok=01 sifra=0000002 datdoso=2024-02-29", "ok=01 sifra=0000003 datotiso=2024-02-28",
                       "ok=01 sifra=0000004 datdoso=2024-03-01"});
    add<LD200>(data, {"ok=01 godina=2024 mesec=02 brdok=2 dok=K datdok=2024-03-05"});
    add<LD210>(data,
               {"ok=01 godina=2024 mesec=02 brdok=2 sifra=0000001 vprim=01 katalog=1 ovp=101 ola=00 ben=0 ops=016 "
                "mog_sati=168 sati=160 brdana=29 pu_bruto=100.55 pu_osnpor=75 pu_porez=7.5 pu_osndop=100.55 pio=24 "
                "zdravstvo=10.3 nezap=0.75 benepio=3 donjidop=1 mfp1=1 mfp8=0 mfp9=1 mfp12=12 neto=70",
                "ok=01 godina=2024 mesec=02 brdok=2 sifra=0000002 ola=08 mog_sati=168 donjidop=1",
                "ok=01 godina=2024 mesec=02 brdok=2 sifra=0000003 ola=00 mog_sati=168 pu_bruto=50"});
    add<LD220>(data,
               {"ok=01 godina=2024 mesec=02 brdok=2 sifra=0000002 vprim=01 katalog=1 ovp=204 ola=00 ben=0 pu_bruto=30",
                "ok=01 godina=2024 mesec=02 brdok=2 sifra=0000002 ovp=205"});
}

QString form(const Folder& data)
{
    Open<LD200> run(data);
    run.find("01", 2024, "02", 2);
    return form_ppppd(data, run);
}

QList<int> numbers(const Folder& data)
{
    QList<int> numbers;
    Open<PPPPD10> headers(data);
    for (auto& header : headers.range("01"))
        numbers << header.brojpu.toInt();
    return numbers;
}

} // namespace

TEST(Returns, AreFormedFromARun)
{
    const ReturnTables data;
    addRunTo(data);
    EXPECT_EQ(form(data), "Prenos uspesno zavrsen");

    Open<PPPPD10> header(data);
    ASSERT_TRUE(header.find("01", 1));
    EXPECT_ROW("godina=2024 mesec=02 brdok=2 dok=K ovp= vprijave=1 period_mm=02 period_god=2024 period_k=K "
               "dat_pla=2024-03-05 nosnovica=1 tipfirme=1 pib=100000090 brzap=2 matbroj=07012345 naziv=Firma "
               "sediste=070 adresa=Ulica",
               header);
    ASSERT_TRUE(header.find("01", 2)) << "workers with a subsidised relief have a return of their own";
    EXPECT_ROW("nosnovica=1", header);
    EXPECT_FALSE(header.find("01", 3));

    Open<PPPPD20> line(data);
    ASSERT_TRUE(line.find("01", 1));
    EXPECT_ROW("godina=2024 mesec=02 dok=K brdok=2 sifra=0000001 rbr=1 vi=1 id=0101990710006 prezime=Jovic ime=Ana "
               "vprim=01 katalog=1 ovp=101 ola=00 ben=0 ops=016 brdana=29 sati=160 fondsati=168 bruto=100.55 osnpor=75 "
               "porez=7.5 osndop=100.55 pio=24 zdravstvo=10.3 nezap=0.75 benepio=3 mfp1=1 mfp8= mfp9=1 mfp12=12 neto=0",
               line);
    ASSERT_TRUE(line.next());
    EXPECT_ROW("brojpu=1 sifra=0000003 rbr=2 bruto=50 fondsati=-1", line);
    ASSERT_TRUE(line.next());
    EXPECT_ROW("brojpu=2 sifra=0000002 rbr=1 ovp=204 bruto=30 fondsati=168", line);
    EXPECT_FALSE(line.next()) << "what pays nothing is not declared";

    Open<LD200> run(data);
    EXPECT_TRUE(run.first());
    EXPECT_EQ(run.brojpu, 2);
}

TEST(Returns, AreReplacedWhenFormedAgainAndOtherIncomesKeepTheirs)
{
    const ReturnTables data;
    addRunTo(data);
    form(data);
    form(data);
    EXPECT_EQ(numbers(data), (QList{1, 2}));
    add<PPPPD10>(data, {"ok=01 brojpu=3 godina=2024 mesec=02 brdok=2 ovp=110"});
    add<PPPPD20>(data, {"ok=01 brojpu=3"});
    form(data);
    EXPECT_EQ(numbers(data), (QList{3, 4, 5}));
    EXPECT_EQ(Open<PPPPD20>(data).count(), 4);

    Open<LD200> run(data);
    run.first();
    run.status = true;
    run.store();
    EXPECT_EQ(form(data), "Proknjizeno, nije dozvoljeno!");
    EXPECT_EQ(numbers(data), (QList{3, 4, 5}));
}

TEST(Returns, AreNotReportedForARunWithoutWorkers)
{
    const ReturnTables data;
    add<LD200>(data, {"ok=01 godina=2024 mesec=02 brdok=2 dok=K"});
    EXPECT_TRUE(form(data).startsWith("Obracun nema radnika"));
    EXPECT_EQ(numbers(data), QList<int>());
    add<LD210>(data, {"ok=01 godina=2024 mesec=02 brdok=2 sifra=1"}); // earlier payouts have paid him all
    EXPECT_TRUE(form(data).startsWith("Sve je vec prijavljeno"));
    EXPECT_EQ(numbers(data), QList<int>());
}

TEST(Returns, StayWhileClosedAndWhenFiled)
{
    const ReturnTables data;
    addRunTo(data);
    form(data);
    Open<PPPPD10> header(data);
    const auto setFirst = [&](const char* values) {
        header.find("01", 1);
        fill(header, values);
        header.store();
    };
    setFirst("status=1");
    EXPECT_TRUE(refusalOf([&] { form(data); }).contains("prvo upisite njen ID"));
    setFirst("status=1 oznaka_pu=41");
    EXPECT_TRUE(refusalOf([&] { form(data); }).startsWith("Prijava br. 1 (ID 41) je zakljucena"));
    EXPECT_EQ(numbers(data), (QList{1, 2}));

    setFirst("status=0");
    for (const char* bruto : {"pu_bruto=1", "pu_bruto=2"}) { // the second time there is an amended one to replace
        Open<LD210> pay(data);
        pay.first();
        fill(pay, bruto);
        pay.store();
        form(data);
        EXPECT_EQ(numbers(data), (QList{1, 2, 3}));
        header.find("01", 1);
        EXPECT_ROW("status=true oznaka_pu=41 izm_id=", header);
        header.find("01", 2);
        EXPECT_ROW("izm_vrsta=1 izm_id=41 oznaka_pu=", header);
        header.find("01", 3);
        EXPECT_ROW("izm_vrsta= izm_id=", header);
    }
    Open<LD200> run(data);
    run.first();
    PPPPD10 current;
    openReturnsOf(current, data, run);
    EXPECT_EQ(current.count(), 2) << "an amended one is neither declared nor paid again";

    run.datdok = QDate(2024, 3, 6);
    run.store();
    header.find("01", 2);
    fill(header, "oznaka_pu=42 dat_pla=2024-03-06 dat_knj=2024-03-05T08:00:00 dat_edit=2024-03-05T09:00:00");
    header.store();
    form(data);
    EXPECT_TRUE(header.find("01", 3) && header.izm_id == "42") << "the portal does not know what was typed here";
}

TEST(Returns, DeclareEverybodyInARunWithoutPayout)
{
    const ReturnTables data;
    addRunTo(data);
    Open<LD200> run(data);
    run.first();
    run.bezisplate = "D";
    run.store();
    form(data);
    EXPECT_EQ(Open<PPPPD20>(data).count(), 5);
}

TEST(Returns, DeclareNoMoreDaysThanTheMonthHas)
{
    const ReturnTables data;
    add<F130>(data, {"ok=01"});
    add<LD200>(data, {"ok=01 godina=2024 mesec=02 brdok=1 dok=K", "ok=01 godina=2024 mesec=02 brdok=2 dok=K fond=1",
                      "ok=01 godina=2024 mesec=02 brdok=3 dok=K fond=1", "ok=01 godina=2024 mesec=02 brdok=4 dok=K",
                      "ok=01 godina=2024 mesec=02 brdok=5 dok=K fond=1"});
    add<LD210>(data, {"ok=01 godina=2024 mesec=02 brdok=1 sifra=5 brdana=20 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=4 sifra=5 brdana=20", // a later final run with nothing new
                      "ok=01 godina=2024 mesec=02 brdok=5 sifra=5",
                      "ok=01 godina=2024 mesec=02 brdok=1 sifra=1 brdana=20 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=1 sifra=2 brdana=-3 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=1 sifra=3 brdana=29", // away all month
                      "ok=01 godina=2024 mesec=02 brdok=2 sifra=1", "ok=01 godina=2024 mesec=02 brdok=2 sifra=3",
                      "ok=01 godina=2024 mesec=02 brdok=2 sifra=4", "ok=01 godina=2024 mesec=02 brdok=3 sifra=4"});
    add<LD220>(data, {"ok=01 godina=2024 mesec=02 brdok=5 sifra=5 brdana=15 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=2 sifra=1 brdana=15 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=2 sifra=3 brdana=29 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=1 sifra=2 brdana=32 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=2 sifra=4 brdana=20 pu_bruto=1",
                      "ok=01 godina=2024 mesec=02 brdok=3 sifra=4 brdana=15 pu_bruto=1"});
    Open<LD200> run(data);
    QString told;
    for (bool on = run.first(); on; on = run.next())
        told = form_ppppd(data, run);
    EXPECT_TRUE(told.endsWith("prijava!\n5  : 9 umesto 15")) << qPrintable(told);
    EXPECT_EQ(rowsOf<PPPPD20>(data, "brdok sifra brdana"),
              (QStringList{"1 1 20", "1 2 -", "1 2 29", "1 5 20", "2 1 9", "2 3 29", "2 4 20", "3 4 9", "5 5 9"}));
}

TEST(Returns, AreSummedUp)
{
    const EmptyTables<PPPPD10, PPPPD20> data;
    add<PPPPD10>(data, {"ok=01 brojpu=1", "ok=01 brojpu=2"});
    add<PPPPD20>(data, {"ok=01 brojpu=1 bruto=0.1 osnpor=1 porez=2 osndop=3 pio=4 zdravstvo=5 nezap=6 benepio=7",
                        "ok=01 brojpu=1 bruto=0.2 benepio=0.5", "ok=01 brojpu=2 bruto=9"});
    Open<PPPPD10> header(data);
    Open<PPPPD20> lines(data);
    header.find("01", 1);
    sumReturn(header, lines);
    EXPECT_ROW("akbruto=0.3 akosnpor=1 akporez=2 akosndop=3 akpio=4 akzdr=5 aknzp=6 akben=7.5", header);
}

TEST(Returns, ByFundOfHoursAreOneForEachFundAndHaveHoursOnlyInAFinalRun)
{
    const ReturnTables data;
    addRunTo(data);
    add<LD210>(data, {"ok=01 godina=2024 mesec=02 brdok=2 sifra=0000004 mog_sati=167 sati=8 pu_bruto=5"});
    Open<LD200> run(data);
    run.first();
    Open<PPPPD20> line(data);
    for (const auto& [dok, hours] : {std::pair{"K", "sati=160 fondsati=168"}, {"A", "sati=0 brdana=0 fondsati=0"}}) {
        run.dok = dok;
        run.store();
        form_ppppd_x(data, run);
        EXPECT_EQ(numbers(data), (QList<int>{1, 2}));
        line.find("01", 1);
        EXPECT_EQ(line.sifra, "0000004");
        line.find("01", 2);
        EXPECT_ROW(QString("sifra=0000001 mfp8=0 ") + hours, line);
        EXPECT_EQ(line.count(), 4);
    }
    EXPECT_EQ(run.brojpu, 0);
}
