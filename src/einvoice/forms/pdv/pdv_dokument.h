// Whose rows a browser of the VAT books shows, and what it has around them.
#pragma once
#include "libs/controls/boxes.h"
#include "platform/tables/table.h"

/// A row of the books may belong to one of each.
enum class VezaPdv { robni, finansijski, nalog };

/// The browsers are opened with any row, and take from it those of these fields that it has.
struct PdvDokument : Row {
    Text org{this, "ORG", 3};
    Number vp{this, "VP", 2};
    Number brdok{this, "BRDOK", 5};
    Text dok{this, "DOK", 3};
    Number dokbr{this, "DOKBR", 5};
    Text vd{this, "VD", 3};
    Number nalog{this, "NALOG", 6};
    Date datdok{this, "DATDOK"};

    void showIn(Boxes&, VezaPdv, const QString& unitLabel = "RJ:") const;
};

/// What the choices above a whole book say.
struct FilterPdv : Row {
    Number zObr_period{this, "zObr_period", 2};
    Text zPDV_tabela{this, "zPDV_tabela", 3};

    /// Begins with the last period in which the book has rows. Its order begins with firm and period.
    void offerPeriods(Boxes&, AnyTable& book, std::function<void()> chosen);
};

inline constexpr const char* pictureOfVat = "9,999,999,999.99";
