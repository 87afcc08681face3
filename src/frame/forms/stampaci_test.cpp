// The choice of printers.
#include "libs/forms/form_name.h"
#include "libs/report/drukaj.h"
#include "libs/report/printing.h"
#include "libs/session/values.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QPrinter>

TEST(Stampaci, AreChosen)
{
    struct : Printers {
        QStringList names() const override { return {"Kancelarija", "Magacin", "Sprat"}; }
        QString defaultName() const override { return present; }
        bool makeDefault(const QString& name) override
        {
            present = name;
            ++changes;
            return name != "Sprat";
        }
        QString present = "Magacin";
        int changes = 0;
    } printers;
    Printers::replace(&printers);
    const EmptyTables<> data;
    QDir().mkpath(data.path + "/SYS");
    values().data = data;

    TestUser user;
    user.types("<PgDown>");
    openForm("win_def_prn");
    user.types("K<Esc>");
    openForm("win_def_prn");
    EXPECT_EQ(printers.changes, 0) << "the same one again, or none";
    user.types("S<Enter>");
    openForm("win_def_prn");
    EXPECT_EQ(printers.present, "Sprat");
    EXPECT_EQ(user.read, QStringList{"Greska: Sprat"});

    user.types("K<Enter>");
    openForm("win_def_pdf_prn");
    EXPECT_EQ(pdf_stampac(), "Kancelarija");
    user.types("<Space><Down><Enter><Enter>");
    openForm("win_def_pdf_prn");
    EXPECT_EQ(pdf_stampac(), "Magacin");
    user.types("<Esc>");
    openForm("win_def_pdf_prn");
    EXPECT_EQ(pdf_stampac(), "") << "the program makes PDFs itself again";
    Printers::replace(nullptr);
}
