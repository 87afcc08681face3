// Payroll runs: the run, its worker lines, earnings, taxes and contributions, deductions and payouts.
#pragma once
#include "platform/tables/table.h"

/// Payroll run headers with their copy of the calculation parameters.
struct LD200 : Table<LD200> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< Firm code (run key)
    Number   godina     {this, "GODINA", 4};          ///< Year (run key)
    Text     mesec      {this, "MESEC", 2};           ///< Month 01..12 (run key)
    Number   brdok      {this, "BRDOK", 2};           ///< Run number within firm, year and month (run key)
    Text     dok        {this, "DOK", 1};             ///< Kind: K or blank final, A advance; stored only: B sick leave, P maternity, I invalids
    YesNo    fond       {this, "FOND"};               ///< the fund pays it
    Text     bezisplate {this, "BEZISPLATE", 1};      ///< D = final run without payout, blank otherwise
    Date     datdok     {this, "DATDOK"};             ///< Payout date
    Date     dat_nast   {this, "DAT_NAST"};           ///< Day the run was created; selects the rates and the averaging rule (01.08.2014)
    Text     naziv      {this, "NAZIV", 30};          ///< for the head of reports
    Memo     napomena   {this, "NAPOMENA"};           ///< Free note, edited in place in the run list
    Number   mog_sati   {this, "MOG_SATI", 6, 2};     ///< Hours fund of the month; shown, never filled
    Number   br_rad_dan {this, "BR_RAD_DAN", 3};      ///< Working days of the month; shown, never filled
    Number   top_dan    {this, "TOP_DAN", 16, 2};     ///< gross, for a day worked
    Number   reg        {this, "REG", 16, 2};         ///< Holiday bonus, gross
    Number   nmz        {this, "NMZ", 16, 2};         ///< lowest net per hour; 0: none
    Number   dop_donji  {this, "DOP_DONJI", 16, 2};   ///< of contributions, a month
    Number   dop_gornji {this, "DOP_GORNJI", 16, 2};  ///< of contributions, a month
    Number   por_oslob  {this, "POR_OSLOB", 16, 2};   ///< untaxed in a full month
    Number   dod_pio_gr {this, "DOD_PIO_GR", 16, 2};  ///< untaxed up to this amount
    Number   proc_mr    {this, "PROC_MR", 7, 2};      ///< Percentage per year of service
    YesNo    mr_osn     {this, "MR_OSN"};             ///< the increase for service counts compensations too
    Number   tip_mr     {this, "TIP_MR", 1};          ///< Years of service: 1 whole working life, 2 only in the firm
    Number   vrboda     {this, "VRBODA", 11, 4};      ///< Value of one coefficient point
    Number   deoplate   {this, "DEOPLATE", 3};        ///< Part of the pay paid, 0..100 % (new run: 100)
    Text     katalog    {this, "KATALOG", 1};         ///< Catalogue of payment codes (1); runs with a blank one are not listed
    Number   prc_nocni  {this, "PRC_NOCNI", 7, 2};    ///< Increase for night work in %
    Number   prc_praz   {this, "PRC_PRAZ", 7, 2};     ///< %
    Number   prc_preko  {this, "PRC_PREKO", 7, 2};    ///< Increase for overtime in %
    Text     no         {this, "NO", 1};              ///< Pay method of the run; read by the worker line form, written by nothing
    YesNo    status     {this, "STATUS"};             ///< Run closed
    Text     zabrana    {this, "ZABRANA", 1};         ///< Non-blank forbids changing and recalculating; set by nothing
    Number   brojpu     {this, "BROJPU", 5};          ///< Number of the last withholding-tax return formed from the run
    Text     vd         {this, "VD", 3};              ///< Finance journal group the run was posted with
    Number   nalog      {this, "NALOG", 6};           ///< Finance journal number the run was posted with; 0 = not posted
    Number   neto       {this, "NETO", 16, 2};        ///< Run total: net
    Number   bruto2     {this, "BRUTO2", 16, 2};      ///< Run total: gross with employer contributions
    Number   uk_zarada  {this, "UK_ZARADA", 16, 2};   ///< Run total: gross
    Number   z_por      {this, "Z_POR", 16, 2};       ///< Run total: employee tax
    Number   z_dop      {this, "Z_DOP", 16, 2};       ///< Run total: employee contributions
    Number   p_dop      {this, "P_DOP", 16, 2};       ///< Run total: employer contributions
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      ld200      {this, "LD200", ok, godina, mesec, brdok};

    bool hasPayout() const { return !(bezisplate == "D"); }
    bool isAdvance() const { return dok == "A"; }
    bool isFinal() const { return hasPayout() && !isAdvance() && !fond; } ///< pays what the month still owes
};

