// A name is never mended: who sends a bad one has sent an archive that is not to be trusted.
#include "names.h"
#include <algorithm>
#include <QRegularExpression>
#include <QSet>

namespace zip
{
namespace
{

/// Windows drops dots and blanks at the end, which makes ".." of ".. ", and has its devices in every folder.
bool isPlain(const QString& part)
{
    static const QRegularExpression bad(
        QStringLiteral(R"([\x00-\x1F\\:*?"<>|]|[. ]$|^(CON|PRN|AUX|NUL|COM\d|LPT\d) *(\.|$))"),
        QRegularExpression::CaseInsensitiveOption);
    constexpr int longest = 240; // of the disk's 255 bytes, some go to the name under which a file is being saved
    return !part.isEmpty() && part.isValidUtf16() && part.toUtf8().size() <= longest && !part.contains(bad);
}

QStringList partsOf(const Entry& entry)
{
    constexpr int longest = 1000, deepest = 30;
    const QStringList parts = entry.name.chopped(entry.isFolder() ? 1 : 0).split(u'/');
    if (entry.name.size() > longest || parts.size() > deepest || !std::ranges::all_of(parts, isPlain))
        throw errorAbout(entry.name, QStringLiteral("Nedozvoljen naziv u ZIP arhivi"));
    return parts;
}

} // namespace

void checkNames(const Entries& entries)
{
    QSet<QString> files, folders;
    for (const Entry& entry : entries) {
        const QStringList parts = partsOf(entry);
        QString path;
        for (const QString& part : parts) {
            path += u'/' + part.toCaseFolded();
            const bool isFile = &part == &parts.back() && !entry.isFolder();
            if (files.contains(path) || (isFile && folders.contains(path)))
                throw errorAbout(entry.name, QStringLiteral("Naziv se ponavlja u ZIP arhivi"));
            (isFile ? files : folders).insert(path);
        }
        if (files.size() + folders.size() > mostEntries)
            throw errorAbout(entry.name, QStringLiteral("ZIP arhiva ima previse datoteka"));
    }
}

ErrorForUser errorAbout(const QString& name, const QString& what)
{
    return ErrorForUser(what + ": " + name.left(200).simplified());
}

} // namespace zip
