// The hours of archived work intervals: how many, and how many of them by night and at the weekend. An interval
// belongs to the day on which it begins, and one with any weekend time has no night time.
#pragma once
#include "obracuni/radno_vreme.h"
#include "platform/tables/work_table.h"

struct ERV010;

/// Seconds as the wall clock counts them; none while one of the two is not known, or when the stay ends before it
/// begins.
qint64 trajanje(const QDateTime& vremeod, const QDateTime& vremedo);

enum class DeoVremena { dani, sati, minuti, sekunde };
/// That part of so many seconds. Of a negative number all parts are negative.
int vrati_vreme(qint64 sek, DeoVremena sta);

/// Eight hours for each day from Monday to Friday, holidays too.
double fondPerioda(QDate zdat1, QDate zdat2);

/// The hours of one interval, or of one worker.
struct IZVESTAJ : Table<IZVESTAJ> {
    Text ok{this, "OK", 2};
    Text sifra{this, "SIFRA", 7};
    DateTime vremeod{this, "VREMEOD"}; ///< these two only of an interval
    DateTime vremedo{this, "VREMEDO"};
    Number h{this, "H", 10, 2};
    Number nr{this, "NR", 10, 2};
    Number vr{this, "VR", 10, 2};

    double redovni() const { return h - (vr + nr); }
};

class SatiRada
{
public:
    /// Reads the firm's night and weekend.
    SatiRada(const Folder& data, const QString& ok);

    /// A row for each interval of the worker, each rounded by itself.
    void kartica(const QString& sifra, QDate zdat1, QDate zdat2, Work<IZVESTAJ>& rows);
    /// A row for each worker who has hours, rounded once: it may differ from his card by some hundredths.
    void poRadnicima(QDate zdat1, QDate zdat2, Work<IZVESTAJ>& rows);

    QStringList notices; ///< about intervals that are too long to be split, or end before they begin

private:
    struct Seconds {
        qint64 all = 0, night = 0, weekend = 0;
        void putInto(IZVESTAJ&) const;
    };
    void add(const ERV010& interval, Seconds&);

    const Folder data_;
    const QString ok_;
    NocIVikend windows_;
};
