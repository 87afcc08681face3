// Goods and articles, their documents and stock.
#pragma once
#include "platform/tables/table.h"

/// Instalment-sales contracts; opened by no code.
struct U050 : Table<U050> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm that holds the contract
    Text     org        {this, "ORG", 3};             ///< unit
    Text     tip_prod   {this, "TIP_PROD", 2};        ///< kind of sale (55 and 77 have rules)
    Number   brdok      {this, "BRDOK", 5};           ///< contract number
    Number   rbrug      {this, "RBRUG", 3};           ///< sequence, 0 when none
    Text     godina     {this, "GODINA", 4};          ///< year as text
    Text     saradnik   {this, "SARADNIK", 7};        ///< agent, may be blank
    Text     kom        {this, "KOM", 7};             ///< partner
    Date     datdok     {this, "DATDOK"};             ///< date
    Number   izn_ugovor {this, "IZN_UGOVOR", 16, 2};  ///< invoice amount
    Number   izn_rate   {this, "IZN_RATE", 16, 2};    ///< instalment amount
    Number   broj_rata  {this, "BROJ_RATA", 3};       ///< number of instalments
    Tag      u050       {this, "U050", ok, org, tip_prod, brdok, rbrug, godina};
    Tag      u052       {this, "U052", org, tip_prod, brdok, rbrug, godina, saradnik};
    Tag      u053       {this, "U053", kom, org};
};

/// Public-funds users by budget-user number; opened by no code.
struct CRF110 : Table<CRF110> {
    static constexpr const char* group = "OPSTI";
    Text     jbkjs {this, "JBKJS", 5};    ///< budget-user number, the key
    Text     naziv {this, "NAZIV", 100};  ///< name
    Text     mesto {this, "MESTO", 30};   ///< place
    Text     pib   {this, "PIB", 13};     ///< tax number
    Tag      crf110{this, "CRF110", jbkjs};
};

/// Document kinds of a filter combo; opened by no form.
struct DOK120 : Table<DOK120> {
    static constexpr const char* group = "OPSTI";
    Text     vdok  {this, "VDOK", 3};    ///< document kind
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      dok120{this, "DOK120", vdok};
};

/// Journal groups shared by all firms.
struct PK100 : Table<PK100> {
    static constexpr const char* group = "OPSTI";
    Text     tipunosa {this, "TIPUNOSA", 3};  ///< journal group
    Text     opis     {this, "OPIS", 50};     ///< description
    Tag      pk100    {this, "PK100", tipunosa};
};

/// Shops and delivery places of partners.
struct PROD : Table<PROD> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};           ///< firm code
    Text     sifra      {this, "SIFRA", 7};        ///< partner code
    Text     sifprod    {this, "SIFPROD", 2};      ///< shop code
    Text     nazprod    {this, "NAZPROD", 100};    ///< name
    Text     mesprod    {this, "MESPROD", 30};     ///< place
    Text     uliprod    {this, "ULIPROD", 60};     ///< street
    Text     broprod    {this, "BROPROD", 10};     ///< house number
    Number   posprod    {this, "POSPROD", 5};      ///< postal number
    Text     idlokacije {this, "IDLOKACIJE", 20};  ///< location id
    Text     idlok_sema {this, "IDLOK_SEMA", 10};  ///< scheme of the location id; empty counts as 0088
    Text     ekst_sifra {this, "EKST_SIFRA", 30};  ///< what the buyer calls it
    Tag      prod       {this, "PROD", ok, sifra, sifprod};
};

/// Deferred invoices (headers), kind 7.
struct ROB010 : Table<ROB010> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     org        {this, "ORG", 3};             ///< organisational unit; may be blank for finance documents
    Number   vp         {this, "VP", 2};              ///< document kind
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Text     kom        {this, "KOM", 7};             ///< buyer's partner code
    Text     status     {this, "STATUS", 1};          ///< posting state, 2 posted
    Text     devizna    {this, "DEVIZNA", 1};         ///< D foreign-currency document, not sendable
    Date     datdok     {this, "DATDOK"};             ///< document date
    Date     datfak     {this, "DATFAK"};             ///< issue date
    Number   val        {this, "VAL", 4};             ///< days until it is due
    Number   iznos      {this, "IZNOS", 16, 2};       ///< value
    Number   rabat      {this, "RABAT", 16, 2};       ///< discount amount
    Number   svega      {this, "SVEGA", 16, 2};       ///< total with VAT
    Number   ern_kanal  {this, "ERN_KANAL", 1};       ///< e-invoice channel: 0 not sent, 2 ministry, 3 provider
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};     ///< id returned by the service; non-zero blocks a second send
    Text     ern_req_id {this, "ERN_REQ_ID", 36};     ///< request GUID of the ministry upload
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};      ///< generation of the VAT record service used: 1 first, 2 second
    Text     ern_brdok  {this, "ERN_BRDOK", 50};      ///< its number at the service
    Text     ern_refdok {this, "ERN_REFDOK", 50};     ///< ERN_BRDOK of the referenced earlier document
    Number   pdvobaveza {this, "PDVOBAVEZA", 1};      ///< tax point choice 0-4
    Number   lokacija   {this, "LOKACIJA", 1};        ///< place of delivery: 0/1 buyer's address, 2 shop, 4 typed on the document
    Text     sifprod    {this, "SIFPROD", 2};         ///< code of the buyer's shop (PROD)
    Text     nazivotp   {this, "NAZIVOTP", 100};      ///< name of a typed delivery place
    Text     adresaotp  {this, "ADRESAOTP", 100};     ///< street of a typed delivery place
    Text     mestootp   {this, "MESTOOTP", 50};       ///< city of a typed delivery place
    Text     oslopor    {this, "OSLOPOR", 1};         ///< N the document charges no VAT
    Text     oznpdv     {this, "OZNPDV", 1};          ///< N the seller is not a VAT payer
    Memo     tekst      {this, "TEKST"};              ///< note printed on the document and sent as cbc:Note
    Text     brnar      {this, "BRNAR", 50};          ///< buyer's order number
    Number   trprev     {this, "TRPREV", 16, 2};      ///< extra costs without VAT
    Number   tarifaprev {this, "TARIFAPREV", 3};      ///< tariff of the extra costs
    Text     pdv_katt   {this, "PDV_KATT", 4};        ///< VAT category of the extra costs
    Text     pdv_osnovt {this, "PDV_OSNOVT", 20};     ///< why extra costs are exempt
    Number   porprevizn {this, "PORPREVIZN", 16, 2};  ///< VAT on the extra costs
    Text     brugovora  {this, "BRUGOVORA", 20};      ///< contract number (F110UG)
    Text     brotp      {this, "BROTP", 50};          ///< delivery-note number
    Text     ref_kupca  {this, "REF_KUPCA", 50};      ///< buyer's reference
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob010     {this, "ROB010", ok, org, vp, brdok};
};

/// Sales documents: headers.
struct ROB020 : Table<ROB020> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     org        {this, "ORG", 3};             ///< unit code
    Number   vp         {this, "VP", 2};              ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Text     status     {this, "STATUS", 1};          ///< blank not posted
    Date     datdok     {this, "DATDOK"};             ///< document date
    Text     kom        {this, "KOM", 7};             ///< partner code (F110)
    YesNo    rezervisi  {this, "REZERVISI"};          ///< this one document reserves, for kinds that reserve only on request
    Number   iznos      {this, "IZNOS", 16, 2};       ///< amount of the document
    Date     datfak     {this, "DATFAK"};             ///< invoice date
    Date     datval     {this, "DATVAL"};             ///< due date
    Number   val        {this, "VAL", 4};             ///< days of credit
    Number   svega      {this, "SVEGA", 16, 2};       ///< total with VAT
    Number   rabat      {this, "RABAT", 16, 2};       ///< discount given, an amount
    Number   porez      {this, "POREZ", 16, 2};       ///< VAT
    Text     vd         {this, "VD", 3};              ///< journal group, blank until posted to finance
    Text     osdok      {this, "OSDOK", 6};           ///< finance journal number as text, blank until posted
    Text     brugovora  {this, "BRUGOVORA", 20};      ///< contract number (F110UG)
    Text     sifprod    {this, "SIFPROD", 2};         ///< partner's shop or delivery place (PROD)
    Text     brnar      {this, "BRNAR", 50};          ///< buyer's order number
    Text     brotp      {this, "BROTP", 50};          ///< delivery-note number
    Text     ref_kupca  {this, "REF_KUPCA", 50};      ///< buyer's reference
    Memo     tekst      {this, "TEKST"};              ///< note printed on the invoice
    Number   trprev     {this, "TRPREV", 16, 2};      ///< extra costs without VAT
    Number   tarifaprev {this, "TARIFAPREV", 3};      ///< VAT tariff of the extra costs
    Text     pdv_katt   {this, "PDV_KATT", 4};        ///< VAT category of the extra costs
    Text     pdv_osnovt {this, "PDV_OSNOVT", 20};     ///< why extra costs are exempt
    Number   porprevizn {this, "PORPREVIZN", 16, 2};  ///< VAT of the extra costs
    Text     oznpdv     {this, "OZNPDV", 1};          ///< N the seller is not in the VAT system
    Text     oslopor    {this, "OSLOPOR", 1};         ///< N the document is exempt from VAT
    Text     devizna    {this, "DEVIZNA", 1};         ///< D foreign-currency document
    Text     ern_brdok  {this, "ERN_BRDOK", 50};      ///< number of the document as an e-invoice
    Text     ern_refdok {this, "ERN_REFDOK", 50};     ///< number of the invoice meant
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};     ///< id returned by the service; non-zero blocks a second send
    Number   lokacija   {this, "LOKACIJA", 1};        ///< place of delivery: 0 or 1 buyer's address, 2 shop, 4 address typed here
    Text     nazivotp   {this, "NAZIVOTP", 100};      ///< name of the delivery party typed on the header
    Number   pdvobaveza {this, "PDVOBAVEZA", 1};      ///< choice of the tax point date, 0 to 4
    Number   iznosusl   {this, "IZNOSUSL", 16, 2};    ///< value of the services
    Number   rabatusl   {this, "RABATUSL", 16, 2};    ///< discount on the services
    Number   akcizaizn  {this, "AKCIZAIZN", 16, 2};   ///< excise
    Text     sifcen     {this, "SIFCEN", 2};          ///< price list
    Text     prodavac   {this, "PRODAVAC", 3};        ///< seller (ROB140)
    Text     prevoznik  {this, "PREVOZNIK", 7};       ///< carrier, a partner
    Number   brnivel    {this, "BRNIVEL", 5};         ///< number of the price-change document (mask 99999)
    Number   ern_kanal  {this, "ERN_KANAL", 1};       ///< e-invoice channel: 0 not sent, 2 ministry, 3 provider
    Text     ern_req_id {this, "ERN_REQ_ID", 36};     ///< request GUID of the ministry upload
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};      ///< generation of the VAT record service used: 1 first, 2 second
    Date     datumod    {this, "DATUMOD"};            ///< invoicing period from
    Date     datumdo    {this, "DATUMDO"};            ///< invoicing period to
    Number   brfak      {this, "BRFAK", 5};           ///< kind 17: number of its deferred invoice
    Text     adresaotp  {this, "ADRESAOTP", 100};     ///< street of a typed delivery place
    Text     mestootp   {this, "MESTOOTP", 50};       ///< city of a typed delivery place
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob020     {this, "ROB020", ok, org, vp, brdok};
    Tag      rob022     {this, "ROB022", ok, kom, status};
    Tag      rob020g    {this, "ROB020G", ok, org, vp, brfak};
};

