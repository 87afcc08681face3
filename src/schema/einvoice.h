// VAT books and records, electronic invoices.
#pragma once
#include "platform/tables/table.h"

/// VAT tariffs of a firm.
struct FAK170 : Table<FAK170> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};        ///< Firm code
    Number   tarifa  {this, "TARIFA", 3};    ///< Tariff number within the firm
    Text     opis    {this, "OPIS", 50};     ///< Description
    Number   porez   {this, "POREZ", 7, 2};  ///< VAT rate in per cent
    Text     tip     {this, "TIP", 1};       ///< 1 general, 2 lower, 3 exempt for a VAT payer, 4 firm not a VAT payer
    YesNo    aktivna {this, "AKTIVNA"};      ///< The tariff may be used
    Date     datumod {this, "DATUMOD"};      ///< Valid from
    Date     datumdo {this, "DATUMDO"};      ///< Valid to
    Tag      fak170  {this, "FAK170", ok, tarifa};
};

/// Tax components of a VAT tariff.
struct FAK180 : Table<FAK180> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< Firm code
    Number   tarifa {this, "TARIFA", 3};  ///< Tariff number
    Text     komp   {this, "KOMP", 4};    ///< Component code; tariff (3) + KOMP fill an analytic code of 7
    Tag      fak180 {this, "FAK180", ok, tarifa, komp};
};

/// Tax component: rate and analytic code.
struct FAK190 : Table<FAK190> {
    static constexpr const char* group = "OPSTI";
    Text     komp  {this, "KOMP", 4};      ///< Component code
    Number   stopa {this, "STOPA", 7, 2};  ///< Rate of the component in per cent
    Text     sifra {this, "SIFRA", 7};     ///< Analytic code of its postings; blank = tariff + KOMP
    Tag      fak190{this, "FAK190", komp};
};

/// Tax periods of a firm.
struct PDV110 : Table<PDV110> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};          ///< firm code
    Number   obr_period {this, "OBR_PERIOD", 2};  ///< number of the period, given by the firm
    Date     period_od  {this, "PERIOD_OD"};      ///< first day
    Date     period_do  {this, "PERIOD_DO"};      ///< last day
    Text     status     {this, "STATUS", 1};      ///< 2 closed, blank open
    Tag      pdv110     {this, "PDV110", ok, obr_period};
};

/// VAT turnover kinds (installation data).
struct PDV120 : Table<PDV120> {
    static constexpr const char* group = "OPSTI";
    Text     pdv_id   {this, "PDV_ID", 5};      ///< 1-3 VAT table, 4-5 kind within it, 00 title row
    Text     oznaka   {this, "OZNAKA", 10};     ///< mark
    Text     opis_pdv {this, "OPIS_PDV", 254};  ///< description (picker asks for 120 wide)
    YesNo    avans    {this, "AVANS"};          ///< kind for advance payments
    YesNo    robdok   {this, "ROBDOK"};         ///< usable on goods documents
    Tag      pdv120   {this, "PDV120", pdv_id};
};

/// Counter of VAT and finance documents per document code and unit.
struct PDV230 : Table<PDV230> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< Firm code
    Text     dok   {this, "DOK", 3};    ///< Document code: 001 PDV510, 004 PDV5300, AR0 PDV540, 200 PK500
    Text     org   {this, "ORG", 3};    ///< blank in VAT documents
    Number   brdok {this, "BRDOK", 5};  ///< Last number given
    Tag      pdv230{this, "PDV230", ok, dok, org};
};

/// Purchase-invoice book rows.
struct PDV510 : Table<PDV510> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Number   obr_period {this, "OBR_PERIOD", 2};      ///< tax period (PDV110)
    Text     grupa      {this, "GRUPA", 3};           ///< VAT group, part of the row order; blank from the import
    Number   rbr        {this, "RBR", 6};             ///< line number in the period (mask 999999)
    Text     org        {this, "ORG", 3};             ///< unit
    Number   vp         {this, "VP", 2};              ///< document kind
    Text     status     {this, "STATUS", 1};          ///< 2 posted, blank not posted
    Date     datrac     {this, "DATRAC"};             ///< invoice date
    Text     tiprac     {this, "TIPRAC", 2};          ///< kind of row; T2 purchase invoice for costs
    Text     dok        {this, "DOK", 3};             ///< document code; 001 on import
    Number   brdok      {this, "BRDOK", 5};           ///< document number, from PDV230
    Text     sifra      {this, "SIFRA", 7};           ///< supplier
    Text     kontotr    {this, "KONTOTR", 8};         ///< cost account
    Text     kontoa     {this, "KONTOA", 8};          ///< account (F100)
    Text     mt         {this, "MT", 4};              ///< cost centre
    Text     sif_rad    {this, "SIF_RAD", 7};         ///< worker
    Text     vd         {this, "VD", 3};              ///< journal group; three blanks until posted
    Number   nalog      {this, "NALOG", 6};           ///< journal number; 0 until posted
    Text     brrac      {this, "BRRAC", 50};          ///< invoice number
    YesNo    kp         {this, "KP"};                 ///< true for a credit or debit note
    Number   nakn_s_pdv {this, "NAKN_S_PDV", 16, 2};  ///< invoice amount, part of Iznos racuna
    Number   oslob_9    {this, "OSLOB_9", 16, 2};     ///< invoice amount, part of Iznos racuna
    Number   nab_10     {this, "NAB_10", 16, 2};      ///< invoice amount, part of Iznos racuna
    Number   naknada_11 {this, "NAKNADA_11", 16, 2};  ///< invoice amount, part of Iznos racuna
    Number   vrd_uvoz   {this, "VRD_UVOZ", 16, 2};    ///< invoice amount (import value), part of Iznos racuna
    Number   pdv_uvoz   {this, "PDV_UVOZ", 16, 2};    ///< invoice amount (import VAT), part of Iznos racuna
    Number   vrd_seljak {this, "VRD_SELJAK", 16, 2};  ///< invoice amount (farmer), part of Iznos racuna
    Text     jci        {this, "JCI", 20};            ///< customs declaration; blank from the import
    Text     pdv_id     {this, "PDV_ID", 5};          ///< blank from the import
    Text     pozivbroj  {this, "POZIVBROJ", 30};      ///< payment reference; blank from the import
    Text     sifpl      {this, "SIFPL", 3};           ///< payment code; blank from the import
    Text     brugovora  {this, "BRUGOVORA", 20};      ///< contract number; blank from the import
    Date     datknj     {this, "DATKNJ"};             ///< booking date: last day of the tax period
    Date     datplpdv   {this, "DATPLPDV"};           ///< empty from the import
    Date     datval     {this, "DATVAL"};             ///< due date
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};     ///< its id at the service
    Number   vrs_rac    {this, "VRS_RAC", 1};         ///< 1 from the import
    Number   np         {this, "NP", 16, 2};          ///< 0 from the import
    Number   pr_pdv_no  {this, "PR_PDV_NO", 16, 2};   ///< non-deductible input VAT, total; 0 from the import
    Number   pr_pdv_no1 {this, "PR_PDV_NO1", 16, 2};  ///< non-deductible input VAT, general rate; 0 from the import
    Number   pr_pdv_no2 {this, "PR_PDV_NO2", 16, 2};  ///< non-deductible input VAT, lower rate; 0 from the import
    Number   nakn_nopdv {this, "NAKN_NOPDV", 16, 2};  ///< 0 from the import
    Number   osn_uvoz_1 {this, "OSN_UVOZ_1", 16, 2};  ///< import of goods: value, bases, VAT; 0 from the import of e-invoices
    Number   osn_uvoz_2 {this, "OSN_UVOZ_2", 16, 2};  ///< import of goods: value, bases, VAT; 0 from the import of e-invoices
    Number   pdv_uvoz_1 {this, "PDV_UVOZ_1", 16, 2};  ///< import of goods: value, bases, VAT; 0 from the import of e-invoices
    Number   pdv_uvoz_2 {this, "PDV_UVOZ_2", 16, 2};  ///< import of goods: value, bases, VAT; 0 from the import of e-invoices
    Number   nak_seljak {this, "NAK_SELJAK", 16, 2};  ///< farmer: value, compensation; 0 from the import
    Number   trosak     {this, "TROSAK", 16, 2};      ///< 0 from the import
    Number   nijecjn    {this, "NIJECJN", 16, 2};     ///< 0 from the import
    Number   brdokrfzo  {this, "BRDOKRFZO", 12};      ///< 0 from the import
    Number   stopapdv1  {this, "STOPAPDV1", 7, 2};    ///< VAT rates; 0 from the import
    Number   stopapdv2  {this, "STOPAPDV2", 7, 2};    ///< VAT rates; 0 from the import
    Text     pdv_id_c1  {this, "PDV_ID_C1", 5};       ///< 6.1, 6.2.1, 6.4 from the import
    Text     pdv_id_c2  {this, "PDV_ID_C2", 5};       ///< 6.1, 6.2.1, 6.4 from the import
    Text     pdv_id_c3  {this, "PDV_ID_C3", 5};       ///< 6.1, 6.2.1, 6.4 from the import
    Text     oznpdv_d   {this, "OZNPDV_D", 1};        ///< D the supplier is a VAT payer, else N
    Text     pdv_id_p   {this, "PDV_ID_P", 5};        ///< turnover kind: 08102, 08104, 08105, 06001 or blank
    Text     pdv_id_n   {this, "PDV_ID_N", 5};        ///< turnover kind: 08302, 08502 or 06003
    YesNo    uvoz       {this, "UVOZ"};               ///< true for a foreign supplier
    Number   uk_izn_pdv {this, "UK_IZN_PDV", 16, 2};  ///< total VAT
    Number   pr_pdv     {this, "PR_PDV", 16, 2};      ///< deductible input VAT
    Number   uk_pdv1    {this, "UK_PDV1", 16, 2};     ///< general-rate VAT (total, deductible)
    Number   pr_pdv1    {this, "PR_PDV1", 16, 2};     ///< general-rate VAT (total, deductible)
    Number   uk_pdv2    {this, "UK_PDV2", 16, 2};     ///< lower-rate VAT (total, deductible)
    Number   pr_pdv2    {this, "PR_PDV2", 16, 2};     ///< lower-rate VAT (total, deductible)
    Number   osn_pdv1   {this, "OSN_PDV1", 16, 2};    ///< general-rate base
    Number   osn_pdv2   {this, "OSN_PDV2", 16, 2};    ///< lower-rate base
    Number   uk_izn_osn {this, "UK_IZN_OSN", 16, 2};  ///< general-rate and lower-rate base together
    Number   dob        {this, "DOB", 16, 2};         ///< invoice total
    Number   tip_osigur {this, "TIP_OSIGUR", 1};      ///< 1 from the import
    YesNo    izbor      {this, "IZBOR"};              ///< false from the import
    YesNo    mpracun    {this, "MPRACUN"};            ///< false from the import
    Text     user       {this, "USER", 10};           ///< user who made the row
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      pdv510     {this, "PDV510", ok, obr_period, grupa, rbr};
    Tag      pdv511     {this, "PDV511", ok, org, vp, brdok};
    Tag      pdv512     {this, "PDV512", ok, vd, nalog};
};

