// The documents of a firm that can go out as e-invoices, from the four tables in which they lie.
#pragma once
#include "einvoice/izlazne/vrste.h"
#include "platform/tables/work_table.h"

struct ERN_DOKUMENTI : Table<ERN_DOKUMENTI> {
    Text ok{this, "OK", 2};
    Text org{this, "ORG", 3};
    Number vp{this, "VP", 2};
    Number brdok{this, "BRDOK", 5};
    Date datdok{this, "DATDOK"};
    Text kom{this, "KOM", 7};
    Number svega{this, "SVEGA", 16, 2};
    Text ern_brdok{this, "ERN_BRDOK", 50};
    Number ern_kanal{this, "ERN_KANAL", 1};
    Number ern_dok_id{this, "ERN_DOK_ID", 12};
    Number ern_tipdok{this, "ERN_TIPDOK", 3};
    Number tabela{this, "TABELA", 1}; ///< which of the four
    Tag newestFirst{this, "NEWEST", datdok, vp, org, brdok, descending};

    ErnKljuc kljuc() const { return {ok, org, vp.toInt(), brdok.toInt()}; }
};

/// No text for a kind that cannot be sent.
QString nazivVrsteZaSlanje(int vp);

void izlazniDokumenti(const Folder& data, const QString& ok, Work<ERN_DOKUMENTI>&);
/// The table of a listed document, standing on it as it is now, or on no row.
std::unique_ptr<AnyTable> zaglavljeDokumenta(const Folder& data, const ERN_DOKUMENTI&);

/// The ministry has deleted this invoice, so its document is unsent again.
void zaboraviSlanje(const Folder& data, const QString& ok, qint64 id);
