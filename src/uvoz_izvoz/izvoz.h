// An export: the posted documents of a scope are gathered in memory, and become one file.
//
//     Izvoz izvoz(data, ok, {.par_ime_dbf = "ROB020", .par_org = "001"}, cuser);
//     files::save(path, izvoz.xml());
//     izvoz.markSent();
#pragma once
#include "ui_podataka.h"

/// By these numbers the receiver tells whose file it is.
struct FirmaBezBrojeva : ErrorForUser {
    FirmaBezBrojeva()
        : ErrorForUser("Niste upisali matični broj i/ili PIB firme iz koje izvozite podatke !!")
    {
    }
};

struct DokumentDvaPuta : ErrorForUser {
    using ErrorForUser::ErrorForUser;
};

class Izvoz final : public UIPodataka
{
public:
    Izvoz(const Folder& data, const QString& ok, const Obim&, const QString& cuser);

    bool hasDocuments() const { return hasDocuments_; }
    /// It has been read back, so an import will take it.
    QByteArray xml() const;
    /// Notes on the dispatches that went out as receipts that they have. For when the file is where it belongs.
    void markSent();

private:
    AnyTable& iz(const QByteArray& table) override { return skupovi.baza(table); }
    AnyTable& u(const QByteArray& table) override { return skupovi.skup(table); }

    void addFirm();
    void Izvezi_BAZU(const TabelaDokumenata&);
    bool isInScope(const TabelaDokumenata&, const AnyTable& header) const;
    void Izvezi_ROB050_prijem(const Row& header);

    const QString cuser_;
    bool hasDocuments_ = false;
    QByteArrayList dispatches_; ///< their keys
};
