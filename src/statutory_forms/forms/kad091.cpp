// The kept M-4 rows to choose and print, above what one payroll run has cost.
#include "izvestaji/rekapitulacija.h"
#include "libs/forms/form_name.h"
#include "m4_list.h"
#include "obracuni/forms/run_list.h"

namespace
{

class SpecifikacijaZarade : public ListaM4
{
public:
    explicit SpecifikacijaZarade(const QString& kind)
        : ListaM4("Specifikacija zarade", obrazacM4(kind), false)
    {
        below().display([this] { return nameOfRun; }, 22, "Obracun");
        below().beside().display(sums.neto, "Neto");
        below().beside().display(sums.porez, "Porez");
        below().beside().display(sums.doprinosi, "Doprinosi");

        const auto print = [this] { stampaj(obrazac == "P" ? pojedinacni : kumulativ, false); };
        button("Preracunaj", "baza", [this] { chooseRun(); });
        button("Stampaj", "print", print);
        akcija("1.Prikaz/Stampa", print);
        akcija("2.Snimi podatke", [this] { salji(); });
    }

private:
    QString formedIn() const override { return " u \"Godisnji podaci M4\""; }

    bool load() override
    {
        if (!ListaM4::load())
            return false;
        if (RunList newest; newest.last())
            preracunaj(newest);
        return true;
    }

    void chooseRun()
    {
        if (!leaveControl())
            return;
        RunList picked;
        Dialog dialog("Izbor obracuna");
        picked.showIn(dialog, {.needed = true});
        if (dialog.exec())
            preracunaj(picked);
    }

    void preracunaj(const LD200& paid)
    {
        const Waiting waiting("Rekapitulacija obracuna");
        Work<REKAPIT> rekapit;
        rekapitulacija(values().data, paid, Varijanta::troskovi, rekapit);
        nameOfRun =
            QString("%1.%2, isplata %3").arg(QString(paid.mesec)).arg(paid.godina.toInt()).arg(paid.brdok.toInt());
        sums.blank();
        for (auto& row : rekapit.rows()) {
            sums.neto += row.neto;
            sums.porez += row.porez;
            sums.doprinosi += row.pio1 + row.pio2 + row.zdrav1 + row.zdrav2 + row.nezap1 + row.nezap2 + row.bene;
        }
    }

    QString nameOfRun;
    struct : Row {
        Number neto{this, "NETO", 15, 2};
        Number porez{this, "POREZ", 15, 2};
        Number doprinosi{this, "DOPRINOSI", 15, 2};
    } sums;
};

} // namespace

FORM("kad091", SpecifikacijaZarade, QString);
