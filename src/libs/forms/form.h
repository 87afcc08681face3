// The base of all forms.
#pragma once
#include "keys.h"
#include "platform/tables/error.h"
#include <QDialog>

class Control;
class QLabel;

/// The base of every window in which the user works: keys that work from anywhere in it, rights by job, controls
/// that show and fill values.
class Form : public QDialog
{
public:
    explicit Form(const QString& caption = {});
    ~Form() override;

    /// Shows the form over all others and comes back when it is closed. True when it was closed with OK. A form may
    /// refuse to open; then this is false at once.
    int exec() override;
    void setVisible(bool) override;
    /// The one in front of all others; null when none is open.
    static Form* front();

    void openedAs(const char* name); ///< by `openForm`

    /// A job of its own, by which rights are asked in place of that of its business area (poslovi.h). The forms that
    /// it opens take it over.
    QString kod_posla;
    /// Whether the user may do this here. He reads it when he may not, unless `quiet`.
    bool kontrola_pristupa(int action, bool quiet = false);
    /// The same when it touches these firms.
    bool kontrola_pristupa(int action, const QStringList& firms);

    void key(QKeyCombination key, std::function<void()> action) { keys_.set(key, std::move(action)); }
    virtual const KeyMap& keys() const { return keys_; }

    /// Brings all controls in step with the values behind them.
    virtual void userrefresh();
    void add(Control&);
    const std::vector<Control*>& controls() const { return controls_; }
    /// The control that has the focus takes over what was typed. False when it refuses that; it keeps the focus then.
    bool leaveControl();
    /// The same, and the next control gets the focus.
    virtual void goOn();
    /// The same from a box that was typed full. People end a box by ENTER or TAB, and a date by a point, whether it is
    /// full or not: these keys still belong to this box when they follow at once.
    void jumpFrom(QWidget& box, QChar closingSign);
    /// ENTER or TAB has come for a box that had been left by itself.
    virtual void confirm(const QWidget& /*box*/) {}

protected:
    QLabel* LabelName; ///< shows by which name the form is known
    /// Firm and year stand at its top once a firm is chosen. Not for a form that is about another firm, or about none.
    bool namesFirm = true;

    /// Otherwise it is a step of another form, which has asked for the right to be seen.
    bool isOpenedByName() const { return isOpenedByName_; }

    /// The firms that the action touches; none is the current one.
    virtual QStringList firmsOf(int /*action*/) { return {}; }

    /// What must hold before the form opens. False when it must not.
    virtual bool load();
    /// What closing the window by its frame means.
    virtual void closeRequested() { reject(); }

    void closeEvent(QCloseEvent*) override;
    void keyPressEvent(QKeyEvent*) override;
    bool focusNextPrevChild(bool next) override;

private:
    KeyMap keys_;
    std::vector<Control*> controls_;
    const QString area_;
    bool isOpenedByName_ = false;
    bool hasFirmLine_ = false;
};

/// Tells the user when he has not.
bool mustHaveRight(bool has);
/// For what may come to change rows although the user may only look there. False when it did; he has read that he may
/// not.
template <class Work> bool withinRights(const Work& work)
try {
    work();
    return true;
} catch (const TableError& error) {
    if (error.code != TableError::noRight)
        throw;
    return mustHaveRight(false);
}
/// Tells him when the books of the current firm are closed for changes.
bool mustHaveOpenBook();
