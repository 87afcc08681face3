// The way into an export or an import for the current firm. The user hears from here of whatever goes wrong.
#pragma once
#include "uvoz_izvoz/import_answers.h"
#include "uvoz_izvoz/obim.h"
#include <functional>

/// 0: written. 1: a document stands twice in its table. -1: any other failure, or he has named no file. He is asked for
/// one unless `par_fname` lies in a folder that exists.
int Izvezi_Podatke(const Obim&, const QString& par_fname = {});
/// The same to any other place. `deliver` is given the file, and throws an ErrorForUser when it has not arrived.
int Izvezi_Podatke(const Obim&, const std::function<void(const QByteArray&)>& deliver);

/// How many documents of the file were not imported: 0 only when all are in. 2 also for a file of another business
/// year, and -1 for one that cannot be read. He is asked for a file unless `par_fname` exists.
int Uvezi_Podatke(const Obim&, const QString& par_fname = {});
/// One of several files, of which the user picks no single documents. They share his answers.
int Uvezi_Podatke(const Obim&, const QString& par_fname, bool par_uvozsve, ImportAnswers&);
ImportAnswers answersOfUser();