/// Worker lines of a run: hours, rates, earnings, bases, results.
struct LD210 : Table<LD210> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< Firm code (run key)
    Number   godina     {this, "GODINA", 4};          ///< Year (run key)
    Text     mesec      {this, "MESEC", 2};           ///< Month 01..12 (run key)
    Number   brdok      {this, "BRDOK", 2};           ///< Run number within firm, year and month (run key)
    Text     sifra      {this, "SIFRA", 7};           ///< Worker code
    Text     dok        {this, "DOK", 1};             ///< Kind of the run
    Text     sector     {this, "SECTOR", 3};          ///< Sector of the worker for this run
    Text     cc         {this, "CC", 6};              ///< Cost centre of the worker for this run
    Text     ops        {this, "OPS", 3};             ///< as it was then
    Number   benefic    {this, "BENEFIC", 2};         ///< months that 12 count for
    Text     vlasnik    {this, "VLASNIK", 1};         ///< D = the person is an owner
    Text     vprim      {this, "VPRIM", 2};           ///< Kind of recipient; 09, 10, 11, 13 = pensioner
    Text     katalog    {this, "KATALOG", 1};         ///< Catalogue of payment codes
    Text     ovp        {this, "OVP", 3};             ///< Income type, characters 1-3 of SIFPLAC
    Text     ola        {this, "OLA", 2};             ///< Tax relief, characters 4-5 of SIFPLAC
    Text     ben        {this, "BEN", 1};             ///< Enhanced-service mark, character 6 of SIFPLAC
    Text     sifplac    {this, "SIFPLAC", 6};         ///< Payment code = OVP+OLA+BEN; 109000 in a run without payout
    Text     vpd        {this, "VPD", 3};             ///< his tax category
    Number   rv         {this, "RV", 1};              ///< Working-time schedule 1, 2 or 3
    Text     no         {this, "NO", 1};              ///< Pay method 1..6
    Number   koef       {this, "KOEF", 12, 5};        ///< Coefficient (pay methods 1 and 4); mask 99.99, but may hold UG_ZARADA / VRBODA
    Number   penz_zdr   {this, "PENZ_ZDR", 1};        ///< Pensioner's health option: 0 none, 1 through the pay, 2 through the pension
    YesNo    skraceno   {this, "SKRACENO"};           ///< Reduced working hours
    Number   grdopskr   {this, "GRDOPSKR", 1};        ///< Floor for reduced hours: 1 proportional to hours, 2 full amount
    Number   proc_rsati {this, "PROC_RSATI", 7, 2};   ///< Percentage of full time
    YesNo    nemaregres {this, "NEMAREGRES"};         ///< No holiday bonus
    Number   dod_pio    {this, "DOD_PIO", 16, 2};     ///< Additional pension insurance at the worker's expense (final runs only)
    Number   prevoz     {this, "PREVOZ", 16, 2};      ///< paid with the wage
    Date     dan_prvi   {this, "DAN_PRVI"};           ///< First day of work in the month
    Date     dan_posl   {this, "DAN_POSL"};
    Number   dan_broj   {this, "DAN_BROJ", 2};        ///< Days in that period
    Number   brdana     {this, "BRDANA", 3};          ///< Of these, the days that compensations leave for work
    Number   mog_sati   {this, "MOG_SATI", 6, 2};     ///< hours of his schedule; in keys STR(,6,2)
    Number   cas_rada   {this, "CAS_RADA", 7, 2};     ///< Hours of regular work
    Number   h_go       {this, "H_GO", 7, 2};         ///< Hours of annual leave
    Number   h_praznik0 {this, "H_PRAZNIK0", 7, 2};   ///< Hours of holidays not worked
    Number   h_praznik  {this, "H_PRAZNIK", 7, 2};    ///< Hours of work on holidays
    Number   h_placeno  {this, "H_PLACENO", 7, 2};    ///< Hours of paid leave
    Number   h_preko    {this, "H_PREKO", 7, 2};      ///< Hours of overtime
    Number   h_nocni    {this, "H_NOCNI", 7, 2};      ///< Hours of night work
    Number   cas_nak_p  {this, "CAS_NAK_P", 7, 2};    ///< paid by the employer
    Number   cas_nak_d  {this, "CAS_NAK_D", 7, 2};    ///< Compensation hours of other payers
    Number   cas_uk     {this, "CAS_UK", 7, 2};       ///< Total hours
    Number   sati       {this, "SATI", 7, 2};         ///< without compensations
    Number   prc_sati   {this, "PRC_SATI", 7, 2};     ///< % of all his hours
    Number   br_dan_to  {this, "BR_DAN_TO", 3};       ///< Days with meal allowance
    Number   satnica    {this, "SATNICA", 14, 4};     ///< Gross per hour
    Number   satnica3m  {this, "SATNICA3M", 14, 4};   ///< gross, from earlier months
    Number   ug_zarada  {this, "UG_ZARADA", 16, 2};   ///< Monthly pay by contract
    Number   godmr      {this, "GODMR", 2};           ///< counted for the increase
    Number   proc_ucin  {this, "PROC_UCIN", 7, 2};    ///< Performance in %
    Number   bonus      {this, "BONUS", 16, 2};       ///< Gross bonus
    Number   bonus2     {this, "BONUS2", 16, 2};      ///< Second gross bonus
    Text     opisbonus2 {this, "OPISBONUS2", 20};     ///< Text of the second bonus
    Date     datdok     {this, "DATDOK"};             ///< the run's; only cards fill it
    Number   izn_go     {this, "IZN_GO", 18, 2};      ///< Pay for annual leave
    Number   izn_praz0  {this, "IZN_PRAZ0", 18, 2};   ///< Pay for holidays not worked
    Number   izn_plac   {this, "IZN_PLAC", 18, 2};    ///< Pay for paid leave
    Number   izn_praz   {this, "IZN_PRAZ", 18, 2};    ///< Pay for work on holidays
    Number   izn_preko  {this, "IZN_PREKO", 18, 2};   ///< Pay for overtime
    Number   uv_praz    {this, "UV_PRAZ", 18, 2};     ///< Increase for work on holidays
    Number   uv_preko   {this, "UV_PREKO", 18, 2};    ///< Increase for overtime
    Number   uv_nocni   {this, "UV_NOCNI", 18, 2};    ///< Increase for night work
    Number   uvecanje   {this, "UVECANJE", 18, 2};    ///< Sum of the increases
    Number   osn_zarada {this, "OSN_ZARADA", 16, 2};  ///< Base pay
    Number   rad_ucinak {this, "RAD_UCINAK", 18, 2};  ///< Performance part
    Number   minrad     {this, "MINRAD", 18, 2};      ///< Years-of-service increase
    Number   zarada_rad {this, "ZARADA_RAD", 18, 2};  ///< Pay for work
    Number   korekcija  {this, "KOREKCIJA", 16, 2};   ///< Gross correction (legal form 02); shown read-only, may be negative
    Number   dp_topli   {this, "DP_TOPLI", 18, 2};    ///< Meal allowance
    Number   dp_regres  {this, "DP_REGRES", 18, 2};   ///< Holiday bonus
    Number   zarada_zap {this, "ZARADA_ZAP", 18, 2};  ///< Pay of the worker
    Number   naknade    {this, "NAKNADE", 18, 2};     ///< Compensations
    Number   uk_zarada  {this, "UK_ZARADA", 18, 2};   ///< Gross
    Number   por_oslob  {this, "POR_OSLOB", 16, 2};   ///< the month's, by hours
    Number   por_os_pre {this, "POR_OS_PRE", 16, 2};  ///< used up before this payout
    Number   por_osl    {this, "POR_OSL", 16, 2};     ///< Relief used in this payout
    Number   osn_por    {this, "OSN_POR", 16, 2};     ///< Tax base of the worker
    Number   osn_dop    {this, "OSN_DOP", 16, 2};     ///< Contribution base of the worker
    Number   vp_bruto   {this, "VP_BRUTO", 16, 2};    ///< Gross of the line's own payment code
    Number   vp_pos     {this, "VP_POS", 16, 2};      ///< Tax relief of the line
    Number   vp_pos_pre {this, "VP_POS_PRE", 16, 2};  ///< Tax relief of the line in earlier payouts of the month
    Number   vp_osn_por {this, "VP_OSN_POR", 16, 2};  ///< Tax base of the line
    Number   vp_osn_dop {this, "VP_OSN_DOP", 16, 2};  ///< Contribution base of the line
    Number   vp_koefben {this, "VP_KOEFBEN", 7, 2};   ///< Benefit-service rate in %: 3.7, 5.5, 7.3, 11.00 by BEN 1..4, else 0
    Number   vp_benepio {this, "VP_BENEPIO", 16, 2};  ///< Benefit-service contribution of the line
    Number   vp_ben_pre {this, "VP_BEN_PRE", 16, 2};  ///< The same of earlier payouts of the month
    Number   benepio    {this, "BENEPIO", 16, 2};     ///< Benefit-service contribution of this payout (VP_BENEPIO - VP_BEN_PRE)
    Number   p_dop_bene {this, "P_DOP_BENE", 18, 2};  ///< Benefit-service contribution of all lines of the worker
    Number   koef_bene  {this, "KOEF_BENE", 7, 2};    ///< not used
    Number   z_por      {this, "Z_POR", 18, 2};       ///< Employee tax
    Number   z_dop      {this, "Z_DOP", 18, 2};       ///< Employee contributions
    Number   p_dop      {this, "P_DOP", 18, 2};       ///< Employer contributions
    Number   z_por_pr   {this, "Z_POR_PR", 7, 2};     ///< Sum of the tax rates of his category
    Number   z_dop_pr   {this, "Z_DOP_PR", 7, 2};     ///< Sum of its employee contribution rates
    Number   p_dop_pr   {this, "P_DOP_PR", 7, 2};     ///< Sum of its employer contribution rates
    Number   bruto2     {this, "BRUTO2", 18, 2};      ///< Gross with employer contributions
    Number   neto       {this, "NETO", 18, 2};        ///< Net
    Number   akontacija {this, "AKONTACIJA", 16, 2};  ///< net already paid this month
    Number   obustave   {this, "OBUSTAVE", 16, 2};    ///< Deductions
    Number   isplata_tr {this, "ISPLATA_TR", 16, 2};  ///< Paid to bank accounts in this payout
    Number   donjidop   {this, "DONJIDOP", 1};        ///< 1: a base was raised
    Number   br_ld220   {this, "BR_LD220", 2};        ///< Number of compensation lines
    Number   pu_bruto   {this, "PU_BRUTO", 16, 2};    ///< This payout for the return: gross
    Number   pu_osnpor  {this, "PU_OSNPOR", 16, 2};   ///< This payout for the return: tax base
    Number   pu_osndop  {this, "PU_OSNDOP", 16, 2};   ///< This payout for the return: contribution base
    Number   pu_porez   {this, "PU_POREZ", 16, 2};    ///< This payout for the return: tax
    Number   pio        {this, "PIO", 16, 2};         ///< This payout: pension contribution (codes 02 + 05)
    Number   zdravstvo  {this, "ZDRAVSTVO", 16, 2};   ///< This payout: health contribution (03 + 06)
    Number   nezap      {this, "NEZAP", 16, 2};       ///< This payout: unemployment contribution (04 + 07)
    Number   mfp1       {this, "MFP1", 16, 2};        ///< relief used up before, this code
    Number   mfp2       {this, "MFP2", 16, 2};        ///< base of contributions before, this code
    Number   mfp3       {this, "MFP3", 16, 2};        ///< % of full time; 0: full
    Number   mfp4       {this, "MFP4", 16, 2};        ///< gross paid before, this code
    Number   mfp5       {this, "MFP5", 16, 2};        ///< Written by nothing
    Number   mfp6       {this, "MFP6", 16, 2};        ///< his own additional pension insurance
    Number   mfp7       {this, "MFP7", 16, 2};        ///< Written by nothing
    Text     mfp8       {this, "MFP8", 1};            ///< 1: part-timer with the full floor
    Text     mfp9       {this, "MFP9", 1};            ///< 1 = contribution base cut to the ceiling, else blank
    Text     mfp10      {this, "MFP10", 1};           ///< 1: he has several codes
    Number   mfp11      {this, "MFP11", 16, 2};       ///< relief used up before, all codes
    Number   mfp12      {this, "MFP12", 16, 2};       ///< base of contributions before, all codes
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      ld210      {this, "LD210", ok, godina, mesec, brdok, sifra};
    Tag      ld211      {this, "LD211", ok, sifra, godina, mesec, brdok};
    Tag      ld212      {this, "LD212", ok, godina, mesec, brdok, mog_sati, sifra};
};

