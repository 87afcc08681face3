// Remembers what the user has let pass, for as long as the program runs.
#include "sme_da_izadje.h"
#include "libs/dialogs/notices.h"

bool smeDaIzadje(const QString& caption, const Primedbe& primedbe)
{
    static QHash<QString, size_t> passed; // by notice: the run's state
    showNotices(caption, primedbe.obavestenja);
    QStringList open = primedbe.tekst;
    if (primedbe.stanje)
        open.removeIf(
            [&](const QString& notice) { return passed.contains(notice) && passed[notice] == *primedbe.stanje; });
    if (!goesOnDespite(caption, open))
        return false;
    if (primedbe.stanje)
        for (const QString& notice : open)
            passed[notice] = *primedbe.stanje;
    return true;
}
