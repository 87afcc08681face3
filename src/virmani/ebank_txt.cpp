// The layouts of fixed width: a header record, one with the totals, and one for each order.
#include "ebank.h"
#include "maticni/tekuci_racun.h"
#include "nalozi.h"
#include "platform/text/slogovi.h"

static Slogovi& beginWithFirm(Slogovi& file, const Nalogodavac& firm)
{
    return file.code(FormatTR_bezcrta(firm.racun), 18).text(firm.naziv, 35).text(firm.mesto, 10);
}

static Slogovi& beginTotals(Slogovi& file, const Nalogodavac& firm, const ZbirNaloga& sum)
{
    return beginWithFirm(file, firm).para(sum.iznos, 15).number(sum.broj, 5);
}

static Slogovi& beginOrder(Slogovi& file, const VIRMANI& order)
{
    return file.code(FormatTR_bezcrta(order.tr2), 18).text(order.primalac1, 35);
}

/// The orders of a worker's deductions have his name in their purpose.
static QString whoseOrder(const VIRMANI& order)
{
    return order.primalac1 + " " + order.svrha2;
}

static QByteArray bankFile(const Slogovi& file)
{
    return file.bytes("Datoteka nije napravljena. Ispravite negativan ili prevelik iznos ili predugacak racun");
}

static QByteArray halcom(VIRMANI& orders, const Nalogodavac& firm, bool withAddress)
{
    Slogovi file;
    beginWithFirm(file, firm).blanks(104).fixed("MULTI E-BANK0").endRecord(firm.naziv);
    beginTotals(file, firm, zbirNaloga(orders)).blanks(96).fixed("9").endRecord("Zbir naloga");
    for (auto& order : orders.rows()) {
        if (!order.status)
            continue;
        beginOrder(file, order);
        if (withAddress)
            file.text(order.primalac2, 35);
        file.text(order.primalac3, 10).fixed("0").text(order.model1, 2).text(order.pbr1, 23);
        file.text(svrhaOf(order), 36).fixed("00000 ").text(order.sifpl, 3).blanks(2).para(order.iznos, 13);
        file.text(order.model2, 2).text(order.pbr2, 23).text(QDate(order.datum).toString("ddMMyy"), 6).fixed("01");
        file.endRecord(whoseOrder(order));
    }
    return bankFile(file) + "\x1A\r\n";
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
    const ZbirNaloga sum = zbirNaloga(orders);
    Slogovi file;
    beginWithFirm(file, firm).text(firm.today.toString("ddMMyy"), 6).blanks(48);
    file.fixed("99").number(sum.broj, 6).para(sum.iznos, 18).blanks(36).fixed("0").endRecord(firm.naziv);
    beginTotals(file, firm, sum).blanks(89);
    file.number(firm.today.year() % 100, 2).number(firm.today.dayOfYear(), 3).fixed("139").endRecord("Zbir naloga");
    for (auto& order : orders.rows()) {
        if (!order.status)
            continue;
        beginOrder(file, order).text(order.primalac2, 10).fixed("1").text(order.model1, 2).text(order.pbr1, 22);
        file.text(svrhaOf(order), 36).blanks(6).text(order.sifpl, 3).para(order.iznos, 15);
        file.text(order.model2, 2).text(order.pbr2, 22).text(QDate(order.datum).toString("yyMMdd"), 6).fixed(" 1");
        file.endRecord(whoseOrder(order));
    }
    return bankFile(file);
}
