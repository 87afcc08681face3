// From the net of a single payment to its gross.
#include "opj.h"
#include "testing/rows.h"

namespace
{

template <class Type> void expectGrossUp(std::initializer_list<std::pair<const char*, const char*>> cases)
{
    for (const auto& [entered, expected] : cases) {
        Type row;
        fill(row, entered);
        ASSERT_TRUE(leavesNet(row)) << entered;
        grossUp(row);
        EXPECT_ROW(expected, row);
    }
}

template <class Type> bool leavesNetAt(const char* rates)
{
    Type row;
    fill(row, rates);
    return leavesNet(row);
}

} // namespace

TEST(Opj, OnlyWhatTheRecipientBearsRaisesTheGross)
{
    expectGrossUp<OPJ006>({
        {"iznos=9200 proctros=20 procpor=10 pio1=5", "prihod=10000 trosak=2000 osnovica=8000 porez=800 pio1=0"},
        {"iznos=10000 proctros=20 procpor=10 procpio1=14 proczdr1=10.3 procpio2=10 proczdr2=5",
         "prihod=13782 trosak=2756 osnovica=11026 porez=1103 pio1=1544 zdr1=1136 pio2=1103 zdr2=551"},
        {"iznos=777", "prihod=777 trosak=0 osnovica=777 porez=0"},
    });
    expectGrossUp<OPJ003>(
        {{"iznos1=10000 trosk1=25 por1=20", "prihod1=11765 trosak1=2941 osnovica1=8824 porez1=1765"}});
    expectGrossUp<OPJ004>({{"vrsta=3001 iznos1=10000 trosk1=20 por1=20",
                            "vrsta=4001 prihod1=11905 trosak1=2381 osnovica1=9524 porez1=1905"}});
}

TEST(Opj, AnAllowanceIsTaxedAboveItsUntaxedAmount)
{
    expectGrossUp<OPJ001>({
        {"procpor=10 iznos1=5000 neopor1=2000", "svega1=5000 neto1=3000 bruto1=3333 porez1=333"},
        {"procpor=10 iznos8=12000 prethisp8=3000 neopor8=4000", "svega8=9000 neto8=5000 bruto8=5556 porez8=556"},
        {"procpor=10 iznos4=3000 prethisp4=500 neopor4=4000", "svega4=2500 neto4=0 bruto4=0 porez4=0"},
    });
}

TEST(Opj, RatesThatTakeTheWholeGrossLeaveNoNet)
{
    EXPECT_FALSE(leavesNetAt<OPJ001>("procpor=100"));
    EXPECT_FALSE(leavesNetAt<OPJ004>("trosk1=20 por1=125"));
    EXPECT_TRUE(leavesNetAt<OPJ004>("trosk1=20 por1=124.99"));
    EXPECT_FALSE(leavesNetAt<OPJ006>("procpor=0.1 procpio1=65.6 proczdr1=34.3"));
    EXPECT_TRUE(leavesNetAt<OPJ006>("procpor=20 procpio2=90"));
}
