// Slips of the hand, typed as a new user makes them: what can never be right is refused, and what may be meant is done
// and said. A plain year asks and says nothing of it.
#include "test_month.h"
#include "testing/on_screen.h"
#include <QPlainTextEdit>

namespace
{

/// Of the first worker, who earns 500 an hour in March, for 168 hours.
struct Slip {
    const char* what;
    const char* run;  ///< before the slip
    QString keys;     ///< in the list of runs
    QStringList said; ///< how it begins
    const char* result;
    std::function<void(const Folder&)> before = [](const Folder&) {};
};

void PrintTo(const Slip& slip, std::ostream* out)
{
    *out << slip.what;
}

template <class Type> void change(const Folder& data, const char* values)
{
    Open<Type> row(data);
    row.first();
    fill(row, values);
    row.store();
}

QString times(int count, const char* key)
{
    return QString(key).repeated(count);
}

class Slips : public MonthOnScreen
{
protected:
    Slips()
    {
        user.looks = [this](QWidget& window) {
            if (const auto* list = window.findChild<QPlainTextEdit*>(); window.objectName() == "obavestenja")
                user.read += list->toPlainText();
            return true;
        };
    }

    /// What the boxes and lists say that is not said each time.
    QStringList pressed(const QString& keys)
    {
        QStringList said = press("ld200", keys);
        for (const char* usual : {"REKALKULACIJA OBRACUNA!", "Formiranje obracuna!", "Formiranje obustava!",
                                  "Zelite formiranje obracuna?", "Zelite formiranje OBUSTAVA?"})
            said.removeIf([usual](const QString& text) { return text.startsWith(usual); });
        said.removeIf([](const QString& text) { return text.startsWith("Prosek za odmor"); }); // in the first year here
        return said;
    }
};

/// Each box begins like this.
void expectSaid(const QStringList& said, const QStringList& expected)
{
    EXPECT_EQ(said.size(), expected.size()) << qPrintable(said.join('\n'));
    for (qsizetype i = 0; i < std::min(said.size(), expected.size()); ++i)
        EXPECT_EQ(said[i].left(expected[i].size()), expected[i]);
}

class InAFormedRun : public Slips, public testing::WithParamInterface<Slip>
{
};

const QString toPart = times(6, "<Enter>"), toMinimum = times(11, "<Enter>"), toDayOfRates = times(16, "<Enter>");
const QString raised = "Satnica je podignuta na minimalnu zaradu.";

const Slip slips[] = {
    {"no day of the rates", "", toDayOfRates + "<Del><PgDown><Esc>", {"Unesite datum unosa podataka!"}, "neto=75600"},
    {"a day before all rates",
     "",
     toDayOfRates + "01.04.1924<PgDown><Enter>",
     {"Nema stope poreza ili doprinosa na datum unosa podataka."},
     "neto=84000"},
    {"no payout date",
     "",
     "<Enter><Del><PgDown><Esc><Alt+D><Del><PgDown>",
     {"Unesite datum isplate!", "Unesite datum isplate!"},
     "neto=75600"},
    {"a catalogue that is not there", "", "<Enter><Alt+K>7<PgDown><Esc>", {}, "neto=75600"},
    {"a part of the pay after forming", "", toPart + "40<PgDown>", {}, "satnica=200 ug_zarada=33600 neto=30240"},
    {"the same where the rate was typed",
     "",
     "<Tab><Enter><Up><Up>700<PgDown><Esc>" + toPart + "40<PgDown>",
     {"Satnica je menjana rucno"},
     "satnica=700"},
    {"another value of a coefficient",
     "vrboda=1000",
     times(5, "<Enter>") + "2000<PgDown>",
     {},
     "satnica=1000 neto=151200",
     [](auto& data) { change<KAD120>(data, "no=1 koef=84"); }},
    {"no value of a coefficient",
     "vrboda=1000 nmz=90",
     times(5, "<Enter>") + "0<PgDown>",
     {raised},
     "satnica=100",
     [](auto& data) { change<KAD120>(data, "no=1 koef=84"); }},
    {"another coefficient in the line",
     "vrboda=1000",
     "<Tab><Enter><Up><Up><Up><Up>42<PgDown><Esc>",
     {},
     "satnica=250 koef=42",
     [](auto& data) { change<KAD120>(data, "no=1 koef=84"); }},
    {"a minimum with a zero too many, and corrected",
     "nmz=90",
     toMinimum + "900<PgDown><Enter>" + toMinimum + "90<PgDown>",
     {raised},
     "satnica=500 neto=75600"},
    {"monthly pay in the line",
     "",
     "<Tab><Enter><Up><Up><Up>120.000<PgDown><Esc>",
     {},
     "satnica=714.2857 satnica3m=714.2857 ug_zarada=120000 neto=108000"},
    {"overtime of more hours than a month has",
     "",
     "<Tab><Enter>" + times(5, "<Enter>") + "800<PgDown><Esc><Esc>",
     {"Proverite broj sati!"},
     "h_preko=0"},
    {"unpaid leave is asked about when it is entered, and never again",
     "",
     "<Tab><Enter>128<PgDown><Esc><Enter><PgDown>",
     {"RADNIK IMA NEDOZVOLJENI FOND SATI."},
     "cas_uk=128",
     [](auto& data) { change<KAD120>(data, "no=3 iznosplate=84000"); }},
    {"a month's average in the place of an hour's",
     "",
     "<Tab><Enter><Up>84000<PgDown><Esc><Esc>",
     {"Prosek je visestruko veci od osnovne zarade po satu."},
     "satnica3m=500"},
    {"a minimum of contributions above their maximum",
     "dop_gornji=300",
     times(7, "<Enter>") + "3000<PgDown><Esc>",
     {"Najniza osnovica doprinosa je veca od najvise."},
     "neto=75600"},
    {"a repayment that no loan would count",
     "",
     "<Tab><Alt+O><Ins>KRE1<Enter>B<Enter><Enter>5000<PgDown><Esc><Esc><Esc>",
     {"Ovaj iznos se ne racuna kao otplata nijednog kredita radnika"},
     "obustave=0",
     [](auto& data) {
         add<KRE220>(data, {"ok=01 vob=KRE kreditor=1"});
         add<KRE240>(data, {"ok=01 sifra=0000001 vob=KRE kreditor=1 partija=A iznos=90000 rata=5000"});
     }},
    {"an account that is not used",
     "",
     "<Enter><PgDown>",
     {"Na tekuce racune ne ide 100% plate."},
     "isplata_tr=0",
     [](auto& data) { change<KAD510>(data, "aktivan=0"); }},
    {"the JMBG of somebody else",
     "",
     "<Enter><PgDown>",
     {"Vise radnika ima isti JMBG. Ispravite!\n0101990710014: 0000001"},
     "neto=75600",
     [](auto& data) { change<KAD120>(data, "jmbg=0101990710014"); }},
    {"a week of sick leave counts no rate twice",
     "",
     "<Tab><Enter>128<PgDown><Alt+N><Ins>202000<Enter>40<Enter>5<Enter><Esc><Esc>",
     {},
     "br_ld220=1 z_por_pr=10"},
    {"a net below the minimum",
     "nmz=360",
     "<Tab><Alt+Z>30.000<Enter><Enter><Esc>",
     {"Ovi radnici nisu dobili neto 30,000.00, vec:\n      0000001"},
     "neto=60480"},
};

} // namespace

