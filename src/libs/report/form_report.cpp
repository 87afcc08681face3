// The buttons "Ekran", "Stampac" and "PDF".
#include "form_report.h"
#include "drukaj.h"
#include "libs/grid/pick_list.h"
#include "libs/look/look.h"
#include <QHBoxLayout>
#include <QPushButton>

FormReport::FormReport(const QString& caption)
    : Dialog(caption)
    , cmdEkran(cmdSacuvaj)
    , cmdStampaj(&bareButton("&Stampac", "print"))
    , cmdPDF(&bareButton("&PDF", "tekst"))
    , Check1(new Tick("&Izaberi stampac", druk.imaliprompt))
{
    kod_pristupa = akcijaPregled;
    druk.zbrkopija = 1;
    druk.zodstrane = 1;
    druk.zdostrane = 60000;

    connect(cmdStampaj, &QPushButton::clicked, this, [this] { output("STAMPAC"); });
    connect(cmdPDF, &QPushButton::clicked, this, [this] { output("PDF"); });
    cmdEkran->setText("&Ekran");
    cmdEkran->setIcon(look::icon("trazi"));
    cmdEkran->setToolTip("Prikaz na ekranu");
    cmdStampaj->setToolTip("Stampa");
    cmdPDF->setToolTip("Kreiranje PDF izvestaja");
    cmdNecuvaj->setToolTip("Prekid");
    // The screen comes first: whoever presses ENTER once too often has not used paper.
    buttons->insertWidget(buttons->indexOf(cmdStampaj), cmdEkran);
    buttons->insertWidget(buttons->indexOf(cmdEkran), &Check1->passedOver());
    buttons->insertSpacing(1, fontMetrics().height());
    add(*Check1);

    for (auto modifier : {Qt::NoModifier, Qt::ControlModifier})
        for (auto page : {Qt::Key_PageUp, Qt::Key_PageDown})
            key(QKeyCombination(modifier, page), {}); // they would put the report out
}

void FormReport::allow(bool may)
{
    for (auto* button : {cmdEkran, cmdStampaj, cmdPDF})
        button->setEnabled(may);
}

/// Forward from the last box to the buttons: nothing is put out before the user has said where.
bool FormReport::focusNextPrevChild(bool next)
{
    return Form::focusNextPrevChild(next);
}

void FormReport::output(const QString& kind)
{
    if (!cmdEkran->isEnabled() || !isAllRight())
        return;
    ereport(kind);
    if (!isVisible())
        return;
    PickList* list = nullptr;
    for (auto* widget : placed())
        if (auto* found = dynamic_cast<PickList*>(widget))
            (list = found)->propose();
    userrefresh();
    list ? list->setFocus() : focusFirst();
}

void FormReport::drukaj(const QString& kind, const QString& layout, const report::Data& data, int vposla)
{
    const report::PageRange pages{druk.zodstrane.toInt(), druk.zdostrane.toInt()};
    ::drukaj(kind, layout, data, {druk.zbrkopija.toInt(), pages, vposla, druk.imaliprompt});
}
