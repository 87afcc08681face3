// The tables for tests of payroll.
#pragma once
#include "schema/eporezi.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"

/// All tables that forming and calculating a run reads and writes.
using PayrollTables =
    EmptyTables<F130, KAD100, KAD120, KAD420, KAD430, KAD450, KAD510, KAD610, KAD620, KRE220, KRE240, KURS110, LD200,
                LD210, LD220, LD230, LD240, LD250, LD290, LD910, PLACANJA, PPPPD10, PPPPD20, VIRMANI>;
