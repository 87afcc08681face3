// The first generation takes the document's tax by rates. The second takes its items by kinds of turnover, and leaves
// out the VAT that was reported with its advances.
#include "evidencija_dokumenta.h"
#include "einvoice/izlazne/porez.h"
#include "otvori_tabelu.h"
#include "platform/text/numbers.h"
#include "poreski_periodi.h"

namespace
{

struct TipZaEvidenciju {
    const char* name;
    int code;
};
const QMap<int, TipZaEvidenciju> tipoviZaEvidenciju{{21, {"Invoice", 380}},   {18, {"CreditNote", 381}},
                                                    {19, {"DebitNote", 383}}, {96, {"CreditNote", 381}},
                                                    {97, {"DebitNote", 383}}, {29, {"PrepaymentInvoice", 386}}};

bool isReportedRate(double rate)
{
    return rate == 10 || rate == 20;
}

/// Turnover of buildings must not be mixed with any other. No other code of an item matters here.
struct VrstePrometa {
    bool objekti = false, obican = false;

    void add(const QString& ika) { (ika.trimmed().toUpper() == "PDV-RS-OBJ" ? objekti : obican) = true; }
    bool isMixed() const { return objekti && obican; }
};

class PrijavaDokumenta
{
public:
    PrijavaDokumenta(const Folder& data, const ErnDok& dok, int generacija, QList<PorukaUvoza>& poruke)
        : record(opisPojedinacne(generacija))
        , data(data)
        , dok(dok)
        , head(dok.zaglavlje)
        , poruke(poruke)
    {
    }

    void fillHead()
    {
        if (!imaPojedinacnuEvidenciju(dok.vrsta.vp))
            throw ErrorForUser("Nepostojeci tip dokumenta!");
        const TipZaEvidenciju tip = tipoviZaEvidenciju[dok.vrsta.vp];
        record.Partner = dok.partner.sifra + " " + dok.kupacnaziv();
        record["IndividualVatId"] = qint64(head.ern_dok_id);
        record["DocumentNumber"] = dok.brojracuna();
        record["CalculationNumber"] = "OBR-" + dok.brojracuna();
        record["DocumentType"] = record.opis().generacija == 1 ? QVariant(tip.name) : QVariant(tip.code);
        fillPeriod();
    }

    bool fillFirstGeneration()
    {
        QStringList notices;
        const ErnPorez tax = UkupanPorezInfo(dok, notices);
        for (const QString& notice : notices)
            poruke.append({PorukaUvoza::upozorenje, notice, "Upozorenje"});
        if (ROUND(tax.taxAmount, 2) == 0)
            return inform("Dokument ne sadrzi PDV i ne upisuje se u pojedinacnu evidenciju PDV-a");
        for (const int rate : {20, 10})
            fillRate(tax, rate);
        record.addUpTotals();
        record["VatAmount"] = ROUND(tax.taxAmount, 2);
        record["TurnoverAmount"] = ROUND(record["TotalAmount"].toDouble() + tax.taxAmount, 2);
        record["TurnoverDate"] = dok.DatumPoreskeObaveze();
        record["TurnoverDescription"] = record["BasisForPrepayment"] = "";
        record["VatDeductionRight"] = "None";
        record["DocumentDirection"] = "Outbound";
        record["ForeignDocument"] = false;
        record["RelatedPartyIdentifier"] = QString(dok.partner.jbkjs.isBlank() ? dok.partner.pib : dok.partner.jbkjs);
        record["RelatedDocuments"] = numbersOfAdvances();
        return true;
    }

    bool fillSecondGeneration()
    {
        fillParties();
        const VrstePrometa own = addItems();
        if (own.isMixed()) {
            refuse("Ne mozete mesati promet objekata sa ostalim prometom na jednoj fakturi!");
            return false;
        }
        const double vatOfAdvances = dok.avansi.isEmpty() ? 0 : deductAdvances(own);
        record.addUpTotals();
        if (record["TotalCalculatedVat"] == 0.0 && vatOfAdvances == 0)
            return inform("Faktura ne sadrzi obracunati PDV.\rTakve fakture se ne salju na SEF.");
        if (dok.hasExtraCosts() && !head.porprevizn.isBlank())
            poruke.append({PorukaUvoza::upozorenje,
                           "Evidencija sadrzi samo stavke: PDV na zavisne troskove nije u njoj.", "Upozorenje"});
        const bool isAdvance = dok.vrsta.kodtipdok == ErnVrsta::avansniRacun;
        record["BasisForPrepayment"] = isAdvance ? "Avansna uplata" : "";
        record["PrepaymentDate"] = isAdvance ? QDate(head.datval) : QDate();
        fillRelatedInvoices();
        return true;
    }