/// Sales-invoice book rows.
struct PDV520 : Table<PDV520> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Number   obr_period {this, "OBR_PERIOD", 2};      ///< tax period number of the firm (PDV110)
    Text     grupa      {this, "GRUPA", 3};           ///< VAT group, part of the row order
    Number   rbr        {this, "RBR", 6};             ///< place in the book
    Text     org        {this, "ORG", 3};             ///< unit of the document
    Number   vp         {this, "VP", 2};              ///< kind of the goods document
    Number   brdok      {this, "BRDOK", 5};           ///< number of the document
    Text     brrac      {this, "BRRAC", 50};          ///< invoice number
    Date     datrac     {this, "DATRAC"};             ///< invoice date
    Text     sifra      {this, "SIFRA", 7};           ///< partner code (F110)
    Text     vd         {this, "VD", 3};              ///< group of the finance journal
    Number   nalog      {this, "NALOG", 6};           ///< number of the finance journal
    Text     user       {this, "USER", 10};           ///< user who wrote the row
    Number   nakn_s_pdv {this, "NAKN_S_PDV", 16, 2};  ///< invoice amount with VAT (column 7)
    Number   oslob_8    {this, "OSLOB_8", 16, 2};     ///< column 8: exempt turnover with the right to deduct
    Number   oslob_9    {this, "OSLOB_9", 16, 2};     ///< column 9: exempt turnover without the right to deduct
    Number   oslob_10   {this, "OSLOB_10", 16, 2};    ///< column 10: turnover abroad with the right to deduct
    Number   oslob_11   {this, "OSLOB_11", 16, 2};    ///< column 11: turnover abroad without the right to deduct
    Number   osnov_12   {this, "OSNOV_12", 16, 2};    ///< column 12: base at the general rate
    Number   pdv_13     {this, "PDV_13", 16, 2};      ///< column 13: VAT at the general rate
    Number   osnov_14   {this, "OSNOV_14", 16, 2};    ///< column 14: base at the special rate
    Number   pdv_15     {this, "PDV_15", 16, 2};      ///< column 15: VAT at the special rate
    Number   uk_prom_16 {this, "UK_PROM_16", 16, 2};  ///< column 16: turnover with the right to deduct, 8+10+12+14
    Number   uk_prom_17 {this, "UK_PROM_17", 16, 2};  ///< column 17: total turnover, 8 to 11 + 12 + 14
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      pdv520     {this, "PDV520", ok, obr_period, grupa, rbr};
    Tag      pdv521     {this, "PDV521", ok, org, vp, brdok};
    Tag      pdv522     {this, "PDV522", ok, vd, nalog};
};

/// VAT book rows deleted by journal; content not told.
struct PDV530 : Table<PDV530> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     vd        {this, "VD", 3};          ///< Finance journal group
    Number   nalog     {this, "NALOG", 6};       ///< Finance journal number
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      pdv532    {this, "PDV532", ok, vd, nalog};
};

/// Internal VAT calculations of advances.
struct PDV5300 : Table<PDV5300> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};             ///< firm code
    Number   obr_period {this, "OBR_PERIOD", 2};     ///< tax period (PDV110)
    Number   rbr        {this, "RBR", 6};            ///< row number within the period
    Number   godina     {this, "GODINA", 4};         ///< business year
    Text     status     {this, "STATUS", 1};         ///< blank from the import
    Text     tipobr     {this, "TIPOBR", 2};         ///< kind of calculation; always blank
    Text     org        {this, "ORG", 3};            ///< organisational unit; blank from the import
    Text     vd         {this, "VD", 3};             ///< journal group; blank from the import
    Text     kontotr    {this, "KONTOTR", 8};        ///< account; blank from the import
    Text     kontoa     {this, "KONTOA", 8};         ///< account; blank from the import
    Number   dob        {this, "DOB", 16, 2};        ///< blank from the import (an amount in PDV510)
    Number   trosak     {this, "TROSAK", 16, 2};     ///< blank from the import (a number in PDV510)
    Number   ern_kanal  {this, "ERN_KANAL", 1};      ///< e-invoice channel of the sent VAT record; blank from the import
    Text     ern_req_id {this, "ERN_REQ_ID", 36};    ///< request GUID; blank from the import
    Text     ern_refdok {this, "ERN_REFDOK", 50};    ///< referenced document; blank from the import
    Number   osnov      {this, "OSNOV", 1};          ///< 2 from the import
    Text     brrac      {this, "BRRAC", 50};         ///< the advance invoice's number
    Date     datrac     {this, "DATRAC"};            ///< turnover date
    Text     sifra      {this, "SIFRA", 7};          ///< supplier's partner code
    Number   osnovica   {this, "OSNOVICA", 16, 2};   ///< 0 from the import
    Number   osn008     {this, "OSN008", 16, 2};     ///< 0 from the import
    Number   pdv        {this, "PDV", 16, 2};        ///< 0 from the import
    Number   osn_os     {this, "OSN_OS", 16, 2};     ///< general and lower-rate base and VAT; 0 from the import
    Number   pdv_os     {this, "PDV_OS", 16, 2};     ///< general and lower-rate base and VAT; 0 from the import
    Number   osn_ps     {this, "OSN_PS", 16, 2};     ///< general and lower-rate base and VAT; 0 from the import
    Number   pdv_ps     {this, "PDV_PS", 16, 2};     ///< general and lower-rate base and VAT; 0 from the import
    Number   vp         {this, "VP", 2};             ///< goods document kind; 0 from the import
    Number   brdok      {this, "BRDOK", 5};          ///< goods document number; 0 from the import
    Number   nalog      {this, "NALOG", 6};          ///< journal number; 0 from the import
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};    ///< id of the VAT record sent for this row; 0 from the import
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};     ///< generation of that record; 0 from the import
    Text     dok        {this, "DOK", 3};            ///< VAT document kind, 004 from the import
    Number   dokbr      {this, "DOKBR", 5};          ///< VAT document number (PDV230)
    Text     user       {this, "USER", 10};          ///< user who made the row
    Text     ern_brdok  {this, "ERN_BRDOK", 50};     ///< document number text, made from IO, year, 004 and DOKBR
    Text     a20_op     {this, "A20_OP", 50};        ///< description, e.g. Avans AE20 osim OBJ (suffix _O: buildings)
    Text     a10_op     {this, "A10_OP", 50};        ///< description, e.g. Avans AE20 osim OBJ (suffix _O: buildings)
    Text     a20_op_o   {this, "A20_OP_O", 50};      ///< description, e.g. Avans AE20 osim OBJ (suffix _O: buildings)
    Text     a10_op_o   {this, "A10_OP_O", 50};      ///< description, e.g. Avans AE20 osim OBJ (suffix _O: buildings)
    Number   a20_osn    {this, "A20_OSN", 16, 2};    ///< reverse-charge base and VAT at 20 and 10, other turnover
    Number   a20_pdv    {this, "A20_PDV", 16, 2};    ///< reverse-charge base and VAT at 20 and 10, other turnover
    Number   a10_osn    {this, "A10_OSN", 16, 2};    ///< reverse-charge base and VAT at 20 and 10, other turnover
    Number   a10_pdv    {this, "A10_PDV", 16, 2};    ///< reverse-charge base and VAT at 20 and 10, other turnover
    Number   a20_osn_o  {this, "A20_OSN_O", 16, 2};  ///< the same for buildings
    Number   a20_pdv_o  {this, "A20_PDV_O", 16, 2};  ///< the same for buildings
    Number   a10_osn_o  {this, "A10_OSN_O", 16, 2};  ///< the same for buildings
    Number   a10_pdv_o  {this, "A10_PDV_O", 16, 2};  ///< the same for buildings
    Text     osnovav    {this, "OSNOVAV", 50};       ///< avansna uplata
    Date     datumav    {this, "DATUMAV"};           ///< due date of the advance invoice
    Number   tip_vezdok {this, "TIP_VEZDOK", 1};     ///< 1 from the import
    Number   ern_dokid2 {this, "ERN_DOKID2", 12};    ///< its id at the service
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};           ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};      ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      pdv5300    {this, "PDV5300", ok, obr_period, rbr};
    Tag      pdv5302    {this, "PDV5302", ok, vd, nalog};
};

