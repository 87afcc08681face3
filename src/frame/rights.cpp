// Reads and writes the masks of a user's rights.
#include "rights.h"
#include "platform/tables/change.h"
#include "schema/system.h"

Rights readRights(const Folder& data, const RightsOwner& owner)
{
    Rights rights;
    Open<SYS350> rows(data);
    for (auto& row : rows.range(owner.user, owner.application, owner.firm))
        rights[{row.id_modul, row.id_posla, row.org}] = Maska(double(row.skod));
    return rights;
}

void writeRights(const Folder& data, const RightsOwner& owner, const Rights& rights)
{
    Open<SYS350> rows(data);
    tables::Change change(data.path);
    for (auto& row : rows.range(owner.user, owner.application, owner.firm))
        row.erase();
    for (const auto& [key, mask] : rights) {
        rows.blank();
        rows.userid = owner.user;
        rows.id_app = owner.application;
        rows.ok = owner.firm;
        rows.id_modul = key.modul;
        rows.id_posla = key.posao;
        rows.org = key.org;
        rows.skod = double(mask);
        rows.append();
    }
    change.commit();
}

Rights turned(Rights rights)
{
    for (auto& [key, mask] : rights)
        mask = complement(mask);
    return rights;
}

void turnRights(const Folder& data, const QString& user)
{
    Open<SYS350> rows(data);
    tables::Change change(data.path);
    for (auto& row : rows.range(user)) {
        row.skod = double(complement(Maska(double(row.skod))));
        row.store();
    }
    change.commit();
}

static bool isOf(const RightsKey& key, const QString& modul, const QString& posao)
{
    return key.modul == modul && key.posao == posao;
}

bool hasUnits(const Rights& rights, const QString& modul, const QString& posao)
{
    return std::ranges::any_of(
        rights, [&](const auto& right) { return isOf(right.first, modul, posao) && !right.first.org.isEmpty(); });
}

void removeJob(Rights& rights, const QString& modul, const QString& posao)
{
    std::erase_if(rights, [&](const auto& right) { return isOf(right.first, modul, posao); });
}

void copyUnit(Rights& rights, const QString& modul, const QString& posao, const QString& from, const QString& to)
{
    const auto source = rights.find({modul, posao, from});
    if (source == rights.end())
        rights.erase({modul, posao, to});
    else
        rights[{modul, posao, to}] = source->second;
}
