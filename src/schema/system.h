// The system itself: parameters of firms, index catalogue, users and their rights, menus, report settings.
#pragma once
#include "platform/tables/table.h"

/// Program parameters, one row per firm.
struct INTSYS : Table<INTSYS> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};            ///< firm code, the key
    Number   gornjarc   {this, "GORNJARC", 3};      ///< margin threshold in percent; above 0 the e-invoice import counts items over it; process-wide option
    Text     mozeminus  {this, "MOZEMINUS", 1};     ///< D/N: goods may be sold without stock; new row: N; process-wide option
    Text     izborminus {this, "IZBORMINUS", 1};    ///< D/N: goods without stock may be picked; new row: N; process-wide option
    Text     lizborgr   {this, "LIZBORGR", 1};      ///< a new article asks for both groups
    YesNo    lgr_only   {this, "LGR_ONLY"};         ///< a new article asks for its group
    Text     mozezebra  {this, "MOZEZEBRA", 1};     ///< D/N: reports are printed with zebra stripes; new row: D; process-wide option
    YesNo    sortnaziv  {this, "SORTNAZIV"};        ///< code pickers sort by name; process-wide option
    Text     artplus    {this, "ARTPLUS", 1};       ///< D/N: the article picker offers only articles with stock; new row: N; process-wide option
    Number   redpostr   {this, "REDPOSTR", 3};      ///< lines a page in the KEPU book, 44 to 80
    Text     lrezerva   {this, "LREZERVA", 1};      ///< D switches the reservation of goods OFF, N keeps it on; new row: D; process-wide option
    Number   os_auto    {this, "OS_AUTO", 1};       ///< code of a new fixed asset: 1 highest plus 1, 2 first free; new row: 1; process-wide option
    Number   pp_auto    {this, "PP_AUTO", 1};       ///< code of a new partner: 1 highest plus 1, 2 first free; new row: 1; process-wide option
    Number   art_auto   {this, "ART_AUTO", 1};      ///< code of a new article: 1 highest plus 1, 2 first free; new row: 1; process-wide option
    YesNo    l_ios_rj   {this, "L_IOS_RJ"};         ///< closing invoices by unit
    YesNo    l_ios_nul  {this, "L_IOS_NUL"};        ///< without those already closed
    YesNo    xmlrazmena {this, "XMLRAZMENA"};       ///< data exchange on: list forms offer their exchange button; process-wide option
    YesNo    autoean8   {this, "AUTOEAN8"};         ///< new codes become EAN-8
    YesNo    prof_rez   {this, "PROF_REZ"};         ///< a pro-forma invoice reserves goods; process-wide option
    YesNo    nar_rez    {this, "NAR_REZ"};          ///< an order reserves goods; process-wide option
    Text     prodkol    {this, "PRODKOL", 1};       ///< D/N: a price change covers only the sold quantity; new row: D; process-wide option
    Text     tipniv     {this, "TIPNIV", 1};        ///< price change: P by the last receipt, N to the higher price; new row: P; process-wide option
    Text     ztip_kip   {this, "ZTIP_KIP", 1};      ///< calculation of internal transfers: M margin, S free, T current, C price list; process-wide option, M before a firm is chosen
    Text     ztip_kalk  {this, "ZTIP_KALK", 1};     ///< calculation of receipts: S free, T current prices, R discount, M margin; process-wide option, S before a firm is chosen
    YesNo    posl_cena  {this, "POSL_CENA"};        ///< proposes the last price
    YesNo    lbrdana    {this, "LBRDANA"};          ///< entry of the number of days; process-wide option
    Number   zsignzal   {this, "ZSIGNZAL", 3};      ///< last days of sales averaged for the minimum stock; process-wide option, 15 before a firm is chosen
    YesNo    lvodnule   {this, "LVODNULE"};         ///< leading zeros are added to code fields; process-wide option
    Number   rn_stanje  {this, "RN_STANJE", 1};     ///< material stock checked on the date of: 1 production orders, 2 documents; new row: 1; process-wide option
    Number   ndec       {this, "NDEC", 1};          ///< of a printed price, 2 to 4
    Text     tipfakture {this, "TIPFAKTURE", 1};    ///< invoice layout, A to F; new row: A; process-wide option
    Number   fak_title  {this, "FAK_TITLE", 1};     ///< invoice header: 1 name, 2 name and logo, 3 logo, 4 empty; new row: 1; process-wide option
    Text     ltezina    {this, "LTEZINA", 1};       ///< D/N: the weight of goods is printed; new row: N; process-wide option
    Text     lzapremina {this, "LZAPREMINA", 1};    ///< D/N: the volume of goods is printed; new row: N; process-wide option
    Text     potpisdir  {this, "POTPISDIR", 1};     ///< D/N: the signature of the director is printed; new row: N
    Text     printpecat {this, "PRINTPECAT", 1};    ///< D/N: the stamp is printed; new row: N
    Text     printdatum {this, "PRINTDATUM", 1};    ///< invoices say when they were printed
    Text     lzvezda    {this, "LZVEZDA", 1};       ///< D/N: mark (*) printed on the invoice for negative stock; new row: N; process-wide option
    Text     lsumlager  {this, "LSUMLAGER", 1};     ///< D/N: stock is checked in the other warehouses; new row: N; process-wide option
    Text     lvaluta    {this, "LVALUTA", 1};       ///< D/N: the payment due date is kept per invoice; new row: D; process-wide option
    Text     lkredit    {this, "LKREDIT", 1};       ///< D/N: the credit standing of the customer is checked; new row: N; process-wide option
    Text     lprodavac  {this, "LPRODAVAC", 1};     ///< D/N: invoices are followed by salesperson; new row: N; process-wide option
    Number   fp_duznaz  {this, "FP_DUZNAZ", 2};     ///< letters of a short name: 18, 20, 32 or 36
    Text     pocenovn   {this, "POCENOVN", 1};      ///< sells only at listed prices
    Text     lnbs       {this, "LNBS", 1};          ///< asks the central bank about customers
    Text     racunprim  {this, "RACUNPRIM", 1};     ///< D/N: the line for the signature of the receiver is printed; new row: N; process-wide option
    YesNo    zcenanula  {this, "ZCENANULA"};        ///< no sale at the price 0; process-wide option
    YesNo    valklauz   {this, "VALKLAUZ"};         ///< currency clause on the invoice; process-wide option
    Text     tipdevfak  {this, "TIPDEVFAK", 1};     ///< layout of the foreign-currency invoice, A to C; new row: A; process-wide option
    YesNo    rj_deorac  {this, "RJ_DEORAC"};        ///< invoice numbers name the unit
    YesNo    zstampajkb {this, "ZSTAMPAJKB"};       ///< the catalogue number is printed; process-wide option
    YesNo    zstampdug  {this, "ZSTAMPDUG"};        ///< the amount of the previous debt is printed; process-wide option
    YesNo    fp_sifnaz  {this, "FP_SIFNAZ"};        ///< short names contain the code
    YesNo    pnb_racun  {this, "PNB_RACUN"};        ///< the payment reference is left off invoices; process-wide option
    YesNo    god_deorac {this, "GOD_DEORAC"};       ///< invoice numbers name the year
    YesNo    god_jbkjs  {this, "GOD_JBKJS"};        ///< the same, only for budget users
    YesNo    akc_rab    {this, "AKC_RAB"};          ///< special offers replace other discounts
    YesNo    qr_racun   {this, "QR_RACUN"};         ///< a QR code is printed on the invoice; process-wide option, true before a firm is chosen
    YesNo    psortnaziv {this, "PSORTNAZIV"};       ///< invoice items are printed sorted by name; process-wide option
    YesNo    barkod_otp {this, "BARKOD_OTP"};       ///< delivery notes have a barcode
    Number   kanal_erac {this, "KANAL_ERAC", 1};    ///< e-invoice channel: 0 or 1 off, 2 ministry, 3 commercial provider; process-wide option, 1 before a firm is chosen
    YesNo    ernpisiotp {this, "ERNPISIOTP"};       ///< delivery-note number written when the invoice is formed; process-wide option
    YesNo    ernsefoff  {this, "ERNSEFOFF"};        ///< warning to check the data sent to the ministry is switched off; process-wide option
    YesNo    ernpdfoff  {this, "ERNPDFOFF"};        ///< the PDF of the invoice is not attached to the e-invoice; process-wide option
    Number   ernperiod  {this, "ERNPERIOD", 1};     ///< automatic download period back from today: 1 three months, 2 month, 3 week; new row: 1; process-wide option
    YesNo    ern_svi_tr {this, "ERN_SVI_TR"};       ///< e-invoices name up to 10 accounts
    Number   ndeccena   {this, "NDECCENA", 1};      ///< decimals of price entry, 0 to 4; new row: 2; process-wide option
    Number   ndeckol    {this, "NDECKOL", 1};       ///< decimals of quantity entry, 0 to 4; new row: 2; process-wide option
    Number   ndecvrd    {this, "NDECVRD", 1};       ///< of amounts on the screen
    Number   ndeccenamt {this, "NDECCENAMT", 1};    ///< decimals of prices and values of materials, 0 to 4; new row: 4; process-wide option
    Number   ndeccenamp {this, "NDECCENAMP", 1};    ///< decimals of the retail price, 0 to 4 (used as at most 2); new row: 2; process-wide option
    Text     dir_izvodi {this, "DIR_IZVODI", 254};  ///< folder of exported bank statements, ends in a backslash; process-wide option
    Text     ebank      {this, "EBANK", 1};         ///< e-banking program 1 to 8, for a firm that has none in F130
    Text     dir_virman {this, "DIR_VIRMAN", 254};  ///< folder for payment orders, for a firm that has none in F130
    YesNo    trazi_pbri {this, "TRAZI_PBRI"};       ///< finds partners by payment reference
    Text     ftp_host   {this, "FTP_HOST", 50};     ///< FTP server of the document exchange: host name or IP address
    Text     ftp_user   {this, "FTP_USER", 30};     ///< user name on that server
    Text     ftp_pass   {this, "FTP_PASS", 254};    ///< password of the exchange account, stored protected; clear text up to 50 characters
    Number   ftp_port   {this, "FTP_PORT", 5};      ///< port
    YesNo    ftp_pasive {this, "FTP_PASIVE"};       ///< passive transfer
    Text     ftp_root_d {this, "FTP_ROOT_D", 30};   ///< starting folder on the server
    YesNo    netpromcen {this, "NETPROMCEN"};       ///< internet orders: may change prices
    YesNo    netpromrab {this, "NETPROMRAB"};       ///< internet orders: may change discounts
    YesNo    netinsart  {this, "NETINSART"};        ///< the operator of the internet ordering may add a new item; process-wide option
    YesNo    netpromkol {this, "NETPROMKOL"};       ///< internet orders: may change quantities
    Text     dir_zevil  {this, "DIR_ZEVIL", 254};   ///< folder of the payroll installation, ends in a backslash; holds DATA\F130
    Text     ok_zevil   {this, "OK_ZEVIL", 2};      ///< code of the firm in that installation
    Text     apr_vp     {this, "APR_VP", 3};        ///< APR report: kind of business
    Text     apr_period {this, "APR_PERIOD", 2};    ///< APR report: period, only 12
    Text     apr_godina {this, "APR_GODINA", 2};    ///< APR report: year, two digits; new = last two digits of zposlgodina
    Text     apr_kod19  {this, "APR_KOD19", 1};     ///< APR report: code 19, one digit
    Text     apr_kod20  {this, "APR_KOD20", 2};     ///< APR report: code 20, 1 or 3
    Text     apr_kod21  {this, "APR_KOD21", 1};     ///< APR report: code 21, shown read-only
    Text     apr_kod22  {this, "APR_KOD22", 1};     ///< APR report: code 22, shown read-only
    Text     apr_kod23  {this, "APR_KOD23", 1};     ///< APR report: code 23, shown read-only
    Text     apr_kod24  {this, "APR_KOD24", 1};     ///< APR report: code 24, shown read-only
    Text     apr_kod25  {this, "APR_KOD25", 1};     ///< APR report: code 25, 0 or 1
    Text     apr_kod26  {this, "APR_KOD26", 2};     ///< APR report: code 26, 10, 11, 12 or 13
    YesNo    edi_kuv    {this, "EDI_KUV"};          ///< EDI exchange switched on; process-wide option
    YesNo    ltorvek    {this, "LTORVEK"};          ///< sales are taken over from another sales program
    Text     htorvek    {this, "HTORVEK", 2};       ///< food codes begin so
    Text     ptorvek    {this, "PTORVEK", 2};       ///< drink codes begin so
    YesNo    uvozselsve {this, "UVOZSELSVE"};       ///< all documents are selected automatically on import; process-wide option
    YesNo    iskluvozmp {this, "ISKLUVOZMP"};       ///< the import of master data is switched off; process-wide option
    YesNo    paz_pdv_no {this, "PAZ_PDV_NO"};       ///< daily takings stay outside VAT books
    Number   prikupi    {this, "PRIKUPI", 1};       ///< layout of the data collector file, 1 to 5; process-wide option
    Text     ex_sifra   {this, "EX_SIFRA", 2};      ///< spreadsheet column of the code, layout 5; process-wide option
    Text     ex_kol     {this, "EX_KOL", 2};        ///< spreadsheet column of the quantity, layout 5; process-wide option
    Text     ex_cena    {this, "EX_CENA", 2};       ///< spreadsheet column of the price, layout 5; process-wide option
    Number   konvjjmkol {this, "KONVJJMKOL", 1};    ///< conversion on import: 1 none, 2 into unit KOM, 3 from KOM; new row: 1; process-wide option
    Number   vod_slog   {this, "VOD_SLOG", 2};      ///< number of leading records, 0 to 10; process-wide option
    YesNo    autoknjizi {this, "AUTOKNJIZI"};       ///< financial orders are posted when formed automatically; new row: true; process-wide option, false before a firm is chosen
    YesNo    autorobfin {this, "AUTOROBFIN"};       ///< posts goods and finance together
    YesNo    autorobmp  {this, "AUTOROBMP"};        ///< that posting includes retail sales; cleared when autorobfin goes off; process-wide option
    YesNo    promkplan  {this, "PROMKPLAN"};        ///< the chart of accounts may be changed; process-wide option
    YesNo    provavtur  {this, "PROVAVTUR"};        ///< advances for tourism are checked; process-wide option, true before a firm is chosen
    Date     datumlockr {this, "DATUMLOCKR"};       ///< goods documents locked up to and including this date; empty no lock; process-wide option
    YesNo    kor_pdv    {this, "KOR_PDV"};          ///< VAT may be corrected from the document; process-wide option
    Text     vetop_art  {this, "VETOP_ART", 50};    ///< article fields an import leaves: BARCODE, NAZIV2, JJM, JJMKOL; process-wide option
    Number   plu_brojac {this, "PLU_BROJAC", 6};    ///< last PLU number given out; 1 again after 999999; advanced under row lock
    Text     knjizirob  {this, "KNJIZIROB", 1};     ///< D/N: goods posting switch, edited and read by nothing; new row: N; process-wide option
    Text     knjizifin  {this, "KNJIZIFIN", 1};     ///< D/N: finance posting switch, edited and read by nothing; new row: N; process-wide option
    Text     devizno    {this, "DEVIZNO", 1};       ///< D/N: foreign-currency switch, edited and read by nothing; new row: N; process-wide option
    Text     srval      {this, "SRVAL", 1};         ///< D/N: foreign-currency switch, edited and read by nothing; new row: N; process-wide option
    Text     lbarcode   {this, "LBARCODE", 1};      ///< D/N: barcode switch, edited and read by nothing; new row: N; process-wide option
    Text     mozepozadi {this, "MOZEPOZADI", 1};    ///< Parameters form only; default N
    Tag      intsys     {this, "INTSYS", ok};
};

