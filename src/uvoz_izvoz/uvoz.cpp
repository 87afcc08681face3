// What the import does to rows on their way in.
#include "uvoz.h"
#include "fajl_razmene.h"
#include "fin/fin_nalog.h"
#include "konverzija.h"
#include "platform/tables/salvage.h"
#include "platform/text/dates.h"
#include "platform/text/pictures.h"
#include "platform/text/words.h"
#include "rob/brojaci.h"
#include "rob/rezervacije.h"
#include "same_entry.h"

namespace
{

/// Nothing was tried, so the document keeps the mark that it had.
struct NepoznatoOdrediste : ErrorForUser {
    using ErrorForUser::ErrorForUser;
};

void markDocument(Skup& set, tables::RowNumber row, int result)
{
    set.go(row);
    set.xmluiinfo = result < 0 ? "Greska pri uvozu dok." : result > 0 ? "Dokument vec postoji" : "OK";
    set.xmlerror = result;
    set.xmluvezen = result == 0;
    set.store();
}

void clearFields(Row& row, std::initializer_list<const char*> names)
{
    for (const char* name : names)
        if (Field* field = row.field(QLatin1StringView(name)))
            field->clear();
}

/// Journals and other documents that it names are those of the sender.
void PromeniStatus(const QByteArray& table, Row& row)
{
    clearFields(row, {"STATUS", "BRNIVEL", "BRNIVEL1", "VD_OLD", "NALOG_OLD", "BRNAL", "OSDOK"});
    if (table != "F200" && table != "F500")
        clearFields(row, {"VD", "NALOG"});
    if (table == "SAS610")
        clearFields(row, {"ORGMAT", "ORGPP", "ORGGP", "ORGMAT2", "ORGPP2", "ORGGP2", "BRTREB", "BRTREBPP", "BRULAZA",
                          "BRTREB2", "BRTREBPP2", "BRULAZA2"});
}

/// The counter of the tables whose documents get a new number; none for all others.
QString counterOf(const QByteArray& table)
{
    return table == "PK500" ? "200" : table == "PDV510" ? "001" : "";
}

} // namespace

// --- the file ----------------------------------------------------------------------------------------------------

Uvoz::Uvoz(const Primalac& primalac, const INTSYS& options, const Obim& obim, const QByteArray& file)
    : UIPodataka(primalac.data, primalac.ok, obim)
    , konvjjmkol(std::max<int>(bezKonverzije, options.konvjjmkol.toInt()))
    , primalac_(primalac)
    , vetop_art_(options.vetop_art.bytes().toUpper())
    , kinds_(primalac.data)
    , stock_(primalac.data)
{
    par_uvezimaticne = !options.iskluvozmp && konvjjmkol != izKomada;
    passedOver_ = Ucitaj_XML(file, skupovi);
    par_ista_firma = Jel_ista_firma();
    for (const auto& documents : tabeleDokumenata()) {
        Skup* set = skupovi.inFile(documents.name);
        for (bool on = set && options.uvozselsve && set->first(); on; on = set->next()) {
            set->xmluiizbor = true;
            set->store();
        }
    }
}

Uvoz::Firma Uvoz::Jel_ista_firma()
{
    Skup* firm = skupovi.inFile("F130");
    if (!firm || !firm->first())
        return bezFirme;
    sender_.take(*firm);
    zok_iz = sender_.ok;
    u("F130").find(zok_u);
    own_.take(u("F130"));
    if (sender_.matbroj != own_.matbroj || sender_.pib != own_.pib)
        return drugaFirma;
    return sender_.poslgodina == own_.poslgodina ? istaFirma : drugaGodina;
}

bool Uvoz::MozePrikazPosla(const TabelaDokumenata& documents, int vp) const
{
    if (par_ista_firma != istaFirma) {
        const bool isInvoice = documents.is("ROB420") ? vp == 21 || vp == 25 : documents.is("ROB020") && vp == 21;
        return isInvoice && obim.par_ime_dbf.startsWith("ROB310") && obim.par_vp.startsWith("11");
    }
    const bool isItsDispatch = (vp == 40 || vp == 41) && obim.par_vp.startsWith(twoPlaces(vp - 10));
    return obim.hasTable(documents.name) && (!documents.hasKinds() || obim.hasKind(vp) || isItsDispatch);
}

