// The PDF payslips of one run: the user chooses among them and mails them.
#include "izlaz/forms/sme_da_izadje.h"
#include "izvestaji/obrazac_listic.h"
#include "izvestaji/registar_listica.h"
#include "izvestaji/slanje_listica.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/grid.h"
#include "libs/report/drukaj.h"
#include "libs/session/nalog.h"
#include "schema/maticni.h"

class ListiciZaMail : public ListForm<LD290>
{
public:
    explicit ListiciZaMail(const LD200& ofRun)
        : ListForm("Isplatni listici za e-Mail")
    {
        obracun.take(ofRun);
        findOwnAccount(account);
        worker.follow(table, worker.kad120, table.ok, table.sifra);
        only(values().zok, obracun.godina, obracun.mesec, obracun.brdok);

        above().display([this] { return mesec(); }, 11, "Mesec:");
        above().beside().display(obracun.datdok, "Datum:");
        column(table.izabrano, "Izbor");
        column("Posl.", [this] { return !table.status.isEmpty(); });
        column(table.sifra, "Sifra");
        column(worker.ime, "Ime");
        column(worker.prezime, "Prezime");
        column(worker.email, "e-mail");
        column(table.datum, "Datum").width(18);
        column("Opis", [this] { return QString(table.opis).simplified(); }).width(70);

        SpaceTipka = [this] { tekuci(); };
        button("Izbor &svih neposlatih", "sve", [this] { izaberi(IzborListica::neposlati); });
        button("Te&kuci", "ok", SpaceTipka);
        button("P&onisti izbor", "nista", [this] { izaberi(IzborListica::nijedan); });
        button("Izbor s&vih ( i poslatih )", "sve", [this] { izaberi(IzborListica::svi); });
        button("&Posalji na eMail ", "mail", [this] { posalji(); });
    }

    bool mayChange() override { return must(false, "Nije dozvoljeno!"); }

private:
    QString mesec() const
    {
        return QString("%1.%2/%3")
            .arg(QString(obracun.mesec))
            .arg(obracun.godina.toInt())
            .arg(obracun.brdok.toInt(), 2);
    }

    void tekuci()
    {
        if (table.isOn() && kontrola_pristupa(akcijaIspravi))
            underLock(table, [this] {
                table.izabrano = !table.izabrano;
                table.store();
            });
    }

    void izaberi(IzborListica which)
    {
        if (kontrola_pristupa(akcijaIspravi))
            attempt([&] { izaberiListice(values().data, obracun, which); });
    }

    void posalji()
    {
        if (!kontrola_pristupa(akcijaIspravi))
            return;
        Open<LD290> rows(values().data); // all of the run, whatever the user has filtered
        rows.setRange(values().zok, obracun.godina, obracun.mesec, obracun.brdok);
        const int all = rows.count();
        rows.setFilter([&] { return bool(rows.izabrano); });
        const int chosen = rows.count();
        const QString question = "Izabrali ste slanje na eMail %1\nod ukupno %2\nDA NASTAVIM?";
        if (!ask(question.arg(chosen, 10).arg(all, 10)) || chosen == 0)
            return;
        attempt([&] {
            Open<LD200> run(values().data);
            if (run.findSame(obracun) && !smeDaIzadje(windowTitle(), primedbe(values().data, run, {.obustave = true})))
                return;
            QStringList notices;
            const int sent = send(rows, chosen, notices);
            grid().reload();
            prvi();
            showNotices("Nisu poslati", notices);
            inform(QString("Uspesno poslato %1 od izabranih%2").arg(sent).arg(chosen));
        });
    }

    int send(LD290& rows, int chosen, QStringList& notices)
    {
        SlanjeListica slanje(values().data, smtpOf(account), QString(values().zimeok).trimmed());
        const Waiting waiting;
        int begun = 0, sent = 0;
        Open<LD200> run(values().data);
        run.findSame(obracun);
        Listici listici(values().data, run);
        for (auto& row : rows.rows()) {
            cekaj(QString("Slanje listica %1 od %2").arg(++begun).arg(chosen));
            const QString pdf = pdf_listica(row.ok, row.godina.toInt(), row.mesec, row.brdok.toInt(), row.sifra);
            sent += slanje.posalji(row, pdf, [&] {
                listici.izaberi({.sifra = row.sifra});
                return isPdfCurrent(pdf, layoutListica(values().izgledlistica.toInt()), listici.data());
            });
        }
        notices = slanje.notices;
        return sent;
    }

    LD200 obracun;
    Open<SYS160> account{values().data};
    Open<KAD120> worker{values().data};
};

FORM("ld291", ListiciZaMail, LD200);
