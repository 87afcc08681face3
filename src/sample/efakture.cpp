// One document of each kind that goes out as an e-invoice, as the ministry would get it.
#include "einvoice/izlazne/daj_xml_dok.h"
#include "platform/os/files.h"
#include "sample.h"

void saveOutgoingInvoices(const Sample& sample)
{
    const struct {
        QString name, org;
        int vp, brdok;
    } documents[] = {
        {"racun", "001", 21, 2},
        {"racun-korisniku-javnih-sredstava", "001", 21, 3},
        {"konacni-racun", "001", 21, 4},
        {"odlozeni-racun", "001", 7, 1},
        {"maloprodajni-racun", "002", 25, 1},
        {"avansni-racun", "", 29, 1},
        {"knjizno-odobrenje", "001", 18, 1},
        {"knjizno-zaduzenje", "001", 19, 1},
        {"finansijsko-odobrenje", "001", 96, 1},
        {"finansijsko-zaduzenje", "001", 97, 1},
        {"odobrenje-po-avansu", "", 96, 1},
    };
    const QString folder = sample.primeri() + "/efakture/";
    files::makeFolder(folder);
    for (const auto& [name, org, vp, brdok] : documents) {
        QStringList notices;
        const auto dok = DajDbfDok(sample.data(), {sample.ok, org, vp, brdok}, ErnKanal::ministarstvo);
        SnimiDok(folder + name + ".xml", *dok, {.pdfracunoff = true}, notices);
        if (!notices.isEmpty())
            throw ErrorForUser(name + ": " + notices.join(u'\n'));
    }
}
