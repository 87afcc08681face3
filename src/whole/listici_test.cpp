// Payslips as their readers get them: from the dialogs, as PDF files read back by another program, and by mail.
#include "izvestaji/forms/email_atached.h"
#include "izvestaji/forms/formiraj_listice.h"
#include "izvestaji/registar_listica.h"
#include "libs/forms/form_name.h"
#include "libs/report/drukaj.h"
#include "libs/report/preview.h"
#include "libs/session/nalog.h"
#include "libs/session/values.h"
#include "obracuni/rekalkulacija.h"
#include "office.h"
#include "platform/os/files.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/virmani.h"
#include "system/promena_oznake.h"
#include "testing/rows.h"
#include "testing/servers/mail_server.h"
#include "testing/test_user.h"
#include <QProcess>

namespace
{

QStringList linesOfPdf(const QString& path)
{
    QProcess reader;
    reader.start("pdftotext", {"-layout", path, "-"});
    EXPECT_TRUE(reader.waitForFinished() && reader.exitCode() == 0) << qPrintable(path);
    return QString::fromUtf8(reader.readAll()).split('\n', Qt::SkipEmptyParts);
}

/// The figures with decimals that stand in the columns of a line.
QList<double> figuresIn(const QString& line)
{
    static const QRegularExpression figure(R"((?<=  |\d )-?[\d,]+\.\d{2,4}(?= |$))");
    QList<double> figures;
    for (const auto& match : figure.globalMatch(line))
        figures += match.captured().remove(',').toDouble();
    return figures;
}

/// A worker with his payslip and a pocket calculator.
struct SlipReader {
    QStringList lines;

    qsizetype at(const QString& beginning, qsizetype from = 0) const
    {
        while (from < lines.size() && !lines[from].trimmed().startsWith(beginning))
            ++from;
        return from;
    }
    double amount(const QString& text, const QString& heading = {}) const
    {
        const auto figures = figuresIn(lines.value(at(text, at(heading))));
        return figures.isEmpty() ? 0 : figures.last();
    }
    /// Each line is the product of its figures, and all add up to the total, which is given back.
    double check(const QString& heading, const QString& total, qsizetype figuresWithPercent = 0) const
    {
        double sum = 0;
        for (qsizetype i = at(heading) + 1, end = at(total, i); i < end; ++i) {
            QList<double> figures = figuresIn(lines[i]);
            if (figures.isEmpty())
                continue;
            const double result = figures.takeLast();
            sum += result;
            double product = std::accumulate(figures.begin(), figures.end(), 1.0, std::multiplies());
            if (figures.size() >= figuresWithPercent || lines[i].contains(QRegularExpression("Minuli|učinak")))
                product /= 100;
            if (!figures.isEmpty()) {
                EXPECT_NEAR(product, result, 0.011) << qPrintable(lines[i]);
            }
        }
        EXPECT_NEAR(sum, amount(total, heading), 0.001) << qPrintable(heading + "\n" + lines.join('\n'));
        return sum;
    }
    double sumOf(const QString& text) const
    {
        double sum = 0;
        for (qsizetype i = at(text); i < lines.size(); i = at(text, i + 1))
            sum += figuresIn(lines[i]).last();
        return sum;
    }
};

/// The last run follows an advance, and has sick leave, overtime, loans and union dues.
struct ListiciUProgramu : testing::Test {
    ListiciUProgramu() { run.last(); }

