// Finds the user's row in SYS160, and tells protected secrets from clear ones.
#include "nalog.h"
#include "platform/secrets/vault.h"
#include "platform/tables/change.h"
#include "values.h"

void findOwnAccount(SYS160& accounts)
{
    const auto isThere = [&] { return accounts.find(values().zok, values().cuser); };
    if (isThere() || !accounts.mayChange())
        return;
    tables::Change change(accounts.path());
    if (!isThere()) {
        accounts.ok = values().zok;
        accounts.userid = values().cuser;
        accounts.append();
    }
    change.commit();
}

QString tajna(const Text& stored)
{
    constexpr int longestClear = 50; // whatever comes from the vault is longer
    const QString text = QString(stored).trimmed();
    return text.size() <= longestClear ? text : Vault().decrypt(text);
}
