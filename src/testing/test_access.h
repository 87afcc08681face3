// For tests of who may use what the program makes.
#pragma once
#include <grp.h>
#include <gtest/gtest.h>
#include <QDir>
#include <QFile>
#include <sys/stat.h>
#include <unistd.h>

inline struct stat statusOf(const QString& path)
{
    struct stat status = {};
    EXPECT_EQ(stat(QFile::encodeName(path), &status), 0) << path.toStdString();
    return status;
}

/// In octal digits: "660".
inline std::string modeOf(const QString& path)
{
    return QString::number(statusOf(path).st_mode & 07777, 8).toStdString();
}

inline void setMode(const QString& path, mode_t mode)
{
    EXPECT_EQ(chmod(QFile::encodeName(path), mode), 0);
}

/// Users who have a group of their own each, and one in common. Only root can play them.
namespace office
{

constexpr gid_t group = 64000;
constexpr uid_t ana = 64001, bora = 64002;

inline void give(const QString& folder, mode_t mode)
{
    EXPECT_EQ(chown(QFile::encodeName(folder), ana, group), 0);
    setMode(folder, mode);
}

/// For good, so only in a TestProcess.
inline void become(uid_t user)
{
    EXPECT_TRUE(setgroups(1, &group) == 0 && setgid(user) == 0 && setuid(user) == 0);
    umask(077);
}

} // namespace office

/// While it lives nobody here may write to the folder or its files, not even root.
class OnlyRead
{
public:
    explicit OnlyRead(const QString& folder)
        : folder_(folder)
    {
        setMode(QFileInfo(folder).path(), 0755);
        for (const QFileInfo& file : QDir(folder).entryInfoList(QDir::Files))
            setMode(file.filePath(), 0444);
        setMode(folder, 0555);
        if (getuid() == 0) {
            EXPECT_EQ(seteuid(office::bora), 0);
        }
    }
    ~OnlyRead()
    {
        EXPECT_EQ(seteuid(getuid()), 0);
        setMode(folder_, 0755);
    }

private:
    const QString folder_;
};
