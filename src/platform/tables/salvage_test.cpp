// What is saved of damaged tables.
#include "salvage.h"
#include "table.h"
#include <gtest/gtest.h>
#include <QFile>
#include <QTemporaryDir>

using tables::Salvaged;

struct ZAPISI : Table<ZAPISI> {
    Text ime{this, "IME", 5};
    Number iznos{this, "IZNOS", 8, 2};
    Memo opis{this, "OPIS"};
    Text prazno{this, "PRAZNO", 60};
    Tag zapisi{this, "ZAPISI", ime};
};

namespace
{

constexpr int head = 32 + 4 * 32 + 1 + 263, rowLength = 1 + 5 + 8 + 4 + 60;

struct Damage {
    const char* what;
    std::function<void(QFile& rows, QFile& memos)> make;
    const char* left;
    Salvaged result;
};

void overwrite(QFile& file, qint64 at, const QByteArray& bytes)
{
    file.seek(at);
    file.write(bytes);
}

const QByteArray zeros(512, '\0');

const std::vector<Damage> damages{
    {"nothing", [](QFile&, QFile&) {}, "Ana:prva Eva:druga Iva:treca", {3}},
    {"more rows promised than there are",
     [](QFile& rows, QFile&) { overwrite(rows, 4, "\x09"); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"fewer rows promised",
     [](QFile& rows, QFile&) { overwrite(rows, 4, "\x01"); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"the end cut off inside a row",
     [](QFile& rows, QFile&) { rows.resize(head + rowLength * 3 / 2); },
     "Iva:treca",
     {1, 0, 2}},
    {"the rows said to begin elsewhere",
     [](QFile& rows, QFile&) { overwrite(rows, 8, "\xE0"); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"no header",
     [](QFile& rows, QFile&) { overwrite(rows, 0, zeros.first(32)); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"neither header nor fields",
     [](QFile& rows, QFile&) { overwrite(rows, 0, zeros.first(head)); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"nothing but the beginning of the header", [](QFile& rows, QFile&) { rows.resize(32); }, "", {0, 0, 3}},
    {"a wrong name of a field",
     [](QFile& rows, QFile&) { overwrite(rows, 32, "\x02MX"); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"a wrong width in the list of fields",
     [](QFile& rows, QFile&) { overwrite(rows, 32 + 16, "\x07"); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"a row never written",
     [](QFile& rows, QFile&) { overwrite(rows, head + rowLength, zeros.first(rowLength)); },
     "Eva:druga Iva:treca",
     {2, 0, 1}},
    {"a row without its mark",
     [](QFile& rows, QFile&) { overwrite(rows, head, "\x01"); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"an amount that is none",
     [](QFile& rows, QFile&) { overwrite(rows, head + 1 + 5, "\x01\x02"); },
     "Ana:prva Eva:druga Iva:treca",
     {3, 1}},
    {"no memo file", [](QFile&, QFile& memos) { memos.remove(); }, "Ana: Eva: Iva:", {3, 0, 0, 3}},
    {"no header of the memos",
     [](QFile&, QFile& memos) { overwrite(memos, 0, zeros); },
     "Ana:prva Eva:druga Iva:treca",
     {3}},
    {"memos cut off inside a text",
     [](QFile&, QFile& memos) { memos.resize(512 + 64 + 8 + 2); },
     "Ana:pr Eva: Iva:treca",
     {3, 0, 0, 2}},
};

} // namespace

TEST(Salvage, SavesWhatCanStillBeRead)
{
    for (const Damage& damage : damages) {
        SCOPED_TRACE(damage.what);
        const QTemporaryDir folder;
        const QString path = folder.path() + "/ZAPISI";
        const ZAPISI type;
        tables::TableFile::create(path, type.fieldInfos(), type.tagInfos());
        {
            Open<ZAPISI> table(Folder{folder.path()});
            for (const auto& [name, text] : {std::pair("Iva", "treca"), {"Ana", "prva"}, {"Eva", "druga"}}) {
                table.blank();
                table.ime = name;
                table.iznos = 12.5;
                table.opis = text;
                table.append();
            }
        }
        {
            QFile rows(path + ".DBF"), memos(path + ".FPT");
            ASSERT_TRUE(rows.open(QFile::ReadWrite) && memos.open(QFile::ReadWrite));
            damage.make(rows, memos);
        }
        QFile::remove(path + ".CDX");

        const Salvaged result = tables::salvage(path, type.fieldInfos(), type.tagInfos());

        EXPECT_EQ(
            std::tuple(result.rows, result.doubtful, result.lostRows, result.lostTexts),
            std::tuple(damage.result.rows, damage.result.doubtful, damage.result.lostRows, damage.result.lostTexts));
        QStringList left;
        Open<ZAPISI> table(Folder{folder.path()});
        for (const auto& row : table.rows())
            left += row.ime + ":" + row.opis;
        EXPECT_EQ(left.join(' '), damage.left);
    }
}

TEST(Salvage, LeavesAloneWhatSomebodyHasOpen)
{
    const QTemporaryDir folder;
    const ZAPISI type;
    tables::TableFile::create(folder.path() + "/ZAPISI", type.fieldInfos(), type.tagInfos());
    const Open<ZAPISI> his(Folder{folder.path()});
    EXPECT_THROW(tables::salvage(folder.path() + "/ZAPISI", {}, {}), TableError);
}
