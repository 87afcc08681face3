// Fills and cuts bytes, never text: a Cyrillic letter may take two places.
#include "slog.h"
#include "maticni/tekuci_racun.h"
#include "platform/text/codepage.h"
#include "platform/text/error_for_user.h"
#include "platform/text/numbers.h"
#include <algorithm>

Slog& Slog::text(const QString& text, int width)
{
    QByteArray bytes = toWindows1250(text).leftJustified(width, ' ', true);
    std::ranges::replace_if(
        bytes, [](uchar c) { return c < ' '; }, ' '); // they would end the record, or the file
    bytes_ += bytes;
    return *this;
}

Slog& Slog::account(const QString& racun)
{
    const QString compact = FormatTR_bezcrta(racun);
    if (compact.size() > 18)
        refuse("Tekuci racun " + racun);
    return text(compact, 18);
}

Slog& Slog::para(double iznos, int digits)
{
    return number(decimalText(iznos * 100, 0), digits, "Iznos " + decimalText(iznos, 2));
}

Slog& Slog::count(int count, int digits)
{
    return number(QByteArray::number(count), digits, "Broj naloga " + QString::number(count));
}

Slog& Slog::number(const QByteArray& digits, int width, const QString& asShown)
{
    if (digits.size() > width || digits.startsWith('-'))
        refuse(asShown);
    bytes_ += digits.rightJustified(width, '0');
    return *this;
}

void Slog::refuse(const QString& what) const
{
    throw ErrorForUser(QString("%1 ne moze da se upise u datoteku: %2").arg(what, whose_.simplified()));
}
