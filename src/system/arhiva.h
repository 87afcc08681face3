// Archives of the whole program folder, on which the program can be started.
#pragma once
#include "platform/tables/folder_copy.h"
#include "platform/tables/table.h"

/// Copies the folder in which `data` lies into `location`/ARHIVA, without hidden files, and gives that path. Others may
/// work: the data are those of one moment, and take the place of an earlier archive's whole or not at all. Files that
/// only the earlier archive has stay. Throws ErrorForUser.
QString archiveProgramFolder(const Folder& data, const QString& location, const tables::CopyProgress& = {});
