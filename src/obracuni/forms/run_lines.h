// What the lists of a run's lines have in common: the run at their top, and no changes once it is closed.
#pragma once
#include "libs/forms/list_form.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

/// Month, number and payout date.
inline void showRun(Boxes& on, const LD200& run)
{
    on.display([&run] { return run.mesec + "." + QString::number(run.godina.toInt()); }, 7, "Mesec:");
    on.beside().display(run.brdok, "/");
    on.beside().display(run.datdok, "Datum:");
}

template <class Type> class RunLines : public ListForm<Type>
{
protected:
    /// `ofRun` is the run or one of its lines.
    RunLines(const QString& caption, const auto& ofRun)
        : ListForm<Type>(caption)
    {
        obracun.find(ofRun.ok, ofRun.godina, ofRun.mesec, ofRun.brdok);
        showRun(this->above(), obracun);
    }

    bool mayChange() override { return must(!obracun.status, "Nije dozvoljeno!"); }

    Open<LD200> obracun{values().data};
};

/// Those of the worker on whose line the caller stands. New ones are his.
template <class Type> class WorkersLines : public RunLines<Type>
{
protected:
    WorkersLines(const QString& caption, const LD210& line)
        : RunLines<Type>(caption, line)
        , line(line)
    {
        this->only(line.ok, line.godina, line.mesec, line.brdok, line.sifra);
        Open<KAD120> worker(values().data);
        worker.find(line.ok, line.sifra);
        this->above().beside().display([name = worker.prezime + " " + worker.ime] { return name; }, 40,
                                       "Ime i prezime:");
    }

    const LD210& line;
};
