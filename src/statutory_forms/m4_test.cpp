// The M-4 rows of a year, their pages and their records.
#include "m4_datoteka.h"
#include "m4_strane.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"
#include <QScopedValueRollback>

namespace
{

struct PensionYear : testing::Test {
    PensionYear()
    {
        add<KAD100>(data, {"ok=01 sector=001 regbr=111", "ok=01 sector=002 regbr=222", "ok=01 sector=003 regbr=111"});
        add<KAD120>(data, {"ok=01 sifra=1 jmbg=1 ime=Aleksandrijana sector=001 benefic=14 radnomesto=Rudar",
                           "ok=01 sifra=2 jmbg=2 sector=001 vlasnik=D regbr=999"});
        add<KAD620>(data, {"katalog=1 ovp=201 klasa=N", "katalog=1 ovp=204 klasa=X"});
    }

    void pay(const QByteArray& line, std::initializer_list<const char*> taxes = {})
    {
        const QByteArray key = "ok=01 godina=2025 sifra=1 brdok=1 ";
        add<LD210>(data, {(key + "sector=001 dok=K mog_sati=176 " + line).constData()});
        for (const char* tax : taxes)
            add<LD230>(data, {(key + "sifplac=101000 " + tax).constData()});
    }

    /// The values of each row, as far as the texts name them.
    static void expectRows(KAD090& rows, const QStringList& expected)
    {
        QStringList found;
        for (auto& row : rows.rows())
            found << asIn(row, expected.value(found.size(), "sifra=none"));
        EXPECT_EQ(found, expected);
    }

    /// The rows to print and those to keep are the same.
    void expectM4(const QString& obrazac, const QStringList& expected)
    {
        const GodisnjiM4 year{data, "01", 2025, obrazac};
        Work<M4> rows;
        EXPECT_EQ(formM4(rows, year), QStringList());
        expectRows(rows, expected);
        year.preracunaj(false);
        Open<KAD090> kept(data);
        kept.setRange("01", 2025, obrazac);
        expectRows(kept, expected);
    }

    EmptyTables<KAD080, KAD090, KAD100, KAD120, KAD620, LD200, LD210, LD220, LD230> data;
    const GodisnjiM4 workers{data, "01", 2025, "R"};
};

} // namespace

TEST_F(PensionYear, EachPayoutAddsItsOwnAndOnlyAFundsCompensationsStandApart)
{
    pay("mesec=01 dan_broj=31 dok=A", {"mesec=01 sifdop=02 osnovica=10000 iznos=1400"});
    pay("mesec=01 dan_broj=31 brdok=2 benepio=90",
        {"mesec=01 brdok=2 sifdop=02 prc=14 osnovica=25000 iznos=3500 iznos_pret=1400",
         "mesec=01 brdok=2 sifdop=02 sifplac=201000 osnovica=5000 iznos=700", "mesec=01 brdok=2 sifdop=05 iznos=3000",
         "mesec=01 brdok=2 sifdop=02 sifplac=204000 osnovica=2000 iznos=280", "mesec=01 brdok=2 sifdop=03 iznos=1"});
    expectM4("R", {"ime=Aleksandrijana regbr=111 zarada=30000 dop1=7200 naknade=2000 dop2=280 mm1=1 dd1=0 "
                   "radnomesto=Rudar tipbene=12/14 iznosbene=90"});
}

TEST_F(PensionYear, AnEarlierBaseIsStoredUnlessSomebodyHoldsItsLine)
{
    pay("mesec=01", {"mesec=01 sifdop=02 prc=14 osnovica=25000 iznos=3500 iznos_pret=1400"});
    const auto expectFirst = [&](double zarada) {
        Work<M4> rows;
        formM4(rows, workers);
        rows.first();
        EXPECT_EQ(rows.zarada, zarada);
    };
    {
        const QScopedValueRollback<AnyTable::RuleOfChange> mayOnlyLook(
            AnyTable::ruleOfChange, [](const QString& path) { return !path.contains("LD230"); });
        expectFirst(15000);
    }
    Open<LD230> line(data);
    ASSERT_TRUE(line.first() && line.lock());
    expectFirst(15000);
    line.unlock();
    line.reread();
    EXPECT_EQ(line.osn_pret, 0);
    expectFirst(15000);
    line.reread();
    EXPECT_EQ(line.osn_pret, 10000);
}

TEST_F(PensionYear, HoursOfTheFundAreThoseOfTheLastFinalRunAndOfTheFundsOwn)
{
    add<LD200>(data, {"ok=01 godina=2025 mesec=01 brdok=1 dok=K fond=1"});
    for (const char* run : {"brdok=1", "brdok=2", "brdok=3"})
        pay(QByteArray("mesec=01 dan_broj=31 ") + run);
    const QByteArray sick = "ok=01 godina=2025 mesec=01 sifra=1 ovp=204 ";
    for (const char* hours : {"brdok=1 sati=40", "brdok=2 sati=8", "brdok=3 sati=16", "brdok=3 sati=80 ovp=201"})
        add<LD220>(data, {(sick + hours).constData()});
    expectM4("R", {"mm_nakn=0 dd_nakn=7"});
}

TEST_F(PensionYear, PartsOfMonthsAreAddedUpBeforeTheyMakeMonths)
{
    for (int month = 1; month <= 12; ++month) {
        const QByteArray mesec = "mesec=" + QByteArray::number(month).rightJustified(2, '0');
        const int days = QDate(2025, month, 1).daysInMonth();
        pay(mesec + " sifra=2 skraceno=1 proc_rsati=50 dan_broj=" + QByteArray::number(days));
        if (month >= 3 && month <= 10) // from 10 March to 19 October
            pay(mesec + " dan_broj=" + QByteArray::number(month == 3 ? 22 : month == 10 ? 19 : days));
    }
    expectM4("R", {"mm1=7 dd1=9"});
    expectM4("P", {"regbr=999 mm1=6 dd1=0"});
}

