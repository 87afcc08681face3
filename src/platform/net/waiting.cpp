// A pause in which windows repaint.
#include "waiting.h"
#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QThread>

void net::pause(std::chrono::milliseconds time)
{
    for (const QDeadlineTimer end(time, Qt::PreciseTimer); !end.hasExpired(); QThread::msleep(5))
        QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
}
