// The request, and the way from an answer's bytes to its rows.
#include "service.h"
#include "libs/session/settings.h"
#include "platform/net/http.h"
#include "platform/tables/rows/row.h"
#include "platform/text/without_secret.h"
#include "platform/xml/writer.h"

NBS_Service NBS_Service::ofInstallation()
{
    const auto of = [](const char* name) { return setting(name).trimmed(); };
    return {of("NBS_ADRESA"), of("NBS_NAMESPACE"), of("NBS_KORISNIK"), of("NBS_LOZINKA"), of("NBS_LICENCA")};
}

QByteArray NBS_Service::GetSoapMessage(const Call& call) const
{
    xml::Writer out({.encoding = "utf-8", .lineEnd = "\r\n"});
    out.open("soap12:Envelope", {{"xmlns:xsi", "http://www.w3.org/2001/XMLSchema-instance"},
                                 {"xmlns:xsd", "http://www.w3.org/2001/XMLSchema"},
                                 {"xmlns:soap12", "http://www.w3.org/2003/05/soap-envelope"}});
    out.open("soap12:Header");
    out.open("AuthenticationHeader", {{"xmlns", cnamespace}});
    out.add("UserName", cusername);
    out.add("Password", cpass);
    out.add("LicenceID", clicid);
    out.close();
    out.close();
    out.open("soap12:Body");
    out.open(call.method, {{"xmlns", cnamespace}});
    for (const auto& [name, value] : call.parameters)
        out.add(name, value);
    return out.finish();
}

QString NBS_Service::reasonOf(const xml::Element& fault) const
{
    switch (fault.find("ErrorCode").text.trimmed().toInt()) {
    case 50:
        return "licenca nije ispravna.";
    case 60:
        return "potrosen je dozvoljeni broj upita.";
    case 70:
        return "pogresno korisnicko ime ili lozinka.";
    }
    for (const char* name : {"ErrorMessage", "Text", "faultstring"})
        if (const QString text = fault.find(name).text; !text.trimmed().isEmpty()) // it may quote the request
            return withoutSecret(withoutSecret(text, cpass), clicid).simplified().left(300);
    return "razlog nije naveden.";
}

/// Nothing when the bytes are no XML.
static xml::Element envelopeOf(const QByteArray& bytes)
try {
    return xml::read(bytes);
} catch (const ErrorForUser&) {
    return {};
}

bool NBS_Service::isSetUp() const
{
    return !QStringList{csvcroot, cnamespace, cusername, cpass, clicid}.contains("");
}

/// Gives the result element.
xml::Element NBS_Service::PosaljiZahtev(const Call& call) const
{
    if (!isSetUp())
        throw ErrorForUser("Pristup servisu NBS nije podesen.\n"
                           "Unesite adresu, korisnicko ime, lozinku i licencu u Servis -> Podesavanja.");
    const net::Answer answer = net::send({.method = "POST",
                                          .url = csvcroot + (csvcroot.endsWith('/') ? "" : "/") + call.csvcname,
                                          .headers = {{"Content-Type", "application/soap+xml; charset=utf-8"}},
                                          .body = GetSoapMessage(call)});
    const xml::Element body = envelopeOf(answer.body)["Body"];
    if (const xml::Element fault = body["Fault"])
        throw NBS_Refusal("Servis NBS je odbio zahtev: " + reasonOf(fault));
    if (answer.status != 200)
        throw NBS_Refusal(QString("Servis NBS trenutno nije dostupan (HTTP %1).").arg(answer.status));
    const xml::Element result = body.find(call.method + "Result");
    if (!result)
        throw NBS_Refusal("Odgovor servisa NBS nije ispravan.");
    return result;
}

static xml::Element firstBesideSchema(const xml::Element& parent)
{
    for (const xml::Element& child : parent.children)
        if (child.name != "schema")
            return child;
    return {};
}

static xml::Element dataSetIn(const xml::Element& result)
try {
    if (!result.text.trimmed().isEmpty())
        return xml::readText(result.text.trimmed());
    const xml::Element diffgram = result["diffgram"];
    return firstBesideSchema(diffgram ? diffgram : result);
} catch (const ErrorForUser& error) {
    throw ErrorForUser("Odgovor servisa NBS nije ispravan.\n" + error.message());
}

QList<xml::Element> NBS_Service::rows(const Call& call) const
{
    const xml::Element dataSet = dataSetIn(PosaljiZahtev(call));
    return dataSet.all(firstBesideSchema(dataSet).name);
}

int NBS_Service::count(const Call& call) const
{
    return PosaljiZahtev(call).text.trimmed().toInt();
}

/// Rate lists write 30.04.2025, the registers 2025-04-30T00:00:00+02:00.
static QDate dayOf(const xml::Element& element)
{
    const QDate day = QDate::fromString(element.text.trimmed().left(10), "dd.MM.yyyy");
    return day.isValid() ? day : element.date();
}

void takeColumns(Row& row, const xml::Element& answered)
try {
    for (Field* field : row.fields()) {
        const xml::Element element = answered[field->name()];
        if (field->type() == 'N')
            field->set(element.number());
        else if (field->type() == 'D')
            field->set(dayOf(element));
        else
            field->set(element.text.simplified());
    }
} catch (const ErrorForUser& error) {
    throw ErrorForUser("Odgovor servisa NBS nije ispravan.\n" + error.message());
}
