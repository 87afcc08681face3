// Loads a worker's rows, and writes them back.
#include "plate_obracuna.h"

std::vector<int> runsBefore(const Folder& data, const LD200& run)
{
    std::vector<int> earlier;
    Open<LD200> runs(data);
    for (auto& other : runs.range(run.ok, run.godina, run.mesec))
        if (other.brdok < run.brdok)
            earlier.push_back(other.brdok.toInt());
    return earlier;
}

std::array<double, 4> settledIn(const LD210& line)
{
    return {line.akontacija, line.mfp4, line.mfp11, line.mfp12};
}

PlateObracuna::PlateObracuna(const Folder& data, LD200& run)
    : sifarnici(readSifarnici(data, run.ok))
    , data(data)
    , run(run)
    , ranijeKonacne(data, run)
    , earlierRuns(runsBefore(data, run))
    , ranija(data)
    , naknada(data)
    , dazbina(data)
    , obustava(data)
    , isplata(data)
    , radnik(data)
    , racun(data)
{
    Open<LD200> runs(data);
    for (const int earlier : earlierRuns)
        if (runs.find(run.ok, run.godina, run.mesec, earlier) && runs.fond)
            plata.isplateFonda.push_back(earlier);
    for (const auto& earlier : ranijeKonacne.obracuni())
        plata.konacneIsplate.insert(earlier.brdok.toInt());
}

/// Adds copies of the rows to the list.
template <class Type> static void copy(Rows<Type> rows, RowList<Type>& list)
{
    for (auto& row : rows)
        list.add().take(row);
}

template <class Type> static void load(Rows<Type> rows, RowList<Type>& list)
{
    list.clear();
    copy(rows, list);
}

void PlateObracuna::load(const LD210& line)
{
    plata.line.take(line);
    const auto& sifra = plata.line.sifra;
    ::load(naknada.range(run.ok, run.godina, run.mesec, run.brdok, sifra), plata.naknade);
    ::load(obustava.range(run.ok, run.godina, run.mesec, run.brdok, sifra), plata.obustave);
    ::load(racun.range(run.ok, sifra), plata.racuni);
    radnik.find(run.ok, sifra);
    plata.radnik.take(radnik);
    loadEarlierPayouts();
    plata.keepsBonus = plata.ranijaKonacna();
}

void PlateObracuna::loadEarlierPayouts()
{
    plata.ranije.clear();
    plata.ranijeNaknade.clear();
    plata.ranijeDazbine.clear();
    plata.ranijeObustave.clear();
    for (const int brdok : earlierRuns) {
        const auto& sifra = plata.line.sifra;
        if (plata.ranijaKonacna() && ranija.find(run.ok, run.godina, run.mesec, brdok, sifra) && ranija.dok == "A" &&
            ranija.neto < ranija.akontacija)
            continue; // an advance after his final payout takes nothing back
        copy(ranija.range(run.ok, run.godina, run.mesec, brdok, sifra), plata.ranije);
        copy(naknada.range(run.ok, run.godina, run.mesec, brdok, sifra), plata.ranijeNaknade);
        copy(dazbina.range(run.ok, run.godina, run.mesec, brdok, sifra), plata.ranijeDazbine);
        copy(obustava.range(run.ok, run.godina, run.mesec, brdok, sifra), plata.ranijeObustave);
    }
}

/// Stores lines in the rows from which they were read, and new ones behind them. Rows beyond the last line are no more.
template <class Type>
static void storeBack(std::type_identity_t<Type>& table, Rows<Type> rows, const RowList<Type>& lines)
{
    size_t stored = 0;
    for (auto& row : rows) {
        if (stored == lines.size()) {
            row.erase();
            continue;
        }
        row.take(lines[stored++]);
        row.store();
    }
    for (; stored < lines.size(); ++stored) {
        table.leave();
        table.take(lines[stored]);
        table.append();
    }
}

/// Replaces rows by lines. A row with the same key as a line takes its values, so that a calculation repeated a
/// hundred times leaves no hundred deleted rows.
template <class Type, class SameKey>
static void replace(std::type_identity_t<Type>& table, Rows<Type> rows, const RowList<Type>& lines, SameKey sameKey)
{
    std::vector<const Type*> left;
    for (const auto& line : lines)
        left.push_back(&line);
    for (auto& row : rows) {
        const auto same = std::ranges::find_if(left, [&](const Type* line) { return sameKey(row, *line); });
        if (same == left.end()) {
            row.erase();
            continue;
        }
        row.take(**same);
        row.store();
        left.erase(same);
    }
    for (const auto* line : left) {
        table.leave();
        table.take(*line);
        table.append();
    }
}

void PlateObracuna::store(LD210& line)
{
    line.take(plata.line);
    line.store();
    storeParts();
}

void PlateObracuna::storeNaknade()
{
    storeBack(naknada, naknada.range(run.ok, run.godina, run.mesec, run.brdok, plata.line.sifra), plata.naknade);
}

void PlateObracuna::storeParts()
{
    const auto& sifra = plata.line.sifra;
    storeNaknade();
    storeBack(obustava, obustava.range(run.ok, run.godina, run.mesec, run.brdok, sifra), plata.obustave);
    replace(dazbina, dazbina.range(run.ok, run.godina, run.mesec, run.brdok, sifra), plata.dazbine,
            [](const LD230& a, const LD230& b) {
                return a.sifdop == b.sifdop && a.sifplac == b.sifplac && a.katalog == b.katalog;
            });
    replace(isplata, isplata.range(run.ok, run.godina, run.mesec, run.brdok, sifra), plata.isplate,
            [](const LD250& a, const LD250& b) { return a.sifbank == b.sifbank && a.tr == b.tr; });
    run.store();
}
