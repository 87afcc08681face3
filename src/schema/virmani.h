// Payment orders.
#pragma once
#include "platform/tables/table.h"

/// Payment orders, one work table for all firms (blank OK = orders of all firms).
struct VIRMANI : Table<VIRMANI> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< firm code; blank for orders written for all firms at once
    Number   godina    {this, "GODINA", 4};      ///< year of the run, decision or tax; 0 = not tied to a run
    Text     mesec     {this, "MESEC", 2};       ///< month 01..12; local tax: the quarter as typed; blank = not tied to a run
    Number   brdok     {this, "BRDOK", 2};       ///< run number; 0 = all-firm, local-tax, entered and supplier orders
    YesNo    status    {this, "STATUS"};         ///< selected for printing, bulk actions and export
    Date     datum     {this, "DATUM"};          ///< date of payment, may be empty
    Date     datval    {this, "DATVAL"};         ///< value date, supplier orders only
    Text     duznik1   {this, "DUZNIK1", 60};    ///< payer: name (list form takes 32 characters)
    Text     duznik2   {this, "DUZNIK2", 60};    ///< payer: place
    Text     duznik3   {this, "DUZNIK3", 60};    ///< payer: address; blank in generated orders
    Text     svrha1    {this, "SVRHA1", 60};     ///< purpose, line 1
    Text     svrha2    {this, "SVRHA2", 60};     ///< purpose, line 2
    Text     svrha3    {this, "SVRHA3", 60};     ///< purpose, line 3
    Text     primalac1 {this, "PRIMALAC1", 60};  ///< recipient: name (entry 32 or 45 characters)
    Text     primalac2 {this, "PRIMALAC2", 60};  ///< recipient: address or place, or *
    Text     primalac3 {this, "PRIMALAC3", 60};  ///< recipient: third line, or *
    Text     mesto     {this, "MESTO", 30};      ///< place of the payer
    Text     sifpl     {this, "SIFPL", 3};       ///< payment code (F180): 240 pay, 241, 246 deductions, 221 supplier, 253, 254
    Text     valuta    {this, "VALUTA", 3};      ///< currency code, 941 or blank
    Number   iznos     {this, "IZNOS", 16, 2};   ///< amount (mask 999,999,999.99)
    Text     tr1       {this, "TR1", 46};        ///< payer's bank account, as its source holds it
    Text     tr2       {this, "TR2", 46};        ///< recipient's bank account, as its source holds it
    Text     model1    {this, "MODEL1", 2};      ///< model of the reference number, debit side
    Text     pbr1      {this, "PBR1", 45};       ///< reference number, debit side (entry 22)
    Text     model2    {this, "MODEL2", 2};      ///< model of the reference number, credit side
    Text     pbr2      {this, "PBR2", 45};       ///< reference number, credit side (entry 22; BOP_PBR2 has 45)
    Text     banka     {this, "BANKA", 3};       ///< bank code of TR2, set when saved from the list; blank in generated orders
    Text     sifra     {this, "SIFRA", 7};       ///< supplier order: finance partner code; generated one: its kind (virmani/dugovanja.h)
    Text     kome      {this, "KOME", 46};       ///< generated order: whom it pays; a bank's code for those on its list
    Number   ukupno    {this, "UKUPNO", 16, 2};  ///< generated order: all that it is for, gone or not; entered one: what has gone
    Text     konto     {this, "KONTO", 6};       ///< budget economic account, e.g. 411111
    Text     konto1    {this, "KONTO1", 6};      ///< budget liability account, e.g. 231111
    Text     jbkjs     {this, "JBKJS", 5};       ///< the firm's budget-user number
    Text     izvor     {this, "IZVOR", 2};       ///< source of financing, e.g. 01
    Text     funkcija  {this, "FUNKCIJA", 3};    ///< functional classification, e.g. 820
    Text     program   {this, "PROGRAM", 4};     ///< budget programme, e.g. 1202
    Text     projekat  {this, "PROJEKAT", 4};    ///< budget project or activity, e.g. 0010
    Text     batch_id  {this, "BATCH_ID", 6};    ///< six digits, zeros in front
    Date     datsys    {this, "DATSYS"};         ///< when the order was made
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      virmani   {this, "VIRMANI", ok, godina, mesec, brdok};
};

/// What has gone to banks and to the treasury: a list of facts, to which rows are added and in which none is ever changed.
/// What goes a second time is first taken back, by negative amounts. Rows without a month say since when this is known
/// (installation/pamcenje_placanja.h). Runs that are older leave what they had then (virmani/stanje_pre_pamcenja.h), and
/// deleted ones when they were opened (obracuni/nalozi_obracuna.h).
struct PLACANJA : Table<PLACANJA> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< firm that pays
    Number   godina    {this, "GODINA", 4};      ///< year of the run; 0 = an order that was entered
    Text     mesec     {this, "MESEC", 2};       ///< month 01..12
    Number   brdok     {this, "BRDOK", 2};       ///< run number; 0 = owners' decisions, paid once a month, and other incomes
    Text     nalog     {this, "NALOG", 7};       ///< kind of the debt (virmani/dugovanja.h)
    Text     kome      {this, "KOME", 46};       ///< worker, deduction, number of a return, or part of a decision
    Text     racun     {this, "RACUN", 46};      ///< his account; of a tax through the treasury, its liability account
    Number   iznos     {this, "IZNOS", 16, 2};   ///< amount
    Text     fajl      {this, "FAJL", 254};      ///< file for the bank or the treasury; blank = the user says that it was paid
    DateTime dat_new   {this, "DAT_NEW"};        ///< when it went
    Text     user_new  {this, "USER_NEW", 10};   ///< who sent it
    Tag      placanja  {this, "PLACANJA", ok, godina, mesec, brdok, nalog};
};

/// Payment codes of payment orders.
struct F180 : Table<F180> {
    static constexpr const char* group = "OPSTI";
    Text     sifpl {this, "SIFPL", 3};   ///< payment code, three digits
    Text     opis  {this, "OPIS", 254};  ///< description (picker asks for 350 wide)
    Tag      f180  {this, "F180", sifpl};
};
