// Conversions that an older data folder goes through once.
#pragma once
#include "held_tables.h"

/// Every run gets the number of its kind (K 1, B 2, P 3, I 4, others 0), and is closed. An ErrorForUser when a run
/// has a number already: the lines of such runs tell no kind, and would lose their run.
void novaverzija(const Folder& data, const Telling& = tellNobody);

/// The rates of 30 May 2013 in the categories of workers: tax from 12 to 10, the worker's pension from 11 to 13.
void promena20130530(const Folder& data);
