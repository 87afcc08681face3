// Their defaults, and their names for layouts and menus.
#include "values.h"
#include "kod_dekod.h"

/// The options of a firm whose parameters nobody has read yet. What is not listed is blank, 0 or no.
static void setDefaults(INTSYS& options)
{
    for (Number* decimals : {&options.ndec, &options.ndeccena, &options.ndeckol, &options.ndecvrd, &options.ndeccenamp})
        *decimals = 2;
    options.ndeccenamt = 4;
    for (Number* first : {&options.pp_auto, &options.art_auto, &options.os_auto, &options.konvjjmkol,
                          &options.kanal_erac, &options.rn_stanje, &options.fak_title, &options.ernperiod})
        *first = 1;
    options.fp_duznaz = 32;
    options.redpostr = 44;
    options.zsignzal = 15;

    for (Text* yes : {&options.lvaluta, &options.prodkol, &options.lrezerva, &options.mozezebra})
        *yes = "D";
    for (Text* no :
         {&options.lizborgr,   &options.artplus,    &options.lsumlager, &options.lkredit,    &options.lnbs,
          &options.srval,      &options.lprodavac,  &options.lbarcode,  &options.ltezina,    &options.lzapremina,
          &options.knjizirob,  &options.knjizifin,  &options.mozeminus, &options.izborminus, &options.devizno,
          &options.mozepozadi, &options.printdatum, &options.lzvezda,   &options.racunprim,  &options.pocenovn})
        *no = "N";
    options.ztip_kalk = "S";
    options.ztip_kip = "M";
    options.tipniv = "P";
    options.tipfakture = "A";
    options.tipdevfak = "A";
    options.qr_racun = true;
    options.provavtur = true;
}

Values::Values()
{
    setDefaults(intsys);
    izgledlistica = 1;
    zaplikacija = scrambledId("ZEVIL");
    zprogram = "ZEVIL";
    pikerfn = "Arial";
    pikerfs = 9;
}

Field* Values::find(QAnyStringView name) const
{
    Field* own = field(name);
    return own ? own : intsys.field(name);
}

QVariant Values::value(QAnyStringView name) const
{
    const Field* found = find(name);
    return found ? found->value() : QVariant();
}

Values& values()
{
    static Values theOne;
    return theOne;
}
