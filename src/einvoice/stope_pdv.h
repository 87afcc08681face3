// The two rates of VAT, in percent.
#pragma once

inline bool ZStopaVisaTarifa(double percent)
{
    return percent == 20;
}

inline bool ZStopaNizaTarifa(double percent)
{
    return percent == 10;
}
