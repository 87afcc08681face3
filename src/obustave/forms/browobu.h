// Deduction lines that another form has gathered, to be looked at and printed.
#pragma once
#include "platform/tables/work_table.h"

struct FALINKA : Table<FALINKA> {
    Text vob{this, "VOB", 3};
    Text sifra{this, "SIFRA", 7};
    Text ime{this, "IME", 15};
    Text prezime{this, "PREZIME", 25};
    Text kreditor{this, "KREDITOR", 7};
    Text naziv{this, "NAZIV", 50}; ///< of the creditor
    Text tr{this, "TR", 25};
    Text partija{this, "PARTIJA", 22};
    Text opis{this, "OPIS", 50};
    Number iznos{this, "IZNOS", 16, 2};
    Text valuta{this, "VALUTA", 3};
    Number stopa{this, "STOPA", 7, 2};
};

void browobu(const Work<FALINKA>& lines, const QString& caption = {});
