// What a run pays beside the hours. The agreed pay of a worker may contain it, so his hourly rate follows from it too.
#pragma once
#include "schema/maticni.h"
#include "schema/obracuni.h"

/// Meal allowance.
inline double topliObrok(const LD210& line, const LD200& run)
{
    return run.hasPayout() ? line.br_dan_to * run.top_dan : 0;
}

/// Holiday bonus: the worker's own, or that of the run.
inline double regres(const LD210& line, const KAD120& worker, const LD200& run)
{
    if (!run.hasPayout() || line.nemaregres)
        return 0;
    return worker.regres_pos != 0 ? worker.regres_pos : run.reg;
}
