// A form with boxes, "OK" and "Prekid".
#pragma once
#include "form.h"
#include "libs/controls/boxes.h"
#include "libs/session/pristup.h"

class QHBoxLayout;
class QPushButton;
class QTabWidget;

/// A form with boxes above the buttons "OK" and "Prekid". ESC and a right click beside its controls leave it whatever
/// the boxes say. PGUP, PGDN and a double click there save it, and so does going forward from its last box.
class Dialog : public Form, public Boxes
{
public:
    explicit Dialog(const QString& caption = {});

    void page(const QString& caption); ///< what follows lies on a page of its own
    /// One more button. It waits for what is being typed, as all others but "Prekid" do.
    QPushButton& button(const QString& text, const QString& icon, std::function<void()> action);

    void onlyOk(); ///< there is nothing to refuse: it only shows something
    /// Whether what it is there for can be done; "Prekid" always can.
    virtual void allow(bool may);

    int exec() override;
    void goOn() override;
    void confirm(const QWidget& box) override;

protected:
    /// Checks what was entered, and says itself what is wrong: `return must(...) && must(...);`
    virtual bool proveraunosa() { return true; }
    /// `must`, and the user stands in the box of this field when it does not hold.
    bool mustIn(const Field& field, bool holds, const QString& otherwise);
    virtual void save(); ///< what OK does
    /// What OK asks first: the box in which the user stands, those that a change has shown or opened and that he has
    /// not been through, and `proveraunosa`.
    bool isAllRight();
    void focusFirst();
    QPushButton& bareButton(const QString& text, const QString& icon); ///< who connects it asks the boxes himself

    /// What OK does to the data, in a dialog that is opened by its name. OK is shut to a user who may not do that.
    Akcija kod_pristupa = akcijaIspravi;
    bool load() override;

    QHBoxLayout* buttons;
    QPushButton* cmdSacuvaj;
    QPushButton* cmdNecuvaj;

    bool focusNextPrevChild(bool next) override;
    void mousePressEvent(QMouseEvent*) override;
    void mouseDoubleClickEvent(QMouseEvent*) override;

private:
    bool leaveUnchecked();
    void standIn(QWidget&);
    QWidget* lastControl() const;
    QWidget* controlBefore(const QWidget*) const;
    void turnPage();

    QWidget* body_;
    QTabWidget* pages_ = nullptr;
};
