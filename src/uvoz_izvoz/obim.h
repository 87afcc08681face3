// Which documents an export takes, or an import offers. Whatever is left empty restricts nothing.
#pragma once
#include "platform/text/numbers.h"
#include <QDate>
#include <QStringList>

/// As it stands among the kinds of a scope: " 1", "21".
inline QString twoPlaces(int number)
{
    return QString::fromLatin1(STR(number, 2));
}

struct Obim {
    QString par_ime_dbf; ///< tables: "ROB020,ROB420"
    QString par_org;     ///< units, groups of journals, or tax periods as "P 3": "001,002"
    QString par_vp;      ///< kinds, two places each: " 1,21"
    int par_brdok = 0;   ///< below 0: the row at this place in the file
    QDate par_dat1, par_dat2;

    static constexpr const char* maloprodaja = "-1"; ///< as `par_vp`: retail sales of every kind

    bool hasTable(const char* name) const { return isBlank(par_ime_dbf) || par_ime_dbf.toUpper().contains(name); }
    /// `unit` has all its three places. No text, as advances have, is in every scope.
    bool hasUnit(const QString& unit) const
    {
        const QStringList units = par_org.split(',');
        return isBlank(par_org) || unit.isEmpty() ||
               std::ranges::any_of(units, [&](const QString& each) { return each.leftJustified(3) == unit; });
    }
    bool hasKind(int vp) const { return isBlank(par_vp) || par_vp == maloprodaja || par_vp.contains(twoPlaces(vp)); }
    bool hasDay(QDate day) const { return day >= par_dat1 && (!par_dat2.isValid() || day <= par_dat2); }
    /// Internal dispatches are asked for as the receipts that the other unit books.
    bool isPrijem() const
    {
        return par_ime_dbf.toUpper().startsWith("ROB050") && !isBlank(par_vp) && QString("30,31").contains(par_vp);
    }

private:
    static bool isBlank(const QString& text) { return QStringView(text).trimmed().isEmpty(); }
};
