// Forms, deletes and sums journals.
#include "fin_nalog.h"
#include "libs/session/datum.h"
#include "libs/session/values.h"
#include "platform/tables/error.h"
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"
#include "rob/robni_dokument.h"
#include "schema/einvoice.h"

/// What a line adds to the side with this KOD: its storno is the next one.
static double amountOnSide(const F500& line, Knjizenje::Kod side)
{
    return line.kod == int(side) ? line.iznos : line.kod == side + 1 ? -line.iznos : 0;
}

static int oppositeKod(int kod)
{
    return kod < Knjizenje::duguje || kod > Knjizenje::potrazujeStorno ? kod : kod % 2 ? kod + 1 : kod - 1;
}

FinNalog::FinNalog(const Folder& data, const Glava& glava, bool autoknjizi)
    : data_(data)
    , autoknjizi_(autoknjizi)
    , header_(data)
    , line_(data)
    , change_(header_.path())
{
    header_.ok = glava.ok;
    header_.vd = glava.vd;
    header_.nalog = glava.nalog;
    header_.datnal = glava.datnal;
    if (glava.nalog != sledeci)
        return;
    Open<F230> counter(data);
    counter.find(glava.ok, glava.vd);
    header_.takeNextNumber(header_.f200, header_.nalog);
    header_.nalog = std::max<double>(header_.nalog, counter.brnal + 1);
    AzurBrNal(data, glava.ok, glava.vd, nalog());
}

template <class Type> void FinNalog::append(Type& row)
{
    row.user = values().cuser;
    datum_new(row);
    if (autoknjizi_) {
        row.status = proknjizeno;
        datum_knj(row);
    }
    row.append();
}

void FinNalog::FORMF500(const Knjizenje& k)
{
    if (k.iznos == 0 || k.konto.trimmed().isEmpty())
        return;
    line_.blank();
    line_.take(header_);
    line_.rbr = header_.brstavki += 1;
    line_.iznos = std::abs(k.iznos);
    line_.kod = k.iznos < 0 ? oppositeKod(k.kod) : k.kod;
    line_.konto = QString(k.konto).replace("XXX", k.rj);
    line_.sifra = k.sifra;
    line_.datum = k.datum;
    line_.rj = k.rj;
    line_.racun = k.racun;
    line_.valuta = k.valuta;
    line_.vp = k.vp;
    line_.brdok = k.brdok;
    line_.devizni = !k.sifvalute.trimmed().isEmpty();
    line_.sifvalute = k.sifvalute;
    line_.kurs = k.kurs;
    line_.deviznos = std::abs(k.deviznos.value_or(line_.devizni && k.kurs != 0 ? line_.iznos / k.kurs : 0));
    line_.sifra2 = k.sifra2;
    line_.sif_rad = k.sif_rad;
    line_.sif_osa = k.sif_osa;
    line_.mt = k.mt;
    line_.sifvoz = k.sifvoz;
    line_.brugovora = k.brugovora;
    append(line_);
    header_.dug += amountOnSide(line_, Knjizenje::duguje);
    header_.pot += amountOnSide(line_, Knjizenje::potrazuje);
}

static QString tariffCode(int tarifa)
{
    return QString::number(tarifa).rightJustified(3, '0');
}

void FinNalog::POREZI(const PoTarifama& tax, Knjizenje like)
{
    Open<FAK170> tariff(data_);
    Open<FAK180> parts(data_);
    Open<FAK190> component(data_);
    for (const auto& [tarifa, amount] : tax) {
        if (amount == 0)
            continue;
        tariff.find(header_.ok, tarifa);
        for (auto& part : parts.range(header_.ok, tarifa)) {
            if (tariff.porez == 0)
                throw ErrorForUser(QString("Tarifa %1 nema stopu, porez se ne moze proknjiziti").arg(tarifa));
            component.find(part.komp);
            like.iznos = amount * component.stopa / tariff.porez;
            like.sifra = component.sifra.isEmpty() ? tariffCode(tarifa) + part.komp.padded().replace(' ', '0')
                                                   : QString(component.sifra);
            FORMF500(like);
        }
    }
}

