// Names and numbers of documents may hold signs that would lead into another folder, such as 12/2024.
#pragma once
#include <QRegularExpression>

/// The text as it may stand in the name of a file or folder, on any system.
inline QString partOfPath(const QString& text)
{
    static const QRegularExpression forbidden(R"([\\/:*?"<>|\x00-\x1f]|^\.+)");
    return text.trimmed().replace(forbidden, "-");
}