QList<int> Uvoz::offeredKinds(const TabelaDokumenata& documents)
{
    QSet<int> held;
    Skup* set = skupovi.inFile(documents.name);
    for (bool on = set && set->first(); on; on = set->next()) {
        if (documents.hasKinds())
            held << int(numberIn(*set, "VP"));
        else if (obim.hasUnit(documents.unitOf(*set)))
            held << TabelaDokumenata::sveVrste;
    }
    Skup* kinds = skupovi.inFile("ROB130");
    QList<int> offered;
    for (const int vp : documents.vrste)
        if (held.contains(vp) && MozePrikazPosla(documents, vp) &&
            (!documents.hasKinds() || (kinds && kinds->find(vp))))
            offered << vp;
    return offered;
}

int Uvoz::OdradjenKompletanUvoz()
{
    int left = passedOver_;
    for (const auto& documents : tabeleDokumenata()) {
        Skup* set = skupovi.inFile(documents.name);
        for (bool on = set && set->first(); on; on = set->next())
            left += set->xmluvezen == 0;
    }
    return left;
}

// --- documents ---------------------------------------------------------------------------------------------------

// Most of a change is the wait for the disk, so many documents share one. When one of them fails, those before it are
// done again without it.
Uvoz::Ishod Uvoz::Uvezi_dokumente(const TabelaDokumenata& documents, std::span<const tables::RowNumber> rows,
                                  const std::function<void(int)>& progress)
{
    Skup& set = skupovi.skup(documents.name);
    Ishod ishod;
    for (size_t done = 0, together = 200; done < rows.size();) {
        const auto some = rows.subspan(done, std::min(together, rows.size() - done));
        std::vector<bool> areNew;
        try {
            importTogether(documents, some, areNew);
        } catch (const ErrorForUser& error) {
            if (auto* ofTable = dynamic_cast<const TableError*>(&error); ofTable && tables::isDamage(ofTable->code))
                throw;
            if (!areNew.empty() && areNew.size() < some.size()) {
                together = areNew.size();
                continue;
            }
            if (!dynamic_cast<const NepoznatoOdrediste*>(&error))
                markDocument(set, some.front(), -1);
            ishod.failure = error.message();
            break;
        }
        ishod.notices += std::exchange(notices_, {});
        for (const bool isNew : areNew) {
            markDocument(set, rows[done++], isNew ? 0 : 1);
            ishod.someWereThere |= !isNew;
        }
        if (progress)
            progress(int(done));
    }
    return ishod;
}

void Uvoz::importTogether(const TabelaDokumenata& documents, std::span<const tables::RowNumber> rows,
                          std::vector<bool>& areNew)
{
    auto takeBack = qScopeGuard([this, converted = converted_, closed = closedByFile_] {
        converted_ = converted;
        closedByFile_ = closed;
        notices_.clear();
        skupovi.forgetUnstored();
    });
    brought_.clear();
    tables::Change change(F130::pathIn(skupovi.data));
    for (const auto row : rows) {
        iz(documents.name).go(row);
        areNew.push_back(Uvezi_dokument(documents));
    }
    change.commit();
    takeBack.dismiss();
}

bool Uvoz::Uvezi_dokument(const TabelaDokumenata& documents)
{
    if (par_ista_firma == drugaFirma) {
        if (!receipts_)
            receipts_.reset(new PrijemnicaIzProdaje(skupovi, sender_, own_,
                                                    {obim.par_org.left(3), primalac_.cuser, primalac_.today}));
        return receipts_->book(skupovi.skup(documents.name));
    }
    if (!par_uvezimaticne)
        mustKnowUnit(documents);
    if (const QString dok = counterOf(documents.name); !dok.isEmpty()) {
        newNumber_ = VALDOK_BRDOK(skupovi.data, zok_u, dok, {});
        if (newNumber_ == 0)
            throw ErrorForUser("Nije uspela dodela vrednosti za DOKBR !");
    }
    if (!Prenesi_dokument(documents))
        return false;
    AzurirajZadnjiBrDok(documents);
    return true;
}

