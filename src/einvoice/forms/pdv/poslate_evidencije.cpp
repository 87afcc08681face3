// The firm's individual or summary records at the ministry in a period, wherever they were sent from.
#include "einvoice/evidencije/servis_evidencija.h"
#include "einvoice/forms/lista_servisa.h"
#include "einvoice/forms/pozovi_servis.h"
#include "kutije_evidencije.h"
#include "libs/forms/form_name.h"
#include "platform/tables/work_table.h"
#include "prozori_evidencije.h"

struct POSLATE_EVIDENCIJE : Table<POSLATE_EVIDENCIJE> {
    Number place{this, "PLACE", 7}; ///< in the list of the service, from 1
    Number id{this, "ID", 12};
    Text status{this, "STATUS", 20};
    Date izmena{this, "IZMENA"};
};

class PoslateEvidencije : public ListaServisa<POSLATE_EVIDENCIJE>
{
public:
    explicit PoslateEvidencije(const OpisEvidencije& opis)
        : ListaServisa(opis.naziv.toUpper() + " - NA SERVISU")
        , opis(opis)
    {
        column("Godina", [this] { return current().prevod("Year"); }).width(6);
        column("Period", [this] { return current().prevod("VatPeriod"); }).width(14);
        column("Broj obracuna", [this] { return current().broj(); }).width(18);
        for (const PoljeEvidencije& polje : opis.polja)
            if (opis.kind == opis.pojedinacna && !polje.header.isEmpty()) // summary records are listed without amounts
                oblikujKolonu(column(polje.header, [this, &polje] { return celijaEvidencije(current(), polje); }),
                              polje);
        column(table.status, "Status").width(14).colour([this] { return FarbajStatusPojPdvPrijava(table.status); });
        column(table.izmena, "Izmena");
        if (opis.kind == opis.zbirna)
            column(table.id, "ID na servisu");
    }

private:
    const Evidencija& current() const { return table.isOn() ? records[table.place.toInt() - 1] : none; }

    void openService() override { servis.emplace(opis); }

    bool preuzmi() override
    {
        if (!period.ask("Evidencije u periodu") || !pozoviServis("Greska pri preuzimanju dokumenta!", [this] {
                replace(servis->zaPeriod(period.od, period.doo));
            }))
            return false;
        table.first();
        return true;
    }

    void replace(const QList<Evidencija>& listed)
    {
        all();
        table.removeAll();
        records = listed;
        for (int place = 0; const Evidencija& record : listed) {
            auto row = table.newRow();
            row->place = ++place;
            row->id = record.id();
            row->status = record.status();
            row->izmena = record["StatusChangeDate"].toDate();
        }
    }

    void status() override
    {
        std::optional<Evidencija> record;
        if (!must(!table.id.isBlank(), "Ne postoji ID dokumenta") ||
            !pozoviServis("Greska pri proveri statusa dokumenta!",
                          [&] { record = servis->preuzmi(qint64(table.id)); }) ||
            !must(record.has_value(), "Evidencija ne postoji na servisu."))
            return;
        table.status = record->status();
        table.store();
        PrikaziEvidencijuServisa(*record);
    }

    const OpisEvidencije& opis;
    const Evidencija none{opis};
    std::optional<ServisEvidencija> servis;
    QList<Evidencija> records;
};

FORM("mfin_outbox_pe", ZaEvidenciju<PoslateEvidencije, opisPojedinacne, 1>);
FORM("mfin_outbox_pe_2", ZaEvidenciju<PoslateEvidencije, opisPojedinacne, 2>);
FORM("mfin_outbox_ze", ZaEvidenciju<PoslateEvidencije, opisZbirne, 1>);
