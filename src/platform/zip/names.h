// Which names an archive may hold. For this folder only.
#pragma once
#include "archive.h"

namespace zip
{

constexpr int mostEntries = 5000;

/// By the rules of Windows and of Unix alike: one archive goes to both.
void checkNames(const Entries&);

ErrorForUser errorAbout(const QString& name, const QString& what);

} // namespace zip
