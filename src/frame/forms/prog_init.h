// The one-off steps of the business suite, which the first login after an update runs.
#pragma once

/// False when the user must come again later; he has then read why.
bool prog_init();
