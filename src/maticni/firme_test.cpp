// The codes and sectors of new firms.
#include "firme.h"
#include "platform/os/files.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/system.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(Firme, AreOfferedTheCodeAfterTheLast)
{
    const std::pair<QStringList, const char*> cases[] = {
        {{}, "01"}, {{"01", "03"}, "04"}, {{"09"}, "10"}, {{"19"}, "20"}, {{"01", "A1"}, "02"}, {{"99"}, ""},
    };
    for (const auto& [codes, next] : cases) {
        EmptyTables<F130> data;
        Open<F130> firms(data);
        for (const auto& code : codes) {
            firms.leave();
            firms.ok = code;
            firms.append();
        }
        EXPECT_EQ(sledecaOznaka(data, firms), next) << codes.join(' ').toStdString();
    }
}

TEST(Firme, AreOfferedNoCodeUnderWhichSomethingIsLeft)
{
    const EmptyTables<F130, KAD120, LD230, SYS160> data;
    add<F130>(data, {"ok=01"});
    add<KAD120>(data, {"ok=02 sifra=1"});
    add<SYS160>(data, {"ok=03 userid=ANA"});
    files::makeFolder(data.temporary.filePath("Listici/04"));
    Open<F130> firms(data);
    EXPECT_EQ(sledecaOznaka(data, firms), "05");
    EXPECT_TRUE(zauzetaOznaka(data, "02").contains("KAD120"));
}

TEST(Firme, OpenOnceWithASectorOfTheirOwn)
{
    EmptyTables<F130, KAD100> data;
    Open<F130> firms(data);
    F130 firm;
    firm.ok = "01";
    firm.naziv1 = "Pekara";
    EXPECT_FALSE(otvoriFirmu(data, firms, firm));
    firm.naziv1 = "Druga";
    EXPECT_EQ(otvoriFirmu(data, firms, firm), "Pekara");
    EXPECT_EQ(firms.count(), 1);
    Open<KAD100> sectors(data);
    EXPECT_TRUE(sectors.find("01", "001"));
    EXPECT_EQ(sectors.count(), 1);
}

TEST(Firme, NameTheirMistypedNumbers)
{
    const struct {
        const char* firm;
        QStringList wrong;
    } cases[] = {
        {"", {}},
        {"pib=100000024 ziroracun=160-123-95 posebnitr=840-4848-37", {}},
        {"pib=0101990710130", {}}, // a farm
        {"pib=100000023 ziroracun=160-123-75", {"PIB 100000023", "Tekuci racun 160-123-75"}},
        {"pib=10000002 posebnitr=160-123", {"PIB 10000002", "Tekuci racun 160-123"}},
    };
    for (const auto& [values, wrong] : cases) {
        F130 firm;
        fill(firm, values);
        QStringList found = neispravniBrojevi(firm);
        EXPECT_EQ(found.replaceInStrings(" nije ispravan. Proverite ga!", ""), wrong);
    }
}