void Uvoz::mustKnowUnit(const TabelaDokumenata& documents)
{
    const QString unit = documents.unitOf(iz(documents.name));
    if (documents.oblast == TabelaDokumenata::roba && !u("ROB100").find(zok_u, unit))
        throw NepoznatoOdrediste("Ne postoji radna jedinica " + navodnice(unit));
    if (documents.oblast == TabelaDokumenata::nalozi && !u("F120").find(zok_u, unit))
        throw NepoznatoOdrediste("Ne postoji grupa naloga " + navodnice(unit));
}

/// One without a number is known by its place in the book.
static bool isSameCost(const Row& one, const Row& other)
{
    const auto agree = [&](const char* field) { return textIn(one, field) == textIn(other, field); };
    return agree("TIPRAC") && agree("SIFRA") && agree("BRRAC") && (!textIn(one, "BRRAC").isEmpty() || agree("RBR"));
}

/// An invoice may stand in several rows, one for each account: the firm has this one when it has as many as the file
/// has up to here. If not, it keeps its place in the book, or comes behind the last one when another has that.
bool Uvoz::hasCostInvoice()
{
    Skup& sent = skupovi.skup("PDV510");
    AnyTable &costs = u("PDV510"), &supplier = iz("F110"), &own = u("F110");
    const double period = numberIn(sent, "OBR_PERIOD"), line = numberIn(sent, "RBR");
    int here = 0, inFile = 0;
    double highest = 0;
    bool isTaken = false;
    const tables::Range ofPeriod = costs.rangeOf({zok_u, period});
    for (bool on = costs.find(ofPeriod); on && ofPeriod.contains(costs.key()); on = costs.next()) {
        here += isSameCost(costs, sent);
        isTaken |= numberIn(costs, "RBR") == line && textIn(costs, "TIPRAC") == textIn(sent, "TIPRAC");
        highest = std::max(highest, numberIn(costs, "RBR"));
    }
    newLine_ = int(isTaken ? highest + 1 : line);
    if (here && supplier.find(zok_iz, textIn(sent, "SIFRA")) && own.find(zok_u, textIn(sent, "SIFRA")))
        mustBeSameEntry("F110", supplier, own);

    Skup others(sent);
    others.setRange(zok_iz, period);
    for (bool on = others.first(); on; on = others.next())
        inFile += others.rowNumber() <= sent.rowNumber() && isSameCost(others, sent);
    return here >= inFile;
}

/// Both installations count from 1, so another document may have this number here.
void Uvoz::tellIfOther(const TabelaDokumenata& documents)
{
    const Row &sent = iz(documents.name), &own = u(documents.name);
    const char* amount = sent.field(u"SVEGA") ? "SVEGA" : sent.field(u"IZNOS") ? "IZNOS" : "DUG";
    const auto agree = [&](const char* field) { return valueIn(sent, field) == valueIn(own, field); };
    if (agree("KOM") && agree(documents.datum) && agree(amount))
        return;
    const auto shown = [&](const Row& header, AnyTable& partners, const QString& ok) {
        const QString code = textIn(header, "KOM");
        const bool isKnown = !code.isEmpty() && partners.find(ok, code);
        return dateText(valueIn(header, documents.datum).toDate()) + ", " +
               (isKnown ? textIn(partners, "NAZIV1") + ", " : QString()) +
               pictureOf(numberIn(header, amount), u"9,999,999,999.99").trimmed();
    };
    const QString kind = documents.hasKinds() ? '/' + textIn(sent, "VP") : QString();
    notices_ << QString("Nije uvezeno, jer ovde pod istim brojem postoji drugi dokument. Dajte mu slobodan broj tamo "
                        "gde je fajl napravljen, pa ponovite izvoz.\n%1: u fajlu %2; ovde %3")
                    .arg(documents.unitOf(sent).trimmed() + '/' + textIn(sent, documents.broj) + kind,
                         shown(sent, iz("F110"), zok_iz), shown(own, u("F110"), zok_u));
}

