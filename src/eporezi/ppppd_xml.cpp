// The elements of a PP-PD return, in the order that the portal demands.
#include "ppppd_xml.h"
#include "platform/os/files.h"
#include "platform/xml/schema.h"
#include "platform/xml/writer.h"
#include <QDir>
#include <QRegularExpression>

static QString bare(const Text& text)
{
    return QString(text).trimmed();
}

static void addIfGiven(xml::Writer& out, const QString& name, const Text& text)
{
    if (!text.isEmpty())
        out.add(name, bare(text));
}

static void addIfGiven(xml::Writer& out, const QString& name, const Date& day)
{
    if (!day.isBlank())
        out.add(name, QDate(day));
}

static QString periodOf(const PPPPD10& header)
{
    return bare(header.period_god) + '-' + bare(header.period_mm);
}

static void SpakujPodatkeOPrijavi(xml::Writer& out, const PPPPD10& header)
{
    out.open("tns:PodaciOPrijavi");
    out.add("tns:KlijentskaOznakaDeklaracije",
            QString("%1-%2-%3-%4")
                .arg(bare(header.ok), periodOf(header), QString::number(header.brdok.toInt()),
                     QString::number(header.brojpu.toInt())));
    out.add("tns:VrstaPrijave", bare(header.vprijave));
    out.add("tns:ObracunskiPeriod", periodOf(header));
    addIfGiven(out, "tns:OznakaZaKonacnu", header.period_k);
    addIfGiven(out, "tns:DatumNastankaPoreskeObaveze", header.dat_npo);
    addIfGiven(out, "tns:DatumPlacanja", header.dat_pla);
    if (!header.izm_vrsta.isEmpty()) {
        out.add("tns:VrstaIzmene", bare(header.izm_vrsta));
        out.add("tns:JIPD", bare(header.izm_id));
        addIfGiven(out, "tns:BrojResenja", header.brresenja);
        addIfGiven(out, "tns:Osnov", header.osnov);
    }
    out.add("tns:NajnizaOsnovica", header.nosnovica.toInt());
    out.close();
}

static void SpakujPodatkeOIsplatiocu(xml::Writer& out, const PPPPD10& header)
{
    out.open("tns:PodaciOIsplatiocu");
    out.add("tns:TipIsplatioca", bare(header.tipfirme));
    out.add("tns:PoreskiIdentifikacioniBroj", bare(header.pib));
    out.add("tns:BrojZaposlenih", header.brzap.toInt());
    out.add("tns:MaticniBrojisplatioca", bare(header.matbroj)); // the small i is the portal's
    out.add("tns:NazivPrezimeIme", bare(header.naziv));
    out.add("tns:SedistePrebivaliste", bare(header.sediste));
    out.add("tns:Telefon", bare(header.telefon));
    out.add("tns:UlicaIBroj", bare(header.adresa));
    out.add("tns:eMail", bare(header.email).toLower());
    out.close();
}

static void addAmount(xml::Writer& out, const QString& name, double amount, const PPPPD20& line)
{
    constexpr double thirteenDigits = 1e12;
    if (std::abs(amount) >= thirteenDigits)
        throw ErrorForUser(QString("Iznos je prevelik za prijavu. Primalac: %1 %2 %3")
                               .arg(bare(line.sifra), bare(line.prezime), bare(line.ime)));
    out.add(name, amount, 2);
}

static void SpakujPodatkeO_MFP(xml::Writer& out, const PPPPD20& line)
{
    const Field* const fields[] = {&line.mfp1, &line.mfp2, &line.mfp3, &line.mfp4,  &line.mfp5,  &line.mfp6,
                                   &line.mfp7, &line.mfp8, &line.mfp9, &line.mfp10, &line.mfp11, &line.mfp12};
    if (std::ranges::all_of(fields, &Field::isBlank))
        return;
    out.open("tns:DeklarisaniMFP");
    int number = 0;
    for (const Field* field : fields) {
        ++number;
        if (field->isBlank())
            continue;
        out.open("tns:MFP");
        out.add("tns:Oznaka", "MFP." + QString::number(number));
        if (field->type() == 'C')
            out.add("tns:Vrednost", field->value().toString().trimmed());
        else
            addAmount(out, "tns:Vrednost", field->value().toDouble(), line);
        out.close();
    }
    out.close();
}

