// Finds the contract that a typed number names, or lets the user pick one of the partner's.
#include "ugovor.h"
#include "libs/dialogs/door.h"
#include "libs/lookups/codes.h"

namespace
{

QString brojUgovora(const U050& t)
{
    QStringList parts{t.tip_prod, t.org, QString::number(t.brdok.toInt()), t.godina};
    if (t.tip_prod == "55" && t.rbrug != 0)
        parts += QString::number(t.rbrug.toInt());
    if (t.tip_prod != "55" && !t.saradnik.isEmpty())
        parts += t.saradnik;
    return parts.join('-');
}

/// A contract, and the fields that both kinds of lines have for it.
struct ContractLink {
    Text &broj, &partner, &unit, &firm;
    Open<U050> contract{values().data};

    bool clear()
    {
        broj.clear();
        firm.clear();
        return true;
    }

    bool find(const U050& parts)
    {
        contract.setOrder(contract.u052);
        return contract.find(parts.org, parts.tip_prod, parts.brdok, parts.rbrug, parts.godina, parts.saradnik);
    }

    bool take()
    {
        if (!must(contract.isOn(), "Ugovor sa tim brojem ne postoji") ||
            !must(partner.isEmpty() || partner == contract.kom, "Ugovor ne pripada izabranom komitentu"))
            return false;
        firm = contract.ok;
        partner = contract.kom;
        unit = contract.org;
        return true;
    }

    /// `also` is one more field that follows from a picked contract.
    bool pick(const std::function<void()>& also)
    {
        contract.setOrder(contract.u053);
        unit.isEmpty() ? contract.setRange(partner) : contract.setRange(partner, unit);
        Open<ROB100> units(values().data);
        units.follow(contract, units.rob100, contract.ok, contract.org);
        const bool isChosen = UzmiSifru("Izbor racuna", contract,
                                        {{contract.org, "RJ"},
                                         {units.naziv, "Naziv"},
                                         {"Racun", [this] { return brojUgovora(contract); }},
                                         {contract.datdok, "Datum"},
                                         {contract.izn_ugovor, "Iznos racuna"},
                                         {contract.izn_rate, "Iznos rate"},
                                         {contract.broj_rata, "Br.rata"}});
        clear();
        if (isChosen && contract.isOn()) {
            broj = brojUgovora(contract);
            firm = contract.ok;
            also();
        }
        return isChosen;
    }
};

} // namespace

Box& class_ugovor(Boxes& form, const QString& label, Text& broj, F620& line, const RasturiPbr& rasturi,
                  const KontaKupaca& konta)
{
    return form.box(label, broj).check([&broj, &line, rasturi, konta] {
        ContractLink link{broj, line.sifra, line.rj, line.ok_u};
        if (broj.isEmpty() || line.kod == 1 || line.kod == 2)
            return link.clear();
        U050 parts;
        if (!must(rasturi(broj, parts), "Pogresan broj ugovora"))
            return false;
        if (!link.find(parts) && !line.sifra.isEmpty())
            return link.pick([&line] { line.ft.clear(); });
        if (!link.take())
            return false;
        line.konto = parts.tip_prod == "77" ? konta.zKontoKupci : konta.zKontoKupciFL;
        line.ft = parts.tip_prod == "77" ? "1" : "";
        return true;
    });
}

Box& class_ugovor2(Boxes& form, const QString& label, Text& broj, NAP520& line, const RasturiPbr& rasturi)
{
    return form.box(label, broj).check([&broj, &line, rasturi] {
        ContractLink link{broj, line.uvoz_kom, line.uvoz_org, line.uvoz_ok_u};
        if (broj.isEmpty())
            return link.clear();
        if (U050 parts; rasturi(broj, parts)) {
            link.find(parts);
            return link.take();
        }
        return line.uvoz_kom.isEmpty() ? link.clear() : link.pick([&] { line.uvoz_org = link.contract.org; });
    });
}
