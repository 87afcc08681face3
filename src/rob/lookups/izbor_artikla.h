// Boxes for articles and medicines, by code and by barcode. They fill the fields of their row that are named like the
// article's: name, unit, tariff, rate, days and price.
//
//     box("Artikal", row.sifra, izbor::artikal({.org = row.org, .birajsastanjem = true})).moze_novislog();
//     box("Barkod", line.barcode, izbor::barkod({.org = row.org})).moze_bezsifre();
#pragma once
#include "libs/lookups/lookup.h"
#include "schema/lek.h"
#include "schema/rob.h"

/// Where the form deals in the articles.
struct ArticleWay {
    Given org = "";              ///< the unit whose stock and prices count
    bool birajsastanjem = false; ///< only what it has in stock is listed, if the firm wants that
    bool plcena = false;         ///< planned prices, where it has them
    bool ukupno = false;         ///< the list shows the stock of all units in the place of the rate
};

/// For a scanner: takes a whole barcode and ENTER, and has no list. F5, F6 and F8 work as in the box for the code.
class BarcodeBox : public Box
{
public:
    struct Kind {
        ArticleWay way;
        AnyLookup edited; ///< by F5 and F6
        bool findsMedicines = false;
        BarcodeBox* box(Field& field) const { return new BarcodeBox(field, *this); }
    };
    BarcodeBox(Field&, const Kind&);

    BarcodeBox& moze_bezsifre() { return moze_bezsifre_ = true, *this; }
    BarcodeBox& moze_novislog() { return moze_novislog_ = true, *this; }
    BarcodeBox& moze_azuriranje() { return moze_azuriranje_ = true, *this; }
    QString name() const { return article_.naziv; }
    int nameLength() const { return 40; }
    void load() override;

protected:
    bool accepts() override;
    void keyPressEvent(QKeyEvent*) override;

private:
    bool seek(const QString& barcode);
    void add();
    void correct();
    void searchCatalogue();
    void take(const Row& article, const QString& text);

    const Kind kind_;
    Open<ROB120> article_;
    bool moze_bezsifre_ = false, moze_novislog_ = false, moze_azuriranje_ = false;
    bool isFilledByKey_ = false; ///< F5, F6 or F8 has put an article's data into the row, but not its code
};

namespace izbor
{

Lookup<ROB120> artikal(const ArticleWay& = {});
BarcodeBox::Kind barkod(const ArticleWay& = {});

Lookup<LEK120> lek(const ArticleWay& = {});         ///< fills its row only after F5 and F6
BarcodeBox::Kind lekbarkod(const ArticleWay& = {}); ///< finds articles and medicines, adds and corrects medicines

} // namespace izbor
