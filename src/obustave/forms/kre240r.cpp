// All standing deductions of one worker, whatever their kind; those that are closed come last.
#include "edit_kre240.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"
#include "vrsta_obustave.h"

class EditObustaveRadnika : public EditKre240
{
public:
    EditObustaveRadnika()
    {
        const auto isLoan = [this] { return row.vob == "KRE"; };
        const auto isNoMembership = [this] { return !isClanarina(row.vob); };
        const auto isPayeeWithoutCode = [this] { return isOstala(row.vob) && row.kreditor.isEmpty(); };
        box("Vrsta obustave", row.vob, izbor::vob).then([this] { row.kreditor.clear(); });
        heading("POVERILAC");
        // The other deductions need none: shut when there is none to choose, or he could not get out of it.
        creditorWithCode("Sifra").openIf([this] { return !isOstala(row.vob) || creditors_.find(row.ok, row.vob); });
        box("Naziv", row.naziv).openIf(isPayeeWithoutCode);
        box("Mesto", row.mesto).openIf(isPayeeWithoutCode);
        box("Tekuci racun", row.tr).length(20).openIf(isNoMembership);
        box("Partija", row.partija).length(21).openIf(isNoMembership);

        heading("OBUSTAVA");
        box("Datum nastanka", row.datkredita).openIf(isLoan);
        amount("Ukupan iznos", row.iznos).openIf(isLoan);
        valuta();
        amount("Prethodno otplaceno", row.preth_otpl).openIf(isLoan);
        stopa();
        savedFrom_ << &rata();
        remark("(ENTER cuva, strelica nadole vodi dalje)");
        savedFrom_ << &rataAkontacije();
        pocetak();
        kraj();
    }

protected:
    bool focusNextPrevChild(bool next) override
    {
        if (!next || !savedFrom_.contains(focusWidget()))
            return EditKre240::focusNextPrevChild(next);
        save();
        return true;
    }

private:
    Open<KRE220> creditors_{values().data};
    QWidgetList savedFrom_; ///< most deductions need nothing that follows the instalment
};

class ObustaveRadnika : public ListForm<KRE240>
{
public:
    explicit ObustaveRadnika(const KAD120& radnik)
        : ListForm("KREDITI")
    {
        table.setOrder(table.kre242);
        only(radnik.ok, radnik.sifra);
        vrsta_.follow(table, vrsta_.kad240, table.vob);
        kreditor_.follow(table, kreditor_.kre220, table.ok, table.vob, table.kreditor);
        above().heading("Sifra:  " + radnik.sifra + "    Ime i prezime:  " + radnik.ime + " " + radnik.prezime);

        column(table.vob, "VOB");
        column(vrsta_.naziv, "Vrsta obustave");
        column(table.kreditor, "Poverilac");
        column(kreditor_.naziv, "Naziv poverioca");
        column(table.tr, "Tekuci racun");
        column(table.partija, "Partija");
        column(table.iznos, "Iznos").picture(amountPicture);
        column(table.valuta, "VALUTA");
        column(table.datkredita, "Datum kredita");
        column(table.oddatuma, "Pocetak otplate");
        editedBy<EditObustaveRadnika>();
    }

private:
    Open<KAD240> vrsta_{values().data};
    Open<KRE220> kreditor_{values().data};
};

FORM("kre240r", ObustaveRadnika, KAD120);
