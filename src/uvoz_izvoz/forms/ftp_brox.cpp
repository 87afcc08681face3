// Packs and stores, fetches and unpacks. All local files lie in a temporary folder that goes with the job.
#include "ftp_brox.h"
#include "frm_ftp_izbor.h"
#include "izvoz_uvoz_dokumenata.h"
#include "libs/dialogs/attempt.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "platform/zip/archive.h"
#include "uvoz_izvoz/fajl_razmene.h"
#include <QTemporaryDir>

namespace
{

struct FtpWorkFolder : QTemporaryDir {
    FtpWorkFolder()
        : QTemporaryDir(files::temporaryFolder() + "/ftp-XXXXXX")
    {
        if (!isValid())
            throw ErrorForUser("Nije moguce napraviti privremeni folder: " + errorString());
    }
};

QString fileNameOf(const QString& path)
{
    return QFileInfo(path).fileName();
}

} // namespace

int ftp_brox::FTP_IzvozDok(const Obim& obim, const Primanje& primanje) const
{
    const QString name = DajFtpImeFajla(values().data, obim, primanje);
    if (name.isEmpty()) {
        refuse("Naziv FTP dokumenta ne sme biti prazan!", "Greska");
        return -1;
    }
    const int result = Izvezi_Podatke(obim, [&](const QByteArray& file) {
        const FtpWorkFolder folder;
        const QString archive = name.chopped(3).toLower() + "zip";
        files::save(folder.filePath(archive), zip::pack({{name, file}}));
        cekaj("Slanje na FTP server");
        server_.ftp.upload(folder.filePath(archive), server_.crootdir + archive);
    });
    return result == 0 ? 0 : -1;
}

int ftp_brox::FTP_UvozDok(const Obim& obim) const
{
    const QString mask = DajFtpMasku(obim);
    std::optional<FtpWorkFolder> folder;
    if (mask.isEmpty() || !attempt([&] { folder.emplace(); }))
        return -1;
    const QStringList archives = FTPPreuzmiDokumenta(mask, folder->path(), true);

    QList<QStringList> unpacked;
    const bool areSound = attempt([&] {
        for (const QString& archive : archives)
            unpacked << FTP_Raspakuj(archive, folder->filePath(QString::number(unpacked.size())));
    });
    if (archives.isEmpty() || !areSound)
        return -1;

    ImportAnswers answers = answersOfUser();
    int result = 0;
    for (int i = 0; i < archives.size(); ++i) {
        int left = 0;
        for (const QString& file : std::as_const(unpacked[i])) {
            left |= Uvezi_Podatke(obim.par_vp == Obim::maloprodaja ? Obim() : obim, file, true, answers);
            if (answers.hasGivenUp)
                return -1;
        }
        if (left == 0)
            removeImported(archives[i]);
        else
            result = -1;
    }
    return result;
}

/// While the user was choosing, the sender may have stored other documents under the same name.
void ftp_brox::removeImported(const QString& archive) const
{
    attempt([&] {
        const Waiting waiting("Brisanje sa FTP servera");
        const QString there = server_.crootdir + fileNameOf(archive), again = archive + ".sada";
        server_.ftp.download(there, again, {}, najveciFajlRazmene);
        if (files::load(again, najveciFajlRazmene) != files::load(archive, najveciFajlRazmene))
            throw ErrorForUser("Fajl " + fileNameOf(archive) + " je u medjuvremenu zamenjen, pa ostaje na serveru.");
        server_.ftp.remove(there);
    });
}

/// Their local paths; none when he has picked none, or one of them has not come.
QStringList ftp_brox::FTPPreuzmiDokumenta(const QString& mask, const QString& folder, bool several) const
try {
    const QStringList names = [&] {
        const Waiting waiting;
        return server_.ftp.list(server_.crootdir, mask);
    }();
    if (names.isEmpty()) {
        inform("Ne postoje podaci", "Informacija");
        return {};
    }
    QStringList paths;
    for (const QString& name : IzaberiFtpFajlove(names, several, [this](auto& it) { return FTPObrisiDokument(it); })) {
        const Waiting waiting(name);
        server_.ftp.download(server_.crootdir + name, paths.emplaceBack(folder + '/' + name), {}, najveciFajlRazmene);
    }
    return paths;
} catch (const net::Error& error) {
    refuse("GRESKA: " + error.message(), "Greska");
    return {};
}

bool ftp_brox::FTPObrisiDokument(const QString& name) const
{
    return attempt([&] { server_.ftp.remove(server_.crootdir + name); });
}

// --- other files -------------------------------------------------------------------------------------------------

bool ftp_brox::FTPPosaljiDokument(const QString& file, const QString& name) const
{
    return attempt([&] { server_.ftp.upload(file, server_.crootdir + name); });
}

bool ftp_brox::FTPPosaljiCenovnik(const QString& file) const
{
    return FTPPosaljiDokument(file, fileNameOf(file).toLower());
}

bool ftp_brox::FTP_IzvozKnjigovodstva(const QString& file) const
{
    return FTPPosaljiDokument(file, fileNameOf(file));
}

QString ftp_brox::FTPPreuzmiCenovnik(const QString& folder, bool removeThere) const
{
    return FTP_UvozKnjigovodstva("cenovnik*.zip", folder, removeThere);
}

QString ftp_brox::FTP_UvozKnjigovodstva(const QString& mask, const QString& folder, bool removeThere) const
{
    const QString path = FTPPreuzmiDokumenta(mask, folder, false).value(0);
    if (removeThere && !path.isEmpty())
        FTPObrisiDokument(fileNameOf(path));
    return path;
}
