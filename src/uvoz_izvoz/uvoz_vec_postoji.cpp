// Whether the firm has a document already. What has its number here may be another one.
#include "platform/text/dates.h"
#include "schema/einvoice.h"
#include "uvoz.h"

static constexpr const char* ispravljen =
    "Nije uvezeno, jer je ovaj dokument vec ovde, sa drugim iznosom. Ako je ispravljen u fajlu, prvo ga ovde obrisite "
    "u programu za knjigovodstvo, pa ponovite uvoz.";
static constexpr const char* izDrugeGodine =
    "Nije uvezeno, jer je pod istim brojem ovde dokument iz druge godine. Dokumenta svake godine uvezite u posebnu "
    "sifru firme: izaberite je sa F4, ili je otvorite u Firme - korisnici, sa tom godinom i istim PIB-om i maticnim "
    "brojem. Zarade ostaju u svojoj sifri.";
static constexpr const char* drugiDokument =
    "Nije uvezeno, jer je pod istim brojem ovde drugi dokument. Dajte mu slobodan broj tamo gde je fajl napravljen, pa "
    "ponovite izvoz. Ako je ipak isti, samo ispravljen, prvo ga ovde obrisite u programu za knjigovodstvo.";

/// A dispatch and its receipt are one transfer: the firm has it when it has either.
bool Uvoz::PronadjiSlog(const TabelaDokumenata& documents)
{
    if (documents.oblast == TabelaDokumenata::troskovi)
        return hasCostInvoice(documents);
    if (UIPodataka::PronadjiSlog(documents)) {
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

/// Both installations count from 1, and each year anew, so another document may have this number here.
void Uvoz::tellIfOther(const TabelaDokumenata& documents)
{
    const Row &sent = iz(documents.name), &own = u(documents.name);
    const auto dayOf = [&](const Row& header) { return valueIn(header, documents.datum).toDate(); };
    const bool haveSamePartner =
        textIn(sent, "KOM") == textIn(own, "KOM") && likenessOf("F110", textIn(sent, "KOM")) != Likeness::other;
    const bool isSame = haveSamePartner && dayOf(sent) == dayOf(own);
    if (isSame && documents.iznosOf(sent) == documents.iznosOf(own))
        return;

    const auto shown = [&](const Row& header, AnyTable& partners, const QString& ok) {
        const QString code = textIn(header, "KOM");
        QStringList parts{dateText(dayOf(header))};
        if (!code.isEmpty() && partners.find(ok, code))
            parts << textIn(partners, "NAZIV1");
        if (!documents.iznosi().empty())
            parts << amountText(documents.iznosOf(header));
        return parts.join(", ");
    };
    QStringList label{documents.unitOf(sent).trimmed()};
    if (documents.broj)
        label << textIn(sent, documents.broj);
    if (documents.hasKinds())
        label << textIn(sent, "VP");
    label.removeAll("");
    const char* other = dayOf(sent).year() == dayOf(own).year() ? drugiDokument : izDrugeGodine;
    notices_ << QString("%1\n%2: u fajlu %3; ovde %4")
                    .arg(isSame ? ispravljen : other, label.join('/'), shown(sent, iz("F110"), zok_iz),
                         shown(own, u("F110"), zok_u));
}

// --- invoices for costs ------------------------------------------------------------------------------------------

/// One without a number is known by its place in the book.
static bool isSameCost(const Row& one, const Row& other)
{
    const auto agree = [&](const char* field) { return textIn(one, field) == textIn(other, field); };
    return agree("TIPRAC") && agree("SIFRA") && agree("BRRAC") && (!textIn(one, "BRRAC").isEmpty() || agree("RBR"));
}

/// An invoice may stand in several rows, one for each account: the firm has this one when it has as many as the file
/// has up to here. If not, it keeps its place in the book, or comes behind the last one when another has that.
bool Uvoz::hasCostInvoice(const TabelaDokumenata& documents)
{
    Skup& sent = skupovi.skup(documents.name);
    AnyTable& costs = u(documents.name);
    const int sentPeriod = int(numberIn(sent, "OBR_PERIOD"));
    newPeriod_ = periodHere(sentPeriod);
    if (newPeriod_ == 0) {
        mustFitPeriods(sentPeriod);
        newPeriod_ = sentPeriod;
    }
    const double line = numberIn(sent, "RBR");
    std::vector<double> here; // the amounts of its rows
    double highest = 0;
    bool isTaken = false;
    const tables::Range ofPeriod = costs.rangeOf({zok_u, newPeriod_});
    for (bool on = costs.find(ofPeriod); on && ofPeriod.contains(costs.key()); on = costs.next()) {
        if (isSameCost(costs, sent))
            here.push_back(documents.iznosOf(costs));
        isTaken |= numberIn(costs, "RBR") == line && textIn(costs, "TIPRAC") == textIn(sent, "TIPRAC");
        highest = std::max(highest, numberIn(costs, "RBR"));
    }
    newLine_ = int(isTaken ? highest + 1 : line);
    if (!here.empty() && likenessOf("F110", textIn(sent, "SIFRA")) != Likeness::same)
        PrebacMatPod({"F110", "SIFRA"}, sent); // refuses, asks, or renames

    size_t inFile = 0;
    Skup others(sent);
    others.setRange(zok_iz, sentPeriod);
    for (bool on = others.first(); on; on = others.next())
        inFile += others.rowNumber() <= sent.rowNumber() && isSameCost(others, sent);
    if (here.size() < inFile)
        return false;
    if (const double amount = documents.iznosOf(sent); !std::ranges::count(here, amount))
        notices_ << QString("%1\nRacun %2 od %3: u fajlu %4; ovde %5")
                        .arg(ispravljen, textIn(sent, "BRRAC"), dateText(valueIn(sent, documents.datum).toDate()),
                             amountText(amount), amountText(here[inFile - 1]));
    return true;
}

/// Each installation numbers its tax periods. Gives the one with the same days; 0 when there is none.
int Uvoz::periodHere(int sentPeriod)
{
    Skup& sent = skupovi.skup("PDV110");
    if (!sent.find(zok_iz, sentPeriod))
        return 0;
    const QDate from = valueIn(sent, "PERIOD_OD").toDate(), to = valueIn(sent, "PERIOD_DO").toDate();
    Open<PDV110> periods(skupovi.data);
    for (const auto& own : periods.range(zok_u))
        if (own.period_od == from && own.period_do == to && (from.isValid() || own.obr_period == sentPeriod))
            return own.obr_period.toInt();
    return 0;
}

/// Other days under the same number, or some of the same days, would move invoices from month to month.
void Uvoz::mustFitPeriods(int sentPeriod)
{
    Skup& sent = skupovi.skup("PDV110");
    if (!sent.find(zok_iz, sentPeriod))
        return;
    const auto shown = [](const Row& row) {
        return QString("%1 (%2 - %3)")
            .arg(textIn(row, "OBR_PERIOD"), dateText(valueIn(row, "PERIOD_OD").toDate()),
                 dateText(valueIn(row, "PERIOD_DO").toDate()));
    };
    const QDate from = valueIn(sent, "PERIOD_OD").toDate(), to = valueIn(sent, "PERIOD_DO").toDate();
    Open<PDV110> periods(skupovi.data);
    for (const auto& own : periods.range(zok_u))
        if (own.obr_period == sentPeriod || (from.isValid() && own.period_od <= to && from <= own.period_do))
            throw ErrorForUser("Racun nije uvezen, jer ovde nema poreskog perioda sa istim datumima. Unesite ga ili mu "
                               "ispravite datume (PDV - Poreski periodi), pa ponovite uvoz.\nPeriod " +
                               shown(sent) + "; ovde " + shown(own));
}
