// Writes XML in the order of the calls, to the byte as the receiver wants it.
//
//     xml::Writer out({.encoding = "Windows-1250", .lineEnd = "\r\n"});
//     out.open("tns:Prijava", {{"xmlns:tns", uri}});
//     out.add("tns:Ime", worker.ime);
//     out.add("tns:Bruto", line.bruto, 2);
//     files::save(path, out.finish());
//
// Any text may be given: control characters that XML does not allow are left out, and a letter that the encoding lacks
// is written by its number. Names come from the program, so a bad one is a std::logic_error, as is a second root.
#pragma once
#include <concepts>
#include <QByteArrayList>
#include <QDate>
#include <QString>

namespace xml
{

struct Style {
    QByteArray encoding = "UTF-8"; ///< or "Windows-1250" or "-1252", spelt as the declaration is to have it
    bool declaration = true;
    QByteArray lineEnd;        ///< none: the whole document is one line
    QByteArray indent;         ///< for each level
    bool endsLastLine = true;  ///< false: the file ends with the root's end tag
    bool escapeQuotes = false; ///< also " and ', besides &, < and >
};

class Writer
{
public:
    using Attributes = QList<std::pair<QString, QString>>;

    explicit Writer(Style = {});

    /// An element that holds others. Both its tags have lines of their own.
    void open(const QString& name, const Attributes& = {});
    void close();

    /// An element with a value, on one line, with an end tag also when the text or the date is empty.
    void add(const QString& name, const QString& text, const Attributes& = {});
    void add(const QString& name, QDate, const Attributes& = {});
    void add(const QString& name, double amount, int decimals, const Attributes& = {});
    void add(const QString& name, std::integral auto whole) { add(name, QString::number(whole)); }
    void addEmpty(const QString& name, const Attributes& = {}); ///< <name/>

    void comment(const QString& text); ///< behind the last tag, on its line
    void emptyLine();
    void sameLine(); ///< the next tag follows the last one directly

    /// Closes what is still open, and gives the document.
    [[nodiscard]] QByteArray finish();

private:
    void startLine();
    QByteArray startTag(const QString& name, const Attributes&);
    void write(QStringView text, bool inAttribute = false);
    void writeLetter(char32_t);

    Style style_;
    bool isUtf8_, is1252_;
    QByteArray bytes_;
    QByteArrayList open_;
    bool hasRoot_ = false;
    bool staysOnLine_;
};

} // namespace xml
