// The user's own access to mail and to the e-invoice services: his row in SYS160, one for each firm.
#pragma once
#include "schema/system.h"

/// Stands on the row of the current firm and user. One that is missing is made, with nothing but its key; or it stands
/// on none, where nothing can be written.
void findOwnAccount(SYS160& accounts);

/// The clear value of a password or key. Earlier data hold it unprotected. Throws VaultError.
QString tajna(const Text& stored);
