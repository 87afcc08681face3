// Asks, mends the table, and tells what was saved.
#include "oporavak_baze.h"
#include "libs/dialogs/door.h"
#include "platform/tables/error.h"
#include "system/repare_data.h"
#include <QFileInfo>

static QString resultOf(const QString& table, const Repaired& repaired)
{
    QStringList lines{"Tabela " + table + " je popravljena.", "", QString("Sacuvano slogova: %1").arg(repaired.rows),
                      QString("Izgubljeno slogova: %1").arg(repaired.lostRows)};
    if (repaired.lostTexts)
        lines += QString("Izgubljeno ili skraceno napomena: %1").arg(repaired.lostTexts);
    if (repaired.doubtful)
        lines += QString("Slogova sa ostecenim iznosima ili datumima, koje treba proveriti: %1").arg(repaired.doubtful);
    return lines.join('\n') + "\n\nOstecena tabela je ostavljena u fascikli\n" + repaired.copy;
}

static std::optional<Repaired> repair(const QString& path, int error)
{
    const Waiting waiting("OPORAVAK BAZE");
    return Repare_DBF(path, error);
}

void oporavak_baze(int error, const QString& file)
{
    const QString path = file.left(file.lastIndexOf('.')), table = QFileInfo(path).fileName();
    while (ask("Struktura tabele " + table + " je ostecena.\nStart reparacije?\n\n NAPOMENA : \n" +
               " SVI OSTALI KORISNICI MORAJU BITI VAN PROGRAMA DA BI REPERACIJA USPELA.")) {
        try {
            if (const auto repaired = repair(path, error))
                return inform(resultOf(table, *repaired));
            return refuse("Nije uspeo automatski oporavak baze !!!", "Informacija");
        } catch (const TableError& e) {
            if (e.code != TableError::inUse)
                return refuse("Nije uspeo automatski oporavak baze !!!\n\n" + e.message(), "Informacija");
            refuse("Imate otvorene tabele:\n" + table);
        }
    }
}
