// New, change, delete and posting, each under its lock.
#include "list_form.h"
#include "form_name.h"
#include "libs/dialogs/infoedit.h"
#include "libs/dialogs/knjizigrp_par.h"
#include "libs/dialogs/notices.h"
#include "libs/grid/grid.h"
#include "libs/look/look.h"
#include "libs/session/datum.h"
#include "libs/session/pristup.h"
#include "platform/tables/change.h"
#include "platform/tables/salvage.h"
#include "under_lock.h"
#include <QHBoxLayout>
#include <QPushButton>
#include <QScopeGuard>
#include <QToolButton>

EditingForm::EditingForm(const QString& caption)
    : GridForm(caption)
{
    auto whenOn = [this](const QString& otherwise, int action, void (EditingForm::*what)()) {
        return [=, this] {
            if (!datoteka().isOn())
                notice(otherwise);
            else if (kontrola_pristupa(action))
                (this->*what)();
        };
    };
    cmdNovi = button(
        "Novo", "novo", {Qt::Key_Insert, Qt::Key_Plus},
        [this] {
            if (kontrola_pristupa(akcijaNovo))
                novislog();
        },
        0);
    cmdCopy = button(
        "Kopiraj", "kopiraj", {},
        [this] {
            if (kontrola_pristupa(akcijaNovo))
                novislog(true);
        },
        1);
    const auto change = whenOn("Nema podataka za azuriranje!", akcijaIspravi, &EditingForm::azurirajslog);
    cmdAzur = button("Ispravi", "ispravi", {Qt::Key_Return}, change, 2);
    cmdBrisi = button("Brisi", "brisi", {Qt::Key_Delete, Qt::Key_Minus},
                      whenOn("Nema podataka za brisanje!", akcijaBrisi, &EditingForm::brisislog), 3);
    cmdNovi->setToolTip("Unos novih podataka");
    cmdAzur->setToolTip("Azuriranje podataka");
    cmdBrisi->setToolTip("Brisanje podataka");
    cmdCopy->hide();
    cmdStampa->setText("&Razm.");
    cmdStampa->setIcon(look::icon("razmena"));
    cmdStampa->setToolTip("Razmena podataka");

    auto* info = new QToolButton;
    info->setIcon(look::icon("info"));
    info->setIconSize(QSize(1, 1) * fontMetrics().height());
    info->setAutoRaise(true);
    info->setFocusPolicy(Qt::NoFocus);
    info->setToolTip("Informacije o unosu,azuriranju i knjizenju");
    corner->insertWidget(0, info);
    connect(info, &QToolButton::clicked, this, [this] { run([this] { infoedit(datoteka()); }); });

    key(Qt::CTRL | Qt::Key_K, [this] {
        if (rasknjizi && kontrola_pristupa(akcijaRasknjizi) && openForm("lozinka_par"))
            run(rasknjizi);
    });
}

bool EditingForm::load()
{
    grid().doubleClicked = [this] { cmdAzur->click(); };
    const bool opens = GridForm::load();
    if (!values().intsys.xmlrazmena)
        cmdStampa->hide();
    return opens;
}

void EditingForm::userrefresh()
{
    cmdNovi->setEnabled(!isFiltered());
    GridForm::userrefresh();
}

std::vector<PopupEntry> EditingForm::shortcuts()
{
    auto entries = GridForm::shortcuts();
    const PopupEntry own[] = {pressing(cmdNovi, "Novo", "Unos novog zapisa"),
                              pressing(cmdAzur, "Ispravi", "Azuriranje tekuceg zapisa"),
                              pressing(cmdBrisi, "Brisi", "Brisanje tekuceg zapisa"),
                              {}};
    entries.insert(entries.begin() + 2, std::begin(own), std::end(own));
    if (!cmdStampa->isHidden()) {
        const auto lastGroup = std::ranges::find(entries.rbegin(), entries.rend(), QString(), &PopupEntry::text);
        entries.insert(lastGroup.base(), pressing(cmdStampa, "Print", "Stampaj"));
    }
    return entries;
}

