// Whole files for tests, read and written without files.h, which is among what they test.
#pragma once
#include <gtest/gtest.h>
#include <QFile>

/// Fails the test when it cannot be read.
inline QByteArray readWhole(const QString& path)
{
    QFile file(path);
    EXPECT_TRUE(file.open(QFile::ReadOnly)) << path.toStdString();
    return file.readAll();
}

inline void writeWhole(const QString& path, const QByteArray& content)
{
    QFile file(path);
    EXPECT_TRUE(file.open(QFile::WriteOnly) && file.write(content) == content.size()) << path.toStdString();
}
