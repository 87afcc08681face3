// Firms, their workers, and the lists from which codes are taken.
#pragma once
#include "platform/tables/table.h"

/// The firms whose books are kept here.
struct F130 : Table<F130> {
    static constexpr const char* group = "MATICNI";
    Text     ok         {this, "OK", 2};            ///< firm code, the key
    Number   poslgodina {this, "POSLGODINA", 4};    ///< the year that forms propose
    YesNo    neaktivan  {this, "NEAKTIVAN"};        ///< inactive firm, not offered by firm selection
    Text     naziv1     {this, "NAZIV1", 50};       ///< name of the firm, line 1
    Text     naziv2     {this, "NAZIV2", 50};       ///< name of the firm, line 2
    Text     nadimak    {this, "NADIMAK", 15};      ///< short name
    Text     ptt        {this, "PTT", 5};           ///< postal code, five digits
    Text     mesto      {this, "MESTO", 30};        ///< place
    Text     ulica      {this, "ULICA", 60};        ///< street and number
    Text     ops        {this, "OPS", 3};           ///< municipality code (KAD250)
    Text     pib        {this, "PIB", 13};          ///< tax number, 9 digits; 13 for a natural person or farm
    Text     matbroj    {this, "MATBROJ", 15};      ///< registration number
    Text     registar   {this, "REGISTAR", 20};     ///< registry number
    Text     sifradel   {this, "SIFRADEL", 15};     ///< activity code
    Text     centrala   {this, "CENTRALA", 20};     ///< switchboard phone
    Text     telefon    {this, "TELEFON", 30};      ///< phones
    Text     fax        {this, "FAX", 20};          ///< fax
    Text     oo         {this, "OO", 2};            ///< legal form 01..07; its 2nd character is the payer kind
    Text     jbkjs      {this, "JBKJS", 5};         ///< budget-user number, five digits; kept only for OO 02
    Text     no         {this, "NO", 1};            ///< default pay method 1..6 (1-3 gross coef/hour/month, 4-6 net)
    Text     ziroracun  {this, "ZIRORACUN", 25};    ///< current account 1, payer account of payment orders
    Text     nazivbank  {this, "NAZIVBANK", 25};    ///< name of the bank of account 1 (firm edit form)
    Text     posebnitr  {this, "POSEBNITR", 25};    ///< special current account
    Text     ziroracun2 {this, "ZIRORACUN2", 25};   ///< current account 2
    Text     ziroracun3 {this, "ZIRORACUN3", 25};   ///< current account 3
    Text     ziroracun4 {this, "ZIRORACUN4", 25};   ///< current account 4
    Text     ziroracun5 {this, "ZIRORACUN5", 25};   ///< current account 5
    Text     ziroracun6 {this, "ZIRORACUN6", 25};   ///< current account 6
    Text     ziroracun7 {this, "ZIRORACUN7", 25};   ///< current account 7; read by e-invoices, kept by no form here
    Text     banka      {this, "BANKA", 30};        ///< bank of account 1 (new firm form)
    Text     banka2     {this, "BANKA2", 30};       ///< bank of account 2
    Text     banka3     {this, "BANKA3", 30};       ///< bank of account 3
    Text     banka4     {this, "BANKA4", 30};       ///< bank of account 4
    Text     banka5     {this, "BANKA5", 30};       ///< bank of account 5
    Text     banka6     {this, "BANKA6", 30};       ///< bank of account 6
    Text     ebank      {this, "EBANK", 1};         ///< e-banking program 1..7
    Text     dir_virman {this, "DIR_VIRMAN", 254};  ///< where bank files go
    Text     brtakse    {this, "BRTAKSE", 20};      ///< number of the local-tax decision; shown only
    Number   taksa      {this, "TAKSA", 16, 2};     ///< quarterly instalment of the local tax (mask 999,999,999.99)
    Text     trtaksa    {this, "TRTAKSA", 30};      ///< of the local tax
    Text     kb         {this, "KB", 2};            ///< model of the local-tax reference number
    Text     os_pl      {this, "OS_PL", 3};         ///< of the local tax
    Number   izgledlist {this, "IZGLEDLIST", 1};    ///< payslip: 1 or 0 gross, 2 net
    Text     dir_knjige {this, "DIR_KNJIGE", 254};  ///< folder of the bookkeeping installation (path + DATA\f130)
    Text     ok_knjige  {this, "OK_KNJIGE", 2};     ///< code of this firm in the bookkeeping installation
    Text     ok_prethod {this, "OK_PRETHOD", 2};    ///< code of the same firm for the previous year
    Text     pepdv      {this, "PEPDV", 20};        ///< VAT registration number; not empty = VAT payer
    Date     datpdv     {this, "DATPDV"};           ///< date of the VAT registration
    YesNo    zatvoreno  {this, "ZATVORENO"};        ///< books closed for changes
    YesNo    prosto     {this, "PROSTO"};           ///< simple bookkeeping
    Text     bank       {this, "BANK", 30};         ///< foreign-currency account: bank
    Text     account    {this, "ACCOUNT", 30};      ///< foreign-currency account: account of the bank
    Text     swift      {this, "SWIFT", 15};        ///< SWIFT code
    Text     custno     {this, "CUSTNO", 30};       ///< foreign-currency account number
    Number   upiskap    {this, "UPISKAP", 16, 2};   ///< subscribed capital (mask 999,999,999.99)
    Number   uplkap     {this, "UPLKAP", 16, 2};    ///< paid-in capital (mask 999,999,999.99)
    Text     memorand   {this, "MEMORAND", 254};    ///< path of the memorandum picture file
    Text     logo       {this, "LOGO", 254};        ///< path of the logo picture file
    Text     slikapecat {this, "SLIKAPECAT", 254};  ///< path of the stamp picture
    Text     potpisdir  {this, "POTPISDIR", 254};   ///< path of the responsible person's signature picture
    Text     potpisopom {this, "POTPISOPOM", 254};  ///< path of the signature picture for reminders
    Text     web        {this, "WEB", 30};          ///< web site
    Text     email      {this, "EMAIL", 60};        ///< e-mail address
    Text     odlice     {this, "ODLICE", 30};       ///< responsible person: name
    Text     odlicejmbg {this, "ODLICEJMBG", 13};   ///< responsible person: personal identity number
    Text     odlicelk   {this, "ODLICELK", 13};     ///< responsible person: identity card number
    Text     idlokacije {this, "IDLOKACIJE", 20};   ///< location id of the firm in e-invoices; kept by no form here
    Text     nazivapr   {this, "NAZIVAPR", 250};    ///< name as registered, for e-invoices; kept by no form here
    Text     sdk        {this, "SDK", 20};          ///< copied by firm selection into a process-wide value; no form here
    YesNo    lrfzo      {this, "LRFZO"};            ///< copied by firm selection into a process-wide value; no form here
    DateTime dat_new    {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};     ///< who deleted it
    Tag      f130       {this, "F130", ok};
};