/// A dispatch and its receipt are one transfer: the firm has it when it has either.
bool Uvoz::PronadjiSlog(const TabelaDokumenata& documents)
{
    if (documents.oblast == TabelaDokumenata::troskovi)
        return hasCostInvoice();
    if (UIPodataka::PronadjiSlog(documents)) {
        if (documents.broj)
            tellIfOther(documents);
        return true;
    }
    const Row& header = iz(documents.name);
    if (documents.is("ROB050") && numberIn(header, "VP") == 41)
        return u("ROB710").find(zok_u, textIn(header, "ORG1"), 31, numberIn(header, "BRDOK1"));
    if (!documents.is("ROB710") || numberIn(header, "VP") != 31)
        return false;
    Open<ROB050> dispatch(skupovi.data);
    dispatch.setOrder(dispatch.rob052);
    return dispatch.find(zok_u, textIn(header, "ORG"), 41, numberIn(header, "BRDOK"));
}

void Uvoz::AzurirajZadnjiBrDok(const TabelaDokumenata& documents)
{
    if (documents.oblast == TabelaDokumenata::avansi || !documents.broj)
        return;
    const Row& header = iz(documents.name);
    const int number = int(numberIn(header, documents.broj));
    if (documents.oblast == TabelaDokumenata::nalozi)
        return AzurBrNal(skupovi.data, zok_u, textIn(header, "VD"), number, false);
    const RobniDokument last{zok_u, textIn(header, "ORG"), documents.is("SAS610") ? 93 : int(numberIn(header, "VP")),
                             number};
    AnyTable& counter = u("ROB230");
    if (!counter.find(last.ok, last.org, last.vp) || numberIn(counter, "BRDOK") < number)
        SetRobBrojac(skupovi.data, last);
}

// --- rows --------------------------------------------------------------------------------------------------------

void Uvoz::adjust(const QByteArray& table, Row& copy)
{
    if (konvjjmkol != bezKonverzije && isConverted(table) && !sellsServices(textIn(copy, "ORG")))
        convert(table, copy);
    PromeniStatus(table, copy);
    if (const QString dok = counterOf(table); !dok.isEmpty()) {
        copy.field(u"DOK")->set(dok);
        copy.field(table == "PK500" ? "DOKBR" : "BRDOK")->set(newNumber_);
    }
    if (table == "PDV510") {
        copy.field(u"RBR")->set(newLine_);
        mustBeOpenPeriod();
    }
    reserve(table, copy);
}

/// It comes in as not posted, and what is not posted may hold its articles.
void Uvoz::reserve(const QByteArray& table, const Row& item)
{
    static const QHash<QByteArray, QByteArray> headers{
        {"ROB030", "ROB020"}, {"ROB430", "ROB420"}, {"ROB060", "ROB050"}, {"ROB720", "ROB710"}};
    const int vp = int(numberIn(item, "VP"));
    if (headers.contains(table) && dokumentRezervise(vp, valueIn(iz(headers[table]), "REZERVISI").toBool()))
        REZERVISI(kinds_, stock_, {zok_u, textIn(item, "ORG"), textIn(item, "SIFRA")}, vp, numberIn(item, "KOL"), 0);
}

void Uvoz::convert(const QByteArray& table, Row& item)
{
    const QString sifra = textIn(item, "SIFRA");
    if (!iz("ROB120").find(zok_iz, sifra))
        throw ErrorForUser("U fajlu nema artikla " + navodnice(sifra) + ", pa se jedinica mere ne moze pretvoriti.");
    u("ROB120").find(zok_u, sifra);
    const double jjmkolold = faktorKonverzije(konvjjmkol, iz("ROB120"), u("ROB120"));
    if (jjmkolold == 1)
        return;
    const bool isFirst = !converted_.contains(sifra);
    KonverzijaJMKol(table, item, jjmkolold, isFirst && konvjjmkol == uKomade);
    if (isFirst) {
        converted_ << sifra;
        brought_.remove("ROB120/" + sifra.toUtf8()); // it may have come with its old unit
    }
}