// --- posting ---------------------------------------------------------------------------------------------------

bool EditingForm::moze_grupno_knjiz() const
{
    const int zvp = int(values().zvp);
    const bool isAllowed =
        (zvp >= 8 && zvp <= 13) || (zvp >= 17 && zvp <= 27) || zvp == 40 || zvp == 41 || zvp == 50 || zvp == 51;
    return isAllowed && proknjizi_grupno && values().zgrp_knjiz;
}

void EditingForm::proknjizi_pitaj()
{
    const auto wanted = moze_grupno_knjiz() ? frmknjizigrp_par() : GrupnoKnjizenje{GrupnoKnjizenje::trenutni};
    if (wanted.nacin == GrupnoKnjizenje::trenutni)
        proknjizi();
    else if (wanted.nacin != GrupnoKnjizenje::nista)
        proknjizi_grupno(wanted);
}

// --- what stands in the way of a change ------------------------------------------------------------------------

bool EditingForm::mayBegin(Radnja what)
{
    sta_radim = what;
    return mayChange() && mustHaveOpenBook();
}

void EditingForm::openStavke()
{
    if (!datoteka().isOn() || !(datoteka().isReadOnly() || mustLock(datoteka())))
        return;
    const auto done = qScopeGuard([this] { datoteka().unlock(); });
    GridForm::openStavke();
}

// --- new, change, delete -----------------------------------------------------------------------------------------

void EditingForm::puni()
{
    buffer().take(datoteka());
    puni_user();
}

void EditingForm::novislog(bool kopiranje)
{
    if (!mayBegin(UNOS))
        return;
    if (isFiltered())
        return say("Nije dozvoljeno. Iskljucite prvo FILTER! ");
    if (kopiranje) {
        puni();
        datum_clear(buffer());
    } else {
        buffer().blank();
        shownRows().giveKey(buffer());
    }
    if (numbering_.number)
        proposeNumber();
    edit(EditDialog::unos);
}

/// Forgets what was put into the table's row.
static void backToRow(AnyTable& table, tables::RowNumber row)
{
    table.leave();
    table.go(row);
}

/// A write has failed, and he may try again. Damage is for the program's error handler, which offers to mend it.
static void tellOf(const TableError& error)
{
    if (tables::isDamage(error.code))
        throw error;
    inform(QString("Greska se desila!\n%1%2\n Probajte ponovo").arg(error.message()).arg(error.code));
}

/// For the new row, which the table holds in memory.
void EditingForm::takeNumber()
{
    datoteka().takeNextNumber(*numbering_.tag, *numbering_.number);
    buffer().field(numbering_.number->name())->set(numbering_.number->value());
}

void EditingForm::proposeNumber()
{
    auto& table = datoteka();
    const auto here = table.rowNumber();
    table.leave();
    table.take(buffer());
    try {
        takeNumber();
    } catch (const TableError&) {
        // The save will tell, unless what he types leads to other numbers.
    }
    backToRow(table, here);
}

void EditingForm::azurirajslog()
{
    if (!mayBegin(ISPRAVKA) || !mustLock(datoteka()))
        return;
    const auto done = qScopeGuard([this] { datoteka().unlock(); });
    puni();
    edit(EditDialog::ispravka);
}

void EditingForm::edit(EditDialog::Zahtev zahtev)
{
    const QString what = zahtev == EditDialog::unos ? "Unos" : "Ispravka";
    const Writer writer{std::bind_front(&EditingForm::sacuvajslog, this), numbering_.number};
    if (editmaska(zahtev, windowTitle() + " - " + what, writer))
        rekalkulacija();
}

