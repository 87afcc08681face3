// The choice of the firm whose books the user keeps.
#include "frame/firm.h"
#include "libs/dialogs/door.h"
#include "libs/dialogs/uzmi_sifru.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "main_window.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "platform/text/alphabet.h"
#include <QFile>

namespace
{

/// No text when the user wants to stay where he is.
QString chooseFirm()
{
    Open<F130> firms(values().data);
    firms.setOrder([&] { return alphabetKey(firms.nadimak.padded()) + firms.ok.bytes(); },
                   [&] { return !firms.neaktivan; });
    PickerWay way;
    if (formExists("novi_firma"))
        way.novaFirma = [&] { openForm("novi_firma", firms); };
    const bool isChosen = UzmiSifru("Izbor FIRME", firms,
                                    {{firms.ok, "Firma"},
                                     Column(firms.nadimak, "Skraceni naziv").named(),
                                     {firms.poslgodina, "Godina"},
                                     Column(firms.naziv1, "Naziv").named(),
                                     {firms.mesto, "Mesto"},
                                     {firms.pib, "PIB"},
                                     {firms.matbroj, "Mat.broj"},
                                     {firms.prosto, "PROSTO"}},
                                    way);
    return isChosen ? firms.ok : QString();
}

/// Through whichever player the computer has; without one it stays quiet.
void playSound(const QString& file)
{
    if (!QFile::exists(file))
        return;
    for (const char* player : {"paplay", "aplay"})
        if (startProgram(player, {file}))
            return;
}

/// `prefix` stands before the firm in the caption of the window.
bool uzmi_ok(const Argument& prefix)
{
    QString firm = chooseFirm();
    if (firm.isEmpty())
        firm = values().zok;
    if (!firm.isEmpty() && !enterFirm(values(), firm))
        inform("Firma " + firm + " vise ne postoji.");
    if (!values().zisklj_zvuk)
        playSound(files::find("DATA\\SYS\\sound\\apert.WAV"));
    if (auto* window = MainWindow::theOne()) {
        window->setWindowTitle(prefix.as<QString>() + values().zok + " " + values().zimeok);
        window->ucitaj_menije();
    }
    return !values().zok.isEmpty();
}

PROCEDURE("uzmi_ok", uzmi_ok);

} // namespace
