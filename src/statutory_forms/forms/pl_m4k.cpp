// The M-4 forms of all workers or all owners, with their file for the pension fund.
#include "godina_obrasca.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "m4_dialogs.h"
#include "maticni/kontrolni_brojevi.h"
#include "platform/os/files.h"
#include "snimanje.h"
#include "statutory_forms/m4_datoteka.h"
#include "statutory_forms/m4_linije.h"

namespace
{

class KumulativM4 : public FormReport
{
public:
    KumulativM4(const QString& caption, const VarijantaM4& variant)
        : FormReport(caption)
        , variant(variant)
    {
        asked.zakoga = svi;
        godina.boxIn(*this, "Godina");
        options("Radnici", asked.zakoga, {{svi, "1.Svi radnici"}, {aktivni, "2.Aktivni sa 31.12.xxxx"}});
        tick(variant.owners ? "Prethodno doradi" : "Prethodno doradi podatke", asked.dorada);
        snimanje.optionsIn(*this);
    }

private:
    enum { svi = 1, aktivni };

    void ereport(const QString& kind) override
    {
        FirmaM4 firm;
        firm.warnOfWrongPib();
        Work<M4> rows;
        if (variant.owners)
            rows.setOrderOfEntry();
        showNotices("NEISPRAVAN JMBG", choosePersons(rows));
        if (!attempt([&] { variant.owners ? pageOwners(rows) : pageWorkers(rows); }))
            return;
        Datoteka file;
        const bool hasFile = attempt([&] {
            file = datotekaM4(rows, firm, godina, variant.owners);
            files::save(file.name, file.bytes);
        });
        drukaj(kind, variant.owners ? "M-4K-SP" : "m-4K", firm.printing(rows, godina));
        if (hasFile)
            snimanje.save({file}, "Snimanje podataka - Gde da snimim podatke?");
    }

    /// Gives those whose identity number is wrong.
    QStringList choosePersons(Work<M4>& rows)
    {
        const Waiting waiting("Formiranje obrasca M4");
        formM4(rows, values().data, values().zok, godina, variant);
        QStringList wrong;
        for (auto& row : rows.rows()) {
            if (!KontrolaJMBG(QString(row.jmbg)))
                wrong << QString(row.prezime).trimmed() + ' ' + QString(row.ime).trimmed() + "\nNEISPRAVAN JMBG\n" +
                             row.jmbg;
            if (asked.zakoga.toInt() == aktivni && isGoneByEndOfYear(row, godina))
                row.erase();
        }
        return wrong;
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
    const VarijantaM4 variant;
    GodinaObrasca godina;
    Snimanje snimanje;
    struct : Row {
        Number zakoga{this, "ZAKOGA", 1};
        YesNo dorada{this, "DORADA"};
    } asked;
};

template <const VarijantaM4& kind> struct KumulativM4Za : KumulativM4 {
    KumulativM4Za()
        : KumulativM4(kind.owners            ? "M4K/SP KUMULATIV"
                      : kind.byContributions ? "NOVI M4 KUMULATIV"
                                             : "M4 KUMULATIV",
                      kind)
    {
    }
};

} // namespace

FORM("pl_m4k", KumulativM4Za<VarijantaM4::m4k>);
FORM("pl_m4ksp", KumulativM4Za<VarijantaM4::m4ksp>);
FORM("pl_nm4k", KumulativM4Za<VarijantaM4::noviM4k>);
