// The invoices that the firm has received through one of the services: fetched, looked at, accepted, imported.
#include "einvoice/servis/kanal_mer.h"
#include "einvoice/servis/kanal_mfin.h"
#include "einvoice/servis/primljene.h"
#include "einvoice/servis/statusi.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/forms/grid_form.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/grid.h"
#include "period_servisa.h"
#include "pozovi_servis.h"
#include "pregled_statusa.h"
#include "prikaz_priloga.h"
#include "primljena_faktura.h"
#include "razgovor_uvoza.h"

namespace
{

/// Before the form, whose grid it must outlive.
struct InboxTable {
    ERNDOK310 table;
};

class Inbox : InboxTable, public GridForm
{
public:
    Inbox(ErnKanal kanal, const PrimljeneFakture& primljene)
        : GridForm(kanal == ErnKanal::ministarstvo ? "PRIMLJENE eFAKTURE - SEF" : "PRIMLJENE eFAKTURE - Moj-eRacun")
        , kanal(kanal)
        , primljene(primljene)
    {
        primljene.open(table);
        only(primljene.pib(), int(kanal));
        column(table.datum, "Datum");
        column("Vrsta", [this] { return nazivPrimljene(table.ern_tipdok.toInt()); }).width(10);
        column(table.broj, "Broj").width(18);
        column(table.dob_naziv, "Dobavljac").width(30);
        column(table.iznos, "Za uplatu").picture("9,999,999,999.99");
        column(table.valuta, "Val");
        column(table.datval, "Dospece");
        column("", [] { return "●"; })
            .about("Boja")
            .width(2)
            .centre()
            .hidden(kanal != ErnKanal::ministarstvo)
            .colour([this] { return FarbajStatusPrimljenihDokumenata(table.status); });
        column(table.status, "Status").width(13);
        column(table.prilozi, "Pril.").about("Broj priloga").blankZero();
        column(table.uvoz_dok, "Uvezena kao").width(15);

        button(
            "Preuzmi", "razmena", {Qt::Key_F5}, [this] { preuzmi(); }, 0);
        int place = 0;
        const auto onRow = [&](const char* text, const char* icon, std::initializer_list<QKeyCombination> keys,
                               void (Inbox::*action)()) {
            button(
                text, icon, keys,
                [=, this] {
                    if (must(table.isOn(), "Ne postoji dokument !!"))
                        attempt([&] { (this->*action)(); });
                },
                ++place);
        };
        onRow("Status", "info", {Qt::Key_Return, Qt::Key_Enter}, &Inbox::grid_dugme_clicked);
        onRow("Stavke", "stavke", {Qt::Key_Tab}, &Inbox::sadrzaj);
        onRow("Prilozi", "folder", {Qt::Key_F6}, &Inbox::prilozi);
        onRow("Stampa priloga", "print", {Qt::Key_F7}, &Inbox::grid_stampajpriloge_clicked);
        onRow("Uvoz", "knjizi", {Qt::Key_F12}, &Inbox::grid_uvoz_dok_clicked);
        akcija("1.Arhiviranje uvezenih faktura", [this] { arhiviraj(); });
    }

private:
    AnyTable& datoteka() override { return table; }

    void preuzmi()
    {
        const bool isMinistry = kanal == ErnKanal::ministarstvo;
        if (!period.ask("Primljene fakture u periodu", isMinistry ? "Ponovo proveri i vec obradjene dane" : ""))
            return;
        const auto tell = [](const QString& text) { cekaj(text); };
        const int before = table.count();
        QStringList failures;
        const bool isDone = pozoviServis("Greska pri ucitavnju ulaznih dokumenata !", [&] {
            failures = isMinistry ? primljene.preuzmi(KanalMFin(), period.od, period.doo, period.vise, tell)
                                  : primljene.preuzmi(KanalMer(), period.od, period.doo, tell);
        });
        table.last();
        showNotices("Preuzimanje faktura", failures);
        if (isDone && failures.isEmpty())
            notice(QString("Broj novih faktura: %1").arg(table.count() - before));
    }

