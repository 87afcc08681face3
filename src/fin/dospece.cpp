// Makes the rows of the card by due dates, closes them, and marks what is open.
#include "dospece.h"
#include "platform/text/numbers.h"
#include "schema/rob.h"
#include <deque>

using Dospeca = Work<DOSPECE>;

constexpr int vpFaktura = 21;

static qint64 uParama(double amount)
{
    return qRound64(amount * 100);
}

// --- its rows ----------------------------------------------------------------------------------------------------

static void addPostedLines(Dospeca& card, const Folder& data, const UpitDospeca& asked)
{
    Open<F500> lines(data);
    Open<F100> account(data);
    account.follow(lines, account.f100, lines.ok, lines.konto);
    lines.setOrder(lines.f502);
    lines.setFilter(
        [&, konto = asked.konto.trimmed()] { return lines.status == "2" && lines.konto.startsWith(konto); });
    card.fill(lines.range(asked.ok, asked.sifra), [&] {
        card.setAmounts(lines.iznos);
        card.datdospeca = card.dospece();
        card.van_zbirne = account.van_zbirne;
    });
}

/// What falls due after how many days, with VAT.
static std::map<int, double> amountsByTerm(ROB030& items, const ROB020& sale)
{
    std::map<int, double> amounts;
    for (auto& item : items.range(sale.ok, sale.org, sale.vp, sale.brdok)) {
        const double value = ROUND(item.kol * item.cena, 2);
        const double base = ROUND(value - ROUND(value * item.rabat / 100, 2), 2);
        amounts[item.brdana.toInt()] += base + ROUND(base * item.zstopa / 100, 2);
    }
    return amounts;
}

static int sideOfKind(ROB130& kinds, int vp)
{
    static const QList<int> sides{Knjizenje::potrazuje, Knjizenje::duguje, Knjizenje::dugujeStorno,
                                  Knjizenje::potrazujeStorno};
    return kinds.find(vp) ? sides.value(kinds.kod.toInt()) : 0;
}

static void addUnpostedDocuments(Dospeca& card, const Folder& data, const UpitDospeca& asked)
{
    Open<ROB130> kinds(data);
    const auto waits = [](const auto& document, const Field& journal, int firstKind, int lastKind) {
        return document.vd.isEmpty() && journal.isBlank() && document.vp >= firstKind && document.vp <= lastKind;
    };
    const auto add = [&](const auto& document, double amount, int days, std::optional<QDate> due = {}) {
        const auto row = card.newRow();
        row->ok = document.ok;
        row->sifra = document.kom;
        row->rj = document.org;
        row->vp = document.vp;
        row->brdok = document.brdok;
        row->racun = QString("%1/%2").arg(document.brdok.toInt()).arg(document.vp.toInt(), 2);
        row->datum = document.datdok;
        row->valuta = days;
        row->datdospeca = due.value_or(row->dospece());
        row->kod = sideOfKind(kinds, document.vp.toInt());
        row->setAmounts(amount);
        row->nap = "Neproknjizeno";
        row->izrobe = true;
    };

    Open<ROB020> sales(data);
    Open<ROB030> items(data);
    sales.setOrder(sales.rob022);
    sales.setFilter([&] { return waits(sales, sales.osdok, 18, 28); });
    for (auto& sale : sales.range(asked.ok, asked.sifra, "2")) {
        if (asked.rokPoRacunu)
            add(sale, sale.svega, sale.val.toInt());
        else
            for (const auto& [days, amount] : amountsByTerm(items, sale))
                add(sale, amount, days);
    }

    Open<ROB420> retail(data);
    retail.setOrder(retail.rob422);
    for (auto& sale : retail.range(asked.ok, asked.sifra, "2"))
        if (sale.virman && waits(sale, sale.nalog, 17, 25))
            add(sale, sale.vrz, sale.val.toInt());

    Open<ROB310> receipts(data);
    receipts.setOrder(receipts.rob312);
    for (auto& receipt : receipts.range(asked.ok, asked.sifra, "2"))
        if (waits(receipt, receipt.brnal, 8, 13))
            add(receipt, receipt.iznos, 0, QDate(receipt.datval));
}

QString racunDobavljaca(const Folder& data, const DOSPECE& row)
{
    Open<ROB310> receipt(data);
    const bool isOfThisYear = row.vd != grupaPocetnogStanja; // the numbers of documents begin anew each year
    const bool isKnown =
        row.isReceipt() && isOfThisYear && receipt.find(row.ok, row.rj, row.vp, row.brdok) && !receipt.brrac.isEmpty();
    return isKnown ? QString(receipt.brrac) : QString(row.racun);
}

// --- whole invoices ----------------------------------------------------------------------------------------------

namespace
{

/// A storno among its parts lowers it.
struct WholeInvoice {
    tables::RowNumber lastPart = 0;
    qint64 amount = 0, amountTimesDays = 0;
    int shortest = INT_MAX, longest = INT_MIN;

    void add(const DOSPECE& part)
    {
        const int days = part.valuta.toInt();
        lastPart = part.rowNumber();
        amount += uParama(part.duguje);
        amountTimesDays += uParama(part.duguje) * days;
        shortest = std::min(shortest, days);
        longest = std::max(longest, days);
    }
    /// Weighted by the amounts. A storno with another term could take it far beyond those of all parts.
    int days() const
    {
        return amount ? int(std::clamp<double>(std::ceil(double(amountTimesDays) / amount), shortest, longest)) : 0;
    }
};

} // namespace

