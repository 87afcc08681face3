// Deleting data for good: of the current firm, of chosen firms, or all.
#include "group_dialog.h"
#include "schema/maticni.h"
#include "system/brisanje.h"

class Resetovanje : public ServiceDialog
{
public:
    Resetovanje()
        : ServiceDialog("Brisanje podataka")
    {
        namesFirm = true;
        kod_pristupa = akcijaBrisi;
        tick("Obracuna", what_.obracuni);
        tick("Maticnih podataka", what_.maticni);
    }

private:
    bool proveraunosa() override
    {
        return (!what_.obracuni && !what_.maticni) ||
               (must(!values().zok.isEmpty(), "Nije izabrana firma.") && provera_ok());
    }

    bool obrada() override
    {
        return (!what_.obracuni || offer("Zelite li BRISANJE SVIH OBRACUNA?", "BRISANJE OBRACUNA", bris_obracun)) &&
               (!what_.maticni || offer("Zelite li BRISANJE?", "BRISANJE  MATICNIH PODATAKA", bris_maticni));
    }

    /// False only when it has failed.
    static bool offer(const QString& question, const QString& title, decltype(bris_obracun) deletion)
    {
        if (!ask(question, title))
            return true;
        if (!carryOutWaiting([&](const Telling& tell) { deletion(values().data, values().zok, tell); }))
            return false;
        say("ZAVRSENO BRISANJE");
        return true;
    }

    struct Ticks : Row {
        YesNo obracuni{this, "OBRACUNI"}, maticni{this, "MATICNI"};
    } what_;
};

class Reset2 : public GroupDialog
{
public:
    Reset2()
        : GroupDialog("BRISANJE IZABRANIH FIRMI", "Obracuna", false)
    {
        kod_pristupa = akcijaBrisi;
        display([this] { return nizfirmi_.isEmpty() ? QString() : nizfirmi_.join(',') + ','; }, 25, "Firme:");
        buttonBeside("Izaberi &firme za brisanje", "firma", [this] { izborfirmi(); });
        addProgressLines();
    }

private:
    void izborfirmi()
    {
        Open<F130> firms(values().data);
        chooseFirms(firms, nizfirmi_);
        if (!must(!nizfirmi_.isEmpty(), "Niste izabrali FIRME ZA BISANJE"))
            reject();
    }

    bool isReady() const override { return !nizfirmi_.isEmpty(); }

    bool obrada() override
    {
        if (tickedGroups().isEmpty() ||
            !carryOut([this] { deleteFirms(values().data, nizfirmi_, tickedGroups(), showingProgress()); }))
            return false;
        showEnd("BRISANJE ZAVRSENO");
        return true;
    }

    QStringList nizfirmi_;
};

class ResetAll : public ServiceDialog
{
public:
    ResetAll()
        : ServiceDialog("Brisanje svih podataka")
    {
        kod_pristupa = akcijaBrisi;
        put("", new QLabel("Usli ste u deo programa koji brise sve podatke .\n"
                           "Ukoliko zelite da nastavite rad pritisnite taster na OK.\n"
                           "Ukoliko zelite da odustanete pritisnite taster PREKID"));
    }

private:
    bool obrada() override
    {
        if (!carryOutWaiting([](const Telling& tell) { deleteEverything(values().data, tell); }))
            return false;
        inform("BRISANJE ZAVRSENO");
        return true;
    }
};

FORM("resetovanje", Resetovanje);
FORM("reset2", Reset2);
FORM("resetall", ResetAll);
