// The code tables, and the colours in which the ministry's portal shows a status.
#include "sifre_evidencija.h"

// clang-format off
const SifarnikEvidencije sifre::period{{
    {"January", 1, "Januar"},     {"February", 2, "Februar"},   {"March", 3, "Mart"},
    {"April", 4, "April"},        {"May", 5, "Maj"},            {"June", 6, "Jun"},
    {"July", 7, "Jul"},           {"August", 8, "Avgust"},      {"September", 9, "Septembar"},
    {"October", 10, "Oktobar"},   {"November", 11, "Novembar"}, {"December", 12, "Decembar"},
    {"FirstQuarter", 13, "Prvi kvartal"},  {"SecondQuarter", 14, "Drugi kvartal"},
    {"ThirdQuarter", 15, "Treci kvartal"}, {"FourthQuarter", 16, "Cetvrti kvartal"},
    {"Jun", 6, "Jun"}}}; // is read, and never written

const SifarnikEvidencije sifre::vrstaPerioda{{{"Monthly", 1, "Mesecni"}, {"Quarterly", 4, "Kvartalni"}}};

const SifarnikEvidencije sifre::tipDokumenta{{
    {"Invoice",                               380, "Faktura"},
    {"CreditNote",                            {},  "Knjizno odobrenje"},
    {{},                                      381, "Dokument o smanjenju"},
    {"DebitNote",                             {},  "Knjizno zaduzenje"},
    {{},                                      383, "Dokument o povecanju"},
    {"PrepaymentInvoice",                     386, "Avansni racun"},
    {"InternalAccountForTurnoverOfForeigner", {},  "Interni racun za promet stranih lica"},
    {{},                                      400, "Interni racun - strano lice"},
    {"OtherInternalStatement",                {},  "Drugi interni obracun"},
    {{},                                      401, "Interni racun - obveznik PDV"}}};

const SifarnikEvidencije sifre::smer{{{"Outbound", {}, "Izlazni"}, {"Inbound", {}, ""}, {{}, 0, "Nabavka"}, {{}, 1, "Isporuka"}}};

const SifarnikEvidencije sifre::osnovOdabira{{
    {"Turnover", 1, "Promet"}, {"Prepayment", 2, "Avans"}, {"Increase", {}, "Uvecanje"}, {{}, 3, "Povecanje"},
    {"Reduction", 4, "Smanjenje"}}};

const SifarnikEvidencije sifre::povezanaFaktura{
    {{{}, 0, "**NEMA**"}, {{}, 1, "Faktura"}, {{}, 2, "Period"}, {{}, 3, "Avansna faktura"}}, "**NEMA**"};

const SifarnikEvidencije sifre::interniObracun{
    {{{}, 0, "**NEMA**"}, {{}, 1, "Interni racun za promet"}, {{}, 2, "Interni racun za avans"}}, "**NEMA**"};

const SifarnikEvidencije sifre::status{
    {{"DRAFT", 0, "U PRIPREMI"}, {"RECORDED", 10, evidentirano}, {"REPLACED", 20, zamenjeno}, {"CANCELLED", 30, ponisteno}},
    "", true};

const SifarnikEvidencije sifre::statusPrethodnog{
    {{"DRAFT", 10, "U PRIPREMI"}, {"RECORDED", 20, evidentirano}, {"CORRECTED", 30, korigovano}}, "", true};
// clang-format on

const SifraEvidencije* SifarnikEvidencije::find(const QVariant& value) const
{
    const auto found = std::ranges::find_if(codes, [&](const SifraEvidencije& code) {
        if (value.typeId() != QMetaType::QString)
            return value.isValid() && code.number == value.toDouble();
        if (isStatus)
            return value.toString().trimmed().toUpper().startsWith(code.name);
        return !code.name.isEmpty() && code.name == value.toString();
    });
    return found == codes.end() ? nullptr : &*found;
}

QString SifarnikEvidencije::textOf(const QVariant& value) const
{
    const SifraEvidencije* code = find(value);
    return code ? code->text : value.isValid() ? QString() : whenUnset;
}

QColor FarbajStatusPojPdvPrijava(const QString& translated)
{
    static const QHash<QString, QColor> colours{{"U PRIPREMI", {255, 195, 1}},
                                                {sifre::evidentirano, {52, 141, 55}},
                                                {sifre::zamenjeno, {46, 91, 140}},
                                                {sifre::ponisteno, {191, 184, 175}}};
    return colours.value(translated.trimmed().toUpper(), Qt::black);
}
