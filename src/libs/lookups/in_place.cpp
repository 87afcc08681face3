// Opens the edit form of a list of codes, and writes what it saves.
#include "in_place.h"
#include "codes.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/shown_rows.h"
#include "libs/session/datum.h"
#include "platform/tables/change.h"
#include "platform/tables/salvage.h"

using Written = EditDialog::Writer::Result;

static auto& editForms()
{
    static std::map<QString, std::function<std::unique_ptr<EditDialog>()>> forms;
    return forms;
}

EditFormName::EditFormName(const char* name, std::function<std::unique_ptr<EditDialog>()> make)
{
    editForms()[name] = std::move(make);
}

static bool mayInPlace(const InPlace& way, int action)
{
    return mustHaveRight(!zabranjeno(way.job.isEmpty() ? currentArea() : way.job, action)) && mustHaveOpenBook();
}

/// `write` runs in one change while the form is open, and gives the reason when it has refused: the user has then lost
/// nothing.
static bool editInPlace(const InPlace& way, EditDialog::Zahtev zahtev, const QString& caption, AnyTable& row,
                        const std::function<QString(const Row&)>& write)
{
    const auto form = editForms().at(way.form)();
    form->kod_posla = way.job;
    form->setObjectName(way.form);
    form->writer.write = [&](const Row& typed, auto&) {
        QString refusal;
        try {
            tables::Change change(row.path());
            refusal = write(typed);
            if (refusal.isEmpty()) {
                if (!way.isBare)
                    form->stored(row);
                change.commit();
                return Written::written;
            }
        } catch (const TableError& error) {
            if (tables::isDamage(error.code))
                throw;
            refusal = error.message();
        }
        inform(refusal);
        return Written::failed;
    };
    return form->uredi(zahtev, caption, row);
}

std::optional<QString> addInPlace(const AnyLookup& lookup, const QString& prefix)
{
    const auto row = lookup.open(), others = lookup.open();
    const Codes codes = lookup.codes(*row), otherCodes = lookup.codes(*others);
    const InPlace& way = *codes.editing;
    if (!mayInPlace(way, akcijaNovo))
        return {};
    Field& code = *row->field(codes.field().name());
    ShownRows ofList(*row);
    ofList.setRange(codes.all());
    row->leave();
    row->blank();
    ofList.giveKey(*row);
    code.set(prefix);

    const auto append = [&](const Row& typed) {
        row->leave();
        row->take(typed);
        QString text = code.value().toString().trimmed();
        const QString highest(code.width(), '9');
        const bool isUsedUp = way.numeracija && highest.startsWith(text) && otherCodes.find(highest);
        if (way.numeracija)
            text = novaSifra(*others, otherCodes.all(), static_cast<const Text&>(otherCodes.field()), text,
                             *way.numeracija);
        if (text.isEmpty() && isUsedUp)
            return QString("Nema vise slobodnih sifara sa tim pocetkom!");
        if (text.isEmpty() || otherCodes.find(text))
            return way.taken;
        code.set(text);
        if (way.completes)
            way.completes(*row);
        if (!way.isBare)
            datum_new(*row);
        row->append();
        return QString();
    };
    if (!editInPlace(way, EditDialog::unos, way.caption, *row, append))
        return {};
    return code.value().toString();
}

bool correctInPlace(const AnyLookup& lookup, const QString& code)
{
    const auto row = lookup.open();
    const Codes codes = lookup.codes(*row);
    const InPlace& way = *codes.editing;
    if (!mayInPlace(way, akcijaIspravi))
        return false;
    if (code.isEmpty()) {
        if (!way.whenEmpty.isEmpty())
            notice(way.whenEmpty, 2);
        return false;
    }
    if (!row->find(codes.exactly(code))) {
        refuse("Uneta sifra ne postoji !", way.titleOfMissing);
        return false;
    }
    if (!mustLock(*row))
        return false;
    return editInPlace(way, EditDialog::ispravka, "ISPRAVKA PODATAKA", *row, [&](const Row& typed) {
        row->take(typed);
        row->field(codes.field().name())->set(code);
        if (!way.isBare)
            datum_edit(*row);
        row->store();
        return QString();
    });
}
