// Asks for the kind of file, and writes the rows.
#include "export.h"
#include "column.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form.h"
#include "libs/look/busy.h"
#include "libs/look/look.h"
#include "platform/sheets/sheet.h"
#include "platform/tables/table.h"
#include <QHBoxLayout>
#include <QLabel>
#include <QPushButton>

namespace
{

/// The choice of the kind of file.
class FormEksport : public Form
{
public:
    FormEksport()
        : Form("Eksport podataka")
    {
        setObjectName("form_eksport");
        LabelName->hide(); // there is no room for it
        auto* layout = new QHBoxLayout(this);
        const std::pair<const char*, const char*> kinds[] = {
            {"xml", "xml"}, {"xls", "tabela"}, {"csv", "tekst"}, {"dbf", "baza"}};
        for (const auto& [kind, icon] : kinds)
            layout->addWidget(button(QString(kind).toUpper(), icon, [this, kind = QString(kind)] {
                strTip = kind;
                accept();
            }));
        layout->addWidget(button("Prekid", "prekid", [this] { reject(); }));
        key(Qt::Key_Escape, [this] { reject(); });
    }

    QString strTip;

private:
    QPushButton* button(const QString& text, const QString& icon, std::function<void()> press)
    {
        auto* button = new QPushButton(look::icon(icon), text);
        connect(button, &QPushButton::clicked, this, std::move(press));
        return button;
    }
};

/// A caption as the name of a field: "Iznos (din)" is IZNOS__DIN_.
QString fieldName(const QString& header, int column)
{
    QString name = header.trimmed().isEmpty() ? QString("_P%1").arg(column) : header.toUpper();
    for (qsizetype i = 0; i < name.size(); ++i) {
        const char16_t sign = name[i].unicode();
        const bool isLetter = sign >= u'A' && sign <= u'Z', isDigit = sign >= u'0' && sign <= u'9';
        if (!isLetter && !(isDigit && i > 0))
            name[i] = '_';
    }
    return name;
}

char typeOf(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::Double:
    case QMetaType::Int:
        return 'N';
    case QMetaType::QDate:
        return 'D';
    case QMetaType::QDateTime:
        return 'T';
    case QMetaType::Bool:
        return 'L';
    default:
        return 'C';
    }
}

const QString failure = "Greska pri izvozu podataka";

/// The fields of the file. None when two columns would have the same name; the user has read which.
std::vector<Sheet::Column> fieldsOf(const std::deque<Column>& columns)
{
    std::vector<Sheet::Column> fields;
    bool isGood = true;
    for (size_t i = 0; i < columns.size(); ++i) {
        if (columns[i].isHidden())
            continue;
        Sheet::Column field{fieldName(columns[i].header(), int(i) + 1), typeOf(columns[i].value())};
        const auto isTaken = [&] { return std::ranges::count(fields, field.name, &Sheet::Column::name) > 0; };
        if (isTaken())
            field.name = fieldName(columns[i].name(), int(i) + 1); // `about` tells columns of one header apart
        if (isTaken()) {
            refuse(failure + "!\n\nPolje \" " + field.name + " \" vec postoji!", failure);
            isGood = false;
        } else {
            fields.push_back(field);
        }
    }
    return isGood ? fields : std::vector<Sheet::Column>();
}

void write(Sheet& sheet, AnyTable& table, const std::deque<Column>& columns)
{
    std::vector<QVariant> row;
    for (bool on = table.first(); on; on = table.next()) {
        row.clear();
        for (const auto& column : columns)
            if (!column.isHidden())
                row.push_back(column.value());
        for (auto& value : row)
            if (value.typeId() == QMetaType::QString)
                value = value.toString().left(100);
        sheet.add(row);
    }
    sheet.finish();
}

} // namespace

void exportRows(AnyTable& table, const std::deque<Column>& columns)
{
    FormEksport choice;
    if (!choice.exec())
        return;
    const QString path = fileToSave("Eksport", choice.strTip);
    const auto fields = path.isEmpty() ? std::vector<Sheet::Column>() : fieldsOf(columns);
    if (fields.empty())
        return;

    const auto here = table.rowNumber();
    QString wrong;
    try {
        const Busy busy;
        write(*Sheet::create(choice.strTip, path, fields), table, columns);
    } catch (const std::runtime_error& error) {
        wrong = QString::fromUtf8(error.what());
    }
    if (here)
        table.go(here);
    if (wrong.isEmpty())
        inform("Export podataka uspesno zavrsen!");
    else
        refuse(wrong, failure);
}
