// The list of runs in a report dialog and in a plain one.
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "run_list.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

QString nameOfRun(const LD200& run)
{
    return QString("%1/%2/%3").arg(run.godina.toInt()).arg(QString(run.mesec)).arg(run.brdok.toInt());
}

class ReportOfRun : public FormReport
{
public:
    explicit ReportOfRun(const RunsShown& shown)
        : FormReport("Platni spisak")
    {
        box("Kopija:", druk.zbrkopija);
        column();
        run_.showIn(*this, shown);
    }
    QStringList printed;

private:
    void ereport(const QString&) override { printed += nameOfRun(run_); }

    RunList run_;
};

class RunListTest : public testing::Test
{
protected:
    RunListTest()
    {
        values().data = data;
        values().zok = "02";
        values().zposlgodina = 2024;
        add("02", 2025, "01", 2, "P");
        add("02", 2024, "12", 1, "K", true);
        add("02", 2025, "01", 1, "");
        add("02", 2023, "05", 1, "A");
        add("02", 2024, "12", 2, "B");
        add("01", 2025, "02", 1, "K");
        add("03", 2025, "02", 1, "K");
    }
    void add(const char* firm, int year, const char* month, int number, const char* kind, bool isOfFund = false)
    {
        Open<LD200> run(data);
        run.ok = firm;
        run.godina = year;
        run.mesec = month;
        run.brdok = number;
        run.dok = kind;
        run.fond = isOfFund;
        run.append();
    }

    EmptyTables<LD200> data;
    TestUser user;
};

} // namespace

TEST_F(RunListTest, offersTheRunsOfTheFirmAndProposesTheNewest)
{
    const std::pair<RunsShown, QStringList> cases[] = {
        // the proposed one, the one above it, the first
        {{}, {"2025/01/2", "2025/01/1", "2023/05/1"}},
        {{.kinds = {"K", "A"}, .needed = true}, {"2024/12/1", "2023/05/1", "2023/05/1"}},
        {{.kinds = {"", "K"}}, {"2025/01/1", "2024/12/1", "2024/12/1"}},
        {{.kinds = {"B"}, .ofFund = true}, {"2024/12/2", "2024/12/1", "2024/12/1"}},
        {{.kinds = {"I"}}, {"0//0", "0//0", "0//0"}},
        {{.kinds = {"I"}, .needed = true}, {}},
    };
    for (const auto& [shown, printed] : cases) {
        ReportOfRun dialog(shown);
        user.types("<Enter><Enter><Enter>").types("<Up><Enter><Enter>").types("<PgUp><Enter><Right><Enter><Esc>");
        dialog.exec();
        EXPECT_EQ(dialog.printed, printed);
    }
}

TEST_F(RunListTest, proposesAfterAReportARunThatWasMadeMeanwhile)
{
    ReportOfRun dialog({});
    user.does([&] { add("02", 2025, "02", 1, "K"); }).types("<Enter><Enter><Enter>").types("<Enter><Enter><Esc>");
    dialog.exec();
    EXPECT_EQ(dialog.printed, (QStringList{"2025/01/2", "2025/02/1"}));
}

TEST_F(RunListTest, isPagedInAPlainDialogAndSavedFromItsBoxes)
{
    LD200 number;
    const auto picked = [&](const char* keys) {
        RunList run;
        Dialog dialog;
        dialog.box("Broj", number.brdok);
        run.showIn(dialog, {.needed = true});
        user.types(keys);
        return dialog.exec() ? nameOfRun(run) : QString();
    };
    EXPECT_EQ(picked("<Enter><PgUp><PgDown><Ctrl+PgUp><Down><Enter>"), "2024/12/1");
    EXPECT_EQ(picked("<PgDown>"), "2025/01/2");
    values().zok = "04";
    EXPECT_EQ(picked("<PgDown><Esc>"), "");
}

TEST_F(RunListTest, coloursMaternityAndSickLeave)
{
    const auto picture = [&](const char* kind, bool coloured) {
        RunList run;
        Dialog dialog;
        run.showIn(dialog, {.kinds = {kind}, .coloured = coloured});
        return dialog.grab().toImage();
    };
    for (const auto& [kind, hasColour] : {std::pair("P", true), {"B", true}, {"K", false}})
        EXPECT_EQ(picture(kind, true) != picture(kind, false), hasColour) << kind;
}
