// The computer, its user, and other programs. Arguments are a list and never pass through a shell.
#pragma once
#include <functional>
#include <QString>
#include <QStringList>

class QUrl;

QString computerName(); ///< its name in the network, without the domain
QString loginName();    ///< of the user of the computer, not of the program

QString programVersion(); ///< of the running program: "3.20.22"
/// Of another program of the system, read from its file without running it. No text when it has none.
QString programVersion(const QString& programFile);
QString versionBehind(const QByteArray& mark, const QString& programFile); ///< of one that counts its own

/// Starts it and goes on. False when there is no such program.
bool startProgram(const QString& program, const QStringList& arguments = {}, const QString& folder = {});
/// Runs it without a window of its own and waits for its end. Gives its exit code, -1 when it could not be started
/// or crashed.
int runProgram(const QString& program, const QStringList& arguments = {}, const QString& folder = {});

/// Opens a file or a web address with the program that the desktop has for it. False when it has none.
bool hlink(const QString& target);
/// Opens a new message in the user's mail program.
void mail(const QString& to, const QString& subject, const QString& body);
/// Does the opening for both. Tests put their own in its place.
extern std::function<bool(const QUrl&)> openOnDesktop;
