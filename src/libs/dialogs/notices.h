// What long work has to say about the rows that it met.
#pragma once
#include <QStringList>

/// Several notices come as one list, a single one in a box, and each of them once.
void showNotices(const QString& caption, QStringList notices);
