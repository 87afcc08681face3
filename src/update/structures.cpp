// A table whose fields differ is written anew once, whatever their number; the log names each change by itself.
#include "structures.h"
#include "dictionary.h"
#include "folders.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/os_file.h"
#include "platform/tables/disk/paths.h"

using tables::FieldInfo;
using tables::TableFile;

namespace updater
{
namespace
{

using Fields = std::vector<FieldInfo>;

/// Windows-1250, which all texts are whatever their table says: see dbf_header.h.
constexpr int kodna_strana = 1250;
constexpr qint64 placeOfCodePage = 29;
const quint8 markOfCodePage = tables::DbfHeader().codePage;

QString definitionOf(const FieldInfo& field)
{
    return QString("%1 %2(%3,%4)").arg(field.name, QChar(field.type)).arg(field.width).arg(field.decimals);
}

const FieldInfo* fieldNamed(const QByteArray& name, const Fields& fields)
{
    const auto found = std::ranges::find(fields, name, &FieldInfo::name);
    return found == fields.end() ? nullptr : &*found;
}

tables::TagInfo tagInfoOf(const ListedTag& tag, const QString& table)
{
    const QString clause = tag.clause.toUpper();
    const bool isDescending = clause.startsWith("DESC");
    if (!QString(isDescending ? "DESCENDING" : "ASCENDING").startsWith(clause))
        throw TableError(TableError::badExpression, table, tag.name + ' ' + tag.clause);
    return {.name = tag.name.toUpper().toLatin1(),
            .expression = tag.expression.toUpper().toLatin1(),
            .descending = isDescending};
}

/// `remake` would leave the deleted rows out, so they are none meanwhile. The table has no index.
void remakeWithAllRows(const QString& path, const Fields& fields)
{
    std::vector<tables::RowNumber> deleted;
    {
        const auto file = TableFile::open(path);
        tables::Change change(file->path());
        QByteArray row(file->rowLength(), ' ');
        for (tables::RowNumber number = 1; number <= file->rowCount(); ++number) {
            file->readRow(number, row.data());
            if (std::exchange(row[0], ' ') == '*') {
                file->writeRow(number, row.constData());
                deleted.push_back(number);
            }
        }
        change.commit();
    }
    AnyTable table;
    table.open(path, AnyTable::exclusive);
    table.remake(fields);
    tables::Change change(table.path());
    for (const tables::RowNumber number : deleted)
        if (table.go(number))
            table.erase();
    change.commit();
}

/// The work on one table, which knows what to say should the next thing fail.
class TableWork
{
public:
    TableWork(const Job& job, const ListedTable& listed)
        : job_(job)
        , listed_(listed)
        , path_(job.data() + '/' + listed.folder + listed.name)
        , name_(listed.name.toUpper())
    {
    }

    bool run()
    try {
        job_.pisilog(QString(50, '-'));
        job_.pisilog("BAZA: " + file());
        job_.display.showStatus(listed_.name + ".dbf");
        if (const QString folder = job_.data() + '/' + listed_.folder; !files::isFolder(folder))
            pripremi_dir(job_, folder);
        files::isFile(file()) ? change() : create();
        buildTags();
        return true;
    } catch (const ErrorForUser& error) {
        if (!failure_.logged.isEmpty())
            job_.pisilog(failure_.logged);
        job_.logError(error);
        job_.display.stop(failure_.said);
        return false;
    }

    QString file() const { return path_ + ".dbf"; }

private:
    void create()
    {
        failure_ = {"Greška pri ažuriranju baze podataka !!!"};
        QStringList fields;
        for (const FieldInfo& field : listed_.fields)
            fields += definitionOf(field);
        job_.pisilog("Kreiranje tabele " + file());
        job_.pisilog(QString("Komanda : CREATE TABLE \"%1\" CODEPAGE=%2 (%3)")
                         .arg(file(), QString::number(kodna_strana), fields.join(',')));
        mustHaveFields();
        TableFile::create(path_, listed_.fields, {});
        job_.pisilog("Indeksna datoteka: " + path_);
    }

    void change()
    {
        failure_ = {"Neuspelo otvaranje tabele : " + name_, "Greska pri otvaranju tabele : " + file()};
        AnyTable table;
        table.open(path_, AnyTable::exclusive);
        const QStringList changes = logChanges(table.fieldInfos());
        failure_ = {"Neuspela izmena tabele : " + name_, changes.join('\r')};
        mustHaveFields();
        table.close();
        TableFile::dropIndex(path_); // a tag may name a field that goes
        if (!changes.isEmpty())
            remakeWithAllRows(path_, listed_.fields);
    }