TEST_P(InAFormedRun, AreRefusedOrSaid)
{
    const Slip& slip = GetParam();
    slip.before(data);
    formMarch(slip.run);
    expectSaid(pressed(slip.keys), slip.said);
    EXPECT_ROW(slip.result, line);
}
INSTANTIATE_TEST_SUITE_P(, InAFormedRun, testing::ValuesIn(slips));

TEST_F(Slips, InTheHeaderOfANewRunAreAskedAbout)
{
    add<LD200>(data,
               {"ok=01 godina=2023 mesec=12 brdok=1 dok=K katalog=1 datdok=2023-12-29 por_oslob=100 dop_donji=200 "
                "dop_gornji=300"});
    add<LD900>(data, {"por_oslob=100 dop_donji=200 dop_gornji=300 katalog=1"});
    const QString old = "Poresko oslobodjenje i osnovice doprinosa su isti kao u 2023. godini.";
    expectSaid(pressed("<Ins>101<Enter>05.02.2024<PgDown><Esc>"), {old});
    change<LD900>(data, "por_oslob=110");
    addMarch("dok=A por_oslob=110 dop_donji=200 dop_gornji=300");
    const struct {
        QString typed;
        QStringList said;
    } cases[] = {
        {"103<PgDown>", {"Unesite datum isplate!"}},
        {"103<Enter>05.02.2024<PgDown>", {"Datum isplate 05.02.2024 je pre meseca obracuna (03.2024)."}},
        {"101<Enter>05.02.2025<PgDown>",
         {"Datum isplate 05.02.2025 je oko godinu dana posle meseca obracuna (01.2024)."}},
        {"103<Enter>05.04.2024" + times(5, "<Enter>") + "60<PgDown>",
         {"Ovaj mesec ima akontaciju, a deo plate je 60 %."}},
    };
    for (const auto& [typed, said] : cases)
        expectSaid(pressed("<Ins>" + typed + "<Esc>"), said);
    EXPECT_EQ(run.count(), 2) << "whoever just presses ENTER has not meant it";
    user.says(0);
    pressed("<Ins>" + cases[1].typed);
    EXPECT_EQ(run.count(), 3);
}

