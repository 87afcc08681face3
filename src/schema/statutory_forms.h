// Annual and statutory forms.
#pragma once
#include "platform/tables/table.h"

/// Hand-entered supplement to the annual M-4 data.
struct KAD080 : Table<KAD080> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};             ///< firm code
    Number   godina     {this, "GODINA", 4};         ///< year of the form
    Text     obrazac    {this, "OBRAZAC", 10};       ///< form kind: R workers or P employers, followed by nine blanks
    Text     regbr      {this, "REGBR", 10};         ///< registration number under which the person is reported
    Text     sifra      {this, "SIFRA", 7};          ///< worker code
    Text     jmbg       {this, "JMBG", 13};          ///< personal identity number
    Text     ime        {this, "IME", 15};           ///< first name, as long as in the workers register
    Text     prezime    {this, "PREZIME", 25};       ///< surname
    Date     datdoso    {this, "DATDOSO"};           ///< date of hire, never set here
    Date     datotiso   {this, "DATOTISO"};          ///< date of departure, never set here
    Number   mm1        {this, "MM1", 2};            ///< whole months of insurance, at most 12; -1 came out negative
    Number   dd1        {this, "DD1", 2};            ///< remaining days of insurance in 30-day months; -1 came out negative
    Number   zarada     {this, "ZARADA", 18, 2};     ///< pension base on earnings
    Number   dop1       {this, "DOP1", 18, 2};       ///< pension contributions on earnings
    Number   naknade    {this, "NAKNADE", 18, 2};    ///< pension base on compensations of the fund
    Number   dop2       {this, "DOP2", 18, 2};       ///< pension contributions on those compensations
    Text     radnomesto {this, "RADNOMESTO", 20};    ///< workplace
    Text     tipbene    {this, "TIPBENE", 5};        ///< 12/ followed by the degree of enhanced service in two characters
    Number   iznosbene  {this, "IZNOSBENE", 18, 2};  ///< enhanced-service contribution
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      kad080     {this, "KAD080", ok, godina, obrazac, regbr, sifra};
};

/// Annual M-4 data per insured person.
struct KAD090 : Table<KAD090> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};             ///< firm code
    Number   godina     {this, "GODINA", 4};         ///< year of the form
    Text     obrazac    {this, "OBRAZAC", 10};       ///< form kind: R workers or P employers, followed by nine blanks
    Text     regbr      {this, "REGBR", 10};         ///< registration number under which the person is reported
    Text     jmbg       {this, "JMBG", 13};          ///< personal identity number
    Text     sector     {this, "SECTOR", 3};         ///< sector of the payroll lines; empty for supplement rows
    Text     sifra      {this, "SIFRA", 7};          ///< worker code
    Text     ime        {this, "IME", 15};           ///< first name, as long as in the workers register
    Text     prezime    {this, "PREZIME", 25};       ///< surname
    Date     datdoso    {this, "DATDOSO"};           ///< date of hire
    Date     datotiso   {this, "DATOTISO"};          ///< date of departure
    Text     vlasnik    {this, "VLASNIK", 1};        ///< D owner; set on payroll rows only
    Number   mm1        {this, "MM1", 2};            ///< whole months of insurance, at most 12; -1 came out negative
    Number   dd1        {this, "DD1", 2};            ///< remaining days of insurance in 30-day months; -1 came out negative
    Number   zarada     {this, "ZARADA", 18, 2};     ///< pension base on earnings
    Number   dop1       {this, "DOP1", 18, 2};       ///< pension contributions on earnings
    Number   naknade    {this, "NAKNADE", 18, 2};    ///< pension base on compensations of the fund
    Number   dop2       {this, "DOP2", 18, 2};       ///< pension contributions on those compensations
    Number   mm_nakn    {this, "MM_NAKN", 2};        ///< months of compensations at the expense of the fund; -1 possible
    Number   dd_nakn    {this, "DD_NAKN", 7, 2};     ///< days of those compensations, may hold a fraction
    Number   mm_ben     {this, "MM_BEN", 2};         ///< enhanced-service period, months
    Number   dd_ben     {this, "DD_BEN", 2};         ///< enhanced-service period, days
    Text     radnomesto {this, "RADNOMESTO", 20};    ///< workplace
    Text     tipbene    {this, "TIPBENE", 5};        ///< 12/ followed by the degree of enhanced service in two characters
    Number   iznosbene  {this, "IZNOSBENE", 18, 2};  ///< enhanced-service contribution
    Text     status     {this, "STATUS", 1};         ///< 2 selected, blank not selected
    Text     mfrol      {this, "MFROL", 4};          ///< microfilm roll, four digits with leading zeros
    Text     mfpoz      {this, "MFPOZ", 4};          ///< microfilm position, four digits with leading zeros
    Number   strana     {this, "STRANA", 4};         ///< only in the printed copy
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      kad090     {this, "KAD090", ok, godina, obrazac, regbr, jmbg};
};

