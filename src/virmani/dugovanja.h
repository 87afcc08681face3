// Whom the generated orders pay, and what he is still owed. That is worked out whenever it is needed, from what the
// runs have for him now and from what has gone (PLACANJA). So it makes no difference whether a run has been deleted
// since, got another number, or was joined with others.
#pragma once
#include "schema/virmani.h"
#include <map>
#include <QHash>

struct LD240;
struct PPPPD10;

/// The kinds of orders, as VIRMANI.SIFRA and PLACANJA.NALOG have them.
namespace vrste
{
inline const QString plate = "P", obustave = "O", prevoz = "V"; ///< the last with the income type of its run: "V110"
inline const QString porez = "D", porezPrevoza = "T", porezPrihoda = "I", poResenju = "R";
inline const QString uneti = "N"; ///< entered by hand, or for a partner
} // namespace vrste

/// What somebody is to get by an order.
struct Deo {
    QString kome;  ///< stays the same when his account or the order's reference changes
    QString racun; ///< as he has it in the run
    double ima;    ///< what the run has for him
    double poslato = 0;
    double ostaje = 0;           ///< below 0 when he owes it, and so lowers the order of a bank's list
    double opet = 0;             ///< what goes in the place of all that was paid for this
    bool isPaidByOthers = false; ///< also: by what went too much for other runs
};

/// A row of PLACANJA.
struct Placanje {
    int brdok;
    QString nalog, kome, racun, fajl;
    QDateTime kada;
    double iznos;
};

/// Whoever has got more by a month's runs than they have for him.
struct Visak {
    QString kome;
    double poslato, ima;
};

/// What a firm owes in a month by orders of one kind.
///
/// A run still owes somebody what it has for him, less what went for it. What went too much for other runs of the month
/// is used up once: first by what the run with the highest number lacks, then by the one before. A deleted run has
/// nothing for him.
class DugovanjaVrste
{
public:
    DugovanjaVrste(const Folder& data, const QString& ok, int godina, const QString& mesec, QChar vrsta);

    using Nalozi = QHash<QString, std::vector<Deo>>; ///< by VIRMANI.KOME
    Nalozi& ofRun(int brdok, const QString& nalog);  ///< of pay, deductions or commuting
    std::vector<Deo>& of(const VIRMANI& order);

    /// What has gone to him for this, or for a run that has nothing for him any more.
    std::vector<Placanje*> placeno(const VIRMANI& order, const Deo&);
    std::vector<Placanje*> placeno(int brdok, const QString& nalog, const Deo&);
    /// Runs older than the first that was paid by a file don't count, since they went in cash: but for this one.
    std::vector<Visak> visak(int brdok);

private:
    using Isplata = std::pair<int, QString>; ///< number and kind, by which commuting runs of a month are told apart
    struct Stanje {
        double ima = 0, poslato = 0;
        QStringList racuni; ///< of the run whose orders are looked at
        double lacks() const { return std::max(0.0, ima - poslato); }
        double tooMuch() const { return std::max(0.0, poslato - std::max(0.0, ima)); }
    };
    using Stanja = std::map<Isplata, Stanje>;
    /// Calls `tell` with run, order and payee of each debt of that run, or of all runs of the month.
    template <class Tell> void forEachDebt(const Isplata* only, Tell tell);
    void readMonth();
    void followCorrected();
    void settle(const Isplata&, Nalozi&);
    void settle(const Isplata&, Stanja&, const std::vector<Deo*>& parts);
    double taxSent(const Deo&);
    std::vector<Placanje*> placenPorez(const Deo&);
    bool isForTax(const Placanje&, const Deo&);
    /// Else an order says itself what it is for.
    bool isOfRuns() const { return vrsta_ == vrste::plate || vrsta_ == vrste::obustave || vrsta_ == vrste::prevoz; }

    const Folder data_;
    const QString ok_;
    const int godina_;
    const QString mesec_;
    const QChar vrsta_;
    QHash<QString, std::vector<Placanje>> placeno_; ///< by payee
    QHash<QString, Stanja> stanja_;                 ///< of those to whom something went
    bool isMonthRead_ = false;
    std::map<Isplata, Nalozi> nalozi_;
};

/// The same for orders of all firms, months and kinds.
class Dugovanja
{
public:
    explicit Dugovanja(const Folder& data)
        : data_(data)
    {
    }
    DugovanjaVrste& of(const VIRMANI& order, const QString& ok);

private:
    const Folder data_;
    std::map<std::tuple<QString, int, QString, QChar>, DugovanjaVrste> all_;
};

/// Whether it was generated and knows whom it pays. Those of all firms at once, which no file takes, do not count, nor
/// do old ones of installations that had no memory then.
inline bool isOfRun(const VIRMANI& order)
{
    return order.godina != 0 && !order.ok.isEmpty() && !order.sifra.isEmpty();
}

/// A special account, as VIRMANI.KOME names it.
inline QString naRacun(const QString& radnik, const QString& racun)
{
    return radnik + ' ' + racun;
}
/// Whom a deduction pays: a creditor for one worker, or a union or local community for all.
QString komeObustava(const LD240&);
QString radnikObustave(const QString& kome); ///< none for those who are paid for all
/// The kind of the order for this return's tax.
QString vrstaPoreza(const PPPPD10&);
/// The return with this number. One that was corrected in its own place owes only what the portal has wanted since.
QString komePorez(const Folder& data, const QString& ok, int brojpu);
/// The returns that this one amends, the last of them first.
std::vector<int> izmenjenePrijave(const Folder& data, const QString& ok, int brojpu);
