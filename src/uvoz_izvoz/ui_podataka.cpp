// The copy of a document, and the walk through its master records.
#include "ui_podataka.h"
#include "platform/text/codepage.h"

/// The kinds of documents are the same for all firms.
static bool belongsToFirm(const QByteArray& table)
{
    return table != "ROB130";
}

static KeyValue keyValueOf(const QVariant& value)
{
    return value.typeId() == QMetaType::Double ? KeyValue(value.toDouble()) : KeyValue(value.toString());
}

UIPodataka::UIPodataka(const Folder& data, const QString& ok, const Obim& obim)
    : obim(obim)
    , skupovi(data)
    , zok_iz(ok)
    , zok_u(ok)
{
}

// --- documents ---------------------------------------------------------------------------------------------------

bool UIPodataka::Prenesi_dokument(const TabelaDokumenata& documents)
{
    if (PronadjiSlog(documents))
        return false;
    const QByteArray key = iz(documents.name).key();
    PrebaciTekSlog(documents.name);
    for (const QByteArray& table : documents.stavke) {
        AnyTable& items = iz(table);
        for (bool on = items.find(tables::Range{key, key}); on && items.key().startsWith(key); on = items.next())
            PrebaciTekSlog(table);
    }
    return true;
}

void UIPodataka::PrebaciTekSlog(const QByteArray& table)
{
    AnyTable& target = u(table);
    target.leave();
    target.take(iz(table));
    target.field(u"OK")->set(zok_u);
    adjust(table, target);
    target.append();
    bringMasters(table);
}

/// Its group stands in the key before its number, and does not count.
static bool hasCostInvoice(AnyTable& invoices, const QString& ok, const Row& sought)
{
    const double period = numberIn(sought, "OBR_PERIOD"), rbr = numberIn(sought, "RBR");
    const tables::Range ofPeriod = invoices.rangeOf({ok, period});
    for (bool on = invoices.find(ofPeriod); on && ofPeriod.contains(invoices.key());) {
        const QString group = textIn(invoices, "GRUPA");
        const tables::Range same = invoices.rangeOf({ok, period, group, rbr});
        for (bool found = invoices.find(same); found && same.contains(invoices.key()); found = invoices.next())
            if (textIn(invoices, "TIPRAC") == textIn(sought, "TIPRAC"))
                return true;
        const QByteArray behindGroup = invoices.rangeOf({ok, period, group}).from + '\xFF';
        on = invoices.findNear(tables::Range{behindGroup, behindGroup});
    }
    return false;
}

bool UIPodataka::PronadjiSlog(const TabelaDokumenata& documents)
{
    if (documents.oblast == TabelaDokumenata::troskovi)
        return hasCostInvoice(u(documents.name), zok_u, iz(documents.name));
    const QByteArray key = targetKey(documents.name);
    return u(documents.name).find(tables::Range{key, key});
}

QByteArray UIPodataka::targetKey(const QByteArray& table)
{
    QByteArray key = iz(table).key();
    return belongsToFirm(table) ? key.replace(0, 2, toWindows1250(zok_u).leftJustified(2)) : key;
}

bool UIPodataka::sellsServices(const QString& org)
{
    AnyTable& unit = iz("ROB100");
    unit.find(zok_iz, org);
    const QString tip = textIn(unit, "TIP");
    return tip == "U" || tip == "W";
}

// --- master records ----------------------------------------------------------------------------------------------

void UIPodataka::bringMasters(const QByteArray& table)
{
    AnyTable& source = iz(table);
    const auto row = source.rowNumber();
    for (const Veza& veza : vezeTabele(table)) {
        if (source.rowNumber() != row) // the way has led through its own table
            source.go(row);
        PrebacMatPod(veza, source);
    }
}

void UIPodataka::PrebacMatPod(const Veza& veza, const Row& from)
{
    QVariant code = valueIn(from, veza.field);
    if (code.toString().isEmpty())
        return;
    if (veza.kind == Veza::firstTwoLetters)
        code = code.toString().left(2);
    const QVariant second = veza.secondField ? valueIn(from, veza.secondField) : QVariant();
    const bool isService = veza.kind == Veza::articleOrService && sellsServices(textIn(from, "ORG"));
    const QByteArray table = isService ? "USL120" : veza.table;
    if (!leadsTo(veza, table, code.toString()))
        return;

    const QByteArray name =
        table + '/' + code.toByteArray() + (veza.secondField ? '/' + second.toByteArray() : QByteArray());
    if (brought_.contains(name))
        return;
    if (veza.kind != Veza::alone)
        brought_.insert(name);

    AnyTable& source = iz(table);
    const tables::Range range = !belongsToFirm(table) ? source.rangeOf({keyValueOf(code)})
                                : veza.secondField    ? source.rangeOf({zok_iz, keyValueOf(code), keyValueOf(second)})
                                                      : source.rangeOf({zok_iz, keyValueOf(code)});
    for (const auto row : rowsOf(table, veza, range, code.toString())) {
        if (!source.go(row))
            continue;
        copyByKey(table);
        if (veza.kind != Veza::alone && par_uvezimaticne)
            bringMasters(table);
    }
}

/// Of rows with the same key, the first.
std::vector<tables::RowNumber> UIPodataka::rowsOf(const QByteArray& table, const Veza& veza, const tables::Range& range,
                                                  const QString& code)
{
    AnyTable& source = iz(table);
    if (veza.kind == Veza::bySameField) {
        if (bySameField_.isEmpty())
            for (bool on = source.find(zok_iz); on && textIn(source, "OK") == zok_iz; on = source.next())
                bySameField_.insert(textIn(source, veza.field), source.rowNumber());
        const auto [first, end] = bySameField_.equal_range(code);
        return {first, end};
    }
    std::vector<tables::RowNumber> rows;
    QByteArray before;
    for (bool on = source.find(range); on && range.contains(source.key()); on = source.next()) {
        if (std::exchange(before, source.key()) != source.key())
            rows.push_back(source.rowNumber());
        else if (table == "SAS140")
            throw ErrorForUser("Greska pri prenosu podataka (baza: SAS140, dodajSifru : " +
                               fromWindows1250(range.from.mid(2)));
    }
    return rows;
}

void UIPodataka::copyByKey(const QByteArray& table)
{
    const QByteArray key = targetKey(table);
    u(table).find(tables::Range{key, key});
    PrebaciSlog(table);
}

void UIPodataka::PrebaciSlog(const QByteArray& table)
{
    AnyTable& target = u(table);
    if (target.isOn())
        return;
    target.take(iz(table));
    if (belongsToFirm(table))
        target.field(u"OK")->set(zok_u);
    target.append();
}
