// The PPP form is the year's declared incomes by person, in its two parts.
#include "ppp.h"
#include "platform/text/numbers.h"
#include "prijavljeni_prihodi.h"
#include <QSet>

ObrazacPPP::ObrazacPPP(const Folder& data, const QString& ok, int godina)
    : data_(data)
    , ok_(ok)
    , godina_(godina)
{
    Work<PPP_PO> declared;
    notices = prijavljeniPrihodi(data, ok, godina, declared);
    QSet<QString> persons;
    for (auto& income : declared.rows()) {
        add(income);
        if (!income.jmbg.isEmpty())
            persons << income.jmbg;
    }
    imagi = int(persons.size());
    if (!rows.find(int(PPP1::deo3)))
        addEmptyPart3();
}

void ObrazacPPP::add(const PPP_PO& income)
{
    const int part = income.ro == "1" ? PPP1::deo2 : PPP1::deo3;
    auto person = rows.rowFor(part, income.jmbg);
    if (person.isNew()) {
        person->sifra = income.sifra;
        person->ime = income.ime;
        person->prezime = income.prezime;
        person->mesto = income.mesto;
        person->adresa = income.adresa;
    }
    person->prihod += income.osnpor;
    person->porez += income.porez;
    person->dop_pio += income.pio_zap;
    person->dop_zdr += income.zdr_zap;
    person->dop_nez += income.nez_zap;
}

/// The part is printed all the same.
void ObrazacPPP::addEmptyPart3()
{
    PPP1 row;
    row.obrazac = PPP1::deo3;
    row.dodatak = "*";
    for (int i = 0; i < 6; ++i)
        rows.newRow(row);
}

void ObrazacPPP::roundToDinars()
{
    for (auto& row : rows.rows()) {
        for (Number* amount : {&row.prihod, &row.porez, &row.dop_pio, &row.dop_zdr, &row.dop_nez})
            *amount = ROUND(*amount, 0);
        row.store();
    }
}