/// Paid advances of received invoices.
struct PDV540 : Table<PDV540> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};            ///< firm code
    Number   obr_period {this, "OBR_PERIOD", 2};    ///< tax period (PDV110)
    Text     grupa      {this, "GRUPA", 3};         ///< blank from the import
    Number   rbr        {this, "RBR", 6};           ///< row number within the period
    Text     status     {this, "STATUS", 1};        ///< blank from the import
    Text     tipobr     {this, "TIPOBR", 2};        ///< kind of calculation; blank from the import
    Text     org        {this, "ORG", 3};           ///< organisational unit; blank from the import
    Text     vd         {this, "VD", 3};            ///< journal group; blank from the import
    Text     pdv_id_n   {this, "PDV_ID_N", 5};      ///< blank from the import
    Text     ern_brdok  {this, "ERN_BRDOK", 50};    ///< number as sent to the service; blank from the import
    Text     brrac      {this, "BRRAC", 50};        ///< the advance invoice's number
    Date     datrac     {this, "DATRAC"};           ///< turnover date
    Text     sifra      {this, "SIFRA", 7};         ///< supplier's partner code
    Number   vrs_rac    {this, "VRS_RAC", 1};       ///< 1 from the import
    Number   osnovica   {this, "OSNOVICA", 16, 2};  ///< all bases together
    YesNo    osn008     {this, "OSN008"};           ///< false from the import
    Number   pdv        {this, "PDV", 16, 2};       ///< general and lower-rate VAT
    Number   osn_os     {this, "OSN_OS", 16, 2};    ///< general-rate base, VAT
    Number   pdv_os     {this, "PDV_OS", 16, 2};    ///< general-rate base, VAT
    Number   osn_ps     {this, "OSN_PS", 16, 2};    ///< lower-rate base, VAT
    Number   pdv_ps     {this, "PDV_PS", 16, 2};    ///< lower-rate base, VAT
    Number   bez_pdv    {this, "BEZ_PDV", 16, 2};   ///< base without VAT
    Number   ukupno     {this, "UKUPNO", 16, 2};    ///< total of the advance invoice
    Number   vp         {this, "VP", 2};            ///< goods document kind; 0 from the import
    Number   brdok      {this, "BRDOK", 5};         ///< goods document number; 0 from the import
    Number   nalog      {this, "NALOG", 6};         ///< journal number; 0 from the import
    Number   ern_kanal  {this, "ERN_KANAL", 1};     ///< e-invoice channel; 0 from the import
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};    ///< 0 from the import
    Text     dok        {this, "DOK", 3};           ///< VAT document kind, AR0 from the import
    Number   dokbr      {this, "DOKBR", 5};         ///< VAT document number (PDV230)
    Text     user       {this, "USER", 10};         ///< user who made the row
    Text     pdv_id_p   {this, "PDV_ID_P", 5};      ///< turnover kind, 08107 from the import
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};   ///< its id at the service
    DateTime dat_new    {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};          ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};     ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};     ///< who deleted it
    Tag      pdv540     {this, "PDV540", ok, obr_period, grupa, rbr};
};

/// Advances settled by a goods receipt or a purchase VAT row.
struct PDV550 : Table<PDV550> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};            ///< firm code
    Number   obr_period {this, "OBR_PERIOD", 2};    ///< 0 from the import
    Text     grupa      {this, "GRUPA", 3};         ///< blank from the import
    Number   rbr        {this, "RBR", 6};           ///< 0 from the import
    Number   ukupno     {this, "UKUPNO", 16, 2};    ///< 0 from the import
    Text     status     {this, "STATUS", 1};        ///< blank from the import
    Text     sifra      {this, "SIFRA", 7};         ///< partner code; blank from the import
    Text     vd         {this, "VD", 3};            ///< journal group; blank from the import
    Text     pdv_id_p   {this, "PDV_ID_P", 5};      ///< turnover kind; blank from the import
    Text     pdv_id_n   {this, "PDV_ID_N", 5};      ///< turnover kind; blank from the import
    Text     org        {this, "ORG", 3};           ///< link to a goods receipt: its unit; else blank
    Text     dok        {this, "DOK", 3};           ///< link to a PDV510 row: its DOK; else blank
    Number   vp         {this, "VP", 2};            ///< link to a goods receipt: its kind; else 0
    Number   brdok      {this, "BRDOK", 5};         ///< link: BRDOK of the goods receipt or of the PDV510 row
    Number   osnovica   {this, "OSNOVICA", 16, 2};  ///< empty from the import
    Number   pdv        {this, "PDV", 16, 2};       ///< empty from the import
    Number   dokbr      {this, "DOKBR", 5};         ///< empty from the import
    Number   nalog      {this, "NALOG", 6};         ///< empty from the import
    Text     brrac      {this, "BRRAC", 50};        ///< the advance invoice's number
    Date     datrac     {this, "DATRAC"};           ///< date of the advance invoice
    Number   osn_os     {this, "OSN_OS", 16, 2};    ///< base and VAT of an S subtotal at 20
    Number   pdv_os     {this, "PDV_OS", 16, 2};    ///< base and VAT of an S subtotal at 20
    Number   osn_ps     {this, "OSN_PS", 16, 2};    ///< base and VAT of an S subtotal at 10
    Number   pdv_ps     {this, "PDV_PS", 16, 2};    ///< base and VAT of an S subtotal at 10
    Number   bez_pdv    {this, "BEZ_PDV", 16, 2};   ///< base of any other category
    Text     user       {this, "USER", 10};         ///< user who made the row
    DateTime dat_new    {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};     ///< who deleted it
    Tag      pdv550     {this, "PDV550", ok, obr_period, grupa, rbr};
    Tag      pdv551     {this, "PDV551", ok, dok, org, vp, brdok};
};