    /// Gives for each change what the log says when they fail.
    QStringList logChanges(const Fields& present) const
    {
        QStringList failures;
        const auto log = [&](const char* doing, const char* failing, const FieldInfo& field, const QString& command) {
            job_.pisilog(doing + field.name);
            job_.pisilog("\t\tKomanda : ALTER TABLE " + name_ + ' ' + command);
            failures += failing + field.name;
        };
        for (const FieldInfo& field : listed_.fields)
            if (const FieldInfo* old = fieldNamed(field.name, present); !old)
                log("Dodavanje polja : ", "Greska pri dodavanju polja : ", field, "ADD COLUMN " + definitionOf(field));
            else if (definitionOf(*old) != definitionOf(field))
                log("Izmena polja : ", "Greska pri izmeni polja :", field, "ALTER " + definitionOf(field));
        for (const FieldInfo& field : present)
            if (!fieldNamed(field.name, listed_.fields))
                log("Brisanje polja : ", "Greska pri brisanju polja : ", field, "DROP " + field.name);
        return failures;
    }

    void mustHaveFields() const
    {
        if (listed_.fields.empty())
            throw TableError(TableError::noSuchField, file(), "the dictionary lists no field");
    }

    void buildTags()
    {
        AnyTable table;
        table.open(path_, AnyTable::exclusive);
        std::vector<tables::TagInfo> tags;
        for (const ListedTag& tag : listed_.tags) {
            failure_ = {"Neuspela izmena tabele : " + name_, "Greska pri kreiranju indeksa : " + tag.name};
            job_.pisilog("Kreiranje indeksa : " + tag.name);
            job_.pisilog("\t\tKomanda : INDEX ON " + tag.expression + " TAG " + tag.name + ' ' + tag.clause);
            tags.push_back(tagInfoOf(tag, file()));
            const KeyExpression isUnderstood(tags.back().expression, table.fieldInfos());
        }
        if (!tags.empty())
            table.buildTags(tags);
    }

    const Job& job_;
    const ListedTable& listed_;
    const QString path_, name_;
    struct {
        QString said, logged;
    } failure_;
};

/// Only other programs read the mark, so a table that cannot be given it is as good as before.
void markCodePage(const Job& job, const QString& path)
try {
    tables::OsFile file(tables::findFile(path), tables::OsFile::toWrite);
    if (quint8 mark = 0; file.readUpTo(placeOfCodePage, &mark, 1) != 1 || mark == markOfCodePage)
        return;
    job.pisilog("\t\t\t" + path);
    file.writeAndSync(placeOfCodePage, &markOfCodePage, 1);
} catch (const ErrorForUser& error) {
    job.logError(error);
}

bool changeTables(const Job& job, const Dictionary& dictionary)
{
    QStringList done;
    for (const ListedTable& listed : dictionary) {
        TableWork work(job, listed);
        if (!work.run())
            return false;
        done += work.file();
    }
    job.pisilog("Promena kodne strane...");
    job.display.showStatus("Promena kodne strane...");
    for (const QString& file : done)
        markCodePage(job, file);
    return true;
}

} // namespace

bool azuriraj_bazu(const Job& job)
{
    if (!files::isFolder(job.data())) {
        job.display.stop("Ne postoji direktorijum sa podacima !");
        return false;
    }
    if (dictionaryFilesIn(job.update_dir()) < 3) {
        job.pisilog("Nepotrebno azuriranje baze");
        return true;
    }
    for (const QString table : {"TABELE.DBF", "POLJA.DBF", "INDEKSI.DBF"})
        job.pisilog("Otvaranje tabele : " + table);
    const Dictionary dictionary = readDictionary(job.update_dir());
    job.logStars();
    job.pisilog("****    AZURIRANJE BAZE   ****");
    const bool isDone = changeTables(job, dictionary);
    const auto logEnd = [&] {
        job.pisilog("****  KRAJ - AZURIRANJE BAZE   ****");
        job.logStars();
    };
    logEnd();
    job.pisilog(QString("AZURIRANJE BAZE ") + (isDone ? "USPESNO." : "NEUSPESNO !!!"));
    logEnd();
    return isDone;
}

} // namespace updater
