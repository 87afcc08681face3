// The payment codes for pay from employment that a catalogue allows.
#include "edit_sifplac.h"
#include "libs/forms/form_name.h"
#include "schema/maticni.h"

class Katalog : public ListForm<KAD610>
{
public:
    explicit Katalog(const KAD600& katalog)
        : ListForm("KATALOG")
    {
        only(katalog.katalog);
        above().heading("Katalog  " + katalog.katalog);
        column(table.sifplac, "Sif.plac");
        column(table.ovp, "OVP");
        column(table.ola, "OLA");
        column(table.ben, "BEN");
        column(table.nivo, "Nivo");
        column(table.naziv, "Naziv");
        column(table.vpd, "VPD");
        column(table.nn_osn, "NN OSN");
        column(table.nv_osn, "NV OSN");
        column(table.ima_porosl, "POR OSL?");
        editedBy<EditSifPlac<KAD610>>();
    }
};

FORM("kad610", Katalog, KAD600);
