// The firm whose books are kept.
#pragma once
#include "schema/maticni.h"

class Values;

/// Makes it the current one. False, and nothing changes, when another workstation has deleted it meanwhile.
bool enterFirm(Values&, const QString& firm);

/// Every firm has a VAT tariff of 0 %, and the rates of 8 % and 18 % that no longer hold are not offered.
void prepareTariffs(const Folder& data, const QString& firm, bool paysVat);
