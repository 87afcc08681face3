// Reads the user's row in SYS160.
#include "pristup_servisu.h"
#include "libs/session/nalog.h"
#include "libs/session/values.h"
#include "veza.h"

std::optional<MFinPristup> DajMFINPristup()
{
    Open<SYS160> own(values().data);
    if (!own.find(values().zok, values().cuser) || own.mfin_apkey.isBlank() || own.mfin_nacin.isBlank())
        return {};
    return MFinPristup{tajna(own.mfin_apkey).trimmed(), own.mfin_nacin.toInt()};
}

std::optional<MerPristup> DajMERPristup()
{
    Open<SYS160> own(values().data);
    if (!own.find(values().zok, values().cuser) || own.mer_userid.isBlank() || own.mer_pass.isBlank() ||
        own.mer_compid.isBlank() || own.mer_nacin.isBlank())
        return {};
    return MerPristup{std::atoll(own.mer_userid.bytes().constData()), tajna(own.mer_pass).trimmed(),
                      QString(own.mer_compid).trimmed(), own.mer_nacin.toInt()};
}

bool jeProbniServis(ErnKanal kanal)
{
    Open<SYS160> own(values().data);
    own.find(values().zok, values().cuser);
    return (kanal == ErnKanal::ministarstvo ? own.mfin_nacin : own.mer_nacin) == int(demoServis);
}
