// The M-4 forms of all workers or all owners, with their file for the pension fund.
#include "godina_obrasca.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "m4_dialogs.h"
#include "maticni/kontrolni_brojevi.h"
#include "schema/of_firms.h"
#include "snimanje.h"
#include "statutory_forms/m4_datoteka.h"
#include "statutory_forms/m4_linije.h"

namespace
{

class KumulativM4 : public FormReport
{
public:
    KumulativM4(const QString& caption, bool ofOwners)
        : FormReport(caption)
        , ofOwners(ofOwners)
    {
        asked.zakoga = svi;
        godina.boxIn(*this, "Godina");
        options("Radnici", asked.zakoga, {{svi, "1.Svi radnici"}, {aktivni, "2.Aktivni sa 31.12.xxxx"}});
        tick(ofOwners ? "Prethodno doradi" : "Prethodno doradi podatke", asked.dorada);
        snimanje.optionsIn(*this);
    }

private:
    enum { svi = 1, aktivni };

    void ereport(const QString& kind) override
    {
        FirmaM4 firm;
        firm.warnOfWrongPib();
        Work<M4> rows;
        if (ofOwners)
            rows.setOrderOfEntry();
        showNotices("NEISPRAVAN JMBG", choosePersons(rows));
        if (!attempt([&] { ofOwners ? pageOwners(rows) : pageWorkers(rows); }))
            return;
        Datoteka file;
        const bool hasFile = attempt([&] {
            file = datotekaM4(rows, firm, godina, ofOwners);
            saveInto(listFolders.of(values().zok), {file});
        });
        drukaj(kind, ofOwners ? "M-4K-SP" : "m-4K", firm.printing(rows, godina));
        if (hasFile)
            snimanje.save({file}, "Snimanje podataka - Gde da snimim podatke?");
    }

    /// Gives what the user should read, also whose identity number is wrong.
    QStringList choosePersons(Work<M4>& rows)
    {
        const Waiting waiting("Formiranje obrasca M4");
        QStringList notices = formM4(rows, {values().data, values().zok, godina, ofOwners ? "P" : "R"});
        for (auto& row : rows.rows()) {
            if (!KontrolaJMBG(QString(row.jmbg)))
                notices << QString(row.prezime).trimmed() + ' ' + QString(row.ime).trimmed() + "\nNEISPRAVAN JMBG\n" +
                               row.jmbg;
            if (asked.zakoga.toInt() == aktivni && isGoneByEndOfYear(row, godina))
                row.erase();
        }
        return notices;
    }

    void pageWorkers(Work<M4>& rows)
    {
        for (const GrupaM4& group : byRegistrationNumber(rows))
            putOnFilm(rows, group, askMikrofilm(group.regbr, {}, hint));
        fillPages(rows);
        if (asked.dorada)
            doradiM4(rows, {.enhanced = true, .film = true});
        pageAgain(rows);
    }

    void pageOwners(Work<M4>& rows)
    {
        putOnFilm(rows, allTogether(rows), askMikrofilm({}, {}, hint));
        if (asked.dorada)
            doradiM4(rows, {.enhanced = false, .film = true});
    }

    const QString hint = "Ove brojeve trazite u PIO i potrebni su vam";
    const bool ofOwners;
    GodinaObrasca godina;
    Snimanje snimanje;
    struct : Row {
        Number zakoga{this, "ZAKOGA", 1};
        YesNo dorada{this, "DORADA"};
    } asked;
};

struct M4Radnika : KumulativM4 {
    M4Radnika()
        : KumulativM4("M4 KUMULATIV", false)
    {
    }
};

struct NoviM4Radnika : KumulativM4 {
    NoviM4Radnika()
        : KumulativM4("NOVI M4 KUMULATIV", false)
    {
    }
};

struct M4Vlasnika : KumulativM4 {
    M4Vlasnika()
        : KumulativM4("M4K/SP KUMULATIV", true)
    {
    }
};

} // namespace

FORM("pl_m4k", M4Radnika);
FORM("pl_nm4k", NoviM4Radnika);
FORM("pl_m4ksp", M4Vlasnika);
