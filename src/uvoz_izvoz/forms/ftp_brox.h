// The exchange through the firm's folder on its FTP server. The user hears from here of whatever goes wrong.
#pragma once
#include "system/ftp_server.h"
#include "uvoz_izvoz/ftp_fajlovi.h"

class ftp_brox
{
public:
    explicit ftp_brox(ftp_server server)
        : server_(std::move(server))
    {
    }

    // 0 when all went well, otherwise -1.
    int FTP_IzvozDok(const Obim&, const Primanje& = {}) const;
    /// The archives that the user picks, one after the other, until he closes one without importing anything. Each
    /// leaves the server when all its documents are in.
    int FTP_UvozDok(const Obim&) const;

    // Other files. Those that fetch let the user pick one, and give its path in the folder; no text when none came.
    bool FTPPosaljiCenovnik(const QString& file) const;
    bool FTP_IzvozKnjigovodstva(const QString& file) const;
    QString FTPPreuzmiCenovnik(const QString& folder, bool removeThere) const;
    QString FTP_UvozKnjigovodstva(const QString& mask, const QString& folder, bool removeThere) const;

private:
    bool FTPPosaljiDokument(const QString& file, const QString& name) const;
    QStringList FTPPreuzmiDokumenta(const QString& mask, const QString& folder, bool several) const;
    bool FTPObrisiDokument(const QString& name) const;
    void removeImported(const QString& archive) const;

    const ftp_server server_;
};
