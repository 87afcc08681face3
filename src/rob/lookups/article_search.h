// What the boxes for articles, medicines and barcodes share. For this folder only.
#pragma once
#include "izbor_artikla.h"
#include "libs/lookups/codes.h"
#include "libs/lookups/in_place.h"
#include "rob/roba_jedinice.h"

/// The unit of a box, which the user may change while the form is open.
class UnitOfBox
{
public:
    explicit UnitOfBox(const ArticleWay& way)
        : org_(way.org)
        , goods_(std::make_shared<RobaJedinice>(values().data, values().zok))
    {
    }
    RobaJedinice* operator->() const { return goods_->setUnit(org_), goods_.get(); }

private:
    Given org_;
    std::shared_ptr<RobaJedinice> goods_;
};

/// Codes that are sought by up to four words of code and name, or of `also`.
Codes codesByWords(const Text& code, const Text& name, const Text* also = nullptr);

/// F5 and F6 by this form, with the rights and the words of articles.
InPlace articleInPlace(const QString& form, Numeracija);
QString articleFormOf(const UnitOfBox&);

/// Copies those of the named fields that both rows have.
void copyFields(Row& to, const Row& from, const QStringList& names);
inline const QStringList itemFields{"NAZIV", "JM", "TARIFA", "ZSTOPA", "BRDANA"};
void putPrice(Row& to, double price);

/// Asks for a part of a catalogue number, and lets the user pick among the articles that have it.
std::optional<QString> nadji_katbr(const UnitOfBox&);
std::optional<QString> nadji_barcode(const UnitOfBox&);
std::optional<QString> nadji_katbr_leka();
std::optional<QString> nadji_barcode_leka();
