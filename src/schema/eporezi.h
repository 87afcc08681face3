// Withholding-tax returns: headers and lines.
#pragma once
#include "platform/tables/table.h"

/// Withholding-tax return (PP-PD) headers with payment data.
struct PPPPD10 : Table<PPPPD10> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};             ///< Firm code
    Number   brojpu     {this, "BROJPU", 5};         ///< counts from 1 in each firm
    Number   godina     {this, "GODINA", 4};
    Text     mesec      {this, "MESEC", 2};          ///< Month 01..12
    Number   brdok      {this, "BRDOK", 2};          ///< 0 without a run
    Text     dok        {this, "DOK", 1};            ///< Kind of run
    Text     ovp        {this, "OVP", 3};            ///< blank for salaries
    Text     vprijave   {this, "VPRIJAVE", 1};       ///< 1.1: 1 general, 2 official duty, 3 self-reporting, 4 audit finding, 5 court decision
    Text     period_mm  {this, "PERIOD_MM", 2};      ///< 1.2 month of the accounting period
    Text     period_god {this, "PERIOD_GOD", 4};     ///< 1.2 year of the accounting period
    Text     period_k   {this, "PERIOD_K", 1};       ///< 1.2a K = final salary payout, else blank
    Date     dat_npo    {this, "DAT_NPO"};           ///< 1.3 date the tax obligation arose; may be empty
    Date     dat_pla    {this, "DAT_PLA"};           ///< 1.4 payment date of the income; required before export
    Text     izm_vrsta  {this, "IZM_VRSTA", 1};      ///< 1.5 amendment: 1 amendment, 2 audit finding, 3 court order; blank first return
    Text     izm_id     {this, "IZM_ID", 20};        ///< 1.5a identifier of the return being amended
    Text     brresenja  {this, "BRRESENJA", 20};     ///< 1.6 number of the audit or court decision
    Text     osnov      {this, "OSNOV", 1};          ///< 1.6a: 1 first appeal, 2 second, 3 court
    Number   nosnovica  {this, "NOSNOVICA", 5};      ///< 1.7 number of recipients on the lowest contribution base
    Text     tipfirme   {this, "TIPFIRME", 1};       ///< 2.1: 1 legal person, 2 budget, 3 foreign office, 4 entrepreneur, 5 natural, 6 army, 7 farm
    Text     pib        {this, "PIB", 13};           ///< 2.2 payer's tax number (9) or personal number (13)
    Number   brzap      {this, "BRZAP", 5};          ///< 2.3; only for final payouts
    Text     matbroj    {this, "MATBROJ", 13};       ///< 2.5 payer's registration number, 8 or 13 digits
    Text     naziv      {this, "NAZIV", 60};         ///< 2.6 name of the payer
    Text     sediste    {this, "SEDISTE", 30};       ///< 2.7 municipality code of the seat, three digits
    Text     telefon    {this, "TELEFON", 30};       ///< 2.8 contact telephone
    Text     adresa     {this, "ADRESA", 60};        ///< 2.9 street and number of the seat
    Text     email      {this, "EMAIL", 60};         ///< 2.10 contact e-mail
    Text     jmbg_podn  {this, "JMBG_PODN", 13};     ///< JMBG of who files it
    Text     opis       {this, "OPIS", 50};          ///< Description of the return
    Number   fondsati   {this, "FONDSATI", 7, 2};    ///< Hours fund of the header; never read or written
    YesNo    status     {this, "STATUS"};            ///< Closed (exported or posted)
    Text     oznaka_pu  {this, "OZNAKA_PU", 20};     ///< Identifier the tax portal gave the filed return
    Number   akbruto    {this, "AKBRUTO", 16, 2};    ///< Total of the lines' BRUTO
    Number   akosnpor   {this, "AKOSNPOR", 16, 2};   ///< Total of the lines' OSNPOR
    Number   akporez    {this, "AKPOREZ", 16, 2};    ///< Total of the lines' POREZ
    Number   akosndop   {this, "AKOSNDOP", 16, 2};   ///< Total of the lines' OSNDOP
    Number   akpio      {this, "AKPIO", 16, 2};      ///< Total of the lines' PIO
    Number   akzdr      {this, "AKZDR", 16, 2};      ///< Total of the lines' ZDRAVSTVO
    Number   aknzp      {this, "AKNZP", 16, 2};      ///< Total of the lines' NEZAP
    Number   akben      {this, "AKBEN", 16, 2};      ///< Total of the lines' BENEPIO
    Text     bop_svrha  {this, "BOP_SVRHA", 45};     ///< Payment data: purpose of payment
    Text     bop_prima  {this, "BOP_PRIMA", 45};     ///< Payment data: recipient (a fixed text)
    Text     bop_tr2    {this, "BOP_TR2", 45};       ///< Payment data: recipient account, digits only
    Text     bop_model2 {this, "BOP_MODEL2", 2};     ///< Payment data: reference model
    Text     bop_pbr2   {this, "BOP_PBR2", 45};      ///< Payment data: reference number
    Date     bop_datpla {this, "BOP_DATPLA"};        ///< Payment data: payment date
    Text     bop_sifpl  {this, "BOP_SIFPL", 3};      ///< Payment data: payment code
    Text     bop_valuta {this, "BOP_VALUTA", 3};     ///< Payment data: currency code
    Number   bop_iznos  {this, "BOP_IZNOS", 16, 2};  ///< Payment data: amount to pay
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};           ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};      ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when its run or income was deleted: a filed return stays
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      ppppd10    {this, "PPPPD10", ok, brojpu};
    Tag      ppppd12    {this, "PPPPD12", ok, godina, mesec, brdok};
    Tag      ppppd13    {this, "PPPPD13", ok, ovp, godina, mesec, brdok};
};

