// Putting out a report: screen, printer, PDF.
#pragma once
#include "platform/report/run.h"

/// How the report dialogs put out a report.
struct Druk {
    int copies = 1;          ///< on the printer
    report::PageRange pages; ///< on the printer and in a PDF
    int vposla = 0;          ///< kind of work, for the form code
    bool izaberi = false;    ///< the user chooses printer, copies and pages himself
};

/// Runs a layout over the data and shows it ("EKRAN"), prints it ("STAMPAC") or makes a PDF of it ("PDF"). What goes
/// wrong is told to the user. The layout reads all process-wide values, and the form code as `zsifra_obrasca`.
///
///     drukaj("EKRAN", "platnispisak", report::Data(ld210).with(kad120).value("zgodina", run.godina));
void drukaj(const QString& kind, const QString& layout, const report::Data&, const Druk& = {});

/// Makes one PDF file without asking anything. Gives its whole path, or no text when there is none; the user has then
/// been told why.
QString drukaj_u_pdf(const QString& path, const QString& layout, const report::Data&);

/// Whether the PDF file still says what it would say if it were made now.
bool isPdfCurrent(const QString& path, const QString& layout, const report::Data&);

/// Where the payslip of a worker in a run is kept as a PDF, below the program folder.
QString pdf_listica(const QString& ok, int godina, const QString& mesec, int brdok, const QString& sifra);

/// The same for an outgoing e-invoice. The user reads what is wrong with its data; when it cannot have a name, there is
/// no text.
QString pdf_racuna(const QString& pib, int godina, QDate datum, const QString& broj);

/// The code that the current firm's form bears; mostly there is none.
QString daj_sifru_obrasca(const QString& layout, int vposla = 0);

// --- what this computer remembers, in DATA/SYS/REPORTS -----------------------------------------------------------

/// How many copies it printed of the report the last time; 1 when it was never another number.
int zapamcene_kopije(const QString& layout);
void zapamti_kopije(const QString& layout, int copies);

/// The printer that makes its PDFs. Mostly there is none: the program makes them itself.
QString pdf_stampac();
void zapamti_pdf_stampac(const QString& name);
