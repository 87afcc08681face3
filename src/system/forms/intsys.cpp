// Opening and saving the program parameters, and what all their pages are made of.
#include "intsys.h"
#include "libs/dialogs/attempt.h"
#include "libs/forms/form_name.h"
#include "libs/forms/under_lock.h"
#include "libs/session/values.h"
#include "platform/secrets/vault.h"
#include "system/ftp_server.h"
#include "system/parametri.h"
#include <QBoxLayout>
#include <QLayout>
#include <QPushButton>
#include <QTabWidget>
#include <QVBoxLayout>

ParametriPrograma::ParametriPrograma()
    : Dialog("PARAMETRI PROGRAMA")
{
    kod_posla = "SVSPARPRG";
    opstiPodaci();
    racuni();
    eFakture();
    decimale();
    eBanking();
    internet();
    vezaZevil();
    apr();
    ostalo();
    connect(findChild<QTabWidget*>(), &QTabWidget::currentChanged, this, &ParametriPrograma::passEmptyLists);
}

/// An empty list is not left without a choice, so he who only turns the pages is not put into one.
void ParametriPrograma::passEmptyLists()
{
    const auto standsInOne = [this] {
        const auto* list = qobject_cast<QComboBox*>(focusWidget());
        return list && list->currentIndex() < 0;
    };
    while (standsInOne() && QDialog::focusNextPrevChild(true)) {
    }
}

bool ParametriPrograma::load()
{
    const auto read = [this] { readParametri(values().data, values().zok, values().zposlgodina.toInt(), row); };
    if (!must(!values().zok.isEmpty(), "Prvo izaberite firmu!") || !Dialog::load() || !attempt(read))
        return false;
    takeOptions(values().intsys, row);
    try {
        secret_.cFtpPass = ftpPassword(row);
    } catch (const VaultError&) { // data from another installation
        warn("Lozinka FTP servera ne moze da se procita. Unesite je ponovo na strani Internet.");
    }
    userrefresh();
    return true;
}

/// He may still turn the pages and read them.
void ParametriPrograma::allow(bool may)
{
    Dialog::allow(may);
    for (QWidget* sheet : sheets_)
        sheet->setEnabled(may);
}

void ParametriPrograma::save()
{
    if (!cmdSacuvaj->isEnabled() || !isAllRight())
        return;
    for (const Control* control : controls())
        if (auto* tick = dynamic_cast<const Tick*>(control); tick && tick->field()->type() == 'C')
            tick->field()->set(tick->isChecked() ? "D" : "N"); // older rows have blanks
    attempt([this] {
        if (!storeParametri(values().data, row, secret_.cFtpPass))
            return refuse(rowIsHeld);
        takeOptions(values().intsys, row);
        accept();
    });
}

// --- what pages are made of --------------------------------------------------------------------------------------

void ParametriPrograma::sheet(const QString& caption)
{
    page(caption);
    sheets_.push_back(findChild<QTabWidget*>()->widget(int(sheets_.size())));
    nextColumn();
}

void ParametriPrograma::nextColumn()
{
    column_ = new QVBoxLayout;
    column_->setSpacing(0);
    column_->setAlignment(Qt::AlignTop);
    static_cast<QBoxLayout*>(sheets_.back()->layout())->addLayout(column_);
}

void ParametriPrograma::group(const QString& title)
{
    const int gap = fontMetrics().height() / 4; // room for the ring around the focus
    if (!title.isEmpty()) {
        if (!column_->isEmpty())
            column_->addSpacing(gap);
        column_->addWidget(new QLabel("<b>" + title + "</b>"));
    }
    auto* on = new QWidget(sheets_.back());
    column_->addWidget(on);
    begin(on);
    on->layout()->setContentsMargins(gap, gap, gap, gap);
}

/// A button among the boxes. SPACE presses it; ENTER passes on, as everywhere.
void ParametriPrograma::action(const QString& text, const QString& hint, std::function<void()> act)
{
    auto& button = push(text, [this, act = std::move(act)] {
        if (!leaveControl())
            return;
        act();
        userrefresh();
    });
    button.setToolTip(hint);
    button.setAutoDefault(false);
    button.setFocusPolicy(Qt::TabFocus);
}

/// Its buttons go down to 0, and a value that stood there when the user came may stay.
void ParametriPrograma::spinner(const QString& label, Number& number, int leastTyped, int most)
{
    auto& box = this->box(label, number).digits();
    auto isTyped = std::make_shared<bool>();
    connect(&box, &QLineEdit::textEdited, this, [=] { *isTyped = true; });
    box.check([=, &number] { return !*isTyped || (number >= leastTyped && number <= most); },
              QString("Od %1 do %2").arg(leastTyped).arg(most));
    for (const int step : {-1, 1})
        small(step < 0 ? "−" : "+", step < 0 ? "Manje" : "Vise", [=, &number] {
            number = std::clamp(number.toInt() + step, 0, most);
            *isTyped = false;
        });
}

void ParametriPrograma::boxOfOneOf(const QString& label, Text& text, const QStringList& allowed,
                                   const QString& otherwise)
{
    box(label, text).capitals().check([=, &text] {
        return must(allowed.contains(QString(text).trimmed()), otherwise);
    });
}

FORM("intsys", ParametriPrograma);
