// Amounts and pages of the forms for reliefs and subsidies.
#include "obrazac_insz.h"
#include "obrazac_zsd.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

struct RunWithReliefs : EmptyTables<KAD120, LD210, LD230> {
    LD200 run;

    void addWorker(const QString& worker, const QStringList& levies)
    {
        const QString key = QString("sifra=%1 ").arg(++workers_);
        add<KAD120>(*this, {qPrintable(key + worker)});
        add<LD210>(*this, {qPrintable(key + "osn_dop=700 osn_por=500")});
        for (const QString& levy : levies)
            add<LD230>(*this, {qPrintable(key + levy)});
    }

private:
    int workers_ = 100;
};

/// For each line its page, or a dot when it only fills one.
template <class Line> QString pagesOfLines(Work<Line>& rows)
{
    QString pages;
    for (auto& row : rows.rows())
        pages += row.sifra.isEmpty() ? "." : QString::number(row.strana.toInt());
    return pages;
}

} // namespace

TEST(ObrasciOlaksica, InszTakesOneReliefAndEachOfItsBasesOnce)
{
    RunWithReliefs data;
    data.addWorker("br_onsz=B", {"sifplac=101000 sifdop=05 osnovica=9000 iznos=900",
                                 "sifplac=101040 sifdop=02 osnovica=1000 iznos=140",
                                 "sifplac=101040 sifdop=05 osnovica=1000 iznos=1234.56",
                                 "sifplac=101040 sifdop=06 osnovica=1000 iznos=50.5",
                                 "sifplac=201040 sifdop=07 osnovica=200 iznos=2"});
    data.addWorker("br_onsz=A", {"sifplac=101050 sifdop=05 iznos=1"});
    Work<INSZ_M> rows;
    Obracun_INSZ(data, data.run, "04", rows);
    EXPECT_EQ(pagesOfLines(rows), "0.........");
    rows.first();
    EXPECT_ROW("osnovica=1200 dop_pio=1235 dop_zdr=51 dop_nez=2 ukupno=1288", rows);
}

TEST(ObrasciOlaksica, SubsidiesAreThoseOfTheTwoCategories)
{
    RunWithReliefs data;
    data.addWorker("", {"vpd=Z66 sifdop=01 iznos=600 subvencija=390 prc_subv=65",
                        "vpd=Z67 sifdop=01 iznos=400 subvencija=260 prc_subv=65",
                        "vpd=Z66 sifdop=02 iznos=77 subvencija=77", "vpd=Z66 sifdop=03 iznos=5 subvencija=5",
                        "vpd=Z66 sifdop=05 iznos=70 subvencija=35"});
    data.addWorker("", {"vpd=Z01 sifdop=01 iznos=1", "vpd=Z01 sifdop=02 iznos=1"});
    data.addWorker("", {"vpd=Z66 sifdop=01 iznos=100 subvencija=100 prc_subv=100", "vpd=Z67 sifdop=01 iznos=300"});
    Work<SUBVENCIJE> zsd, zsp;
    obrazac_zsd(data, data.run, zsd);
    obrazac_zsp(data, data.run, zsp);
    EXPECT_EQ(pagesOfLines(zsd), "0.........");
    zsd.first();
    EXPECT_ROW("osnovica=700 dop_pio_1=77 dop_pio_2=70 subvencija=112", zsd);
    zsp.first();
    EXPECT_ROW("osnovica=500 obracunato=1000 subvencija=650 uplaceno=350 prc_subv=65", zsp);
    zsp.next();
    EXPECT_ROW("rbr=2 sifra=103 prc_subv=25", zsp);
}

TEST(ObrasciOlaksica, PagesAreFilledUp)
{
    const std::tuple<QString, const char*, const char*> cases[] = {
        // the ONSZ numbers of the workers, INSZ, ZSD
        {"", "", ""},
        {"ABA", "00........0.........", "000......."},
        {"AAAAAAAAAA", "0000000000", "0000000000"},
        {"BAAAAAAAAAAAA", "000000000011.........1.........", "0000000000111........"},
    };
    for (const auto& [numbers, ofInsz, ofZsd] : cases) {
        RunWithReliefs data;
        for (const QChar number : numbers)
            data.addWorker(QString("br_onsz=") + number, {"sifplac=101040 vpd=Z66 sifdop=05 iznos=1"});
        Work<INSZ_M> insz;
        Work<SUBVENCIJE> zsd;
        Obracun_INSZ(data, data.run, "04", insz);
        obrazac_zsd(data, data.run, zsd);
        EXPECT_EQ(pagesOfLines(insz), ofInsz);
        EXPECT_EQ(pagesOfLines(zsd), ofZsd);
    }
}
