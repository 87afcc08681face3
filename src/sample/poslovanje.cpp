// Half a year of the sample's trade, in round figures. Wholesale and the workshop keep their stock at average cost, the
// shop at its prices with VAT. `addBusiness` at the end tells the story, and what is left open.
#include "poslovanje.h"
#include "platform/text/numbers.h"
#include "rob/brojaci.h"
#include "schema/einvoice.h"

namespace
{

constexpr int duguje = Knjizenje::duguje, potrazuje = Knjizenje::potrazuje;
const QString veleprodaja = "001", prodavnica = "002", usluge = "003", radionica = "004";
const QString papir = "1000001", registrator = "1000002", olovka = "1000003", toner = "1000004", mleko = "2000001",
              brasno = "2000002", polica = "3000001", daska = "4000001", prevoz = "9000001", montaza = "9000002";
const QString javor = "0000001", market = "0000002", skola = "0000003", stamparija = "0000004", pekara = "0000005",
              stranac = "0000006", papirus = "0000007", mlekara = "0000008", zakupodavac = "0000009";

struct TradeItem {
    QString sifra; ///< none: an amount of a finance note
    double kol, cena, rabat = 0;
};
using TradeItems = std::vector<TradeItem>;

struct TradeSale {
    int vp;
    QDate day;
    QString kom;
    int val;
    TradeItems goods, services;
    QString names; ///< more fields of its header
    QVariantList values;
    QString org = veleprodaja;
    enum { unposted, posted, booked } state = booked;
};

struct TradeSums {
    double iznos = 0, rabat = 0;
    double net() const { return iznos - rabat; }
};

class Trade
{
public:
    explicit Trade(const Sample& sample)
        : sample_(sample)
    {
    }
    QDate day(int monthsAgo, int day) const { return sample_.month(monthsAgo).addDays(day - 1); }
    /// Under which a document goes out as an e-invoice.
    static QString eNumber(const QString& org, int vp, int brdok)
    {
        return (org.isEmpty() ? "" : org + "-") + QString("%1-%2").arg(vp).arg(brdok);
    }

