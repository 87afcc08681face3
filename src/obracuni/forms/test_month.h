// For tests of the forms of a run: a firm with two workers, who earn 500 and 600 an hour and pay 10 % tax.
#pragma once
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "obracuni/formiranje.h"
#include "schema/eporezi.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

class MonthOnScreen : public testing::Test
{
protected:
    MonthOnScreen()
    {
        values().data = data;
        values().zok = "01";
        values().zposlgodina = 2024;
        values().zvispl = "1";
        add<KAD420>(data, {"vpd=Z01 sifdop=01"});
        add<KAD430>(data, {"sifdop=01 tip=P nateret=Z"});
        add<KAD450>(data, {"sifdop=01 oddatuma=2000-01-01 procenat=10"});
        add<KAD610>(data, {"katalog=1 sifplac=101000 ovp=101 ola=00 ben=0 nivo=1 vpd=Z01 isplatilac=1 primalac=01,09",
                           "katalog=1 sifplac=202000 ovp=202 ola=00 ben=0 nivo=2 vpd=Z01 isplatilac=1 primalac=01",
                           "katalog=1 sifplac=204000 ovp=204 ola=00 ben=0 nivo=2 vpd=Z01 isplatilac=1 primalac=01"});
        add<KAD620>(data, {"katalog=1 ovp=202 tip=2 prc=65 klasa=N casovi=1", "katalog=1 ovp=204 tip=3 klasa=X"});
        add<KAD650>(data, {"vprim=01", "vprim=09"});
        add<KAD240>(data, {"vob=KRE fixiznos=1", "vob=OBF fixiznos=1", "vob=OBP"});
        add<KAD510>(data, {"ok=01 sifra=0000001 sifbank=160 tr=160-1-73 prc=100 aktivan=1"});
        Open<KAD120> worker(data);
        for (const char* own :
             {"sifra=0000001 jmbg=0101990710006 satnica=500", "sifra=0000002 jmbg=0101990710014 satnica=600"}) {
            fill(worker, QString("ok=01 datdoso=2020-01-01 dosogod=10 vprim=01 katalog=1 "
                                 "sifplac=101000 ovp=101 ola=00 ben=0 vpd=Z01 rv=1 no=2 ") +
                             own);
            worker.append();
        }
    }

    /// March 2024, with 168 hours.
    void addMarch(const QString& more = {})
    {
        run.leave();
        fill(run, "ok=01 godina=2024 mesec=03 brdok=1 dok=K katalog=1 deoplate=100 tip_mr=2 datdok=2024-04-05 "
                  "dat_nast=2024-04-01 " +
                      more);
        run.append();
    }
    void formMarch(const QString& more = {})
    {
        addMarch(more);
        obracun_auto(data, run);
    }
    void setRun(const QString& values)
    {
        run.reread();
        fill(run, values);
        run.store();
    }

    /// Presses these keys in the form, leaves it, and gives what the boxes said. `run` and `line` are the first ones
    /// then.
    QStringList press(const QString& form, const QString& keys)
    {
        user.types(keys + "<Esc>");
        run.first();
        openForm(form, run);
        run.first();
        line.first();
        QStringList said = std::exchange(user.read, {});
        said.removeAll(""); // waiting windows without words
        return said;
    }

    EmptyTables<F130, KAD070, KAD100, KAD120, KAD240, KAD260, KAD410, KAD420, KAD430, KAD450, KAD510, KAD610, KAD620,
                KAD630, KAD640, KAD650, KRE220, KRE240, KURS100, KURS110, LD200, LD210, LD220, LD230, LD240, LD250,
                LD290, LD900, LD910, PLACANJA, PPPPD10, PPPPD20, VIRMANI>
        data;
    Open<LD200> run{data};
    Open<LD210> line{data};
    TestUser user;
};
