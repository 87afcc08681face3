// The menu of the exchange button, and its entries.
#include "cmd_xml_ui.h"
#include "frmxmlui_par.h"
#include "ftp_brox.h"
#include "izvoz_uvoz_dokumenata.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/popup.h"
#include "libs/forms/form.h"
#include "libs/session/values.h"
#include "uvoz_izvoz/dokumenti.h"

cmd_xml_ui::cmd_xml_ui(const Obim& obim, bool hasDocument, const Primanje& primanje)
    : obim_(obim)
    , hasDocument_(hasDocument)
    , primanje_(primanje)
{
}

void cmd_xml_ui::prikazi_meni(const QWidget* button)
{
    attempt([this] { ofp = DajFtpServer(values().data, values().zok); });
    const auto izvoz = [this](Gde gde) { prikazi_meni2 ? prikazi_meni2(gde) : radi_izvoz(gde); };
    showPopup({{.text = "*** Izvoz u fajl ***", .isEnabled = false},
               {"&Izvoz...", [&] { izvoz(fajl); }},
               {"&Uvoz...", [&] { radi_uvoz(fajl); }},
               {.text = "*** Izvoz na FTP ***", .isEnabled = false},
               {.text = "I&zvoz...", .action = [&] { izvoz(ftp); }, .isEnabled = ofp.has_value()},
               {.text = "U&voz...", .action = [&] { radi_uvoz(ftp); }, .isEnabled = ofp.has_value()}},
              "Izbor", button);
}

bool cmd_xml_ui::hasUnit() const
{
    return must(obim_.par_org != "   ", "Izaberite Radnu jedinicu!");
}

void cmd_xml_ui::radi_izvoz(Gde gde)
{
    if (!hasUnit())
        return;
    if (!hasDocument_)
        return inform("Ne postoji dokument!");
    const bool isOneReceipt = obim_.isPrijem() && !primanje_.org1.trimmed().isEmpty();
    const ObimIzvoza wanted = isOneReceipt ? ObimIzvoza{ObimIzvoza::izabrani} : frmxmlui_par();
    if (wanted.par_nacin == ObimIzvoza::nista)
        return;

    const bool isPeriod = wanted.par_nacin == ObimIzvoza::period;
    Obim obim = obim_;
    obim.par_brdok = isPeriod ? 0 : obim.par_brdok;
    obim.par_dat1 = isPeriod ? wanted.par_dat1 : QDate();
    obim.par_dat2 = isPeriod ? wanted.par_dat2 : QDate();
    if (!isPeriod && obim.par_brdok == 0)
        return refuse("Broj dokumenta je 0. Nije moguc izvoz !", "Informacija");
    if (isPeriod && !obim.par_dat1.isValid() && !obim.par_dat2.isValid())
        return refuse("Pogresan unos datuma. Nije moguc izvoz !", "Informacija");
    tellOfExport(gde == fajl ? Izvezi_Podatke(obim, epar_fname)
                 : ofp       ? ftp_brox(*ofp).FTP_IzvozDok(obim, primanje_)
                             : -1);
}

void cmd_xml_ui::radi_uvoz(Gde gde)
{
    // Journals and cost invoices bring their group or period along, so a firm that has none yet can take them.
    const auto* documents = tabelaDokumenata(obim_.par_ime_dbf);
    const bool bringsUnit = gde == fajl && documents && documents->oblast != TabelaDokumenata::roba;
    if (!mustHaveOpenBook() || (!bringsUnit && !hasUnit()))
        return;
    if (gde == fajl)
        Uvezi_Podatke(obim_);
    else if (ofp)
        ftp_brox(*ofp).FTP_UvozDok(obim_);
}

void tellOfExport(int result)
{
    if (result == 0)
        inform("Uspesan izvoz podataka", "Informacija");
    else
        refuse("Greska pri izvozu podataka", "Greska");
}
