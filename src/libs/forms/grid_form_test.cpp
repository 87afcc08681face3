// What every form around a grid has.
#include "list_form.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

/// Banks, and above them the choice of a place.
class BankeMesta : public ListForm<KAD290>
{
public:
    explicit BankeMesta(const std::vector<Option>& places = {{"Nis", "Nis"}, {"Cacak", "Cacak"}})
        : ListForm("BANKE")
    {
        column(table.naziv, "NAZIV");
        mesto.set("Nis");
        above().choice("Mesto", mesto, places).passedOver().then([this] {
            run([this] { onlyIf([this] { return table.mesto == mesto.value().toString(); }); });
        });
    }
    using ListForm::table;
    Row chosen;
    Field& mesto = chosen.add("MESTO", 'C', 10);
};

TEST(GridForm, namesFirmAndYearLikeAnyOtherForm)
{
    EmptyTables<KAD290> data;
    values().data = data;
    values().zimeok = QString(50, 'W'); // more than a small dialog has room for
    TestUser user;
    const auto picturesOf = [&](Form&& form, const char* firm) {
        values().zok = firm;
        QList<QImage> pictures;
        user.does([&] {
            for (const auto& [code, year] : {std::pair("01", 2024), {"02", 2024}, {"01", 2025}}) {
                values().zok = code;
                values().zposlgodina = year;
                if (const QImage picture = form.grab().toImage(); !pictures.contains(picture))
                    pictures += picture;
            }
            form.reject();
        });
        form.exec();
        return pictures.size();
    };
    EXPECT_EQ(picturesOf(BankeMesta(), "01"), 3);
    EXPECT_EQ(picturesOf(Dialog(), "01"), 3);
    EXPECT_EQ(picturesOf(EditForm<KAD290>(), "01"), 3);
    EXPECT_EQ(picturesOf(Dialog(), ""), 1);
    values().zok = "";
}

TEST(GridForm, givesTheKeysToTheControlAboveTheGrid)
{
    EmptyTables<KAD290> data;
    values().data = data;
    Open<KAD290> banks(data);
    banks.mesto = "Cacak";
    banks.append();

    BankeMesta form;
    auto* choice = form.controls()[0]->widget();
    TestUser user;
    user.does([&] { choice->setFocus(); }).types("<Del><Esc>");
    user.does([&] { EXPECT_FALSE(choice->hasFocus()); });
    user.does([&] { choice->setFocus(); }).types("<Space><Down><Enter>");
    user.does([&] {
        EXPECT_EQ(form.mesto.value(), "Cacak");
        EXPECT_FALSE(choice->hasFocus());
        EXPECT_EQ(form.table.count(), 1);
    });
    user.types("<Esc>");
    form.exec();
    EXPECT_EQ(user.read, QStringList());
}

TEST(GridForm, givesAllDigitsOfANumberToTheChoiceAboveTheGrid)
{
    EmptyTables<KAD290> data;
    values().data = data;
    BankeMesta form({{"Nis", " 5 - maj"}, {"okt", "10 - oktobar"}, {"dec", "12 - decembar"}, {"jan", " 1 - januar"}});
    auto* choice = form.controls()[0]->widget();
    TestUser user;
    user.does([&] { choice->setFocus(); }).types("12").does([&] {
        EXPECT_EQ(form.mesto.value(), "dec");
        choice->setFocus();
    });
    user.types("1<Enter>").does([&] {
        EXPECT_EQ(form.mesto.value(), "jan");
        EXPECT_FALSE(choice->hasFocus());
    });
    user.types("<Esc>");
    form.exec();
}