/// Sales documents: items.
struct ROB030 : Table<ROB030> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     org        {this, "ORG", 3};             ///< unit code
    Number   vp         {this, "VP", 2};              ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Number   rbr        {this, "RBR", 4};             ///< line number
    Text     sifra      {this, "SIFRA", 7};           ///< article code
    Number   kol        {this, "KOL", 16, 4};         ///< quantity
    Number   cena       {this, "CENA", 16, 4};        ///< price
    Text     status     {this, "STATUS", 1};          ///< blank not posted, 2 posted
    Number   rabat      {this, "RABAT", 8, 4};        ///< rebate %
    Number   brdana     {this, "BRDANA", 4};          ///< days until payment is due
    Number   mpcena     {this, "MPCENA", 16, 4};      ///< with VAT, discount taken off
    Number   zstopa     {this, "ZSTOPA", 6, 2};       ///< VAT rate in percent
    Number   akciza     {this, "AKCIZA", 16, 4};      ///< excise: per unit, or percent when TIPAKC is %
    Text     tipakc     {this, "TIPAKC", 1};          ///< % excise in percent, else an amount per unit
    Number   tarifa     {this, "TARIFA", 3};          ///< VAT tariff number
    Text     pdv_kat    {this, "PDV_KAT", 4};         ///< VAT category
    Text     pdv_osnov  {this, "PDV_OSNOV", 20};      ///< exemption basis
    Text     jm         {this, "JM", 12};             ///< unit of measure of a free-text item
    Text     naziv      {this, "NAZIV", 100};         ///< name of a free-text item
    Memo     opis       {this, "OPIS"};               ///< line description (up to 2000 characters with the name)
    Text     ika        {this, "IKA", 20};            ///< item classification code
    Text     pdv_id     {this, "PDV_ID", 5};          ///< VAT record code, such as 08102
    Number   nabcena    {this, "NABCENA", 16, 4};     ///< purchase price
    Number   devcena    {this, "DEVCENA", 16, 4};     ///< price in foreign currency
    Number   isk_marza2 {this, "ISK_MARZA2", 14, 4};  ///< margin passed to ROB320.ISK_MARZA
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob030     {this, "ROB030", ok, org, vp, brdok, rbr};
    Tag      rob031     {this, "ROB031", ok, org, sifra, status};
};

/// Service items of sales documents.
struct ROB030U : Table<ROB030U> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< organisational unit
    Number   vp        {this, "VP", 2};          ///< document kind
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Number   rbr       {this, "RBR", 4};         ///< line number
    Text     sifra     {this, "SIFRA", 7};       ///< article or service code
    Text     naziv     {this, "NAZIV", 100};     ///< name on the line
    Text     jm        {this, "JM", 12};         ///< unit of measure
    Memo     opis      {this, "OPIS"};           ///< description; joined to the name on the e-invoice
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    Number   cena      {this, "CENA", 16, 4};    ///< price
    Number   rabat     {this, "RABAT", 8, 4};    ///< discount in percent
    Number   akciza    {this, "AKCIZA", 16, 4};  ///< excise
    Text     tipakc    {this, "TIPAKC", 1};      ///< kind of the excise
    Number   tarifa    {this, "TARIFA", 3};      ///< VAT tariff number (FAK170)
    Number   zstopa    {this, "ZSTOPA", 6, 2};   ///< VAT rate in percent
    Text     pdv_kat   {this, "PDV_KAT", 4};     ///< VAT category of an exempt line
    Text     pdv_osnov {this, "PDV_OSNOV", 20};  ///< exemption basis
    Text     pdv_id    {this, "PDV_ID", 5};      ///< VAT turnover kind (PDV120)
    Text     ika       {this, "IKA", 20};        ///< classification code; PDV-RS-OBJ marks turnover of buildings
    Number   mpcena    {this, "MPCENA", 16, 4};  ///< with VAT, discount taken off
    Number   brdana    {this, "BRDANA", 3};      ///< days until it is due
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob030u   {this, "ROB030U", ok, org, vp, brdok, rbr};
};

/// Internal goods document headers (transfers between units).
struct ROB050 : Table<ROB050> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};            ///< firm code
    Text     org        {this, "ORG", 3};           ///< unit code
    Number   vp         {this, "VP", 2};            ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};         ///< document number
    Text     status     {this, "STATUS", 1};        ///< blank not posted
    Date     datdok     {this, "DATDOK"};           ///< document date
    Text     org1       {this, "ORG1", 3};          ///< counterpart unit
    Number   brdok1     {this, "BRDOK1", 5};        ///< its number over there
    Number   vpiznos    {this, "VPIZNOS", 16, 2};   ///< value dispatched without VAT
    Number   vpiznos1   {this, "VPIZNOS1", 16, 2};  ///< by its prices, without VAT
    Number   rc         {this, "RC", 16, 2};        ///< price difference
    Number   porez      {this, "POREZ", 16, 2};     ///< VAT of the dispatching side
    Number   porez1     {this, "POREZ1", 16, 2};    ///< VAT of the receiving side
    Number   statusrepl {this, "STATUSREPL", 1};    ///< 3 exported as a receipt
    Text     vd         {this, "VD", 3};            ///< journal group
    Number   nalog      {this, "NALOG", 6};         ///< journal number
    Text     user       {this, "USER", 10};         ///< user
    Number   brnivel    {this, "BRNIVEL", 5};       ///< price-change document; 0 on import
    Number   brnivel1   {this, "BRNIVEL1", 5};      ///< price-change document of the second unit; 0 on import
    DateTime dat_new    {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};          ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};     ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};     ///< who deleted it
    Tag      rob050     {this, "ROB050", ok, org, vp, brdok};
    Tag      rob052     {this, "ROB052", ok, org1, vp, brdok1};
};

/// Internal transfers between units: items.
struct ROB060 : Table<ROB060> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit code
    Number   vp        {this, "VP", 2};          ///< document kind (ROB130)
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Number   rbr       {this, "RBR", 4};         ///< line number
    Text     sifra     {this, "SIFRA", 7};       ///< article code
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    Number   cena      {this, "CENA", 16, 4};    ///< price
    Text     status    {this, "STATUS", 1};      ///< blank not posted, 2 posted
    Number   tarifa    {this, "TARIFA", 3};      ///< VAT tariff number
    Number   zstopa    {this, "ZSTOPA", 6, 2};   ///< VAT rate in percent
    Number   cena1     {this, "CENA1", 16, 4};   ///< receiving price
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob060    {this, "ROB060", ok, org, vp, brdok, rbr};
    Tag      rob061    {this, "ROB061", ok, org, sifra, status};
};

/// Organisational (goods) units of a firm.
struct ROB100 : Table<ROB100> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};       ///< firm code
    Text     org     {this, "ORG", 3};      ///< unit code
    Text     naziv   {this, "NAZIV", 70};   ///< name
    Text     mesto   {this, "MESTO", 30};   ///< place
    Text     ulica   {this, "ULICA", 40};   ///< street
    Text     tip     {this, "TIP", 1};      ///< kind of unit: G, U, A, W and others decide which price a lookup takes
    Text     tipcene {this, "TIPCENE", 1};  ///< price kind; P planned prices
    Text     grupa   {this, "GRUPA", 3};    ///< unit group (ROB100G)
    Text     konto1  {this, "KONTO1", 8};   ///< account 1
    Text     konto2  {this, "KONTO2", 8};   ///< account 2
    Text     rk      {this, "RK", 1};       ///< D the unit has a cash register
    Tag      rob100  {this, "ROB100", ok, org};
};

/// Groups of organisational units.
struct ROB100G : Table<ROB100G> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     grupa {this, "GRUPA", 3};   ///< unit group code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      rob100g{this, "ROB100G", ok, grupa};
};

/// Goods groups (first two characters of an article code).
struct ROB110 : Table<ROB110> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     rg    {this, "RG", 2};      ///< goods group
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      rob110{this, "ROB110", ok, rg};
};

/// Article groups.
struct ROB110G : Table<ROB110G> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     grupa {this, "GRUPA", 3};   ///< group code
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      rob110g{this, "ROB110G", ok, grupa};
};

