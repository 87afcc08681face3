// Three options, and an amount that only two of them have.
#include "izbor_korekcije.h"
#include "libs/controls/boxes.h"

void IzborKorekcije::showIn(Boxes& form)
{
    nacin_ = Korekcija::nekorigovan;
    const auto hasAmount = [this] { return nacin_.toInt() != Korekcija::nekorigovan; };
    form.options("", nacin_, {{1, "Nekorigovan iznos"}, {2, "Korigovan iznos"}, {3, "Fiksni iznos"}})
        .then([this, hasAmount] {
            if (!hasAmount())
                iznos_ = 0;
        });
    form.box("Iznos", iznos_).picture("9,999,999.99").shownIf(hasAmount);
}