/// Cost centres of a firm.
struct KAD070 : Table<KAD070> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     cc        {this, "CC", 6};          ///< cost-centre code, digits
    Text     naziv     {this, "NAZIV", 50};      ///< name
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad070    {this, "KAD070", ok, cc};
};

/// Sectors of a firm.
struct KAD100 : Table<KAD100> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sector    {this, "SECTOR", 3};      ///< sector code, digits
    Text     naziv     {this, "NAZIV", 50};      ///< name of the sector
    Text     ops       {this, "OPS", 3};         ///< municipality of the sector (KAD250)
    Text     regbr     {this, "REGBR", 10};      ///< registration number for the pension fund
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad100    {this, "KAD100", ok, sector};
};

/// Newly employed workers (subsidies).
struct KAD110 : Table<KAD110> {
    static constexpr const char* group = "MATICNI";
    Text     ok         {this, "OK", 2};           ///< firm code
    Text     sifra      {this, "SIFRA", 7};        ///< worker code (KAD120)
    Date     datdoso    {this, "DATDOSO"};         ///< date of arrival, on or after 01.07.2014
    Date     datotiso   {this, "DATOTISO"};        ///< date the employment ended
    Number   rbr_subv   {this, "RBR_SUBV", 6};     ///< ordinal number of the subsidy request; not written here
    Text     oznaka_pu1 {this, "OZNAKA_PU1", 20};  ///< tax-office mark of the return of the subsidy request
    Text     oznaka_pu2 {this, "OZNAKA_PU2", 20};  ///< second tax-office mark of the subsidy request
    Text     ime        {this, "IME", 15};         ///< first name, for subsidy requests; not written here
    Text     prezime    {this, "PREZIME", 25};     ///< surname, for subsidy requests; not written here
    DateTime dat_new    {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};    ///< who deleted it
    Tag      kad110     {this, "KAD110", ok, sifra};
    Tag      kad112     {this, "KAD112", ok, sifra, oznaka_pu1};
};

