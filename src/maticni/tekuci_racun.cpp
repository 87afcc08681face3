// Spells and checks the number of a bank account.
#include "tekuci_racun.h"
#include "platform/text/check_digits.h"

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
    bool isRight() const { return partija.size() == 13 && KB97(banka + partija + "00") == kontrola.toInt(); }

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
