// The lines of one journal. It is opened with the group in its full width, and after it the number.
#include "fin_kartica.h"
#include "libs/forms/form_name.h"
#include "libs/grid/grid.h"

namespace
{

class FinansijskiNalog : public FinKartica
{
public:
    explicit FinansijskiNalog(const QString& key)
        : FinKartica("FINANSIJSKI NALOG", "BROWFN")
    {
        head.vd = key.left(head.vd.width());
        const int number = key.mid(head.vd.width()).toInt();
        zbir = karticaNaloga(table, values().data, values().zok, head.vd, number);
        head.nalog = number;
        head.datum = table.datnal;
        head.proknjizen = table.status == "2";
        account.follow(table, account.f100, table.ok, table.konto);
        partner.follow(table, partner.f110, table.ok, table.sifra);

        above().display(head.vd, "Nalog");
        above().beside().display(head.nalog);
        above().display(head.datum, "Datum:");
        above().tick("Proknjizen", head.proknjizen).isOpen = false;
        showTotals();
        showColumns();
    }

private:
    void showColumns()
    {
        column(table.rbr, "Rbr.");
        column(table.konto, "Konto");
        column(account.naziv1, "Opis konta").width(20);
        column(table.sifra, "Anal.sif");
        column(partner.naziv1, "Opis analitike").width(20);
        column(table.datum, "Dat.dok.");
        column("Datum.val", [this] { return table.dospece(); });
        column(table.tarifa, "Tar").blankZero();
        column(table.sifra2, "Anal2");
        column(table.rj, "RJ");
        column(table.mt, "MT");
        column(table.sifvoz, "VOZ");
        column(table.racun, "Opis");
        amountColumns(grid(), table);
        currencyColumns();
        column(table.brugovora, "Br.ugovora");
        freeze(2);
    }

    /// A balance comes from the order, so it can give none.
    bool isSortable(int column) override
    {
        const Field* field = grid().columns()[column - 1].field();
        return field != &table.tarifa && field != &table.saldo && field != &table.devsaldo;
    }

    void describe(report::Data& data) override
    {
        Open<F120> group(values().data);
        group.find(values().zok, head.vd);
        data.with(account).with(partner).value("zNazivGrp", group.naziv.value());
        describeTotals(data, "x");
        for (const Field* field : head.fields())
            data.value(field->name(), field->value());
    }

    struct : Row {
        Text vd{this, "zzvd", 3};
        Number nalog{this, "zznalog", 6};
        Date datum{this, "zzdatum"};
        YesNo proknjizen{this, "zproknjizen"};
    } head;
    Open<F100> account{values().data};
    Open<F110> partner{values().data};
};

} // namespace

FORM("browfn", FinansijskiNalog, QString);
