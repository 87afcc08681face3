// The tax of returns that were amended. The portal wants only the difference for the new return, so what it wanted for
// the ones before must have been paid by itself.
#pragma once
#include "schema/eporezi.h"

struct VIRMANI;

struct NeplacenaPrijava {
    int brojpu;
    double iznos; ///< of its tax that is still declared, whatever has gone
};
/// Those that this one amends and that no file has paid, the last of them first. None where nobody can know it: for a
/// budget user, whose taxes go by their accounts, and for payouts that are older than the memory of payments.
std::vector<NeplacenaPrijava> neplaceneIzmenjene(const Folder& data, const PPPPD10& header);
/// What has gone for those that it amends.
double poslatoZaIzmenjene(const Folder& data, const PPPPD10& header);

/// Stands on the return that a selected order pays, when it has been amended since.
bool findIzmenjena(PPPPD10& header, const VIRMANI& order);
/// Stands on the filed return that has amended this one last, whose orders also pay what nobody has paid for this one.
/// False for one that was not amended, or for which something has gone.
bool findPoslednjaIzmena(PPPPD10& last, const Folder& data, const PPPPD10& header);