/// Goods subgroups.
struct ROB115 : Table<ROB115> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};      ///< firm code
    Text     rg    {this, "RG", 2};      ///< goods group
    Text     podgr {this, "PODGR", 2};   ///< subgroup
    Text     naziv {this, "NAZIV", 50};  ///< name
    Tag      rob115{this, "ROB115", ok, rg, podgr};
};

/// Articles.
struct ROB120 : Table<ROB120> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     sifra      {this, "SIFRA", 7};           ///< article code; with goods groups 2 digits group RG, 4 digits group and subgroup
    Text     naziv      {this, "NAZIV", 79};          ///< name, up to 79 characters
    Text     naziv2     {this, "NAZIV2", 36};         ///< short name for fiscal receipts, unique in the firm (upper-cased)
    Text     jm         {this, "JM", 12};             ///< unit of measure
    Text     jjm        {this, "JJM", 12};            ///< second unit of measure, from ROB160
    Number   jjmkol     {this, "JJMKOL", 20, 12};     ///< ratio of JJM to JM
    Number   tarifa     {this, "TARIFA", 3};          ///< VAT tariff number (FAK170)
    Number   zstopa     {this, "ZSTOPA", 6, 2};       ///< VAT rate % copied from the tariff
    Number   cena       {this, "CENA", 16, 4};        ///< price without VAT; entry mask 999,999.99
    Text     status     {this, "STATUS", 1};          ///< currency of the price: blank dinars, E euro
    Number   plcena     {this, "PLCENA", 16, 4};      ///< planned price; not on the form
    Text     barcode    {this, "BARCODE", 13};        ///< the article's barcode
    Text     barcodedim {this, "BARCODEDIM", 13};     ///< barcode of the commercial pack
    Text     barcodepak {this, "BARCODEPAK", 13};     ///< barcode of the transport pack
    Text     barcodekol {this, "BARCODEKOL", 13};     ///< first 7 digits of the quantity (weighing) barcode, beginning with 2
    Text     katbr      {this, "KATBR", 25};          ///< producer's catalogue number
    Number   plu        {this, "PLU", 6};             ///< PLU number on fiscal registers, 1 to 999999; 0 when none was given
    Text     tip        {this, "TIP", 1};             ///< blank ordinary article, P own product; U and 0 to 9 accepted
    Text     kom        {this, "KOM", 7};             ///< supplier or producer, in F110
    Text     grupa      {this, "GRUPA", 3};           ///< article group (ROB110G), may be empty
    Number   brdana     {this, "BRDANA", 3};          ///< days of payment
    Number   akciza     {this, "AKCIZA", 7, 2};       ///< excise
    Text     tipakc     {this, "TIPAKC", 1};          ///< % or, blank, an amount
    Number   tng        {this, "TNG", 8, 4};          ///< excise for TNG; never shown
    Number   rabat      {this, "RABAT", 7, 2};        ///< discount % for customers of category A
    Number   rabatb     {this, "RABATB", 7, 2};       ///< discount % for customers of category B
    Number   rabatc     {this, "RABATC", 7, 2};       ///< discount % for customers of category C
    Number   rabatd     {this, "RABATD", 7, 2};       ///< discount % for customers of category D
    Number   rabate     {this, "RABATE", 7, 2};       ///< discount % for customers of category E
    Number   rabatf     {this, "RABATF", 7, 2};       ///< discount % for customers of category F
    Number   rabatg     {this, "RABATG", 7, 2};       ///< discount % for customers of category G
    Number   rabath     {this, "RABATH", 7, 2};       ///< discount % for customers of category H
    Number   rabati     {this, "RABATI", 7, 2};       ///< discount % for customers of category I
    Number   rabatj     {this, "RABATJ", 7, 2};       ///< discount % for customers of category J
    Text     stoprabat  {this, "STOPRABAT", 1};       ///< D discount forbidden, blank otherwise
    YesNo    mozeminart {this, "MOZEMINART"};         ///< sold also without stock
    Number   maxmarza   {this, "MAXMARZA", 7, 2};     ///< margin limit %
    Number   roknabavke {this, "ROKNABAVKE", 3};      ///< days until it arrives
    Date     akcijaod   {this, "AKCIJAOD"};           ///< promotion from
    Date     akcijado   {this, "AKCIJADO"};           ///< promotion to
    Number   rabat_akc  {this, "RABAT_AKC", 7, 2};    ///< promotion discount %
    Text     uverenje   {this, "UVERENJE", 50};       ///< goes into document lines
    Number   pak        {this, "PAK", 12, 3};         ///< quantity in the transport pack
    Number   dim        {this, "DIM", 12, 3};         ///< quantity in the commercial pack
    Number   tezina     {this, "TEZINA", 16, 4};      ///< net weight, kg per unit
    Number   tezinatp   {this, "TEZINATP", 16, 4};    ///< packed, in kg
    Number   zapremina  {this, "ZAPREMINA", 13, 6};   ///< volume, m3 per unit
    Number   signal_zal {this, "SIGNAL_ZAL", 16, 2};  ///< minimum stock as a quantity
    Number   signaldana {this, "SIGNALDANA", 3};      ///< minimum stock in days
    Number   max_kol    {this, "MAX_KOL", 16, 2};     ///< maximum stock
    Number   otpis_norm {this, "OTPIS_NORM", 7, 2};   ///< normative write-off %
    Text     cartarbr   {this, "CARTARBR", 10};       ///< customs tariff number
    Text     red        {this, "RED", 1};             ///< warehouse location: row
    Text     stub       {this, "STUB", 2};            ///< warehouse location: column
    Text     sprat      {this, "SPRAT", 1};           ///< warehouse location: floor
    YesNo    ser_number {this, "SER_NUMBER"};         ///< has serial numbers
    YesNo    za_vagu    {this, "ZA_VAGU"};            ///< scales know it
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob120     {this, "ROB120", ok, sifra};
    Tag      rob123     {this, "ROB123", ok, barcode};
    Tag      rob124     {this, "ROB124", upper(ok, naziv2)};
    Tag      rob125     {this, "ROB125", ok, barcodedim};
    Tag      rob126     {this, "ROB126", ok, barcodepak};
    Tag      rob127     {this, "ROB127", plu};
    Tag      rob129     {this, "ROB129", ok, barcodekol};
};

/// Goods document kinds, one set for all firms.
struct ROB130 : Table<ROB130> {
    static constexpr const char* group = "OPSTI";
    Number   vp        {this, "VP", 2};      ///< document kind
    Text     opis      {this, "OPIS", 50};   ///< description
    Number   kod       {this, "KOD", 1};     ///< 0 input, 1 output, 2 reversal of an output, 3 reversal of an input
    Text     tip       {this, "TIP", 1};     ///< K changes value only, moves no quantity
    YesNo    rezervise {this, "REZERVISE"};  ///< reserves stock until posted
    YesNo    brojac    {this, "BROJAC"};     ///< numbered by the counter
    Tag      rob130    {this, "ROB130", vp};
};

/// Sellers.
struct ROB140 : Table<ROB140> {
    static constexpr const char* group = "OPSTI";
    Text     ok       {this, "OK", 2};        ///< firm code
    Text     prodavac {this, "PRODAVAC", 3};  ///< seller
    Text     naziv    {this, "NAZIV", 50};    ///< name
    Tag      rob140   {this, "ROB140", ok, prodavac};
};

/// Units of measure of a firm; grows from the articles.
struct ROB160 : Table<ROB160> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     jm        {this, "JM", 12};         ///< unit of measure
    Text     naziv     {this, "NAZIV", 50};      ///< name
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob160    {this, "ROB160", ok, jm};
};

/// Goods document counter per unit and document kind.
struct ROB230 : Table<ROB230> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< Firm code
    Text     org   {this, "ORG", 3};    ///< Organisational unit
    Number   vp    {this, "VP", 2};     ///< Goods document kind (93 for documents without a kind)
    Number   brdok {this, "BRDOK", 5};  ///< Last number given
    Tag      rob230{this, "ROB230", ok, org, vp};
};

