// Report dialogs, preview and PDF, by keys.
#include "drukaj.h"
#include "form_report.h"
#include "libs/grid/pick_list.h"
#include "libs/session/values.h"
#include "page_view.h"
#include "platform/report/layout.h"
#include "platform/tables/work_table.h"
#include "preview.h"
#include "prikazreporta.h"
#include "printing.h"
#include "schema/catalogue.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QPrinter>

static report::Data pages(int count)
{
    QList<QVariantList> rows;
    for (int i = 1; i <= count; ++i)
        rows.append(QVariantList{QString("Radnik %1").arg(i * 1000)});
    return {"T", std::make_shared<report::RowsInMemory>(QStringList{"IME"}, rows)};
}

TEST(Report, RunsOverTablesAsTheyStand)
{
    const EmptyTables<LD210, LD240, KAD120> tables;
    Open<LD210> lines(tables);
    Open<LD240> taken(tables);
    Open<KAD120> workers(tables);
    for (const char* code : {"0000003", "0000001", "0000002"}) {
        lines.blank();
        lines.sifra = code;
        lines.append();
        workers.blank();
        workers.sifra = code;
        workers.ime = QString("Radnik %1").arg(code[6]);
        workers.append();
        for (int part = 1; part < code[6] - '0'; ++part) {
            taken.blank();
            taken.sifra = code;
            taken.iznos = part;
            taken.append();
        }
    }
    workers.follow(lines, workers.kad120, lines.ok, lines.sifra);
    lines.setFilter([&] { return lines.sifra != "0000001"; });
    lines.last();

    report::Data data(lines);
    data.with(workers).lines("ODBIJENO", taken, lines.ok, lines.godina, lines.mesec, lines.brdok, lines.sifra);
    const auto layout = report::Layout::parse(R"(
row
"{KAD120.IME}:"
lines ODBIJENO
columns no captions
| IZNOS | 9.9 | sum
total)",
                                              "proba");
    EXPECT_EQ(report::run(layout, data).text(0).simplified(), "Radnik 2: 1.0 1.0 Radnik 3: 1.0 2.0 3.0");
    EXPECT_EQ(QString(lines.sifra), "0000003");
}

TEST(Report, RunsOverWorkTables)
{
    struct PO_RADNIKU : Table<PO_RADNIKU> {
        Text sifra{this, "SIFRA", 7};
        Number ukupno{this, "UKUPNO_OBUSTAVLJENO", 12, 2};
        Tag key{this, "KEY", sifra};
    };
    Work<PO_RADNIKU> totals;
    Work<LD240> taken;
    for (const auto& [worker, amount] : {std::pair{"B", 1}, {"A", 2}, {"B", 4}}) {
        const auto line = taken.newRow();
        line->sifra = worker;
        line->iznos = amount;
        totals.rowFor(worker)->ukupno += amount;
    }
    taken.setOrder(taken.ld241);
    report::Data data(totals);
    data.lines(taken, taken.ok, totals.sifra);
    const auto layout = report::Layout::parse(R"(
row
"{SIFRA} {PO_RADNIKU.UKUPNO_OBUSTAVLJENO}:"
lines LD240
columns no captions
| IZNOS | 9.9)",
                                              "proba");
    EXPECT_EQ(report::run(layout, data).text(0).simplified(), "A 2: 2.0 B 5: 1.0 4.0");
}

TEST(Preview, IsUsedByKeys)
{
    const QTemporaryDir folder;
    auto data = pages(1000);
    const auto document = report::run(report::Layout::parse("row new page\n\"{IME}.\"", "proba"), data);
    Preview preview(document);
    const auto* view = preview.findChild<PageView*>();
    QList<int> seen;
    const auto look = [&] { seen += view->page() + 1; };

    TestUser user;
    user.types("<PgDown><PgDown>").does(look).types("<Ctrl+End>").does(look).types("<Ctrl+Home>").does(look);
    user.types("700").types("<Return>").does(look);
    user.types("<Backspace><Backspace><Backspace>radnik 3000.<F3>").does(look).types("x<F3>").does(look);
    user.types("<Ctrl++><Ctrl++><F4>").does(look);
    user.chooses(folder.filePath("a.pdf")).types("<Ctrl+S><Esc>");
    preview.exec();
    EXPECT_EQ(seen, (QList{3, 1000, 1, 700, 3, 3, 3}));
    EXPECT_EQ(user.read, (QStringList{"Nema trazenog podatka!", "Snimljeno: " + folder.filePath("a.pdf")}));
    EXPECT_TRUE(QFile::exists(folder.filePath("a.pdf")));
}

