// Fetches, keeps, archives and imports received invoices.
#include "primljene.h"
#include "einvoice/napravi_guid.h"
#include "einvoice/ulazne/nadji_sifre.h"
#include "einvoice/ulazne/xml_dok_rdr.h"
#include "kanal_mer.h"
#include "kanal_mfin.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "platform/text/dates.h"
#include "prilozi.h"
#include "schema/fin.h"
#include "schema/maticni.h"
#include "schema/of_firms.h"
#include <QFileInfo>
#include <set>

static const ErrorForUser noSuchReceived("Ne postoji dokument !!");

template <class Type> static void makeInboxTable(const QString& path)
{
    if (const Type row; !QFileInfo::exists(files::find(path + ".DBF")))
        tables::TableFile::create(path, row.fieldInfos(), row.tagInfos());
}

/// It may have been corrected since the user has chosen the firm.
static QString pibFirme()
{
    Open<F130> firm(values().data);
    return firm.find(values().zok) ? QString(firm.pib).trimmed() : QString();
}

/// The folder goes along when the firm's number is corrected. Its rows follow here.
static void takeNumber(const Folder& folder, const QString& pib)
{
    Open<ERNDOK310> rows(folder);
    if (!rows.mayChange() || !rows.first() || (rows.pib == pib && rows.last() && rows.pib == pib))
        return;
    rows.setOrderOfEntry();
    for (auto& row : rows.rows()) {
        row.pib = pib;
        row.store();
    }
}

PrimljeneFakture::PrimljeneFakture(bool saProbnogServisa)
    : pib_(pibFirme())
    , folder_(files::find(values().data.path + '/' + receivedInvoiceFolders.of(pib_) +
                          (saProbnogServisa ? "/NABAVKA_PROBA" : "/NABAVKA")))
    , dani_(saProbnogServisa ? Folder{folder_} : values().data)
{
    if (pib_.isEmpty())
        throw ErrorForUser("Firmi nije upisan PIB.");
    if (!files::makeFolder(folderPriloga()))
        throw ErrorForUser("Ne moze da se napravi folder " + folderPriloga());
    tables::Change change(folder_ + '/');
    makeInboxTable<ERNDOK310>(folder_ + "/ERNDOK310");
    makeInboxTable<ERNDOK330>(folder_ + "/ERNDOK330");
    if (saProbnogServisa)
        makeInboxTable<ERNDAN>(ERNDAN::pathIn(dani_));
    takeNumber(Folder{folder_}, pib_);
    change.commit();
}

void PrimljeneFakture::open(ERNDOK310& rows) const
{
    rows.open(Folder{folder_});
}

bool PrimljeneFakture::has(ErnKanal kanal, qint64 id) const
{
    return Open<ERNDOK310>(Folder{folder_}).find(pib_, int(kanal), double(id));
}

void PrimljeneFakture::zapisiStatus(ErnKanal kanal, qint64 id, const QString& status) const
{
    Open<ERNDOK310> row(Folder{folder_});
    if (!row.find(pib_, int(kanal), double(id)) || row.status == status)
        return;
    if (!row.lock())
        throw ErrorForUser("Nije uspelo zakljucavanje sloga!");
    row.status = status;
    row.store();
}

/// Nothing of it is kept before it has been read as an invoice.
void PrimljeneFakture::keep(const Kanal& kanal, qint64 id, const QString& status) const
{
    QList<IzdvojenPrilog> cutOut;
    const QString xml = kanal.preuzmi(id, cutOut);
    const XmlDokObj dok = CitajXmlDok(xml);
    if (dok.ZAG.broj_dok.isEmpty() && dok.STAVKE.isEmpty())
        throw ErrorForUser("Odgovor servisa ne sadrzi fakturu.");
    for (const IzdvojenPrilog& prilog : cutOut)
        if (prilog.ime_fajla.endsWith(".pdf"))
            files::save(folderPriloga() + '/' + prilog.ime_fajla, izBase64(QString::fromLatin1(prilog.fajl)));

    Open<ERNDOK310> row(Folder{folder_});
    Open<ERNDOK330> text(Folder{folder_});
    tables::Change change(row.path());
    if (!row.find(pib_, int(kanal.broj()), double(id))) { // another workstation may have fetched it meanwhile
        row.pib = pib_;
        row.kanal = int(kanal.broj());
        row.iddok = id;
        row.iddok_unq = text.iddok_unq = napravi_guid();
        row.ern_tipdok = dok.VP.InvTypeCode;
        row.broj = dok.ZAG.broj_dok;
        row.datum = dok.ZAG.dat_izd;
        row.datval = dok.ZAG.dat_val;
        row.dob_pib = dok.DOB.pib;
        row.dob_naziv = dok.DOB.naziv;
        row.iznos = dok.IZN.izn_zauplatu;
        row.valuta = dok.ZAG.sif_val;
        row.prilozi = dok.PRILOZI.size();
        row.status = status;
        row.append();
        text.dokxml = xml;
        text.append();
    }
    change.commit();
}

