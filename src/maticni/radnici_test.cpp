// What is filled into the rows of workers.
#include "radnici.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

namespace
{

struct Register : EmptyTables<F130, KAD120, KAD410> {
    Register()
    {
        add<F130>(*this, {"ok=01 no=3", "ok=02"});
        add<KAD410>(*this, {"vpd=Z01 ola=00", "vpd=Z61 ola=01"});
    }
};

/// A worker whose row needs nothing.
constexpr const char* whole =
    "ok=01 sifra=1 jmbg=1 vi=3 katalog=2 no=1 rv=2 vprim=01 vpd=Z31 sifplac=204001 benefic=18";

} // namespace

TEST(Radnici, GetTheCodesThatTheirRowsLack)
{
    struct Case {
        const char *firm, *oblik, *there, *then;
    };
    const Case cases[] = {
        {"01", "01", "jmbg=1 vpd=Z01",
         "vi=1 katalog=1 no=3 rv=1 vprim=01 penz_zdr=0 sifplac=101000 ovp=101 ola=00 ben=0"},
        {"01", "01", "vpd=Z01 vlasnik=d benefic=18", "vi= vprim=02 sifplac=101004 ben=4"},
        {"01", "01", "vpd=Z05", "vprim=02"},
        {"01", "01", "vpd=Z31", "vprim=09 penz_zdr=2 ola= ovp=101"},
        {"01", "01", "vpd=Z61 benefic=14", "vprim=01 sifplac=101011"},
        {"01", "01", "vpd=Z06", "vprim=01 ovp=104"},
        {"01", "01", "vpd=Z07", "vprim=01 ovp=102"},
        {"01", "03", "vpd=Z07", "ovp=103"},
        {"01", "01", "vpd=X99 benefic=12", "vprim= ben= ovp=101"},
        {"02", "01", "vpd=Z01", "no="},
    };
    for (const auto& [firm, oblik, there, then] : cases) {
        Register data;
        const QString row = QString("ok=%1 sifra=1 ").arg(firm) + there;
        add<KAD120>(data, {qPrintable(row)});
        dopuniRadnike(data, firm, oblik);
        Open<KAD120> worker(data);
        ASSERT_TRUE(worker.first());
        EXPECT_ROW(then, worker);
    }
}

TEST(Radnici, KeepWhatTheirRowsHave)
{
    Register data;
    add<KAD120>(data, {whole, "ok=02 sifra=2"});
    dopuniRadnike(data, "01", "03");
    Open<KAD120> worker(data);
    ASSERT_TRUE(worker.first());
    EXPECT_ROW(whole, worker);
    ASSERT_TRUE(worker.next());
    EXPECT_TRUE(worker.sifplac.isEmpty()) << "a worker of another firm";
}

TEST(Radnici, WhoseRowIsBeingChangedWait)
{
    Register data;
    add<KAD120>(data, {"ok=01 sifra=1", "ok=01 sifra=2"});
    Open<KAD120> other(data);
    ASSERT_TRUE(other.first() && other.lock());
    dopuniRadnike(data, "01", "01");
    EXPECT_TRUE(other.sifplac.isEmpty());
    ASSERT_TRUE(other.next());
    EXPECT_FALSE(other.sifplac.isEmpty());
}

TEST(Radnici, TakeServiceFromThePaymentCode)
{
    for (const auto& [before, after] : {std::pair{"sifplac=101004", "ovp=101 ola=00 ben=4 benefic=18"},
                                        {"sifplac=101230 benefic=18", "ovp=101 ola=23 ben=0 benefic=0"},
                                        {"sifplac=101007 benefic=15", "ben=7 benefic=15"}}) {
        KAD120 worker;
        fill(worker, before);
        podeliSifruPlacanja(worker);
        EXPECT_ROW(after, worker);
    }
}