/// Compensation and extra-payment lines of a worker in a run.
struct LD220 : Table<LD220> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< Firm code (run key)
    Number   godina     {this, "GODINA", 4};          ///< Year (run key)
    Text     mesec      {this, "MESEC", 2};           ///< Month 01..12 (run key)
    Number   brdok      {this, "BRDOK", 2};           ///< Run number within firm, year and month (run key)
    Text     sifra      {this, "SIFRA", 7};           ///< Worker code
    Text     vpl        {this, "VPL", 3};             ///< Kind by KAD260; written by nothing
    Text     dok        {this, "DOK", 1};             ///< not used
    Text     katalog    {this, "KATALOG", 1};         ///< Catalogue of payment codes (from the worker line)
    Text     sifplac    {this, "SIFPLAC", 6};         ///< Payment code = OVP+OLA+BEN
    Text     ovp        {this, "OVP", 3};             ///< Income type
    Text     ola        {this, "OLA", 2};             ///< Tax relief
    Text     ben        {this, "BEN", 1};             ///< Enhanced-service mark
    Text     vpd        {this, "VPD", 3};             ///< Tax category of the payment code (KAD610); blank when the code is missing there
    Text     vprim      {this, "VPRIM", 2};           ///< as in his line
    Number   penz_zdr   {this, "PENZ_ZDR", 1};        ///< Pensioner option, that of the worker line
    Number   sati       {this, "SATI", 7, 2};         ///< Hours paid, 0..999
    Number   brdana     {this, "BRDANA", 3};          ///< Calendar days covered, 0..31
    Number   prc        {this, "PRC", 7, 2};          ///< Percentage of payment; 0 takes the income type's default
    Number   iznos      {this, "IZNOS", 16, 2};       ///< Gross amount; 99999999 when the income type gives no rule
    YesNo    trudnica   {this, "TRUDNICA"};           ///< Pregnancy mark, only for income type 204
    Number   prc_sati   {this, "PRC_SATI", 7, 2};     ///< % of all his hours
    Number   vp_bruto   {this, "VP_BRUTO", 16, 2};    ///< Gross of the line's own payment code
    Number   vp_pos     {this, "VP_POS", 16, 2};      ///< Tax relief of the line
    Number   vp_pos_pre {this, "VP_POS_PRE", 16, 2};  ///< Tax relief of the line in earlier payouts of the month
    Number   vp_osn_por {this, "VP_OSN_POR", 16, 2};  ///< Tax base of the line
    Number   vp_osn_dop {this, "VP_OSN_DOP", 16, 2};  ///< Contribution base of the line
    Number   vp_koefben {this, "VP_KOEFBEN", 7, 2};   ///< Benefit-service rate in %: 3.7, 5.5, 7.3, 11.00 by BEN 1..4, else 0
    Number   vp_benepio {this, "VP_BENEPIO", 16, 2};  ///< Benefit-service contribution of the line
    Number   vp_ben_pre {this, "VP_BEN_PRE", 16, 2};  ///< The same of earlier payouts of the month
    Number   benepio    {this, "BENEPIO", 16, 2};     ///< Benefit-service contribution of this payout (VP_BENEPIO - VP_BEN_PRE)
    Number   pu_bruto   {this, "PU_BRUTO", 16, 2};    ///< This payout for the return: gross
    Number   pu_osnpor  {this, "PU_OSNPOR", 16, 2};   ///< This payout for the return: tax base
    Number   pu_osndop  {this, "PU_OSNDOP", 16, 2};   ///< This payout for the return: contribution base
    Number   pu_porez   {this, "PU_POREZ", 16, 2};    ///< This payout for the return: tax
    Number   pio        {this, "PIO", 16, 2};         ///< This payout: pension contribution (codes 02 + 05)
    Number   zdravstvo  {this, "ZDRAVSTVO", 16, 2};   ///< This payout: health contribution (03 + 06)
    Number   nezap      {this, "NEZAP", 16, 2};       ///< This payout: unemployment contribution (04 + 07)
    Number   mfp1       {this, "MFP1", 16, 2};        ///< relief used up before, this code
    Number   mfp2       {this, "MFP2", 16, 2};        ///< base of contributions before, this code
    Number   mfp3       {this, "MFP3", 16, 2};        ///< % of full time; 0: full
    Number   mfp4       {this, "MFP4", 16, 2};        ///< gross paid before, this code
    Number   mfp5       {this, "MFP5", 16, 2};        ///< Written by nothing
    Number   mfp6       {this, "MFP6", 16, 2};        ///< Additional pension insurance at the worker's expense (0 here)
    Number   mfp7       {this, "MFP7", 16, 2};        ///< Written by nothing
    Text     mfp8       {this, "MFP8", 1};            ///< Blank here (worker line only)
    Text     mfp9       {this, "MFP9", 1};            ///< 1 = contribution base cut to the ceiling, else blank
    Text     mfp10      {this, "MFP10", 1};           ///< 1: he has several codes
    Number   mfp11      {this, "MFP11", 16, 2};       ///< relief used up before, all codes
    Number   mfp12      {this, "MFP12", 16, 2};       ///< base of contributions before, all codes
    Text     ops        {this, "OPS", 3};             ///< municipality
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      ld220      {this, "LD220", ok, godina, mesec, brdok, sifra, vpl};
    Tag      ld221      {this, "LD221", ok, godina, mesec, brdok, vpl};
    Tag      ld222      {this, "LD222", ok, sifra, katalog, sifplac, godina, mesec, brdok};
    Tag      ld223      {this, "LD223", ok, godina, mesec, brdok, sifra, katalog, sifplac};
};

