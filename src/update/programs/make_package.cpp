// The maker's tool, which tools/package starts:
//
//     make_package --new-key SECRET_KEY                     prints the public key
//     make_package SECRET_KEY PROGRAMS FOLDER [EXTRAS]      prints the path of the package
//
// PROGRAMS is a new program folder of the same build as this tool, from whose schema the dictionary is written.
#include "frame/application.h"
#include "installation/installation.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "update/folders.h"
#include "update/maker.h"
#include "update/package.h"
#include <cstdio>
#include <QCoreApplication>
#include <QDir>
#include <QTemporaryDir>

using namespace updater;

/// For its owner alone, and never in the place of another key.
static QString makeKey(const QString& path)
{
    const Keys keys = newKeys();
    const QByteArray line = keys.secretKey.toLatin1() + '\n';
    QFile file(path);
    if (!file.open(QFile::NewOnly, QFile::ReadOwner | QFile::WriteOwner) || file.write(line) != line.size() ||
        !file.flush())
        throw ErrorForUser(path + ": " + file.errorString());
    return keys.publicKey;
}

static QString makePackage(const QString& keyFile, const QString& programs, const QString& folder,
                           const QString& extras)
{
    const QString key = files::load(keyFile, 1000);
    if (programVersion(programs + "/zevil" + programEnding) != programVersion() || files::isFolder(programs + "/DATA"))
        throw ErrorForUser(programs + " is no new program folder of this build.");
    if (!extras.isEmpty() && !files::isFolder(extras))
        throw ErrorForUser(extras + " is no folder.");

    const QString path = QDir(folder).absoluteFilePath("zevil_" + programVersion() + ".upd");
    if (files::isFile(path))
        throw ErrorForUser(path + " is there already, and an office that has it takes no other of this version.\n" +
                           "Raise the version in CMakeLists.txt, or remove that package if nobody got it.");

    const QTemporaryDir installation;
    const Folder data{installation.filePath("DATA")};
    makeInstallation(data, programs + "/install");
    prepareApplication(data, programs + "/install");
    const QString service = QCoreApplication::applicationDirPath() + "/dopuna" + programEnding;
    const QByteArray package = signPackage(zip::pack(packageOf({programs, installation.path(), service, extras})), key);

    files::makeFolder(folder);
    files::save(path, package);
    return path;
}

int main(int argc, char** argv)
try {
    const QCoreApplication application(argc, argv);
    const QStringList asked = application.arguments().mid(1);
    if (asked.size() == 2 && asked[0] == "--new-key")
        std::puts(qPrintable(makeKey(asked[1])));
    else if (asked.size() == 3 || asked.size() == 4)
        std::puts(qPrintable(makePackage(asked[0], asked[1], asked[2], asked.value(3))));
    else
        throw ErrorForUser("make_package --new-key SECRET_KEY\nmake_package SECRET_KEY PROGRAMS FOLDER [EXTRAS]");
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
