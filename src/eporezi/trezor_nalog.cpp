// Writes and reads the report ZR_Izvestaj: an element for each row, and in it one for each field.
#include "trezor_nalog.h"
#include "platform/os/files.h"
#include "platform/xml/reader.h"
#include "platform/xml/writer.h"
#include <QDir>

ZrZaglavlje::ZrZaglavlje()
{
    // As wide as what fills them, so that no name is cut.
    add("oj", 'C', 9), add("pib", 'C', 13), add("firma", 'C', 100), add("opstina", 'C', 30), add("adresa", 'C', 60);
    add("od_datum", 'D', 8), add("do_datum", 'D', 8), add("mesto", 'C', 30), add("datum_prijave", 'D', 8);
    for (const char* person : {"odgovornolice", "poreskisavetnik", "pibporeskisavetnik", "jmbgporeskisavetnik"})
        add(person, 'C', 30);
    for (const QByteArray& number :
         QByteArray("001 002 003 004 005 006 007 008 103 104 105 106 107 108 109 110").split(' '))
        add("iznos_" + number, 'N', 15, 2);
    add("povracajda", 'L', 1), add("povracajne", 'L', 1);
}

void ZrIzvestaj::UpisiZaglavlje(const PDV650& prijava, const F130& firm)
{
    zaglavlje.take(prijava);
    zaglavlje.field("oj")->set("1");
    zaglavlje.field("datum_prijave")->set(prijava.datprijave.value());
    zaglavlje.field("odgovornolice")->set(firm.odlice.value());
    zaglavlje.field("povracajda")->set(prijava.vracaj_da.value());
    zaglavlje.field("povracajne")->set(prijava.vracaj_ne.value());
}

void ZrIzvestaj::UpisiStavke(int statement, AnyTable& figures, const Field& position,
                             const std::array<const Field*, 4>& amounts)
{
    constexpr std::array<std::pair<int, int>, 3> positions{{{1, 199}, {200, 299}, {600, 999}}};
    const auto belongs = [range = positions.at(statement - 1)](double number) {
        return range.first <= number && number <= range.second;
    };
    for (auto& line : stavke.rows())
        if (belongs(line.redni_broj))
            line.erase();
    for (bool isOn = figures.first(); isOn; isOn = figures.next()) {
        const double number = position.value().toDouble();
        std::array<double, 4> reported;
        std::ranges::transform(amounts, reported.begin(), [](const Field* amount) {
            return amount ? std::max(amount->value().toDouble(), 0.0) : 0;
        });
        if (!belongs(number) || std::ranges::max(reported) == 0)
            continue;
        auto line = stavke.newRow();
        line->redni_broj = number;
        line->iznos_1 = reported[0], line->iznos_2 = reported[1], line->iznos_3 = reported[2],
        line->iznos_4 = reported[3];
    }
}

/// The receiver's capitals, also inside a longer name. Only for names: in a value they would change what it says.
static QString Sredi_Nazive_Polja(QString name)
{
    for (const QString spelt : {"JMB", "PIB", "Redni_Broj", "Iznos_1", "Iznos_2", "Iznos_3", "Iznos_4"})
        name.replace(spelt, spelt, Qt::CaseInsensitive);
    return name;
}

static void addReportRow(xml::Writer& out, const QString& name, const Row& row)
{
    out.open(name);
    for (const Field* field : row.fields()) {
        const QString element = Sredi_Nazive_Polja(QString(field->name()).toLower());
        if (field->type() == 'N')
            out.add(element, field->value().toDouble(), field->decimals());
        else
            out.add(element, field->value().toString().trimmed()); // 2024-12-31, true
    }
    out.close();
}

void ZrIzvestaj::Snimi_XML(const QString& path)
{
    xml::Writer out({.lineEnd = "\r\n", .indent = "\t"});
    out.open("ZR_Izvestaj");
    addReportRow(out, "Zaglavlje", zaglavlje);
    for (const auto& line : stavke.rows())
        addReportRow(out, "Stavke", line);
    files::save(path, out.finish());
}

static void readReportRow(const xml::Element& element, Row& row)
{
    for (Field* field : row.fields()) {
        const xml::Element value = element[field->name()];
        switch (field->type()) {
        case 'N':
            field->set(value.number());
            break;
        case 'D':
            field->set(value.date());
            break;
        case 'L':
            field->set(value.text == "true");
            break;
        default:
            field->set(value.text);
        }
    }
}

bool ZrIzvestaj::Ucitaj_XML(const QString& path, const QString& schema)
{
    const QFileInfo file(path);
    files::copy(schema, file.dir().filePath(file.completeBaseName() + ".xsd"));
    // The schema declares no ZR_Izvestaj, so it cannot judge one: its values are checked as they are read.
    const xml::Element report = xml::readFile(path);
    readReportRow(report["Zaglavlje"], zaglavlje);
    stavke.removeAll();
    for (const xml::Element& element : report.all("Stavke")) {
        ZR_STAVKE line;
        readReportRow(element, line);
        stavke.newRow(line);
    }
    return report["Zaglavlje"] && report["Stavke"];
}

QString XSDShema(const Folder& data)
{
    return QDir::cleanPath(data.path + "/../schemas/pppdv_zr.xsd");
}

QString trezor_nalog(const PDV650& prijava, const F130& firm, const QString& folder)
{
    const QString path = QDir(folder).filePath(QDate(prijava.od_datum).toString("'PRIJAVA_'yyyy'.xml'"));
    ZrIzvestaj report;
    report.UpisiZaglavlje(prijava, firm);
    report.Snimi_XML(path);
    return path;
}
