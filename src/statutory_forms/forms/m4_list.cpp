// The columns of the kept M-4 rows, the form of one, and their way onto paper and into files.
#include "m4_list.h"
#include "libs/dialogs/attempt.h"
#include "libs/grid/each_row.h"
#include "libs/lookups/izbor.h"
#include "libs/report/prikazreporta.h"
#include "snimanje.h"
#include "statutory_forms/m4_datoteka.h"
#include "statutory_forms/m4_linije.h"
#include "upisano.h"
#include <QDir>

namespace
{

class EditKad090 : public EditForm<KAD090>
{
public:
    EditKad090()
    {
        auto& radnik = put("Radnik", izbor::radnik.box(row.sifra));
        radnik.then([this, &radnik] {
            if (zahtev == unos) // the names cannot be typed
                takeInsured(row, *radnik.operator->());
        });
        display(row.ime, "Ime");
        beside().display(row.prezime, "Prezime");
        box("MM", row.mm1);
        beside().box("DD", row.dd1);
        box("JMBG", row.jmbg);
        amountsOfM4(*this, row);
        heading("BENEFICIRANI RADNI STAZ");
        box("MM", row.mm_ben);
        beside().box("DD", row.dd_ben);
    }
};

} // namespace

ListaM4::ListaM4(const QString& caption, const QString& obrazac, bool showsPeriods)
    : MarkedList(caption)
    , obrazac(obrazac)
{
    egodina.boxIn(above(), "&Godina").then([this] {
        showYear();
        grid().reload();
        prvi();
    });
    showYear();
    addColumns(showsPeriods);
    sortiranje_grida_moze = false; // the rows of a registration number must stay together
    editedBy<EditKad090>();
}

void ListaM4::addColumns(bool showsPeriods)
{
    const auto amount = [this](const Number& field, const char* header) {
        column(field, header).picture(amountPicture).blankZero();
    };
    markColumn("Izbor");
    column(table.regbr, "Reg.broj");
    column(table.sifra, "Sif.rad");
    column("Dat.odlaska", [this] { return isGoneByEndOfYear(table, egodina) ? QDate(table.datotiso) : QDate(); });
    column(table.jmbg, "JMBG/ID");
    column(table.ime, "Ime");
    column(table.prezime, "Prezime");
    column(table.mm1, "MM");
    column(table.dd1, "DD");
    amount(table.zarada, "Zarada");
    amount(table.dop1, "Upl.dop.PIO");
    if (showsPeriods) {
        column(table.mm_nakn, "MM_N");
        column(table.dd_nakn, "DD_N");
    }
    amount(table.naknade, "Naknade");
    amount(table.dop2, "Upl.dop.PIO2");
    column(table.radnomesto, "Radno.mesto");
    column(table.tipbene, "SifBen");
    if (showsPeriods) {
        column(table.mm_ben, "MM ben").blankZero();
        column(table.dd_ben, "DD ben").blankZero();
    }
    amount(table.iznosbene, "Upl.dop.bene");
    freeze(3);
}

void ListaM4::repl_dat_user()
{
    signOwnGross(row, table);
}

std::optional<int> ListaM4::confirmChoice()
{
    if (!leaveControl())
        return {};
    int listed = 0, chosen = 0;
    forEachRow(table, [&] {
        ++listed;
        chosen += isChosen();
    });
    if (!ask(QString("Izabrali ste %1\nod ukupno %2\nDA NASTAVIM?").arg(chosen, 10).arg(listed, 10)) || !isAsInRuns())
        return {};
    return chosen;
}

bool ListaM4::isAsInRuns()
{
    Work<M4> formed;
    {
        const Waiting waiting;
        formM4(formed, {values().data, values().zok, egodina, obrazac});
    }
    return mustBeAsInRuns(table, formed, formedIn());
}

void ListaM4::stampaj(Izvestaj izvestaj, bool numbersPages)
{
    if (!confirmChoice())
        return;
    Work<M4> rows;
    forEachRow(table, [&] {
        if (isChosen())
            rows.newRow(table);
    });
    if (numbersPages)
        numberPages(rows);
    if (izvestaj == kumulativ)
        fillPages(rows);
    const QString layout = QString(izvestaj == kumulativ ? "M-4K" : "M-4") + (obrazac == "P" ? "-SP" : "");
    prikazreporta(layout, firm.printing(rows, egodina));
}

void ListaM4::askPlacesOnFilm()
{
    Open<KAD090> rows(values().data);
    for (const GrupaM4& group : byRegistrationNumber(table))
        putOnFilm(rows, group,
                  askMikrofilm(group.regbr, group.mikrofilm, "Ove brojeve trazite u PIO. Potrebni su vam"));
}

void ListaM4::salji()
{
    if (!kontrola_pristupa(akcijaIspravi) || !confirmChoice().value_or(0))
        return;
    const auto here = table.rowNumber();
    attempt([this] {
        askPlacesOnFilm();
        const auto made = datotekeM4(table, firm, egodina);
        const QString folder = folderForFiles("Izbor lokacije");
        if (folder.isEmpty())
            return;
        for (const Datoteka& file : made) {
            inform(QDir::toNativeSeparators(QDir(folder).filePath(file.name)));
            saveInto(folder, {file});
        }
        discardOlderFiles(folder, "obrazac_4k.TXT", made);
        say("Snimanje zavrseno!");
    });
    table.go(here);
}