TEST_F(Slips, AFirmWithoutABusinessYearGetsNoRun)
{
    values().zposlgodina = 0;
    expectSaid(pressed("<Ins>"), {"Firma nema poslovnu godinu."});
    addMarch("godina=0");
    expectSaid(pressed("<Tab><Ins>0000001<PgDown><Esc>"), {}); // an older one can be opened, and deleted
    EXPECT_ROW("sifra=0000001 cas_rada=0", line);
}

TEST_F(Slips, ACompensationShowsTheRateThatPaysIt)
{
    formMarch();
    line.first();
    line.satnica3m = 700;
    line.store();
    const auto shows = [](const char* rate) { return [=] { EXPECT_EQ(boxOnScreen("Satnica (Din/Sat)"), rate); }; };
    user.types("<Alt+N><Ins>").does(shows("500.0000")).types("202000<Enter>").does(shows("700.0000"));
    press("ld210", "<Esc><Esc>");
}

TEST_F(Slips, DeductionsTypedByHandAreNotWipedUnawares)
{
    formMarch();
    add<KRE240>(data, {"ok=01 sifra=0000001 vob=OBF kreditor=1 rata=600"});
    const QString form = "Zelite formiranje OBUSTAVA?";
    user.says(0);
    EXPECT_TRUE(press("ld200", "<Alt+O>").contains(form + "\n\nObracun za 03.2024, isplata br. 1"));
    expectSaid(pressed("<Tab><Alt+O><Ins>OBF<Enter><Enter><Enter>100<PgDown><Esc><Esc><Alt+O>"),
               {"Obustave koje su unete ili menjane rucno bice obrisane (1):\n0000001  : OBF 100.00\n\n" + form});
    EXPECT_EQ(line.obustave, 700);
}

/// With an advance each month. One worker came in May, one left in September, and one works half the time.
TEST_F(Slips, APlainYearHasNone)
{
    add<LD900>(data, {"nmz=300 katalog=1 por_oslob=25000 dop_donji=40000 dop_gornji=600000"});
    add<LD200>(data, {"ok=01 godina=2023 mesec=12 brdok=1 dok=K katalog=1 por_oslob=21000 dop_donji=35000"});
    for (const char* own :
         {"sifra=0000003 jmbg=0101990710022 datdoso=2024-05-13", "sifra=0000004 jmbg=0101990710030 datotiso=2024-09-10",
          "sifra=0000005 jmbg=0101990710049 skraceno=1 proc_rsati=50 grdopskr=1"})
        add<KAD120>(data,
                    {(QByteArray("ok=01 datdoso=2020-01-01 vprim=01 katalog=1 sifplac=101000 ovp=101 ola=00 ben=0 "
                                 "vpd=Z01 rv=1 no=3 iznosplate=90000 ") +
                      own)
                         .constData()});
    for (QDate month(2024, 1, 1); month.year() == 2024; month = month.addMonths(1)) {
        const QString mm = month.toString("MM");
        user.says(0).says(0);
        expectSaid(pressed("<Ins>4" + mm + "<Enter>" + month.toString("20.MM.yyyy") + times(5, "<Enter>") +
                           "40<PgDown><Alt+F>"),
                   {});
        if (month.month() == 12) // it is paid in January
            change<LD900>(data, "por_oslob=28000");
        expectSaid(pressed("<Ins>1" + mm + "<Enter>" + month.addMonths(1).toString("05.MM.yyyy") + "<PgDown><Alt+F>"),
                   {});
        expectSaid(pressed("<Ctrl+End><Tab><Enter>80<PgDown><Alt+N><Ins>202000<Enter>40<Enter>5<Enter><Esc><Esc>"), {});
    }
    EXPECT_EQ(run.count(), 25);
    EXPECT_EQ(line.count(), 2 * (12 * 3 + 8 + 9)) << "all were formed";
}
