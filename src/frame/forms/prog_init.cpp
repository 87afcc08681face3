// Which one-off steps there are, and what the user sees of them.
#include "prog_init.h"
#include "libs/dialogs/attempt.h"
#include "libs/session/values.h"
#include "rob/jedinice_mere.h"
#include "system/one_off_steps.h"

/// The units of measure of all firms, when there are none yet.
static void _init3(const Folder& data)
{
    sredi_jm(data, false, {});
}

static const std::vector<OneOffStep> oneOffSteps{
    {1, _init1}, {2, _init2, "Priprema podataka, budite strpljivi"}, {3, _init3, ""}, {4, _init4}, {5, _init5},
};

static void showAndRun(const OneOffStep& step, const std::function<void()>& doIt)
{
    if (!step.waiting)
        return doIt();
    {
        const Waiting waiting(*step.waiting);
        doIt();
    }
    inform("Zavrseno, nastavite sa radom");
}

bool prog_init()
{
    const Values& v = values();
    bool isFree = true;
    if (v.zprogram == "VOQ" &&
        !attempt([&] { isFree = runOneOffSteps(v.data, v.zaplikacija, oneOffSteps, showAndRun); }))
        return false;
    return must(isFree, "PRISTUP TRENUTNO NIJE DOSTUPAN. SACEKAJTE MALO PA POKUSAJTE PONOVO");
}
