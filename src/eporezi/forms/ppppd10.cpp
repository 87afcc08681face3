// The firm's withholding-tax returns: reviewed, closed, written for the portal, printed, and given their payment data.
#include "edit_ppppd10.h"
#include "eporezi/ppppd_xml.h"
#include "eporezi/prijave.h"
#include "izlaz/forms/sme_da_izadje.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/twin_table.h"
#include "libs/forms/under_lock.h"
#include "libs/look/busy.h"
#include "libs/report/prikazreporta.h"
#include "libs/session/datum.h"
#include "libs/session/settings.h"
#include "obracuni/podnete_prijave.h"
#include "obracuni/ppppd.h"
#include "par_bop.h"
#include "platform/os/programs.h"
#include "schema/maticni.h"
#include "snimi_prijavu.h"
#include <QPushButton>

static bool mayBeFiled(const PPPPD10& header)
{
    return !isFiled(header) || amendsItself(header) ||
           ask(nameOfReturn(header) + " je vec podneta. Podneta jos jednom, prijavila bi iste prihode dva puta.\n"
                                      "Ako je nesto menjano, formirajte je ponovo, a rucno unetoj upisite vrstu "
                                      "izmene 1 i njen ID.\n\n"
                                      "Da ipak snimim datoteku?",
               "Snimanje prijave");
}

static bool eporezi_izvezippppd(const PPPPD10& header, PPPPD20& lines)
{
    if (!must(!header.izm_id.startsWith(tudjaOznaka), "Prvo upisite ID prijave koju ova menja (Tekstualni unos)!") ||
        !mayBeFiled(header))
        return false;
    return snimiPrijavu(returnFileName(header), ePoreziPPPPD_XSDShema(values().data), [&] {
        numberLines(header, lines);
        return returnAsXml(header, lines);
    });
}

/// A printed line: the catalogue knows its payment code only as a whole.
struct PRIJAVLJENO : PPPPD20 {
    Text sifplac{this, "SIFPLAC", 6};
};

class Prijave : public ListForm<Twin<PPPPD10>>
{
public:
    explicit Prijave(Odnos odnos = Odnos::radni)
        : ListForm(odnos == Odnos::radni ? "PPP-PD PRIJAVE" : "PPP-PD PRIJAVE VAN RO",
                   {returnHeadersIn(values().data, odnos)})
        , isRadni_(odnos == Odnos::radni)
    {
        lines_.open(returnLinesIn(values().data, odnos));
        only(values().zok);
        sumNewReturns();
        addColumns();
        addPaymentData();
        editedBy<EditPrijava>();
        stavke("", [this] {
            openForm(isRadni_ ? "ppppd20" : "ppppd120", table);
            rekalkulacija();
        });
        akcija("", [this] { showActions(); });
        proknjizi = [this] { underLock(table, [this] { setClosed(!table.status); }); };
        isPosted = [this] { return bool(table.status); };
        button("&Snimi XML", "xml", [this] {
            if (hasReturn() && kontrola_pristupa(akcijaKnjizi))
                underLock(table, [this] { checkExportAndClose(); });
        })->setToolTip("Sacuvaj za prenos u Poresku upravu");
        button("e&Porezi", "drzava", [] { hlink(setting("POREZI_PRIJAVA")); })->setToolTip("Pokreni sajt ePorezi");
        button("&Obrazac", "print", [this] {
            if (hasReturn())
                print();
        })->setToolTip("Prikaz/Stampa obrasca");
    }

private:
    void addColumns()
    {
        const auto amount = [](Column& column) { column.picture("999,999,999,999.99"); };
        column(table.status, "Zaklj?");
        column(table.brojpu, "Broj PU");
        column(table.period_god, "God.");
        column(table.period_mm, "Mes");
        column(table.period_k, "K");
        column(table.brdok, "BrIsp");
        if (isRadni_)
            column(table.ovp, "OVP");
        column(table.dat_pla, "Dat.plac.");
        column(table.brzap, "Br.zaposl").picture("99,999").blankZero();
        column(table.nosnovica, "NN osnov.").picture("99,999").blankZero();
        column(table.izm_vrsta, "Tip izmene");
        column(table.izm_id, "Izm.dok.");
        column(table.brresenja, "Br.res");
        column(table.oznaka_pu, "Oznaka PU");
        column(table.opis, "Opis");
        amount(column("Ukup.por+dop", [this] { return porezIDoprinosi(table); }).bold());
        amount(column(table.akbruto, "Bruto"));
        amount(column(table.akosnpor, "Osn.por"));
        amount(column(table.akporez, "Porez"));
        amount(column(table.akosndop, "Osn.dop"));
        amount(column(table.akpio, "Dop PIO"));
        amount(column(table.akzdr, "Dop ZDR"));
        amount(column(table.aknzp, "Dop NZP"));
        amount(column(table.akben, "Dop Ben.PIO"));
        freeze(5);
    }