/// Tax and contribution lines of a worker in a run.
struct LD230 : Table<LD230> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< Firm code (run key)
    Number   godina     {this, "GODINA", 4};          ///< Year (run key)
    Text     mesec      {this, "MESEC", 2};           ///< Month 01..12 (run key)
    Number   brdok      {this, "BRDOK", 2};           ///< Run number within firm, year and month (run key)
    Text     sifra      {this, "SIFRA", 7};           ///< Worker code
    Text     katalog    {this, "KATALOG", 1};         ///< Catalogue of the worker line
    Text     sifplac    {this, "SIFPLAC", 6};         ///< Payment code of the line
    Text     sifdop     {this, "SIFDOP", 2};          ///< 01 tax; 02-04 employee pension, health, unemployment; 05-07 the same of the employer
    Text     dok        {this, "DOK", 1};             ///< not used
    Text     vpd        {this, "VPD", 3};             ///< Tax category of the line
    Text     tip        {this, "TIP", 1};             ///< P tax, D contribution
    Text     nateret    {this, "NATERET", 1};         ///< Borne by: Z employee, P employer
    Number   prc        {this, "PRC", 7, 2};          ///< Rate in % after reduction
    Number   prc_subv   {this, "PRC_SUBV", 7, 2};     ///< Subsidised share in %
    Text     status     {this, "STATUS", 1};          ///< Blank = to be paid, N = calculated but not paid
    Number   osnovica   {this, "OSNOVICA", 16, 2};    ///< Base, cumulative for the month
    Number   iznos      {this, "IZNOS", 16, 2};       ///< Amount, cumulative for the month
    Number   subvencija {this, "SUBVENCIJA", 16, 2};  ///< Subsidy, cumulative for the month
    Number   osn_pret   {this, "OSN_PRET", 16, 2};    ///< what earlier payouts of the month had
    Number   iznos_pret {this, "IZNOS_PRET", 16, 2};  ///< what earlier payouts of the month had
    Number   zaplacanje {this, "ZAPLACANJE", 16, 2};  ///< what is still owed
    Text     ops        {this, "OPS", 3};             ///< that gets it
    Tag      ld230      {this, "LD230", ok, godina, mesec, brdok, sifra, katalog, sifplac, sifdop};
};