/// Without master records, those are still compared by which somebody else could get the document.
bool Uvoz::leadsTo(const QByteArray& table) const
{
    return par_uvezimaticne || saysWhoItIs(table) || table == "PDV110";
}

void Uvoz::PrebaciSlog(const QByteArray& table)
{
    AnyTable& target = u(table);
    const bool isArticle = table == "ROB120";
    Skup& source = skupovi.skup(table);
    if (target.isOn() && saysWhoItIs(table))
        mustBeSameEntry(table, source, target);
    if (table == "PDV110")
        mustFitPeriods(source);
    if (!par_uvezimaticne)
        return;
    if (table == "PDV110" && !target.isOn() && textIn(source, "STATUS") == proknjizeno)
        closedByFile_ << int(numberIn(source, "OBR_PERIOD"));
    const auto unchanged = qScopeGuard([&] { source.reread(); });
    if (isArticle && converted_.contains(textIn(source, "SIFRA")))
        okreniJedinice(source);
    if (!target.isOn())
        return UIPodataka::PrebaciSlog(table);
    if (table == "KAD120" || table == "PDV110") // pay, and invoices of the books, depend on what stands here
        return;

    static const QByteArrayList protectable{"BARCODE", "NAZIV2", "JJM", "JJMKOL"};
    static const QByteArrayList knownBy{"PIB", "MATBROJ", "BARCODE"}; // a blank one does not take the place of these
    for (const Field* sent : source.inFile) {
        const QByteArray name = sent->name();
        Field& own = *target.field(name);
        const bool isProtected = isArticle && protectable.contains(name) && vetop_art_.contains(name);
        const bool wouldBeLost = knownBy.contains(name) && sent->isBlank();
        if (name == "OK" || isProtected || wouldBeLost || own.value() == sent->value())
            continue;
        if (table == "FAK170" && name == "POREZ")
            notices_ << QString("Uvoz je promenio stopu poreske tarife: proverite artikle sa tom tarifom.\n"
                                "Tarifa %1: %2% -> %3%")
                            .arg(textIn(target, "TARIFA"), own.value().toString(), sent->value().toString());
        own.set(sent->value());
    }
    target.store();
}

/// A period that the sender has closed comes in closed with its first invoice, which must not keep out the others.
void Uvoz::mustBeOpenPeriod()
{
    const int period = int(numberIn(iz("PDV510"), "OBR_PERIOD"));
    AnyTable& periods = u("PDV110");
    if (periods.find(zok_u, period) && textIn(periods, "STATUS") == proknjizeno && !closedByFile_.contains(period))
        throw ErrorForUser(QString("Poreski period %1 je zatvoren za izmene!").arg(period));
}

/// The same days under another number, or other days under the same, would move invoices from month to month.
void Uvoz::mustFitPeriods(const Row& period)
{
    const auto shown = [](const Row& row) {
        return QString("%1   %2 - %3")
            .arg(textIn(row, "OBR_PERIOD"), dateText(valueIn(row, "PERIOD_OD").toDate()),
                 dateText(valueIn(row, "PERIOD_DO").toDate()));
    };
    const QDate from = valueIn(period, "PERIOD_OD").toDate(), to = valueIn(period, "PERIOD_DO").toDate();
    Open<PDV110> periods(skupovi.data);
    for (const auto& own : periods.range(zok_u)) {
        const bool hasNumber = own.obr_period == numberIn(period, "OBR_PERIOD");
        const bool overlaps = from.isValid() && own.period_od <= to && from <= own.period_do;
        if (hasNumber ? own.period_od != from || own.period_do != to : overlaps)
            throw ErrorForUser("Racun nije uvezen, jer se poreski periodi ne slazu.\n\nU fajlu: " + shown(period) +
                               "\nOvde: " + shown(own) + "\n\nDajte im iste brojeve i datume, pa ponovite izvoz.");
    }
}
