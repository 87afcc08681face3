// An office works off a month in any order, and a ledger of its own says who got what from the files in its folder.
//
//     OFFICE_SEED=7 OFFICE_MONTHS=600 build/src/virmani_forms_test --gtest_filter='OfficeMonths*'
#include "libs/forms/form_name.h"
#include "libs/report/preview.h"
#include "libs/session/values.h"
#include "obracuni/formiranje.h"
#include "obracuni/nalozi_obracuna.h"
#include "obracuni/obustave.h"
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "platform/json/json.h"
#include "platform/os/files.h"
#include "platform/text/numbers.h"
#include "schema/eporezi.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obustave.h"
#include "schema/other_incomes.h"
#include "schema/putni_nalozi.h"
#include "testing/empty_tables.h"
#include "testing/in_folder.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include "virmani/dugovanja.h"
#include <QPlainTextEdit>
#include <QRegularExpression>
#include <random>

namespace
{

using Sums = std::map<QString, double>;

constexpr int mostRuns = 4;

/// What goes to somebody by one order.
struct Uplata {
    QString kome; ///< in the ledger
    double iznos;
};

/// Only one is on the list of the second bank.
QString komeIde(const QString& name, const QString& account, const QString& basis, const QString& code)
{
    return account.startsWith("840")      ? code
           : basis.startsWith(u"Naknada") ? "Prevoz " + name
           : name == u"Kasa"              ? "Kasa " + basis
           : name == u"Druga"             ? "Jovan"
                                          : name;
}

std::vector<Uplata> paymentsIn(const QString& file)
{
    std::vector<Uplata> all;
    for (const json::Value& order : json::read(QString::fromLatin1(files::load(file, 1 << 20)).toUtf8()).items()) {
        const QString account = order["CreditorBankAccount"].text();
        all.push_back({komeIde(order["CreditorName"].text().trimmed(), account, order["PaymentBasis"].text().trimmed(),
                               order["CreditorCode"].text()),
                       order["Amount"].number()});
    }
    return all;
}

double sumOf(const std::vector<Uplata>& payments)
{
    double sum = 0;
    for (const Uplata& uplata : payments)
        sum += uplata.iznos;
    return sum;
}

/// A clerk who believes what the program says. Before the month ends he often changes his mind.
struct Clerk : TestUser {
    int answer(const Message& message) override
    {
        read += message.text;
        if (message.text.startsWith("Izvoz virmana"))
            return doubts && chance() % 5 == 0 ? 1 : 0;
        if (message.text.contains("Da posaljem sve ponovo?"))
            return isToGoAgain(message.text) ? 0 : 1;
        if (message.text.endsWith("Da ipak nastavim?"))
            asked += message.text;
        return message.preset;
    }
    /// Yes when one of these files is lost. Each other still lies there, and gives way to the new one if it holds
    /// nothing else.
    bool isToGoAgain(const QString& question)
    {
        static const QRegularExpression named(R"(([\d,.]+)  (/.*\.json))");
        bool isAll = true;
        lost.clear();
        for (const auto& file : named.globalMatch(question)) {
            const double iznos = file.captured(1).remove(',').toDouble();
            if (!QFile::exists(file.captured(2)))
                lost.push_back(iznos);
            else
                isAll &= std::abs(sumOf(paymentsIn(file.captured(2))) - iznos) < 0.01;
        }
        return isAll && !lost.empty();
    }

    std::vector<double> lost; ///< what the last question named of lost files
    std::mt19937 chance;
    QStringList asked; ///< at the door
    bool doubts = true;
};

struct OfficeMonth {
    explicit OfficeMonth(int seed);

    // --- what he does ---
    void addRun();
    bool goToAny(AnyTable& table);
    void correct();
    void removeRun();
    void changeAccount();
    void addCommuting();
    void calculateAll();
    void shareHours();
    void payNoLess(LD200& run);
    void answerOfPortal();
    void types(const QString& form, const QString& keys);
    void exportRun(int ago);
    void exportCommuting();
    void payPartToday();
    void loseFile();
    void sendLostAgain();
    void finish();

