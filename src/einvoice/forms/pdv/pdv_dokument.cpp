// The line above a browser of the VAT books.
#include "pdv_dokument.h"
#include "izbor_pdv.h"
#include "libs/session/values.h"
#include "platform/text/numbers.h"
#include "schema/rob.h"

void PdvDokument::showIn(Boxes& line, VezaPdv veza, const QString& unitLabel) const
{
    if (veza == VezaPdv::robni) {
        Open<ROB130> kind(values().data);
        kind.find(vp);
        line.display(org, unitLabel);
        line.beside().display([name = QString(kind.opis)] { return name; }, 40);
        line.beside().display(brdok, "Broj:");
    } else {
        const bool isJournal = veza == VezaPdv::nalog;
        line.display(isJournal ? vd : dok, isJournal ? "Nalog" : unitLabel);
        line.beside().display(isJournal ? nalog : dokbr, "Broj:");
    }
    line.beside().display(datdok, "Datum:");
}

void FilterPdv::offerPeriods(Boxes& line, AnyTable& book, std::function<void()> chosen)
{
    const auto periods = izbor::combobox_pdv_period();
    if (book.last())
        zObr_period.set(book.field("OBR_PERIOD")->value());
    else if (!periods.empty())
        zObr_period.set(periods.back().value);
    line.choice("&Period", zObr_period, periods).then(std::move(chosen));
}
