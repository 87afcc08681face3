// The form in which a call is entered or changed.
#include "pozivi.h"
#include "fin/partner.h"
#include "libs/dialogs/attempt.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/grid.h"
#include "libs/session/values.h"
#include "platform/text/dates.h"

static bool isOwnCall(const F110CALL& call)
{
    return QString(call.user).compare(values().cuser, Qt::CaseInsensitive) == 0; // logins know no case
}

void showCalls(F110CALL& calls, const QString& sifra, bool onlyOwn)
{
    calls.setOrder(
        [&calls] { return DTOS(calls.datum) + calls.vreme.bytes(); },
        [=, &calls] { return calls.ok == values().zok && calls.sifra == sifra && (!onlyOwn || isOwnCall(calls)); },
        true);
}

namespace
{

class EvidencijaPoziva : public Dialog
{
public:
    explicit EvidencijaPoziva(const QString& sifra)
        : Dialog("EVIDENCIJA POZIVA - UNOS")
    {
        kod_pristupa = akcijaNovo;
        row.ok = values().zok;
        row.sifra = sifra;
        row.user = values().cuser;
        row.datum = row.ob_datum = QDate::currentDate();
        row.vreme = QTime::currentTime().toString("HH:mm:ss");
        showBoxes();
        showEarlierCalls();
    }

    explicit EvidencijaPoziva(F110CALL& call)
        : Dialog("EVIDENCIJA POZIVA - IZMENA")
        , changed(&call)
    {
        setObjectName("edit_f110call");
        row.take(call);
        showBoxes();
    }

private:
    void showBoxes()
    {
        partner.find(row.ok, row.sifra);
        display(row.sifra, "Šifra");
        beside().display(partner.naziv1, "Naziv");
        display(partner.mesto, "Mesto");
        display([this] { return telefoniPartnera(partner); }, 60, "Telefoni");
        display(row.datum, "Datum");
        beside().display(row.vreme, "Vreme");
        heading("OBEĆANA UPLATA ");
        box("Iznos", row.obecanje).picture(amountPicture);
        beside().box("Datum", row.ob_datum);
        note("NAPOMENA", row.napomena)
            .check([this] { return QString(row.napomena).size() <= 255; }, "Najvise 255 znakova");
    }

    void showEarlierCalls()
    {
        showCalls(calls, row.sifra);
        heading("PREDHODNI POZIVI");
        auto& list = put("", new Grid(calls));
        callColumns(list, calls, "Obećanje iznos");
        list.setFocusPolicy(Qt::ClickFocus);
        list.setFixedSize(fontMetrics().averageCharWidth() * 110, list.rowHeight() * 8);
        list.reload();
    }

    bool load() override { return must(!row.sifra.isEmpty(), "Pogrešan broj parametara !") && Dialog::load(); }

    void accept() override
    {
        Open<F110CALL> added(values().data);
        F110CALL& target = changed ? *changed : added;
        if (attempt([&] {
                target.take(row);
                changed ? target.store() : target.append();
            }))
            Dialog::accept();
        else if (changed)
            changed->reread();
    }

    F110CALL row;
    F110CALL* changed = nullptr;
    Open<F110CALL> calls{values().data};
    Open<F110> partner{values().data};
};

} // namespace

void callColumns(Grid& grid, const F110CALL& call, const QString& promise)
{
    grid.column(call.user, "Korisnik");
    grid.column(call.datum, "Datum");
    grid.column(call.vreme, "Vreme");
    grid.column(call.obecanje, promise).picture(amountPicture);
    grid.column(call.ob_datum, "Datum ob.");
    grid.column("Napomena", [&call] { return QString(call.napomena).simplified(); });
    grid.freeze(4);
}

bool correctCall(F110CALL& call)
{
    bool isSaved = false;
    if (must(isOwnCall(call), "Zabranjena izmena tudjih podataka"))
        underLock(call, [&] { isSaved = EvidencijaPoziva(call).exec(); });
    return isSaved;
}

FORM("edit_f110call", EvidencijaPoziva, QString);