/// Gives the ids that are not done. One bad invoice holds up no other.
static std::set<qint64> forEachReceived(std::set<qint64> ids, const std::function<void(qint64)>& take,
                                        const PrimljeneFakture::Napredak& tell, QStringList& failures)
{
    const std::set<qint64> all = ids;
    for (int done = 0; const qint64 id : all)
        try {
            tell(QString("Faktura: %1/%2").arg(++done).arg(all.size()));
            take(id);
            ids.erase(id);
        } catch (const ErrorForUser& error) {
            failures += QString("Faktura %1: ").arg(id) + error.message();
            if (const auto* ofService = dynamic_cast<const ServiceError*>(&error); ofService && ofService->endsAll())
                break;
        }
    return ids;
}

/// A day is done when the service has answered for it and all that it named has been taken over.
static void bookDays(const Folder& data, Work<MFIN_PROMENE>& journal, const std::set<qint64>& undone)
{
    std::map<QDate, bool> isDone;
    for (const auto& change : journal.rows())
        isDone.try_emplace(change.datum, true).first->second &= !undone.contains(qint64(change.invoiceid));
    Open<ERNDAN> days(data);
    tables::Change change(days.path());
    for (const auto& [day, is] : isDone)
        if (is && day < QDate::currentDate() && !days.find(values().zok, day)) {
            days.ok = values().zok;
            days.datum = day;
            days.append();
        }
    change.commit();
}

QStringList PrimljeneFakture::preuzmi(const KanalMFin& kanal, QDate from, QDate to, bool osvezi,
                                      const Napredak& tell) const
{
    std::set<qint64> ids;
    for (const qint64 id : kanal.DokZaPeriod(Smer::ulaz, from, to))
        if (osvezi || !has(kanal.broj(), id))
            ids.insert(id);

    Open<ERNDAN> days(dani_);
    Work<MFIN_PROMENE> journal;
    QStringList failures = kanal.PromeneZaPeriod(Smer::ulaz, journal, from, to, [&](QDate day) {
        const bool asks = osvezi || !days.find(values().zok, day);
        if (asks)
            tell("Promene za " + dateText(day));
        return asks;
    });
    for (const auto& change : journal.rows())
        if (!change.invoiceid.isBlank())
            ids.insert(qint64(change.invoiceid));

    const auto take = [&](qint64 id) {
        const QString status = kanal.StatusDokumenta(id, Smer::ulaz).Status;
        has(kanal.broj(), id) ? zapisiStatus(kanal.broj(), id, status) : keep(kanal, id, status);
    };
    bookDays(dani_, journal, forEachReceived(ids, take, tell, failures));
    return failures;
}

QStringList PrimljeneFakture::preuzmi(const KanalMer& kanal, QDate from, QDate to, const Napredak& tell) const
{
    Work<MER_LISTA> received, decided;
    kanal.QueryInbox(received, from, to);
    kanal.QueryDocumentProcessStatus(Smer::ulaz, decided, 0, from, to);
    std::map<qint64, QString> statuses;
    std::set<qint64> ids;
    for (auto* list : {&received, &decided})
        for (const auto& one : list->rows()) {
            statuses[qint64(one.electronicid)] = one.status();
            ids.insert(qint64(one.electronicid));
        }
    QStringList failures;
    const auto take = [&](qint64 id) {
        has(kanal.broj(), id) ? zapisiStatus(kanal.broj(), id, statuses[id]) : keep(kanal, id, statuses[id]);
    };
    forEachReceived(ids, take, tell, failures);
    return failures;
}

