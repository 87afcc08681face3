// Boxes for months, dates and periods.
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

std::vector<Option> izbor::mesecBezNule()
{
    auto months = mesec();
    for (auto& month : months)
        if (month.text.startsWith('0'))
            month.text.remove(0, 1);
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

Box& izbor::oddodatum(Boxes& form, Date& from, Date& to, bool needsFrom)
{
    form.box("Od datuma :", from).check([&from, needsFrom] {
        return must(!needsFrom || !from.isBlank(), "Morate uneti datum");
    });
    return form.beside().box("Do datuma :", to).check([&] {
        return must(from <= to, "Drugi datum ne moze biti manji od prvog!");
    });
}

DatumBox::DatumBox(Date& date)
    : Box(date)
    , date_(date)
{
}

DatumBox& DatumBox::init_tekuci()
{
    if (date_.isBlank())
        date_ = QDate::currentDate();
    return *this;
}

static bool mustBeAfterLock(QDate day, QDate locked)
{
    return must(locked.isNull() || day > locked, "Zakljucan period dokumenta do: " + dateText(locked));
}

bool DatumBox::accepts()
{
    const QDate day = date_;
    const bool isGood = (moze_prazno_ && day.isNull()) ||
                        (must(!day.isNull(), "Morate uneti datum!") &&
                         must(!valid_godina_ || day.year() == values().zposlgodina, "Pogresna godina!") &&
                         (!valid_datumlockr_ || mustBeAfterLock(day, values().intsys.datumlockr)) &&
                         (!datumlockf_ || mustBeAfterLock(day, *datumlockf_)));
    return isGood && Box::accepts();
}
