// Spells and checks the number of a bank account.
#include "tekuci_racun.h"
#include "platform/text/check_digits.h"
#include <algorithm>

namespace
{

struct Racun {
    explicit Racun(const QString& text)
    {
        const QString written = text.trimmed().remove('-');
        banka = written.left(3);
        kontrola = written.right(2);
        partija = written.mid(3, qMax(qsizetype(0), written.size() - 5)).trimmed().rightJustified(13, '0');
    }
    /// To KB97 any other sign is a zero, so the letter O in its place would pass and reach the bank.
    bool isRight() const
    {
        const QString all = banka + partija + kontrola;
        return all.size() == 18 && std::ranges::all_of(all, [](QChar sign) { return sign >= u'0' && sign <= u'9'; }) &&
               KB97(banka + partija + "00") == kontrola.toInt();
    }

    QString banka, partija, kontrola;
};

} // namespace

bool TestTR(const QString& racun)
{
    return Racun(racun).isRight();
}

QString FormatTR(const QString& text, bool proveri)
{
    const Racun racun(text);
    const QString written = racun.banka.trimmed() + "-" + racun.partija + "-" + racun.kontrola.trimmed();
    return proveri && !racun.isRight() ? written + "N" : written;
}

QString FormatTR_bezcrta(const QString& racun)
{
    return FormatTR(racun).remove('-');
}
