// Each row is met once, in the order of entry, so firms may exchange their codes.
#include "promena_oznake.h"
#include "firm_folders.h"
#include "schema/maticni.h"
#include "schema/of_firms.h"

NewCodes renumbered(const Folder& data, int next)
{
    NewCodes codes;
    Open<F130> firms(data);
    for (const auto& firm : firms.rows())
        codes[firm.ok] = QString::number(next++).rightJustified(2, '0');
    if (next > 100)
        throw ErrorForUser(QString("Od te oznake do 99 nema mesta za %1 knjigovodstava.").arg(codes.size()));
    return codes;
}

static void renameFolders(FirmFolders& folders, const NewCodes& codes)
{
    for (const FoldersOfFirms& kind : allFoldersOfFirms) {
        if (kind.key != QLatin1StringView(fieldOfFirm))
            continue;
        for (const QString& code : codes)
            if (!codes.contains(code))
                folders.remove(kind.of(code)); // a firm that is gone has left it
        for (const auto& [old, code] : codes.asKeyValueRange())
            if (old != code)
                folders.rename(kind.of(old), kind.of(code));
    }
}

/// The code of a firm in its books, when they are kept in this same folder.
static Field* codeInBooksHere(const AnyTable& firm, const Folder& data)
{
    const Field* books = firm.field("DIR_KNJIGE");
    const bool areHere = books && !books->isBlank() && liesIn(books->value().toString().trimmed() + "/DATA", data.path);
    return areHere ? firm.field("OK_KNJIGE") : nullptr;
}

int changeFirmCodes(const Folder& data, const NewCodes& codes, const Telling& tell)
{
    const QStringList wanted = codes.values();
    int count = 0;
    HeldTables all(tablesOfFirms(data), tell);
    FirmFolders folders(data);
    renameFolders(folders, codes);
    const auto change = [&](AnyTable& table) {
        const bool isSystem = isOfTheSystem(table), isRegister = tableNameOf(table.path()) == "F130";
        Field* field = table.field(fieldOfFirm);
        std::vector<Field*> others;
        for (const char* name : fieldsNamingFirms)
            if (Field* other = table.field(name))
                others.push_back(other);
        count += field && !isSystem;
        const auto follow = [&](Field* other) {
            if (const QString named = other->value().toString(); codes.contains(named))
                other->set(codes[named]);
        };
        forRowsOfFirms(table, [&](const QString& ok) {
            std::ranges::for_each(others, follow);
            if (Field* inBooks = isRegister ? codeInBooksHere(table, data) : nullptr)
                follow(inBooks);
            if (codes.contains(ok))
                field->set(codes[ok]);
            else if (wanted.contains(ok) && isRegister)
                throw ErrorForUser("Oznaka vec postoji: " + ok);
            else if (wanted.contains(ok) && isSystem)
                return table.erase(); // rights and keys of a firm that is gone are not handed down
            table.store();
        });
    };
    all.change(change, &folders);
    return count;
}
