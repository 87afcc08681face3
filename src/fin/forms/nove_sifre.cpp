// The small forms in which the boxes of finance add and correct their codes.
#include "fin/lookups/izbor_fin.h"
#include "fin/lookups/nova_sifra.h"
#include "libs/lookups/in_place.h"
#include "libs/lookups/period.h"

namespace
{

/// A code, or the digits with which it shall begin, and a name.
template <class Type, Text Type::*code> struct NovaAnalitika : EditForm<Type> {
    NovaAnalitika()
    {
        this->box(std::is_same_v<Type, F160> ? "Sifra" : "Šifra :", this->row.*code).digits();
        this->box("Naziv :", this->row.naziv);
    }
};
using NovaPodanalitika = NovaAnalitika<F150, &F150::sifra2>;
using NovaPosebna = NovaAnalitika<F100A, &F100A::kontoa>;
using NovoMestoTroska = NovaAnalitika<F160, &F160::mt>;

struct NoviKonto : EditForm<F100> {
    NoviKonto()
    {
        box("Konto", row.konto).digits().required().openIf([this] { return zahtev == unos; });
        box("Opis konta", row.naziv1);
        tick("Unos radne jedinice  ?", row.treba_rj);
        choice("Analitika", row.tipanal,
               {{"", "Nema analitiku"},
                {"A", "Poslovni partneri"},
                {"R", "Radnici"},
                {"O", "Osnovna sredstva"},
                {"T", "Ostala analitika"}})
            .then(
                [this] { row.analitika = row.tipanal == "A" ? QString(row.analitika) : ""; }); // or it would come back
        tick("Ne prikazuj konto u zbirnoj kartici", row.van_zbirne);
        tick("Pocetno stanje preneti kao IOS", row.prenos_ios).openIf([this] { return row.tipanal == "A"; });
    }

    void init_user() override
    {
        if (row.analitika == "A")
            row.tipanal = "A";
    }
    bool proveraunosa() override { return mustIn(row.konto, !row.konto.isEmpty(), "Ovo polje morate popuniti!"); }
};

struct NovoOsnovnoSredstvo : EditForm<OS110> {
    NovoOsnovnoSredstvo()
    {
        box("Šifra :", row.sifra).digits().openIf([this] { return zahtev == unos; });
        box("Opis:", row.naziv);
        box("Inv. broj :", row.inv_broj);
        put("Datum nabavke", new DatumBox(row.datnab));
        if (!values().zprosto)
            box("Konto :", row.konto, izbor::konto);
        group("Knjigovodstvena amortizacija", row.ag, izbor::ag);
        group("Poreska amortizacija", row.agp, izbor::agp);
        note("&Napomena:", row.napomena, 3)
            .passedOver()
            .check([this] { return QString(row.napomena).size() <= 256; }, "Najvise 256 znakova");
        heading("Podaci za gradjevinske objekte");
        box("&Povrsina (m2):", row.povrsina).picture("9,999,999.99").passedOver();
        box("Broj katastarske parcele (KP):", row.kparcela);
    }

    template <class Groups> void group(const QString& caption, Text& code, const Lookup<Groups>& groups)
    {
        heading(caption);
        auto& chosen = box("Grupa :", code, groups);
        beside().display(chosen->stopa, "Stopa(%) :");
    }
};

} // namespace

EDIT_FORM("novi_podanalitika", NovaPodanalitika);
EDIT_FORM("novi_posebna", NovaPosebna);
EDIT_FORM("novi_mt", NovoMestoTroska);
EDIT_FORM("novi_konto", NoviKonto);
EDIT_FORM("novi_osa", NovoOsnovnoSredstvo);

// For menus.
PROCEDURE("novi_podanalitika", [](auto&) { return addFromMenu(izbor::podanalitika); });
PROCEDURE("novi_mt", [](auto&) { return addFromMenu(izbor::mt); });
PROCEDURE("novi_konto", [](auto&) { return addFromMenu(izbor::konto); });
PROCEDURE("novi_osa", [](auto&) { return addFromMenu(izbor::os); });