/// The portal has given the return an identifier or payment data.
inline bool isFiled(const PPPPD10& header)
{
    return !header.oznaka_pu.isEmpty() || !header.bop_prima.isEmpty();
}

/// Withholding-tax return lines, one per recipient and payment code.
struct PPPPD20 : Table<PPPPD20> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};             ///< Firm code
    Number   brojpu    {this, "BROJPU", 5};
    Number   godina    {this, "GODINA", 4};
    Text     mesec     {this, "MESEC", 2};          ///< Month 01..12
    Text     dok       {this, "DOK", 1};            ///< Kind of run; blank for most other incomes
    Number   brdok     {this, "BRDOK", 2};          ///< Run number; 0 for most other incomes
    Text     sifra     {this, "SIFRA", 7};          ///< Worker code, or code of the person outside employment
    Number   rbr       {this, "RBR", 5};            ///< 3.1 line number within the return
    Text     vi        {this, "VI", 1};             ///< 3.2 identifier: 1 personal number, 2 refugee card, 3 passport, 4 special mark, 9 other
    Text     id        {this, "ID", 13};            ///< 3.3 recipient identifier
    Text     prezime   {this, "PREZIME", 30};       ///< 3.4 surname
    Text     ime       {this, "IME", 30};           ///< 3.4a first name
    Text     vprim     {this, "VPRIM", 2};          ///< Kind of recipient (KAD650)
    Text     katalog   {this, "KATALOG", 1};        ///< Catalogue of payment codes (1)
    Text     ovp       {this, "OVP", 3};            ///< Income type (KAD620)
    Text     ola       {this, "OLA", 2};            ///< Tax relief code (KAD630)
    Text     ben       {this, "BEN", 1};            ///< Enhanced-service mark (KAD640)
    Text     ops       {this, "OPS", 3};            ///< 3.5 municipality of residence
    Number   brdana    {this, "BRDANA", 3};         ///< 3.7 calendar days; not negative
    Number   sati      {this, "SATI", 7, 2};        ///< 3.8 effective hours; not negative
    Number   fondsati  {this, "FONDSATI", 7, 2};    ///< 3.8a monthly hours fund; -1 = paid for a period wholly without hours
    Number   bruto     {this, "BRUTO", 16, 2};      ///< 3.9 gross income
    Number   osnpor    {this, "OSNPOR", 16, 2};     ///< 3.10 tax base
    Number   porez     {this, "POREZ", 16, 2};      ///< 3.11 tax
    Number   osndop    {this, "OSNDOP", 16, 2};     ///< 3.12 contribution base
    Number   pio       {this, "PIO", 16, 2};        ///< 3.13 pension contribution
    Number   zdravstvo {this, "ZDRAVSTVO", 16, 2};  ///< 3.14 health contribution
    Number   nezap     {this, "NEZAP", 16, 2};      ///< 3.15 unemployment contribution
    Number   benepio   {this, "BENEPIO", 16, 2};    ///< 3.16 contribution for enhanced service
    Number   mfp1      {this, "MFP1", 16, 2};       ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Number   mfp2      {this, "MFP2", 16, 2};       ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Number   mfp3      {this, "MFP3", 16, 2};       ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Number   mfp4      {this, "MFP4", 16, 2};       ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Number   mfp5      {this, "MFP5", 16, 2};       ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Number   mfp6      {this, "MFP6", 16, 2};       ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Number   mfp7      {this, "MFP7", 16, 2};       ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Text     mfp8      {this, "MFP8", 1};           ///< 3.17 multi-purpose mark of the same number: 1 or blank (0 is stored blank)
    Text     mfp9      {this, "MFP9", 1};           ///< 3.17 multi-purpose mark of the same number: 1 or blank (0 is stored blank)
    Text     mfp10     {this, "MFP10", 1};          ///< 3.17 multi-purpose mark of the same number: 1 or blank (0 is stored blank)
    Number   mfp11     {this, "MFP11", 16, 2};      ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Number   mfp12     {this, "MFP12", 16, 2};      ///< 3.17 multi-purpose field of the same number; 0 = not declared
    Text     status    {this, "STATUS", 1};         ///< carried along
    Number   neto      {this, "NETO", 16, 2};       ///< carried along
    DateTime dat_new   {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};      ///< who deleted it
    Tag      ppppd20   {this, "PPPPD20", ok, brojpu};
};