/// Workers register.
struct KAD120 : Table<KAD120> {
    static constexpr const char* group = "MATICNI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     sifra      {this, "SIFRA", 7};           ///< 7 digits
    Text     ime        {this, "IME", 15};            ///< first name
    Text     prezime    {this, "PREZIME", 25};        ///< surname
    Text     imeoca     {this, "IMEOCA", 15};         ///< father's name
    Text     dprezime   {this, "DPREZIME", 15};       ///< maiden name
    Text     pol        {this, "POL", 1};             ///< sex M, Z or blank
    Date     datr       {this, "DATR"};               ///< date of birth
    Text     mestor     {this, "MESTOR", 20};         ///< place of birth
    Text     mbr        {this, "MBR", 10};            ///< registration number
    Text     vi         {this, "VI", 1};              ///< identification 1 JMBG 2 refugee card 3 passport 4 special mark 9 other
    Text     jmbg       {this, "JMBG", 13};           ///< what `vi` says it is
    Text     lk         {this, "LK", 20};             ///< identity-card number
    Text     mizd       {this, "MIZD", 20};           ///< place of issue of the identity card
    Text     adresa     {this, "ADRESA", 25};         ///< street and number of residence
    Text     ops        {this, "OPS", 3};             ///< municipality of residence (KAD250)
    Text     tel        {this, "TEL", 20};            ///< phone
    Text     mobtel     {this, "MOBTEL", 20};         ///< mobile phone
    Text     email      {this, "EMAIL", 60};          ///< for his payslips
    Text     brstanje   {this, "BRSTANJE", 15};       ///< marital status, free text
    Text     ss         {this, "SS", 1};              ///< school 1 NKV 2 PKV 3 KV 4 SSS 5 VKV 6 VS 7 VSS 8 DR/MR
    Text     zanimanje  {this, "ZANIMANJE", 30};      ///< occupation
    Text     radnomesto {this, "RADNOMESTO", 20};     ///< workplace (job title)
    Text     sector     {this, "SECTOR", 3};          ///< sector (KAD100)
    Text     cc         {this, "CC", 6};              ///< cost centre (KAD070)
    Text     no         {this, "NO", 1};              ///< pay method 1 gross coef 2 gross/hour 3 gross/month 4 net coef 5 net/h 6 net/m
    Number   koef       {this, "KOEF", 12, 5};        ///< coefficient of methods 1 and 4 (up to 999,999.99999)
    Number   satnica    {this, "SATNICA", 16, 2};     ///< amount per hour of methods 2 and 5 (up to 999,999,999.99)
    Number   iznosplate {this, "IZNOSPLATE", 16, 2};  ///< amount per month of methods 3 and 6 (up to 999,999,999.99)
    YesNo    sa_to      {this, "SA_TO"};              ///< monthly amount includes the meal allowance (methods 3, 6)
    YesNo    sa_regres  {this, "SA_REGRES"};          ///< monthly amount includes the holiday allowance (methods 3, 6)
    Number   rv         {this, "RV", 1};              ///< working week 1 5x8 h, 2 5x7 h + Sat 5 h, 3 6x6 h 40 min
    YesNo    skraceno   {this, "SKRACENO"};           ///< the worker works shortened hours
    Number   proc_rsati {this, "PROC_RSATI", 7, 2};   ///< percentage of full working time under shortened hours; else 0
    Number   grdopskr   {this, "GRDOPSKR", 1};        ///< floor of contribution base, shortened hours: 1 in proportion 2 full; else 0
    Number   rsati      {this, "RSATI", 7, 2};        ///< hours of shortened time; not entered, 0 while shortened hours are off
    Number   regres_pos {this, "REGRES_POS", 16, 2};  ///< special holiday allowance per month (up to 99,999,999.99)
    Number   dod_pio    {this, "DOD_PIO", 16, 2};     ///< additional pension insurance from the salary (up to 9,999,999.99)
    Text     vpd        {this, "VPD", 3};             ///< worker tax category (KAD410), for example Z01
    Text     vlasnik    {this, "VLASNIK", 1};         ///< D for the owner of the firm, else blank
    Number   benefic    {this, "BENEFIC", 2};         ///< months of enhanced service per 12: 0 14 15 16 18 (12 in old rows)
    Text     katalog    {this, "KATALOG", 1};         ///< catalogue of the payment codes, 1
    Text     sifplac    {this, "SIFPLAC", 6};         ///< payment code = OVP + OLA + BEN
    Text     ovp        {this, "OVP", 3};             ///< income type (KAD620)
    Text     ola        {this, "OLA", 2};             ///< tax relief (KAD630)
    Text     ben        {this, "BEN", 1};             ///< enhanced-service mark 0..4 (KAD640)
    Text     vprim      {this, "VPRIM", 2};           ///< kind of recipient (KAD650) 01 employee 02 owner 09 pensioner ...
    Number   penz_zdr   {this, "PENZ_ZDR", 1};        ///< pensioner's health basis 1 salary 2 pension; 0 everybody else
    Number   opszdrav   {this, "OPSZDRAV", 1};        ///< health contributions: 1 his own municipality, 2 the sector's
    Date     datdoso    {this, "DATDOSO"};            ///< joined the firm
    Date     datotiso   {this, "DATOTISO"};           ///< date the employment ended; blank while employed
    Date     datumprvog {this, "DATUMPRVOG"};         ///< date of first employment
    Number   dosogod    {this, "DOSOGOD", 2};         ///< elsewhere, before: years
    Number   dosomes    {this, "DOSOMES", 2};         ///< previous service before the firm: months
    Number   dosodan    {this, "DOSODAN", 2};         ///< previous service before the firm: days
    Number   dosogodf   {this, "DOSOGODF", 2};        ///< here, earlier: years
    Number   dosomesf   {this, "DOSOMESF", 2};        ///< previous service in this firm: months
    Number   dosodanf   {this, "DOSODANF", 2};        ///< previous service in this firm: days
    Text     brradknj   {this, "BRRADKNJ", 7};        ///< work-booklet number
    Date     datizdav   {this, "DATIZDAV"};           ///< date of issue of the work booklet
    Text     mestoizdrk {this, "MESTOIZDRK", 7};      ///< place of issue of the work booklet
    Text     id_broj    {this, "ID_BROJ", 11};        ///< health-booklet number
    Text     lbo        {this, "LBO", 11};            ///< insured person's number
    Text     br_onsz    {this, "BR_ONSZ", 15};        ///< number from the ONSZ form
    Text     regbr      {this, "REGBR", 10};          ///< registration number with the pension fund (owners)
    Text     sifrar     {this, "SIFRAR", 3};          ///< commuting relation (TRA110)
    Text     slika      {this, "SLIKA", 254};         ///< path of the photo file; not among the edit copies
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      kad120     {this, "KAD120", ok, sifra};
};