/// Purchase receipts: headers.
struct ROB310 : Table<ROB310> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     org        {this, "ORG", 3};             ///< unit code
    Number   vp         {this, "VP", 2};              ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Number   iznos      {this, "IZNOS", 16, 2};       ///< amount of the document
    Date     datdok     {this, "DATDOK"};             ///< document date
    Text     status     {this, "STATUS", 1};          ///< 2 posted, blank not
    Number   vfc        {this, "VFC", 16, 2};         ///< value at invoice prices
    Number   vnc        {this, "VNC", 16, 2};         ///< value at purchase prices
    Number   vrc        {this, "VRC", 16, 2};         ///< price difference
    Number   vnfc       {this, "VNFC", 16, 2};        ///< value at net invoice prices
    Number   vporez     {this, "VPOREZ", 16, 2};      ///< VAT (Vrednost PDV)
    Number   vukporez   {this, "VUKPOREZ", 16, 2};    ///< total VAT
    Number   vvpc       {this, "VVPC", 16, 2};        ///< value without VAT (Vrednost bez PDV)
    Number   vmpc       {this, "VMPC", 16, 2};        ///< value with VAT (Vrednost sa PDV)
    Number   vzt        {this, "VZT", 16, 2};         ///< dependent costs (Zavisni troskovi)
    Number   vztpdv     {this, "VZTPDV", 16, 2};      ///< VAT of the dependent costs
    Text     tip        {this, "TIP", 1};             ///< calculation kind: M, S, T, R ...
    Text     vd         {this, "VD", 3};              ///< journal group, blank until posted to finance
    Number   brnal      {this, "BRNAL", 6};           ///< finance journal number, 0 until posted
    Number   brnivel    {this, "BRNIVEL", 5};         ///< number of the price-change document
    Text     kom        {this, "KOM", 7};             ///< supplier
    Text     brrac      {this, "BRRAC", 50};          ///< supplier's invoice number
    Text     tipdok     {this, "TIPDOK", 1};          ///< F invoice, O dispatch (column F/O)
    Text     seljak     {this, "SELJAK", 1};          ///< D the supplier is a farmer
    Date     datkom     {this, "DATKOM"};             ///< date of the supplier's invoice
    Date     datval     {this, "DATVAL"};             ///< due date
    Text     oznpdv     {this, "OZNPDV", 1};          ///< D the firm is a VAT payer, else N
    Text     oznpdv_d   {this, "OZNPDV_D", 1};        ///< D the supplier is a VAT payer, else N
    Text     oslopor    {this, "OSLOPOR", 1};         ///< N exempt from VAT
    Number   deviznos   {this, "DEVIZNOS", 16, 2};    ///< foreign-currency amount
    YesNo    devizni    {this, "DEVIZNI"};            ///< foreign-currency receipt
    Text     sifvalute  {this, "SIFVALUTE", 3};       ///< currency; blank from the import
    Number   kurs       {this, "KURS", 16, 6};        ///< exchange rate
    Text     user       {this, "USER", 10};           ///< user who made the row
    YesNo    knjizi     {this, "KNJIZI"};             ///< post flag, false on import
    Text     pdv_id     {this, "PDV_ID", 5};          ///< VAT record code; 08102 on import
    Text     oznaka     {this, "OZNAKA", 1};          ///< blank from the import
    Text     vd2        {this, "VD2", 3};             ///< journal group; blank from the import
    Text     vd_old     {this, "VD_OLD", 3};          ///< journal group; blank from the import
    Text     nacispl    {this, "NACISPL", 2};         ///< way of payment; blank from the import
    Text     dok        {this, "DOK", 3};             ///< blank from the import
    Text     protokol   {this, "PROTOKOL", 20};       ///< blank from the import
    Text     jci        {this, "JCI", 20};            ///< customs declaration; blank from the import
    Number   vzt_z0     {this, "VZT_Z0", 16, 2};      ///< value totals of the document; 0 from the import
    Number   proc_ztg   {this, "PROC_ZTG", 16, 4};    ///< percent of extra costs; 0 from the import
    Number   proc_zt0   {this, "PROC_ZT0", 16, 4};    ///< percent of extra costs; 0 from the import
    Number   nalog2     {this, "NALOG2", 6};          ///< journal number; 0 from the import
    Number   nalog_old  {this, "NALOG_OLD", 6};       ///< journal number; 0 from the import
    Number   dokbr      {this, "DOKBR", 5};           ///< 0 from the import
    Number   osnova_jci {this, "OSNOVA_JCI", 16, 2};  ///< customs base; 0 from the import
    Number   osnov_jci2 {this, "OSNOV_JCI2", 16, 2};  ///< customs base; 0 from the import
    Number   brdokveza  {this, "BRDOKVEZA", 5};       ///< number of a linked document; 0 from the import
    Number   id_rfzo    {this, "ID_RFZO", 12};        ///< 0 from the import
    Number   type_rfzo  {this, "TYPE_RFZO", 5};       ///< 0 from the import
    Number   br_ro      {this, "BR_RO", 12};          ///< 0 from the import
    YesNo    moze_pdv   {this, "MOZE_PDV"};           ///< false from the import
    YesNo    isplaceno  {this, "ISPLACENO"};          ///< false from the import
    YesNo    iopdv      {this, "IOPDV"};              ///< false from the import
    YesNo    vezan      {this, "VEZAN"};              ///< false from the import
    YesNo    imavirman  {this, "IMAVIRMAN"};          ///< false from the import
    Date     datispl    {this, "DATISPL"};            ///< empty from the import
    Number   vrs_rac    {this, "VRS_RAC", 1};         ///< 1 from the import
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};     ///< its id at the service
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob310     {this, "ROB310", ok, org, vp, brdok};
    Tag      rob312     {this, "ROB312", ok, kom, status};
};

/// Extra costs of a goods receipt, one row per supplier of the cost.
struct ROB310EX : Table<ROB310EX> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     org        {this, "ORG", 3};             ///< unit
    Number   vp         {this, "VP", 2};              ///< document kind
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Number   rbr        {this, "RBR", 4};             ///< row number from 1
    Text     kom        {this, "KOM", 7};             ///< partner of the cost
    Text     brrac      {this, "BRRAC", 50};          ///< description of the charge (cut to the width)
    Number   osnova_0   {this, "OSNOVA_0", 16, 2};    ///< bases without VAT, at the general and the lower rate; 0 from the import
    Number   osnova_ot  {this, "OSNOVA_OT", 16, 2};   ///< bases without VAT, at the general and the lower rate; 0 from the import
    Number   osnova_pt  {this, "OSNOVA_PT", 16, 2};   ///< bases without VAT, at the general and the lower rate; 0 from the import
    Number   pdv_ot     {this, "PDV_OT", 16, 2};      ///< VAT amounts at the general (OT) and lower (PT) rate; 0 from the import
    Number   pdv_pt     {this, "PDV_PT", 16, 2};      ///< VAT amounts at the general (OT) and lower (PT) rate; 0 from the import
    Number   pdv_io_ot  {this, "PDV_IO_OT", 16, 2};   ///< VAT amounts at the general (OT) and lower (PT) rate; 0 from the import
    Number   pdv_io_pt  {this, "PDV_IO_PT", 16, 2};   ///< VAT amounts at the general (OT) and lower (PT) rate; 0 from the import
    Number   pdv_jci_ot {this, "PDV_JCI_OT", 16, 2};  ///< VAT amounts at the general (OT) and lower (PT) rate; 0 from the import
    Number   pdv_jci_pt {this, "PDV_JCI_PT", 16, 2};  ///< VAT amounts at the general (OT) and lower (PT) rate; 0 from the import
    Number   brnal      {this, "BRNAL", 6};           ///< journal number; 0 from the import
    YesNo    carina     {this, "CARINA"};             ///< false from the import
    YesNo    nopopdv    {this, "NOPOPDV"};            ///< false from the import
    YesNo    iopdv      {this, "IOPDV"};              ///< false from the import
    Text     pdv_id_p   {this, "PDV_ID_P", 5};        ///< turnover kind; blank from the import
    Text     pdv_id_n   {this, "PDV_ID_N", 5};        ///< turnover kind; blank from the import
    Text     pdv_id_c   {this, "PDV_ID_C", 5};        ///< turnover kind; blank from the import
    Text     tipdok     {this, "TIPDOK", 1};          ///< blank from the import
    Text     status     {this, "STATUS", 1};          ///< blank from the import
    Text     jci        {this, "JCI", 20};            ///< customs declaration; blank from the import
    Date     datval     {this, "DATVAL"};             ///< due date
    Date     datkom     {this, "DATKOM"};             ///< issue date of the invoice
    Date     datnal     {this, "DATNAL"};             ///< journal date; empty from the import
    Text     oznpdv_d   {this, "OZNPDV_D", 1};        ///< D the supplier is a VAT payer, else N
    Text     user       {this, "USER", 10};           ///< user who made the row
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob310ex   {this, "ROB310EX", ok, org, vp, brdok, rbr};
};

/// Purchase receipts: items.
struct ROB320 : Table<ROB320> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     org        {this, "ORG", 3};             ///< unit code
    Number   vp         {this, "VP", 2};              ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Number   rbr        {this, "RBR", 4};             ///< line number
    Text     sifra      {this, "SIFRA", 7};           ///< article code
    Number   kol        {this, "KOL", 16, 4};         ///< quantity
    Number   fc         {this, "FC", 16, 4};          ///< invoice price
    Number   r          {this, "R", 10, 5};           ///< rebate %
    Number   nc         {this, "NC", 16, 5};          ///< purchase price
    Number   rc         {this, "RC", 16, 4};          ///< difference in price: VPC minus NC
    Number   vpc        {this, "VPC", 16, 4};         ///< sale price without VAT
    Number   zstopa     {this, "ZSTOPA", 6, 2};       ///< VAT rate %
    Number   mpc        {this, "MPC", 16, 4};         ///< sale price with VAT
    Number   brdana     {this, "BRDANA", 5};          ///< days until payment is due
    Text     status     {this, "STATUS", 1};          ///< 2 posted, blank not posted
    Number   kol_nar    {this, "KOL_NAR", 16, 4};     ///< quantity ordered
    Number   devfc      {this, "DEVFC", 16, 4};       ///< invoice price in foreign currency
    Number   nfc        {this, "NFC", 16, 4};         ///< net invoice price
    Number   r1         {this, "R1", 10, 5};          ///< discounts, %
    Number   r2         {this, "R2", 10, 5};          ///< discounts, %
    Number   ir         {this, "IR", 16, 4};          ///< discount amount per unit, 4 decimals
    Number   vpm        {this, "VPM", 14, 4};         ///< wholesale margin in percent, 4 decimals, may be negative
    Number   ivpm       {this, "IVPM", 16, 5};        ///< wholesale margin amount, not rounded
    Number   izt        {this, "IZT", 16, 4};         ///< dependent costs of the row
    Number   tarifa     {this, "TARIFA", 3};          ///< VAT tariff number
    Text     up         {this, "UP", 1};              ///< empty on import, a text; meaning not stated
    Number   ukporez    {this, "UKPOREZ", 16, 5};     ///< input VAT or farmer compensation per unit, 5 decimals
    Number   porez      {this, "POREZ", 16, 4};       ///< VAT in the price
    Text     ozn        {this, "OZN", 1};             ///< empty on import, a text; meaning not stated
    Text     jm         {this, "JM", 12};             ///< unit of measure
    Text     naziv      {this, "NAZIV", 200};         ///< article name
    Number   vpc_old    {this, "VPC_OLD", 16, 4};     ///< article's price in the unit before the receipt
    Text     user       {this, "USER", 10};           ///< user who made the row
    Number   tng        {this, "TNG", 8, 4};          ///< TNG rate (mask 99.9999)
    Number   stopanakn  {this, "STOPANAKN", 7, 2};    ///< rate of a levy in percent
    Number   procena    {this, "PROCENA", 16, 4};     ///< 0 on import; meaning not stated
    Number   isk_marza  {this, "ISK_MARZA", 14, 4};   ///< margin; from ROB030.ISK_MARZA2
    Number   isk_marza2 {this, "ISK_MARZA2", 14, 4};  ///< VPM + ISK_MARZA
    Number   maxmarza   {this, "MAXMARZA", 7, 2};     ///< highest margin
    Text     pdv_id     {this, "PDV_ID", 5};          ///< VAT record code; 08102 on import
    Number   br_nar     {this, "BR_NAR", 6};          ///< order number; 0 from the import
    Date     datrok     {this, "DATROK"};             ///< best-before date; empty from the import
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob320     {this, "ROB320", ok, org, vp, brdok, rbr};
};

