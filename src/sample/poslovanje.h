// What the files of the sample's trade share: rows written as a table, and one document while it is entered and posted.
#pragma once
#include "fin/fin_nalog.h"
#include "rob/lager.h"
#include "sample.h"
#include "testing/rows.h"

void addBusinessLists(const Sample&);

/// Rows of the sample's firm.
template <class Type> void addRows(const Sample& sample, const QString& names, const QList<QVariantList>& rows)
{
    Open<Type> table(sample.data());
    for (const QVariantList& values : rows) {
        table.blank();
        if (Field* ok = table.field(u"OK"))
            ok->set(sample.ok);
        setFields(table, names, values);
        table.append();
    }
}

/// Its header and its current item are kept as they stand on the card. The rows of the document's own tables take what
/// they share with these by name, and are told the rest.
class SampleDocument
{
public:
    /// It takes the next number of its kind.
    SampleDocument(const Sample&, const QString& org, int vp, QDate, const QString& kom = {}, bool isPosted = true);

    ROB510 head;
    ROB520 item;

    /// The next item. Without a price it has the one of the stock.
    void next(const QString& sifra, double kol, std::optional<double> cena = {});
    /// Posts the item to the card at this price, or at its own, and gives its value. Of a document that is not posted
    /// it is reserved.
    double post(std::optional<double> cena = {});
    /// A journal of its own, with these postings: they get its date, unit and number.
    void book(const QString& vd, const std::function<void(FinNalog&)>& postings);
    Knjizenje posting(double iznos, const QString& konto, int kod) const;
    Knjizenje partnerPosting(double iznos, const QString& konto, int kod, int valuta) const;

    template <class Type> void addItem(const QString& names = {}, const QVariantList& values = {})
    {
        add(Open<Type>(data_), item, names, values);
    }
    template <class Type> void addHead(const QString& names = {}, const QVariantList& values = {})
    {
        add(Open<Type>(data_), head, names, values);
    }
    /// The header of the card, when something was posted there.
    void finish();

private:
    static void add(AnyTable&&, const Row& from, const QString& names, const QVariantList& values);
    ArtikalURj article() const { return {item.ok, item.org, item.sifra}; }

    const Folder data_;
    bool isOnCard_ = false;
};
