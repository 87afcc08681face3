// The warning in the dialog of a send that goes to a demo service.
#pragma once
#include "einvoice/servis/pristup_servisu.h"
#include "libs/controls/boxes.h"

/// A row does not remember to which of the two it went, so the real one will not be offered it afterwards.
inline void upozoriNaProbniServis(Boxes& dialog, ErnKanal kanal)
{
    if (jeProbniServis(kanal))
        dialog.heading("PROBNI SERVIS: slanje ne vazi, a program ce ga zabeleziti kao obavljeno");
}