/// Insured family members of workers.
struct KAD140 : Table<KAD140> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifra     {this, "SIFRA", 7};       ///< insuring worker's code (KAD120)
    Text     ime       {this, "IME", 15};        ///< first name
    Text     prezime   {this, "PREZIME", 15};    ///< surname
    Text     imeoca    {this, "IMEOCA", 15};     ///< father's name
    Text     srodstvo  {this, "SRODSTVO", 20};   ///< relationship to the worker
    Text     pol       {this, "POL", 1};         ///< sex M, Z or blank
    Text     jmbg      {this, "JMBG", 13};       ///< personal identity number
    Text     lk        {this, "LK", 20};         ///< identity card number
    Date     datr      {this, "DATR"};           ///< date of birth
    Text     mestor    {this, "MESTOR", 20};     ///< place of birth
    Text     id_broj   {this, "ID_BROJ", 11};    ///< health insurance card number
    Text     ops       {this, "OPS", 3};         ///< municipality of residence (KAD250)
    Text     adresa    {this, "ADRESA", 25};     ///< street and number
    Date     datdoso   {this, "DATDOSO"};        ///< insured from
    Date     datotiso  {this, "DATOTISO"};       ///< insurance ended
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad140    {this, "KAD140", ok, sifra};
};

/// Deduction kinds.
struct KAD240 : Table<KAD240> {
    static constexpr const char* group = "MATICNI";
    Text     vob       {this, "VOB", 3};         ///< kind code: KRE, SIN, SDP, OBF, OBP
    Text     naziv     {this, "NAZIV", 50};      ///< name of the kind
    YesNo    fixiznos  {this, "FIXIZNOS"};       ///< yes fixed amount, no percentage
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad240    {this, "KAD240", vob};
};

/// Municipalities.
struct KAD250 : Table<KAD250> {
    static constexpr const char* group = "MATICNI";
    Text     ops       {this, "OPS", 3};         ///< municipality code, digits
    Text     naziv     {this, "NAZIV", 50};      ///< name of the municipality
    Text     filijala  {this, "FILIJALA", 3};    ///< health insurance branch (KAD270)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad250    {this, "KAD250", ops};
};

/// Older catalogue of payment kinds (shipped data).
struct KAD260 : Table<KAD260> {
    static constexpr const char* group = "MATICNI";
    Text     vpl   {this, "VPL", 3};     ///< payment kind, the key
    Text     naziv {this, "NAZIV", 50};  ///< name of the kind
    Text     ok    {this, "OK", 2};      ///< firm code; not in the key, only the order of the name search
    Number   prc   {this, "PRC", 7, 2};  ///< percentage of payment
    Tag      kad260{this, "KAD260", vpl};
};

/// The health fund's offices.
struct KAD270 : Table<KAD270> {
    static constexpr const char* group = "MATICNI";
    Text     filijala  {this, "FILIJALA", 3};    ///< branch code, digits
    Text     naziv     {this, "NAZIV", 50};      ///< name of the branch
    Text     adresa    {this, "ADRESA", 50};     ///< address
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad270    {this, "KAD270", filijala};
};

/// Banks.
struct KAD290 : Table<KAD290> {
    static constexpr const char* group = "MATICNI";
    Text     sifbank   {this, "SIFBANK", 3};     ///< bank code, three digits
    Text     naziv     {this, "NAZIV", 50};      ///< name of the bank
    Text     mesto     {this, "MESTO", 30};      ///< place
    Text     ziroracun {this, "ZIRORACUN", 25};  ///< the bank's account for collective net-pay orders
    Text     adresa    {this, "ADRESA", 50};     ///< address; no form here shows it; * printed when empty
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad290    {this, "KAD290", sifbank};
};

