// The items of documents that are not posted yet and hold an article reserved.
#pragma once
#include "lager.h"
#include "platform/tables/work_table.h"

struct Rezervacija {
    enum Izvor { prodaja, maloprodaja, prenos, ostalo, narudzbina, terminal } izvor;
    const Row& item;
    Kretanje kretanje;
    double kol, cena;
    QDate datdok;
    QString kom;  ///< of a transfer, the other unit
    QString term; ///< name of the terminal
};

/// Whether the items of a goods document reserve when their kind does: those of advances never, and of pro-forma
/// invoices only when the document says so.
inline bool dokumentRezervise(int vp, bool rezervisi)
{
    return vp != 28 && vp != 29 && (vp != 91 || rezervisi);
}

/// What an item reads as whose header is no longer open: as it stands, or as if it had none.
enum class ZatvorenoZaglavlje { vazi, neVazi };
/// Source by source, in the order of `Izvor`.
void forRezervacije(const Folder&, const ArtikalURj&, ZatvorenoZaglavlje,
                    const std::function<void(const Rezervacija&)>&);

/// A row of their list. A reserved input has a quantity below 0.
struct KARTICA_3 : ROB030 {
    Date datdok{this, "DATDOK"};
    Number iznos{this, "IZNOS", 15, 2};
    Text kom{this, "KOM", 7};
    Text naziv1{this, "NAZIV1", 40};
    Text mesto{this, "MESTO", 15};
    Tag poDatumu{this, "PO_DATUMU", datdok};
};
void listRezervacije(Work<KARTICA_3>&, const Folder&, const ArtikalURj&);
