// Reads pay cases, calculates them, and compares.
#include "case_table.h"
#include "installation/installation.h"
#include "obracuni/fond_sati.h"
#include "obracuni/obracun_plate.h"
#include "obracuni/sifarnici.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/tsv.h"
#include "schema/month_of_row.h"
#include "testing/empty_tables.h"
#include <map>

namespace
{

const QString starter = QStringLiteral(SOURCE_FOLDER "/install/starter/");
const QString ownLists = QStringLiteral(SOURCE_FOLDER "/src/obracuni/cases/");

} // namespace

void loadLists(const Folder& data)
{
    for (const char* name : {"KAD420", "KAD430", "KAD450", "KAD610", "KAD620"}) {
        AnyTable table;
        table.open(data.path + '/' + name);
        for (const QString& folder : {starter, ownLists})
            if (const QString rows = folder + name + ".tsv"; QFile::exists(rows))
                loadRows(table, Tsv(rows));
    }
}

Sifarnici readLists()
{
    const EmptyTables<F130, KAD100, KAD420, KAD430, KAD450, KAD610, KAD620, LD910> data;
    loadLists(data);
    return readSifarnici(data, "01");
}

void setEarlier(PlataRadnika& plata, const LD200& earlierRun, const PlataRadnika& earlier)
{
    const auto copy = [](const auto& from, auto& to) {
        for (const auto& row : from)
            to.add().take(row);
    };
    copy(earlier.ranije, plata.ranije);
    copy(earlier.ranijeNaknade, plata.ranijeNaknade);
    copy(earlier.ranijeDazbine, plata.ranijeDazbine);
    copy(earlier.ranijeObustave, plata.ranijeObustave);
    plata.ranije.add().take(earlier.line);
    copy(earlier.naknade, plata.ranijeNaknade);
    copy(earlier.dazbine, plata.ranijeDazbine);
    copy(earlier.obustave, plata.ranijeObustave);
    plata.isplateFonda = earlier.isplateFonda;
    if (earlierRun.fond)
        plata.isplateFonda.push_back(earlierRun.brdok.toInt());
    plata.konacneIsplate = earlier.konacneIsplate;
    if (earlierRun.isFinal())
        plata.konacneIsplate.insert(earlierRun.brdok.toInt());
}

namespace
{

std::runtime_error misunderstood(const QString& text)
{
    return std::runtime_error("not understood: " + text.toStdString());
}

/// Fills a row from "cas_rada=160 h_go=8"; a value alone goes to the field `plain`.
void fill(Row& row, const QString& values, const char* plain = "")
{
    for (const QString& value : values.split(' ', Qt::SkipEmptyParts)) {
        const bool isNamed = value.contains('=');
        auto* const field = row.field(isNamed ? value.section('=', 0, 0) : QString::fromLatin1(plain));
        if (!field)
            throw misunderstood(value);
        field->set(isNamed ? value.section('=', 1) : value);
    }
}

template <class Line> void setCode(Line& line, const Sifarnici& lists)
{
    const QString code = line.sifplac;
    line.ovp = code.left(3);
    line.ola = code.mid(3, 2);
    line.ben = code.mid(5);
    if (line.vpd.isEmpty())
        line.vpd = lists.sifplac.value(line.katalog + line.sifplac).vpd;
}

/// One case: a run with one worker.
struct Case {
    LD200 run;
    PlataRadnika plata;
};

/// Computes one table from its first row to the last.
class CaseTable
{
public:
    explicit CaseTable(const QString& file);
    QStringList differences();

private:
    void setRun();
    void setWorker();
    void setGross(double gross);
    void compare();
    void compareFields(const char* column, const Row& row, const QString& expected);
    void compareValue(const QString& column, const QString& expected, const QVariant& found);
    QString cell(const char* column) const { return line_->value(column).trimmed(); }

