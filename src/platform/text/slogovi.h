// The records of a file for a bank or an authority, each field in its place and each record on a line. They are put
// together from bytes, since a letter may grow on its way into a code page. A text is cut to its place; a number or a
// code that has no room refuses the whole file.
#pragma once
#include "codepage.h"
#include <QStringList>

class Slogovi
{
public:
    using CodePage = QByteArray (*)(QStringView);
    /// A record shorter than `length` is filled with blanks. Without a separator each field fills its width, too.
    explicit Slogovi(int length = 0, CodePage = toWindows1250, char separator = 0);

    Slogovi& text(const QString&, int width);
    Slogovi& code(const QString&, int width); ///< a text that is worthless without its end, such as an account
    Slogovi& fixed(const QString& constant) { return text(constant, int(constant.size())); }
    Slogovi& blanks(int width) { return text({}, width); }
    /// Rounded to a whole one. A field that fills its width has zeros in front, and so no place for a minus.
    Slogovi& number(double, int width);
    Slogovi& para(double dinars, int width) { return number(dinars * 100, width); }
    void endRecord(const QString& whose);

    /// Or an ErrorForUser: `refusal`, and below it those whose records had no room for something.
    QByteArray bytes(const QString& refusal) const;

private:
    const int length_;
    const CodePage codePage_;
    const char separator_;
    QByteArrayList fields_;
    bool fits_ = true;
    QByteArray records_;
    QStringList refused_;
};
