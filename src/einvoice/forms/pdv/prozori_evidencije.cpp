// Both windows list the fields in which something stands, whatever the kind of the record.
#include "prozori_evidencije.h"
#include "einvoice/evidencije/poreski_periodi.h"
#include "einvoice/evidencije/tok_evidencije.h"
#include "einvoice/forms/probni_servis.h"
#include "kutije_evidencije.h"
#include "libs/dialogs/door.h"
#include "libs/grid/pick_list.h"
#include "libs/look/look.h"
#include "libs/session/values.h"
#include "platform/tables/work_table.h"
#include <QPushButton>

namespace
{

struct PODACI_EVIDENCIJE : Table<PODACI_EVIDENCIJE> {
    Text naziv{this, "NAZIV", 120};
    Text ovde{this, "OVDE", 250};
    Text servis{this, "SERVIS", 250};
    YesNo razlika{this, "RAZLIKA"};
};

class ProzorEvidencije : public Dialog
{
protected:
    /// The kind of the record takes the place of the star in `name`.
    ProzorEvidencije(const OpisEvidencije& opis, const QString& caption, const QString& name)
        : Dialog(opis.naziv + " - " + caption)
    {
        const char* kinds[]{"pojprijave", "zbirneprijave", "prethprijave"};
        setObjectName(QString(name).replace("*", kinds[opis.kind]) + (opis.generacija == 2 ? "_2" : ""));
    }

    /// The record as the program has it, and as the service has it or will get it. Either may be missing.
    void fill(const Evidencija* local, const Evidencija* atService)
    {
        podaci.removeAll();
        for (const PoljeEvidencije* each : (local ? local : atService)->opis().poljaZaPrikaz()) {
            const PoljeEvidencije& polje = *each;
            const bool isSent = polje.written != polje.never;
            const bool isHere = local && isSent, isThere = atService && (isSent || atService->id());
            const QString here = isHere ? shown(*local, polje) : "", there = isThere ? shown(*atService, polje) : "";
            if (polje.place.line.isEmpty() || (here + there).isEmpty())
                continue;
            auto row = podaci.newRow();
            row->naziv = polje.title();
            row->ovde = here;
            row->servis = there;
            row->razlika = isHere && isThere && here != there;
        }
    }

    PickList& list(const QList<std::pair<const Text*, QString>>& sides, bool hasLongNames)
    {
        std::vector columns{Column(podaci.naziv, "Podatak").width(hasLongNames ? 66 : 44)};
        for (const auto& [field, header] : sides)
            columns.push_back(Column(*field, header).width(hasLongNames ? 22 : 32).right().colour([this] {
                return podaci.razlika ? look::redRow : look::ink;
            }));
        auto* grid = new PickList(*this, podaci, std::move(columns));
        grid->setFixedHeight(grid->height() * 3 / 2);
        grid->first();
        return *grid;
    }

    void showText(const QString& label, const QString& text, int length)
    {
        if (!text.isEmpty())
            display([text] { return text; }, length, label);
    }

    Work<PODACI_EVIDENCIJE> podaci;

private:
    static QString shown(const Evidencija& record, const PoljeEvidencije& polje)
    {
        const QString text = record.prevod(polje);
        return polje.codes && text == polje.codes->whenUnset ? QString() : text;
    }
};

class SlanjeEvidencije : public ProzorEvidencije
{
public:
    SlanjeEvidencije(const Evidencija& record, const std::optional<Evidencija>& saSvimIznosima)
        : ProzorEvidencije(record.opis(), "Slanje", "mfin_slanje_*")
        , record(record)
        , saSvimIznosima(saSvimIznosima)
    {
        typed.period = record.period().value_or(0);
        upozoriNaProbniServis(*this, ErnKanal::ministarstvo);
        showText("Partner", record.Partner, 60);
        choice("Poreski period", typed.period, ponudaSifara(sifre::period, 2))
            .openIf([this] { return this->record.IzborPerioda; })
            .then([this] { refill(); })
            .setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
        beside().display([this] { return periodOfBooks(); }, 4, "U knjigama PDV");
        if (saSvimIznosima)
            tick("Salji i iznose koje servis popunjava sam", typed.salji_sve).then([this] { refill(); });
        showAmounts();
        QList<std::pair<const Text*, QString>> sides{{&podaci.servis, "Salje se"}};
        if (saSvimIznosima)
            sides.prepend({&podaci.ovde, "U programu"});
        grid = &list(sides, record.opis().kind != OpisEvidencije::pojedinacna);
        cmdSacuvaj->setText("&Posalji");
        cmdSacuvaj->setToolTip("Salje evidenciju Ministarstvu finansija");
    }

