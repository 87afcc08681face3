// The firm's invoices at the ministry in a period: as they stand now, or each change of their status.
#include "einvoice/servis/izlazni_dokumenti.h"
#include "einvoice/servis/kanal_mfin.h"
#include "einvoice/servis/statusi.h"
#include "einvoice/ulazne/xml_dok_rdr.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "lista_servisa.h"
#include "platform/text/dates.h"
#include "pozovi_servis.h"
#include "pregled_statusa.h"
#include "prikaz_priloga.h"
#include "schema/fin.h"

class PoslateMinistarstvu : public ListaServisa<MFIN_PROMENE>
{
public:
    PoslateMinistarstvu()
        : ListaServisa("POSLATE eFAKTURE - SEF")
    {
        column(table.invoiceid, "ID na servisu").blankZero();
        column("Broj", [this] { return own().broj; }).width(20);
        column("Kupac", [this] { return own().kupac; }).width(32);
        column("Iznos", [this] { return own().iznos; }).picture("9,999,999,999.99").blankZero();
        column("", [this] { return table.newinvoicestatus.isBlank() ? "" : "●"; })
            .about("Boja")
            .width(2)
            .centre()
            .colour([this] { return FarbajStatusPoslatihDokumenta(table.newinvoicestatus); });
        column(table.newinvoicestatus, "Status").width(14);
        column(table.datum, "Izmena");
        column(table.vreme, "Vreme");
        column(table.comment, "Komentar").width(20);

        button(
            "Prilozi", "folder", {Qt::Key_F6}, [this] { prilozi(); }, 2);
    }

private:
    struct Own {
        QString broj, kupac;
        double iznos = 0;
    };
    /// The service tells only ids. Those that were sent from here have their documents.
    Own own() const { return own_.value(qint64(table.invoiceid)); }

    void findOwn()
    {
        Work<ERN_DOKUMENTI> documents;
        Open<F110> kupac(values().data);
        izlazniDokumenti(values().data, values().zok, documents);
        for (const auto& one : documents.rows())
            if (one.ern_kanal == int(ErnKanal::ministarstvo) && !one.ern_dok_id.isBlank() && one.ern_tipdok.isBlank()) {
                kupac.find(one.ok, one.kom);
                own_[qint64(one.ern_dok_id)] = {one.ern_brdok, kupac.naziv1, one.svega};
            }
    }

    void openService() override { kanal.emplace(); }

    bool preuzmi() override
    {
        if (!period.ask("Poslate fakture u periodu", "Sve promene statusa, dan po dan"))
            return false;
        all();
        table.removeAll();
        findOwn();
        QStringList failures;
        pozoviServis("Greska pri ucitavnju izlaznih dokumenata !", [&] {
            if (period.vise)
                failures = promene();
            else
                fakture();
        });
        showNotices("Poslate fakture", failures);
        table.first();
        return true;
    }

    QStringList promene()
    {
        return kanal->PromeneZaPeriod(Smer::izlaz, table, period.od, period.doo, [](QDate day) {
            cekaj("Promene za " + dateText(day));
            return true;
        });
    }

    void fakture()
    {
        const QList<qint64> ids = kanal->DokZaPeriod(Smer::izlaz, period.od, period.doo);
        for (int done = 0; const qint64 id : ids) {
            cekaj(QString("Faktura: %1/%2").arg(++done).arg(ids.size()));
            const StatusNaServisu status = kanal->StatusDokumenta(id, Smer::izlaz);
            auto row = table.newRow();
            row->invoiceid = id;
            row->newinvoicestatus = status.Status;
            row->datum = status.izmena.date();
            row->vreme = status.izmena.toString("HH:mm:ss");
        }
    }

    bool hasInvoice() const { return must(!table.invoiceid.isBlank(), "Ne postoji ID dokumenta"); }

    void status() override
    {
        const qint64 id = qint64(table.invoiceid);
        bool exists = false; // the journal also names those that were deleted
        if (!hasInvoice() ||
            !pozoviServis("Greska pri proveri statusa dokumenta!",
                          [&] { exists = kanal->PostojiIzlazniDokument(id); }) ||
            !must(exists, "Dokument vise ne postoji na servisu."))
            return;
        QString now;
        ProveriStatusDokumenta(ErnKanal::ministarstvo, id, Smer::izlaz, &now);
        if (!now.isEmpty() && table.eventid.isBlank()) {
            table.newinvoicestatus = now;
            table.store();
        }
    }

    void prilozi()
    {
        XmlDokObj dok;
        if (hasInvoice() && pozoviServis("Greska pri preuzimanju XML dokumenta !", [&] {
                dok = CitajXmlDok(kanal->ReciveSalesInvoice(qint64(table.invoiceid)));
            }))
            prikaziPriloge(dok);
    }

    std::optional<KanalMFin> kanal;
    QHash<qint64, Own> own_;
};

FORM("mfin_outbox", PoslateMinistarstvu);
