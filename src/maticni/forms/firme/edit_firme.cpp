// The boxes of a firm, and their checks.
#include "edit_firme.h"
#include "libs/look/look.h"
#include "libs/lookups/izbor.h"
#include "maticni/firme.h"
#include "platform/os/files.h"
#include "platform/tables/error.h"
#include "platform/text/words.h"
#include <QDir>

namespace
{

/// The firm's code in the installation that keeps its journals. The register of firms there is open only while the
/// user stands in the box; where there is none, any code will do.
class OznakaUKnjigama : public LookupBox<F130>
{
public:
    OznakaUKnjigama(Text& code, const Text& folder)
        : LookupBox(code, izbor::ok)
        , folder_(folder)
    {
        from(firms_);
    }

protected:
    void focusInEvent(QFocusEvent* event) override
    {
        if (!firms_.isOpen() && !folder_.isEmpty())
            try {
                firms_.open(Folder{files::find(folder_ + "/DATA")});
            } catch (const TableError&) {
            }
        LookupBox::focusInEvent(event);
    }

    void focusOutEvent(QFocusEvent* event) override
    {
        LookupBox::focusOutEvent(event);
        if (event->reason() != Qt::ActiveWindowFocusReason && event->reason() != Qt::PopupFocusReason)
            firms_.close();
    }

    bool accepts() override
    {
        LookupBox::accepts();
        return true;
    }

private:
    const Text& folder_;
    F130 firms_;
};

} // namespace

EditFirme::EditFirme()
{
    namesFirm = false;
    opstiPodaci();
    page("Parametri");
    ebanking();
    podesavanja();
    lokalnaTaksa();
}

void EditFirme::init_user()
{
    if (row.oo != "02")
        row.jbkjs.clear();
    if (row.izgledlist == 0)
        row.izgledlist = 1;
    known_ = neispravniBrojevi(row);
}

bool EditFirme::proveraunosa()
{
    const QString why = zahtev == unos ? zauzetaOznaka(values().data, row.ok) : QString();
    return mustIn(row.ok, why.isEmpty(), why) && mustIn(row.poslgodina, hasBusinessYear(row), unesitePoslovnuGodinu) &&
           isMeant(neispravniBrojevi(row), known_);
}

void EditFirme::opstiPodaci()
{
    page("Opsti podaci");
    box("OZNAKA FIRME", row.ok)
        .key()
        .check([this] { return QString(row.ok).trimmed().size() == 2; }, "Oznaka firme mora imati dva znaka");
    box("Poslovna godina", row.poslgodina);
    box("Naziv firme", row.naziv1);
    box("", row.naziv2);
    box("Skraceni naziv", row.nadimak).setFixedWidth(look::widthOf(20, this)); // mostly capitals
    box("PTT / Mesto", row.ptt).digits();
    beside().box("", row.mesto);
    box("Ulica i broj", row.ulica);
    box("Opstina", row.ops, izbor::ops);
    box("PIB", row.pib);
    box("Maticni broj", row.matbroj);
    box("Registarski broj", row.registar);
    box("Sifra delatnosti", row.sifradel);

    column();
    box("Centraka (tel)", row.centrala);
    box("Telefon", row.telefon);
    box("Fax", row.fax);
    box("Tekuci racun", row.ziroracun);
    box("Naziv banke", row.nazivbank);
    box("Posebni tekuci racun", row.posebnitr);
    choice("Organizacioni oblik firme", row.oo,
           {{"01", "1.Pravno lice koje se ne finansira iz budzeta"},
            {"02", "2.Pravno lice koje se finansira iz budzeta"},
            {"03", "3.Predstavnistvo stranog lica"},
            {"04", "4.Preduzetnik"},
            {"05", "5.Fizicko lice"},
            {"06", "6.Vojska Republike Srbije"},
            {"07", "7.Poljoprivredno gazdinstvo"}})
        .check(
            [this] {
                if (row.oo != "02")
                    row.jbkjs.clear();
                return !row.oo.isEmpty();
            },
            "Izaberite organizacioni oblik firme");
    box("Oznaka JBKJS", row.jbkjs).digits().shownIf([this] { return row.oo == "02"; });
    choice("Nacin obracuna plate", row.no,
           {{"1", "1.Zadati koeficijenti Bruto"},
            {"2", "2.Zadati bruto ZA SAT   rada"},
            {"3", "3.Zadati bruto ZA MESEC rada"},
            {"4", "4.Zadati koeficijenti Neto"},
            {"5", "5.Zadati neto iznosi po satu rada"},
            {"6", "6.Zadati neto iznosi za mesec rada"}});
    tick("Neaktivan?", row.neaktivan).passedOver();
}

void EditFirme::ebanking()
{
    page("ebanking");
    // ENTER passes it over: nobody leaves it without a choice, and most firms have none to make.
    choice("&eBank program :", row.ebank,
           {{"1", "1. FX Client/Office Banking"},
            {"2", "2. HALCOM (stara struktura podataka)"},
            {"3", "3. ISPP+ Integrisani sistem platnog prometa (Trezor)"},
            {"4", "4. FMIS Sistem za upravljanje javnim finansijama (Trezor)"},
            {"5", "5. eSPP Elektronski Servis Platnog Prometa (Trezor)"},
            {"6", "6. HALCOM (nova struktura podataka)"},
            {"7", "7. Raiffeisen bank (online)"}})
        .needed()
        .passedOver();
    display(row.dir_virman, "Putanju za izvoz virmana");
    small("...", "Izbor direktorijuma", [this] { izaberiFolder(row.dir_virman, "Izbor direktorijuma"); });
}

void EditFirme::podesavanja()
{
    page("Podesavanja");
    choice("Izgled listica", row.izgledlist, {{1, "Bruto"}, {2, "Neto"}});
    box("Lokacija programa za knjigovodstvo", row.dir_knjige).passedOver();
    small("...", "Izbor direktorijuma",
          [this] { izaberiFolder(row.dir_knjige, "Izbor direktorijuma za Knjigovodstvo"); });
    put("Oznaka firme u programu  za  knjigovodstvo", new OznakaUKnjigama(row.ok_knjige, row.dir_knjige));
}

void EditFirme::lokalnaTaksa()
{
    page("Lokalna taksa");
    heading("Resenje za lokalnu taksu (firmarinu)");
    display(row.brtakse, "Broj resenja");
    display(row.taksa, "Iznos kvartalne rate");
    display(row.trtaksa, "Tekuci racun");
    display(row.kb, "Model");
    display(row.os_pl, "Sifra placanja");
}

/// The first letters become large, as long as this names the same folder.
void EditFirme::izaberiFolder(Text& folder, const QString& title)
{
    const bool isThere = !folder.isEmpty() && QDir(folder).exists();
    const QString chosen = folderToUse(title, isThere ? QString(folder) : QDir::rootPath());
    if (chosen.isEmpty())
        return;
    const QString proper = properCase(chosen);
    folder = QDir(proper) == QDir(chosen) ? proper : chosen;
}
