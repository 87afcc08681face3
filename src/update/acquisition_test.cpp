// Which packages are taken, and that nothing of the others gets anywhere.
#include "acquisition.h"
#include "test_folder.h"
#include "testing/servers/ftp_server.h"
#include "testing/servers/http_server.h"

using namespace updater;

TEST(UpdateVersion, isComparedPartByPart)
{
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"3.20.22", "3.20.3", true},      {"1.10.0", "1.9.9", true},      {"3.20.22", "3.20.22", false},
        {"3.20.100000", "3.20.0", false}, {"3.20.0.5", "3.20.9.4", true}, {"", "0.0.1", false}};
    for (const auto& [one, other, isNewer] : cases)
        EXPECT_EQ(Version(one).isNewerThan(Version(other)), isNewer) << one << ' ' << other;
}

struct UpdatePackage : testing::Test, TestFolder {
    const QTemporaryDir stick;

    bool takes(const QByteArray& bytes, const QString& name, const QString& key)
    {
        files::save(stick.filePath(name), bytes);
        return Acquisition(job, {key}).izbor_fajla([&] { return stick.filePath(name); });
    }
    bool takes(const QByteArray& bytes) { return takes(bytes, "zevil_1.1.0.upd", keys.publicKey); }

    /// Signed by the maker, but with an entry that no honest tool writes.
    QByteArray withEntry(const QByteArray& name, bool isLink = false) const
    {
        const QByteArray harmless(name.size(), 'x');
        QByteArray archive = zip::pack(entries({{harmless, "/etc/passwd"}})).replace(harmless, name);
        if (isLink) // the upper byte of its mode in the directory
            archive[archive.lastIndexOf(name) - 5] = char(0xA1);
        return signPackage(archive, keys.secretKey);
    }
};

TEST_F(UpdatePackage, isRefusedBeforeAnythingIsUnpacked)
{
    const QByteArray good = package(entries());
    const auto changedAt = [&](qsizetype place) {
        QByteArray bytes = good;
        bytes[place] = bytes[place] == '1' ? '2' : '1';
        return bytes;
    };
    const struct {
        QByteArray bytes;
        const char* why;
        std::optional<QString> key;
        QString name = "zevil_1.1.0.upd";
    } cases[] = {{changedAt(10), "Potpis paketa nije ispravan"}, // a time, which the archive itself does not check
                 {changedAt(good.size() - 1), "Potpis paketa nije ispravan"},
                 {good, "Potpis paketa nije ispravan", newKeys().publicKey},
                 {good, "kljuc proizvodjaca nije unet", ""},
                 {good, "kljuc proizvodjaca nije ispravno unet", keys.publicKey.chopped(1)},
                 {good.chopped(1), "nije stigao ceo"},
                 {"", "nije stigao ceo"},
                 {zip::pack(entries()), "nije potpisan"},
                 {withEntry("../escaped"), "Nedozvoljen naziv"},
                 {withEntry(job.start_dir.toUtf8() + "escaped"), "Nedozvoljen naziv"},
                 {withEntry("shortcut", true), "sadrzi vezu"},
                 {good, "nije predviđena", {}, "drugi_9.9.9.upd"},
                 {good, "starija od trenutne", {}, "zevil_1.0.0.upd"}};
    const auto before = state();
    for (const auto& bad : cases) {
        SCOPED_TRACE(bad.why);
        display.said.clear();
        EXPECT_FALSE(takes(bad.bytes, bad.name, bad.key.value_or(keys.publicKey)));
        EXPECT_TRUE(display.said.value(0).contains(bad.why)) << qPrintable(display.said.value(0));
        EXPECT_EQ(filesBelow(job.update_dir()), QStringList{"zevil_1.1.0.upd"});
        EXPECT_EQ(state(), before);
    }
    EXPECT_TRUE(takes(good));
}