/// Index catalogue: one row per index tag of the tables in DATA.
struct INDEXI : Table<INDEXI> {
    static constexpr const char* group = "OPSTI";
    Text     meni       {this, "MENI", 20};        ///< re-indexing group: OPSTI, MATICNI, OBRACUNI, ERV, PUTNALOZI or another
    Text     tabela     {this, "TABELA", 8};       ///< table file name without extension, capitals
    Text     ind        {this, "IND", 8};          ///< tag name
    Text     opistabele {this, "OPISTABELE", 30};  ///< description of the table, display only
    Text     opis       {this, "OPIS", 100};       ///< key expression of the tag
    YesNo    opadajuci  {this, "OPADAJUCI"};       ///< true: descending
    DateTime dat_new    {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};    ///< who deleted it
    Tag      indexi     {this, "INDEXI", meni, tabela, ind};
};

/// VAT tables (code and description); opened by no code.
struct PDVTABELE : Table<PDVTABELE> {
    Text     tabela   {this, "TABELA", 3};      ///< VAT table code (characters 1-3 of pdv_id)
    Text     opis_pdv {this, "OPIS_PDV", 254};  ///< description
    Tag      pdvtabele{this, "PDVTABELE", tabela};
};

/// Applications of the installation.
struct SYS100 : Table<SYS100> {
    static constexpr const char* folder = "SYS";
    Text     id_apl     {this, "ID_APL", 10};  ///< Application id padded to 10, scrambled
    Text     naziv      {this, "NAZIV", 30};   ///< Application name, scrambled
    YesNo    no_repare  {this, "NO_REPARE"};   ///< Automatic recovery off; read in two suite editions only
    YesNo    nbs_auto   {this, "NBS_AUTO"};    ///< Automatic rate download; two suite editions only
    YesNo    nbs_kuppro {this, "NBS_KUPPRO"};  ///< Also buying and selling rates
    YesNo    nbs_eho    {this, "NBS_EHO"};     ///< Show the download status
    YesNo    s_1        {this, "S_1"};         ///< one-off step 1 has run
    YesNo    s_2        {this, "S_2"};         ///< one-off step 2 has run
    YesNo    s_3        {this, "S_3"};         ///< one-off step 3 has run
    YesNo    s_4        {this, "S_4"};         ///< one-off step 4 has run
    YesNo    s_5        {this, "S_5"};         ///< one-off step 5 has run
    YesNo    z_1        {this, "Z_1"};         ///< one-off step 1 is running
    YesNo    z_2        {this, "Z_2"};         ///< one-off step 2 is running
    YesNo    z_3        {this, "Z_3"};         ///< one-off step 3 is running
    YesNo    z_4        {this, "Z_4"};         ///< one-off step 4 is running
    YesNo    z_5        {this, "Z_5"};         ///< one-off step 5 is running
    Tag      sys100     {this, "SYS100", id_apl};
};

