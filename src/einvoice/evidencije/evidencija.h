// One VAT record of any kind: values for the fields of its description. An invalid QVariant is unset, which is neither
// a blank text nor 0.
//
//     Evidencija record(opisZbirne(2));
//     record["BaseAmount20"] = 1000.0;
//     record.body().bytes();                 {"BaseAmount20":1000, "SupplierTaxDebtorTurnover":{}, ...}
#pragma once
#include "opis_evidencije.h"

class Evidencija
{
public:
    explicit Evidencija(const OpisEvidencije&);

    /// What the answer lacks stays as it is in a new record.
    static Evidencija fromAnswer(const OpisEvidencije&, const json::Value&);
    /// Of an item of a list nothing is unset, and its moments are days in Serbia.
    static Evidencija fromListItem(const OpisEvidencije&, const json::Value&);
    JsonBody body() const;

    const OpisEvidencije& opis() const { return *opis_; }
    QVariant& operator[](const QString& path) { return values_[opis()[path].path]; }
    QVariant operator[](const QString& path) const { return values_.value(opis()[path].path); }
    QVariant operator[](const PoljeEvidencije& polje) const { return values_.value(polje.path); }
    bool isFilled(const PoljeEvidencije&) const;
    void addUpTotals();

    /// As the user reads it: a code in Serbian, a list in one text.
    QString prevod(const PoljeEvidencije&) const;
    QString prevod(const QString& path) const { return prevod(opis()[path]); }

    qint64 id() const { return (*this)[opis().idField].toLongLong(); } ///< with one, posting corrects that record
    QString status() const { return prevod(opis().statusField); }
    QString broj() const { return prevod(opis().numberField); }
    bool jeDokumenta() const { return bool(GodinaPerioda); }
    std::optional<int> period() const; ///< 1 to 16 in both generations
    void setPeriod(std::optional<int>);

    // What the service never learns.
    QString Partner;            ///< his code and name
    bool IzborPerioda = true;   ///< the user may choose another period
    bool ZabraniSlanje = false; ///< the service would get wrong amounts
    /// Of a document, which goes with the year of its period. That of other records is typed.
    std::function<int(int period)> GodinaPerioda;

private:
    JsonBody objectAt(const QString& prefix) const;
    void write(const PoljeEvidencije&, const QString& name, JsonBody&) const;
    QVariant read(const PoljeEvidencije&, const json::Value&) const;
    QString nameOfNumber(const PoljeEvidencije& list) const;

    const OpisEvidencije* opis_;
    QHash<QString, QVariant> values_;
};

inline constexpr const char* slikaIznosaEvidencije = "99,999,999,999.99";
