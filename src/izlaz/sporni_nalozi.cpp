// Whether payment orders can be carried out, and are what would be made now.
#include "izlaz.h"
#include "maticni/radnici.h"
#include "obracuni/nalozi_obracuna.h"
#include "other_incomes/prevoz.h"
#include "platform/tables/change.h"
#include "platform/text/pictures.h"
#include "ranija_slanja.h"
#include "schema/maticni.h"
#include "sporna_prijava.h"
#include "virmani/dugovanja.h"
#include "virmani/obaveze.h"
#include "virmani/vir_budzeta.h"
#include "virmani/vir_prevoz.h"
#include "virmani/vir_resenja.h"
#include "virmani/vir_zarade.h"
#include <QScopeGuard>

// --- each by itself --------------------------------------------------------------------------------------------------

/// The portal's payment data are not there yet.
static bool waitsForPortal(const VIRMANI& order)
{
    return order.godina != 0 && order.tr2.isEmpty() && order.primalac1.isEmpty() &&
           (order.sifpl.isEmpty() || order.sifpl == "254");
}

/// Entered, copied or changed: then it is as the user wants it.
static bool isByHand(const VIRMANI& order)
{
    return isEntered(order) || !order.dat_new.isBlank() || !order.dat_edit.isBlank();
}

/// Its reference is made of a municipality and the payer's tax number.
static bool isByDecision(const VIRMANI& order)
{
    return order.godina != 0 && order.svrha2.startsWith(u"po resenju za");
}

static bool namesNobody(const VIRMANI& order)
{
    return isByDecision(order) && QString(order.pbr2).endsWith('-');
}

bool jeNepotpun(const VIRMANI& order)
{
    return waitsForPortal(order) || namesNobody(order) || order.tr1.isEmpty();
}

static QString missingRecipient(const VIRMANI& order)
{
    if (waitsForPortal(order))
        return QString("Prijava poreza nema podatke za placanje. Prvo ih unesite (PPP-PD prijave), pa ponovite! Ako "
                       "prijave jos nema, pravi je \"Sacuvaj za PU\" u spisku isplata.\n"
                       "Isplata %1 za %2.%3.")
            .arg(order.brdok.toInt())
            .arg(QString(order.mesec))
            .arg(order.godina.toInt());
    if (order.iznos <= 0 || !order.tr2.isEmpty())
        return {};
    const QString recipient = order.primalac1.isEmpty() ? order.svrha1 + " " + order.svrha2 : order.primalac1;
    return (order.svrha3 == poSpecifikacijiBanke
                ? "Virman nema racun primaoca. Tekuci racun banke se unosi u sifarniku Banke.\n"
                : "Virman nema racun primaoca:\n") +
           recipient.simplified();
}

QStringList nepotpuniNalozi(const Folder& data, VIRMANI& orders)
{
    QStringList notices;
    Open<F130> firm(data);
    for (const auto& order : orders.rows()) {
        if (!order.status)
            continue;
        notices << missingRecipient(order);
        const bool hasNoAccount = firm.find(order.ok) && firm.ziroracun.isEmpty();
        if (order.tr1.isEmpty() && (order.godina != 0 || hasNoAccount))
            notices << "Firma nema tekuci racun sa kog placa. Unesite ga u Firme - korisnici, pa ponovite!\n" +
                           order.duznik1;
        if (isEntered(order) && order.sifpl.isEmpty())
            notices << "Nalog nema sifru placanja. Upisite je u spisku Virmani (Ispravi)!\n" + order.primalac1;
        if (namesNobody(order))
            notices << "Firma nema PIB, pa poziv na broj ne kaze ko placa. Unesite ga u Firme - korisnici, pa "
                       "ponovite!\n" +
                           order.duznik1;
    }
    notices.removeAll("");
    return notices;
}

// --- with what they were made from -----------------------------------------------------------------------------------

