// Incomes outside the payroll, from the amount paid out to their return and back.
#include "knjizenje_prihoda.h"
#include "schema/fin.h"
#include "schema/statutory_forms.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"

TEST(OtherIncome, IsGrossedUp)
{
    const struct {
        Odnos odnos;
        double fiksnitr, trosk1, por1, porumanji, pio, zdr, nez;
        QList<double> prihod2_norma_prihod_porez_porzapl_pio_zdr_nez;
    } cases[] = {
        {Odnos::radni, 0, 0, 10, 0, 14, 5.15, 0.75, {14265.34, 0, 10000, 1426.53, 1426.53, 1997.15, 734.67, 106.99}},
        {Odnos::radni, 2000, 0, 10, 0, 14, 5.15, 0.75, {11412.27, 0, 8000, 1141.23, 1141.23, 1597.72, 587.73, 85.59}},
        {Odnos::vanRadnog,
         0,
         20,
         20,
         0,
         24,
         10.3,
         0,
         {17680.34, 3536.07, 14144.27, 2828.85, 2828.85, 3394.62, 1456.86, 0}},
        {Odnos::vanRadnog,
         1000,
         20,
         20,
         0,
         24,
         10.3,
         0,
         {17680.34, 3536.07, 13144.27, 2628.85, 2628.85, 3154.62, 1353.86, 0}},
        {Odnos::radni, 12000, 0, 10, 0, 14, 5.15, 0.75, {0, 0, 0, 0, 0, 0, 0, 0}}, // all of it is tax-free
        {Odnos::vanRadnog, 20000, 20, 20, 0, 24, 10.3, 0, {17680.34, 3536.07, 0, 0, 0, 0, 0, 0}},
        {Odnos::vanRadnog, 0, 0, 40, 50, 0, 0, 0, {12500, 0, 12500, 5000, 2500, 0, 0, 0}}};
    for (const auto& [odnos, fiksnitr, trosk1, por1, porumanji, pio, zdr, nez, expected] : cases) {
        LD920 x;
        x.neto = 10000;
        x.fiksnitr = fiksnitr;
        x.trosk1 = trosk1;
        x.por1 = por1;
        x.porumanji = porumanji;
        x.proc_pio = pio;
        x.proc_zdr = zdr;
        x.proc_nez = nez;
        calculateIncome(x, odnos);
        EXPECT_EQ((QList<double>{x.prihod2, x.norma, x.prihod, x.porez, x.porzapl, x.dop_pio, x.dop_zdr, x.dop_nez}),
                  expected);
    }
}

namespace
{

struct PostedIncome : testing::Test {
    EmptyTables<LD920, LD930, PPPPD10, PPPPD20, F130, KAD120, KAD920> data;
    Open<PPPPD10> header{data};
    Open<PPPPD20> line{data};
    LD920 income;

    void post(Odnos odnos, double pio)
    {
        income.open(incomesIn(data, odnos));
        income.ok = "01";
        income.datum = QDate(2026, 3, 5);
        income.sifra = "7";
        income.sifplac = "601123";
        income.neto = 8000;
        income.trosk1 = 50;
        income.por1 = 20;
        income.proc_pio = pio;
        calculateIncome(income, odnos);
        income.append();
        ASSERT_TRUE(postIncome(data, income, odnos));
        header.find("01", income.brojpu);
        line.find("01", income.brojpu);
    }
};

} // namespace

TEST_F(PostedIncome, DeclaresTheBasesOfItsKindUnderTheFirmsNextNumber)
{
    Open<KAD920> person(data);
    person.ok = header.ok = "01";
    person.sifra = "7";
    person.jmbg = "123";
    person.append();
    header.brojpu = 7;
    header.append();
    const auto declared = [&] {
        return QList<double>{line.brojpu, line.bruto, line.osnpor, line.porez, line.osndop, line.pio};
    };

    post(Odnos::radni, 0);
    EXPECT_EQ(declared(), (QList<double>{8, 10000, 10000, 2000, 10000, 0}));
    EXPECT_EQ((QStringList{line.sifra, line.vi, line.id}), (QStringList{"7", "1", ""})) << "there is no such worker";
    post(Odnos::vanRadnog, 0);
    EXPECT_EQ(declared(), (QList<double>{9, 8888.89, 4444.44, 888.89, 0, 0}));
    post(Odnos::vanRadnog, 20);
    EXPECT_EQ(declared(), (QList<double>{10, 10000, 5000, 1000, 5000, 1000}));
    EXPECT_EQ((QStringList{line.id, line.ovp + line.ola + line.ben, header.ovp, header.period_god + header.period_mm}),
              (QStringList{"123", "601000", "601", "202603"}));
    EXPECT_FALSE(postIncome(data, income, Odnos::vanRadnog));
    EXPECT_EQ(header.count(), 4);
}

