// Other programs get their arguments as they are.
#include "programs.h"
#include <gtest/gtest.h>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QFile>
#include <QTemporaryDir>
#include <QUrl>

TEST(Programs, AVersionIsReadFromTheFile)
{
    EXPECT_TRUE(programVersion().contains('.'));
    EXPECT_EQ(programVersion(QCoreApplication::applicationFilePath()), programVersion());
    EXPECT_EQ(programVersion("/bin/sh"), "");
    EXPECT_EQ(programVersion("no such file"), "");
}

TEST(Programs, RunWithTheirArgumentsAsTheyAre)
{
    QTemporaryDir folder;
    EXPECT_EQ(runProgram("touch", {"a b; exit 5", "$HOME"}, folder.path()), 0);
    EXPECT_TRUE(QFile::exists(folder.filePath("a b; exit 5")));
    EXPECT_TRUE(QFile::exists(folder.filePath("$HOME")));
    EXPECT_EQ(runProgram("false"), 1);
    EXPECT_EQ(runProgram("no such program"), -1);

    QElapsedTimer timer;
    timer.start();
    EXPECT_TRUE(startProgram("sleep", {"1"}));
    EXPECT_LT(timer.elapsed(), 900);
    EXPECT_FALSE(startProgram("no such program"));
}

TEST(Programs, TheDesktopOpensFilesAndAddresses)
{
    QStringList opened;
    openOnDesktop = [&](const QUrl& url) {
        opened += url.toString(QUrl::FullyEncoded);
        return true;
    };
    QTemporaryDir folder;
    QFile(folder.filePath("Uputstvo 1.pdf")).open(QFile::WriteOnly);

    hlink(folder.path() + "\\uputstvo 1.PDF");
    hlink("www.example.rs");
    hlink("https://www.example.rs/a?b=1&c=%26");
    mail("a@example.rs", "Greska", "50 % & #1?\n");
    EXPECT_EQ(opened, QStringList({"file://" + folder.path() + "/Uputstvo%201.pdf", "http://www.example.rs",
                                   "https://www.example.rs/a?b=1&c=%26",
                                   "mailto:a@example.rs?Subject=%20Greska&Body=50%20%25%20%26%20%231%3F%0A"}));
}
