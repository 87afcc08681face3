// What the forms of maintenance have in common.
#pragma once
#include "libs/dialogs/door.h"
#include "libs/dialogs/servisna_lozinka.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "system/held_tables.h"

/// False when the work has failed; the user has then read why, and what became of the data. Also a damaged table is
/// only named: it may be another folder's.
bool carryOut(const std::function<void()>& work);
/// The same behind the waiting window, which tells at which table the work is.
bool carryOutWaiting(const std::function<void(const Telling&)>& work);

/// Whether all tables of the folder can be had alone. The user reads which one cannot.
bool provera_ok(const Folder& = values().data);

/// For procedures that work on the data of all firms. The user reads it when he may not do that in one of them.
bool mayMaintain(Akcija = akcijaIspravi);

/// Lets the user tick firms of this register; `chosen` stays as it is when he gives up. With `taken` he sees which
/// codes are, and those are left out; an ErrorForUser when no other was ticked.
void chooseFirms(AnyTable& firms, QStringList& chosen, const std::optional<QStringList>& taken = {});

/// A firm that was deleted leaves rows behind, which would belong to the next one of its code. Asks when there are any.
bool agreesToRowsLeftOf(const QStringList& codes, const QStringList& inTables);

/// What an import says in its end: with the folders that it has left out, if any.
QString endOfImport(const QStringList& left);

/// The user has worked in a firm that is gone, or has another code now: he is in none until he chooses again. His next
/// rows would otherwise go to whichever firm has the code.
void leaveFirm(const QString& why);
/// After a deletion.
void leaveFirmWhenGone();

/// A dialog whose OK starts work on much data. Only OK and its keys start it: no ENTER in the last box, no double
/// click. It closes after the work, whatever came of it.
class ServiceDialog : public Dialog
{
public:
    explicit ServiceDialog(const QString& caption);
    void allow(bool may) override { mayStart_ = may; }
    void userrefresh() override;
    void confirm(const QWidget&) override {}

protected:
    virtual bool obrada() = 0;
    virtual bool isReady() const { return true; } ///< OK can be pressed
    bool hasPassword = true;

    /// A button in the row of the control before it.
    void buttonBeside(const QString& text, const QString& icon, std::function<void()> action);
    void showNow(); ///< amid the work

    bool load() override;
    void save() override;
    void keyPressEvent(QKeyEvent*) override;
    bool focusNextPrevChild(bool next) override { return Form::focusNextPrevChild(next); }
    void mouseDoubleClickEvent(QMouseEvent*) override {}

private:
    bool mayStart_ = true;
};
