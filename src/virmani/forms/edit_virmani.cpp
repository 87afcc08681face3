// Who pays whom and why on the left, the amount and the accounts on the right.
#include "edit_virmani.h"
#include "libs/session/current_firm.h"
#include "virmani/nalog_partneru.h"
#include "virmani/nalozi.h"

EditVirmani::EditVirmani()
{
    const auto lines = [this](const QString& label, int length, Text& first, Text& second, Text& third) {
        box(label, first).length(length);
        box("", second).length(length);
        box("", third).length(length);
    };
    heading("NALOG ZA PRENOS");
    lines("Duznik - nalogodavac", 32, row.duznik1, row.duznik2, row.duznik3);
    lines("Svrha placanja", 45, row.svrha1, row.svrha2, row.svrha3);
    lines("Poverilac - primalac", 32, row.primalac1, row.primalac2, row.primalac3);
    box("Mesto i datum prijema", row.mesto);
    beside().box("", row.datum);

    column().heading(" ");
    box("Sifra placanja", row.sifpl);
    box("Valuta", row.valuta);
    box("Iznos", row.iznos).picture(amountPicture);
    box("Racun duznika - nalogodavca", row.tr1).length(25);
    box("model i poziv na broj ( zaduzenje)", row.model1);
    beside().box("", row.pbr1).length(23);
    box("Racun poverioca - primaoca", row.tr2).length(25);
    box("model i poziv na broj ( odobrenje)", row.model2);
    beside().box("", row.pbr2).length(23).zahtevaj_enter();
}

void EditVirmani::init_user()
{
    if (isEntered(row))
        upisiPlatioca(row, CurrentFirm());
}
