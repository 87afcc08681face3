// A failure that is no fault of the program: a full disk, a damaged file, a senseless answer.
#pragma once
#include <QString>
#include <stdexcept>

/// Whoever catches it shows `message` as it stands.
class ErrorForUser : public std::runtime_error
{
public:
    explicit ErrorForUser(const QString& message)
        : std::runtime_error(message.toStdString())
    {
    }
    QString message() const { return QString::fromUtf8(what()); }
};