TEST_F(PostedIncome, LeavesAReturnThatHasTakenItsNumber)
{
    post(Odnos::radni, 0);
    header.ovp = "";
    header.store();
    unpostIncome(data, income);
    EXPECT_FALSE(income.status);
    EXPECT_EQ(line.count(), 1);
}

TEST_F(PostedIncome, KeepsTheReturnThatWasFiledAndAmendsIt)
{
    post(Odnos::vanRadnog, 0);
    income.porzapl = 1;
    income.store();
    header.oznaka_pu = "41";
    header.status = true;
    header.store();
    EXPECT_TRUE(refusalOf([&] { unpostIncome(data, income); }).contains("ID 41"));
    EXPECT_TRUE(income.status);
    header.status = false;
    header.store();
    for (int time = 0; time < 2; ++time) {
        unpostIncome(data, income);
        EXPECT_EQ(header.count(), 1);
        EXPECT_TRUE(postIncome(data, income, Odnos::vanRadnog));
        ASSERT_TRUE(header.find("01", 2));
        EXPECT_EQ(header.izm_id, "41");
    }
}

TEST_F(PostedIncome, LeavesTheReturnOfTheNextOneWithItsNumber)
{
    post(Odnos::radni, 0);
    income.dat_knj = QDateTime(QDate(2026, 3, 5), QTime(8, 0));
    income.store();
    const auto first = income.rowNumber();
    header.erase();
    income.leave();
    post(Odnos::radni, 0);
    income.dat_knj = QDateTime(QDate(2026, 3, 5), QTime(9, 0));
    income.store();
    income.go(first);
    unpostIncome(data, income);
    EXPECT_TRUE(header.find("01", 1));
}

TEST_F(PostedIncome, IsTakenBackWithItsJournalOrNotAtAll)
{
    EmptyTables<F500> books;
    Open<F500> journal(books);
    for (const auto& [ok, nalog] : {std::pair("05", 3), {"05", 3}, {"05", 4}, {"01", 3}}) {
        journal.ok = ok;
        journal.vd = "OS";
        journal.nalog = nalog;
        journal.append();
    }
    Open<F130> firm(data);
    firm.ok = "01";
    firm.ok_knjige = "05";
    firm.dir_knjige = books.temporary.filePath("gone");
    firm.append();
    post(Odnos::vanRadnog, 0);
    income.vd = "OS";
    income.nalog = 3;
    income.store();

    EXPECT_TRUE(refusalOf([&] { unpostIncome(data, income); }).startsWith("Knjizenje nije ukinuto"));
    EXPECT_TRUE(income.status);
    EXPECT_EQ(line.count(), 1);

    firm.dir_knjige = books.temporary.path() + '\\';
    firm.store();
    unpostIncome(data, income);
    EXPECT_EQ((QList<int>{journal.count(), header.count(), line.count(), income.brojpu.toInt(), income.nalog.toInt()}),
              (QList<int>{2, 0, 0, 0, 0}));
}

TEST(OtherIncome, IsTakenOverFromTheOpjFormsOfOneYearAndCannotBePosted)
{
    EmptyTables<LD930, OPJ003, OPJ004, OPJ006> data;
    Open<OPJ004> rent(data);
    Open<OPJ006> work(data);
    rent.ok = work.ok = "01";
    rent.osnovica1 = 80;
    rent.trosak1 = 20;
    for (const QDate day : {QDate(2014, 12, 31), QDate(2015, 1, 1)}) {
        rent.datdok = day;
        rent.append();
    }
    work.datdok = QDate(2015, 12, 31);
    work.osnovica = 50;
    work.pio1 = 12;
    work.append();
    uzmi_opj(data, "01", 2015);

    LD920 incomes;
    incomes.open(incomesIn(data, Odnos::vanRadnog));
    QStringList taken;
    for (const auto& income : incomes.rows()) {
        taken += QString("%1 %2 %3").arg(QString(income.opis)).arg(income.prihod2).arg(income.dop_pio);
        EXPECT_EQ(obstacleToPosting(income, Odnos::vanRadnog), "Stare podatke ne mozete slati u PU");
    }
    EXPECT_EQ(taken, (QStringList{"OPJ-4 100 0", "OPJ-6 50 12"}));
}
