// The forms of firms, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

struct Firms : EmptyTables<F130, KAD100, KAD250> {
    Firms()
    {
        values().data = *this;
        values().zok = "01";
        values().zooblik = "02";
        values().zvispl = "2";
        add<KAD250>(*this, {"ops=013"});
        add<F130>(*this, {"ok=01 naziv1=Pekara poslgodina=2026 ops=013 oo=02 jbkjs=12345",
                          "ok=02 naziv1=Mlin poslgodina=2026 ops=013 oo=01"});
    }
};

const QString toLegalForm = QString("<Enter>").repeated(18); // from the business year on

} // namespace

TEST(Firme, ChangeTheKindOfPayerAtOnceWhenTheyAreCurrent)
{
    const Firms data;
    TestUser user;
    user.types("<Ctrl+End><Enter>" + toLegalForm + "7<PgDown>");
    user.does([] { EXPECT_EQ(values().zvispl, "2") << "another firm"; });
    user.types("<Ctrl+Home><Enter>" + toLegalForm + "4<PgDown><Esc>");
    openForm("firme");
    EXPECT_EQ(values().zvispl, "4");
    EXPECT_EQ(values().zooblik, "02");
    Open<F130> firm(data);
    ASSERT_TRUE(firm.find("01"));
    EXPECT_ROW("oo=04 jbkjs=", firm);
}

TEST(Firme, HaveACodeOfTheirOwnOfTwoSigns)
{
    const Firms data;
    TestUser user;
    user.types("<Ins>1<Enter> 101A12026Mlekara<PgDown><Esc>"); // only 01 is told to be taken
    openForm("firme");
    EXPECT_EQ(user.read, QStringList{"VEC POSTOJI. PROBAJTE PONOVO!"});
    EXPECT_TRUE(Open<F130>(data).find("A1"));
    EXPECT_TRUE(Open<KAD100>(data).find("A1", "001")) << "a sector for its first worker";
}

TEST(Firme, GoWithAllThatIsTheirs)
{
    Firms data;
    data.make<KAD120, SYS160>();
    add<KAD120>(data, {"ok=01 sifra=1", "ok=02 sifra=1"});
    add<SYS160>(data, {"ok=01 userid=ANA", "ok=02 userid=ANA"});
    TestUser user;
    user.types("<Ctrl+End><Del>").says(1).types("<Del>").says(0).types("<Esc>");
    openForm("firme");
    EXPECT_EQ(Open<F130>(data).count(), 1);
    EXPECT_EQ(Open<KAD120>(data).count(), 1);
    EXPECT_FALSE(Open<SYS160>(data).find("02"));
}

TEST(Firme, TakeTheirInvoicesAlongToACorrectedTaxNumber)
{
    const Firms data;
    const QString place = data.path + "/EFAKTURE/", number = "<Enter>" + QString("<Enter>").repeated(8);
    for (const QString folder : {"100000008", "100000207"}) {
        files::makeFolder(place + folder);
        files::save(place + folder + "/racun.xml", {});
    }
    TestUser user;
    user.types("<Ctrl+Home>" + number + "100000008<PgDown>" + number + "100000104<PgDown>").does([&] {
        EXPECT_TRUE(files::isFile(place + "100000104/racun.xml"));
    });
    user.types(number + "100000207<PgDown><Esc>");
    openForm("firme");
    EXPECT_TRUE(files::isFile(place + "100000104/racun.xml"));
    EXPECT_TRUE(user.read.value(0).contains("EFAKTURE/100000104")) << qPrintable(user.read.join('/'));
}

TEST(Firme, AreOpenedWhileOneIsChosen)
{
    const Firms data;
    Open<F130> list(data);
    TestUser user;
    user.types("<Del><PgDown>02<PgDown>03Mlekara<PgDown>");
    openForm("novi_firma", list);
    EXPECT_EQ(user.read,
              (QStringList{"OZNAKA KNJIGOVODSTVA NE MOZE BITI PRAZNA!", "OZNAKA KNJIGOVODSTVA VEC POSTOJI!\nMlin"}));
    EXPECT_ROW("ok=03 naziv1=Mlekara", list);
}

TEST(Firme, KeepAMistypedTaxNumberOnlyWhenItIsMeant)
{
    const Firms data;
    TestUser user;
    const QString toPib = QString("<Enter>").repeated(8);
    user.says(1).types("<Enter>" + toPib + "123<PgDown><Esc>");
    user.says(0).types("<Enter>" + toPib + "123<PgDown><Enter><PgDown><Esc>"); // the last time he is not asked
    openForm("firme");
    EXPECT_EQ(user.read, QStringList(2, "PIB 123 nije ispravan. Proverite ga!\n\nDa li da ostane tako?"));
    Open<F130> firm(data);
    firm.first();
    EXPECT_EQ(QString(firm.pib), "123");
}
