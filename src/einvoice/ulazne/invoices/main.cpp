// Reads every XML file of a folder as a received invoice, and prints a line for each, parted by tabs: its name, the
// number, the count of lines and the amount payable; or its name and why it is refused.
// Ends with 1 when one was refused, with 2 when there is none to read.
#include "einvoice/ubl/citaj_xml.h"
#include "einvoice/ulazne/xml_dok_rdr.h"
#include "platform/text/numbers.h"
#include <cstdio>
#include <QDir>

/// What a sender wrote may neither break the line nor steer the terminal.
static void printLine(QStringList columns)
{
    for (QString& column : columns)
        for (QChar& c : column)
            if (c.category() == QChar::Other_Control)
                c = u' ';
    std::puts(columns.join(u'\t').toUtf8().constData());
}

static bool printInvoice(const QFileInfo& file)
try {
    const XmlDokObj dok = DajObj(CitajXmlFile(file.filePath()));
    if (dok.VP.vp == 0)
        throw ErrorForUser(QString("Nepoznat tip dokumenta: %1").arg(dok.VP.InvTypeCode));
    printLine({file.fileName(), dok.ZAG.broj_dok.trimmed(), QString::number(dok.STAVKE.size()),
               decimalText(dok.IZN.izn_zauplatu, 2)});
    return true;
} catch (const ErrorForUser& error) {
    printLine({file.fileName(), "refused: " + error.message()});
    return false;
}

int main(int count, char** arguments)
{
    if (count != 2) {
        std::fprintf(stderr, "usage: %s FOLDER\n", arguments[0]);
        return 2;
    }
    const QDir folder(QString::fromLocal8Bit(arguments[1]));
    const QFileInfoList files = folder.entryInfoList({"*.xml"}, QDir::Files, QDir::Name);
    if (files.isEmpty()) {
        std::fprintf(stderr, "no XML file in %s\n", arguments[1]);
        return 2;
    }
    bool areAllRead = true;
    for (const QFileInfo& file : files)
        areAllRead &= printInvoice(file);
    return areAllRead ? 0 : 1;
}