/// Returns for income outside employment: headers.
struct PPPPD110 : Table<PPPPD110> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};             ///< firm code
    Number   brojpu     {this, "BROJPU", 5};         ///< typed by the user
    YesNo    status     {this, "STATUS"};            ///< the return is closed
    Text     opis       {this, "OPIS", 50};          ///< description
    Number   godina     {this, "GODINA", 4};         ///< year of a run; stays 0
    Text     mesec      {this, "MESEC", 2};          ///< month of a run; stays blank
    Number   brdok      {this, "BRDOK", 2};          ///< run number; stays 0
    Text     dok        {this, "DOK", 1};            ///< kind of run; stays blank
    Text     vprijave   {this, "VPRIJAVE", 1};       ///< 1 general, 2 official, 3 self-reported, 4 control, 5 court
    Text     period_mm  {this, "PERIOD_MM", 2};      ///< accounting period, month
    Text     period_god {this, "PERIOD_GOD", 4};     ///< accounting period, year
    Text     period_k   {this, "PERIOD_K", 1};       ///< K final payout, else blank
    Date     dat_npo    {this, "DAT_NPO"};           ///< date the tax liability arose, may be empty
    Date     dat_pla    {this, "DAT_PLA"};           ///< date of payment, may be empty
    Text     izm_vrsta  {this, "IZM_VRSTA", 1};      ///< kind of amendment: blank first, 1 amendment, 2 control, 3 court order
    Text     izm_id     {this, "IZM_ID", 20};        ///< the portal's, when this amends one
    Text     brresenja  {this, "BRRESENJA", 20};     ///< number of the decision
    Text     osnov      {this, "OSNOV", 1};          ///< ground of the correction: 1 first-instance, 2 second-instance appeal, 3 court
    Number   nosnovica  {this, "NOSNOVICA", 5};      ///< number of recipients on the lowest base
    Text     tipfirme   {this, "TIPFIRME", 1};       ///< type of payer 1..7
    Text     pib        {this, "PIB", 13};           ///< payer's tax number or personal number
    Number   brzap      {this, "BRZAP", 5};          ///< employed at the period's end
    Text     jmbg_podn  {this, "JMBG_PODN", 13};     ///< personal number of the filer
    Text     matbroj    {this, "MATBROJ", 13};       ///< payer's registration number
    Text     naziv      {this, "NAZIV", 60};         ///< payer's name
    Text     sediste    {this, "SEDISTE", 30};       ///< seat: three-digit municipality code
    Text     telefon    {this, "TELEFON", 30};       ///< contact phone
    Text     adresa     {this, "ADRESA", 60};        ///< street and number
    Text     email      {this, "EMAIL", 60};         ///< contact e-mail
    Number   akbruto    {this, "AKBRUTO", 16, 2};    ///< total gross of the lines in PPPPD120
    Number   akosnpor   {this, "AKOSNPOR", 16, 2};   ///< total tax base
    Number   akporez    {this, "AKPOREZ", 16, 2};    ///< total tax
    Number   akosndop   {this, "AKOSNDOP", 16, 2};   ///< total contribution base
    Number   akpio      {this, "AKPIO", 16, 2};      ///< total pension contribution
    Number   akzdr      {this, "AKZDR", 16, 2};      ///< total health contribution
    Number   aknzp      {this, "AKNZP", 16, 2};      ///< total unemployment contribution
    Number   akben      {this, "AKBEN", 16, 2};      ///< total pension contribution for enhanced service
    Text     oznaka_pu  {this, "OZNAKA_PU", 20};     ///< identifier of the filed return at the portal, up to 15 digits
    Text     bop_svrha  {this, "BOP_SVRHA", 45};     ///< payment data: purpose
    Text     bop_prima  {this, "BOP_PRIMA", 45};     ///< payment data: recipient, always the tax administration's fixed text
    Text     bop_tr2    {this, "BOP_TR2", 45};       ///< payment data: recipient's account
    Text     bop_model2 {this, "BOP_MODEL2", 2};     ///< payment data: model of the reference number
    Text     bop_pbr2   {this, "BOP_PBR2", 45};      ///< payment data: reference number
    Date     bop_datpla {this, "BOP_DATPLA"};        ///< payment data: payment date
    Text     bop_sifpl  {this, "BOP_SIFPL", 3};      ///< payment data: payment code
    Text     bop_valuta {this, "BOP_VALUTA", 3};     ///< payment data: currency code
    Number   bop_iznos  {this, "BOP_IZNOS", 16, 2};  ///< payment data: amount (mask 999,999,999.99)
    DateTime dat_new    {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};           ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};      ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};      ///< who deleted it
    Tag      ppppd110   {this, "PPPPD110", ok, brojpu};
};

