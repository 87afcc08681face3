// What the forms of a run do around the work on its lines: show how far it is, tell what it met, refuse it.
#pragma once
#include "obracuni/napredak.h"
#include <QStringList>

class AnyTable;
struct LD200;

/// Runs one change of the tables behind the waiting window, and then shows its notices. False when it has failed: the
/// user has read why, nothing is changed, and `row` is as it is stored.
bool workOn(AnyTable& row, const QString& waiting, const std::function<QStringList(const Napredak&)>& work);

// What the run must be. Each tells the user when it is not.
bool mustHaveYear(); ///< a new one: it belongs to the business year of the current firm
bool mustBeThere(const AnyTable& row);
bool mustBeOpen(const LD200& run);
bool mustBeUnbanned(const LD200& run);
