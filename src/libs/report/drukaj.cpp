// Runs a layout and puts it out; remembers copies and printers.
#include "drukaj.h"
#include "libs/dialogs/door.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "platform/report/error.h"
#include "platform/tables/salvage.h"
#include "preview.h"
#include "printing.h"
#include "schema/catalogue.h"
#include "schema/of_firms.h"
#include <QFileInfo>

static void tell(int line, int number, const QString& error)
{
    say(QString("Greska u programu za stampu: \nLinija:%1.\nGreska:%2 %3").arg(line).arg(number).arg(error));
}

/// Makes the report and does something with it. False when one of them went wrong.
template <class PutOut> static bool make(const QString& layout, report::Data data, int vposla, PutOut putOut)
{
    try {
        data.value("zsifra_obrasca", daj_sifru_obrasca(layout, vposla));
        putOut(report::run(layout, data, [](const QString& name) { return values().value(name); }));
        return true;
    } catch (const report::Error& error) {
        tell(error.line, error.code, error.message());
    } catch (const TableError& error) {
        if (tables::isDamage(error.code))
            throw;
        tell(0, error.code, error.message());
    }
    return false;
}

static void makePdf(const report::Document& document, report::PageRange pages)
{
    if (const QString printer = pdf_stampac(); printer.isEmpty())
        savePdfWithDialog(document, pages);
    else
        print(document, {printer, 1, pages});
}

static void putOut(const QString& kind, const report::Document& document, const Druk& how)
{
    if (kind == "EKRAN")
        showPreview(document);
    else if (kind == "PDF")
        makePdf(document, how.pages);
    else if (how.izaberi)
        printWithDialog(document, Form::front());
    else
        print(document, {{}, how.copies, how.pages});
}

void drukaj(const QString& kind, const QString& layout, const report::Data& data, const Druk& how)
{
    make(layout, data, how.vposla, [&](const report::Document& document) { putOut(kind, document, how); });
    zapamti_kopije(layout, how.copies);
}

QString drukaj_u_pdf(const QString& path, const QString& layout, const report::Data& data)
{
    // Whatever goes wrong from here on, nobody takes an old file for the new one.
    if (!files::remove(path)) {
        refuse("PDF racun \"" + QFileInfo(files::find(path)).absoluteFilePath() + "\" vec postoji !!!", "Greska");
        return {};
    }
    QString made;
    make(layout, data, 0, [&](const report::Document& document) { made = document.savePdf(path); });
    return made;
}

bool isPdfCurrent(const QString& path, const QString& layout, const report::Data& data)
{
    bool isCurrent = false;
    make(layout, data, 0, [&](const report::Document& document) { isCurrent = document.isSavedIn(path); });
    return isCurrent;
}

QString pdf_listica(const QString& ok, int godina, const QString& mesec, int brdok, const QString& sifra)
{
    return QString("%1/%2/%3/%4/%5.pdf")
        .arg(payslipFolders.of(ok), QString::number(godina), partOfPath(mesec), QString::number(brdok),
             partOfPath(sifra));
}

QString pdf_racuna(const QString& pib, int godina, QDate datum, const QString& broj)
{
    const auto stop = [](const char* why) {
        refuse(why, "Greska");
        return QString();
    };
    if (pib.trimmed().isEmpty())
        return stop("Vas PIB ne sme da bude prazan !");
    if (godina < 2022 || godina > 2100)
        return stop("Poslovna godina mora da bude broj veci od 2022");
    if (datum.year() != godina)
        refuse("Datum dokumenta bi trebao da bude iz poslovne godine!", "Greska");
    if (broj.trimmed().isEmpty())
        return stop("Broj eRacuna ne sme biti prazan!");
    return QString("%1/%2/%3/%4.pdf")
        .arg(sentInvoiceFolders.of(pib), QString::number(godina), datum.toString("MM"), partOfPath(broj));
}

// --- what DATA/SYS/REPORTS and SYS250 know of a report ----------------------------------------------------------

/// As the tables hold it.
static QString keyOf(const QString& name)
{
    return name.toUpper().left(20);
}

/// False when the computer has no such table.
static bool openIfThere(AnyTable& table, const QString& path)
{
    try {
        table.open(path);
        return true;
    } catch (const TableError& error) {
        if (error.code != TableError::notFound)
            throw;
        return false;
    }
}

QString daj_sifru_obrasca(const QString& layout, int vposla)
{
    SYS250 codes;
    const bool isKnown = openIfThere(codes, SYS250::pathIn(values().data)) &&
                         codes.find(values().zok, values().zaplikacija, keyOf(layout), vposla);
    return isKnown ? QString(codes.sifra_obr) : QString();
}

/// Stands on the row that this computer has for the report. False when it has none.
static bool find(REPORTS& reports, const QString& layout)
{
    return openIfThere(reports, REPORTS::pathIn(values().data)) && reports.find(keyOf(computerName()), keyOf(layout));
}

/// Writes what `change` puts into the computer's row for the report, which is made when it is missing.
template <class Change> static void remember(const QString& layout, Change change)
{
    REPORTS reports;
    const bool isKnown = find(reports, layout);
    if (!reports.isOpen()) {
        tableType("REPORTS")->create(values().data);
        reports.open(values().data);
    }
    reports.masina = keyOf(computerName());
    reports.rpt = keyOf(layout);
    change(reports);
    if (isKnown)
        reports.store();
    else
        reports.append();
}

int zapamcene_kopije(const QString& layout)
{
    REPORTS reports;
    return find(reports, layout) ? std::max(1, reports.br_kopija.toInt()) : 1;
}

void zapamti_kopije(const QString& layout, int copies)
{
    if (copies != zapamcene_kopije(layout))
        remember(layout, [=](REPORTS& row) { row.br_kopija = std::min(copies, 99); }); // it has two digits
}

static const QString pdfPrinter = "PDFPRINTER";

QString pdf_stampac()
{
    REPORTS reports;
    return find(reports, pdfPrinter) ? QString(reports.pdfprinter) : QString();
}

void zapamti_pdf_stampac(const QString& name)
{
    remember(pdfPrinter, [&](REPORTS& row) { row.pdfprinter = name; });
}