    template <class Type> void change(const char* values, const auto&... key)
    {
        Open<Type> table(office.data());
        ASSERT_TRUE(table.find(run.ok, key...));
        fill(table, values);
        table.store();
    }
    QString pdfOf(int worker) const
    {
        return pdf_listica(run.ok, run.godina.toInt(), run.mesec, run.brdok.toInt(), workerCode(worker));
    }
    /// Worker 3, who was ill, gets a second compensation and every other kind of pay too, and half of it in cash.
    void complicate()
    {
        change<LD210>("cas_rada=80 h_go=16 h_praznik0=8 h_praznik=8 h_placeno=8 h_preko=5 h_nocni=12 proc_ucin=7.5 "
                      "bonus=12345678.91 bonus2=500 prevoz=3200 dod_pio=4000 ben=4",
                      run.godina, run.mesec, run.brdok, workerCode(3));
        Open<LD220> second(office.data());
        second.find(run.ok, run.godina, run.mesec, run.brdok, workerCode(3));
        fill(second, "ovp=201 sifplac=201000 prc=100 sati=7"); // the two do not round as their sum does
        second.append();
        change<KAD510>("prc=50", workerCode(3));
        change<KAD120>("prezime=Konstantinović-Radojević ime=Aleksandra-Mara", workerCode(3));
        rekalkulacija(office.data(), run);
    }
    /// With this payout, for enhanced service too.
    double paidByEmployer(int worker) const
    {
        double due = 0;
        Open<LD230> levies(office.data());
        for (const auto& levy : levies.range(run.ok, run.godina, run.mesec, run.brdok, workerCode(worker)))
            due += levy.nateret == "P" ? double(levy.zaplacanje) : 0;
        Open<LD210> line(office.data());
        line.find(run.ok, run.godina, run.mesec, run.brdok, workerCode(worker));
        return due + line.benepio;
    }
    /// Presses the keys, and gives the name and the workers' codes of each report that is shown.
    QStringList shownBy(const QString& form, const QString& keys)
    {
        QStringList shown;
        TestUser user;
        user.looks = [&](QWidget& window) {
            auto* preview = dynamic_cast<Preview*>(&window);
            if (!preview)
                return true;
            QString text = preview->document().title().toLower();
            for (int page = 0; page < preview->document().pageCount(); ++page)
                for (const auto& code :
                     QRegularExpression(R"((?m)^00000(\d\d)\b)").globalMatch(preview->document().text(page)))
                    text += " " + QString::number(code.captured(1).toInt());
            shown += text;
            preview->accept();
            return false;
        };
        user.types(keys + "<Esc>").says(0); // Da, if he is asked
        openForm(form);
        return shown + user.read;
    }

    Office office;
    Open<LD200> run{office.data()};
};

} // namespace

TEST_F(ListiciUProgramu, EachSlipAddsUpAndTheListsAreTheSumOfTheSlips)
{
    complicate();
    for (int worker : {4, 8, 12})
        change<KAD120>("email=radnik@example.com", workerCode(worker));
    TestUser user;
    QMap<QString, double> sum;
    for (int layout : {1, 2}) {
        values().izgledlistica = layout;
        ASSERT_EQ(formiraj_listice(run), 11);
        sum.clear();
        for (int worker : {1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 12}) {
            const SlipReader slip{linesOfPdf(pdfOf(worker))};
            EXPECT_EQ(slip.lines.filter("ISPLATNI LISTIĆ").size(), 1) << "one sheet";
            const double bruto = slip.check("ZARADA I NAKNADE", "Bruto zarada", 3);
            const double dazbine = slip.check("POREZ I DOPRINOSI", "Ukupno porez");
            const double neto = slip.amount("NETO ZARADA");
            const double isplata = slip.check("OBUSTAVE I ISPLATA", "ZA ISPLATU");
            EXPECT_NEAR(bruto - dazbine, neto, 0.001);
            EXPECT_NEAR(slip.amount("Neto zarada", "OBUSTAVE"), neto, 0.001);
            EXPECT_NEAR(slip.sumOf("Na račun") + slip.sumOf("U gotovini") + slip.sumOf("Razlika od"), isplata, 0.001);
            EXPECT_LT(slip.amount("Akontacija"), 0);
            EXPECT_EQ(slip.lines.filter("proveriti").size(), 0) << "that is said to the accountant";
            sum["redovan"] += slip.amount("Redovan rad");
            sum["odmor"] += slip.amount("Godišnji odmor");
            sum["nocni"] += slip.amount("Uvećanje za noćni rad");
            sum["bruto"] += bruto;
            sum["porez"] += slip.sumOf("Porez na");
            sum["doprinosi"] += dazbine - slip.sumOf("Porez na");
            sum["pio"] += slip.sumOf("Doprinos za PIO na teret zaposlenog");
            sum["neto"] += neto;
            sum["isplata"] += isplata;
            sum["poslodavac"] += slip.check("DOPRINOSI NA TERET POSLODAVCA", "Ukupno na teret");
            if (worker == 3) {
                const QString due = QLocale(QLocale::English).toString(paidByEmployer(worker), 'f', 2);
                EXPECT_EQ(slip.lines.filter("uplaćuje se " + due).size(), 1) << qPrintable(slip.lines.join('\n'));
            }
        }
    }

    const auto printed = [&](const QString& form, int wanted = 1, int reports = 1) {
        for (int report = 1; report <= reports; ++report)
            user.chooses(QDir::current().filePath(form + QString::number(report) + ".pdf"));
        user.types("<Alt+P><Esc>");
        openForm(form);
        return linesOfPdf(form + QString::number(wanted) + ".pdf");
    };
    const auto expectIn = [&](const QStringList& lines, const QStringList& names) {
        for (const QString& name : names)
            EXPECT_TRUE(lines.join(' ').contains(QLocale(QLocale::English).toString(sum[name], 'f', 2)))
                << qPrintable(name + "\n" + lines.join('\n'));
    };
    expectIn(printed("pl_spisak").filter("UKUPNO"), {"bruto", "porez", "doprinosi", "neto", "isplata"});
    expectIn(printed("spec_listic").filter("UKUPNO"), {"bruto"});
    expectIn(printed("pl_rekapitulacija", 2, 3),
             {"redovan", "odmor", "nocni", "bruto", "porez", "pio", "neto", "poslodavac"});
}

