// Payouts that are corrected after filing, by any road: the portal, the returns here and the certificates agree.
#include "obracuni/podnete_prijave.h"
#include "obracuni/ppppd.h"
#include "obracuni/run.h"
#include "other_incomes/knjizenje_prihoda.h"
#include "other_incomes/prevoz.h"
#include "ppp_po.h"
#include "schema/other_incomes.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"
#include "testing/refusal.h"
#include "testing/rows.h"

namespace
{

using YearTables = EmptyTables<F130, VLA120, KAD100, KAD120, KAD250, KAD420, KAD430, KAD450, KAD610, KAD620, KAD710,
                               KAD920, LD200, LD210, LD220, LD230, LD240, LD250, LD290, LD830, LD840, LD910, LD920,
                               LD930, PLACANJA, PPPPD10, PPPPD20, PPPPD110, PPPPD120, VIRMANI>;

/// March 2025 of a firm: a run for A, B and C, who has a relief; commuting for A; a fee for somebody outside.
struct FiledMonth {
    const Folder data;
    const QString ok;
    Open<LD200> run{data};
    Open<LD210> pay{data};
    Open<LD830> commuting{data};
    Open<LD840> commuters{data};
    LD920 fee;
    Open<PPPPD10> header{data};
    Open<PPPPD20> line{data};
    std::map<QString, double> portal; ///< the gross that each valid return declares
    int lastId = 40;

    FiledMonth(const Folder& data, const QString& ok)
        : data(data)
        , ok(ok)
    {
        fee.open(incomesIn(data, Odnos::vanRadnog));
        for (AnyTable* ofFirm : std::initializer_list<AnyTable*>{&run, &pay, &commuting, &commuters, &fee, &header})
            ofFirm->setRange(ok);
        enter<F130>("pib=100000090");
        for (const char* worker : {"sifra=A jmbg=1", "sifra=B jmbg=2", "sifra=C jmbg=3"})
            enter<KAD120>(worker);
        enter<KAD920>("sifra=A jmbg=9");
        enterRun(1);
        enterCommuting();
        enterFee("601");
        file();
        openReturns();
    }
    void openReturns() ///< to be corrected
    {
        for (auto& filed : header.rows()) {
            filed.status = false;
            filed.store();
        }
    }

    template <class Type> void enter(const QString& values) { add<Type>(data, {("ok=" + ok + ' ' + values).toUtf8()}); }
    QString enterRun(int brdok)
    {
        const QString key = QString("godina=2025 mesec=03 brdok=%1 ").arg(brdok);
        enter<LD200>(key + "dok=K datdok=2025-04-05");
        for (const char* worker : {"sifra=A pu_bruto=100", "sifra=B pu_bruto=200", "sifra=C ola=08 pu_bruto=400"})
            enter<LD210>(key + worker);
        run.find(ok, 2025, "03", brdok);
        return form_ppppd(data, run);
    }
    QString enterCommuting()
    {
        enter<LD830>("ovp=110 godina=2025 mesec=03 brdok=1 dok=X datdok=2025-04-06");
        enter<LD840>("ovp=110 godina=2025 mesec=03 brdok=1 sifra=A osnovica=900 porez=100");
        commuting.last();
        return formirajPrijavuPrevoza(data, commuting);
    }
    QString enterFee(const char* ovp)
    {
        enter<LD930>("godina=2025 mesec=03 datum=2025-03-07 sifra=A prihod2=5000 porez=1 brdok=1");
        fee.last();
        return postFeeAs(ovp, "03");
    }
    QString postFeeAs(const char* ovp, const char* mesec)
    {
        fee.ovp = ovp;
        fee.mesec = mesec;
        fee.store();
        return *postIncome(data, fee, Odnos::vanRadnog);
    }
    QString change(const char* worker, const char* values)
    {
        pay.find(ok, 2025, "03", run.brdok, worker);
        fill(pay, values);
        pay.store();
        return form_ppppd(data, run);
    }

    /// The portal takes what it has not had yet, and gives each return the next identifier.
    void file()
    {
        for (auto& filed : header.rows()) {
            if (isFiled(filed))
                continue;
            EXPECT_EQ(portal.erase(filed.izm_id), filed.izm_id.isEmpty() ? 0u : 1u) << "only valid ones are amended";
            filed.oznaka_pu = QString::number(++lastId);
            filed.status = true;
            filed.store();
            for (const auto& declared : line.range(filed.ok, filed.brojpu))
                portal[filed.oznaka_pu] += declared.bruto;
        }
    }
    double certified()
    {
        PotvrdePPP potvrde;
        potvrde.preracunaj(data, ok, 2025);
        double sum = 0;
        for (const auto& person : potvrde.izvestaj.rows())
            sum += person.bruto;
        return sum;
    }
};

} // namespace

