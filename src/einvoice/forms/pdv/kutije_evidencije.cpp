// Chooses a control for each type of field.
#include "kutije_evidencije.h"
#include "libs/look/look.h"

std::vector<Option> ponudaSifara(const SifarnikEvidencije& sifarnik, int generacija)
{
    std::vector<Option> options;
    for (const auto& [name, number, text] : sifarnik.codes) {
        const QString shown = text.isEmpty() ? name : text;
        if (std::ranges::find(options, shown, &Option::text) == options.end() &&
            (generacija == 1 ? !name.isEmpty() : number.has_value()))
            options.push_back({generacija == 1 ? QVariant(name) : QVariant(double(*number)), shown});
    }
    return options;
}

QStringList straneEvidencije(const OpisEvidencije& opis)
{
    QStringList pages;
    for (const PoljeEvidencije& polje : opis.polja)
        pages += polje.place.page;
    pages.removeDuplicates();
    return pages;
}

static void addControl(Boxes& form, const QString& label, const PoljeEvidencije& polje, int generacija, Field& field,
                       const std::function<void()>& changed)
{
    const QString picture = slikaIznosaEvidencije;
    if (polje.isTotal) {
        form.figure(label, [&field] { return field.value().toDouble(); }).picture(picture);
    } else if (polje.type == polje.amount) {
        form.box(label, field).picture(picture).then(changed);
    } else if (polje.type == polje.flag) {
        form.tick(label, field);
    } else if (polje.codes) {
        auto options = ponudaSifara(*polje.codes, generacija);
        if (polje.codes == &sifre::osnovOdabira) // only internal invoices have one
            options.insert(options.begin(), {generacija == 1 ? QVariant("") : QVariant(0.0), ""});
        form.choice(label, field, options);
    } else if (polje.isList()) {
        Box& box = form.box(label, field).hint("Brojevi, razdvojeni znakom ;");
        box.setFixedWidth(look::widthOf(60, &box));
    } else {
        form.box(label, field);
    }
}

/// The first boxes of all lines stand below each other, whatever their columns are called.
static void beginLine(Boxes& form, const PoljeEvidencije::Place& place)
{
    QLabel& first = form.put(place.line, new QLabel(place.column));
    first.setIndent(first.fontMetrics().height() / 3);
    first.setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    first.setFixedWidth(std::max(first.sizeHint().width(), look::widthOf(7, &first)));
}

void dodajKutije(Dialog& form, const OpisEvidencije& opis, const QString& page,
                 const std::function<Field*(const PoljeEvidencije&)>& fieldOf, const std::function<void()>& changed)
{
    PoljeEvidencije::Place before;
    for (const PoljeEvidencije* each : opis.poljaZaPrikaz()) {
        const PoljeEvidencije& polje = *each;
        const auto& place = polje.place;
        Field* field = place.page == page ? fieldOf(polje) : nullptr;
        if (!field)
            continue;
        const bool isNewHeading = place.heading != before.heading,
                   isNewLine = isNewHeading || place.line != before.line;
        if (isNewHeading)
            form.heading(place.heading);
        if (place.column.isEmpty()) {
            addControl(form, place.line, polje, opis.generacija, *field, changed);
        } else {
            if (isNewLine)
                beginLine(form, place);
            addControl(form.beside(), isNewLine ? QString() : place.column, polje, opis.generacija, *field, changed);
        }
        before = place;
    }
}

QVariant celijaEvidencije(const Evidencija& record, const PoljeEvidencije& polje)
{
    return polje.type == polje.amount ? QVariant(record[polje].toDouble()) : QVariant(record.prevod(polje));
}

void oblikujKolonu(Column& column, const PoljeEvidencije& polje)
{
    if (polje.type == polje.amount)
        column.picture(slikaIznosaEvidencije).blankZero();
    else
        column.width(polje.codes ? 26 : 16);
}

QString stanjeEvidencije(const Number& ern_kanal, const Number& ern_dok_id, const Text& status_pr)
{
    if (ern_dok_id.isBlank())
        return ern_kanal.isBlank() ? "" : "Nije potvrdjeno";
    return status_pr.isBlank() ? QString("Poslato") : QString(status_pr);
}
