// The box for a bank account: it writes what was typed as banks do, and refuses a wrong control number.
#pragma once
#include "libs/controls/boxes.h"
#include "libs/dialogs/door.h"
#include "maticni/tekuci_racun.h"

inline Box& class_tracun(Boxes& form, const QString& label, Text& account)
{
    return form.box(label, account).length(20).check([&account] {
        if (account.isEmpty())
            return true;
        if (!TestTR(account)) {
            say("Pogresna vrednost za tekuci racun");
            return false;
        }
        account = FormatTR(account);
        return true;
    });
}