    // --- what it comes to ---
    static Sums got();
    Sums owed() const;
    bool isAnythingMissing() const;
    Sums namedAsTooMuch() const;

    using Tables = EmptyTables<F130, KAD100, KAD120, KAD250, KAD290, KAD420, KAD430, KAD450, KAD510, KAD610, KAD620,
                               KRE220, KRE240, KURS110, LD200, LD210, LD220, LD230, LD240, LD250, LD290, LD800, LD830,
                               LD840, LD900, LD910, LD920, LD930, PLACANJA, PPPPD10, PPPPD20, TRA110, VLA120, VIRMANI>;
    const Tables data;
    const InFolder here{data.temporary.path()};
    Clerk user;
    int inCash = 0; ///< the number of the run
    int filed = 0;
};

int random(Clerk& user, int below)
{
    return int(user.chance() % unsigned(below));
}

OfficeMonth::OfficeMonth(int seed)
{
    user.chance.seed(unsigned(seed));
    user.leaves = true;
    user.looks = [this](QWidget& window) {
        if (auto* notices = window.findChild<QPlainTextEdit*>(); notices && window.objectName() == u"obavestenja")
            user.read += notices->toPlainText();
        else if (!dynamic_cast<Preview*>(&window))
            return true;
        static_cast<QDialog&>(window).accept();
        return false;
    };
    QFile::link(SOURCE_FOLDER "/install/layouts", "layouts");
    values().data = data;
    fill(values(), "zok=01 zposlgodina=2024");
    add<F130>(data, {"ok=01 naziv1=Celik ziroracun=160-123-74 pib=100000090 ebank=8"});
    add<KAD290>(data, {"sifbank=160 naziv=Stedna ziroracun=160-1-73", "sifbank=105 naziv=Druga ziroracun=105-3-20"});
    add<KAD420>(data, {"vpd=Z01 sifdop=01"});
    add<KAD430>(data, {"sifdop=01 tip=P nateret=Z"});
    add<KAD450>(data, {"sifdop=01 oddatuma=2000-01-01 procenat=10"});
    add<KAD610>(data, {"katalog=1 sifplac=101000 vpd=Z01"});
    for (const char* worker : {"sifra=1 ime=Mira satnica=500", "sifra=2 ime=Ana satnica=600",
                               "sifra=3 ime=Iva satnica=700", "sifra=4 ime=Jovan satnica=800"})
        add<KAD120>(data, {("ok=01 jmbg=0101990710006 datdoso=2020-01-01 vprim=01 katalog=1 sifplac=101000 ovp=101 "
                            "ola=00 ben=0 vpd=Z01 rv=1 no=2 " +
                            QByteArray(worker))
                               .constData()});
    add<KAD510>(data, {"ok=01 sifra=1 sifbank=160 tr=160-2-70 prc=100 aktivan=1",
                       "ok=01 sifra=2 sifbank=160 tr=160-3-67 prc=100 aktivan=1",
                       "ok=01 sifra=3 sifbank=160 tr=160-4-64 prc=60 aktivan=1 tiptr=1",
                       "ok=01 sifra=3 sifbank=105 tr=105-1-26 prc=40 aktivan=1 tiptr=1",
                       "ok=01 sifra=4 sifbank=160 tr=160-5-61 prc=100 aktivan=1 tiptr=1"});
    add<KRE220>(data, {"ok=01 vob=OBF kreditor=1 naziv=Kasa"});
    add<KRE240>(data, {"ok=01 sifra=1 vob=OBF kreditor=1 tr=170-7-90 rata=1000 rataakont=300",
                       "ok=01 sifra=2 vob=OBF kreditor=1 tr=170-7-90 stopa=5"});
    add<VLA120>(data, {"ok=01 sifra=1 ops=013 kb=97 os_pl=253 iznos1=9000 tr1=840-484837"});
}

// --- the payroll -----------------------------------------------------------------------------------------------------

void OfficeMonth::addRun()
{
    Open<LD200> run(data);
    if (user.doubts && run.count() == mostRuns)
        return;
    Open<LD900> parameters(data);
    prepareParameters(parameters);
    LD200 entered;
    const bool isFirst = !run.first(), isFund = random(user, 5) == 0;
    fill(entered, "mesec=03 datdok=2024-04-05 deoplate=100");
    entered.dok = isFirst && !isFund && random(user, 2) == 0 ? "A" : "K";
    if (entered.dok == "A")
        entered.deoplate = 40;
    entered.fond = isFund;
    ::addRun(data, entered, parameters, "01", 2024, QDate(2024, 4, 1));
    ASSERT_TRUE(run.findSame(entered));
    obracun_auto(data, run);
    Open<LD210> lines(data);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        Open<LD210> before(data);
        if (isFund && line.sifra != "2") {
            deletePartsOf(data, line);
            line.erase();
        } else if (before.find(run.ok, run.godina, run.mesec, run.brdok - 1, line.sifra)) {
            line.bonus = before.bonus + random(user, 3) * 5000; // a line has all of its month
            line.store();
        }
    }
    obustave_auto(data, run, run.datdok);
    calculateAll();
}

