// What the pickers of partners, accounts and the other lists of the finance show.
#include "izbor_fin.h"
#include "libs/dialogs/input.h"
#include "libs/lookups/codes.h"
#include "libs/lookups/in_place.h"
#include "platform/tables/work_table.h"
#include "platform/text/dates.h"

static std::optional<QString> findPartner(Tag F110::*by, const QString& prompt, int length)
{
    QString number;
    if (!InputPar(prompt, number, length) || number.trimmed().isEmpty())
        return {};
    Open<F110> partners(values().data);
    partners.setOrder(partners.*by);
    if (partners.find(values().zok, number.trimmed().toUpper()))
        return QString(partners.sifra);
    inform("NE POSTOJI !", "Informacija");
    return {};
}

static QString nameOfAccount(const QString& konto)
{
    Open<F100> accounts(values().data);
    return accounts.find(values().zok, konto) ? QString(accounts.naziv1) : QString();
}

static Codes analytics(const Text& code, const QString& header, const Text& name)
{
    return Codes(code, header).name(name, "opis").nameIf(Codes::noDigitFirst).words(0).zerosAndNines().mustExist();
}

template <class Contract> static Codes contracts(Contract& t)
{
    return Codes(t.brugovora, "Broj ugovora")
        .column(t.datumugo, "Datum ugo")
        .shownAs([&t] { return dateText(t.datumugo); }, 10)
        .whole()
        .mustExist();
}

const Lookup<F110> izbor::partner("Izbor poslovnog partnera", [](F110& t) {
    return Codes(t.sifra, "sifra")
        .name(t.naziv1)
        .column(t.vlasnik, "vlasnik")
        .column(t.mesto, "MESTO")
        .column(t.pib, "PIB")
        .column(t.matbroj, "Mat.broj")
        .line(racuniPartnera(t.sifra))
        .searchedIn([&t] {
            return QStringList{t.naziv1, t.vlasnik, t.mesto}.join(' ');
        })
        .nameIf(Codes::noDigitFirst)
        .words(2)
        .zerosAndNines()
        .mustExist()
        .search({Qt::Key_F7, "(F7) Pretraga po PIB-u", "Pretraga podataka po PIB-u",
                 [] { return findPartner(&F110::f112, "Unesite PIB :", 13); }})
        .search({Qt::Key_F8, "(F8) Pretraga po maticnom broju", "Pretraga podataka po maticnom broju",
                 [] { return findPartner(&F110::f111, "Unesite maticni broj :", 15); }})
        .inPlace({.form = "novi_partner",
                  .caption = "UNOS NOVOG POSLOVNOG PARTNERA",
                  .job = "PARTNER",
                  .numeracija = numeracija(values().intsys.pp_auto),
                  .taken = "POKUSAJ OTVARANJA DUPLE SIFRE\nPREKIDAM OPERACIJU ",
                  .completes = [](Row& row) { static_cast<F110&>(row).tip = "A"; },
                  .novi = {"(F5) Novi poslovni partner", "Unos novog poslovnog partnera"},
                  .ispravka = {"(F6) Azuriranje podataka", "Azuriranje podataka o poslovnom partneru"},
                  .whenEmpty = "Prazna sifra, ispravka nije moguca!"});
});

const Lookup<F100> izbor::konto("Izbor konta", [](F100& t) {
    return Codes(t.konto, "konto")
        .name(t.naziv1)
        .column(t.tipanal, "tip")
        .nameIf(Codes::noDigitFirst)
        .words(4)
        .mustExist()
        .refusedIf([&t] { return QString(t.konto).contains('.'); }, "Nemoguc izbor! Pokusajte ponovo")
        .inPlace({.form = "novi_konto",
                  .caption = "UNOS NOVOG KONTA",
                  .job = "KONTO",
                  .numeracija = {},
                  .taken = "POKUSAJ OTVARANJA DUPLOG KONTA\nPREKINITE OPERACIJU ",
                  .novi = {"(F5) Novi konto", "Unos novog konta"},
                  .ispravka = {"(F6) Azuriranje podataka", "Azuriranje podataka o kontu"}});
});

const Lookup<OS110> izbor::os("Izbor osnovnog sredstva", [](OS110& t) {
    return Codes(t.sifra, "sifra")
        .name(t.naziv)
        .nameIf(Codes::noDigitFirst)
        .words(0)
        .mustExist()
        .inPlace({.form = "novi_osa",
                  .caption = "UNOS NOVOG OSNOVNOG SREDSTVA",
                  .job = "OSA",
                  .numeracija = numeracija(values().intsys.os_auto),
                  .novi = {"(F5) Novo osnovno sredstvo", "Unos novog osnovnog sredstva"},
                  .ispravka = {"(F6) Ispravka podataka", "Azuriranje podataka o osnovnom sredstvu"}});
});

