// Recapitulations, certificates and staff lists by keys, read back from their pages and held against the payroll.
#include "libs/forms/form_name.h"
#include "libs/report/preview.h"
#include "libs/session/values.h"
#include "office.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QRegularExpression>

namespace
{

/// The text of each report that the keys bring to the screen; then what the boxes said.
QStringList reportsSeen(const QString& form, const QString& keys, const QString& argument = {})
{
    QStringList seen;
    TestUser user;
    user.leaves = true;
    user.looks = [&](QWidget& window) {
        auto* preview = dynamic_cast<Preview*>(&window);
        if (!preview)
            return true;
        QString text;
        for (int page = 0; page < preview->document().pageCount(); ++page)
            text += preview->document().text(page);
        seen += text.simplified();
        preview->accept();
        return false;
    };
    user.types(keys);
    openForm(form, argument);
    return seen + user.read.filter(QRegularExpression("Greska|NEMA|datum"));
}

QString printedAmount(double amount)
{
    return QLocale(QLocale::English).toString(amount, 'f', 2);
}

} // namespace

TEST(Rekapitulacije, AgreeWithThePayrollAndCountNoAdvanceTwice)
{
    const Office office;
    // The last run of a month holds all of it.
    std::map<QString, double> costs, netOfFirst, contributions;
    Open<LD200> runs(office.data());
    Open<LD210> lines(office.data());
    for (auto& run : runs.rows()) {
        costs[run.mesec] = run.bruto2;
        contributions[run.mesec] = run.z_dop + run.p_dop;
        lines.find(run.ok, run.godina, run.mesec, run.brdok, workerCode(1));
        netOfFirst[run.mesec] = lines.neto;
    }
    double ofYear = 0;
    for (const auto& [month, cost] : costs)
        ofYear += cost;
    runs.find("01", 2026, "12", 1);

    const std::tuple<const char*, const char*, int, double> cases[] = {
        {"pl_rekapitulacija", "<Alt+E>", 3, costs["12"]},
        {"pl_rekapitulacija4", "<Up><Alt+E>", 2, runs.bruto2},
        {"pl_rekapitulacija2", "<Alt+E>", 2, costs["12"] - runs.bruto2},
        {"pl_rekapitulacija3", "<Alt+E>", 1, ofYear},
        {"pl_rekapitulacija31", "<Alt+E>", 1, ofYear},
        {"rekapit3", "<Alt+P><Alt+P><F10><Alt+E>", 1, ofYear},
        {"rekapit31", "2026<Enter><Enter><F10><Alt+E>", 1, ofYear},
        {"izv_od", "<Enter>12<Alt+E>", 1, contributions["12"]},
        {"pl_prosek", "<Enter>11<Enter><Enter>12<Enter>0000001<Alt+E>", 1, (netOfFirst["11"] + netOfFirst["12"]) / 2},
        {"pl_prosek", "<Enter><Tab><Enter>02<Enter>0000001<Alt+E>", 1, (netOfFirst["01"] + netOfFirst["02"]) / 2},
    };
    for (const auto& [form, keys, count, amount] : cases) {
        const QStringList reports = reportsSeen(form, keys, "T");
        EXPECT_EQ(reports.size(), count) << form;
        for (const QString& report : reports)
            EXPECT_TRUE(report.contains(printedAmount(ROUND(amount, 2)))) << form << ' ' << amount << '\n'
                                                                          << qPrintable(report.right(900));
    }
}

TEST(Rekapitulacije, ListsAndCertificatesHoldThoseWhoWereAskedFor)
{
    const Office office(Office::everything);
    // Worker 9 came on 15.08.2026, worker 10 left on 20.09.2026. Workers 1, 4, 7 and 10 have insured a child.
    struct Case {
        const char *form, *argument, *keys, *shown, *notShown;
    };
    const Case cases[] = {
        {"izv_radnici1", "", "20.09.2026<Alt+E>", "radnika: 12", "Simić"},
        {"izv_radnici1", "", "21.09.2026<Enter><Enter><Right><Alt+E>", "0000010", "radnika: 11"},
        {"izv_radnici1", "", "<Enter><Right><Right><Alt+E>", "muškaraca: 0", "žena: 0"},
        {"izv_osiguranici", "", "15.08.2026<Enter>15.08.2026<Alt+E>", "osiguranika: 1 ", "0000001"},
        {"izv_osiguranici2", "", "<Enter>31.12.2026<Alt+E>", "0000007", "0000010"},
        {"izv_radnici_vpd", "", "<Alt+E>", "stavki: 6", "Primer"},
        {"izv_radnici_vpd_old", "", "Z64<Alt+E>", "UKUPNO, radnika: 2", "Simić"},
        {"potvrda", "1", "0000009<Enter>16.09.2026<Alt+E>", "0 godine 1 mesec i 1 dan.", "Greska"},
        {"potvrda", "1", "0000009<Enter>14.08.2026<Alt+E>", "pre krajnjeg datuma!", "POTVRDA"},
        {"potvrda", "2", "0000010<Enter>21.09.2026<Alt+E>", "bilo u radnom odnosu",
         "Potvrđujemo da je imenovano lice na dan"},
        {"pl_p1", "", "<Enter>12<Enter>0000001<Alt+E>", "nema obračuna bolovanja", "Greska"},
        {"pl_insz", "04", "<Alt+E>", "NEMA PODATAKA ZA PRIKAZ", "INSZ"},
    };
    for (const auto& [form, argument, keys, shown, notShown] : cases) {
        const QString seen = reportsSeen(form, keys, argument).join(' ');
        EXPECT_TRUE(seen.contains(shown) && !seen.contains(notShown)) << form << ' ' << keys << '\n'
                                                                      << qPrintable(seen);
    }
}

TEST(Rekapitulacije, TheFormP1ShowsWhatTheFundPaysForLongSickLeave)
{
    const Office office;
    addLongAbsences(office.sample());
    Open<LD220> leave(office.data());
    leave.setFilter([&] { return leave.ovp == "204"; });
    ASSERT_TRUE(leave.first());
    const auto seen = [&] {
        return reportsSeen("pl_p1", "<Enter>" + leave.mesec + "<Enter>" + leave.sifra + "<Alt+E>").join(' ');
    };
    EXPECT_TRUE(seen().contains("nema obračuna bolovanja"));
    Open<LD200> run(office.data());
    ASSERT_TRUE(run.find(leave.ok, leave.godina, leave.mesec, leave.brdok));
    run.fond = true;
    run.store();
    leave.setFilter({});
    for (const auto& [ovp, isSickLeave] : {std::pair("204", true), {"205", true}, {"206", false}}) {
        leave.ovp = ovp;
        leave.store();
        EXPECT_EQ(seen().contains("nema obračuna bolovanja"), !isSickLeave) << ovp;
    }
}

TEST(Rekapitulacije, AFirmWithoutWorkersAndRunsGetsEmptyReports)
{
    const Office office(Office::payroll, 1);
    values().zok = "02";
    for (const char* form : {"pl_rekapitulacija", "pl_rekapitulacija3", "pl_zo_22_spisak", "pl_prosek", "pl_zsd",
                             "izv_od", "izv_radnici1", "izv_kvalstrukt", "izv_starosnastrukt"}) {
        const QString seen = reportsSeen(form, "<Alt+E>").join(' ');
        EXPECT_TRUE(!seen.isEmpty() && !seen.contains("Greska") && !seen.contains("0000001"))
            << form << qPrintable(seen);
    }
}
