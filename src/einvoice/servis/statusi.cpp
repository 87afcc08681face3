// The tables of the words. A value takes the first row with whose key it begins.
#include "statusi.h"
#include <QMap>
#include <span>

namespace
{

struct StatusWord {
    const char *service, *text;
    QRgb colour = 0;
};

constexpr StatusWord poslati[] = {
    {"NEW", "NOVO", qRgb(3, 185, 255)},
    {"DRAFT", "NACRT", qRgb(255, 191, 2)},
    {"SENT", "POSLATO", qRgb(71, 180, 215)},
    {"PAID", "PLACENO", qRgb(165, 216, 104)},
    {"MISTAKE", "GRESKA", qRgb(245, 36, 47)},
    {"OVERDUE", "PRISTIGLA NA NAPLATU", qRgb(31, 128, 224)},
    {"ARCHIVED", "ARHIVIRANO", qRgb(192, 192, 192)},
    {"SENDING", "SALJE SE", qRgb(144, 60, 134)},
    {"DELETED", "OBRISANO"},
    {"APPROVED", "ODOBRENO", qRgb(165, 216, 104)},
    {"REJECTED", "ODBIJENO", qRgb(236, 72, 32)},
    {"CANCELLED", "OTKAZANO", qRgb(192, 184, 175)},
    {"STORNO", "STORNIRANO", qRgb(160, 150, 56)},
    {"UNKNOWN", "NEPOZNAT"},
};

constexpr StatusWord primljeni[] = {
    {"NEW", "NOVO", qRgb(3, 185, 255)},
    {"SEEN", "PREGLEDANO", qRgb(83, 196, 28)},
    {"REMINDED", "PODSETNIK POSLAT", qRgb(228, 1, 113)},
    {"RENOTIFIED", "PONOVO OBAVESTENI", qRgb(101, 7, 48)},
    {"RECEIVED", "PRIMLJENO"},
    {"DELETED", "OBRISANO"},
    {"APPROVED", "ODOBRENO", qRgb(165, 216, 104)},
    {"REJECTED", "ODBIJENO", qRgb(236, 72, 32)},
    {"CANCELLED", "OTKAZANO", qRgb(191, 184, 175)},
    {"STORNO", "STORNIRANO", qRgb(160, 149, 56)},
    {"UNKNOWN", "NEPOZNAT"},
};

constexpr StatusWord uRegistru[] = {
    {"ACTIVECIR", "AKTIVNA"},           {"INVALIDCIR", "NEISPRAVNA"}, {"CANCELLEDCIR", "OTKAZANA"},
    {"PARTIALLYSETTLED", "PLACEN DEO"}, {"SETTLED", "PLACENA"},       {"ASSIGNED", "ASIGNIRANA"},
    {"PROINVOICE", "PREDRACUN"},
};

constexpr StatusWord vrstePosrednika[] = {
    {"EINVOICE", "RACUN"},       {"ECREDITNOTE", "KNJ. ODOBRENJE"},     {"EDEBITNOTE", "KNJ. ZADUZENJE"},
    {"EDESPATCH", "OTPREMNICA"}, {"EDOCUMENT", "OPSTI DOKUMENT"},       {"EORDER", "NARUDZBENICA"},
    {"ERESPONSE", "ODGOVOR"},    {"EPREPAID INVOICE", "AVANSNI RACUN"},
};

constexpr StatusWord obradaPosrednika[] = {{"APPROVED", "ODOBREN"}, {"REJECTED", "ODBIJEN"}};

enum UnknownWord { dropped, kept };

QString translatedWord(std::span<const StatusWord> words, const QString& value, UnknownWord unknown)
{
    const QString word = value.trimmed().toUpper();
    for (const StatusWord& row : words)
        if (word.startsWith(row.service))
            return row.text;
    return unknown == kept ? word : QString();
}

QColor colourOfWord(std::span<const StatusWord> words, const QString& value)
{
    for (const StatusWord& row : words)
        if (value.trimmed().toUpper().startsWith(row.text))
            return QColor(row.colour);
    return Qt::black;
}

} // namespace

QString PrevediStatusPoslatihDokumenta(const QString& value)
{
    return translatedWord(poslati, value, dropped);
}

QString PrevediStatusPrimljenihDokumenata(const QString& value)
{
    return translatedWord(primljeni, value, kept);
}

QString PrevediCrfStatusDokumenta(const QString& value)
{
    return translatedWord(uRegistru, value, dropped);
}

QColor FarbajStatusPoslatihDokumenta(const QString& translated)
{
    return colourOfWord(poslati, translated);
}

QColor FarbajStatusPrimljenihDokumenata(const QString& translated)
{
    return colourOfWord(primljeni, translated);
}

bool MFin_OdobrenaUlaznaFaktura(const QString& translated)
{
    return translated.trimmed().toUpper() == "ODOBRENO";
}

bool jePonistilPosiljalac(const QString& status)
{
    const QString word = status.trimmed().toUpper();
    return std::ranges::any_of(std::initializer_list<const char*>{"STORN", "OTKAZ", "CANCEL", "OBRIS"},
                               [&](const char* beginning) { return word.startsWith(beginning); });
}

QString PrevediStatusSlanja(int statusId)
{
    static const QMap<int, QString> words{{10, "PRIPREMA"}, {20, "VALIDACIJA"}, {30, "POSLAT"},
                                          {40, "PREUZET"},  {45, "UKINUT"},     {50, "NE ISPORUCEN"}};
    return words.value(statusId);
}

QString PrevediNazivDok(const QString& value)
{
    return translatedWord(vrstePosrednika, value, kept);
}

QString vrstaKodPosrednika(int vp)
{
    static const QMap<int, const char*> types{
        {18, "ECREDITNOTE"}, {96, "ECREDITNOTE"}, {19, "EDEBITNOTE"}, {97, "EDEBITNOTE"}, {29, "EPREPAID INVOICE"}};
    return PrevediNazivDok(types.value(vp, "EINVOICE"));
}

QString PrevediStatusDokumenta(const QString& value)
{
    return translatedWord(obradaPosrednika, value, kept);
}
