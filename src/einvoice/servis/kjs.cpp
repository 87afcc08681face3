// The question to the register, and the proposal that follows from its answer.
#include "kjs.h"
#include "libs/session/settings.h"
#include "odgovor.h"
#include "veza.h"
#include <QUrl>

KorisnikJavnihSredstava kjs_trazijbkjs(const QString& jbkjs)
try {
    const QString address = setting("KJS_REGISTAR").trimmed();
    if (address.isEmpty())
        return {};
    const net::Answer answer = exchange({.url = address + QUrl::toPercentEncoding(jbkjs)});
    if (answer.status == 404)
        return {KorisnikJavnihSredstava::nePostoji};
    const json::Value user = parsedAnswer(answer.body);
    if (!answer.isOk() || textIn(user, "tip").isEmpty())
        return {};
    return {KorisnikJavnihSredstava::postoji, textIn(user, "pib"), textIn(user, "mb"),
            textIn(user, "tip").left(2).trimmed()};
} catch (const ServiceError&) {
    return {};
}

bool predlogZaCrf(const QString& jbkjs, const QString& tipKjs, int vp)
{
    return !jbkjs.trimmed().isEmpty() && (vp == 21 || vp == 25) && !QStringList{"7", "3", "8"}.contains(tipKjs);
}
