#pragma once
#include "sheet.h"
#include <QSaveFile>

/// A file that takes its place only when it is complete.
class Output : public QSaveFile
{
public:
    explicit Output(const QString& path);
    void finish();
};

std::unique_ptr<Sheet> worksheet(const QString& path, const std::vector<Sheet::Column>&);
std::unique_ptr<Sheet> textTable(const QString& path);
std::unique_ptr<Sheet> dbfTable(const QString& path, const std::vector<Sheet::Column>&);
std::unique_ptr<Sheet> xmlTable(const QString& path, const std::vector<Sheet::Column>&);
