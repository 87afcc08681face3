// The list of orders and the dialogs, by their keys.
#include "libs/forms/form_name.h"
#include "libs/report/preview.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "schema/exchange_rates.h"
#include "testing/in_folder.h"
#include "testing/restricted_user.h"
#include "testing/test_user.h"
#include "virmani/test_run.h"
#include "virmani/vir_zarade.h"
#include <QApplication>
#include <QLineEdit>

using L = QStringList;

struct OrderForms : PaidRun {
    OrderForms()
    {
        QFile::link(SOURCE_FOLDER "/install/layouts", "layouts");
        data.make<LD800>();
        values().data = data;
        fill(values(), "zok=01 zposlgodina=2014");
        user.looks = [this](QWidget& window) {
            auto* preview = dynamic_cast<Preview*>(&window);
            if (preview) {
                printed << preview->document().title().toLower();
                paper = preview->document().text(0);
                preview->accept();
            }
            return !preview;
        };
    }

    void setFirm(const QString& values)
    {
        Open<F130> firm(data);
        firm.first();
        fill(firm, values);
        firm.store();
    }
    static L written() { return QDir().entryList(QDir::Files); }

    const InFolder here{data.temporary.path()};
    TestUser user;
    L printed;
    QString paper; ///< the last one's first page
};

TEST_F(OrderForms, TheListActsOnTheSelectedOrdersOfItsFirm)
{
    add<VIRMANI>(data, {"iznos=1 status=1", "ok=01 iznos=2 status=1 tr2=160-1-73 sifpl=249", "ok=01 iznos=3",
                        "ok=01 iznos=4 tr2=160-1-73 sifpl=249", "ok=02 iznos=5 status=1"});
    L totals;
    const auto readTotals = [&] {
        for (auto* shown : QApplication::activeModalWidget()->findChildren<QLineEdit*>())
            totals << shown->text();
    };
    user.does(readTotals)
        .types("<Down><F10>2<F12>")
        .does(readTotals)
        .types("<F10>4090614<Enter><Down><F12><F10>7<F10>5")
        .says(0)
        .types("<Esc>");
    openForm("virmani");
    EXPECT_EQ(totals, (L{"1", "2.00", "2", "6.00"}));
    EXPECT_EQ(printed, L{"virmani_spisak"});
    EXPECT_EQ(stored("iznos status datum"), (L{"1|true|", "3|false|", "4|false|2014-06-09", "5|true|"}));
}

TEST_F(OrderForms, WhoMayOnlyLookDoesNotChooseWhatIsPaid)
{
    const RestrictedUser ana;
    ana.mayDo("VIRMANI", bitOf(akcijaPregled));
    add<VIRMANI>(data, {"ok=01 status=1"});
    user.types("<F12><F10>3<F10>8<Esc>");
    openForm("virmani");
    EXPECT_EQ(user.read, L(3, "Nemate pravo pristupa!"));
    EXPECT_EQ(stored("status"), L{"true"});
}

TEST_F(OrderForms, EnteredOrdersBelongToNoRunAndLongNamesStayWhole)
{
    const QByteArray name(50, 'x');
    add<VIRMANI>(data, {("ok=01 primalac1=" + name).constData()});
    const QString toAccount = QString("<Enter>").repeated(17);
    user.types("<Enter>" + toAccount + "205-1-85<Enter><Enter><Enter><Ins>" + toAccount + "105-1-26<PgDown><Esc>");
    openForm("virmani");
    EXPECT_EQ(stored("ok godina primalac1 banka"), (L{"01|0|" + name + "|205", "01|0||105"}));
}

TEST_F(OrderForms, AnEnteredOrderTellsTheBankWhoPaysWhenAndWhy)
{
    setFirm("ebank=7");
    add<VIRMANI>(data, {"ok=01 status=1 sifpl=226 tr2=160-1-73 iznos=1"}); // from a time when nothing was proposed
    const auto next = [](int boxes) { return QString("<Enter>").repeated(boxes); };
    user.types("<Ins>" + next(13) + "2<Enter>" + next(3) + "105-1-26<PgDown><Ctrl+End><F12><F10>8").says(1);
    user.types("<Enter>" + next(11) + "249<PgDown><F10>8<Esc>").says(0).says(0);
    openForm("virmani");
    EXPECT_EQ(user.read.filter("nema sifru placanja").size(), 1);
    ASSERT_EQ(written().size(), 1);
    const QString file = QString::fromUtf8(files::load(written()[0], 9999));
    for (const QString& said :
         {QString("<NazivNalogodavca>Celik<"), QString("<MestoNalogodavca>Nis<"),
          QString("<RacunNalogodavca>160000000000012374<"), QDate::currentDate().toString("'<DatumValute>'dd.MM.yyyy")})
        EXPECT_EQ(file.count(said), 2) << qPrintable(said);
    EXPECT_TRUE(file.contains("<SifraPlacanja>249<"));
}

