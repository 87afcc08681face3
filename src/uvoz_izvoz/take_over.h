// A master record that has come, over the one that is here.
#pragma once
#include "skupovi.h"

/// What the sender has left blank takes nothing away here, and what `vetop_art` names of an article stays too. Gives
/// what the user should look at.
QStringList takeOver(const Skup& sent, Row& own, const QByteArray& vetop_art);
