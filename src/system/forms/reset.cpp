// Deleting data for good: of the current firm, of chosen firms, or all.
#include "group_dialog.h"
#include "installation/installation.h"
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
        const bool runsGo = what_.obracuni && ask("Zelite li BRISANJE SVIH OBRACUNA?", "BRISANJE OBRACUNA");
        if (runsGo && !brisi(bris_obracun))
            return false;
        const char* const what = runsGo ? "Zelite li BRISANJE?\n\nBrise se i sama firma, sa svim sto ima u programu."
                                        : "Zelite li BRISANJE?\n\nSama firma ostaje: ona se brise samo sa obracunima.";
        return !what_.maticni || !ask(what, "BRISANJE  MATICNIH PODATAKA") || brisi(runsGo ? deleteFirm : bris_maticni);
    }

    static void deleteFirm(const Folder& data, const QString& ok, const Telling& tell)
    {
        deleteFirms(data, {ok}, tell);
    }

    static bool brisi(decltype(bris_obracun) deletion)
    {
        if (!carryOutWaiting([&](const Telling& tell) { deletion(values().data, values().zok, tell); }))
            return false;
        say("ZAVRSENO BRISANJE");
        leaveFirmWhenGone();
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
    bool proveraunosa() override { return kontrola_pristupa(kod_pristupa, nizfirmi_); }

    bool obrada() override
    {
        const auto work = [this] {
            isAllTicked() ? deleteFirms(values().data, nizfirmi_, showingProgress())
                          : deleteFromGroups(values().data, nizfirmi_, tickedGroups(), showingProgress());
        };
        if (tickedGroups().isEmpty() || !carryOut(work))
            return false;
        showEnd("BRISANJE ZAVRSENO");
        leaveFirmWhenGone();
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
    bool proveraunosa() override { return kontrola_pristupa(kod_pristupa, sveFirme); }

    bool obrada() override
    {
        if (!carryOutWaiting([](const Telling& tell) { deleteEverything(values().data, materialOfProgram(), tell); }))
            return false;
        inform("BRISANJE ZAVRSENO");
        leaveFirmWhenGone();
        return true;
    }
};

FORM("resetovanje", Resetovanje);
FORM("reset2", Reset2);
FORM("resetall", ResetAll);