TEST_F(OrderForms, AnExportGoesOnWithCorrectedAccountsAndTakesEachOrderOnce)
{
    add<VIRMANI>(data, {"ok=01 status=1 sifpl=249 tr2=160-1-73 iznos=1000", "ok=01 tr2=1",
                        "ok=01 status=1 sifpl=249 tr2=160-1-00 iznos=2"});
    user.types("<F10>8<Enter>" + QString("<Enter>").repeated(17) + "105-1-26<PgDown><Esc><F10>8<Esc>");
    user.says(0).says(0).says(0);
    openForm("virmani");
    EXPECT_EQ(stored("tr2 status"), (L{"160-1-73|false", "1|false", "105-1-26|false"}));
    ASSERT_EQ(written().size(), 1);
    EXPECT_EQ(user.read.mid(1),
              (L{"Izvoz virmana u eBanking ? \n" + written()[0] + "\nBroj naloga: 2\nUkupan iznos: 1,002.00",
                 "Napravljeno je ukupno:    2 naloga\nu datoteci:" + QDir().absoluteFilePath(written()[0]),
                 "Nijedan nalog nije ukljucen. Ukljucite one koje treba platiti (F12)!"}));
    const QByteArray file = files::load(written()[0], 9999);
    EXPECT_TRUE(file.startsWith("160000000000012374")) << "as the firm's card has it now";
    EXPECT_TRUE(file.contains("105000000000000126"));
}

TEST_F(OrderForms, AnOrderThatHasGoneIsSelectedOnlyByItself)
{
    add<VIRMANI>(data, {"ok=01 status=1 tr2=160-1-73 tr1=1 sifpl=221 iznos=5"});
    Vir_banke_1(data, run);
    const auto does = [this](const char* keys) {
        user.types(keys).says(0).types("<Esc>");
        openForm("virmani");
        return stored("status").join(' ');
    };
    EXPECT_EQ(does("<F10>8"), "false false false");
    EXPECT_EQ(does("<F10>2"), "false false false");
    EXPECT_EQ(does("<F12><Down><F12>"), "true true false");
    EXPECT_EQ(does("<F10>3<F10>2"), "true false false") << "an entered one is then to go again";
}

TEST_F(OrderForms, AnExportThatFailsSaysWhy)
{
    add<VIRMANI>(data, {"ok=01 status=1 sifpl=249 tr2=160-1-73"});
    for (const auto& [firm, message] : {std::pair{"ebank=", "Nije izabran program"},
                                        {"ebank=4", "Izabrani program nije dobar"},
                                        {"ebank=8 dir_virman=C:\\nema", "GRESKA !!! Pokusaj izvoza"},
                                        {"dir_virman= ziroracun=", "Firma nema tekuci racun"}}) {
        setFirm(firm);
        user.types("<F10>8<Esc>").says(0);
        openForm("virmani");
        EXPECT_TRUE(user.read.last().startsWith(message)) << firm;
    }
    EXPECT_EQ(written(), L{});
}

TEST_F(OrderForms, OneOkWritesAFileForEachKindThatHasOrders)
{
    files::save("01_2014_05_3_Por_I_Dop.txt", "old");
    user.types(QString("<Enter>").repeated(5) + "<Right><Enter>100<Enter>");
    for (int box = 0; box < 5; ++box)
        user.says(0);
    EXPECT_TRUE(openForm("virmani_ebanking"));
    EXPECT_EQ(written(),
              (L{"01_2014_05_3_Isplata_TR.txt", "01_2014_05_3_Por_I_Dop.txt", "01_2014_05_3_Por_I_Dop_2.txt"}));
    EXPECT_EQ(files::load("01_2014_05_3_Isplata_TR.txt", 9999).mid(182 + 63, 20), "00000000007003000002");
    EXPECT_EQ(files::load("01_2014_05_3_Por_I_Dop.txt", 9999), "old");
}