/// Returns for income outside employment: lines.
struct PPPPD120 : Table<PPPPD120> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};             ///< firm code
    Number   brojpu    {this, "BROJPU", 5};         ///< number of the return (PPPPD110)
    Text     sifra     {this, "SIFRA", 7};          ///< worker code (KAD120)
    Number   godina    {this, "GODINA", 4};         ///< year, copied from the header (empty there)
    Text     mesec     {this, "MESEC", 2};          ///< month, copied from the header (empty there)
    Text     dok       {this, "DOK", 1};            ///< kind of run, copied from the header (empty there)
    Number   brdok     {this, "BRDOK", 2};          ///< run number; not filled
    Number   rbr       {this, "RBR", 5};            ///< ordinal number of the line; not filled by the screens, needed by the XML
    Text     vi        {this, "VI", 1};             ///< kind of identification: 1 JMBG 2 refugee 3 passport 4 special mark 9 other
    Text     id        {this, "ID", 13};            ///< identification number of the recipient
    Text     prezime   {this, "PREZIME", 30};       ///< surname
    Text     ime       {this, "IME", 30};           ///< first name
    Text     vprim     {this, "VPRIM", 2};          ///< kind of recipient (KAD650), two digits as typed
    Text     katalog   {this, "KATALOG", 1};        ///< payment catalogue, 1
    Text     ovp       {this, "OVP", 3};            ///< digits 1 to 3 of `sifplac`
    Text     ola       {this, "OLA", 2};            ///< digits 4 and 5
    Text     ben       {this, "BEN", 1};            ///< digit 6
    Text     ops       {this, "OPS", 3};            ///< municipality of residence (KAD250)
    Number   brdana    {this, "BRDANA", 3};         ///< calendar days
    Number   sati      {this, "SATI", 7, 2};        ///< effective hours
    Number   fondsati  {this, "FONDSATI", 7, 2};    ///< may be -1
    Number   bruto     {this, "BRUTO", 16, 2};      ///< gross income (9 integer digits shown)
    Number   osnpor    {this, "OSNPOR", 16, 2};     ///< tax base
    Number   porez     {this, "POREZ", 16, 2};      ///< tax
    Number   osndop    {this, "OSNDOP", 16, 2};     ///< contribution base
    Number   pio       {this, "PIO", 16, 2};        ///< pension contribution
    Number   zdravstvo {this, "ZDRAVSTVO", 16, 2};  ///< health contribution
    Number   nezap     {this, "NEZAP", 16, 2};      ///< unemployment contribution
    Number   benepio   {this, "BENEPIO", 16, 2};    ///< pension contribution for enhanced service
    Number   mfp1      {this, "MFP1", 16, 2};       ///< declared MFP value 1
    Number   mfp2      {this, "MFP2", 16, 2};       ///< declared MFP value 2
    Number   mfp3      {this, "MFP3", 16, 2};       ///< declared MFP value 3
    Number   mfp4      {this, "MFP4", 16, 2};       ///< declared MFP value 4
    Number   mfp5      {this, "MFP5", 16, 2};       ///< declared MFP value 5
    Number   mfp6      {this, "MFP6", 16, 2};       ///< declared MFP value 6
    Number   mfp7      {this, "MFP7", 16, 2};       ///< declared MFP value 7
    Text     mfp8      {this, "MFP8", 1};           ///< declared MFP mark 8, 1 or blank
    Text     mfp9      {this, "MFP9", 1};           ///< declared MFP mark 9, 1 or blank
    Text     mfp10     {this, "MFP10", 1};          ///< declared MFP mark 10, 1 or blank; 1 = row shown in blue
    Number   mfp11     {this, "MFP11", 16, 2};      ///< declared MFP value 11
    Number   mfp12     {this, "MFP12", 16, 2};      ///< declared MFP value 12
    Text     status    {this, "STATUS", 1};         ///< carried, no screen shows or changes it
    Number   neto      {this, "NETO", 16, 2};       ///< carried, no screen shows or changes it
    DateTime dat_new   {this, "DAT_NEW"};           ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};      ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};          ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};     ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};           ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};      ///< who deleted it
    Tag      ppppd120  {this, "PPPPD120", ok, brojpu};
};
