// The final runs that a month had before another one. That one holds the whole month too, and pays what is new.
#pragma once
#include "row_list.h"
#include "schema/obracuni.h"

class RanijeKonacne
{
public:
    /// None when the run is no final one itself. A run without a number is the next of its month.
    RanijeKonacne(const Folder& data, const LD200& run);

    const RowList<LD200>& obracuni() const { return runs_; } ///< by their numbers
    const LD200* poslednja() const { return runs_.isEmpty() ? nullptr : &runs_[runs_.size() - 1]; }

    /// The last one that has the worker; null when none has.
    const LD200* radnika(const QString& sifra);
    /// Whether there is one, and what the worker of this line has got by now is all that the line holds.
    bool nemaNovo(const LD210& line);

private:
    RowList<LD200> runs_;
    Open<LD210> lines_;
};
