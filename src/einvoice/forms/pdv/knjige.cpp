// The books of sales and of purchase invoices: the rows of one document, or of a tax period.
#include "libs/controls/shown.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "pdv_dokument.h"
#include "platform/text/numbers.h"
#include "schema/einvoice.h"
#include "schema/fin.h"

template <class Book> class KnjigaPdv : public BrowseForm<Book>
{
protected:
    using BrowseForm<Book>::table;
    using Amount = std::function<double()>;

    /// `ofDocument` is the order of the book by documents. Without a document the user chooses a period.
    KnjigaPdv(const QString& caption, Tag Book::*ofDocument, const Row* document)
        : BrowseForm<Book>(caption)
    {
        partner.follow(table, partner.f110, table.ok, table.sifra);
        if (document) {
            document_.take(*document);
            document_.showIn(this->above(), VezaPdv::robni);
            table.setOrder(table.*ofDocument);
            this->only(values().zok, document_.org, document_.vp, document_.brdok);
        } else {
            const auto showPeriod = [this] { this->only(values().zok, filter_.zObr_period); };
            filter_.offerPeriods(this->above(), table, [this, showPeriod] { this->run(showPeriod); });
            showPeriod();
        }
        this->sortiranje_grida_moze = false;
        this->column(table.obr_period, "Per.");
        this->column(table.rbr, "Rbr");
    }

    void invoiceColumns(const QString& partnerHeader, int nameLength)
    {
        this->column(table.brrac, "Racun");
        this->column(table.datrac, "Dat.rac.");
        this->column(partnerHeader, [this, nameLength] { return QString(partner.naziv1).left(nameLength); });
        this->column("Sediste", [this] { return QString(partner.mesto).left(20); });
        this->freeze(5);
    }
    void journalColumn()
    {
        this->column("Fin.nalog", [this] { return finNalog(table.vd, table.nalog); });
    }
    void amountColumn(const QString& header, Amount amount)
    {
        this->column(header, amount).picture(pictureOfVat).blankZero();
    }
    void amountColumn(const QString& header, const Number& amount)
    {
        this->column(amount, header).picture(pictureOfVat).blankZero();
    }

    /// In the panel below the grid.
    void detail(const QString& label, Amount amount, const QString& picture = pictureOfVat)
    {
        const auto text = [this, amount, picture] { return table.isOn() ? shown(amount(), picture) : QString(); };
        this->below().display(text, int(picture.size()), label).setAlignment(Qt::AlignRight);
    }
    void detail(const QString& label, const Number& amount)
    {
        detail(label, Amount([&amount] { return double(amount); }));
    }

private:
    Open<F110> partner{values().data};
    PdvDokument document_;
    FilterPdv filter_;
};

class KnjigaIzlaznih : public KnjigaPdv<PDV520>
{
public:
    explicit KnjigaIzlaznih(const Row& document)
        : KnjigaIzlaznih(&document)
    {
    }
    explicit KnjigaIzlaznih(const Row* document = nullptr)
        : KnjigaPdv("PDV EVIDENCIJA - KNJIGA IZLAZNIH RACUNA", &PDV520::pdv521, document)
    {
        invoiceColumns("Naziv kupca", 30);
        amountColumn("Iznos rac.sa PDV", table.nakn_s_pdv);
        amountColumn("Oslobodjeno PDV",
                     [this] { return table.oslob_8 + table.oslob_9 + table.oslob_10 + table.oslob_11; });
        amountColumn("Osnovica 1", table.osnov_12);
        column(table.pdv_13, "Iznos PDV 1").picture(pictureOfVat);
        amountColumn("Osnovica 2", table.osnov_14);
        amountColumn("Iznos PDV 2", table.pdv_15);
        journalColumn();
        column(table.user, "User");
        addPanel();
    }

private:
    void addPanel()
    {
        below().heading("UKUPAN IZNOS SA PDV");
        detail("7", table.nakn_s_pdv);
        below().heading("OSLOBODJEN PROMET");
        detail("8  Sa pravom na odbitak  prethodnog PDV-a", table.oslob_8);
        detail("9  Bez prava na odbitak prethodnog PDV-a", table.oslob_9);
        detail("10  Promet u inostr. sa pravom da odbitak", table.oslob_10);
        detail("11  Promet u inostr. bez prava na odbitak", table.oslob_11);
        below().column().heading("OPOREZIVI PROMET");
        below().heading("OPSTA STOPA");
        detail("12  Osnovica", table.osnov_12);
        below().beside(), detail("13  Iznos PDV", table.pdv_13);
        below().heading("POSEBNA STOPA");
        detail("14  Osnovica", table.osnov_14);
        below().beside(), detail("15  iznos PDV", table.pdv_15);
        detail("16  Ukup.promet sa pravom na odbitak 8+10+12+14", table.uk_prom_16);
        detail("17  Ukup.promet 8 do 11 + 12 + 14", table.uk_prom_17);
    }
};

