// A stand-in for the central bank on this machine, for tests. They say what it knows, and when it fails.
#pragma once
#include "libs/session/settings.h"
#include "schema/system.h"
#include "service.h"
#include "testing/servers/http_server.h"

class TestBank
{
public:
    /// The rows that answer a method element, as XML.
    std::function<QStringList(const xml::Element& asked)> knows = [](auto&) { return QStringList(); };
    /// What it replies to the request of this number (from 1), where that is not always the right reply.
    std::function<HttpReply(int request, const HttpReply& right)> fails;
    bool asText = false; ///< the form of its data sets

    NBS_Service service() const { return {server.url(), "http://bank.example", "ana", "t<a>jna", "licenca-7"}; }

    /// Makes it the bank of this installation. Nothing is put into the vault.
    void setUpIn(const Folder& data) const
    {
        const NBS_Service nbs = service();
        Open<PODESAVANJA> settings(data);
        for (const auto& [name, value] : {std::pair("NBS_ADRESA", nbs.csvcroot),
                                          {"NBS_NAMESPACE", nbs.cnamespace},
                                          {"NBS_KORISNIK", nbs.cusername},
                                          {"NBS_LOZINKA", nbs.cpass},
                                          {"NBS_LICENCA", nbs.clicid}}) {
            const bool isThere = settings.find(name);
            settings.kljuc = name;
            settings.vrsta = "";
            settings.vrednost = value;
            isThere ? settings.store() : settings.append();
        }
    }

    /// Of "Unit=1|Date=30.04.2025".
    static QString row(const QString& columns)
    {
        QString xml;
        for (const QString& column : columns.split('|'))
            xml += QString("<%1>%2</%1>").arg(column.section('=', 0, 0), column.section('=', 1).toHtmlEscaped());
        return "<Row>" + xml + "</Row>";
    }

    static HttpReply fault(int code, const QString& message)
    {
        return {500, envelope(QString("<s:Fault><detail><ErrorInfo><ErrorCode>%1</ErrorCode><ErrorMessage>%2"
                                      "</ErrorMessage></ErrorInfo></detail></s:Fault>")
                                  .arg(code)
                                  .arg(message.toHtmlEscaped()))};
    }

private:
    static QByteArray envelope(const QString& body)
    {
        return ("<s:Envelope xmlns:s='http://www.w3.org/2003/05/soap-envelope'><s:Body>" + body +
                "</s:Body></s:Envelope>")
            .toUtf8();
    }

    QString resultOf(const xml::Element& asked) const
    {
        QStringList rows = knows(asked);
        if (asked.name.endsWith("Count"))
            return QString::number(rows.size());
        if (const int first = int(asked["startItemNumber"].number()))
            rows = rows.mid(first - 1, int(asked["endItemNumber"].number()) - first + 1);
        const QString dataSet = "<DataSet>" + rows.join(' ') + "</DataSet>";
        if (asText)
            return dataSet.toHtmlEscaped();
        return "<xs:schema xmlns:xs='http://www.w3.org/2001/XMLSchema'><xs:element name='DataSet'/></xs:schema>"
               "<diffgr:diffgram xmlns:diffgr='urn:diffgram'>" +
               (rows.isEmpty() ? "" : dataSet) + "</diffgr:diffgram>";
    }

    HttpReply answer(const HttpCall& call)
    {
        const xml::Element asked = xml::read(call.body)["Body"].children.value(0);
        const HttpReply right{
            .body =
                envelope(QString("<%1Response><%1Result>%2</%1Result></%1Response>").arg(asked.name, resultOf(asked)))};
        ++requests_;
        return fails ? fails(requests_, right) : right;
    }

    int requests_ = 0;

public:
    TestHttpServer server{[this](const HttpCall& call) { return answer(call); }}; ///< last, so that it ends first
};
