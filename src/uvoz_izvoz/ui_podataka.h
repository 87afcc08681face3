// The engine of both directions: it copies a document with its rows from one side to the other, and with them the
// master records to which veze.h leads. What cannot be copied is an ErrorForUser.
#pragma once
#include "dokumenti.h"
#include "obim.h"
#include "skupovi.h"
#include "veze.h"
#include <QSet>

class UIPodataka
{
public:
    virtual ~UIPodataka() = default;

    const Obim obim;
    Skupovi skupovi;
    bool par_uvezimaticne = true; ///< copies master records, and does not only compare them

protected:
    UIPodataka(const Folder& data, const QString& ok, const Obim&);

    virtual AnyTable& iz(const QByteArray& table) = 0;
    virtual AnyTable& u(const QByteArray& table) = 0;
    /// Whether the other side has the document on which the source stands.
    virtual bool PronadjiSlog(const TabelaDokumenata&);
    /// The last word on a copied row of a document, before it is added.
    virtual void adjust(const QByteArray& /*table*/, Row& /*copy*/) {}
    /// Whether a row leads to the master record of this table and code.
    virtual bool leadsTo(const Veza&, const QByteArray& /*table*/, const QString& /*code*/) { return true; }
    /// The row on which the source stands. The target stands on the one with its key, or on none.
    virtual void PrebaciSlog(const QByteArray& table);

    /// The one on which the source stands. False, and nothing is copied, when the other side has it.
    bool Prenesi_dokument(const TabelaDokumenata&);
    void PrebacMatPod(const Veza&, const Row& from);
    bool sellsServices(const QString& org);
    QByteArray targetKey(const QByteArray& table); ///< of the row on which the source stands

    QString zok_iz;
    const QString zok_u;
    QSet<QByteArray> brought_; ///< table and code of the master records that need not be looked at again

private:
    void PrebaciTekSlog(const QByteArray& table);
    void bringMasters(const QByteArray& table);
    std::vector<tables::RowNumber> rowsOf(const QByteArray& table, const Veza&, const tables::Range&,
                                          const QString& code);
    void copyByKey(const QByteArray& table);

    QMultiHash<QString, tables::RowNumber> bySameField_;
};
