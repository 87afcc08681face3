// One POPDV row: its invoice, its kind of turnover, and the amounts. Its list says to which document it belongs.
#include "edit_pdv710.h"
#include "einvoice/evidencije/poreski_periodi.h"
#include "einvoice/pdv/popdv.h"
#include "fin/lookups/izbor_fin.h"
#include "izbor_pdv.h"
#include "libs/controls/shown.h"
#include "libs/lookups/period.h"

EditPopdv::EditPopdv(const PdvDokument& document)
    : document_(document)
{
    choice("Poreski period", row.obr_period, izbor::combobox_pdv_period()).required();
    box("Racun", row.brrac);
    put("Datum racuna", new DatumBox(row.datdok));
    beside().box("Datum fakture", row.datfak);
    box("Partner", row.sifra, izbor::partner).moze_bezsifre();
    tick("&Avans", kinds_.avans);
    box("Vrsta PDV prometa", row.pdv_id, izbor::vpdv{.avans = [this] { return bool(kinds_.avans); }}).required();
    box("Vrednost", row.vrednost).picture(pictureOfVat);
    heading("Opsta stopa");
    box("Osnovica", row.osn_os).picture(pictureOfVat);
    beside().box("PDV", row.pdv_os).picture(pictureOfVat);
    beside().box("Nepriznati PDV", row.nopdv_os).picture(pictureOfVat);
    heading("Posebna stopa");
    box("Osnovica", row.osn_ps).picture(pictureOfVat);
    beside().box("PDV", row.pdv_ps).picture(pictureOfVat);
    beside().box("Nepriznati PDV", row.nopdv_ps).picture(pictureOfVat);
    figure("Ukupno", [this] { return ukupnoPopdv(row); }).picture(pictureOfVat);
}

void EditPopdv::init_user()
{
    Open<PDV120> kind(values().data);
    kinds_.avans = kind.find(row.pdv_id) && kind.avans;
    if (zahtev != unos || !row.obr_period.isBlank() || document_.datdok.isBlank())
        return;
    row.datdok = row.datfak = document_.datdok;
    const int period = UzmiPeriodIzDPO(row.datdok, UcitajPoreskePeriode(values().data, values().zok));
    if (period != nemaPerioda)
        row.obr_period = period;
}

bool EditPopdv::proveraunosa()
{
    Open<PDV110> period(values().data);
    return mustIn(row.obr_period, period.find(values().zok, row.obr_period), "Izaberite poreski period!") &&
           mustIn(row.datdok, !row.datdok.isBlank(), "Unesite datum racuna!") &&
           mustIn(row.pdv_id, !row.pdv_id.isEmpty(), "Izaberite vrstu PDV prometa!") &&
           mustIn(row.pdv_id, !jeNaslovPrometa(row.pdv_id), "Ne mozete birati naslov prometa.");
}