    void grid_dugme_clicked()
    {
        QString status;
        ProveriStatusDokumenta(kanal, qint64(table.iddok), Smer::ulaz, &status);
        if (!status.isEmpty())
            primljene.zapisiStatus(kanal, qint64(table.iddok), status);
    }

    void sadrzaj() { prikaziStavke(primljene.procitaj(table)); }
    void prilozi() { prikaziPriloge(primljene.procitaj(table), primljene.folderPriloga()); }

    void grid_stampajpriloge_clicked()
    {
        const XmlDokObj dok = primljene.procitaj(table);
        if (!must(std::ranges::any_of(dok.PRILOZI, hasContent), "Dokument nema priloge."))
            return;
        const Waiting window;
        MFIN_StampajSvePriloge(dok.PRILOZI, primljene.folderPriloga(), [](const QString& text) { cekaj(text); });
    }

    bool isNotImported() const
    {
        return must(table.uvoz_dok.isBlank(), "Faktura je vec uvezena kao " + table.uvoz_dok);
    }

    /// The sender may have taken it back since it was fetched.
    bool isToBeImported()
    {
        const bool isAsked = pozoviServis("Greska pri proveri statusa dokumenta!", [this] {
            const auto id = qint64(table.iddok);
            primljene.zapisiStatus(kanal, id, Kanal::of(kanal)->StatusDokumenta(id, Smer::ulaz).Status);
        });
        table.reread();
        if (jePonistilPosiljalac(table.status))
            return ask("Posiljalac je ponistio ovu fakturu: " + table.status + ". Uvozite je ipak?");
        const bool isApproved = MFin_OdobrenaUlaznaFaktura(table.status) || table.status == "ODOBREN";
        return (isAsked && isApproved) || ask(isApproved ? "Nije poznato da li faktura jos vazi. Uvozite je ipak?"
                                                         : "Faktura nije odobrena. Uvozite je ipak?");
    }

    /// False when it is not to be imported.
    bool grid_tip_uvoza_clicked(PreracunKolCen& preracun)
    {
        bool isChosen = false;
        underLock(table, [&] {
            isChosen = isNotImported() && izaberiUvoz(table, primljene.procitaj(table), preracun);
            table.store();
        });
        return isChosen;
    }

    void grid_uvoz_dok_clicked()
    {
        auto preracun = PreracunKolCen::bez;
        if (!kontrola_pristupa(akcijaNovo) || !mustHaveOpenBook() || !isNotImported() || !isToBeImported() ||
            !grid_tip_uvoza_clicked(preracun))
            return;
        if (const QString broj = primljene.MFin_UveziDokument(table, razgovorUvoza(), preracun); !broj.isEmpty())
            inform("Faktura je uvezena kao " + broj);
    }

    void arhiviraj()
    {
        if (kontrola_pristupa(akcijaIspravi))
            attempt([this] { inform(QString("Broj arhiviranih faktura: %1").arg(primljene.arhivirajUvezene())); });
    }

    const ErnKanal kanal;
    const PrimljeneFakture& primljene;
    PeriodServisa period;
};

bool Prikazi_Inbox(const char* name, ErnKanal kanal)
{
    std::optional<PrimljeneFakture> primljene;
    if (!attempt([&] {
            Kanal::of(kanal);
            primljene.emplace(jeProbniServis(kanal));
        }))
        return false;
    Inbox form(kanal, *primljene);
    form.openedAs(name);
    return form.exec();
}

} // namespace

PROCEDURE("mfin_inbox", [](const Argument&) { return Prikazi_Inbox("mfin_inbox", ErnKanal::ministarstvo); });
PROCEDURE("mer_inbox", [](const Argument&) { return Prikazi_Inbox("mer_inbox", ErnKanal::posrednik); });