    void openBooks(QDate day)
    {
        FinNalog journal(sample_.data(), {sample_.ok, "000", FinNalog::sledeci, day}, true);
        const QString text = "Početno stanje";
        journal.FORMF500({.iznos = 1'200'000, .konto = "0230", .datum = day, .racun = text, .sif_osa = "0000001"});
        journal.FORMF500({.iznos = 100'000, .konto = "0230", .datum = day, .racun = text, .sif_osa = "0000002"});
        journal.FORMF500({500'000, "2410", duguje, {}, day, {}, text});
        journal.FORMF500({60'000, "2040", duguje, javor, day, {}, text});
        journal.FORMF500({48'000, "4350", potrazuje, papirus, day, {}, text});
        journal.FORMF500({1'812'000, "3010", potrazuje, {}, day, {}, text});
        journal.FORMF200();
        addRows<OS620>(sample_, "ORG VP SIFRA TIP KOL DUG",
                       {{veleprodaja, 1, "0000001", "1", 1, 1'200'000}, {veleprodaja, 1, "0000002", "1", 1, 100'000}});
    }

    /// A document that only moves goods, from the account `from` to `to`. An item without a price has that of the
    /// stock.
    template <class Head, class Item>
    void move(const QString& org, int vp, QDate day, const TradeItems& items, const QString& from, const QString& to)
    {
        SampleDocument d(sample_, org, vp, day);
        for (const auto& item : items) {
            d.next(item.sifra, item.kol, item.cena ? std::optional(item.cena) : std::nullopt);
            d.addItem<Item>();
            d.post();
        }
        d.book(vp == 1 ? "000" : "400", [&](FinNalog& journal) {
            journal.FORMF500(d.posting(d.head.vrz, to, duguje));
            journal.FORMF500(d.posting(d.head.vrz, from, potrazuje));
        });
        d.addHead<Head>();
        d.finish();
    }

    void buy(int vp, QDate day, const QString& kom, const QString& brrac, const TradeItems& items, bool isBooked = true)
    {
        SampleDocument d(sample_, veleprodaja, vp, day, kom);
        d.head.brrac = brrac;
        Open<ROB120> article(sample_.data());
        FinNalog::PoTarifama tax;
        double selling = 0, withVat = 0;
        for (const auto& [sifra, kol, cena, rabat] : items) {
            d.next(sifra, kol, cena);
            article.find(sample_.ok, sifra);
            const double rate = d.item.zstopa / 100, vpc = article.cena;
            d.addItem<ROB320>("FC NFC NC RC VPC MPC UKPOREZ BRDANA NAZIV JM",
                              {cena, cena, cena, vpc - cena, vpc, vpc * (1 + rate), cena * rate, 30,
                               article.naziv.value(), article.jm.value()});
            tax[d.item.tarifa.toInt()] += d.post() * rate;
            selling += kol * vpc;
            withVat += kol * vpc * (1 + rate);
        }
        const double net = d.head.vrz, vat = sum(tax), sign = vp == 12 ? -1 : 1;
        if (isBooked) {
            d.book("200", [&](FinNalog& journal) {
                journal.FORMF500(d.posting(sign * net, "1320", duguje));
                journal.POREZI(times(tax, sign), d.posting(0, "2700", duguje));
                journal.FORMF500(d.partnerPosting(sign * (net + vat), "4350", potrazuje, 30));
            });
        }
        d.addHead<ROB310>("IZNOS VFC VNFC VNC VUKPOREZ VRC VVPC VMPC VPOREZ BRNAL DATKOM DATVAL TIPDOK OZNPDV OZNPDV_D",
                          {net + vat, net, net, net, vat, selling - net, selling, withVat, withVat - selling,
                           d.head.nalog.value(), day, day.addDays(30), "F", "D", "D"});
        d.finish();
    }

    void sell(const TradeSale& sale)
    {
        SampleDocument d(sample_, sale.org, sale.vp, sale.day, sale.kom, sale.state != TradeSale::unposted);
        FinNalog::PoTarifama tax;
        const TradeSums goods = addSold(d, sale, sale.goods, tax);
        d.item.rbr = 0;
        const TradeSums services = addSold(d, sale, sale.services, tax);
        const double total = goods.net() + services.net() + sum(tax);
        const double sign = sale.vp == 18 || sale.vp == 96 ? -1 : 1;
        if (sale.state == TradeSale::booked) {
            d.book("100", [&](FinNalog& journal) {
                Knjizenje claim = d.partnerPosting(sign * total, "2040", duguje, sale.val);
                if (sale.kom == stranac) {
                    claim.konto = "2050";
                    claim.sifvalute = "EUR";
                    claim.kurs = euro;
                }
                journal.FORMF500(claim);
                journal.FORMF500(d.posting(sign * goods.net(), "6040", potrazuje));
                journal.FORMF500(d.posting(sign * services.net(), "6140", potrazuje));
                journal.POREZI(times(tax, sign), d.posting(0, "4700", potrazuje));
                bookCost(journal, d, sign * d.head.vrz);
            });
        }
        const QString osdok = d.head.nalog > 0 ? QString::number(d.head.nalog.toInt()) : QString();
        const bool isExport = sale.kom == stranac;
        d.addHead<ROB020>(
            "IZNOS RABAT IZNOSUSL POREZ SVEGA DATFAK VAL DATVAL OSDOK ERN_BRDOK OZNPDV OSLOPOR DEVIZNA " + sale.names,
            QVariantList{goods.iznos, goods.rabat, services.iznos, sum(tax), total, sale.day, sale.val,
                         sale.day.addDays(sale.val), osdok, eNumber(sale.org, sale.vp, d.head.brdok.toInt()), "D",
                         isExport ? "N" : "D", isExport ? "D" : "N"} +
                sale.values);
        d.finish();
    }

    /// The invoice for the delivery notes that name it. They are all at the general rate.
    void invoiceDeliveries(QDate day, const QString& kom)
    {
        SampleDocument d(sample_, veleprodaja, 7, day, kom);
        Open<ROB020> notes(sample_.data());
        Open<ROB510> card(sample_.data());
        notes.setOrder(notes.rob020g);
        double net = 0, cost = 0;
        for (auto& note : notes.range(sample_.ok, veleprodaja, 17, d.head.brdok)) {
            net += note.iznos;
            card.find(note.ok, note.org, note.vp, note.brdok);
            cost += card.vrz;
        }
        d.book("100", [&](FinNalog& journal) {
            journal.FORMF500(d.partnerPosting(net * 1.2, "2040", duguje, 30));
            journal.FORMF500(d.posting(net, "6040", potrazuje));
            journal.POREZI({{1, net * 0.2}}, d.posting(0, "4700", potrazuje));
            bookCost(journal, d, cost);
        });
        d.addHead<ROB010>("IZNOS SVEGA DATFAK VAL ERN_BRDOK OZNPDV OSLOPOR",
                          {net, net * 1.2, day, 30, eNumber(veleprodaja, 7, d.head.brdok.toInt()), "D", "D"});
    }

    /// An advance for toner that came to the bank, or with kind 96 a part of it that goes back.
    void advance(int vp, QDate day, const QString& kom, double net, const QString& refers = {}, int sentAs = 0)
    {
        SampleDocument d(sample_, {}, vp, day, kom);
        d.next(toner, 1, net);
        d.addItem<PF030>("ORG NAZIV JM", {veleprodaja, "Toner crni", "KOM"});
        const double sign = vp == 96 ? -1 : 1, vat = net * 0.2;
        d.book("300", [&](FinNalog& journal) {
            journal.FORMF500(d.posting(sign * (net + vat), "2410", duguje));
            journal.FORMF500(d.partnerPosting(sign * net, "4300", potrazuje, 0));
            journal.POREZI({{1, sign * vat}}, d.posting(0, "4720", potrazuje));
        });
        d.addHead<PF020>(
            "IZNOS POREZ SVEGA DATFAK DATVAL BRNAL OSDOK ERN_BRDOK ERN_REFDOK ERN_DOK_ID ERN_KANAL OZNPDV OSLOPOR",
            {net, vat, net + vat, day, day, d.head.nalog.value(), QString::number(d.head.nalog.toInt()),
             eNumber({}, vp, d.head.brdok.toInt()), refers, sentAs, sentAs ? 2 : 0, "D", "D"});
    }

    /// The last invoice is the final one for this advance.
    void deductAdvance(int brdok, QDate day)
    {
        Open<PF020> advance(sample_.data());
        advance.find(sample_.ok, 29, brdok);
        addRows<PF040>(sample_, "ORG_RAC VP_RAC BRDOK_RAC VP BRDOK DATDOK OSNPDV IZNPDV SVEGA ERN_BRDOK TARIFA ZSTOPA",
                       {{veleprodaja, 21, BROJAC_BRDOK(sample_.data(), sample_.ok, veleprodaja, 21), 29, brdok,
                         advance.datdok.value(), advance.iznos.value(), advance.porez.value(), advance.svega.value(),
                         advance.ern_brdok.value(), 1, 20}});
        FinNalog journal(sample_.data(), {sample_.ok, "100", FinNalog::sledeci, day}, true);
        const QString text = "Avans " + advance.ern_brdok;
        journal.FORMF500({advance.iznos, "4300", duguje, advance.kom, day, {}, text});
        journal.POREZI({{1, advance.porez}}, {0, "4720", duguje, {}, day, {}, text});
        journal.FORMF500({advance.svega, "2040", potrazuje, advance.kom, day, {}, text});
        journal.FORMF200();
    }

    /// A bank statement: what came in, and below 0 what went out.
    void bank(QDate day, const std::vector<std::pair<QString, double>>& payments)
    {
        FinNalog journal(sample_.data(), {sample_.ok, "300", FinNalog::sledeci, day}, true);
        const QString text = QString("Izvod %1").arg(journal.nalog());
        for (const auto& [kom, amount] : payments) {
            const bool isIn = amount > 0;
            journal.FORMF500({std::abs(amount), "2410", isIn ? duguje : potrazuje, {}, day, {}, text});
            journal.FORMF500({std::abs(amount), isIn ? "2040" : "4350", isIn ? potrazuje : duguje, kom, day, {}, text});
        }
        journal.FORMF200();
    }

    /// To the shop, whose prices the items give.
    void transfer(QDate day, const TradeItems& items, bool isPosted = true)
    {
        SampleDocument out(sample_, veleprodaja, 41, day, {}, isPosted), in(sample_, prodavnica, 31, day, {}, isPosted);
        double cost = 0, retail = 0;
        for (const auto& item : items) {
            out.next(item.sifra, item.kol);
            in.next(item.sifra, item.kol, item.cena);
            out.addItem<ROB060>("CENA1", {item.cena});
            out.post();
            in.post();
            cost += out.item.vrs;
            retail += in.item.vrs;
        }
        if (isPosted) {
            out.book("400", [&](FinNalog& journal) {
                journal.FORMF500(in.posting(retail, "1340", duguje));
                journal.FORMF500(out.posting(cost, "1320", potrazuje));
                journal.FORMF500(in.posting(retail - cost, "1349", potrazuje));
            });
        }
        out.addHead<ROB050>("ORG1 BRDOK1 VPIZNOS VPIZNOS1 POREZ1 RC",
                            {prodavnica, in.head.brdok.value(), cost, retail / 1.2, retail / 6, retail / 1.2 - cost});
        out.finish();
        in.finish();
    }

    void sellInShop(QDate day, const QString& kom, const QString& sifra, double kol)
    {
        SampleDocument d(sample_, prodavnica, 25, day, kom);
        d.next(sifra, kol);
        d.addItem<ROB430>("MPCENA JM", {d.item.cena.value(), "KOM"});
        const double total = d.post();
        d.addHead<ROB420>(
            "ROBA POREZ DATFAK VAL VIRMAN BRISECKA ERN_BRDOK OZNPDV OSLOPOR",
            {total, total / 6, day, 15, true, 1, eNumber(prodavnica, 25, d.head.brdok.toInt()), "D", "D"});
        d.finish();
        addRows<PK500>(sample_, "ORG DATDOK STATUS DOK DOKBR OPIS VIRMANI IZNTAR1",
                       {{prodavnica, day, proknjizeno, "200", VALDOK_BRDOK(sample_.data(), sample_.ok, "200", {}),
                         "Dnevni pazar", total, total}});
        addRows<PK510>(sample_, "ORG DATDOK RBR VP KOM", {{prodavnica, day, 1, 25, kom}});
    }

    void changePrice(QDate day, const QString& sifra, double price)
    {
        const Folder data = sample_.data();
        const ArtikalURj article{sample_.ok, prodavnica, sifra};
        const double old = SRANJECENA(data, article), kol = SRANJE(data, article);
        SampleDocument d(sample_, prodavnica, 81, day);
        d.next(sifra, kol, price);
        d.head.vrz = d.item.vrs = kol * (price - old);
        d.addItem<ROB640>("NCENA SCENA NTARIFA NZSTOPA", {price, old, 1, 20});
        const AutoNivelacija nivelacija{{sample_.ok, prodavnica, 81, d.head.brdok.toInt()}, {}, day};
        AUTONIV1(data, nivelacija, d.head.vrz, 0, 0);
        AUTONIV2(data, nivelacija, {1, sifra, kol, price, old, 1, 20});
        UPIS530(data, d.item);
        PROSCENA(data, article);
        d.book("400", [&](FinNalog& journal) {
            journal.FORMF500(d.posting(d.head.vrz, "1340", duguje));
            journal.FORMF500(d.posting(d.head.vrz, "1349", potrazuje));
        });
        d.addHead<ROB630>();
    }

    /// All is there that should be.
    void countShop(QDate day, const QStringList& articles)
    {
        SampleDocument d(sample_, prodavnica, 71, day);
        double value = 0;
        for (const QString& sifra : articles) {
            d.next(sifra, SRANJE(sample_.data(), {sample_.ok, prodavnica, sifra}));
            d.addItem<ROB620>("POP_KOL", {d.item.kol.value()});
            value += d.item.vrs;
        }
        d.addHead<ROB610>("DATPOP VRPOP", {day, value});
    }

    void makeShelves(QDate day)
    {
        const int order = VAL_BRDOK(sample_.data(), sample_.ok, radionica, 93);
        addRows<SAS610>(sample_, "ORG BRDOK DPP SIFRA BRNORM KOLPL ORGMAT BRTREB ORGGP BRULAZA STATUS",
                        {{radionica, order, day, polica, 1, 10, radionica, 1, radionica, 1, proknjizeno}});
        addRows<SAS620>(sample_, "ORG BRDOK POZ NAZIV JM KOL", {{radionica, order, 1, "Sklapanje", "KOM", 10}});
        addRows<SAS630>(sample_, "ORG BRDOK POZ SIFRAEL", {{radionica, order, 1, daska}});
        move<MK510, MK520>(radionica, 53, day, {{daska, 40}}, "1010", "5110");
        move<MK510, MK520>(radionica, 55, day.addDays(2), {{polica, 10, 2000}}, "6300", "1200");
    }

    void payRent(int monthsAgo)
    {
        const QDate date = day(monthsAgo, 1);
        const QString brrac = QString("Z-%1").arg(date.month());
        FinNalog journal(sample_.data(), {sample_.ok, "200", FinNalog::sledeci, date}, true);
        journal.FORMF500(
            {.iznos = 20'000, .konto = "5330", .datum = date, .racun = brrac, .sifra2 = "0000001", .mt = "0001"});
        journal.POREZI({{1, 4000}}, {0, "2700", duguje, {}, date, {}, brrac});
        journal.FORMF500({24'000, "4350", potrazuje, zakupodavac, date, {}, brrac, 10});
        addRows<PDV510>(sample_,
                        "OBR_PERIOD RBR STATUS TIPRAC DOK BRDOK SIFRA BRRAC DATRAC DATVAL KONTOTR MT VD NALOG OZNPDV_D "
                        "PDV_ID_P NAKN_S_PDV DOB OSN_PDV1 UK_IZN_OSN UK_PDV1 PR_PDV1 UK_IZN_PDV PR_PDV",
                        {{13 - monthsAgo,
                          1,
                          proknjizeno,
                          "T2",
                          "001",
                          VALDOK_BRDOK(sample_.data(), sample_.ok, "001", {}),
                          zakupodavac,
                          brrac,
                          date,
                          date.addDays(10),
                          "5330",
                          "0001",
                          "200",
                          journal.nalog(),
                          "D",
                          "08102",
                          24'000,
                          24'000,
                          20'000,
                          20'000,
                          4000,
                          4000,
                          4000,
                          4000}});
        journal.FORMF200();
    }

    void takeOrder(QDate day, const QString& kom, const TradeItem& item)
    {
        SampleDocument d(sample_, veleprodaja, 89, day, kom, false);
        d.next(item.sifra, item.kol, item.cena);
        d.addItem<NAR030>();
        d.post();
        d.addHead<NAR020>();
    }

    void scan(QDate day, const QString& sifra, double kol)
    {
        addRows<TERMINAL>(sample_, "ORG SIFRA TERM DATUM KOL VP", {{veleprodaja, sifra, "Rampa", day, kol, 21}});
        REZERVISI(sample_.data(), {sample_.ok, veleprodaja, sifra}, 21, kol, 0);
    }

private:
    static constexpr double euro = 120;

    static double sum(const FinNalog::PoTarifama& amounts)
    {
        double total = 0;
        for (const auto& [tariff, amount] : amounts)
            total += amount;
        return total;
    }

    static FinNalog::PoTarifama times(FinNalog::PoTarifama amounts, double sign)
    {
        for (auto& [tariff, amount] : amounts)
            amount *= sign;
        return amounts;
    }

    static void bookCost(FinNalog& journal, const SampleDocument& d, double cost)
    {
        journal.FORMF500(d.posting(cost, "5010", duguje));
        journal.FORMF500(d.posting(cost, "1320", potrazuje));
    }

    TradeSums addSold(SampleDocument& d, const TradeSale& sale, const TradeItems& items, FinNalog::PoTarifama& tax)
    {
        TradeSums sums;
        for (const auto& [sifra, kol, cena, rabat] : items) {
            d.next(sifra, kol, cena);
            const bool isExport = sale.kom == stranac;
            if (isExport)
                setFields(d.item, "TARIFA ZSTOPA", {3, 0});
            const double cost = SRANJECENA(sample_.data(), {sample_.ok, sale.org, sifra});
            if (&items == &sale.services)
                d.addItem<ROB030U>("BRDANA", {sale.val});
            else if (sifra.isEmpty())
                d.addItem<ROB030>("BRDANA NAZIV JM",
                                  {sale.val, sale.vp == 96 ? "Naknadni popust" : "Razlika u ceni", "KOM"});
            else if (isExport)
                d.addItem<ROB030>("BRDANA NABCENA DEVCENA PDV_KAT PDV_OSNOV",
                                  {sale.val, cost, cena / euro, "Z", "PDV-RS-24-1-2"});
            else
                d.addItem<ROB030>("BRDANA NABCENA RABAT", {sale.val, cost, rabat});
            if (&items == &sale.goods && !sifra.isEmpty() && sale.org != usluge)
                d.post(cost);
            sums.iznos += kol * cena;
            sums.rabat += kol * cena * rabat / 100;
            tax[d.item.tarifa.toInt()] += ROUND(kol * cena * (100 - rabat) / 100 * d.item.zstopa / 100, 2);
        }
        return sums;
    }

    const Sample& sample_;
};

} // namespace

// What is open at the end:
//
//     Javor       26,400   of which 24,000 are not due; another 6,000 are invoiced and not booked
//     market      12,800   overdue, and 4,000 of an advance
//     school      14,400   overdue
//     printers    12,000   the rest of the final invoice
//     bakery      12,000   for two deliveries; another 3,600 from the shop are not booked
//     foreigner   24,000   200 EUR
//     Papirus    -58,000   overdue; another 12,000 are received and not booked
//     landlord   -24,000
//
// Of paper, wholesale has 100 at 450, of which 40 are reserved.
void addBusiness(const Sample& sample)
{
    tables::Change change(ROB510::pathIn(sample.data()));
    addBusinessLists(sample);
    Trade t(sample);
    const QString firstInvoice = Trade::eNumber(veleprodaja, 21, 1);

    t.openBooks(t.day(6, 1));
    t.move<ROB710, ROB720>(veleprodaja, 1, t.day(6, 1),
                           {{papir, 100, 400}, {registrator, 200, 200}, {olovka, 1000, 20}}, "3010", "1320");
    t.move<ROB710, ROB720>(radionica, 1, t.day(6, 1), {{daska, 200, 500}}, "3010", "1010");
    t.bank(t.day(6, 20), {{javor, 60'000}, {papirus, -48'000}});

    t.buy(11, t.day(5, 5), papirus, "P-501", {{papir, 100, 500}, {toner, 10, 4000}});
    t.buy(11, t.day(5, 10), mlekara, "M-77", {{mleko, 500, 80}, {brasno, 200, 50}});
    t.buy(12, t.day(5, 12), mlekara, "M-77/P", {{mleko, 100, 80}});
    t.transfer(t.day(5, 20), {{papir, 20, 720}, {olovka, 100, 60}});

    // Notes can only refer to what was sent as an e-invoice: the first invoice and both advances count as sent.
    t.sell({21, t.day(4, 5), javor, 30, {{papir, 50, 600}}, {}, "ERN_KANAL ERN_DOK_ID", {2, 1001}});
    t.sell({21,
            t.day(4, 15),
            market,
            15,
            {{mleko, 200, 100}, {toner, 2, 5000, 10}},
            {{prevoz, 1, 2000}},
            "SIFPROD LOKACIJA",
            {"01", 2}});
    t.bank(t.day(4, 20), {{papirus, -50'000}, {mlekara, -46'200}});
    t.makeShelves(t.day(4, 22));

    t.sell({21, t.day(3, 5), skola, 45, {{papir, 20, 600}}, {}, "BRUGOVORA BRNAR", {"UG-12", "N-45"}});
    t.sell({18, t.day(3, 10), javor, 0, {{papir, 10, 600}}, {}, "ERN_REFDOK", {firstInvoice}});
    t.sell({19, t.day(3, 12), javor, 15, {{registrator, 10, 300}}, {}, "ERN_REFDOK", {firstInvoice}});
    t.bank(t.day(3, 15), {{javor, 28'800}, {market, 22'400}});
    t.advance(29, t.day(3, 20), stamparija, 10'000, {}, 1002);
    t.changePrice(t.day(3, 25), olovka, 72);

    t.payRent(2);
    t.sell({21, t.day(2, 5), stamparija, 30, {{toner, 4, 5000}}});
    t.deductAdvance(1, t.day(2, 5));
    t.sell({.vp = 17,
            .day = t.day(2, 8),
            .kom = pekara,
            .goods = {{registrator, 10, 300}},
            .names = "BRFAK",
            .values = {1},
            .state = TradeSale::posted});
    t.sell({.vp = 17,
            .day = t.day(2, 16),
            .kom = pekara,
            .goods = {{registrator, 10, 300}, {olovka, 80, 50}},
            .names = "BRFAK",
            .values = {1},
            .state = TradeSale::posted});
    t.invoiceDeliveries(t.day(2, 20), pekara);
    t.sell({21, t.day(2, 22), stranac, 60, {{papir, 20, 600}, {registrator, 40, 300}}});
    t.sell({96, t.day(2, 25), javor, 0, {{{}, 1, 2000}}, {}, "DATUMOD DATUMDO", {t.day(4, 1), t.day(2, 25)}});
    t.sell({97, t.day(2, 26), javor, 15, {{{}, 1, 1000}}, {}, "ERN_REFDOK", {firstInvoice}});

    t.payRent(1);
    t.bank(t.day(1, 3), {{zakupodavac, -24'000}});
    t.advance(29, t.day(1, 4), market, 5000, {}, 1003);
    t.advance(96, t.day(1, 6), market, 1000, Trade::eNumber({}, 29, 2));
    t.sellInShop(t.day(1, 8), pekara, papir, 5);
    t.move<ROB710, ROB720>(veleprodaja, 36, t.day(1, 9), {{mleko, 50}}, "1320", "5790");
    t.sell({.vp = 21, .day = t.day(1, 10), .kom = javor, .val = 60, .goods = {{montaza, 4, 5000}}, .org = usluge});
    t.countShop(t.day(1, 15), {papir, olovka});
    t.sell({.vp = 21,
            .day = t.day(1, 20),
            .kom = javor,
            .val = 60,
            .goods = {{olovka, 100, 50}},
            .state = TradeSale::posted});
    t.buy(11, t.day(1, 21), papirus, "P-640", {{registrator, 50, 200}}, false);

    t.sell({.vp = 21,
            .day = t.day(1, 24),
            .kom = market,
            .val = 15,
            .goods = {{papir, 10, 600, 5}},
            .state = TradeSale::unposted});
    t.sell({.vp = 91,
            .day = t.day(1, 25),
            .kom = skola,
            .goods = {{papir, 5, 600}},
            .names = "REZERVISI",
            .values = {true},
            .state = TradeSale::unposted});
    t.transfer(t.day(1, 26), {{papir, 10, 720}}, false);
    t.takeOrder(t.day(1, 27), stamparija, {papir, 10, 600});
    t.scan(t.day(1, 28), papir, 5);
    change.commit();
}
