// The firm whose books are kept.
#pragma once
#include "schema/maticni.h"

class Values;

/// Makes it the current one. False, and nothing changes, when another workstation has deleted it meanwhile.
bool enterFirm(Values&, const QString& firm);

// What the forms for goods, invoices and exchange need of a firm, and no form makes. A firm that lacks it gets it when
// it is entered.

/// It has VAT tariffs of 0, 20 and 10 %. The rates of 8 % and 18 %, which no longer hold, are not offered.
void prepareTariffs(const Folder& data, const QString& firm, bool paysVat);
/// It has a unit.
void prepareUnits(const Folder& data, const QString& firm);
