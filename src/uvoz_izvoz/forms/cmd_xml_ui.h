// What the exchange button of a list of documents does:
//
//     stampa("", [this] {
//         cmd_xml_ui({"ROB020", org.padded(), twoPlaces(vp), table.brdok.toInt()},
//         table.isOn()).prikazi_meni(cmdStampa);
//     });
#pragma once
#include "system/ftp_server.h"
#include "uvoz_izvoz/ftp_fajlovi.h"
#include <functional>

class QWidget;

class cmd_xml_ui
{
public:
    enum Gde { fajl = 1, ftp };

    /// `obim` names the current document. A unit of three blanks is one that is still to be chosen; advances have no
    /// text there.
    cmd_xml_ui(const Obim& obim, bool hasDocument, const Primanje& = {});

    void prikazi_meni(const QWidget* button);
    void radi_izvoz(Gde);
    void radi_uvoz(Gde);

    QString epar_fname;                     ///< of the file; the user is asked when there is none
    std::function<void(Gde)> prikazi_meni2; ///< in place of `radi_izvoz`

private:
    bool hasUnit() const;

    const Obim obim_;
    const bool hasDocument_;
    const Primanje primanje_;
    std::optional<ftp_server> ofp;
};

/// The user reads how an export has ended.
void tellOfExport(int result);
