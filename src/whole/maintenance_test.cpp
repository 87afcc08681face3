// A firm that has moved to another installation, or comes back from an archive, is the same firm.
#include "einvoice/servis/primljene.h"
#include "eporezi/ppppd_xml.h"
#include "frame/firm.h"
#include "frame/forms/commands.h"
#include "frame/users.h"
#include "installation/installation.h"
#include "izvestaji/obrazac_listic.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "maticni/firme.h"
#include "obracuni/rekalkulacija.h"
#include "office.h"
#include "platform/report/run.h"
#include "system/indeksiranje.h"
#include "system/prenos.h"
#include "system/repare_data.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QCoreApplication>
#include <QProcess>

/// All payslips and returns of the sample's firm, as they are printed and filed.
static QStringList papersOf(const Folder& data)
{
    values().data = data;
    EXPECT_TRUE(enterFirm(values(), Sample::ok));
    QStringList papers;
    Open<LD200> runs(data);
    for (const auto& run : runs.range(Sample::ok)) {
        Listici payslips(data, run);
        report::Data rows = payslips.data();
        const auto document = report::run("listic", rows, [](auto& name) { return values().value(name); });
        for (int page = 0; page < document.pageCount(); ++page)
            papers += document.text(page);
    }
    Open<PPPPD10> returns(data);
    Open<PPPPD20> lines(data);
    for (const auto& header : returns.range(Sample::ok))
        papers += QString::fromLatin1(returnAsXml(header, lines));
    return papers;
}

static double newestRunCalculatedAgain(const Folder& data)
{
    Open<LD200> run(data);
    run.setRange(Sample::ok);
    run.last();
    rekalkulacija(data, run);
    double net = 0;
    Open<LD210> lines(data);
    for (const auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        net += line.neto;
    return net;
}

TEST(Maintenance, AnImportedFirmHasTheSamePayslipsAndReturns)
{
    const Office office(Office::everything, 4);
    const QStringList papers = papersOf(office.data());
    ASSERT_GT(papers.size(), 60);
    const auto received = [](bool isNew) {
        ERNDOK310 invoices;
        PrimljeneFakture().open(invoices);
        if (isNew)
            invoices.append();
        return invoices.count();
    };
    received(true);
    const QTemporaryDir other;
    const Folder data{other.filePath("DATA")};
    makeInstallation(data, SOURCE_FOLDER "/install");

    exportFirms(office.data(), {Sample::ok}, other.filePath("01_"));
    importFirms(other.filePath("01_"), {Sample::ok}, data);
    EXPECT_TRUE(indeksiraj(data, {"OPSTI", "MATICNI", "OBRACUNI", "ERV", "PUTNALOZI"}, true).empty());

    EXPECT_EQ(resultOf(repairTables(data.path, {.dataCheck = true})).remarks, QStringList());
    EXPECT_EQ(papersOf(data), papers);
    EXPECT_EQ(received(false), 1);
    EXPECT_EQ(newestRunCalculatedAgain(data), newestRunCalculatedAgain(office.data()));
}

TEST(Maintenance, WhoeverDeletesTheFirmInWhichHeWorksChoosesAnother)
{
    const Office office(Office::workersOnly, 1);
    F130 other;
    fill(other, "ok=02 naziv1=Mlin poslgodina=2027");
    Open<F130> firms(office.data());
    otvoriFirmu(office.data(), firms, other);
    firms.close();
    ASSERT_TRUE(enterFirm(values(), "02"));
    TestUser user;
    user.types("<Ctrl+End><Del>").says(0).types("<Esc>");
    user.does([] { EXPECT_EQ(values().zok, "") << "whatever he enters has no owner"; }).types("<Enter>");
    run(Command("firme"));
    EXPECT_EQ(values().zok, Sample::ok);
}

TEST(Maintenance, TheProgramStartsOnAnArchive)
{
    const Office office(Office::payroll, 2);
    const QStringList papers = papersOf(office.data());
    addAdministrator(office.data(), "SEF", "TAJNA");
    const QTemporaryDir location;
    {
        const Open<LD210> ofAnotherWorkstation(office.data());
        TestUser user;
        user.chooses("not/made/yet").chooses(location.path());
        ASSERT_FALSE(openForm("arhivahd")) << "inside the program folder it would copy itself without end";
        ASSERT_TRUE(openForm("arhivahd"));
        user.chooses(location.path());
        EXPECT_FALSE(openForm("arhivahd")) << "the first one is kept unless he says otherwise";
    }
    QDir::setCurrent(location.filePath("ARHIVA"));
    EXPECT_EQ(papersOf(Folder{"DATA"}), papers);

    QProcess program; // it logs in and opens the forms of its menus
    program.start(QCoreApplication::applicationDirPath() + "/zevil", {"--pictures", "slike", "SEF"});
    program.write("TAJNA\n");
    program.closeWriteChannel();
    ASSERT_TRUE(program.waitForFinished(300'000));
    EXPECT_EQ(program.readAllStandardOutput().trimmed(), "slike");
}

TEST(Maintenance, TheFirstLoginOfTheSuiteRunsItsOneOffSteps)
{
    const Office office(Office::workersOnly, 1);
    for (const auto& [program, told] : {std::pair("ZEVIL", 0), {"VOQ", 2}, {"VOQ", 0}}) {
        values().zprogram = program;
        TestUser user;
        user.types("<Esc>");
        openForm("prijava");
        EXPECT_EQ(user.read.count("Zavrseno, nastavite sa radom"), told) << program;
    }
    values().zprogram = "ZEVIL";
}
