// The boxes of a return's line, and what must stand in them.
#include "edit_ppppd20.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/sifplac.h"
#include "libs/lookups/sifplac_vro.h"
#include "libs/lookups/vi.h"

EditStavkaPrijave::EditStavkaPrijave(const PPPPD10& header, Odnos odnos)
    : odnos_(odnos)
{
    addRecipient();
    addPaymentCode(header);
    addAmounts();
    addMfp();
}

void EditStavkaPrijave::addRecipient()
{
    auto& radnik = put("Sifra", izbor::radnik.box(row.sifra));
    if (odnos_ == Odnos::vanRadnog)
        radnik.moze_bezsifre();
    radnik.openIf([this] { return isOfWorker_; });
    beside().display([&radnik] { return radnik.name(); }, radnik.nameLength()).shownIf([this] {
        return zahtev == unos;
    });
    choice("Vrsta identifikacije :", row.vi, izbor::vi()).needed();
    beside().box("Identifikacija(ID)", row.id);
    box("Prezime", row.prezime);
    box("Ime", row.ime);
    box("Sifra opstine :", row.ops, izbor::ops);
}

void EditStavkaPrijave::addPaymentCode(const PPPPD10& header)
{
    display(row.katalog, "Katalog");
    if (odnos_ == Odnos::vanRadnog) {
        box("Vrsta primaoca", row.vprim).digits();
        box("Sifra placanja", code_.sifplac, izbor::sifplac_vro{});
        return;
    }
    const auto isOutside = [this] { return row.vprim == "11"; };
    box("Vrsta primaoca", row.vprim, izbor::vprim);
    box("Sifra placanja", code_.sifplac, izbor::sifplac(row.katalog, row.vprim, "12"))
        .shownIf([=] { return !isOutside(); })
        .openIf([=, &header] { return !isOutside() && header.ovp.isEmpty(); });
    box("Sifra placanja", code_.sifplac, izbor::sifplac_vro{}).shownIf(isOutside).openIf(isOutside);
}

void EditStavkaPrijave::addAmounts()
{
    const auto atLeast = [](const Number& number, int least) {
        return [&number, least] { return must(number >= least, "Nedozvoljena vrednost!"); };
    };
    box("Broj dana :", row.brdana).check(atLeast(row.brdana, 0));
    beside().box("Broj sati :", row.sati).check(atLeast(row.sati, 0));
    beside().box("Fond sati :", row.fondsati).check(atLeast(row.fondsati, -1));
    box("Bruto prihod :", row.bruto).picture(amountPicture);
    box("Osnovica za porez :", row.osnpor).picture(amountPicture);
    box("Porez :", row.porez).picture(amountPicture);
    box("Osnovica za dop.", row.osndop).picture(amountPicture);
    box("PIO :", row.pio).picture(amountPicture);
    box("Zdravstvo :", row.zdravstvo).picture(amountPicture);
    box("Nezaposlenost :", row.nezap).picture(amountPicture);
    box("Beneficirani PIO :", row.benepio).picture(amountPicture);
}

void EditStavkaPrijave::addMfp()
{
    column();
    for (int number = 1; number <= 12; ++number) {
        const QString name = "MFP" + QString::number(number);
        Box& mfp = box(name + " :", *row.field(name));
        if (mfp.isNumber())
            mfp.picture(amountPicture);
        else
            mfp.oneOf({"1", ""});
    }
}

void EditStavkaPrijave::init_user()
{
    if (row.vi.isEmpty())
        row.vi = "1";
    row.katalog = "1";
    code_.sifplac = row.ovp + row.ola + row.ben;
    isOfWorker_ = row.sifra.isEmpty() || Open<KAD120>(values().data).find(row.ok, row.sifra);
}

bool EditStavkaPrijave::proveraunosa()
{
    const std::pair<const Text&, const char*> needed[] = {{row.vi, "Neispravna vrsta identifikacije"},
                                                          {row.id, "Neispravna ID broj"},
                                                          {row.ops, "Neispravna opstina"},
                                                          {row.katalog, "Neispravan katalog"},
                                                          {row.vprim, "Neispravna vrsta primaoca"},
                                                          {code_.sifplac, "Neispravna sifra placanja"}};
    for (const auto& [field, message] : needed)
        if (!mustIn(field, !field.isEmpty(), message))
            return false;
    const QString code = code_.sifplac;
    row.ovp = code.left(3);
    row.ola = code.mid(3, 2);
    row.ben = code.mid(5);
    return true;
}
