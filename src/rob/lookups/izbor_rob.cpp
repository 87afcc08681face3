// What the pickers of the lists for goods documents show.
#include "izbor_rob.h"
#include "article_search.h"

static QString nameOfArticle(const QString& sifra)
{
    Open<ROB120> articles(values().data);
    return articles.find(values().zok, sifra) ? QString(articles.naziv) : QString();
}

static Codes packaging(const Text& code, const Text& name)
{
    return codesByWords(code, name).mustExist().fills([&name](Row& row, Entered how, bool isNewRow) {
        if (isNewRow || how != Entered::typed)
            copyFields(row, name.row(), {"NAZIV"});
    });
}

static Codes workOrders(SAS610& t, const QString& org)
{
    const auto product = [&t] { return nameOfArticle(t.sifra); };
    return Codes(t.brdok, "Broj")
        .column(t.brnorm, "Normat.")
        .column(t.dpp, "Datum")
        .column("PROIZVOD", product)
        .shownAs(product, 35)
        .within(org);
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

Lookup<KUV130> izbor::ext_sifraart(const Given& partner, const Given& artikal)
{
    return {"Izbor externe sifre", [partner, artikal](KUV130& t) {
                Codes codes = codesByWords(t.sifraart, t.ext_opis);
                codes.columns = {{t.sifraart, "Ext.Sifra"}, {t.ext_opis, "Ext.Opis"}, {t.sifra, "sifra"}};
                return codes.column("naziv", [&t] { return nameOfArticle(t.sifra); })
                    .within(QString(partner), QString(artikal))
                    .unordered()
                    .whole()
                    .mustExist();
            }};
}

std::vector<Option> izbor::combobox_org()
{
    std::vector<Option> options;
    Open<ROB100> units(values().data);
    for (auto& unit : units.range(values().zok))
        options.push_back(
            {unit.org.value(), unit.org + "  " + unit.naziv + (unit.mesto.isEmpty() ? "" : ", " + unit.mesto)});
    return options;
}

const Lookup<AMB120> izbor::ambalaza("Izbor sifre", [](AMB120& t) { return packaging(t.sifamb, t.naziv); });

const Lookup<AM120> izbor::amb("Izbor sifre", [](AM120& t) { return packaging(t.sifamb, t.naziv); });

Lookup<SAS130> izbor::normativ(const Given& artikal)
{
    return {"Izbor normativa",
            [artikal](SAS130& t) { return Codes(t.brnorm, "Broj").name(t.opis, "OPIS").withinIfAny(artikal); }};
}

Lookup<SAS610> izbor::rad_nalog(const Given& org)
{
    return {"Izbor radnog naloga", [org](SAS610& t) { return workOrders(t, org); }};
}

Lookup<SAS610> izbor::rn(const Given& org, const Given& artikal)
{
    return {"Izbor radnog naloga", [org, artikal](SAS610& t) {
                const auto makesIt = [&t, artikal] { return t.sifra.startsWith(QString(artikal)); };
                Codes codes = workOrders(t, org);
                codes.isValid = [&t, makesIt] { return makesIt() || t.status.isEmpty(); };
                return codes.checkTyped([&t, makesIt] {
                    return must(makesIt(), "Nije odgovarajuci artikal!") &&
                           must(t.status.isEmpty(), "Zatvoren radni nalog!");
                });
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

const Lookup<DOKTORI> izbor::doktor("Izbor DOKTORA",
                                    [](DOKTORI& t) { return Codes(t.sifdok, "sifra").person(t.ime, t.prezime); });

const Lookup<PACIJENT> izbor::pacijent("Izbor pacijenta",
                                       [](PACIJENT& t) { return Codes(t.sifra, "sifra").person(t.ime, t.prezime); });

const Lookup<USLUGE> izbor::usluga("Izbor usluge",
                                   [](USLUGE& t) { return Codes(t.sifusl, "sifra").name(t.opis, "opis"); });
