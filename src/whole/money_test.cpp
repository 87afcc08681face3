// The money agrees everywhere, to the cent: in a run, its returns, its orders, the banks' lists and the banks' files.
#include "libs/session/values.h"
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "office.h"
#include "platform/report/run.h"
#include "virmani/ebank.h"
#include "virmani/speczabanke.h"
#include "virmani/vir_budzeta.h"
#include "virmani/vir_zarade.h"
#include <gtest/gtest.h>
#include <QRegularExpression>

namespace
{

qint64 inPara(double iznos)
{
    return qRound64(iznos * 100);
}

template <class Type, class Amount> qint64 sumInRun(const LD200& run, Amount amountOf)
{
    Open<Type> lines(values().data);
    qint64 sum = 0;
    for (auto& line : lines.rows())
        if (line.godina == run.godina && line.mesec == run.mesec && line.brdok == run.brdok)
            sum += inPara(std::invoke(amountOf, line));
    return sum;
}

/// Of the amounts that the pattern finds, which have two decimals with or without a point.
qint64 sumInText(const QString& text, const QString& pattern)
{
    qint64 sum = 0;
    for (const auto& found : QRegularExpression(pattern, QRegularExpression::MultilineOption).globalMatch(text))
        sum += found.captured(1).remove('.').remove(',').toLongLong();
    return sum;
}

qint64 sumOnPaper(const LD200& run, Speczabanke::Racuni racuni, const QString& layout)
{
    Speczabanke payouts(values().data, run, racuni);
    report::Data rows = payouts.report();
    const report::Document paper = report::run(layout, rows);
    qint64 sum = 0;
    for (int page = 0; page < paper.pageCount(); ++page)
        sum += sumInText(paper.text(page), R"(^([\d,.]+)\nUKUPNO)");
    return sum;
}

/// The orders come to this sum, and so do the lines and the totals of every bank's file.
void expectPaid(Nalozi&& orders, qint64 sum)
{
    EXPECT_GT(sum, 0);
    EXPECT_EQ(inPara(zbirNaloga(orders).iznos), sum);
    const QString totals = R"(^.{63}(\d{15}).{101}9\r)";
    const QStringList ofTreasury{R"(^.{133}(\d{15}).{31}1\r)", totals};
    const QMap<QString, QStringList> places{{"1", {"<trnamt>(.*)<"}},
                                            {"2", {R"(^.{136}(\d{13}).{33}\r)", totals}},
                                            {"3", ofTreasury},
                                            {"5", ofTreasury},
                                            {"6", {R"(^.{171}(\d{13}).{33}\r)", totals}},
                                            {"7", {"<Iznos>(.*)<"}},
                                            {"8", {R"("Amount": (.*),)"}}};
    for (const EBank& program : eBanks()) {
        const QString file = QString::fromLatin1(program.write(orders, {}));
        for (const QString& place : places.value(program.code, {"unknown"}))
            EXPECT_EQ(sumInText(file, place), sum) << program.code;
    }
}

/// The state pays a part of the employer's pension contribution, and the first worker has a relief that takes him
/// into a return of his own.
void subsidise(const Folder& data, const LD200& run)
{
    Open<KAD420> levy(data);
    for (auto& row : levy.range("Z01"))
        if (row.sifdop == "05") {
            row.prc_subv = 65;
            row.store();
        }
    Open<LD210> line(data);
    line.find(run.ok, run.godina, run.mesec, run.brdok);
    line.sifplac = "101080";
    line.ola = "08";
    line.store();
}

/// The portal asks for what a return declares.
void answerReturns(const Folder& data, const LD200& run)
{
    Open<PPPPD10> headers(data);
    Open<PPPPD20> lines(data);
    headers.setOrder(headers.ppppd12);
    headers.setRange(run.ok, run.godina, run.mesec, run.brdok);
    EXPECT_EQ(headers.count(), 2);
    for (auto& header : headers.rows()) {
        sumReturn(header, lines);
        header.bop_iznos = header.akporez + header.akpio + header.akzdr + header.aknzp + header.akben;
        header.store();
    }
}

} // namespace

TEST(Money, AgreesEverywhereInAMonthWithAnAdvanceSickLeaveASubsidyAndLoans)
{
    const Office office;
    const Folder data = office.data();
    Open<LD200> runs(data);
    qint64 leviesOfMonth = 0;
    for (auto& run : runs.range("01", 2026, "12")) {
        SCOPED_TRACE(qPrintable(run.naziv));
        subsidise(data, run);
        ASSERT_EQ(rekalkulacija(data, run), QStringList());
        form_ppppd(data, run);
        answerReturns(data, run);

        const qint64 levies = sumInRun<LD230>(run, &LD230::zaplacanje);
        leviesOfMonth += levies;
        const auto declared = [](auto& line) { return line.porez + line.pio + line.zdravstvo + line.nezap; };
        EXPECT_EQ(sumInRun<PPPPD20>(run, declared), levies);
        expectPaid(Vir_por_i_dop(data, run), levies);

        const qint64 payouts = sumInRun<LD250>(run, &LD250::iznos);
        expectPaid(Vir_banke_1(data, run), payouts);
        EXPECT_EQ(sumOnPaper(run, Speczabanke::redovni, "speczabanke") +
                      sumOnPaper(run, Speczabanke::posebni, "speczabanke2"),
                  payouts);

        const qint64 deductions = sumInRun<LD210>(run, &LD210::obustave);
        expectPaid(Vir_budzeta(data, run, Budzet()).orders.again(), levies + payouts + deductions);
        if (run.isAdvance())
            continue;
        expectPaid(Vir_obustave(data, run), deductions);
        EXPECT_EQ(sumInRun<LD230>(run, [](auto& line) { return line.iznos - line.subvencija; }), leviesOfMonth);

        // The month is what its name says.
        EXPECT_GT(sumInRun<LD210>(run, &LD210::akontacija), 0);
        EXPECT_GT(sumInRun<LD220>(run, &LD220::sati), 0);
        EXPECT_GT(sumInRun<LD230>(run, &LD230::subvencija), 0);
        EXPECT_GT(sumInRun<LD240>(run, [](auto& line) { return line.vob == "KRE" ? double(line.iznos) : 0; }), 0);
    }
    EXPECT_GT(leviesOfMonth, 0);
}
