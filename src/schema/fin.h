// Business partners, accounts, fixed assets, journals.
#pragma once
#include "platform/tables/table.h"

/// Chart of accounts.
struct F100 : Table<F100> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};         ///< firm code
    Text     konto      {this, "KONTO", 8};      ///< account number
    Text     naziv1     {this, "NAZIV1", 100};   ///< account description
    Text     tipanal    {this, "TIPANAL", 1};    ///< analytics: blank none, A partners, R workers, O fixed assets, T other
    YesNo    treba_rj   {this, "TREBA_RJ"};      ///< its postings name a unit
    YesNo    van_zbirne {this, "VAN_ZBIRNE"};    ///< not on summary cards
    YesNo    prenos_ios {this, "PRENOS_IOS"};    ///< opening balance carried over as open items (only TIPANAL A)
    Text     analitika  {this, "ANALITIKA", 1};  ///< older analytics flag; A partners (then TIPANAL becomes A on opening)
    YesNo    kto_dob    {this, "KTO_DOB"};       ///< supplier account flag
    YesNo    kto_kup    {this, "KTO_KUP"};       ///< customer account flag
    Text     kontoisp   {this, "KONTOISP", 8};   ///< a further account that the account names; followed when it is copied
    Tag      f100       {this, "F100", ok, konto};
};

/// Special analytics of an account.
struct F100A : Table<F100A> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     konto  {this, "KONTO", 8};   ///< account (F100)
    Text     kontoa {this, "KONTOA", 7};  ///< special analytic code, 7 digits
    Text     naziv  {this, "NAZIV", 50};  ///< name
    Tag      f100a  {this, "F100A", ok, konto, kontoa};
};

/// Business partners.
struct F110 : Table<F110> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};            ///< firm code
    Text     sifra      {this, "SIFRA", 7};         ///< partner code, 7 digits with leading zeros
    Text     naziv1     {this, "NAZIV1", 50};       ///< name
    Text     vlasnik    {this, "VLASNIK", 25};      ///< owner
    Text     mesto      {this, "MESTO", 30};        ///< place
    Text     pib        {this, "PIB", 13};          ///< tax number
    Text     matbroj    {this, "MATBROJ", 15};      ///< registration number
    Text     tip        {this, "TIP", 1};           ///< set to A on every partner created by the lookups
    Text     naziv2     {this, "NAZIV2", 50};       ///< second line of the name
    Text     nazivapr   {this, "NAZIVAPR", 250};    ///< as the business register has it
    Text     ulica      {this, "ULICA", 60};        ///< street and number
    Number   ptt        {this, "PTT", 5};           ///< postal code, 5 digits
    Text     drzava     {this, "DRZAVA", 3};        ///< country code (F140)
    Text     area       {this, "AREA", 1};          ///< blank Serbia,2 Kosovo,3 Rep.srpska,9 abroad,D diplomatic,H humanitarian,I internal
    Text     oo         {this, "OO", 2};            ///< 01 legal person,02 budget-financed,03 foreign office,04 entrepreneur,05 natural person
    Text     jbkjs      {this, "JBKJS", 5};         ///< public-funds user number, 5 digits; only for OO 02
    YesNo    crf        {this, "CRF"};              ///< hand the partner's invoices to the CRF; only for OO 02
    Text     jmbg       {this, "JMBG", 15};         ///< personal identity number
    Text     pepdv      {this, "PEPDV", 20};        ///< anything here: pays VAT
    Date     datpdv     {this, "DATPDV"};           ///< VAT registration date
    Text     sifradel   {this, "SIFRADEL", 10};     ///< activity code
    Text     registar   {this, "REGISTAR", 20};     ///< register entry
    Text     tel        {this, "TEL", 20};          ///< telephone
    Text     centrala   {this, "CENTRALA", 20};     ///< switchboard
    Text     fax        {this, "FAX", 20};          ///< fax
    Text     email      {this, "EMAIL", 60};        ///< e-mail address
    Text     web        {this, "WEB", 30};          ///< web address
    Text     sif_exter  {this, "SIF_EXTER", 30};    ///< for outgoing invoices
    Text     status     {this, "STATUS", 1};        ///< D undesirable customer, blank otherwise
    YesNo    obezb_pl   {this, "OBEZB_PL"};         ///< gave a security
    Number   povez      {this, "POVEZ", 1};         ///< relation: 1 unrelated, 2 parent and dependent, 3 other related legal persons
    Text     org        {this, "ORG", 3};           ///< unit of the firm (ROB100), not shown
    Text     seljak     {this, "SELJAK", 1};        ///< D farmer, N otherwise
    Text     bpg        {this, "BPG", 13};          ///< farm number, only for a farmer
    Text     grupapg    {this, "GRUPAPG", 8};       ///< farm group, only for a farmer
    Text     statuspg   {this, "STATUSPG", 1};      ///< farm status A to J, only for a farmer
    Number   rabat      {this, "RABAT", 6, 2};      ///< default discount for the customer %
    Number   kredit     {this, "KREDIT", 16, 2};    ///< credit limit, not below 0; mask 99,999,999.99
    Number   val        {this, "VAL", 3};           ///< default payment term in days
    Text     prodavac   {this, "PRODAVAC", 3};      ///< salesperson code (ROB140)
    Text     kategorija {this, "KATEGORIJA", 1};    ///< customer category A to J; chooses the article discount RABAT, RABATB..J
    Date     datugovora {this, "DATUGOVORA"};       ///< contract date, may be empty
    Number   konrabat   {this, "KONRABAT", 6, 2};   ///< supplier's discount %
    Text     sifcen     {this, "SIFCEN", 2};        ///< his own price list, CEN110
    Number   minusdin   {this, "MINUSDIN", 16, 2};  ///< allowed overdue minus in dinars, between 0 and KREDIT
    Number   minusdana  {this, "MINUSDANA", 3};     ///< days it may be overdue
    Text     nacinplac  {this, "NACINPLAC", 10};    ///< payment method, for information
    Text     skol1      {this, "SKOL1", 25};        ///< free field 1
    Text     skol2      {this, "SKOL2", 25};        ///< free field 2
    Text     skol3      {this, "SKOL3", 25};        ///< free field 3
    Text     skol4      {this, "SKOL4", 25};        ///< free field 4
    Text     skol5      {this, "SKOL5", 25};        ///< free field 5
    Text     skol6      {this, "SKOL6", 25};        ///< free field 6
    Text     skol7      {this, "SKOL7", 25};        ///< free field 7
    Text     skol8      {this, "SKOL8", 25};        ///< free field 8
    Text     skol9      {this, "SKOL9", 25};        ///< free field 9
    Text     kontotr    {this, "KONTOTR", 8};       ///< account taken into purchase VAT rows
    Text     idlokacije {this, "IDLOKACIJE", 20};   ///< buyer's location id (scheme 0088)
    Text     int_idlok  {this, "INT_IDLOK", 20};    ///< the seller's location id as this buyer knows it
    DateTime dat_new    {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};     ///< who deleted it
    Tag      f110       {this, "F110", ok, sifra};
    Tag      f111       {this, "F111", ok, matbroj};
    Tag      f112       {this, "F112", ok, pib};
};

