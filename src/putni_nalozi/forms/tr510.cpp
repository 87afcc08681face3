// The orders for business travel, with what each has cost.
#include "edit_tr510.h"
#include "libs/dialogs/attempt.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/report/prikazreporta.h"
#include "putni_nalozi/troskovi_puta.h"
#include "schema/maticni.h"

class PutniNalozi : public ListForm<TRA510>
{
public:
    PutniNalozi()
        : ListForm("NALOZI ZA SLUZBENO PUTOVANJE")
    {
        radnik.follow(table, radnik.kad120, table.ok, table.sifra);
        vozilo.follow(table, vozilo.tra120, table.ok, table.sifvoz);
        sektor.follow(vozilo, sektor.kad100, vozilo.ok, vozilo.sector);
        addColumns();
        editedBy<EditPutniNalog>();
        akcija("1. Stampanje", [this] { print(); });
        akcija("2. Kopiranje", [this] { copy(); });
    }

private:
    void addColumns()
    {
        const auto amount = [this](const Number& field, const QString& header) {
            column(field, header).picture("9,999,999.99");
        };
        column("Knj?", [this] { return table.status == "2" ? "*" : table.status == "1" ? "-" : ""; }).centre();
        column(table.brdok, "BROJ");
        column(table.datdok, "Od datuma");
        column("Radnik", [this] { return (radnik.ime + " " + radnik.prezime).left(25); });
        column(table.brreg, "Br.reg");
        column(vozilo.naziv, "Vozilo");
        column(table.relacija, "Relacija");
        amount(table.svega, "Iznos");
        amount(table.iznosgor, "Upotr.priv.voz");
        amount(table.izn_dnevn, "Dnevnice");
        amount(table.akontacija, "Akontacija");
        amount(table.zaisplatu, "Za isplatu");
        column(table.godina_opj, "God.").blankZero();
        column(table.mesec_opj, "Mes.");
        column(table.br_opj, "Br.OPJ-1").blankZero();
    }

    void repl_dat_user() override
    {
        obracunajPut(row);
        Open<TRA120> driven(values().data);
        if (row.sifvoz.isEmpty() || driven.find(row.ok, row.sifvoz))
            row.brreg = driven.brreg;
    }

    /// All orders that bear the number of the current one.
    void print()
    {
        if (!must(table.isOn(), "Ne postoji dokument!"))
            return;
        const int brdok = table.brdok.toInt();
        only(values().zok, brdok);
        prikazreporta("NALOG_SL_PUT", report::Data(table).with(vozilo).with(sektor).with(radnik));
        onlyFirm();
        table.find(values().zok, brdok);
    }

    void copy()
    {
        if (!must(table.isOn(), "Ne postoji dokument!") || !kontrola_pristupa(akcijaNovo) || !mustHaveOpenBook())
            return;
        row.take(table);
        table.leave();
        table.take(row);
        if (!attempt([this] { table.append(); }))
            table.leave();
    }

    Open<KAD120> radnik{values().data};
    Open<TRA120> vozilo{values().data};
    Open<KAD100> sektor{values().data};
};

FORM("tr510", PutniNalozi);
