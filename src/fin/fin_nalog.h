// Journals: a header (F200) and its postings (F500), numbered within their group (F230).
#pragma once
#include "platform/tables/change.h"
#include "schema/fin.h"
#include <map>
#include <optional>

/// One posting, as a document gives it.
struct Knjizenje {
    enum Kod { duguje = 1, dugujeStorno, potrazuje, potrazujeStorno };

    double iznos = 0; ///< below 0 it is written as the storno of its side
    QString konto;    ///< "XXX" in it stands for the unit
    int kod = duguje;
    QString sifra;
    QDate datum;
    QString rj, racun;
    int valuta = 0; ///< days until it is due
    int vp = 0, brdok = 0;
    QString sifvalute;
    double kurs = 0;
    std::optional<double> deviznos; ///< when not given, the amount by the rate
    QString sifra2, sif_rad, sif_osa, mt, sifvoz, brugovora;
};

/// A journal that is being formed. It is one change from its beginning to `FORMF200`; without that nothing of it stays.
///
///     FinNalog nalog(data, {ok, "100", FinNalog::sledeci, today}, autoknjizi);
///     nalog.FORMF500({1200, "2040", Knjizenje::duguje, partner, today});
///     ...
///     nalog.FORMF200();
class FinNalog
{
public:
    static constexpr int sledeci = 0; ///< the number after the last one of the group, recorded in its counter
    struct Glava {
        QString ok, vd;
        int nalog;
        QDate datnal;
    };
    using PoTarifama = std::map<int, double>;

    /// `autoknjizi`: it is posted at once.
    FinNalog(const Folder&, const Glava&, bool autoknjizi);
    int nalog() const { return header_.nalog.toInt(); }

    /// A posting without an amount or an account is passed over.
    void FORMF500(const Knjizenje&);
    /// The tax of each tariff, split among its components. `like` gives account, side, date, unit and description.
    void POREZI(const PoTarifama& tax, Knjizenje like);
    /// The goods of each tariff, with the tariff as their second analytic code.
    void MPROBA(const PoTarifama& goods, Knjizenje like);
    void FORMF200();

private:
    template <class Type> void append(Type& row);

    const Folder data_;
    const bool autoknjizi_;
    Open<F200> header_;
    Open<F500> line_;
    tables::Change change_;
};

/// Records a number in the counter of a group. Unless `enovin`, a lower one than it has is passed over.
void AzurBrNal(const Folder&, const QString& ok, const QString& vd, int nalog, bool enovin = true);

/// The documents of a table that name their journal in these two fields; the number may be kept as a text.
struct IzvorNaloga {
    AnyTable& documents;
    Text& vd;
    Field& nalog;
};
/// Deletes a journal, frees the documents that were booked in it, and sets the counter back to the last one that is
/// left: all of it or nothing. False when it deleted nothing; when that was a failure, `notices` has it for the user.
bool BrisiFinNalog(const Folder&, const QString& ok, const QString& vd, const QVariant& nalog, const IzvorNaloga&,
                   QStringList& notices);

/// Of the posted lines up to a day, on all accounts that begin so: 'D' the debit, 'P' the credit, 'S' the balance.
double STANJE_KONTA(const Folder&, const QString& ok, const QString& konto, char oper, QDate datum);
