// An office that was set up when sick leave had the number of an injury at work.
#include "dopuna_sifara.h"
#include "platform/os/files.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/statutory_forms.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"

namespace
{

struct OlderOffice : testing::Test {
    const EmptyTables<KAD300, KAD610, KAD620, KAD630, KAD710, LD200, LD220, LD230, PPPPD10, PPPPD20> data;

    void complete() { dopuniSifrePlacanja(data, SOURCE_FOLDER "/install"); }

    QByteArray allTables() const
    {
        QByteArray all;
        for (const QString& file : QDir(data.path).entryList({"*.DBF"}))
            all += files::load(data.path + '/' + file, 1 << 20);
        return all;
    }

    /// What one worker got for a week of sick leave, and for an injury.
    void addRun(const QByteArray& run)
    {
        const QByteArray key = "ok=01 godina=2026 mesec=11 brdok=" + run;
        add<LD200>(data, {key});
        add<LD220>(data, {key + " katalog=1 ovp=201 sifplac=201000", key + " katalog=1 ovp=202 sifplac=202000",
                          key + " katalog=2 ovp=201 sifplac=201000"});
        add<LD230>(data, {key + " katalog=1 sifplac=201000 sifdop=01", key + " katalog=1 sifplac=101000 sifdop=01"});
        add<PPPPD20>(data, {"ok=01 katalog=1 ovp=201 brojpu=" + run});
    }
};

} // namespace

TEST_F(OlderOffice, SickLeaveAndInjuryTradeNumbersAndWhatWasFiledStaysDeclared)
{
    add<KAD620>(data, {"katalog=1 ovp=201 prc=70 naziv=Bolovanje", "katalog=1 ovp=202 prc=100 naziv=Povreda"});
    add<KAD610>(data, {"katalog=1 ovp=201 ola=00 ben=0 sifplac=201000 naziv=Bolovanje",
                       "katalog=1 ovp=201 ola=00 ben=1 sifplac=201001 naziv=Staz"});
    add<KAD300>(data, {"ok=01 sifplac=201000"});
    for (const char* run : {"1", "2", "3", "4", "5"})
        addRun(run);
    const QByteArray ofRun = "ok=01 godina=2026 mesec=11 ";
    add<PPPPD10>(data, {ofRun + "brdok=1 brojpu=1 status=1", ofRun + "brdok=2 brojpu=2 oznaka_pu=41",
                        ofRun + "brdok=3 brojpu=3", // the second was opened again, to amend it
                        ofRun + "brdok=5 brojpu=5 bop_prima=Uprava"});

    complete();
    Open<KAD620> types(data);
    ASSERT_TRUE(types.find("1", "202"));
    EXPECT_ROW("prc=70 naziv=Bolovanje", types);
    ASSERT_TRUE(types.find("1", "201"));
    EXPECT_ROW("prc=100 naziv=Povreda", types);
    Open<KAD610> codes(data);
    ASSERT_TRUE(codes.find("1", "202001"));
    EXPECT_ROW("ovp=202 naziv=Staz", codes);
    EXPECT_TRUE(codes.find("1", "106000")) << "and a new one is added";

    const QStringList filed{"202000 201", "201000 202", "201000 201"}, open{"202000 202", "201000 201", "201000 201"};
    EXPECT_EQ(rowsOf<LD220>(data, "sifplac ovp"), filed + filed + open + open + filed);
    EXPECT_EQ(rowsOf<LD230>(data, "sifplac").count("202000"), 5);
    EXPECT_EQ(rowsOf<PPPPD20>(data, "ovp"), (QStringList{"201", "201", "202", "201", "201"}))
        << "the fourth is of no return";

    EXPECT_EQ(rowsOf<KAD300>(data, "sifplac"), QStringList{"202000"});

    const QByteArray once = allTables();
    complete();
    EXPECT_TRUE(allTables() == once);
}

TEST_F(OlderOffice, NamesThatAskedForTheCatalogueAreAnswered)
{
    addFields<KAD620>(data, "KATALOG=1|OVP=110|NAZIV=Vrsta prihoda 110 (naziv upisati iz Kataloga)");
    addFields<KAD620>(data, "KATALOG=1|OVP=204|NAZIV=Bolovanje (oznaku proveriti u Katalogu)");
    addFields<KAD620>(data, "KATALOG=1|OVP=206|NAZIV=Porodilje (centar)");
    addFields<KAD630>(data, "KATALOG=1|OLA=09|NAZIV=Novozaposleno lice - povracaj dela poreza i doprinosa (2)");
    complete();
    Open<KAD620> types(data);
    const auto nameOf = [&](const char* ovp) { return types.find("1", ovp) ? QString(types.naziv) : QString(); };
    EXPECT_TRUE(nameOf("110").contains("dnevnice"));
    EXPECT_EQ(nameOf("204"), "Bolovanje");
    EXPECT_EQ(nameOf("206"), "Porodilje (centar)");
    Open<KAD630> relief(data);
    EXPECT_TRUE(relief.find("1", "09") && QString(relief.naziv).contains("70 %"));
}

TEST_F(OlderOffice, WhereBothArePaidInFullTheirNamesTell)
{
    const struct {
        const char *of201, *of202;
        QString after;
    } cases[] = {
        {"Bolovanje (oznaku proveriti u Katalogu)", "Povreda (oznaku proveriti u Katalogu)", "Povreda, Bolovanje"},
        {"Povreda", "Bolovanje", "Povreda, Bolovanje"},
        {"Odsustvo (oznaku proveriti u Katalogu)", "Drugo", "Odsustvo (oznaku proveriti u Katalogu), Drugo"},
    };
    for (const auto& [of201, of202, after] : cases) {
        Open<KAD620> types(data);
        for (auto& type : types.rows())
            type.erase();
        addFields<KAD620>(data, QString("KATALOG=1|OVP=201|PRC=100|NAZIV=%1").arg(of201));
        addFields<KAD620>(data, QString("KATALOG=1|OVP=202|PRC=100|NAZIV=%1").arg(of202));
        const auto nameOf = [&](const char* ovp) { return types.find("1", ovp) ? QString(types.naziv) : QString(); };
        for (int update = 0; update < 2; ++update) {
            complete();
            EXPECT_EQ(nameOf("201") + ", " + nameOf("202"), after);
        }
    }
}