TEST(FiledReturns, AreAmendedByWhateverRoadTheirPayoutIsCorrected)
{
    using Month = FiledMonth;
    const struct {
        const char* road;
        QString (*correct)(Month&);
        QString valid; ///< at the portal, afterwards
        double gross;
        const char* told = "";
    } roads[] = {
        {"none", [](Month& m) { return form_ppppd(m.data, m.run); }, "41 42 43 44", 6700, "nova nije potrebna"},
        {"one of two returns", [](Month& m) { return m.change("A", "pu_bruto=101"); }, "42 43 44 45", 6701},
        {"twice before filing",
         [](Month& m) {
             m.change("A", "pu_bruto=101");
             return m.change("A", "pu_bruto=102");
         },
         "42 43 44 45", 6702},
        {"and back again",
         [](Month& m) {
             m.change("A", "pu_bruto=101");
             return m.change("A", "pu_bruto=100");
         },
         "41 42 43 44", 6700},
        {"relief given", [](Month& m) { return m.change("A", "ola=08"); }, "43 44 45 46", 6700},
        {"relief for the other",
         [](Month& m) {
             m.change("C", "ola=00");
             return m.change("A", "ola=08");
         },
         "43 44 45 46", 6700},
        {"relief taken away", [](Month& m) { return m.change("C", "ola=00"); }, "43 44 45 46", 6700,
         "(ID 42) vise nema"},
        {"run entered again",
         [](Month& m) {
             deleteRun(m.data, m.run);
             return m.enterRun(1);
         },
         "41 42 43 44", 6700},
        {"under another number, with other pay",
         [](Month& m) {
             deleteRun(m.data, m.run);
             m.enterRun(2);
             return m.change("C", "pu_bruto=500");
         },
         "41 43 44 45", 6800},
        {"amended, entered again under another number, and a new run under its own",
         [](Month& m) {
             m.change("A", "pu_bruto=101");
             m.file();
             m.openReturns();
             deleteRun(m.data, m.run);
             m.enterRun(2);
             m.file();
             return m.enterRun(1);
         },
         "42 43 44 46 47 48", 7400},
        {"commuting entered again, with a second line",
         [](Month& m) {
             brisiPrijavuPrevoza(m.data, m.commuting);
             m.commuting.erase();
             return m.enterCommuting();
         },
         "41 42 44 45", 7700},
        {"commuting that is not taxed after all",
         [](Month& m) {
             m.commuters.first();
             m.commuters.porez = 0;
             m.commuters.store();
             return formirajPrijavuPrevoza(m.data, m.commuting);
         },
         "41 42 44 45", 5700},
        {"fee of another kind and month",
         [](Month& m) {
             unpostIncome(m.data, m.fee);
             return m.postFeeAs("602", "04");
         },
         "41 42 43 45", 6700},
        {"fee entered again",
         [](Month& m) {
             unpostIncome(m.data, m.fee);
             m.fee.erase();
             return m.enterFee("602");
         },
         "41 42 43 45", 6700, "menja podnetu"},
        {"fee that becomes nothing",
         [](Month& m) {
             unpostIncome(m.data, m.fee);
             m.fee.porez = m.fee.prihod2 = 0;
             EXPECT_EQ(obstacleToPosting(m.fee, Odnos::vanRadnog), "");
             return m.postFeeAs("601", "03");
         },
         "41 42 43 45", 1700},
    };
    const YearTables data;
    tables::Change change(data.path + '/'); // one sync for all
    int firm = 10;
    for (const auto& [road, correct, valid, gross, told] : roads) {
        SCOPED_TRACE(road);
        Month month(data, QString::number(++firm));
        const QString outcome = correct(month);
        EXPECT_TRUE(outcome.contains(told)) << qPrintable(outcome);
        month.file();

        QStringList ids;
        double declared = 0;
        for (const auto& [id, sum] : month.portal) {
            ids << id;
            declared += sum;
        }
        EXPECT_EQ(ids.join(' '), valid);
        EXPECT_EQ(declared, gross);
        EXPECT_EQ(month.certified(), gross);
    }
}

TEST(FiledReturns, AreAmendedOnlyByTheirIdentifier)
{
    const YearTables data;
    FiledMonth month(data, "01");
    month.header.first();
    month.header.oznaka_pu = "";
    month.header.bop_prima = "Uprava";
    month.header.store();
    EXPECT_TRUE(refusalOf([&] { month.change("A", "pu_bruto=1"); }).contains("Upisite ID prijave"));
    EXPECT_EQ(month.header.count(), 4);
}

TEST(FiledReturns, OfADeletedAdvanceAreNamedWhenTheFinalRunDeclaresAll)
{
    const YearTables data;
    FiledMonth month(data, "01");
    month.run.first();
    month.run.dok = "A";
    month.run.store();
    for (auto& header : month.header.rows())
        if (header.brdok == 1 && header.ovp.isEmpty()) {
            header.dok = "A";
            header.store();
        }
    EXPECT_FALSE(month.enterRun(2).contains("i dalje vazi"));
    month.run.first();
    deleteRun(data, month.run);
    month.run.last();
    const QString told = month.change("A", "pu_bruto=300");
    EXPECT_TRUE(told.contains("i dalje vazi") && told.endsWith("(ID 41)\nPrijava br. 2 (ID 42)")) << qPrintable(told);
}