/// Opened by the e-invoice factory; content not told.
struct ROB410 : Table<ROB410> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< firm code
    Text     org   {this, "ORG", 3};    ///< organisational unit
    Number   vp    {this, "VP", 2};     ///< document kind
    Number   brdok {this, "BRDOK", 5};  ///< document number
    Tag      rob410{this, "ROB410", ok, org, vp, brdok};
};

/// Retail sales documents: headers.
struct ROB420 : Table<ROB420> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     org        {this, "ORG", 3};             ///< unit code
    Number   vp         {this, "VP", 2};              ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Text     status     {this, "STATUS", 1};          ///< blank not posted
    Date     datdok     {this, "DATDOK"};             ///< document date
    Text     kom        {this, "KOM", 7};             ///< partner code (F110)
    YesNo    rezervisi  {this, "REZERVISI"};          ///< this one document reserves, for kinds that reserve only on request
    Date     datfak     {this, "DATFAK"};             ///< invoice date
    Number   val        {this, "VAL", 4};             ///< days of credit
    Number   vrz        {this, "VRZ", 16, 2};         ///< document value with VAT
    Text     vd         {this, "VD", 3};              ///< journal group, blank until posted to finance
    Number   nalog      {this, "NALOG", 6};           ///< journal number, 0 until posted
    YesNo    virman     {this, "VIRMAN"};             ///< paid by bank transfer
    Number   roba       {this, "ROBA", 16, 2};        ///< value of goods
    Number   popust     {this, "POPUST", 16, 2};      ///< discount, an amount
    Number   porez      {this, "POREZ", 16, 2};       ///< VAT
    Number   vtng       {this, "VTNG", 16, 2};        ///< value of TNG
    Number   brisecka   {this, "BRISECKA", 6};        ///< number of the fiscal slip (mask 999999)
    Text     brugovora  {this, "BRUGOVORA", 20};      ///< contract number (F110UG)
    Text     sifprod    {this, "SIFPROD", 2};         ///< partner's shop or delivery place (PROD)
    Text     brnar      {this, "BRNAR", 50};          ///< buyer's order number
    Text     brotp      {this, "BROTP", 50};          ///< delivery-note number
    Text     ref_kupca  {this, "REF_KUPCA", 50};      ///< buyer's reference
    Memo     tekst      {this, "TEKST"};              ///< note printed on the invoice
    Number   trprev     {this, "TRPREV", 16, 2};      ///< extra costs without VAT
    Number   tarifaprev {this, "TARIFAPREV", 3};      ///< VAT tariff of the extra costs
    Text     pdv_katt   {this, "PDV_KATT", 4};        ///< VAT category of the extra costs
    Text     pdv_osnovt {this, "PDV_OSNOVT", 20};     ///< VAT exemption basis of the extra costs
    Number   porprevizn {this, "PORPREVIZN", 16, 2};  ///< VAT of the extra costs
    Text     oznpdv     {this, "OZNPDV", 1};          ///< N the seller is not in the VAT system
    Text     oslopor    {this, "OSLOPOR", 1};         ///< N the document is exempt from VAT
    Text     devizna    {this, "DEVIZNA", 1};         ///< D foreign-currency document
    Text     ern_brdok  {this, "ERN_BRDOK", 50};      ///< number of the document as an e-invoice
    Text     ern_refdok {this, "ERN_REFDOK", 50};     ///< number of the invoice meant
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};     ///< id returned by the service; non-zero blocks a second send
    Number   lokacija   {this, "LOKACIJA", 1};        ///< place of delivery: 0 or 1 buyer's address, 2 shop, 4 address typed here
    Text     nazivotp   {this, "NAZIVOTP", 100};      ///< name of the delivery party typed on the header
    Number   pdvobaveza {this, "PDVOBAVEZA", 1};      ///< choice of the tax point date, 0 to 4
    Number   ern_kanal  {this, "ERN_KANAL", 1};       ///< e-invoice channel: 0 not sent, 2 ministry, 3 provider
    Text     ern_req_id {this, "ERN_REQ_ID", 36};     ///< request GUID of the ministry upload
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};      ///< generation of the VAT record service used: 1 first, 2 second
    Text     adresaotp  {this, "ADRESAOTP", 100};     ///< street of a typed delivery place
    Text     mestootp   {this, "MESTOOTP", 50};       ///< city of a typed delivery place
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      rob420     {this, "ROB420", ok, org, vp, brdok};
    Tag      rob422     {this, "ROB422", ok, kom, status};
};

/// Further rows of retail sales documents; content not told.
struct ROB420NP : Table<ROB420NP> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< firm code
    Text     org   {this, "ORG", 3};    ///< unit
    Number   vp    {this, "VP", 2};     ///< document kind
    Number   brdok {this, "BRDOK", 5};  ///< document number
    Tag      rob420np{this, "ROB420NP", ok, org, vp, brdok};
};

/// Retail sales documents: items.
struct ROB430 : Table<ROB430> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};           ///< firm code
    Text     org       {this, "ORG", 3};          ///< unit code
    Number   vp        {this, "VP", 2};           ///< document kind (ROB130)
    Number   brdok     {this, "BRDOK", 5};        ///< document number
    Number   rbr       {this, "RBR", 4};          ///< line number
    Text     sifra     {this, "SIFRA", 7};        ///< article code
    Number   kol       {this, "KOL", 16, 4};      ///< quantity
    Number   cena      {this, "CENA", 16, 4};     ///< price
    Text     status    {this, "STATUS", 1};       ///< blank not posted, 2 posted
    Number   pop       {this, "POP", 8, 4};       ///< discount %
    Number   mpcena    {this, "MPCENA", 16, 4};   ///< with VAT, discount taken off
    Number   zstopa    {this, "ZSTOPA", 6, 2};    ///< VAT rate in percent
    Number   akciza    {this, "AKCIZA", 16, 4};   ///< excise: per unit, or percent when TIPAKC is %
    Text     tipakc    {this, "TIPAKC", 1};       ///< % excise in percent, else an amount per unit
    Number   tarifa    {this, "TARIFA", 3};       ///< VAT tariff number
    Text     pdv_kat   {this, "PDV_KAT", 4};      ///< VAT category
    Text     pdv_osnov {this, "PDV_OSNOV", 20};   ///< exemption basis
    Text     jm        {this, "JM", 12};          ///< unit of measure of a free-text item
    Text     naziv     {this, "NAZIV", 100};      ///< name of a free-text item
    Memo     opis      {this, "OPIS"};            ///< line description (up to 2000 characters with the name)
    Text     ika       {this, "IKA", 20};         ///< item classification code
    Number   brdana    {this, "BRDANA", 3};       ///< days until it is due
    Text     pdv_id    {this, "PDV_ID", 5};       ///< VAT record code, such as 08102
    Number   nabcena   {this, "NABCENA", 16, 4};  ///< purchase price
    DateTime dat_new   {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};    ///< who deleted it
    Tag      rob430    {this, "ROB430", ok, org, vp, brdok, rbr};
    Tag      rob431    {this, "ROB431", ok, org, sifra, status};
};

/// Posted goods document headers.
struct ROB510 : Table<ROB510> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     org       {this, "ORG", 3};         ///< Organisational unit
    Number   vp        {this, "VP", 2};          ///< Goods document kind
    Number   brdok     {this, "BRDOK", 5};       ///< Document number
    Date     datdok    {this, "DATDOK"};         ///< Document date
    Number   vrz       {this, "VRZ", 16, 2};     ///< Value of the document
    Text     kom       {this, "KOM", 7};         ///< Partner code
    Number   vp1       {this, "VP1", 2};         ///< Kind of the document a price-level adjustment belongs to
    Number   brnivel   {this, "BRNIVEL", 5};     ///< Number of the document a price-level adjustment belongs to
    Text     vd        {this, "VD", 3};          ///< Finance journal group, blank when none
    Number   nalog     {this, "NALOG", 6};       ///< Finance journal number, 0 when none
    Text     brrac     {this, "BRRAC", 50};      ///< Invoice number
    Text     status    {this, "STATUS", 1};      ///< 2 posted, blank not posted
    Text     user      {this, "USER", 10};       ///< User (cuser)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob510    {this, "ROB510", ok, org, vp, brdok};
};