static void SpakujPodatkeOPrihodima(xml::Writer& out, const PPPPD20& line)
{
    out.open("tns:PodaciOPrihodima");
    out.add("tns:RedniBroj", line.rbr.toInt());
    out.add("tns:VrstaIdentifikatoraPrimaoca", bare(line.vi));
    out.add("tns:IdentifikatorPrimaoca", bare(line.id));
    out.add("tns:Prezime", bare(line.prezime));
    out.add("tns:Ime", bare(line.ime));
    out.add("tns:OznakaPrebivalista", bare(line.ops));
    out.add("tns:SVP", (line.katalog + line.vprim + line.ovp + line.ola + line.ben).remove(' '));
    out.add("tns:BrojKalendarskihDana", line.brdana.toInt());
    addAmount(out, "tns:BrojEfektivnihSati", line.sati, line);
    addAmount(out, "tns:MesecniFondSati", line.fondsati, line);
    addAmount(out, "tns:Bruto", line.bruto, line);
    addAmount(out, "tns:OsnovicaPorez", line.osnpor, line);
    addAmount(out, "tns:Porez", line.porez, line);
    addAmount(out, "tns:OsnovicaDoprinosi", line.osndop, line);
    addAmount(out, "tns:PIO", line.pio, line);
    addAmount(out, "tns:ZDR", line.zdravstvo, line);
    addAmount(out, "tns:NEZ", line.nezap, line);
    addAmount(out, "tns:PIOBen", line.benepio, line);
    SpakujPodatkeO_MFP(out, line);
    out.close();
}

static void SpakujPodatkeODeklarisanimPrihodima(xml::Writer& out, const PPPPD10& header, PPPPD20& lines)
{
    if (!lines.find(header.ok, header.brojpu))
        return;
    out.open("tns:DeklarisaniPrihodi");
    for (const auto& line : lines.range(header.ok, header.brojpu))
        SpakujPodatkeOPrihodima(out, line);
    out.close();
}

QByteArray returnAsXml(const PPPPD10& header, PPPPD20& lines)
{
    const QString portal = "http://pid.purs.gov.rs";
    xml::Writer out({.encoding = "Windows-1250", .lineEnd = "\r\n", .endsLastLine = false, .escapeQuotes = true});
    out.open("tns:PodaciPoreskeDeklaracije", {{"xmlns:xsi", "http://www.w3.org/2001/XMLSchema-instance"},
                                              {"xmlns:tns", portal},
                                              {"xsi:schemaLocation", portal}});
    SpakujPodatkeOPrijavi(out, header);
    SpakujPodatkeOIsplatiocu(out, header);
    SpakujPodatkeODeklarisanimPrihodima(out, header, lines);
    return out.finish();
}

QString returnFileName(const PPPPD10& header)
{
    static const QRegularExpression unfit(R"(["'\\/])");
    QString name =
        "PPPPD_" + periodOf(header) + '_' + QString::number(header.brojpu.toInt()) + '_' + bare(header.naziv);
    return name.remove(unfit).trimmed() + ".xml";
}

QString ePoreziPPPPD_XSDShema(const Folder& data)
{
    return QDir::cleanPath(data.path + "/../schemas/ppppd.xsd");
}

static QString messageOf(const xml::Complaint& complaint)
{
    return QString("Kod greske\t: %1\r\nPozicija\t: %2\r\nLinija \t: %3\r\nOpis\t \t: %4\r\nSadrzaj \t: %5")
        .arg(complaint.code, 15)
        .arg(complaint.position, 10)
        .arg(complaint.line, 10)
        .arg(complaint.reason, complaint.source);
}

void saveReturn(const QString& path, const QByteArray& document, const QString& schema)
{
    // Our own document is as large as the firm makes it.
    const auto complaints = xml::Schema(schema).check(document, std::max<qint64>(document.size(), xml::usualLimit));
    if (!complaints.isEmpty())
        throw InvalidReturn(messageOf(complaints.first()));
    files::save(path, document);
}
