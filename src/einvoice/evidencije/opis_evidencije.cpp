// Finds the fields of a description, and adds them.
#include "opis_evidencije.h"
#include <QDate>
#include <QDateTime>

QString PoljeEvidencije::title() const
{
    QStringList parts{place.heading, place.line, place.column};
    parts.removeAll(QString());
    return parts.join(" - ");
}

QList<const PoljeEvidencije*> OpisEvidencije::poljaZaPrikaz() const
{
    QList<const PoljeEvidencije*> shown;
    for (const PoljeEvidencije& polje : polja)
        if (!shownLast.contains(polje.path))
            shown += &polje;
    for (const QString& path : shownLast)
        shown += &(*this)[path];
    return shown;
}

const PoljeEvidencije* OpisEvidencije::find(const QString& path) const
{
    const auto found =
        std::ranges::find_if(polja, [&](auto& polje) { return polje.path.compare(path, Qt::CaseInsensitive) == 0; });
    return found == polja.end() ? nullptr : &*found;
}

const PoljeEvidencije& OpisEvidencije::operator[](const QString& path) const
{
    if (const PoljeEvidencije* polje = find(path))
        return *polje;
    throw std::logic_error("a VAT record has no field " + path.toStdString());
}

static QVariant blankOfType(PoljeEvidencije::Type type)
{
    using enum PoljeEvidencije::Type;
    switch (type) {
    case whole:
        return qint64(0);
    case amount:
        return 0.0;
    case flag:
        return false;
    case date:
    case day:
        return QDate();
    case utcTime:
    case localTime:
        return QDateTime();
    case documents:
    case records:
    case numbers:
        return QStringList();
    default:
        return QString("");
    }
}

PoljeEvidencije& SastavOpisa::add(const QString& path, Polje::Type type, Polje::Written written, const QString& line,
                                  const QString& column)
{
    Polje& polje =
        polja_.emplace_back(Polje{path, type, written, {page_, heading_, line, column}, {}, blankOfType(type)});
    return polje.isList() ? polje.startsAs(QStringList()) : polje;
}
