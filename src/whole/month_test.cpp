// An accountant's month in a new installation, by keyboard alone: from the advance to the bank and the
// workers' mail.
// Each step presses real keys from the menu's command on, and looks at what they have stored.
#include "libs/forms/form_name.h"
#include "office.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include "platform/xml/reader.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/virmani.h"
#include "testing/on_screen.h"
#include "testing/servers/mail_server.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

/// October 2026, with 176 hours and no holiday. Of the four workers the first works overtime, the second is sick for a
/// week, the third repays a loan, and the fourth was promised a net.
class MonthByKeys : public testing::Test
{
protected:
    enum Payout { advance = 1, final };
    static constexpr double para = 0.0101;

    /// Gives what the boxes and waiting windows said.
    QStringList open(const char* form, const QString& keys, const Argument& argument = {})
    {
        user.types(keys + "<Esc>");
        openForm(form, argument);
        QStringList said = std::exchange(user.read, {});
        said.removeAll("");
        return said;
    }
    QStringList inNewestRun(const QString& keys) { return open("ld200", "<Ctrl+End>" + keys); }
    QStringList atWorker(int number, const QString& keys)
    {
        return inNewestRun("<Tab>" + QString("<Down>").repeated(number - 1) + keys + "<Esc>");
    }

    const LD200& runOf(Payout payout)
    {
        EXPECT_TRUE(runs.find(Sample::ok, 2026, "10", int(payout)));
        return runs;
    }
    const LD210& lineOf(int worker, Payout payout = final)
    {
        EXPECT_TRUE(lines.find(Sample::ok, 2026, "10", int(payout), workerCode(worker)));
        return lines;
    }
    double hourlyPay(int worker)
    {
        Open<KAD120> workers(office.data());
        workers.find(Sample::ok, workerCode(worker));
        return workers.iznosplate / 176;
    }
    /// Over both payouts.
    template <class Type> double total(Number Type::*field)
    {
        double sum = 0;
        Open<Type> rows(office.data());
        for (const auto& row : rows.rows())
            sum += row.*field;
        return sum;
    }

    void formRun()
    {
        user.says(0);
        const QStringList read = inNewestRun("<Alt+F>");
        EXPECT_EQ(read.size(), 2) << qPrintable(read.join('\n'));
        EXPECT_TRUE(read.value(0).startsWith("Zelite formiranje obracuna?\n\nObracun za 10.2026"));
    }

    void payAdvance()
    {
        open("ld200", "<Ins>4"
                      "10<Enter>20.10.2026<Enter>Akontacija<Enter><Enter><Enter><Enter>40<Enter>");
        formRun();
        EXPECT_NEAR(lineOf(1, advance).satnica, hourlyPay(1) * 0.4, para);
    }

    void openFinalRun()
    {
        open("ld200", "<Ins>1"
                      "10<Enter>05.11.2026<Enter>Zarada za oktobar<PgDown>");
        formRun();
        const double paid = lineOf(1, advance).isplata_tr;
        EXPECT_GT(paid, 0);
        EXPECT_EQ(lineOf(1).akontacija, paid);
    }

    void enterOvertime()
    {
        EXPECT_EQ(atWorker(1, "<Enter><Enter><Enter><Enter><Enter>10<PgDown>"), QStringList());
        EXPECT_NEAR(lineOf(1).izn_preko, 10 * hourlyPay(1), para);
        EXPECT_NEAR(lineOf(1).uv_preko, 10 * hourlyPay(1) * 0.26, para);
    }

    void enterSickWeek()
    {
        const QStringList read = atWorker(2, "<Enter>136<PgDown><Alt+N><Ins>202000<Enter>40<Enter>5<Enter><Esc>");
        EXPECT_EQ(read.size(), 1);
        EXPECT_EQ(read.filter("Prosek za odmor i bolovanje ne obuhvata"), read) << "in the first month here";
        EXPECT_NEAR(lineOf(2).naknade, 40 * hourlyPay(2) * 0.65, para);
        EXPECT_EQ(lineOf(2).cas_uk, 176);
        EXPECT_EQ(lineOf(2).brdana, 26);
    }

    void enterLoan()
    {
        open("kre220", "<Ins>1<Enter>Banka<PgDown>", "KRE");
        open("kre240",
             "<Ins>1<Enter>" + accountAt("160", 77) + "<Enter>K-1<Enter>Kredit<Enter>" + workerCode(3) +
                 "<Enter>15.09.2026<Enter>120.000,00<Enter>10.000,00<PgDown>",
             "KRE");
    }

