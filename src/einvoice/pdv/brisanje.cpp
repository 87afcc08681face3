// One way to delete, for all tables of the VAT books and all their keys.
#include "brisanje.h"
#include "libs/session/datum.h"
#include "platform/tables/change.h"
#include "schema/einvoice.h"

namespace
{

/// `goes` sees each row first, and may keep it.
template <class Type, class Goes, class... Key>
void eraseVatRowsIf(const Folder& data, Tag Type::*tag, Goes goes, const Key&... key)
{
    tables::Change change(Type::pathIn(data));
    Open<Type> table(data);
    table.setOrder(table.*tag);
    for (Type& row : table.range(key...)) {
        if (!goes(row))
            continue;
        datum_del(row);
        row.store();
        row.erase();
    }
    change.commit();
}

template <class Type, class... Key> void eraseVatRows(const Folder& data, Tag Type::*tag, const Key&... key)
{
    eraseVatRowsIf(
        data, tag, [](const Type&) { return true; }, key...);
}

bool namesSomething(const QString& code, int number)
{
    return !code.trimmed().isEmpty() && number != 0;
}

void eraseVatLinks(const Folder& data, Tag PDV730::*tag, const QString& ok, const QString& code, int number)
{
    const auto withItsRows = [&](const PDV730& link) {
        BrisiPdv710_DOK(data, ok, link.dok, link.dokbr.toInt());
        return true;
    };
    if (namesSomething(code, number))
        eraseVatRowsIf(data, tag, withItsRows, ok, code, number);
}

} // namespace

void BrisiPdv520AV(const Folder& data, const QString& ok, int vp, int brdok)
{
    if (vp && brdok)
        eraseVatRows(data, &PDV520::pdv521, ok, QString(), vp, brdok);
}

void BrisiPdv710AV(const Folder& data, const QString& ok, int vp, int brdok)
{
    if (vp && brdok)
        eraseVatRows(data, &PDV710::pdv712, ok, QString(), vp, brdok);
}

QStringList BrisiPdv510(const Folder& data, const QString& ok, const QString& vd, int nalog)
{
    QStringList notices;
    if (!namesSomething(vd, nalog))
        return notices;
    const auto isNotSent = [&](const PDV5300& row) {
        if (!row.ern_dok_id.isBlank())
            notices += "Interni obracun PDV-a poslat na SEF. Ne moze da se obrise";
        return row.ern_dok_id.isBlank();
    };
    tables::Change change(PDV510::pathIn(data));
    eraseVatRows(data, &PDV510::pdv512, ok, vd, nalog);
    eraseVatRows(data, &PDV530::pdv532, ok, vd, nalog);
    eraseVatRowsIf(data, &PDV5300::pdv5302, isNotSent, ok, vd, nalog);
    change.commit();
    return notices;
}

void BrisiPdv520(const Folder& data, const QString& ok, const QString& vd, int nalog)
{
    if (namesSomething(vd, nalog))
        eraseVatRows(data, &PDV520::pdv522, ok, vd, nalog);
}

void BrisiPdv710(const Folder& data, const QString& ok, const QString& vd, int nalog)
{
    if (namesSomething(vd, nalog))
        eraseVatRows(data, &PDV710::pdv713, ok, vd, nalog);
}

void BrisiPdv730(const Folder& data, const QString& ok, const QString& vd, int nalog)
{
    eraseVatLinks(data, &PDV730::pdv731, ok, vd, nalog);
}

void BrisiPdv710_DOK(const Folder& data, const QString& ok, const QString& dok, int dokbr)
{
    if (namesSomething(dok, dokbr))
        eraseVatRows(data, &PDV710::pdv715, ok, dok, dokbr);
}

void BrisiPdv730_dok(const Folder& data, const QString& ok, const QString& dok, int dokbr)
{
    eraseVatLinks(data, &PDV730::pdv730, ok, dok, dokbr);
}
