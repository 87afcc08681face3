// The PPP-PO certificates: the taxes and contributions that were paid for each person in a calendar year.
//
//     izvestaj     a certificate for each identity number
//       stavke     its lines, by kind of income and payment code
//         ppp_po   the payouts behind a line
#pragma once
#include "platform/report/rows.h"
#include "prijavljeni_prihodi.h"
#include "schema/maticni.h"

struct PPP_PO_IZVESTAJ : Table<PPP_PO_IZVESTAJ> {
    YesNo status{this, "STATUS"}; ///< chosen for printing
    Text jmbg{this, "JMBG", 13};
    Text ime{this, "IME", 30};
    Text prezime{this, "PREZIME", 30};
    Text mesto{this, "MESTO", 50};
    Text adresa{this, "ADRESA", 25};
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
    Text katalog{this, "KATALOG", 1};
    Text vprim{this, "VPRIM", 2};
    Text ovp{this, "OVP", 3};
    Text ola{this, "OLA", 2};
    Text ben{this, "BEN", 1};
    Tag stavke{this, "STAVKE", jmbg, ro, katalog, vprim, ovp, ola, ben};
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

/// What the layout PPP_PO runs over: the chosen certificates.
///
///     StampaPotvrdaPPP chosen(values().data, values().zok, potvrde);
///     prikazreporta("PPP_PO", chosen.data(2026, day));
class StampaPotvrdaPPP
{
public:
    StampaPotvrdaPPP(const Folder& data, const QString& ok, const PotvrdePPP& potvrde);
    report::Data data(int godina, QDate eDatum);

private:
    Work<PPP_PO_IZVESTAJ> izvestaj_;
    Work<PPP_PO_STAVKE> stavke_;
    Open<F130> firm_;
    Open<KAD620> vrsta_;
    Open<KAD630> olaksica_;
    Open<KAD640> staz_;
};
