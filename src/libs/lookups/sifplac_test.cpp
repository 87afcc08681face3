// Which payment codes the box takes.
#include "libs/forms/edit_form.h"
#include "libs/session/values.h"
#include "sifplac.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

struct WorkersCode : EditForm<KAD120> {
    explicit WorkersCode(const QString& nivo)
        : sifplac(box("Sifra placanja", row.sifplac, izbor::sifplac(row.katalog, row.vprim, nivo)))
    {
        box("Ime", row.ime);
    }
    SifplacBox& sifplac;
};

static void allow(const Folder& data, const char* katalog, const QString& code, const char* nivo, const char* primalac)
{
    Open<KAD610> codes(data);
    codes.katalog = katalog;
    codes.sifplac = code;
    codes.ovp = code.left(3);
    codes.ola = code.mid(3, 2);
    codes.ben = code.right(1);
    codes.nivo = nivo;
    codes.isplatilac = "14";
    codes.primalac = primalac;
    codes.naziv = "Sifra " + code;
    codes.append();
}

TEST(Sifplac, takesOnlyAllowedCombinations)
{
    EmptyTables<KAD610, KAD620, KAD630, KAD640> data;
    values().data = data;
    values().zvispl = "4";
    allow(data, "1", "101000", "1", "01,09");
    allow(data, "1", "101010", "1", "01,09");
    allow(data, "1", "101012", "1", "01,09");
    allow(data, "1", "102011", "1", "02");
    allow(data, "1", "204000", "2", "01,09");
    allow(data, "2", "103000", "1", "01,09");
    allow(data, "2", "102011", "1", "01,09");

    const QString last = "<Ctrl+PgDown><Enter>";
    const struct {
        QString keys, nivo;
        const char *code, *says;
    } cases[] = {
        {"101010", "1", "101010", nullptr},
        {"<Enter>" + last + last + last, "12", "204000", nullptr}, // empty: all three parts
        {"101<Enter>" + last + last, "1", "101012", nullptr},
        {"101990" + last + last, "1", "101012", nullptr},
        // The parts typed behind a wrong one do not count. The first ENTER ends the code, and picks nothing.
        {"999012<Enter><Enter><Enter><Enter>", "1", "101000", nullptr},
        {"204000<Esc>101000", "1", "101000", nullptr},               // of another level
        {"103000101000", "1", "101000", "Nepostojeca kombinacija!"}, // there is one, but in another catalogue
        {"102011101000", "1", "101000", "Nedozvoljena kombinacija!\nza ovu vrstu primaoca i isplatioca"},
    };
    TestUser user;
    KAD120 row;
    for (const auto& [keys, nivo, code, says] : cases) {
        user.read.clear();
        row.blank();
        row.katalog = "1";
        row.vprim = "01";
        user.types(keys + "Ana<PgDown>");
        WorkersCode form(nivo);
        form.uredi(EditDialog::unos, keys, row);
        EXPECT_EQ(row.sifplac, code) << keys.toStdString();
        EXPECT_EQ(form.sifplac.name(), QString("Sifra ") + code);
        EXPECT_EQ(row.ime, "Ana");
        EXPECT_EQ(user.read, says ? QStringList{says} : QStringList());
    }
}
