// The kinds of files that a Sheet can be.
#pragma once
#include "sheet.h"

std::unique_ptr<Sheet> worksheet(const QString& path, const std::vector<Sheet::Column>&);
std::unique_ptr<Sheet> textTable(const QString& path);
std::unique_ptr<Sheet> dbfTable(const QString& path, const std::vector<Sheet::Column>&);
std::unique_ptr<Sheet> xmlTable(const QString& path, const std::vector<Sheet::Column>&);
