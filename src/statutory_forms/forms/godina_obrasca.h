// The year of an annual form: at first the one that has just ended.
#pragma once
#include "libs/controls/boxes.h"
#include "platform/tables/rows/row.h"

class GodinaObrasca : Row
{
public:
    GodinaObrasca() { godina_ = QDate::currentDate().year() - 1; }
    operator int() const { return godina_.toInt(); }

    Box& boxIn(Boxes& form, const QString& label)
    {
        return form.box(label, godina_).digits().check([this] { return godina_ >= 1000; }, "Unesite cetiri cifre");
    }

private:
    Number godina_{this, "GODINA", 4};
};
