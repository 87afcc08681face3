// The thirteen tables of documents that are exchanged, and what tells them apart.
#pragma once
#include "platform/tables/table.h"

struct TabelaDokumenata {
    enum Oblast { roba, nalozi, avansi, troskovi };
    static constexpr int sveVrste = -1;

    const char* name;
    const char* opis;
    QByteArrayList stavke; ///< tables whose keys begin with that of the document
    QList<int> vrste;      ///< its kinds; `sveVrste` alone when it is taken as a whole
    Oblast oblast = roba;
    const char* datum = "DATDOK";
    const char* broj = "BRDOK"; ///< null: its documents are not asked for by number

    bool is(QByteArrayView table) const { return table == name; }
    bool hasKinds() const { return vrste.front() != sveVrste; }
    bool isPosted(const Row& header) const;
    /// The fields whose sum a document amounts to. None where each side values it at its own prices.
    const std::vector<const char*>& iznosi() const;
    double iznosOf(const Row& header) const;
    /// What stands for it among the units of a scope. Advances have none.
    QString unitOf(const Row& header) const;
    /// The documents of one such unit and kind, in a table in its main order.
    tables::Range rangeIn(const AnyTable&, const QString& ok, const QString& unit, int vp) const;
};

/// In the order in which they are exported.
const std::vector<TabelaDokumenata>& tabeleDokumenata();
const TabelaDokumenata* tabelaDokumenata(const QString& name); ///< null when it is none of them

// The tables of an exchange are known by their names only, and so are their fields. One that is missing is blank.
QVariant valueIn(const Row&, const char* field);
QString textIn(const Row&, const char* field);
double numberIn(const Row&, const char* field);

QString amountText(double); ///< as it stands in messages
