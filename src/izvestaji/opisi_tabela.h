// Tables that describe the fields of other tables, and empty tables made from such descriptions.
//
//     DATA/KAD120.DBF  ──▶  Baza/_KAD120.DBF  ──▶  DATA/TOL/KAD120.DBF
//
// Both steps make their folder, replace what is there, and give the names of the files that they had to pass over.
#pragma once
#include <QStringList>

QStringList opisiTabele(const QString& tablesFolder, const QString& descriptionsFolder);
QStringList napraviPrazneTabele(const QString& descriptionsFolder, const QString& emptyFolder);