EditDialog::Writer::Result EditingForm::sacuvajslog(const Row& typed, const Writer::KeyTest& isTaken)
{
    auto& table = datoteka();
    const auto here = table.rowNumber();
    const auto forget = [&] {
        backToRow(table, here);
        if (sta_radim == ISPRAVKA)
            buffer().take(table); // the edit form knows its own row by it
    };
    try {
        buffer().take(typed);
        if (write(isTaken))
            return Writer::written;
        forget();
        return Writer::duplicate;
    } catch (const TableError& error) {
        forget();
        tellOf(error);
        return Writer::failed;
    } catch (const ErrorForUser& error) {
        forget();
        refuse(error.message());
        return Writer::failed;
    } catch (...) {
        forget();
        throw;
    }
}

/// All or nothing, and no other workstation comes in between. False when another row has the key.
bool EditingForm::write(const Writer::KeyTest& isTaken)
{
    auto& table = datoteka();
    tables::Change change(table.path());
    repl_dat_user();
    if (sta_radim == UNOS) {
        table.leave();
        table.take(buffer());
        if (numbering_.number)
            takeNumber();
        if (isTaken(buffer(), nullptr))
            return false;
        datum_new(table);
        table.append();
    } else {
        if (isTaken(buffer(), &table))
            return false;
        table.take(buffer());
        datum_edit(table);
        table.store();
    }
    change.commit();
    return true;
}

void EditingForm::mustHaveKey(const Row& other)
{
    for (const auto& part : datoteka().firstTag()->parts())
        if (!other.field(part.field->name()))
            throw std::logic_error(std::string("takesAlong: the other table has no field ") + part.field->name());
}

/// Leaves only those rows of another table in sight that refer to this one.
static void onlyThoseOf(const AnyTable& row, AnyTable& others)
{
    std::vector<std::pair<const Field*, QVariant>> key;
    for (const auto& part : row.firstTag()->parts())
        if (const Field* same = others.field(part.field->name()))
            key.emplace_back(same, part.field->value());
    others.setFilter([key] {
        return std::ranges::all_of(key, [](const auto& each) { return each.first->value() == each.second; });
    });
    if (!key.empty() && key[0].first == others.field("OK"))
        others.setRange(key[0].second.toString());
}

/// No text when nothing refers to the current row.
QString EditingForm::whereUsed()
{
    const Busy busy;
    for (const Use& use : uses_) {
        const auto others = use.table();
        onlyThoseOf(datoteka(), *others);
        if (others->first())
            return use.where;
    }
    return {};
}

bool EditingForm::mustBeUnused()
{
    const QString where = whereUsed();
    return must(where.isEmpty(), "Ne moze da se obrise, jer se koristi u " + where + ".");
}

/// All or nothing. False when another workstation has begun to use the row.
bool EditingForm::erase()
{
    auto& table = datoteka();
    tables::Change change(table.path());
    if (!whereUsed().isEmpty())
        return false;
    datum_del(table);
    table.store();
    brisislog_user();
    for (const Opened& open : belongings_) {
        const auto others = open();
        onlyThoseOf(table, *others);
        while (others->first())
            others->erase();
    }
    table.erase();
    change.commit();
    return true;
}

void EditingForm::brisislog()
{
    if (!mayBegin(BRISANJE))
        return;
    if (isFiltered())
        return say("Nije dozvoljeno. Iskljucite prvo FILTER ! ");
    if (!mustBeUnused() || !ask("Zelite li brisanje?", "Brisanje podataka") || !mustLock(datoteka()))
        return;
    auto& table = datoteka();
    const auto done = qScopeGuard([&table] { table.unlock(); });
    try {
        if (!erase()) {
            mustBeUnused();
            return;
        }
    } catch (const TableError& error) {
        table.reread();
        return tellOf(error);
    } catch (const ErrorForUser& error) {
        table.reread();
        return refuse(error.message());
    }
    if (!table.next())
        table.last();
    showNotices(windowTitle(), std::exchange(ofDeleted, {}));
}