/// Worker tax categories.
struct KAD410 : Table<KAD410> {
    static constexpr const char* group = "MATICNI";
    Text     vpd       {this, "VPD", 3};         ///< category code, the key (Z01 ...)
    Text     naziv     {this, "NAZIV", 200};     ///< description
    Number   zstopa    {this, "ZSTOPA", 6, 2};   ///< summary rate in percent; shown, never recomputed here
    Text     status    {this, "STATUS", 1};      ///< blank active, N inactive
    Text     napomena  {this, "NAPOMENA", 200};  ///< note
    Text     ola       {this, "OLA", 2};         ///< relief mark that goes with the category (KAD630)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad410    {this, "KAD410", vpd};
};

/// Levy lines of the worker tax categories.
struct KAD420 : Table<KAD420> {
    static constexpr const char* group = "MATICNI";
    Text     vpd        {this, "VPD", 3};            ///< the category (KAD410)
    Text     sifdop     {this, "SIFDOP", 2};         ///< the levy (KAD430)
    Number   kolona     {this, "KOLONA", 1};         ///< rate column: 2 takes PROCENAT_2, any other PROCENAT
    Number   procenat   {this, "PROCENAT", 7, 2};    ///< percentage of the line; payroll does not use it
    Text     status     {this, "STATUS", 1};         ///< blank computed and charged, N computed but not charged
    Number   prc_umanji {this, "PRC_UMANJI", 7, 2};  ///< % taken off the rate
    Number   prc_subv   {this, "PRC_SUBV", 7, 2};    ///< share of the amount covered by a subsidy, in percent
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      kad420     {this, "KAD420", vpd, sifdop};
};

/// Taxes and contributions (levies).
struct KAD430 : Table<KAD430> {
    static constexpr const char* group = "MATICNI";
    Text     sifdop    {this, "SIFDOP", 2};       ///< levy code, the key (01 tax, 02-04 employee, 05-07 employer)
    Text     naziv     {this, "NAZIV", 50};       ///< name of the levy
    Number   procenat  {this, "PROCENAT", 7, 2};  ///< rate in percent, shown only; payroll takes KAD450
    Text     nateret   {this, "NATERET", 1};      ///< borne by Z employee, P employer, T tax on wages
    Text     tip       {this, "TIP", 1};          ///< P tax (tax base), D contribution (contribution base)
    YesNo    po_opst   {this, "PO_OPST"};         ///< by municipality
    DateTime dat_new   {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};    ///< who deleted it
    Tag      kad430    {this, "KAD430", sifdop};
};

/// Rates of the levies by from-date.
struct KAD450 : Table<KAD450> {
    static constexpr const char* group = "MATICNI";
    Text     sifdop     {this, "SIFDOP", 2};         ///< the levy (KAD430)
    Date     oddatuma   {this, "ODDATUMA"};          ///< holds from this day
    Number   procenat   {this, "PROCENAT", 7, 2};    ///< rate in percent, column 1
    Number   procenat_2 {this, "PROCENAT_2", 7, 2};  ///< rate in percent, column 2
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      kad450     {this, "KAD450", sifdop, oddatuma, descending};
};

/// Workers' current accounts with payout shares.
struct KAD510 : Table<KAD510> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifra     {this, "SIFRA", 7};       ///< worker code (KAD120)
    Text     sifbank   {this, "SIFBANK", 3};     ///< bank code (KAD290)
    Text     tr        {this, "TR", 25};         ///< account as typed, with or without dashes (18 digits, 20 characters)
    Number   prc       {this, "PRC", 6, 2};      ///< share of the payout in percent
    YesNo    aktivan   {this, "AKTIVAN"};        ///< pay goes to it
    YesNo    tiptr     {this, "TIPTR"};          ///< special account, paid by an order of its own
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad510    {this, "KAD510", ok, sifra, sifbank, tr};
};

/// Payment-code catalogues.
struct KAD600 : Table<KAD600> {
    static constexpr const char* group = "MATICNI";
    Text     katalog   {this, "KATALOG", 1};     ///< catalogue code, the key
    Text     naziv     {this, "NAZIV", 50};      ///< description
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad600    {this, "KAD600", katalog};
};

