// Reads the service's list of input-VAT documents. Its fields come in the order of the table's.
#include "analitika.h"
#include "platform/text/codepage.h"
#include "platform/text/error_for_user.h"
#include "platform/text/numbers.h"
#include <QRegularExpression>

bool jeAnalitikaPdv(const QString& answer)
{
    return answer.contains("Pozicija u okviru Evidencije prethodnog poreza,");
}

static QVariant analyticValue(const Field& field, QString text)
{
    if (field.type() == 'N')
        return parseNumber(text.toLatin1());
    if (field.type() != 'D')
        return latinica(text);
    while (text.endsWith('.'))
        text.chop(1);
    return QDate::fromString(text, "d.M.yyyy");
}

bool PrethPdv_CsvToDbf(const QString& csv, Work<ANALITIKA_PDV>& rows)
{
    static const QRegularExpression lineEnd("\r\n|\r|\n");
    const QStringList lines = csv.split(lineEnd);
    bool hasDocuments = false;
    for (qsizetype number = 1; number < lines.size(); ++number) {
        if (lines[number].trimmed().isEmpty())
            continue;
        QStringList texts = lines[number].split(',');
        ANALITIKA_PDV document;
        for (Field* field : document.fields()) {
            if (texts.isEmpty())
                throw ErrorForUser(QString("Red %1 analitike nema svih 12 podataka.").arg(number + 1));
            field->set(analyticValue(*field, texts.takeFirst().trimmed()));
        }
        rows.newRow(document);
        hasDocuments = true;
    }
    return hasDocuments;
}
