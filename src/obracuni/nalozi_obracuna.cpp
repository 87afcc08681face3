// Finds a run's orders among those with its numbers.
#include "nalozi_obracuna.h"
#include "installation/pamcenje_placanja.h"

static void deleteOrders(const Folder& data, const Row& run, bool ofCommuting)
{
    const auto key = [&run](const char* name) { return run.field(name)->value(); };
    Open<VIRMANI> orders(data);
    for (auto& order :
         orders.range(key("OK").toString(), key("GODINA").toInt(), key("MESEC").toString(), key("BRDOK").toInt()))
        if ((order.svrha1 == svrhaPrevoza || order.svrha1 == svrhaPorezaPrevoza) == ofCommuting)
            order.erase();
}

static void keepOpening(const Folder& data, const auto& run, const QString& nalog)
{
    Open<PLACANJA> payments(data);
    if (run.dat_new.isBlank() || QDateTime(run.dat_new) >= pamtiOd(payments, run.ok))
        return;
    payments.leave();
    payments.ok = run.ok;
    payments.godina = run.godina;
    payments.mesec = run.mesec;
    payments.brdok = run.brdok;
    payments.nalog = nalog;
    payments.dat_new = run.dat_new;
    payments.append();
}

void deleteOrders(const Folder& data, const LD200& run)
{
    deleteOrders(data, run, false);
    keepOpening(data, run, obrisanObracun);
}

void deleteOrders(const Folder& data, const LD830& run)
{
    deleteOrders(data, run, true);
    keepOpening(data, run, obrisanPrevoz);
}
