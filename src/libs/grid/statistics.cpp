// Counts over a column, and shows the figures.
#include "statistics.h"
#include "column.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "platform/tables/table.h"

void infokolona(AnyTable& table, const Column& column)
{
    if (column.value().typeId() != QMetaType::Double && column.value().typeId() != QMetaType::Int)
        return inform("Nije numericki podatak!");

    double sum = 0, largest = 0, smallest = 0;
    int positive = 0, negative = 0, zero = 0;
    const auto here = table.rowNumber();
    cekaj();
    for (bool on = table.first(); on; on = table.next()) {
        const double value = column.value().toDouble();
        const bool isFirst = positive + negative + zero == 0;
        largest = isFirst ? value : std::max(largest, value);
        smallest = isFirst ? value : std::min(smallest, value);
        ++(value > 0 ? positive : value < 0 ? negative : zero);
        sum += value;
    }
    table.go(here);
    cekaj_kraj();

    const int count = positive + negative + zero;
    Dialog form("Analiza kolone");
    form.setObjectName("infokolona");
    auto line = [&form](const QString& label, double value, const QString& picture = "999,999,999,999") {
        form.figure(label, [value] { return value; }).picture(picture).length(18);
    };
    line("Ukupna vrednost", sum, "999,999,999,999.99");
    line("Prosecna vrednost", count ? sum / count : 0);
    line("Maksimalna vrednost", largest);
    line("Minimalna vrednost", smallest);
    line("Ukupan broj", count);
    line("Broj pozitivnih", positive);
    line("Broj negativnih", negative);
    line("Broj = 0", zero);
    form.onlyOk();
    form.exec();
}
