// Which lists are asked for, and how their rates meet those that are stored.
#include "preuzimanje_kursa.h"
#include "platform/tables/change.h"
#include "platform/text/dates.h"
#include <span>

static void fillIfBlank(Field& field, const QVariant& value)
{
    if (field.isBlank())
        field.set(value);
}

static QString numericCode(const Number& code)
{
    return code == 0 ? QString() : QString("%1").arg(code.toInt(), 3);
}

/// Adds the row, or stores it when it has got something new.
template <class Type> static void keepDownloaded(Type& table, bool isNew, const QString& user)
{
    if (!table.isChanged())
        return;
    table.user = user;
    isNew ? table.append() : table.store();
}

void preuzmiValute(const Folder& data, NBSKursor_SifValuta& lista, const std::set<quint32>& chosen, const QString& user)
{
    Open<KURS100> valute(data);
    tables::Change change(valute.path());
    for (auto& valuta : lista.rows()) {
        if (!chosen.contains(valuta.rowNumber()) || valuta.currencycodealfachar.isEmpty())
            continue;
        const bool isNew = !valute.find(valuta.currencycodealfachar);
        fillIfBlank(valute.sifvalute, valuta.currencycodealfachar.value());
        fillIfBlank(valute.naziv, valuta.currencynameserlat.value());
        fillIfBlank(valute.drzava, valuta.countrynameserlat.value());
        fillIfBlank(valute.code, numericCode(valuta.currencycodenumchar));
        fillIfBlank(valute.vaziza, valuta.unit.value());
        keepDownloaded(valute, isNew, user);
    }
    change.commit();
}

std::vector<NepotpunaValuta> nepotpuneValute(const Folder& data, bool kupoprod, QDate today)
{
    std::vector<NepotpunaValuta> found;
    Open<KURS100> valute(data);
    Open<KURS110> newest(data);
    for (auto& valuta : valute.rows()) {
        newest.find(valuta.sifvalute);
        const QDate last = newest.datum;
        const bool isComplete = newest.kurs != 0 && (!kupoprod || (newest.kupovni != 0 && newest.prodajni != 0));
        if (!valuta.code.isEmpty() && (last < today || (last == today && !isComplete)))
            found.push_back({valuta.sifvalute, last});
    }
    return found;
}

// --- the rates of a period ---------------------------------------------------------------------------------------

/// A row of KURS110 that is wanted.
struct PreuzimanjeKursa::Stavka {
    QString sifvalute;
    QDate datum;
};

static QString zaDan(QDate day)
{
    return "za dan " + dateText(day);
}

static QString lineEndOf(TipListe tip, const QString& outcome)
{
    return (tip == TipListe::srednji ? "..............srednji kurs -> " : "...kupovni i prodajni kurs -> ") + outcome;
}

PreuzimanjeKursa::PreuzimanjeKursa(const Folder& data, NBS_Service nbs, const QString& user)
    : nbs_(std::move(nbs))
    , user_(user)
    , valute_(data)
    , kursevi_(data)
{
}

bool PreuzimanjeKursa::zaPeriod(const QString& sifvalute, QDate from, QDate to)
{
    std::vector<Valuta> valute;
    for (auto& valuta : valute_.rows())
        if (sifvalute.isEmpty() || valuta.sifvalute == sifvalute)
            valute.push_back({valuta.sifvalute, QString(valuta.code).trimmed().toInt()});
    from = std::max(from, QDate(2002, 5, 15)); // the bank's first list
    if (from.daysTo(to) < std::ssize(valute))
        return dayByDay(valute, from, to);
    return std::ranges::all_of(valute,
                               [&](const Valuta& valuta) { return !valuta.code || yearByYear(valuta, from, to); });
}

bool PreuzimanjeKursa::isTooEarlyFor(QDate day) const
{
    return day == now.date() && now.time() < QTime(8, 5);
}

