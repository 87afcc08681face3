// The real programs go the whole way: the maker packs this build, and an older office fetches and installs it.
#include "installation/program_use.h"
#include "libs/session/settings.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "sample/sample.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/system.h"
#include "testing/servers/ftp_server.h"
#include "testing/servers/http_server.h"
#include "testing/test_process.h"
#include <QTest>

namespace
{

struct WholeUpdate : testing::Test {
    const QString before = QDir::currentPath();
    const QTemporaryDir maker{inMemory()}, office{inMemory()};
    const Folder data{"DATA"};

    ~WholeUpdate() override
    {
        for (const int id : workstations())
            kill(id, SIGKILL);
        QDir::setCurrent(before);
    }

    /// The updater starts the program, and tells nobody which process that is.
    QList<int> workstations() const
    {
        QList<int> ids;
        for (const QString& id : QDir("/proc").entryList({"[0-9]*"}, QDir::Dirs))
            if (QFile::symLinkTarget("/proc/" + id + "/exe").startsWith(office.path() + '/'))
                ids += id.toInt();
        return ids;
    }

    static QByteArray outputOf(const QString& program, const QStringList& arguments, const QString& input = {})
    {
        QProcess process;
        process.start(program, arguments);
        process.write(input.toUtf8() + '\n');
        EXPECT_TRUE(process.waitForFinished(120'000) && process.exitStatus() == QProcess::NormalExit &&
                    process.exitCode() == 0)
            << qPrintable(program) << ": " << process.readAllStandardError().data();
        return process.readAllStandardOutput().trimmed();
    }

    static QByteArray bytesOf(const QString& file) { return files::load(file, 1 << 30); }

    static void changeVersion(const QString& program, const QByteArray& now, const QByteArray& older)
    {
        const auto mode = QFile::permissions(program);
        files::save(program, bytesOf(program).replace(" version " + now, " version " + older));
        QFile::setPermissions(program, mode);
    }

    static QByteArray payslips(const QString& password)
    {
        files::remove("papers/pl_listic.pdf");
        outputOf("./zevil", {"--pictures", "papers", "ADMIN", "pl_listic"}, password);
        return outputOf("pdftotext", {"-layout", "papers/pl_listic.pdf", "-"});
    }

    /// As a version before this one might have left it.
    void makeOlder()
    {
        const QByteArray version = programVersion().toLatin1();
        changeVersion("zevil", version, '0' + version.mid(1));
        changeVersion("update", version, '0' + version.mid(1));
        {
            Open<LD210> lines(data, AnyTable::exclusive);
            auto fields = lines.fieldInfos();
            std::erase_if(fields, [](const auto& field) { return field.name == "USER_DEL"; });
            std::ranges::find(fields, "SATI", &tables::FieldInfo::name)->width -= 2;
            fields.push_back({"STARO", 'C', 5});
            lines.remake(fields);
        }
        files::removeMatching("DATA", {"LD910.*"});
        files::remove("DATA/SYS/MENI/ZEVIL_Poslovanje.meni");
        files::appendLine("DATA/SYS/MENI/ZEVIL_Zarade.meni", "# the office's");
        files::appendLine("layouts/platnispisak.txt", "# the office's");
        Open<APP_MENI> menus(data);
        menus.last();
        menus.erase();
        Open<PODESAVANJA> settings(data);
        settings.find("POREZI");
        settings.erase();
        Open<INDEXI> catalogue(data);
        catalogue.find(LD210::group, "LD210", "LD210");
        catalogue.opis = "STARO";
        catalogue.store();
        Open<KAD620> types(data);
        for (const auto& [ovp, prc] : {std::pair{"201", 65}, {"202", 100}}) {
            types.find("1", ovp);
            types.prc = prc;
            types.store();
        }
    }

    void set(const QString& name, const QString& value)
    {
        Open<PODESAVANJA> settings(data);
        ASSERT_TRUE(settings.find(name));
        putSetting(settings, value);
        settings.store();
    }
};

TEST_F(WholeUpdate, anOlderOfficeGetsThisVersionFromTheServerAndPrintsTheSamePayslips)
{
    for (const QString& folder : {maker.filePath("programs"), office.path()})
        outputOf(CMAKE, {"--install", BUILD_FOLDER, "--prefix", folder, "--strip"});
    const QString tool = BUILD_FOLDER "/src/make_package", key = maker.filePath("key");
    const QString publicKey = outputOf(tool, {"--new-key", key});
    const QFileInfo package(outputOf(tool, {key, maker.filePath("programs"), maker.path()}));
    const QString onSite = "download/zevil/update/" + package.fileName();
    TestFtpServer server;
    server.put("www/" + onSite, "");
    const TestHttpServer site([&](const HttpCall& call) {
        return call.path == '/' + onSite ? HttpReply{200, bytesOf(package.filePath())} : HttpReply{404};
    });

    QDir::setCurrent(office.path());
    const QString password = Sample{office.path(), 2, QDate::currentDate()}.makePayroll();
    makeOlder();
    set("UPDATE_KLJUC", publicKey);
    set("UPDATE_FTP_SERVER", server.account().host + ':' + QString::number(server.account().port));
    set("UPDATE_FTP_KORISNIK", server.account().user);
    set("UPDATE_FTP_LOZINKA", server.account().password);
    set("UPDATE_FTP_FOLDER", "/www/");
    set("UPDATE_WEB_SERVER", site.url());
    const QByteArray oldPayslips = payslips(password);
    ASSERT_TRUE(oldPayslips.contains("0000002")) << oldPayslips.data();

    ASSERT_TRUE(startProgram("./update", {"zevil", "zevil", "0", "1", "1", "2"}));
    const auto log = [] { return FileSize("update_log.txt") > 0 ? bytesOf("update_log.txt") : QByteArray(); };
    const auto isProgramIn = [&] {
        QThread::msleep(100);
        return log().contains("KRAJ - AZURIRANJA APLIKACIJE") && !workstations().isEmpty() &&
               ProgramUse(".").beTheUpdater(0);
    };
    ASSERT_TRUE(QTest::qWaitFor(isProgramIn, 120'000)) << log().right(2000).replace('\r', '\n').data();

    EXPECT_EQ(programVersion("zevil"), programVersion());
    EXPECT_TRUE(bytesOf("update") == bytesOf(maker.filePath("programs/update"))) << "it has replaced itself";
    EXPECT_EQ(payslips(password), oldPayslips);
    EXPECT_FALSE(ProgramUse(".").keepWorkstationsOut()) << "the one that was started again would stop the next update";

    EXPECT_EQ(tables::TableFile::open(LD210::pathIn(data))->fields(), LD210().fieldInfos());
    EXPECT_TRUE(Open<LD910>(data).first()) << "a new table has its starting rows";
    EXPECT_EQ(Open<APP_MENI>(data).count(), 2);
    EXPECT_TRUE(Open<PODESAVANJA>(data).find("POREZI"));
    Open<INDEXI> catalogue(data);
    EXPECT_TRUE(catalogue.find(LD210::group, "LD210", "LD210") && catalogue.opis.startsWith(u"OK"));
    Open<KAD620> types(data);
    EXPECT_TRUE(types.find("1", "202") && types.prc == 65) << "sick leave has changed its number";
    EXPECT_TRUE(QFile::exists("DATA/SYS/MENI/ZEVIL_Poslovanje.meni"));
    const QString archive = "ARHIVA/update_fajlovi/0" + programVersion().mid(1) + '/';
    for (const QString file : {"layouts/platnispisak.txt", "DATA/SYS/MENI/ZEVIL_Zarade.meni"})
        EXPECT_TRUE(bytesOf(archive + file).contains("the office's") && !bytesOf(file).contains("the office's"));
}

} // namespace
