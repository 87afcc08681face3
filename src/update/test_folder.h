// For tests: a small program folder of version 1.0.0, the package of 1.1.0, and a window that only takes notes.
#pragma once
#include "dictionary.h"
#include "folders.h"
#include "package.h"
#include "platform/os/files.h"
#include "platform/tables/disk/paths.h"
#include "testing/test_process.h"
#include "version.h"
#include <QRegularExpression>
#include <QTemporaryDir>

namespace updater
{

struct NotedDisplay : Display {
    QStringList said;
    QString status;
    std::function<void()> atEachSight = [] {};
    std::function<bool()> answer = [] { return false; };

    void showStep(Step, State) override { atEachSight(); }
    void showStatus(const QString& text) override
    {
        status = text;
        atEachSight();
    }
    void showNewVersion(const Version&) override {}
    void showProgress(int) override {}
    void stop(const QString& text, const QString&) override { said += text; }
    bool retry(const QString& text) override
    {
        said += text;
        return answer();
    }
};

/// It leaves a file when it is started.
inline zip::Entry programOf(const QByteArray& version)
{
    return {"zevil", "#!/bin/sh\n# zevil program version " + version + "\ntouch started_" + version + '\n', true};
}

inline zip::Entry script(const QString& name, const QByteArray& commands)
{
    return {name, "#!/bin/sh\n" + commands + '\n', true};
}

struct TestFolder {
    const QTemporaryDir temporary{inMemory()};
    const Keys keys = newKeys();
    NotedDisplay display;
    const Job job{temporary.path() + '/', "zevil", "zevil", display};
    /// RADNIK gains, widens and loses a field, and NOVA is new.
    Dictionary dictionary{{"RADNIK",
                           "",
                           {{"SIFRA", 'C', 3}, {"NAZIV1", 'C', 5}, {"PLATA", 'N', 9, 2}, {"OPIS", 'M', 4}},
                           {{"RADNIK", "SIFRA", "DESCENDING"}}},
                          {"NOVA", "SYS/", {{"A", 'C', 1}}, {{"A", "A"}}}};

    TestFolder()
    {
        zip::unpack({programOf("1.0.0"), {"layouts/listic.txt", "the office's"}, {"DATA/"}}, job.start_dir);
        const QString path = job.data() + "/RADNIK";
        tables::TableFile::create(path, {{"SIFRA", 'C', 2}, {"NAZIV", 'C', 5}, {"PLATA", 'N', 4}, {"OPIS", 'M', 4}},
                                  {});
        AnyTable table;
        table.open(path, AnyTable::exclusive);
        table.buildTags({{"NAZIV", "NAZIV"}});
        for (const QString sifra : {"01", "02", "03"}) {
            table.field("SIFRA")->set(sifra);
            table.field("NAZIV")->set("Ana");
            table.field("PLATA")->set(1000 + sifra.toInt());
            table.field("OPIS")->set("opis " + sifra);
            table.append();
        }
        table.go(2);
        table.erase();
    }

    zip::Entries entries(const zip::Entries& more = {}, const QByteArray& version = "1.1.0") const
    {
        zip::Entries all{
            programOf(version), {"NOVI_FAJLOVI/layouts/listic.txt", "the maker's"}, script("NOVI_FAJLOVI/repare", "")};
        const QTemporaryDir folder(inMemory());
        writeDictionary(dictionary, folder.path());
        for (const QString name : {"TABELE.DBF", "POLJA.DBF", "INDEKSI.DBF"})
            all += {name, files::load(folder.filePath(name), largestPackage)};
        return all + more;
    }
    QByteArray package(const zip::Entries& all) const { return signPackage(zip::pack(all), keys.secretKey); }
    void unpack(const zip::Entries& more = {}) const { zip::unpack(entries(more), job.update_dir()); }

    QByteArray content(const QString& file) const { return files::load(job.start_dir + file, largestPackage); }
    bool has(const QString& file) const { return QFileInfo::exists(job.start_dir + file); }
    QByteArray log() const { return content("update_log.txt"); }

    /// Program, files and data, each with all its bytes.
    QMap<QString, QByteArray> state() const
    {
        QMap<QString, QByteArray> all;
        for (const QString& file : filesBelow(job.start_dir))
            if (!file.contains(QRegularExpression("^(ARHIVA/|update_log|update_dir/|zevil.use)")) &&
                !tables::isOfWorkstations(file))
                all[file] = content(file) + (QFileInfo(job.start_dir + file).isExecutable() ? " runs" : "");
        return all;
    }
};

} // namespace updater
