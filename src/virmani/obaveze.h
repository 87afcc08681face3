// Whom a payroll run owes what. Ordinary firms and budget users pay the same, and only word their orders differently.
#pragma once
#include "eporezi/uzmi_bop.h"
#include "korekcija.h"
#include "schema/obracuni.h"

struct KAD120;
struct VIRMANI;

/// The payment data of a run's salary returns; empty ones for a run without a return. The portal books a payment by its
/// reference, so whatever is paid for a worker has that of the return that declares him, or else of the first.
struct PrijaveZarade {
    PrijaveZarade(const Folder& data, const LD200& run);

    std::vector<Bop> bop;
    QHash<QString, size_t> returnOfWorker;
};

/// Net pay: to a bank for all on its list, or to a worker's special account.
struct IsplataZarade {
    QString naziv, adresa, mesto, racun;
    QString kome; ///< a bank's code, or worker and account
    double iznos;
    bool poSpecifikaciji;
    Bop bop; ///< that of the first return when the workers of a list are declared by several
};
inline const QString poSpecifikacijiBanke = "(po specifikaciji)"; ///< ends the purpose of an order to a bank
/// The banks by their codes, then the special accounts. Nobody who gets nothing.
std::vector<IsplataZarade> isplateZarade(const Folder& data, const LD200& run, const Korekcija&);

struct IsplataObustave {
    enum Primalac {
        kreditor,
        sopstveni, ///< named by the worker's standing deduction
        zbirni,    ///< a union or local community, which gets the sum of all workers
    } primalac;
    QString vob, naziv, adresa, mesto, racun, partija;
    QString zaKoga; ///< the worker, or the month of a sum
    QString kome;   ///< as dugovanja.h knows him
    double iznos;
};
/// The single ones by worker and kind, then the sums by kind and creditor. Nobody who gets nothing.
std::vector<IsplataObustave> isplateObustava(const Folder& data, const LD200& run);

QString imeIPrezime(const KAD120&);
QString svrhaZarade(const LD200&);

/// For whom a tax of the run is paid: its return, or the run itself while that has none.
QString komePorez(const Folder& data, const Bop&, const Row& run);
/// Makes the order one for the tax of a return: recipient, account and reference.
void platiPoreskojUpravi(VIRMANI& order, const Bop&);
