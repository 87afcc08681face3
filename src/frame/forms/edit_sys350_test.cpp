// The editor of rights, by keys.
#include "edit_sys350.h"
#include "frame/application.h"
#include "frame/rights.h"
#include "frame/users.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/values.h"
#include "schema/fin.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QCheckBox>
#include <QComboBox>
#include <QListWidget>
#include <QPushButton>

namespace
{

class RightsEditor : public testing::Test
{
protected:
    RightsEditor()
    {
        values().data = data;
        values().zok = "01";
        prepareApplication(data, SOURCE_FOLDER "/install");
        add("ANA", 1);
        add("IVA", 2);
    }
    void add(const char* id, int tippristupa)
    {
        Korisnik person;
        person.userid = id;
        person.tipkorisnika = 2;
        person.tippristupa = tippristupa;
        Open<SYS110> users(data);
        person.writeTo(users);
        users.append();
    }
    void edit(const char* id)
    {
        Open<SYS110> users(data);
        ASSERT_TRUE(users.find(scrambledId(id)));
        urediPrava(users, values().zaplikacija);
    }
    Rights rights(const char* id) { return readRights(data, {scrambledId(id), values().zaplikacija, "01"}); }
    bool hasRight(const char* id, const char* job) { return rights(id).contains({"SIFARNICI", job, ""}); }
    Maska mask(const char* id, const char* job, const char* unit = "") { return rights(id)[{"SIFARNICI", job, unit}]; }

    EmptyTables<SYS100, SYS110, SYS130, SYS300, SYS310, SYS320, SYS350, APP_MENI, F120> data;
    TestUser user;
};

} // namespace

TEST_F(RightsEditor, MarksActionsAndCopiesThemToOthers)
{
    // On the last page the first job, of it the second action.
    user.types("<Ctrl+Shift+Backtab><Tab><Down><Space>").does([] {
        for (auto* button : QApplication::activeModalWidget()->findChildren<QPushButton*>())
            if (button->text() == "&Kopiraj")
                button->click();
    });
    user.types("<Space><Return>"); // to the only other user
    user.types("<Esc>");
    edit("ANA");
    EXPECT_EQ(mask("IVA", "ARTIKLI"), complement(bitOf(akcijaIspravi))) << "her marks mean the opposite";
    EXPECT_FALSE(hasRight("ANA", "ARTIKLI")) << "ESC";

    user.types("<Ctrl+Shift+Backtab><Tab><Space><PgDown>");
    edit("ANA");
    EXPECT_EQ(mask("ANA", "ARTIKLI"), bitOf(akcijaNovo));
}

TEST_F(RightsEditor, KeepsRightsOfSingleUnits)
{
    {
        Open<SYS300> modules(data);
        ASSERT_TRUE(modules.find(values().zaplikacija, "SIFARNICI"));
        modules.tip_org = "F";
        modules.store();
        Open<SYS310> jobs(data);
        ASSERT_TRUE(jobs.find(values().zaplikacija, "SIFARNICI", "ARTIKLI"));
        jobs.moze_org = true;
        jobs.store();
        Open<F120> groups(data);
        for (const char* group : {"001", "002"}) {
            groups.blank();
            groups.ok = "01";
            groups.vd = group;
            groups.append();
        }
    }
    const auto useUnits = [] {
        for (auto* box : QApplication::activeModalWidget()->findChildren<QCheckBox*>())
            if (box->isVisible())
                box->click();
    };
    user.types("<Ctrl+Shift+Backtab><Tab><Space>").does(useUnits);
    user.does([] { QApplication::activeModalWidget()->findChildren<QComboBox*>().last()->setFocus(); });
    user.types("0<Tab><Tab><Tab><Up>").does([] { // the next unit by its first sign; the arrow only leads away
        auto* actions = QApplication::activeModalWidget()->findChildren<QListWidget*>().last();
        actions->item(1)->setCheckState(Qt::Checked);
    });
    user.types("<PgDown>");
    edit("ANA");
    EXPECT_FALSE(hasRight("ANA", "ARTIKLI")) << "the common right has gone";
    EXPECT_EQ(mask("ANA", "ARTIKLI", "002"), bitOf(akcijaIspravi));
}

TEST_F(RightsEditor, HasNothingToPressOnAPageWithoutJobs)
{
    Open<SYS300> module(data);
    module.id_app = values().zaplikacija;
    module.id_modul = "A";
    module.tip_org = "F";
    module.append();
    user.does([] {
        for (auto* box : QApplication::activeModalWidget()->findChildren<QCheckBox*>())
            if (box->isVisible())
                box->click();
    });
    user.types("<PgDown>");
    edit("ANA");
    EXPECT_TRUE(rights("ANA").empty());
}
