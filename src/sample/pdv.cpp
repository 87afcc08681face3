// The VAT books of the sample's trade, and its returns. They are made from its journals, so they agree with the ledger.
#include "einvoice/pdv/popdv.h"
#include "eporezi/pppdv.h"
#include "libs/session/datum.h"
#include "platform/tables/change.h"
#include "poslovanje.h"
#include "schema/maticni.h"
#include "schema/system.h"

/// What the journal means for the VAT, all but its period and kind. False when it means nothing.
static bool readVatOf(const F200& journal, F500& lines, PDV710& row, QString& account)
{
    row.blank();
    row.take(journal);
    for (const auto& line : lines.range(journal.ok, journal.vd, journal.nalog)) {
        const bool isExport = line.konto == "2050";
        const bool isVat = line.konto == "2700" || line.konto == "4700" || line.konto == "4720";
        const double amount = line.kod.toInt() % 2 ? line.iznos : -line.iznos; // even codes are stornos
        if (!isVat && !line.sifra.isEmpty())
            row.sifra = line.sifra;
        if (!isVat && !isExport)
            continue;
        account = line.konto;
        row.org = line.rj, row.vp = line.vp, row.brdok = line.brdok;
        row.brrac = line.racun;
        row.datdok = row.datfak = line.datum;
        const double vat = line.konto == "4720" && line.kod <= 2 ? -amount : amount; // an advance that is used up
        if (isExport)
            row.vrednost += amount;
        else if (QString(line.sifra).endsWith("PDV2"))
            row.pdv_ps += vat, row.osn_ps += vat * 10;
        else
            row.pdv_os += vat, row.osn_os += vat * 5;
    }
    return ukupnoPopdv(row) != 0;
}

static QString turnoverKindOf(const PDV710& row, const QString& account)
{
    const bool isDecrease = ukupnoPopdv(row) < 0;
    if (account == "2050")
        return "01001";
    if (account == "2700")
        return isDecrease ? "08105" : "08102";
    if (account == "4720")
        return "03009";
    return isDecrease ? "03006" : row.vp == 19 || row.vp == 97 ? "03005" : "03002";
}

static void enterSale(const Folder& data, const PDV710& row)
{
    Open<PDV520> book(data);
    book.take(row);
    book.datrac = row.datdok;
    book.user = "ADMIN";
    book.nakn_s_pdv = ukupnoPopdv(row);
    book.oslob_8 = row.vrednost;
    book.osnov_12 = row.osn_os, book.pdv_13 = row.pdv_os;
    book.osnov_14 = row.osn_ps, book.pdv_15 = row.pdv_ps;
    book.uk_prom_16 = book.uk_prom_17 = row.vrednost + row.osn_os + row.osn_ps;
    book.appendNumbered(book.pdv520, book.rbr);
}

/// An invoice for costs is in the book already, and gives the row its number.
static void enterPurchase(const Folder& data, PDV710& row, QDate endOfPeriod)
{
    Open<PDV510> book(data);
    book.setOrder(book.pdv512);
    if (book.find(row.ok, row.vd, row.nalog)) {
        row.dok = book.dok, row.dokbr = book.brdok;
        return;
    }
    book.take(row);
    book.datrac = row.datdok, book.datknj = endOfPeriod;
    book.user = "ADMIN", book.status = proknjizeno, book.oznpdv_d = "D", book.pdv_id_p = row.pdv_id;
    book.nakn_s_pdv = book.dob = ukupnoPopdv(row);
    book.osn_pdv1 = row.osn_os, book.osn_pdv2 = row.osn_ps, book.uk_izn_osn = row.osn_os + row.osn_ps;
    book.uk_pdv1 = book.pr_pdv1 = row.pdv_os;
    book.uk_pdv2 = book.pr_pdv2 = row.pdv_ps;
    book.uk_izn_pdv = book.pr_pdv = row.pdv_os + row.pdv_ps;
    book.appendNumbered(book.pdv510, book.rbr);
}

static void addVatReturn(const Folder& data, const PDV110& period)
{
    Open<PDV710> rows(data);
    if (!rows.find(period.ok, period.obr_period))
        return;
    Open<F130> firm(data);
    firm.find(period.ok);
    Open<PDV650> p(data);
    p.take(firm);
    p.firma = firm.naziv1, p.opstina = firm.ops, p.adresa = firm.ulica;
    p.od_datum = period.period_od, p.do_datum = period.period_do, p.datprijave = QDate(period.period_do).addDays(1);
    p.periodpob = p.tippodnos = 1;
    for (const auto& row : rows.range(period.ok, period.obr_period)) {
        if (row.tabela == "081") {
            p.iznos_008 += row.osn_os + row.osn_ps, p.iznos_108 += row.pdv_os + row.pdv_ps;
            continue;
        }
        p.iznos_001 += row.vrednost;
        p.iznos_103 += row.pdv_os, p.iznos_104 += row.pdv_ps;
        if (row.pdv_id != "03009") // the base of an advance is reported with its turnover
            p.iznos_003 += row.osn_os, p.iznos_004 += row.osn_ps;
    }
    saberiPdvPrijavu(p);
    p.vracaj_ne = p.iznos_110 < 0;
    p.append();
}

static void enterPeriod(const Folder& data, const PDV110& period)
{
    Open<F200> journals(data);
    Open<F500> lines(data);
    Open<PDV710> popdv(data);
    for (const auto& journal : journals.range(period.ok)) {
        PDV710 row;
        QString account;
        if (journal.datnal < period.period_od || journal.datnal > period.period_do ||
            !readVatOf(journal, lines, row, account))
            continue;
        datum_clear(row);
        row.obr_period = period.obr_period;
        row.pdv_id = turnoverKindOf(row, account);
        row.tabela = tabelaPrometa(row.pdv_id), row.pozicija = pozicijaPrometa(row.pdv_id);
        account == "2700" ? enterPurchase(data, row, period.period_do) : enterSale(data, row);
        popdv.blank();
        popdv.take(row);
        popdv.appendNumbered(popdv.pdv710, popdv.rbr);
    }
}

void addVatBooks(const Sample& sample)
{
    tables::Change change(PDV710::pathIn(sample.data()));
    addRows<PDV120>(sample, "PDV_ID OZNAKA OPIS_PDV ROBDOK AVANS",
                    {{"01001", "1.1", "Izvoz dobara", true},
                     {"03002", "3.2", "Promet za koji je poreski dužnik obveznik koji ga vrši", true},
                     {"03005", "3.5", "Povećanje osnovice, odnosno PDV", true},
                     {"03006", "3.6", "Smanjenje osnovice, odnosno PDV", true},
                     {"03009", "3.9", "Naknada naplaćena pre prometa (avans)", false, true}});
    Open<INTSYS> options(sample.data());
    options.find(sample.ok);
    options.kor_pdv = true;
    options.store();
    Open<PDV110> periods(sample.data());
    for (const auto& period : periods.range(sample.ok)) {
        enterPeriod(sample.data(), period);
        addVatReturn(sample.data(), period);
    }
    change.commit();
}
