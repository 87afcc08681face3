// Enters the program's name, jobs, actions and menus into an installation.
#include "application.h"
#include "installation/installation.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/pristup.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/text/tsv.h"
#include "schema/system.h"
#include "user_menus.h"
#include "users.h"
#include <QDir>

static const QString id = "ZEVIL";

/// The rows of a text file, which are those of this application. An older installation gets those that it lacks: a job
/// that is checked and cannot be given would shut users out for good.
template <class Type> static void fill(const Folder& data, const QString& path)
{
    Open<Type> table(data);
    const Tsv rows(path);
    std::optional<tables::Change> change; // most starts need none, and wait for nobody
    for (const auto& line : rows.lines()) {
        Type row;
        fillRow(row, line);
        row.id_app = scrambledId(id);
        if (table.findSame(row))
            continue;
        if (!change)
            change.emplace(table.path());
        if (!table.findSame(row)) {
            table.take(row);
            table.append();
        }
    }
    if (change)
        change->commit();
}

/// What a job can do that it could not before. Who had all boxes ticked has the new ones too; who was banned from
/// changing is banned from them.
static void markNewActions(const Folder& data, const SYS310& job, Maska before, Maska added)
{
    Open<SYS110> users(data);
    Open<SYS350> rights(data);
    for (auto& right : rights.rows()) {
        if (right.id_app != job.id_app || right.id_modul != job.id_modul || right.id_posla != job.id_posla ||
            !users.find(right.userid))
            continue;
        const Maska mask(double(right.skod));
        if (OpcijaUkljucena(mask, Korisnik(users).mayAllButMarked() ? bitOf(akcijaIspravi) : before)) {
            right.skod = double(mask | added);
            right.store();
        }
    }
}

static void addActions(const Folder& data, const QString& path)
{
    Open<SYS310> jobs(data);
    tables::Change change(jobs.path());
    const Tsv rows(path);
    for (const auto& line : rows.lines()) {
        SYS310 job;
        fillRow(job, line);
        job.id_app = scrambledId(id);
        const Maska wanted(double(job.kod_opcije));
        if (!jobs.findSame(job) || OpcijaUkljucena(Maska(double(jobs.kod_opcije)), wanted))
            continue;
        const Maska before(double(jobs.kod_opcije));
        markNewActions(data, job, before, wanted & ~before);
        jobs.kod_opcije = double(before | wanted);
        jobs.store();
    }
    change.commit();
}

/// Two menus are delivered: that of payroll, which has the bar of the standard one and a tree, and that of the business
/// modules.
static void prepareMenus(const Folder& data, const QString& material)
{
    const QString folder = menuFolder(data);
    const QDir source(material);
    for (const QString& file : source.entryList(QDir::Files))
        files::copyIfMissing(source.filePath(file), folder + file);
    files::copyIfMissing(standardMenu(data) + ".meni", folder + id + "_Zarade.meni");

    Open<APP_MENI> menus(data);
    for (const auto& [number, name] : {std::pair("00001", "Zarade"), std::pair("00002", "Poslovanje")}) {
        if (menus.find(scrambledId(id), number))
            continue;
        menus.id_apl = scrambledId(id);
        menus.id_menu = number;
        menus.naziv = name;
        menus.append();
    }
}

void prepareApplication(const Folder& data, const QString& material)
{
    Open<SYS100> applications(data);
    if (!applications.find(scrambledId(id))) {
        applications.id_apl = scrambledId(id);
        scramble("PROGRAM ZA OBRACUN ZARADA", applications.naziv);
        applications.append();
    }
    fill<SYS300>(data, material + "/prava/SYS300.tsv");
    fill<SYS310>(data, material + "/prava/SYS310.tsv");
    addActions(data, material + "/prava/SYS310.tsv");
    fill<SYS320>(data, material + "/prava/SYS320.tsv");
    prepareMenus(data, material + "/meni");
    files::copyIfMissing(material + "/OPROGRAMU.TXT", data.path + "/SYS/OPROGRAMU.TXT");
}