    void addPaymentData()
    {
        Boxes& panel = below();
        panel.heading("UNOS PODATAKA ZA PLACANJE");
        panel.display(table.bop_prima, "Primalac");
        panel.small("&Tekstualni unos", "Unesi na osnovu podataka iz stampanog dokumenta sa sajta Poreske uprave",
                    [this] { recordPaymentData(unesiBop); });
        panel.small("&XML unos", "Preuzmi iz XML datoteke sa sajta Poreske uprave",
                    [this] { recordPaymentData(uveziBop); });
        panel.display(table.bop_tr2, "Uplatni racun");
        panel.beside().display(table.bop_model2, "Poziv na broj");
        panel.beside().display([this] { return QString(table.bop_pbr2); }, 25);
        panel.display(table.bop_svrha, "Svrha placanja");
        panel.beside().display(table.bop_sifpl, "Sifra placanja");
        panel.beside().display(table.bop_valuta, "Valuta");
        panel.beside().display(table.bop_iznos, "Iznos");
    }

    /// One that another workstation works on is summed there.
    void sumNewReturns()
    {
        if (!table.mayChange())
            return;
        const Busy busy;
        for (auto& header : table.rows()) {
            if (lacksTotals(header) && header.lock(0))
                sumReturn(header, lines_);
            header.unlock();
        }
    }

    void rekalkulacija() override
    {
        if (table.mayChange() && !attempt([this] { sumReturn(table, lines_); }))
            table.reread();
    }

    void brisislog_user() override
    {
        for (auto& line : lines_.range(table.ok, table.brojpu))
            line.erase();
    }

    bool hasReturn() const { return must(table.isOn() && table.brojpu != 0, "Ne postoji dokument!"); }

    bool mayChange() override
    {
        if (sta_radim == UNOS)
            return true;
        table.reread();
        return must(!table.status, "Nije dozvoljeno!") &&
               must(sta_radim != BRISANJE || !isFiled(table),
                    nameOfReturn(table) + " je podneta, pa se ne brise.\n"
                                          "Ako je nesto menjano, formirajte je ponovo: nova ce biti njena izmena.\n"
                                          "Ako je ponistena na portalu ePorezi, ispraznite njen \"Tekstualni unos\".");
    }

    void setClosed(bool closed)
    {
        table.status = closed;
        datum_knj(table);
        table.store();
    }

    void showActions()
    {
        if (!hasReturn())
            return;
        showPopup({{"1) Izvoz prijave u XML ...",
                    [this] {
                        if (kontrola_pristupa(akcijaIspravi))
                            underLock(table, [this] { izvoz_prijave(); });
                    }},
                   {},
                   {"2) Stampanje prijave", [this] { print(); }},
                   {"3) Stampanje subvencija",
                    [] { inform("Stampanje zahteva za subvenciju.\nBice zavrseno najkasnije do 10.08.2014"); }}},
                  "IZABERI", cmdAkcija);
    }

    /// True when the file is written.
    bool izvoz_prijave()
    {
        return smeDaIzadje("Snimanje prijave", outOfDate()) && ask("Snimi podatke u XML formatu?") &&
               eporezi_izvezippppd(table, lines_);
    }

    Primedbe outOfDate() const
    {
        const Busy busy;
        return isRadni_ ? primedbe(values().data, table) : Primedbe();
    }

    void checkExportAndClose()
    {
        if (const QString missing = missingInLines(table, lines_); !missing.isEmpty())
            return inform(missing);
        takeUsersContact();
        if (const QString missing = missingInHeader(table); !missing.isEmpty())
            return inform(missing);
        if (izvoz_prijave())
            setClosed(true);
    }

    void takeUsersContact()
    {
        Open<SYS110> user(values().data);
        user.find(values().zuserid);
        if (table.telefon.isEmpty())
            table.telefon = user.telefon;
        if (table.email.isEmpty())
            table.email = user.email;
        table.store();
    }

    void recordPaymentData(void (*enter)(PPPPD10&))
    {
        run([&] {
            if (hasReturn() && kontrola_pristupa(akcijaIspravi))
                underLock(table, [&] {
                    if (lacksTotals(table)) // formed since the list was opened
                        rekalkulacija();
                    enter(table);
                });
        });
    }

    void print()
    {
        const Folder& data = values().data;
        Work<PRIJAVLJENO> lines;
        lines.fill(lines_.range(table.ok, table.brojpu), [&] { lines.sifplac = lines.ovp + lines.ola + lines.ben; });
        Open<KAD120> worker(data);
        Open<KAD610> code(data);
        Open<KAD620> income(data);
        Open<KAD630> relief(data);
        Open<KAD640> service(data);
        Open<KAD650> recipient(data);
        worker.follow(lines, worker.kad120, lines.ok, lines.sifra);
        code.follow(lines, code.kad610, lines.katalog, lines.sifplac);
        income.follow(lines, income.kad620, lines.katalog, lines.ovp);
        relief.follow(lines, relief.kad630, lines.katalog, lines.ola);
        service.follow(lines, service.kad640, lines.katalog, lines.ben);
        recipient.follow(lines, recipient.kad650, lines.vprim);
        report::Data printed(lines);
        printed.with(table).with(worker).with(code).with(income).with(relief).with(service).with(recipient);
        prikazreporta(isRadni_ ? "ppppd10" : "ppppd110", printed);
    }

    const bool isRadni_;
    PPPPD20 lines_;
};

struct PrijaveVanRO : Prijave {
    PrijaveVanRO()
        : Prijave(Odnos::vanRadnog)
    {
    }
};

FORM("ppppd10", Prijave);
FORM("ppppd110", PrijaveVanRO);
