// The lists of articles and of medicines, and what a chosen one brings into the row of its box.
#include "article_search.h"
#include "libs/session/settings.h"
#include "rob/artikal.h"

Codes codesByWords(const Text& code, const Text& name, const Text* also)
{
    Codes codes(code, "sifra");
    codes.wordsHint = "Max %1 reci za izbor";
    return codes.name(name)
        .searchedIn([&code, &name, also] { return code.padded() + name + (also ? "\n" + *also : QString()); })
        .nameIf(Codes::notAllDigits)
        .words(4)
        .zerosAndNines();
}

InPlace articleInPlace(const QString& form, Numeracija numeracija)
{
    return {.form = form,
            .caption = "UNOS NOVOG",
            .job = "ARTIKLI",
            .numeracija = numeracija,
            .taken = "POKUSAJ OTVARANJA DUPLE SIFRE\nPREKIDAM OPERACIJU ",
            .novi = {"(F5) Novi artikal", "Unos novog artikla"},
            .ispravka = {"(F6) Ispravka podataka", "Azuriranje tekuceg zapisa"},
            .titleOfMissing = "Azurianje podataka"};
}

QString articleFormOf(const UnitOfBox& unit)
{
    return unit->isOfServices() ? "novi_artikal_usluga" : "novi_artikal";
}

void copyFields(Row& to, const Row& from, const QStringList& names)
{
    for (const QString& name : names)
        if (Field* field = to.field(name))
            field->set(from.field(name)->value());
}

void putPrice(Row& to, double price)
{
    if (Field* field = to.field(u"CENA"))
        field->set(price);
}

/// What the lists of articles and of medicines have in common.
template <class Type>
static Codes goods(Type& t, const ArticleWay& way, const UnitOfBox& unit,
                   std::function<std::optional<QString>()> byKatbr, std::function<std::optional<QString>()> byBarcode)
{
    Codes codes = codesByWords(t.sifra, t.naziv, &t.katbr);
    if (way.birajsastanjem && values().intsys.artplus == "D" && unit->keepsStock())
        codes.onlyIf([&t, unit] { return unit->stock(t.sifra) > 0; });
    return codes.column(t.tip, "T")
        .column(t.jm, "jm")
        .tooMuchIf([](const Words& words) { return words.used().size() == 4 && words.used().join("").size() > 8; })
        .mustExist()
        .search({Qt::Key_F8, "(F8) Pretraga po kataloskom broju", "Pretraga po kataloskom broju", byKatbr})
        .search({Qt::Key_F9, "(F9) Pretraga po barkodu", "Pretraga po barkodu", byBarcode});
}

static void addArticleColumns(std::vector<Column>& columns, ROB120& t, const ArticleWay& way, const UnitOfBox& unit)
{
    const QString quantity = "9,999,999.999";
    if (unit->hasUnit()) {
        columns.emplace_back("Kolicina", [&t, unit] { return unit->stock(t.sifra); }).picture(quantity);
        const auto price = [&t, unit, plcena = way.plcena] { return unit->price(t, {.isPlanned = plcena}); };
        columns.emplace_back("Cena", price).picture("99,999,999.99");
    }
    columns.emplace_back(t.tarifa, way.ukupno ? "tarifa" : "Tar");
    if (!way.ukupno)
        columns.emplace_back(t.zstopa, "%");
    columns.emplace_back(t.barcode, "Barcode");
    columns.emplace_back(t.katbr, "kataloski broj");
    if (way.ukupno && unit->hasUnit())
        columns.emplace_back("Uk.kol", [&t, unit] { return unit->stockOfFirm(t.sifra); }).picture(quantity);
}

/// A row that is only corrected keeps its price, and all else too when the code was typed in full.
static Codes::Fill fillsItem(const ROB120& t, bool plcena, const UnitOfBox& unit)
{
    return [&t, plcena, unit](Row& row, Entered how, bool isNewRow) {
        const bool isTyped = how == Entered::typed, isSearch = how == Entered::searched;
        if (isNewRow || !isTyped)
            copyFields(row, t, itemFields);
        if (isSearch)
            copyFields(row, t, {"PAK", "DIM", "STOPRABAT", "UVERENJE"});
        if (isNewRow && t.isOn() && how != Entered::editedInPlace && (!isTyped || unit->hasUnit()))
            putPrice(row, unit->price(t, {.isPlanned = plcena && !isSearch, .isSearch = isSearch}));
    };
}

static void giveArticleNumbers(Row& row)
{
    auto& article = static_cast<ROB120&>(row);
    article.plu = daj_novi_plu(values().data, article.ok);
    if (values().intsys.autoean8 && article.barcode.isEmpty())
        article.barcode = ean8(article.sifra);
}

Lookup<ROB120> izbor::artikal(const ArticleWay& way)
{
    const bool isPharmacy = setting("ZTIP") == "9";
    return {"Izbor sifre", [way, isPharmacy, unit = UnitOfBox(way)](ROB120& t) {
                const INTSYS& options = values().intsys;
                InPlace editing =
                    articleInPlace(isPharmacy ? "novi_lek" : articleFormOf(unit), numeracija(options.art_auto));
                editing.isBare = isPharmacy;
                if (!isPharmacy)
                    editing.completes = giveArticleNumbers;
                Codes codes = goods(
                    t, way, unit, [unit] { return nadji_katbr(unit); }, [unit] { return nadji_barcode(unit); });
                addArticleColumns(codes.columns, t, way, unit);
                return codes.leadingZeros(options.lvodnule)
                    .byName(options.sortnaziv)
                    .inPlace(editing)
                    .fills(fillsItem(t, way.plcena, unit));
            }};
}

Lookup<LEK120> izbor::lek(const ArticleWay& way)
{
    return {"Izbor sifre", [way, unit = UnitOfBox(way)](LEK120& t) {
                return goods(t, way, unit, nadji_katbr_leka, nadji_barcode_leka)
                    .column(t.tarifa, "tarifa")
                    .column(t.barcode, "Barcode")
                    .column(t.katbr, "kataloski broj")
                    .inPlace(articleInPlace("novi_lek", numeracija(values().intsys.art_auto)))
                    .fills([&t](Row& row, Entered how, bool) {
                        if (how == Entered::editedInPlace)
                            copyFields(row, t, itemFields);
                    });
            }};
}
