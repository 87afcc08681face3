// Fills the currencies and their rates from the central bank. Only what is blank is filled, and nothing is deleted, so
// a download may always be run again.
#pragma once
#include "schema/exchange_rates.h"
#include "ws.h"
#include <set>

/// Adds the currencies in these rows of the bank's list, or completes them. All or none.
void preuzmiValute(const Folder& data, NBSKursor_SifValuta&, const std::set<quint32>& chosen, const QString& user);

struct NepotpunaValuta {
    QString sifvalute;
    QDate od; ///< none when it has no rate at all
};
/// The currencies whose rates do not reach today.
std::vector<NepotpunaValuta> nepotpuneValute(const Folder& data, bool kupoprod, QDate today);

/// The period is fetched in steps: a day of all currencies, or a year of one, whichever takes fewer requests. Each step
/// is stored whole or not at all, and those before a failure stay.
class PreuzimanjeKursa
{
public:
    PreuzimanjeKursa(const Folder& data, NBS_Service, const QString& user);

    bool kupoprod = false; ///< buying and selling rates too
    QDateTime now = QDateTime::currentDateTime();
    std::function<void(const QString&)> tell = [](const QString&) {}; ///< a line for each rate; never inside a change
    std::function<bool()> isStopped = [] { return false; };           ///< asked before each step

    /// Of one currency, or of all when it is blank. False when the period reaches into the future; other failures are
    /// an ErrorForUser.
    bool zaPeriod(const QString& sifvalute, QDate from, QDate to);

private:
    struct Valuta {
        QString sifra;
        int code;
    };
    struct Stavka;
    using Ask = std::function<bool(TipListe, NBSKursor_KursnaLista&)>;
    using Find = std::function<bool(NBSKursor_KursnaLista&, const Stavka&)>;

    bool dayByDay(const std::vector<Valuta>&, QDate from, QDate to);
    bool yearByYear(const Valuta&, QDate from, QDate to);
    bool step(const QString& name, const std::vector<Stavka>&, const Ask&, const Find&);
    bool fetch(const QString& name, TipListe, const Ask&, NBSKursor_KursnaLista&);
    void store(const Stavka&, TipListe, const NBSKursor_KursnaLista&);
    bool isTooEarlyFor(QDate) const;

    const NBS_Service nbs_;
    const QString user_;
    Open<KURS100> valute_;
    Open<KURS110> kursevi_;
};
