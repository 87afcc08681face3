// An import: a file is read into memory, and the documents that the user chooses are written into the current firm,
// each whole or not at all. They come in as not posted, and keep their numbers.
#pragma once
#include "import_answers.h"
#include "prijemnica.h"
#include "same_entry.h"
#include "schema/system.h"
#include "ui_podataka.h"
#include <span>

class Uvoz final : public UIPodataka
{
public:
    struct Primalac {
        Folder data;
        QString ok, cuser;
        QDate today;
    };
    /// Writes nothing yet. What is no sound exchange file is an xml::Error.
    Uvoz(const Primalac&, const INTSYS& options, const Obim&, const QByteArray& file, ImportAnswers&);

    enum Firma { bezFirme = -1, istaFirma, drugaFirma, drugaGodina };
    Firma par_ista_firma = bezFirme;
    const QString& ok_uvoz() const { return zok_iz; }
    const int konvjjmkol;

    /// The kinds of this table that the file holds and the scope allows. Of another firm these are only its invoices,
    /// and only for who has asked for receipts.
    QList<int> offeredKinds(const TabelaDokumenata&);
    bool offersUnit(TabelaDokumenata::Oblast, const QString& unit);

    struct Ishod {
        bool someWereThere = false;
        QString failure;      ///< for which it stopped: a full disk, a locked row
        QStringList refusals; ///< for showNotices: why documents were left out
        QStringList notices;  ///< what else the user should look at
    };
    /// These rows of the table's set. Each notes what became of it.
    Ishod Uvezi_dokumente(const TabelaDokumenata&, std::span<const tables::RowNumber>,
                          const std::function<void(int done)>& progress = {});
    bool wasTried = false; ///< he has let it import something
    /// How many documents of the whole file it has not imported.
    int OdradjenKompletanUvoz();

private:
    AnyTable& iz(const QByteArray& table) override { return skupovi.skup(table); }
    AnyTable& u(const QByteArray& table) override { return skupovi.baza(table); }
    bool PronadjiSlog(const TabelaDokumenata&) override;
    bool leadsTo(const Veza&, const QByteArray& table, const QString& code) override;
    void adjust(const QByteArray& table, Row& copy) override;
    void PrebaciSlog(const QByteArray& table) override;

    Firma Jel_ista_firma();
    bool MozePrikazPosla(const TabelaDokumenata&, int vp) const;
    void importTogether(const TabelaDokumenata&, std::span<const tables::RowNumber>, std::vector<bool>& areNew);
    bool Uvezi_dokument(const TabelaDokumenata&);
    bool hasCostInvoice(const TabelaDokumenata&);
    void tellIfOther(const TabelaDokumenata&);
    void mustKnowUnit(const TabelaDokumenata&);
    void AzurirajZadnjiBrDok(const TabelaDokumenata&);
    void convert(const QByteArray& table, Row& item);
    void reserve(const QByteArray& table, const Row& item);
    bool mustBeSameEntry(const QByteArray& table, const Row& sent, const Row& own);
    Likeness likenessOf(const QByteArray& table, const QString& code);
    void mustBeOpenPeriod();
    int periodHere(int sentPeriod);
    void mustFitPeriods(int sentPeriod);

    const Primalac primalac_;
    const QByteArray vetop_art_;
    int passedOver_ = 0;
    F130 sender_, own_;
    ImportAnswers& answers_;
    std::unique_ptr<PrijemnicaIzProdaje> receipts_;
    Open<ROB130> kinds_;
    Open<ROB530> stock_;
    int newNumber_ = 0; ///< of the takings or the cost invoice that is being copied
    int newPeriod_ = 0; ///< of the cost invoice, and its line in the book of that
    int newLine_ = 0;
    QSet<QString> converted_; ///< articles that come in with their two units exchanged
    QSet<int> closedByFile_;  ///< tax periods that this import has brought closed
    QStringList notices_;     ///< of the documents that are being imported
};
