// The two batches by which a budget user pays through the treasury: the payments, and the commitments that book the
// same amounts on accounts of expenditure and of liability.
#pragma once
#include "budzet.h"
#include "nalozi.h"

struct PaketTrezora {
    QString name; ///< of its file
    QByteArray bytes;
    double iznos;      ///< of all orders, as its header says
    double zbirStavki; ///< of its lines, among which is none of 0 or less
};

/// A line of the commitments, as it is printed.
struct BE_KOM : VIRMANI {
    Text kontodp{this, "KONTODP", 8};
    Number duguje{this, "DUGUJE", 15, 2};
    Number potrazuje{this, "POTRAZUJE", 15, 2};
    Number rbr{this, "RBR", 3};
};

/// Both files of the batch to which one with payments belongs; of any other file only itself.
QStringList datotekePaketa(const QString& placanja);

PaketTrezora XML_BE_PAY(VIRMANI& orders, const Budzet&, const QString& zimeok);
PaketTrezora XML_BE_COM(VIRMANI& orders, const Budzet&, const QString& zimeok, Work<BE_KOM>& bookings);
