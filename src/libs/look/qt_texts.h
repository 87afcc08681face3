// Qt's own texts in Serbian.
#pragma once

/// Qt's own windows, such as the one that asks for a file, and the menu of its text boxes speak the language of the
/// program from now on.
void translateQt();