/// Deduction lines of a worker in a run.
struct LD240 : Table<LD240> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};            ///< Firm code (run key)
    Number   godina    {this, "GODINA", 4};        ///< Year (run key)
    Text     mesec     {this, "MESEC", 2};         ///< Month 01..12 (run key)
    Number   brdok     {this, "BRDOK", 2};         ///< Run number within firm, year and month (run key)
    Text     sifra     {this, "SIFRA", 7};         ///< Worker code
    Text     vob       {this, "VOB", 3};           ///< Kind of deduction: KRE, SIN, SDP, OBF, OBP
    Text     dok       {this, "DOK", 1};           ///< Kind of the run
    Text     kreditor  {this, "KREDITOR", 7};      ///< Creditor code (KRE220)
    Text     partija   {this, "PARTIJA", 22};      ///< Loan or party number
    Text     tr        {this, "TR", 25};           ///< Creditor's account
    Number   iznos     {this, "IZNOS", 16, 2};     ///< Amount deducted in dinars
    Number   iznosval  {this, "IZNOSVAL", 16, 2};  ///< Instalment in the deduction's currency
    Text     valuta    {this, "VALUTA", 3};        ///< Currency; blank for dinars
    Number   kurs      {this, "KURS", 16, 6};      ///< 1 for dinars
    Number   stopa     {this, "STOPA", 7, 2};      ///< % of the net; 0: `iznos` is fixed
    YesNo    smanjeno  {this, "SMANJENO"};         ///< no more was owed
    Text     opis      {this, "OPIS", 50};         ///< Description; typed by hand, blank on formed lines
    DateTime dat_new   {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};     ///< who deleted it
    Tag      ld240     {this, "LD240", ok, godina, mesec, brdok, sifra, vob};
    Tag      ld241     {this, "LD241", ok, sifra, kreditor, partija};
    Tag      ld242     {this, "LD242", ok, godina, mesec, brdok, vob, kreditor, sifra};
    Tag      ld244     {this, "LD244", ok, vob, sifra, kreditor, partija};
};

/// Payouts of a run per worker and bank account.
struct LD250 : Table<LD250> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok      {this, "OK", 2};         ///< Firm code (run key)
    Number   godina  {this, "GODINA", 4};     ///< Year (run key)
    Text     mesec   {this, "MESEC", 2};      ///< Month 01..12 (run key)
    Number   brdok   {this, "BRDOK", 2};      ///< Run number within firm, year and month (run key)
    Text     sifra   {this, "SIFRA", 7};      ///< Worker code
    Text     sifbank {this, "SIFBANK", 3};    ///< Bank code, as in KAD510
    Text     tr      {this, "TR", 25};        ///< Account number, as in KAD510
    Text     dok     {this, "DOK", 1};        ///< not used
    Number   prc     {this, "PRC", 6, 2};     ///< Share of the pay in %
    YesNo    tiptr   {this, "TIPTR"};         ///< Special account, as in KAD510
    Number   iznos   {this, "IZNOS", 16, 2};  ///< Amount paid to the account
    Tag      ld250   {this, "LD250", ok, godina, mesec, brdok, sifra, sifbank, tr};
    Tag      ld251   {this, "LD251", ok, godina, mesec, brdok, sifbank, tr};
};

/// PDF payslips of a run and their mailing.
struct LD290 : Table<LD290> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};           ///< firm code
    Number   godina    {this, "GODINA", 4};       ///< year of the run
    Text     mesec     {this, "MESEC", 2};        ///< month of the run 01 to 12
    Number   brdok     {this, "BRDOK", 2};        ///< run number within the month
    Text     sifra     {this, "SIFRA", 7};        ///< worker code
    Text     email     {this, "EMAIL", 60};       ///< address of the worker when the file was formed or sent
    Text     loklistic {this, "LOKLISTIC", 254};  ///< full path of the PDF file; written, never read
    Text     status    {this, "STATUS", 1};       ///< 2 sent, blank not sent yet
    YesNo    izabrano  {this, "IZABRANO"};        ///< chosen for the next sending
    Memo     opis      {this, "OPIS"};            ///< outcome of the last attempt: answer, Ne postoji PDF listic, or error text
    DateTime datum     {this, "DATUM"};           ///< last tried
    DateTime dat_new   {this, "DAT_NEW"};         ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};    ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};        ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};   ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};         ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};    ///< who deleted it
    Tag      ld290     {this, "LD290", ok, godina, mesec, brdok, sifra};
};