/// Users.
struct SYS110 : Table<SYS110> {
    static constexpr const char* folder = "SYS";
    Text     userid     {this, "USERID", 10};     ///< User id, capitals, padded to 10, scrambled
    Text     lozinka    {this, "LOZINKA", 127};   ///< Password in capitals, as a salted slow hash (platform/secrets/passwords.h)
    Text     ime        {this, "IME", 15};        ///< First name, scrambled over the full width
    Text     prezime    {this, "PREZIME", 15};    ///< Last name, scrambled over the full width
    Text     userbrlk   {this, "USERBRLK", 10};   ///< Identity-card number, scrambled
    Text     userjmbg   {this, "USERJMBG", 13};   ///< Personal identity number, scrambled
    Text     nivo       {this, "NIVO", 3};        ///< Level, scrambled: 1 admin/2 restricted; 1 allow-all/2 forbid-all; T/F own documents
    Text     status     {this, "STATUS", 1};      ///< Blank active, N inactive
    Text     slika      {this, "SLIKA", 254};     ///< Full path of the photo file, or blank
    YesNo    isklj_drvo {this, "ISKLJ_DRVO"};     ///< Hides the tree menu of the main screen
    YesNo    isklj_zvuk {this, "ISKLJ_ZVUK"};     ///< Sounds off
    YesNo    tema       {this, "TEMA"};
    YesNo    grp_knjiz  {this, "GRP_KNJIZ"};      ///< Group posting of documents offered
    Text     telefon    {this, "TELEFON", 20};    ///< Phone, kept by the user himself
    Text     email      {this, "EMAIL", 60};      ///< he changes it himself
    DateTime dat_new    {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};   ///< who deleted it
    Tag      sys110     {this, "SYS110", userid};
};