const Lookup<F150> izbor::podanalitika("Izbor podanalitike", [](F150& t) {
    return analytics(t.sifra2, "sifra", t.naziv)
        .inPlace({.form = "novi_podanalitika", .caption = "UNOS NOVE POMOCNE ANALITIKE"});
});

const Lookup<F160> izbor::mt("Izbor mesta troska", [](F160& t) {
    return analytics(t.mt, "mt", t.naziv).inPlace({.form = "novi_mt", .caption = "UNOS NOVOG MESTA TROSKA"});
});

Lookup<F100A> izbor::kontoa(const Given& konto)
{
    return {"Izbor posebne analitike", [konto](F100A& t) {
                return analytics(t.kontoa, "sifra", t.naziv)
                    .within(QString(konto))
                    .inPlace({.form = "novi_posebna", .caption = "UNOS NOVE POSEBNE ANALITIKE"});
            }};
}

const Lookup<OS130> izbor::ag("Izbor knjigovodstvene amortizacione grupe", [](OS130& t) {
    return Codes(t.ag, "Grupa").name(t.naziv).column(t.stopa, "Stopa(%)").nameIf(Codes::never);
});

const Lookup<OS140> izbor::agp("Izbor poreske amortizacione grupe", [](OS140& t) {
    return Codes(t.agp, "Grupa").name(t.naziv).column(t.stopa, "Stopa(%)").nameIf(Codes::never);
});

const Lookup<F140> izbor::drzava("Izbor drzave", [](F140& t) { return Codes(t.drzava, "drzava").name(t.naziv); });

const Lookup<F110G> izbor::grupa_part("Izbor grupe partnera", [](F110G& t) {
    return Codes(t.grupa, "Grupa").name(t.naziv).nameIf(Codes::never).mustExist().emptiedByEscape();
});

Lookup<PROD> izbor::prod(const Given& partner)
{
    return {"Izbor prodavnice", [partner](PROD& t) {
                return Codes(t.sifprod, "Sifra")
                    .within(QString(partner))
                    .name(t.nazprod, "NAZIV")
                    .column(t.mesprod, "MESTO")
                    .column(t.uliprod, "ULICA")
                    .searchedIn([&t] { return t.nazprod + "\n" + t.mesprod; })
                    .mustExist()
                    .emptiedByEscape();
            }};
}

Lookup<F110UG> izbor::brugovora_prodaja(const Given& partner)
{
    return {"Izbor ugovora", [partner](F110UG& t) { return contracts(t).withinIfAny(partner).unordered(); }};
}

Lookup<RFZO010> izbor::brugovora(const Given& owner)
{
    return {"Izbor ugovora",
            [owner](RFZO010& t) { return contracts(t).column(t.kpp, "KPP").within(QString(owner)).unordered(); }};
}

const Lookup<F320> izbor::posao("Izbor promene", [](F320& t) {
    return Codes(t.posao, "Promena")
        .name(t.opis, "Opis promene")
        .column(t.konto1, "Konto")
        .column("Opis konta", [&t] { return nameOfAccount(t.konto1); })
        .column(t.konto2, "Par. konto");
});

const Lookup<F120> izbor::vd("Izbor grupe naloga", [](F120& t) { return Codes(t.vd, "VD").name(t.naziv); });

const Lookup<PK100> izbor::tipunosa("Izbor grupe naloga",
                                    [](PK100& t) { return Codes(t.tipunosa, "TIPUNOSA").name(t.opis, "opis"); });

const Lookup<F170> izbor::kpp("Izbor KPP", [](F170& t) { return Codes(t.kpp, "KPP").name(t.naziv); });

Lookup<PK100> izbor::pazara()
{
    Lookup<PK100> takings("Izbor", [](PK100& t) { return tipunosa.codes(t).whole(); });
    takings.open = [] {
        auto kinds = std::make_unique<Work<PK100>>();
        kinds->rowFor("21")->opis = "PAZAR - GOTOVINA";
        kinds->rowFor("22")->opis = "PAZAR - CEKOVI";
        kinds->rowFor("23")->opis = "PAZAR - KARTICE";
        kinds->rowFor("24")->opis = "PAZAR - VIRMANI";
        return kinds;
    };
    return takings;
}

const Lookup<PDV110> izbor::obr_period("Izbor obracunskog perioda", [](PDV110& t) {
    return Codes(t.obr_period, "obr_period")
        .column(t.period_od, "period od")
        .column(t.period_do, "period do")
        .shownAs([&t] { return dateText(t.period_od) + " - " + dateText(t.period_do); }, 23);
});

const Lookup<TABELAKAT> izbor::pdvkat("Izbor PDV kategorije",
                                      [](TABELAKAT& t) { return Codes(t.pdv_kat, "PDV KAT").whole(); });
