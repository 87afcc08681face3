// An advance, its final run and its return: each change after one was made is found where that one is used.
#include "ppppd.h"
#include "rekalkulacija.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include "zastarelo.h"

TEST(OutOfDate, IsWhatRestsOnFiguresThatHaveChanged)
{
    const char *ofAdvance = "Ranija isplata ovog meseca je menjana", *ofReturn = "Obracun je menjan posle prijave";
    const struct {
        int brdok; ///< 1 the advance, 2 the final run
        const char* change;
        QStringList told;
    } cases[] = {{1, "satnica=10", {}},
                 {1, "satnica=15", {ofAdvance}},
                 {1, "", {ofAdvance}}, // his line is deleted
                 {2, "satnica=101", {ofReturn}}};
    for (const auto& [brdok, change, told] : cases) {
        const PayrollTables data;
        add<KAD420>(data, {"vpd=Z01 sifdop=01"});
        add<KAD430>(data, {"sifdop=01 tip=P nateret=Z"});
        add<KAD450>(data, {"sifdop=01 oddatuma=2024-01-01 procenat=10"});
        add<KAD120>(data, {"ok=01 sifra=1 ime=Mira"});
        add<LD200>(data, {"ok=01 godina=2024 mesec=03 brdok=1 dok=A dat_nast=2024-03-15",
                          "ok=01 godina=2024 mesec=03 brdok=2 dok=K dat_nast=2024-04-01 datdok=2024-04-05"});
        const QByteArray line = " sifra=1 katalog=1 sifplac=101000 vpd=Z01 mog_sati=168 cas_rada=168 satnica=";
        add<LD210>(data, {("ok=01 godina=2024 mesec=03 brdok=1" + line + "10").constData(),
                          ("ok=01 godina=2024 mesec=03 brdok=2" + line + "100").constData()});
        Open<LD200> run(data);
        const auto calculate = [&](int number) {
            run.find("01", 2024, "03", number);
            rekalkulacija(data, run);
        };
        calculate(1);
        calculate(2);
        EXPECT_EQ(zastarelePrijave(data, run), QStringList()) << "there is none yet";
        form_ppppd(data, run);

        Open<LD210> changed(data);
        changed.find("01", 2024, "03", brdok);
        if (*change) {
            fill(changed, change);
            changed.store();
        } else {
            changed.erase();
        }
        calculate(brdok);
        run.last();
        const QStringList notices = zastarelePrijave(data, run);
        ASSERT_EQ(notices.size(), told.size()) << change;
        for (int i = 0; i < told.size(); ++i)
            EXPECT_TRUE(notices[i].startsWith(told[i]) && notices[i].contains("\n1 Mira")) << qPrintable(notices[i]);
        EXPECT_EQ(zastarelaAkontacija(data, run), notices.filter(ofAdvance));

        run.datdok = QDate(2024, 4, 25);
        EXPECT_EQ(zastarelePrijave(data, run).filter("Datum isplate").size(), 1) << "it is paid late";
    }
}