/// Hours card: hours by kind per worker and month.
struct LD300 : Table<LD300> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};          ///< Firm code
    Number   godina    {this, "GODINA", 4};      ///< Business year
    Text     mesec     {this, "MESEC", 2};       ///< Month 01..12
    Text     sifra     {this, "SIFRA", 7};       ///< Worker code
    Number   c_rada    {this, "C_RADA", 3};      ///< Hours of work (the edit form calls this field CAS_RADA)
    Number   mog_sati  {this, "MOG_SATI", 3};    ///< only shown
    Number   c_101     {this, "C_101", 3};       ///< hours paid by the employer
    Number   c_102     {this, "C_102", 3};       ///< hours paid by the employer
    Number   c_103     {this, "C_103", 3};       ///< hours paid by the employer
    Number   c_104     {this, "C_104", 3};       ///< hours paid by the employer
    Number   c_105     {this, "C_105", 3};       ///< hours paid by the employer
    Number   c_106     {this, "C_106", 3};       ///< hours paid by the employer
    Number   prc_101   {this, "PRC_101", 3};     ///< Percentage of pay for the hours of the same number
    Number   prc_102   {this, "PRC_102", 3};     ///< Percentage of pay for the hours of the same number
    Number   prc_103   {this, "PRC_103", 3};     ///< Percentage of pay for the hours of the same number
    Number   prc_104   {this, "PRC_104", 3};     ///< Percentage of pay for the hours of the same number
    Number   prc_105   {this, "PRC_105", 3};     ///< Percentage of pay for the hours of the same number
    Number   prc_106   {this, "PRC_106", 3};     ///< Percentage of pay for the hours of the same number
    Number   c_201     {this, "C_201", 3};       ///< hours paid by the fund
    Number   c_202     {this, "C_202", 3};       ///< hours paid by the fund
    Number   c_203     {this, "C_203", 3};       ///< hours paid by the fund
    Number   prc_201   {this, "PRC_201", 3};     ///< Percentage of pay for the hours of the same number
    Number   prc_202   {this, "PRC_202", 3};     ///< Percentage of pay for the hours of the same number
    Number   prc_203   {this, "PRC_203", 3};     ///< Percentage of pay for the hours of the same number
    Number   c_002     {this, "C_002", 3};       ///< Hours of increased pay: overtime, work on holidays, night work
    Number   c_003     {this, "C_003", 3};       ///< Hours of increased pay: overtime, work on holidays, night work
    Number   c_004     {this, "C_004", 3};       ///< Hours of increased pay: overtime, work on holidays, night work
    Number   prc_002   {this, "PRC_002", 3};     ///< Percentage of the increase for the hours of the same number
    Number   prc_003   {this, "PRC_003", 3};     ///< Percentage of the increase for the hours of the same number
    Number   prc_004   {this, "PRC_004", 3};     ///< Percentage of the increase for the hours of the same number
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      ld300     {this, "LD300", ok, godina, mesec, sifra};
};

/// Budget codes of a budget user, one row per firm.
struct LD800 : Table<LD800> {
    static constexpr const char* group = "MATICNI";
    Text     ok       {this, "OK", 2};        ///< firm code
    Text     funkcija {this, "FUNKCIJA", 3};  ///< of the budget
    Text     program  {this, "PROGRAM", 4};   ///< programme code
    Text     projekat {this, "PROJEKAT", 4};  ///< project code
    Text     izvor    {this, "IZVOR", 2};     ///< source of financing
    Tag      ld800    {this, "LD800", ok};
};

/// Kinds of income for a lookup; opened by no form.
struct LD820 : Table<LD820> {
    static constexpr const char* group = "MATICNI";
    Text     sif     {this, "SIF", 3};      ///< kind of income, the key
    Text     sifplac {this, "SIFPLAC", 6};  ///< payment code
    Text     opis    {this, "OPIS", 100};   ///< description
    Tag      ld820   {this, "LD820", sif};
};

/// Commuting-allowance runs.
struct LD830 : Table<LD830> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< firm code
    Text     ovp        {this, "OVP", 3};             ///< income type of the run (KAD620), from the list's argument
    Number   godina     {this, "GODINA", 4};          ///< year of the run; new run: the firm's business year
    Text     mesec      {this, "MESEC", 2};           ///< month 01..12
    Number   brdok      {this, "BRDOK", 2};           ///< run number within firm, OVP, year and month
    Text     dok        {this, "DOK", 1};             ///< kind of document, always X
    Date     datdok     {this, "DATDOK"};             ///< date of the calculation; payment date of the return
    Number   brdana     {this, "BRDANA", 2};
    Number   neoporeziv {this, "NEOPOREZIV", 16, 2};  ///< untaxed in a full month
    Number   procporez  {this, "PROCPOREZ", 7, 2};    ///< tax rate in %, at most 99.99
    Number   proctrosak {this, "PROCTROSAK", 7, 2};   ///< recognised cost in %; kept, never shown or used
    YesNo    status     {this, "STATUS"};             ///< posted
    Number   brojpu     {this, "BROJPU", 5};          ///< its return; 0: none yet
    Text     vd         {this, "VD", 3};              ///< finance journal group; shown only, filled by nothing
    Number   nalog      {this, "NALOG", 6};           ///< finance journal number; shown only, filled by nothing
    Number   ukzaispl   {this, "UKZAISPL", 16, 2};    ///< total of the lines' ZAISPLATU
    Number   ukiznos    {this, "UKIZNOS", 16, 2};     ///< total of the lines' IZNOS (documented)
    Number   ukneopor   {this, "UKNEOPOR", 16, 2};    ///< total of the lines' NEOPOREZIV
    Number   ukosn      {this, "UKOSN", 16, 2};       ///< total of the lines' OSNOVICA
    Number   ukporez    {this, "UKPOREZ", 16, 2};     ///< total of the lines' POREZ
    DateTime dat_nast   {this, "DAT_NAST"};           ///< when the run was created
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_knj    {this, "DAT_KNJ"};            ///< when the row was posted
    Text     user_knj   {this, "USER_KNJ", 10};       ///< who posted it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      ld830      {this, "LD830", ok, ovp, godina, mesec, brdok};
};

/// Commuting-allowance lines, one per worker and run.
struct LD840 : Table<LD840> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok         {this, "OK", 2};              ///< firm code, from the run
    Text     ovp        {this, "OVP", 3};             ///< income type, from the run
    Number   godina     {this, "GODINA", 4};          ///< year, from the run
    Text     mesec      {this, "MESEC", 2};           ///< month, from the run
    Number   brdok      {this, "BRDOK", 2};           ///< run number, from the run
    Text     sifra      {this, "SIFRA", 7};           ///< worker code (KAD120); one line per worker and run
    Text     dok        {this, "DOK", 1};             ///< kind of document, from the run
    Text     sifrar     {this, "SIFRAR", 3};          ///< route code (TRA110) when the line was made
    Number   brdana     {this, "BRDANA", 2};
    Number   cena       {this, "CENA", 16, 2};        ///< price per day
    Number   zaisplatu  {this, "ZAISPLATU", 16, 2};   ///< amount to pay (days x price, whole number)
    Number   iznos      {this, "IZNOS", 16, 2};       ///< documented cost
    Number   neoporeziv {this, "NEOPOREZIV", 16, 2};  ///< untaxed part
    Number   osnovica   {this, "OSNOVICA", 16, 2};    ///< taxed amount
    Number   porez      {this, "POREZ", 16, 2};       ///< tax
    DateTime dat_new    {this, "DAT_NEW"};            ///< when the row was created
    Text     user_new   {this, "USER_NEW", 10};       ///< who created it
    DateTime dat_edit   {this, "DAT_EDIT"};           ///< last changed
    Text     user_edit  {this, "USER_EDIT", 10};      ///< who last changed it
    DateTime dat_del    {this, "DAT_DEL"};            ///< when the row was deleted
    Text     user_del   {this, "USER_DEL", 10};       ///< who deleted it
    Tag      ld840      {this, "LD840", ok, ovp, godina, mesec, brdok, sifra};
};

