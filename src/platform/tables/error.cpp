// The words for what went wrong with a table.
#include "error.h"

/// For the user. What exactly happened is for whoever helps him.
static const char* meaningOf(TableError::Code code)
{
    switch (code) {
    case TableError::notFound:
        return "Tabela ne postoji";
    case TableError::inUse:
        return "Tabelu koriste drugi";
    case TableError::rowGone:
        return "Slog je u medjuvremenu obrisan";
    case TableError::locked:
        return "Trenutno nije dostupno za ispravku";
    case TableError::indexMismatch:
        return "Indeks ne odgovara tabeli";
    case TableError::readOnly:
        return "Upis nije dozvoljen";
    case TableError::tooLarge:
        return "Broj je prevelik za svoje polje";
    case TableError::io:
        return "Greska pri radu sa diskom";
    case TableError::indexMissing:
        return "Nedostaje indeks tabele";
    case TableError::noSuchTag:
        return "Tabela nema takav redosled";
    case TableError::badExpression:
        return "Neispravan izraz za indeks";
    case TableError::noSuchField:
        return "Tabela nema polje za ovaj podatak";
    case TableError::changedMeanwhile:
        return "Podatak je u medjuvremenu izmenio drugi korisnik";
    case TableError::noNumberLeft:
        return "Nema vise slobodnih brojeva";
    case TableError::noRight:
        return "Nemate pravo pristupa!";
    case TableError::damaged:
        return "Tabela je ostecena";
    }
    return "Greska";
}

static QString messageOf(TableError::Code code, const QString& file, const QString& what)
{
    QString message = QString::fromUtf8(meaningOf(code));
    if (!file.isEmpty())
        message += ": " + file;
    return what.isEmpty() ? message : message + " (" + what + ')';
}

TableError::TableError(Code code, const QString& file, const QString& what)
    : ErrorForUser(messageOf(code, file, what))
    , code(code)
    , file(file)
{
}
