// The calls of the three services, with their elements in the order that the bank wants.
#include "ws.h"
#include "maticni/tekuci_racun.h"

namespace
{

const QString exchangeRateService = "ExchangeRateService.asmx";
const QString coreService = "CoreService.asmx";
const QString companyAccountService = "CompanyAccountService.asmx";
const QString zeroGuid = "00000000-0000-0000-0000-000000000000";

QString digitsOf(qint64 number)
{
    return QString::number(number);
}

QString digitsOf(QDate day)
{
    return day.toString("yyyyMMdd");
}

/// `complete` sees each row before it is added.
template <class Type, class Complete = void (*)(Type&)>
void addRows(
    Type& table, const QList<xml::Element>& rows, Complete complete = [](Type&) {})
{
    Type row;
    for (const xml::Element& answered : rows) // one that cannot be read must not leave those before it in the table
        takeColumns(row, answered);
    for (const xml::Element& answered : rows) {
        takeColumns(row, answered);
        complete(row);
        table.leave();
        table.take(row);
        table.append();
    }
}

template <class Type> void inCapitals(Type& row)
{
    row.currencycodealfachar = QString(row.currencycodealfachar).toUpper();
}

/// The bank leaves out all zeros in front, even that of a control number.
void inFullForm(NBSKursor_TekRacuni& row)
{
    const auto padded = [](const Number& part) { return digitsOf(qint64(part)).rightJustified(part.width(), '0'); };
    if (row.bankcode != 0)
        row.account = padded(row.bankcode) + '-' + padded(row.accountnumber) + '-' + padded(row.controlnumber);
}

QList<xml::Element> allPages(const NBS_Service& nbs, const NBS_Service::Call& call)
{
    constexpr int page = 100, most = 10'000;
    const int count = nbs.count({call.csvcname, call.method + "Count", call.parameters});
    if (count > most)
        throw ErrorForUser(QString("Servis NBS je nasao previse podataka (%1). Suzite pretragu.").arg(count));
    QList<xml::Element> rows;
    for (int before = 0; before <= count; before += page) {
        auto paged = call;
        paged.parameters.push_back({"startItemNumber", digitsOf(before + 1)});
        paged.parameters.push_back({"endItemNumber", digitsOf(before + page)});
        rows += nbs.rows(paged);
    }
    return rows;
}

bool canBeListed(QDate day, TipListe tip)
{
    return day <= QDate::currentDate() && tip >= TipListe::kupovniIProdajni && tip <= TipListe::srednji;
}

} // namespace

bool WS_KursnaListaNaDan(const NBS_Service& nbs, QDate day, TipListe tip, NBSKursor_KursnaLista& lista)
{
    if (!canBeListed(day, tip))
        return false;
    const NBS_Service::Call call{exchangeRateService,
                                 "GetExchangeRateByDate",
                                 {{"date", digitsOf(day)}, {"exchangeRateListTypeID", digitsOf(int(tip))}}};
    addRows(lista, nbs.rows(call), inCapitals<NBSKursor_KursnaLista>);
    return true;
}

bool WS_KursValuteZaPeriod(const NBS_Service& nbs, int currency, QDate from, QDate to, TipListe tip,
                           NBSKursor_KursnaLista& lista)
{
    if (!canBeListed(to, tip) || to < from)
        return false;
    const NBS_Service::Call call{exchangeRateService,
                                 "GetExchangeRateByCurrency",
                                 {{"currencyCode", digitsOf(currency)},
                                  {"dateFrom", digitsOf(from)},
                                  {"dateTo", digitsOf(to)},
                                  {"exchangeRateListTypeID", digitsOf(int(tip))}}};
    addRows(lista, nbs.rows(call), inCapitals<NBSKursor_KursnaLista>);
    return true;
}

void WS_SifarnikKonvValuta(const NBS_Service& nbs, NBSKursor_SifValuta& valute)
{
    const NBS_Service::Call call{
        coreService, "GetCurrencyConvertible", {{"currencyCode", "0"}, {"currencyGroupID", "0"}}};
    addRows(valute, nbs.rows(call), inCapitals<NBSKursor_SifValuta>);
}

bool WS_Firme_Trazi(const NBS_Service& nbs, const TrazenaFirma& firma, NBSKursor_Firme& firme)
{
    const qint64 pib = firma.pib.trimmed().toLongLong(); // one that is no number would ask for all firms
    if (firma.maticniBroj <= 0 && pib <= 0 && (firma.naziv + firma.mesto).trimmed().isEmpty() && firma.sifra <= 0)
        return false;
    const NBS_Service::Call call{coreService,
                                 "GetCompany",
                                 {{"companyID", zeroGuid},
                                  {"companyCode", digitsOf(firma.sifra)},
                                  {"name", firma.naziv},
                                  {"city", firma.mesto},
                                  {"nationalIdentificationNumber", digitsOf(firma.maticniBroj)},
                                  {"taxIdentificationNumber", digitsOf(pib)}}};
    addRows(firme, allPages(nbs, call));
    return true;
}

bool WS_TekuciRacuniFirme(const NBS_Service& nbs, const TrazeniRacun& trazi, NBSKursor_TekRacuni& racuni)
{
    const QStringList parts = FormatTR(trazi.racun).split('-');
    const auto part = [&](int i) { return digitsOf(parts.value(i).toLongLong()); };
    if (trazi.maticniBroj <= 0 && trazi.pib.trimmed().isEmpty() && part(0) == "0" && part(1) == "0")
        return false;
    const NBS_Service::Call call{companyAccountService,
                                 "GetCompanyAccount",
                                 {{"nationalIdentificationNumber", digitsOf(trazi.maticniBroj)},
                                  {"taxIdentificationNumber", trazi.pib.trimmed()},
                                  {"bankCode", part(0)},
                                  {"accountNumber", part(1)},
                                  {"controlNumber", part(2)},
                                  {"companyName", ""},
                                  {"city", ""},
                                  {"startItemNumber", "0"},
                                  {"endItemNumber", "0"}}};
    addRows(racuni, nbs.rows(call), inFullForm);
    return true;
}

QList<xml::Element> WS_TekuciRacuniFirmeOdBanke(const NBS_Service& nbs, qint64 maticniBroj)
{
    if (maticniBroj <= 0)
        return {};
    return nbs.rows({companyAccountService,
                     "GetCompanyAccountOriginByNationalIdNumber",
                     {{"nationalIdentificationNumber", digitsOf(maticniBroj)}}});
}

QList<xml::Element> WS_SifarnikBanke(const NBS_Service& nbs)
{
    return nbs.rows({coreService,
                     "GetBank",
                     {{"bankID", zeroGuid},
                      {"bankCode", "0"},
                      {"nationalIdentificationNumber", "0"},
                      {"taxIdentificationNumber", ""}}});
}

QList<xml::Element> SifreDelatnosti(const NBS_Service& nbs)
{
    return allPages(nbs, {coreService, "GetActivity", {{"activityID", zeroGuid}, {"activityCode", "0"}}});
}
