// A goods document with its posted items: as the card has it, as it was sold, or as it was received. Each view is
// opened with any row that has the document's ORG, VP and BRDOK.
#include "einvoice/forms/pdv/dugmad_pdv.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "rob/robni_dokument.h"

template <class Header, class Item> class PregledDokumenta : public BrowseForm<Item>
{
protected:
    using BrowseForm<Item>::table;
    using GridForm::above;
    using GridForm::column;

    /// `book` places the button that shows the document in the VAT books.
    PregledDokumenta(const Row& of, Number Header::*amount, void (*book)(Boxes&, Row& document))
        : BrowseForm<Item>("DOKUMENT: " + kindOf(of))
    {
        key_.take(of);
        header.find(values().zok, key_.org, key_.vp, key_.brdok);
        this->only(values().zok, key_.org, key_.vp, key_.brdok);
        this->onlyIf([this] { return table.status == proknjizeno; });
        article.follow(table, article.rob120, table.ok, table.sifra);

        above().display(key_.org, "RJ:");
        above().beside().display(key_.brdok, "Broj:");
        above().beside().display(header.datdok, "Datum:");
        above().beside().figure("Iznos:", header.*amount);
        book(above(), key_);

        column(table.rbr, "Rbr");
        column(table.sifra, "Sifra");
        column(article.naziv, "Naziv");
        column(article.jm, "JM");
        this->freeze(2);
    }

private:
    static QString kindOf(const Row& document)
    {
        ROB130 wanted;
        wanted.take(document);
        Open<ROB130> kind(values().data);
        kind.find(wanted.vp);
        return QString(kind.opis).toUpper();
    }

    ROB510 key_;
    Open<Header> header{values().data};
    Open<ROB120> article{values().data};
};

class ProknjizeniDokument : public PregledDokumenta<ROB510, ROB520>
{
public:
    explicit ProknjizeniDokument(const Row& of)
        : PregledDokumenta(of, &ROB510::vrz, evpdv)
    {
        sold.follow(table, sold.rob030, table.ok, table.org, table.vp, table.brdok, table.rbr);
        column(table.kol, "Kolicina").picture(amountPicture);
        column(table.cena, "Cena").picture(amountPicture);
        column(table.vrs, "Vrednost").picture(amountPicture);
        column(sold.rabat, "%Rab").picture("999.99").blankZero();
    }

private:
    Open<ROB030> sold{values().data};
};

class ProdajniDokument : public PregledDokumenta<ROB020, ROB030>
{
public:
    explicit ProdajniDokument(const Row& of)
        : PregledDokumenta(of, &ROB020::iznos, pdv520)
    {
        const auto value = [this] { return table.cena * table.kol; };
        column(table.kol, "Kolicina").picture(amountPicture).blankZero();
        column(table.cena, "Cena").picture(amountPicture).blankZero();
        column("Vrednost", value).picture(amountPicture);
        column(table.rabat, "Rabat(%)").picture("999.99").blankZero();
        column("Rabat Iznos", [=, this] { return value() * table.rabat / 100; }).picture(amountPicture).blankZero();
        column("Vrd. bez rabata", [=, this] { return value() * (1 - table.rabat / 100); }).picture(amountPicture);
        column(table.brdana, "Dana valute").blankZero();
    }
};

class PrijemniDokument : public PregledDokumenta<ROB310, ROB320>
{
public:
    explicit PrijemniDokument(const Row& of)
        : PregledDokumenta(of, &ROB310::iznos, pdv510)
    {
        column(table.kol, "Kolicina").picture(amountPicture).blankZero();
        column(table.fc, "Fakturna Cena").picture(amountPicture).blankZero();
        column(table.r, "Rabat(%)").picture("999.99").blankZero();
        column(table.nc, "Nabavna cena").picture(amountPicture);
        column(table.rc, "RC").picture(amountPicture).blankZero();
        column(table.vpc, "Prd.cena bez PDV").picture(amountPicture);
        column(table.zstopa, "PDV(%)").picture("999").blankZero();
        column(table.mpc, "Prd.cena sa PDV").picture(amountPicture);
        column(table.brdana, "Valuta").blankZero();
    }
};

FORM("browrobdok", ProknjizeniDokument, Row);
FORM("browrcn", ProdajniDokument, Row);
FORM("browpri", PrijemniDokument, Row);
