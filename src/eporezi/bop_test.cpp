// Payment data from the portal's file to those who write payment orders.
#include "obracuni/ppppd.h"
#include "obracuni/vazece_prijave.h"
#include "platform/os/files.h"
#include "test_bop.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"
#include "unos_bop.h"
#include "uzmi_bop.h"

static void readAs(const QString& name, const QByteArray& file, PPPPD10& bop)
{
    const QTemporaryDir folder;
    files::save(folder.filePath(name), file);
    readBop(folder.filePath(name), "100000090", bop);
}

static Bop bopOfJune(const Folder& data)
{
    LD200 run;
    run.ok = "01";
    run.godina = 2014;
    run.mesec = "06";
    run.brdok = 1;
    PPPPD10 returns;
    openReturnsOf(returns, data, run);
    returns.first();
    return bopOf(returns);
}

TEST(PaymentData, ReachTheRunAndNotAnotherIncomeWithItsNumbers)
{
    EmptyTables<PPPPD10> data;
    Open<PPPPD10> header(data);
    header.ok = "01";
    header.godina = 2014;
    header.mesec = "06";
    header.brdok = 1;
    header.ovp = "110";
    header.bop_iznos = 7;
    header.append();
    EXPECT_EQ(bopOfJune(data).iznos, 0);

    header.brojpu = 2;
    header.ovp = "";
    header.append();
    PPPPD10 read;
    readAs("a.xml", testBop(), read);
    storeBop(header, read);
    const Bop bop = bopOfJune(data);
    EXPECT_EQ((QStringList{bop.svrha, bop.prima, bop.tr2, bop.model2, bop.pbr2, bop.sifpl, bop.valuta}),
              (QStringList{"Plaćanje poreza", poreskaUprava, "840-484837", "97", "1291000000041000015", "254", "RSD"}));
    EXPECT_EQ(bop.datpla, QDate(2014, 7, 15));
    EXPECT_EQ(bop.iznos, 341) << "the later of two";
}

TEST(PaymentData, TakeTheIdentifierFromTheFileName)
{
    const std::pair<const char*, const char*> cases[] = {
        {"123456-ppppd-xyz.xml", "123456"}, {"A123-PPPPD.xml", ""}, {"-PPPPD.xml", ""}, {"123.xml", ""}};
    PPPPD10 bop;
    for (const auto& [name, identifier] : cases) {
        readAs(name, testBop(), bop);
        EXPECT_EQ(QString(bop.oznaka_pu), identifier) << name;
    }
}

TEST(PaymentData, OfAnAmendedReturnAreForWhatItAdds)
{
    EmptyTables<PPPPD10> data;
    Open<PPPPD10> header(data);
    header.oznaka_pu = "41";
    header.akporez = 1000;
    header.append();
    header.brojpu = 2;
    header.oznaka_pu = "";
    header.izm_id = "41";
    header.akporez = 1200;
    header.append();
    EXPECT_TRUE(isAmountOf(header, 200) && isAmountOf(header, 1200));
    EXPECT_FALSE(isAmountOf(header, 1000));
    header.akporez = 900;
    header.store();
    EXPECT_TRUE(isAmountOf(header, 0)) << "nothing is paid back";
}

TEST(PaymentData, AreMissingWhereTaxIsDueAndOnlyAnIdentifierWasTyped)
{
    const struct {
        const char* values;
        bool isComplete;
    } cases[] = {{"akporez=1000", false},
                 {"akporez=1000 izm_id=41", true},
                 {"akporez=1001 izm_id=41", false},
                 {"akporez=1000 izm_id=42 oznaka_pu=42", false}};
    EmptyTables<PPPPD10> data;
    add<PPPPD10>(data, {"oznaka_pu=41 akporez=1000"});
    Open<PPPPD10> header(data);
    PPPPD10 bop;
    bop.oznaka_pu = "43";
    for (const auto& [values, isComplete] : cases) {
        header.blank();
        fill(header, QString("brojpu=2 ") + values);
        header.append();
        storeBop(header, bop);
        EXPECT_EQ(!header.bop_prima.isEmpty(), isComplete) << values;
        header.erase();
    }
}

TEST(PaymentData, WithIdentifiersTypedCrosswiseAreCorrectedOneAfterTheOther)
{
    EmptyTables<PPPPD10, PPPPD110> data;
    add<PPPPD10>(data, {"brojpu=1 oznaka_pu=42 bop_prima=Uprava", "brojpu=2 oznaka_pu=41 bop_prima=Uprava",
                        "brojpu=3 izm_id=42", "brojpu=4 izm_id=41"});
    Open<PPPPD10> header(data);
    PPPPD10 bop;
    for (const auto& [brojpu, id] : {std::pair{1, "41"}, {2, "42"}}) {
        header.find("", brojpu);
        bop.oznaka_pu = id;
        forOthersWithId(data, header, id, [&](PPPPD10& other) { takeIdFrom(other, bop); });
        storeBop(header, bop);
        header.find("", 2);
        EXPECT_EQ(lacksId(header), brojpu == 1);
    }
    EXPECT_EQ(rowsOf<PPPPD10>(data, "oznaka_pu izm_id"), (QStringList{"41 -", "42 -", "- 41", "- 42"}));
}

TEST(PaymentData, AreRefusedFromAWrongFile)
{
    const std::pair<QByteArray, const char*> cases[] = {
        {testBop().replace("100000090", "100000091"), "Neodgovarajuci PIB!:100000091"},
        {testBop().replace("UplatniRacun", "Racun"), "Nedostaje podatak: UplatniRacun"},
        {testBop().replace("840484837", QByteArray(46, '8')), "predugacak"},
        {testBop().replace("341.00", "341,00"), "linija 13"},
        {testBop().chopped(3), "linija 14"}};
    for (const auto& [file, told] : cases) {
        PPPPD10 bop;
        const QString refusal = refusalOf([&] { readAs("a.xml", file, bop); });
        EXPECT_TRUE(refusal.contains(told)) << told << ": " << qPrintable(refusal);
    }
}