/// Which applications he may open.
struct SYS120 : Table<SYS120> {
    static constexpr const char* folder = "SYS";
    Text     userid    {this, "USERID", 10};     ///< User id, scrambled
    Text     id_apl    {this, "ID_APL", 10};     ///< Application id, scrambled
    Text     status    {this, "STATUS", 1};      ///< Blank access active, N inactive
    Text     meni      {this, "MENI", 50};       ///< as the list names it
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      sys120    {this, "SYS120", userid, id_apl};
};

/// Which menus of their own users have.
struct SYS130 : Table<SYS130> {
    static constexpr const char* folder = "SYS";
    Text     id_apl  {this, "ID_APL", 10};  ///< Application id, scrambled
    Text     userid  {this, "USERID", 10};  ///< User id, scrambled
    Text     id_menu {this, "ID_MENU", 5};  ///< Menu id of APP_MENI
    Text     pocetni {this, "POCETNI", 1};  ///< * start menu of the user, blank otherwise
    Tag      sys130  {this, "SYS130", id_apl, userid, id_menu};
};

/// The menus that an administrator made.
struct APP_MENI : Table<APP_MENI> {
    static constexpr const char* folder = "SYS/MENI";
    Text     id_apl  {this, "ID_APL", 10};  ///< Application id, scrambled
    Text     id_menu {this, "ID_MENU", 5};  ///< Menu id
    Text     naziv   {this, "NAZIV", 50};   ///< Menu name; file name = plain application id + _ + this name
    Tag      app_meni{this, "APP_MENI", id_apl, id_menu};
};

