// The two ways in which the user records the portal's payment data, for the return on which `header` stands.
#pragma once
#include "schema/eporezi.h"

void unesiBop(PPPPD10& header); ///< typed from the printed document
void uveziBop(PPPPD10& header); ///< read from the portal's file, which is deleted afterwards
