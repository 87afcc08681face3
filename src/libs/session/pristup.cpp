// Reads his level and his masks, and answers from them.
#include "pristup.h"
#include "kod_dekod.h"
#include "platform/tables/error.h"
#include "schema/maticni.h"
#include "values.h"
#include <QDir>
#include <QFileInfo>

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
    if (euserid_.isEmpty() || eidposao_.isEmpty())
        return;
    try {
        Open<SYS350> rights(data_);
        if (eok_.isEmpty())
            return takeFromAllFirms(rights);
        rights.setOrder(rights.sys351);
        for (auto& right : rights.range(euserid_, eidapp_, eok_, eidposao_))
            listaorg_.emplace(right.org, Maska(double(right.skod)));
    } catch (const TableError&) {
        rightsAreKnown_ = false;
    }
}

/// Who has chosen no firm may do nothing that he may not do in one of them, or he would be rid of all limits.
void pravapristupa::takeFromAllFirms(SYS350& rights)
{
    if (!etippristupa_)
        return;
    Maska banned = 0;
    for (auto& right : rights.range(euserid_, eidapp_))
        if (right.id_posla == eidposao_)
            banned |= Maska(double(right.skod));
    listaorg_.emplace(QString(), banned);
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

static QStringList codesOfFirms()
{
    QStringList codes;
    Open<F130> firms(values().data);
    for (const auto& firm : firms.rows())
        codes += firm.ok;
    return codes;
}

bool zabranjeno(const QString& job, int action, const QStringList& firms)
try {
    if (!objPristup || job.isEmpty() || objPristup->eadmin())
        return false;
    pravapristupa inJob = *objPristup;
    inJob.eidposao_assign(job);
    if (firms.isEmpty())
        return inJob.proveri_akciju(action);
    return std::ranges::any_of(firms == sveFirme ? codesOfFirms() : firms, [&](const QString& firm) {
        inJob.eok_assign(firm);
        return inJob.proveri_akciju(action);
    });
} catch (const TableError&) { // which firms there are
    return true;
}

/// The rule for who may only look.
static bool isOutsideTheData(const QString& table)
{
    const QString place = QDir(values().data.path).relativeFilePath(QFileInfo(table).absoluteFilePath());
    return place.startsWith("..") || place.startsWith("SYS/", Qt::CaseInsensitive);
}

/// Those that can be marked for the job. Nobody can be banned from any other, nor has it anything to do with him.
static Maska actionsOf(const QString& job)
try {
    Open<SYS310> jobs(values().data);
    for (const auto& each : jobs.rows())
        if (each.id_posla == job)
            return Maska(double(each.kod_opcije));
    return sveAkcije;
} catch (const TableError&) {
    return sveAkcije;
}

RadUPoslu::RadUPoslu(const QString& job)
{
    if (!objPristup || objPristup->eadmin())
        return;
    pravapristupa inJob = *objPristup;
    inJob.eidposao_assign(job);
    const Maska actions = actionsOf(job);
    const auto changes = {akcijaNovo, akcijaIspravi, akcijaBrisi, akcijaKnjizi, akcijaRasknjizi};
    const bool mayOnlyLook = !job.isEmpty() && std::ranges::all_of(changes, [&](int action) {
        return !OpcijaUkljucena(actions, bitOf(action)) || inJob.proveri_akciju(action);
    });
    AnyTable::ruleOfChange = mayOnlyLook ? isOutsideTheData : nullptr;
}
