// What the pickers of the payroll's lists show.
#include "izbor.h"
#include "codes.h"
#include "libs/forms/form_name.h"
#include "libs/session/kod_dekod.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/putni_nalozi.h"
#include "schema/system.h"

const Lookup<KAD120> izbor::radnik("Izbor radnika",
                                   [](KAD120& t) { return Codes(t.sifra, "sifra").person(t.ime, t.prezime); });

const Lookup<KAD920> izbor::saradnik("Izbor saradnika",
                                     [](KAD920& t) { return Codes(t.sifra, "sifra").person(t.ime, t.prezime); });

const Lookup<F130> izbor::ok("Izbor firme za rad", [](F130& t) {
    return Codes(t.ok, "firma")
        .name(t.naziv1)
        .column(t.mesto, "MESTO")
        .column(t.poslgodina, "Godina")
        .column(t.pib, "PIB")
        .whole()
        .novaFirma([&t] { openForm("novi_firma", t); });
});

// --- where people live and work ------------------------------------------------------------------------------

const Lookup<KAD250> izbor::ops("Izbor Opstine", [](KAD250& t) { return Codes(t.ops, "OPS").name(t.naziv).words(0); });

const Lookup<KAD270> izbor::filijala("Izbor Filijale",
                                     [](KAD270& t) { return Codes(t.filijala, "filijala").name(t.naziv).words(0); });

const Lookup<KAD100> izbor::sector("Izbor Sektora", [](KAD100& t) { return Codes(t.sector, "Sektor").name(t.naziv); });

const Lookup<KAD070> izbor::cc("Izbor Obracunskog mesta", [](KAD070& t) { return Codes(t.cc, "sifra").name(t.naziv); });

// --- pay, and what is taken off it ---------------------------------------------------------------------------

const Lookup<KAD650> izbor::vprim("Izbor Vrste primaoca",
                                  [](KAD650& t) { return Codes(t.vprim, "VPRIM").name(t.naziv, "OPIS").whole(); });

const Lookup<KAD410> izbor::vpd("Izbor TARIFE", [](KAD410& t) {
    return Codes(t.vpd, "VPD").name(t.naziv).column(t.zstopa, "zbirno(%)").onlyIf([&t] { return t.status.isEmpty(); });
});

const Lookup<KAD430> izbor::sifdop("Izbor doprinosa", [](KAD430& t) {
    return Codes(t.sifdop, "SIF.DOPR.").name(t.naziv).column(t.nateret, "NA TERET");
});

const Lookup<KAD240> izbor::vob("Izbor VRSTE OBUSTAVE",
                                [](KAD240& t) { return Codes(t.vob, "SIF.VOB.").name(t.naziv).whole(); });

const Lookup<LD820> izbor::vispl("Izbor vrste primanja", [](LD820& t) {
    return Codes(t.sif, "sifra").column(t.sifplac, "sif.plac").name(t.opis, "opis");
});

Lookup<KRE220> izbor::kreditor(const Given& vob)
{
    return {"Izbor", [vob](KRE220& t) {
                const QString kind = vob;
                const char* header = kind == "KRE"   ? "kreditor"
                                     : kind == "SDP" ? "mesna zajednica"
                                     : kind == "SIN" ? "sindikat"
                                                     : "poverilac";
                return Codes(t.kreditor, header)
                    .within(kind)
                    .name(t.naziv)
                    .column(t.mesto, "mesto")
                    .column(t.tr, "Tekuci racun")
                    .mustExist();
            }};
}

Lookup<KRE240> izbor::partija(const Given& radnik)
{
    return {"Izbor kredita", [radnik](KRE240& t) {
                auto creditor = std::make_shared<Open<KRE220>>(values().data);
                const auto name = [creditor, &t] {
                    return creditor->find(t.ok, t.vob, t.kreditor) ? QString(creditor->naziv) : QString();
                };
                return Codes(t.partija, "PARTIJA")
                    .within("KRE", QString(radnik))
                    .column(t.kreditor, "KREDITOR")
                    .column("NAZIV", name)
                    .column(t.datkredita, "Datum kredita")
                    .column(t.iznos, "Iznos")
                    .column(t.valuta, "Valuta")
                    .column(t.rata, "Rata")
                    .shownAs(name, creditor->naziv.width())
                    .whole()
                    .ambiguous();
            }};
}

// --- money ---------------------------------------------------------------------------------------------------

const Lookup<KAD290> izbor::banka("Izbor banke", [](KAD290& t) {
    return Codes(t.sifbank, "SIF.BANKE").name(t.naziv).column(t.ziroracun, "TEKUCI RACUN").words(0);
});

const Lookup<KURS100> izbor::valuta("Izbor valute", [](KURS100& t) {
    return Codes(t.sifvalute, "valuta").name(t.naziv).column(t.drzava, "drzava").mustExist();
});

// --- travel --------------------------------------------------------------------------------------------------

const Lookup<TRA110> izbor::sifrar("Izbor Relaciju", [](TRA110& t) {
    return Codes(t.sifrar, "Sifra").name(t.relacija, "Relacija").column(t.cena, "Cena").digits();
});

const Lookup<TRA120> izbor::vozilo("Izbor vozila", [](TRA120& t) {
    return Codes(t.sifvoz, "sifra").column(t.brreg, "reg.br").name(t.naziv).searchedIn([&t] {
        return t.brreg + t.naziv;
    });
});

// --- menus ---------------------------------------------------------------------------------------------------

const Lookup<SYS100> izbor::id_apl("Izbor aplikacije", [](SYS100& t) {
    const auto name = [&t] { return unscrambled(t.naziv); };
    return Codes(t.id_apl, "Aplikacija", unscrambled, scrambledId).column("naziv", name).shownAs(name, 30).whole();
});

Lookup<STAVKE> izbor::stavka(const Given& id_apl)
{
    return {
        "Izbor komande", [id_apl](STAVKE& t) {
            return Codes(t.stavka, "Sif").within(QString(id_apl)).name(t.naslov, "Naslov").column(t.komanda, "Komanda");
        }};
}
