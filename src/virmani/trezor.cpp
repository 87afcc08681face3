// Writes the treasury's batches: UTF-8, one element a line.
#include "trezor.h"
#include "ebank.h"
#include "platform/text/numbers.h"
#include "platform/xml/writer.h"

namespace
{

/// The orders, totalled by their pair of accounts.
struct BE_COM : VIRMANI {
    Tag konta{this, "KONTA", konto, konto1};
};

PaketTrezora emptyBatch(const QString& word, VIRMANI& orders, const Budzet& budzet)
{
    const QStringList name{alltrim(budzet.zjbkjs), word, budzet.today.toString("yyyyMMdd"), budzet.zbatch_id(),
                           QString::number(budzet.rbrzadan.toInt()).rightJustified(2, '0')};
    return {name.join('_') + ".xml", {}, zbirNaloga(orders).iznos, 0};
}

xml::Writer TREZOR_zaglavlje(const QString& version, const Budzet& budzet, const QString& zimeok, double iznos)
{
    xml::Writer out({.encoding = "utf-8", .lineEnd = "\r\n", .indent = {}});
    out.open("BATCH");
    out.add("VERSION", version);
    out.add("NAME", zimeok.trimmed());
    out.add("BATCH_ID", budzet.zbatch_id());
    out.add("ORG_CODE", alltrim(budzet.zjbkjs));
    out.add("DUE_DATE", QDate(budzet.zdatplac));
    out.add("CURRENCY", "RSD");
    out.add("BATCH_AMOUNT", iznos, 2);
    return out;
}

void addPayment(xml::Writer& out, const VIRMANI& order, const QString& id)
{
    out.open("PAYMENT");
    out.add("PAY_EXTERNAL_ID", id);
    out.comment("Externa sifra");
    out.add("AMOUNT", order.iznos, 2);
    out.comment("Iznos");
    out.open("PAYEE");
    out.add("PAYEE_NAME", alltrim(order.primalac1));
    out.comment("Naziv platioca");
    out.add("ACCOUNT_NUMBER", alltrim(order.tr2).remove('-'));
    out.close();
    out.add("PAYMENT_CODE", alltrim(order.sifpl));
    out.add("MOD_REF_CREDIT_NUMBER", alltrim(order.model2));
    out.add("REF_CREDIT_NUMBER", alltrim(order.pbr2));
    out.add("MOD_REF_DEBIT_NUMBER", alltrim(order.model1));
    out.add("REF_DEBIT_NUMBER", alltrim(order.pbr1));
    out.add("PURPOSE", alltrim(order.svrha1));
    out.open("LIABILITIES");
    out.open("LIABILITY");
    out.add("LIABILITY_CODE", alltrim(order.konto1));
    out.add("LIABILITY_AMOUNT", order.iznos, 2);
    out.close();
    out.close();
    out.close();
}

void addDocument(xml::Writer& out, const Budzet& budzet, double iznos)
{
    out.open("DOCUMENT");
    out.add("DOC_NUMBER", budzet.zbatch_id());
    out.add("DOC_TYPE", "99");
    out.add("DOC_SUBTYPE", "Obracun zarade");
    out.add("DOC_FINAL", "1");
    out.add("DOC_REGISTRATION_DATE", QDate(budzet.zdatobaveze));
    out.add("DOC_ISSUER", "");
    out.add("DOC_DUE_DATE", QDate(budzet.zdatplac));
    out.add("DOC_AMOUNT", iznos, 2);
    out.add("DOC_CURRENCY", "RSD");
    out.add("DOC_DESCRIPTION", "");
    out.close();
}

enum class Booked { expenditure, liability };

/// One side of each total. The lines are numbered through both sides.
void addBookings(xml::Writer& out, Booked side, Work<BE_COM>& totals, Work<BE_KOM>& bookings)
{
    const bool isLiability = side == Booked::liability;
    const QString kind = isLiability ? "LIABILITY" : "EXPENDITURE";
    out.open("LINES_" + kind);
    for (auto& total : totals.rows()) {
        auto line = bookings.newRow(total);
        line->rbr = bookings.rowCount();
        line->kontodp = isLiability ? total.konto1 : total.konto;
        (isLiability ? line->potrazuje : line->duguje) = total.iznos;
        out.open("LINE_" + kind);
        out.add("CL_EXTERNAL_ID", line->rbr.toInt());
        out.add("ECONOMIC_CODE", alltrim(line->kontodp));
        out.add("SUB_ECONOMIC_CODE", "  ");
        out.add("FUNCTION_CODE", alltrim(total.funkcija));
        out.add("SOURCE_CODE", alltrim(total.izvor));
        out.add("SUB_SOURCE_CODE", "  ");
        out.add("PROGRAM_CODE", alltrim(total.program));
        out.add("PROJECT_CODE", alltrim(total.projekat));
        out.add("AMOUNT", total.iznos, 2);
        if (isLiability)
            out.add("CR_DB", "C");
        out.close();
    }
    out.close();
}

} // namespace

QStringList datotekePaketa(const QString& placanja)
{
    QStringList all{placanja, QString(placanja).replace("_BE_PAY_", "_BE_COM_")};
    all.removeDuplicates();
    return all;
}

PaketTrezora XML_BE_PAY(VIRMANI& orders, const Budzet& budzet, const QString& zimeok)
{
    PaketTrezora batch = emptyBatch("BE_PAY", orders, budzet);
    xml::Writer out = TREZOR_zaglavlje("1.0prpay", budzet, zimeok, batch.iznos);
    out.add("COUNT_TRN", orders.count());
    out.open("PAYMENTS");
    int ordinal = 0;
    for (auto& order : orders.rows()) {
        if (order.iznos <= 0)
            continue;
        addPayment(out, order, budzet.zbatch_id() + QString::number(++ordinal).rightJustified(6, '0'));
        batch.zbirStavki = ROUND(batch.zbirStavki + order.iznos, 2);
    }
    out.emptyLine();
    batch.bytes = out.finish();
    return batch;
}

PaketTrezora XML_BE_COM(VIRMANI& orders, const Budzet& budzet, const QString& zimeok, Work<BE_KOM>& bookings)
{
    PaketTrezora batch = emptyBatch("BE_COM", orders, budzet);
    Work<BE_COM> totals;
    for (auto& order : orders.rows())
        totals.addUp(order, totals.iznos);
    totals.setFilter([&] { return totals.iznos > 0; });
    batch.zbirStavki = zbirNaloga(totals).iznos;

    xml::Writer out = TREZOR_zaglavlje("1.0prcom", budzet, zimeok, batch.iznos);
    out.open("COM");
    out.add("COM_EXTERNAL_ID", budzet.zbatch_id());
    addDocument(out, budzet, batch.iznos);
    out.add("DESCRIPTION", "");
    addBookings(out, Booked::expenditure, totals, bookings);
    addBookings(out, Booked::liability, totals, bookings);
    batch.bytes = out.finish();
    return batch;
}