namespace
{

/// Files in the place of printers, and a program folder with the report "Proba".
class ReportDialogs : public testing::Test, protected Printers
{
protected:
    ReportDialogs()
    {
        Printers::replace(this);
        values().data = tables;
        values().zok = "01";
        QDir::setCurrent(program.path());
        QDir().mkdir("layouts");
        QFile layout("layouts/Proba.txt");
        layout.open(QFile::WriteOnly);
        layout.write("row new page\n\"{zsifra_obrasca} {ROW}\"");
    }
    ~ReportDialogs() override
    {
        Printers::replace(nullptr);
        QDir::setCurrent(before);
    }

    std::unique_ptr<QPrinter> open(const QString& name) const override
    {
        auto printer = std::make_unique<QPrinter>(QPrinter::HighResolution);
        printer->setOutputFileName(program.filePath(QString("job %1.pdf").arg(jobs.size() + 1)));
        jobs += name;
        return printer;
    }

    const EmptyTables<SYS250, LD200, LD210, KAD120> tables;
    const QTemporaryDir program;
    const QString before = QDir::currentPath();
    mutable QStringList jobs; ///< the printers that were asked for
    TestUser user;
};

/// What dialogs of the payroll look like: the user picks a run.
class PlatniSpisak : public FormReport
{
public:
    PlatniSpisak()
        : FormReport("Platni spisak")
    {
        new PickList(*this, runs_, {{runs_.godina, "God."}, {runs_.mesec, "Mesec"}});
        column().box("Sektor", sector_.sector);
    }

    QStringList seen;

private:
    void ereport(const QString& kind) override
    {
        lines_.setRange(runs_.ok, runs_.godina, runs_.mesec, runs_.brdok);
        lines_.setFilter([this] { return sector_.sector.isEmpty() || lines_.sector == sector_.sector; });
        seen += kind + " " + runs_.mesec + " " + QString::number(lines_.count());
        drukaj(kind, "Proba", report::Data(lines_).with(workers_));
    }

    Open<LD200> runs_{values().data};
    Open<LD210> lines_{values().data};
    Open<KAD120> workers_{values().data};
    KAD100 sector_;
};

} // namespace

TEST_F(ReportDialogs, PickTheRunAndPrintItAsOftenAsWanted)
{
    Open<LD200> runs(tables);
    Open<LD210> lines(tables);
    for (const char* month : {"01", "02", "03"}) {
        runs.ok = "01";
        runs.mesec = month;
        runs.append();
        for (const char* sector : {"001", "001", "002"}) {
            lines.ok = "01";
            lines.mesec = month;
            lines.sector = sector;
            lines.append();
        }
    }
    PlatniSpisak dialog;
    user.types("<Enter><Enter><Enter>").types("<Esc>").types("<Up><Enter><Enter><Right><Enter>");
    user.types("<Up><Up><Enter>002<Right><Enter><Esc>");
    dialog.exec();
    EXPECT_EQ(dialog.seen, (QStringList{"EKRAN 03 3", "STAMPAC 02 3", "STAMPAC 01 1"}));
    EXPECT_EQ(jobs.size(), 2);
}

TEST_F(ReportDialogs, AskTheBoxOnceBeforeTheyPrint)
{
    PlatniSpisak dialog;
    KAD100 more;
    int asked = 0;
    dialog.box("Naziv", more.naziv).check([&] { return ++asked; }); // it may open a picker, or a warning
    user.types("<Enter><Enter><Alt+S><Esc>");
    dialog.exec();
    EXPECT_EQ(dialog.seen.size(), 1);
    EXPECT_EQ(asked, 1);
}

