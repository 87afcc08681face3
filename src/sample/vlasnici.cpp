// The sample's owner with the decisions by which she pays, and a worker's contract.
#include "other_incomes/prevoz.h"
#include "sample.h"
#include "schema/other_incomes.h"

void addOwner(const Sample& sample)
{
    const QString year = sample.month(1).toString("yyyy");
    Open<VLA120> owner(sample.data());
    owner.ok = sample.ok;
    owner.sifra = workerCode(1);
    owner.ime = "Vesna";
    owner.prezime = "Direktorović";
    owner.jmbg = "2106972715018";
    owner.ops = "016";
    owner.adresa = "Ulica lipa 3";
    owner.resenje1 = "433-11/" + year;
    owner.iznos1 = 12480;
    owner.tr1 = "840-721313843-74";
    owner.iznoszdrav = 5356;
    owner.trzdrav = "840-721323843-47";
    owner.iznosnezap = 390;
    owner.trnezap = "840-721331843-06";
    owner.resenje2 = "431-27/" + year;
    owner.iznos2 = 5200;
    owner.tr2 = "840-711111843-52";
    owner.kb = "97";
    owner.os_pl = "253";
    owner.append();
}

void addContract(const Sample& sample)
{
    Open<LD850> contract(sample.data());
    contract.ok = sample.ok;
    contract.ovp = ovpPrevoza;
    contract.sifra = workerCode(1);
    contract.datdok = sample.month(6);
    contract.ugovor = "14/" + sample.month(6).toString("yyyy");
    contract.iznos = 5600;
    contract.tipug = 1;
    contract.aktivan = true;
    contract.append();
}
