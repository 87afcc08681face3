#include "list_form.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"

/// Banks, and above them the choice of a place.
class BankeMesta : public ListForm<KAD290>
{
public:
    BankeMesta()
        : ListForm("BANKE")
    {
        column(table.naziv, "NAZIV");
        mesto.set("Nis");
        above().choice("Mesto", mesto, {{"Nis", "Nis"}, {"Cacak", "Cacak"}}).passedOver().then([this] {
            run([this] { onlyIf([this] { return table.mesto == mesto.value().toString(); }); });
        });
    }
    using ListForm::table;
    Row chosen;
    Field& mesto = chosen.add("MESTO", 'C', 10);
};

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
