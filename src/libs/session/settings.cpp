// Reads the settings of the installation and their secrets.
#include "settings.h"
#include "platform/secrets/passwords.h"
#include "platform/secrets/vault.h"
#include "values.h"

QString setting(const QString& name)
{
    Open<PODESAVANJA> settings(values().data);
    if (!settings.find(name))
        return {};
    return settings.vrsta == "T" ? Vault().decrypt(settings.vrednost) : QString(settings.vrednost);
}

bool isServicePassword(const QString& typed, const QString& name)
{
    return passwordMatches(typed.trimmed().toUpper(), setting(name));
}

void putSetting(PODESAVANJA& row, const QString& value)
{
    if (row.vrsta == "T")
        row.vrednost = Vault().encrypt(value);
    else if (row.vrsta == "L")
        row.vrednost = value.trimmed().isEmpty() ? QString() : hashPassword(value.trimmed().toUpper());
    else
        row.vrednost = value;
}
