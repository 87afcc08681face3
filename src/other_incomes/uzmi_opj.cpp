// Payments that were declared on the individual tax forms become incomes, so that the yearly certificates see them.
#include "platform/tables/change.h"
#include "prihodi.h"
#include "schema/statutory_forms.h"

template <class Opj> static void takeOpjAmounts(LD930& income, const Opj& payment)
{
    income.porez = payment.porez1;
    income.prihod = payment.osnovica1;
    income.norma = payment.trosak1;
}

static void takeOpjAmounts(LD930& income, const OPJ006& payment)
{
    income.porez = payment.porez;
    income.prihod = payment.osnovica;
    income.norma = payment.trosak;
    income.dop_pio = payment.pio1;
    income.dop_zdr = payment.zdr1;
}

template <class Opj> static void takeOpj(const Folder& data, const QString& ok, int godina, const char* opis)
{
    Open<Opj> payments(data);
    Open<LD930> income(data);
    for (const Opj& payment : payments.range(ok)) {
        if (QDate(payment.datdok).year() != godina)
            continue;
        income.leave();
        income.ok = ok;
        income.datum = payment.datdok;
        income.sifra = payment.sifra;
        income.opis = opis;
        takeOpjAmounts(income, payment);
        income.prihod2 = income.prihod + income.norma;
        income.append();
    }
}

void uzmi_opj(const Folder& data, const QString& ok, int godina)
{
    tables::Change change(LD930::pathIn(data));
    takeOpj<OPJ003>(data, ok, godina, "OPJ-3");
    takeOpj<OPJ004>(data, ok, godina, "OPJ-4");
    takeOpj<OPJ006>(data, ok, godina, "OPJ-6");
    change.commit();
}
