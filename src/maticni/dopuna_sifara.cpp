// Adds, renames and exchanges payment codes, in the catalogue and in the runs that use them.
#include "dopuna_sifara.h"
#include "installation/installation.h"
#include "platform/tables/change.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/statutory_forms.h"
#include "system/brojevi_bolovanja.h"
#include <QRegularExpression>

namespace
{

const char* const katalog = "1";

// --- 201 and 202 -----------------------------------------------------------------------------------------------------

/// In all rows of the catalogue. They are found before the first is stored: with its new key it could be met again.
template <class Type> void exchangeIn(Type& codes)
{
    std::vector<tables::RowNumber> found;
    for (const auto& row : codes.range(katalog))
        found.push_back(row.rowNumber());
    for (const auto number : found) {
        codes.go(number);
        razmeniBrojBolovanja(codes.ovp);
        if constexpr (requires { codes.sifplac; })
            razmeniBrojBolovanja(codes.sifplac);
        codes.store();
    }
}

/// By their payment codes payslips name them, and later payouts go on with those of an advance.
template <class Type> void exchangeInRows(const Folder& data, const RazmenaBolovanja& razmena)
{
    Open<Type> rows(data);
    rows.setOrderOfEntry();
    for (auto& row : rows.rows()) {
        razmena.exchangeIn(row);
        if (row.isChanged())
            row.store();
    }
}

void exchangeEverywhere(const Folder& data)
{
    Open<KAD610> codes(data);
    Open<KAD620> types(data);
    Open<PPPPD10> returns(data);
    exchangeIn(codes);
    exchangeIn(types);
    const RazmenaBolovanja razmena(&returns);
    exchangeInRows<LD220>(data, razmena);
    exchangeInRows<LD230>(data, razmena);
    exchangeInRows<PPPPD20>(data, razmena);
    exchangeInRows<KAD300>(data, razmena);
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

template <class Type> void addMissing(const Folder& data, const QString& material, bool knowsBolovanje = true)
{
    Open<Type> codes(data);
    addMissingRows(codes, material, [&](const Row& delivered) {
        if constexpr (requires { codes.ovp; })
            if (!knowsBolovanje && (codes.ovp == "201" || codes.ovp == "202"))
                return; // the question still waits for the user
        complete(codes.naziv, delivered.field(u"NAZIV")->value().toString());
        codes.store();
    });
}

} // namespace

void dopuniSifrePlacanja(const Folder& data, const QString& material)
{
    tables::Change change(KAD610::pathIn(data));
    Open<KAD620> types(data);
    const Bolovanje bolovanje = brojBolovanja(&types);
    if (bolovanje == Bolovanje::je201)
        exchangeEverywhere(data);
    addMissing<KAD610>(data, material, bolovanje != Bolovanje::nepoznato);
    addMissing<KAD620>(data, material, bolovanje != Bolovanje::nepoznato);
    addMissing<KAD630>(data, material);
    addMissing<KAD710>(data, material);
    change.commit();
}
