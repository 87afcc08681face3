// The users of the program, and what administrators do for them.
#include "edit_sys350.h"
#include "frame/rights.h"
#include "frame/users.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/grid.h"
#include "libs/session/kod_dekod.h"
#include "platform/tables/error.h"

namespace
{

/// Without one nobody could keep the users any more.
bool mustNotBeLastAdministrator(const SYS110& user)
{
    return must(!isLastAdministrator(values().data, unscrambled(user.userid)),
                "Ovo je jedini aktivan administrator.\nPrvo odredite drugog!");
}

/// What the table keeps scrambled or hashed is entered as people write it.
class EditKorisnik : public EditForm<SYS110>
{
public:
    EditKorisnik()
    {
        box("Šifra :", user.userid).key().capitals();
        box("Ime :", user.ime).capitals();
        box("Prezime :", user.prezime).capitals();
        box("Lozinka :", user.lozinka).capitals().stars();
        box("Status :", user.status).capitals().zahtevaj_enter().check([this] { return isStatus(); });
        remark("N - neaktivan");
        choice("Profil korisnika:", user.tipkorisnika,
               {{1, "Administrator"}, {2, "Korisnik sa ograničenim pristupom"}});
        choice("", user.tippristupa, {{1, "Potpuna dozvola"}, {2, "Potpuna zabrana"}}).openIf([this] {
            return !user.isAdministrator();
        });
        box("Broj licne karte", user.userbrlk).capitals();
        box("JMBG", user.userjmbg).capitals();
    }

protected:
    void init_user() override
    {
        if (zahtev == ispravka)
            user.read(row);
    }

    bool proveraunosa() override
    {
        if (!isStatus())
            return false;
        if (zahtev == unos && !mustIn(user.lozinka, !user.lozinka.isEmpty(), "Niste uneli lozinku!"))
            return false;
        if (!user.isActiveAdministrator() && !mustNotBeLastAdministrator(row))
            return false;
        user.writeTo(row);
        return true;
    }

    bool isTaken(const Row&, const Row*) override { return Open<SYS110>(values().data).find(scrambledId(user.userid)); }

private:
    bool isStatus()
    {
        const bool isIt = user.status.isEmpty() || user.status == "N";
        if (!isIt)
            refuse("Status korisnika mora biti prazno polje ili slovo N", "Greska");
        return isIt;
    }

    Korisnik user;
};

class Korisnici : public ListForm<SYS110>
{
public:
    Korisnici()
        : ListForm("KORISNICI")
    {
        column("SIFRA", [this] { return unscrambled(table.userid); });
        column("IME", [this] { return unscrambled(table.ime); });
        column("PREZIME", [this] { return unscrambled(table.prezime); });
        column("Br.LK", [this] { return unscrambled(table.userbrlk); });
        column("JMBG", [this] { return unscrambled(table.userjmbg); });
        column("Admin.", [this] { return Korisnik(table).isAdministrator(); });
        column(table.status, "STATUS");
        rowColour([this] { return table.status == "N" ? QColor(Qt::red) : QColor(); });
        editedBy<EditKorisnik>();

        stavke("", [this] { openForm("sys120", table); });
        akcija("1. Izbor fotografije", [this] { chooseFotografija(); });
        akcija("2. Korisnicki meniji", [this] { korisnicki_meniji(); });
        akcija("", {});
        akcija("3. Prava pristupa", [this] { prava_pristupa(); });
        akcija("4. Brisi sve zabrane/dozvole", [this] { brisi_zabrane(); });
        akcija("", {});
        akcija("5. Brisi sve korisnike", [this] { zapni(); });
    }

protected:
    bool load() override
    {
        if (mayKeepUsers(values().data, values().cuser))
            return ListForm::load();
        refuse("Nemate administratorska prava !!!", "Greška");
        return false;
    }

    /// Who is now to have all allowed but what is marked, or all forbidden but that, may still do what he could.
    void repl_dat_user() override
    {
        if (sta_radim == UNOS)
            removeBelongings(values().data, row.userid); // an earlier one of that name may have left something
        giveAccess(values().data, row.userid, values().zaplikacija);
        if (sta_radim != ISPRAVKA || Korisnik(row).mayAllButMarked() == Korisnik(table).mayAllButMarked())
            return;
        turnRights(values().data, row.userid);
    }

    bool mayChange() override { return sta_radim != BRISANJE || !table.isOn() || mustNotBeLastAdministrator(table); }

    void brisislog_user() override { removeBelongings(values().data, table.userid); }

private:
    bool isOnUser() { return must(table.isOn(), "NEMATE PRIJAVLJENOG KORISNIKA!"); }

    void chooseFotografija()
    {
        if (isOnUser())
            underLock(table, [this] {
                table.slika = fileToOpen("Izbor fotografije", "Slike (*.jpg *.jpeg *.png *.bmp *.gif)", table.slika);
                table.store();
            });
    }

    void korisnicki_meniji()
    {
        if (!isOnUser() || !must(table.lock(), "Trenonutno nije dostupno za ispravku"))
            return;
        giveAccess(values().data, table.userid, values().zaplikacija);
        Open<SYS120> access(values().data);
        if (access.find(table.userid, values().zaplikacija) && openForm("edit_sys120", access))
            access.store();
        table.unlock();
    }

    void prava_pristupa()
    {
        if (isOnUser())
            underLock(table, [this] {
                giveAccess(values().data, table.userid, values().zaplikacija);
                urediPrava(table, values().zaplikacija);
            });
    }

    void brisi_zabrane()
    {
        if (!isOnUser() || answer({Message::stop,
                                   "Ovom akcijom uklanjate sve zabrane/dozvole za izbranog korisnika.\n\nNastavak ?",
                                   "Brisanje zabrana/dozvola",
                                   {"&Da", "&Ne"},
                                   1}) != 0)
            return;
        tryIt("Greška pri brisanju. Probajte ponovo !!!", [this] {
            writeRights(values().data, {table.userid, values().zaplikacija, values().zok}, {});
        });
    }

    void zapni()
    {
        if (!ask("Jeste li sigurni da želite da obrišete sve korisnike ?", "Pitanje"))
            return;
        tryIt("Greška pri brisanju. Probajte ponovo !!!", [] {
            removeAllUsers(values().data);
            inform("USPESNO OBRISANI SVI KORISNOCI!");
        });
    }

    static void tryIt(const QString& otherwise, const std::function<void()>& change)
    {
        try {
            change();
        } catch (const TableError& error) {
            refuse(otherwise + "\n\nOpis greške : " + error.message(), "Greška");
        }
    }
};

FORM("sys110", Korisnici);

} // namespace
