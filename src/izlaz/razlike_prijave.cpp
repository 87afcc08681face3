// Adds what should be declared, and takes off what is.
#include "razlike_prijave.h"
#include "platform/text/numbers.h"

void RazlikePrijave::add(const PPPPD20& line, int sign)
{
    Recipient& recipient = recipients_[line.sifra];
    const Amounts amounts{line.bruto, line.osnpor,    line.porez, line.osndop,
                          line.pio,   line.zdravstvo, line.nezap, line.benepio};
    for (Amounts* sums : {&recipient.all, &recipient.byCode[line.ovp + line.ola + line.ben]})
        for (size_t i = 0; i < amounts.size(); ++i)
            (*sums)[i] += sign * amounts[i];
}

void RazlikePrijave::declares(const PPPPD20& line)
{
    add(line, -1);
    recipients_[line.sifra].isByHand |= !line.dat_new.isBlank() || !line.dat_edit.isBlank();
}

static bool isSomething(const std::array<double, 8>& sums)
{
    return std::ranges::any_of(sums, [](double sum) { return ROUND(sum, 2) != 0; });
}

QStringList RazlikePrijave::recipients() const
{
    QStringList all;
    for (const auto& [sifra, recipient] : recipients_)
        if (isSomething(recipient.all))
            all << sifra;
    return all;
}

QStringList RazlikePrijave::recipientsByCode() const
{
    QStringList all;
    for (const auto& [sifra, recipient] : recipients_) {
        const auto differs = [](const auto& ofCode) { return isSomething(ofCode.second); };
        if (isSomething(recipient.all) || (!recipient.isByHand && std::ranges::any_of(recipient.byCode, differs)))
            all << sifra;
    }
    return all;
}