/// How a user reaches mail and e-invoices for a firm.
struct SYS160 : Table<SYS160> {
    static constexpr const char* folder = "SYS";
    Text     ok         {this, "OK", 2};            ///< firm code
    Text     userid     {this, "USERID", 10};       ///< user id as typed at login, padded to 10; not the scrambled id
    Text     email      {this, "EMAIL", 60};        ///< address of the sending account = its user name at the SMTP server
    Text     emailpass  {this, "EMAILPASS", 254};   ///< password, stored protected; clear text up to 50 characters
    Text     smtp       {this, "SMTP", 50};         ///< server for outgoing mail
    Number   smtpport   {this, "SMTPPORT", 5};      ///< port of the SMTP server, three digits
    Memo     epotpis    {this, "EPOTPIS"};          ///< signature of document mails, several lines
    Text     mfin_apkey {this, "MFIN_APKEY", 254};  ///< application key of the ministry e-invoice service, stored protected
    Number   mfin_nacin {this, "MFIN_NACIN", 1};    ///< mode: 1 demo, 2 production, 0 not set
    Text     mer_userid {this, "MER_USERID", 20};   ///< user name at the commercial provider, digits
    Text     mer_pass   {this, "MER_PASS", 254};    ///< password at the provider, stored protected
    Text     mer_compid {this, "MER_COMPID", 50};   ///< company id at the provider
    Number   mer_nacin  {this, "MER_NACIN", 1};     ///< mode: 1 demo, 2 production, 0 not set
    Tag      sys160     {this, "SYS160", ok, userid};
};