/// VAT return record read by the XML writer.
struct PDV650 : Table<PDV650> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};             ///< firm code; the action menu of the return lines tests it
    Date     od_datum   {this, "OD_DATUM"};          ///< first day of the tax period
    Text     firma      {this, "FIRMA", 100};        ///< taxpayer's name
    Text     pib        {this, "PIB", 13};           ///< taxpayer's tax number
    Text     opstina    {this, "OPSTINA", 3};        ///< municipality code
    Text     adresa     {this, "ADRESA", 60};        ///< address
    Text     email      {this, "EMAIL", 60};         ///< e-mail address
    Text     mesto      {this, "MESTO", 30};         ///< place of filing
    Date     do_datum   {this, "DO_DATUM"};
    Date     datprijave {this, "DATPRIJAVE"};        ///< date of the return
    Number   iznos_001  {this, "IZNOS_001", 16, 2};  ///< amount of field 001 of the return, written as a whole number
    Number   iznos_002  {this, "IZNOS_002", 16, 2};  ///< amount of field 002 of the return, written as a whole number
    Number   iznos_003  {this, "IZNOS_003", 16, 2};  ///< amount of field 003 of the return, written as a whole number
    Number   iznos_004  {this, "IZNOS_004", 16, 2};  ///< amount of field 004 of the return, written as a whole number
    Number   iznos_005  {this, "IZNOS_005", 16, 2};  ///< amount of field 005 of the return, written as a whole number
    Number   iznos_006  {this, "IZNOS_006", 16, 2};  ///< amount of field 006 of the return, written as a whole number
    Number   iznos_007  {this, "IZNOS_007", 16, 2};  ///< amount of field 007 of the return, written as a whole number
    Number   iznos_008  {this, "IZNOS_008", 16, 2};  ///< amount of field 008 of the return, written as a whole number
    Number   iznos_009  {this, "IZNOS_009", 16, 2};  ///< amount of field 009 of the return, written as a whole number
    Number   iznos_103  {this, "IZNOS_103", 16, 2};  ///< amount of field 103 of the return, written as a whole number
    Number   iznos_104  {this, "IZNOS_104", 16, 2};  ///< amount of field 104 of the return, written as a whole number
    Number   iznos_105  {this, "IZNOS_105", 16, 2};  ///< amount of field 105 of the return, written as a whole number
    Number   iznos_106  {this, "IZNOS_106", 16, 2};  ///< amount of field 106 of the return, written as a whole number
    Number   iznos_107  {this, "IZNOS_107", 16, 2};  ///< amount of field 107 of the return, written as a whole number
    Number   iznos_108  {this, "IZNOS_108", 16, 2};  ///< amount of field 108 of the return, written as a whole number
    Number   iznos_109  {this, "IZNOS_109", 16, 2};  ///< amount of field 109 of the return, written as a whole number
    Number   iznos_110  {this, "IZNOS_110", 16, 2};  ///< amount of field 110 of the return, written as a whole number
    YesNo    vracaj_da  {this, "VRACAJ_DA"};         ///< refund requested
    YesNo    vracaj_ne  {this, "VRACAJ_NE"};         ///< refund not requested
    Number   periodpob  {this, "PERIODPOB", 1};      ///< 1 monthly, 3 quarterly
    Number   tippodnos  {this, "TIPPODNOS", 1};      ///< 1 or 2
    Number   izmena     {this, "IZMENA", 1};         ///< 0 first return, 1 amendment
    Text     izmena_id  {this, "IZMENA_ID", 30};     ///< of the return it amends
    Tag      pdv650     {this, "PDV650", ok, od_datum};
};

/// POPDV rows.
struct PDV710 : Table<PDV710> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};            ///< firm code
    Number   obr_period {this, "OBR_PERIOD", 2};    ///< tax period of the firm (PDV110)
    Text     tabela     {this, "TABELA", 3};        ///< POPDV table (section): first three characters of PDV_ID
    Text     pozicija   {this, "POZICIJA", 5};      ///< position within the POPDV table
    Number   rbr        {this, "RBR", 6};           ///< running number within firm, period, table and position
    Text     brrac      {this, "BRRAC", 50};
    Text     org        {this, "ORG", 3};           ///< unit of the goods document; blank none
    Number   vp         {this, "VP", 2};            ///< kind of the goods document; 0 none
    Number   brdok      {this, "BRDOK", 5};         ///< number of the goods document; 0 none
    Text     dok        {this, "DOK", 3};           ///< kind of the finance document; blank none
    Number   dokbr      {this, "DOKBR", 5};         ///< number of the finance document; 0 none
    Text     vd         {this, "VD", 3};            ///< group of the finance journal; blank none
    Number   nalog      {this, "NALOG", 6};         ///< number of the finance journal; 0 none
    Date     datdok     {this, "DATDOK"};           ///< date of the document
    Date     datfak     {this, "DATFAK"};           ///< date of the invoice
    Text     sifra      {this, "SIFRA", 7};         ///< partner code (F110)
    Number   vrednost   {this, "VREDNOST", 16, 2};  ///< value outside the base and VAT columns
    Number   osn_os     {this, "OSN_OS", 16, 2};    ///< base at the general rate
    Number   pdv_os     {this, "PDV_OS", 16, 2};    ///< VAT at the general rate
    Number   osn_ps     {this, "OSN_PS", 16, 2};    ///< base at the special rate
    Number   pdv_ps     {this, "PDV_PS", 16, 2};    ///< VAT at the special rate
    Number   nopdv_os   {this, "NOPDV_OS", 16, 2};  ///< not deductible, general rate
    Number   nopdv_ps   {this, "NOPDV_PS", 16, 2};  ///< not deductible, special rate
    Text     pdv_id     {this, "PDV_ID", 5};        ///< kind of VAT turnover (PDV120)
    DateTime dat_new    {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};     ///< who deleted it
    Tag      pdv710     {this, "PDV710", ok, obr_period, tabela, pozicija, rbr};
    Tag      pdv712     {this, "PDV712", ok, org, vp, brdok};
    Tag      pdv713     {this, "PDV713", ok, vd, nalog};
    Tag      pdv715     {this, "PDV715", ok, dok, dokbr};
};

/// Link from a finance journal to the VAT documents with POPDV rows.
struct PDV730 : Table<PDV730> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     dok       {this, "DOK", 3};         ///< VAT document code of its POPDV rows in PDV710
    Number   dokbr     {this, "DOKBR", 5};       ///< VAT document number of its POPDV rows in PDV710
    Text     vd        {this, "VD", 3};          ///< Finance journal group
    Number   nalog     {this, "NALOG", 6};       ///< Finance journal number
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      pdv730    {this, "PDV730", ok, dok, dokbr};
    Tag      pdv731    {this, "PDV731", ok, vd, nalog};
};

/// Individual and summary VAT records that the user types.
struct ERN520 : Table<ERN520> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};           ///< firm code
    Number   vrsta      {this, "VRSTA", 1};        ///< 0 individual, 1 summary
    Number   generacija {this, "GENERACIJA", 1};   ///< of the service that it is meant for: 1 or 2
    Number   godina     {this, "GODINA", 4};       ///< year
    Text     broj       {this, "BROJ", 30};        ///< number of the VAT calculation
    Number   period     {this, "PERIOD", 2};       ///< 1 to 12 a month, 13 to 16 a quarter
    Memo     sadrzaj    {this, "SADRZAJ"};         ///< the record as it is sent, in JSON
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};  ///< id of the record on the service; 0 = not sent
    Number   ern_kanal  {this, "ERN_KANAL", 1};    ///< channel; filled since the first try to send it
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};   ///< generation in which it was sent
    Text     status_pr  {this, "STATUS_PR", 20};   ///< at the service, translated, as last heard
    DateTime dat_new    {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};    ///< who deleted it
    Tag      ern520     {this, "ERN520", ok, vrsta, generacija, godina, broj};
};

