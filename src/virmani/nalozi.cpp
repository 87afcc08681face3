// What all generated orders have in common, and how they replace the old ones.
#include "nalozi.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"
#include "platform/text/words.h"

NoviNalozi::NoviNalozi(const Folder& data, int godina, const QString& mesec)
    : data_(data)
{
    common.godina = godina;
    common.mesec = mesec;
    common.status = true;
}

NoviNalozi::NoviNalozi(const Folder& data, const Row& run)
    : NoviNalozi(data, 0, {})
{
    for (Field* key : std::initializer_list<Field*>{&common.ok, &common.godina, &common.mesec, &common.brdok})
        key->set(run.field(key->name())->value());
    Open<F130> firm(data);
    firm.find(common.ok);
    payer(firm);
}

void NoviNalozi::payer(const F130& firm)
{
    common.duznik1 = firm.naziv1;
    common.duznik2 = common.mesto = firm.mesto;
    common.tr1 = firm.ziroracun;
}

VIRMANI& NoviNalozi::add(double iznos)
{
    finishLast();
    orders_.leave();
    orders_.take(common);
    orders_.iznos = iznos;
    return orders_;
}

void NoviNalozi::finishLast()
{
    if (orders_.isChanged())
        orders_.append();
}

/// Every print leaves deleted orders behind. They are cleared away by the first who finds himself alone with many.
static void packIfAlone(const Folder& data)
try {
    constexpr int worthIt = 1000;
    if (Open<VIRMANI> orders(data); int(orders.rowCount()) - orders.count() < worthIt)
        return;
    Open<VIRMANI>(data, AnyTable::exclusive).pack();
} catch (const TableError& error) {
    if (error.code != TableError::inUse)
        throw;
}

Nalozi NoviNalozi::replaceOld()
{
    finishLast();
    packIfAlone(data_);
    Open<VIRMANI> stored(data_);
    tables::Change change(stored.path());
    for (auto& old : stored.range(common.ok, common.godina, common.mesec, common.brdok))
        old.erase();
    for (auto& order : orders_.rows()) {
        stored.leave();
        stored.take(order);
        stored.append();
    }
    change.commit();
    return orders_.again();
}

void prevedi_slova(std::initializer_list<Text*> texts)
{
    for (Text* text : texts)
        *text = prevedi_slova(QString(*text));
}

void prevedi_slova(VIRMANI& order)
{
    prevedi_slova({&order.duznik1, &order.duznik2, &order.mesto, &order.svrha1, &order.svrha2, &order.svrha3,
                   &order.primalac1, &order.primalac2, &order.primalac3});
}

ZbirNaloga zbirNaloga(VIRMANI& orders)
{
    ZbirNaloga sum;
    for (auto& order : orders.rows())
        if (order.status)
            sum = {sum.broj + 1, ROUND(sum.iznos + order.iznos, 2)};
    return sum;
}
