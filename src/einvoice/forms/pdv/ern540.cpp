// The firm's input-VAT deduction records, and the documents that the ministry counts into them.
#include "einvoice/evidencije/poreski_periodi.h"
#include "einvoice/evidencije/servis_evidencija.h"
#include "einvoice/forms/pozovi_servis.h"
#include "einvoice/pdv/analitika.h"
#include "einvoice/pdv/preth_pdv.h"
#include "izbor_pdv.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "lista_evidencija.h"
#include "obradi_evidenciju.h"

class EditERN540 : public EditForm<ERN540>
{
public:
    EditERN540()
    {
        const QStringList pages = straneEvidencije(opisPrethodnog());
        page(pages.first());
        box("Broj evidencije", row.br_prijave).key();
        box("Godina", row.godina).digits().key().check([this] { return row.godina >= 2000; }, "Unesite godinu");
        choice("Poreski period", row.obr_period, izbor::combobox_pdv_period()).key().then([this] {
            if (Open<PDV110> period(values().data); period.find(values().zok, row.obr_period))
                row.godina = QDate(period.period_od).year();
        });
        box("PIB", row.pib);
        heading("Sledece strane (CTRL+TAB)");
        for (const auto& [number, text] : legend)
            put(number, new QLabel(text));
        for (const QString& name : pages.mid(1)) {
            page(name);
            dodajKutije(
                *this, opisPrethodnog(), name, [this](auto& polje) { return row.field(polje.inRow); },
                [this] { PuniPrethPdv_Rekalkulacija(row); });
        }
        findChild<QTabWidget*>()->setUsesScrollButtons(false);
    }

private:
    static constexpr std::pair<const char*, const char*> legend[] = {
        {"1.1 - 1.6", "Nabavke za koje je poreski duznik isporucilac; obicne nabavke su na strani 1.2"},
        {"2.1 - 2.6", "Nabavke za koje je poreski duznik primalac"},
        {"3 i 4", "PDV placen pri uvozu, i PDV nadoknada poljoprivrednicima"},
        {"5", "Ispravke odbitka prethodnog poreza"}};

    void init_user() override
    {
        if (!isNew())
            return;
        row.godina = values().zposlgodina;
        row.pib = values().zpib;
    }

    bool proveraunosa() override
    {
        Open<PDV110> period(values().data);
        period.find(values().zok, row.obr_period);
        // The service gets the year and the month apart. A stored record can change neither.
        return mustIn(row.obr_period, !row.obr_period.isBlank(), "Izaberite poreski period!") &&
               mustIn(row.godina, !isNew() || row.godina == QDate(period.period_od).year(),
                      "Poreski period ne pripada ovoj godini!") &&
               mustIn(row.pib, !row.pib.isBlank(), "Unesite PIB!");
    }
};

class AnalitikaPrethodnog : public BrowseForm<Work<ANALITIKA_PDV>>
{
public:
    AnalitikaPrethodnog(const QString& caption, const Work<ANALITIKA_PDV>& rows)
        : BrowseForm(caption, rows)
    {
        setObjectName("mfin_analitika_pdv");
        column(table.csv_poz, "Pozicija");
        column(table.csv_brdok, "Dokument").width(16);
        column(table.csv_pib, "PIB");
        column(table.csv_datdok, "Datum");
        for (const auto& [field, header] : {std::pair{&table.csv_osn20, "Osnovica 20%"},
                                            {&table.csv_pdv20, "PDV 20%"},
                                            {&table.csv_osn10, "Osnovica 10%"},
                                            {&table.csv_pdv10, "PDV 10%"}})
            column(*field, header).picture("9,999,999,999.99").blankZero();
        column(table.csv_status, "Status").width(12);
        below().display(table.csv_izvor, "Izvor");
        below().beside().display(table.csv_dok_id, "ID na servisu");
        below().beside().display(table.csv_datobr, "Obracunato");
    }
};

class EvidencijePrethodnog : public ListaEvidencija<ERN540>
{
public:
    EvidencijePrethodnog()
        : ListaEvidencija("EVIDENCIJA PRETHODNOG POREZA")
    {
        column(table.godina, "Godina");
        column(table.obr_period, "Period");
        column(table.br_prijave, "Broj evidencije");
        column("PDV u nabavkama", [this] { return sumOf("/Deduction_Vat"); })
            .picture(slikaIznosaEvidencije)
            .blankZero();
        column(table.pdv_34, "PDV pri uvozu").picture(slikaIznosaEvidencije).blankZero();
        addStateColumns();
        column(table.datslanja, "Evidentirano");
        column(table.vre_izmena, "Promena statusa");
        editedBy<EditERN540>();
        addServiceButton("EP-PDV", [this] { MFin_ObradiPrethPdvPrijavu_2(*this, table); });
        akcija("1.Analitika poslate evidencije", [this] { MFin_PreuzmiPrethPdvAnalitiku_2(); });
        akcija("2.Analitika ulaznog PDV za period", [this] { MFin_PreuzmiUlazniPdvAnalitiku_2(); });
    }

private:
    double sumOf(const QString& ending) const
    {
        double sum = 0;
        for (const PoljePrethPdv& polje : poljaPrethPdv())
            if (polje.path.endsWith(ending))
                sum += table.field(polje.field)->value().toDouble();
        return sum;
    }

    void MFin_PreuzmiPrethPdvAnalitiku_2()
    {
        if (must(!table.ern_dok_id.isBlank(), "Ne postoji ID dokumenta"))
            showAnalytics("ANALITIKA EVIDENCIJE " + table.br_prijave, [this](const ServisEvidencija& servis) {
                return servis.GetVatDeductionAnalytics_2(qint64(table.ern_dok_id));
            });
    }

    /// He needs it before he has typed the record of the period.
    void MFin_PreuzmiUlazniPdvAnalitiku_2()
    {
        struct : Row {
            Number godina{this, "GODINA", 4}, period{this, "PERIOD", 2};
        } asked;
        const QDate lastMonth = QDate::currentDate().addMonths(-1);
        asked.godina = lastMonth.year();
        asked.period = lastMonth.month();
        Dialog dialog("Analitika ulaznog PDV");
        dialog.setObjectName("mfin_analitika_period");
        dialog.box("Godina", asked.godina).digits();
        dialog.choice("Poreski period", asked.period, ponudaSifara(sifre::period, 2));
        if (!dialog.exec())
            return;
        const int year = asked.godina.toInt(), period = asked.period.toInt();
        showAnalytics(QString("ANALITIKA ULAZNOG PDV - %1 %2").arg(sifre::period.textOf(period)).arg(year),
                      [=](const ServisEvidencija& servis) {
                          return servis.GetInputVatAnalytics_2(values().zpib, year, vrstaPoreskogPerioda(period),
                                                               period);
                      });
    }

    static void showAnalytics(const QString& caption, const std::function<QString(const ServisEvidencija&)>& fetch)
    {
        Work<ANALITIKA_PDV> rows;
        bool hasRows = false;
        if (!pozoviServis("Greska pri preuzimanju dokumenta!", [&] {
                const QString csv = fetch(ServisEvidencija(opisPrethodnog()));
                hasRows = jeAnalitikaPdv(csv) && PrethPdv_CsvToDbf(csv, rows);
            }))
            return;
        if (hasRows)
            AnalitikaPrethodnog(caption, rows).exec();
        else
            warn(nemaAnalitikePdv);
    }
};

FORM("ern540", EvidencijePrethodnog);
