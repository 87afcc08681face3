// The firm's outgoing documents, from which they are sent as e-invoices and followed.
#include "einvoice/servis/izlazni_dokumenti.h"
#include "ern_servis.h"
#include "libs/dialogs/door.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/session/pristup.h"
#include "pdv/obradi_evidenciju.h"
#include "schema/fin.h"
#include <QPushButton>

class IzlazniDokumenti : public BrowseForm<Work<ERN_DOKUMENTI>>
{
public:
    IzlazniDokumenti()
        : BrowseForm("IZLAZNI DOKUMENTI")
    {
        izlazniDokumenti(values().data, values().zok, table);
        kupac.follow(table, kupac.f110, table.ok, table.kom);
        column(table.datdok, "Datum");
        column("Vrsta", [this] { return nazivVrsteZaSlanje(table.vp.toInt()); }).width(18);
        column(table.org, "RJ");
        column(table.brdok, "Broj");
        column(table.ern_brdok, "Broj eRacuna").width(20);
        column(kupac.naziv1, "Kupac").width(34);
        column(table.svega, "Iznos").picture("9,999,999,999.99");
        column("Slanje", [this] { return stanje(); }).width(22).colour([this] {
            return !table.ern_dok_id.isBlank() ? look::accent : table.ern_kanal.isBlank() ? look::ink : look::redRow;
        });
        column(table.ern_dok_id, "ID na servisu").blankZero();

        button(
            "eRacun", "mail", {Qt::Key_Return, Qt::Key_Enter}, [this] { withHeader(&IzlazniDokumenti::eRacun); }, 0)
            ->setToolTip("Salje dokument, ili pokazuje status poslatog");
        akcija("1.Provera registracije kupca", [this] { withHeader(&IzlazniDokumenti::proveraKupca); });
        akcija("2.Da li je faktura odobrena", [this] { withHeader(&IzlazniDokumenti::proveraOdobrenja); });
        akcija("3.Pojedinacna evidencija PDV", [this] { withHeader(&IzlazniDokumenti::evidencija<2>); });
        akcija("4.Pojedinacna evidencija PDV do 01.09.2024", [this] { withHeader(&IzlazniDokumenti::evidencija<1>); });
    }

private:
    QString stanje() const
    {
        if (table.ern_dok_id.isBlank())
            return table.ern_kanal.isBlank() ? "" : "Zapoceto, nije potvrdjeno";
        if (!table.ern_tipdok.isBlank())
            return "PDV evidencija";
        return table.ern_kanal == int(ErnKanal::posrednik) ? "Poslato: Moj-eRacun" : "Poslato: SEF";
    }

    /// The list is a copy, so the action gets the stored row, and the list what became of it.
    void withHeader(void (IzlazniDokumenti::*action)(AnyTable&))
    {
        if (!must(table.isOn(), "Ne postoji dokument!"))
            return;
        const auto header = zaglavljeDokumenta(values().data, table);
        if (!must(header->isOn(), "Ne postoji dokument!"))
            return;
        copy(*header);
        (this->*action)(*header);
        header->reread();
        copy(*header);
    }

    void copy(const AnyTable& header)
    {
        for (Field* field :
             std::initializer_list<Field*>{&table.kom, &table.ern_kanal, &table.ern_dok_id, &table.ern_tipdok})
            field->set(header.field(field->name())->value());
        table.store();
        kupac.follow(table, kupac.f110, table.ok, table.kom);
    }

    ern_servis::Registracija askAboutBuyer()
    {
        return servis.registrovana_firma(kupac.matbroj, kupac.jbkjs, kupac.pib);
    }

    /// The send asks the ministry itself. Only a user of public funds has a type that must be known before.
    bool maySend()
    {
        servis.cuvaj_tip_kjs.clear();
        return kontrola_pristupa(akcijaIspravi) && (kupac.jbkjs.isBlank() || askAboutBuyer() != servis.bezOdgovora);
    }

    template <int generacija> void evidencija(AnyTable& header)
    {
        obradi_poj_prijavu(*this, header, table.kljuc(), generacija);
    }

    void eRacun(AnyTable& header)
    {
        if (!table.ern_dok_id.isBlank() && !table.ern_tipdok.isBlank())
            return table.ern_tipdok == 1 ? evidencija<1>(header) : evidencija<2>(header);
        const bool wouldSend = table.ern_dok_id.isBlank() && ern_servis::kanalZa(table.ern_kanal.toInt()) > 1;
        if (!wouldSend || maySend())
            servis.obradi_robni_dok(header, table.kljuc(), {.pitaj = true});
    }

    void proveraKupca(AnyTable&)
    {
        const auto found = askAboutBuyer();
        if (found == servis.registrovana)
            inform("Kupac je registrovan na eFaktura servisu.");
        else if (found == servis.nijeRegistrovana)
            refuse("Kupac nije registrovan na eFaktura servisu !", "Greska");
        else if (found == servis.bezPristupa)
            refuse("Ne postoje parametri za pristup e-Faktura servisu");
    }

    void proveraOdobrenja(AnyTable&)
    {
        if (must(!table.ern_dok_id.isBlank() && table.ern_tipdok.isBlank(), "Dokument nije poslat kao eRacun.") &&
            OdobrenaRefFaktura(ErnKanal(table.ern_kanal.toInt()), qint64(table.ern_dok_id), table.ern_brdok))
            inform("Faktura sa brojem " + table.ern_brdok + " je odobrena.");
    }

    Open<F110> kupac{values().data};
    ern_servis servis;
};

FORM("ern_dokumenti", IzlazniDokumenti);
