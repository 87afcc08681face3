// What the worker's card and the list of a period have in common. Both show rows only after "Prikazi", and none
// while the user stands in the boxes above them: what he sees always belongs to what these say.
#pragma once
#include "erv/sati_rada.h"
#include "libs/forms/browse_form.h"
#include "platform/report/rows.h"

class PregledSati : public BrowseForm<Work<IZVESTAJ>>
{
protected:
    PregledSati(const QString& caption, const QString& layout);

    virtual void rekalkulacija() = 0; ///< fills the empty table
    virtual void describe(report::Data&) = 0;

    void askPeriod(); ///< the last of the boxes above, with the button
    void hours(const QString& header, std::function<double()> value);
    void total(const QString& label, std::function<double()> value);
    bool load() override;

    struct : Row {
        Date zdat1{this, "ZDAT1"};
        Date zdat2{this, "ZDAT2"};
    } period;
    struct Totals {
        double aksati = 0, aksatinr = 0, aksativr = 0, satiperiod = 0;
    } totals;
    SatiRada sati{values().data, values().zok};

private:
    void empty();
    void prikazi();
    void print(const QString& layout);
    void standIn(const Control&);
};
