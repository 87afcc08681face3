// Creditors and the workers' standing deductions.
#pragma once
#include "platform/tables/table.h"

/// Who gets what is taken off pay.
struct KRE220 : Table<KRE220> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Text     vob       {this, "VOB", 3};         ///< Kind of deduction: KRE, SIN, SDP, OBF, OBP
    Text     kreditor  {this, "KREDITOR", 7};    ///< Creditor code, up to seven digits as typed (12 and 0012 differ)
    Text     naziv     {this, "NAZIV", 25};      ///< Name
    Text     adresa    {this, "ADRESA", 25};     ///< Street address
    Text     mesto     {this, "MESTO", 20};      ///< Place
    Text     tr        {this, "TR", 25};         ///< Bank account paid to; entered for SDP and SIN only, unchecked
    Number   stopa     {this, "STOPA", 7, 2};    ///< Rate in % of the net pay; SDP and SIN only
    Date     oddatuma  {this, "ODDATUMA"};       ///< SDP and SIN only: first month to deduct
    Date     dodatuma  {this, "DODATUMA"};       ///< SDP and SIN only: last month to deduct; blank = nothing is deducted
    Text     opis      {this, "OPIS", 50};       ///< no form shows it
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      kre220    {this, "KRE220", ok, vob, kreditor};
};

/// Workers' standing deductions.
struct KRE240 : Table<KRE240> {
    static constexpr const char* group = "MATICNI";
    Text     ok         {this, "OK", 2};              ///< Firm code
    Text     vob        {this, "VOB", 3};             ///< Kind: KRE loan, SIN union dues, SDP local self-contribution, OBF fixed, OBP percentage
    Text     sifra      {this, "SIFRA", 7};           ///< Worker code (KAD120)
    Text     kreditor   {this, "KREDITOR", 7};        ///< Creditor code (KRE220); may be blank for OBF and OBP
    Text     partija    {this, "PARTIJA", 22};        ///< the creditor's number for it
    Text     tr         {this, "TR", 25};             ///< Creditor's bank account
    Date     datkredita {this, "DATKREDITA"};         ///< Date the loan was granted
    Number   iznos      {this, "IZNOS", 16, 2};       ///< all of the loan
    Text     valuta     {this, "VALUTA", 3};          ///< Currency code (KURS100); blank = home currency
    Number   rata       {this, "RATA", 16, 2};        ///< of a final payout
    Number   rataakont  {this, "RATAAKONT", 16, 2};   ///< Instalment of an advance run
    Number   preth_otpl {this, "PRETH_OTPL", 16, 2};  ///< Part of the loan repaid before it was entered here
    Date     oddatuma   {this, "ODDATUMA"};           ///< First month to deduct; only year and month count
    Date     dodatuma   {this, "DODATUMA"};           ///< Last month to deduct (OBF, OBP); blank = no end
    Number   stopa      {this, "STOPA", 7, 2};        ///< Percentage of an OBP deduction, at most 999.99
    Text     naziv      {this, "NAZIV", 50};          ///< Payee's name of an OBF or OBP deduction without a creditor code
    Text     mesto      {this, "MESTO", 50};          ///< Payee's place of an OBF or OBP deduction without a creditor code
    Text     opis       {this, "OPIS", 40};           ///< Purpose of the transfer (21 characters typed for loans, 40 for OBF and OBP)
    Text     status     {this, "STATUS", 1};          ///< Blank = open, 2 = closed: no longer deducted
    YesNo    neaktivan  {this, "NEAKTIVAN"};          ///< True: the deductions formation passes the row over; set by no form
    Number   brkredita  {this, "BRKREDITA", 6};       ///< Loan number; never read or written
    Number   brrata     {this, "BRRATA", 4};          ///< Number of instalments; never read or written
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      kre240     {this, "KRE240", ok, vob, sifra, kreditor, partija};
    Tag      kre241     {this, "KRE241", ok, vob, kreditor, partija};
    Tag      kre242     {this, "KRE242", ok, sifra, status, vob, kreditor, partija};
};
