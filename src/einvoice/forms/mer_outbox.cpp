// The firm's documents at the provider in a period.
#include "einvoice/servis/kanal_mer.h"
#include "libs/forms/form_name.h"
#include "lista_servisa.h"
#include "pozovi_servis.h"
#include "pregled_statusa.h"

class PoslatePosredniku : public ListaServisa<MER_LISTA>
{
public:
    PoslatePosredniku()
        : ListaServisa("POSLATE eFAKTURE - Moj-eRacun")
    {
        column(table.electronicid, "ID na servisu");
        column(table.documenttypename, "Vrsta").width(16);
        column(table.documentnr, "Broj").width(20);
        column(table.partnerbusinessnumber, "PIB").width(13);
        column(table.partnerbusinessname, "Kupac").width(32);
        column(table.statusname, "Slanje").width(13);
        column(table.sentdate, "Poslat");
        column(table.senttime, "Vreme");
        column(table.delivereddate, "Isporucen");
    }

private:
    void openService() override { kanal.emplace(); }

    bool preuzmi() override
    {
        if (!period.ask("Poslate fakture u periodu"))
            return false;
        all();
        if (pozoviServis("Greska pri ucitavnju izlaznih dokumenata !",
                         [this] { kanal->QueryOutbox(table, period.od, period.doo); }))
            must(table.first(), "Ne postoje podaci");
        return true;
    }

    void status() override
    {
        if (must(table.isOn(), "Ne postoji ID dokumenta"))
            ProveriStatusDokumenta(ErnKanal::posrednik, qint64(table.electronicid), Smer::izlaz);
    }

    std::optional<KanalMer> kanal;
};

FORM("mer_outbox", PoslatePosredniku);
