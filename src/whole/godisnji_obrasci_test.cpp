// The annual forms over a year that the program has paid itself, and the way of their files.
#include "libs/forms/form_name.h"
#include "libs/report/preview.h"
#include "libs/session/values.h"
#include "office.h"
#include "other_incomes/knjizenje_prihoda.h"
#include "platform/os/files.h"
#include "schema/statutory_forms.h"
#include "statutory_forms/ppp_po.h"
#include "testing/on_screen.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QLineEdit>
#include <QList>

namespace
{

/// Gross, tax base, tax and all contributions, in para.
struct PaidInYear : std::array<qint64, 4> {
    void add(std::array<double, 4> amounts)
    {
        for (size_t i = 0; i < size(); ++i)
            (*this)[i] += qRound64(amounts[i] * 100);
    }
};

void postAllIncomes(const Folder& data)
{
    for (const Odnos odnos : {Odnos::radni, Odnos::vanRadnog}) {
        LD920 income;
        income.open(incomesIn(data, odnos));
        for (bool on = income.first(); on; on = income.next())
            postIncome(data, income, odnos);
    }
}

/// What all returns of a year declare, by identity number.
std::map<QString, PaidInYear> filedIn(const Folder& data, int godina)
{
    std::map<QString, PaidInYear> filed;
    for (const Odnos odnos : {Odnos::radni, Odnos::vanRadnog}) {
        PPPPD10 returns;
        PPPPD20 lines;
        returns.open(returnHeadersIn(data, odnos));
        lines.open(returnLinesIn(data, odnos));
        for (auto& header : returns.range("01"))
            if (QDate(header.dat_pla).year() == godina)
                for (auto& line : lines.range(header.ok, header.brojpu))
                    filed[line.id].add(
                        {line.bruto, line.osnpor, line.porez, line.pio + line.zdravstvo + line.nezap + line.benepio});
    }
    return filed;
}

/// Closes the previews, and notes how many pages each had.
struct AnnualUser : TestUser {
    AnnualUser()
    {
        looks = [this](QWidget& window) {
            auto* preview = dynamic_cast<Preview*>(&window);
            if (preview) {
                pages << preview->document().pageCount();
                preview->accept();
            }
            return !preview;
        };
    }
    QList<int> pages;
};

void setCdTool(const QString& command)
{
    Open<PODESAVANJA> settings(values().data);
    ASSERT_TRUE(settings.find("CD_ALAT"));
    settings.vrednost = command;
    settings.store();
}

} // namespace

TEST(AnnualForms, EachCertificateIsTheSumOfTheYearsReturns)
{
    const Office office(Office::everything); // whose December was paid in January
    PotvrdePPP potvrde;
    EXPECT_EQ(potvrde.preracunaj(office.data(), "01", 2026).size(), 2) << "two incomes have no return yet";
    postAllIncomes(office.data());
    const auto certified = [&](int godina) {
        std::map<QString, PaidInYear> sums;
        potvrde.preracunaj(office.data(), "01", godina);
        for (auto& person : potvrde.izvestaj.rows())
            sums[person.jmbg].add({person.bruto, person.osnpor, person.porez, person.dop_zap + person.dop_pos});
        return sums;
    };
    const auto filed = filedIn(office.data(), 2026);
    EXPECT_EQ(certified(2026), filed);
    EXPECT_EQ(certified(2027), filedIn(office.data(), 2027));

    Open<PPPPD10> returns(office.data());
    for (auto& header : returns.range("01"))
        if (header.ovp.isEmpty())
            header.erase();
    EXPECT_EQ(certified(2026), filed) << "a run declares the same before its return is formed";
}

TEST(AnnualForms, CertificatesAreCorrectedChosenAndPrinted)
{
    const Office office(Office::payroll, 3);
    AnnualUser user;
    const auto shown = [](const QString& text) {
        return std::ranges::any_of(QApplication::activeModalWidget()->findChildren<QLineEdit*>(),
                                   [&](auto* box) { return box->text() == text; });
    };
    user.types("<Alt+G>2026<Alt+P><Tab><Del>").says(0).types("<Del>").says(0);
    user.types("<Ins>3211601000900<Enter>700<PgDown><Esc><Enter>").does([&] { EXPECT_TRUE(shown("900.00")); });
    user.types("<Esc><Alt+I><Space><Alt+S><Alt+E>").types("<Alt+G>2027<Alt+S><Esc>");
    openForm("ppppo");
    EXPECT_EQ(user.pages, QList{2});
    EXPECT_TRUE(user.read.contains("Dozvoljene vrednosti:\n1 - Iz radnog odnosa\n2 - Van radnog odnosa"));
    EXPECT_EQ(user.read.last(), "Prikazane su potvrde za 2026. godinu. Pritisnite Preracunaj.");
}

