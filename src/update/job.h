// One run of the updater: where it works, its log, and all that its rules know of the window.
#pragma once
#include "platform/text/error_for_user.h"
#include <QString>

namespace updater
{

class Version;

#ifdef Q_OS_WIN
inline const QString programEnding = ".exe";
#else
inline const QString programEnding;
#endif
inline const QString updaterFile = "update" + programEnding;

class Display
{
public:
    enum Step { down, exe, arhiv, novi, servispre, azur, servisposle };
    enum State { working, succeeded, failed };

    virtual ~Display() = default;
    virtual void showStep(Step, State) = 0;
    virtual void showStatus(const QString&) = 0;
    virtual void showNewVersion(const Version&) = 0;
    virtual void showProgress(int percent) = 0;
    virtual void stop(const QString& text, const QString& title = "Greška") = 0;
    virtual bool retry(const QString& text) = 0; ///< false: the user gives up

    /// Gives `isDone` back.
    bool showEnd(Step step, bool isDone)
    {
        showStep(step, isDone ? succeeded : failed);
        return isDone;
    }
};

struct Job {
    QString start_dir;   ///< the program folder, with a slash at its end
    QString exe_fajl;    ///< the program in it
    QString update_fajl; ///< how the names of its packages begin
    Display& display;
    bool completesData = false; ///< the program was copied over an older one: the package of its own version will do

    QString program() const { return start_dir + exe_fajl; }
    QString data() const { return start_dir + "DATA"; }
    /// Where a package is unpacked. Not "update", which is the updater itself where programs have no ending.
    QString update_dir() const { return start_dir + "update_dir/"; }

    enum LogMode { anew, append };
    /// One entry of update_log.txt. A log that cannot be written stops nothing.
    void pisilog(const QString& text, LogMode = append) const;
    void logStars() const { pisilog(QString(50, '*')); }
    void logTitle(const QString& title) const; ///< between two lines of stars
    void logError(const ErrorForUser&) const;
};

int numberOf(const ErrorForUser&); ///< as the log tells it; 0 when it has none

} // namespace updater
