// The server's list, the download, the local file, and what is done with a package from either.
#include "acquisition.h"
#include "dictionary.h"
#include "folders.h"
#include "libs/session/settings.h"
#include "package.h"
#include "platform/net/http.h"
#include "platform/os/files.h"
#include "version.h"
#include <QFileInfo>
#include <QUrl>

namespace updater
{
namespace
{

const QString handedOver = "nastavak.upd";

QString folderOnSite(const Job& job)
{
    return "download/" + job.update_fajl + "/update/";
}

/// The first one; no text when there is none.
QString packageOnServer(const Job& job, const net::Ftp& ftp, const QString& folder)
{
    const QString connected = "Uspostavljena veza sa FTP serverom.";
    try {
        ftp.check(folder);
    } catch (const net::Error& error) {
        const bool isConnected = error.code == net::Error::notFound;
        job.pisilog(isConnected ? connected : "Nije uspostavljena veza sa FTP serverom.");
        if (isConnected)
            job.pisilog("Greska pri promeni FTP direktorijuma.");
        job.logError(error);
        return {};
    }
    job.pisilog(connected);
    job.pisilog("Promena FTP direktorijuma.");
    job.pisilog("Trazenje update fajla...");
    const QString name = ftp.list(folder, job.update_fajl + "*.upd").value(0);
    job.pisilog(name.isEmpty() ? "Nema update fajla !!!" : "Nadjen fajl : " + name);
    return name;
}

} // namespace

Origin Origin::ofInstallation(const Job& job)
{
    Origin origin;
    try {
        origin.publicKey = setting("UPDATE_KLJUC");
        const QUrl ftp("ftp://" + setting("UPDATE_FTP_SERVER").trimmed().remove("ftp://"));
        origin.ftp = {ftp.host(), ftp.port(21), setting("UPDATE_FTP_KORISNIK"), setting("UPDATE_FTP_LOZINKA")};
        origin.webRoot = setting("UPDATE_FTP_FOLDER").trimmed();
        origin.site = setting("UPDATE_WEB_SERVER").trimmed();
    } catch (const ErrorForUser& error) {
        job.logError(error);
    }
    if (!origin.webRoot.isEmpty() && !origin.webRoot.endsWith('/'))
        origin.webRoot += '/';
    if (origin.site.endsWith('/'))
        origin.site.chop(1);
    if (!origin.site.contains("://"))
        origin.site.prepend("http://");
    return origin;
}

bool Acquisition::isWanted(const Version& offered) const
{
    const Version installed = Version::ofProgram(job_.program());
    return offered.isNewerThan(installed) || (job_.completesData && !installed.isNewerThan(offered));
}

bool Acquisition::jel_novija_ver(const QString& name) const
{
    const Version installed = Version::ofProgram(job_.program()), offered = Version::ofPackage(name, job_.update_fajl);
    job_.display.showNewVersion(offered);
    job_.pisilog("\t\tAktuelna verzija : " + installed.text() + '.');
    job_.pisilog("\t\tUpdate verzija : " + offered.text() + '.');
    return isWanted(offered);
}

// --- from the server -------------------------------------------------------------------------------------------------

bool Acquisition::daj_inet_verziju()
try {
    job_.logTitle("****    INTERNET UPDATE   ****");
    if (origin_.ftp.host.isEmpty()) {
        job_.pisilog("Nije uspostavljena veza sa internetom.");
        job_.pisilog("\t\tServer za azuriranje nije unet u Podesavanjima.");
        return false;
    }
    job_.pisilog("Uspostavljena veza sa internetom.");
    const QString folder = origin_.webRoot + folderOnSite(job_);
    job_.pisilog("cdir = " + folder);
    ime_inet_fajla = packageOnServer(job_, origin_.ftp, folder);
    if (ime_inet_fajla.isEmpty())
        return false;
    job_.pisilog("Zatvorena FTP konekcija.");
    job_.pisilog("Provera verzije update fajla.");
    if (jel_novija_ver(ime_inet_fajla))
        return true;
    job_.pisilog("\t\tNe postoji nova verzija");
    return false;
} catch (const ErrorForUser& error) {
    job_.pisilog("Neuspela provera internet verzije update fajla!!!\r\t\t" + error.message());
    return false;
}

bool Acquisition::fetch(const QString& file, const net::Progress& progress) const
{
    const QString url = origin_.site + '/' + folderOnSite(job_) + QUrl::toPercentEncoding(ime_inet_fajla);
    const QString noSuchFile = "Ne postoji datoteka za ažuriranje!.";
    qint64 announced = 0;
    const auto watch = [&](qint64 done, qint64 total) {
        if (total > 0 && std::exchange(announced, total) == 0) {
            job_.pisilog("Otvorena HTTP konekcija.");
            job_.pisilog("Velicina update fajla : " + QString::number(total));
            job_.pisilog("Pocetak preuzimanja...");
        }
        progress(done, total);
    };
    try {
        net::download(url, file, watch, largestPackage);
    } catch (const net::Error& error) {
        const bool hasBegun = announced > 0 && error.code != net::Error::notFound && error.code != net::Error::refused;
        job_.pisilog(hasBegun ? "Greska pri preuzimanju !!!" : "Neuspesno otvaranje HTTP konekcije !!!");
        job_.logError(error);
        if (!hasBegun)
            job_.display.stop(noSuchFile);
        else if (error.code != net::Error::broken && error.code != net::Error::timedOut) // the status line tells those
            job_.display.stop("Greska pri preuzimanju datoteke za ažuriranje!.");
        return false;
    }
    if (announced > 0)
        return true;
    const bool isEmpty = FileSize(file) == 0;
    files::remove(file);
    job_.display.stop(isEmpty ? "Neuspelo preuzimanje datoteke za ažuriranje!." : noSuchFile);
    return false;
}

bool Acquisition::download(const net::Progress& progress)
{
    job_.display.showStep(Display::down, Display::working);
    const QString file = job_.update_dir() + ime_inet_fajla;
    files::makeFolder(job_.update_dir());
    if (!fetch(file, progress))
        return job_.display.showEnd(Display::down, false);
    job_.display.showProgress(100);
    job_.pisilog("Zatvorena veza sa internetom.");
    job_.pisilog("Snimanje update fajla na disk : " + file);
    job_.pisilog("Raspakivanje update fajla...");
    const bool isAccepted = raspakuj_upd(ime_inet_fajla);
    job_.logStars();
    job_.pisilog(QString("INTERNET UPDATE status : ") + (isAccepted ? "USPESNO" : "NEUSPESNO !!!"));
    job_.pisilog("****   KRAJ - INTERNET UPDATE   ****");
    job_.logStars();
    return job_.display.showEnd(Display::down, isAccepted);
}

// --- from a file -----------------------------------------------------------------------------------------------------

bool Acquisition::izbor_fajla(const std::function<QString()>& choose)
{
    job_.logTitle("****    LOCAL UPDATE   ****");
    job_.display.showStep(Display::down, Display::working);
    job_.display.showProgress(25);
    const QString file = choose();
    if (file.isEmpty())
        job_.pisilog("Korisnik nije izabrao update fajl");
    const bool isAccepted = !file.isEmpty() && takeLocal(file);
    job_.logTitle("****   KRAJ - LOCAL UPDATE   ****");
    return job_.display.showEnd(Display::down, isAccepted);
}

bool Acquisition::takeLocal(const QString& file)
{
    Display& display = job_.display;
    const QString name = QFileInfo(file).fileName(), impossible = "\nAžuriranje nije moguće !.";
    job_.pisilog("Update fajl : " + file);
    if (!QFileInfo(file).completeBaseName().contains(job_.update_fajl, Qt::CaseInsensitive)) {
        display.stop("Izabrana datoteka nije predviđena za ažuriranje ove aplikacije !", "Geska");
        job_.pisilog("Update fajl ne odgovara aplikaciji");
        return false;
    }
    job_.pisilog("Provera verzije...");
    if (!jel_novija_ver(name)) {
        display.stop("Izabrana datoteka je starija od trenutne verzije aplikacije." + impossible +
                         "\n\nMožete probati ponovo.",
                     "Starija verzija");
        job_.pisilog("Verzija update fajla nije novija");
        return false;
    }
    display.showProgress(50);
    job_.pisilog("Kopiranje update fajla...");
    try {
        files::makeFolder(job_.update_dir());
        files::save(job_.update_dir() + name, files::load(file, largestPackage));
    } catch (const ErrorForUser& error) {
        display.stop("Greška prilikom kopiranja datoteke za ažuriranje" + impossible + '\n' + error.message(),
                     "Greska");
        job_.pisilog("Greska pri kopranju update fajla :");
        job_.logError(error);
        return false;
    }
    display.showProgress(75);
    job_.pisilog("Raspakivanje update fajla...");
    const bool isAccepted = raspakuj_upd(name);
    if (!isAccepted)
        display.stop("Greška u datotekci za ažuriranje" + impossible);
    display.showProgress(100);
    return isAccepted;
}

// --- from the updater before -----------------------------------------------------------------------------------------

void Acquisition::handOver() const
{
    files::save(job_.update_dir() + handedOver, package_);
}

bool Acquisition::takeOver()
{
    return files::isFile(job_.update_dir() + handedOver) && raspakuj_upd(handedOver);
}

// --- whatever it came from -------------------------------------------------------------------------------------------

bool Acquisition::raspakuj_upd(const QString& name)
{
    const QString opening = "Otvaranje update fajla : " + name + "  status :";
    bool isOpen = false, isAccepted = false;
    try {
        package_ = files::load(job_.update_dir() + name, largestPackage);
        const zip::Entries entries = openPackage(package_, origin_.publicKey);
        isOpen = true;
        job_.pisilog(opening + "OK");
        // With it goes all else: a service file that a refused package or anybody has left there would be run.
        job_.pisilog("Brisanje update fajla...");
        obrisi_dir(job_, job_.update_dir());
        if (!filesBelow(job_.update_dir()).isEmpty())
            throw ErrorForUser("Folder ne moze da se isprazni: " + job_.update_dir());
        job_.pisilog("Raspakivanje...");
        zip::unpack(entries, job_.update_dir());
        job_.pisilog("Zatvaranje...");
        job_.pisilog("Provera jel sve na svom mestu...");
        isAccepted = sve_na_svom_mestu();
    } catch (const ErrorForUser& error) {
        job_.pisilog(isOpen ? "Greska pri raspakivanju datoteke za azuriranje !" : opening + "Greska");
        job_.logError(error);
        job_.display.stop("Greška pri raspakivanju datoteke za ažuriranje !\n" + error.message());
    }
    job_.pisilog(QString("Kraj raspakivanja, status : ") + (isAccepted ? "USPEH" : "NEUSPEH"));
    return isAccepted;
}

/// The name of a package is not signed, and the version in its program is.
bool Acquisition::sve_na_svom_mestu() const
{
    const Version packed = Version::ofProgram(job_.update_dir() + job_.exe_fajl);
    if (!packed.isKnown())
        return false;
    job_.display.showNewVersion(packed);
    return isWanted(packed) && dictionaryFilesIn(job_.update_dir()) > 0;
}

} // namespace updater