namespace
{

/// What must be the same.
QByteArray contentOf(const VIRMANI& order, double iznos)
{
    return order.tr2.bytes() + order.pbr2.bytes() + STR(iznos, 16, 2);
}

/// Orders with the same key, and those that would take their place now.
class SporniNalozi
{
public:
    SporniNalozi(const Folder& data, const VIRMANI& key)
        : data_(data)
    {
        key_.take(key);
    }
    void add(const VIRMANI& order);
    void addTo(Primedbe& all);

private:
    void makeThoseOfRun(Primedbe& all);
    void makeThoseOfCommuting(Primedbe& all);
    void makeThoseOfIncomes(Primedbe& all);
    template <class Make> void make(Make orders);

    const Folder data_;
    VIRMANI key_;
    Nalozi orders_;
    QSet<QByteArray> now_;
    DeoObracuna deo_;
    bool isBudget_ = false, hasDecisions_ = false, hasCommuting_ = false;
};

void SporniNalozi::add(const VIRMANI& order)
{
    orders_.newRow(order);
    isBudget_ |= !order.konto.isEmpty();
    if (isByDecision(order))
        hasDecisions_ = true;
    else if (order.svrha1 == svrhaPrevoza || order.svrha1 == svrhaPorezaPrevoza)
        hasCommuting_ = true;
    else if (order.sifpl == "240")
        deo_.isplate = true;
    else if (order.sifpl == "254" || waitsForPortal(order))
        deo_.prijava = true;
    else
        deo_.obustave = true;
}

/// They are made as always, in a change that is taken back: so nobody needs a right for it.
template <class Make> void SporniNalozi::make(Make orders)
{
    const Open<VIRMANI> stored(data_); // so that nobody packs the table meanwhile
    const auto back =
        qScopeGuard([rule = std::exchange(AnyTable::ruleOfChange, nullptr)] { AnyTable::ruleOfChange = rule; });
    const tables::Change takenBack(stored.path());
    Nalozi made = orders();
    for (const auto& order : made.rows())
        now_ << contentOf(order, order.iznos) << contentOf(order, order.ceo); // it may go again on purpose
}

void SporniNalozi::makeThoseOfRun(Primedbe& all)
{
    Open<LD200> run(data_);
    if (!run.find(key_.ok, key_.godina, key_.mesec, key_.brdok))
        return;
    if (hasDecisions_)
        make([&] { return Vir_po_resenju(data_, run); });
    if (!deo_.prijava && !deo_.isplate && !deo_.obustave)
        return;
    const Primedbe ofRun = primedbe(data_, run, deo_);
    all.tekst << ofRun.tekst;
    all.stanje = all.stanje.value_or(0) ^ *ofRun.stanje;
    if (isBudget_)
        return make([&] { return Vir_budzeta(data_, run, {}).orders.again(); });
    make([&] { return Vir_por_i_dop(data_, run); });
    if (deo_.isplate)
        make([&] { return Vir_banke_1(data_, run); });
    if (deo_.obustave)
        make([&] { return Vir_obustave(data_, run); });
}

QStringList inactiveAccounts(const Folder& data, const LD830& run)
{
    Open<LD840> lines(data);
    Open<KAD120> worker(data);
    Open<KAD510> account(data);
    QStringList notices;
    for (const auto& line : lines.range(run.ok, run.ovp, run.godina, run.mesec, run.brdok))
        if (line.zaisplatu > 0 && nadjiRacunPrevoza(account, line) && !account.aktivan) {
            worker.find(line.ok, line.sifra);
            notices << QString("Prevoz se placa na neaktivan racun. Unesite radniku aktivan (Kadrovi, Tek.racuni)!\n"
                               "%1: %2")
                           .arg(imeIPrezime(worker), account.tr);
        }
    return notices;
}

void SporniNalozi::makeThoseOfCommuting(Primedbe& all)
{
    Open<LD830> runs(data_);
    for (const auto& run : runs.range(key_.ok))
        if (run.godina == key_.godina && run.mesec == key_.mesec && run.brdok == key_.brdok) {
            all.tekst << zastareoPrevoz(data_, run);
            all.tekst << inactiveAccounts(data_, run) << razlikeOdPrijave(data_, run);
            make([&] { return Vir_prevoz(data_, run, {}); });
        }
}

void SporniNalozi::makeThoseOfIncomes(Primedbe& all)
{
    QSet<QString> references;
    for (const auto& order : orders_.rows())
        references << order.pbr2;
    Open<PPPPD10> headers(data_);
    headers.setOrder(headers.ppppd12);
    for (const auto& header : headers.range(key_.ok, key_.godina, key_.mesec, 0))
        if (!header.bop_prima.isEmpty() && references.contains(header.bop_pbr2)) {
            all.tekst << primedbe(data_, header).tekst;
            make([&] { return Vir_prihoda(data_, header); });
        }
}

void SporniNalozi::addTo(Primedbe& all)
{
    if (key_.ok.isEmpty()) {
        make([&] { return Vir_po_resenju_svi(data_, key_.godina.toInt(), key_.mesec); });
        make([&] { return Vir_lok_taksa(data_, key_.godina.toInt(), key_.mesec); });
    } else if (key_.brdok == 0) {
        makeThoseOfIncomes(all);
    } else {
        makeThoseOfRun(all);
        if (hasCommuting_)
            makeThoseOfCommuting(all);
    }
    for (const auto& order : orders_.rows())
        if (!isByHand(order) && !now_.contains(contentOf(order, order.iznos)))
            all.tekst << "Nalog nije isti kao obracun, prihod ili resenje po kome je napravljen. Napravite naloge "
                         "ponovo!\n" +
                             QString(order.primalac1).simplified() + ": " + pictureOf(order.iznos, u"999,999,999.99");
}

} // namespace

