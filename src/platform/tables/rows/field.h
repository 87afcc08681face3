// The fields of a row: text, number, date and the others.
#pragma once
#include <QDateTime>
#include <QString>
#include <QVariant>

class Row;

/// One field of a row. It reads and writes the row's bytes in the form that a file holds:
/// so whatever is put in comes back as it would be stored, a number
/// rounded to the field's decimals, a text cut to its width.
class Field
{
public:
    Field(Row* row, const char* name, char type, int width, int decimals = 0);
    Field(const Field&) = delete;

    const char* name() const { return name_; }
    char type() const { return type_; } ///< C N F D T L M I B Y, as in the file
    int width() const { return width_; }
    int decimals() const { return decimals_; }
    int place() const { return place_; } ///< first byte in the row; 0 when the open file lacks the field

    /// Older files lack some fields: these read as blank, and to put anything but a blank into them is an error.
    bool exists() const { return place_ > 0; }
    bool isBlank() const; ///< blank text, 0, no date, or no
    void clear();

    /// Whatever the type, for boxes, grids and exports: QString, double, QDate, QDateTime or bool.
    QVariant value() const;
    void set(const QVariant&);
    Row& row() const { return *row_; }
    Field* next() const { return next_; } ///< the table's next field, in the order of their declaration

protected:
    const char* read() const;       ///< the field's bytes in the row, after the row has caught up
    char* write(bool isBlank);      ///< null when the file has no such field, which only a blank may meet
    QByteArrayView trimmed() const; ///< text bytes without the blanks at the end

    double number() const;
    void setNumber(double);
    QString text() const;
    void setText(QStringView);
    QDate date() const;
    void setDate(QDate);
    QDateTime dateTime() const;
    void setDateTime(const QDateTime&);

private:
    friend class Row;
    Row* row_;
    Field* next_ = nullptr;
    const char* name_;
    int place_;
    short width_;
    signed char decimals_;
    char type_;
};

/// Text, in the file padded with blanks; the blanks at its end do not count.
class Text : public Field
{
public:
    Text(Row* row, const char* name, int width)
        : Field(row, name, 'C', width)
    {
    }
    operator QString() const { return text(); }
    QString padded() const;   ///< in full width, blanks included
    QByteArray bytes() const; ///< in full width, as the file holds it: for texts that are no letters
    Text& operator=(QStringView text)
    {
        setText(text);
        return *this;
    }
    Text& operator=(const QString& text)
    {
        setText(text);
        return *this;
    }
    Text& operator=(const char* text)
    {
        setText(QString::fromUtf8(text));
        return *this;
    }
    Text& operator=(const Text& other)
    {
        setText(other.text());
        return *this;
    }
    bool isEmpty() const { return isBlank(); }
    bool startsWith(QStringView beginning) const { return text().startsWith(beginning); }

    friend bool operator==(const Text& a, const Text& b) { return a.trimmed() == b.trimmed(); }
    friend bool operator==(const Text& a, const char* b)
    {
        return a.trimmed() == QByteArrayView(b) || a.text() == QString::fromUtf8(b);
    }
    friend bool operator==(const Text& a, const QString& b) { return a.text() == b; }
    friend bool operator<(const Text& a, const Text& b) { return a.trimmed() < b.trimmed(); }
    friend QString operator+(const Text& a, const Text& b) { return a.text() + b.text(); }
    friend QString operator+(const Text& a, const QString& b) { return a.text() + b; }
    friend QString operator+(const QString& a, const Text& b) { return a + b.text(); }
    friend QString operator+(const Text& a, const char* b) { return a.text() + QString::fromUtf8(b); }
    friend QString operator+(const char* a, const Text& b) { return QString::fromUtf8(a) + b.text(); }
};

class Number : public Field
{
public:
    Number(Row* row, const char* name, int width, int decimals = 0)
        : Field(row, name, 'N', width, decimals)
    {
    }
    operator double() const { return number(); }
    int toInt() const { return int(number()); }
    Number& operator=(double x)
    {
        setNumber(x);
        return *this;
    }
    Number& operator=(const Number& other)
    {
        setNumber(other.number());
        return *this;
    }
    Number& operator+=(double x)
    {
        setNumber(number() + x);
        return *this;
    }
    Number& operator-=(double x)
    {
        setNumber(number() - x);
        return *this;
    }
};

class Date : public Field
{
public:
    Date(Row* row, const char* name)
        : Field(row, name, 'D', 8)
    {
    }
    operator QDate() const { return date(); }
    Date& operator=(QDate day)
    {
        setDate(day);
        return *this;
    }
    Date& operator=(const Date& other)
    {
        setDate(other.date());
        return *this;
    }
    friend auto operator<=>(const Date& a, const Date& b) { return a.date().toJulianDay() <=> b.date().toJulianDay(); }
    friend bool operator==(const Date& a, const Date& b) { return a.date() == b.date(); }
};

class DateTime : public Field
{
public:
    DateTime(Row* row, const char* name)
        : Field(row, name, 'T', 8)
    {
    }
    operator QDateTime() const { return dateTime(); }
    DateTime& operator=(const QDateTime& moment)
    {
        setDateTime(moment);
        return *this;
    }
    DateTime& operator=(const DateTime& other)
    {
        setDateTime(other.dateTime());
        return *this;
    }
};

class YesNo : public Field
{
public:
    YesNo(Row* row, const char* name)
        : Field(row, name, 'L', 1)
    {
    }
    operator bool() const { return !isBlank(); }
    YesNo& operator=(bool yes);
    YesNo& operator=(const YesNo& other) { return *this = bool(other); }
};

/// Text of any length, kept beside the table.
class Memo : public Field
{
public:
    Memo(Row* row, const char* name)
        : Field(row, name, 'M', 4)
    {
    }
    operator QString() const { return text(); }
    Memo& operator=(const QString& text)
    {
        setText(text);
        return *this;
    }
    Memo& operator=(const Memo& other)
    {
        setText(other.text());
        return *this;
    }
    bool isEmpty() const { return isBlank(); }
};
