// An outside program that a setting of the installation names, with its first arguments: CD_ALAT, PDF_STAMPA.
#pragma once
#include "platform/os/programs.h"
#include "settings.h"
#include <QProcess>

class SetProgram
{
public:
    explicit SetProgram(const QString& name)
        : command_(QProcess::splitCommand(setting(name)))
    {
    }

    bool isSet() const { return !command_.isEmpty(); }
    /// Gives it these paths as its last arguments, and waits. True when it has ended well.
    [[nodiscard]] bool run(const QStringList& paths) const
    {
        return isSet() && runProgram(command_.first(), command_.mid(1) + paths) == 0;
    }

private:
    QStringList command_;
};
