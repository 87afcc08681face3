// The service that every package runs when the tables have their new fields: it gives an older installation the rows
// that a first start would give it, and that only the new version knows of.
#include "frame/application.h"
#include "installation/installation.h"
#include "maticni/dopuna_sifara.h"
#include "virmani/ranija_placanja.h"
#include "virmani/stanje_pre_pamcenja.h"
#include <cstdio>
#include <QCoreApplication>
#include <QDir>

int main(int argc, char** argv)
try {
    const QCoreApplication application(argc, argv);
    const QDir programFolder(QDir::cleanPath(QDir::currentPath() + "/../.."));
    const Folder data{programFolder.filePath("DATA")};
    const QString material = programFolder.filePath("install");
    const QDateTime now = QDateTime::currentDateTime();
    renewInstallation(data, material);
    dopuniSifrePlacanja(data, material);
    prevediPlacanja(data);
    prepareApplication(data, material);
    zapamtiStanje(data, now);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
