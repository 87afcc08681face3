// The elements of a VAT return, in the order of its paper form.
#include "pppdv.h"
#include "platform/text/numbers.h"
#include "platform/xml/writer.h"
#include <QDir>
#include <QRegularExpression>

template <class... Amounts> static double wholeDinars(const Amounts&... amounts)
{
    return (ROUND(amounts, 0) + ...);
}

void saberiPdvPrijavu(PDV650& p)
{
    p.iznos_005 = wholeDinars(p.iznos_001, p.iznos_002, p.iznos_003, p.iznos_004);
    p.iznos_105 = wholeDinars(p.iznos_103, p.iznos_104);
    p.iznos_009 = wholeDinars(p.iznos_006, p.iznos_007, p.iznos_008);
    p.iznos_109 = wholeDinars(p.iznos_106, p.iznos_107, p.iznos_108);
    p.iznos_110 = p.iznos_105 - p.iznos_109;
}

static void addVatContent(xml::Writer& out, const PDV650& p)
{
    const auto text = [&](const char* name, const QString& value) { out.add(name, value.trimmed()); };
    out.add("OJ", 1);
    text("PIB", p.pib);
    text("Firma", p.firma);
    text("Opstina", p.opstina);
    text("Adresa", p.adresa);
    out.add("Od_Datum", QDate(p.od_datum));
    out.add("Do_Datum", QDate(p.do_datum));
    text("ElektronskaPosta", p.email);
    for (const char* adviser : {"PoreskiSavetnik", "PIBPoreskiSavetnik", "JMBGPoreskiSavetnik"})
        out.addEmpty(adviser);
    text("Mesto", p.mesto);
    out.add("Datum_Prijave", QDate(p.datprijave));
    out.addEmpty("OdgovornoLice");
    for (const QString& number :
         QString("001 002 003 103 004 104 005 105 006 106 007 107 008 108 009 109 110").split(' '))
        out.add("Iznos_" + number, p.field("IZNOS_" + number)->value().toDouble(), 0);
    text("PovracajDA", p.vracaj_da ? "true" : "false");
    text("PovracajNE", p.vracaj_ne ? "true" : "false");
    out.add("PeriodPOB", p.periodpob.toInt());
    out.add("TipPodnosioca", p.tippodnos.toInt());
    out.add("IzmenaPrijave", p.izmena.toInt());
    if (p.izmena == 1)
        text("IdentifikacioniBrojPrijaveKojaSeMenja", p.izmena_id);
}

QByteArray vatReturnAsXml(const PDV650& prijava)
{
    xml::Writer out({.lineEnd = "\r\n", .escapeQuotes = true});
    out.open("EPPPDV");
    out.open("envelopa", {{"nacinPodnosenja", "elektronski"}});
    for (const char* ofPortal : {"modalitet", "komentar", "sifraAkta", "brojPrijave", "datumEvidentiranja"})
        out.addEmpty(ofPortal);
    out.open("sadrzaj");
    addVatContent(out, prijava);
    out.close();
    out.addEmpty("prilozi");
    return out.finish();
}

QString vatReturnFileName(const PDV650& p)
{
    static const QRegularExpression unfit(R"(["'\\/])");
    QString name = QString(p.firma).trimmed() + QDate(p.od_datum).toString("_dd.MM.yyyy") +
                   QDate(p.do_datum).toString("_dd.MM.yyyy");
    return name.replace(unfit, " ").trimmed() + ".xml";
}

QString ePoreziPDVPrijava_XSDShema(const Folder& data)
{
    return QDir::cleanPath(data.path + "/../schemas/pppdv.xsd");
}
