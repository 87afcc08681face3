// Prints and saves reports, with or without a question.
#include "printing.h"
#include "libs/dialogs/door.h"
#include "libs/session/values.h"
#include "platform/os/programs.h"
#include "platform/report/error.h"
#include <QLibrary>
#include <QPrintDialog>
#include <QPrinter>
#include <QPrinterInfo>

/// Why the print service did not take the last job; no text when it did. Qt hands the job over without looking.
static QString refusalOfService()
{
    static const auto status = reinterpret_cast<int (*)()>(QLibrary::resolve("cups", 2, "cupsLastError"));
    static const auto reason = reinterpret_cast<const char* (*)()>(QLibrary::resolve("cups", 2, "cupsLastErrorString"));
    constexpr int firstFailure = 0x0400;
    if (!status || !reason || (status() >= 0 && status() < firstFailure))
        return {};
    return QString::fromUtf8(reason());
}

static void print(const report::Document& document, QPrinter& printer, report::PageRange pages)
{
    printer.setDocName(document.title());
    document.print(printer, pages);
    const bool isFile = printer.outputFormat() != QPrinter::NativeFormat || !printer.outputFileName().isEmpty();
    const QString refusal = isFile ? QString() : refusalOfService();
    if (printer.printerState() == QPrinter::Error || printer.printerState() == QPrinter::Aborted || !refusal.isEmpty())
        throw report::Error(report::Error::noOutput,
                            QString("Stampac nije odstampao %1\n%2").arg(document.title(), refusal).trimmed());
}

void print(const report::Document& document, const Printing& how)
{
    for (int copy = 0; copy < how.copies; ++copy)
        print(document, *Printers::ofComputer().open(how.printer), how.pages);
}

bool printWithDialog(const report::Document& document, QWidget* parent)
{
    QPrinter printer(QPrinter::HighResolution);
    printer.setPageLayout(document.pageLayout());
    QPrintDialog dialog(&printer, parent);
    dialog.setMinMax(1, document.pageCount());
    if (dialog.exec() != QDialog::Accepted)
        return false;
    const bool isAll = printer.printRange() != QPrinter::PageRange || printer.fromPage() == 0;
    print(document, printer, isAll ? report::PageRange() : report::PageRange{printer.fromPage(), printer.toPage()});
    return true;
}

void savePdfWithDialog(const report::Document& document, report::PageRange pages)
{
    // Firm and day keep apart what an office saves for its clients in one folder.
    const QString name = values().zok + QDate::currentDate().toString("_yyyy_MM_dd_") + document.title() + ".pdf";
    const QString path = fileToSave("Snimi PDF", "pdf", name);
    if (!path.isEmpty())
        notice("Snimljeno: " + document.savePdf(path, pages));
}

// --- the printers of the computer -------------------------------------------------------------------------------

static Printers* otherPrinters = nullptr;

Printers& Printers::ofComputer()
{
    static Printers printers;
    return otherPrinters ? *otherPrinters : printers;
}

void Printers::replace(Printers* printers)
{
    otherPrinters = printers;
}

QStringList Printers::names() const
{
    return QPrinterInfo::availablePrinterNames();
}

QString Printers::defaultName() const
{
    return QPrinterInfo::defaultPrinterName();
}

bool Printers::makeDefault(const QString& name)
{
#ifdef Q_OS_WIN
    return runProgram("rundll32", {"printui.dll,PrintUIEntry", "/y", "/q", "/n", name}) == 0;
#else
    return runProgram("lpoptions", {"-d", name}) == 0;
#endif
}

std::unique_ptr<QPrinter> Printers::open(const QString& name) const
{
    // A printer object without a printer would write a file nobody asked for, and report success.
    const auto known = name.isEmpty() ? QPrinterInfo::defaultPrinter() : QPrinterInfo::printerInfo(name);
    if (known.isNull())
        throw report::Error(report::Error::noOutput, QString("Nema stampaca %1").arg(name).trimmed());
    return std::make_unique<QPrinter>(known, QPrinter::HighResolution);
}
