// Tells an old list of income types from a new one, and exchanges the codes.
#include "brojevi_bolovanja.h"
#include "held_tables.h"
#include "schema/eporezi.h"

static const char* const katalog = "1";

/// An injury at work is never paid less than sick leave. Where an office pays both in full, their names tell.
Bolovanje brojBolovanja(AnyTable* incomeTypes)
{
    KAD620 type, of201, of202;
    for (bool on = incomeTypes && incomeTypes->first(); on; on = incomeTypes->next()) {
        type.take(*incomeTypes);
        if (type.katalog == katalog && (type.ovp == "201" || type.ovp == "202"))
            (type.ovp == "201" ? of201 : of202).take(type);
    }
    if (of201.ovp.isEmpty() || of202.ovp.isEmpty())
        return Bolovanje::nepoznato;
    if (of201.prc != of202.prc)
        return of201.prc < of202.prc ? Bolovanje::je201 : Bolovanje::je202;
    const auto isInjury = [](const KAD620& type) {
        return QString(type.naziv).contains("povred", Qt::CaseInsensitive);
    };
    if (isInjury(of201) == isInjury(of202))
        return Bolovanje::nepoznato;
    return isInjury(of202) ? Bolovanje::je201 : Bolovanje::je202;
}

void razmeniBrojBolovanja(Field& code)
{
    const QString old = code.value().toString();
    if (old.startsWith(u"201"))
        code.set("202" + old.mid(3));
    else if (old.startsWith(u"202"))
        code.set("201" + old.mid(3));
}

/// A return with payment data may lack its identifier.
RazmenaBolovanja::RazmenaBolovanja(AnyTable* returns)
{
    PPPPD10 header;
    for (bool on = returns && returns->first(); on; on = returns->next()) {
        header.take(*returns);
        if (!header.ovp.isEmpty()) // it declares no pay
            continue;
        const Run run{header.ok, header.godina.toInt(), header.mesec, header.brdok.toInt()};
        filed_[run] |= header.status || isFiled(header);
        runOf_[{header.ok, header.brojpu.toInt()}] = run;
    }
}

bool RazmenaBolovanja::concerns(const AnyTable& table)
{
    return QStringList{"KAD300", "LD220", "LD230", "PPPPD20"}.contains(tableNameOf(table.path()));
}

void RazmenaBolovanja::exchangeIn(AnyTable& row) const
{
    if (!row.field("KATALOG")) // an absence, which is of no run
        return razmeniBrojBolovanja(*row.field("SIFPLAC"));
    const auto value = [&](const char* name) { return row.field(name)->value(); };
    if (value("KATALOG").toString() != katalog)
        return;
    Run run;
    if (!row.field("BROJPU"))
        run = {value("OK").toString(), value("GODINA").toInt(), value("MESEC").toString(), value("BRDOK").toInt()};
    else if (const auto found = runOf_.find({value("OK").toString(), value("BROJPU").toInt()}); found != runOf_.end())
        run = found->second;
    else
        return;
    const auto filed = filed_.find(run);
    if (Field* ovp = row.field("OVP"); ovp && (filed == filed_.end() || !filed->second))
        razmeniBrojBolovanja(*ovp);
    if (Field* sifplac = row.field("SIFPLAC"))
        razmeniBrojBolovanja(*sifplac);
}
