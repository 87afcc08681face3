// The documents behind the firm's input VAT, as the ministry's service lists them: a line of titles, then twelve fields
// for each document, parted by commas and never quoted.
#pragma once
#include "platform/tables/work_table.h"

// clang-format off
struct ANALITIKA_PDV : Table<ANALITIKA_PDV> {
    Text   csv_poz   {this, "CSV_POZ", 10};        ///< position in the deduction record
    Text   csv_brdok {this, "CSV_BRDOK", 50};
    Number csv_dok_id{this, "CSV_DOK_ID", 12};     ///< on the service
    Text   csv_izvor {this, "CSV_IZVOR", 50};
    Text   csv_status{this, "CSV_STATUS", 50};
    Text   csv_pib   {this, "CSV_PIB", 13};        ///< of the partner
    Date   csv_datdok{this, "CSV_DATDOK"};
    Date   csv_datobr{this, "CSV_DATOBR"};
    Number csv_osn20 {this, "CSV_OSN20", 14, 2};
    Number csv_pdv20 {this, "CSV_PDV20", 14, 2};
    Number csv_osn10 {this, "CSV_OSN10", 14, 2};
    Number csv_pdv10 {this, "CSV_PDV10", 14, 2};
};
// clang-format on

/// Whether an answer of the service is such a list, and not a complaint.
bool jeAnalitikaPdv(const QString& answer);

/// Adds a row for each document. False when there is none, and the user is to read `nemaAnalitikePdv`. A line with too
/// few fields is an ErrorForUser; the rows before it stay.
bool PrethPdv_CsvToDbf(const QString& csv, Work<ANALITIKA_PDV>& rows);

inline constexpr const char* nemaAnalitikePdv = "Ne postoji analitika preth. PDV-a";
