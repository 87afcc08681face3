// Parts the rows of the form M-4 into pages of twenty, and numbers them.
#include "m4_strane.h"
#include "platform/tables/change.h"

static constexpr size_t rowsOnPageOfM4 = 20;

std::vector<GrupaM4> byRegistrationNumber(KAD090& rows)
{
    std::vector<GrupaM4> groups;
    for (auto& row : rows.rows()) {
        if (groups.empty() || !(row.regbr == groups.back().regbr))
            groups.push_back({row.regbr, {QString(row.mfrol).toInt(), QString(row.mfpoz).toInt()}, {}});
        groups.back().rows.push_back(row.rowNumber());
    }
    return groups;
}

GrupaM4 allTogether(KAD090& rows)
{
    GrupaM4 all;
    for (auto& row : rows.rows())
        all.rows.push_back(row.rowNumber());
    return all;
}

static QString numberOnFilm(int number)
{
    if (number < 0 || number > 9999)
        throw ErrorForUser(QStringLiteral("Mikrofilmski broj mora biti od 0 do 9999, a bio bi %1.").arg(number));
    return QString::number(number).rightJustified(4, '0');
}

void putOnFilm(KAD090& rows, const GrupaM4& group, Mikrofilm first)
{
    tables::Change change(rows.path());
    for (size_t i = 0; i < group.rows.size(); ++i) {
        const QString rolna = numberOnFilm(first.rolna);
        const QString pozicija = numberOnFilm(first.pozicija + int(i / rowsOnPageOfM4));
        if (!rows.go(group.rows[i]))
            throw ErrorForUser("Drugi korisnik je u medjuvremenu promenio podatke. Probajte ponovo.");
        rows.mfrol = rolna;
        rows.mfpoz = pozicija;
        rows.store();
    }
    change.commit();
}

void numberPages(Work<M4>& rows)
{
    for (const GrupaM4& group : byRegistrationNumber(rows))
        for (size_t i = 0; i < group.rows.size(); ++i) {
            rows.go(group.rows[i]);
            rows.strana = int(i / rowsOnPageOfM4) + 1;
            rows.store();
        }
}

void fillPages(Work<M4>& rows)
{
    for (const GrupaM4& group : byRegistrationNumber(rows)) {
        rows.go(group.rows.back());
        M4 blank;
        blank.ok = rows.ok;
        blank.godina = rows.godina;
        blank.obrazac = rows.obrazac;
        blank.regbr = rows.regbr;
        blank.mfrol = rows.mfrol;
        blank.mfpoz = rows.mfpoz;
        blank.strana = rows.strana;
        for (size_t i = group.rows.size(); i % rowsOnPageOfM4; ++i)
            rows.newRow(blank);
    }
}

void pageAgain(Work<M4>& rows)
{
    for (auto& row : rows.rows())
        if (row.ime.isEmpty() && row.prezime.isEmpty())
            row.erase();
    for (const GrupaM4& group : byRegistrationNumber(rows))
        putOnFilm(rows, group, group.mikrofilm);
    fillPages(rows);
}
