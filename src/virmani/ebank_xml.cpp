// The two XML layouts. Neither has a declaration, so an XML reader takes them for UTF-8, and older programs for
// Windows-1250. Plain letters are right in both.
#include "ebank.h"
#include "maticni/tekuci_racun.h"
#include "platform/text/dates.h"
#include "platform/text/words.h"
#include "platform/xml/writer.h"

static xml::Writer bankWriter(const QByteArray& indent)
{
    return xml::Writer({.declaration = false, .lineEnd = "\r\n", .indent = indent});
}

static QString plain(const Text& text)
{
    return prevedi_slova(alltrim(text));
}

static void addParty(xml::Writer& out, const QString& role, const QString& name, const QString& city, const Text& racun)
{
    out.open(role + "companyinfo");
    out.add("name", name);
    out.add("city", city);
    out.close();
    out.open(role + "accountinfo");
    out.add("acctid", FormatTR(racun));
    out.add("bankid", alltrim(racun).left(3));
    out.add("bankname", " ");
    out.close();
}

QByteArray PisiNalog1(VIRMANI& orders, const Nalogodavac& firm)
{
    xml::Writer out = bankWriter("\t");
    out.open("pmtorderrq");
    for (auto& order : orders.rows()) {
        if (!order.status)
            continue;
        const QDate due = order.datum.isBlank() ? firm.today : QDate(order.datum);
        const QString city = plain(order.primalac2) + ' ' + plain(order.primalac3);
        out.open("pmtorder");
        addParty(out, "", plain(order.duznik1), plain(order.duznik2), order.tr1);
        addParty(out, "payee", plain(order.primalac1), city.trimmed(), order.tr2);
        out.add("trntype", "ibank.payment.pp3");
        out.add("dtdue", due.toString(Qt::ISODate) + "T00:00:00.000");
        out.add("trnamt", order.iznos, 2);
        out.add("trnplace", "online");
        out.add("purpose", prevedi_slova(svrhaOf(order)));
        out.add("purposecode", alltrim(order.sifpl));
        out.add("curdef", "DIN");
        out.add("refmodel", alltrim(order.model1));
        out.add("refnumber", alltrim(order.pbr1));
        out.add("payeerefmodel", alltrim(order.model2));
        out.add("payeerefnumber", alltrim(order.pbr2));
        out.add("urgency", "ACH");
        out.close();
    }
    return out.finish();
}

static void addOrderData(xml::Writer& out, const VIRMANI& order, const Nalogodavac& firm)
{
    const QString day = order.datum.isBlank() ? QStringLiteral("  .  .    ") : dateText(order.datum);
    out.open("Data");
    out.add("SifraProizvodaCORE", "501");
    for (const char* name : {"TransakcijaID", "PlacanjeID", "DatumPrijema"})
        out.addEmpty(name);
    out.add("RedniBrojNaloga", "1");
    out.add("MaticniBrojNalogodavca", firm.matbroj.trimmed());
    out.add("VasBrojNaloga", "");
    out.add("SifraPlacanja", alltrim(order.sifpl));
    out.add("SvrhaDoznake", prevedi_slova(svrhaOf(order)).left(105));
    out.add("SifraValute", "941");
    out.add("Iznos", order.iznos, 2);
    out.add("DatumValute", day);
    out.add("DatumValuteDo", day);
    out.add("RacunNalogodavca", FormatTR_bezcrta(order.tr1));
    out.add("RacunKorisnika", FormatTR_bezcrta(order.tr2));
    out.add("ModelNalogodavca", alltrim(order.model1));
    out.add("PozivNaBrojNalogodavca", alltrim(order.pbr1));
    out.add("ModelKorisnika", alltrim(order.model2));
    out.add("PozivNaBrojKorisnika", alltrim(order.pbr2));
    out.add("NazivNalogodavca", plain(order.duznik1).left(105));
    out.add("MestoNalogodavca", plain(order.duznik2).left(20));
    out.add("NazivKorisnika", plain(order.primalac1).left(105));
    out.add("MestoKorisnika", plain(order.primalac2).left(20));
    for (const char* name : {"BrojGrupnogNaloga", "BrojZbirnogNaloga", "Status"})
        out.addEmpty(name);
    out.add("Prioritet", "100");
    out.close();
}

QByteArray PisiNalog7(VIRMANI& orders, const Nalogodavac& firm)
{
    xml::Writer out = bankWriter("");
    out.open("Client");
    out.sameLine();
    out.open("PaketZaSlanje");
    int ordinal = 0;
    for (auto& order : orders.rows()) {
        if (!order.status)
            continue;
        out.open("Nalog", {{"ImeFajla", QString("Nalog_%1.XML").arg(++ordinal)}});
        addOrderData(out, order, firm);
        out.close();
    }
    out.close();
    out.sameLine();
    return out.finish();
}
