// Which printers the computer uses: for everything, and for reports that become PDF files.
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/report/drukaj.h"
#include "libs/report/printing.h"

namespace
{

struct Izbor : Row {
    Text stampac{this, "STAMPAC", 100};
};

class IzborStampaca : public Dialog
{
public:
    explicit IzborStampaca(const QString& current)
        : Dialog("Izbor stampaca")
    {
        chosen_.stampac = current;
        choice("Stampac", chosen_.stampac, plainOptions(Printers::ofComputer().names()));
    }

    /// No text when the user has chosen none.
    static QString ask(const QString& current)
    {
        IzborStampaca form(current);
        return form.exec() ? form.chosen_.stampac : QString();
    }

private:
    Izbor chosen_;
};

bool win_def_prn(const Argument&)
{
    auto& printers = Printers::ofComputer();
    const QString current = printers.defaultName(), chosen = IzborStampaca::ask(current);
    if (chosen.isEmpty() || chosen.compare(current, Qt::CaseInsensitive) == 0)
        return false;
    return must(printers.makeDefault(chosen), "Greska: " + chosen);
}

/// Who chooses none has no such printer from then on.
bool win_def_pdf_prn(const Argument&)
{
    zapamti_pdf_stampac(IzborStampaca::ask(pdf_stampac()));
    return true;
}

PROCEDURE("win_def_prn", win_def_prn);
PROCEDURE("win_def_pdf_prn", win_def_pdf_prn);

} // namespace
