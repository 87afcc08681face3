// The card of an account. It is opened with the account in its full width, and after it a partner's code or nothing.
#include "check_nbs.h"
#include "fin/lookups/dugmad.h"
#include "fin_kartica.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include <QPushButton>

namespace
{

class AnalitickaKartica : public FinKartica
{
public:
    explicit AnalitickaKartica(const QString& key)
        : FinKartica("ANALITICKA FIN. KARTICA", "BROWFK")
        , konto(key.left(account.konto.width()).trimmed())
        , sifra(key.mid(account.konto.width()))
    {
        {
            const Waiting waiting;
            zbir = karticaKonta(table, values().data, values().zok, konto, sifra);
        }
        account.find(values().zok, konto);
        partner.find(values().zok, sifra);
        showHead();
        showColumns();
        if (sifra.trimmed().isEmpty())
            return;
        button("nbs", "web", [this] { check_nbs(partner.matbroj, partner.pib); })->setToolTip(hintOfNbs);
        button("call", "telefon", [this] { class_f110_call(sifra); });
    }

private:
    void showHead()
    {
        above().display([this] { return sifra; }, 8, "Analitika");
        above().beside().display(partner.naziv1);
        above().display(partner.mesto, "Mesto :");
        above().display([this] { return konto; }, 8, "Konto :");
        above().beside().display([this] { return QString(account.naziv1); }, 50);
        showTotals();
    }

    void showColumns()
    {
        column(table.datnal, "Datum nal.");
        column("Grupa/Nalog", [this] { return finNalog(table.vd, table.nalog); });
        column(table.datum, "Datum dok.");
        column("Datum.val", [this] { return table.dospece(); });
        column(table.rj, "RJ");
        column(table.mt, "MT");
        column(table.sifvoz, "VOZ");
        column(table.racun, "Opis");
        amountColumns(grid(), table);
        column(table.brugovora, "Br.ugovora");
        currencyColumns();
    }

    bool isSortable(int column) override { return column <= 8; }
    void describe(report::Data& data) override
    {
        describeCard(data, partner, konto, account.naziv1);
        describeTotals(data, "z");
    }

    Open<F100> account{values().data};
    Open<F110> partner{values().data};
    const QString konto, sifra;
};

} // namespace

FORM("browfk", AnalitickaKartica, QString);
