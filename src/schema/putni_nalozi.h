// Business-travel orders.
#pragma once
#include "platform/tables/table.h"

/// Travel relations of a firm.
struct TRA100 : Table<TRA100> {
    static constexpr const char* group = "PUTNALOZI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifrel    {this, "SIFREL", 3};      ///< relation code, three digits; duplicates are not refused
    Text     relacija  {this, "RELACIJA", 200};  ///< from where to where
    Number   km        {this, "KM", 5};          ///< distance in km, up to 99,999
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      tra100    {this, "TRA100", ok, sifrel};
};

/// Commuting relations of a firm with ticket prices.
struct TRA110 : Table<TRA110> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     sifrar    {this, "SIFRAR", 3};      ///< relation code, digits
    Text     relacija  {this, "RELACIJA", 200};  ///< description of the route
    Number   cena      {this, "CENA", 8};        ///< price of the ticket (entered 9,999,999, shown 99,999,999)
    Number   zaperiod  {this, "ZAPERIOD", 1};    ///< price is for 1 a month, 2 a day
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      tra110    {this, "TRA110", ok, sifrar};
};

/// Vehicles of a firm.
struct TRA120 : Table<TRA120> {
    static constexpr const char* group = "PUTNALOZI";
    Text     ok        {this, "OK", 2};           ///< firm code
    Text     sifvoz    {this, "SIFVOZ", 3};       ///< vehicle code, three digits
    Text     naziv     {this, "NAZIV", 50};
    Text     tip       {this, "TIP", 1};          ///< P passenger car, T goods vehicle
    Text     brreg     {this, "BRREG", 15};       ///< registration number, in capitals
    Date     datreg    {this, "DATREG"};          ///< date of registration
    Number   godpro    {this, "GODPRO", 4};       ///< year of manufacture, four digits
    Number   datnab    {this, "DATNAB", 4};       ///< date of purchase, entered as four digits (mask 9999), so a year
    Text     sector    {this, "SECTOR", 3};       ///< sector code (KAD100)
    Text     status    {this, "STATUS", 1};       ///< S company vehicle, P private vehicle, N no longer in use
    Number   pros_pot  {this, "PROS_POT", 7, 2};  ///< average consumption, litres per 100 km; no calculation reads it
    Text     vlasnik   {this, "VLASNIK", 7};      ///< worker code (KAD120) of the owner of a private vehicle, else blank
    Text     orgg      {this, "ORGG", 3};         ///< unit of the vehicle
    Text     sifrag    {this, "SIFRAG", 7};       ///< article 1 (fuel)
    Text     sifrag2   {this, "SIFRAG2", 7};      ///< article 2
    Text     sifrag3   {this, "SIFRAG3", 7};      ///< article 3
    DateTime dat_new   {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};    ///< who deleted it
    Tag      tra120    {this, "TRA120", ok, sifvoz};
};

/// Travel orders with their per-diem and cost calculation.
struct TRA510 : Table<TRA510> {
    static constexpr const char* group = "PUTNALOZI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Number   brdok      {this, "BRDOK", 5};           ///< order number, typed by the user; no numbering, no uniqueness test
    Date     datdok     {this, "DATDOK"};             ///< date of departure, required
    Date     datdo      {this, "DATDO"};              ///< back on
    Number   odtime     {this, "ODTIME", 7, 2};       ///< time of departure in decimal hours, 0 to 24
    Number   dotime     {this, "DOTIME", 7, 2};       ///< time of return in decimal hours, 0 to 24
    Text     sifra      {this, "SIFRA", 7};           ///< worker code (KAD120)
    Text     sector     {this, "SECTOR", 3};          ///< sector code (KAD100) of the worker
    Text     nacin      {this, "NACIN", 1};           ///< way of travel: J public transport, S company vehicle, P private vehicle
    Text     sifvoz     {this, "SIFVOZ", 3};          ///< vehicle code (TRA120); blank for J
    Text     relacija   {this, "RELACIJA", 200};      ///< route as text, typed or copied from TRA100
    Memo     cilj       {this, "CILJ"};               ///< purpose of the visit, up to 255 characters (more than a text field of 254 holds)
    Text     posetio    {this, "POSETIO", 30};        ///< whom or what was visited
    Number   km         {this, "KM", 5};              ///< km
    Number   cenagor    {this, "CENAGOR", 16, 2};     ///< fuel price per litre (P only); mask 9,999,999.99
    Number   procgor    {this, "PROCGOR", 2};         ///< percentage of the fuel price paid per km (P only)
    Number   iznosgor   {this, "IZNOSGOR", 16, 2};    ///< own-vehicle compensation, computed: km * cenagor * procgor / 100
    Number   akontacija {this, "AKONTACIJA", 16, 2};  ///< advance paid before the trip
    Number   dnevnica   {this, "DNEVNICA", 16, 2};    ///< amount of one per diem
    Number   brcas      {this, "BRCAS", 16, 2};       ///< length of the trip in hours, computed; stored with two decimals, shown with one
    Number   brdnevn    {this, "BRDNEVN", 8, 2};      ///< number of per diems in steps of one half, computed
    Number   izn_dnevn  {this, "IZN_DNEVN", 16, 2};   ///< of all per diems
    Number   prenociste {this, "PRENOCISTE", 16, 2};  ///< lodging costs
    Number   jprevoz    {this, "JPREVOZ", 16, 2};     ///< public transport costs (J only)
    Number   putarina   {this, "PUTARINA", 16, 2};    ///< road tolls (S and P)
    Number   ostalo     {this, "OSTALO", 16, 2};      ///< other costs
    Number   svega      {this, "SVEGA", 16, 2};       ///< total costs, computed
    Number   zaisplatu  {this, "ZAISPLATU", 16, 2};   ///< below 0: he gives back
    Text     status     {this, "STATUS", 1};          ///< posting state, shown * for 2 and - for 1; set by nothing
    Text     brreg      {this, "BRREG", 15};          ///< registration number of the vehicle when the order was saved
    Number   godina_opj {this, "GODINA_OPJ", 4};      ///< unused
    Text     mesec_opj  {this, "MESEC_OPJ", 2};       ///< month of that OPJ-1 form (two characters like every month); set by nothing
    Number   br_opj     {this, "BR_OPJ", 5};          ///< number of that OPJ-1 form; set by nothing
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      tra510     {this, "TRA510", ok, brdok};
};
