// The directory of partners and their contact persons. What the user types narrows it, and the arrows move in it.
#include "check_nbs.h"
#include "fin/imenik.h"
#include "fin/lookups/dugmad.h"
#include "libs/dialogs/door.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/grid/grid.h"
#include "libs/look/busy.h"
#include "libs/look/look.h"
#include <QPushButton>

namespace
{

class InfoOsoba : public BrowseForm<Work<INFO_KURSOR>>
{
public:
    InfoOsoba()
        : BrowseForm("INFO")
    {
        const Busy busy;
        imenikPartnera(table, values().data, values().zok);
        showSearch();
        showColumns();
        showDetails();
        button("INFO Partner", "info", {Qt::Key_Return}, [this] { openFor("info_partner"); });
        button("Operativna kartica", "tabela", [this] { openFor("browfkdosp"); });
        button("nbs", "web", [this] { check_nbs(table.matbroj, table.pib); })->setToolTip(hintOfNbs);
        button("call", "telefon", [this] { class_f110_call(table.sifra); });
        cmdKraj->setText("Prekid");
    }

private:
    void showSearch()
    {
        auto& search = above().put("Traži :", new QLineEdit);
        search.setFixedWidth(look::widthOf(40, &search));
        connect(&search, &QLineEdit::textChanged, this, [this](const QString& typed) {
            onlyIf([this, words = Words(typed.trimmed())] { return table.mentions(words); });
            grid().reload();
            userrefresh();
        });
        grid().setFocusProxy(&search);
        key(Qt::Key_Space, {});
        constexpr int page = 12;
        for (const auto& [arrow, rows] :
             {std::pair(Qt::Key_Up, -1), {Qt::Key_Down, 1}, {Qt::Key_PageUp, -page}, {Qt::Key_PageDown, page}})
            key(arrow, [this, rows] { grid().move(rows); });
    }

    void showColumns()
    {
        column(table.obezb_pl, "Ob.pl?");
        column(table.sifra, "Sifra");
        column(table.naziv1, "Firma");
        column(table.ptt, "Ptt").blankZero();
        column(table.mesto, "Mesto");
        column(table.ime, "Ime");
        column(table.prezime, "Prezime");
        column(table.nickname, "Nadimak");
        rowColour([this] { return table.izvor.isEmpty() ? QColor() : QColor(58, 197, 83).darker(150); });
    }

    void detail(const QString& label, const Text& field)
    {
        below().display([&field] { return QString(field); }, 24, label);
    }

    void showDetails()
    {
        below().heading("POSLOVNI PARTNER");
        detail("Telefon :", table.tel);
        detail("Centrala :", table.centrala);
        detail("Fax :", table.fax);
        detail("E-Mail :", table.email);
        detail("WEB :", table.web);

        below().column().heading("KONTAKT OSOBA");
        detail("Odeljenje:", table.odelenje);
        detail("Pozicija:", table.jobtitle);
        below().column().heading("Sluzbeni podaci");
        detail("Telefon :", table.teloff);
        detail("Mobilni :", table.moboff);
        detail("E-Mail :", table.emailoff);
        detail("WEB :", table.weboff);
        detail("Fax :", table.fax1);
        below().column().heading("Privatni podaci");
        for (const Text* field : {&table.telhome, &table.mobhome, &table.emailhome, &table.webhome})
            detail({}, *field);
    }

    void openFor(const char* form)
    {
        if (!table.sifra.isEmpty())
            openForm(form, QString(table.sifra));
    }
};

} // namespace

PROCEDURE("info_osoba", [](const Argument& argument) {
    if (values().pokrenut_f3) {
        refuse("Procedura vec pokrenuta.Vratite se nazad!");
        return false;
    }
    values().pokrenut_f3 = true;
    const auto closed = qScopeGuard([] { values().pokrenut_f3 = false; });
    return execForm<InfoOsoba>("info_osoba", argument);
});
