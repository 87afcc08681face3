// Opens a firm, with its code and its first sector.
#include "firme.h"
#include "kontrolni_brojevi.h"
#include "platform/tables/change.h"
#include "platform/tables/salvage.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"
#include "schema/of_firms.h"
#include "system/firm_folders.h"
#include "tekuci_racun.h"

/// Tables and folders in which a firm, here or gone, has something under this code.
static QStringList placesOf(const Folder& data, const QString& ok)
{
    QStringList places = tablesWithRowsOf(tablesOfFirms(data), {ok});
    if (const QString folder = payslipFolders.of(ok); foldersIn(data.path).contains(folder))
        places += folder;
    return places;
}

QString sledecaOznaka(const Folder& data, F130& firms)
{
    const int last = firms.last() ? int(parseNumber(firms.ok.bytes())) : 0;
    for (int next = last + 1; next < 100; ++next)
        if (const QString code = QString::number(next).rightJustified(2, '0'); placesOf(data, code).isEmpty())
            return code;
    return {};
}

QString zauzetaOznaka(const Folder& data, const QString& ok)
try {
    if (Open<F130> other(data); other.find(ok))
        return "OZNAKA KNJIGOVODSTVA VEC POSTOJI!\n" + QString(other.naziv1).trimmed();
    const QStringList left = placesOf(data, ok);
    return left.isEmpty() ? QString()
                          : "Pod oznakom " + ok + " su ostali podaci ranije obrisane firme:\n" + left.join(", ") +
                                "\n\nUnesite drugu oznaku.";
} catch (const TableError& error) {
    if (tables::isDamage(error.code))
        throw;
    return error.message();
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

/// People and farms have a personal number for their tax number.
static bool isTaxNumber(const QString& pib)
{
    return pib.size() == 13 ? KontrolaJMBG(pib) : pib.size() == 9 && KontrolaPIB(pib);
}

QStringList neispravniBrojevi(const F130& firm)
{
    QStringList faults;
    if (const QString pib = firm.pib; !pib.isEmpty() && !isTaxNumber(pib))
        faults << "PIB " + pib + " nije ispravan. Proverite ga!";
    for (const QString& account : accountsOfFirm(firm) + QStringList{firm.posebnitr})
        if (!account.isEmpty() && !TestTR(account))
            faults << "Tekuci racun " + account + " nije ispravan. Proverite ga!";
    return faults;
}
