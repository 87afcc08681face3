// Brings one package into the work folder: from the maker's server or from a file, checked, unpacked and accepted.
#pragma once
#include "job.h"
#include "platform/net/ftp.h"

namespace updater
{

/// Settings of the installation.
struct Origin {
    QString publicKey;
    net::Ftp ftp;    ///< lists the packages
    QString webRoot; ///< the site as that account sees it, with a slash at its end
    QString site;    ///< "http://example.com", which hands them out

    /// From the data of the current folder. What cannot be read is logged, and stays unset.
    static Origin ofInstallation(const Job&);
};

class Acquisition
{
public:
    Acquisition(const Job& job, Origin origin)
        : job_(job)
        , origin_(std::move(origin))
    {
    }

    bool daj_inet_verziju(); ///< whether the server offers a newer package; only the log tells why not
    QString ime_inet_fajla;  ///< the package that it has found there

    // These are true when an acceptable package lies unpacked in the work folder.
    bool download(const net::Progress&);
    bool izbor_fajla(const std::function<QString()>& choose);
    /// The package that was handed over, checked and unpacked again: what lay there meanwhile counts for nothing.
    bool takeOver();

    /// Leaves the accepted package for the updater that replaces this one.
    void handOver() const;

private:
    bool isWanted(const Version& offered) const;
    bool jel_novija_ver(const QString& name) const;
    bool fetch(const QString& file, const net::Progress&) const;
    bool takeLocal(const QString& file);
    bool raspakuj_upd(const QString& name);
    bool sve_na_svom_mestu() const;

    const Job& job_;
    const Origin origin_;
    QByteArray package_;
};

} // namespace updater
