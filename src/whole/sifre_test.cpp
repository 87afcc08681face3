// Codes that the user adds himself, from the catalogue to the return.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "office.h"
#include "schema/eporezi.h"
#include "schema/obracuni.h"
#include "schema/system.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

namespace
{

class OwnCodes : public testing::Test
{
protected:
    /// Gives what the boxes said.
    QStringList open(const char* form, const QString& keys)
    {
        user.types(keys + "<Esc>");
        openForm(form);
        QStringList said = std::exchange(user.read, {});
        said.removeAll("");
        return said;
    }
    QStringList inCatalogue(const QString& keys) { return open("kad600", "tajna<Enter>" + keys); }

    void chooseServicePassword()
    {
        Open<PODESAVANJA> settings(office.data());
        settings.first();
        QString keys;
        for (; settings.kljuc != "SERVISNA_LOZINKA"; settings.next())
            keys += "<Down>";
        EXPECT_EQ(open("podesavanja", keys + "<Enter>tajna<Enter>"), QStringList());
    }

    const Office office{Office::workersOnly, 1};
    TestUser user;
};

} // namespace

TEST_F(OwnCodes, OfACompensationAndOfRentReachTheirReturns)
{
    chooseServicePassword();
    EXPECT_EQ(inCatalogue("<Alt+K><Ins>207<Esc><Esc>").size(), 1) << "first comes the income type";
    EXPECT_EQ(inCatalogue("<Alt+V><Ins>207Bolovanje<Enter>65<Enter>2<Enter>N<PgDown><Esc>"
                          "<Alt+K><Ins>207000Bolovanje<PgDown><Esc>"
                          "<Alt+R><Ins>403000Zakup<Enter><Enter><Enter>20<Enter><Enter>25<PgDown><Esc>"),
              QStringList());

    user.says(0);
    open("ld200", "<Ins>1"
                  "10<Enter>05.11.2026<Enter>Zarada za oktobar<PgDown><Alt+F>");
    user.says(0).says(0); // first he is told that her average lacks months
    open("ld200", "<Tab><Enter>136<PgDown><Alt+N><Ins>207000<Enter>40<Enter>5<Enter><Esc><Esc><Alt+S>");
    open("kad920", "<Ins>1<Enter>Ana<Enter>Anic<Enter>0101990710130<Enter>1<Enter>Nis<Enter>Lipa 1<Enter>013<PgDown>");
    user.says(0);
    open("ld930", "<Ins>1<Enter>403000<Enter><Enter>10.11.2026<Enter>Zakup<Enter>85000<PgDown><F12>");

    EXPECT_EQ(rowsOf<PPPPD20>(office.data(), "ovp vprim"), (QStringList{"101 01", "207 01", "403 01"}));
    Open<PPPPD20> line(office.data());
    line.last();
    EXPECT_ROW("bruto=100000 porez=15000", line) << "20 % of what the costs leave";
    line.previous();
    Open<LD210> pay(office.data());
    pay.first();
    EXPECT_GT(pay.naknade, 0);
    EXPECT_EQ(line.bruto, pay.naknade);
}
