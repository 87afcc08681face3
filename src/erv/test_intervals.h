// For tests: a firm whose night lasts from 22 to 6, and its weekend from Saturday at 6 to Sunday at 22.
#pragma once
#include "platform/text/typed.h"
#include "schema/erv.h"

inline void setNightAndWeekend(const Folder& data)
{
    Open<ERV900> firm(data);
    firm.ok = "01";
    firm.nocni_od = firm.vikend_do = "22:00";
    firm.nocni_do = firm.vikend_od = "06:00";
    firm.weekday1 = "7";
    firm.weekday2 = "1";
    firm.append();
}

inline void addInterval(const Folder& data, const char* sifra, const QString& from, const QString& to,
                        const char* ok = "01")
{
    Open<ERV010> interval(data);
    interval.ok = ok;
    interval.sifra = sifra;
    interval.vremeod = typedDateTime(from);
    interval.vremedo = typedDateTime(to);
    interval.append();
}
