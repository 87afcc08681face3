// Individual records that belong to no outgoing document, and summary records: typed, sent and followed.
#include "einvoice/evidencije/evidencija_dokumenta.h"
#include "einvoice/evidencije/evidencija_reda.h"
#include "einvoice/evidencije/poreski_periodi.h"
#include "libs/forms/form_name.h"
#include "lista_evidencija.h"
#include "obradi_evidenciju.h"

class EditERN520 : public EditForm<ERN520>
{
public:
    explicit EditERN520(const OpisEvidencije& opis)
        : opis(opis)
    {
        for (const PoljeEvidencije& polje : opis.polja)
            if (isTyped(polje))
                fields[&polje] = &fieldFor(polje);
        for (bool isFirst = true; const QString& name : straneEvidencije(opis)) {
            page(name);
            if (std::exchange(isFirst, false))
                addHead();
            dodajKutije(
                *this, opis, name, [this](auto& polje) { return fields.value(&polje); }, [this] { addUp(); });
        }
    }

private:
    using Polje = PoljeEvidencije;

    void addHead()
    {
        box("Broj obracuna", row.broj).key();
        box("Godina", row.godina).digits().key().check([this] { return row.godina >= 2000; }, "Unesite godinu");
        choice("Poreski period", row.period, ponudaSifara(sifre::period, 2)).then([this] { proposeYear(); });
    }

    /// December is reported in January, also by a firm that keeps no periods. A year that he has typed stays.
    void proposeYear()
    {
        const QDate today = QDate::currentDate();
        const int period = row.period.toInt(), lastTime = today.year() - (prviMesec(period) > today.month());
        if (isNew() && row.godina == proposed)
            row.godina = proposed =
                godinaPerioda(period, today, UcitajPoreskePeriode(values().data, row.ok)).value_or(lastTime);
    }

    bool isTyped(const Polje& polje) const
    {
        const bool isInHead =
            &polje == &opis["Year"] || &polje == &opis["VatPeriod"] || &polje == &opis[opis.numberField];
        return polje.written != polje.never && !polje.place.line.isEmpty() && !isInHead;
    }

    Field& fieldFor(const Polje& polje)
    {
        const QByteArray name = "P" + QByteArray::number(fields.size());
        if (polje.type == polje.amount)
            return typed.add(name, 'N', 14, 2);
        if (polje.type == polje.date || polje.type == polje.day)
            return typed.add(name, 'D', 8);
        if (polje.type == polje.flag)
            return typed.add(name, 'L', 1);
        if (polje.codes && opis.generacija == 2)
            return typed.add(name, 'N', 3);
        return typed.add(name, 'C', polje.isList() ? 250 : 40);
    }

    /// A date or a code that was left empty is unset: the service refuses an empty one.
    static QVariant valueOf(const Polje& polje, const Field& field)
    {
        if (polje.isList()) {
            QStringList numbers;
            for (const QString& number : field.value().toString().split(';'))
                if (!number.trimmed().isEmpty())
                    numbers += number.trimmed();
            return numbers;
        }
        if (polje.codes && field.type() == 'N')
            return field.value().toInt();
        return field.isBlank() && (polje.codes || field.type() == 'D') ? QVariant() : field.value();
    }

    Evidencija entered() const
    {
        Evidencija record(opis);
        for (const auto& [polje, field] : fields.asKeyValueRange())
            record[polje->path] = valueOf(*polje, *field);
        record["Year"] = row.godina.toInt();
        record[opis.numberField] = QString(row.broj);
        record.setPeriod(row.period.isBlank() ? std::nullopt : std::optional(row.period.toInt()));
        record.addUpTotals();
        return record;
    }

    void addUp()
    {
        const Evidencija record = entered();
        for (const auto& [polje, field] : fields.asKeyValueRange())
            if (polje->isTotal)
                field->set(record[*polje]);
    }

    void init_user() override
    {
        Evidencija record = evidencijaReda(row);
        if (isNew()) {
            row.godina = proposed = values().zposlgodina.toInt();
            Open<F130> firma(values().data);
            if (opis.find("RegistrationCode") && firma.find(row.ok))
                fillOwnCodes(record, firma);
        }
        for (const auto& [polje, field] : fields.asKeyValueRange())
            if (record.isFilled(*polje))
                field->set(polje->isList() ? record[*polje].toStringList().join("; ") : record[*polje]);
    }

    bool proveraunosa() override
    {
        for (const char* needed : {"DocumentNumber", "DocumentType"})
            if (const Polje* polje = opis.find(needed);
                polje && !mustIn(*fields[polje], !fields[polje]->isBlank(), "Ovo polje morate popuniti!"))
                return false;
        if (!mustIn(row.period, !row.period.isBlank(), "Izaberite poreski period!"))
            return false;
        upisiEvidenciju(row, entered());
        return true;
    }

    const OpisEvidencije& opis;
    Row typed;
    int proposed = 0;
    QHash<const Polje*, Field*> fields;
};

class UneteEvidencije : public ListaEvidencija<ERN520>
{
public:
    explicit UneteEvidencije(const OpisEvidencije& opis)
        : ListaEvidencija(opis.naziv.toUpper())
        , opis(opis)
    {
        only(values().zok, int(opis.kind), opis.generacija);
        column(table.godina, "Godina");
        column("Period", [this] { return sifre::period.textOf(table.period.value()); }).width(14);
        column(table.broj, "Broj obracuna").width(18);
        for (const PoljeEvidencije& polje : opis.polja)
            if (!polje.header.isEmpty())
                oblikujKolonu(column(polje.header, [this, &polje] { return celijaEvidencije(current(), polje); }),
                              polje);
        addStateColumns();
        editedBy<EditERN520>(opis);
        addServiceButton(opis.kind == opis.zbirna ? "ZE-PDV" : "PE-PDV",
                         [this] { obradi_opstu_prijavu(*this, table); });
    }

private:
    /// Each column asks for it, so it is read once for a row.
    const Evidencija& current()
    {
        if (!record || QString(table.sadrzaj) != readFrom) {
            readFrom = table.sadrzaj;
            record = Evidencija::fromAnswer(opis, parsedAnswer(readFrom.toUtf8()));
        }
        return *record;
    }

    const OpisEvidencije& opis;
    std::optional<Evidencija> record;
    QString readFrom;
};

FORM("ern520_pe", ZaEvidenciju<UneteEvidencije, opisPojedinacne, 1>);
FORM("ern520_pe_2", ZaEvidenciju<UneteEvidencije, opisPojedinacne, 2>);
FORM("ern520_ze", ZaEvidenciju<UneteEvidencije, opisZbirne, 1>);
FORM("ern520_ze_2", ZaEvidenciju<UneteEvidencije, opisZbirne, 2>);
