// Opens a firm, with its code and its first sector.
#include "firme.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"

QString sledecaOznaka(F130& firms)
{
    const int last = firms.last() ? int(parseNumber(firms.ok.bytes())) : 0;
    return last < 99 ? QString::number(last + 1).rightJustified(2, '0') : QString();
}

std::optional<QString> otvoriFirmu(const Folder& data, F130& firms, const F130& firm)
{
    tables::Change change(firms.path()); // two workstations may be adding the same code
    Open<F130> others(data);
    if (others.find(firm.ok))
        return QString(others.naziv1).trimmed();
    firms.leave();
    firms.take(firm);
    firms.append();
    dodajPrviSektor(data, firm);
    change.commit();
    return {};
}

bool hasBusinessYear(const F130& firm)
{
    return firm.poslgodina >= 1990 && firm.poslgodina < 2100;
}

void dodajPrviSektor(const Folder& data, const F130& firm)
{
    Open<KAD100> sectors(data);
    if (sectors.find(firm.ok))
        return;
    sectors.leave();
    sectors.ok = firm.ok;
    sectors.sector = "001";
    sectors.naziv = "Opsti sektor";
    sectors.ops = firm.ops;
    sectors.append();
}

QStringList accountsOfFirm(const F130& firm)
{
    QStringList accounts;
    for (const Text* account : {&firm.ziroracun, &firm.ziroracun2, &firm.ziroracun3, &firm.ziroracun4, &firm.ziroracun5,
                                &firm.ziroracun6, &firm.ziroracun7})
        if (!account->isEmpty())
            accounts += QString(*account).trimmed();
    return accounts;
}
