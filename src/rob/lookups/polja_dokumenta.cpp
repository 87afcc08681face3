// The numbers, quantities and prices of documents.
#include "polja_dokumenta.h"
#include "libs/dialogs/attempt.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"
#include "rob/lager.h"

Box& class_rbr(EditDialog& form, const QString& label, Number& rbr)
{
    form.whenTaken = "Vec postoji! Pokusajte ponovo";
    return form.box(label, rbr).digits().openKey();
}

Box& class_nalog(EditDialog& form, const QString& label, Number& nalog, AutoUnos autoUnos)
{
    return class_rbr(form, label, nalog).openIf([&form, autoUnos] {
        return !autoUnos.has_value() || (form.isNew() && autoUnos == false);
    });
}

Box& class_brdok(EditDialog& form, const QString& label, Number& brdok, AutoUnos autoUnos)
{
    return class_nalog(form, label, brdok, autoUnos).check([&brdok, autoUnos] {
        return must(brdok > 0 || autoUnos != false, "Broj dokumenta mora biti veci od nule !");
    });
}

/// The rows are gathered first: a new number moves its row in the order.
static void renumberItems(AnyTable& items, Number& rbr)
{
    const Waiting waiting;
    tables::Change change(items.path());
    std::vector<tables::RowNumber> rows;
    for (bool on = items.first(); on; on = items.next())
        rows.push_back(items.rowNumber());
    int last = 0;
    for (const auto row : rows) {
        items.go(row);
        rbr = ++last;
        items.store();
    }
    change.commit();
}

void class_renum(AnyTable& items, Number& rbr, const QString& status)
{
    const bool isWanted = Form::front()->kontrola_pristupa(akcijaIspravi) &&
                          must(!values().zzatvoreno && status.isEmpty(), "Nije dozvoljeno!") &&
                          ask("Renumerisi redne brojeve?");
    if (isWanted && !attempt([&] { renumberItems(items, rbr); }))
        items.leave(); // forgets the number that could not be stored
}

Box& class_kolicina(Boxes& form, const QString& label, Number& kol)
{
    static const QStringList pictures{"99,999,999,999", "9,999,999,999.9", "9,999,999,999.99", "999,999,999.999",
                                      "99,999,999.9999"};
    return form.box(label, kol).picture(pictures.value(values().intsys.ndeckol.toInt(), "99,999,999.99"));
}

Box& class_cena(Boxes& form, const QString& label, Number& cena)
{
    static const QStringList pictures{"9,999,999,999", "9,999,999,999.9", "9,999,999,999.99", "9,999,999,999.999",
                                      "9,999,999,999.9999"};
    return form.box(label, cena).picture(pictures.value(values().intsys.ndeccena.toInt(), "999,999,999.99"));
}

std::function<bool()> kontrolastanja(const Number& kol, const Given& org, const Given& sifra)
{
    return [&kol, org, sifra] {
        const double stock = ROUND(SRANJE(values().data, {values().zok, org, sifra}), 4);
        if (stock < kol)
            inform("Na stanju imate samo\n" + QString(STR(stock, 20, 2).trimmed()));
        return true;
    };
}
