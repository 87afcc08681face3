// The proposed budget codes, and their places in an order.
#include "budzet.h"
#include "schema/obracuni.h"
#include "schema/virmani.h"

Budzet::Budzet()
{
    zfunkcija = "820";
    zProgram_bu = "1202";
    zprojekat = "0010";
    zizvor = "01";
}

void Budzet::propose(const LD800& firm)
{
    const std::pair<Text&, const Text&> codes[] = {
        {zfunkcija, firm.funkcija}, {zProgram_bu, firm.program}, {zprojekat, firm.projekat}, {zizvor, firm.izvor}};
    for (const auto& [code, own] : codes)
        if (!own.isEmpty())
            code = own;
}

QString Budzet::zbatch_id() const
{
    return QString::number(znalog.toInt()).rightJustified(6, '0');
}

void Budzet::classify(VIRMANI& order) const
{
    order.funkcija = zfunkcija;
    order.program = zProgram_bu;
    order.projekat = zprojekat;
    order.izvor = zizvor;
    order.batch_id = zbatch_id();
    order.jbkjs = zjbkjs;
    order.datsys = today;
    order.datum = zdatplac;
}
