// The base of report dialogs.
#pragma once
#include "libs/forms/dialog.h"
#include "platform/report/rows.h"

/// The base of report dialogs: the user says what he wants to see, and then where. After a report the dialog is there
/// for the next one; a `PickList` in it proposes its last row again.
///
///     class SpisakRadnika : public FormReport
///     {
///     public:
///         SpisakRadnika() : FormReport("Spisak radnika")
///         {
///             choice("Pol", pol, {{"", "Svih"}, {"M", "Muskaraca"}, {"Z", "Zena"}});
///         }
///         void ereport(const QString& kind) override
///         {
///             workers.setFilter([this] { return pol.isEmpty() || workers.pol == pol; });
///             drukaj(kind, "sp_radnika", workers);
///         }
///     };
class FormReport : public Dialog
{
public:
    explicit FormReport(const QString& caption);
    void allow(bool may) override;

protected:
    /// Prepares the data and hands them to `drukaj`, once for each report. `kind` is where the user wants it: "EKRAN",
    /// "STAMPAC" or "PDF".
    virtual void ereport(const QString& kind) = 0;
    /// Puts a report out, in as many copies and from those pages that the boxes below say.
    void drukaj(const QString& kind, const QString& layout, const report::Data&, int vposla = 0);

    /// For boxes of the form that lets the user say so.
    struct : Row {
        Number zbrkopija{this, "ZBRKOPIJA", 3};
        Number zodstrane{this, "ZODSTRANE", 5};
        Number zdostrane{this, "ZDOSTRANE", 5};
        YesNo imaliprompt{this, "IMALIPROMPT"}; ///< he chooses the printer, copies and pages when it is printed
    } druk;

    // A form hides those that it has no use for.
    QPushButton *cmdEkran, *cmdStampaj, *cmdPDF;
    Tick* Check1;

    void save() override { output("EKRAN"); }
    bool focusNextPrevChild(bool next) override;
    void confirm(const QWidget&) override {} ///< from the last box ENTER only leads to the buttons

private:
    void output(const QString& kind);
};
