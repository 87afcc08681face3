// One tab of the import: the file's documents of one table and kind, to be marked and imported.
#pragma once
#include "libs/grid/grid.h"
#include "uvoz_izvoz/uvoz.h"

class Form;
class QLabel;

class pgVPTab : public QWidget
{
public:
    /// `luvozsve`: the file is taken whole, so no row is marked or imported by itself.
    pgVPTab(Form&, Uvoz&, const TabelaDokumenata&, int vp, bool luvozsve);

    QString title() const;
    /// Only the documents of this unit, group or period. False when it has none.
    bool restrict(const QString& unit);
    void activate();

    void markAll(bool chosen);
    void importRow();
    void importMarked();

private:
    void addColumns();
    void showResults();
    void import(const std::vector<tables::RowNumber>&);

    Form& form_;
    Uvoz& objUvoz;
    const TabelaDokumenata& documents_;
    const int naliasvp;
    const bool luvozsve;
    Skup rows_;
    Grid* Grid1;
    QLabel *shpError, *imported_;
};
