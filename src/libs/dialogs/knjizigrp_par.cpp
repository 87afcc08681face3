// The dialog for posting a group of documents.
#include "knjizigrp_par.h"
#include "door.h"
#include "libs/forms/dialog.h"
#include "platform/tables/rows/row.h"

using Nacin = GrupnoKnjizenje::Nacin;

namespace
{

class KnjiziGrpPar : public Dialog
{
public:
    KnjiziGrpPar()
        : Dialog("Grupno knjizenje")
    {
        setObjectName("frmknjizigrp_par");
        const auto isNumbers = [this] { return nacin() == Nacin::brojevi; };
        const auto isPeriod = [this] { return nacin() == Nacin::period; };
        option("&1) Trenutno izabrani dokument", Nacin::trenutni);
        option("&2) Od broja :", Nacin::brojevi);
        beside().box({}, par_.brdok1).openIf(isNumbers);
        beside().box("do broja :", par_.brdok2).openIf(isNumbers);
        option("&3) Za period od :", Nacin::period);
        beside().box({}, par_.dat1).openIf(isPeriod);
        beside().box("do :", par_.dat2).openIf(isPeriod).check([this] {
            return must(!par_.dat2.isBlank(), "Morate uneti datum!");
        });
        par_.nacin = Nacin::trenutni;
        par_.dat1 = par_.dat2 = QDate::currentDate();
    }

    GrupnoKnjizenje wanted() const
    {
        switch (nacin()) {
        case Nacin::brojevi:
            return {nacin(), int(par_.brdok1), int(par_.brdok2), {}, {}};
        case Nacin::period:
            return {nacin(), 0, 0, par_.dat1, par_.dat2};
        default:
            return {nacin()};
        }
    }

private:
    Nacin nacin() const { return Nacin(int(par_.nacin)); }

    /// ALT and its number choose it too. The user then stands in its first box, or on "OK".
    void option(const QString& text, int nacin)
    {
        const auto choose = [=, this] {
            par_.nacin = nacin;
            userrefresh();
            focusFirst();
        };
        options({}, par_.nacin, {{nacin, text}}).passedOver().then(choose);
        key(Qt::ALT | Qt::Key(Qt::Key_0 + nacin), choose);
    }

    bool proveraunosa() override
    {
        const char* wrong = nullptr;
        if (nacin() == Nacin::brojevi && par_.brdok2 < par_.brdok1)
            wrong = "Greska pri unosu. Drugi broj dokumenta mora biti veci ili jednak prvom!";
        if (nacin() == Nacin::period && par_.dat2 < par_.dat1)
            wrong = "Greska pri unosu datuma. Drugi datum mora biti veci ili jednak prvom!";
        if (wrong)
            refuse(wrong, "Greska");
        return !wrong;
    }

    struct : Row {
        Number nacin{this, "NACIN", 1};
        Number brdok1{this, "BRDOK1", 6};
        Number brdok2{this, "BRDOK2", 6};
        Date dat1{this, "DAT1"};
        Date dat2{this, "DAT2"};
    } par_;
};

} // namespace

GrupnoKnjizenje frmknjizigrp_par()
{
    KnjiziGrpPar form;
    return form.exec() ? form.wanted() : GrupnoKnjizenje();
}