bool PreuzimanjeKursa::dayByDay(const std::vector<Valuta>& valute, QDate from, QDate to)
{
    const Find ofCurrency = [](NBSKursor_KursnaLista& lista, const Stavka& stavka) {
        for (auto& kurs : lista.rows())
            if (kurs.currencycodealfachar == stavka.sifvalute)
                return true;
        return false;
    };
    for (QDate day = from; day <= to && !isStopped(); day = day.addDays(1)) {
        if (isTooEarlyFor(day))
            continue;
        std::vector<Stavka> stavke;
        for (const Valuta& valuta : valute)
            stavke.push_back({valuta.sifra, day});
        const Ask ask = [&](TipListe tip, auto& lista) { return WS_KursnaListaNaDan(nbs_, day, tip, lista); };
        if (!step("   " + zaDan(day), stavke, ask, ofCurrency))
            return false;
    }
    return true;
}

bool PreuzimanjeKursa::yearByYear(const Valuta& valuta, QDate from, QDate to)
{
    constexpr int longest = 366;
    // A weekend or holiday has the rate of the last list before it.
    const Find inForce = [](NBSKursor_KursnaLista& lista, const Stavka& stavka) {
        return lista.findNear(stavka.datum) && !lista.date.isBlank();
    };
    for (QDate first = from; first <= to && !isStopped(); first = first.addDays(longest)) {
        const QDate last = std::min(first.addDays(longest - 1), to);
        std::vector<Stavka> stavke;
        for (QDate day = first; day <= last; day = day.addDays(1))
            if (!isTooEarlyFor(day))
                stavke.push_back({valuta.sifra, day});
        const Ask ask = [&](TipListe tip, auto& lista) {
            return WS_KursValuteZaPeriod(nbs_, valuta.code, first, last, tip, lista);
        };
        if (!step(valuta.sifra + ' ' + zaDan(first), stavke, ask, inForce))
            return false;
    }
    return true;
}

/// All lists come before anything is stored: other workstations wait for a change, and must not wait for the bank.
bool PreuzimanjeKursa::step(const QString& name, const std::vector<Stavka>& stavke, const Ask& ask, const Find& find)
{
    struct Lista {
        TipListe tip;
        Work<NBSKursor_KursnaLista> rows;
    } both[] = {{TipListe::srednji, {}}, {TipListe::kupovniIProdajni, {}}};
    const std::span liste(both, kupoprod ? 2 : 1);
    for (auto& [tip, rows] : liste)
        if (!fetch(name, tip, ask, rows))
            return false;

    QStringList lines;
    tables::Change change(kursevi_.path());
    for (auto& [tip, rows] : liste) {
        for (const Stavka& stavka : stavke) {
            const bool isGiven =
                find(rows, stavka) && rows.unit > 0 &&
                (tip == TipListe::srednji ? rows.middlerate > 0 : rows.buyingrate > 0 || rows.sellingrate > 0);
            if (isGiven)
                store(stavka, tip, rows);
            lines += stavka.sifvalute + ' ' + zaDan(stavka.datum) + lineEndOf(tip, isGiven ? "OK" : "nema");
        }
    }
    change.commit();
    std::ranges::for_each(lines, tell);
    return true;
}

bool PreuzimanjeKursa::fetch(const QString& name, TipListe tip, const Ask& ask, NBSKursor_KursnaLista& lista)
{
    const QString failure = name + lineEndOf(tip, "GREŠKA");
    try {
        if (ask(tip, lista))
            return true;
    } catch (const ErrorForUser&) {
        tell(failure);
        throw;
    }
    tell(failure);
    return false;
}

void PreuzimanjeKursa::store(const Stavka& stavka, TipListe tip, const NBSKursor_KursnaLista& kurs)
{
    const bool isNew = !kursevi_.find(stavka.sifvalute, stavka.datum);
    fillIfBlank(kursevi_.sifvalute, stavka.sifvalute);
    fillIfBlank(kursevi_.datum, stavka.datum);
    fillIfBlank(kursevi_.code, numericCode(kurs.currencycodenumchar));
    fillIfBlank(kursevi_.vaziza, kurs.unit.value());
    const double units = kursevi_.vaziza / kurs.unit; // a row made by hand may be for 1 where the list is for 100
    if (tip == TipListe::srednji) {
        fillIfBlank(kursevi_.kurs, kurs.middlerate * units);
    } else {
        fillIfBlank(kursevi_.kupovni, kurs.buyingrate * units);
        fillIfBlank(kursevi_.prodajni, kurs.sellingrate * units);
    }
    keepDownloaded(kursevi_, isNew, user_);
}