/// Workers' absence periods.
struct KAD300 : Table<KAD300> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Date     datum_od  {this, "DATUM_OD"};       ///< first day of the absence
    Text     sifra     {this, "SIFRA", 7};       ///< worker code (KAD120)
    Date     datum_do  {this, "DATUM_DO"};       ///< last day of the absence
    Text     brdok     {this, "BRDOK", 20};      ///< document number (text, not the run number)
    Text     napomena  {this, "NAPOMENA", 200};  ///< note
    Text     vpl       {this, "VPL", 3};         ///< older catalogue, KAD260
    Text     sifplac   {this, "SIFPLAC", 6};     ///< payment code; shown, not written here
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad300    {this, "KAD300", ok, datum_od};
};

/// OPJ code list: form, journal group and account.
struct OPJ000 : Table<OPJ000> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifra     {this, "SIFRA", 7};       ///< code of the entry
    Text     opis      {this, "OPIS", 50};       ///< description
    Text     opj       {this, "OPJ", 10};        ///< which of the OPJ forms
    Text     vd        {this, "VD", 3};          ///< finance journal group
    Text     kontotr   {this, "KONTOTR", 8};     ///< account
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      opj000    {this, "OPJ000", ok, sifra};
};

/// OPJ-1 form: allowances above the non-taxable amounts.
struct OPJ001 : Table<OPJ001> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};             ///< firm code
    Date     datdok    {this, "DATDOK"};            ///< date of payout
    Number   godina    {this, "GODINA", 4};
    Text     mesec     {this, "MESEC", 2};
    Number   brdok     {this, "BRDOK", 2};          ///< ordinal of the payment; no entry box, stays 0
    Number   procpor   {this, "PROCPOR", 7, 2};     ///< %, for all lines
    Number   brlica1   {this, "BRLICA1", 5};        ///< line 1: number of persons
    Number   brlica2   {this, "BRLICA2", 5};        ///< line 2: number of persons
    Number   brlica3   {this, "BRLICA3", 5};        ///< line 3: number of persons
    Number   brlica4   {this, "BRLICA4", 5};        ///< line 4: number of persons
    Number   brlica5   {this, "BRLICA5", 5};        ///< line 5: number of persons
    Number   brlica6   {this, "BRLICA6", 5};        ///< line 6: number of persons
    Number   brlica7   {this, "BRLICA7", 5};        ///< line 7: number of persons
    Number   brlica8   {this, "BRLICA8", 5};        ///< line 8: number of persons
    Number   neopor1   {this, "NEOPOR1", 16, 2};    ///< line 1: non-taxable amount
    Number   neopor2   {this, "NEOPOR2", 16, 2};    ///< line 2: non-taxable amount
    Number   neopor3   {this, "NEOPOR3", 16, 2};    ///< line 3: non-taxable amount
    Number   neopor4   {this, "NEOPOR4", 16, 2};    ///< line 4: non-taxable amount
    Number   neopor5   {this, "NEOPOR5", 16, 2};    ///< line 5: non-taxable amount
    Number   neopor6   {this, "NEOPOR6", 16, 2};    ///< line 6: non-taxable amount
    Number   neopor7   {this, "NEOPOR7", 16, 2};    ///< line 7: non-taxable amount
    Number   neopor8   {this, "NEOPOR8", 16, 2};    ///< line 8: non-taxable amount
    Number   prethisp1 {this, "PRETHISP1", 16, 2};  ///< line 1: amount previously paid
    Number   prethisp2 {this, "PRETHISP2", 16, 2};  ///< line 2: amount previously paid
    Number   prethisp3 {this, "PRETHISP3", 16, 2};  ///< line 3: amount previously paid
    Number   prethisp4 {this, "PRETHISP4", 16, 2};  ///< line 4: amount previously paid
    Number   prethisp5 {this, "PRETHISP5", 16, 2};  ///< line 5: amount previously paid
    Number   prethisp6 {this, "PRETHISP6", 16, 2};  ///< line 6: amount previously paid
    Number   prethisp7 {this, "PRETHISP7", 16, 2};  ///< line 7: amount previously paid
    Number   prethisp8 {this, "PRETHISP8", 16, 2};  ///< line 8: amount previously paid
    Number   iznos1    {this, "IZNOS1", 16, 2};     ///< line 1: amount for payout
    Number   iznos2    {this, "IZNOS2", 16, 2};     ///< line 2: amount for payout
    Number   iznos3    {this, "IZNOS3", 16, 2};     ///< line 3: amount for payout
    Number   iznos4    {this, "IZNOS4", 16, 2};     ///< line 4: amount for payout
    Number   iznos5    {this, "IZNOS5", 16, 2};     ///< line 5: amount for payout
    Number   iznos6    {this, "IZNOS6", 16, 2};     ///< line 6: amount for payout
    Number   iznos7    {this, "IZNOS7", 16, 2};     ///< line 7: amount for payout
    Number   iznos8    {this, "IZNOS8", 16, 2};     ///< line 8: amount for payout
    Number   svega1    {this, "SVEGA1", 16, 2};     ///< line 1: IZNOS less PRETHISP
    Number   svega2    {this, "SVEGA2", 16, 2};     ///< line 2: IZNOS less PRETHISP
    Number   svega3    {this, "SVEGA3", 16, 2};     ///< line 3: IZNOS less PRETHISP
    Number   svega4    {this, "SVEGA4", 16, 2};     ///< line 4: IZNOS less PRETHISP
    Number   svega5    {this, "SVEGA5", 16, 2};     ///< line 5: IZNOS less PRETHISP
    Number   svega6    {this, "SVEGA6", 16, 2};     ///< line 6: IZNOS less PRETHISP
    Number   svega7    {this, "SVEGA7", 16, 2};     ///< line 7: IZNOS less PRETHISP
    Number   svega8    {this, "SVEGA8", 16, 2};     ///< line 8: IZNOS less PRETHISP
    Number   neto1     {this, "NETO1", 12};         ///< line 1: net above the non-taxable amount, may be negative
    Number   neto2     {this, "NETO2", 12};         ///< line 2: net above the non-taxable amount, may be negative
    Number   neto3     {this, "NETO3", 12};         ///< line 3: net above the non-taxable amount, may be negative
    Number   neto4     {this, "NETO4", 12};         ///< line 4: net above the non-taxable amount, may be negative
    Number   neto5     {this, "NETO5", 12};         ///< line 5: net above the non-taxable amount, may be negative
    Number   neto6     {this, "NETO6", 12};         ///< line 6: net above the non-taxable amount, may be negative
    Number   neto7     {this, "NETO7", 12};         ///< line 7: net above the non-taxable amount, may be negative
    Number   neto8     {this, "NETO8", 12};         ///< line 8: net above the non-taxable amount, may be negative
    Number   bruto1    {this, "BRUTO1", 12};        ///< line 1: gross above the non-taxable amount
    Number   bruto2    {this, "BRUTO2", 12};        ///< line 2: gross above the non-taxable amount
    Number   bruto3    {this, "BRUTO3", 12};        ///< line 3: gross above the non-taxable amount
    Number   bruto4    {this, "BRUTO4", 12};        ///< line 4: gross above the non-taxable amount
    Number   bruto5    {this, "BRUTO5", 12};        ///< line 5: gross above the non-taxable amount
    Number   bruto6    {this, "BRUTO6", 12};        ///< line 6: gross above the non-taxable amount
    Number   bruto7    {this, "BRUTO7", 12};        ///< line 7: gross above the non-taxable amount
    Number   bruto8    {this, "BRUTO8", 12};        ///< line 8: gross above the non-taxable amount
    Number   porez1    {this, "POREZ1", 12};        ///< line 1: tax, BRUTO less NETO
    Number   porez2    {this, "POREZ2", 12};        ///< line 2: tax, BRUTO less NETO
    Number   porez3    {this, "POREZ3", 12};        ///< line 3: tax, BRUTO less NETO
    Number   porez4    {this, "POREZ4", 12};        ///< line 4: tax, BRUTO less NETO
    Number   porez5    {this, "POREZ5", 12};        ///< line 5: tax, BRUTO less NETO
    Number   porez6    {this, "POREZ6", 12};        ///< line 6: tax, BRUTO less NETO
    Number   porez7    {this, "POREZ7", 12};        ///< line 7: tax, BRUTO less NETO
    Number   porez8    {this, "POREZ8", 12};        ///< line 8: tax, BRUTO less NETO
    YesNo    status    {this, "STATUS"};            ///< posted to a finance journal; set by nothing here
    Text     vd        {this, "VD", 3};             ///< journal group of that posting
    Number   nalog     {this, "NALOG", 6};          ///< journal number of that posting
    DateTime dat_new   {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};           ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};      ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};      ///< who deleted it
    Tag      opj001    {this, "OPJ001", ok, datdok};
};

