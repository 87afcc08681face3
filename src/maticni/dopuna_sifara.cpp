// Adds, renames and exchanges payment codes, in the catalogue and in the runs that use them.
#include "dopuna_sifara.h"
#include "installation/installation.h"
#include "platform/tables/change.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include <QRegularExpression>

namespace
{

const char* const katalog = "1";

// --- 201 and 202 -----------------------------------------------------------------------------------------------------

/// An injury at work is paid in full, so it never pays less than sick leave.
bool isBolovanje201(const Folder& data)
{
    Open<KAD620> injury(data), sickLeave(data);
    return injury.find(katalog, "201") && sickLeave.find(katalog, "202") && injury.prc < sickLeave.prc;
}

void exchange(Text& code)
{
    const QString old = code;
    if (old.startsWith(u"201"))
        code = "202" + old.mid(3);
    else if (old.startsWith(u"202"))
        code = "201" + old.mid(3);
}

enum class Filing { open, filed }; ///< what was filed keeps the income type by which it was declared

/// In all rows with this key. They are found before the first is stored: with its new key it could be met again.
template <class Type, class... Key> void exchangeIn(Type& table, Filing filing, const Key&... key)
{
    std::vector<tables::RowNumber> found;
    for (const auto& row : table.range(key...))
        if (row.katalog == katalog)
            found.push_back(row.rowNumber());
    for (const auto number : found) {
        table.go(number);
        if constexpr (requires { table.ovp; })
            if (filing == Filing::open)
                exchange(table.ovp);
        if constexpr (requires { table.sifplac; })
            exchange(table.sifplac);
        table.store();
    }
}

/// A return with payment data may lack its identifier.
Filing filingOf(Rows<PPPPD10> returns)
{
    for (const auto& header : returns)
        if (header.status || isFiled(header))
            return Filing::filed;
    return Filing::open;
}

/// By their payment codes payslips name them, and later payouts go on with those of an advance.
void exchangeInRuns(const Folder& data)
{
    Open<LD200> runs(data);
    Open<LD220> compensations(data);
    Open<LD230> levies(data);
    Open<PPPPD10> returns(data);
    Open<PPPPD20> declared(data);
    returns.setOrder(returns.ppppd13);
    for (const auto& run : runs.rows()) {
        auto ofSalaries = returns.range(run.ok, "", run.godina, run.mesec, run.brdok);
        const Filing filing = filingOf(ofSalaries);
        exchangeIn(compensations, filing, run.ok, run.godina, run.mesec, run.brdok);
        exchangeIn(levies, filing, run.ok, run.godina, run.mesec, run.brdok);
        for (const auto& header : ofSalaries)
            exchangeIn(declared, filing, header.ok, header.brojpu);
    }
}

// --- the code lists --------------------------------------------------------------------------------------------------

/// Some names were delivered with a question to the user, or told nothing.
void complete(Text& naziv, const QString& delivered)
{
    static const QRegularExpression question(R"( \(\w+ proveriti u Katalogu\)$)"),
        placeholder(R"(\(naziv upisati iz Kataloga\)$|doprinosa \(\d\)$|povracaj, olaksica \d\d$)");
    const QString own = naziv;
    if (own.contains(placeholder))
        naziv = delivered;
    else if (own.contains(question))
        naziv = QString(own).remove(question);
}

template <class Type> void addMissing(const Folder& data, const QString& material)
{
    Open<Type> codes(data);
    addMissingRows(codes, material, [&codes](const Row& delivered) {
        complete(codes.naziv, delivered.field(u"NAZIV")->value().toString());
        codes.store();
    });
}

} // namespace

void dopuniSifrePlacanja(const Folder& data, const QString& material)
{
    tables::Change change(KAD610::pathIn(data));
    if (isBolovanje201(data)) {
        Open<KAD610> codes(data);
        Open<KAD620> types(data);
        exchangeIn(codes, Filing::open, katalog);
        exchangeIn(types, Filing::open, katalog);
        exchangeInRuns(data);
    }
    addMissing<KAD610>(data, material);
    addMissing<KAD620>(data, material);
    addMissing<KAD630>(data, material);
    addMissing<KAD710>(data, material);
    change.commit();
}
