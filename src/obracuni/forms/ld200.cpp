// The payroll runs of the firm: where a month is opened, formed, sent to the tax authority and closed.
// Whatever changes a run holds its row, so that a second workstation is told at once and never sees half of the work.
#include "edit_ld200.h"
#include "izlaz/forms/sme_da_izadje.h"
#include "libs/dialogs/input.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/side_button.h"
#include "libs/forms/under_lock.h"
#include "libs/session/datum.h"
#include "obracuni/formiranje.h"
#include "obracuni/neobicno.h"
#include "obracuni/obustave.h"
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "obracuni/satnice.h"
#include "obracuni/vrsta_isplate.h"
#include "platform/tables/change.h"
#include "run_list.h"
#include "run_note.h"
#include "run_work.h"
#include "schema/maticni.h"
#include <QHBoxLayout>

namespace
{

bool hasEverybodyPaymentCode()
{
    Open<KAD120> workers(values().data);
    for (const auto& worker : workers.range(values().zok))
        if (worker.datotiso.isBlank() && worker.sifplac.isEmpty())
            return false;
    return true;
}

void packTaxes()
{
    if (!hasManyDeletedTaxes(values().data))
        return;
    std::optional<Waiting> window;
    try {
        AnyTable::packIfAlone(LD230::pathIn(values().data),
                              [&] { window.emplace("Uklanjanje obrisanih stavki poreza i doprinosa"); });
    } catch (const TableError& error) {
        window.reset();
        warn(error.message());
    }
}

class ListaObracuna : public ListForm<LD200>
{
public:
    ListaObracuna()
        : ListForm("OBRACUNI ZARADE")
    {
        onlyIf([this] { return !table.katalog.isEmpty(); });
        addColumns();
        addTotals();
        addCommands();
        addNote();
        numbered(table.ld200, table.brdok);
        editmaska = [this](EditDialog::Zahtev zahtev, const QString&, const EditDialog::Writer& writer) {
            EditLd200 form(proposed);
            form.setObjectName("edit_ld200");
            form.writer = writer;
            return form.uredi(zahtev,
                              zahtev == EditDialog::unos ? "OBRACUN ZARADE - Unos" : "OBRACUN ZARADE - Ispravka", row);
        };
    }

private:
    void addColumns();
    void addTotals();
    void addCommands();
    void addNote();
    bool load() override;
    void userrefresh() override;
    void izlaz() override;

    void novislog(bool kopiranje) override;
    void repl_dat_user() override { complete(row); }
    void complete(LD200& obracun);
    void azurirajslog() override;
    EditDialog::Writer::Result storeHeader(const Row& typed);
    bool recalculate(const Row& typed);
    void brisislog() override;
    void brisislog_user() override { ofDeleted = deleteRun(data, table); }

    void change(Akcija, const std::function<void()>& action);
    void storeRun();
    void zatvori();
    void openStavke() override;
    void openWithRun(const QString& form);
    void formirajObracun();
    void formirajObustave();
    void obustaveByMenu();
    void obustaveByButton();
    void obrisiObustave();
    void promenaDatuma();
    void ponistiNalog();
    void sacuvajZaPU();

    bool isKind(const QStringList& kinds) const { return kinds.contains(QString(table.dok)); }
    bool mustBeKind(const QStringList& kinds) const { return noticeUnless(isKind(kinds), "Nemoguc zahtev!"); }
    bool ask(const QString& question, const QString& title = {}) const;
    bool mustAllowDeductions() const;

