// The sample's single payments with a tax form of their own: one of each kind.
#include "statutory_forms/opj.h"
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/maticni.h"

namespace
{

const QString opjRecipient = workerCode(801);

void addOpjRecipient(const Sample& sample)
{
    Open<KAD920> person(sample.data());
    person.ok = sample.ok;
    person.sifra = opjRecipient;
    person.ime = "Radoslav";
    person.prezime = "Vučković";
    person.vi = "1";
    person.jmbg = "1503975710020";
    person.mesto = "Beograd";
    person.adresa = "Ulica breza 12";
    person.ops = "016";
    person.append();
}

template <class Type, class Fill> void addOpj(const Sample& sample, int ago, Fill fill)
{
    Open<Type> row(sample.data());
    row.ok = sample.ok;
    row.datdok = sample.month(ago).addDays(14);
    fill(row);
    grossUp(row);
    row.append();
}

void addOpjCodes(const Sample& sample)
{
    Open<OPJ000> code(sample.data());
    const char* const codes[][4] = {{"1", "Primanja iznad neoporezivih iznosa", "OPJ-1", "5290"},
                                    {"3", "Kamate i dividende", "OPJ-3", "5620"},
                                    {"4", "Zakup pokretnih stvari", "OPJ-4", "5250"},
                                    {"6", "Ugovori o delu", "OPJ-6", "5220"}};
    for (const auto& [sifra, opis, opj, konto] : codes) {
        code.ok = sample.ok;
        code.sifra = sifra;
        code.opis = opis;
        code.opj = opj;
        code.kontotr = konto;
        code.append();
    }
}

} // namespace

void addOpjForms(const Sample& sample)
{
    tables::Change change(OPJ000::pathIn(sample.data()));
    addOpjRecipient(sample);
    addOpjCodes(sample);
    addOpj<OPJ001>(sample, 1, [&](OPJ001& row) {
        row.godina = sample.month(1).year();
        row.mesec = sample.month(1).toString("MM");
        row.procpor = 10;
        row.brlica7 = 1;
        row.neopor7 = 27000;
        row.iznos7 = 45000;
    });
    addOpj<OPJ003>(sample, 4, [](OPJ003& row) {
        row.sifra = opjRecipient;
        row.vrsta = "3003";
        row.iznos1 = 51000;
        row.trosk1 = 25;
        row.por1 = 20;
    });
    addOpj<OPJ004>(sample, 3, [](OPJ004& row) {
        row.sifra = opjRecipient;
        row.iznos1 = 25200;
        row.trosk1 = row.por1 = 20;
    });
    addOpj<OPJ006>(sample, 2, [](OPJ006& row) {
        row.sifra = opjRecipient;
        row.vrsta = "6001";
        row.iznos = 40000;
        row.proctros = row.procpor = 20;
        row.procpio1 = 24;
        row.proczdr1 = 10.3;
    });
    change.commit();
}
