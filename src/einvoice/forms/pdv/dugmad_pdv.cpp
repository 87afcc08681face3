// What the VAT buttons of document forms do.
#include "dugmad_pdv.h"
#include "libs/forms/form_name.h"
#include "libs/forms/under_lock.h"

static void opening(Boxes& form, const QString& text, const QString& hint, const char* name, Row& document)
{
    form.small(text, hint, [name, &document] { openForm(name, document); });
}

void pdv520(Boxes& form, Row& document)
{
    opening(form, "PDV", {}, "browpdv520", document);
}

void pdv510(Boxes& form, Row& document)
{
    opening(form, "PDV", "Prikaz u knjizi ulaznih racuna", "browpdv510", document);
}

void evpdv(Boxes& form, Row& document)
{
    form.remark("Ev.PDV");
    opening(form, "Ulaz", "Prikaz evidencije ulaznog PDV-a", "browpdv510", document);
    opening(form, "Izlaz", "Prikaz evidencije izlaznog PDV-a", "browpdv520", document);
}

void pdv710(Boxes& form, Row& document)
{
    opening(form, "POPDV", {}, "browpdv710n", document);
}

void pdv711(Boxes& form, Row& document)
{
    opening(form, "POPDV", {}, "browpdv711n", document);
}

void pdv712(Boxes& form, Row& journal)
{
    opening(form, "POPDV", {}, "browpdv712n", journal);
}

static void changeCurrentRow(AnyTable& rows, const char* name, const std::function<QString(const QString&)>& changed)
{
    if (!rows.isOpen())
        return;
    if (!rows.isOn())
        return notice("Nema podataka za azuriranje!");
    underLock(rows, [&] {
        Field& field = *rows.field(name);
        field.set(changed(field.value().toString()));
        rows.store();
    });
}

void vpdv(Boxes& form, AnyTable& rows, const QString& tabele, bool avans)
{
    form.small("PDV promet", {}, [=, &rows] {
        changeCurrentRow(rows, "PDV_ID", [&](const QString& current) { return uzmi_pdv_id(current, tabele, avans); });
    });
}

void vpdv2(Boxes& form, Text& pdv_id, const QString& tabele, bool avans, bool robdok)
{
    form.small("Izbor PDV prometa", {}, [=, &pdv_id] { pdv_id = uzmi_pdv_id(pdv_id, tabele, avans, robdok); });
}

void vpdvosnovsvi(Boxes& form, AnyTable& osnovi, Row& edited)
{
    form.small("Izbor oslobodjenja na osnovu Clana Zakona", {}, [&] { uzmi_pdv_osnov(osnovi, edited); });
}

void vpdika(Boxes& form, AnyTable& items)
{
    form.small("Nekretnine ?", {}, [&] {
        changeCurrentRow(items, "IKA", [](const QString& ika) { return ika.isEmpty() ? "PDV-RS-OBJ" : ""; });
    });
}
