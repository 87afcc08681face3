// A certificate adds up what was declared for its person.
#include "ppp_po.h"

QStringList PotvrdePPP::preracunaj(const Folder& data, const QString& ok, int godina)
{
    izvestaj.removeAll();
    stavke.removeAll();
    ppp_po.removeAll();

    const QStringList notices = prijavljeniPrihodi(data, ok, godina, ppp_po);
    for (auto& row : ppp_po.rows()) {
        stavke.addUp(row);
        izvestaj.addUp(row);
    }
    return notices;
}

void PotvrdePPP::sumiraj(PPP_PO_IZVESTAJ& person)
{
    for (const auto amount : {&PPP_PO_IZVESTAJ::bruto, &PPP_PO_IZVESTAJ::norma, &PPP_PO_IZVESTAJ::osnpor,
                              &PPP_PO_IZVESTAJ::porez, &PPP_PO_IZVESTAJ::dop_zap, &PPP_PO_IZVESTAJ::dop_pos}) {
        person.*amount = 0;
        for (const auto& line : stavke.range(person.jmbg))
            person.*amount += line.*amount;
    }
    person.store();
}

StampaPotvrdaPPP::StampaPotvrdaPPP(const Folder& data, const QString& ok, const PotvrdePPP& potvrde)
    : izvestaj_(potvrde.izvestaj.again())
    , stavke_(potvrde.stavke.again())
    , firm_(data)
    , vrsta_(data)
    , olaksica_(data)
    , staz_(data)
{
    izvestaj_.setFilter([this] { return bool(izvestaj_.status); });
    firm_.find(ok);
    vrsta_.follow(stavke_, vrsta_.kad620, stavke_.katalog, stavke_.ovp);
    olaksica_.follow(stavke_, olaksica_.kad630, stavke_.katalog, stavke_.ola);
    staz_.follow(stavke_, staz_.kad640, stavke_.katalog, stavke_.ben);
}

report::Data StampaPotvrdaPPP::data(int godina, QDate eDatum)
{
    report::Data data(izvestaj_);
    data.lines("STAVKE", stavke_, izvestaj_.jmbg).with(firm_).with(vrsta_).with(olaksica_).with(staz_);
    return data.value("zgodina", godina).value("eDatum", eDatum);
}