/// Workers of OPJ-1; opened for the report, written by nothing.
struct OPJ001S : Table<OPJ001S> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok    {this, "OK", 2};     ///< firm code
    Text     sifra {this, "SIFRA", 7};  ///< worker code
    Tag      opj001s{this, "OPJ001S", ok, sifra};
};

/// Capital incomes, for form OPJ-3.
struct OPJ003 : Table<OPJ003> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Date     datdok    {this, "DATDOK"};         ///< date of the payment
    Text     vrsta     {this, "VRSTA", 4};       ///< kind of income 3001 to 3004
    Text     sifra     {this, "SIFRA", 7};       ///< code of the KAD920 person
    Number   iznos1    {this, "IZNOS1", 9};      ///< net amount for payout, whole units
    Number   trosk1    {this, "TROSK1", 7, 2};   ///< % of the gross
    Number   por1      {this, "POR1", 7, 2};     ///< tax rate, percent of the base
    Number   prihod1   {this, "PRIHOD1", 12};    ///< gross income, whole units
    Number   trosak1   {this, "TROSAK1", 12};    ///< normed costs, whole units
    Number   osnovica1 {this, "OSNOVICA1", 12};  ///< taxable base, whole units
    Number   porez1    {this, "POREZ1", 12};     ///< tax, whole units
    YesNo    status    {this, "STATUS"};         ///< posted to a finance journal; set by nothing here
    Text     vd        {this, "VD", 3};          ///< journal group of that posting
    Number   nalog     {this, "NALOG", 6};       ///< journal number of that posting
    Number   iznos2    {this, "IZNOS2", 12};     ///< second set: net amount, stays 0
    Number   porez2    {this, "POREZ2", 12};     ///< second set: tax, stays 0
    Number   prihod2   {this, "PRIHOD2", 12};    ///< second set: gross income, stays 0
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      opj003    {this, "OPJ003", ok, datdok};
};

