// What forms ask for when they work on a period.
#pragma once
#include "libs/controls/boxes.h"

class Date;

namespace izbor
{

/// For `choice("Mesec", period.mesec, izbor::mesec())`: 01 to 12.
const std::vector<Option>& mesec();
/// The same as "1.Januar": above a list one digit chooses each of the first nine.
std::vector<Option> mesecBezNule();
/// The kinds of a payroll run: K, A, B, P and I.
const std::vector<Option>& tipdok();

/// "Od datuma" and, beside it, "Do datuma", which is the box that is returned. It cannot be the earlier one.
Box& oddodatum(Boxes& form, Date& from, Date& to, bool needsFrom = false);

} // namespace izbor

/// A date that must be entered. One that may be missing is an ordinary box.
///
///     put("Datum", new DatumBox(row.datdok)).valid_godina();
class DatumBox : public Box
{
public:
    explicit DatumBox(Date&);

    DatumBox& moze_prazno() { return moze_prazno_ = true, *this; }   ///< and then nothing else is asked of it
    DatumBox& valid_godina() { return valid_godina_ = true, *this; } ///< in the business year of the firm
    DatumBox& valid_datumlockr()
    {
        return valid_datumlockr_ = true, *this;
    } ///< after the day up to which documents are locked
    /// The same for documents of the finance, up to the day that the form knows.
    DatumBox& valid_datumlockf(const Date& locked) { return datumlockf_ = &locked, *this; }
    DatumBox& init_tekuci(); ///< a date that is empty now becomes today

protected:
    bool accepts() override;

private:
    Date& date_;
    const Date* datumlockf_ = nullptr;
    bool moze_prazno_ = false, valid_godina_ = false, valid_datumlockr_ = false;
};
