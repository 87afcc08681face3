// A VAT return as the plain record of a report ZR_Izvestaj, to which lines of a financial statement may be added.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/einvoice.h"
#include "schema/maticni.h"

/// Its fields are the elements of the file.
struct ZrZaglavlje : Row {
    ZrZaglavlje();
};

struct ZR_STAVKE : Table<ZR_STAVKE> {
    Number redni_broj{this, "redni_broj", 3}; ///< position in the statement
    Number iznos_1{this, "iznos_1", 15, 2};
    Number iznos_2{this, "iznos_2", 15, 2};
    Number iznos_3{this, "iznos_3", 15, 2};
    Number iznos_4{this, "iznos_4", 15, 2};
};

struct ZrIzvestaj {
    ZrZaglavlje zaglavlje;
    Work<ZR_STAVKE> stavke;

    void UpisiZaglavlje(const PDV650&, const F130& firm);
    /// The lines of one statement (1, 2 or 3) anew, from the rows of `figures`. Nothing below 0 is reported, and an
    /// amount without a field is 0.
    void UpisiStavke(int statement, AnyTable& figures, const Field& position,
                     const std::array<const Field*, 4>& amounts);

    void Snimi_XML(const QString& path);
    /// Reads a file back, and puts `schema` beside it. True when it has both a header and lines.
    bool Ucitaj_XML(const QString& path, const QString& schema);
};

/// The earlier edition of the return's schema, which goes with these files: `schemas/pppdv_zr.xsd` beside the data.
QString XSDShema(const Folder& data);

/// Writes PRIJAVA_2024.xml into the folder, over one that is there. Gives its path.
QString trezor_nalog(const PDV650&, const F130& firm, const QString& folder);