/// Call log of partners.
struct F110CALL : Table<F110CALL> {
    static constexpr const char* group = "OPSTI";
    Text     ok       {this, "OK", 2};            ///< firm code
    Text     sifra    {this, "SIFRA", 7};         ///< partner code
    Text     user     {this, "USER", 10};         ///< user who made the entry, the id as typed at login
    Date     datum    {this, "DATUM"};            ///< date of the entry
    Text     vreme    {this, "VREME", 8};         ///< time of the entry, hh:mm:ss
    Number   obecanje {this, "OBECANJE", 16, 2};  ///< amount of the promised payment; mask 999,999,999.99
    Date     ob_datum {this, "OB_DATUM"};         ///< date of the promised payment
    Memo     napomena {this, "NAPOMENA"};         ///< note, up to 255 characters (more than a text field of 254 holds)
    Tag      f110call {this, "F110CALL", ok, sifra, user};
    Tag      f111call {this, "F111CALL", ok, sifra};
};

/// Partner groups.
struct F110G : Table<F110G> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     grupa {this, "GRUPA", 3};   ///< partner group code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      f110g {this, "F110G", ok, grupa};
};

/// Contact persons of partners; written by no form.
struct F110KO : Table<F110KO> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifra     {this, "SIFRA", 7};       ///< partner code
    Text     prezime   {this, "PREZIME", 30};    ///< surname
    Text     ime       {this, "IME", 30};        ///< first name
    Text     nickname  {this, "NICKNAME", 30};   ///< nickname
    Text     teloff    {this, "TELOFF", 20};     ///< business telephone
    Text     telhome   {this, "TELHOME", 20};    ///< private telephone
    Text     moboff    {this, "MOBOFF", 20};     ///< business mobile
    Text     mobhome   {this, "MOBHOME", 20};    ///< private mobile
    Text     fax       {this, "FAX", 20};        ///< the person's fax; the directory shows its first 10 characters
    Text     emailoff  {this, "EMAILOFF", 60};   ///< business e-mail
    Text     emailhome {this, "EMAILHOME", 60};  ///< private e-mail
    Text     weboff    {this, "WEBOFF", 30};     ///< business web address
    Text     webhome   {this, "WEBHOME", 30};    ///< private web address
    Text     odelenje  {this, "ODELENJE", 30};   ///< department
    Text     jobtitle  {this, "JOBTITLE", 30};   ///< position
    Tag      f110ko    {this, "F110KO", ok, sifra};
};