TEST_F(ListiciUProgramu, AMonthWithoutPayoutPromisesNothingAndSaysWhy)
{
    change<LD200>("bezisplate=D napomena=Blokada", run.godina, run.mesec, run.brdok);
    run.reread();
    rekalkulacija(office.data(), run);
    TestUser user;
    formiraj_listice(run);
    const SlipReader slip{linesOfPdf(pdfOf(2))};
    EXPECT_EQ(slip.lines.filter("nije isplaćena. Razlog: Blokada").size(), 1);
    EXPECT_EQ(figuresIn(slip.lines.value(slip.at("ZA ISPLATU"))), QList{0.0});
}

TEST_F(ListiciUProgramu, AFirmWithoutRunsGetsNoFileAndNoOrder)
{
    values().zok = "77";
    EXPECT_EQ(shownBy("ld290", "<Alt+O><Alt+L><Space><Alt+S><Esc>"), QStringList{"ZAVRSENO"});
    EXPECT_FALSE(QFile::exists("Listici"));
    EXPECT_EQ(shownBy("stampanje", "<Alt+E>"), QStringList()) << "no sheet for a firm without a name";
    EXPECT_EQ(Open<VIRMANI>(office.data()).count(), 0);
}

TEST_F(ListiciUProgramu, DialogsChooseAndSortTheWorkers)
{
    int worker = 0;
    for (const char* name :
         {"Zec", "Čolić", "Dukić", "Cvetić", "Šarić", "Babić", "Savić", "Ćirić", "Antić", "X", "Đurić", "Žarić"})
        change<KAD120>(QByteArray("prezime=") + name, workerCode(++worker));
    const struct {
        const char *form, *keys, *shown;
    } cases[] = {
        {"pl_spisak", "", "platnispisak 1 2 3 4 5 6 7 8 9 11 12"},
        {"pl_spisak", "<Tab><Space>", "platnispisak_rj 1 2 4 5 7 8 11 3 6 9 12"},
        {"pl_spisak", "<Tab><Tab><Space>", "platnispisak 9 6 4 2 8 3 11 7 5 1 12"},
        {"pl_spisak", "<Tab><Space><Tab><Space>", "platnispisak_rj 4 2 8 11 7 5 1 9 6 3 12"},
        {"pl_spisak", "<Tab><Tab><Tab>002", "platnispisak 3 6 9 12"},
        {"pl_listic", "", "listic 4 2 8 11 7 5 1 9 6 3 12"},
        {"pl_listic", "<Alt+R>0000005", "listic 5"},
        {"pl_listic", "<Alt+R>0000010", "listic"},
        {"pl_listic", "<Alt+R>0000005002", "listic 9 6 3 12"},
        {"pl_listic", "<Tab><Tab><Tab><Tab><Tab><Space>", "listic 4 8 12"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(shownBy(c.form, c.keys + QString("<Alt+E>")), QStringList{c.shown}) << c.keys;
}

TEST_F(ListiciUProgramu, ABatchPrintsItsStepsInTurnAndOutlivesALockedOrder)
{
    addBankAccounts(office.sample());
    complicate();
    change<PPPPD10>("bop_prima=Uprava bop_tr2=840484837 bop_iznos=1", run.brojpu);
    EXPECT_EQ(shownBy("stampanje", QString("<Tab>").repeated(9) + "<Space><Alt+E>")
                  .replaceInStrings(QRegularExpression("^(pla|spe|Obr)(\\S+)(.|\\n)*"), "\\1\\2"),
              (QStringList{"platnispisak_rj", "nalogblagajni 3", "listic 8 4 12", "virman", "speczabanke", "virman",
                           "virman", "Obracun"}))
        << "the run was changed after its return, and he is told before the tax order";

    Open<VIRMANI> order(office.data());
    ASSERT_TRUE(order.find(run.ok, run.godina, run.mesec, run.brdok) && order.lock());
    EXPECT_EQ(QString(order.sifpl), "246") << "the deductions came last";
    const QStringList shown = shownBy(
        "stampanje", "<Tab><Space><Tab><Space><Tab><Space><Tab><Tab><Tab><Space><Tab><Space><Tab><Space><Alt+E>");
    ASSERT_EQ(shown.size(), 2) << "he has answered before: " << qPrintable(shown.join('|'));
    EXPECT_TRUE(shown[0].startsWith("speczabanke")) << "and a message in the place of the tax order";
    order.unlock();

    // Only the payouts, and to the one special account a fixed amount.
    shownBy("stampanje", QString("<Tab><Space>").repeated(5) +
                             "<Tab><Tab><Space><Tab><Space><Tab><Tab><Down><Down><Space><Tab>1000<Alt+E>");
    order.last();
    EXPECT_EQ(double(order.iznos), 1000);

    change<LD220>("ovp=206 sifplac=206000", run.godina, run.mesec, run.brdok, workerCode(3));
    change<LD200>("dok=P", run.godina, run.mesec, run.brdok);
    change<PPPPD10>("dok=P", run.brojpu);
    EXPECT_EQ(shownBy("stampanjebol", "<Alt+E>").replaceInStrings(QRegularExpression(" (.|\\n)*"), "").join(' '),
              "platnispisak_rj listic virman speczabanke virman nz1");
}

TEST_F(ListiciUProgramu, AreMailedFromTheUsersAccount)
{
    TestMailServer server;
    const net::Smtp smtp = server.account();
    {
        TestUser user;
        email_atached("kupac@example.com", "racun.pdf");
        user.types(
            QString("%1<Enter>%2<Enter>%3<Enter>%4<PgDown>").arg(smtp.user, smtp.password, smtp.host).arg(smtp.port));
        EXPECT_TRUE(openForm("email_info"));
        user.types("<Enter>Pozdrav<PgDown>");
        EXPECT_TRUE(openForm("email"));
        EXPECT_EQ(user.read, QStringList{"Niste definisali Email server"});
    }
    Open<SYS160> account(office.data());
    findOwnAccount(account);
    EXPECT_FALSE(QString(account.emailpass).contains(smtp.password));

    TestUser user;
    user.types("<Ctrl+End><Alt+O>").does([&] {
        files::remove(pdfOf(2));
        change<KAD120>("email=nova@example.com", workerCode(1));
        change<LD210>("neto=1", run.godina, run.mesec, run.brdok, workerCode(3));
    });
    user.types("<Tab><Space><Down><Space><Down><Space><Alt+P><Esc><Esc><Esc>").says(0).says(0);
    openForm("ld290");
    EXPECT_EQ(user.read.filter("Izabrali"),
              QStringList{"Izabrali ste slanje na eMail          3\nod ukupno          8\nDA NASTAVIM?"});
    EXPECT_EQ(user.read.last(), "Uspesno poslato 1 od izabranih3");
    ASSERT_EQ(server.mails().size(), 1u);
    const ReceivedMail mail = server.mails()[0];
    EXPECT_EQ(mail.to, QStringList{"nova@example.com"});
    EXPECT_EQ(mail.fromName + "|" + mail.text.trimmed(), "Primer d.o.o.|ISPLATNI LISTIC ZA 2026-12-2");
    EXPECT_TRUE(mail.attachments.at(0).content == files::load("Listici/01/2026/12/2/0000001.pdf", 1 << 20));
    Open<LD290> registar(office.data());
    registar.find(run.ok, run.godina, run.mesec, run.brdok, workerCode(2));
    EXPECT_EQ(QString(registar.opis), "Ne postoji PDF listic");
    registar.find(run.ok, run.godina, run.mesec, run.brdok, workerCode(3));
    EXPECT_TRUE(QString(registar.opis).startsWith("PDF nije od sadasnjeg"));

    // Made anew, the sent one stays sent. A password of earlier data is still in the clear.
    account.emailpass = smtp.password;
    account.store();
    user.types("<Alt+P><Esc>");
    openForm("pl_listic_mail");
    user.types("<Alt+V><Alt+O><Alt+S><Alt+P><Esc>").says(0);
    openForm("ld291", run);
    EXPECT_EQ(user.read.last(), "Uspesno poslato 7 od izabranih7");

    email_atached("kupac@example.com", pdfOf(1));
    EXPECT_EQ(user.read.last(), "Email uspesno poslat");
    EXPECT_EQ(server.mails().back().subject, "Racun Primer d.o.o.");
    EXPECT_TRUE(server.mails().back().text.trimmed().endsWith("Pozdrav"));
}

TEST_F(ListiciUProgramu, AChangedOneIsNoLongerSent)
{
    const TestUser user;
    formiraj_listice(run);
    Open<LD290> registar(office.data());
    for (auto& row : registar.rows()) {
        row.status = "2";
        row.store();
    }
    change<LD210>("neto=1", run.godina, run.mesec, run.brdok, workerCode(3));
    formiraj_listice(run);
    QStringList unsent;
    for (const auto& row : registar.rows())
        if (row.status.isEmpty())
            unsent << row.sifra;
    EXPECT_EQ(unsent, QStringList{workerCode(3)});
}

TEST_F(ListiciUProgramu, GoWithTheirFirmWhenItExchangesCodesWithAnother)
{
    formiraj_listice(run);
    run.close();
    add<F130>(office.data(), {"ok=02"});
    files::makeFolder("Listici/02");
    files::save("Listici/02/druga firma", "x");
    changeFirmCodes(office.data(), {{"01", "02"}, {"02", "01"}});

    Open<LD290> registar(office.data());
    int count = 0;
    for (const auto& row : registar.range("02"))
        count += files::isFile(pdf_listica("02", row.godina.toInt(), row.mesec, row.brdok.toInt(), row.sifra));
    EXPECT_EQ(count, 8);
    EXPECT_EQ(QDir("Listici/01").entryList(QDir::AllEntries | QDir::NoDotAndDotDot), QStringList{"druga firma"});
}

TEST_F(ListiciUProgramu, ATrialWithoutItsAccountSaysSoAndSendsNoPayslip)
{
    TestUser user;
    EXPECT_FALSE(openForm("email_listica"));
    EXPECT_NE(user.read.last(), "OK");

    formiraj_listice(run);
    Open<LD290> registar(office.data());
    registar.first();
    registar.opis = "OK";
    net::Mail mail;
    mail.to = {registar.email};
    EXPECT_FALSE(brox_mail(mail, registar));
    registar.reread();
    EXPECT_TRUE(registar.opis.isBlank() && registar.status.isEmpty() && !registar.datum.isBlank());
}
