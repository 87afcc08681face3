// What earlier months and the workers register say of pay and workers. The tables given are left in another order
// and on another row.
#pragma once
#include <QDate>
#include <QString>

struct KAD120;
struct LD210;

struct ProsekRadnika {
    double satnica = 0; ///< average gross per hour
    int meseci = 0;     ///< that it rests on
};

/// A worker's average gross per hour over the final runs of the 3 or 12 months before the month; 0 without any.
double Prosek_3mes(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra);
double Prosek_12mes(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra);

bool hasYearlyAverage(QDate dat_nast); ///< a run made on that day
/// The one of the two that holds for a run made on that day.
double prosek(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra, QDate dat_nast);

ProsekRadnika prosekRadnika(LD210& lines, const QString& ok, int godina, const QString& mesec, const QString& sifra,
                            QDate dat_nast);
/// The months before the given one in which he was employed and that the average lacks.
int mesecaBezProseka(const ProsekRadnika&, const KAD120&, QDate month, QDate dat_nast);

/// What the worker's runs of a month add up to, up to the one before `brdok`.
struct RanijeIsplate {
    double neto = 0;
    double uk_zarada = 0;
    double bruto2 = 0;
    double z_por = 0;
    double z_dop = 0;
    double p_dop = 0;
    double dod_pio = 0;
};
RanijeIsplate tot_preth(LD210& lines, const QString& ok, int godina, const QString& mesec, int brdok,
                        const QString& sifra);

/// How many workers the firm employs on that day.
int Br_Radnika(KAD120& workers, const QString& ok, QDate day);