TEST_F(OrderForms, InTheMonthOfAnUpdateTheUserSaysWhatWasPaidBefore)
{
    add<PLACANJA>(data, {"dat_new=2014-06-01T08:00:00"});
    fill(run, "dat_new=2014-05-31T08:00:00");
    run.store();
    QString said;
    const auto exports = [&](std::initializer_list<int> answers) {
        user.types(QString("<Enter>").repeated(6));
        for (const int button : answers)
            user.says(button);
        openForm("virmani_ebanking");
        said = user.read.last();
        return std::exchange(user.read, {}).filter(QRegularExpression("Proverite u banci|ponovo"));
    };
    enum { da, ne };
    enum { posalji, vecPlaceno };
    const L asked = exports({da});
    ASSERT_EQ(asked.size(), 2);
    EXPECT_TRUE(asked[0].startsWith("Porez i doprinosi, obracun 01 05/2014-3\nBroj naloga: 1\nUkupan iznos: 300.33"));
    EXPECT_TRUE(asked[1].startsWith("Plate, ")) << qPrintable(asked[1]);
    EXPECT_EQ(written(), L{}) << "ENTER decides nothing";

    EXPECT_EQ(exports({da, posalji, da, da, vecPlaceno}), asked);
    EXPECT_EQ(written(), L{"01_2014_05_3_Por_I_Dop.txt"});
    const L known = exports({da, ne});
    ASSERT_EQ(known.size(), 2);
    EXPECT_TRUE(known[0].contains("01_2014_05_3_Por_I_Dop.txt")) << qPrintable(known[0]);
    EXPECT_TRUE(known[1].contains("800.30  placeno bez datoteke")) << qPrintable(known[1]);
    EXPECT_TRUE(said.startsWith("Nijedan nalog nije ostao")) << qPrintable(said);
}

TEST_F(OrderForms, WhetherTheTaxOfAnAmendedReturnWasPaidIsAskedOnce)
{
    Nalozi sent = Vir_por_i_dop(data, run);
    snimiNaloge(data, sent, {{"porez.txt", "x"}});
    Open<PPPPD10> header(data);
    ASSERT_TRUE(header.find("01", 2));
    fill(header, "oznaka_pu=41 akporez=300.33");
    header.store();
    addToRun<PPPPD10>({"brojpu=3 oznaka_pu=42 izm_id=41 akporez=310.33 bop_prima=Uprava bop_tr2=840 bop_iznos=10"});
    user.types("<F12><F10>8<Esc>");
    openForm("virmani");
    EXPECT_EQ(std::exchange(user.read, {}).filter("je izmenjena").size(), 0) << "a file has paid it";
    Open<PLACANJA> fact(data);
    fact.last();
    fact.erase();

    enum { placenJe, nije, neSada };
    const auto prints = [&](std::initializer_list<int> answers) {
        for (const int button : answers)
            user.says(button);
        user.types("<Alt+E><Esc>");
        openForm("pl_vir_pd");
        EXPECT_EQ(std::exchange(user.read, {}).filter("Prijava br. 2 (ID 41) je izmenjena").size(), answers.size());
        return stored("iznos status");
    };
    EXPECT_EQ(prints({neSada}), (L{"10|true", "300.33|false"}));
    EXPECT_EQ(prints({placenJe}), (L{"10|true", "300.33|false"}));
    EXPECT_FALSE(paper.contains("300.33")) << "or he pays it again by that paper";
    EXPECT_EQ(prints({}), L{"10|true"});
    fact.last();
    fact.erase();
    EXPECT_EQ(prints({nije}), (L{"10|true", "300.33|true"}));
    EXPECT_TRUE(paper.contains("300.33"));
    EXPECT_EQ(prints({}), (L{"10|true", "300.33|true"}));
}

TEST_F(OrderForms, OwnersPayWithOneRunOfTheMonth)
{
    addToRun<LD200>({"brdok=4 dok=K fond=1"});
    add<VLA120>(data, {"ok=01 sifra=1 iznos1=23400 tr1=840-4848-37"});
    const QString enter = QString("<Enter>").repeated(6);
    for (const auto& [keys, questions] : {std::pair{enter, 0}, {"<Up>" + enter, 1}}) {
        user.types(keys);
        openForm("virmani_ebanking");
        EXPECT_EQ(std::exchange(user.read, {}).filter("Po_Resenju").size(), questions);
    }
}

