// The current folder is the program folder, and a test has its own.
#pragma once
#include <QDir>

/// The folder is the current one as long as this lives.
class InFolder
{
public:
    explicit InFolder(const QString& path) { QDir::setCurrent(path); }
    ~InFolder() { QDir::setCurrent(before_); }
    Q_DISABLE_COPY_MOVE(InFolder)

private:
    const QString before_ = QDir::currentPath();
};
