// Telling failures, choosing firms, and the dialog that starts long work.
#include "service.h"
#include "libs/dialogs/multiselekt.h"
#include "libs/look/look.h"
#include "platform/tables/work_table.h"
#include "schema/maticni.h"
#include <QCoreApplication>
#include <QEventLoop>
#include <QPushButton>
#include <QWidget>

bool carryOut(const std::function<void()>& work)
try {
    work();
    return true;
} catch (const BusyTable& busy) {
    inform(busy.message());
    inform("Ne mozete da nastavite dok ne otklonite nedostatke!");
    return false;
} catch (const ErrorForUser& error) {
    refuse(error.message(), "Greska");
    return false;
}

bool carryOutWaiting(const std::function<void(const Telling&)>& work)
{
    return carryOut([&] {
        const Waiting waiting;
        work([](const TableStep& step) { cekaj(step.text()); });
    });
}

bool provera_ok(const Folder& data)
{
    return carryOut([&] { HeldTables(tableFilesIn(data.path)); });
}

bool mayMaintain(Akcija action)
{
    return mustHaveRight(!zabranjeno(currentArea(), action, sveFirme));
}

namespace
{

struct IZBORFIRMI : F130 {
    Text zauzeto{this, "ZAUZETO", 1};
};

} // namespace

void chooseFirms(AnyTable& firms, QStringList& chosen, const std::optional<QStringList>& taken)
{
    Work<IZBORFIRMI> list;
    for (bool on = firms.first(); on; on = firms.next()) {
        auto firm = list.newRow();
        firm->take(firms);
        firm->zauzeto = taken && taken->contains(QString(firm->ok)) ? "*" : "";
    }
    std::set<quint32> ticked;
    if (!Multiselekt("Izbor knjigovodstva", list,
                     {{list.ok, "OK"},
                      Column(list.zauzeto, "Zauzeto").centre().hidden(!taken),
                      Column(list.poslgodina, "Godina").picture("9999").blankZero(),
                      {list.naziv1, "Naziv"},
                      {list.mesto, "Mesto"},
                      {list.pib, "PIB"}},
                     ticked))
        return;
    chosen.clear();
    QStringList left;
    for (const quint32 row : ticked)
        if (list.go(row))
            (list.zauzeto.isEmpty() ? chosen : left) += list.ok;
    chosen.sort();
    if (chosen.isEmpty() && !left.isEmpty())
        throw ErrorForUser("Ovde vec postoji firma sa oznakom " + left.join(", ") +
                           ".\nDajte jednoj od njih drugu: Servis - Administrator - Promena oznake knjigovodstva.");
}

bool agreesToRowsLeftOf(const QStringList& codes, const QStringList& inTables)
{
    QStringList tables;
    if (!carryOutWaiting([&](const Telling&) { tables = tablesWithRowsOf(inTables, codes); }))
        return false;
    return tables.isEmpty() || ask("Od ranije obrisane firme sa istom oznakom ostali su podaci u tabelama:\n" +
                                   tables.join(", ") + "\n\nOni ce pripasti ovoj firmi. Nastavljate?");
}

QString endOfImport(const QStringList& left)
{
    const QString end = "ZAVRSENO PREUZIMANJE PODATAKA\nOVAVEZNO IZVRSITE INDEKSIRANJE PODATAKA";
    return left.isEmpty()
               ? end
               : end + "\n\nFakture nisu preuzete, jer ih firma sa istim PIB-om ovde vec ima:\n" + left.join('\n') +
                     "\nAko neka primljena nedostaje, preuzmite je ponovo od servisa:\n"
                     "F5, \"Ponovo proveri i vec obradjene dane\".";
}

void leaveFirm(const QString& why)
{
    values().zok.clear();
    values().zimeok.clear();
    warn(why);
}

void leaveFirmWhenGone()
{
    if (!values().zok.isEmpty() && !Open<F130>(values().data).find(values().zok))
        leaveFirm("Obrisana je firma u kojoj ste radili.\nIzaberite drugu (F4).");
}

ServiceDialog::ServiceDialog(const QString& caption)
    : Dialog(caption)
{
    namesFirm = false;
    cmdSacuvaj->setToolTip({});
}

bool ServiceDialog::load()
{
    if ((hasPassword && !servisna_lozinka()) || !Dialog::load())
        return false;
    userrefresh();
    if (focusWidget() == cmdSacuvaj) { // a second ENTER after the password must not start it
        cmdNecuvaj->setFocusPolicy(Qt::TabFocus);
        cmdNecuvaj->setFocus();
    }
    return true;
}

void ServiceDialog::userrefresh()
{
    Dialog::userrefresh();
    cmdSacuvaj->setEnabled(mayStart_ && isReady());
}

void ServiceDialog::save()
{
    if (!cmdSacuvaj->isEnabled() || !isAllRight())
        return;
    mayStart_ = false;
    showNow();
    done(obrada() ? Accepted : Rejected);
}

void ServiceDialog::keyPressEvent(QKeyEvent* event)
{
    auto* button = qobject_cast<QPushButton*>(focusWidget());
    if (button && (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter))
        button->click();
    else
        Dialog::keyPressEvent(event);
}

void ServiceDialog::buttonBeside(const QString& text, const QString& icon, std::function<void()> action)
{
    auto& button = beside().push(text, [this, action = std::move(action)] {
        action();
        userrefresh();
    });
    button.setIcon(look::icon(icon));
    button.setAutoDefault(false);
}

void ServiceDialog::showNow()
{
    userrefresh();
    QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
}
