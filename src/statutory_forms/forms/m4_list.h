// The kept M-4 rows of a year and a form kind, of which the user chooses some to print.
#pragma once
#include "godina_obrasca.h"
#include "m4_dialogs.h"
#include "marked_list.h"

/// "P" for owners; workers are "R", and meant when a menu says neither.
inline QString obrazacM4(const QString& argument)
{
    return argument.trimmed().toUpper() == "P" ? "P" : "R";
}

/// The boxes that a kept row and one of the supplement both have.
template <class Type> void amountsOfM4(Boxes& form, Type& row)
{
    form.box("Zarada", row.zarada).picture(amountPicture);
    form.beside().box("Upl dop PIO", row.dop1).picture(amountPicture);
    form.box("Naknade", row.naknade).picture(amountPicture);
    form.beside().box("Upl dop PIO", row.dop2).picture(amountPicture);
    form.box("Upl Benef. PIO", row.iznosbene).picture(amountPicture);
    form.box("Reg.broj:", row.regbr);
}

class ListaM4 : public MarkedList<KAD090>
{
protected:
    /// Another year in the box is shown at once, and new rows belong to it.
    ListaM4(const QString& caption, const QString& obrazac, bool showsPeriods);

    void showYear() { only(values().zok, int(egodina), obrazac); }
    /// Asks whether to go on with those that he has chosen. Gives how many they are; nothing when he says no.
    std::optional<int> confirmChoice();
    enum Izvestaj { pojedinacni = 1, kumulativ };
    virtual QString formedIn() const { return {}; } ///< when not here: " u " and the menu entry
    void stampaj(Izvestaj, bool numbersPages);
    void salji();

    const QString obrazac;
    GodinaObrasca egodina;
    FirmaM4 firm;

private:
    void repl_dat_user() override;
    void addColumns(bool showsPeriods);
    bool isAsInRuns();
    void askPlacesOnFilm();
};