/// Form codes of reports per firm, application, report and job kind.
struct SYS250 : Table<SYS250> {
    static constexpr const char* folder = "SYS";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     id_apl    {this, "ID_APL", 10};     ///< Application id as the login leaves it (scrambled)
    Text     rpt       {this, "RPT", 20};        ///< Report name in capitals
    Number   vposla    {this, "VPOSLA", 2};      ///< mostly 0
    Text     sifra_obr {this, "SIFRA_OBR", 30};  ///< Form code printed by the layout
    Tag      sys250    {this, "SYS250", ok, id_apl, rpt, vposla};
};

/// Modules of an application (pages of the rights editor).
struct SYS300 : Table<SYS300> {
    static constexpr const char* folder = "SYS";
    Text     id_app     {this, "ID_APP", 10};      ///< Application id, scrambled, 10 wide
    Text     id_modul   {this, "ID_MODUL", 10};    ///< Module id (text: it stands unconverted in the key of SYS350)
    Text     opis       {this, "OPIS", 50};        ///< Caption of the module (editor page)
    Text     tip_org    {this, "TIP_ORG", 1};      ///< R goods units, F finance journal groups, else no units
    Text     org_filter {this, "ORG_FILTER", 50};  ///< List of unit types; read, restricts nothing
    Tag      sys300     {this, "SYS300", id_app, id_modul};
};

