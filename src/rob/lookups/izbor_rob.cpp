// What the pickers of these lists show.
#include "izbor_rob.h"
#include "libs/lookups/codes.h"

static QString nameOfArticle(const QString& sifra)
{
    Open<ROB120> articles(values().data);
    return articles.find(values().zok, sifra) ? QString(articles.naziv) : QString();
}

static Codes packaging(const Text& code, const Text& name)
{
    return Codes(code, "sifra")
        .name(name)
        .searchedIn([&] { return QString(code).leftJustified(code.width()) + QString(name); })
        .nameIf(Codes::notAllDigits)
        .words(4)
        .zerosAndNines()
        .mustExist()
        .fills([&name](Row& row) {
            if (Field* naziv = row.field(u"NAZIV"))
                naziv->set(name.value());
        });
}

const Lookup<ROB100> izbor::org("Izbor radne jedinice", [](ROB100& t) {
    return Codes(t.org, "RJ").name(t.naziv).column(t.tip, "TIP").column(t.mesto, "MESTO").column(t.ulica, "ADRESA");
});

const Lookup<ROB100G> izbor::grupa("Izbor grupe", [](ROB100G& t) {
    return Codes(t.grupa, "Grupa").name(t.naziv).nameIf(Codes::never).mustExist();
});

const Lookup<ROB110G> izbor::grupa_art("Izbor grupe", [](ROB110G& t) {
    return Codes(t.grupa, "Grupa").name(t.naziv).nameIf(Codes::never);
});

const Lookup<FAK170> izbor::tarifa("Izbor PORESKE TARIFE", [](FAK170& t) {
    return Codes(t.tarifa, "TARIFA")
        .name(t.opis, "OPIS")
        .column(t.porez, "STOPA(%)")
        .column(t.datumdo, "Do datuma")
        .column(t.datumod, "Od datuma")
        .onlyWith([&t] { return t.porez == 0 || (t.aktivna && (t.tip == "1" || t.tip == "2")); })
        .fills([&t](Row& row) {
            if (Field* rate = row.field(u"ZSTOPA"))
                rate->set(t.porez.value());
        });
});

const Lookup<ROB130> izbor::vp("Izbor vrste dokumenta",
                               [](ROB130& t) { return Codes(t.vp, "VP").name(t.opis, "OPIS"); });

const Lookup<CEN110> izbor::cenovnik("Izbor cenovnika", [](CEN110& t) {
    return Codes(t.sifcen, "sifra").name(t.naziv).whole().onlyWith([&t] { return !t.neaktivan; });
});

const Lookup<ROB140> izbor::prodavac("Izbor prodavca", [](ROB140& t) {
    return Codes(t.prodavac, "Sifra").name(t.naziv, "NAZIV").byName().mustExist();
});

const Lookup<PARITET> izbor::paritet("Izbor pariteta", [](PARITET& t) {
    return Codes(t.parity, "Paritet").name(t.opis, "OPIS").whole();
});

const Lookup<AMB120> izbor::ambalaza("Izbor sifre", [](AMB120& t) { return packaging(t.sifamb, t.naziv); });

const Lookup<AM120> izbor::amb("Izbor sifre", [](AM120& t) { return packaging(t.sifamb, t.naziv); });

Lookup<SAS130> izbor::normativ(const Given& artikal)
{
    return {"Izbor normativa",
            [artikal](SAS130& t) { return Codes(t.brnorm, "Broj").name(t.opis, "OPIS").within(QString(artikal)); }};
}

Lookup<SAS610> izbor::rad_nalog(const Given& org)
{
    return {"Izbor radnog naloga", [org](SAS610& t) {
                return Codes(t.brdok, "Broj")
                    .column(t.brnorm, "Normat.")
                    .column(t.dpp, "Datum")
                    .column("PROIZVOD", [&t] { return nameOfArticle(t.sifra); })
                    .within(QString(org));
            }};
}

Lookup<SAS620> izbor::operacija(const Given& org, const Number& nalog)
{
    return {"Izbor operacije", [org, &nalog](SAS620& t) {
                return Codes(t.poz, "Poz.")
                    .name(t.naziv, "Naziv")
                    .column(t.jm, "JM")
                    .column(t.kol, "Kol")
                    .within(QString(org), nalog.toInt());
            }};
}

const Lookup<DOKTORI> izbor::doktor("Izbor DOKTORA", [](DOKTORI& t) {
    return Codes(t.sifdok, "sifra").name(t.ime, "IME").column(t.prezime, "PREZIME");
});

const Lookup<PACIJENT> izbor::pacijent("Izbor pacijenta", [](PACIJENT& t) {
    return Codes(t.sifra, "sifra").name(t.ime, "ime").column(t.prezime, "prezime").searchedIn([&t] {
        return QStringList{t.ime, t.prezime}.join('\n');
    });
});

const Lookup<USLUGE> izbor::usluga("Izbor usluge",
                                   [](USLUGE& t) { return Codes(t.sifusl, "sifra").name(t.opis, "opis"); });
