// The current firm's row, for what the values of the process do not hold, and for layouts.
#pragma once
#include "schema/maticni.h"
#include "values.h"

struct CurrentFirm : Open<F130> {
    CurrentFirm()
        : Open(values().data)
    {
        find(values().zok);
    }
};
