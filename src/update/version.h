// Versions of programs and packages, and the one rule by which they are compared.
#pragma once
#include <QStringList>

namespace updater
{

class Version
{
public:
    /// Of "a.b.c.d" count a, b and d.
    explicit Version(const QString& text = {});
    static Version ofPackage(const QString& fileName, const QString& prefix); ///< "zevil_3.20.22.upd"
    static Version ofProgram(const QString& file);
    static Version ofUpdater(const QString& file);
    static Version ofThisUpdater();

    bool isKnown() const { return !parts_.isEmpty(); } ///< a file may be missing, or tell none
    /// Part by part as texts of five characters: of a longer one the last five.
    bool isNewerThan(const Version& other) const { return key() > other.key(); }
    QString text() const { return parts_.join('.'); }

private:
    QString key() const;
    QStringList parts_;
};

} // namespace updater
