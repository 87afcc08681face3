#include "period.h"
#include "libs/dialogs/door.h"
#include "libs/session/values.h"
#include "platform/text/dates.h"

const std::vector<Option>& izbor::mesec()
{
    static const std::vector<Option> months{
        {"01", "01.Januar"},    {"02", "02.Februar"}, {"03", "03.Mart"},     {"04", "04.April"},
        {"05", "05.Maj"},       {"06", "06.Jun"},     {"07", "07.Jul"},      {"08", "08.Avgust"},
        {"09", "09.Septembar"}, {"10", "10.Oktobar"}, {"11", "11.Novembar"}, {"12", "12.Decembar"},
    };
    return months;
}

const std::vector<Option>& izbor::tipdok()
{
    static const std::vector<Option> kinds{
        {"K", "Konacan obracun"},          {"A", "Akontacija"},
        {"B", "Bolovanje na teret fonda"}, {"P", "Porodiljsko bolovanje"},
        {"I", "Invalidi II i III kat"},
    };
    return kinds;
}

Box& izbor::oddodatum(Boxes& form, Date& from, Date& to)
{
    form.box("Od datuma :", from);
    return form.beside().box("Do datuma :", to).check([&] {
        return must(from <= to, "Drugi datum ne moze biti manji od prvog!");
    });
}

DatumBox::DatumBox(Date& date)
    : Box(date)
    , date_(date)
{
}

bool DatumBox::accepts()
{
    const QDate day = date_, locked = values().intsys.datumlockr;
    const bool isGood = (moze_prazno_ && day.isNull()) ||
                        (must(!day.isNull(), "Morate uneti datum!") &&
                         must(!valid_godina_ || day.year() == values().zposlgodina, "Pogresna godina!") &&
                         must(!valid_datumlockr_ || locked.isNull() || day > locked,
                              "Zakljucan period dokumenta do: " + dateText(locked)));
    return isGood && Box::accepts();
}
