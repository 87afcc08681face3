// Checks and picks a payment code, part by part.
#include "sifplac.h"
#include "codes.h"
#include "libs/dialogs/door.h"
#include <set>

static const char *const titleOfOvp = "Izbor vrste placanja", *const titleOfOla = "Izbor olaksice",
                         *const titleOfBen = "Izbor beneficiranog staza";

template <class Type>
static Lookup<Type> partOfSifplac(const char* title, Text Type::*code, const char* header, const Given& katalog)
{
    return {title,
            [=](Type& t) { return Codes(t.*code, header).within(QString(katalog)).name(t.naziv, "Naziv").whole(); }};
}

Lookup<KAD620> izbor::ovp(const Given& katalog)
{
    return partOfSifplac(titleOfOvp, &KAD620::ovp, "OVP", katalog);
}

Lookup<KAD630> izbor::ola(const Given& katalog)
{
    return partOfSifplac(titleOfOla, &KAD630::ola, "OLA", katalog);
}

Lookup<KAD640> izbor::ben(const Given& katalog)
{
    return partOfSifplac(titleOfBen, &KAD640::ben, "BEN", katalog);
}

SifplacBox::SifplacBox(Field& field, const Allowed& allowed)
    : PickBox(field)
    , kad610(values().data)
    , kad620(values().data)
    , kad630(values().data)
    , kad640(values().data)
    , allowed_(allowed)
{
    digits();
    kad620.follow(kad610, kad620.kad620, kad610.katalog, kad610.ovp);
    kad630.follow(kad610, kad630.kad630, kad610.katalog, kad610.ola);
    kad640.follow(kad610, kad640.kad640, kad610.katalog, kad610.ben);
}

QString SifplacBox::name() const
{
    return kad610.naziv;
}

void SifplacBox::load()
{
    PickBox::load();
    kad610.find(QString(allowed_.katalog), field()->value().toString());
}

bool SifplacBox::isForBoth() const
{
    return kad610.isplatilac.value().toString().contains(QString(values().zvispl)) &&
           kad610.primalac.value().toString().contains(QString(allowed_.vprim));
}

struct SifplacBox::Part {
    const char* title;
    const char* header;
    const Text& code;
    const Text& name;
    int place;
};

std::optional<QString> SifplacBox::choose(const QString& typed)
{
    QString code = typed;
    for (const Part& part :
         {Part{titleOfOvp, "OVP", kad610.ovp, kad620.naziv, 0}, Part{titleOfOla, "OLA", kad610.ola, kad630.naziv, 3},
          Part{titleOfBen, "BEN", kad610.ben, kad640.naziv, 5}})
        if (!choosePart(part, code))
            return {};
    return code;
}

/// Goes on with the part that was typed when it is allowed behind those before it. Otherwise the user picks one, and
/// what he typed behind it no longer counts.
bool SifplacBox::choosePart(const Part& part, QString& code)
{
    const QString before = code.left(part.place), typed = code.mid(part.place, part.code.width());
    std::set<QString> known;
    std::set<tables::RowNumber> rows; ///< one for each code of this part
    for (const auto& row : kad610.rows())
        if (row.sifplac.startsWith(before) && allowed_.nivo.contains(row.nivo.padded()) && isForBoth())
            if (known.insert(part.code).second)
                rows.insert(row.rowNumber());
    if (known.contains(typed))
        return true;

    kad610.setOrder([&] { return part.code.bytes(); }, [&] { return rows.contains(kad610.rowNumber()); });
    const bool isChosen = UzmiSifru(part.title, kad610, {{part.code, part.header}, {part.name, "Naziv"}});
    kad610.setOrder(kad610.kad610);
    code = before + part.code;
    return isChosen;
}

bool SifplacBox::accepts()
{
    const auto code = choose(field()->value().toString().trimmed());
    if (!code)
        return false;
    field()->set(*code);
    return must(kad610.find(QString(allowed_.katalog), *code), "Nepostojeca kombinacija!") &&
           must(isForBoth(), "Nedozvoljena kombinacija!\nza ovu vrstu primaoca i isplatioca") && PickBox::accepts();
}
