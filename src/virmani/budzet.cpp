// The proposed budget codes, and their places in an order.
#include "budzet.h"
#include "schema/virmani.h"

Budzet::Budzet()
{
    zfunkcija = "820";
    zProgram_bu = "1202";
    zprojekat = "0010";
    zizvor = "01";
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
