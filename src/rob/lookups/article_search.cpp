// F8 and F9: searches by a part of a catalogue number or of a barcode. They have tables of their own, so the form's
// lists stay as they are.
#include "article_search.h"
#include "libs/dialogs/input.h"
#include "libs/grid/shown_rows.h"

static const char *const askKatbr = "Unesite deo kataloskog broja:", *const askBarcode = "Unesite deo barkoda:";

static std::optional<QString> askForPart(const QString& prompt)
{
    QString part;
    return InputPar(prompt, part, 20) ? std::optional(part.trimmed()) : std::nullopt;
}

enum class OnlyOne { isListed, isTaken };

template <class Type>
static std::optional<QString> pickArticle(Type& t, const std::vector<Column>& more, std::function<bool()> condition,
                                          OnlyOne onlyOne)
{
    std::vector<Column> columns{{t.sifra, "sifra"}, {t.naziv, "naziv"}, {t.jm, "jm"}};
    columns.insert(columns.end(), more.begin(), more.end());
    ShownRows list(t);
    list.setRange(t.rangeOf({KeyValue(values().zok)}));
    list.keep(std::move(condition));
    const bool isOnlyOne = t.first() && !t.next() && t.first();
    if ((isOnlyOne && onlyOne == OnlyOne::isTaken) || UzmiSifru("Izbor sifre", t, columns))
        return QString(t.sifra);
    return {};
}

static std::vector<Column> withPriceAndStock(std::vector<Column> columns, const ROB120& t, const UnitOfBox& unit)
{
    if (unit->hasUnit()) {
        columns.emplace_back("Cena", [&] { return unit->price(t, {.isSearch = true}); }).picture("99,999,999.99");
        columns.emplace_back("Kolicina", [&] { return unit->stock(t.sifra); }).picture("9,999,999.999");
    }
    return columns;
}

std::optional<QString> nadji_katbr(const UnitOfBox& unit)
{
    const QString part = askForPart(askKatbr).value_or("");
    Open<ROB120> t(values().data);
    const auto columns = withPriceAndStock({{t.katbr, "kataloski broj"}, {t.tarifa, "tarifa"}}, t, unit);
    const auto isFound = [&, words = Words(part)] { return !part.isEmpty() && words.areIn(t.katbr); };
    return pickArticle(t, columns, isFound, OnlyOne::isListed);
}

std::optional<QString> nadji_barcode(const UnitOfBox& unit)
{
    const auto typed = askForPart(askBarcode);
    if (!typed)
        return {};
    // A scale prints 2, a digit, five for the article, and then the quantity.
    const bool isOfScale = typed->size() == 13 && typed->startsWith('2');
    const QString part = isOfScale ? typed->left(7) : *typed;
    const int plu = isOfScale ? part.mid(2).toInt() : 0;

    Open<ROB120> t(values().data);
    const auto columns = withPriceAndStock({{t.barcode, "barcode"},
                                            {t.barcodedim, "BC kom.pak."},
                                            {t.barcodepak, "BC tr.pak."},
                                            {t.barcodekol, "Kol. BC"},
                                            {t.tarifa, "tarifa"}},
                                           t, unit);
    const auto isFound = [&, words = Words(part)] {
        const QStringList all{t.barcode, t.barcodedim, t.barcodepak, t.barcodekol};
        return (!part.isEmpty() && words.areIn(all.join(';'))) || (plu && t.plu == plu);
    };
    return pickArticle(t, columns, isFound, OnlyOne::isTaken);
}

static std::optional<QString> findMedicine(const QString& prompt, Text LEK120::*by, const QString& header,
                                           OnlyOne onlyOne)
{
    const Words part(askForPart(prompt).value_or(""));
    Open<LEK120> t(values().data);
    const auto isFound = [&] { return part.areIn(t.*by); };
    return pickArticle(t, {{t.*by, header}, {t.tarifa, "tarifa"}}, isFound, onlyOne);
}

std::optional<QString> nadji_katbr_leka()
{
    return findMedicine(askKatbr, &LEK120::katbr, "kataloski broj", OnlyOne::isListed);
}

std::optional<QString> nadji_barcode_leka()
{
    return findMedicine(askBarcode, &LEK120::barcode, "barcode", OnlyOne::isTaken);
}
