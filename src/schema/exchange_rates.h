// Currencies and their daily rates.
#pragma once
#include "platform/tables/table.h"

/// The currencies, for all firms.
struct KURS100 : Table<KURS100> {
    static constexpr const char* group = "MATICNI";
    Text     sifvalute {this, "SIFVALUTE", 3};   ///< Alphabetic currency code in capitals; the key
    Text     code      {this, "CODE", 3};        ///< Numeric currency code, right-aligned with leading blanks (36 is blank+36)
    Text     naziv     {this, "NAZIV", 50};      ///< Name of the currency
    Text     drzava    {this, "DRZAVA", 50};     ///< Country
    Number   vaziza    {this, "VAZIZA", 6};      ///< Number of units one quoted rate is for (1, 100 ...)
    Text     user      {this, "USER", 10};       ///< User (cUser) whose download created or completed the row
    Text     ok        {this, "OK", 2};          ///< Firm code; present but filled by nothing and used by no lookup
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kurs100   {this, "KURS100", sifvalute};
};

/// Exchange rates by currency and date.
struct KURS110 : Table<KURS110> {
    static constexpr const char* group = "MATICNI";
    Text     sifvalute {this, "SIFVALUTE", 3};     ///< Currency code of KURS100
    Date     datum     {this, "DATUM"};            ///< Day the rate applies to
    Number   kurs      {this, "KURS", 16, 6};      ///< Middle rate for VAZIZA units; 0 = missing
    Number   kupovni   {this, "KUPOVNI", 16, 6};   ///< Buying rate for VAZIZA units; 0 = missing
    Number   prodajni  {this, "PRODAJNI", 16, 6};  ///< Selling rate for VAZIZA units; 0 = missing
    Number   vaziza    {this, "VAZIZA", 6};        ///< Unit count of the three rates; 0 = missing (Uzmi_kurs then gives 1)
    Text     code      {this, "CODE", 3};          ///< Numeric currency code as in KURS100; blank on a hand row until a download fills it
    Text     user      {this, "USER", 10};         ///< who downloaded the rates
    Text     ok        {this, "OK", 2};            ///< Firm code; filled by nothing and used by no lookup
    DateTime dat_new   {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};     ///< who deleted it
    Tag      kurs110   {this, "KURS110", sifvalute, datum, descending};
};
