// A firm that was just opened takes its first partner, article and receipt.
#include "frame/firm.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "maticni/firme.h"
#include "office.h"
#include "platform/os/files.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include "uvoz_izvoz/test_firma.h"

TEST(NewFirm, TakesItsFirstPartnerArticleAndReceipt)
{
    const Office office(Office::workersOnly, 1);
    const Folder data = office.data();
    F130 fresh;
    fill(fresh, "ok=77 poslgodina=2027 pib=100000002 matbroj=07000002 pepdv=1");
    Open<F130> firms(data);
    otvoriFirmu(data, firms, fresh);
    ASSERT_TRUE(enterFirm(values(), "77"));
    const TestFirmaRazmene seller;
    seller.addInvoices(1);
    const QString file = seller.temporary.filePath("izvoz.xml");
    files::save(file, seller.exported());

    TestUser user;
    user.types("ab<Enter>100000090<Enter>Pekara<PgDown>"); // a code has no letters
    openForm("novi_partner");
    EXPECT_EQ(user.read, QStringList{"Upisano pod sifrom 0000001"}) << "few have access to the bank's register";
    user.types("ab<Enter>Stolica<PgDown>");
    openForm("novi_osa");
    user.types("<Enter>Hleb<Enter><Enter>KOM<Enter>1<Enter><PgDown>");
    openForm("novi_artikal");
    user.types("<Enter>u").chooses(file).types("+<Alt+U><Esc><Esc>");
    openForm("razmena", "ROB310 11");
    EXPECT_EQ(rowsOf<F110>(data, "OK SIFRA NAZIV1"), QStringList{"77 0000001 Pekara"});
    EXPECT_EQ(rowsOf<OS110>(data, "OK SIFRA NAZIV"), QStringList{"77 0000001 Stolica"});
    EXPECT_EQ(rowsOf<ROB120>(data, "OK SIFRA NAZIV ZSTOPA"), QStringList{"77 0000001 Hleb 20"});
    EXPECT_EQ(rowsOf<ROB310>(data, "OK ORG VP BRDOK"), QStringList{"77 001 11 1"});
}
