// The sample's year for the tax administration and the pension fund: the files of PPP and M-4, and the kept M-4 data.
#include "platform/os/files.h"
#include "sample.h"
#include "statutory_forms/m4_datoteka.h"
#include "statutory_forms/m4_godisnji.h"
#include "statutory_forms/m4_strane.h"
#include "statutory_forms/ppp.h"

static void registerWithPensionFund(const Sample& sample)
{
    Open<KAD100> sectors(sample.data());
    for (auto& sector : sectors.range(sample.ok)) {
        sector.regbr = "7012345678";
        sector.store();
    }
}

static Datoteka m4OfSample(const Sample& sample, int godina)
{
    Work<M4> rows;
    formM4(rows, sample.data(), sample.ok, godina, VarijantaM4::noviM4k);
    putOnFilm(rows, allTogether(rows), {12, 1});
    Open<F130> firm(sample.data());
    firm.find(sample.ok);
    return datotekaM4(rows, firm, godina, false);
}

void addAnnualForms(const Sample& sample)
{
    const int godina = sample.month(1).year();
    registerWithPensionFund(sample);
    GodisnjiM4{sample.data(), sample.ok, godina, "R"}.preracunaj(false);

    ObrazacPPP ppp(sample.data(), sample.ok, godina, ObrazacPPP::novi);
    ppp.roundToDinars();
    auto made = ppp.files();
    made.push_back(m4OfSample(sample, godina));
    files::makeFolder(sample.primeri());
    for (const Datoteka& file : made)
        files::save(sample.primeri() + '/' + file.name, file.bytes);
}
