// Menus are texts of the installation, in DATA/SYS/MENI. A line is an entry; what belongs to it stands below it,
// four blanks further to the right:
//
//     # naslov                      | komanda     | taster | ugaseno kad
//     &Kadrovska evidencija         |             | ALT+K  | !zok
//         Kadrovi                   | kad120      | CTRL+K |
//         ---
//         Kreditori                 | KRE220 KRE  |        |
//
// A command is the name under which a form or a procedure is known, and what it is opened with, in double quotes when
// there are blanks at its ends.
#pragma once
#include <QString>
#include <vector>

class Values;

struct Command {
    QString name, argument;
    explicit Command(const QString& text = {});
};

/// Names one of the process-wide values: "zprosto" holds when it is set, "!zok" when it is blank. "*" holds always,
/// an empty condition never.
bool holds(const QString& condition, const Values&);

struct MenuEntry {
    QString caption; ///< the letter after & opens it; empty: a line between entries
    QString command, key, offWhen;
    std::vector<MenuEntry> entries;
};

std::vector<MenuEntry> readMenu(const QString& path);
