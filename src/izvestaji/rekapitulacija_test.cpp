// What each variant of a recapitulation counts.
#include "rekapitulacija.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

#define SECOND_PAYOUT "ok=01 godina=2026 mesec=03 brdok=2 sifra=1 "

TEST(Rekapitulacija, VariantsDifferInEarlierPayoutsSubsidiesAndUnpaidLines)
{
    const EmptyTables<KAD120, LD200, LD210, LD230> data;
    add<KAD120>(data, {"ok=01 sifra=1 sector=007"});
    add<LD210>(data, {"ok=01 godina=2026 mesec=03 brdok=1 sifra=1 neto=400 p_dop_bene=20",
                      SECOND_PAYOUT "neto=1000 akontacija=400 p_dop_bene=50 sector=001"});
    add<LD230>(data, {SECOND_PAYOUT "sifdop=01 iznos=100 prc_subv=30 subvencija=30 iznos_pret=40 zaplacanje=42",
                      SECOND_PAYOUT "sifdop=02 sifplac=101000 iznos=10 iznos_pret=25 zaplacanje=-15",
                      SECOND_PAYOUT "sifdop=02 sifplac=201000 iznos=3 zaplacanje=3",
                      SECOND_PAYOUT "sifdop=05 status=N iznos=200 prc_subv=50 subvencija=100 iznos_pret=80",
                      SECOND_PAYOUT "sifdop=06 status=X iznos=9 iznos_pret=2",
                      SECOND_PAYOUT "sifdop=08 iznos=77 zaplacanje=77"});
    LD200 run;
    fill(run, "ok=01 godina=2026 mesec=03 brdok=2");

    const std::pair<Varijanta, QString> cases[] = {
        {Varijanta::troskovi, "neto=600 bene=30 porez=42 pio1=-12 pio2=0 zdrav2=7"},
        {Varijanta::godisnjiTroskovi, "neto=600 bene=30 porez=42 pio1=-12 pio2=0 zdrav2=0"},
        {Varijanta::godisnjiObracun, "neto=600 bene=30 porez=42 pio1=-12 pio2=60 zdrav2=7"},
        {Varijanta::obracun, "neto=1000 bene=50 porez=70 pio1=13 pio2=100 zdrav2=9"},
        {Varijanta::specifikacija, "neto=1000 bene=50 porez=100 pio1=13 pio2=200 zdrav2=9"},
    };
    Work<REKAPIT> rows;
    for (const auto& [variant, expected] : cases) {
        rekapitulacija(data, run, variant, rows);
        EXPECT_EQ(rows.count(), 1);
        rows.first();
        EXPECT_ROW(expected + " zdrav1=0 nezap1=0 nezap2=0 sector=007", rows);
    }
}

TEST(Rekapitulacija, AYearHasOneTotalForEachRunOfItsFirm)
{
    const EmptyTables<LD200, LD210, LD230> data;
    add<LD210>(data, {"ok=01 godina=2025 mesec=12 brdok=1 sifra=1 neto=1",
                      "ok=02 godina=2026 mesec=01 brdok=1 sifra=1 neto=2",
                      "ok=01 godina=2026 mesec=01 brdok=1 sifra=1 neto=10 satnica=1.26 cas_rada=1 minrad=0.04",
                      "ok=01 godina=2026 mesec=01 brdok=1 sifra=2 neto=20 satnica=1.26 cas_rada=1 minrad=0.04",
                      "ok=01 godina=2026 mesec=01 brdok=2 sifra=2 neto=50 akontacija=20",
                      "ok=01 godina=2026 mesec=01 brdok=1 sifra=3 p_dop_bene=7", // not paid out, so no advance
                      "ok=01 godina=2026 mesec=01 brdok=2 sifra=3 p_dop_bene=7"});
    Work<REKAPIT> workers, runs;
    rekapitulacija3(data, "01", 2026, Varijanta::godisnjiTroskovi, workers);
    zbirPoObracunima(workers, runs);
    ASSERT_EQ(runs.count(), 2);
    runs.last();
    EXPECT_ROW("godina=2026 mesec=01 brdok=2 neto=30 bene=0", runs);
    runs.first();
    EXPECT_ROW("godina=2026 mesec=01 brdok=1 neto=30", runs);

    LD200 run;
    run.take(runs);
    EXPECT_ROW("akbr=2.6 akmr=0.08", ZbiroviObracuna(data, run));
}
