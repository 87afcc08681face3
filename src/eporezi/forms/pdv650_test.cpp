// A VAT return, from the first key to its file.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "schema/einvoice.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(VatReturns, AreEnteredSummedAndSavedOnlyWhenValid)
{
    EmptyTables<PDV650, F130, KAD250> data;
    values().data = data;
    values().zok = "01";
    files::makeFolder(data.temporary.filePath("schemas"));
    files::copy(SOURCE_FOLDER "/install/schemas/pppdv.xsd", data.temporary.filePath("schemas/pppdv.xsd"));
    Open<KAD250> ops(data);
    ops.ops = "013";
    ops.append();
    Open<F130> firm(data);
    firm.ok = "01", firm.naziv1 = "Firma doo", firm.pib = "100000090", firm.ops = "013";
    firm.append();
    Open<PDV650> stored(data);
    const QString good = data.temporary.filePath("good.xml"), bad = data.temporary.filePath("bad.xml");

    TestUser user;
    user.types("<F10><Ins>" + QString("<Down>").repeated(14) + "1000<Enter>200<Enter><PgDown><F10>1").chooses(good);
    user.does([&] {
        stored.first();
        stored.pib = "12";
        stored.store();
    });
    user.types("<Home><F10>1").chooses(bad).types("<Esc>");
    openForm("pdv650");

    ASSERT_EQ(user.read.size(), 3) << qPrintable(user.read.join('|'));
    EXPECT_EQ(user.read.mid(0, 2), (QStringList{"Ne postoji dokument!", "Zavrseno snimanje"}));
    EXPECT_TRUE(files::load(good, 1 << 20).contains("<Iznos_110>200<"));
    EXPECT_TRUE(user.read[2].contains("PIB"));
    EXPECT_FALSE(QFile::exists(bad));
}

TEST(VatReturns, ACopyKeepsThePeriodOfItsAmounts)
{
    EmptyTables<PDV650, F130, KAD250> data;
    values().data = data;
    values().zok = "01";
    Open<PDV650> stored(data);
    stored.ok = "01", stored.firma = "Firma doo", stored.pib = "100000090", stored.periodpob = stored.tippodnos = 1;
    stored.od_datum = QDate(2025, 3, 1), stored.do_datum = QDate(2025, 3, 31), stored.iznos_003 = 1000;
    stored.append();

    TestUser user;
    user.types("<Alt+K><PgDown><Esc>");
    openForm("pdv650");
    ASSERT_TRUE(stored.first() && stored.next()) << qPrintable(user.read.join('|'));
    EXPECT_EQ(QDate(stored.od_datum), QDate(2025, 3, 1));
    EXPECT_EQ(stored.iznos_003.toInt(), 1000);
}