TEST_F(ReportDialogs, RememberCopies)
{
    auto data = pages(5);
    user.types("3<Enter>2<Enter>3<Enter><Right><Enter>");
    prikazreporta("proba", data);
    EXPECT_EQ(jobs.size(), 3);
    EXPECT_EQ(zapamcene_kopije("PROBA"), 3);

    user.types("<Enter>8<Enter>9<Enter><Right><Enter>");
    prikazreporta("PROBA", data);
    user.types("0<Enter>1<Enter><Enter><Enter><Enter>").types("<Esc>");
    prikazreporta("PROBA", data);
    EXPECT_EQ(zapamcene_kopije("PROBA"), 1);
    drukaj("STAMPAC", "NEMA", data);
    EXPECT_EQ(user.read, (QStringList{"Greska u programu za stampu: \nLinija:0.\nGreska:1104 Nema strana od 8 do 9",
                                      "Greska u programu za stampu: \nLinija:0.\nGreska:1 Nema izvestaja NEMA"}));
}

TEST_F(ReportDialogs, MakePdfs)
{
    Open<SYS250> codes(tables);
    codes.ok = "01";
    codes.id_apl = values().zaplikacija;
    codes.rpt = "PROBA";
    codes.sifra_obr = "Obrazac 7";
    codes.append();

    auto data = pages(1);
    user.chooses(program.filePath("a"));
    drukaj("PDF", "PROBA", data);
    EXPECT_EQ(user.read, QStringList{"Snimljeno: " + program.filePath("a.pdf")});

    zapamti_pdf_stampac("Arhiva");
    drukaj("PDF", "PROBA", data, {.copies = 2});
    EXPECT_EQ(jobs, QStringList{"Arhiva"});

    const QString payslip = pdf_listica("01", 2024, "03", 1, "0000017");
    EXPECT_EQ(drukaj_u_pdf(payslip, "PROBA", data), program.filePath("Listici/01/2024/03/1/0000017.pdf"));

    user.read.clear();
    EXPECT_EQ(drukaj_u_pdf("layouts", "PROBA", data), "");
    EXPECT_EQ(user.read, QStringList{"PDF racun \"" + program.filePath("layouts") + "\" vec postoji !!!"});
    EXPECT_EQ(drukaj_u_pdf(payslip, "NEMA", data), "");
    EXPECT_FALSE(QFile::exists(payslip)) << "an old payslip in place of a new one";
}

TEST(InvoicePdf, IsNamedByItsDocument)
{
    const QDate day(2024, 3, 9);
    TestUser user;
    EXPECT_EQ(pdf_racuna(" 101134702", 2024, day, "F-7 "), "eRacuni/101134702/2024/03/F-7.pdf");
    EXPECT_EQ(pdf_racuna("101134702", 2024, day, "../12/24"), "eRacuni/101134702/2024/03/--12-24.pdf");
    EXPECT_EQ(pdf_racuna("", 2024, day, "7"), "");
    EXPECT_EQ(pdf_racuna("101134702", 2021, day, "7"), "");
    EXPECT_EQ(pdf_racuna("101134702", 2024, day, " "), "");
    EXPECT_EQ(user.read.size(), 3);
    EXPECT_EQ(pdf_racuna("101134702", 2025, day, "7"), "eRacuni/101134702/2025/03/7.pdf");
    EXPECT_EQ(user.read.last(), "Datum dokumenta bi trebao da bude iz poslovne godine!");
}

TEST(Layouts, OfTheInstallationCanBeRead)
{
    const QDir folder(SOURCE_FOLDER "/install/layouts");
    for (const auto& file : folder.entryList({"*.txt"})) {
        const auto layout = report::Layout::named(file.chopped(4), folder.path());
        for (const auto& name : layout.symbols.names) {
            // A table may go by another name, when a report reads it in two ways.
            const auto* table = tableType(name.table);
            const auto isIt = [&](const auto& field) { return field.name == name.field.toLatin1(); };
            EXPECT_TRUE(!table || std::ranges::any_of(table->fields, isIt))
                << file.toStdString() << ", line " << name.origin.line << ": " << name.field.toStdString();
        }
    }
}
