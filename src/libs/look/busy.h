// The pointer while the user waits.
#pragma once
#include <QCursor>
#include <QGuiApplication>

/// While there is one of these, the pointer shows that the user has to wait.
struct Busy {
    Busy() { QGuiApplication::setOverrideCursor(Qt::WaitCursor); }
    ~Busy() { QGuiApplication::restoreOverrideCursor(); }
    Busy(const Busy&) = delete;
};
