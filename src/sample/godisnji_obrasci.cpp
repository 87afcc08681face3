// The sample's year for the tax administration and the pension fund: the files of PPP and M-4, and the kept M-4 data.
#include "platform/os/files.h"
#include "platform/report/layout.h"
#include "platform/report/run.h"
#include "sample.h"
#include "statutory_forms/m4_datoteka.h"
#include "statutory_forms/m4_godisnji.h"
#include "statutory_forms/m4_strane.h"
#include "statutory_forms/ppp.h"
#include "statutory_forms/ppp_po.h"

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
    formM4(rows, {sample.data(), sample.ok, godina, "R"});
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

    ObrazacPPP ppp(sample.data(), sample.ok, godina);
    ppp.roundToDinars();
    auto made = ppp.files();
    made.push_back(m4OfSample(sample, godina));
    files::makeFolder(sample.primeri());
    for (const Datoteka& file : made)
        files::save(sample.primeri() + '/' + file.name, file.bytes);
}

void printCertificates(const Sample& sample)
{
    const int godina = sample.month(1).year();
    PotvrdePPP potvrde;
    potvrde.preracunaj(sample.data(), sample.ok, godina);
    for (auto& person : potvrde.izvestaj.rows()) {
        person.status = true;
        person.store();
    }
    StampaPotvrdaPPP all(sample.data(), sample.ok, potvrde);
    report::Data data = all.data(godina, QDate(godina + 1, 1, 31));
    report::run(report::Layout::named("ppp_po", sample.folder + "/layouts"), data)
        .savePdf(sample.primeri() + "/ppp-po.pdf");
}
