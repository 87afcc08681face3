// The amounts of a line.
#include "stavka.h"
#include "testing/refusal.h"

TEST(ErnStavka, AmountsFollowTheStepsOfRounding)
{
    const struct {
        ErnStavka line;
        bool isExempt;
        QList<double> priceValueDiscountBaseTax;
    } cases[] = {
        {{.kol = 3, .cena = 100, .rabat = 10, .zstopa = 20}, false, {100, 300, 30, 270, 54}},
        {{.kol = 3, .cena = 100, .rabat = 10, .zstopa = 20, .akciza = 5, .tipakc = "%"},
         false,
         {100, 300, 30, 283.5, 56.7}},
        {{.kol = 3, .cena = 100, .rabat = 10, .zstopa = 20, .akciza = 2}, false, {100, 300, 30, 276, 55.2}},
        {{.kol = 1.0004, .cena = 1000.005, .rabat = 3.3333, .zstopa = 10},
         false,
         {1000.005, 1000.01, 33.3, 966.71, 96.67}},
        {{.kol = 1, .cena = 120, .mpcena = 108, .rabat = 10, .zstopa = 20, .tip_rj = "M"},
         false,
         {100, 100, 10, 90, 18}},
        {{.kol = 1, .cena = 120, .mpcena = 108, .rabat = 10, .zstopa = 20, .tip_rj = "W"},
         true,
         {120, 120, 10, 108, 0}},
        {{.kol = 2, .cena = 120, .mpcena = 0, .rabat = 100, .zstopa = 20, .tip_rj = "M"}, false, {100, 200, 200, 0, 0}},
        {{.kol = 0, .cena = 120, .mpcena = 120, .zstopa = 20, .tip_rj = "M"}, false, {100, 0, 0, 0, 0}},
    };
    for (auto [line, isExempt, expected] : cases) {
        Preracunaj_Stavku(line, isExempt);
        EXPECT_EQ((QList{line.cena_vp, line.nVrs, line.izn_pop, line.osn_por, line.izn_por}), expected);
    }
}

TEST(ErnStavka, OnlyEqualLinesMerge)
{
    QList<ErnStavka> lines;
    const auto put = [&](ErnStavka line, bool merge = true) {
        Preracunaj_Stavku(line, false);
        Ubaci_Stavku(lines, line, merge);
    };
    put({.rbr = 2, .sifra = "A", .kol = 1, .cena = 100, .rabat = 10}, false); // its first line was deleted
    put({.sifra = "A", .kol = 3, .cena = 100});
    put({.sifra = "A", .kol = 1, .cena = 90});
    put({.kol = 1, .cena = 50, .art_naziv = "Farbanje"});
    put({.kol = 1, .cena = 50, .art_naziv = "Krecenje"});
    put({.kol = -1, .cena = 50, .rabat = 10, .art_naziv = "Krecenje"});

    QList<QList<double>> found;
    for (const ErnStavka& line : lines)
        found.append(QList{double(line.rbr), line.kol, line.rabat});
    EXPECT_EQ(found, (QList<QList<double>>{{2, 4, 2.5}, {3, 1, 0}, {4, 1, 0}, {5, 0, 0}}));
    EXPECT_EQ(refusalOf([&] { put({.rbr = 3}, false); }), "Dokument ima dve stavke sa brojem: 3");
}
