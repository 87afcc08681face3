// The attachments of a received document, each under a name of its own.
#include "citanje.h"
#include <QHash>
#include <QSet>

namespace citanje
{

using Prilog = XmlDokObj::Prilog;

static QString asPdfName(const QString& name)
{
    if (name.trimmed().isEmpty())
        return {};
    const qsizetype dot = name.lastIndexOf(u'.');
    const bool hasExtension = dot > std::max(name.lastIndexOf(u'/'), name.lastIndexOf(u'\\'));
    return (hasExtension ? name.left(dot) : name) + ".pdf";
}

static Prilog Citaj_Prilog(const Node& reference)
{
    const Node embedded = reference["Attachment"]["EmbeddedDocumentBinaryObject"];
    Prilog prilog;
    prilog.broj_dok = reference["ID"].text;
    prilog.kod_tipdok = reference["DocumentTypeCode"].text;
    prilog.fajl = embedded.text;
    prilog.weblink = reference["Attachment"]["ExternalReference"]["URI"].text;
    prilog.DocumentDescription = reference["DocumentDescription"].text;
    prilog.IssueDate = reference["IssueDate"].text;
    prilog.IssueTime = reference["IssueTime"].text;
    prilog.DocumentType = reference["DocumentType"].text;

    const QString filename = embedded.attribute("filename");
    prilog.ime_fajla = filename.trimmed().isEmpty() ? prilog.broj_dok : filename;
    if (!prilog.fajl.trimmed().isEmpty()) {
        prilog.tip = Prilog::ugradjen;
        prilog.ime_fajla = asPdfName(prilog.ime_fajla);
    } else if (!prilog.weblink.trimmed().isEmpty()) {
        prilog.tip = Prilog::link;
        prilog.ime_fajla = prilog.weblink;
    }
    return prilog;
}

static QString numberedName(const Prilog& prilog, int k)
{
    const QString ending = prilog.tip == Prilog::ugradjen ? ".pdf" : prilog.tip == Prilog::link ? "" : ".txt";
    const QString& name = prilog.ime_fajla;
    return name.chopped(name.endsWith(ending, Qt::CaseInsensitive) ? ending.size() : 0) + '_' + QString::number(k) +
           ending;
}

void XmlDokRdr::Citaj_Priloge(const ubl::Nodes& references)
{
    QSet<QString> taken;
    QHash<QString, int> lastTry; // by the first try, so that thousands of one name take no longer than any others
    const auto add = [&](Prilog prilog) {
        if (prilog.ime_fajla.trimmed().isEmpty())
            prilog.ime_fajla = "PRILOG_" + QString::number(dok_.PRILOZI.size() + 1);
        QString name = prilog.ime_fajla;
        while (taken.contains(name))
            name = numberedName(prilog, ++lastTry[numberedName(prilog, 1)]);
        taken += prilog.ime_fajla = name;
        dok_.PRILOZI += prilog;
    };

    if (!dok_.HDR.DocumentPdf.trimmed().isEmpty()) {
        Prilog rendition;
        rendition.broj_dok = dok_.ZAG.broj_dok.trimmed();
        rendition.ime_fajla = "SEF RACUN - " + rendition.broj_dok + ".pdf";
        rendition.fajl = dok_.HDR.DocumentPdf;
        rendition.tip = Prilog::pdfServisa;
        add(rendition);
    }
    for (const Node& reference : references) {
        const Prilog prilog = Citaj_Prilog(reference);
        if (prilog.kod_tipdok == "130") {
            dok_.ZAG.sifra_objekta = prilog.broj_dok;
            SnimiGresku("Dokument ima sifru objekta : " + prilog.broj_dok);
        }
        add(prilog);
    }
}

} // namespace citanje
