// Files: found, copied, saved whole.
#include "files.h"
#include "programs.h"
#include "testing/in_folder.h"
#include "testing/test_access.h"
#include "testing/test_files.h"
#include <gtest/gtest.h>
#include <QDir>
#include <QTemporaryDir>
#ifdef Q_OS_UNIX
#include <csignal>
#include <sys/resource.h>
#endif

struct Files : testing::Test {
    QTemporaryDir folder;

    QString path(const QString& name) const { return folder.filePath(name); }
    void write(const QString& name, const QByteArray& content = "x") const
    {
        QDir().mkpath(QFileInfo(path(name)).path());
        writeWhole(path(name), content);
    }
    QByteArray content(const QString& name) const
    {
        QFile file(path(name));
        return file.open(QFile::ReadOnly) ? file.readAll() : "nothing";
    }
};

TEST_F(Files, AreFoundWhateverTheirCase)
{
    // Of several that would do, every workstation must take the same, in whatever order its disk lists them.
    for (const char* name : {"f130.DBF", "f130.Dbf", "F130.dbf", "f130.dBf", "f130.dbF"})
        write(QString("DATA/Sys/") + name);
    struct {
        const char *asked, *found;
    } const cases[] = {
        {"data\\SYS\\f130.dbf", "DATA/Sys/F130.dbf"},
        {"data\\SYS\\f130.DBF", "DATA/Sys/f130.DBF"},
        {"data/sys/novi.DBF", "DATA/Sys/novi.DBF"},
        {"data\\sys\\", "DATA/Sys/"},
        {"Nema\\Toga", "Nema/Toga"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(files::find(path(c.asked)).toStdString(), path(c.found).toStdString());
    EXPECT_EQ(files::find(""), "");
    EXPECT_NO_THROW(files::find(QChar(0xD83D) + QString("/half of a character")));

    const InFolder here(folder.path());
    EXPECT_EQ(files::find("data\\sys\\novi"), "DATA/Sys/novi");
}

TEST_F(Files, ReadOnlyOnesAreCopiedAndRemoved)
{
    write("a", "new");
    write("B", "old and longer");
    for (const char* name : {"a", "B"})
        QFile::setPermissions(path(name), QFile::ReadOwner);
    EXPECT_TRUE(files::copy(path("A"), path("b")));
    EXPECT_EQ(content("B"), "new");
    EXPECT_TRUE(QFile::permissions(path("B")) & QFile::WriteOwner);
    EXPECT_TRUE(files::copy(path("a"), path("a")));
    EXPECT_EQ(content("a"), "new");

    EXPECT_FALSE(files::copy(path("missing"), path("b")));
    EXPECT_EQ(content("B"), "new");
    EXPECT_EQ(FileSize(path("b")), 3);
    EXPECT_TRUE(files::remove(path("A")));
    EXPECT_EQ(FileSize(path("a")), -1);
    EXPECT_TRUE(files::remove(path("a")));
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files), QStringList("B"));
}

TEST_F(Files, ACopyTouchesNoOtherFile)
{
    const QByteArray large = QByteArray("1234567").repeated(400'000);
    write("a.new", large);
    EXPECT_TRUE(files::copy(path("a.new"), path("a")));
    EXPECT_TRUE(content("a") == large);
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files), (QStringList{"a", "a.new"}));
}

TEST_F(Files, WhatIsSavedIsLoadedUpToALimit)
{
    write("A.xml", "old and longer");
    files::save(path("a.XML"), "new");
    EXPECT_EQ(files::load(path("A.xml"), 3), "new");
    EXPECT_THROW(files::load(path("A.xml"), 2), ErrorForUser);
    EXPECT_THROW(files::load(path("missing"), 3), ErrorForUser);
    EXPECT_THROW(files::save(path("missing/a.xml"), "new"), ErrorForUser);
}

#ifdef Q_OS_UNIX
TEST_F(Files, AFullDiskLeavesTheOldFile)
{
    write("a", "old");
    write("b", "more than ten bytes");
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    const rlimit full{10, usual.rlim_max};
    std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &full);
    EXPECT_THROW(files::save(path("a"), "more than ten bytes"), ErrorForUser);
    EXPECT_FALSE(files::copy(path("b"), path("a")));
    setrlimit(RLIMIT_FSIZE, &usual);
    EXPECT_EQ(content("a"), "old");
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files), (QStringList{"a", "b"}));
}
#endif

TEST_F(Files, NewOnesAreAsOpenAsTheirFolder)
{
    write("model");
    const struct {
        mode_t above;
        const char *folder, *file;
    } cases[] = {{0770, "770", "660"}, {02775, "2775", "664"}, {0700, "700", "600"}, {01777, "750", "640"}};
    const mode_t mask = umask(027);
    for (const auto& c : cases) {
        setMode(folder.path(), c.above);
        const QString inner = path(QString(c.folder) + "/SYS");
        EXPECT_TRUE(files::makeFolder(inner) && files::copyIfMissing(path("model"), inner + "/meni") &&
                    files::appendLine(inner + "/log", "1"));
        files::save(inner + "/xml", "1");
        EXPECT_EQ(modeOf(inner), c.folder);
        EXPECT_EQ(modeOf(inner + "/xml"), c.file);
        EXPECT_EQ(modeOf(inner + "/meni"), c.file);
        EXPECT_EQ(modeOf(inner + "/log"), c.file);
    }
    umask(mask);
}

TEST_F(Files, ALogGetsWholeLines)
{
    EXPECT_TRUE(files::appendLine(path("zevil.log"), "Greška\nu liniji 7"));
    EXPECT_TRUE(files::appendLine(path("ZEVIL.LOG"), "2"));
    EXPECT_EQ(content("zevil.log"), "Gre\x9Aka u liniji 7\r\n2\r\n");
    EXPECT_FALSE(files::appendLine(path("missing/zevil.log"), "3"));
}

TEST_F(Files, TemporaryOnesHaveNewNamesAndOnlyStaleIndexesGo)
{
    qputenv("XDG_CACHE_HOME", folder.path().toUtf8());
    const QFileInfo one(imeindeksa());
    const QFileInfo two(imeindeksa());
    EXPECT_NE(one.fileName(), two.fileName());
    EXPECT_TRUE(one.fileName().startsWith("IND" + computerName() + loginName().toUpper() + '_'));

    ASSERT_TRUE(one.path().startsWith(folder.path()));
    const QDir temporary(one.path());
    for (const char* name : {"one.idx", "two.IDX", "two.cdx"})
        write(QDir(folder.path()).relativeFilePath(temporary.filePath(name)));
    files::removeStale();
    EXPECT_EQ(temporary.entryList(QDir::Files), QStringList("two.cdx"));
    qunsetenv("XDG_CACHE_HOME");
}