TEST_F(PensionYear, KeptDataCountCalendarDaysAndTakeTheSupplement)
{
    pay("mesec=01 dan_broj=31 dok=A");
    pay("mesec=01 dan_broj=31 brdok=2");
    add<LD220>(data, {"ok=01 godina=2025 mesec=01 brdok=1 sifra=1 ovp=204 sati=16",
                      "ok=01 godina=2025 mesec=01 brdok=2 sifra=1 ovp=204 sati=40"});
    pay("mesec=03 dan_broj=15 sector=003");
    pay("mesec=04 dan_broj=30 skraceno=1 proc_rsati=50 sector=002");
    pay("mesec=04 dan_broj=30 sifra=2");
    add<KAD080>(data, {"ok=01 godina=2025 obrazac=R regbr=111 jmbg=1 dd1=99 zarada=5",
                       "ok=01 godina=2025 obrazac=R regbr=333 jmbg=3 mm1=13 iznosbene=1"});
    EXPECT_EQ(workers.preracunaj(false), QStringList{});
    GodisnjiM4{data, "01", 2025, "P"}.preracunaj(false);
    workers.tidy();
    Open<KAD090> kept(data);
    expectRows(kept, {"obrazac=P regbr=999 mm1=1", "regbr=111 sector=001 mm1=4 dd1=24 dd_nakn=5 dd_ben=25 zarada=5",
                      "regbr=222 mm1=0 dd1=15", "regbr=333 mm1=12 mm_ben=12"});
}

TEST_F(PensionYear, AFailedFormingLeavesTheOldYear)
{
    add<KAD120>(data, {"ok=01 sifra=3 jmbg=3 datotiso=2025-12-31", "ok=01 sifra=4 jmbg=4 datotiso=2026-01-01"});
    pay("mesec=01 sifra=3");
    pay("mesec=01 sifra=4");
    workers.preracunaj(false);
    Open<KAD090> kept(data);
    kept.last();
    ASSERT_TRUE(kept.lock());
    EXPECT_THROW(workers.preracunaj(true), TableError);
    kept.unlock();
    expectRows(kept, {"sifra=3", "sifra=4"});
    workers.preracunaj(true);
    expectRows(kept, {"sifra=4"});
}

TEST(PagesOfM4, HaveTwentyRowsAlsoAfterACorrection)
{
    Work<M4> rows;
    for (int i = 0; i < 41; ++i)
        rows.newRow()->ime = "Ana";
    putOnFilm(rows, allTogether(rows), {12, 7});
    fillPages(rows);
    const auto places = [&] {
        QMap<QString, int> counts;
        for (auto& row : rows.rows())
            ++counts[row.mfrol + row.mfpoz];
        return counts;
    };
    EXPECT_EQ(places(), (QMap<QString, int>{{"00120007", 20}, {"00120008", 20}, {"00120009", 20}}));

    rows.first();
    rows.mfpoz = "3";
    rows.store();
    rows.next();
    rows.ime = "";
    rows.store();
    pageAgain(rows);
    EXPECT_EQ(places(), (QMap<QString, int>{{"00120003", 20}, {"00120004", 20}}));
    EXPECT_THROW(putOnFilm(rows, allTogether(rows), {1, 9999}), ErrorForUser);
}

TEST(RecordOfM4, IsExactToTheByte)
{
    F130 firm;
    fill(firm, "ok=01 pib=100000090 sifradel=6201");
    Work<M4> rows;
    const auto addRow = [&](const char* values) { fill(*rows.newRow().operator->(), values); };
    addRow(
        "regbr=../7 jmbg=0101990710006 mfrol=0012 mfpoz=0007 mm1=3 dd1=15 zarada=1234.5 dop1=0.29 naknade=99999999.99 "
        "tipbene=12/14 iznosbene=1.15 prezime=Љубисављевић-Đorđević ime=Žé\tljko status=2");
    addRow("regbr=../7 ime=Bez status=2");
    const QByteArray head = "6202500120007100000090../7      ";
    const QByteArray amounts = "0101990710006"
                               "03150000"
                               "0000123450000000002999999999990000000000";
    const QByteArray names = "Ljubisavljevic-Z\x82 ljko        \r\n";
    EXPECT_EQ(datotekaM4(rows, firm, 2025, false).bytes, head + "6201  " + amounts + "031512140000000115" + names);
    EXPECT_EQ(datotekaM4(rows, firm, 2025, true).bytes, head + "6201  " + amounts + "000000000000000000" + names);

    addRow("regbr=8 jmbg=2 prezime=Ilic dd1=-1");
    addRow("regbr=8 jmbg=3 prezime=Lukic zarada=100000000");
    EXPECT_TRUE(refusalOf([&] { datotekaM4(rows, firm, 2025, false); }).endsWith(":\nIlic 2\nLukic 3"));

    const auto ofChosen = datotekeM4(rows, firm, 2025);
    ASSERT_EQ(ofChosen.size(), 2u);
    EXPECT_EQ(ofChosen[0].name, "01_obr_4k_..%2F7.TXT");
    EXPECT_EQ(ofChosen[0].bytes, head + "006201" + amounts + "031512140000000115" + names);
    EXPECT_EQ(ofChosen[0].bytes.size(), 147 + 2);
    EXPECT_EQ(ofChosen[1].bytes, "");
}
