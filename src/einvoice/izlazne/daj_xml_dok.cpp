// The head of an outgoing document: its dates, its references and how it is paid; and the whole put together.
#include "daj_xml_dok.h"
#include "einvoice/refuse_if.h"
#include "maticni/firme.h"
#include "platform/os/files.h"
#include "sadrzaj.h"

namespace
{

const QString serbianProfile =
    "urn:cen.eu:en16931:2017#compliant#urn:mfin.gov.rs:srbdt:2022#conformant#urn:mfin.gov.rs:srbdtext:2022";

ubl::Node referenceTo(const QString& name, const QString& number, QDate issued = {})
{
    const ubl::Node id = ubl::optional("ID", number);
    return id ? ubl::node(name, {id, ubl::date("IssueDate", issued)}) : ubl::Node();
}

ubl::Node billingReference(const QString& number, QDate issued)
{
    return ubl::node("BillingReference", {referenceTo("InvoiceDocumentReference", number, issued)});
}

/// The day on which VAT arises may be named only where there is VAT.
ubl::Node PeriodFaktur(const ErnDok& dok)
{
    const auto [from, to] = dok.PeriodFakturisanja();
    const int chosen = dok.SifraDatumaPoreskeObaveze(), code = dok.hasTaxedLine() ? chosen : 0;
    if (!code && !from.isValid())
        return {};
    return ubl::node("InvoicePeriod", {ubl::date("StartDate", from), ubl::date("EndDate", to),
                                       code ? ubl::number("DescriptionCode", code) : ubl::Node()});
}

ubl::Node NarudzbenicaInfo(const ErnDok& dok)
{
    if (dok.vrsta.family == ErnVrsta::odlozena)
        return {};
    return referenceTo("OrderReference", dok.vrsta.isRetail() ? dok.zaglavlje.ern_brdok : dok.zaglavlje.brnar);
}

ubl::Nodes SpecifikacijaAvansa(const ErnDok& dok)
{
    ubl::Nodes references;
    QStringList numbers;
    for (const ErnAvans& advance : dok.avansi) {
        refuseIf(advance.ern_brdok.isEmpty(), "Broj avansa je prazan string!");
        if (!numbers.contains(advance.ern_brdok))
            references += billingReference(advance.ern_brdok, advance.datdok);
        numbers += advance.ern_brdok;
    }
    return references;
}

/// Absent for a note that refers to a period. One on an advance cannot have a period.
ubl::Node RefStorniraneFakture(const ErnDok& dok)
{
    const ErnZaglavlje& head = dok.zaglavlje;
    if (!head.ern_refdok.isEmpty())
        return billingReference(head.ern_refdok, dok.zagrefdok ? QDate(dok.zagrefdok->datfak) : QDate());
    refuseIf(dok.vrsta.isOnAdvance(), "Niste izabrali referentni dokument !");
    return {};
}

ubl::Nodes referencesOf(const ErnDok& dok)
{
    const ErnZaglavlje& head = dok.zaglavlje;
    ubl::Nodes references{
        NarudzbenicaInfo(dok),
        referenceTo("DespatchDocumentReference", head.brotp,
                    head.vp == 21 || head.vp == 25 ? QDate(head.datdok) : QDate()),
        referenceTo("ContractDocumentReference", head.brugovora),
        referenceTo("OriginatorDocumentReference", dok.ugovor.brsporazum),
    };
    if (dok.vrsta.kodtipdok == ErnVrsta::racun)
        references += SpecifikacijaAvansa(dok);
    else if (dok.vrsta.isNote())
        references += RefStorniraneFakture(dok);
    return references;
}

/// A credit note has no other place for its due date.
ubl::Nodes NacinPlacanjaInfo(const ErnDok& dok, bool allAccounts)
{
    constexpr int creditTransfer = 30;
    const QStringList accounts = accountsOfFirm(dok.firma);
    refuseIf(accounts.isEmpty(), "Niste uneli ni jedan tekuci racun vase firme !!!");
    const QDate due = dok.vrsta.kodtipdok == ErnVrsta::odobrenje ? dok.DatumValuteRacuna() : QDate();
    ubl::Nodes means;
    for (const QString& account : allAccounts ? accounts : accounts.first(1))
        means +=
            ubl::node("PaymentMeans", {ubl::number("PaymentMeansCode", creditTransfer),
                                       ubl::date("PaymentDueDate", due), ubl::value("PaymentID", dok.pozivnabrojupl()),
                                       ubl::node("PayeeFinancialAccount", {ubl::value("ID", account)})});
    return means;
}

} // namespace

ubl::Node NapraviDok(const ErnDok& dok, const ErnOpcije& options, QStringList& notices)
{
    refuseIf(dok.stavke.isEmpty(), "Dokument nema stavki!");
    refuseIf(!dok.datumfak().isValid(), "Dokument nema datum izdavanja!");
    const bool isCredit = dok.vrsta.kodtipdok == ErnVrsta::odobrenje;
    const QString note = dok.zaglavlje.tekst;
    ubl::Nodes children{
        SrbDtExtInfo(dok, notices),
        ubl::value("CustomizationID", serbianProfile),
        ubl::value("ID", dok.brojracuna()),
        ubl::date("IssueDate", dok.datumfak()),
        isCredit ? ubl::Node() : ubl::date("DueDate", dok.DatumValuteRacuna()),
        ubl::number(isCredit ? "CreditNoteTypeCode" : "InvoiceTypeCode", dok.vrsta.kodtipdok),
        note.trimmed().isEmpty() ? ubl::Node() : ubl::value("Note", note),
        ubl::value("DocumentCurrencyCode", ErnDok::sifravalute),
        ubl::optional("BuyerReference", dok.zaglavlje.ref_kupca),
        PeriodFaktur(dok),
    };
    children += referencesOf(dok);
    children += PriloziInfo(options);
    children +=
        ubl::Nodes{NapraviPrilogSifraObjekta(dok), ProdavacInfo(dok), KupacInfo(dok, notices), IsporukaInfo(dok)};
    children += NacinPlacanjaInfo(dok, options.ern_svi_tr);
    children += ubl::Nodes{DodatniTroskoviInfo(dok, notices), taxTotalOf(dok, notices), RekapIznosaInfo(dok, notices)};
    for (const ErnStavka& line : dok.stavke)
        children += invoiceLineOf(dok, line, notices);
    notices.removeDuplicates();
    return ubl::node(isCredit ? "CreditNote" : "Invoice", children);
}

QByteArray DajXMLDok(const ErnDok& dok, const ErnOpcije& options, QStringList& notices)
{
    return ubl::toXml(NapraviDok(dok, options, notices),
                      {"xmlns:cec", "xmlns:cac", "xmlns:cbc", "xmlns:xsi", "xmlns:xsd", "xmlns:sbt"});
}

void SnimiDok(const QString& path, const ErnDok& dok, const ErnOpcije& options, QStringList& notices)
{
    files::save(path, DajXMLDok(dok, options, notices));
}
