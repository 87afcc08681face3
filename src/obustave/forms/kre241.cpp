// An overview of the standing deductions of one kind, which can be narrowed to a creditor, a worker and a state.
#include "browobu.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "lista_obustava.h"
#include "obustave/kartica_kredita.h"
#include "vrsta_obustave.h"

class PregledObustava : public ListaObustava
{
public:
    explicit PregledObustava(const QString& vob)
        : ListaObustava(vob)
    {
        wanted_.stanje = svi;
        above().box("&Kreditor", wanted_.kreditor, izbor::kreditor(vob)).moze_bezsifre();
        above().box("&Radnik", wanted_.sifra, izbor::radnik).moze_bezsifre();
        above().options("", wanted_.stanje, {{aktivni, "Aktivni "}, {otplaceni, "Otplaceni"}, {svi, "Svi"}});
        button("Preracunaj", "filter", [this] { preracunaj(); });
        button("Stampaj", "print", [this] { stampaj(); });

        radnik("Neaktivan?");
        if (vob == "KRE")
            krediti();
        else if (isOstala(vob))
            ostale();
        else
            clanarina();
    }

private:
    static constexpr int aktivni = 1, otplaceni = 2, svi = 3;
    struct Wanted : Row {
        Text kreditor{this, "KREDITOR", 7};
        Text sifra{this, "SIFRA", 7};
        Number stanje{this, "STANJE", 1};
    };

    void krediti()
    {
        column(table.kreditor, "Kreditor");
        column(kreditor_.naziv, "Naziv ");
        column(table.partija, "Partija");
        amount(table.iznos, "Iznos");
        column(table.valuta, "Valuta");
        column(table.datkredita, "Datum");
        column(table.oddatuma, "Pocetak otplate");
        rate();
    }

    void ostale()
    {
        column(table.naziv, "Naziv poverioca");
        column(table.tr, "Tekuci racun");
        column(table.partija, "Partija");
        if (vob_ == "OBF") {
            amount(table.iznos, "Iznos");
            column(table.valuta, "Valuta");
            period();
            rate();
        } else {
            column(table.stopa, "Stopa(%)").picture("999.99");
            period();
        }
    }

    void preracunaj()
    {
        if (!leaveControl())
            return;
        applied_.take(wanted_);
        onlyIf([this] {
            return (applied_.kreditor.isEmpty() || table.kreditor == applied_.kreditor) &&
                   (applied_.sifra.isEmpty() || table.sifra == applied_.sifra) &&
                   (applied_.stanje == svi || isPaidOff() == (applied_.stanje == otplaceni));
        });
    }

    /// Only loans end by themselves.
    bool isPaidOff() { return vob_ == "KRE" ? dug() <= 0 : isClosed(); }

    /// The rows in sight, each with what a final run takes for it.
    void stampaj()
    {
        const auto here = table.rowNumber();
        Work<FALINKA> lines;
        lines.fill(table.rows(), [&] {
            lines.ime = radnik_.ime;
            lines.prezime = radnik_.prezime;
            lines.naziv = nazivPoverioca(table, kreditor_);
            lines.iznos = table.rata;
            if (isClanarina(vob_)) {
                lines.tr = kreditor_.tr;
                lines.stopa = kreditor_.stopa;
            }
        });
        table.go(here);
        browobu(lines, windowTitle());
    }

    Wanted wanted_, applied_;
};

FORM("kre241", PregledObustava, QString);
