// Columns over fields that are known by their names.
#include "kolone_brox.h"
#include "libs/session/values.h"
#include "uvoz_izvoz/dokumenti.h"

Kolone::Izvor Kolone::sum(std::vector<const char*> fields) const
{
    return {[&row = row_, fields] {
        double total = 0;
        for (const char* field : fields)
            total += numberIn(row, field);
        return total;
    }};
}

Kolone::Izvor Kolone::difference(const char* field, const char* less) const
{
    return {[=, &row = row_] { return numberIn(row, field) - numberIn(row, less); }};
}

Kolone::Izvor Kolone::joined(const char* code, const char* number) const
{
    return {[=, &row = row_] {
        const QString first = textIn(row, code);
        const int second = textIn(row, number).toInt();
        return first.isEmpty() && second == 0 ? QString() : first + '/' + textIn(row, number).trimmed();
    }};
}

Column& Kolone::KolonaTekst(const Izvor& source, const QString& header) const
{
    if (!source.field)
        return grid_.column(header, source.value).left();
    return grid_.column(header, [&row = row_, field = source.field] { return valueIn(row, field); }).left();
}

Column& Kolone::KolonaBroj(const Izvor& source, const QString& header, const QString& mask) const
{
    return KolonaTekst(source, header).right().picture(mask);
}

static QString withDecimals(const QString& whole, const Number& option)
{
    const int decimals = option.toInt();
    if (decimals < 0 || decimals > 4)
        return "999,999,999.999";
    return decimals ? whole + '.' + QString(decimals, '9') : whole;
}

Column& Kolone::KolonaCena(const Izvor& source, const QString& header) const
{
    return KolonaBroj(source, header, withDecimals("9,999,999,999", values().intsys.ndeccena));
}

Column& Kolone::KolonaVrd(const Izvor& source, const QString& header) const
{
    return KolonaBroj(source, header, withDecimals("99,999,999,999", values().intsys.ndecvrd));
}

Column& Kolone::KolonaKol(const Izvor& source, const QString& header) const
{
    return KolonaBroj(source, header, withDecimals("999,999,999", values().intsys.ndeckol));
}
