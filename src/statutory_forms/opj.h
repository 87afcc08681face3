// The tax forms of single payments: from the net that is to be paid to the gross and what is due on it.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/statutory_forms.h"

/// Whether the tax and the recipient's contributions leave something of a gross. Otherwise none gives the net.
bool leavesNet(const OPJ001&);
bool leavesNet(const OPJ003&);
bool leavesNet(const OPJ004&);
bool leavesNet(const OPJ006&);

/// Works out all amounts of a row that `leavesNet`, in whole dinars. Each is rounded by itself, so the net that
/// results may miss the entered one by a dinar.
void grossUp(OPJ001&);
void grossUp(OPJ003&);
void grossUp(OPJ004&);
void grossUp(OPJ006&);

/// One of the allowances of an OPJ-1, from 1 on.
struct Opj1Line {
    static constexpr int count = 8;
    Opj1Line(const OPJ001&, int position);
    Number &brlica, &neopor, &prethisp, &iznos, &svega, &neto, &bruto, &porez;
};

/// Of all its lines.
double totalPaid(const OPJ001&);
double totalTax(const OPJ001&);

/// The lines of the printed OPJ-1 with the amounts of this payment. The stored ones only say which lines there are:
/// all workstations share them.
void fillOpj1(Work<OPJ1>& printed, const Folder& data, const OPJ001& payment);