/// A negative payout would lower the order to the bank for others, and the program says so.
void OfficeMonth::payNoLess(LD200& run)
{
    Open<LD210> line(data);
    for (auto& each : line.range(run.ok, run.godina, run.mesec, run.brdok))
        if (each.isplata_tr < 0) {
            each.bonus = each.bonus + std::ceil(-each.isplata_tr / 0.9);
            each.store();
            ObracunPlate(data, run, each);
        }
}

/// A fund pays 40 hours of one worker, which are then in no other run.
void OfficeMonth::shareHours()
{
    Open<LD200> run(data);
    Open<LD210> line(data);
    double hours = 168;
    for (const auto& each : run.rows())
        hours = std::max(0.0, hours - (each.fond ? 40 : 0));
    for (const auto& each : run.rows())
        if (each.brdok != inCash && line.find("01", 2024, "03", each.brdok, "2")) {
            line.cas_rada = each.fond ? 40 : hours;
            line.store();
        }
}

/// As the notices tell him to: each run after those before it.
void OfficeMonth::calculateAll()
{
    shareHours();
    Open<LD200> run(data);
    for (bool on = run.first(); on; on = run.next()) {
        rekalkulacija(data, run);
        payNoLess(run);
        PPPPD10 header;
        openReturnsOf(header, data, run);
        for (auto& each : header.rows()) {
            each.status = false; // F12, as he was told
            each.store();
        }
        form_ppppd(data, run);
        answerOfPortal();
    }
}

/// For an amended return it wants what has not arrived yet.
void OfficeMonth::answerOfPortal()
{
    Open<PPPPD10> header(data);
    Open<PPPPD10> amended(data);
    Open<PPPPD20> lines(data);
    Sums paid = got();
    for (auto& each : header.rows()) {
        if (isFiled(each))
            continue;
        sumReturn(each, lines);
        double due = each.akporez + each.akpio + each.akzdr + each.aknzp + each.akben;
        for (const int brojpu : izmenjenePrijave(data, "01", each.brojpu.toInt()))
            if (amended.find("01", brojpu)) {
                due -= paid[amended.bop_pbr2];
                amended.bop_iznos = paid[amended.bop_pbr2];
                amended.store();
            }
        fill(each, QString("oznaka_pu=%1 bop_pbr2=R%1 bop_prima=Uprava bop_tr2=840-484837 bop_sifpl=254").arg(++filed));
        each.bop_iznos = std::max(0.0, due);
        each.store();
    }
}