/// Goods card lines, one per posted document item.
struct ROB520 : Table<ROB520> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     org       {this, "ORG", 3};         ///< Organisational unit
    Number   vp        {this, "VP", 2};          ///< Goods document kind
    Number   brdok     {this, "BRDOK", 5};       ///< Document number
    Number   rbr       {this, "RBR", 4};         ///< Line number of the item
    Text     sifra     {this, "SIFRA", 7};       ///< Article code
    Number   kol       {this, "KOL", 16, 4};     ///< Quantity
    Number   cena      {this, "CENA", 16, 4};    ///< the new one when prices change
    Number   cena1     {this, "CENA1", 16, 4};   ///< the old one when prices change
    Number   vrs       {this, "VRS", 18, 6};     ///< Value of the line, stored unrounded; price-level: KOL x (CENA - CENA1)
    Number   rc        {this, "RC", 16, 2};      ///< % by which a price changed
    Text     kom       {this, "KOM", 7};         ///< Partner code
    Number   tarifa    {this, "TARIFA", 3};      ///< VAT tariff
    Number   zstopa    {this, "ZSTOPA", 6, 2};   ///< VAT rate of the tariff
    Date     datdok    {this, "DATDOK"};         ///< Document date
    Text     status    {this, "STATUS", 1};      ///< 2 posted, blank not posted
    Text     user      {this, "USER", 10};       ///< User (cuser)
    Text     test      {this, "TEST", 1};        ///< mark: * tariff from a document, # from the article
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob520    {this, "ROB520", ok, org, vp, brdok, rbr};
    Tag      rob523    {this, "ROB523", ok, org, sifra};
};

/// Stock of an article in a unit: running quantities and values.
struct ROB530 : Table<ROB530> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< Firm code
    Text     org        {this, "ORG", 3};             ///< Organisational unit
    Text     sifra      {this, "SIFRA", 7};           ///< Article code
    Number   ulkol      {this, "ULKOL", 16, 4};       ///< Quantity received; stock = ULKOL - IZKOL
    Number   izkol      {this, "IZKOL", 16, 4};       ///< Quantity issued
    Number   ulvr       {this, "ULVR", 16, 4};        ///< Value received
    Number   izvr       {this, "IZVR", 16, 4};        ///< Value issued
    Number   cena       {this, "CENA", 16, 4};        ///< Average price
    Date     datul      {this, "DATUL"};              ///< Date of the last receipt
    Number   rezerva    {this, "REZERVA", 16, 4};     ///< Reserved quantity, signed
    Number   isk_marza  {this, "ISK_MARZA", 14, 4};   ///< margin used before, percent
    Number   isk_marza2 {this, "ISK_MARZA2", 14, 4};  ///< margin used in total, percent
    Number   poslulaz   {this, "POSLULAZ", 16, 4};    ///< quantity last received
    Number   nc         {this, "NC", 16, 4};          ///< purchase price
    Number   fc         {this, "FC", 16, 4};          ///< invoice price
    Number   r          {this, "R", 10, 5};           ///< supplier's discount %
    Tag      rob530     {this, "ROB530", ok, org, sifra};
    Tag      rob531     {this, "ROB531", ok, sifra, org};
};

/// Stock counts (headers), kind 71.
struct ROB610 : Table<ROB610> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit
    Number   vp        {this, "VP", 2};          ///< document kind
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Text     kom       {this, "KOM", 7};         ///< partner
    Date     datpop    {this, "DATPOP"};         ///< date of the count
    Text     status    {this, "STATUS", 1};      ///< 2 posted, blank not
    Text     vd        {this, "VD", 3};          ///< journal group
    Number   nalog     {this, "NALOG", 6};       ///< journal number
    Number   vrpop     {this, "VRPOP", 16, 2};   ///< value counted
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob610    {this, "ROB610", ok, org, vp, brdok};
};

/// Rows of stock counts.
struct ROB620 : Table<ROB620> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};           ///< firm code
    Text     org       {this, "ORG", 3};          ///< unit
    Number   vp        {this, "VP", 2};           ///< document kind
    Number   brdok     {this, "BRDOK", 5};        ///< document number
    Number   rbr       {this, "RBR", 4};          ///< line number
    Text     sifra     {this, "SIFRA", 7};        ///< article or service
    Number   kol       {this, "KOL", 16, 4};      ///< quantity on the books
    Number   cena      {this, "CENA", 16, 4};     ///< price
    Number   pop_kol   {this, "POP_KOL", 16, 4};  ///< quantity counted
    Number   raz_kol   {this, "RAZ_KOL", 16, 4};  ///< difference
    DateTime dat_new   {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};    ///< who deleted it
    Tag      rob620    {this, "ROB620", ok, org, vp, brdok, rbr};
};

/// Price changes (headers), kind 81.
struct ROB630 : Table<ROB630> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit
    Number   vp        {this, "VP", 2};          ///< document kind
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Date     datdok    {this, "DATDOK"};         ///< document date
    Text     status    {this, "STATUS", 1};      ///< 2 posted, blank not
    Text     vd        {this, "VD", 3};          ///< journal group
    Number   nalog     {this, "NALOG", 6};       ///< journal number
    Number   vrz       {this, "VRZ", 16, 2};     ///< value
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob630    {this, "ROB630", ok, org, vp, brdok};
};

/// Rows of price changes.
struct ROB640 : Table<ROB640> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit
    Number   vp        {this, "VP", 2};          ///< document kind
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Number   rbr       {this, "RBR", 4};         ///< line number
    Text     sifra     {this, "SIFRA", 7};       ///< article or service
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    Number   ncena     {this, "NCENA", 16, 4};   ///< new price
    Number   scena     {this, "SCENA", 16, 4};   ///< old price
    Number   nc        {this, "NC", 16, 4};      ///< purchase price
    Number   ntarifa   {this, "NTARIFA", 3};     ///< new VAT tariff number
    Number   nzstopa   {this, "NZSTOPA", 6, 2};  ///< new VAT rate
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      rob640    {this, "ROB640", ok, org, vp, brdok, rbr};
};

/// Heads of receipts and other goods documents.
struct ROB710 : Table<ROB710> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};           ///< firm code
    Text     org        {this, "ORG", 3};          ///< unit code
    Number   vp         {this, "VP", 2};           ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};        ///< document number
    Text     status     {this, "STATUS", 1};       ///< blank not posted
    Date     datdok     {this, "DATDOK"};          ///< document date
    Number   vrz        {this, "VRZ", 16, 2};      ///< value without VAT
    Number   porez      {this, "POREZ", 16, 2};    ///< VAT
    Text     kom        {this, "KOM", 7};          ///< partner
    Text     vd         {this, "VD", 3};           ///< journal group
    Number   nalog      {this, "NALOG", 6};        ///< journal number
    Text     vd2        {this, "VD2", 3};          ///< second journal group
    Number   nalog2     {this, "NALOG2", 6};       ///< second journal number
    Number   brnivel    {this, "BRNIVEL", 5};      ///< number of the price-change document
    Number   statusrepl {this, "STATUSREPL", 1};   ///< mark of the exchange
    Text     brdok_repl {this, "BRDOK_REPL", 20};  ///< document number of the exchange; empty text on import
    Text     user       {this, "USER", 10};        ///< user
    DateTime dat_new    {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};         ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};    ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};    ///< who deleted it
    Tag      rob710     {this, "ROB710", ok, org, vp, brdok};
};

/// Other goods documents (write-offs and the like): items.
struct ROB720 : Table<ROB720> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};             ///< firm code
    Text     org        {this, "ORG", 3};            ///< unit code
    Number   vp         {this, "VP", 2};             ///< document kind (ROB130)
    Number   brdok      {this, "BRDOK", 5};          ///< document number
    Number   rbr        {this, "RBR", 4};            ///< line number
    Text     sifra      {this, "SIFRA", 7};          ///< article code
    Number   kol        {this, "KOL", 16, 4};        ///< quantity
    Number   cena       {this, "CENA", 16, 4};       ///< price
    Text     status     {this, "STATUS", 1};         ///< blank not posted, 2 posted
    Number   tarifa     {this, "TARIFA", 3};         ///< VAT tariff number
    Number   zstopa     {this, "ZSTOPA", 6, 2};      ///< VAT rate in percent
    Text     naziv      {this, "NAZIV", 100};        ///< name
    Text     operacija  {this, "OPERACIJA", 20};     ///< operation; empty text on import
    Number   vrs        {this, "VRS", 18, 6};        ///< value, KOL x CENA (not rounded)
    Number   nabcena    {this, "NABCENA", 16, 4};    ///< purchase (dispatch) price
    Number   porez_jm   {this, "POREZ_JM", 16, 4};   ///< VAT per unit
    Number   otpis_norm {this, "OTPIS_NORM", 7, 2};  ///< norm of write-off
    Text     user       {this, "USER", 10};          ///< user
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      rob720     {this, "ROB720", ok, org, vp, brdok, rbr};
    Tag      rob721     {this, "ROB721", ok, org, sifra, status};
};

/// Special discounts per partner and article.
struct RAB120 : Table<RAB120> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};        ///< Firm code
    Text     kom   {this, "KOM", 7};       ///< Partner code
    Text     sifra {this, "SIFRA", 7};     ///< Article code
    Number   rabat {this, "RABAT", 7, 2};  ///< Special discount in per cent
    Tag      rab120{this, "RAB120", ok, kom, sifra};
};

/// Pharmacy stock card, read by the price field.
struct RK520 : Table<RK520> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};        ///< firm code
    Text     org    {this, "ORG", 3};       ///< unit
    Text     sifra  {this, "SIFRA", 7};     ///< medicine code
    Date     datdok {this, "DATDOK"};       ///< document date
    Text     status {this, "STATUS", 1};    ///< 2 posted
    Number   vp     {this, "VP", 2};        ///< document kind
    Number   kol    {this, "KOL", 16, 4};   ///< quantity
    Number   cena   {this, "CENA", 16, 4};  ///< price
    Tag      rk521  {this, "RK521", ok, org, sifra, datdok};
};

/// Price lists.
struct CEN110 : Table<CEN110> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};      ///< firm code
    Text     sifcen    {this, "SIFCEN", 2};  ///< price list
    Text     naziv     {this, "NAZIV", 50};  ///< name
    YesNo    neaktivan {this, "NEAKTIVAN"};  ///< inactive
    Tag      cen110    {this, "CEN110", ok, sifcen};
};

