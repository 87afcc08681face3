// Lengths of service. Between two days the calendar counts; added up, a month has 30 days and a year 12 months.
#pragma once
#include <QDate>
#include <QStringList>

struct KAD120;

struct Staz {
    int godina = 0;
    int meseci = 0;
    int dana = 0;
};

/// From one day to another; nothing when one of them is empty or the first lies after the last.
Staz RazlikaDatuma(QDate start, QDate end);

/// Months and days by which the first length exceeds the second, both told in months and days. Values that make no
/// sense give nothing and a notice that names the worker.
Staz RazlikaDatuma2(int mmm1, int ddd1, int mmm2, int ddd2, const QString& sifra, QStringList& notices);

Staz RadniStaz(const Staz& first, const Staz& second);

/// His first and his last day count.
bool jeZaposlen(const KAD120& worker, QDate day);

/// The whole years on a day that raise a worker's pay: his time in the firm and what he brought along, from all his
/// working life (`tip_mr` 1) or only from earlier times in the firm (2). None raise the pay of who sets it himself.
int godineStaza(const KAD120& worker, int tip_mr, QDate day);
