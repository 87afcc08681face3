// Hostile archives are honest ones with some bytes changed.
#include "archive.h"
#include "platform/os/files.h"
#include "testing/refusal.h"
#include <gtest/gtest.h>
#include <QDir>
#include <QTemporaryDir>
#include <QtEndian>

namespace
{

QString refusalToRead(const QByteArray& archive, qint64 mostBytes = 1000)
{
    return refusalOf([&] { zip::read(archive, mostBytes); });
}

QByteArray archiveWith(const QByteArray& name)
{
    const QByteArray harmless(name.size(), 'q');
    return zip::pack({{"dir/first", "1"}, {harmless, "2"}}).replace(harmless, name);
}

/// Changes four bytes of the only entry's line in the directory at the end of the archive.
QByteArray withInDirectory(QByteArray archive, int offset, quint32 value)
{
    qToLittleEndian(value, archive.data() + archive.lastIndexOf("PK\1\2") + offset);
    return archive;
}
constexpr int checkSumAt = 16, sizeAt = 24, attributesAt = 38;

} // namespace

TEST(Zip, whatIsPackedComesOutAgain)
{
    const QTemporaryDir folder;
    const zip::Entries entries{{"[f-001] račun Ђорђе.xml", QByteArray("<a/>").repeated(1000)},
                               {"bin/zevil", QByteArray("\0\1", 2), true},
                               {"bin/prazna", ""},
                               {"prazan/"}};
    files::save(folder.filePath("a.zip"), zip::pack(entries));
    EXPECT_LT(FileSize(folder.filePath("a.zip")), 1000);
    EXPECT_TRUE(zip::readFile(folder.filePath("a.zip"), 4002) == entries);

    const QDir out(folder.filePath("new/out"));
    zip::unpack({{"bin/prazna", "old", true}}, out.path());
    zip::unpack(entries, out.path());
    for (const zip::Entry& entry : entries.first(3)) {
        EXPECT_EQ(files::load(out.filePath(entry.name), 4000), entry.bytes);
        EXPECT_EQ(QFileInfo(out, entry.name).isExecutable(), entry.isExecutable);
    }
    EXPECT_TRUE(QFileInfo(out, "prazan").isDir());
}

TEST(Zip, refusesNamesThatAreNoPlainFilesBelowAFolder)
{
    EXPECT_EQ(refusalToRead(archiveWith("a..b/.c")), "not refused");
    for (const QByteArray name : {"../evil", "a/../../evil", "/tmp/evil", "C:/evil", "C:evil", "..\\evil",
                                  "\\\\host\\evil", "a/.. /evil", "./evil", "a//evil", "evil:stream", "a/nul.txt"})
        EXPECT_EQ(refusalToRead(archiveWith(name)), "Nedozvoljen naziv u ZIP arhivi: " + name);
    for (const QByteArray name : {"dir/first", "DIR/First", "dir/first/below", "Dir"})
        EXPECT_EQ(refusalToRead(archiveWith(name)), "Naziv se ponavlja u ZIP arhivi: " + name);
    EXPECT_THROW(zip::pack({{"../evil"}}), ErrorForUser);
    EXPECT_THROW(zip::pack({}), ErrorForUser);
}

TEST(Zip, refusesLinksDamageAndBombs)
{
    const QByteArray small = zip::pack({{"a", "/etc"}});
    EXPECT_TRUE(refusalToRead(withInDirectory(small, attributesAt, 0120777u << 16)).contains("vezu"));
    EXPECT_TRUE(refusalToRead(withInDirectory(small, checkSumAt, 1)).contains("ostecena"));
    for (qsizetype length = 0; length < small.size(); ++length)
        EXPECT_TRUE(refusalToRead(small.left(length)).contains("nepotpuna")) << length;

    EXPECT_TRUE(refusalToRead(zip::pack({{"a", QByteArray(600, 0)}, {"b", QByteArray(401, 0)}})).contains("prevelik"));
    const QByteArray bomb = zip::pack({{"a", QByteArray(1 << 20, 0)}});
    for (const quint32 statedSize : {0, 10, 2 << 20})
        EXPECT_TRUE(refusalToRead(withInDirectory(bomb, sizeAt, statedSize), 3 << 20).contains("ostecena"))
            << statedSize;
}

TEST(Zip, writesNothingWhenOneEntryWouldLeaveTheFolder)
{
    const QTemporaryDir inside, outside;
    files::save(outside.filePath("file"), "kept");
    ASSERT_TRUE(QFile::link(outside.path(), inside.filePath("folder")));
    ASSERT_TRUE(QFile::link(outside.filePath("file"), inside.filePath("file")));
    ASSERT_TRUE(QFile::link(outside.filePath("missing"), inside.filePath("dangling")));
    for (const char* name : {"folder/evil", "FOLDER/evil", "file", "dangling", "DANGLING", "../evil"})
        EXPECT_THROW(zip::unpack({{"first", "1"}, {name, "2"}}, inside.path()), ErrorForUser) << name;
    EXPECT_FALSE(QFile::exists(inside.filePath("first")));
    EXPECT_EQ(QDir(outside.path()).entryList(QDir::Files), QStringList("file"));
    EXPECT_EQ(files::load(outside.filePath("file"), 10), "kept");
}
