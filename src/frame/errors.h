// Errors that nobody expected, as the user and the log get them.
#pragma once
#include <QDateTime>
#include <QString>

/// An error that nobody took care of where it happened.
struct UnexpectedError {
    int number = 0;
    QString text;
    QString method; ///< where it surfaced
    int line = 0;   ///< 0 where nobody knows it, as in a compiled program
    QString form;   ///< the one in front, if any
    QString place;  ///< what the program was doing: the routine and its file
};

/// What the user reads.
QString messageOf(const UnexpectedError&);
/// One line for the log, with the moment, the computer and the user.
QString logLineOf(const UnexpectedError&, const QString& user, const QDateTime& moment = QDateTime::currentDateTime());

/// Beside the program, under its name: zevil.log.
QString errorLog();
