// The path of a table says where it lies.
#include "table_store.h"
#include "memory_table.h"
#include "platform/tables/disk/paths.h"
#include "table_file.h"

std::shared_ptr<tables::TableStore> tables::TableStore::open(const QString& path)
{
    if (isInMemory(path))
        return MemoryTable::open(path);
    return TableFile::open(path);
}
