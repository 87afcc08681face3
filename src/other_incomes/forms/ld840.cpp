// What each worker gets in one commuting run. The list of runs holds the run meanwhile, and adds it up afterwards.
#include "libs/dialogs/attempt.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "other_incomes/prevoz.h"
#include "platform/text/dates.h"
#include "schema/maticni.h"
#include "schema/putni_nalozi.h"

class EditStavkaPrevoza : public EditForm<LD840>
{
public:
    EditStavkaPrevoza(const LD830& run, const QHash<QString, PrevozDrugde>& drugde)
    {
        const auto isChange = [this] { return zahtev == ispravka; };
        const auto calculate = [this, &run, &drugde] { obracunajStavku(row, run, drugde.value(row.sifra)); };
        auto& radnik = put("Sifra  radnika", izbor::radnik.box(row.sifra)).from(radnik_);
        radnik.key().then([this, &run, &drugde, calculate] {
            radnik_.find(run.ok, row.sifra);
            init_radnik(routes_, row, run, radnik_, drugde.value(row.sifra));
            calculate();
        });
        display(radnik_.prezime, "Prezime");
        display(radnik_.ime, "Ime");
        box("Relacija za prevoz", row.sifrar, izbor::sifrar).moze_bezsifre().openIf(isChange).then([=, this, &run] {
            uzmiCenu(routes_, row, run);
            calculate();
        });
        figure("Cena  po danu", row.cena);
        box("Broj radnih dana", row.brdana)
            .openIf(isChange)
            .check([this, &run] { return row.brdana >= 0 && row.brdana <= run.brdana; },
                   QString("Od 0 do %1, koliko ima obracun").arg(run.brdana.toInt()))
            .then(calculate);
        box("Dokumentovani iznos", row.iznos).picture("9,999,999.99").then(calculate);
        figure("Ukupan iznos za prevoz", row.zaisplatu);
        figure("Poresko oslobodjenje", row.neoporeziv);
        figure("Porez (%)", run.procporez);
        figure("Oporezovani iznos", row.osnovica);
        figure("Iznos poreza", row.porez);
    }

private:
    Open<KAD120> radnik_{values().data};
    Open<TRA110> routes_{values().data};
};

class StavkePrevoza : public ListForm<LD840>
{
public:
    explicit StavkePrevoza(const LD830& run)
        : ListForm("Isplata troskova prevoza - stavke")
        , run_(run)
        , drugde_(prevozDrugde(values().data, run))
    {
        only(run.ok, run.ovp, run.godina, run.mesec, run.brdok);
        radnik.follow(table, radnik.kad120, table.ok, table.sifra);
        relacija.follow(table, relacija.tra110, table.ok, table.sifrar);
        above().heading(QString("Mesec: %1.%2 / %3    Datum: %4")
                            .arg(run.mesec)
                            .arg(run.godina.toInt())
                            .arg(run.brdok.toInt())
                            .arg(dateText(run.datdok)));
        addColumns();
        editedBy<EditStavkaPrevoza>(run_, drugde_);
        button("NEMA &dokumentovano", "nista", [this] { nothingDocumented(); });
    }

private:
    void addColumns()
    {
        const QString amount = "9,999,999.99";
        column(table.sifra, "Sifra");
        column(radnik.prezime, "Prezime");
        column(radnik.ime, "Ime");
        column(table.brdana, "Br.dana");
        column(table.zaisplatu, "Zaisplatu").picture(amount);
        column(table.iznos, "Dokumentovano").picture(amount);
        column(table.neoporeziv, "Neoporezivo").picture(amount);
        column(table.osnovica, "Osnovica por.").picture(amount);
        column(run_.procporez, "%Porez");
        column(table.porez, "Izn.poreza").picture(amount);
        column("Bruto", [this] { return table.osnovica + table.porez; }).picture(amount);
        column(table.sifrar, "Sif.rel");
        column(relacija.relacija, "Relacija");
    }

    bool mayChange() override { return must(!run_.status, "Nije dozvoljeno!"); }

    void repl_dat_user() override { obracunajStavku(row, run_, drugde_.value(row.sifra)); }

    void nothingDocumented()
    {
        if (!imaStavke(values().data, run_))
            return notice("Unesite prvo obracun!");
        if (run_.status)
            return notice("Ne moze, vec proknjizeno!");
        if (!kontrola_pristupa(akcijaIspravi) || !mustHaveOpenBook())
            return;
        attempt([this] { nemaDokumentovano(values().data, run_); });
        table.first();
    }

    const LD830& run_;
    const QHash<QString, PrevozDrugde> drugde_;
    Open<KAD120> radnik{values().data};
    Open<TRA110> relacija{values().data};
};

FORM("ld840", StavkePrevoza, LD830);
