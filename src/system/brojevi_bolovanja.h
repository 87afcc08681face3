// Sick leave and an injury at work once had each other's number in the catalogue, 201 and 202. Rows from that time need
// the other one, but for the income type under which something was declared: the portal keeps that too.
#pragma once
#include "schema/maticni.h"
#include <map>

enum class Bolovanje { je201, je202, nepoznato };
/// Which of the two this list of income types calls sick leave. None may be open.
Bolovanje brojBolovanja(AnyTable* incomeTypes);

/// In a code that begins with one of them.
void razmeniBrojBolovanja(Field& code);

/// Gives the rows of runs, returns and absences the other number.
class RazmenaBolovanja
{
public:
    /// `returns` are those that belong to the rows.
    explicit RazmenaBolovanja(AnyTable* returns);
    /// Only KAD300, LD220, LD230 and PPPPD20 have these codes.
    static bool concerns(const AnyTable&);
    void exchangeIn(AnyTable& row) const;

private:
    using Run = std::tuple<QString, int, QString, int>;

    std::map<Run, bool> filed_;                    ///< runs with returns, and whether one of these was filed
    std::map<std::pair<QString, int>, Run> runOf_; ///< by the number of a return
};