    void formDeductions()
    {
        user.says(0);
        EXPECT_EQ(
            inNewestRun("<Alt+O>"),
            (QStringList{"Zelite formiranje OBUSTAVA?\n\nObracun za 10.2026, isplata br. 2", "Formiranje obustava!"}));
        EXPECT_EQ(lineOf(3).obustave, 10'000);
    }

    void bringToNet()
    {
        EXPECT_EQ(atWorker(4, "<Alt+Z>150.000,00<Enter>"), QStringList());
        EXPECT_NEAR(lineOf(4).neto, 150'000, para);
    }

    void formReturn()
    {
        user.says(0);
        EXPECT_EQ(inNewestRun("<Alt+S>").last(), "Prenos uspesno zavrsen");
    }

    void closeRun() { EXPECT_EQ(inNewestRun("<F12><Tab><Enter><Esc>"), QStringList{"Nije dozvoljeno!"}); }

    /// Each dinar of the month is paid once and declared once.
    void expectAllAddsUp()
    {
        const LD200& month = runOf(final);
        EXPECT_NEAR(total(&LD250::iznos) + total(&LD240::iznos), month.neto, 0.001);
        EXPECT_NEAR(total(&PPPPD20::bruto), month.uk_zarada, para);
        EXPECT_NEAR(total(&PPPPD20::porez), month.z_por, 0.001);
        EXPECT_NEAR(total(&PPPPD20::pio) + total(&PPPPD20::zdravstvo) + total(&PPPPD20::nezap),
                    month.z_dop + month.p_dop, 0.001);
        EXPECT_EQ(month.brojpu, 2);
    }

    template <class Type> double ofFinalRun(Number Type::*field)
    {
        double sum = 0;
        Open<Type> rows(office.data());
        for (const auto& row : rows.range(Sample::ok, 2026, "10", int(final)))
            sum += row.*field;
        return sum;
    }

    /// He follows the first worker's line back to both payouts.
    void reviewReturn()
    {
        user.types("<Ctrl+End><Tab><Alt+I><Down>").does([this] {
            EXPECT_NEAR(cellOnScreen("PU Bruto").remove(',').toDouble(), lineOf(1).pu_bruto, 0.001);
        });
        open("ppppd10", "<Esc><Esc>");
    }

    /// The portal wants to know more of the firm than its card has.
    void completeReturn()
    {
        EXPECT_EQ(open("ppppd10", "<Ctrl+End><Alt+S>"), QStringList{"Popuni telefon"});
        const QString toPhone = QString("<Down>").repeated(19);
        EXPECT_EQ(open("ppppd10", "<Ctrl+End><Enter>" + toPhone + "011 555<Enter><Enter>plate@primer.example<Enter>"),
                  QStringList());
    }

    /// Gives the tax and contributions that the portal reads from the file.
    double saveReturn()
    {
        const QString path = QDir().absoluteFilePath("prijava.xml");
        user.says(0).chooses(path);
        EXPECT_EQ(open("ppppd10", "<Ctrl+End><Alt+S>").last(), "Zavrseno snimanje");
        double sum = 0;
        for (const auto& line : xml::readFile(path)["DeklarisaniPrihodi"].all("PodaciOPrihodima"))
            for (const char* levy : {"Porez", "PIO", "ZDR", "NEZ"})
                sum += line[levy].number();
        EXPECT_NEAR(sum, ofFinalRun(&LD230::zaplacanje), 0.001);
        return sum;
    }

    void enterPaymentData(double iznos, const QString& reference, const QString& oznaka)
    {
        EXPECT_EQ(open("ppppd10", "<Ctrl+End><Alt+T>Porez i doprinosi<Enter>840-4848-37<Enter>97" + reference +
                                      "<Enter>254RSD" + QString::number(iznos, 'f', 2) +
                                      "<Enter><Enter>05.11.2026<Enter>" + oznaka + "<Enter>"),
                  QStringList());
    }

    /// A new installation knows the banks, but not the accounts to which their lists are paid.
    void enterAccountsOfBanks()
    {
        Open<KAD290> banks(office.data());
        Open<LD250> payouts(office.data());
        QString keys;
        for (const auto& bank : banks.rows()) {
            payouts.setFilter([&] { return payouts.sifbank == bank.sifbank; });
            if (payouts.first())
                keys += "<Enter><Enter><Enter>" + accountAt(bank.sifbank, 1) + "<Enter>";
            keys += "<Down>";
        }
        EXPECT_EQ(open("banke", keys), QStringList());
    }

    /// Where the export sends him when none is chosen.
    void chooseBankProgram()
    {
        user.types(QString("<Ctrl+Tab>").repeated(4) + "<Up>7<PgDown>"); // an empty list is passed over
        EXPECT_TRUE(openForm("intsys"));
    }

    void printOrdersForBanks()
    {
        user.chooses(QDir().absoluteFilePath("virmani.pdf"));
        EXPECT_EQ(open("pl_vir_banke_1", "<Alt+P>").filter("racun"), QStringList());
        EXPECT_TRUE(QFile::exists("virmani.pdf"));
    }

    void writeBankFiles(int kinds)
    {
        for (int box = 0; box < 4 + kinds; ++box)
            user.says(0);
        user.types(QString("<Enter>").repeated(6));
        EXPECT_TRUE(openForm("virmani_ebanking"));
        EXPECT_EQ(user.read.filter("Napravljeno").size(), kinds) << qPrintable(user.read.join('\n'));
    }
    static void expectPaid(const QString& kind, double iznos, const QString& reference)
    {
        const QByteArray file = files::load("01_2026_10_2_" + kind + ".xml", 1 << 20);
        double sum = 0;
        for (const auto& order : xml::read(fromWindows1250(file).toUtf8())["PaketZaSlanje"].all("Nalog")) {
            sum += order["Data"]["Iznos"].number();
            EXPECT_EQ(order["Data"]["PozivNaBrojKorisnika"].text, reference);
        }
        EXPECT_NEAR(sum, iznos, 0.001) << qPrintable(kind);
    }

    /// The fourth worker has no address.
    void mailPayslips()
    {
        TestMailServer server;
        const net::Smtp smtp = server.account();
        user.types(
            QString("%1<Enter>%2<Enter>%3<Enter>%4<PgDown>").arg(smtp.user, smtp.password, smtp.host).arg(smtp.port));
        EXPECT_TRUE(openForm("email_info"));
        user.says(0).says(0);
        EXPECT_EQ(open("ld290", "<Ctrl+End><Alt+O><Tab><Alt+S><Alt+P><Esc>").last(), "Uspesno poslato 3 od izabranih3");
        int worker = 0;
        for (const ReceivedMail& mail : server.mails()) {
            EXPECT_EQ(mail.to, QStringList{QString("radnik%1@primer.example").arg(++worker)});
            EXPECT_TRUE(mail.attachments.at(0).content ==
                        files::load("Listici/01/2026/10/2/" + workerCode(worker) + ".pdf", 1 << 20));
        }
        EXPECT_EQ(worker, 3);
    }

    // --- all is filed, paid and mailed, and then a bonus turns up ----------------------------------------------------

    void addForgottenBonus()
    {
        inNewestRun("<F12>");
        EXPECT_EQ(atWorker(1, "<Enter>" + QString("<Enter>").repeated(9) + "10.000<PgDown>"), QStringList());
        EXPECT_EQ(lineOf(1).bonus, 10'000);
    }

    void expectWarningsOfOldReturn()
    {
        const QString old = "Obracun je menjan posle prijave";
        EXPECT_EQ(open("ppppd10", "<Ctrl+End><Alt+S>").filter(old).size(), 1);
        EXPECT_EQ(open("virmani_ebanking", QString("<Enter>").repeated(6)).filter(old).size(), 1);
        user.says(0);
        EXPECT_TRUE(inNewestRun("<Alt+S>").last().startsWith("Prijava br. 2 (ID 41) je zakljucena"));
    }

    /// It names the first one, which stays as it was filed.
    void amendReturn()
    {
        open("ppppd10", "<Ctrl+End><F12>");
        formReturn();
        closeRun();
        completeReturn();
    }

    static double paidBy(const QString& file)
    {
        double sum = 0;
        const QString text = fromWindows1250(files::load(file, 1 << 20));
        for (const auto& order : xml::read(text.toUtf8())["PaketZaSlanje"].all("Nalog"))
            sum += order["Data"]["Iznos"].number();
        return sum;
    }

    /// The portal's order is for the difference.
    void payTaxOnBonus(double iznos)
    {
        for (int box = 0; box < 3; ++box)
            user.says(0);
        user.types("<Enter><Enter><Space><Enter><Space><Enter><Space><Enter><Enter>");
        EXPECT_TRUE(openForm("virmani_ebanking"));
        EXPECT_NEAR(paidBy("01_2026_10_2_Por_I_Dop_2.xml"), iznos, 0.001);
    }

    /// All others have been paid, so the new order to his bank is for him alone.
    void payBonus(double iznos)
    {
        user.says(0).says(1).says(0).says(0); // nothing goes again
        user.types("<Enter><Space><Enter><Enter><Space><Enter><Space><Enter><Enter>");
        EXPECT_TRUE(openForm("virmani_ebanking"));
        EXPECT_NEAR(paidBy("01_2026_10_2_Isplata_TR_2.xml"), iznos, 0.001);
    }

    // --- the firm is an entrepreneur's, who is its first worker -----------------------------------------------------

    void becomeEntrepreneur()
    {
        const QString toLegalForm = QString("<Enter>").repeated(18), toRecipient = QString("<Enter>").repeated(9);
        EXPECT_EQ(open("firme", "<Enter>" + toLegalForm + "4<PgDown>"), QStringList());
        EXPECT_EQ(open("kad120", "<Enter><Ctrl+Tab>" + toRecipient + "03106000<PgDown>"), QStringList());
    }

    /// Pension, health and unemployment together, whoever bears them.
    void expectContributions(int worker, const QString& ovp, double rate)
    {
        Open<PPPPD20> declared(office.data());
        declared.setFilter([&] { return declared.sifra == workerCode(worker) && declared.brdok == int(final); });
        ASSERT_TRUE(declared.first());
        EXPECT_EQ(declared.ovp, ovp);
        EXPECT_NEAR(declared.pio + declared.zdravstvo + declared.nezap, declared.osndop * rate / 100, 0.03);
    }

    const QString bop = "1291000000041000015"; ///< the portal's reference for the final run's return
    const Office office{Office::workersOnly, 4};
    Open<LD200> runs{office.data()};
    Open<LD210> lines{office.data()};
    TestUser user;
};

} // namespace

TEST_F(MonthByKeys, GoesFromTheAdvanceToTheBankAndTheMail)
{
    payAdvance();
    formReturn();
    closeRun();

    openFinalRun();
    enterOvertime();
    enterSickWeek();
    enterLoan();
    formDeductions();
    bringToNet();
    formReturn();
    closeRun();
    expectAllAddsUp();

    reviewReturn();
    completeReturn();
    const double declared = saveReturn();
    enterPaymentData(declared, bop, "41");
    enterAccountsOfBanks();
    printOrdersForBanks();
    chooseBankProgram();
    writeBankFiles(3);
    expectPaid("Por_I_Dop", declared, bop);
    expectPaid("Isplata_TR", ofFinalRun(&LD210::isplata_tr), bop);
    expectPaid("Obustave", 10'000, "K-1");
    mailPayslips();

    const double paid = lineOf(1).isplata_tr;
    addForgottenBonus();
    expectWarningsOfOldReturn();
    amendReturn();
    const double added = saveReturn() - declared;
    EXPECT_GT(added, 0);
    EXPECT_TRUE(files::load("prijava.xml", 1 << 20).contains("<tns:JIPD>41<"));
    enterPaymentData(added, "1291000000042000012", "42");
    payTaxOnBonus(added);
    payBonus(lineOf(1).isplata_tr - paid);
}

TEST_F(MonthByKeys, AnEntrepreneurPaysHimselfLikeHisWorkers)
{
    becomeEntrepreneur();
    payAdvance();
    formReturn();
    closeRun();
    openFinalRun();
    formReturn();
    closeRun();
    expectAllAddsUp();
    expectContributions(1, "106", 35.05);
    expectContributions(2, "101", 35.05);

    completeReturn();
    const double declared = saveReturn();
    EXPECT_TRUE(files::load("prijava.xml", 1 << 20).contains("<tns:SVP>103106000<"));
    enterPaymentData(declared, bop, "41");
    enterAccountsOfBanks();
    chooseBankProgram();
    writeBankFiles(2);
    expectPaid("Por_I_Dop", declared, bop);
}