/// Rows of the price lists, one per article.
struct CEN120 : Table<CEN120> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     sifcen {this, "SIFCEN", 2};  ///< price-list code
    Text     sifra  {this, "SIFRA", 7};   ///< article code
    Tag      cen120 {this, "CEN120", ok, sifcen, sifra};
};

/// Delivery parities; opened by no code.
struct PARITET : Table<PARITET> {
    static constexpr const char* group = "OPSTI";
    Text     parity {this, "PARITY", 3};  ///< delivery parity code
    Text     opis   {this, "OPIS", 50};   ///< description
    Tag      paritet{this, "PARITET", parity};
};

/// Production material documents (headers), kinds 1, 2, 53 to 62.
struct MK510 : Table<MK510> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit
    Number   vp        {this, "VP", 2};          ///< document kind
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Text     org1      {this, "ORG1", 3};        ///< plant unit
    Text     kom       {this, "KOM", 7};         ///< partner
    Date     datdok    {this, "DATDOK"};         ///< document date
    Text     status    {this, "STATUS", 1};      ///< 2 posted, blank not
    Text     vd        {this, "VD", 3};          ///< journal group
    Number   nalog     {this, "NALOG", 6};       ///< journal number
    Number   vrz       {this, "VRZ", 16, 2};     ///< value
    Number   rn        {this, "RN", 5};          ///< number of the work order (mask 99999)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      mk510     {this, "MK510", ok, org, vp, brdok};
};

/// Rows of production material documents.
struct MK520 : Table<MK520> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit
    Number   vp        {this, "VP", 2};          ///< document kind
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Number   rbr       {this, "RBR", 4};         ///< line number
    Text     sifra     {this, "SIFRA", 7};       ///< article or service
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    Number   cena      {this, "CENA", 16, 4};    ///< price
    Number   vrs       {this, "VRS", 18, 6};     ///< value, KOL x CENA (not rounded)
    Number   tarifa    {this, "TARIFA", 3};      ///< VAT tariff number
    Number   zstopa    {this, "ZSTOPA", 6, 2};   ///< VAT rate
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      mk520     {this, "MK520", ok, org, vp, brdok, rbr};
};

/// Second goods document counter, layout of ROB230.
struct MR230 : Table<MR230> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< Firm code
    Text     org   {this, "ORG", 3};    ///< Organisational unit
    Number   vp    {this, "VP", 2};     ///< Goods document kind (93 for documents without a kind)
    Number   brdok {this, "BRDOK", 5};  ///< Last number given
    Tag      mr230 {this, "MR230", ok, org, vp};
};

/// Orders: headers; written by no part.
struct NAR020 : Table<NAR020> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit code
    Number   vp        {this, "VP", 2};          ///< document kind (ROB130)
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Text     status    {this, "STATUS", 1};      ///< blank or 0 open
    Date     datdok    {this, "DATDOK"};         ///< document date
    Text     kom       {this, "KOM", 7};         ///< partner code (F110)
    YesNo    rezervisi {this, "REZERVISI"};      ///< this one order reserves (kind 88)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      nar020    {this, "NAR020", ok, org, vp, brdok};
};

/// Orders: items; written by no part.
struct NAR030 : Table<NAR030> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit code
    Number   vp        {this, "VP", 2};          ///< document kind (ROB130)
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Number   rbr       {this, "RBR", 4};         ///< line number
    Text     sifra     {this, "SIFRA", 7};       ///< article code
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    Number   cena      {this, "CENA", 16, 4};    ///< price
    Text     status    {this, "STATUS", 1};      ///< blank or 0 open
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      nar030    {this, "NAR030", ok, org, vp, brdok, rbr};
    Tag      nar031    {this, "NAR031", ok, org, sifra, status};
};

/// Opened by the e-invoice factory; content not told.
struct NAR710 : Table<NAR710> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< firm code
    Text     org   {this, "ORG", 3};    ///< organisational unit
    Number   vp    {this, "VP", 2};     ///< document kind
    Number   brdok {this, "BRDOK", 5};  ///< document number
    Tag      nar710{this, "NAR710", ok, org, vp, brdok};
};

/// Opened by the e-invoice factory; content not told.
struct NAR720 : Table<NAR720> {
    static constexpr const char* group = "OPSTI";
    Text     ok    {this, "OK", 2};     ///< firm code
    Text     org   {this, "ORG", 3};    ///< organisational unit
    Number   vp    {this, "VP", 2};     ///< document kind
    Number   brdok {this, "BRDOK", 5};  ///< document number
    Number   rbr   {this, "RBR", 4};    ///< line number
    Tag      nar720{this, "NAR720", ok, org, vp, brdok, rbr};
};

/// Advance invoices and credit notes on advances (headers), kept without a unit.
struct PF020 : Table<PF020> {
    static constexpr const char* group = "OPSTI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Number   vp         {this, "VP", 2};              ///< document kind
    Number   brdok      {this, "BRDOK", 5};           ///< document number
    Text     kom        {this, "KOM", 7};             ///< buyer
    Date     datdok     {this, "DATDOK"};             ///< document date
    Date     datfak     {this, "DATFAK"};             ///< invoice date; the e-invoice takes DATDOK instead
    Number   svega      {this, "SVEGA", 16, 2};       ///< total with VAT
    Number   iznos      {this, "IZNOS", 16, 2};       ///< value
    Number   rabat      {this, "RABAT", 16, 2};       ///< discount, an amount
    Text     brugovora  {this, "BRUGOVORA", 20};      ///< contract number (F110UG)
    Text     sifprod    {this, "SIFPROD", 2};         ///< partner's shop or delivery place (PROD)
    Text     brnar      {this, "BRNAR", 50};          ///< buyer's order number
    Text     brotp      {this, "BROTP", 50};          ///< delivery-note number
    Text     ref_kupca  {this, "REF_KUPCA", 50};      ///< buyer's reference
    Memo     tekst      {this, "TEKST"};              ///< note printed on the invoice
    Number   trprev     {this, "TRPREV", 16, 2};      ///< extra costs without VAT
    Number   tarifaprev {this, "TARIFAPREV", 3};      ///< VAT tariff of the extra costs
    Text     pdv_katt   {this, "PDV_KATT", 4};        ///< VAT category of the extra costs
    Text     pdv_osnovt {this, "PDV_OSNOVT", 20};     ///< VAT exemption basis of the extra costs
    Number   porprevizn {this, "PORPREVIZN", 16, 2};  ///< VAT of the extra costs
    Text     oznpdv     {this, "OZNPDV", 1};          ///< N the seller is not in the VAT system
    Text     oslopor    {this, "OSLOPOR", 1};         ///< N the document is exempt from VAT
    Text     devizna    {this, "DEVIZNA", 1};         ///< D foreign-currency document
    Text     ern_brdok  {this, "ERN_BRDOK", 50};      ///< number of the document as an e-invoice
    Text     ern_refdok {this, "ERN_REFDOK", 50};     ///< number of the invoice meant
    Number   ern_dok_id {this, "ERN_DOK_ID", 12};     ///< id given by the e-invoice service; filled = sent
    Text     org        {this, "ORG", 3};             ///< always blank: the key has no unit
    Date     datval     {this, "DATVAL"};             ///< date of payment (Dat.uplate), due date
    Number   porez      {this, "POREZ", 16, 2};       ///< VAT
    Number   akcizaizn  {this, "AKCIZAIZN", 16, 2};   ///< excise
    Text     status     {this, "STATUS", 1};          ///< 1 or 2 exportable and referable
    Text     vd         {this, "VD", 3};              ///< journal group
    Text     osdok      {this, "OSDOK", 6};           ///< finance journal number as text
    YesNo    turizam    {this, "TURIZAM"};            ///< tourism invoice (check column Tur?)
    Number   lokacija   {this, "LOKACIJA", 1};        ///< place of delivery: 0 or 1 buyer's address, 2 shop, 4 address typed here
    Text     nazivotp   {this, "NAZIVOTP", 100};      ///< name of the delivery party typed on the header
    Number   pdvobaveza {this, "PDVOBAVEZA", 1};      ///< choice of the tax point date, 0 to 4
    Number   ern_kanal  {this, "ERN_KANAL", 1};       ///< e-invoice channel: 0 not sent, 2 ministry, 3 provider
    Text     ern_req_id {this, "ERN_REQ_ID", 36};     ///< request GUID of the ministry upload
    Number   ern_tipdok {this, "ERN_TIPDOK", 3};      ///< generation of the VAT record service used: 1 first, 2 second
    Number   brnal      {this, "BRNAL", 6};           ///< journal number of the finance posting
    Text     adresaotp  {this, "ADRESAOTP", 100};     ///< street of a typed delivery place
    Text     mestootp   {this, "MESTOOTP", 50};       ///< city of a typed delivery place
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      pf020      {this, "PF020", ok, vp, brdok};
};

/// Items of advance invoices; each item has its own unit.
struct PF030 : Table<PF030> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Number   vp        {this, "VP", 2};          ///< document kind
    Number   brdok     {this, "BRDOK", 5};       ///< document number
    Number   rbr       {this, "RBR", 4};         ///< line number
    Text     org       {this, "ORG", 3};         ///< organisational unit
    Text     sifra     {this, "SIFRA", 7};       ///< article or service code
    Text     naziv     {this, "NAZIV", 100};     ///< name on the line
    Text     jm        {this, "JM", 12};         ///< unit of measure
    Memo     opis      {this, "OPIS"};           ///< description; joined to the name on the e-invoice
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    Number   cena      {this, "CENA", 16, 4};    ///< price
    Number   rabat     {this, "RABAT", 8, 4};    ///< discount in percent
    Number   akciza    {this, "AKCIZA", 16, 4};  ///< excise
    Text     tipakc    {this, "TIPAKC", 1};      ///< kind of the excise
    Number   tarifa    {this, "TARIFA", 3};      ///< VAT tariff number (FAK170)
    Number   zstopa    {this, "ZSTOPA", 6, 2};   ///< VAT rate in percent
    Text     pdv_kat   {this, "PDV_KAT", 4};     ///< VAT category of an exempt line
    Text     pdv_osnov {this, "PDV_OSNOV", 20};  ///< exemption basis
    Text     pdv_id    {this, "PDV_ID", 5};      ///< VAT turnover kind (PDV120)
    Text     ika       {this, "IKA", 20};        ///< classification code; PDV-RS-OBJ marks turnover of buildings
    Number   mpcena    {this, "MPCENA", 16, 4};  ///< with VAT, discount taken off
    Number   brdana    {this, "BRDANA", 3};      ///< days until it is due
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      pf030     {this, "PF030", ok, vp, brdok, rbr};
};