    Evidencija record;

private:
    bool inform(const QString& text) { return poruke.append({PorukaUvoza::informacija, text, "Informacija"}), false; }
    void refuse(const QString& text) { poruke.append({PorukaUvoza::greska, text, "Greska"}); }
    void add(const QString& path, double amount) { record[path] = ROUND(record[path].toDouble() + amount, 2); }

    void fillPeriod()
    {
        const PoreskiPeriodi periods = UcitajPoreskePeriode(data, head.ok);
        record["Year"] = QDate(head.datdok).year();
        record.GodinaPerioda = [day = QDate(head.datdok), periods](int code) {
            // Whoever keeps no periods means the nearest of the calendar.
            const int later = prviMesec(code) - day.month();
            return godinaPerioda(code, day, periods).value_or(day.year() + (later < -6) - (later > 6));
        };
        record.IzborPerioda = !dok.FinansijskiProknjizen();
        if (record.IzborPerioda) {
            const auto code = UzmiVatPeriodIzObrPer(UzmiPeriodIzDPO(head.datdok, periods), periods);
            if (!code)
                poruke.append({PorukaUvoza::upozorenje, nemaPeriodaZaDatum, "Informacija"});
            return record.setPeriod(code);
        }
        const int posted = UzmiPeriodIzPOPDV(data, {head.ok, head.org, dok.vrsta.vp, head.brdok.toInt()});
        record.setPeriod(UzmiVatPeriodIzPOPDV(posted, periods));
        record["Year"] = std::ranges::find(periods, posted, &PoreskiPeriod::obr_period)->period_od.year();
    }

    QStringList numbersOfAdvances() const
    {
        QStringList found;
        for (const ErnAvans& advance : dok.avansi)
            found += advance.ern_brdok;
        found.removeDuplicates();
        return found;
    }

    void fillRate(const ErnPorez& tax, int rate)
    {
        double base = 0, vat = 0;
        for (const ErnStopa& subtotal : tax.subtotals)
            if (subtotal.category.id == "S" && subtotal.category.percent == rate) {
                base += subtotal.taxableAmount;
                vat += subtotal.taxAmount;
            }
        const QString percent = QString::number(rate);
        record["VatBaseAmount" + percent] = ROUND(base, 2);
        record["VatAmount" + percent] = ROUND(vat, 2);
        record["TurnoverDescription" + percent] = "Osnovica " + percent + '%';
    }

    void fillParties()
    {
        const QString pib = QString(dok.partner.pib).trimmed(), jbkjs = QString(dok.partner.jbkjs).trimmed();
        record["DocumentDirection"] = 1;
        record["RelatedPartyIdentifier"] = jbkjs.isEmpty() ? pib : pib + ':' + jbkjs;
        fillOwnCodes(record, dok.firma);
    }

    VrstePrometa addItems()
    {
        static const QStringList withoutCharge{"03007", "02006", "01006"};
        VrstePrometa all;
        for (const ErnStavka& item : dok.stavke) {
            VrstePrometa kind;
            kind.add(item.ika);
            all.objekti |= kind.objekti;
            if (!isReportedRate(item.zstopa))
                continue;
            all.obican |= kind.obican;
            const bool isFree = kind.objekti && withoutCharge.contains(item.pdv_id);
            const QString group = kind.obican ? "NoRealEstate" : isFree ? "NoChargeRealEstate" : "RealEstate";
            const QString rate = QString::number(item.zstopa);
            record[group + "Description" + rate] =
                (isFree ? "Promet bez naknade po " : "Promet po ") + rate + (kind.objekti ? "% PDV-RS-OBJ" : "%");
            add(group + "BaseAmount" + rate, ROUND(item.osn_por, 2));
            add(group + "CalculatedVat" + rate, ROUND(item.izn_por, 2));
        }
        return all;
    }

