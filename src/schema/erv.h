// Attendance register.
#pragma once
#include "platform/tables/table.h"

/// Open check-ins: workers who arrived and have not left.
struct ERV000 : Table<ERV000> {
    static constexpr const char* group = "ERV";
    Text     ok        {this, "OK", 2};          ///< firm code
    DateTime vremeod   {this, "VREMEOD"};        ///< date and time of arrival
    Text     sifra     {this, "SIFRA", 7};       ///< worker code (KAD120)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      erv000    {this, "ERV000", ok, vremeod, sifra};
};

/// When workers came and left.
struct ERV010 : Table<ERV010> {
    static constexpr const char* group = "ERV";
    Text     ok        {this, "OK", 2};          ///< firm code
    DateTime vremeod   {this, "VREMEOD"};        ///< start of the interval (arrival)
    Text     sifra     {this, "SIFRA", 7};       ///< worker code (KAD120)
    DateTime vremedo   {this, "VREMEDO"};        ///< end of the interval (departure)
    DateTime dat_new   {this, "DAT_NEW"};        ///< when the row was created
    Text     user_new  {this, "USER_NEW", 10};   ///< who created it
    DateTime dat_edit  {this, "DAT_EDIT"};       ///< last changed
    Text     user_edit {this, "USER_EDIT", 10};  ///< who last changed it
    DateTime dat_del   {this, "DAT_DEL"};        ///< when the row was deleted
    Text     user_del  {this, "USER_DEL", 10};   ///< who deleted it
    Tag      erv010    {this, "ERV010", ok, vremeod, sifra};
    Tag      erv013    {this, "ERV013", ok, sifra, vremeod};
};

/// Attendance parameters, one row per firm.
struct ERV900 : Table<ERV900> {
    static constexpr const char* group = "ERV";
    Text     ok        {this, "OK", 2};         ///< firm code
    Number   signal_h  {this, "SIGNAL_H", 2};   ///< notify for working time above this number of hours; read by no calculation
    Number   time_refr {this, "TIME_REFR", 2};  ///< seconds between refreshes of the clock; read by nothing
    Text     nocni_od  {this, "NOCNI_OD", 5};   ///< start of night work, hh:mm
    Text     nocni_do  {this, "NOCNI_DO", 5};   ///< end of night work, hh:mm
    Number   proc_noc  {this, "PROC_NOC", 3};   ///< increase for night work, percent; read by no calculation
    Number   proc_praz {this, "PROC_PRAZ", 3};  ///< increase for work on a holiday, percent; read by no calculation
    Text     weekday1  {this, "WEEKDAY1", 1};   ///< first day of the weekend, 1 Sunday to 7 Saturday
    Text     vikend_od {this, "VIKEND_OD", 5};  ///< hh:mm of the first day
    Text     weekday2  {this, "WEEKDAY2", 1};   ///< last day of the weekend, 1 Sunday to 7 Saturday
    Text     vikend_do {this, "VIKEND_DO", 5};  ///< hh:mm of the last day
    Tag      erv900    {this, "ERV900", ok};
};