/// False when there is none.
bool OfficeMonth::goToAny(AnyTable& table)
{
    const int count = table.count();
    bool on = table.first();
    for (int i = count > 0 ? random(user, count) : 0; i > 0; --i)
        on = table.next();
    return on;
}

void OfficeMonth::correct()
{
    Open<LD210> line(data);
    if (!goToAny(line) || line.brdok == inCash)
        return;
    const int overtime = random(user, 3) * 8, less = random(user, 4) * 1000;
    const QString sifra = line.sifra;
    for (auto& each : line.range("01", 2024, "03")) // a line has all of its month
        if (each.sifra == sifra && each.brdok != inCash) {
            each.h_preko = overtime;
            each.bonus = std::max(0.0, each.bonus - less);
            each.store();
        }
    calculateAll();
}

void OfficeMonth::removeRun()
{
    Open<LD200> run(data);
    if (!goToAny(run) || run.brdok == inCash)
        return;
    deleteRun(data, run);
    calculateAll();
    for (bool on = run.first(); on; on = run.next()) // what that one had taken is due again
        obustave_auto(data, run, run.datdok);
    calculateAll();
}

void OfficeMonth::changeAccount()
{
    static const char* const accounts[] = {"sifbank=160 tr=160-5-61 tiptr=1", "sifbank=160 tr=160-7-55 tiptr=1",
                                           "sifbank=105 tr=105-7-08 tiptr="};
    Open<KAD510> account(data);
    ASSERT_TRUE(account.find("01", "4"));
    fill(account, accounts[random(user, 3)]);
    account.store();
    calculateAll();
}

/// Or deletes the first run of two.
void OfficeMonth::addCommuting()
{
    Open<LD830> run(data);
    Open<LD840> lines(data);
    if (run.count() == 2) {
        run.first();
        for (auto& line : lines.range(run.ok, run.ovp, run.godina, run.mesec, run.brdok))
            line.erase();
        deleteOrders(data, run);
        return run.erase();
    }
    fill(run, "ok=01 ovp=110 godina=2024 mesec=03");
    run.appendNumbered(run.ld830, run.brdok);
    for (const char* sifra : {"3", "4"}) {
        lines.take(run);
        lines.sifra = sifra;
        lines.zaisplatu = 2000 + random(user, 3) * 100;
        lines.append();
    }
}

// --- the orders ------------------------------------------------------------------------------------------------------

void OfficeMonth::types(const QString& form, const QString& keys)
{
    user.types(keys);
    openForm(form);
}

/// With all that is proposed, but for pay that went in cash.
void OfficeMonth::exportRun(int ago)
{
    Open<LD200> run(data);
    if (!run.last())
        return;
    ago = std::min(ago, run.count() - 1);
    for (int i = ago; i > 0; --i)
        run.previous();
    types("virmani_ebanking", QString("<Up>").repeated(ago) + "<Enter><Enter>" +
                                  (run.brdok == inCash ? "<Space>" : "") + "<Enter><Enter><Enter><Enter>");
}

void OfficeMonth::exportCommuting()
{
    Open<LD830> run(data);
    for (int ago = run.count() - 1; ago >= 0; --ago)
        types("virmani_ebanking_prevoz", QString("<Up>").repeated(ago) + "<Enter>09042024<Enter>");
}

/// Of one order, by hand.
void OfficeMonth::payPartToday()
{
    if (Open<LD200> run(data); !run.last() || run.brdok == inCash)
        return;
    types("pl_vir_banke_1", "<Alt+E>");
    types("virmani", "<F10>3");
    Open<VIRMANI> order(data);
    if (!order.first() || order.iznos < 100)
        return;
    order.iznos = ROUND(order.iznos * 0.3, 2);
    order.status = true;
    order.dat_edit = QDateTime::currentDateTime();
    order.store();
    types("virmani", "<F10>8");
}

