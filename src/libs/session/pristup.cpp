// Reads his level and his masks, and answers from them.
#include "pristup.h"
#include "kod_dekod.h"
#include "platform/tables/error.h"
#include "schema/system.h"

std::unique_ptr<pravapristupa> objPristup;

void pravapristupa::euserid_assign(const QString& id)
{
    euserid_ = id.trimmed().isEmpty() ? QString() : scrambledId(id);
    ucitaj_tip_pristupa();
}

void pravapristupa::eidapp_assign(const QString& application)
{
    eidapp_ = scrambledId(application);
}

void pravapristupa::eok_assign(const QString& firm)
{
    eok_ = firm.trimmed();
    ucitaj_posao();
}

void pravapristupa::eidposao_assign(const QString& job)
{
    eidposao_ = job.trimmed();
    ucitaj_posao();
}

void pravapristupa::eorg_assign(const QString& unit)
{
    eorg_ = unit.trimmed();
}

void pravapristupa::ucitaj_tip_pristupa()
{
    level_ = euserid_.isEmpty() ? nobody : unknown;
    if (level_ == nobody)
        return;
    try {
        Open<SYS110> user(data_);
        if (!user.find(euserid_))
            return;
        const QString level = unscrambled(user.nivo);
        level_ = level.startsWith('1') ? administrator : ordinary;
        etippristupa_ = level.mid(1, 1) != "2";
        esamo_svoja_ = level.mid(2, 1) == "T";
    } catch (const TableError&) {
    }
}

void pravapristupa::ucitaj_posao()
{
    listaorg_.clear();
    rightsAreKnown_ = true;
    if (euserid_.isEmpty() || eok_.isEmpty() || eidposao_.isEmpty())
        return;
    try {
        Open<SYS350> rights(data_);
        rights.setOrder(rights.sys351);
        for (auto& right : rights.range(euserid_, eidapp_, eok_, eidposao_))
            listaorg_.emplace(right.org, Maska(double(right.skod)));
    } catch (const TableError&) {
        rightsAreKnown_ = false;
    }
}

bool pravapristupa::proveri_akciju(int action) const
{
    return isForbidden(action, eorg_);
}

bool pravapristupa::proveri_org(int action, const QString& unit) const
{
    return !unit.trimmed().isEmpty() && isForbidden(action, unit.trimmed());
}

bool pravapristupa::isForbidden(int action, const QString& unit) const
{
    if (level_ == administrator || level_ == nobody)
        return false;
    if (level_ == unknown || !rightsAreKnown_)
        return true;
    // Rights are given by firm. Without one nothing is marked, or whoever chooses none would be rid of all limits.
    if (eidapp_.isEmpty() || eidposao_.isEmpty())
        return false;
    const bool isMarked = OpcijaUkljucena(maskFor(unit), bitOf(action));
    return isMarked == etippristupa_;
}

Maska pravapristupa::maskFor(const QString& unit) const
{
    // Rights for several units, and no unit is chosen: allowed, until one is.
    if (listaorg_.size() > 1 && unit.isEmpty())
        return etippristupa_ ? 0 : sveAkcije;
    if (const auto one = listaorg_.find(unit); one != listaorg_.end())
        return one->second;
    const auto common = listaorg_.find(QString());
    return listaorg_.size() == 1 && common != listaorg_.end() ? common->second : 0;
}

bool zabranjeno(const QString& job, int action)
{
    if (!objPristup || job.isEmpty())
        return false;
    pravapristupa inJob = *objPristup;
    inJob.eidposao_assign(job);
    return inJob.proveri_akciju(action);
}
