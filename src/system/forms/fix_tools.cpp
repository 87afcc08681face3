// Tools for the headers of files: the number of rows of a table, and the next free block of its memo file.
#include "libs/dialogs/notices.h"
#include "libs/dialogs/popup.h"
#include "platform/tables/disk/paths.h"
#include "service.h"
#include "system/fix_dbf.h"
#include <QApplication>
#include <QDir>
#include <QFile>
#include <QFileInfo>

static bool FIX_TABELE(const Argument&)
{
    const QString folder =
        mayMaintain() ? folderToUse("IZABERITE FOLDER - Gde su ostecene tabele?", QDir::currentPath()) : QString();
    if (folder.isEmpty() || !must(!tableFilesIn(folder).isEmpty(), "U tom folderu nema tabela:\n" + folder))
        return false;
    bool isAnyFixed = false;
    QStringList passedOver;
    {
        const Waiting waiting("DBF FIXING...");
        QApplication::beep();
        cekaj("Checking Database Files...");
        for (const QString& table : tableFilesIn(folder)) {
            try {
                isAnyFixed |= fixRowCount(table);
            } catch (const TableError& error) {
                passedOver += "Nije proverena tabela " + tableNameOf(table) + ": " + error.message().simplified();
            }
        }
    }
    showNotices("DBF FIXING...", passedOver);
    if (isAnyFixed)
        say("Freska nadjena!  Reindeksirajte tabele..pritisni bilo sta za nastavak");
    else if (passedOver.isEmpty())
        say("\tAll Databases appear okay..press any key");
    return true;
}

static bool fixdbf(const Argument& argument)
{
    if (!mayMaintain())
        return false;
    const QString& given = argument.as<QString>();
    const QString name =
        given.isEmpty() ? fileToOpen("Pregled i azuriranje datoteke", "dbf", values().data.path) : given;
    const QString table = tables::findFile(tables::withTableEnding(name));
    if (name.isEmpty() || !must(!table.isEmpty(), "Tabela " + name + " ne moze da se pronadje"))
        return false;
    try {
        const bool isFixed = fixRowCount(table);
        say(isFixed ? "Ispravka zavrsena USPESNO!" : "Ispravka NEUSPESNA!");
        return isFixed;
    } catch (const TableError& error) {
        refuse("FOPEN() OF " + name + " otkazao.\n\n" + error.message());
        return false;
    }
}

static const QString noPointerProblem = "No .fpt pointer problem encountered";

static QString mendMemoHead(const QString& memos)
try {
    if (!QFile::exists(memos))
        return memos + " nije prondjena\n\nUse SET DEFAULT or place FPTFIX in same directory with .fpt";
    if (isNextBlockRight(memos))
        return noPointerProblem;
    if (!askYes("Repair " + QFileInfo(memos).fileName() + " (Y/N)", " FPTFIX "))
        return "     FPTFIX aborted";
    fixNextBlock(memos);
    return ".fpt pointer problem encountered, & fixed";
} catch (const TableError& error) {
    refuse(QString("File error %1\n\n").arg(error.code) + error.message());
    return ".fpt pointer problem encountered & not fixed";
} catch (const ErrorForUser& error) {
    return error.message();
}

static QString partFromMemos(const QString& table)
try {
    detachMemos(table);
    return "Your .dbf and .fpt are seperated";
} catch (const TableError& error) {
    return QString("Error #%1 resolve & try again\n\n").arg(error.code) + error.message();
}

static bool fix_ftp(const Argument&)
{
    if (!mayMaintain() || !servisna_lozinka())
        return false;
    const QString file = fileToOpen(" FPTFIX ", "fpt", values().data.path);
    if (!must(!file.isEmpty(), "Ne mogu da fiksiram .fpt bez imena\nPokusajte ponovo"))
        return false;
    QString result = noPointerProblem;
    showPopup({{"1.Pokusaj da fiksiras problem sa.fpt", [&] { result = mendMemoHead(tables::beside(file, ".FPT")); }},
               {"2.Ukloni fpt iz .dbf", [&] { result = partFromMemos(tables::beside(file, ".DBF")); }}});
    say(result, " FPTFIX ");
    return true;
}

PROCEDURE("FIX_TABELE", FIX_TABELE);
PROCEDURE("fixdbf", fixdbf);
PROCEDURE("fix_ftp", fix_ftp);
