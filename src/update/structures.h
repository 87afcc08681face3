// Brings the tables to what the dictionary in the work folder lists.
#pragma once
#include "job.h"

namespace updater
{

/// A missing table is made; one that is there gets exactly the listed fields and tags, and keeps its rows, deleted ones
/// too. Tables that are not listed stay as they are. After a failure, which it has told, some are changed and some not.
bool azuriraj_bazu(const Job&);

} // namespace updater
