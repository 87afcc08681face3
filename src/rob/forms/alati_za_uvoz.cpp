// Two tools for whoever prepares articles by hand. Each makes a table file in the program folder, and shows it.
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/input.h"
#include "libs/forms/form_name.h"
#include "libs/forms/grid_form.h"
#include "platform/os/files.h"
#include "rob/uvoz_artikala.h"
#include <QFileInfo>
#include <QTemporaryDir>

namespace
{

class ImportedTable : public GridForm
{
public:
    ImportedTable(const QString& caption, const QString& path)
        : GridForm(caption)
    {
        namesFirm = false;
        table.open(path);
        for (const Field* field : table.fields())
            column(*field, field->name());
    }

private:
    AnyTable table;
    AnyTable& datoteka() override { return table; }
};

/// It is looked at in a folder of its own, since an open table has other files beside it.
void makeAndShow(const QString& name, void (*save)(const Cells&, const QString&), const Cells& cells)
{
    const QTemporaryDir folder;
    const QString made = folder.filePath("UVOZ.DBF");
    save(cells, made);
    ImportedTable(name, made).exec();
    files::save(name, files::load(made, FileSize(made)));
    inform("Tabela je sacuvana kao " + QFileInfo(files::find(name)).absoluteFilePath());
}

bool program1(const Argument&)
{
    const QString path = fileToOpen("Izbor radne sveske", "xlsx");
    std::optional<Workbook> book;
    double sheet = 1;
    if (path.isEmpty() || !attempt([&] { book.emplace(path); }))
        return false;
    const QString prompt = QString("Please select the Target Sheet: 1-%1").arg(book->sheetCount());
    if (!UzmiVrednost("Select Sheet", prompt, sheet, "999") || sheet == 0)
        return false;
    const QString name = QFileInfo(path).completeBaseName() + QString("_%1.dbf").arg(sheet);
    return attempt([&] { makeAndShow(name, saveAsTable, book->sheet(int(sheet))); });
}

bool artikal4(const Argument&)
{
    const QString list = "artikli4.csv";
    return must(FileSize(list) >= 0, "Nema cenovnika " + QFileInfo(list).absoluteFilePath()) &&
           attempt([&] { makeAndShow("artikli4.dbf", savePriceList, readCsv(list)); });
}

} // namespace

PROCEDURE("program1", program1);
PROCEDURE("artikal4", artikal4);
