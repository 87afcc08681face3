// The partners as a pharmacy takes them.
#include "izbor_fin.h"
#include "libs/lookups/codes.h"
#include "libs/lookups/in_place.h"

const Lookup<F110> izbor::komitent("Izbor poslovnog partnera", [](F110& t) {
    Codes codes = izbor::partner.codes(t);
    InPlace editing = *codes.editing;
    editing.isBare = true;
    editing.whenEmpty.clear();
    return codes.inPlace(editing);
});