TEST_F(OrderForms, WithoutThePortalsAnswerNoAccountIsBlamed)
{
    addToRun<LD200>({"brdok=4 dok=K"});
    add<LD230>(data, {"ok=01 godina=2014 mesec=05 brdok=4 sifra=1 sifdop=01 zaplacanje=7"});
    for (const auto& [form, dates] :
         {std::pair{"virmani_ebanking", ""}, {"virmani_ebanking_bu", "09062014<Enter><Enter>09062014<Enter><Esc>"}}) {
        user.types(QString("<Enter>").repeated(6) + dates);
        openForm(form);
        EXPECT_EQ(user.read.filter("Prijava poreza nema podatke za placanje").size(), 1) << form;
        EXPECT_EQ(std::exchange(user.read, {}).filter("losim").size(), 0);
        EXPECT_EQ(written(), L{}) << form;
    }
}

TEST_F(OrderForms, NothingIsPrintedWhileAnOldOrderIsBeingChanged)
{
    user.types("<Right><Enter>100<Up><Left><Right><Alt+E><Esc>"); // the amount is forgotten on the way
    openForm("pl_vir_banke_1");
    EXPECT_EQ(stored("iznos"), (L{"300.3", "500"}));

    Open<VIRMANI> edited(data);
    ASSERT_TRUE(edited.first() && edited.lock());
    user.types("<Alt+E><Esc>");
    openForm("pl_vir_pd");
    EXPECT_EQ(printed, L{"virman"});
    EXPECT_EQ(user.read.size(), 1);
}

TEST_F(OrderForms, AFirmWithoutRunsLosesNoOrder)
{
    add<VIRMANI>(data, {"ok=02 iznos=1"});
    values().zok = "02";
    for (const char* form : {"pl_vir_pd", "pl_vir_prevoz", "virmani_ebanking", "virmani_ebanking_prevoz_bu"}) {
        user.types("<Alt+E>" + QString("<Enter>").repeated(10) + "<Esc>");
        openForm(form);
    }
    EXPECT_EQ(stored("iznos"), L{"1"});
    EXPECT_EQ(printed + user.read, L{});
}

TEST_F(OrderForms, CommutingRunsArePrintedAndExported)
{
    addToRun<LD830>({"ovp=110 brojpu=1"});
    addToRun<LD840>({"ovp=110 sifra=1 zaisplatu=300"});
    add<KAD510>(data, {"ok=01 sifra=1 tr=105-1-26"});
    user.types("<Alt+E><Alt+E><Esc>").says(1).says(0);
    openForm("pl_vir_prevoz");
    EXPECT_EQ(user.read, L(2, "Prevoz se placa na neaktivan racun. Unesite radniku aktivan (Kadrovi, Tek.racuni)!\n"
                              "Đura Ilić: 105-1-26\n\nDa ipak nastavim?"));
    user.types("<Enter>09062014<Enter>").says(0).says(0).says(0).says(0);
    openForm("virmani_ebanking_prevoz");
    EXPECT_EQ(printed, L{"virman"});
    EXPECT_EQ(written(), L{"01_2014_05_3_Isplata_PREVOZA.txt"});
    EXPECT_EQ(stored("datum konto"), L{"2014-06-09|"});
}

TEST_F(OrderForms, ABankWithoutItsOwnAccountIsNamedOnEveryRoad)
{
    add<KAD290>(data, {"sifbank=205 naziv=Nova"});
    addToRun<LD250>({"sifra=2 sifbank=205 tr=205-1-85 iznos=1"});
    const QString enter = "<Enter>";
    for (const auto& [form, keys] :
         {std::pair{"pl_vir_banke_1", QString("<Alt+E><Esc>")},
          {"virmani_ebanking", enter.repeated(6) + "<Esc>"},
          {"virmani_ebanking_bu", enter.repeated(6) + "09062014<Enter><Enter>09062014<Enter><Esc>"}}) {
        user.types(keys);
        openForm(form);
        EXPECT_EQ(std::exchange(user.read, {}).filter("u sifarniku Banke.\nNova").size(), 1) << form;
    }
}

