// Compares a run with its month, with the other runs of the firm, and its workers with each other.
#include "neobicno.h"
#include "maticni/radnici.h"
#include "obracun_radnika.h"
#include "plate_obracuna.h"
#include "platform/text/dates.h"
#include "platform/text/pictures.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/obracuni.h"

bool postojiKatalog(const Folder& data, const QString& katalog)
{
    return !katalog.isEmpty() && Open<KAD610>(data).find(katalog);
}

// --- the header ------------------------------------------------------------------------------------------------------

/// The year of a run is the business year of its firm, which nobody sees while he types a month.
QString neobicanDatum(QDate month, QDate paid)
{
    if (!month.isValid() || !paid.isValid())
        return {};
    const int monthsLater = (paid.year() - month.year()) * 12 + paid.month() - month.month();
    if (monthsLater >= 0 && monthsLater < 11)
        return {};
    return QString("Datum isplate %1 je %2 meseca obracuna (%3).\nGodina obracuna je poslovna godina firme.\n"
                   "Ako nije dobra, promenite je u Firme - korisnici, pa ponovo izaberite firmu (F4).")
        .arg(dateText(paid), monthsLater < 0 ? "pre" : "oko godinu dana posle", month.toString("MM.yyyy"));
}

/// Puts `last` on the firm's run that comes last before this one by such a day. False when there is none.
static bool findBefore(LD200& last, const LD200& run, QDate (*dayOf)(const LD200&))
{
    QDate latest;
    tables::RowNumber found = 0;
    for (auto& other : last.range(run.ok)) {
        const bool isItself = other.godina == run.godina && other.mesec == run.mesec && other.brdok == run.brdok;
        const QDate day = dayOf(other);
        if (!isItself && day.isValid() && day <= dayOf(run) && (!latest.isValid() || day >= latest)) {
            latest = day;
            found = other.rowNumber();
        }
    }
    return found && last.go(found);
}

/// Of a new run these boxes are closed.
static QString whereToMend(const LD200& run)
{
    return QString(run.brdok == 0 ? "Obracun je nov. Sacuvajte ga, pa ih ispravite u zaglavlju"
                                  : "Ispravite ih u zaglavlju obracuna") +
           ", a za sledece u Parametrima obracuna.";
}

/// Relief, floor and ceiling are new each year, for what is paid in it.
static QString faultOfParameters(const Folder& data, const LD200& run)
{
    Open<LD200> last(data);
    if (!findBefore(last, run, [](const LD200& each) { return QDate(each.datdok); }))
        return {};
    const int year = QDate(last.datdok).year();
    const bool isSameYear = year == QDate(run.datdok).year();
    const bool areSame =
        last.por_oslob == run.por_oslob && last.dop_donji == run.dop_donji && last.dop_gornji == run.dop_gornji;
    if (areSame == isSameYear)
        return {};
    return "Poresko oslobodjenje i osnovice doprinosa " +
           (areSame ? QString("su isti kao u %1. godini").arg(year)
                    : "nisu isti kao u isplati od " + dateText(last.datdok)) +
           ".\nVaze iznosi za godinu u kojoj se placa. " + whereToMend(run);
}

/// It goes by the month of the work. Advances and runs without payout have none.
static QString faultOfMinimum(const Folder& data, const LD200& run)
{
    Open<LD200> last(data);
    const auto monthWithMinimum = [](const LD200& each) { return each.nmz == 0 ? QDate() : firstDayOf(each); };
    if (run.nmz == 0 || !findBefore(last, run, monthWithMinimum))
        return {};
    const bool isSameYear = last.godina == run.godina;
    if ((last.nmz == run.nmz) == isSameYear)
        return {};
    return QString("Minimalna zarada %1 kao u obracunu za %2.\nVazi ona za mesec rada, a ne za dan isplate. %3")
        .arg(isSameYear ? "nije ista" : "je ista", firstDayOf(last).toString("MM.yyyy"), whereToMend(run));
}

/// The final run holds the whole month, and what the advance has paid is taken off.
static QString faultOfShare(const Folder& data, const LD200& run)
{
    if (!run.isFinal() || run.deoplate >= 100)
        return {};
    Open<LD200> others(data);
    for (auto& other : others.range(run.ok, run.godina, run.mesec))
        if (other.isAdvance())
            return QString("Ovaj mesec ima akontaciju, a deo plate je %1 %.\nKonacni obracun racuna ceo mesec i sam "
                           "oduzima akontaciju, pa je deo plate obicno 100 %.")
                .arg(run.deoplate.toInt());
    return {};
}

/// Left empty by oversight, everybody would lack them.
static QString faultOfMeals(const Folder& data, const LD200& run)
{
    Open<LD200> last(data);
    const auto monthOfFinal = [](const LD200& each) { return each.isFinal() ? firstDayOf(each) : QDate(); };
    if (!run.isFinal() || run.top_dan != 0 || !findBefore(last, run, monthOfFinal) || last.top_dan == 0)
        return {};
    return QString("Topli obrok nije unet, a u obracunu za %1 je bio %2 na dan.\nAko ga radnici imaju i sada, upisite "
                   "ga u \"Dnevni iznos toplog obroka\".")
        .arg(firstDayOf(last).toString("MM.yyyy"), pictureOf(last.top_dan, u"999,999.99").trimmed());
}

QStringList neobicnoZaglavlje(const Folder& data, const LD200& run)
{
    QStringList unusual{neobicanDatum(firstDayOf(run), run.datdok), faultOfParameters(data, run),
                        faultOfMinimum(data, run), faultOfShare(data, run), faultOfMeals(data, run)};
    unusual.removeAll("");
    return unusual;
}

// --- the workers -----------------------------------------------------------------------------------------------------

QStringList istiJmbg(const Folder& data, const LD200& run)
{
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    RanijeKonacne finals(data, run);
    QHash<QString, QStringList> workers;
    QSet<QString> getSomething;
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        if (worker.find(line.ok, line.sifra) && QString(worker.jmbg).trimmed().size() == 13) {
            workers[worker.jmbg] << nazivRadnika(worker.sifra, worker);
            if (!finals.nemaNovo(line))
                getSomething += worker.jmbg;
        }
    QStringList notices;
    for (const auto& [jmbg, same] : workers.asKeyValueRange())
        if (same.size() > 1 && getSomething.contains(jmbg))
            notices << "Vise radnika ima isti JMBG. Ispravite!\n" + jmbg + ": " + same.join(", ");
    notices.sort();
    return notices;
}

QStringList manjakSati(const Folder& data, LD200& run)
{
    QStringList notices;
    PlateObracuna plate(data, run);
    RanijeKonacne finals(data, run);
    Open<LD210> lines(data);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        if (line.cas_uk < line.mog_sati && !finals.nemaNovo(line)) {
            plate.load(line);
            ObracunRadnika(run, plate.sifarnici, plate.plata).warnOfMissingHours();
            notices << plate.plata.poruke;
        }
    return notices;
}
