// The records of the annual files. They are put together from bytes, since a letter may grow on its way into a code
// page, and a number that has no room refuses the whole file.
#pragma once
#include <QStringList>

struct Datoteka {
    QString name;
    QByteArray bytes;
};

class Slogovi
{
public:
    using CodePage = QByteArray (*)(QStringView);
    /// Without a separator each field fills its width; with one only the record does.
    Slogovi(int length, CodePage, char separator = 0);

    Slogovi& text(const QString&, int width); ///< a longer one is cut
    /// Rounded to a whole one. A field that fills its width has zeros in front, and so no place for a minus.
    Slogovi& number(double, int width);
    void endRecord(const QString& whose);

    /// An ErrorForUser names those whose numbers had no room.
    Datoteka file(const QString& name) const;

private:
    const int length_;
    const CodePage codePage_;
    const char separator_;
    QByteArrayList fields_;
    bool fits_ = true;
    QByteArray records_;
    QStringList refused_;
};

/// How the user is told whose record it is.
template <class Person> QString whoseRecord(const Person& row)
{
    return (row.prezime + " " + row.ime + " " + row.jmbg).simplified();
}
