// A new firm, opened while the user is choosing the one to work with.
#include "libs/dialogs/attempt.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/session/datum.h"
#include "libs/session/values.h"
#include "maticni/firme.h"
#include "schema/maticni.h"

class NoviFirma : public Dialog
{
public:
    /// `firms` is the list from which he chooses; it stands on the new one afterwards.
    explicit NoviFirma(F130& firms)
        : Dialog("NOVA FIRMA")
        , firms_(firms)
    {
        namesFirm = false;
        kod_pristupa = akcijaNovo;
        attempt([this] { row.ok = sledecaOznaka(values().data, all_); });
        row.poslgodina = QDate::currentDate().year();
        opstiPodaci();
        racuni();
        logo();
        odgovornoLice();
    }

protected:
    bool proveraunosa() override
    {
        if (!mustIn(row.ok, !row.ok.isEmpty(), "OZNAKA KNJIGOVODSTVA NE MOZE BITI PRAZNA!") ||
            !mustIn(row.poslgodina, hasBusinessYear(row), unesitePoslovnuGodinu))
            return false;
        if (const QString why = zauzetaOznaka(values().data, row.ok); !mustIn(row.ok, why.isEmpty(), why))
            return false;
        if (!isMeant(neispravniBrojevi(row)))
            return false;
        datum_new(row);
        std::optional<QString> other;
        return attempt([&] { other = otvoriFirmu(values().data, firms_, row); }) &&
               mustIn(row.ok, !other, "OZNAKA KNJIGOVODSTVA VEC POSTOJI!\n" + other.value_or(""));
    }

private:
    void opstiPodaci()
    {
        page("Opsti podaci");
        box("OZNAKA FIRME", row.ok).required();
        box("NAZIV :", row.naziv1);
        box("", row.naziv2);
        box("Skraćeni naziv :", row.nadimak);
        box("Poslovna godina", row.poslgodina);
        box("Oznaka prethodne godine", row.ok_prethod, izbor::ok).from(all_).moze_bezsifre().passedOver();
        small("X", "Bez prethodne godine", [this] { row.ok_prethod.clear(); });
        box("Centrala (tel) :", row.centrala);
        box("Telefoni :", row.telefon);
        box("Fax :", row.fax);
        column();
        box("PIB :", row.pib);
        box("Šifra delatnosti :", row.sifradel);
        box("Registar :", row.registar);
        box("Matični broj :", row.matbroj);
        box("Mesto :", row.mesto);
        box("Ulica i broj :", row.ulica);
        choice("Organizacioni oblik firme", row.oo,
               {{"01", "1.Pravno lice koje se ne finansira iz budzeta"},
                {"02", "2.Pravno lice koje se finansira iz budzeta"},
                {"03", "3.Strano predstavnistvo"},
                {"04", "4.Preduzetnik"},
                {"05", "5.Fizicko lice"}})
            .needed()
            .passedOver();
        box("Broj PE PDV :", row.pepdv);
        box("Datum PDV :", row.datpdv);
        tick("Neaktivna firma?", row.neaktivan).passedOver();
        tick("Zatvorena za izmene?", row.zatvoreno).passedOver();
        tick("Prosto knjigovodstvo", row.prosto).passedOver();
    }

    void racuni()
    {
        page("Tekuci racuni / Kapital");
        heading("RACUNI / NAZIV BANKE");
        const std::pair<Text*, Text*> accounts[] = {{&row.ziroracun, &row.banka},   {&row.ziroracun2, &row.banka2},
                                                    {&row.ziroracun3, &row.banka3}, {&row.ziroracun4, &row.banka4},
                                                    {&row.ziroracun5, &row.banka5}, {&row.ziroracun6, &row.banka6}};
        int number = 0;
        for (const auto& [account, bank] : accounts) {
            box(QString("Tekući račun %1 :").arg(++number), *account);
            beside().box("", *bank);
        }
        column();
        heading("DEVIZNI RACUN");
        box("Banka :", row.bank);
        box("Račun banke :", row.account);
        box("Swift :", row.swift);
        box("Devizna partija :", row.custno);
        heading("PODACI O KAPITALU");
        box("Upisani kapital :", row.upiskap).picture(amountPicture);
        box("Uplaćeni kapital :", row.uplkap).picture(amountPicture);
    }

    void logo()
    {
        page("Logo / Internet");
        for (const auto& [label, path] : {std::pair{"Memorandum file", &row.memorand}, {"Logo FILE", &row.logo}}) {
            auto& file = box(label, *path);
            small("...", "Izbor slike", [&file, path] {
                *path = fileToOpen("Izbor slike", "", *path);
                file.setFocus();
            });
        }
        box("E-Mail :", row.email);
        box("Web site :", row.web);
        slika("Pecat firme:", "Slika pecata", row.slikapecat);
        slika("Potpis odgovornog lica:", "Slika potpisa", row.potpisdir);
        slika("Potpis lica za opomene:", "Slika potpisa", row.potpisopom);
    }

    void slika(const QString& label, const QString& text, Text& path)
    {
        put(label, new QWidget);
        small(text, "Izbor slike", [&path, text] { path = fileToOpen(text, "", path); });
    }

    void odgovornoLice()
    {
        page("Odgovorno lice");
        box("Ime i prezime", row.odlice);
        box("JMBG", row.odlicejmbg);
        box("Broj licne karte", row.odlicelk);
    }

    F130& firms_;
    Open<F130> all_{values().data};
    F130 row;
};

FORM("novi_firma", NoviFirma, F130);
