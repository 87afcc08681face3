// The payment orders of a run, which go with it. A payroll run and a commuting run may have the same year, month and
// number, and so may their orders: these are told apart by what they pay.
#pragma once
#include "schema/obracuni.h"
#include <QStringList>

inline const QString svrhaPrevoza = "Naknada troskova prevoza u javnom saobracaju";
inline const QString svrhaPorezaPrevoza = "Porez na naknade";

/// Under these numbers PLACANJA keeps since when a deleted run had been open, if that was before payments were
/// remembered: when it is entered again, it may have been paid.
inline const QString obrisanObracun = "*", obrisanPrevoz = "*V";

// They give what the user has to know: what has gone to the bank for the run.
QStringList deleteOrders(const Folder& data, const LD200& run);
QStringList deleteOrders(const Folder& data, const LD830& run);
