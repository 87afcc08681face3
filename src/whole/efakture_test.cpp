// The e-invoices that the sample leaves are sound, and the program reads them back whole.
#include "einvoice/izlazne/test_ispravnost.h"
#include "einvoice/ubl/citaj_xml.h"
#include "office.h"
#include "platform/os/files.h"
#include <gtest/gtest.h>
#include <QDir>

TEST(OutgoingInvoices, TheSampleLeavesASoundOneOfEachKind)
{
    const Office office(Office::everything, 1);
    QSet<QString> types;
    int deductions = 0;
    for (const QFileInfo& file : QDir(office.sample().primeri() + "/efakture").entryInfoList(QDir::Files)) {
        SCOPED_TRACE(qPrintable(file.fileName()));
        EXPECT_EQ(faultsOfInvoice(files::load(file.filePath(), xml::usualLimit)), QStringList());
        QString log;
        const ubl::Node root = CitajXmlFile(file.filePath(), &log);
        EXPECT_EQ(log, "");
        types += root[root.name + "TypeCode"].text;
        deductions += bool(root.find("ReducedTotals"));
    }
    EXPECT_EQ(types, (QSet<QString>{"380", "381", "383", "386"}));
    EXPECT_EQ(deductions, 1);
}
