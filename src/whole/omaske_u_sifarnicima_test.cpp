// Slips of the hand in the registers: each is refused in words and leaves the data as they were.
#include "libs/forms/form_name.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "office.h"
#include "platform/os/files.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/putni_nalozi.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QDirIterator>

namespace
{

/// Two workers with a year of pay: the first is in a union, the second repays a loan.
class Slips : public testing::Test
{
protected:
    Slips()
    {
        Open<PODESAVANJA> settings(office.data());
        for (const char* key : {"SERVISNA_LOZINKA", "ADMINISTRATIVNA_LOZINKA"}) {
            settings.find(key);
            putSetting(settings, "tajna");
            settings.store();
        }
        add<TRA110>(office.data(), {"ok=01 sifrar=001"});
        add<KAD920>(office.data(), {"ok=01 sifra=1 vi=1 jmbg=0101990710130 ops=013"});
        add<LD930>(office.data(), {"ok=01 sifra=1 katalog=1 sifplac=301000"});
        Open<KAD120> worker(office.data());
        worker.first();
        worker.sifrar = "001";
        worker.store();
        user.leaves = true;
    }

    /// All tables, byte by byte.
    QMap<QString, QByteArray> stored() const
    {
        QMap<QString, QByteArray> tables;
        QDirIterator files(office.data().path, {"*.DBF"}, QDir::Files, QDirIterator::Subdirectories);
        while (files.hasNext()) {
            const QString path = files.next();
            tables[path] = files::load(path, 1 << 30);
        }
        return tables;
    }

    /// The way to the row with this code, in the order of the list.
    template <class Type> QString downTo(Text Type::*code, const QString& value) const
    {
        Open<Type> rows(office.data());
        QString keys;
        for (rows.first(); rows.isOn() && rows.*code != value; rows.next())
            keys += "<Down>";
        return keys;
    }

    const Office office{Office::payroll, 2};
    TestUser user;
};

} // namespace

TEST_F(Slips, AreRefusedWhereTheyAreMade)
{
    Open<KAD510> account(office.data());
    account.first();
    const QString toLoan = "<Ins>160<Enter><Enter>2024-2<Enter><Enter>", password = "tajna<Enter>";
    const QString used = "Ne moze da se obrise, jer se koristi u ", lastOne = "Ovo je jedini aktivan administrator.";
    const struct {
        const char *form, *argument;
        QString keys, message;
    } cases[] = {
        {"kad120", "", "<Enter><Ctrl+Tab><Ctrl+Tab><Enter><Enter>01.01.1990", "Datum prestanka RO je pre datuma"},
        {"kre240", "KRE", "<Ins>160<PgDown>", "Izaberite radnika!"},
        {"kre240", "KRE", toLoan + "0000001<PgDown>", "Unesite ukupan iznos kredita!"},
        {"kre240", "KRE", toLoan + "0000002<Enter><Enter>900<PgDown>", "Radnik vec ima kredit sa ovom partijom"},
        {"kre240", "SIN", "<Ins>1<Enter>0000001<PgDown>", "Radnik je vec clan"},
        {"kad120", "", "<Del>", used + "obracunima plata"},
        {"kad920", "", "<Del>", used + "dodatnim prihodima"},
        {"kre220", "KRE", "<Del>", used + "obustavama radnika"},
        {"tr110", "", "<Del>", used + "podacima o radnicima"},
        {"sektori", "", "<Del>", used + "podacima o radnicima"},
        {"opstine", "", downTo(&KAD250::ops, "016") + "<Del>", used + "podacima o firmama"},
        {"banke", "", downTo(&KAD290::sifbank, account.sifbank) + "<Del>", used + "racunima radnika"},
        {"kad240", "", password + downTo(&KAD240::vob, "SIN") + "<Del>", used + "obustavama radnika"},
        {"kad410", "", password + "<Del>", used + "siframa placanja"},
        {"kad430", "", password + "<Del>", used + "tarifama poreza i doprinosa"},
        {"kad600", "", password + "<Del>", used + "siframa placanja"},
        {"kad600", "", password + "<Alt+K><Del>", used + "podacima o radnicima"},
        {"kad600", "", password + "<Alt+V><Del>", used + "siframa placanja"},
        {"kad600", "", password + "<Alt+R>" + downTo(&KAD710::sifplac, "301000") + "<Del>",
         used + "dodatnim prihodima"},
        {"sys110", "", "<Enter><Enter><Enter><Enter>N<PgDown>", lastOne},
        {"sys110", "", "<Enter><Enter><Enter><Enter><Enter>K<PgDown>", lastOne},
        {"sys110", "", "<Del>", lastOne},
    };
    const auto before = stored();
    for (const auto& [form, argument, keys, message] : cases) {
        SCOPED_TRACE(form + (" " + keys).toStdString());
        user.read.clear();
        user.types(keys);
        openForm(form, QString(argument));
        EXPECT_TRUE(user.read.size() == 1 && user.read[0].startsWith(message)) << qPrintable(user.read.join('\n'));
        EXPECT_TRUE(stored() == before);
    }
}

TEST_F(Slips, AWorkerWithoutPayTakesAlongWhatIsHis)
{
    const auto all = [this] {
        return rowsOf<KAD120>(office.data(), "ok sifra") + rowsOf<KAD510>(office.data(), "ok sifra") +
               rowsOf<KRE240>(office.data(), "ok sifra");
    };
    add<KAD510>(office.data(), {"ok=02 sifra=0000003 sifbank=160"}); // of another firm's worker
    const QStringList before = all();
    add<KAD120>(office.data(), {"ok=01 sifra=0000003"});
    add<KAD510>(office.data(), {"ok=01 sifra=0000003 sifbank=160", "ok=01 sifra=0000003 sifbank=205"});
    add<KRE240>(office.data(), {"ok=01 vob=KRE sifra=0000003 kreditor=160"});
    user.types("<Ctrl+End><Del>").says(0);
    openForm("kad120");
    EXPECT_EQ(user.read, QStringList{"Zelite li brisanje?"});
    EXPECT_EQ(all(), before);
}
