// The sample's trade must be true: whoever checks a card by hand, or builds on it, counts on that.
#include "fin/fin_nalog.h"
#include "libs/forms/form_name.h"
#include "libs/report/preview.h"
#include "libs/session/values.h"
#include "office.h"
#include "rob/kartica_artikla.h"
#include "schema/einvoice.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QPushButton>

TEST(Poslovanje, JournalsCardsAndStockOfTheSampleAgree)
{
    const Office office(Office::payroll, 1);
    addBusiness(office.sample());
    const Folder data = office.data();

    Open<F200> journals(data);
    for (auto& journal : journals.rows())
        EXPECT_EQ(double(journal.dug), double(journal.pot)) << qPrintable(journal.vd) << '/' << journal.nalog.toInt();

    QMap<QString, double> worth;
    Open<ROB530> stocks(data);
    for (auto& stock : stocks.rows()) {
        Work<KARTICA_KB> card;
        ZbirArtikla head;
        EXPECT_TRUE(karticaArtikla(card, head, data, {stock.ok, stock.org, stock.sifra}, true))
            << qPrintable(stock.sifra);
        worth[stock.org] += stock.ulvr - stock.izvr;
    }
    const auto balance = [&](const char* konto) { return STANJE_KONTA(data, Sample::ok, konto, 'S', Office::january); };
    // Not booked yet: a receipt, an invoice, and the sale in the shop.
    EXPECT_EQ(worth["001"], balance("1320") + 10'000 - 2000);
    EXPECT_EQ(worth["002"], balance("1340") - 3600);
    EXPECT_EQ(worth["004"], balance("1010") + balance("1200"));
    EXPECT_EQ(balance("204"), 26'400 + 12'800 + 14'400 + 12'000 + 12'000);
    EXPECT_EQ(balance("205"), 24'000);
    EXPECT_EQ(balance("435"), -58'000 - 24'000);
    EXPECT_EQ(balance("430"), -4000);
}

TEST(Poslovanje, AFilteredCardPrintsTheTotalsOfItsRows)
{
    const Office office(Office::payroll, 1);
    addBusiness(office.sample());
    QStringList printed;
    TestUser user;
    user.looks = [&](QWidget& window) {
        auto* preview = dynamic_cast<Preview*>(&window);
        if (!preview)
            return true;
        printed += preview->document().text(0).simplified();
        preview->accept();
        return false;
    };
    const auto amounts = [](int column) {
        return "<Ctrl+F>" + QString("<Down>").repeated(column - 1) + "<Enter>1<Enter>999999<Enter><F10>1<Alt+E><Esc>";
    };
    user.types(amounts(10));
    openForm("browfkdosp", "0000007");
    user.types(amounts(3));
    openForm("browrk20", "1000001");
    ASSERT_EQ(printed.size(), 2);
    EXPECT_TRUE(printed[0].contains("Dospelo 156,000.00 Nije dospelo 12,000.00 168,000.00 UKUPNO")) << "and no balance";
    EXPECT_TRUE(printed[1].contains(" 200.0000 90,000.00 UKUPNO")) << qPrintable(printed[1]);
}

TEST(Poslovanje, TheCardOfAnArticleByKeys)
{
    const Office office(Office::payroll, 1);
    addBusiness(office.sample());
    Open<ROB530> stock(office.data());
    stock.find(Sample::ok, "002", "1000001");
    stock.izkol += 1;
    stock.store();
    values().intsys.lrezerva = "N";
    addRow<PDV510>(office.data(), {{"ORG", "001"}, {"VP", 11}, {"BRDOK", 1}, {"BRRAC", "F-17"}});

    QStringList seen;
    const auto look = [&](const char* header) {
        return [&, header] { seen += Form::front()->objectName() + ' ' + cellOnScreen(header); };
    };
    TestUser user;
    user.types("<Tab>").does(look("Vrednost")).types("<Esc><Down><Tab>").does(look("Prd.cena sa PDV"));
    user.does([] {
        for (auto* button : Form::front()->findChildren<QPushButton*>())
            if (button->text() == "PDV")
                button->click();
    });
    user.does(look("Racun")).types("<Esc>");
    user.types("<Esc><Down><Down><Tab>").does(look("Vrd. bez rabata")).types("<Esc><Ctrl+End>").does(look("Stanje"));
    user.types("<Alt+R>").does(look("Vrednost")).types("<Esc>");
    user.does([&] { EXPECT_EQ(user.read.filter("slazu").size(), 0); });
    user.types("<Alt+J><Space><Down><Enter>").does(look("Ulazna vrednost")).types("<Esc>");
    openForm("browrk20", "1000001");
    values().intsys.lrezerva = "D";

    EXPECT_EQ(seen, (QStringList{"browrobdok 40,000.00", "browpri 720.00", "browpdv510 F-17", "browrcn 30,000.00",
                                 "browrk20 60.0000", "browrezerv 5,700.00", "browrk20 14,400.00"}));
    EXPECT_EQ(user.read.filter("slazu"), QStringList{"Stanje lagera i kartica se ne slazu!"});
}
