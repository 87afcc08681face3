// The lists of payouts that banks get as files.
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include "speczabanke.h"
#include "test_run.h"

struct BankLists : PaidRun {
    QStringList names() const { return QDir(folder).entryList(QDir::Files); }
    QByteArray bytes(const QString& name) const { return files::load(folder + '/' + name, 1 << 20); }
    const QString folder = data.temporary.filePath("Spiskovi");
};

TEST_F(BankLists, EachBankGetsASheetWhateverItIsCalled)
{
    Open<KAD290> bank(data);
    fill(bank, "sifbank=170 mesto=Niš");
    bank.naziv = " A/../B banka";
    bank.append();
    addToRun<LD250>({"sifra=1 sifbank=170 iznos=1", "sifra=1 sifbank=998 iznos=1", "sifra=1 sifbank=999 iznos=1"});
    EXPECT_EQ(Speczabanke(data, run, Speczabanke::redovni, {Korekcija::korigovan, 150}).writeSheets(folder).files, 4);
    EXPECT_EQ(Speczabanke(data, run, Speczabanke::posebni).writeSheets(folder).files, 1);
    EXPECT_EQ(names(), (QStringList{"PLATA_2014_05.xls", "PLATA_2014_05_.xls", "PLATA_2014_05__999.xls",
                                    "PLATA_2014_05_A-..-B_bankaNiš.xls", "PLATA_2014_05_ŠtednaŠabac.xls"}));
    const QByteArray sheet = bytes("PLATA_2014_05_ŠtednaŠabac.xls").replace('\0', "");
    EXPECT_TRUE(sheet.contains("160-3-67"));
    EXPECT_FALSE(sheet.contains("160-2-70")); // nothing is left of his 100.10
}

TEST_F(BankLists, TheTextListRefusesWhatItWouldCut)
{
    add<KAD290>(data, {"sifbank=325 naziv=OTP", "sifbank=326 naziv=Druga"});
    addToRun<LD250>({"sifra=1 sifbank=325 tr=325-12345-11 iznos=1.50", "sifra=2 sifbank=325 tr=325-2-22 iznos=0",
                     "sifra=2 sifbank=325 tr=325-3-33 iznos=9999999.99 tiptr=1",
                     "sifra=2 sifbank=326 tr=325-4-44 iznos=10000000"});
    const auto [count, failures] = Speczabanke(data, run, Speczabanke::banke325).writeTextLists(folder);
    EXPECT_EQ(count, 1);
    EXPECT_EQ(failures, QStringList{"Datoteka PLATA_2014_05_Druga.txt nije napravljena. Ispravite prevelik iznos ili "
                                    "predugacak racun:\nAna Šarić"});
    ASSERT_EQ(names(), QStringList{"PLATA_2014_05_OTP.txt"});
    EXPECT_EQ(fromWindows1250(bytes(names()[0])),
              "325000000001234511Đura Ilić                          000000000000000150\r\n"
              "325000000000000333Ana Šarić                          000000000999999999\r\n");
    Speczabanke(data, run, Speczabanke::banke325, {Korekcija::fiksni, 20}).writeTextLists(folder);
    EXPECT_EQ(bytes("PLATA_2014_05_OTP.txt").count("\r\n"), 2) << "nor does a fixed amount pay who gets nothing";
}

TEST_F(BankLists, AFileThatCannotBeWrittenIsNamedAndNotCounted)
{
    QDir().mkpath(folder + "/PLATA_2014_05_ŠtednaŠabac.xls");
    const auto [count, failures] = Speczabanke(data, run).writeSheets(folder);
    EXPECT_EQ(count, 0);
    EXPECT_TRUE(failures.join("").contains("PLATA_2014_05_ŠtednaŠabac.xls"));
}

TEST_F(BankLists, TheUserIsToldWhenTheOrderToABankHasAnotherSum)
{
    const Korekcija less{Korekcija::korigovan, 100.2};
    const auto remarks = [&](auto... how) { return Speczabanke(data, run, how...).razlikaOdNaloga(); };
    EXPECT_EQ(remarks() + remarks(Speczabanke::posebni, less), QStringList());
    EXPECT_TRUE(remarks(Speczabanke::redovni, less).join("").endsWith("Na spisku 100.00, na nalozima 300.30"));
}
