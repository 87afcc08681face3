// The standing deductions of one kind, with what the runs have taken for each and what is left of a loan.
#include "libs/controls/shown.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "lista_obustava.h"
#include "obustave/kartica_kredita.h"
#include "vrsta_obustave.h"
#include <QPushButton>

class StalneObustave : public ListaObustava
{
public:
    explicit StalneObustave(const QString& vob)
        : ListaObustava(vob)
    {
        radnik(vob == "SIN" || vob == "OBP" ? "Zatvoren?" : "Zatvoren");
        if (vob == "KRE") {
            krediti();
        } else if (isOstala(vob)) {
            ostale();
        } else {
            clanarina();
            paid();
        }
        rowColour([this] { return table.status.isEmpty() ? QColor() : look::redRow; }, [this] { return ground(); });

        stavke("", [this] { kartica(); });
        button("Kartica", "tabela", [this] { kartica(); })->setToolTip("Prikaz/Stampa obrasca");
    }

private:
    void krediti()
    {
        column(table.kreditor, "Kreditor");
        column(kreditor_.naziv, "Naziv ");
        column(table.tr, "TR");
        column(table.partija, "Partija");
        column("Poc.otplate", [this] { return QDate(table.oddatuma).toString("MM.yyyy"); });
        amount(table.iznos, "Iznos kredita");
        amount(table.preth_otpl, "Preth.otplaceno");
        amount("Za otplatu", [this] { return table.iznos - table.preth_otpl; });
        paid();
        amount("Preostali dug", [this] { return dug(); });
        column(table.valuta, "Val");
        column(table.datkredita, "Datum");
        rate();
        // On a small screen its column lies beyond the edge.
        below().display([this] { return table.isOn() ? shown(dug(), amountPicture) + " " + table.valuta : QString(); },
                        18, "Preostali dug");
    }

    void ostale()
    {
        column(table.kreditor, "Kreditor");
        column("Naziv poverioca", [this] { return nazivPoverioca(table, kreditor_); });
        column(table.tr, "Tekuci racun");
        column(table.partija, "Partija");
        if (vob_ == "OBF") {
            amount(table.iznos, "Iznos");
            column(table.valuta, "Val");
            period();
            paid();
            rate();
        } else {
            paid();
            column(table.stopa, "Stopa(%)").picture("999.99");
            period();
        }
    }

    void paid()
    {
        amount("Isplaceno", [this] { return isplaceno(); });
    }

    /// Tells of a loan that is paid off whether it has been closed too.
    QColor ground()
    {
        if (vob_ != "KRE" || dug() > 0)
            return {};
        return isClosed() ? QColor(191, 223, 181) : QColor(181, 191, 223);
    }

    void kartica()
    {
        if (table.isOn())
            openForm("kre242", table);
    }
};

FORM("kre240", StalneObustave, QString);
