// The payment codes for income outside employment of a catalogue, with their taxes and contributions.
#include "edit_sifplac.h"
#include "libs/forms/form_name.h"
#include "libs/report/prikazreporta.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditVanRO : public EditSifPlac<KAD710>
{
public:
    EditVanRO()
    {
        choice("Ko ga prima", row.tip, {{"1", "1 - Zaposleni u firmi"}, {"2", "2 - Saradnici van radnog odnosa"}});
        primaoci();
        box("Porez (%)", row.proc_por).picture("99.99");
        box("Umanjenje poreza (%)", row.proc_porno).picture("99.99");
        box("Normirani troskovi (%)", row.proc_nortr).picture("99.99");
        box("Doprinosi za PIO (%)", row.proc_pio).picture("99.99");
        box("Doprinosi za zdravstvo (%)", row.proc_zdr).picture("99.99");
        box("Doprinosi za nezaposlene (%)", row.proc_nez).picture("99.99").shownIf([this] { return row.tip == "1"; });
        tick("Ima fiksne troskove ili neoporezivi iznos?", row.stvartros).passedOver();
    }

protected:
    /// A code without a kind is new, or from a version that did not ask for it.
    void init_user() override
    {
        if (!row.tip.isEmpty())
            return;
        row.tip = "2";
        row.primalac = "01,02,03,04,05,06,07,08,09,10,11,12,13";
        row.isplatilac = "1234567";
        if (isNew())
            row.proc_por = 20;
    }
};

class KatalogVanRO : public ListForm<KAD710>
{
public:
    explicit KatalogVanRO(const KAD600& katalog)
        : ListForm("SIFRE PLACANJA VAN RO")
    {
        only(katalog.katalog);
        above().heading("Katalog  " + katalog.katalog);
        column(table.sifplac, "Sif.plac");
        column(table.sifplac2, "S2");
        column(table.naziv, "Naziv");
        procenat(table.proc_por, "% por");
        procenat(table.proc_porno, "% por umanj.");
        procenat(table.proc_nortr, "% norm.tr");
        column(table.stvartros, "FixTr?");
        procenat(table.proc_pio, "% PIO");
        procenat(table.proc_zdr, "% ZDR");
        column(table.primalac, "Primalac").width(12);
        column(table.isplatilac, "Isplatilac");
        editedBy<EditVanRO>();
        usedIn<LD920, LD930>("dodatnim prihodima");
        akcija("", [this] { prikazreporta("KAD710", table); });
    }

private:
    void procenat(const Number& field, const QString& header) { column(field, header).picture("99.99").blankZero(); }
};

FORM("kad710", KatalogVanRO, KAD600);
