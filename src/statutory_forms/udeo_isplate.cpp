// The base that one payout adds to its month.
#include "udeo_isplate.h"

double osnovicaIsplate(LD230& line)
{
    if (line.osn_pret != 0 || line.iznos_pret == 0 || line.prc == 0)
        return line.osnovica - line.osn_pret;
    line.osn_pret = 100 * line.iznos_pret / line.prc;
    const double added = line.osnovica - line.osn_pret;
    try {
        if (line.mayChange())
            line.store();
    } catch (const TableError& error) {
        if (error.code != TableError::locked && error.code != TableError::changedMeanwhile)
            throw;
    }
    if (line.isChanged())
        line.reread(); // another forming will store it
    return added;
}
