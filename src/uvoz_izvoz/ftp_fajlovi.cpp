// Names, masks and archives.
#include "ftp_fajlovi.h"
#include "dokumenti.h"
#include "fajl_razmene.h"
#include "platform/os/part_of_path.h"
#include "platform/text/dates.h"
#include "platform/zip/archive.h"
#include "schema/rob.h"

static QString ftp_sredi_opisvp(const QString& opis)
{
    return opis.trimmed().toLower().replace('/', '_').replace(';', '_');
}

/// The kind as it stands in a name.
static QString ftpKind(const Obim& obim)
{
    return obim.par_vp.trimmed().rightJustified(2, '0');
}

static QString ftpName(const Folder& data, const TabelaDokumenata& documents, Obim obim, const Primanje& primanje)
{
    if (obim.isPrijem() && !primanje.org1.trimmed().isEmpty()) {
        obim.par_org = primanje.org1;
        obim.par_brdok = primanje.brdok1;
    }
    const QString unit = obim.par_org.trimmed();
    const auto named = [&](const QString& head, const QString& many, const QString& one) {
        const QString period = " za period " + dateText(obim.par_dat1) + '-' + dateText(obim.par_dat2);
        return '[' + head + "] " + (obim.par_brdok ? one + QString::number(std::abs(obim.par_brdok)) : many + period);
    };
    if (documents.is("F200"))
        return named("f-" + unit, "fin.nalozi", "fin.nalog broj ");
    if (documents.is("SAS610"))
        return named("r-" + unit + "-93", "radni nalozi", "radni nalog broj ");
    if (documents.is("PK500"))
        return named("p-" + unit, "pazar", "pazar");
    if (documents.is("PDV510"))
        return named("t-" + unit, "troskovi", "racun za troskove ");
    if (obim.par_vp == Obim::maloprodaja)
        return "[mp-" + unit + "]-prodaja_" + dateText(obim.par_dat1) +
               (obim.par_brdok ? QString::number(std::abs(obim.par_brdok)) : ""); // or each would replace the last
    Open<ROB130> kind(data);
    if (obim.par_vp.toInt() <= 0 || !kind.find(obim.par_vp.toInt()))
        return {};
    const QString opis = ftp_sredi_opisvp(kind.opis);
    return named("r-" + unit + '-' + ftpKind(obim), opis, opis + " broj ");
}

QString DajFtpImeFajla(const Folder& data, const Obim& obim, const Primanje& primanje)
{
    const auto* documents = tabelaDokumenata(obim.par_ime_dbf);
    const QString name = documents ? ftpName(data, *documents, obim, primanje) : QString();
    return name.isEmpty() ? name : partOfPath(name) + ".xml";
}

QString DajFtpMasku(const Obim& obim)
{
    const auto* documents = tabelaDokumenata(obim.par_ime_dbf);
    if (!documents)
        return {};
    if (documents->is("PF020"))
        return "[r--" + ftpKind(obim) + "]*.zip";
    if (documents->hasKinds() && obim.par_vp == Obim::maloprodaja)
        return "[mp-*]-prodaja*.zip";
    const QString unit = obim.par_org.trimmed();
    if (unit.isEmpty())
        return {};
    const QString head = documents->is("F200")     ? "f-" + unit
                         : documents->is("PK500")  ? "p-" + unit
                         : documents->is("PDV510") ? "t-" + unit
                         : documents->is("SAS610") ? "r-" + unit + "-93"
                                                   : "r-" + unit + '-' + ftpKind(obim);
    return '[' + head + "]*.zip";
}

QStringList FTP_Raspakuj(const QString& archive, const QString& folder)
{
    zip::Entries entries = zip::readFile(archive, najveciFajlRazmene);
    entries.removeIf([](const zip::Entry& entry) { return !entry.name.endsWith(".xml", Qt::CaseInsensitive); });
    if (entries.isEmpty())
        throw ErrorForUser("U arhivi nema fajla za razmenu.");
    QStringList paths;
    for (zip::Entry& entry : entries) {
        if (entry.name.contains('/'))
            throw ErrorForUser("Fajl u arhivi ne sme biti u folderu.");
        entry.isExecutable = false;
        paths << folder + '/' + entry.name;
    }
    zip::unpack(entries, folder);
    return paths;
}
