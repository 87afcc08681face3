// Forming a run from the register of workers.
#pragma once
#include "napredak.h"
#include <QStringList>

struct Folder;
struct KAD120;
struct LD200;

/// Forms an empty run: one line for every worker of the register who was employed in its month. Then calculates it.
/// Corrections to the register are stored there. Gives the notices for the user.
QStringList obracun_auto(const Folder& data, LD200& run, const Napredak& = {});

/// What to tell the user of a worker without a joining date.
QString nemaDatumDolaska(const KAD120& worker);