/// Under which a firm goes on that has ended under this one. Blank when there is none.
static QString activeCode(const Folder& data, const F130& ended)
{
    Open<F130> firms(data);
    for (const auto& firm : firms.rows())
        if (!firm.neaktivan && !firm.pib.isEmpty() && firm.pib == ended.pib)
            return firm.ok;
    return {};
}

/// Orders for all firms also pay by the decisions of one that has ended, and no list shows them one by one.
static QStringList endedFirms(const Folder& data, Nalozi& orders)
{
    QStringList notices;
    Open<F130> firm(data);
    for (const auto& order : orders.rows()) {
        if (!order.status || !order.ok.isEmpty() || !isByDecision(order) || !firm.find(order.firma) || !firm.neaktivan)
            continue;
        QString notice = "Firma je neaktivna, a placa po resenju. ";
        if (order.svrha1 == svrhaTakse)
            notice += "Ako vise ne duguje, stampajte za svaku firmu posebno (\"Samo za tekucu firmu\")!";
        else {
            const QString active = activeCode(data, firm);
            notice += active.isEmpty() ? "Vise ne duguje?"
                                       : QString("Njena resenja treba da budu samo pod oznakom %1.").arg(active);
            notice += QString(" Obrisite resenja pod oznakom %1! Da biste je izabrali (F4), iskljucite joj "
                              "\"Neaktivan?\".")
                          .arg(firm.ok);
        }
        notices << notice + "\n" + firm.naziv1;
    }
    return notices;
}

Primedbe primedbe(const Folder& data, Nalozi& orders)
{
    Primedbe all{nepotpuniNalozi(data, orders) + endedFirms(data, orders)};
    std::map<QByteArray, SporniNalozi> byRun;
    QSet<QByteArray> kinds;
    orders.first();
    for (const auto& order : orders.rows()) {
        const QByteArray run = order.ok.bytes() + STR(order.godina, 4) + order.mesec.bytes() + STR(order.brdok, 2);
        const QString vrsta = QString(order.sifra).left(1);
        const qsizetype known = kinds.size();
        kinds << run + vrsta.toLatin1();
        if (isOfRun(order) && kinds.size() > known) // also of those that went
            all.obavestenja << previsePoslato(data, order, vrsta);
        if (order.status && !isEntered(order))
            byRun.try_emplace(run, data, order).first->second.add(order);
    }
    for (auto& [key, ofRun] : byRun)
        ofRun.addTo(all);
    all.tekst.removeDuplicates();
    return all;
}