void FinNalog::MPROBA(const PoTarifama& goods, Knjizenje like)
{
    for (const auto& [tarifa, amount] : goods) {
        like.iznos = amount;
        like.sifra2 = "TAR." + tariffCode(tarifa);
        FORMF500(like);
    }
}

void FinNalog::FORMF200()
{
    append(header_);
    change_.commit();
}

void AzurBrNal(const Folder& data, const QString& ok, const QString& vd, int nalog, bool enovin)
{
    Open<F230> counter(data);
    tables::Change change(counter.path());
    counter.find(ok, vd);
    counter.ok = ok;
    counter.vd = vd;
    if (enovin || nalog > counter.brnal)
        counter.brnal = nalog;
    counter.isOn() ? counter.store() : counter.append();
    change.commit();
}

static void freeDocuments(const IzvorNaloga& source, const QString& ok, const QString& vd, int nalog)
{
    AnyTable& documents = source.documents;
    const auto current = documents.rowNumber();
    std::vector<tables::RowNumber> booked; // first all of them: the two fields may be part of the order
    for (bool on = documents.first(); on; on = documents.next())
        if (documents.field(u"OK")->value() == ok && source.vd == vd && source.nalog.value().toDouble() == nalog)
            booked.push_back(documents.rowNumber());
    const auto back = qScopeGuard([&] {
        documents.reread(); // forgets what could not be stored
        if (!current || !documents.go(current))
            documents.leave();
    });
    for (const auto row : booked) {
        documents.go(row);
        source.vd.clear();
        source.nalog.clear();
        documents.store();
    }
}

template <class Type> static bool eraseJournalRows(const Folder& data, const QString& ok, const QString& vd, int nalog)
{
    Open<Type> table(data);
    bool hasErased = false;
    for (auto& row : table.range(ok, vd, nalog)) {
        row.status.clear();
        datum_del(row);
        row.store();
        row.erase();
        hasErased = true;
    }
    return hasErased;
}

static void setCounterBack(const Folder& data, const QString& ok, const QString& vd)
{
    Open<F200> journals(data);
    journals.setRange(ok, vd);
    journals.last();
    if (Open<F230>(data).find(ok, vd))
        AzurBrNal(data, ok, vd, journals.nalog.toInt());
}

bool BrisiFinNalog(const Folder& data, const QString& ok, const QString& vd, const QVariant& nalog,
                   const IzvorNaloga& source, QStringList& notices)
{
    const int number = int(nalog.toDouble());
    if (number == 0)
        return false;
    try {
        tables::Change change(F200::pathIn(data));
        freeDocuments(source, ok, vd, number);
        const bool hadLines = eraseJournalRows<F500>(data, ok, vd, number);
        const bool hadHeader = eraseJournalRows<F200>(data, ok, vd, number);
        setCounterBack(data, ok, vd);
        change.commit();
        return hadLines || hadHeader;
    } catch (const TableError& error) {
        if (error.code == TableError::locked)
            notices += "NEUSPELA OPERACIJA!\nNEKO OD KORISNIKA JE BLOKIRAO PODATKE!";
        else if (error.code == TableError::inUse || error.code == TableError::readOnly)
            notices += "NEUSPELI POCETAK TRANSAKCIJE!";
        else
            throw;
        return false;
    }
}

double STANJE_KONTA(const Folder& data, const QString& ok, const QString& konto, char oper, QDate datum)
{
    Open<F500> lines(data);
    lines.setOrder(lines.f503);
    const QByteArray beginning = lines.rangeOf({KeyValue(ok)}).from + toWindows1250(konto);
    lines.setRange(tables::Range{beginning, beginning});
    double debit = 0, credit = 0;
    for (auto& line : lines.rows()) {
        if (line.status == proknjizeno && QDate(line.datum) <= datum) {
            debit += amountOnSide(line, Knjizenje::duguje);
            credit += amountOnSide(line, Knjizenje::potrazuje);
        }
    }
    return ROUND(oper == 'D' ? debit : oper == 'P' ? credit : oper == 'S' ? debit - credit : 0, 2);
}
