// The window of a download.
#include "form_status.h"
#include "libs/look/look.h"
#include <QCoreApplication>
#include <QHBoxLayout>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QVBoxLayout>

cFormStatus::cFormStatus(const QString& caption)
    : Form(caption)
    , lines_(new QPlainTextEdit)
{
    lines_->setReadOnly(true);
    lines_->setUndoRedoEnabled(false);
    lines_->setMinimumSize(look::widthOf(64, this), fontMetrics().lineSpacing() * 20);
    auto* prekid = new QPushButton(look::icon("prekid"), "Prekid");
    prekid->setShortcut(Qt::Key_Escape); // as a key it would be dropped when it has waited for a slow bank
    connect(prekid, &QPushButton::clicked, this, &cFormStatus::closeRequested);
    auto* ok = new QPushButton(look::icon("ok"), "OK");
    ok->setEnabled(false);

    auto* buttons = new QHBoxLayout;
    buttons->addStretch();
    buttons->addWidget(ok);
    buttons->addWidget(prekid);
    auto* layout = new QVBoxLayout(this);
    layout->addWidget(lines_);
    layout->addLayout(buttons);
    setModal(true);
    show();
}

void cFormStatus::PrikaziText(const QString& line)
{
    QTextCursor(lines_->document()).insertText(line + '\n');
    lines_->moveCursor(QTextCursor::Start);
}

/// Not for every line: drawing a year of them one by one would take longer than fetching it.
bool cFormStatus::prekiniposao()
{
    QCoreApplication::processEvents();
    return isStopped_;
}
