// A record of fixed width, as the programs of banks read them: Windows-1250, a byte for each place.
#pragma once
#include <QByteArray>
#include <QDate>
#include <QString>

/// Texts are cut to their place. An amount, count or account that does not fit is an ErrorForUser.
class Slog
{
public:
    /// `whose` is named when something does not fit.
    explicit Slog(const QString& whose)
        : whose_(whose)
    {
    }

    Slog& fixed(const char* text) { return bytes_ += text, *this; }
    Slog& blanks(int width) { return text({}, width); }
    Slog& text(const QString&, int width);
    Slog& account(const QString& racun); ///< 18 places
    Slog& para(double iznos, int digits);
    Slog& count(int, int digits);
    Slog& date(QDate day, const char* form) { return text(day.toString(form), 6); }

    QByteArray line() const { return bytes_ + "\r\n"; }

private:
    Slog& number(const QByteArray& digits, int width, const QString& asShown);
    [[noreturn]] void refuse(const QString& what) const;

    QString whose_;
    QByteArray bytes_;
};