/// Allowed payment codes from employment.
struct KAD610 : Table<KAD610> {
    static constexpr const char* group = "MATICNI";
    Text     katalog    {this, "KATALOG", 1};      ///< catalogue (KAD600)
    Text     sifplac    {this, "SIFPLAC", 6};      ///< payment code = OVP + OLA + BEN
    Text     ovp        {this, "OVP", 3};          ///< income type (KAD620)
    Text     ola        {this, "OLA", 2};          ///< tax relief (KAD630)
    Text     ben        {this, "BEN", 1};          ///< enhanced-service mark (KAD640)
    Text     naziv      {this, "NAZIV", 200};      ///< description of the payment
    Text     nivo       {this, "NIVO", 1};         ///< 1 worker's main payment code, 2 additional earning line
    Text     vpd        {this, "VPD", 3};          ///< worker tax category (KAD410)
    Number   nn_osn     {this, "NN_OSN", 1};       ///< 1 the floor of the contribution base applies, 0 not
    Number   nv_osn     {this, "NV_OSN", 1};       ///< 1 the ceiling of the contribution base applies, 0 not
    Number   ima_porosl {this, "IMA_POROSL", 1};   ///< 1 the worker's tax relief is granted, 0 not
    Text     isplatilac {this, "ISPLATILAC", 20};  ///< payer kinds (one character each) for which the code is allowed
    Text     primalac   {this, "PRIMALAC", 100};   ///< recipient kinds (VPRIM) allowed; keep a separator between codes
    DateTime dat_new    {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};    ///< who deleted it
    Tag      kad610     {this, "KAD610", katalog, sifplac};
};

/// Income types of a catalogue.
struct KAD620 : Table<KAD620> {
    static constexpr const char* group = "MATICNI";
    Text     katalog   {this, "KATALOG", 1};     ///< catalogue
    Text     ovp       {this, "OVP", 3};         ///< income type code
    Text     naziv     {this, "NAZIV", 200};     ///< description
    Number   prc       {this, "PRC", 7, 2};      ///< percentage of pay (entered 999, shown 999.99)
    Text     tip       {this, "TIP", 1};         ///< 1 hours x rate, 2 hours x 3-month rate, 3 fixed amount, X nothing; blank=1
    Text     klasa     {this, "KLASA", 1};       ///< R work, U increase, N compensation employer, X others; blank=R
    YesNo    casovi    {this, "CASOVI"};         ///< hours count into the hours of compensations
    YesNo    osnova3m  {this, "OSNOVA3M"};       ///< counts into the base of the 3-month average
    YesNo    lbrdana   {this, "LBRDANA"};        ///< number of calendar days is entered
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad620    {this, "KAD620", katalog, ovp};
};

/// Tax reliefs of a catalogue.
struct KAD630 : Table<KAD630> {
    static constexpr const char* group = "MATICNI";
    Text     katalog   {this, "KATALOG", 1};     ///< catalogue
    Text     ola       {this, "OLA", 2};         ///< relief code
    Text     naziv     {this, "NAZIV", 200};     ///< description
    Text     status    {this, "STATUS", 1};      ///< status, shown in the list
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad630    {this, "KAD630", katalog, ola};
};

/// How service counts in hard jobs.
struct KAD640 : Table<KAD640> {
    static constexpr const char* group = "MATICNI";
    Text     katalog   {this, "KATALOG", 1};     ///< catalogue
    Text     ben       {this, "BEN", 1};         ///< mark: 0 none, 1..4 degrees
    Text     naziv     {this, "NAZIV", 200};     ///< description
    Text     status    {this, "STATUS", 1};      ///< status, shown in the list
    Number   meseci    {this, "MESECI", 3};      ///< months; shown only
    Number   koef      {this, "KOEF", 8, 4};     ///< coefficient; shown only
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad640    {this, "KAD640", katalog, ben};
};

/// Kinds of recipient of the withholding-tax return (shipped data).
struct KAD650 : Table<KAD650> {
    static constexpr const char* group = "MATICNI";
    Text     vprim {this, "VPRIM", 2};    ///< kind of recipient, the key
    Text     naziv {this, "NAZIV", 200};  ///< name of the kind (its combo column is 450 px wide)
    Tag      kad650{this, "KAD650", vprim};
};

/// Payment codes outside employment.
struct KAD710 : Table<KAD710> {
    static constexpr const char* group = "MATICNI";
    Text     katalog    {this, "KATALOG", 1};        ///< catalogue (KAD600)
    Text     sifplac    {this, "SIFPLAC", 6};        ///< payment code = OVP + OLA + BEN
    Text     sifplac2   {this, "SIFPLAC2", 2};       ///< second part, tells two rows of one code apart
    Text     ovp        {this, "OVP", 3};            ///< income type
    Text     ola        {this, "OLA", 2};            ///< tax relief
    Text     ben        {this, "BEN", 1};            ///< enhanced-service mark
    Text     naziv      {this, "NAZIV", 200};        ///< description
    Number   proc_por   {this, "PROC_POR", 7, 2};    ///< tax rate in percent
    Number   proc_porno {this, "PROC_PORNO", 7, 2};  ///< % taken off the tax
    Number   proc_nortr {this, "PROC_NORTR", 7, 2};  ///< % of the gross
    Number   proc_pio   {this, "PROC_PIO", 7, 2};    ///< pension contribution in percent
    Number   proc_zdr   {this, "PROC_ZDR", 7, 2};    ///< health contribution in percent
    Number   proc_nez   {this, "PROC_NEZ", 7, 2};    ///< unemployment contribution in percent
    YesNo    stvartros  {this, "STVARTROS"};         ///< a fixed part is untaxed
    Text     primalac   {this, "PRIMALAC", 100};     ///< recipient kinds; characters 1-2 are the line's default VPRIM
    Text     isplatilac {this, "ISPLATILAC", 20};    ///< payer kinds
    Text     tip        {this, "TIP", 1};            ///< 1 additional incomes of workers, 2 persons outside employment
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      kad710     {this, "KAD710", katalog, sifplac, sifplac2};
};

