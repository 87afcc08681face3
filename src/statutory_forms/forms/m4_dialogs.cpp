// The steps that the M-4 forms share.
#include "m4_dialogs.h"
#include "dorada.h"
#include "maticni/kontrolni_brojevi.h"

void FirmaM4::warnOfWrongPib() const
{
    if (!KontrolaPIB(QString(pib).trimmed()))
        inform("NEISPRAVAN PIB \n" + pib);
}

report::Data FirmaM4::printing(Work<M4>& rows, int godina)
{
    return report::Data(rows).with(*this).value("egodina", godina).value("zgodina", godina);
}

Mikrofilm askMikrofilm(const std::optional<QString>& regbr, Mikrofilm proposed, const QString& firstHint)
{
    struct : Row {
        Number rolna{this, "ROLNA", 4};
        Number pozicija{this, "POZICIJA", 4};
    } entered;
    entered.rolna = proposed.rolna;
    entered.pozicija = proposed.pozicija;

    Dialog window("MIKROFILMSKI BROJ");
    if (regbr)
        window.heading("ZA REGISTARSKI BROJ: " + *regbr);
    window.box("BROJ ROLNE   ( 0-9999):", entered.rolna).digits();
    window.box("BROJ POZICIJE( 0-9999):", entered.pozicija).digits();
    window.put("", new QLabel(firstHint + "\nako narezujete podatke na CD i nosite u PIO"));
    window.onlyOk();
    window.exec();
    return {entered.rolna.toInt(), entered.pozicija.toInt()};
}

void doradiM4(const Work<M4>& rows, PoljaDorade shown)
{
    QStringList fields{"GODINA", "SECTOR", "SIFRA", "JMBG", "IME",     "PREZIME",
                       "ZARADA", "DOP1",   "MM1",   "DD1",  "DATDOSO", "DATOTISO"};
    if (shown.enhanced)
        fields << "RADNOMESTO"
               << "TIPBENE"
               << "IZNOSBENE";
    if (shown.film)
        fields << "MFROL"
               << "MFPOZ";
    Dorada<M4>("Obrazac M4", rows, fields).exec();
}
