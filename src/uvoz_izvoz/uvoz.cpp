// What the import does to rows on their way in.
#include "uvoz.h"
#include "fajl_razmene.h"
#include "fin/fin_nalog.h"
#include "konverzija.h"
#include "platform/tables/salvage.h"
#include "platform/text/words.h"
#include "rob/brojaci.h"
#include "rob/rezervacije.h"
#include "take_over.h"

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

Uvoz::Uvoz(const Primalac& primalac, const INTSYS& options, const Obim& obim, const QByteArray& file,
           ImportAnswers& answers)
    : UIPodataka(primalac.data, primalac.ok, obim)
    , konvjjmkol(std::max<int>(bezKonverzije, options.konvjjmkol.toInt()))
    , primalac_(primalac)
    , vetop_art_(options.vetop_art.bytes().toUpper())
    , answers_(answers)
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
        else if (offersUnit(documents.oblast, documents.unitOf(*set)))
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

/// A tax period is asked for by the number that it has here.
bool Uvoz::offersUnit(TabelaDokumenata::Oblast oblast, const QString& unit)
{
    if (par_ista_firma != istaFirma || obim.hasUnit(unit))
        return true;
    const int period = oblast == TabelaDokumenata::troskovi ? periodHere(unit.mid(1).toInt()) : 0;
    return period && obim.hasUnit('P' + twoPlaces(period));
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

/// When this has kept out one document, it would keep out the next too.
static bool concernsAll(const TableError& error)
{
    return error.isOfFolder() || error.code == TableError::locked || error.code == TableError::inUse ||
           error.code == TableError::noRight;
}

// Most of a change is the wait for the disk, so many documents share one. When one of them fails, those before it are
// done again without it.
Uvoz::Ishod Uvoz::Uvezi_dokumente(const TabelaDokumenata& documents, std::span<const tables::RowNumber> rows,
                                  const std::function<void(int)>& progress)
{
    wasTried = true;
    constexpr size_t most = 200;
    Skup& set = skupovi.skup(documents.name);
    Ishod ishod;
    for (size_t done = 0, together = most; done < rows.size();) {
        const auto some = rows.subspan(done, std::min(together, rows.size() - done));
        std::vector<bool> areNew;
        try {
            importTogether(documents, some, areNew);
            together = most;
            ishod.notices += std::exchange(notices_, {});
            for (const bool isNew : areNew) {
                markDocument(set, rows[done++], isNew ? 0 : 1);
                ishod.someWereThere |= !isNew;
            }
        } catch (const OpenQuestion& question) {
            answers_.settle(question);
        } catch (const ErrorForUser& error) {
            const auto* ofTable = dynamic_cast<const TableError*>(&error);
            if (ofTable && tables::isDamage(ofTable->code))
                throw;
            if (!areNew.empty() && areNew.size() < some.size()) {
                together = areNew.size();
                continue;
            }
            if (!dynamic_cast<const NepoznatoOdrediste*>(&error))
                markDocument(set, some.front(), -1);
            if (!areNew.empty() || (ofTable && concernsAll(*ofTable))) {
                ishod.failure = error.message();
                break;
            }
            ishod.refusals << error.message();
            ++done;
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
            receipts_.reset(new PrijemnicaIzProdaje(
                skupovi, sender_, own_, {obim.par_org.left(3), primalac_.cuser, primalac_.today}, answers_));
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
        copy.field(u"OBR_PERIOD")->set(newPeriod_);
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

// --- master records ----------------------------------------------------------------------------------------------

/// Without master records, those are still compared by which somebody else could get the document.
bool Uvoz::leadsTo(const Veza& veza, const QByteArray& table, const QString& code)
{
    return (par_uvezimaticne || saysWhoItIs(table)) &&
           (veza.kind != Veza::dispensable || likenessOf(table, code) == Likeness::same);
}

/// Of those who have this code there and here. One that is free on either side stands in nobody's way.
Likeness Uvoz::likenessOf(const QByteArray& table, const QString& code)
{
    AnyTable &sent = iz(table), &own = u(table);
    const bool haveBoth = !code.isEmpty() && sent.find(zok_iz, code) && own.find(zok_u, code);
    return haveBoth ? compareEntries(table, sent, own) : Likeness::same;
}

/// Whether the one here takes the name that was sent: not when an older file has it, from before a change of the name
/// that he has agreed to.
bool Uvoz::mustBeSameEntry(const QByteArray& table, const Row& sent, const Row& own)
{
    const Likeness likeness = compareEntries(table, sent, own);
    if (likeness == Likeness::same)
        return true;
    if (likeness == Likeness::unclear) {
        const bool isRenamed = par_uvezimaticne && table != "KAD120";
        if (answers_.hasSaidYes(questionOfName(table, own, sent, isRenamed)))
            return false;
        if (answers_.saysYes(questionOfName(table, sent, own, isRenamed)))
            return true;
    }
    throw ErrorForUser(refusalOfEntry(table, sent, own, likeness == Likeness::unclear));
}

void Uvoz::PrebaciSlog(const QByteArray& table)
{
    AnyTable& target = u(table);
    Skup& source = skupovi.skup(table);
    const auto unchanged = qScopeGuard([&] { source.reread(); });
    if (target.isOn() && saysWhoItIs(table) && !mustBeSameEntry(table, source, target))
        clearFields(source, {"NAZIV", "NAZIV1", "NAZIV2"});
    if (!par_uvezimaticne) {
        if (!target.isOn())
            notices_ << noticeOfMissing(table, source);
        return;
    }
    if (table == "PDV110") {
        if (target.isOn() || newPeriod_ != numberIn(source, "OBR_PERIOD"))
            return;
        if (textIn(source, "STATUS") == proknjizeno)
            closedByFile_ << newPeriod_;
    }
    if (table == "ROB120" && converted_.contains(textIn(source, "SIFRA")))
        okreniJedinice(source);
    for (const Veza& veza : vezeTabele(table))
        if (veza.kind == Veza::dispensable && likenessOf(veza.table, textIn(source, veza.field)) != Likeness::same)
            clearFields(source, {veza.field});
    if (!target.isOn())
        return UIPodataka::PrebaciSlog(table);
    if (table == "KAD120") // pay depends on what stands here
        return;
    notices_ += takeOver(source, target, vetop_art_);
    target.store();
}

/// A period that the sender has closed comes in closed with its first invoice, which must not keep out the others.
void Uvoz::mustBeOpenPeriod()
{
    AnyTable& periods = u("PDV110");
    if (periods.find(zok_u, newPeriod_) && textIn(periods, "STATUS") == proknjizeno &&
        !closedByFile_.contains(newPeriod_))
        throw ErrorForUser(QString("Poreski period %1 je zatvoren za izmene!").arg(newPeriod_));
}
