// The files that a first start makes are taken from a real one, so whatever an installation gets, an update brings.
#include "maker.h"
#include "dictionary.h"
#include "folders.h"
#include "package.h"
#include "platform/os/files.h"
#include "platform/tables/disk/paths.h"
#include <QFileInfo>
#include <QMap>
#include <QTemporaryDir>

namespace updater
{

static bool isOfTables(const QString& file)
{
    return QStringList{"DBF", "FPT", "CDX"}.contains(QFileInfo(file).suffix().toUpper()) ||
           tables::isOfWorkstations(file);
}

zip::Entries packageOf(const Delivery& delivery)
{
    QMap<QString, QString> paths; // by their names in the package
    for (const QString& file : filesBelow(delivery.programFolder)) {
        const bool isAtTheTop = file == "zevil" + programEnding || file == updaterFile;
        paths[isAtTheTop ? file : "NOVI_FAJLOVI/" + file] = delivery.programFolder + '/' + file;
    }
    for (const QString& file : filesBelow(delivery.installation))
        if (!isOfTables(file))
            paths["NOVI_FAJLOVI/" + file] = delivery.installation + '/' + file;
    paths["SERVIS_POSLE/00_dopuna.srv"] = delivery.service;

    const QTemporaryDir dictionary;
    writeDictionary(dictionaryOfSchema(), dictionary.path());
    for (const QString& file : filesBelow(dictionary.path()))
        if (!tables::isOfWorkstations(file))
            paths[file] = dictionary.filePath(file);

    if (!delivery.extras.isEmpty())
        for (const QString& file : filesBelow(delivery.extras))
            paths[file] = delivery.extras + '/' + file;

    zip::Entries entries;
    for (const auto& [name, path] : paths.asKeyValueRange())
        entries += {name, files::load(path, largestPackage), QFileInfo(path).isExecutable() || name.endsWith(".srv")};
    return entries;
}

} // namespace updater
