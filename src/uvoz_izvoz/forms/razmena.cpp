// The firm's posted documents of one table, by unit and kind, with the exchange button beside them. It is opened with
// the name of the table, and perhaps a kind: "ROB310 11".
#include "cmd_xml_ui.h"
#include "jedinice_oblasti.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/forms/grid_form.h"
#include "libs/session/values.h"
#include "uvoz_izvoz/skupovi.h"
#include <QPushButton>

namespace
{

/// They must outlive the grid.
struct TabeleRazmene {
    Skupovi stored{values().data};
};

class Razmena : TabeleRazmene, public GridForm
{
public:
    Razmena(const TabelaDokumenata& documents, int vp)
        : GridForm("RAZMENA: " + QString(documents.opis).toUpper())
        , documents_(documents)
        , table_(stored.baza(documents.name))
    {
        const Sifarnik sifarnik = [this](const char* table) { return &stored.baza(table); };
        freeze(PostaviKolone(grid(), documents, table_, sifarnik));
        if (const QString label = labelOfUnits(documents.oblast); !label.isEmpty())
            offer(label, chosen_.unit, unitsOf(documents.oblast, sifarnik, values().zok));
        if (documents.hasKinds())
            offer("&Vrsta:", chosen_.vp, kinds());
        else
            chosen_.vp = TabelaDokumenata::sveVrste;
        if (vp)
            chosen_.vp = vp;
        showChosen();
        cmdRazmena = button(
            "Razm.", "razmena", {Qt::Key_Return}, [this] { exchange(); }, 0);
        cmdRazmena->setToolTip("Razmena podataka");
    }

private:
    AnyTable& datoteka() override { return table_; }

    void offer(const QString& label, Field& field, const std::vector<Option>& options)
    {
        if (!options.empty())
            field.set(options.front().value);
        if (!controls().empty())
            above().beside();
        above().choice(label, field, options).passedOver().then([this] { run([this] { showChosen(); }); });
    }

    std::vector<Option> kinds()
    {
        std::vector<Option> options;
        AnyTable& kind = stored.baza("ROB130");
        const auto add = [&](int vp, const QString& remark = {}) {
            if (kind.find(vp))
                options.push_back({vp, QString("%1 %2%3").arg(vp).arg(textIn(kind, "OPIS"), remark)});
        };
        for (const int vp : documents_.vrste)
            add(vp);
        if (documents_.is("ROB050"))
            for (const int vp : {30, 31})
                add(vp, " (izvoz za primaoca)");
        if (documents_.is("ROB420"))
            options.push_back({TabelaDokumenata::sveVrste, "Sva prodaja"});
        return options;
    }

    bool isPrijem() const { return documents_.is("ROB050") && chosen_.vp < 40; }

    void showChosen()
    {
        const int vp = chosen_.vp.toInt() + (isPrijem() ? 10 : 0);
        all();
        shownRows().setRange(documents_.rangeIn(table_, values().zok, chosen_.unit, vp));
        onlyIf([this] { return documents_.isPosted(table_); });
        table_.first();
    }

    void exchange()
    {
        Obim obim{documents_.name, documents_.oblast == TabelaDokumenata::avansi ? "" : chosen_.unit.padded()};
        if (documents_.hasKinds())
            obim.par_vp = twoPlaces(chosen_.vp.toInt());
        // Where a number does not tell one document from all others, its place in the file does. Receipts are
        // made of both kinds of dispatches, which count each for itself.
        const bool hasNumber = documents_.broj && obim.par_vp != Obim::maloprodaja && !isPrijem();
        obim.par_brdok = hasNumber ? int(numberIn(table_, documents_.broj)) : -int(table_.rowNumber());
        const Primanje primanje{textIn(table_, "ORG1"), int(numberIn(table_, "BRDOK1"))};
        cmd_xml_ui(obim, table_.isOn(), isPrijem() ? primanje : Primanje()).prikazi_meni(cmdRazmena);
    }

    const TabelaDokumenata& documents_;
    AnyTable& table_;
    QPushButton* cmdRazmena;
    struct : Row {
        Text unit{this, "UNIT", 3};
        Number vp{this, "VP", 2};
    } chosen_;
};

bool openRazmena(const Argument& argument)
{
    const QString text = argument.as<QString>();
    const auto* documents = tabelaDokumenata(text.section(' ', 0, 0));
    if (!must(documents, "Dokumenta iz tabele " + text + " se ne razmenjuju."))
        return false;
    Razmena form(*documents, text.section(' ', 1).toInt());
    form.openedAs("razmena");
    return form.exec();
}

} // namespace

PROCEDURE("razmena", openRazmena);
