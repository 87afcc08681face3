// Incomes outside employment, owners, transport allowances.
#pragma once
#include "platform/tables/table.h"

/// Owners who pay their own contributions.
struct VLA120 : Table<VLA120> {
    static constexpr const char* group = "MATICNI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     sifra      {this, "SIFRA", 7};           ///< owner code within the firm, digits; key
    Text     ime        {this, "IME", 15};            ///< first name
    Text     prezime    {this, "PREZIME", 15};        ///< surname
    Text     imeoca     {this, "IMEOCA", 15};         ///< father's name
    Text     jmbg       {this, "JMBG", 13};           ///< personal identity number
    Text     pib        {this, "PIB", 9};             ///< the owner's tax number
    Text     lk         {this, "LK", 20};             ///< identity card number
    Text     ops        {this, "OPS", 3};             ///< municipality of residence (KAD250)
    Text     adresa     {this, "ADRESA", 25};         ///< street and number
    Date     datr       {this, "DATR"};               ///< date of birth
    Text     mestor     {this, "MESTOR", 20};         ///< place of birth
    Text     resenje1   {this, "RESENJE1", 30};       ///< number of the contributions decision
    Number   iznos1     {this, "IZNOS1", 16, 2};      ///< monthly pension contribution (mask 999,999,999.99)
    Text     tr1        {this, "TR1", 30};            ///< account for the pension contribution
    Number   iznoszdrav {this, "IZNOSZDRAV", 16, 2};  ///< monthly health contribution
    Text     trzdrav    {this, "TRZDRAV", 30};        ///< account for the health contribution
    Number   iznosnezap {this, "IZNOSNEZAP", 16, 2};  ///< monthly unemployment contribution
    Text     trnezap    {this, "TRNEZAP", 30};        ///< account for the unemployment contribution
    Text     resenje2   {this, "RESENJE2", 30};       ///< number of the tax decision
    Number   iznos2     {this, "IZNOS2", 16, 2};      ///< monthly income tax
    Text     tr2        {this, "TR2", 30};            ///< account for the income tax
    Text     kb         {this, "KB", 2};              ///< model, for all his orders
    Text     os_pl      {this, "OS_PL", 3};           ///< for all his orders
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      vla120     {this, "VLA120", ok, sifra};
};