/// The incomes that workers get beside their pay.
struct LD850 : Table<LD850> {
    static constexpr const char* group = "MATICNI";
    Text     ok        {this, "OK", 2};          ///< firm code
    Text     ovp       {this, "OVP", 3};         ///< income type (KAD620); the kind chosen in the list, 110 at opening
    Text     sifra     {this, "SIFRA", 7};       ///< worker code (KAD120)
    Date     datdok    {this, "DATDOK"};         ///< date of the contract
    Text     ugovor    {this, "UGOVOR", 30};     ///< contract number
    Number   iznos     {this, "IZNOS", 16, 2};   ///< amount of the contract (mask 999,999,999.99)
    Number   tipug     {this, "TIPUG", 1};       ///< 1 amount is net, 2 amount is gross
    YesNo    aktivan   {this, "AKTIVAN"};        ///< the contract is active
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      ld850     {this, "LD850", ok, ovp, sifra, datdok};
};

/// One row of payroll parameters for all firms; no index.
struct LD900 : Table<LD900> {
    static constexpr const char* group = "OBRACUNI";
    Number   nmz        {this, "NMZ", 16, 2};         ///< Minimum net wage per hour
    Number   dop_donji  {this, "DOP_DONJI", 16, 2};   ///< Floor of the contribution base
    Number   dop_gornji {this, "DOP_GORNJI", 16, 2};  ///< Ceiling of the contribution base
    Number   dod_pio_gr {this, "DOD_PIO_GR", 16, 2};  ///< untaxed up to this amount
    Number   proc_mr    {this, "PROC_MR", 7, 2};      ///< Percentage per year of service
    Number   por_oslob  {this, "POR_OSLOB", 16, 2};   ///< Monthly tax relief
    Text     katalog    {this, "KATALOG", 1};         ///< Catalogue of payment codes; default 1
    Number   prc_nocni  {this, "PRC_NOCNI", 7, 2};    ///< Increase for night work in %; default 26
    Number   prc_praz   {this, "PRC_PRAZ", 7, 2};     ///< Increase for work on a holiday in %; default 110
    Number   prc_preko  {this, "PRC_PREKO", 7, 2};    ///< Increase for overtime in %; default 26
    Number   nacinrada  {this, "NACINRADA", 1};       ///< working mode of other incomes: 0 not set, 1 entry, 2 calculation
    Number   proc_por   {this, "PROC_POR", 7, 2};     ///< entrepreneurs: tax rate in % (dialog default 10)
    Number   proc_pio   {this, "PROC_PIO", 7, 2};     ///< entrepreneurs: pension rate in % (dialog default 24)
    Number   proc_zdr   {this, "PROC_ZDR", 7, 2};     ///< entrepreneurs: health rate in % (dialog default 12.3)
    Number   proc_nzp   {this, "PROC_NZP", 7, 2};     ///< entrepreneurs: unemployment rate in % (dialog default 1.5)
    Text     tr_por     {this, "TR_POR", 30};         ///< entrepreneurs: account for the tax, with dashes
    Text     tr_pio     {this, "TR_PIO", 30};         ///< entrepreneurs: account for the pension contribution, with dashes
    Text     tr_zdr     {this, "TR_ZDR", 30};         ///< entrepreneurs: account for the health contribution, with dashes
    Text     tr_nzp     {this, "TR_NZP", 30};         ///< entrepreneurs: account for the unemployment contribution, with dashes
};

/// State and religious holidays by date.
struct LD910 : Table<LD910> {
    static constexpr const char* group = "MATICNI";
    Date     datum     {this, "DATUM"};          ///< date of the holiday, one row per year
    Text     naziv     {this, "NAZIV", 50};      ///< name of the holiday
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      ld910     {this, "LD910", datum};
};

