// What long work has to say about the rows that it met.
#pragma once
#include <QStringList>

/// The first line of a notice says what is the matter and what to do, the rest whom it concerns: each cause is shown
/// once, with all it concerns below it. A single notice comes in a box, several as one list.
void showNotices(const QString& caption, QStringList notices);

/// For what speaks against something that he is about to do. True when nothing does, or he wants it all the same.
bool goesOnDespite(const QString& caption, const QStringList& notices);
