// The deduction record: its totals, its message, and the service's list of the documents behind it.
#include "analitika.h"
#include "einvoice/evidencije/evidencija_reda.h"
#include "platform/text/error_for_user.h"
#include "preth_pdv.h"
#include <gtest/gtest.h>
#include <QSet>

static void putAmounts(ERN540& row, const QList<std::pair<QString, double>>& amounts)
{
    for (const auto& [field, amount] : amounts)
        row.field(field)->set(amount);
}

TEST(DeductionRecord, EveryAmountOfTheRowHasOnePlaceInTheMessage)
{
    const ERN540 row;
    QSet<QString> ofRow, named, paths;
    for (const Field* field : row.fields())
        if (field->decimals() == 2)
            ofRow += QString(field->name()).toLower();
    QStringList reduction;
    for (const auto& [path, field, isSent] : poljaPrethPdv()) {
        named += field;
        paths += path;
        if (isSent &&
            path.startsWith("TurnoverAsRecipient/DecreaseOfPrepayment/PrepaymentForTurnoverAtRateOf10Percent/"))
            reduction += path.section('/', -1) + ' ' + field;
    }
    EXPECT_EQ(named, ofRow);
    EXPECT_EQ(paths.size(), ofRow.size());
    EXPECT_EQ(reduction,
              (QStringList{"InternalInvoiceForeigner_Base osn_nt_261", "InternalInvoiceVatPayer_Base osn_nt_262",
                           "Total_Base osn_nt_263", "ReductionOfDeductibleVat_Vat pdv_nt_264"}));
}

TEST(DeductionRecord, IsRecalculated)
{
    ERN540 row;
    putAmounts(row, {{"osn_vt_111", 100},
                     {"osn_vt_112", 200},
                     {"osn_vt_113", 300},
                     {"pdv_vt_111", 20},
                     {"pdv_vt_112", 40},
                     {"pdv_vt_113", 60},
                     {"pdvvt115no", 10},
                     {"pdv_nt_161", 1},
                     {"pdv_nt_164", 2},
                     {"pdv_nt_241", 3},
                     {"pdv_nt_242", 4},
                     {"pdvnt244no", 9},
                     {"pdv_vt_31", 5},
                     {"pdv_nt_31", 6},
                     {"pdv_nt_32", 4},
                     {"pdv_42", 8}});
    PuniPrethPdv_Rekalkulacija(row);
    const std::pair<const char*, double> totals[] = {
        {"osn_vt_114", 600}, {"pdv_vt_114", 120}, {"pdv_vt_115", 110}, {"pdv_nt_115", 0}, {"pdv_nt_165", 3},
        {"pdv_nt_243", 7},   {"pdv_nt_244", -2},  {"pdv_33", 11},      {"pdv_34", 4},     {"pdv_42", 8}};
    for (const auto& [field, amount] : totals)
        EXPECT_EQ(row.field(field)->value().toDouble(), amount) << field;
}

TEST(DeductionRecord, HasItsIdAndPeriod)
{
    ERN540 row;
    row.br_prijave = " 7/25";
    const auto recordOf = [&](std::optional<int> period) {
        return evidencijaPrethodnog(PripremiPrethPdvPrijavu(row, period));
    };
    const Evidencija march = recordOf(3);
    EXPECT_EQ(march["VatDeductionRecordNumber"], "7/25");
    EXPECT_FALSE(march["Id"].isValid());
    EXPECT_EQ(march["VatPeriodRange"], 1);
    row.ern_dok_id = 123'456'789'012;
    const Evidencija quarter = recordOf(14);
    EXPECT_EQ(quarter.id(), 123'456'789'012);
    EXPECT_EQ(quarter.period(), 14);
    EXPECT_EQ(quarter["VatPeriodRange"], 4);
    EXPECT_FALSE(recordOf({})["VatPeriodRange"].isValid());
}

TEST(DeductionRecord, LosesWhatTheServiceFillsIn)
{
    ERN540 row;
    putAmounts(row, {{"osn_vt_111", 100},
                     {"pdv_vt_111", 20},
                     {"osn_vt_112", 50},
                     {"pdv_vt_112", 10},
                     {"pdvvt115no", 2},
                     {"osn_vt_141", 30},
                     {"osn_vt_221", 70},
                     {"pdv_vt_221", 14},
                     {"pdvvt224no", 3},
                     {"osn_vt_241", 40},
                     {"pdv_vt_241", 8},
                     {"pdvvt244no", 1},
                     {"pdv_vt_31", 5},
                     {"pdv_vt_32", 4},
                     {"iznos_525", 6}});
    PuniPrethPdv_Rekalkulacija(row);
    auto prijava = PripremiPrethPdvPrijavu(row, 3);
    PuniPrethPdv_Ukloni_Sis_Polja(prijava);
    QStringList sent;
    for (const auto& [path, field, isSent] : poljaPrethPdv())
        if (isSent && prijava.iznosi[path] != 0)
            sent += QString("%1=%2").arg(field).arg(prijava.iznosi[path]);
    EXPECT_EQ(sent.join(' '), "osn_vt_112=50 pdv_vt_112=10 osn_vt_114=50 pdv_vt_114=10 pdv_vt_115=8 osn_vt_141=30 "
                              "osn_vt_145=30 pdv_vt_224=-3 pdv_vt_244=7 pdv_vt_32=4 pdv_34=4 iznos_525=6");
}

TEST(InputVatAnalytics, IsReadLineByLine)
{
    const QString titles = "Pozicija u okviru Evidencije prethodnog poreza,Broj\r\n";
    EXPECT_TRUE(jeAnalitikaPdv(titles));
    EXPECT_FALSE(jeAnalitikaPdv(titles.toUpper()));
    Work<ANALITIKA_PDV> rows;
    EXPECT_FALSE(PrethPdv_CsvToDbf(titles, rows));

    EXPECT_TRUE(PrethPdv_CsvToDbf(titles +
                                      "1.1, F-9 ,123456789012,СЕФ,Odobren,100000090,05.03.2025.,5.3.2025,-10.5,,7x,1\r"
                                      "1.2,B,2,,,,2025-03-05,,0,0,0,2,\n\n1.3,A,3,,,,,,0,0,0,3\n",
                                  rows));
    EXPECT_THROW(PrethPdv_CsvToDbf(titles + "1.4,C,4,,,,,,0,0,0,4\n1.5,D,5,,,,,,0,0,0", rows), ErrorForUser);
    QStringList read;
    for (const auto& row : rows.rows())
        read += row.csv_brdok + QDate(row.csv_datdok).toString(" d.M.") + QString(" %1").arg(double(row.csv_pdv10));
    EXPECT_EQ(read, (QStringList{"F-9 5.3. 1", "B 2", "A 3", "C 4"}));
    rows.first();
    EXPECT_TRUE(rows.csv_datobr == rows.csv_datdok);
    EXPECT_EQ(QString(rows.csv_izvor), "SEF");
    EXPECT_EQ(double(rows.csv_dok_id), 123'456'789'012);
    EXPECT_EQ(double(rows.csv_osn20), -10.5);
    EXPECT_EQ(double(rows.csv_osn10), 7);
}
