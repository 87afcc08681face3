// Writes a record into a body, reads one from an answer, and puts its values into words.
#include "evidencija.h"
#include "einvoice/ubl/xml_dates.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "poreski_periodi.h"

Evidencija::Evidencija(const OpisEvidencije& opis)
    : opis_(&opis)
{
    for (const PoljeEvidencije& polje : opis.polja)
        values_[polje.path] = polje.initial;
}

bool Evidencija::isFilled(const PoljeEvidencije& polje) const
{
    const QVariant value = (*this)[polje];
    if (polje.isList())
        return !value.toStringList().isEmpty();
    return value.typeId() == QMetaType::QString || value.typeId() == QMetaType::QDate ||
                   value.typeId() == QMetaType::QDateTime
               ? !value.toString().trimmed().isEmpty()
               : value.toDouble() != 0;
}

void Evidencija::addUpTotals()
{
    for (const PoljeEvidencije& polje : opis().polja) {
        double sum = 0;
        for (const QString& part : polje.sumOf)
            sum += (*this)[part].toDouble();
        if (!polje.sumOf.isEmpty())
            values_[polje.path] = ROUND(sum, 2);
    }
}

std::optional<int> Evidencija::period() const
{
    const SifraEvidencije* code = sifre::period.find((*this)["VatPeriod"]);
    return code ? code->number : std::nullopt;
}

void Evidencija::setPeriod(std::optional<int> code)
{
    (*this)["VatPeriod"] = !code                    ? QVariant()
                           : opis().generacija == 1 ? DajOpisPoreskogPerioda(*code)
                                                    : QVariant(*code);
    if (code && opis().find("VatPeriodRange"))
        (*this)["VatPeriodRange"] = vrstaPoreskogPerioda(*code);
    if (code && GodinaPerioda)
        (*this)["Year"] = GodinaPerioda(*code);
}

QString Evidencija::prevod(const PoljeEvidencije& polje) const
{
    const QVariant value = (*this)[polje];
    if (polje.codes)
        return polje.codes->textOf(value);
    switch (value.typeId()) {
    case QMetaType::QStringList:
        return isFilled(polje) ? value.toStringList().join(" ; ") + " ; " : QString();
    case QMetaType::Double:
        return pictureOrBlank(value.toDouble(), QString(slikaIznosaEvidencije)).trimmed();
    case QMetaType::Bool:
        return value.toBool() ? "Da" : "";
    case QMetaType::QDate:
        return dateText(value.toDate());
    case QMetaType::QDateTime:
        return isFilled(polje) ? dateTimeText(value.toDateTime()) : QString();
    default:
        return value.toString().trimmed();
    }
}

QString Evidencija::nameOfNumber(const PoljeEvidencije& list) const
{
    const bool isPurchase = list.type == list.records && (*this)["documentDirection"] == 0;
    return isPurchase ? "internalInvoiceNumber" : "documentNumber";
}

// --- bodies ---------------------------------------------------------------------------------------------------------

JsonBody Evidencija::body() const
{
    return objectAt({});
}

JsonBody Evidencija::objectAt(const QString& prefix) const
{
    JsonBody object;
    QString lastInner;
    for (const PoljeEvidencije& polje : opis().polja) {
        if (polje.written == polje.never || !polje.path.startsWith(prefix))
            continue;
        const QString rest = polje.path.mid(prefix.size()), name = rest.section('/', 0, 0);
        if (name == rest) {
            write(polje, name, object);
        } else if (std::exchange(lastInner, name) != name) {
            const JsonBody inner = objectAt(prefix + name + '/');
            if (!inner.isEmpty() || opis().kind == OpisEvidencije::zbirna)
                object.PisiProp(name, inner);
        }
    }
    return object;
}

void Evidencija::write(const PoljeEvidencije& polje, const QString& name, JsonBody& object) const
{
    const QVariant value = (*this)[polje];
    const bool isAlways = polje.written == polje.always ||
                          (polje.written == polje.withDescription && isFilled(opis()[polje.description]));
    if (polje.type == polje.numbers) {
        object.PisiProp(name, value.toStringList());
    } else if (polje.isList()) {
        QList<JsonBody> items;
        for (const QString& number : value.toStringList())
            items += JsonBody().PisiProp(nameOfNumber(polje), QVariant(number));
        object.PisiProp(name, items);
    } else {
        object.PisiProp(name, polje.type == polje.day ? XDate(value.toDate()) : value,
                        isAlways ? JsonBody::always : JsonBody::ifSet);
    }
}

// --- answers --------------------------------------------------------------------------------------------------------

static json::Value memberAtPath(json::Value object, const QString& path)
{
    for (const QString& name : path.split('/'))
        object = memberOf(object, name);
    return object;
}

static QStringList distinctNumbers(const json::Value& list, const QString& member)
{
    QStringList found;
    for (const json::Value& item : list.items())
        found += item.kind() == json::Kind::text ? item.text().trimmed() : textIn(item, member);
    found.removeAll(QString());
    found.removeDuplicates();
    return found;
}

QVariant Evidencija::read(const PoljeEvidencije& polje, const json::Value& value) const
{
    if (value.kind() == json::Kind::null)
        return polje.whenNull;
    if (polje.isList())
        return distinctNumbers(value, nameOfNumber(polje));
    if (value.kind() == json::Kind::number)
        return polje.type == polje.amount ? QVariant(value.number()) : QVariant(value.integer());
    if (value.kind() == json::Kind::flag)
        return value.flag();
    if (polje.type == polje.date || polje.type == polje.day)
        return XTTOD(value.text());
    if (polje.type == polje.utcTime || polje.type == polje.localTime)
        return TimeFromXML(value.text(), polje.type == polje.utcTime);
    return value.text();
}

Evidencija Evidencija::fromAnswer(const OpisEvidencije& opis, const json::Value& answer)
{
    Evidencija record(opis);
    for (const PoljeEvidencije& polje : opis.polja)
        if (const json::Value value = memberAtPath(answer, polje.path); value.kind() != json::Kind::unset)
            record.values_[polje.path] = record.read(polje, value);
    return record;
}

Evidencija Evidencija::fromListItem(const OpisEvidencije& opis, const json::Value& item)
{
    using Polje = PoljeEvidencije;
    Evidencija record = fromAnswer(opis, item);
    for (const Polje& polje : opis.polja) {
        QVariant& value = record.values_[polje.path];
        if (polje.type == Polje::utcTime || polje.type == Polje::localTime || polje.type == Polje::timeAsText)
            value = XTTOD(textIn(item, polje.path));
        else if (polje.type == Polje::whole || (polje.type == Polje::code && opis.generacija == 2))
            value = record.isFilled(polje) ? value : 0;
        else if (!value.isValid())
            value = polje.whenNull.isValid() ? polje.whenNull : "";
    }
    return record;
}