static void addWholeInvoices(Dospeca& card)
{
    using Key = std::tuple<QString, int, int>;
    std::map<Key, WholeInvoice> invoices;
    std::vector<std::pair<tables::RowNumber, const WholeInvoice*>> rows;
    auto parts = card.again();
    for (auto& part : parts.range(int(poRokovima))) {
        if (!part.isSale() || !part.isDebit() || part.rj.isEmpty() || part.brdok == 0) {
            rows.emplace_back(part.rowNumber(), nullptr);
            continue;
        }
        const auto [invoice, isNew] = invoices.try_emplace({part.rj, part.vp.toInt(), part.brdok.toInt()});
        invoice->second.add(part);
        if (isNew)
            rows.emplace_back(0, &invoice->second);
    }
    for (const auto& [copied, invoice] : rows) {
        parts.go(invoice ? invoice->lastPart : copied);
        card.leave();
        card.take(parts);
        card.pogled = poCelimRacunima;
        if (invoice) {
            card.racun = QString::number(card.brdok.toInt());
            card.kod = invoice->amount < 0 ? Knjizenje::dugujeStorno : Knjizenje::duguje;
            card.setAmounts(std::abs(invoice->amount) / 100.0);
            card.valuta = invoice->days();
            card.datdospeca = card.dospece();
        }
        card.append();
    }
}

// --- days late ---------------------------------------------------------------------------------------------------

/// A document of goods pays when it falls due, money on the day that it came.
static QDate closingDay(const DOSPECE& credit, QDate naDan)
{
    const bool isDocument = credit.vp == 11 || credit.vp == 18 || credit.vp == 20 || credit.vp == 23;
    return isDocument ? std::min<QDate>(credit.datdospeca, naDan) : credit.datum;
}

static void izracunaj_danik(Dospeca& card, int view, QDate naDan)
{
    const auto owed = [&] { return uParama(card.duguje - card.potrazuje); };
    struct Credit {
        qint64 open;
        QDate day;
    };
    std::deque<Credit> credits;
    for (auto& row : card.range(view))
        if (owed() < 0)
            credits.push_back({-owed(), closingDay(row, naDan)});

    for (auto& row : card.range(view)) {
        QDate closed = naDan;
        for (qint64 open = owed(); open > 0 && !credits.empty();) {
            Credit& credit = credits.front();
            const qint64 paid = std::min(open, credit.open);
            open -= paid;
            credit.open -= paid;
            if (open == 0)
                closed = credit.day;
            if (credit.open == 0)
                credits.pop_front();
        }
        if (owed() > 0 && row.vp == vpFaktura && QDate(row.datdospeca) <= naDan) {
            row.danik = std::max<qint64>(0, QDate(row.datdospeca).daysTo(closed));
            row.store();
        }
    }
}

void karticaPoDospecu(Dospeca& card, const Folder& data, const UpitDospeca& asked)
{
    addPostedLines(card, data, asked);
    if (!asked.sifra.trimmed().isEmpty())
        addUnpostedDocuments(card, data, asked);
    if (!asked.rokPoRacunu)
        addWholeInvoices(card);
    for (const int view : {poRokovima, poCelimRacunima})
        izracunaj_danik(card, view, asked.naDan);
}

// --- how it stands -----------------------------------------------------------------------------------------------

static double averageDelay(Rows<Dospeca> rows)
{
    double days = 0, late = 0;
    for (auto& row : rows) {
        days += row.danik;
        late += row.danik != 0;
    }
    return late ? ROUND(days / late, 2) : 0;
}

/// What fell due first is paid first, so the due balance lies in the last rows that are due.
static void farbaj(Dospeca& card, const StanjeDospeca& state, QDate naDan)
{
    if (std::abs(state.ukupno.saldo()) < std::abs(state.dospelo.saldo()))
        return;
    const Number& side = state.dospelo.saldo() > 0 ? card.duguje : card.potrazuje;
    double open = std::abs(state.dospelo.saldo());
    for (bool on = card.last(); on && open > 0; on = card.previous()) {
        if (QDate(card.datdospeca) > naDan)
            continue;
        open = ROUND(open - side, 2);
        card.danp = "D";
        card.deo = open < 0 ? side + open : 0;
        card.store();
    }
}

StanjeDospeca saberiNaDan(Dospeca& card, QDate naDan)
{
    StanjeDospeca state;
    for (auto& row : card.rows()) {
        state.ukupno.add(row.duguje, row.potrazuje);
        (QDate(row.datdospeca) <= naDan ? state.dospelo : state.nijeDospelo).add(row.duguje, row.potrazuje);
    }
    const bool isWhole = card.first() && card.pogled.toInt() == poCelimRacunima;
    auto unfiltered = card.again();
    state.prosecnoKasnjenje = averageDelay(isWhole ? unfiltered.range(int(poCelimRacunima)) : card.rows());
    card.first();
    return state;
}

StanjeDospeca stanjeNaDan(Dospeca& card, QDate naDan)
{
    DugujePotrazuje running;
    for (auto& row : card.rows()) {
        running.add(row.duguje, row.potrazuje);
        row.saldo = running.saldo();
        row.danp = "";
        row.deo = 0;
        row.store();
    }
    const StanjeDospeca state = saberiNaDan(card, naDan);
    farbaj(card, state, naDan);
    card.first();
    return state;
}
