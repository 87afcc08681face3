// Opens the forms of finance by their names, each with the argument that it takes.
#include "dugmad.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "schema/fin.h"
#include "schema/virmani.h"

void fin_kartica(const QString& konto, const QString& sifra)
{
    if (must(!konto.trimmed().isEmpty(), "Unesite konto!"))
        openForm("browfk", konto.leftJustified(F500().konto.width()) + sifra);
}

void fin_nalog(const QString& vd, int nalog)
{
    openForm("browfn", vd.leftJustified(F500().vd.width()) + QString::number(nalog));
}

void class_f110_call(const QString& sifra)
{
    openForm("edit_f110call", sifra);
}

bool form_virman(const QString& sifra, double iznos, const QString& racun)
{
    VIRMANI invoice;
    invoice.sifra = sifra;
    invoice.iznos = iznos;
    invoice.pbr2 = racun;
    return openForm("virmani_unos", invoice);
}

void fin_kartica(Boxes& form, const Text& konto, const Text& sifra)
{
    form.small("fk", "Finansijski nalog", [&] { fin_kartica(konto, sifra); });
}

void fin_nalog(Boxes& form, const Text& vd, const Number& nalog)
{
    form.small("fn", "Finansijski nalog", [&] { fin_nalog(vd, nalog.toInt()); });
}
