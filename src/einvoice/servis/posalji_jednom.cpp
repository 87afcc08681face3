// The guard around a send.
#include "posalji_jednom.h"
#include "platform/tables/error.h"
#include <QFileInfo>
#include <QScopeGuard>

static Field* stateField(const AnyTable& row, const char* name)
{
    Field* field = row.field(name);
    if (!field || !field->exists())
        throw ErrorForUser(
            QString("Ne postoji polje '%1' u bazi '%2'!").arg(name, QFileInfo(row.path()).baseName().toUpper()));
    return field;
}

StanjeSlanja::StanjeSlanja(AnyTable& row)
    : row_(row)
{
    if (!row.isOn())
        throw ErrorForUser("Ne postoji dokument!");
    id_ = stateField(row, "ern_dok_id");
    kanal_ = stateField(row, "ern_kanal");
}

QString StanjeSlanja::textOf(const char* name) const
{
    const Field* field = row_.field(name);
    return field ? field->value().toString().trimmed() : QString();
}

void StanjeSlanja::zapisi(int kanal, const std::optional<QString>& requestId)
{
    if (requestId && *requestId != this->requestId())
        stateField(row_, "ern_req_id")->set(*requestId);
    kanal_->set(kanal);
    row_.store();
}

void proveri_robnu_bazu(AnyTable& row)
{
    if (StanjeSlanja(row).id())
        throw ErrorForUser("Nije dozvoljeno visestruko slanje istog dokumenta!");
}

qint64 posaljiJednom(AnyTable& row, const std::function<qint64(StanjeSlanja&)>& call, int generacijaEvidencije)
{
    proveri_robnu_bazu(row);
    Field* generation = generacijaEvidencije ? stateField(row, "ern_tipdok") : nullptr;
    if (!row.lock())
        throw ErrorForUser("Nije uspelo zakljucavanje sloga!");
    const auto unlocked = qScopeGuard([&row] { row.unlock(); });
    proveri_robnu_bazu(row); // the one who had the lock before us may have sent it

    StanjeSlanja state(row);
    const qint64 id = call(state);
    if (id <= 0)
        return 0;
    row.field("ern_dok_id")->set(double(id));
    if (generation)
        generation->set(generacijaEvidencije);
    row.store();
    return id;
}