/// Input-VAT deduction records.
struct ERN540 : Table<ERN540> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Number   godina     {this, "GODINA", 4};          ///< year
    Number   obr_period {this, "OBR_PERIOD", 2};      ///< tax period number of the firm (PDV110)
    Text     br_prijave {this, "BR_PRIJAVE", 20};     ///< number of the record
    Text     pib        {this, "PIB", 13};            ///< tax number of the firm
    Number   osn_vt_111 {this, "OSN_VT_111", 16, 2};  ///< supplier, first transfer: base 20%, e-invoices
    Number   pdv_vt_111 {this, "PDV_VT_111", 16, 2};  ///< supplier, first transfer: VAT 20%, e-invoices
    Number   osn_vt_112 {this, "OSN_VT_112", 16, 2};  ///< supplier, first transfer: base 20%, fiscal receipts
    Number   pdv_vt_112 {this, "PDV_VT_112", 16, 2};  ///< supplier, first transfer: VAT 20%, fiscal receipts
    Number   osn_vt_113 {this, "OSN_VT_113", 16, 2};  ///< supplier, first transfer: base 20%, other invoices
    Number   pdv_vt_113 {this, "PDV_VT_113", 16, 2};  ///< supplier, first transfer: VAT 20%, other invoices
    Number   osn_vt_114 {this, "OSN_VT_114", 16, 2};  ///< supplier, first transfer: base 20%, total
    Number   pdv_vt_114 {this, "PDV_VT_114", 16, 2};  ///< supplier, first transfer: VAT 20%, total
    Number   pdv_vt_115 {this, "PDV_VT_115", 16, 2};  ///< supplier, first transfer: VAT 20%, deductible
    Number   pdvvt115no {this, "PDVVT115NO", 16, 2};  ///< supplier, first transfer: VAT 20% not deductible
    Number   osn_nt_111 {this, "OSN_NT_111", 16, 2};  ///< supplier, first transfer: base 10%, e-invoices
    Number   pdv_nt_111 {this, "PDV_NT_111", 16, 2};  ///< supplier, first transfer: VAT 10%, e-invoices
    Number   osn_nt_112 {this, "OSN_NT_112", 16, 2};  ///< supplier, first transfer: base 10%, fiscal receipts
    Number   pdv_nt_112 {this, "PDV_NT_112", 16, 2};  ///< supplier, first transfer: VAT 10%, fiscal receipts
    Number   osn_nt_113 {this, "OSN_NT_113", 16, 2};  ///< supplier, first transfer: base 10%, other invoices
    Number   pdv_nt_113 {this, "PDV_NT_113", 16, 2};  ///< supplier, first transfer: VAT 10%, other invoices
    Number   osn_nt_114 {this, "OSN_NT_114", 16, 2};  ///< supplier, first transfer: base 10%, total
    Number   pdv_nt_114 {this, "PDV_NT_114", 16, 2};  ///< supplier, first transfer: VAT 10%, total
    Number   pdv_nt_115 {this, "PDV_NT_115", 16, 2};  ///< supplier, first transfer: VAT 10%, deductible
    Number   pdvnt115no {this, "PDVNT115NO", 16, 2};  ///< supplier, first transfer: VAT 10% not deductible
    Number   osn_vt_121 {this, "OSN_VT_121", 16, 2};  ///< supplier, other turnover: base 20%, e-invoices
    Number   pdv_vt_121 {this, "PDV_VT_121", 16, 2};  ///< supplier, other turnover: VAT 20%, e-invoices
    Number   osn_vt_122 {this, "OSN_VT_122", 16, 2};  ///< supplier, other turnover: base 20%, fiscal receipts
    Number   pdv_vt_122 {this, "PDV_VT_122", 16, 2};  ///< supplier, other turnover: VAT 20%, fiscal receipts
    Number   osn_vt_123 {this, "OSN_VT_123", 16, 2};  ///< supplier, other turnover: base 20%, other invoices
    Number   pdv_vt_123 {this, "PDV_VT_123", 16, 2};  ///< supplier, other turnover: VAT 20%, other invoices
    Number   osn_vt_124 {this, "OSN_VT_124", 16, 2};  ///< supplier, other turnover: base 20%, total
    Number   pdv_vt_124 {this, "PDV_VT_124", 16, 2};  ///< supplier, other turnover: VAT 20%, total
    Number   pdv_vt_125 {this, "PDV_VT_125", 16, 2};  ///< supplier, other turnover: VAT 20%, deductible
    Number   pdvvt125no {this, "PDVVT125NO", 16, 2};  ///< supplier, other turnover: VAT 20% not deductible
    Number   osn_nt_121 {this, "OSN_NT_121", 16, 2};  ///< supplier, other turnover: base 10%, e-invoices
    Number   pdv_nt_121 {this, "PDV_NT_121", 16, 2};  ///< supplier, other turnover: VAT 10%, e-invoices
    Number   osn_nt_122 {this, "OSN_NT_122", 16, 2};  ///< supplier, other turnover: base 10%, fiscal receipts
    Number   pdv_nt_122 {this, "PDV_NT_122", 16, 2};  ///< supplier, other turnover: VAT 10%, fiscal receipts
    Number   osn_nt_123 {this, "OSN_NT_123", 16, 2};  ///< supplier, other turnover: base 10%, other invoices
    Number   pdv_nt_123 {this, "PDV_NT_123", 16, 2};  ///< supplier, other turnover: VAT 10%, other invoices
    Number   osn_nt_124 {this, "OSN_NT_124", 16, 2};  ///< supplier, other turnover: base 10%, total
    Number   pdv_nt_124 {this, "PDV_NT_124", 16, 2};  ///< supplier, other turnover: VAT 10%, total
    Number   pdv_nt_125 {this, "PDV_NT_125", 16, 2};  ///< supplier, other turnover: VAT 10%, deductible
    Number   pdvnt125no {this, "PDVNT125NO", 16, 2};  ///< supplier, other turnover: VAT 10% not deductible
    Number   osn_vt_131 {this, "OSN_VT_131", 16, 2};  ///< supplier, increase of base: base 20%, e-invoices
    Number   pdv_vt_131 {this, "PDV_VT_131", 16, 2};  ///< supplier, increase of base: VAT 20%, e-invoices
    Number   osn_vt_132 {this, "OSN_VT_132", 16, 2};  ///< supplier, increase of base: base 20%, fiscal receipts
    Number   pdv_vt_132 {this, "PDV_VT_132", 16, 2};  ///< supplier, increase of base: VAT 20%, fiscal receipts
    Number   osn_vt_133 {this, "OSN_VT_133", 16, 2};  ///< supplier, increase of base: base 20%, other invoices
    Number   pdv_vt_133 {this, "PDV_VT_133", 16, 2};  ///< supplier, increase of base: VAT 20%, other invoices
    Number   osn_vt_134 {this, "OSN_VT_134", 16, 2};  ///< supplier, increase of base: base 20%, total
    Number   pdv_vt_134 {this, "PDV_VT_134", 16, 2};  ///< supplier, increase of base: VAT 20%, total
    Number   pdv_vt_135 {this, "PDV_VT_135", 16, 2};  ///< supplier, increase of base: VAT 20%, deductible
    Number   pdvvt135no {this, "PDVVT135NO", 16, 2};  ///< supplier, increase of base: VAT 20% not deductible
    Number   osn_nt_131 {this, "OSN_NT_131", 16, 2};  ///< supplier, increase of base: base 10%, e-invoices
    Number   pdv_nt_131 {this, "PDV_NT_131", 16, 2};  ///< supplier, increase of base: VAT 10%, e-invoices
    Number   osn_nt_132 {this, "OSN_NT_132", 16, 2};  ///< supplier, increase of base: base 10%, fiscal receipts
    Number   pdv_nt_132 {this, "PDV_NT_132", 16, 2};  ///< supplier, increase of base: VAT 10%, fiscal receipts
    Number   osn_nt_133 {this, "OSN_NT_133", 16, 2};  ///< supplier, increase of base: base 10%, other invoices
    Number   pdv_nt_133 {this, "PDV_NT_133", 16, 2};  ///< supplier, increase of base: VAT 10%, other invoices
    Number   osn_nt_134 {this, "OSN_NT_134", 16, 2};  ///< supplier, increase of base: base 10%, total
    Number   pdv_nt_134 {this, "PDV_NT_134", 16, 2};  ///< supplier, increase of base: VAT 10%, total
    Number   pdv_nt_135 {this, "PDV_NT_135", 16, 2};  ///< supplier, increase of base: VAT 10%, deductible
    Number   pdvnt135no {this, "PDVNT135NO", 16, 2};  ///< supplier, increase of base: VAT 10% not deductible
    Number   osn_vt_141 {this, "OSN_VT_141", 16, 2};  ///< supplier, decrease of base: base 20%, e-invoices
    Number   pdv_vt_141 {this, "PDV_VT_141", 16, 2};  ///< supplier, decrease of base: VAT 20%, e-invoices
    Number   osn_vt_142 {this, "OSN_VT_142", 16, 2};  ///< supplier, decrease of base: base 20%, fiscal receipts
    Number   pdv_vt_142 {this, "PDV_VT_142", 16, 2};  ///< supplier, decrease of base: VAT 20%, fiscal receipts
    Number   osn_vt_143 {this, "OSN_VT_143", 16, 2};  ///< supplier, decrease of base: base 20%, other reduction documents
    Number   pdv_vt_143 {this, "PDV_VT_143", 16, 2};  ///< supplier, decrease of base: VAT 20%, other reduction documents
    Number   osn_vt_144 {this, "OSN_VT_144", 16, 2};  ///< supplier, decrease of base: base 20%, other documentation
    Number   pdv_vt_144 {this, "PDV_VT_144", 16, 2};  ///< supplier, decrease of base: VAT 20%, other documentation
    Number   osn_vt_145 {this, "OSN_VT_145", 16, 2};  ///< supplier, decrease of base: base 20%, total
    Number   pdv_vt_145 {this, "PDV_VT_145", 16, 2};  ///< supplier, decrease of base: VAT 20%, total
    Number   osn_nt_141 {this, "OSN_NT_141", 16, 2};  ///< supplier, decrease of base: base 10%, e-invoices
    Number   pdv_nt_141 {this, "PDV_NT_141", 16, 2};  ///< supplier, decrease of base: VAT 10%, e-invoices
    Number   osn_nt_142 {this, "OSN_NT_142", 16, 2};  ///< supplier, decrease of base: base 10%, fiscal receipts
    Number   pdv_nt_142 {this, "PDV_NT_142", 16, 2};  ///< supplier, decrease of base: VAT 10%, fiscal receipts
    Number   osn_nt_143 {this, "OSN_NT_143", 16, 2};  ///< supplier, decrease of base: base 10%, other reduction documents
    Number   pdv_nt_143 {this, "PDV_NT_143", 16, 2};  ///< supplier, decrease of base: VAT 10%, other reduction documents
    Number   osn_nt_144 {this, "OSN_NT_144", 16, 2};  ///< supplier, decrease of base: base 10%, other documentation
    Number   pdv_nt_144 {this, "PDV_NT_144", 16, 2};  ///< supplier, decrease of base: VAT 10%, other documentation
    Number   osn_nt_145 {this, "OSN_NT_145", 16, 2};  ///< supplier, decrease of base: base 10%, total
    Number   pdv_nt_145 {this, "PDV_NT_145", 16, 2};  ///< supplier, decrease of base: VAT 10%, total
    Number   osn_vt_151 {this, "OSN_VT_151", 16, 2};  ///< supplier, prepayment: base 20%, e-invoices
    Number   pdv_vt_151 {this, "PDV_VT_151", 16, 2};  ///< supplier, prepayment: VAT 20%, e-invoices
    Number   osn_vt_152 {this, "OSN_VT_152", 16, 2};  ///< supplier, prepayment: base 20%, fiscal receipts
    Number   pdv_vt_152 {this, "PDV_VT_152", 16, 2};  ///< supplier, prepayment: VAT 20%, fiscal receipts
    Number   osn_vt_153 {this, "OSN_VT_153", 16, 2};  ///< supplier, prepayment: base 20%, other invoices
    Number   pdv_vt_153 {this, "PDV_VT_153", 16, 2};  ///< supplier, prepayment: VAT 20%, other invoices
    Number   osn_vt_154 {this, "OSN_VT_154", 16, 2};  ///< supplier, prepayment: base 20%, total
    Number   pdv_vt_154 {this, "PDV_VT_154", 16, 2};  ///< supplier, prepayment: VAT 20%, total
    Number   pdv_vt_155 {this, "PDV_VT_155", 16, 2};  ///< supplier, prepayment: VAT 20%, deductible
    Number   pdvvt155no {this, "PDVVT155NO", 16, 2};  ///< supplier, prepayment: VAT 20% not deductible
    Number   osn_nt_151 {this, "OSN_NT_151", 16, 2};  ///< supplier, prepayment: base 10%, e-invoices
    Number   pdv_nt_151 {this, "PDV_NT_151", 16, 2};  ///< supplier, prepayment: VAT 10%, e-invoices
    Number   osn_nt_152 {this, "OSN_NT_152", 16, 2};  ///< supplier, prepayment: base 10%, fiscal receipts
    Number   pdv_nt_152 {this, "PDV_NT_152", 16, 2};  ///< supplier, prepayment: VAT 10%, fiscal receipts
    Number   osn_nt_153 {this, "OSN_NT_153", 16, 2};  ///< supplier, prepayment: base 10%, other invoices
    Number   pdv_nt_153 {this, "PDV_NT_153", 16, 2};  ///< supplier, prepayment: VAT 10%, other invoices
    Number   osn_nt_154 {this, "OSN_NT_154", 16, 2};  ///< supplier, prepayment: base 10%, total
    Number   pdv_nt_154 {this, "PDV_NT_154", 16, 2};  ///< supplier, prepayment: VAT 10%, total
    Number   pdv_nt_155 {this, "PDV_NT_155", 16, 2};  ///< supplier, prepayment: VAT 10%, deductible
    Number   pdvnt155no {this, "PDVNT155NO", 16, 2};  ///< supplier, prepayment: VAT 10% not deductible
    Number   osn_vt_161 {this, "OSN_VT_161", 16, 2};  ///< supplier, decrease of prepayment: base 20%, e-invoices
    Number   pdv_vt_161 {this, "PDV_VT_161", 16, 2};  ///< supplier, decrease of prepayment: VAT 20%, e-invoices
    Number   osn_vt_162 {this, "OSN_VT_162", 16, 2};  ///< supplier, decrease of prepayment: base 20%, fiscal receipts
    Number   pdv_vt_162 {this, "PDV_VT_162", 16, 2};  ///< supplier, decrease of prepayment: VAT 20%, fiscal receipts
    Number   osn_vt_163 {this, "OSN_VT_163", 16, 2};  ///< supplier, decrease of prepayment: base 20%, other reduction documents
    Number   pdv_vt_163 {this, "PDV_VT_163", 16, 2};  ///< supplier, decrease of prepayment: VAT 20%, other reduction documents
    Number   osn_vt_164 {this, "OSN_VT_164", 16, 2};  ///< supplier, decrease of prepayment: base 20%, other documentation
    Number   pdv_vt_164 {this, "PDV_VT_164", 16, 2};  ///< supplier, decrease of prepayment: VAT 20%, other documentation
    Number   osn_vt_165 {this, "OSN_VT_165", 16, 2};  ///< supplier, decrease of prepayment: base 20%, total
    Number   pdv_vt_165 {this, "PDV_VT_165", 16, 2};  ///< supplier, decrease of prepayment: VAT 20%, total
    Number   osn_nt_161 {this, "OSN_NT_161", 16, 2};  ///< supplier, decrease of prepayment: base 10%, e-invoices
    Number   pdv_nt_161 {this, "PDV_NT_161", 16, 2};  ///< supplier, decrease of prepayment: VAT 10%, e-invoices
    Number   osn_nt_162 {this, "OSN_NT_162", 16, 2};  ///< supplier, decrease of prepayment: base 10%, fiscal receipts
    Number   pdv_nt_162 {this, "PDV_NT_162", 16, 2};  ///< supplier, decrease of prepayment: VAT 10%, fiscal receipts
    Number   osn_nt_163 {this, "OSN_NT_163", 16, 2};  ///< supplier, decrease of prepayment: base 10%, other reduction documents
    Number   pdv_nt_163 {this, "PDV_NT_163", 16, 2};  ///< supplier, decrease of prepayment: VAT 10%, other reduction documents
    Number   osn_nt_164 {this, "OSN_NT_164", 16, 2};  ///< supplier, decrease of prepayment: base 10%, other documentation
    Number   pdv_nt_164 {this, "PDV_NT_164", 16, 2};  ///< supplier, decrease of prepayment: VAT 10%, other documentation
    Number   osn_nt_165 {this, "OSN_NT_165", 16, 2};  ///< supplier, decrease of prepayment: base 10%, total
    Number   pdv_nt_165 {this, "PDV_NT_165", 16, 2};  ///< supplier, decrease of prepayment: VAT 10%, total
    Number   osn_vt_211 {this, "OSN_VT_211", 16, 2};  ///< recipient, first transfer: base 20%, internal invoices, foreign supplier
    Number   pdv_vt_211 {this, "PDV_VT_211", 16, 2};  ///< recipient, first transfer: VAT 20%, internal invoices, foreign supplier
    Number   osn_vt_212 {this, "OSN_VT_212", 16, 2};  ///< recipient, first transfer: base 20%, internal invoices, domestic payer
    Number   pdv_vt_212 {this, "PDV_VT_212", 16, 2};  ///< recipient, first transfer: VAT 20%, internal invoices, domestic payer
    Number   osn_vt_213 {this, "OSN_VT_213", 16, 2};  ///< recipient, first transfer: base 20%, total
    Number   pdv_vt_213 {this, "PDV_VT_213", 16, 2};  ///< recipient, first transfer: VAT 20%, total
    Number   pdv_vt_214 {this, "PDV_VT_214", 16, 2};  ///< recipient, first transfer: VAT 20%, deductible
    Number   pdvvt214no {this, "PDVVT214NO", 16, 2};  ///< recipient, first transfer: VAT 20% not deductible
    Number   osn_nt_211 {this, "OSN_NT_211", 16, 2};  ///< recipient, first transfer: base 10%, internal invoices, foreign supplier
    Number   pdv_nt_211 {this, "PDV_NT_211", 16, 2};  ///< recipient, first transfer: VAT 10%, internal invoices, foreign supplier
    Number   osn_nt_212 {this, "OSN_NT_212", 16, 2};  ///< recipient, first transfer: base 10%, internal invoices, domestic payer
    Number   pdv_nt_212 {this, "PDV_NT_212", 16, 2};  ///< recipient, first transfer: VAT 10%, internal invoices, domestic payer
    Number   osn_nt_213 {this, "OSN_NT_213", 16, 2};  ///< recipient, first transfer: base 10%, total
    Number   pdv_nt_213 {this, "PDV_NT_213", 16, 2};  ///< recipient, first transfer: VAT 10%, total
    Number   pdv_nt_214 {this, "PDV_NT_214", 16, 2};  ///< recipient, first transfer: VAT 10%, deductible
    Number   pdvnt214no {this, "PDVNT214NO", 16, 2};  ///< recipient, first transfer: VAT 10% not deductible
    Number   osn_vt_221 {this, "OSN_VT_221", 16, 2};  ///< recipient, other turnover: base 20%, internal invoices, foreign supplier
    Number   pdv_vt_221 {this, "PDV_VT_221", 16, 2};  ///< recipient, other turnover: VAT 20%, internal invoices, foreign supplier
    Number   osn_vt_222 {this, "OSN_VT_222", 16, 2};  ///< recipient, other turnover: base 20%, internal invoices, domestic payer
    Number   pdv_vt_222 {this, "PDV_VT_222", 16, 2};  ///< recipient, other turnover: VAT 20%, internal invoices, domestic payer
    Number   osn_vt_223 {this, "OSN_VT_223", 16, 2};  ///< recipient, other turnover: base 20%, total
    Number   pdv_vt_223 {this, "PDV_VT_223", 16, 2};  ///< recipient, other turnover: VAT 20%, total
    Number   pdv_vt_224 {this, "PDV_VT_224", 16, 2};  ///< recipient, other turnover: VAT 20%, deductible
    Number   pdvvt224no {this, "PDVVT224NO", 16, 2};  ///< recipient, other turnover: VAT 20% not deductible
    Number   osn_nt_221 {this, "OSN_NT_221", 16, 2};  ///< recipient, other turnover: base 10%, internal invoices, foreign supplier
    Number   pdv_nt_221 {this, "PDV_NT_221", 16, 2};  ///< recipient, other turnover: VAT 10%, internal invoices, foreign supplier
    Number   osn_nt_222 {this, "OSN_NT_222", 16, 2};  ///< recipient, other turnover: base 10%, internal invoices, domestic payer
    Number   pdv_nt_222 {this, "PDV_NT_222", 16, 2};  ///< recipient, other turnover: VAT 10%, internal invoices, domestic payer
    Number   osn_nt_223 {this, "OSN_NT_223", 16, 2};  ///< recipient, other turnover: base 10%, total
    Number   pdv_nt_223 {this, "PDV_NT_223", 16, 2};  ///< recipient, other turnover: VAT 10%, total
    Number   pdv_nt_224 {this, "PDV_NT_224", 16, 2};  ///< recipient, other turnover: VAT 10%, deductible
    Number   pdvnt224no {this, "PDVNT224NO", 16, 2};  ///< recipient, other turnover: VAT 10% not deductible
    Number   osn_vt_231 {this, "OSN_VT_231", 16, 2};  ///< recipient, increase of base: base 20%, internal invoices, foreign supplier
    Number   pdv_vt_231 {this, "PDV_VT_231", 16, 2};  ///< recipient, increase of base: VAT 20%, internal invoices, foreign supplier
    Number   osn_vt_232 {this, "OSN_VT_232", 16, 2};  ///< recipient, increase of base: base 20%, internal invoices, domestic payer
    Number   pdv_vt_232 {this, "PDV_VT_232", 16, 2};  ///< recipient, increase of base: VAT 20%, internal invoices, domestic payer
    Number   osn_vt_233 {this, "OSN_VT_233", 16, 2};  ///< recipient, increase of base: base 20%, total
    Number   pdv_vt_233 {this, "PDV_VT_233", 16, 2};  ///< recipient, increase of base: VAT 20%, total
    Number   pdv_vt_234 {this, "PDV_VT_234", 16, 2};  ///< recipient, increase of base: VAT 20%, deductible
    Number   pdvvt234no {this, "PDVVT234NO", 16, 2};  ///< recipient, increase of base: VAT 20% not deductible
    Number   osn_nt_231 {this, "OSN_NT_231", 16, 2};  ///< recipient, increase of base: base 10%, internal invoices, foreign supplier
    Number   pdv_nt_231 {this, "PDV_NT_231", 16, 2};  ///< recipient, increase of base: VAT 10%, internal invoices, foreign supplier
    Number   osn_nt_232 {this, "OSN_NT_232", 16, 2};  ///< recipient, increase of base: base 10%, internal invoices, domestic payer
    Number   pdv_nt_232 {this, "PDV_NT_232", 16, 2};  ///< recipient, increase of base: VAT 10%, internal invoices, domestic payer
    Number   osn_nt_233 {this, "OSN_NT_233", 16, 2};  ///< recipient, increase of base: base 10%, total
    Number   pdv_nt_233 {this, "PDV_NT_233", 16, 2};  ///< recipient, increase of base: VAT 10%, total
    Number   pdv_nt_234 {this, "PDV_NT_234", 16, 2};  ///< recipient, increase of base: VAT 10%, deductible
    Number   pdvnt234no {this, "PDVNT234NO", 16, 2};  ///< recipient, increase of base: VAT 10% not deductible
    Number   osn_vt_241 {this, "OSN_VT_241", 16, 2};  ///< recipient, decrease of base: base 20%, internal invoices, foreign supplier
    Number   pdv_vt_241 {this, "PDV_VT_241", 16, 2};  ///< recipient, decrease of base: VAT 20%, internal invoices, foreign supplier
    Number   osn_vt_242 {this, "OSN_VT_242", 16, 2};  ///< recipient, decrease of base: base 20%, internal invoices, domestic payer
    Number   pdv_vt_242 {this, "PDV_VT_242", 16, 2};  ///< recipient, decrease of base: VAT 20%, internal invoices, domestic payer
    Number   osn_vt_243 {this, "OSN_VT_243", 16, 2};  ///< recipient, decrease of base: base 20%, total
    Number   pdv_vt_243 {this, "PDV_VT_243", 16, 2};  ///< recipient, decrease of base: VAT 20%, total
    Number   pdv_vt_244 {this, "PDV_VT_244", 16, 2};  ///< recipient, decrease of base: VAT 20%, reduction of deducted VAT
    Number   pdvvt244no {this, "PDVVT244NO", 16, 2};  ///< recipient, decrease of base: VAT 20% not deductible
    Number   osn_nt_241 {this, "OSN_NT_241", 16, 2};  ///< recipient, decrease of base: base 10%, internal invoices, foreign supplier
    Number   pdv_nt_241 {this, "PDV_NT_241", 16, 2};  ///< recipient, decrease of base: VAT 10%, internal invoices, foreign supplier
    Number   osn_nt_242 {this, "OSN_NT_242", 16, 2};  ///< recipient, decrease of base: base 10%, internal invoices, domestic payer
    Number   pdv_nt_242 {this, "PDV_NT_242", 16, 2};  ///< recipient, decrease of base: VAT 10%, internal invoices, domestic payer
    Number   osn_nt_243 {this, "OSN_NT_243", 16, 2};  ///< recipient, decrease of base: base 10%, total
    Number   pdv_nt_243 {this, "PDV_NT_243", 16, 2};  ///< recipient, decrease of base: VAT 10%, total
    Number   pdv_nt_244 {this, "PDV_NT_244", 16, 2};  ///< recipient, decrease of base: VAT 10%, reduction of deducted VAT
    Number   pdvnt244no {this, "PDVNT244NO", 16, 2};  ///< recipient, decrease of base: VAT 10% not deductible
    Number   osn_vt_251 {this, "OSN_VT_251", 16, 2};  ///< recipient, prepayment: base 20%, internal invoices, foreign supplier
    Number   pdv_vt_251 {this, "PDV_VT_251", 16, 2};  ///< recipient, prepayment: VAT 20%, internal invoices, foreign supplier
    Number   osn_vt_252 {this, "OSN_VT_252", 16, 2};  ///< recipient, prepayment: base 20%, internal invoices, domestic payer
    Number   pdv_vt_252 {this, "PDV_VT_252", 16, 2};  ///< recipient, prepayment: VAT 20%, internal invoices, domestic payer
    Number   osn_vt_253 {this, "OSN_VT_253", 16, 2};  ///< recipient, prepayment: base 20%, total
    Number   pdv_vt_253 {this, "PDV_VT_253", 16, 2};  ///< recipient, prepayment: VAT 20%, total
    Number   pdv_vt_254 {this, "PDV_VT_254", 16, 2};  ///< recipient, prepayment: VAT 20%, deductible
    Number   pdvvt254no {this, "PDVVT254NO", 16, 2};  ///< recipient, prepayment: VAT 20% not deductible
    Number   osn_nt_251 {this, "OSN_NT_251", 16, 2};  ///< recipient, prepayment: base 10%, internal invoices, foreign supplier
    Number   pdv_nt_251 {this, "PDV_NT_251", 16, 2};  ///< recipient, prepayment: VAT 10%, internal invoices, foreign supplier
    Number   osn_nt_252 {this, "OSN_NT_252", 16, 2};  ///< recipient, prepayment: base 10%, internal invoices, domestic payer
    Number   pdv_nt_252 {this, "PDV_NT_252", 16, 2};  ///< recipient, prepayment: VAT 10%, internal invoices, domestic payer
    Number   osn_nt_253 {this, "OSN_NT_253", 16, 2};  ///< recipient, prepayment: base 10%, total
    Number   pdv_nt_253 {this, "PDV_NT_253", 16, 2};  ///< recipient, prepayment: VAT 10%, total
    Number   pdv_nt_254 {this, "PDV_NT_254", 16, 2};  ///< recipient, prepayment: VAT 10%, deductible
    Number   pdvnt254no {this, "PDVNT254NO", 16, 2};  ///< recipient, prepayment: VAT 10% not deductible
    Number   osn_vt_261 {this, "OSN_VT_261", 16, 2};  ///< recipient, decrease of prepayment: base 20%, internal invoices, foreign supplier
    Number   pdv_vt_261 {this, "PDV_VT_261", 16, 2};  ///< recipient, decrease of prepayment: VAT 20%, internal invoices, foreign supplier
    Number   osn_vt_262 {this, "OSN_VT_262", 16, 2};  ///< recipient, decrease of prepayment: base 20%, internal invoices, domestic payer
    Number   pdv_vt_262 {this, "PDV_VT_262", 16, 2};  ///< recipient, decrease of prepayment: VAT 20%, internal invoices, domestic payer
    Number   osn_vt_263 {this, "OSN_VT_263", 16, 2};  ///< recipient, decrease of prepayment: base 20%, total
    Number   pdv_vt_263 {this, "PDV_VT_263", 16, 2};  ///< recipient, decrease of prepayment: VAT 20%, total
    Number   pdv_vt_264 {this, "PDV_VT_264", 16, 2};  ///< recipient, decrease of prepayment: VAT 20%, reduction of deducted VAT
    Number   pdvvt264no {this, "PDVVT264NO", 16, 2};  ///< recipient, decrease of prepayment: VAT 20% not deductible
    Number   osn_nt_261 {this, "OSN_NT_261", 16, 2};  ///< recipient, decrease of prepayment: base 10%, internal invoices, foreign supplier
    Number   pdv_nt_261 {this, "PDV_NT_261", 16, 2};  ///< recipient, decrease of prepayment: VAT 10%, internal invoices, foreign supplier
    Number   osn_nt_262 {this, "OSN_NT_262", 16, 2};  ///< recipient, decrease of prepayment: base 10%, internal invoices, domestic payer
    Number   pdv_nt_262 {this, "PDV_NT_262", 16, 2};  ///< recipient, decrease of prepayment: VAT 10%, internal invoices, domestic payer
    Number   osn_nt_263 {this, "OSN_NT_263", 16, 2};  ///< recipient, decrease of prepayment: base 10%, total
    Number   pdv_nt_263 {this, "PDV_NT_263", 16, 2};  ///< recipient, decrease of prepayment: VAT 10%, total
    Number   pdv_nt_264 {this, "PDV_NT_264", 16, 2};  ///< recipient, decrease of prepayment: VAT 10%, reduction of deducted VAT
    Number   pdvnt264no {this, "PDVNT264NO", 16, 2};  ///< recipient, decrease of prepayment: VAT 10% not deductible
    Number   pdv_vt_31  {this, "PDV_VT_31", 16, 2};   ///< VAT paid on import, 20%
    Number   pdv_nt_31  {this, "PDV_NT_31", 16, 2};   ///< VAT paid on import, 10%
    Number   pdv_vt_32  {this, "PDV_VT_32", 16, 2};   ///< import VAT deductible, 20%
    Number   pdv_nt_32  {this, "PDV_NT_32", 16, 2};   ///< import VAT deductible, 10%
    Number   pdv_33     {this, "PDV_33", 16, 2};      ///< import VAT paid, total
    Number   pdv_34     {this, "PDV_34", 16, 2};      ///< import VAT deductible, total
    Number   pdv_41     {this, "PDV_41", 16, 2};      ///< compensation paid to farmers, total
    Number   pdv_42     {this, "PDV_42", 16, 2};      ///< compensation to farmers, deductible
    Number   iznos_511  {this, "IZNOS_511", 16, 2};   ///< correction up: by invoice
    Number   iznos_512  {this, "IZNOS_512", 16, 2};   ///< correction up: equipment and facilities
    Number   iznos_513  {this, "IZNOS_513", 16, 2};   ///< correction up: decision of the tax authority
    Number   iznos_514  {this, "IZNOS_514", 16, 2};   ///< correction up: increase in the last tax period
    Number   iznos_515  {this, "IZNOS_515", 16, 2};   ///< correction up: by VAT record
    Number   iznos_516  {this, "IZNOS_516", 16, 2};   ///< correction up: other reason
    Number   iznos_521  {this, "IZNOS_521", 16, 2};   ///< correction down: equipment and facilities
    Number   iznos_522  {this, "IZNOS_522", 16, 2};   ///< correction down: decision of the tax authority
    Number   iznos_523  {this, "IZNOS_523", 16, 2};   ///< correction down: increase in the last tax period
    Number   iznos_524  {this, "IZNOS_524", 16, 2};   ///< correction down: deletion from the payers register
    Number   iznos_525  {this, "IZNOS_525", 16, 2};   ///< correction by the customs authority
    Number   iznos_526  {this, "IZNOS_526", 16, 2};   ///< correction of VAT paid to farmers
    Number   iznos_527  {this, "IZNOS_527", 16, 2};   ///< correction down: other reason
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};     ///< id of the record on the service; 0 = not sent
    Number   ern_kanal  {this, "ERN_KANAL", 1};       ///< 2 once it was sent
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};      ///< 2 = second generation
    DateTime datslanja  {this, "DATSLANJA"};          ///< recording date from the service, local time
    DateTime vre_novi   {this, "VRE_NOVI"};           ///< creation time on the service, local time
    DateTime vre_izmena {this, "VRE_IZMENA"};         ///< time of the last status change, local time
    Text     status_pr  {this, "STATUS_PR", 20};      ///< U PRIPREMI, EVIDENTIRANO, KORIGOVANO or blank
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      ern540     {this, "ERN540", ok, godina, obr_period, br_prijave};
};

