// How failed comparisons show Qt's values. Every test program includes this by itself.
#pragma once
#include <gtest/gtest.h>
#include <ostream>
#include <QDate>
#include <QString>
#include <QTemporaryDir>

inline void PrintTo(const QString& text, std::ostream* out)
{
    *out << '"' << text.toStdString() << '"';
}
inline void PrintTo(const QByteArray& bytes, std::ostream* out)
{
    *out << '"' << bytes.toStdString() << '"';
}
inline void PrintTo(QDate day, std::ostream* out)
{
    *out << day.toString(Qt::ISODate).toStdString();
}