/// Bank accounts of partners.
struct F110TR : Table<F110TR> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};      ///< firm code
    Text     sifra   {this, "SIFRA", 7};   ///< partner code
    Text     tr      {this, "TR", 25};     ///< with its dashes
    YesNo    aktivan {this, "AKTIVAN"};    ///< the account is in use
    Text     banka   {this, "BANKA", 50};  ///< name of the bank
    Tag      f110tr  {this, "F110TR", ok, sifra, tr};
};

/// Sales contracts of partners.
struct F110UG : Table<F110UG> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};           ///< firm code
    Text     sifra      {this, "SIFRA", 7};        ///< partner code
    Text     brugovora  {this, "BRUGOVORA", 20};   ///< contract number
    Date     datumugo   {this, "DATUMUGO"};        ///< contract date
    Text     brsporazum {this, "BRSPORAZUM", 50};  ///< framework agreement or tender number
    Tag      f110ug     {this, "F110UG", ok, sifra, brugovora};
};

/// The groups into which journals fall.
struct F120 : Table<F120> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     vd    {this, "VD", 3};      ///< journal group
    Text     naziv {this, "NAZIV", 70};  ///< name
    Tag      f120  {this, "F120", ok, vd};
};

/// Membership of partners in partner groups.
struct F120G : Table<F120G> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< firm code
    Text     grupa {this, "GRUPA", 3};  ///< group code
    Text     sifra {this, "SIFRA", 7};  ///< partner code
    Tag      f120g {this, "F120G", ok, grupa, sifra};
};

/// Countries.
struct F140 : Table<F140> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     drzava {this, "DRZAVA", 3};  ///< country code, met by F110.DRZAVA
    Text     naziv  {this, "NAZIV", 50};  ///< name
    Tag      f140   {this, "F140", ok, drzava};
};

/// Sub-analytics.
struct F150 : Table<F150> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     sifra2 {this, "SIFRA2", 7};  ///< sub-analytic code, 7 digits
    Text     naziv  {this, "NAZIV", 50};  ///< name
    Tag      f150   {this, "F150", ok, sifra2};
};

/// Finance cost centres.
struct F160 : Table<F160> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     mt    {this, "MT", 4};      ///< cost-centre code, 4 digits
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      f160  {this, "F160", ok, mt};
};

/// KPP codes.
struct F170 : Table<F170> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     kpp   {this, "KPP", 3};     ///< code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      f170  {this, "F170", ok, kpp};
};

/// Banks of a filter combo; opened by no form.
struct F190 : Table<F190> {
    static constexpr const char* group = "OPSTI";
    Text     sifbank {this, "SIFBANK", 3};  ///< bank code
    Text     naziv   {this, "NAZIV", 50};   ///< name
    Text     mesto   {this, "MESTO", 30};   ///< place
    Text     tr      {this, "TR", 25};      ///< account
    Tag      f190    {this, "F190", sifbank};
};

/// Finance journal headers.
struct F200 : Table<F200> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     vd        {this, "VD", 3};          ///< Journal group
    Number   nalog     {this, "NALOG", 6};       ///< counts within the group
    Date     datnal    {this, "DATNAL"};         ///< Journal date
    Number   brstavki  {this, "BRSTAVKI", 6};    ///< Number of posting lines written
    Number   dug       {this, "DUG", 16, 2};     ///< less what was reversed
    Number   pot       {this, "POT", 16, 2};     ///< less what was reversed
    Text     status    {this, "STATUS", 1};      ///< 2 posted, blank not posted
    Text     user      {this, "USER", 10};       ///< User who formed it (cuser)
    Text     napomena  {this, "NAPOMENA", 100};  ///< note
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      f200      {this, "F200", ok, vd, nalog};
};

