// Pharmacy and outpatient variants of the lookups.
#pragma once
#include "platform/tables/table.h"

/// Contracts of owners.
struct RFZO010 : Table<RFZO010> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifra     {this, "SIFRA", 7};       ///< owner code
    Text     brugovora {this, "BRUGOVORA", 20};  ///< contract number
    Date     datumugo  {this, "DATUMUGO"};       ///< contract date
    Text     kpp       {this, "KPP", 3};         ///< KPP mark, shown in the picker
    Tag      rfzo010   {this, "RFZO010", ok, sifra, brugovora};
};

/// Packaging codes, 7 characters.
struct AM120 : Table<AM120> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     sifamb {this, "SIFAMB", 7};  ///< packaging code
    Text     naziv  {this, "NAZIV", 50};  ///< name
    Tag      am120  {this, "AM120", ok, sifamb};
};

/// Packaging codes, 4 characters.
struct AMB120 : Table<AMB120> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};         ///< firm code
    Text     sifamb  {this, "SIFAMB", 4};     ///< packaging code
    Text     naziv   {this, "NAZIV", 100};    ///< name, becomes the line's article name
    Text     jm      {this, "JM", 12};        ///< unit of measure, becomes the line's unit
    Text     barcode {this, "BARCODE", 13};   ///< barcode
    Number   tarifa  {this, "TARIFA", 3};     ///< VAT tariff number
    Number   zstopa  {this, "ZSTOPA", 6, 2};  ///< VAT rate in percent
    Tag      amb120  {this, "AMB120", ok, sifamb};
};

/// Packaging header of a goods document.
struct AMB510 : Table<AMB510> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     org       {this, "ORG", 3};         ///< Organisational unit
    Number   vp        {this, "VP", 2};          ///< Goods document kind
    Number   brdok     {this, "BRDOK", 5};       ///< Document number
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      amb510    {this, "AMB510", ok, org, vp, brdok};
};

/// Packaging items of a goods document.
struct AMB520 : Table<AMB520> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     org       {this, "ORG", 3};         ///< Organisational unit
    Number   vp        {this, "VP", 2};          ///< Goods document kind
    Number   brdok     {this, "BRDOK", 5};       ///< Document number
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      amb520    {this, "AMB520", ok, org, vp, brdok};
};

/// Doctors; opened by no code.
struct DOKTORI : Table<DOKTORI> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};        ///< firm code
    Text     sifdok  {this, "SIFDOK", 7};    ///< doctor's code (box 7 wide, list 3 wide)
    Text     ime     {this, "IME", 25};      ///< first name
    Text     prezime {this, "PREZIME", 25};  ///< surname
    Tag      doktori {this, "DOKTORI", ok, sifdok};
};

/// Patients; opened by no code.
struct PACIJENT : Table<PACIJENT> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};        ///< firm code
    Text     sifra   {this, "SIFRA", 7};     ///< patient's code
    Text     ime     {this, "IME", 35};      ///< first name
    Text     prezime {this, "PREZIME", 35};  ///< surname
    Tag      pacijent{this, "PACIJENT", ok, sifra};
};

/// Health-care services.
struct USLUGE : Table<USLUGE> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     sifusl {this, "SIFUSL", 7};  ///< service code
    Text     opis   {this, "OPIS", 50};   ///< description
    Tag      usluge {this, "USLUGE", ok, sifusl};
};

/// Services of a firm.
struct USL120 : Table<USL120> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};        ///< firm code
    Text     sifra   {this, "SIFRA", 7};     ///< code
    Text     naziv   {this, "NAZIV", 100};   ///< name, becomes the line's article name
    Text     jm      {this, "JM", 12};       ///< unit of measure, becomes the line's unit
    Text     barcode {this, "BARCODE", 13};  ///< barcode, becomes the line's barcode if the table has one
    Number   tarifa  {this, "TARIFA", 3};    ///< VAT tariff number
    Text     grupa   {this, "GRUPA", 3};     ///< article group (ROB110G)
    Tag      usl120  {this, "USL120", ok, sifra};
};