/// What a final invoice takes off as paid before.
struct PF040 : Table<PF040> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code of the advance invoice
    Text     org_rac   {this, "ORG_RAC", 3};     ///< unit of the final invoice
    Number   vp_rac    {this, "VP_RAC", 2};      ///< kind of the final invoice
    Number   brdok_rac {this, "BRDOK_RAC", 5};   ///< number of the final invoice
    Number   vp        {this, "VP", 2};          ///< kind of the advance invoice
    Number   brdok     {this, "BRDOK", 5};       ///< number of the advance invoice
    Date     datdok    {this, "DATDOK"};         ///< date of the advance invoice
    Number   osnpdv    {this, "OSNPDV", 16, 2};  ///< VAT base
    Number   iznpdv    {this, "IZNPDV", 16, 2};  ///< VAT
    Number   svega     {this, "SVEGA", 16, 2};   ///< total
    Text     ern_brdok {this, "ERN_BRDOK", 50};  ///< the advance's number
    Number   tarifa    {this, "TARIFA", 3};      ///< VAT tariff number
    Text     pdv_kat   {this, "PDV_KAT", 4};     ///< VAT category
    Number   zstopa    {this, "ZSTOPA", 6, 2};   ///< VAT rate in percent
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      pf041     {this, "PF041", ok, org_rac, vp_rac, brdok_rac};
};

/// Daily takings per unit.
struct PK500 : Table<PK500> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};            ///< firm code
    Text     org       {this, "ORG", 3};           ///< unit
    Date     datdok    {this, "DATDOK"};           ///< date of the takings
    Text     status    {this, "STATUS", 1};        ///< 2 posted, blank not posted
    Text     dok       {this, "DOK", 3};           ///< document code; 200 on import
    Number   dokbr     {this, "DOKBR", 5};         ///< document number, from PDV230
    Text     vd        {this, "VD", 3};            ///< journal group; three blanks until posted
    Number   nalog     {this, "NALOG", 6};         ///< journal number; 0 until posted
    Text     opis      {this, "OPIS", 50};         ///< description
    Number   gotovina  {this, "GOTOVINA", 16, 2};  ///< takings in cash
    Number   cekovi    {this, "CEKOVI", 16, 2};    ///< takings in cheques
    Number   kartice   {this, "KARTICE", 16, 2};   ///< takings by card
    Number   virmani   {this, "VIRMANI", 16, 2};   ///< takings by bank transfer
    Number   izntar1   {this, "IZNTAR1", 16, 2};   ///< amount of tariff 1
    Number   izntar2   {this, "IZNTAR2", 16, 2};   ///< amount of tariff 2
    Number   izntar0   {this, "IZNTAR0", 16, 2};   ///< amount of tariff 0
    DateTime dat_new   {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};          ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};     ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};     ///< who deleted it
    Tag      pk500     {this, "PK500", ok, org, datdok};
};

/// Rows of the daily takings.
struct PK510 : Table<PK510> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit, part of the takings' key
    Date     datdok    {this, "DATDOK"};         ///< date, part of the takings' key
    Number   rbr       {this, "RBR", 4};         ///< line number
    Number   vp        {this, "VP", 2};          ///< document kind (ROB130)
    Text     kom       {this, "KOM", 7};         ///< partner
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      pk510     {this, "PK510", ok, org, datdok, rbr};
};

/// Production norms of an article.
struct SAS130 : Table<SAS130> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     sifra  {this, "SIFRA", 7};   ///< article (product)
    Number   brnorm {this, "BRNORM", 5};  ///< norm number, five characters in the key
    Text     opis   {this, "OPIS", 50};   ///< description
    Tag      sas130 {this, "SAS130", ok, sifra, brnorm};
};

/// Material items of the production norms.
struct SAS140 : Table<SAS140> {
    static constexpr const char* group = "OPSTI";
    Text     ok      {this, "OK", 2};       ///< firm code
    Text     sifra   {this, "SIFRA", 7};    ///< article (product)
    Number   brnorm  {this, "BRNORM", 5};   ///< norm number
    Number   poz     {this, "POZ", 3};      ///< position
    Text     sifrael {this, "SIFRAEL", 7};  ///< material (article)
    Tag      sas140  {this, "SAS140", ok, sifra, brnorm, poz};
};

/// Operations of the production norms.
struct SAS150 : Table<SAS150> {
    static constexpr const char* group = "OPSTI";
    Text     ok     {this, "OK", 2};      ///< firm code
    Text     sifra  {this, "SIFRA", 7};   ///< article (product)
    Number   brnorm {this, "BRNORM", 5};  ///< norm number
    Number   poz    {this, "POZ", 3};     ///< position
    Tag      sas150 {this, "SAS150", ok, sifra, brnorm, poz};
};

/// Work orders.
struct SAS610 : Table<SAS610> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit
    Number   brdok     {this, "BRDOK", 5};       ///< work-order number
    Date     dpp       {this, "DPP"};            ///< date
    Text     sifra     {this, "SIFRA", 7};       ///< product (article)
    Number   brnorm    {this, "BRNORM", 5};      ///< norm number
    Text     orgmat    {this, "ORGMAT", 3};      ///< unit of the material requisition
    Number   brtreb    {this, "BRTREB", 5};      ///< number of the material requisition
    Text     orgpp     {this, "ORGPP", 3};       ///< unit of the semi-finished requisition
    Number   brtrebpp  {this, "BRTREBPP", 5};    ///< number of the semi-finished requisition
    Text     orggp     {this, "ORGGP", 3};       ///< unit of the finished goods
    Number   brulaza   {this, "BRULAZA", 5};     ///< number of the goods-in document
    Text     orgmat2   {this, "ORGMAT2", 3};     ///< as ORGMAT, second set
    Number   brtreb2   {this, "BRTREB2", 5};     ///< as BRTREB, second set
    Text     orgpp2    {this, "ORGPP2", 3};      ///< as ORGPP, second set
    Number   brtrebpp2 {this, "BRTREBPP2", 5};   ///< as BRTREBPP, second set
    Text     orggp2    {this, "ORGGP2", 3};      ///< as ORGGP, second set
    Number   brulaza2  {this, "BRULAZA2", 5};    ///< as BRULAZA, second set
    Text     sr        {this, "SR", 1};          ///< column S/R
    Text     nacin     {this, "NACIN", 1};       ///< way of production
    Number   kolpl     {this, "KOLPL", 16, 4};   ///< planned quantity
    Text     status    {this, "STATUS", 1};      ///< blank: still open
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};        ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};   ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      sas610    {this, "SAS610", ok, org, brdok};
};

/// Operations of a work order.
struct SAS620 : Table<SAS620> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit, part of the work order's key
    Number   brdok     {this, "BRDOK", 5};       ///< work-order number, part of its key
    Number   poz       {this, "POZ", 3};         ///< position of the row
    Text     naziv     {this, "NAZIV", 50};      ///< name
    Text     jm        {this, "JM", 12};         ///< unit of measure
    Number   kol       {this, "KOL", 16, 4};     ///< quantity
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      sas620    {this, "SAS620", ok, org, brdok, poz};
};

/// Materials of a work order.
struct SAS630 : Table<SAS630> {
    static constexpr const char* group = "OPSTI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     org       {this, "ORG", 3};         ///< unit, part of the work order's key
    Number   brdok     {this, "BRDOK", 5};       ///< work-order number, part of its key
    Number   poz       {this, "POZ", 3};         ///< position of the row
    Text     sifrael   {this, "SIFRAEL", 7};     ///< material (article)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      sas630    {this, "SAS630", ok, org, brdok, poz};
};

/// Unposted entries of terminals; no firm code; written by no part.
struct TERMINAL : Table<TERMINAL> {
    static constexpr const char* group = "OPSTI";
    Text     org    {this, "ORG", 3};      ///< unit code
    Text     sifra  {this, "SIFRA", 7};    ///< article code
    Text     status {this, "STATUS", 1};   ///< blank not posted
    Text     term   {this, "TERM", 20};    ///< terminal name
    Date     datum  {this, "DATUM"};       ///< date of the entry
    Number   kol    {this, "KOL", 16, 4};  ///< quantity
    Number   vp     {this, "VP", 2};       ///< document kind (ROB130)
    Tag      tkarta {this, "TKARTA", org, sifra, status};
};

/// Result file of the CSV price-list tool, made anew by it.
struct ARTIKLI4 : Table<ARTIKLI4> {
    static constexpr bool installed = false;
    Text     plu     {this, "PLU", 9};        ///< first column of the price list, article number
    Text     naziv   {this, "NAZIV", 100};    ///< second column, name
    Text     tar     {this, "TAR", 3};        ///< third column, VAT mark; 20 for the general rate
    Number   barcode {this, "BARCODE", 13};   ///< fourth column
    Number   cena    {this, "CENA", 15, 2};   ///< fifth column, price
    Text     sifra   {this, "SIFRA", 7};      ///< computed article code
    Number   zstopa  {this, "ZSTOPA", 6, 2};  ///< computed VAT rate %: 20 or 10
    Number   tarifa  {this, "TARIFA", 3};     ///< computed VAT tariff: 1 or 2
    Text     jm      {this, "JM", 3};         ///< unit of measure, always KOM
};
