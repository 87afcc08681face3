// One call of the central bank's web services: SOAP 1.2, with the account in every request. Nothing is logged.
//
// A data set comes in one of two forms, and both are read:
//
//     <XResult><xs:schema/><diffgr:diffgram><DataSet><Row>...        nested
//     <XResult>&lt;DataSet&gt;&lt;Row&gt;...                         as text
//
// Every failure is an ErrorForUser.
#pragma once
#include "platform/xml/reader.h"
#include <vector>

class Row;

/// The service has answered, but not with what was asked for: a fault, an error page.
class NBS_Refusal : public ErrorForUser
{
public:
    using ErrorForUser::ErrorForUser;
};

struct NBS_Service {
    QString csvcroot;
    QString cnamespace;
    QString cusername, cpass, clicid;

    /// As the settings of the installation describe it.
    static NBS_Service ofInstallation();
    bool isSetUp() const;

    struct Call {
        QString csvcname; ///< "CoreService.asmx"
        QString method;
        std::vector<std::pair<QString, QString>> parameters;
    };
    QList<xml::Element> rows(const Call&) const; ///< of the first table of the data set
    int count(const Call&) const;

private:
    QByteArray GetSoapMessage(const Call&) const;
    xml::Element PosaljiZahtev(const Call&) const;
    QString reasonOf(const xml::Element& fault) const;
};

/// Gives each field the element of its name. What the answer lacks is blank, and what the row lacks is dropped.
void takeColumns(Row&, const xml::Element& answered);