    const Tsv table_;
    const Tsv history_;
    const Tsv parameters_;
    Sifarnici lists_;
    std::map<QString, std::unique_ptr<Case>> cases_;
    const Tsv::Line* line_ = nullptr;
    Case* case_ = nullptr;
    int row_ = 0;
    QStringList differences_;
};

/// The columns with an amount to expect.
struct Expected {
    const char* column;
    double (*found)(const PlataRadnika&);
};

template <int code> double tax(const PlataRadnika& plata)
{
    double sum = 0;
    for (const auto& row : plata.dazbine)
        if (QString(row.sifdop).toInt() == code)
            sum += row.iznos;
    return sum;
}

const Expected expectedAmounts[] = {
    {"GROSS", [](const PlataRadnika& plata) -> double { return plata.line.uk_zarada; }},
    {"RELIEF", [](const PlataRadnika& plata) -> double { return plata.line.por_osl; }},
    {"TAX_BASE", [](const PlataRadnika& plata) -> double { return plata.line.osn_por; }},
    {"BASE", [](const PlataRadnika& plata) -> double { return plata.line.osn_dop; }},
    {"TAX", tax<1>},
    {"PIO_EMP", tax<2>},
    {"HEALTH_EMP", tax<3>},
    {"UNEMP_EMP", tax<4>},
    {"PIO_ER", tax<5>},
    {"HEALTH_ER", tax<6>},
    {"UNEMP_ER", tax<7>},
    {"NET", [](const PlataRadnika& plata) -> double { return plata.line.neto; }},
    {"PAYOUT", [](const PlataRadnika& plata) -> double { return plata.line.isplata_tr; }},
};

CaseTable::CaseTable(const QString& file)
    : table_(file)
    , history_(ownLists + "LD900_HISTORY.tsv")
    , parameters_(starter + "LD900.tsv")
    , lists_(readLists())
{
    static const QStringList others{"CASE",     "YEAR",       "MONTH", "FIRM",   "PARAMETERS",    "HOURS_FUND",
                                    "HOURS",    "RATES",      "CODES", "WORKER", "COMPENSATIONS", "AFTER",
                                    "ACCOUNTS", "DEDUCTIONS", "LINE",  "LINES",  "SOURCE"};
    for (const QString& column : table_.columns())
        if (!others.contains(column) && !column.startsWith('_') &&
            std::ranges::none_of(expectedAmounts, [&](const auto& known) { return column == known.column; }))
            throw misunderstood("column " + column);
}

QStringList CaseTable::differences()
{
    for (const auto& line : table_.lines()) {
        line_ = &line;
        ++row_;
        auto& place = cases_[cell("CASE")];
        place = std::make_unique<Case>();
        case_ = place.get();
        lists_.oo = cell("FIRM");
        setRun();
        setWorker();
        ObracunPlate(case_->run, lists_, case_->plata);
        compare();
    }
    return differences_;
}

/// The run has the parameters of its month, unless the case tells others.
void CaseTable::setRun()
{
    LD200& run = case_->run;
    const QDate month(cell("YEAR").toInt(), cell("MONTH").toInt(), 1);
    run.ok = "01";
    run.godina = month.year();
    run.mesec = month.toString(u"MM");
    const auto earlier = cases_.find(cell("AFTER"));
    run.brdok = earlier == cases_.end() ? 1 : earlier->second->run.brdok + 1;
    run.dok = "K";
    run.dat_nast = month.addDays(month.daysInMonth() - 1);
    run.mr_osn = true;
    const auto take = [&run](const Tsv& parameters, const Tsv::Line& line) {
        for (const QString& column : parameters.columns())
            if (auto* const field = run.field(column); field && !line[column].isEmpty())
                field->set(line[column]);
    };
    take(parameters_, parameters_.lines().front());
    for (const auto& line : history_.lines())
        if (line["FROM"] <= month.toString(Qt::ISODate) && month.toString(Qt::ISODate) <= line["TO"])
            take(history_, line);
    fill(run, cell("PARAMETERS"));
}

void CaseTable::setWorker()
{
    const LD200& run = case_->run;
    PlataRadnika& plata = case_->plata;
    LD210& line = plata.line;
    line.ok = run.ok;
    line.godina = run.godina;
    line.mesec = run.mesec;
    line.brdok = run.brdok;
    line.sifra = "0000001";
    line.katalog = run.katalog;
    line.sifplac = "101000";
    line.rv = 1;
    line.dan_prvi = firstDayOf(run);
    line.dan_posl = EOM(line.dan_prvi);
    line.dan_broj = QDate(line.dan_posl).day();
    line.mog_sati = Mogucisati(QString(run.mesec).toInt(), run.godina.toInt());
    fill(line, cell("HOURS_FUND"), "mog_sati");
    line.cas_rada = line.mog_sati;
    fill(line, cell("HOURS"), "cas_rada");
    fill(line, cell("RATES"), "satnica");
    fill(line, cell("CODES"), "sifplac");
    setCode(line, lists_);
    fill(plata.radnik, cell("WORKER"));

    for (const QString& naknada : cell("COMPENSATIONS").split(';', Qt::SkipEmptyParts)) {
        auto& row = plata.naknade.add();
        row.brdok = line.brdok;
        row.katalog = line.katalog;
        fill(row, naknada, "sifplac");
        setCode(row, lists_);
    }
    for (const QString& obustava : cell("DEDUCTIONS").split(';', Qt::SkipEmptyParts))
        fill(plata.obustave.add(), obustava, "iznos");
    const QString accounts = cell("ACCOUNTS").isEmpty() ? "100" : cell("ACCOUNTS");
    for (const QString& racun : accounts.split(';', Qt::SkipEmptyParts)) {
        auto& row = plata.racuni.add();
        row.aktivan = true;
        fill(row, racun, "prc");
    }
    if (!table_.columns().contains("RATES"))
        setGross(cell("GROSS").toDouble());
    if (const QString earlier = cell("AFTER"); !earlier.isEmpty()) {
        if (!cases_.contains(earlier))
            throw misunderstood("AFTER " + earlier);
        setEarlier(plata, cases_[earlier]->run, cases_[earlier]->plata);
    }
}

/// A gross that is given holds: no minimum raises it, and the hourly rate need not divide it to the cent.
void CaseTable::setGross(double gross)
{
    LD210& line = case_->plata.line;
    case_->run.nmz = 0;
    line.satnica = line.cas_rada == 0 ? 0 : gross / line.cas_rada;
    line.bonus = gross - ROUND(line.cas_rada * line.satnica, 2);
    if (const QString what = cell("CASE"); what.contains("PENSIONER"))
        line.penz_zdr = what.contains("BY PENSION") ? 2 : 1;
}

void CaseTable::compare()
{
    const PlataRadnika& plata = case_->plata;
    for (const auto& amount : expectedAmounts)
        if (const QString expected = cell(amount.column); !expected.isEmpty())
            compareValue(QString::fromLatin1(amount.column), expected, ROUND(amount.found(plata), 2));
    compareFields("LINE", plata.line, cell("LINE"));
    const QStringList lines = cell("LINES").split(';', Qt::SkipEmptyParts);
    for (qsizetype i = 0; i < lines.size(); ++i)
        compareFields("LINES", plata.naknade[i], lines[i]);
}

void CaseTable::compareFields(const char* column, const Row& row, const QString& expected)
{
    for (const QString& value : expected.split(' ', Qt::SkipEmptyParts)) {
        const QString name = value.section('=', 0, 0);
        const auto* const field = row.field(name);
        if (!field)
            throw misunderstood(value);
        compareValue(column + (' ' + name), value.section('=', 1), field->value());
    }
}

void CaseTable::compareValue(const QString& column, const QString& expected, const QVariant& found)
{
    const bool isNumber = found.typeId() == QMetaType::Double;
    if (isNumber ? expected.toDouble() != found.toDouble() : expected != found.toString())
        differences_ << QStringLiteral("row %1 (%2), %3: expected %4, found %5")
                            .arg(row_)
                            .arg(cell("CASE"), column, expected,
                                 isNumber ? QString::number(found.toDouble(), 'f', 2) : found.toString());
}

} // namespace

QStringList differencesIn(const QString& file)
{
    return CaseTable(file).differences();
}