/// Jobs of a module (one job = one form or kind of master data).
struct SYS310 : Table<SYS310> {
    static constexpr const char* folder = "SYS";
    Text     id_app     {this, "ID_APP", 10};      ///< Application id, scrambled, 10 wide
    Text     id_modul   {this, "ID_MODUL", 10};    ///< Module id
    Text     id_posla   {this, "ID_POSLA", 10};    ///< Job code, equal to kod_posla of the forms, padded with blanks
    Text     naziv      {this, "NAZIV", 50};       ///< Job name as listed in the editor
    Number   kod_opcije {this, "KOD_OPCIJE", 16};  ///< a bit for each action
    YesNo    moze_org   {this, "MOZE_ORG"};        ///< rights may differ by unit
    Tag      sys311     {this, "SYS311", id_app, id_modul, id_posla};
};

/// Actions of an application with their bit numbers.
struct SYS320 : Table<SYS320> {
    static constexpr const char* folder = "SYS";
    Text     id_app   {this, "ID_APP", 10};   ///< Application id, scrambled, 10 wide
    Number   stepen__ {this, "STEPEN__", 2};  ///< its bit; `Akcija` names the first
    Text     opis__   {this, "OPIS__", 50};   ///< Caption of the action
    Tag      sys320   {this, "SYS320", id_app, stepen__};
};

/// Rights masks per user, application, firm, module, job and unit.
struct SYS350 : Table<SYS350> {
    static constexpr const char* folder = "SYS";
    Text     userid   {this, "USERID", 10};    ///< User id, scrambled
    Text     id_app   {this, "ID_APP", 10};    ///< Application id, scrambled
    Text     ok       {this, "OK", 2};         ///< Firm code
    Text     id_modul {this, "ID_MODUL", 10};  ///< Module id, as SYS300
    Text     id_posla {this, "ID_POSLA", 10};  ///< Job code
    Text     org      {this, "ORG", 3};        ///< Unit code; blank = counts for every unit
    Number   skod     {this, "SKOD", 16};      ///< Mask of 50 bits, up to 1125899906842623; must be kept exactly
    Tag      sys350   {this, "SYS350", userid, id_app, ok, id_modul, id_posla, org};
    Tag      sys351   {this, "SYS351", userid, id_app, ok, id_posla, org};
};

/// Settings of the installation: passwords of the service functions, addresses of services, numbers of the support.
struct PODESAVANJA : Table<PODESAVANJA> {
    static constexpr const char* folder = "SYS";
    Text     kljuc      {this, "KLJUC", 30};       ///< Name by which the program asks for it, in capitals
    Text     opis       {this, "OPIS", 100};       ///< What it is for
    Text     vrsta      {this, "VRSTA", 1};        ///< Blank: a text; T: a secret, encrypted; L: a password, hashed
    Text     vrednost   {this, "VREDNOST", 254};   ///< Blank: not set
    Tag      podesavanja{this, "KLJUC", kljuc};
};

/// Report settings per computer: copies per report, PDF printer.
struct REPORTS : Table<REPORTS> {
    static constexpr const char* folder = "SYS";
    Text     masina     {this, "MASINA", 20};      ///< Network name of the computer in capitals
    Text     rpt        {this, "RPT", 20};         ///< Report name in capitals, or PDFPRINTER
    Text     pdfprinter {this, "PDFPRINTER", 30};  ///< Name of the PDF printer (on the PDFPRINTER row)
    Number   br_kopija  {this, "BR_KOPIJA", 2};    ///< Remembered number of copies
    YesNo    na_ekran   {this, "NA_EKRAN"};        ///< Not read or written by any operation
    Tag      reports    {this, "REPORTS", masina, rpt};
};

/// Changes of all tables that folders of files are still to follow: see system/firm_folders.h.
struct SELIDBE : Table<SELIDBE> {
    static constexpr const char* folder = "SYS";
    static constexpr bool installed = false;
    Text     oznaka   {this, "OZNAKA", 32};     ///< Part of the names that those folders have meanwhile
};

/// Result of the repair program, made anew at every run.
struct REPARE : Table<REPARE> {
    static constexpr bool installed = false;
    Text     tabela     {this, "TABELA", 30};   ///< table as the repair application names it
    YesNo    proverena  {this, "PROVERENA"};    ///< examined
    YesNo    ostecena   {this, "OSTECENA"};     ///< always true here
    YesNo    popravljen {this, "POPRAVLJEN"};   ///< repaired
    Text     poruka     {this, "PORUKA", 100};  ///< message about the table
};
