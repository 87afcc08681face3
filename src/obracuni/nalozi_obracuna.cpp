// Finds a run's orders among those with its numbers.
#include "nalozi_obracuna.h"
#include "schema/virmani.h"

static void deleteOrders(const Folder& data, const Row& run, bool ofCommuting)
{
    const auto key = [&run](const char* name) { return run.field(name)->value(); };
    Open<VIRMANI> orders(data);
    for (auto& order :
         orders.range(key("OK").toString(), key("GODINA").toInt(), key("MESEC").toString(), key("BRDOK").toInt()))
        if ((order.svrha1 == svrhaPrevoza || order.svrha1 == svrhaPorezaPrevoza) == ofCommuting)
            order.erase();
}

void deleteOrders(const Folder& data, const LD200& run)
{
    deleteOrders(data, run, false);
}

void deleteOrders(const Folder& data, const LD830& run)
{
    deleteOrders(data, run, true);
}
