// The sample's returns as they are after filing: with the payment data that the portal would have issued.
#include "eporezi/prijave.h"
#include "eporezi/ppppd_xml.h"
#include "eporezi/unos_bop.h"
#include "obracuni/ppppd.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/text/check_digits.h"
#include "sample.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"

static void answerAsThePortal(PPPPD10& header)
{
    PPPPD10 bop;
    bop.oznaka_pu = QString::number(41000000 + header.brojpu.toInt());
    const QString reference = "91" + QString(bop.oznaka_pu).rightJustified(15, '0');
    bop.bop_svrha = "Uplata poreza i doprinosa po odbitku";
    bop.bop_tr2 = "840000000000484837";
    bop.bop_model2 = "97";
    bop.bop_pbr2 = QString::number(KB97(reference + "00")).rightJustified(2, '0') + reference;
    bop.bop_datpla = header.dat_pla;
    bop.bop_sifpl = "254";
    bop.bop_valuta = "RSD";
    bop.bop_iznos = porezIDoprinosi(header);
    storeBop(header, bop);
}

static void writeLastFinalReturn(const Sample& sample, PPPPD10& header, PPPPD20& lines)
{
    Open<LD200> run(sample.data());
    run.setRange(sample.ok, sample.month(1).year(), sample.month(1).toString("MM"));
    run.setFilter([&run] { return run.dok == "K"; });
    if (!run.last() || !findReturn(header, run.ok, "", run.godina.toInt(), run.mesec, run.brdok.toInt()))
        throw std::runtime_error("the sample's last run has no return");
    files::makeFolder(sample.primeri());
    saveReturn(sample.primeri() + "/prijava.xml", returnAsXml(header, lines), ePoreziPPPPD_XSDShema(sample.data()));
}

void fileReturns(const Sample& sample)
{
    Open<F130> firm(sample.data());
    Open<PPPPD10> headers(sample.data());
    Open<PPPPD20> lines(sample.data());
    firm.find(sample.ok);
    tables::Change change(headers.path());
    for (auto& header : headers.range(sample.ok)) {
        sumReturn(header, lines);
        header.telefon = firm.telefon;
        header.email = firm.email;
        header.status = firstDayOf(header) < sample.month(1);
        answerAsThePortal(header);
    }
    change.commit();
    writeLastFinalReturn(sample, headers, lines);
}
