// Files, questions and messages around the engine.
#include "izvoz_uvoz_dokumenata.h"
#include "frm_xml_uvoz.h"
#include "libs/dialogs/attempt.h"
#include "libs/session/current_firm.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "uvoz_izvoz/fajl_razmene.h"
#include "uvoz_izvoz/izvoz.h"
#include "uvoz_izvoz/uvoz.h"
#include <QDir>
#include <QFileInfo>

int Izvezi_Podatke(const Obim& obim, const QString& par_fname)
{
    const QFileInfo given(par_fname);
    const bool isUsable = !given.fileName().isEmpty() && given.dir().exists();
    const QString path = isUsable ? par_fname : fileToSave("Ime fajla:", "xml");
    return path.isEmpty() ? -1 : Izvezi_Podatke(obim, [&](const QByteArray& file) { files::save(path, file); });
}

int Izvezi_Podatke(const Obim& obim, const std::function<void(const QByteArray&)>& deliver)
{
    std::unique_ptr<Izvoz> izvoz;
    int failure = -1;
    attempt([&] {
        try {
            const Waiting waiting("Izvoz dokumenata");
            izvoz = std::make_unique<Izvoz>(values().data, values().zok, obim, values().cuser);
        } catch (const FirmaBezBrojeva& error) {
            warn(error.message(), "Informacija");
        } catch (const DokumentDvaPuta&) {
            failure = 1;
            throw;
        }
    });
    if (!izvoz) {
        refuse("Greska", "");
        return failure;
    }
    if (!izvoz->hasDocuments()) {
        warn("Nema proknjizenih dokumenata za izvoz. Fajl nije napravljen.", "Informacija");
        return -1;
    }
    const bool isDelivered = attempt([&] {
        const Waiting waiting("Upis fajla");
        deliver(izvoz->xml());
        izvoz->markSent();
    });
    return isDelivered ? 0 : -1;
}

/// Null when it cannot be read.
static std::unique_ptr<Uvoz> loadExchangeFile(const Obim& obim, const QString& path, ImportAnswers& answers)
try {
    const Waiting waiting("Citanje fajla");
    const Values& v = values();
    return std::make_unique<Uvoz>(Uvoz::Primalac{v.data, v.zok, v.cuser, QDate::currentDate()}, v.intsys, obim,
                                  files::load(path, najveciFajlRazmene), answers);
} catch (const ErrorForUser& error) {
    refuse("Neuspešno ucitavanje XML fajla !\n(" + error.message() + ')', "Greška");
    return {};
}

ImportAnswers answersOfUser()
{
    return ImportAnswers([](const QString& question) {
        const QStringList buttons{"&Da", "Da za &sve", "&Ne"};
        return ImportAnswers::Answer(answer({Message::question, question, {}, buttons, ImportAnswers::no}));
    });
}

int Uvezi_Podatke(const Obim& obim, const QString& par_fname)
{
    ImportAnswers answers = answersOfUser();
    return Uvezi_Podatke(obim, par_fname, false, answers);
}

int Uvezi_Podatke(const Obim& obim, const QString& par_fname, bool par_uvozsve, ImportAnswers& answers)
{
    const QString path = QFileInfo(par_fname).isFile() ? par_fname : fileToOpen("Uvoz", "xml");
    if (path.isEmpty())
        return -1;
    if (!QFileInfo(path).isFile()) {
        inform("Ne postoji fajl za uvoz !");
        return -1;
    }
    const auto uvoz = loadExchangeFile(obim, path, answers);
    if (!uvoz || uvoz->par_ista_firma == Uvoz::bezFirme) {
        say("Nema F130 !!!");
        return -1;
    }
    if (uvoz->par_ista_firma == Uvoz::drugaGodina) {
        refuse(QString("Poslovne godine tekuceg knjigovodstva i podataka koje uvozite se razlikuju !\n\n"
                       "U fajlu je %1, a ovde %2. Ako su dokumenta iz %1, izaberite sifru firme za tu godinu (F4), pa "
                       "ponovite uvoz. Ako pripadaju ovoj sifri, promenite joj godinu na %1 u Firme - korisnici, a "
                       "posle uvoza je vratite.")
                   .arg(textIn(uvoz->skupovi.skup("F130"), "POSLGODINA"), textIn(CurrentFirm(), "POSLGODINA")),
               "Greška");
        return Uvoz::drugaGodina;
    }
    const bool wasOffered = frmXMLUvoz(*uvoz, path, par_uvozsve);
    answers.hasGivenUp = wasOffered && !uvoz->wasTried;
    if (!wasOffered && uvoz->par_ista_firma == Uvoz::drugaFirma)
        return Uvoz::drugaFirma;
    return uvoz->OdradjenKompletanUvoz();
}