QString PrimljeneFakture::archivedFile(const ERNDOK310& row) const
{
    if (!isBareName(row.iddok_unq))
        throw noSuchReceived;
    return QString("%1/ARHIVA_XML/%2/%3.xml").arg(folder_, QString::number(QDate(row.datum).year()), row.iddok_unq);
}

QString PrimljeneFakture::xmlOf(const ERNDOK310& row) const
{
    if (row.arhivirana) {
        const QString path = files::find(archivedFile(row));
        if (!QFileInfo::exists(path))
            throw noSuchReceived;
        return QString::fromUtf8(files::load(path, net::largestInMemory));
    }
    Open<ERNDOK330> text(Folder{folder_});
    if (row.iddok_unq.isBlank() || !text.find(row.iddok_unq) || text.dokxml.isEmpty())
        throw noSuchReceived;
    return text.dokxml;
}

XmlDokObj PrimljeneFakture::procitaj(const ERNDOK310& row) const
{
    const QString xml = xmlOf(row);
    return explained("Greska pri citanju XML dokumenta !", [&] { return CitajXmlDok(xml); });
}

int PrimljeneFakture::arhivirajUvezene() const
{
    Open<ERNDOK310> rows(Folder{folder_});
    Open<ERNDOK330> text(Folder{folder_});
    int count = 0;
    for (auto& row : rows.range(pib_)) {
        if (row.uvoz_dok.isBlank() || row.arhivirana || !row.lock())
            continue;
        const QString path = archivedFile(row);
        files::makeFolder(QFileInfo(path).path());
        files::save(path, xmlOf(row).toUtf8());
        tables::Change change(row.path());
        row.arhivirana = true;
        row.store();
        if (text.find(row.iddok_unq))
            text.erase();
        change.commit();
        row.unlock();
        ++count;
    }
    return count;
}

/// The provider passes on what comes to the ministry, so one invoice may be here twice, under two ids.
void PrimljeneFakture::mustNotBeImported(const ERNDOK310& row) const
{
    const auto number = [](const ERNDOK310& one) { // the ministry's RAČ-1 is kept as RAC-1, the provider's is not
        return Utf8_To_Lat(QString(one.broj).toUtf8());
    };
    Open<ERNDOK310> others(Folder{folder_});
    for (const auto& other : others.range(pib_)) {
        const bool isTwin = other.kanal != row.kanal && other.dob_pib == row.dob_pib && other.datum == row.datum &&
                            other.ern_tipdok == row.ern_tipdok && other.iznos == row.iznos &&
                            number(other) == number(row);
        if (!other.uvoz_dok.isBlank() && (isTwin || other.rowNumber() == row.rowNumber()))
            throw ErrorForUser("Faktura je vec uvezena kao " + other.uvoz_dok);
    }
}

QString PrimljeneFakture::MFin_UveziDokument(ERNDOK310& row, const RazgovorUvoza& razgovor,
                                             PreracunKolCen preracun) const
{
    if (!row.isOn())
        throw noSuchReceived;
    if (!row.lock())
        throw ErrorForUser("Nije uspelo zakljucavanje sloga!");
    const auto unlocked = qScopeGuard([&row] { row.unlock(); });
    mustNotBeImported(row);

    XmlDokObj dok = procitaj(row);
    NadjiSifre(values().data, values().zok, dok);
    if (dok.DOB.oF110 && !dok.DOB.oF110->sifra.isBlank() && dok.DOB.oF110->sifra != row.uvoz_kom)
        throw ErrorForUser("Promenili ste sifru dobavljaca. Zbavranjen uvoz !!!");
    for (const PorukaUvoza& poruka : dok.poruke)
        razgovor.javi(poruka);

    const auto mark = [&](const QString& broj) {
        mustNotBeImported(row); // our lock does not hold its twin
        row.uvoz_dok = broj;
        row.store();
    };
    return explained("Greska pri uvozu dokumenta !", [&] {
        return UveziDokument(values(), dok, row, razgovor, {preracun, mark});
    });
}