class KnjigaUlaznih : public KnjigaPdv<PDV510>
{
public:
    explicit KnjigaUlaznih(const Row& document)
        : KnjigaUlaznih(&document)
    {
    }
    explicit KnjigaUlaznih(const Row* document = nullptr)
        : KnjigaPdv("KNJIGA ULAZNIH RACUNA", &PDV510::pdv511, document)
    {
        journalColumn();
        invoiceColumns("Dobavljac", 20);
        amountColumn("Iznos racuna", [this] {
            return svega() + table.vrd_uvoz + table.pdv_uvoz + table.vrd_seljak + table.nak_seljak;
        });
        amountColumn("Osn. za odbitni PDV", [this] { return osnovica_pdv(); });
        amountColumn("Ukupan PDV", table.uk_izn_pdv);
        amountColumn("PDV za odbitak", table.pr_pdv);
        amountColumn("PDV bez odbitka", table.pr_pdv_no);
        amountColumn("Uvoz bez PDV", table.vrd_uvoz);
        amountColumn("PDV u uvozu", table.pdv_uvoz);
        column(table.jci, "JCI");
        amountColumn("Nab.poljopr.", table.vrd_seljak);
        amountColumn("PDV poljopr", table.nak_seljak);
        column(table.datknj, "Dat.knjiz.");
        column(table.user, "User");
        addPanel();
    }

private:
    double svega() const { return table.nakn_s_pdv + table.oslob_9 + table.nab_10 + table.naknada_11; }
    /// Rounded, or what is left of a base of 0 would be divided by.
    double osnovica_pdv() const
    {
        return ROUND(table.nakn_s_pdv - table.uk_izn_pdv - (table.nakn_nopdv - table.pr_pdv_no), 2);
    }
    double pros_pdv() const { return osnovica_pdv() != 0 ? 100 * table.pr_pdv / osnovica_pdv() : 0; }

    void addPanel()
    {
        detail("Iznos racuna sa PDV-om", table.nakn_s_pdv);
        detail("Iznos oslobodjen PDV-a", table.oslob_9);
        detail("Dobavljac nije obvezn. PDV ", table.nab_10);
        detail("Ukupan iznos racuna", [this] { return svega(); });
        below().column();
        detail("Ukupan PDV", table.uk_izn_pdv);
        detail("Iskorisceni PDV", table.pr_pdv);
        detail("Neiskorisceni PDV", table.pr_pdv_no);
        detail("Osnovica iskor. PDV-a", [this] { return osnovica_pdv(); });
        below().beside(), detail(
                              "%", [this] { return pros_pdv(); }, "999.99");
    }
};

FORM("browpdv520", KnjigaIzlaznih, Row);
FORM("browpdv510", KnjigaUlaznih, Row);
FORM("pdv520_period", KnjigaIzlaznih);
FORM("pdv510_period", KnjigaUlaznih);
