// What a kind of VAT record consists of, and how the service takes it. Bodies are written from this description,
// answers are read by it, codes are translated by it, and the forms are laid out from it.
#pragma once
#include "einvoice/servis/mfin_eracun_svc.h"
#include "sifre_evidencija.h"

struct PoljeEvidencije {
    enum Type {
        text,
        whole,
        amount,
        flag,
        code,      ///< a name or a number, kept as it comes
        date,      ///< "2026-03-05T00:00:00"
        day,       ///< "2026-03-05"
        utcTime,   ///< moved to the time of Serbia when it is read
        localTime, ///< read as it stands
        timeAsText,
        documents, ///< numbers of documents, each in an object
        records,   ///< the same, but those of a purchase are numbers of internal invoices
        numbers,   ///< the same as plain texts
    };
    /// What is unset is never written.
    enum Written {
        always,
        ifFilled,        ///< not a blank text, 0, or no date
        withDescription, ///< always while its `description` is filled, and else if it is filled itself
        never,
    };
    /// Where the user finds it. Fields of one `line` stand beside each other; without a line he never sees it.
    struct Place {
        QString page, heading, line, column;
    };

    QString path; ///< as it is written; objects are parted by slashes
    Type type;
    Written written;
    Place place;
    QVariant initial;  ///< in a new record
    QVariant whenNull; ///< in an answer
    const SifarnikEvidencije* codes = nullptr;
    QString description = {};
    QStringList sumOf = {};
    QString header = {};  ///< of its column in lists, when it has one
    QString inRow = {};   ///< the field of ERN540 that holds it
    bool isTotal = false; ///< worked out, not typed

    bool isList() const { return type >= documents; }
    QString title() const; ///< that tells it from all others

    // The words by which descriptions say what is special.
    PoljeEvidencije& startsAs(const QVariant& value) { return initial = value, *this; }
    PoljeEvidencije& nullIs(const QVariant& value) { return whenNull = value, *this; }
    PoljeEvidencije& nullIsUnset() { return nullIs({}); }
    PoljeEvidencije& of(const SifarnikEvidencije& table) { return codes = &table, *this; }
    PoljeEvidencije& sums(const QStringList& paths) { return sumOf = paths, isTotal = true, *this; }
    PoljeEvidencije& listed(const QString& name) { return header = name, *this; }
};

struct OpisEvidencije {
    enum Kind { pojedinacna, zbirna, prethodniPorez };

    Kind kind;
    int generacija; ///< as `ern_tipdok` stores it
    QString naziv;
    QString idField, statusField, numberField;
    Poziv post, correction, get, list;
    std::optional<Poziv> cancel;
    QString copyName;                  ///< of the last body, kept for the support
    QList<PoljeEvidencije> polja = {}; ///< in the order of the body
    QStringList shownLast = {};        ///< paths, in the user's order, where that of the body would confuse him

    QList<const PoljeEvidencije*> poljaZaPrikaz() const;
    const PoljeEvidencije* find(const QString& path) const; ///< in any case of letters
    const PoljeEvidencije& operator[](const QString& path) const;
};

const OpisEvidencije& opisPojedinacne(int generacija);
const OpisEvidencije& opisZbirne(int generacija);
const OpisEvidencije& opisPrethodnog();

/// Adds fields to a description, each at the place where it stands now.
class SastavOpisa
{
public:
    using Polje = PoljeEvidencije;
    explicit SastavOpisa(QList<Polje>& polja)
        : polja_(polja)
    {
    }

    void page(const QString& caption) { page_ = caption, heading_.clear(); }
    void heading(const QString& text) { heading_ = text; }
    /// It is unset at first, and a null in an answer is the blank of its type.
    Polje& add(const QString& path, Polje::Type, Polje::Written, const QString& line = {}, const QString& column = {});

private:
    QList<Polje>& polja_;
    QString page_, heading_;
};
