// For tests and measurements: a data folder with the tables of an exchange, one firm, and rows written as a list.
#pragma once
#include "izvoz.h"
#include "schema/fin.h"
#include "schema/lek.h"
#include "schema/putni_nalozi.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "uvoz.h"

struct TestFirmaRazmene
    : EmptyTables<F130, INTSYS, ROB310, ROB020, ROB420, ROB050, ROB710, MK510, ROB610, ROB630, SAS610, F200, PF020,
                  PK500, PDV510, ROB320, ROB310EX, ROB030, ROB030U, PF040, ROB060, ROB720, SAS630, SAS620, F500, ROB100,
                  F100, F100A, F110, F110TR, PROD, KUV130, F120G, F110G, ROB120, ROB160, FAK170, ROB110, ROB115, USL120,
                  SAS130, SAS140, SAS150, TRA120, ROB130, F120, PDV110, ROB230, F230, PDV230, ROB530> {
    explicit TestFirmaRazmene(const QString& ok = "01", const QString& pib = "100000001", int year = 2026)
        : ok(ok)
    {
        add<F130>("PIB MATBROJ POSLGODINA", {{pib, "07" + pib.right(6), year}});
    }

    template <class Type> void add(const QString& fields, const QList<QVariantList>& rows) const
    {
        Open<Type> table(*this);
        for (const QVariantList& row : rows) {
            table.leave();
            if (Field* firm = table.field(u"OK"))
                firm->set(ok);
            setFields(table, fields, row);
            table.append();
        }
    }

    /// These fields of all rows: "001 21 1; 001 21 2".
    template <class Type> QString list(const QString& fields) const
    {
        return textsOfRows(Open<Type>(*this), fields).join("; ");
    }

    /// Posted invoices of the unit 001, each with three articles.
    void addInvoices(int count) const
    {
        tables::Change change(F130::pathIn(*this));
        add<ROB100>("ORG NAZIV", {{"001", "Magacin"}});
        add<ROB130>("VP OPIS REZERVISE KOD", {{11, "Prijemnica"}, {21, "Racun/otpremnica", true, 1}});
        QList<QVariantList> invoices, items, articles, partners;
        for (int i = 1; i <= count; ++i) {
            const QString code = QString::number(1'000'000 + i % 500);
            invoices.append({"001", 21, i, "2", QDate(2026, 3, 1).addDays(i % 300), code});
            for (int rbr = 1; rbr <= 3; ++rbr)
                items.append({"001", 21, i, rbr, QString::number(1'000'000 + (i + rbr) % 500), rbr, 100});
        }
        for (int i = 0; i < std::min(500, count + 4); ++i) {
            articles.append({QString::number(1'000'000 + i), "Šećer"});
            partners.append({QString::number(1'000'000 + i), "Đurđević"});
        }
        add<ROB020>("ORG VP BRDOK STATUS DATDOK KOM", invoices);
        add<ROB030>("ORG VP BRDOK RBR SIFRA KOL CENA", items);
        add<ROB120>("SIFRA NAZIV", articles);
        add<F110>("SIFRA NAZIV1", partners);
        change.commit();
    }

    QByteArray exported(const Obim& obim = {}) const { return Izvoz(*this, ok, obim, "PERA").xml(); }
    std::unique_ptr<Uvoz> reading(const QByteArray& file, const Obim& obim = {}) const
    {
        return std::make_unique<Uvoz>(Uvoz::Primalac{*this, ok, "MIKA", QDate(2026, 3, 10)}, options, obim, file,
                                      answers);
    }

    const QString ok;
    INTSYS options;
    mutable QStringList asked;                 ///< by its imports
    mutable QList<ImportAnswers::Answer> says; ///< to one question after the other
    mutable ImportAnswers answers{[this](const QString& question) {
        asked << question;
        return says.isEmpty() ? ImportAnswers::no : says.takeFirst();
    }};
};

/// Every document of the file, table by table up to a failure. Gives what the user would read of those left out.
inline QString importAll(Uvoz& uvoz)
{
    QStringList refusals;
    for (const auto& documents : tabeleDokumenata()) {
        std::vector<tables::RowNumber> rows;
        Skup* set = uvoz.skupovi.inFile(documents.name);
        for (bool on = set && set->first(); on; on = set->next())
            rows.push_back(set->rowNumber());
        const auto ishod = uvoz.Uvezi_dokumente(documents, rows);
        refusals += ishod.refusals;
        if (!ishod.failure.isEmpty())
            return ishod.failure;
    }
    refusals.removeDuplicates();
    return refusals.join('|');
}