/// NZ-1 register: compensation lines of income type 206.
struct KAD720 : Table<KAD720> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Number   godina    {this, "GODINA", 4};      ///< year
    Text     mesec     {this, "MESEC", 2};       ///< month 01 to 12
    Text     sifra     {this, "SIFRA", 7};       ///< worker code; Z marks a filler row while printing
    Number   bruto     {this, "BRUTO", 12};      ///< gross compensation, whole units
    Number   osnpor    {this, "OSNPOR", 12};     ///< tax base worked back from tax and rate, whole units
    Number   porez     {this, "POREZ", 12};      ///< tax, whole units
    Number   neto      {this, "NETO", 12};       ///< gross less tax less employee contributions, whole units
    Number   dop       {this, "DOP", 12};        ///< all contributions, whole units
    Number   zaisplatu {this, "ZAISPLATU", 12};  ///< total obligations NETO + POREZ + DOP, whole units
    Text     status    {this, "STATUS", 1};      ///< 2 chosen for printing, blank not
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad720    {this, "KAD720", ok, godina, mesec, sifra};
};

/// OZ-10 form: compensation lines of income types 204 to 207.
struct KAD810 : Table<KAD810> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};             ///< firm code
    Number   godina    {this, "GODINA", 4};         ///< year
    Text     mesec     {this, "MESEC", 2};          ///< month 01 to 12
    Text     sifra     {this, "SIFRA", 7};          ///< worker code; Z marks a filler row while printing
    Number   bruto     {this, "BRUTO", 16, 2};      ///< amount of the compensation line
    Number   porez     {this, "POREZ", 16, 2};      ///< tax of the line
    Number   dop1      {this, "DOP1", 16, 2};       ///< contributions of the employee
    Number   dop2      {this, "DOP2", 16, 2};       ///< contributions of the employer
    Number   neto      {this, "NETO", 16, 2};       ///< net: BRUTO less POREZ less DOP1
    Number   zaisplatu {this, "ZAISPLATU", 16, 2};  ///< shown as Za isplatu; filled by no step
    Number   dd1       {this, "DD1", 2};            ///< days: sickness
    Number   dd2       {this, "DD2", 2};            ///< days: injury at work
    Number   dd3       {this, "DD3", 2};            ///< days: occupational disease
    Number   dd4       {this, "DD4", 2};            ///< days: care of a family member
    Number   dd5       {this, "DD5", 2};            ///< days: isolation and observation
    Number   dd6       {this, "DD6", 2};            ///< days: donation of tissue or organs
    Number   dd7       {this, "DD7", 2};            ///< days: maintenance of pregnancy
    Date     datod     {this, "DATOD"};             ///< first day of the compensated time, may be empty
    Date     datdo     {this, "DATDO"};             ///< last day of the compensated time, may be empty
    YesNo    prva      {this, "PRVA"};              ///< first payment of the compensation
    Text     status    {this, "STATUS", 1};         ///< 2 chosen for printing, blank not
    DateTime dat_new   {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};      ///< who deleted it
    Tag      kad810    {this, "KAD810", ok, godina, mesec, sifra};
};

/// OZ-7 form: monthly earnings and hours of a worker.
struct KAD870 : Table<KAD870> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifra     {this, "SIFRA", 7};       ///< worker code
    Number   godina    {this, "GODINA", 4};      ///< year
    Text     mesec     {this, "MESEC", 2};       ///< month 01 to 12
    Number   bruto     {this, "BRUTO", 16, 2};   ///< earnings of the month
    Number   casovi    {this, "CASOVI", 7, 2};   ///< hours of the month, not rounded; list shows up to 999
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad870    {this, "KAD870", ok, sifra, godina, mesec};
};

