// The card of an article in a unit: what was posted and what is reserved, by date, with the stock after each row.
#pragma once
#include "lager.h"
#include "platform/tables/work_table.h"

struct KARTICA_KB : ROB520 {
    Number ulkol{this, "ULKOL", 16, 4};
    Number izkol{this, "IZKOL", 16, 4};
    Number saldo{this, "SALDO", 16, 4};
    Number ulvrd{this, "ULVRD", 15, 2};
    Number izvrd{this, "IZVRD", 15, 2};
    Number saldovrd{this, "SALDOVRD", 15, 2};
    Number proscena{this, "PROSCENA", 15, 2};
    Text napom{this, "NAPOM", 11}; ///< only of reservations
    Text vd{this, "VD", 3};
    Text brrac{this, "BRRAC", 10};
    Number nalog{this, "NALOG", 6};
    Tag poDatumu{this, "PO_DATUMU", datdok};
};

/// What stands above the rows. Layouts read it by these names.
struct ZbirArtikla : Row {
    Text sifra{this, "SIFRA_K", 7};
    Text org{this, "ORG_K", 3};

    // Of the article and its stock.
    Text naziv{this, "ZNAZIV1", 79};
    Text jm{this, "ZJM1", 12};
    Number cena{this, "ZCENA1", 16, 2};
    Number lager{this, "ZSTANJE1_RK20", 18, 4};
    Number rezerva{this, "ZREZERVA_RK20", 18, 4};
    Number ostatak{this, "ZOSTATAK_RK20", 18, 4};
    Number maxmarza{this, "ZMAXMARZA", 14, 2};
    Number isk_marza{this, "ZISK_MARZA", 14, 2};
    Number isk_marza2{this, "ZISK_MARZA2", 14, 2};

    // Of the posted rows.
    Number pocetno{this, "ZPOC_STANJE", 18, 4};
    Number ulazExterni{this, "ZULKOL", 18, 4};
    Number ulazInterni{this, "ZULKOL_INT", 18, 4};
    Number ulaz{this, "ZULKOL_RK20", 18, 4};
    Number izlazExterni{this, "ZIZKOL", 18, 4};
    Number izlazInterni{this, "ZIZKOL_INT", 18, 4};
    Number izlaz{this, "ZIZKOL_RK20", 18, 4};
    Number stanje{this, "ZSTANJE", 18, 4};

    /// Begins anew, with what the article and its stock say.
    void read(const Folder&, const ArtikalURj&, bool withReservations);
};

/// Fills the card, which is empty, and its head. False when its last row does not agree with the stock.
bool karticaArtikla(Work<KARTICA_KB>&, ZbirArtikla&, const Folder&, const ArtikalURj&, bool withReservations);