    Evidencija chosen() const
    {
        Evidencija one = typed.salji_sve ? *saSvimIznosima : record;
        if (one.IzborPerioda && !typed.period.isBlank())
            one.setPeriod(typed.period.toInt());
        return one;
    }

private:
    bool proveraunosa() override { return mustIn(typed.period, !typed.period.isBlank(), "Izaberite poreski period!"); }

    QString periodOfBooks() const
    {
        const int number = DajIndeksPoreskogPeriodaIzSifre(typed.period.toInt(), chosen()["Year"].toInt(), PorPeriodi);
        return number == nemaPerioda ? QString() : QString::number(number);
    }

    /// When less goes than the program has, he sees both.
    void showAmounts()
    {
        const Evidencija one = chosen();
        fill(saSvimIznosima ? &*saSvimIznosima : nullptr, &one);
    }

    void refill()
    {
        showAmounts();
        grid->reload();
        grid->first();
    }

    struct : Row {
        Number period{this, "PERIOD", 2};
        YesNo salji_sve{this, "SALJI_SVE"};
    } typed;
    const Evidencija record;
    const std::optional<Evidencija> saSvimIznosima;
    const PoreskiPeriodi PorPeriodi = UcitajPoreskePeriode(values().data, values().zok);
    PickList* grid;
};

class StatusEvidencije : public ProzorEvidencije
{
public:
    StatusEvidencije(const Evidencija* local, const Evidencija& atService)
        : ProzorEvidencije(atService.opis(), "Status", local ? "mfin_status_*" : "mfin_status_*2")
    {
        const OpisEvidencije& opis = atService.opis();
        showText("Partner", local ? local->Partner : QString(), 60);
        display([status = atService.status()] { return status; }, 16, "Status");
        beside().display([id = atService.id()] { return QString::number(id); }, 12, "ID na servisu");
        fill(local, &atService);
        QList<std::pair<const Text*, QString>> sides{{&podaci.servis, "Na servisu"}};
        if (local)
            sides.prepend({&podaci.ovde, "U programu"});
        list(sides, opis.kind != opis.pojedinacna);
        onlyOk();
        const bool isCancelled = atService.status() == sifre::ponisteno;
        if (!local || jeZamenjena(atService) || (isCancelled && local->jeDokumenta()))
            return;
        if (opis.cancel && !isCancelled)
            step("O&tkazi", "prekid", "Otkazujete evidenciju na servisu?", IshodEvidencije::otkazana);
        if (!local->ZabraniSlanje)
            step("&Koriguj", "ispravi", "Saljete podatke iz programa kao korekciju?", IshodEvidencije::korigovana);
    }

    IshodEvidencije rezultat = IshodEvidencije::nista;

private:
    void step(const QString& text, const QString& icon, const QString& question, IshodEvidencije ishod)
    {
        button(text, icon, [=, this] {
            if (kontrola_pristupa(akcijaIspravi) && ask(question)) {
                rezultat = ishod;
                accept();
            }
        }).setFocusPolicy(Qt::NoFocus);
    }
};

} // namespace

bool potvrdiSlanjeEvidencije(Evidencija& record, const std::optional<Evidencija>& saSvimIznosima)
{
    SlanjeEvidencije window(record, saSvimIznosima);
    if (!window.exec())
        return false;
    record = window.chosen();
    return true;
}

IshodEvidencije PrikaziStatusEvidencije(const Evidencija& local, const Evidencija& naServisu)
{
    StatusEvidencije window(&local, naServisu);
    window.exec();
    return window.rezultat;
}

void PrikaziEvidencijuServisa(const Evidencija& naServisu)
{
    StatusEvidencije(nullptr, naServisu).exec();
}
