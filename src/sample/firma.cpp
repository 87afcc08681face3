// The sample firm and its sectors.
#include "maticni/firme.h"
#include "sample.h"
#include "schema/maticni.h"

void addFirm(const Sample& sample)
{
    F130 firm;
    firm.ok = sample.ok;
    firm.poslgodina = sample.month(1).year();
    firm.naziv1 = "Primer d.o.o.";
    firm.nadimak = "PRIMER";
    firm.ptt = "11000";
    firm.mesto = "Beograd";
    firm.ulica = "Ulica lipa 1";
    firm.ops = "016";
    firm.pib = "100000090";
    firm.matbroj = "07012345";
    firm.sifradel = "6201";
    firm.telefon = "011 555 0100";
    firm.email = "uprava@primer.example";
    firm.odlice = "Vesna Direktorović";
    firm.oo = "01";
    firm.no = "3";
    firm.ziroracun = accountAt("160", 1234567);
    firm.nazivbank = firm.banka = "Banca Intesa";
    Open<F130> firms(sample.data());
    otvoriFirmu(sample.data(), firms, firm);

    Open<KAD100> sector(sample.data());
    sector.ok = sample.ok;
    sector.sector = "002";
    sector.naziv = "Proizvodnja";
    sector.ops = firm.ops;
    sector.append();
}
