// The business of the sample firm goes into an installation that has nothing but the firm.
#include "installation/installation.h"
#include "office.h"
#include "rob/kartica_artikla.h"
#include "schema/catalogue.h"
#include "uvoz_izvoz/test_firma.h"

namespace
{

/// Each as one text, without the fields that an import sets anew.
QStringList exchangedRows(const Folder& data, const QByteArray& name, const std::function<bool(AnyTable&)>& counts)
{
    static const QByteArrayList setAnew =
        QByteArray("STATUS VD NALOG BRNAL OSDOK BRNIVEL DOK DOKBR ORGMAT BRTREB ORGGP "
                   "BRULAZA")
            .split(' ');
    AnyTable table;
    table.open(tableType(name)->pathIn(data));
    QStringList rows;
    for (bool on = table.first(); on; on = table.next()) {
        QString row = table.key();
        for (const Field* field : table.fields())
            if (!setAnew.contains(field->name()))
                row += '|' + field->value().toString();
        if (counts(table))
            rows << row;
    }
    return rows;
}

TEST(SampleExchange, EverythingArrivesAndNeitherASecondImportNorTheWayBackChangesAnything)
{
    const Office office(Office::workersOnly);
    addBusiness(office.sample());
    const QTemporaryDir folder;
    const Folder empty{folder.filePath("DATA")};
    makeInstallation(empty, SOURCE_FOLDER "/install");
    Open<F130> firm(office.data()), same(empty);
    firm.find(Sample::ok);
    same.take(firm);
    same.append();

    const QByteArray file = Izvoz(office.data(), Sample::ok, {}, "ADMIN").xml();
    const auto all = [](AnyTable&) { return true; };
    ImportAnswers answers({});
    for (const bool isAgain : {false, true}) {
        Uvoz uvoz({empty, Sample::ok}, INTSYS(), {}, file, answers);
        EXPECT_EQ(importAll(uvoz), "");
        int count = 0;
        for (const auto& documents : tabeleDokumenata()) {
            QByteArrayList keys;
            QSet<int> kinds;
            const QStringList posted = exchangedRows(office.data(), documents.name, [&](AnyTable& header) {
                if (!documents.isPosted(header))
                    return false;
                keys << header.key();
                kinds << (documents.hasKinds() ? int(numberIn(header, "VP")) : documents.sveVrste);
                return true;
            });
            EXPECT_FALSE(posted.isEmpty()) << documents.name;
            EXPECT_EQ(exchangedRows(empty, documents.name, all), posted);
            EXPECT_EQ(uvoz.offeredKinds(documents).size(), kinds.size()) << documents.name;
            count += int(posted.size());
            for (const QByteArray& items : documents.stavke)
                EXPECT_EQ(exchangedRows(empty, items, all), exchangedRows(office.data(), items, [&](AnyTable& item) {
                              return keys.contains(item.key().left(keys.front().size()));
                          }));
        }
        EXPECT_EQ(uvoz.OdradjenKompletanUvoz(), isAgain ? count : 0);
        for (Open<ROB120> article(empty); auto& each : article.rows())
            for (const char* unit : {"001", "002", "004"}) {
                Work<KARTICA_KB> card;
                ZbirArtikla head;
                EXPECT_TRUE(karticaArtikla(card, head, empty, {Sample::ok, unit, each.sifra}, true))
                    << "card and stock do not agree: " << unit << '/' << qPrintable(each.sifra);
            }
        for (const char* used : {"ROB100", "ROB120", "USL120", "SAS130", "SAS140", "OS110", "F120"})
            EXPECT_EQ(exchangedRows(empty, used, all), exchangedRows(office.data(), used, all)) << used;
        const auto isNamed = [&](AnyTable& row) {
            Open<F500> postings(office.data());
            postings.setOrder(postings.f502);
            Open<ROB120> supplied(office.data());
            supplied.setFilter([&] { return supplied.kom == textIn(row, "SIFRA"); });
            return postings.find(Sample::ok, textIn(row, "SIFRA")) || supplied.first();
        };
        for (const char* ofPartners : {"F110", "F110TR", "PROD"})
            EXPECT_EQ(exchangedRows(empty, ofPartners, all), exchangedRows(office.data(), ofPartners, isNamed));
    }

    for (const auto& documents : tabeleDokumenata()) {
        AnyTable posted;
        posted.open(tableType(documents.name)->pathIn(empty));
        posted.setOrderOfEntry();
        for (bool on = posted.first(); on; on = posted.next()) {
            posted.field(u"STATUS")->set("2");
            posted.store();
        }
    }
    const auto masters = [&] {
        QStringList rows;
        for (const char* each : {"F110", "F110TR", "PROD", "ROB120", "USL120", "OS110", "FAK170", "PDV110"})
            rows += exchangedRows(office.data(), each, all);
        return rows;
    };
    const QStringList before = masters();
    Uvoz back({office.data(), Sample::ok}, INTSYS(), {}, Izvoz(empty, Sample::ok, {}, "ADMIN").xml(), answers);
    EXPECT_EQ(importAll(back), "");
    EXPECT_EQ(masters(), before);
}

} // namespace
