// Joins partners and their contact persons.
#include "imenik.h"

bool INFO_KURSOR::mentions(const Words& words) const
{
    return std::ranges::any_of(std::array{&naziv1, &ime, &prezime, &nickname},
                               [&](const Text* name) { return words.areIn(*name); });
}

void imenikPartnera(Work<INFO_KURSOR>& rows, const Folder& data, const QString& ok)
{
    Open<F110> partners(data);
    Open<F110KO> persons(data);
    rows.fill(partners.range(ok));
    partners.follow(persons, partners.f110, persons.ok, persons.sifra);
    rows.fill(persons.range(ok), [&] {
        rows.take(partners);
        rows.fax1 = persons.fax;
        rows.izvor = "*";
    });
}
