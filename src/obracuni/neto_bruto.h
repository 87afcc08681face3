// From the net that was agreed to the gross that yields it.
#pragma once
struct LD200;

/// The gross of a month from its net, with the tax relief of the month and the rates of tax and employee
/// contributions in %. Contributions are paid on at least the run's `dop_donji` and at most its `dop_gornji`.
double netobruto_mesec(double neto, double neop, double por_prc, double dop_prc, const LD200& run);

/// The same from the net of an hour. It gives the gross of the month, too, with its fund of hours.
double netobruto_sat(double neto, double neop, double por_prc, double dop_prc, const LD200& run, double mogsati);

/// The gross of an hour from its net and the tax relief that falls on an hour, whatever the base of contributions.
double brutoPoSatu(double neto, double neop, double por_prc, double dop_prc);