/// Medicine register of the pharmacy edition.
struct LEK120 : Table<LEK120> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     sifra      {this, "SIFRA", 7};           ///< medicine code
    Text     naziv      {this, "NAZIV", 79};          ///< name
    Text     tip        {this, "TIP", 1};             ///< kind
    Text     jm         {this, "JM", 12};             ///< unit of measure
    Number   tarifa     {this, "TARIFA", 3};          ///< VAT tariff
    Text     barcode    {this, "BARCODE", 13};        ///< barcode
    Text     katbr      {this, "KATBR", 25};          ///< catalogue number
    Number   cena       {this, "CENA", 16, 4};        ///< price of the medicine
    Text     naziv2     {this, "NAZIV2", 36};         ///< as in ROB120: the article form also edits a copy of this row
    Text     jjm        {this, "JJM", 12};            ///< as in ROB120: the article form also edits a copy of this row
    Number   jjmkol     {this, "JJMKOL", 20, 12};     ///< as in ROB120: the article form also edits a copy of this row
    Number   zstopa     {this, "ZSTOPA", 6, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Text     status     {this, "STATUS", 1};          ///< as in ROB120: the article form also edits a copy of this row
    Number   plcena     {this, "PLCENA", 16, 4};      ///< as in ROB120: the article form also edits a copy of this row
    Text     barcodedim {this, "BARCODEDIM", 13};     ///< as in ROB120: the article form also edits a copy of this row
    Text     barcodepak {this, "BARCODEPAK", 13};     ///< as in ROB120: the article form also edits a copy of this row
    Text     barcodekol {this, "BARCODEKOL", 13};     ///< as in ROB120: the article form also edits a copy of this row
    Number   plu        {this, "PLU", 6};             ///< as in ROB120: the article form also edits a copy of this row
    Text     kom        {this, "KOM", 7};             ///< as in ROB120: the article form also edits a copy of this row
    Text     grupa      {this, "GRUPA", 3};           ///< as in ROB120: the article form also edits a copy of this row
    Number   brdana     {this, "BRDANA", 3};          ///< as in ROB120: the article form also edits a copy of this row
    Number   akciza     {this, "AKCIZA", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Text     tipakc     {this, "TIPAKC", 1};          ///< as in ROB120: the article form also edits a copy of this row
    Number   tng        {this, "TNG", 8, 4};          ///< as in ROB120: the article form also edits a copy of this row
    Number   rabat      {this, "RABAT", 7, 2};        ///< as in ROB120: the article form also edits a copy of this row
    Number   rabatb     {this, "RABATB", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabatc     {this, "RABATC", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabatd     {this, "RABATD", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabate     {this, "RABATE", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabatf     {this, "RABATF", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabatg     {this, "RABATG", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabath     {this, "RABATH", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabati     {this, "RABATI", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Number   rabatj     {this, "RABATJ", 7, 2};       ///< as in ROB120: the article form also edits a copy of this row
    Text     stoprabat  {this, "STOPRABAT", 1};       ///< as in ROB120: the article form also edits a copy of this row
    YesNo    mozeminart {this, "MOZEMINART"};         ///< as in ROB120: the article form also edits a copy of this row
    Number   maxmarza   {this, "MAXMARZA", 7, 2};     ///< as in ROB120: the article form also edits a copy of this row
    Number   roknabavke {this, "ROKNABAVKE", 3};      ///< as in ROB120: the article form also edits a copy of this row
    Date     akcijaod   {this, "AKCIJAOD"};           ///< as in ROB120: the article form also edits a copy of this row
    Date     akcijado   {this, "AKCIJADO"};           ///< as in ROB120: the article form also edits a copy of this row
    Number   rabat_akc  {this, "RABAT_AKC", 7, 2};    ///< as in ROB120: the article form also edits a copy of this row
    Text     uverenje   {this, "UVERENJE", 50};       ///< as in ROB120: the article form also edits a copy of this row
    Number   pak        {this, "PAK", 12, 3};         ///< as in ROB120: the article form also edits a copy of this row
    Number   dim        {this, "DIM", 12, 3};         ///< as in ROB120: the article form also edits a copy of this row
    Number   tezina     {this, "TEZINA", 16, 4};      ///< as in ROB120: the article form also edits a copy of this row
    Number   tezinatp   {this, "TEZINATP", 16, 4};    ///< as in ROB120: the article form also edits a copy of this row
    Number   zapremina  {this, "ZAPREMINA", 13, 6};   ///< as in ROB120: the article form also edits a copy of this row
    Number   signal_zal {this, "SIGNAL_ZAL", 16, 2};  ///< as in ROB120: the article form also edits a copy of this row
    Number   signaldana {this, "SIGNALDANA", 3};      ///< as in ROB120: the article form also edits a copy of this row
    Number   max_kol    {this, "MAX_KOL", 16, 2};     ///< as in ROB120: the article form also edits a copy of this row
    Number   otpis_norm {this, "OTPIS_NORM", 7, 2};   ///< as in ROB120: the article form also edits a copy of this row
    Text     cartarbr   {this, "CARTARBR", 10};       ///< as in ROB120: the article form also edits a copy of this row
    Text     red        {this, "RED", 1};             ///< as in ROB120: the article form also edits a copy of this row
    Text     stub       {this, "STUB", 2};            ///< as in ROB120: the article form also edits a copy of this row
    Text     sprat      {this, "SPRAT", 1};           ///< as in ROB120: the article form also edits a copy of this row
    YesNo    ser_number {this, "SER_NUMBER"};         ///< as in ROB120: the article form also edits a copy of this row
    YesNo    za_vagu    {this, "ZA_VAGU"};            ///< as in ROB120: the article form also edits a copy of this row
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      lek120     {this, "LEK120", ok, sifra};
};

/// Generic names of medicines.
struct LEK130 : Table<LEK130> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     sifra {this, "SIFRA", 5};   ///< code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      lek130{this, "LEK130", ok, sifra};
};

/// Pharmaceutical groups.
struct LEK140 : Table<LEK140> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     sifra {this, "SIFRA", 5};   ///< code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Text     kod   {this, "KOD", 35};    ///< second code, shown in the picker
    Tag      lek140{this, "LEK140", ok, sifra};
};

/// Ways of use of medicines.
struct LEK150 : Table<LEK150> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     sifra {this, "SIFRA", 3};   ///< code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Text     kod   {this, "KOD", 35};    ///< second code, shown in the picker
    Tag      lek150{this, "LEK150", ok, sifra};
};

/// Pharmaceutical forms of medicines.
struct LEK160 : Table<LEK160> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     sifra {this, "SIFRA", 3};   ///< code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Text     kod   {this, "KOD", 5};     ///< second code, shown in the picker
    Tag      lek160{this, "LEK160", ok, sifra};
};