/// It is noticed at once, or at the end.
void OfficeMonth::loseFile()
{
    const QStringList all = QDir().entryList({"*.json"}, QDir::Files);
    if (all.isEmpty())
        return;
    QFile::remove(all[random(user, int(all.size()))]);
    if (random(user, 2) == 0)
        exportRun(0);
}

bool OfficeMonth::isAnythingMissing() const
{
    Sums sums = got();
    return std::ranges::any_of(owed(), [&](const auto& debt) { return debt.second - sums[debt.first] > 1; });
}

/// Where some of what paid an order has arrived and some is lost, he selects it alone in the list, and types what the
/// question says of the lost file.
void OfficeMonth::sendLostAgain()
{
    const auto send = [this](tables::RowNumber row, std::optional<double> iznos) {
        types("virmani", "<F10>3");
        Open<VIRMANI> order(data);
        if (!order.go(row))
            return;
        if (iznos) {
            order.iznos = *iznos;
            order.dat_edit = QDateTime::currentDateTime();
        }
        order.status = true;
        order.store();
        types("virmani", "<F10>8");
    };
    for (const char* form : {"pl_vir_banke_1", "pl_vir_obustave", "pl_vir_prevoz", "pl_vir_po_resenju", "pl_vir_pd"})
        for (int ago = 0; ago < mostRuns && isAnythingMissing(); ++ago) {
            types(form,
                  (QString(form).endsWith("1") ? "<Enter>" : QString()) + QString("<Up>").repeated(ago) + "<Alt+E>");
            std::vector<tables::RowNumber> rows;
            Open<VIRMANI> order(data);
            for (const auto& each : order.rows())
                if (each.brdok != inCash || each.sifra != vrste::plate)
                    rows.push_back(each.rowNumber());
            for (const auto row : rows) {
                user.lost.clear();
                send(row, {});
                for (const double iznos : std::exchange(user.lost, {}))
                    send(row, iznos);
            }
        }
}

void OfficeMonth::finish()
{
    user.doubts = false;
    const auto hasPaidFinal = [this] {
        Open<LD200> run(data);
        for (const auto& each : run.rows())
            if (each.isFinal() && each.brdok != inCash)
                return true;
        return false;
    };
    while (!hasPaidFinal())
        addRun();
    for (const int times : {1, 2}) {
        if (times == 2)
            sendLostAgain();
        user.asked.clear();
        user.read.clear();
        for (int ago = Open<LD200>(data).count() - 1; ago >= 0; --ago)
            exportRun(ago);
        exportCommuting();
    }
}

// --- what it comes to ------------------------------------------------------------------------------------------------

Sums OfficeMonth::got()
{
    Sums sums;
    for (const QString& file : QDir().entryList({"*.json"}, QDir::Files))
        for (const Uplata& uplata : paymentsIn(file))
            sums[uplata.kome] += uplata.iznos;
    return sums;
}

static QString nameOf(const QString& sifra)
{
    return QStringList{"Mira", "Ana", "Iva", "Jovan"}.value(sifra.toInt() - 1);
}

Sums OfficeMonth::owed() const
{
    Sums sums;
    Open<LD250> payouts(data);
    for (const auto& payout : payouts.rows())
        if (payout.brdok != inCash)
            sums[nameOf(payout.sifra)] += payout.tiptr ? std::max(0.0, double(payout.iznos)) : double(payout.iznos);
    Open<LD240> deductions(data);
    for (const auto& line : deductions.rows())
        sums["Kasa " + nameOf(line.sifra)] += line.iznos;
    Open<LD200> run(data);
    for (const auto& each : run.rows()) {
        PPPPD10 headers;
        openReturnsOf(headers, data, each);
        for (const auto& header : headers.rows())
            sums[header.bop_pbr2] += header.bop_iznos;
    }
    sums["05-013-100000090"] = 9000;
    Open<LD840> commuting(data);
    for (const auto& line : commuting.rows())
        sums["Prevoz " + nameOf(line.sifra)] += line.zaisplatu;
    sums["Stedna"] = sums["Mira"] + sums["Ana"];
    return sums;
}