/// Additional incomes from employment.
struct LD920 : Table<LD920> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};            ///< firm code
    Date     datum     {this, "DATUM"};            ///< date of the payout; payment date of the return
    Number   brdok     {this, "BRDOK", 6};         ///< document number of a calculated row; 0 = row entered as calculated data
    Number   godina    {this, "GODINA", 4};        ///< year of DATUM
    Text     mesec     {this, "MESEC", 2};         ///< month of DATUM, 01..12
    Text     sifra     {this, "SIFRA", 7};         ///< worker code (KAD120)
    Text     katalog   {this, "KATALOG", 1};       ///< catalogue of the payment code: 1 calculated row, blank entered row
    Text     sifplac   {this, "SIFPLAC", 6};       ///< payment code = OVP+OLA+BEN
    Text     sifplac2  {this, "SIFPLAC2", 2};      ///< sub-code; with KATALOG+SIFPLAC the key into KAD710
    Text     ovp       {this, "OVP", 3};           ///< income type: characters 1-3 of SIFPLAC
    Text     ola       {this, "OLA", 2};           ///< relief: characters 4-5 of SIFPLAC
    Text     ben       {this, "BEN", 1};           ///< enhanced service: character 6 of SIFPLAC
    Text     vprim     {this, "VPRIM", 2};         ///< KAD650; blank when typed
    Text     opis      {this, "OPIS", 20};         ///< description; also the description of the return
    Number   neto      {this, "NETO", 16, 2};      ///< amount paid out, input of the calculation
    Number   fiksnitr  {this, "FIKSNITR", 16, 2};  ///< non-taxable part of the amount paid out; 0 unless STVARTROS of the code
    Number   prihod    {this, "PRIHOD", 16, 2};    ///< taxable income: NETO-FIKSNITR, or as typed in an entered row
    Number   prihod2   {this, "PRIHOD2", 16, 2};   ///< gross income
    Number   norma     {this, "NORMA", 16, 2};     ///< entered row: PRIHOD2-PRIHOD; not set by the calculation
    Number   porez     {this, "POREZ", 16, 2};     ///< tax
    Number   porzapl   {this, "PORZAPL", 16, 2};   ///< tax to pay (POREZ rounded to 2 decimals); goes into the return
    Number   dop_pio   {this, "DOP_PIO", 16, 2};   ///< pension contribution
    Number   dop_zdr   {this, "DOP_ZDR", 16, 2};   ///< health contribution
    Number   dop_nez   {this, "DOP_NEZ", 16, 2};   ///< unemployment contribution
    Number   dop_pos   {this, "DOP_POS", 16, 2};   ///< employer's contributions, typed in entered rows only
    Number   por1      {this, "POR1", 7, 2};       ///< tax rate in % (edit form)
    Number   porumanji {this, "PORUMANJI", 7, 2};  ///< tax reduction in % (edit form, unused)
    Number   trosk1    {this, "TROSK1", 7, 2};     ///< normed costs in % (edit form, unused)
    Number   proc_pio  {this, "PROC_PIO", 7, 2};   ///< pension rate in % (edit form)
    Number   proc_zdr  {this, "PROC_ZDR", 7, 2};   ///< health rate in % (edit form)
    Number   proc_nez  {this, "PROC_NEZ", 7, 2};   ///< unemployment rate in % (edit form)
    Number   brojpu    {this, "BROJPU", 5};        ///< its return; 0: none yet
    YesNo    status    {this, "STATUS"};           ///< has a return
    Text     vd        {this, "VD", 3};            ///< journal group in the separate bookkeeping installation; only cleared here
    Number   nalog     {this, "NALOG", 6};         ///< journal number in the separate bookkeeping installation; only cleared here
    DateTime dat_new   {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};          ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};     ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};     ///< who deleted it
    Tag      ld920     {this, "LD920", ok, datum};
    Tag      ld921     {this, "LD921", ok, sifra, datum};
};

/// Incomes outside employment.
struct LD930 : Table<LD930> {
    static constexpr const char* group = "OBRACUNI";
    Text     ok        {this, "OK", 2};            ///< firm code
    Date     datum     {this, "DATUM"};            ///< date of the payout; payment date of the return
    Number   brdok     {this, "BRDOK", 6};         ///< document number of a calculated row; 0 = entered or taken over from an OPJ form
    Number   godina    {this, "GODINA", 4};        ///< year of DATUM; 0 in rows taken over until they are changed
    Text     mesec     {this, "MESEC", 2};         ///< month of DATUM, 01..12; blank in rows taken over
    Text     sifra     {this, "SIFRA", 7};         ///< person code (KAD920)
    Text     katalog   {this, "KATALOG", 1};       ///< catalogue: 1 in calculated rows, blank in the others
    Text     sifplac   {this, "SIFPLAC", 6};       ///< payment code = OVP+OLA+BEN
    Text     sifplac2  {this, "SIFPLAC2", 2};      ///< sub-code of the payment code in KAD710
    Text     ovp       {this, "OVP", 3};           ///< income type: characters 1-3 of SIFPLAC
    Text     ola       {this, "OLA", 2};           ///< relief: characters 4-5 of SIFPLAC
    Text     ben       {this, "BEN", 1};           ///< enhanced service: character 6 of SIFPLAC
    Text     vprim     {this, "VPRIM", 2};         ///< kind of recipient; blank in entered rows and rows taken over
    Text     opis      {this, "OPIS", 20};         ///< description; OPJ-3, OPJ-4 or OPJ-6 in rows taken over
    Number   neto      {this, "NETO", 16, 2};      ///< whole dinars
    Number   trosk1    {this, "TROSK1", 7, 2};     ///< normed costs in % of the payment code
    Number   por1      {this, "POR1", 7, 2};       ///< tax rate in % of the payment code
    Number   porumanji {this, "PORUMANJI", 7, 2};  ///< % taken off the tax
    Number   proc_pio  {this, "PROC_PIO", 7, 2};   ///< pension rate in %
    Number   proc_zdr  {this, "PROC_ZDR", 7, 2};   ///< health rate in %
    Number   prihod2   {this, "PRIHOD2", 16, 2};   ///< gross income
    Number   norma     {this, "NORMA", 16, 2};     ///< normed costs
    Number   fiksnitr  {this, "FIKSNITR", 16, 2};  ///< fixed costs, only where STVARTROS of the payment code, else 0
    Number   prihod    {this, "PRIHOD", 16, 2};    ///< taxable income: PRIHOD2-NORMA-FIKSNITR
    Number   porez     {this, "POREZ", 16, 2};     ///< computed tax
    Number   porzapl   {this, "PORZAPL", 16, 2};   ///< tax to pay after the reduction; goes into the return
    Number   dop_pio   {this, "DOP_PIO", 16, 2};   ///< pension contribution
    Number   dop_zdr   {this, "DOP_ZDR", 16, 2};   ///< health contribution
    Number   dop_nez   {this, "DOP_NEZ", 16, 2};   ///< only when typed
    Number   dop_pos   {this, "DOP_POS", 16, 2};   ///< payer's contributions, typed in entered rows only
    Number   brojpu    {this, "BROJPU", 5};        ///< its return; 0: none yet
    YesNo    status    {this, "STATUS"};           ///< has a return
    Text     vd        {this, "VD", 3};            ///< journal group in the separate bookkeeping installation; only cleared here
    Number   nalog     {this, "NALOG", 6};         ///< journal number in the separate bookkeeping installation; only cleared here
    DateTime dat_new   {this, "DAT_NEW"};          ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};     ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};         ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};    ///< who last changed it
    DateTime dat_knj   {this, "DAT_KNJ"};          ///< when the row was posted
    Text     user_knj  {this, "USER_KNJ", 10};     ///< who posted it
    DateTime dat_del   {this, "DAT_DEL"};          ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};     ///< who deleted it
    Tag      ld930     {this, "LD930", ok, datum};
    Tag      ld931     {this, "LD931", ok, sifra, datum};
};
