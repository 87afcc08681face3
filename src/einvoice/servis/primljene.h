// The received invoices of the current firm, as they are kept below the data folder:
//
//     EFAKTURE/<tax number>/NABAVKA/ERNDOK310                  a row for each
//                                   ERNDOK330                  its XML, until it is archived
//                                   ARHIVA_XML/<year>/<id>.xml and afterwards
//                                   PRILOZI/<name>             the files that were cut out of it
//
// What a demo service gives has a folder NABAVKA_PROBA of its own, with its ERNDAN: its ids mean other invoices.
#pragma once
#include "einvoice/ulazne/xml_dok_import.h"
#include "kanal.h"

class KanalMer;
class KanalMFin;

class PrimljeneFakture
{
public:
    using Napredak = std::function<void(const QString&)>;

    explicit PrimljeneFakture(bool saProbnogServisa = false); ///< makes what is missing

    void open(ERNDOK310&) const;
    QString pib() const { return pib_; }
    QString folderPriloga() const { return folder_ + "/PRILOZI"; }

    /// Keeps the invoices of the period that are not here yet, and the new status of the others. Gives what went wrong
    /// with single days and invoices; the next time asks for those again. `osvezi` asks also for the days that are
    /// done.
    QStringList preuzmi(const KanalMFin&, QDate from, QDate to, bool osvezi, const Napredak&) const;
    QStringList preuzmi(const KanalMer&, QDate from, QDate to, const Napredak&) const;
    void zapisiStatus(ErnKanal, qint64 id, const QString& status) const;

    XmlDokObj procitaj(const ERNDOK310&) const;
    /// Moves the XML of those that have been imported into the archive. Gives how many they were.
    int arhivirajUvezene() const;

    /// Imports the invoice on which the table stands, as its UVOZ fields say, and marks it in the same change. Gives
    /// the number of what was written, or no text when the user knows why not.
    QString MFin_UveziDokument(ERNDOK310&, const RazgovorUvoza&, PreracunKolCen = PreracunKolCen::bez) const;

private:
    bool has(ErnKanal, qint64 id) const;
    void keep(const Kanal&, qint64 id, const QString& status) const;
    QString xmlOf(const ERNDOK310&) const;
    QString archivedFile(const ERNDOK310&) const;
    void mustNotBeImported(const ERNDOK310&) const;

    const QString pib_, folder_;
    const Folder dani_; ///< where it is kept which days are done
};
