// What the two lists of the standing deductions of one kind have in common.
#pragma once
#include "libs/forms/list_form.h"
#include "obracuni/obustave.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"

/// Its rows are entered by the form of their kind, and closed and opened again by "Zatvori".
class ListaObustava : public ListForm<KRE240>
{
protected:
    explicit ListaObustava(const QString& vob);

    bool isClosed() const { return ::isClosed(table); }
    double isplaceno();
    double dug();

    // Columns, and groups of them.
    void radnik(const QString& headerOfClosed);
    void clanarina();
    void amount(const Number&, const QString& header);
    void amount(const QString& header, std::function<double()>);
    void period();
    void rate();

    const QString vob_;
    Open<KAD120> radnik_{values().data};
    Open<KRE220> kreditor_{values().data};

private:
    void zatvaranje();

    Open<LD240> lines_{values().data};
};