TEST_F(UpdatePackage, needsANewerProgramAndADictionaryAndLeavesNothingToTheNext)
{
    const zip::Entry service = script("SERVIS_PRE/old.srv", "");
    EXPECT_FALSE(takes(package(entries({service}, "0.9.0")))) << "an older one under a newer name";
    EXPECT_FALSE(takes(package(entries({service}, "1.0.0"))));
    EXPECT_FALSE(takes(package({programOf("1.1.0"), service})));
    EXPECT_TRUE(takes(package(entries())));
    EXPECT_FALSE(has("update_dir/" + service.name));
}

TEST_F(UpdatePackage, ofTheInstalledVersionCompletesTheDataAndAnOlderOneDoesNot)
{
    Job completing = job;
    completing.completesData = true;
    for (const auto& [version, isTaken] : {std::pair{"1.0.0", true}, {"0.9.0", false}}) {
        const QString file = stick.filePath(QString("zevil_%1.upd").arg(version));
        files::save(file, package(entries({}, version)));
        EXPECT_EQ(Acquisition(completing, {keys.publicKey}).izbor_fajla([&] { return file; }), isTaken) << version;
    }
}

TEST_F(UpdatePackage, isCheckedAgainByTheUpdaterThatTakesOver)
{
    files::save(stick.filePath("zevil_1.1.0.upd"), package(entries()));
    Acquisition first(job, {keys.publicKey}), second(job, {keys.publicKey});
    ASSERT_TRUE(first.izbor_fajla([&] { return stick.filePath("zevil_1.1.0.upd"); }));
    EXPECT_FALSE(second.takeOver()) << "unpacked files alone";

    first.handOver();
    zip::unpack({programOf("6.6.6"), script("SERVIS_PRE/foreign.srv", "")}, job.update_dir());
    EXPECT_TRUE(second.takeOver());
    EXPECT_EQ(content("update_dir/zevil"), programOf("1.1.0").bytes);
    EXPECT_FALSE(has("update_dir/SERVIS_PRE"));
}

TEST_F(UpdatePackage, isOfferedOnlyWhenTheServerListsANewerOne)
{
    TestFtpServer server;
    const auto offers = [&](const QString& password) {
        net::Ftp account = server.account();
        account.password = password;
        job.pisilog("", Job::anew);
        return Acquisition(job, {keys.publicKey, account, "/www/"}).daj_inet_verziju();
    };
    const QString right = server.account().password;
    EXPECT_FALSE(offers("wrong-secret"));
    EXPECT_TRUE(log().contains("Nije uspostavljena veza sa FTP serverom.\r") && !log().contains("wrong-secret"));
    EXPECT_FALSE(offers(right));
    EXPECT_TRUE(log().contains("Greska pri promeni FTP direktorijuma.\r"));
    server.put("www/download/zevil/update/drugi_2.0.0.upd", "");
    EXPECT_FALSE(offers(right));
    EXPECT_TRUE(log().endsWith("Nema update fajla !!!\r"));
    server.put("www/download/zevil/update/zevil_1.1.0.upd", "");
    EXPECT_TRUE(offers(right));
    zip::unpack({programOf("1.1.0")}, job.start_dir);
    EXPECT_FALSE(offers(right));
    EXPECT_TRUE(log().endsWith("\t\tNe postoji nova verzija\r"));
}

TEST_F(UpdatePackage, thatDoesNotArriveWholeLeavesNoFile)
{
    const QByteArray good = package(entries());
    const std::pair<HttpReply, QStringList> cases[] = {
        {{.body = good, .fault = HttpReply::halfOfBody}, {}},
        {{.body = good, .fault = HttpReply::noLength}, {"Ne postoji datoteka za ažuriranje!."}},
        {{404, "nema"}, {"Ne postoji datoteka za ažuriranje!."}},
        {{200}, {"Neuspelo preuzimanje datoteke za ažuriranje!."}}};
    for (const auto& [reply, said] : cases) {
        const TestHttpServer site(reply);
        Acquisition source(job, {.publicKey = keys.publicKey, .site = site.url().chopped(1)});
        source.ime_inet_fajla = "zevil_1.1.0.upd";
        display.said.clear();
        EXPECT_FALSE(source.download([](qint64, qint64) {}));
        EXPECT_EQ(display.said, said);
        EXPECT_EQ(filesBelow(job.update_dir()), QStringList());
    }
}
