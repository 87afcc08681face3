// The boxes of a return's header. Its codes are judged by the schema, when the file is written.
#include "edit_ppppd10.h"

EditPrijava::EditPrijava()
{
    box("Broj dokumenta", row.brojpu).key().digits();
    box("Opis prijave", row.opis);

    heading("1. PODACI O PRIJAVI");
    box("Vrsta prijave : ", row.vprijave).digits();
    box("Obr. per. (MM-GGGG):", row.period_mm).digits();
    beside().box("", row.period_god).digits();
    beside()
        .box("Konacna ? : ", row.period_k)
        .check([this] { return row.period_k.isEmpty() || row.period_k == "K"; }, "Dozvoljeno je: K, prazno polje");
    remark("(K - konacna)");
    box("Datum nastanka p.o. :", row.dat_npo);
    beside().box("Datum placanja :", row.dat_pla);
    box("Vrsta izmene prijave i ID : ", row.izm_vrsta).digits();
    beside().box("", row.izm_id);
    put("Po nalazu kontrole/odluci suda :", new QLabel("Broj resenja : "))
        .setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Preferred);
    beside().box("", row.brresenja);
    beside().box("Osnov :", row.osnov).digits();
    box("Najniza osnovica :", row.nosnovica).digits();

    heading("2. PODACI O POSLODAVCU / ISPLATIOCU PRIHODA");
    box("Tip isplatioca :", row.tipfirme).digits();
    beside().box("PIB (JMBG)", row.pib).digits();
    beside().box("Broj zaposlenih :", row.brzap).digits();
    box("JMBG podnosioca :", row.jmbg_podn).digits();
    beside().box("Maticni broj :", row.matbroj).digits();
    box("Naziv :", row.naziv);
    box("Sediste :", row.sediste);
    box("Kontakt telefon :", row.telefon);
    box("Ulica i broj :", row.adresa);
    box("E-mail :", row.email);
}
