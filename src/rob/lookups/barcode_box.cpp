// The box for a barcode.
#include "article_search.h"
#include "rob/artikal.h"
#include <QKeyEvent>

template <class Type> static BarcodeBox::Kind barcodesEditing(const ArticleWay& way)
{
    return {way, Lookup<Type>({}, [unit = UnitOfBox(way)](Type& t) {
                return Codes(t.sifra, {}).inPlace(articleInPlace(articleFormOf(unit), Numeracija::prviNajveci));
            })};
}

BarcodeBox::Kind izbor::barkod(const ArticleWay& way)
{
    return barcodesEditing<ROB120>(way);
}

BarcodeBox::Kind izbor::lekbarkod(const ArticleWay& way)
{
    auto kind = barcodesEditing<LEK120>(way);
    kind.findsMedicines = true;
    return kind;
}

BarcodeBox::BarcodeBox(Field& field, const Kind& kind)
    : Box(field)
    , kind_(kind)
    , article_(values().data)
{
    length(13).capitals().zahtevaj_enter();
}

void BarcodeBox::load()
{
    Box::load();
    seek(field()->value().toString().trimmed());
}

bool BarcodeBox::seek(const QString& barcode)
{
    if (findByBarcode(article_, values().zok, barcode))
        return true;
    article_.leave();
    article_.blank();
    if (!kind_.findsMedicines || barcode.isEmpty())
        return false;
    Open<LEK120> medicines(values().data);
    for (auto& medicine : medicines.range(values().zok))
        if (medicine.barcode == barcode) {
            article_.take(medicine);
            return true;
        }
    return false;
}

static bool isRowNew(const Form* form)
{
    const auto* edit = dynamic_cast<const EditDialog*>(form);
    return !edit || edit->isNew();
}

bool BarcodeBox::accepts()
{
    const QString typed = field()->value().toString().trimmed();
    if (moze_bezsifre_ && (typed.isEmpty() || typed == "0000000" || typed == "9999999"))
        return Box::accepts();
    if (!seek(typed)) {
        refuse("Nepoznat barkod");
        return false;
    }
    Row& row = field()->row();
    // A row that has the article already may have got another price since.
    const Field* code = row.field(u"SIFRA");
    if (isRowNew(form()) && (isFilledByKey_ || !code || code->value() != article_.sifra.value())) {
        isFilledByKey_ = false;
        copyFields(row, article_, itemFields + QStringList{"SIFRA", "BARCODE"});
        field()->set(typed);
        if (const QString org = kind_.way.org; !org.isEmpty()) {
            Open<ROB530> stock(values().data);
            stock.find(values().zok, org, article_.sifra);
            putPrice(row, stock.cena);
        }
        form()->userrefresh();
    }
    return Box::accepts();
}

void BarcodeBox::keyPressEvent(QKeyEvent* event)
{
    const auto key = event->keyCombination();
    if (key == QKeyCombination(Qt::Key_F5) && moze_novislog_)
        add();
    else if (key == QKeyCombination(Qt::Key_F6) && moze_azuriranje_)
        correct();
    else if (key == QKeyCombination(Qt::Key_F8))
        searchCatalogue();
    else
        Box::keyPressEvent(event);
}

void BarcodeBox::take(const Row& article, const QString& text)
{
    copyFields(field()->row(), article, itemFields);
    isFilledByKey_ = true;
    field()->set(text);
    setModified(false);
    changed();
}

void BarcodeBox::add()
{
    const QString typed = text().trimmed();
    const auto code = addInPlace(kind_.edited, typed.size() <= article_.sifra.width() ? prefixIn(typed) : QString());
    const auto table = kind_.edited.open();
    if (!code || !table->find(values().zok, *code))
        return;
    take(*table, table->field(u"BARCODE")->value().toString());
}

/// Of the row that has this barcode, or else this code.
void BarcodeBox::correct()
{
    const auto table = kind_.edited.open();
    const QString typed = text().trimmed();
    const Field &barcode = *table->field(u"BARCODE"), &sifra = *table->field(u"SIFRA");
    table->setRange(values().zok);
    table->setFilter([&] { return barcode.value() == typed; });
    const QString code = !typed.isEmpty() && table->first() ? sifra.value().toString() : typed;
    table->setFilter({});
    if (correctInPlace(kind_.edited, code) && table->find(values().zok, code)) {
        copyFields(field()->row(), *table, itemFields);
        isFilledByKey_ |= code != article_.sifra;
        changed();
    }
}

void BarcodeBox::searchCatalogue()
{
    const UnitOfBox unit(kind_.way);
    const auto code = nadji_katbr(unit);
    if (!code)
        return;
    Open<ROB120> chosen(values().data);
    if (chosen.find(values().zok, *code) && isRowNew(form()))
        putPrice(field()->row(), unit->price(chosen, {.isSearch = true}));
    take(chosen, *code);
}