    const Folder data = values().data;
    Open<LD900> parameters{data};
    LD200 proposed;
    QHBoxLayout* steps = nullptr; ///< the buttons below the grid
    QPushButton* cmdFormiraj = nullptr;
    RunNote* note = nullptr;
};

// --- what it shows -------------------------------------------------------------------------------------

void ListaObracuna::addColumns()
{
    const auto isUnpaid = [this] { return QString(table.bezisplate).toUpper() == "D"; };
    column(table.status, "Zaklj?");
    column(table.dat_nast, "Dat.izrade");
    column(table.godina, "God.").centre();
    column(table.mesec, "Mes").centre();
    column(table.brdok, "Br.Isp").centre();
    column("TIP", [this] { return tipObracuna(table.dok); });
    column("Isplata?", [=, this] { return QString(isUnpaid() ? "BEZ ISPLATE" : table.fond ? "NA TERET FONDA" : ""); });
    column(table.brojpu, "Br.PU").blankZero();
    column("Fin.nalog", [this] { return finNalog(table.vd, table.nalog); }).right();
    column(table.datdok, "Dat.isplate");
    column("Bez ispl?", isUnpaid);
    column(table.mog_sati, "Mog Sati").blankZero();
    column(table.top_dan, "Topl.ob/Dan").blankZero();
    column(table.reg, "Regres/Mes").blankZero();
    column(table.nmz, "Neto Min");
    column(table.mr_osn, "Mr?");
    column(table.bruto2, "Bruto2").about("Bruto zarada na teret poslodavca");
    column(table.uk_zarada, "Bruto").about("Bruto zarada");
    column(table.neto, "Neto").about("Neto zarada");
    column(table.z_por, "Porez").about("Porez na teret zaposlenog");
    column("Ukupno dop.", [this] { return table.z_dop + table.p_dop; })
        .picture("999,999,999,999.99")
        .about("Unupno doprinosi");
    column(table.z_dop, "Dop.zaposl").about("Doprinos na teret zaposlenog");
    column(table.p_dop, "Dop.poslod.").about("Doprinos na teret poslodavca");
    freeze(6);
    rowColour([this] { return colourOfRun(table.dok); });
}

/// On a small screen their columns lie beyond the edge.
void ListaObracuna::addTotals()
{
    below().figure("Bruto2", table.bruto2).picture(amountPicture);
    below().beside().figure("Bruto", table.uk_zarada).picture(amountPicture);
    below().beside().figure("Porez", table.z_por).picture(amountPicture);
    below().beside().figure("Ukupno dop.", [this] { return table.z_dop + table.p_dop; }).picture(amountPicture);
    below().beside().figure("Neto", table.neto).picture(amountPicture).stressed();
}

/// The month's work lies below the grid in the order in which it is done, what is seldom needed beside it.
void ListaObracuna::addCommands()
{
    proknjizi = [this] { zatvori(); };
    isPosted = [this] { return bool(table.status); };
    cmdKnjizi->setText("Zatvori");
    stavke({}, [this] { openForm("ld210", table); });
    akcija("1. Platni spisak", [this] { openWithRun("platnispisak"); });
    akcija("2. Formiraj obracun", [this] { formirajObracun(); });
    akcija("3. Formiraj obustave", [this] { obustaveByMenu(); });
    akcija("4. Pregled po vrstama placanja", [this] { openWithRun("ld221"); });
    akcija("5. Pregled obustava", [this] { openWithRun("ld241"); });

    steps = new QHBoxLayout(&below().put({}, new QWidget));
    steps->setContentsMargins({});
    const auto step = [=, this](const QString& text, const QString& icon, std::function<void()> action) {
        auto* step = button(text, icon, std::move(action));
        steps->addWidget(step);
        return step;
    };
    cmdFormiraj = step("Formiraj obracun", "ljudi", [this] { formirajObracun(); });
    step("Formiraj &obustave", "sve", [this] { obustaveByButton(); });
    step("Pregled ob&ustava", "tabela", [this] { openWithRun("ld241"); });
    step("Pregled &naknada", "tabela", [this] { openWithRun("ld221"); })->setEnabled(false);
    step("Sacuvaj za PU", "drzava", [this] { sacuvajZaPU(); })->setToolTip("Sacuvaj za prenos u Poresku upravu");
    step("Listici e-mail", "mail", [this] { openWithRun("ld291"); });
    steps->addStretch();
    button("O&brisi obustave", "brisi", [this] { obrisiObustave(); });
    button("Promena &datuma", "ispravi", [this] { promenaDatuma(); });
    button("Ponisti ozn.Fin.naloga", "nista", [this] { ponistiNalog(); });
}

void ListaObracuna::addNote()
{
    note = &below().put({}, new RunNote(table));
    auto* cmdTekst = new SideButton("Dodatni &tekst", "tekst", {});
    steps->addWidget(cmdTekst);
    connect(cmdTekst, &QPushButton::clicked, note, &RunNote::begin);
    note->began = [cmdTekst] { cmdTekst->setEnabled(false); };
    note->ended = [=, this] {
        cmdTekst->setEnabled(true);
        run([] {});
    };
    for (auto* button : findChildren<QPushButton*>()) // they leave the focus where it is
        connect(button, &QPushButton::pressed, note, &RunNote::end);
}

bool ListaObracuna::load()
{
    if (!ListForm::load() || !must(hasEverybodyPaymentCode(),
                                   "Prvi put radite posle promene programa.\nProverite prvo kadrovsku evidenciju"))
        return false;
    prepareParameters(parameters);
    packTaxes();
    return true;
}

void ListaObracuna::userrefresh()
{
    cmdFormiraj->setEnabled(!table.isOn() || (isKind({"A", "K"}) && !table.fond));
    ListForm::userrefresh();
}

void ListaObracuna::izlaz()
{
    if (note->end())
        ListForm::izlaz();
}

// --- new, change, delete -------------------------------------------------------------------------------

void ListaObracuna::novislog(bool)
{
    parameters.reread();
    if (!mustHaveYear() || !must(postojiKatalog(data, parameters.katalog),
                                 "Nema kataloga vrsta primanja iz parametara obracuna. Ispravite ga u njima!"))
        return;
    const auto kind = [this](const QString& text, const char* dok, bool fond, const char* bezisplate) {
        return PopupEntry{text, [=, this] {
                              proposed.blank();
                              proposed.dok = dok;
                              proposed.fond = fond;
                              proposed.bezisplate = bezisplate;
                              complete(proposed);
                              ListForm::novislog();
                          }};
    };
    showPopup({kind("1.Konacni obracun", "K", false, ""), kind("2.Konacni obracun - BEZ ISPLATE", "K", false, "D"),
               kind("3.Konacni obracun - Izdvojena isplata na teret fonda", "K", true, ""),
               kind("4.Akontacija", "A", false, "")},
              "NOVI OBRACUN", cmdNovi);
}

void ListaObracuna::complete(LD200& obracun)
{
    parameters.reread();
    completeRun(data, obracun, parameters, values().zok, values().zposlgodina.toInt(), QDate::currentDate());
}

/// The run is calculated also when he leaves without saving: that is how it gets new rates and accounts.
void ListaObracuna::azurirajslog()
{
    table.reread();
    if (table.status || !mustBeUnbanned(table))
        return;
    row.take(table);
    if (!editmaska(EditDialog::ispravka, {}, {[this](const Row& typed, const auto&) { return storeHeader(typed); }}))
        underLock(table, [this] {
            if (!table.status)
                recalculate(row);
        });
}

EditDialog::Writer::Result ListaObracuna::storeHeader(const Row& typed)
{
    bool isStored = false;
    underLock(table, [&] {
        if (!mustBeOpen(table))
            return;
        if (typed.field("TIP_MR")->value() != row.tip_mr.value())
            answer({Message::information, "Preracun godina minulog rada?", {}, {"OK"}, 0, 1});
        isStored = recalculate(typed);
    });
    return isStored ? EditDialog::Writer::written : EditDialog::Writer::failed;
}

/// The header and the pay that follows from it are one change. What others wrote while the form was open stays.
bool ListaObracuna::recalculate(const Row& typed)
{
    return workOn(table, "REKALKULACIJA OBRACUNA!", [&](const Napredak& napredak) {
        LD200 before;
        before.take(table);
        tables::Change change(table.path());
        for (const Field* field : typed.fields())
            if (field->value() != row.field(field->name())->value())
                table.field(field->name())->set(field->value());
        QStringList notices;
        if (table.isChanged()) {
            storeRun();
            notices << satnicePratiZaglavlje(data, before, table);
        }
        if (table.tip_mr != before.tip_mr) {
            cekaj("Preracun godina minulog rada!");
            notices << preracun_gmr(data, table);
            cekaj("REKALKULACIJA OBRACUNA!");
        }
        notices << ::rekalkulacija(data, table, napredak);
        change.commit();
        return notices;
    });
}

void ListaObracuna::brisislog()
{
    underLock(table, [this] {
        if (!table.status)
            ListForm::brisislog();
    });
}

// --- commands on the current run -----------------------------------------------------------------------

void ListaObracuna::change(Akcija right, const std::function<void()>& action)
{
    if (mustBeThere(table) && kontrola_pristupa(right))
        underLock(table, action);
}

void ListaObracuna::storeRun()
{
    datum_edit(table);
    table.store();
}

/// It does what he means by what he sees, also when somebody else has just done the same.
void ListaObracuna::zatvori()
{
    underLock(table, [this, closes = !table.status] {
        table.status = closes;
        if (closes)
            datum_knj(table);
        storeRun();
    });
}

void ListaObracuna::openStavke()
{
    if (table.isReadOnly())
        return EditingForm::openStavke();
    if (mustBeThere(table))
        underLock(table, [this] {
            const double before = table.uk_zarada;
            GridForm::openStavke();
            if (!table.mayChange())
                return;
            sumiraj(data, table);
            if (table.uk_zarada != before)
                showNotices(windowTitle(), manjakSati(data, table));
        });
}

void ListaObracuna::openWithRun(const QString& form)
{
    if (mustBeThere(table))
        openForm(form, table);
}

/// The list opens on the oldest run, so each of its questions says which one it is about.
bool ListaObracuna::ask(const QString& question, const QString& title) const
{
    const QString run = QString("\n\nObracun za %1.%2, isplata br. %3")
                            .arg(QString(table.mesec))
                            .arg(table.godina.toInt())
                            .arg(table.brdok.toInt());
    return ::ask(question + run, title);
}

void ListaObracuna::formirajObracun()
{
    change(akcijaIspravi, [this] {
        if (!mustBeOpen(table) || !mustBeUnbanned(table) || !mustBeKind({"", "K", "A"}))
            return;
        if (Open<LD210>(data).find(table.ok, table.godina, table.mesec, table.brdok))
            notice("Obracun vec formiran, nemoguc zahtev!\nMoze samo za prazan obracun.");
        else if (ask("Zelite formiranje obracuna?"))
            workOn(table, "Formiranje obracuna!",
                   [this](auto& napredak) { return obracun_auto(data, table, napredak); });
        else
            workOn(table, "REKALKULACIJA OBRACUNA!", [this](auto&) { return ::rekalkulacija(data, table); });
    });
}

void ListaObracuna::formirajObustave()
{
    QString question = "Zelite formiranje OBUSTAVA?";
    if (const QStringList typed = rucneObustave(data, table); !typed.isEmpty())
        question = QString("Obustave koje su unete ili menjane rucno bice obrisane (%1):\n%2%3\n\n%4")
                       .arg(typed.size())
                       .arg(typed.mid(0, 10).join('\n'), typed.size() > 10 ? "\n..." : "", question);
    if (ask(question, "FORMIRANJE OBUSTAVA"))
        workOn(table, "Formiranje obustava!",
               [this](auto& napredak) { return obustave_auto(data, table, QDate::currentDate(), napredak); });
}

void ListaObracuna::obustaveByMenu()
{
    change(akcijaIspravi, [this] {
        if (table.status)
            notice("Nemoguc zahtev!");
        else if (mustBeKind({"", "K", "B", "P", "I"}))
            formirajObustave();
    });
}

void ListaObracuna::obustaveByButton()
{
    change(akcijaIspravi, [this] {
        if (mustAllowDeductions() && mustBeOpen(table) && mustBeKind({"", "K", "A"}))
            formirajObustave();
    });
}

bool ListaObracuna::mustAllowDeductions() const
{
    if (!table.hasPayout())
        say("Dozvoljeno samo ako ima isplate");
    else if (table.fond)
        say("Dozvoljeno samo ako NIJE ISPLATA PREKO FONDA");
    else
        return mustBeUnbanned(table);
    return false;
}

void ListaObracuna::obrisiObustave()
{
    change(akcijaBrisi, [this] {
        if (mustBeOpen(table) && mustAllowDeductions() && ask("Zelite li brisanje?", "Brisanje obustava") &&
            workOn(table, "REKALKULACIJA OBRACUNA!",
                   [this](auto& napredak) { return obrisi_obustave(data, table, napredak); }))
            inform("Uspesno obrisano!");
    });
}

void ListaObracuna::promenaDatuma()
{
    change(akcijaIspravi, [this] {
        QDate day = table.datdok;
        if (!InputPar("Datum isplate:", day) || !must(day.isValid(), "Unesite datum isplate!"))
            return;
        LD200 changed;
        changed.take(table);
        changed.datdok = day;
        if (!isMeant(neobicnoZaglavlje(data, changed), neobicnoZaglavlje(data, table)))
            return;
        table.datdok = day;
        storeRun();
    });
}

void ListaObracuna::ponistiNalog()
{
    change(akcijaIspravi, [this] {
        if (!ask("Da ponistim?", "Ponisti oznaku Finansijskog naloga"))
            return;
        table.vd.clear();
        table.nalog.clear();
        storeRun();
    });
}

void ListaObracuna::sacuvajZaPU()
{
    change(akcijaIspravi, [this] {
        if (ask("Snimi za Poresku upravu?") && smeDaIzadje("Sacuvaj za PU", primedbe(data, table, {})))
            workOn(table, {}, [this](auto&) { return QStringList{form_ppppd(data, table)}; });
    });
}

} // namespace

FORM("ld200", ListaObracuna);
