// The payment codes for pay from employment that a catalogue allows.
#include "edit_sifplac.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class EditKatalog : public EditSifPlac<KAD610>
{
public:
    EditKatalog()
    {
        ovp->check([this] {
            return must(vrste_.find(row.katalog, row.ovp),
                        "Prvo unesite oznaku " + row.ovp + " u Vrste placanja: tamo pise kako se obracunava.");
        });
        for (Box* part : {ovp, ola})
            part->then([this] { propose(); });
        choice("Nivo", row.nivo, {{"1", "1 - Osnovna sifra radnika"}, {"2", "2 - Naknada ili dodatak uz zaradu"}});
        box("Tarifa poreza i doprinosa", row.vpd, izbor::vpd);
        primaoci();
        box("Vrste isplatioca", row.isplatilac).digits();
        remark("Organizacioni oblici firmi: 1 do 7");
        tick("Vazi najniza osnovica doprinosa?", row.nn_osn).passedOver();
        tick("Vazi najvisa osnovica doprinosa?", row.nv_osn).passedOver();
        tick("Ima poresko oslobodjenje?", row.ima_porosl).passedOver();
    }

protected:
    /// A code without a level is new, or from a version that asked for no more than its name.
    void init_user() override
    {
        if (!row.nivo.isEmpty())
            return;
        row.primalac = "01,02,03,04,08,09,10,12,13";
        row.isplatilac = "1234567";
        row.nn_osn = row.nv_osn = row.ima_porosl = 1;
        propose();
    }

private:
    /// By its parts: compensations are no pay of their own, and some reliefs have a category.
    void propose()
    {
        vrste_.find(row.katalog, row.ovp);
        row.nivo = vrste_.klasa == "N" || vrste_.klasa == "X" ? "2" : "1";
        categories_.setFilter([this] { return categories_.ola == row.ola && categories_.status.isEmpty(); });
        row.vpd = !row.ola.isEmpty() && categories_.first() ? QString(categories_.vpd) : "Z01";
    }

    Open<KAD620> vrste_{values().data};
    Open<KAD410> categories_{values().data};
};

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
        editedBy<EditKatalog>();
        usedIn<KAD120>("podacima o radnicima");
        usedIn<LD210, LD220>("obracunima plata");
    }
};

FORM("kad610", Katalog, KAD600);