/// Days whose inbox changes are taken over.
struct ERNDAN : Table<ERNDAN> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};  ///< firm code
    Date     datum {this, "DATUM"};  ///< processed day
    Tag      erndan{this, "ERNDAN", ok, datum};
};

/// Inbox: one row per received invoice of the firm named by the folder.
struct ERNDOK310 : Table<ERNDOK310> {
    static constexpr bool installed = false;
    Text     pib        {this, "PIB", 13};        ///< firm's tax number padded to 13; key part 1
    Number   kanal      {this, "KANAL", 1};       ///< channel: 2 ministry, 3 provider; key part 2
    Number   iddok      {this, "IDDOK", 12};      ///< service's id of the invoice; key part 3
    Text     iddok_unq  {this, "IDDOK_UNQ", 50};  ///< unique id of the document; key of ERNDOK330, name of the archived file
    YesNo    arhivirana {this, "ARHIVIRANA"};     ///< XML text lies in the archive folder, not in ERNDOK330
    Date     datum      {this, "DATUM"};          ///< invoice date; its year names the archive sub-folder
    Text     uvoz_kom   {this, "UVOZ_KOM", 7};    ///< supplier's partner code chosen for the import
    Number   uvoz_vrsta {this, "UVOZ_VRSTA", 1};  ///< 2 goods, 3 cost, 4 advance paid, 5 internal advance
    Text     uvoz_rj    {this, "UVOZ_RJ", 3};     ///< unit that takes it in
    Number   uvoz_pper  {this, "UVOZ_PPER", 2};   ///< tax period into which it is booked
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};  ///< UNTDID 1001: 380, 381, 383, 386
    Text     broj       {this, "BROJ", 50};       ///< the supplier's number of the invoice
    Text     dob_pib    {this, "DOB_PIB", 13};    ///< the supplier's tax number
    Text     dob_naziv  {this, "DOB_NAZIV", 100}; ///< his name, as the invoice gives it
    Date     datval     {this, "DATVAL"};         ///< due date
    Number   iznos      {this, "IZNOS", 16, 2};   ///< amount payable
    Text     valuta     {this, "VALUTA", 3};      ///< its currency
    Number   prilozi    {this, "PRILOZI", 3};     ///< number of attachments
    Text     status     {this, "STATUS", 30};     ///< at the service, translated, as last asked
    Text     uvoz_dok   {this, "UVOZ_DOK", 30};   ///< number of the document made by the import; filled = imported
    Tag      erndok311  {this, "ERNDOK311", pib, kanal, iddok};
};

/// XML text of each received invoice that is not archived.
struct ERNDOK330 : Table<ERNDOK330> {
    static constexpr bool installed = false;
    Text     iddok_unq {this, "IDDOK_UNQ", 50};  ///< unique id of the document
    Memo     dokxml    {this, "DOKXML"};         ///< XML text as received
    Tag      erndok331 {this, "ERNDOK331", iddok_unq};
};
