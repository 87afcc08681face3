// The one check of all that leaves the house: returns, payment orders, files and lists for banks, payslips. Figures are
// compared link by link where they are about to be used, so no change of a run has to know what was made from it:
//
//     register, earlier payouts ──▶ run ──▶ return
//                                    └────▶ payouts ──▶ orders
//
//     if (!smeDaIzadje(windowTitle(), primedbe(data, run, {.isplate = true})))   // izlaz/forms/sme_da_izadje.h
//         return;
#pragma once
#include "schema/eporezi.h"
#include "schema/obracuni.h"
#include "virmani/nalozi.h"
#include <QStringList>

/// What speaks against it: notices for the user.
struct Primedbe {
    QStringList tekst;
    std::optional<size_t> stanje = {}; ///< of the run: his answer holds until it changes. None: he is asked each time
    QStringList obavestenja = {};      ///< what he only has to know
};

/// What of a payroll run leaves. Whether it still follows from the register and earlier payouts is looked at for all.
struct DeoObracuna {
    bool prijava = false;  ///< its return, or the tax that this declares
    bool isplate = false;  ///< net pay, by orders or lists
    bool obustave = false; ///< deductions, or payslips, which show them
};
Primedbe primedbe(const Folder&, const LD200& run, DeoObracuna);

/// A return on its way to the portal, whatever it was formed for. None for one that was entered by hand.
Primedbe primedbe(const Folder&, const PPPPD10& prijava);

/// The selected ones of these orders, with the runs and returns that they pay.
Primedbe primedbe(const Folder&, Nalozi& nalozi);

/// Orders that no bank can carry out: payer, recipient, payment code or the portal's payment data are missing.
QStringList nepotpuniNalozi(const Folder&, VIRMANI& nalozi);
/// An order whose faults cannot be corrected in it, so that it goes into no file.
bool jeNepotpun(const VIRMANI& nalog);
