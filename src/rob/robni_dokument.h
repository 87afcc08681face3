// What all goods documents have in common: their key, and the way in which their kind moves the stock.
#pragma once
#include "schema/rob.h"

struct RobniDokument {
    QString ok, org;
    int vp = 0;
    int brdok = 0;

    /// Its rows in a table whose order begins with the key of a document.
    template <class Type> auto rowsIn(Type& table) const { return table.range(ok, org, vp, brdok); }
    bool findIn(AnyTable& table) const { return table.find(ok, org, vp, brdok); }
};

inline constexpr const char* proknjizeno = "2"; ///< the STATUS of what is posted

/// The KOD of a kind of documents.
struct Kretanje {
    enum Kod { ulaz, izlaz, stornoIzlaza, stornoUlaza };
    int kod = ulaz;

    bool isInput() const { return kod == ulaz || kod == stornoUlaza; }
    /// A storno stands on the side of what it takes back, with a minus.
    int sign() const { return kod == ulaz || kod == izlaz ? 1 : -1; }
    /// 1 when goods leave the stock, -1 when they come in.
    int outward() const { return isInput() ? -sign() : sign(); }
};
