// What an installation keeps firm by firm: rows of tables, and folders of files. Whatever goes over all that a firm has
// knows it from here.
#pragma once
#include "platform/os/part_of_path.h"

/// Rows of a table that has this field belong to firms. A row in which it is blank belongs to all.
inline constexpr char fieldOfFirm[] = "OK";
/// These name another firm, or the same one in an earlier year.
inline constexpr const char* fieldsNamingFirms[] = {"OK_PRETHOD", "OK_U", "UVOZ_OK_U"};

/// A folder in which each firm has one of its own.
struct FoldersOfFirms {
    const char* name;
    const char* key; ///< the field of F130 by which a firm's own one is called
    bool isInData;   ///< or else it lies beside the data folder

    /// "Listici/01"
    QString of(const QString& value) const { return QString(name) + '/' + partOfPath(value); }
};
inline constexpr FoldersOfFirms payslipFolders{"Listici", "OK", false}, listFolders{"Spiskovi", "OK", false},
    sentInvoiceFolders{"eRacuni", "PIB", false}, receivedInvoiceFolders{"EFAKTURE", "PIB", true};
inline constexpr FoldersOfFirms allFoldersOfFirms[] = {payslipFolders, listFolders, sentInvoiceFolders,
                                                       receivedInvoiceFolders};