TEST(AnnualForms, CorrectedPppGoesIntoAFolder)
{
    const Office office(Office::payroll, 2);
    qputenv("XDG_DATA_HOME", QDir::currentPath().toLocal8Bit()); // and with it the recycle bin
    files::makeFolder("za Upravu/01");
    files::save("za Upravu/01/deo3.txt", "of last year");
    AnnualUser user;
    user.types("2026<Right><Right><Down><Space><Alt+E><Del>").says(0).types("<Esc>").chooses("za Upravu");
    user.does([&] { EXPECT_TRUE(user.read.last().startsWith("Snimanje zavrseno!")); });
    user.types("<Alt+E><Esc>").chooses("za Upravu/01/DEO2.TXT").types("<Esc>");
    openForm("ppp2");
    EXPECT_EQ(QDir("za Upravu/01").entryList(QDir::Files), QStringList{"DEO2.TXT"});
    EXPECT_EQ(FileSize("za Upravu/01/DEO2.TXT"), 2 * 223);
    EXPECT_TRUE(user.read.last().startsWith("Datoteka ne moze da se snimi"));
}

TEST(AnnualForms, OnlyACdThatWasBurntIsCalledDone)
{
    const Office office(Office::payroll, 2);
    files::makeFolder("c d");
    for (const auto& [command, said] : {std::pair("", "Nije moguce rezanje CD-a"),
                                        {"false", "Rezanje CD-a nije uspelo"},
                                        {"cp -t \"c d\"", "ARHIVIRANJE ZAVRSENO!"}}) {
        setCdTool(command);
        AnnualUser user;
        user.types("2026<Down><Down><Right><Alt+E>12<Enter>7<Enter><Esc>");
        openForm("pl_m4k");
        EXPECT_TRUE(user.read.last().startsWith(said)) << qPrintable(user.read.last());
        const QString left = user.read.last().section("u folderu ", 1);
        const QByteArray records = files::load((left.isEmpty() ? "c d" : left) + "/obrazac_4k.TXT", 1000);
        EXPECT_EQ(records.size(), 2 * 149);
        EXPECT_TRUE(records.startsWith("6202600120007"));
        if (!left.isEmpty())
            QDir(left).removeRecursively();
    }
}

TEST(AnnualForms, KeptM4RowsAreSupplementedChosenPrintedAndFiled)
{
    const Office office(Office::payroll, 23);
    AnnualUser user;
    user.types("<Alt+G>2026<Ins>00000011<Enter><Enter>1.000,50<Enter><Enter><Enter><Enter><Enter>77<PgDown>");
    user.does(sees("Sif.rad", "0000001")).types("<Esc>");
    openForm("kad080", "R");
    user.types("<Alt+G>2026<Alt+P><Alt+I><Space><Alt+S>").says(0).types("<Alt+E>");
    user.types("<Alt+N>").says(0).types("12<Enter>7<Enter>13<Enter><Esc>").chooses("za fond/M4").types("<Esc>");
    openForm("kad090", "R");
    EXPECT_TRUE(user.read.contains("Izabrali ste         23\nod ukupno         24\nDA NASTAVIM?"));
    EXPECT_EQ(user.pages, QList{3});
    const QByteArray ofFirm = files::load("za fond/M4/01/01_obr_4k_.TXT", 10000);
    ASSERT_EQ(ofFirm.size(), 22 * 149);
    EXPECT_EQ(ofFirm.mid(18 * 149 + 5, 8) + ofFirm.mid(19 * 149 + 5, 8), "0012000700120008") << "one was not chosen";
    const QByteArray entered = files::load("za fond/M4/01/01_obr_4k_77.TXT", 10000);
    EXPECT_EQ(entered.mid(5, 8) + entered.mid(51, 18), "00130000010000000000100050");
}