TEST_F(OrderForms, WhoseStandingDeductionsWereNeverFormedIsNamed)
{
    data.make<LD210, KURS110>();
    addToRun<LD210>({"sifra=1", "sifra=2"});
    add<KRE240>(data, {"ok=01 sifra=1 vob=OBF kreditor=1 rata=600", "ok=01 sifra=2 vob=OBF kreditor=1 rata=600"});
    addToRun<LD240>({"sifra=2 vob=OBF iznos=500 user_new=ANA dat_new=2014-06-01T08:00:00"});
    const auto said = [this] {
        user.types("<Alt+E><Esc>");
        openForm("pl_vir_banke_1");
        return std::exchange(user.read, {}).filter("Stalne obustave");
    };
    EXPECT_EQ(said(), L{"Stalne obustave nisu oduzete od ove isplate. Formirajte obustave obracuna pre virmana!\n"
                        "1 Đura Ilić\n\nDa ipak nastavim?"});
    addToRun<LD240>({"sifra=3 vob=OBF iznos=600"});
    EXPECT_EQ(said(), L{}) << "they were formed, and his was deleted";
}

TEST_F(OrderForms, AnOtherIncomesTaxIsPaidOnceThePortalHasAnswered)
{
    add<VIRMANI>(data, {"ok=01 iznos=1"});
    add<PPPPD10>(
        data, {"ok=01 brojpu=3 godina=2014 mesec=05 ovp=601 bop_prima=Uprava bop_tr2=840 bop_pbr2=UGOVOR bop_iznos=40",
               "ok=01 brojpu=4 godina=2014 mesec=05 ovp=601", "ok=01 brojpu=5 bop_prima=Uprava"});
    user.types("<Alt+E><Up><Alt+E><Alt+E><Esc>");
    openForm("pl_vir_prihodi");
    EXPECT_EQ(user.read.filter("Prvo unesite").size(), 1);
    EXPECT_EQ(printed, L(2, "virman")) << "the list stays where he is";
    EXPECT_EQ(stored("pbr2 iznos"), (L{"|1", "UGOVOR|40"}));
}

TEST_F(OrderForms, BatchesAreReportedOnlyWhenTheyAreWritten)
{
    add<LD800>(data, {"ok=01 funkcija=911 izvor=04"});
    const QString batch = QString("<Enter>").repeated(5) + "15<Enter>";
    user.types(batch + "<Enter><Enter><Enter><Esc>"); // the treasury cannot read a batch without dates
    openForm("virmani_ebanking_bu");
    EXPECT_EQ(std::exchange(user.read, {}), L{"Unesite datum placanja!"});
    const QString keys = batch + "09062014<Enter>1<Enter>08062014<Enter>";
    setFirm("dir_virman=nema");
    user.types(keys + "<Esc>");
    EXPECT_FALSE(openForm("virmani_ebanking_bu"));
    EXPECT_EQ(user.read.first(), "Razlika:   -300.33");
    EXPECT_EQ(printed + user.read.filter("Napravljena"), L{});

    setFirm("dir_virman=");
    user.types(keys);
    openForm("virmani_ebanking_bu");
    const QString end = QDate::currentDate().toString("yyyyMMdd") + "_000015_01.xml";
    EXPECT_EQ(written(), (L{"12345_BE_COM_" + end, "12345_BE_PAY_" + end}));
    EXPECT_EQ(printed, (L{"xml_pay", "xml_com"}));
    EXPECT_EQ(stored("funkcija program izvor status").first(), "911|1202|04|false");

    addToRun<LD250>({"sifra=3 sifbank=160 tr=160-4-64 iznos=40"});
    user.types(keys + "<Esc>");
    openForm("virmani_ebanking_bu");
    EXPECT_TRUE(user.read.last().startsWith("Ova datoteka vec placa druge"))
        << "the first batch with this number stays";
    user.types(keys).says(0).says(0).says(0).says(0); // "Razlika", and he wants it all once more
    openForm("virmani_ebanking_bu");
    EXPECT_TRUE(files::load("12345_BE_PAY_" + end, 9999).contains("<BATCH_AMOUNT>840.30<"));
}

TEST_F(OrderForms, TheSpecificationWritesItsSheetsOnRequest)
{
    user.types("<Alt+E><Shift+Backtab><Space><Alt+E><Esc>");
    openForm("pl_speczabanke");
    EXPECT_EQ(printed, L(2, "speczabanke"));
    EXPECT_EQ(user.read, (L{QDir().absoluteFilePath("Spiskovi/01/2014/05/3"), "Broj formiranih EXCEL tabela= 1"}));
}