/// Finance journal counter per journal group.
struct F230 : Table<F230> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< Firm code
    Text     vd    {this, "VD", 3};     ///< Journal group
    Number   brnal {this, "BRNAL", 6};  ///< the last number given
    Tag      f230  {this, "F230", ok, vd};
};

/// Cash desks of a filter combo; opened by no form.
struct F310 : Table<F310> {
    static constexpr const char* group = "OPSTI";
    Text     blagajna {this, "BLAGAJNA", 3};  ///< cash desk code
    Text     naziv    {this, "NAZIV", 50};    ///< name
    Tag      f310     {this, "F310", blagajna};
};

/// What may change on an asset, and where that is posted.
struct F320 : Table<F320> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     posao  {this, "POSAO", 5};   ///< kind of change
    Text     opis   {this, "OPIS", 50};   ///< description
    Text     konto1 {this, "KONTO1", 8};  ///< account (F100)
    Text     konto2 {this, "KONTO2", 8};  ///< counter account (F100)
    Tag      f320   {this, "F320", ok, posao};
};

/// Finance posting lines.
struct F500 : Table<F500> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};            ///< Firm code
    Text     vd        {this, "VD", 3};            ///< Journal group
    Number   nalog     {this, "NALOG", 6};         ///< Journal number
    Number   rbr       {this, "RBR", 6};           ///< 1, 2, 3 as entered
    Text     konto     {this, "KONTO", 8};         ///< Account
    Text     sifra     {this, "SIFRA", 7};         ///< Analytic code: partner or tax code
    Text     sifra2    {this, "SIFRA2", 7};        ///< Second analytic code, for example TAR.001
    Text     sif_rad   {this, "SIF_RAD", 7};       ///< Worker code
    Text     sif_osa   {this, "SIF_OSA", 7};       ///< Fixed-asset code
    Text     rj        {this, "RJ", 3};            ///< Organisational unit
    Text     mt        {this, "MT", 4};            ///< Cost centre
    Text     sifvoz    {this, "SIFVOZ", 3};        ///< Vehicle
    Text     brugovora {this, "BRUGOVORA", 20};    ///< Contract number
    Number   vp        {this, "VP", 2};            ///< Kind of the source document, 0 none
    Number   brdok     {this, "BRDOK", 5};         ///< Number of the source document, 0 none
    Date     datum     {this, "DATUM"};            ///< Document date
    Date     datnal    {this, "DATNAL"};           ///< Journal date
    Number   valuta    {this, "VALUTA", 4};        ///< Payment term in days; due date = DATUM + VALUTA
    Text     racun     {this, "RACUN", 50};        ///< Description, shown as Opis
    Number   iznos     {this, "IZNOS", 16, 2};     ///< Amount, never negative, 2 decimals
    Number   kod       {this, "KOD", 1};           ///< 1 debit, 2 its reversal, 3 credit, 4 its reversal
    YesNo    devizni   {this, "DEVIZNI"};          ///< in a foreign currency
    Text     sifvalute {this, "SIFVALUTE", 3};     ///< Currency code
    Number   kurs      {this, "KURS", 16, 6};      ///< Exchange rate
    Number   deviznos  {this, "DEVIZNOS", 16, 2};  ///< Foreign-currency amount, never negative, 2 decimals
    Text     status    {this, "STATUS", 1};        ///< 2 posted, blank not posted
    Text     user      {this, "USER", 10};         ///< User (cuser)
    Text     kontoa    {this, "KONTOA", 7};        ///< special analytic (F100A)
    Number   tarifa    {this, "TARIFA", 3};        ///< tariff number
    DateTime dat_new   {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};          ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};     ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};     ///< who deleted it
    Tag      f500      {this, "F500", ok, vd, nalog};
    Tag      f501      {this, "F501", ok, konto, sifra, datnal};
    Tag      f502      {this, "F502", ok, sifra, datnal};
    Tag      f503      {this, "F503", ok, konto};
};

/// Finance document lines with the contract link; opened by no code.
struct F620 : Table<F620> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< firm code
    Text     sifra {this, "SIFRA", 7};  ///< partner
    Number   kod   {this, "KOD", 1};    ///< side code of the line; 1 and 2 take no contract
    Text     rj    {this, "RJ", 3};     ///< unit
    Text     konto {this, "KONTO", 8};  ///< account
    Text     ft    {this, "FT", 1};     ///< 1 for kind of sale 77, else blank
    Text     ok_u  {this, "OK_U", 2};   ///< firm of the linked contract
    Tag      f620  {this, "F620", ok, sifra};
};

