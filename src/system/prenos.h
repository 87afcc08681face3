// Moving firms between installations. Rows go over field by field by name, whole or not at all, and as they were at one
// moment. The system tables (users, rights, mail accounts) belong to an installation, and stay.
#pragma once
#include "held_tables.h"

/// The code lists that come with the program: no import touches them.
bool isKeptCodeTable(const QString& path);

/// "01_03_": the name of the folder into which these firms are exported.
QString codeListOf(const QStringList& firms);

/// Makes the new folder `to` with all tables of the data folder, without indexes: the rows of these firms, and all of
/// those that firms share. The files of the firms go along. Others may work meanwhile. Gives the number of tables.
int exportFirms(const Folder& data, const QStringList& firms, const QString& to, const Telling& = tellNobody);

/// Adds the rows and files of these firms, none of which may be in the register yet, and then copies logos and photos.
/// Gives the folders that it left out ("EFAKTURE/100000008"), because a firm of the same tax number has its own here.
QStringList importFirms(const QString& from, const QStringList& firms, const Folder& data, const Telling& = tellNobody);

/// Each table gets the rows of the old folder in the place of its own. Where there are none, it is as in a new
/// installation, for which `material` is the folder `install`.
void takeOverAll(const QString& old, const Folder& data, const QString& material, const Telling& = tellNobody);
/// As `importFirms`, from an older folder of the same installation: its secrets can still be read.
QStringList takeOverFirms(const QString& old, const QStringList& firms, const Folder& data,
                          const Telling& = tellNobody);
/// The firms of that folder whose code occurs anywhere in the text.
QStringList firmsNamed(const QString& codes, const QString& folder);
