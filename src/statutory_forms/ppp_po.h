// The PPP-PO certificates: the taxes and contributions that were paid for each person in a calendar year.
//
//     izvestaj     a certificate for each identity number
//       stavke     its lines, by kind of income and payment code
//         ppp_po   the payouts behind a line
#pragma once
#include "platform/tables/work_table.h"
#include "schema/eporezi.h"

struct PPP_PO : PPPPD20 {
    Text ro{this, "RO", 1}; ///< 1 from employment, 2 outside it
    Text jmbg{this, "JMBG", 13};
    Text mesto{this, "MESTO", 20};
    Text adresa{this, "ADRESA", 20};
    Number norma{this, "NORMA", 15, 2};
    Number dop_zap{this, "DOP_ZAP", 15, 2};
    Number dop_pos{this, "DOP_POS", 15, 2};
    Tag ppp_po{this, "PPP_PO", jmbg, ro, ovp, ola, ben};
};

struct PPP_PO_IZVESTAJ : Table<PPP_PO_IZVESTAJ> {
    YesNo status{this, "STATUS"}; ///< chosen for printing
    Text jmbg{this, "JMBG", 13};
    Text ime{this, "IME", 20};
    Text prezime{this, "PREZIME", 20};
    Text mesto{this, "MESTO", 20};
    Text adresa{this, "ADRESA", 20};
    Number bruto{this, "BRUTO", 15, 2};
    Number norma{this, "NORMA", 15, 2};
    Number osnpor{this, "OSNPOR", 15, 2};
    Number porez{this, "POREZ", 15, 2};
    Number dop_zap{this, "DOP_ZAP", 15, 2}; ///< contributions that the person bears
    Number dop_pos{this, "DOP_POS", 15, 2}; ///< and the firm
    Tag izvestaj{this, "IZVESTAJ", jmbg};
};

struct PPP_PO_STAVKE : PPP_PO_IZVESTAJ {
    Text ro{this, "RO", 1};
    Text ovp{this, "OVP", 3};
    Text ola{this, "OLA", 2};
    Text ben{this, "BEN", 1};
    Tag stavke{this, "STAVKE", jmbg, ro, ovp, ola, ben};
};

struct PotvrdePPP {
    Work<PPP_PO_IZVESTAJ> izvestaj;
    Work<PPP_PO_STAVKE> stavke;
    Work<PPP_PO> ppp_po;

    /// Replaces all three. Gives what the user must know before he prints.
    QStringList preracunaj(const Folder& data, const QString& ok, int godina);
    /// The certificate on which `person` stands gets the sums of its lines.
    void sumiraj(PPP_PO_IZVESTAJ& person);
};