/// Lines of imported data with the contract link; opened by no code.
struct NAP520 : Table<NAP520> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};         ///< firm code
    Text     uvoz_kom  {this, "UVOZ_KOM", 7};   ///< partner
    Text     uvoz_org  {this, "UVOZ_ORG", 3};   ///< unit
    Text     uvoz_ok_u {this, "UVOZ_OK_U", 2};  ///< firm of the linked contract
    Tag      nap520    {this, "NAP520", ok, uvoz_kom};
};

/// Fixed assets.
struct OS110 : Table<OS110> {
    static constexpr const char* group = "OPSTI";
    Text     ok       {this, "OK", 2};            ///< firm code
    Text     sifra    {this, "SIFRA", 7};         ///< asset code, 7 digits with leading zeros
    Text     naziv    {this, "NAZIV", 40};        ///< description
    Text     inv_broj {this, "INV_BROJ", 50};     ///< inventory number
    Text     ag       {this, "AG", 6};            ///< accounting depreciation group (OS130)
    Text     agp      {this, "AGP", 3};           ///< tax depreciation group (OS140)
    Text     konto    {this, "KONTO", 8};         ///< account of the asset (F100)
    Date     datnab   {this, "DATNAB"};           ///< purchase date
    Memo     napomena {this, "NAPOMENA"};         ///< note, up to 256 characters (more than a text field of 254 holds)
    Number   povrsina {this, "POVRSINA", 16, 2};  ///< floor area in m2, for buildings
    Text     kparcela {this, "KPARCELA", 20};     ///< cadastral parcel number, for buildings
    Text     sif_rad  {this, "SIF_RAD", 7};       ///< worker (KAD120)
    Text     jm       {this, "JM", 12};           ///< unit of measure
    Number   tarifa   {this, "TARIFA", 3};        ///< VAT tariff number
    Number   zstopa   {this, "ZSTOPA", 6, 2};     ///< VAT rate in percent
    Tag      os110    {this, "OS110", ok, sifra};
};

/// Accounting depreciation groups.
struct OS130 : Table<OS130> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};        ///< firm code
    Text     ag    {this, "AG", 6};        ///< accounting depreciation group
    Text     naziv {this, "NAZIV", 50};    ///< name
    Number   stopa {this, "STOPA", 7, 2};  ///< rate in percent, shown as 99.99
    Tag      os130 {this, "OS130", ok, ag};
};

/// Tax depreciation groups.
struct OS140 : Table<OS140> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};        ///< firm code
    Text     agp   {this, "AGP", 3};       ///< tax depreciation group
    Text     naziv {this, "NAZIV", 50};    ///< name
    Number   stopa {this, "STOPA", 7, 2};  ///< rate in percent, shown as 99.99
    Tag      os140 {this, "OS140", ok, agp};
};

/// What a goods document says of fixed assets.
struct OS620 : Table<OS620> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit code
    Number   vp        {this, "VP", 2};          ///< Goods document kind
    Number   brdok     {this, "BRDOK", 5};       ///< Document number
    Text     sifra     {this, "SIFRA", 7};       ///< asset code
    Text     tip       {this, "TIP", 1};         ///< kind of row; 3, 4, 6 and 7 count with the sign reversed
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    Number   dug       {this, "DUG", 16, 2};     ///< debit
    Number   pot       {this, "POT", 16, 2};     ///< credit
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      os620     {this, "OS620", ok, org, vp, brdok};
    Tag      os621     {this, "OS621", ok, sifra, org};
};

/// VAT categories; opened by no code.
struct TABELAKAT : Table<TABELAKAT> {
    Text     pdv_kat {this, "PDV_KAT", 4};  ///< VAT category
    Tag      tabelakat{this, "TABELAKAT", pdv_kat};
};

/// What our articles are called by each partner.
struct KUV130 : Table<KUV130> {
    static constexpr const char* group = "OPSTI";
    Text     ok       {this, "OK", 2};         ///< firm code
    Text     kom      {this, "KOM", 7};        ///< partner code, text 7
    Text     sifra    {this, "SIFRA", 7};      ///< own article code
    Text     sifraart {this, "SIFRAART", 13};  ///< the partner's code of the article
    Text     ext_opis {this, "EXT_OPIS", 50};  ///< the partner's description
    Tag      kuv130   {this, "KUV130", ok, kom, sifra};
    Tag      kuv132   {this, "KUV132", ok, kom, sifraart};
};
