// The annual PPP form in its two editions, with its files for the tax administration.
#include "statutory_forms/ppp.h"
#include "dorada.h"
#include "godina_obrasca.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "libs/session/current_firm.h"
#include "schema/maticni.h"
#include "schema/other_incomes.h"
#include "snimanje.h"

namespace
{

/// The new one is in whole dinars.
enum Izdanje { stari, novi };

template <Izdanje izdanje> class StampaPPP : public FormReport
{
public:
    StampaPPP()
        : FormReport(izdanje == novi ? "Obrazac PPP( novi)" : "Obrazac PPP (stari)")
    {
        zgodina.boxIn(*this, "Za godinu");
        snimanje.optionsIn(*this);
        tick("Prethodno doradi", asked.zdorada);
    }

private:
    ObrazacPPP formed() const
    {
        const Waiting waiting("Formiranje obrasca PPP");
        return {values().data, values().zok, zgodina};
    }

    void ereport(const QString& kind) override
    {
        ObrazacPPP ppp = formed();
        showNotices(windowTitle(), ppp.notices);
        if (asked.zdorada && ppp.imagi > 0)
            Dorada<PPP1>("Obrazac PPP", ppp.rows,
                         {"SIFRA", "IME", "PREZIME", "MESTO", "ADRESA", "JMBG", "PRIHOD", "POREZ", "DOP_PIO", "DOP_ZDR",
                          "DOP_NEZ", "DODATAK"})
                .exec();
        if (izdanje == novi)
            ppp.roundToDinars();
        std::vector<Datoteka> made;
        const bool hasFiles = snimanje.isWanted() && attempt([&] { made = ppp.files(); });

        CurrentFirm firm;
        Open<VLA120> owner(values().data);
        owner.find(values().zok);
        drukaj(kind, "PPP",
               report::Data(ppp.rows).with(firm).with(owner).value("zgodina", int(zgodina)).value("IMAGI", ppp.imagi));
        if (hasFiles)
            snimanje.save(made, "Izbor direktorijuma", izdanje == novi ? "DEO*.TXT" : "");
    }

    GodinaObrasca zgodina;
    Snimanje snimanje;
    struct : Row {
        YesNo zdorada{this, "ZDORADA"};
    } asked;
};

} // namespace

FORM("ppp1", StampaPPP<stari>);
FORM("ppp2", StampaPPP<novi>);
