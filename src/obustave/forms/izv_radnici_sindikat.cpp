// The workers who have an open deduction with one creditor: a bank's debtors, the members of a union.
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/form_report.h"
#include "libs/session/current_firm.h"
#include "libs/session/values.h"
#include "obracuni/obustave.h"
#include "platform/tables/work_table.h"
#include "schema/maticni.h"

struct DUZNICI : KRE240 {
    Number dug{this, "DUG", 16, 2};
};

class RadniciKreditora : public FormReport
{
public:
    explicit RadniciKreditora(const QString& vob)
        : FormReport("Spisak radnika")
        , vob_(vob)
    {
        if (Open<KRE220> first(values().data); first.find(values().zok, vob))
            chosen_.kreditor = first.kreditor;
        box("Izaberi", chosen_.kreditor, izbor::kreditor(vob)).moze_bezsifre().hint("Prazno: obustave bez poverioca");
    }

private:
    void ereport(const QString& kind) override
    {
        const Folder& data = values().data;
        Open<KRE220> kreditor(data);
        Open<KRE240> deductions(data);
        Open<LD240> lines(data);
        kreditor.find(values().zok, vob_, chosen_.kreditor);
        deductions.setOrder(deductions.kre241);
        deductions.setFilter([&] { return deductions.status.isEmpty(); });

        Work<DUZNICI> rows;
        rows.setOrderOfEntry();
        rows.fill(deductions.range(values().zok, vob_, chosen_.kreditor),
                  [&] { rows.dug = vob_ == "KRE" ? preostalidug(deductions, isplate(lines, deductions)) : 0; });

        Open<KAD120> radnik(data);
        CurrentFirm firm;
        radnik.follow(rows, radnik.kad120, rows.ok, rows.sifra);
        report::Data list(rows);
        list.with(radnik).with(kreditor).with(firm).value("ZNAZIV", QString(kreditor.naziv)).value("zvob", vob_);
        drukaj(kind, vob_ == "KRE" ? "sp_radnika_KREDITORA" : "sp_radnika_SINDIKAT", list);
    }

    const QString vob_;
    KRE220 chosen_;
};

FORM("izv_radnici_sindikat", RadniciKreditora, QString);
