// A complaint is a part of its window: it moves and closes with it.
#include "complaint.h"
#include <QApplication>
#include <QLabel>

static const char* const complaintName = "prigovor";

static QLabel* complaintLabel(const QWidget& window)
{
    return window.findChild<QLabel*>(complaintName, Qt::FindDirectChildrenOnly);
}

/// Below the control, or above it where the window ends.
static void placeComplaint(QLabel& label, const QWidget& control)
{
    const QWidget* window = control.window();
    const int gap = label.fontMetrics().height() / 4;
    label.ensurePolished();
    const int width = std::min(label.sizeHint().width(), window->width() - 2 * gap);
    label.setWordWrap(true);
    label.resize(width, label.heightForWidth(width));

    const QPoint corner = control.mapTo(window, QPoint());
    const int below = corner.y() + control.height() + gap;
    label.move(std::min(corner.x(), window->width() - gap - width),
               below + label.height() <= window->height() ? below : std::max(0, corner.y() - gap - label.height()));
}

void showComplaint(QWidget& control, const QString& text)
{
    QWidget* window = control.window();
    removeComplaint(*window);
    auto* label = new QLabel(text, window);
    label->setObjectName(complaintName);
    label->setTextFormat(Qt::PlainText);
    label->setAttribute(Qt::WA_TransparentForMouseEvents);
    placeComplaint(*label, control);
    label->show();
    QObject::connect(qApp, &QApplication::focusChanged, label, [window, about = &control](QWidget*, QWidget* now) {
        if (now && now != about && now->window() == window)
            removeComplaint(*window);
    });
}

void removeComplaint(const QWidget& window)
{
    delete complaintLabel(window);
}

QString complaintIn(const QWidget& window)
{
    const QLabel* label = complaintLabel(window);
    return label ? label->text() : QString();
}
