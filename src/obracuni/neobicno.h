// Checks over a run as a whole: what may be meant, and may be a slip of the hand. Each text is for the user.
#pragma once
#include <QStringList>

struct Folder;
struct LD200;

bool postojiKatalog(const Folder&, const QString& katalog);

/// What is unusual in the header of a run: when it is paid, how much of the pay, and by whose parameters.
QStringList neobicnoZaglavlje(const Folder&, const LD200& run);

/// Workers of the run with the same JMBG. The tax administration would take them for one.
QStringList istiJmbg(const Folder&, const LD200& run);