/// OZ-8 form: first adjustment, firm averages per month.
struct KAD880 : Table<KAD880> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Number   godina     {this, "GODINA", 4};          ///< year of the adjustment month
    Text     mesec      {this, "MESEC", 2};           ///< adjustment month 01 to 12
    Number   godina1    {this, "GODINA1", 4};         ///< year of the first month of the base period
    Text     mesec1     {this, "MESEC1", 2};
    Number   godina2    {this, "GODINA2", 4};         ///< year of the last month of the base period
    Text     mesec2     {this, "MESEC2", 2};
    Number   bruto      {this, "BRUTO", 16, 2};       ///< sum of monthly earnings in the base period
    Number   casovi     {this, "CASOVI", 16, 2};      ///< sum of monthly hours in the base period
    Number   ukmogsati  {this, "UKMOGSATI", 16, 2};   ///< sum of possible hours of the same worker-months
    Number   brradnika  {this, "BRRADNIKA", 8};       ///< months with pay, all workers
    Number   prmogsati  {this, "PRMOGSATI", 16, 4};   ///< hours that such a month has
    Number   przarada   {this, "PRZARADA", 16, 2};    ///< average pay a month
    Number   bruto2     {this, "BRUTO2", 16, 2};      ///< sum of earnings in the adjustment month
    Number   casovi2    {this, "CASOVI2", 16, 2};     ///< sum of hours in the adjustment month
    Number   ukmogsati3 {this, "UKMOGSATI3", 16, 2};  ///< sum of possible hours of the adjustment month
    Number   brradnika3 {this, "BRRADNIKA3", 8};      ///< paid in the later month
    Number   prmogsati3 {this, "PRMOGSATI3", 16, 4};  ///< average possible hours in the adjustment month
    Number   przarada3  {this, "PRZARADA3", 16, 2};   ///< of the later month
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      kad880     {this, "KAD880", ok, godina, mesec};
};

/// OZ-9 form: later adjustments, firm averages per month.
struct KAD890 : Table<KAD890> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Number   godina     {this, "GODINA", 4};          ///< year of the adjustment month
    Text     mesec      {this, "MESEC", 2};           ///< adjustment month 01 to 12
    Number   godina1    {this, "GODINA1", 4};         ///< year of the first month of the base period
    Text     mesec1     {this, "MESEC1", 2};
    Number   godina2    {this, "GODINA2", 4};         ///< year of the last month of the base period
    Text     mesec2     {this, "MESEC2", 2};
    Number   bruto      {this, "BRUTO", 16, 2};       ///< sum of monthly earnings in the base period
    Number   casovi     {this, "CASOVI", 16, 2};      ///< sum of monthly hours in the base period
    Number   ukmogsati  {this, "UKMOGSATI", 16, 2};   ///< sum of possible hours of the same worker-months
    Number   brradnika  {this, "BRRADNIKA", 8};       ///< months with pay, all workers
    Number   prmogsati  {this, "PRMOGSATI", 16, 4};   ///< hours that such a month has
    Number   przarada   {this, "PRZARADA", 16, 2};    ///< average pay a month
    Number   bruto2     {this, "BRUTO2", 16, 2};      ///< sum of earnings in the adjustment month
    Number   casovi2    {this, "CASOVI2", 16, 2};     ///< sum of hours in the adjustment month
    Number   ukmogsati3 {this, "UKMOGSATI3", 16, 2};  ///< sum of possible hours of the adjustment month
    Number   brradnika3 {this, "BRRADNIKA3", 8};      ///< paid in the later month
    Number   prmogsati3 {this, "PRMOGSATI3", 16, 4};  ///< average possible hours in the adjustment month
    Number   przarada3  {this, "PRZARADA3", 16, 2};   ///< of the later month
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      kad890     {this, "KAD890", ok, godina, mesec};
};

/// Persons paid outside employment.
struct KAD920 : Table<KAD920> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifra     {this, "SIFRA", 7};       ///< person's code within the firm, up to 7 digits
    Text     ime       {this, "IME", 15};        ///< first name
    Text     prezime   {this, "PREZIME", 15};    ///< surname
    Text     vi        {this, "VI", 1};          ///< identification 1 JMBG 2 refugee card 3 passport 4 special mark 9 other
    Text     jmbg      {this, "JMBG", 13};       ///< identity number of that kind
    Text     mesto     {this, "MESTO", 20};      ///< place
    Text     adresa    {this, "ADRESA", 25};     ///< street and number
    Text     ops       {this, "OPS", 3};         ///< municipality of residence (KAD250)
    Text     knjsifra  {this, "KNJSIFRA", 7};    ///< his code as a partner
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kad920    {this, "KAD920", ok, sifra};
};

/// Menu command items per application; opened by no form.
struct STAVKE : Table<STAVKE> {
    static constexpr const char* folder = "SYS";
    Text     id_apl   {this, "ID_APL", 10};     ///< application id
    Text     stavka   {this, "STAVKA", 7};      ///< item number, seven digits with leading zeros, from 0000000
    Text     naslov   {this, "NASLOV", 60};     ///< title
    Text     komanda  {this, "KOMANDA", 100};   ///< command
    Text     tip      {this, "TIP", 1};         ///< kind of item
    Text     skipfor  {this, "SKIPFOR", 100};   ///< condition under which the item is skipped
    Text     meni     {this, "MENI", 20};       ///< menu
    Memo     slika    {this, "SLIKA"};          ///< picture; taken only when a picture name is given
    Text     imeslike {this, "IMESLIKE", 100};  ///< name of the picture
    Tag      stavke   {this, "STAVKE", id_apl, stavka};
};
