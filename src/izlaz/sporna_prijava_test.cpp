// Names and numbers that were corrected after a return had been formed.
#include "izlaz.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"

TEST(Door, NamesWhomAReturnStillKnowsByOldData)
{
    const struct {
        const char *firm, *worker, *ofReturn;
        const char* told = "";
    } cases[] = {
        {"", "", ""},
        {"pib=2", "", "", "Podaci firme"},
        {"", "jmbg=3", "", "JMBG, ime ili prezime"},
        {"", "prezime=Ilic", "", "JMBG, ime ili prezime"},
        {"", "ops=017", "", "Opstina radnika"},
        {"pib=2", "jmbg=3 ops=017", "oznaka_pu=41"},                                 // it stays as it was filed
        {"", "jmbg=3 dat_edit=2024-04-01T08:00:00", "dat_edit=2024-04-02T08:00:00"}, // typed into the return
        {"", "jmbg=3 dat_edit=2024-04-03T08:00:00", "dat_edit=2024-04-02T08:00:00", "JMBG, ime ili prezime"},
    };
    for (const auto& [firm, worker, ofReturn, told] : cases) {
        SCOPED_TRACE(std::string(firm) + worker + ofReturn);
        const EmptyTables<F130, KAD120, KAD920, LD200, PPPPD10, PPPPD20> data;
        const auto enter = [&data](AnyTable&& table, const QString& values) {
            fill(table, values);
            table.append();
        };
        enter(Open<F130>(data), QString("pib=1 ") + firm);
        enter(Open<KAD120>(data), QString("sifra=7 jmbg=1 prezime=Jovic ops=016 ") + worker);
        enter(Open<PPPPD20>(data), QString("brojpu=1 sifra=7 id=1 prezime=Jovic ops=016 ") +
                                       (QByteArray(ofReturn).startsWith("dat") ? ofReturn : ""));
        Open<PPPPD10> header(data);
        fill(header, QString("brojpu=1 godina=2024 mesec=03 brdok=1 pib=1 ") + ofReturn);
        header.append();
        const QStringList notices = primedbe(data, header).tekst;
        EXPECT_EQ(notices.size(), *told ? 1 : 0);
        EXPECT_EQ(notices.value(0).left(qstrlen(told)), told);
    }
}
