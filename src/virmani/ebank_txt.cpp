// The layouts of fixed width: a header record, one with the totals, and one for each order.
#include "ebank.h"
#include "nalozi.h"
#include "slog.h"

static Slog firmRecord(const Nalogodavac& firm)
{
    return Slog(firm.naziv).account(firm.racun).text(firm.naziv, 35).text(firm.mesto, 10);
}

static Slog totalsRecord(const Nalogodavac& firm, const ZbirNaloga& sum)
{
    return firmRecord(firm).para(sum.iznos, 15).count(sum.broj, 5);
}

/// The orders of a worker's deductions have his name in their purpose.
static Slog orderRecord(const VIRMANI& order)
{
    return Slog(order.primalac1 + " " + order.svrha2).account(order.tr2).text(order.primalac1, 35);
}

static QByteArray halcom(VIRMANI& orders, const Nalogodavac& firm, bool withAddress)
{
    QByteArray records;
    for (auto& order : orders.rows()) {
        if (!order.status)
            continue;
        Slog record = orderRecord(order);
        if (withAddress)
            record.text(order.primalac2, 35);
        record.text(order.primalac3, 10).fixed("0").text(order.model1, 2).text(order.pbr1, 23);
        record.text(svrhaOf(order), 36).fixed("00000 ").text(order.sifpl, 3).blanks(2).para(order.iznos, 13);
        record.text(order.model2, 2).text(order.pbr2, 23).date(order.datum, "ddMMyy").fixed("01");
        records += record.line();
    }
    return firmRecord(firm).blanks(104).fixed("MULTI E-BANK0").line() +
           totalsRecord(firm, zbirNaloga(orders)).blanks(96).fixed("9").line() + records + "\x1A\r\n";
}

QByteArray PisiNalog2(VIRMANI& orders, const Nalogodavac& firm)
{
    return halcom(orders, firm, false);
}

QByteArray PisiNalog6(VIRMANI& orders, const Nalogodavac& firm)
{
    return halcom(orders, firm, true);
}

QByteArray PisiNalog3(VIRMANI& orders, const Nalogodavac& firm)
{
    QByteArray records;
    for (auto& order : orders.rows()) {
        if (!order.status)
            continue;
        Slog record = orderRecord(order);
        record.text(order.primalac2, 10).fixed("1").text(order.model1, 2).text(order.pbr1, 22);
        record.text(svrhaOf(order), 36).blanks(6).text(order.sifpl, 3).para(order.iznos, 15);
        record.text(order.model2, 2).text(order.pbr2, 22).date(order.datum, "yyMMdd").fixed(" 1");
        records += record.line();
    }
    const ZbirNaloga sum = zbirNaloga(orders);
    Slog header = firmRecord(firm).date(firm.today, "ddMMyy").blanks(48);
    header.fixed("99").count(sum.broj, 6).para(sum.iznos, 18).blanks(36).fixed("0");
    Slog totals = totalsRecord(firm, sum).blanks(89);
    totals.count(firm.today.year() % 100, 2).count(firm.today.dayOfYear(), 3).fixed("139");
    return header.line() + totals.line() + records;
}