/// Rents of movable things, for form OPJ-4.
struct OPJ004 : Table<OPJ004> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Date     datdok    {this, "DATDOK"};         ///< date of the payment
    Text     vrsta     {this, "VRSTA", 4};       ///< kind of income, always 4001
    Text     sifra     {this, "SIFRA", 7};       ///< code of the KAD920 person
    Number   iznos1    {this, "IZNOS1", 9};      ///< net amount for payout, whole units
    Number   trosk1    {this, "TROSK1", 7, 2};   ///< % of the gross
    Number   por1      {this, "POR1", 7, 2};     ///< tax rate, percent of the base
    Number   prihod1   {this, "PRIHOD1", 12};    ///< gross income, whole units
    Number   trosak1   {this, "TROSAK1", 12};    ///< normed costs, whole units
    Number   osnovica1 {this, "OSNOVICA1", 12};  ///< taxable base, whole units
    Number   porez1    {this, "POREZ1", 12};     ///< tax, whole units
    YesNo    status    {this, "STATUS"};         ///< posted to a finance journal; set by nothing here
    Text     vd        {this, "VD", 3};          ///< journal group of that posting
    Number   nalog     {this, "NALOG", 6};       ///< journal number of that posting
    Number   trosk2    {this, "TROSK2", 7, 2};   ///< second set: normed costs percent, stays 0
    Number   por2      {this, "POR2", 7, 2};     ///< second set: tax rate, stays 0
    Number   osnovica2 {this, "OSNOVICA2", 12};  ///< second set: taxable base, stays 0
    Number   porez2    {this, "POREZ2", 12};     ///< second set: tax, stays 0
    Number   prihod2   {this, "PRIHOD2", 12};    ///< second set: gross income, stays 0
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      opj004    {this, "OPJ004", ok, datdok};
};

