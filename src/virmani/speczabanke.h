// The payouts of a run by bank and account: the lists that tell the banks who gets what.
#pragma once
#include "korekcija.h"
#include "platform/report/rows.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

///     Speczabanke payouts(data, run);
///     drukaj(kind, "speczabanke", payouts.report());
class Speczabanke
{
public:
    enum Racuni {
        redovni,  ///< paid by one order to their bank
        posebni,  ///< paid by an order each
        banke325, ///< of both kinds, at the bank that wants its list as text
    };
    Speczabanke(const Folder& data, const LD200& run, Racuni = redovni, const Korekcija& = {});

    report::Data report(); ///< for the layouts "speczabanke" and "speczabanke2"

    /// Notices for the user when the order that goes with a bank's list has another sum.
    QStringList razlikaOdNaloga();

    struct Written {
        int files = 0;
        QStringList failures; ///< for the user, one for each file that was not written
    };
    /// One for each bank; the special accounts of all banks share one. A correction only decides who is in them.
    Written writeSheets(const QString& folder);
    Written writeTextLists(const QString& folder);

private:
    struct Line {
        QString ime, prezime, jmbg, tr;
        double iznos;
    };
    struct List {
        QString name;
        std::vector<Line> lines;
    };
    std::vector<List> lists();
    Written writeEach(const QString& folder, const std::function<bool(const List&, const QString& path)>& write);

    const Folder data_;
    const Racuni racuni_;
    const Korekcija korekcija_;
    LD200 run_;
    Open<LD250> payouts_;
    Open<KAD120> worker_;
    Open<KAD290> bank_;
    Open<F130> firm_;
};
