// Work tables of reports, payslips sent by mail.
#pragma once
#include "platform/tables/table.h"

/// Recapitulation work table, opened exclusively.
struct REKAPIT : Table<REKAPIT> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok     {this, "OK", 2};          ///< firm code
    Number   godina {this, "GODINA", 4};      ///< year of the run
    Text     mesec  {this, "MESEC", 2};       ///< month of the run 01 to 12
    Number   brdok  {this, "BRDOK", 2};       ///< run number within the month
    Text     sifra  {this, "SIFRA", 7};       ///< worker code
    Text     sector {this, "SECTOR", 3};      ///< sector; the writers of the table leave it blank
    Number   bene   {this, "BENE", 18, 2};    ///< for enhanced service
    Number   neto   {this, "NETO", 18, 2};
    Number   pio1   {this, "PIO1", 18, 2};    ///< pension contribution of the employee (02)
    Number   pio2   {this, "PIO2", 18, 2};    ///< pension contribution of the employer (05)
    Number   porez  {this, "POREZ", 18, 2};   ///< income tax (01)
    Number   zdrav1 {this, "ZDRAV1", 18, 2};  ///< health contribution of the employee (03)
    Number   zdrav2 {this, "ZDRAV2", 18, 2};  ///< health contribution of the employer (06)
    Number   nezap1 {this, "NEZAP1", 18, 2};  ///< unemployment contribution of the employee (04)
    Number   nezap2 {this, "NEZAP2", 18, 2};  ///< unemployment contribution of the employer (07)
    Tag      rekapit{this, "REKAPIT", ok, godina, mesec, brdok, sifra};
    Tag      rekapit2{this, "REKAPIT2", ok, godina, sifra, mesec, brdok};
};