/// Contracts and other incomes, for form OPJ-6.
struct OPJ006 : Table<OPJ006> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};           ///< firm code
    Date     datdok    {this, "DATDOK"};          ///< date of the payment
    Text     vrsta     {this, "VRSTA", 4};        ///< kind of income 6001 to 6011
    Text     sifra     {this, "SIFRA", 7};        ///< code of the KAD920 person
    Number   iznos     {this, "IZNOS", 9};        ///< net amount for payout, whole units
    Number   proctros  {this, "PROCTROS", 7, 2};  ///< % of the gross
    Number   procpor   {this, "PROCPOR", 7, 2};   ///< tax rate, percent of the base
    Number   procpio1  {this, "PROCPIO1", 7, 2};  ///< pension rate borne by the recipient
    Number   proczdr1  {this, "PROCZDR1", 7, 2};  ///< health rate borne by the recipient
    Number   procpio2  {this, "PROCPIO2", 7, 2};  ///< pension rate borne by the payer
    Number   proczdr2  {this, "PROCZDR2", 7, 2};  ///< health rate borne by the payer
    Number   prihod    {this, "PRIHOD", 12};      ///< gross income, whole units
    Number   trosak    {this, "TROSAK", 12};      ///< normed costs, whole units
    Number   osnovica  {this, "OSNOVICA", 12};    ///< taxable base and base of all contributions
    Number   porez     {this, "POREZ", 12};       ///< tax
    Number   pio1      {this, "PIO1", 12};        ///< pension contribution of the recipient
    Number   zdr1      {this, "ZDR1", 12};        ///< health contribution of the recipient
    Number   pio2      {this, "PIO2", 12};        ///< pension contribution of the payer
    Number   zdr2      {this, "ZDR2", 12};        ///< health contribution of the payer
    YesNo    status    {this, "STATUS"};          ///< posted to a finance journal; set by nothing here
    Text     vd        {this, "VD", 3};           ///< journal group of that posting
    Number   nalog     {this, "NALOG", 6};        ///< journal number of that posting
    DateTime dat_new   {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};         ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};    ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};    ///< who deleted it
    Tag      opj006    {this, "OPJ006", ok, datdok};
};

/// Print lines of the OPJ forms; comes with the installation.
struct OPJ1 : Table<OPJ1> {
    static constexpr const char* group = "OBRACUNI";
    Text     obrazac    {this, "OBRAZAC", 4};        ///< code of the form; OPJ-1 has 0002
    Number   poz        {this, "POZ", 2};            ///< position: 1 to 8 allowance lines, 9 the total line
    Text     opis       {this, "OPIS", 100};         ///< text of the line on the printed form
    Number   brlica     {this, "BRLICA", 5};         ///< number of persons; filled only in the printed copy
    Number   neopor     {this, "NEOPOR", 16, 2};     ///< non-taxable amount; filled only in the printed copy
    Number   prethisp   {this, "PRETHISP", 16, 2};   ///< amount previously paid; filled only in the printed copy
    Number   iznzaispl  {this, "IZNZAISPL", 16, 2};  ///< amount for payout; filled only in the printed copy
    Number   svega      {this, "SVEGA", 16, 2};      ///< total; filled only in the printed copy
    Number   netoiznad  {this, "NETOIZNAD", 13};     ///< net above the non-taxable amount; filled only in the printed copy
    Number   brutoiznad {this, "BRUTOIZNAD", 13};    ///< gross above the non-taxable amount; filled only in the printed copy
    Number   porez      {this, "POREZ", 13};         ///< tax of the line; on position 9 the sum of the eight
    Tag      opj1       {this, "OPJ1", obrazac, poz};
};