    /// Of each advance row, and of all together.
    VrstePrometa turnoverOfAdvances(QList<VrstePrometa>& ofRows)
    {
        PF030 items;
        otvoriTabelu(items, data, "Baza PF030 nije dostupna");
        VrstePrometa all;
        for (const ErnAvans& advance : dok.avansi) {
            VrstePrometa& kind = ofRows.emplace_back();
            for (const auto& item : items.range(head.ok, advance.vp, advance.brdok))
                if (item.zstopa == advance.zstopa && item.tarifa == advance.tarifa && isReportedRate(item.zstopa)) {
                    kind.add(item.ika);
                    all.add(item.ika);
                }
            if (kind.isMixed())
                poruke.append({PorukaUvoza::upozorenje,
                               "Vezani avans " + advance.ern_brdok +
                                   " sadrzi stavke za promet objekata i stvake za normalan promet!!!",
                               "Upozorenje"});
        }
        return all;
    }

    /// Gives what it has deducted.
    double deductAdvances(VrstePrometa own)
    {
        QList<VrstePrometa> ofRows;
        const VrstePrometa advances = turnoverOfAdvances(ofRows);
        record.ZabraniSlanje = (own.objekti && advances.obican) || (own.obican && advances.objekti);
        if (record.ZabraniSlanje)
            refuse(own.objekti
                       ? "Ne mozete mesati promet objekata na konacnom racunu sa ostalim prometom u vezanim avansima!"
                       : "Ne mozete mesati obican promet na konacnom racunu sa prometom objekata u vezanim avansima!");
        double deducted = 0;
        for (int row = 0; row < ofRows.size() && !advances.isMixed(); ++row) {
            if (!ofRows[row].objekti && !ofRows[row].obican)
                continue;
            const ErnAvans& advance = dok.avansi[row];
            const QString group = advances.objekti ? "RealEstate" : "NoRealEstate";
            add(group + "CalculatedVat" + QString::number(advance.zstopa), -advance.iznpdv);
            deducted += advance.iznpdv;
        }
        return ROUND(deducted, 2);
    }

    void fillRelatedInvoices()
    {
        enum { invoice = 1, invoicesOfPeriod, advanceInvoice };
        const QString reference = QString(head.ern_refdok).trimmed();
        if (dok.vrsta.kodtipdok == ErnVrsta::racun && !dok.avansi.isEmpty()) {
            record["RelatedInvoiceOption"] = int(advanceInvoice);
            record["RelatedVatRecordOutOfSystem"] = numbersOfAdvances();
        } else if (dok.vrsta.isNote() && !reference.isEmpty()) {
            record["RelatedInvoiceOption"] = int(reference.startsWith("AR-") ? advanceInvoice : invoice);
            record["RelatedVatRecordOutOfSystem"] = QStringList{reference};
        } else if (dok.vrsta.isNote()) {
            if (dok.vrsta.isOnAdvance()) // its header has no period
                throw ErrorForUser("Niste izabrali referentni dokument !");
            record["RelatedInvoiceOption"] = int(invoicesOfPeriod);
            record["RelatedInvoiceIssueDateFrom"] = QDate(head.datumod);
            record["RelatedInvoiceIssueDateTo"] = QDate(head.datumdo);
        }
    }

    const Folder& data;
    const ErnDok& dok;
    const ErnZaglavlje& head;
    QList<PorukaUvoza>& poruke;
};

} // namespace

bool imaPojedinacnuEvidenciju(int vp)
{
    return tipoviZaEvidenciju.contains(vp);
}

void fillOwnCodes(Evidencija& record, const F130& firma)
{
    record["RegistrationCode"] = QString(firma.jbkjs.isBlank() ? firma.matbroj : firma.jbkjs).trimmed();
    record["VatRegistrationCode"] = QString(firma.pib).trimmed();
}

std::optional<Evidencija> DajPojPdvPrijavu_Izlaz(const Folder& data, const ErnDok& dok, int generacija,
                                                 QList<PorukaUvoza>& poruke)
{
    PrijavaDokumenta prijava(data, dok, generacija, poruke);
    prijava.fillHead();
    if (generacija == 1 ? prijava.fillFirstGeneration() : prijava.fillSecondGeneration())
        return prijava.record;
    return {};
}