/// By the notices of this step.
Sums OfficeMonth::namedAsTooMuch() const
{
    static const QRegularExpression whom(R"((\d) \w+ ?: poslato ([\d,.]+), sada ([\d,.]+))");
    std::set<std::pair<QString, QString>> seen;
    Sums sums;
    QString cause;
    for (const QString& line : user.read.join('\n').split('\n')) {
        if (line.startsWith(u"Za "))
            cause = line.section(' ', 1, 1);
        const auto found = whom.match(line);
        if (!found.hasMatch() || !seen.insert({cause, found.captured(1)}).second)
            continue;
        const auto amount = [&](int i) { return found.captured(i).remove(',').toDouble(); };
        const QString name = nameOf(found.captured(1));
        sums[cause == u"plate"      ? name
             : cause == u"obustave" ? "Kasa " + name
                                    : "Prevoz " + name] += amount(2) - amount(3);
    }
    sums["Stedna"] = sums["Mira"] + sums["Ana"];
    return sums;
}

} // namespace

TEST(OfficeMonths, PayEverybodyOnceInWhateverOrderTheyAreWorkedOff)
{
    const int first = qEnvironmentVariable("OFFICE_SEED", "16").toInt(); // these have a bit of everything
    const int count = qEnvironmentVariable("OFFICE_MONTHS", "4").toInt();
    for (int seed = first; seed < first + count && !testing::Test::HasFailure(); ++seed) {
        OfficeMonth month(seed);
        const std::pair<const char*, std::function<void()>> steps[] = {
            {"run", [&] { month.addRun(); }},
            {"correction", [&] { month.correct(); }},
            {"correction", [&] { month.correct(); }},
            {"deletion", [&] { month.removeRun(); }},
            {"account", [&] { month.changeAccount(); }},
            {"commuting", [&] { month.addCommuting(); }},
            {"print", [&] { month.types("pl_vir_pd", "<Alt+E>"); }},
            {"part", [&] { month.payPartToday(); }},
            {"loss", [&] { month.loseFile(); }},
            {"list", [&] { month.types("virmani", "<F10>2<F10>8"); }},
            {"export", [&] { month.exportRun(random(month.user, 2)); }},
            {"export", [&] { month.exportRun(0); }},
            {"export of commuting", [&] { month.exportCommuting(); }},
        };
        month.addRun();
        month.inCash = random(month.user, 4) == 0;
        QStringList done;
        const auto story = [&] { return QString(" seed %1: %2").arg(seed).arg(done.join(", ")).toStdString(); };
        Sums most;
        for (int i = 0; i <= 25; ++i) {
            const auto& [name, step] = steps[random(month.user, std::size(steps))];
            done << (i < 25 ? name : "end");
            const Sums before = month.got();
            month.user.read.clear();
            i < 25 ? step() : month.finish();
            Sums named = month.namedAsTooMuch();
            for (const auto& [kome, iznos] : month.owed())
                most[kome] = kome == u"Mira" || kome == u"Ana" ? std::max(most[kome], iznos) : iznos;
            most["Stedna"] = most["Mira"] + most["Ana"]; // of two on a list one may have too much, and one not all
            for (const auto& [kome, iznos] : month.got())
                ASSERT_LE(iznos, std::max(most[kome], before.contains(kome) ? before.at(kome) : 0) + named[kome] + 0.05)
                    << qPrintable(kome) << story();
        }
        Sums got = month.got(), owed = month.owed(), named = month.namedAsTooMuch();
        owed.erase("Mira");
        owed.erase("Ana");
        for (const auto& [kome, iznos] : owed) {
            EXPECT_GE(got[kome], iznos - 2) << qPrintable(kome) << story();
            EXPECT_LE(got[kome], iznos + named[kome] + 2) << qPrintable(kome) << story();
        }
        EXPECT_EQ(month.user.asked, QStringList()) << story();
    }
}
