// The card of a loan: on the screen for the row of a list, and as a report for which the user picks the loan.
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/form_report.h"
#include "libs/report/prikazreporta.h"
#include "obracuni/obustave.h"
#include "obustave/kartica_kredita.h"
#include "schema/maticni.h"
#include <QPushButton>

/// Whose loan a card is about, and how it stands.
struct GlavaKartice {
    explicit GlavaKartice(const KRE240& deduction)
    {
        loan.take(deduction);
        radnik.find(loan.ok, loan.sifra);
        kreditor.find(loan.ok, loan.vob, loan.kreditor);
    }

    report::Data over(Work<KARTICA_KR>& card)
    {
        Open<LD240> lines(values().data);
        return report::Data(card)
            .with("KRE240", loan)
            .with(radnik)
            .value("NAZIVKRED", nazivPoverioca(loan, kreditor))
            .value("zIsplaceno", isplate(lines, loan));
    }

    KRE240 loan;
    Open<KAD120> radnik{values().data};
    Open<KRE220> kreditor{values().data};
};

class KarticaKredita : public BrowseForm<Work<KARTICA_KR>>
{
public:
    explicit KarticaKredita(const KRE240& loan)
        : BrowseForm("Kartica KREDITA")
        , glava_(loan)
    {
        fillKarticaKredita(table, values().data, loan);
        onlyIf([this] { return table.iznos != 0; });

        above().display(glava_.loan.sifra, "Radnik");
        above().beside().display(glava_.radnik.prezime);
        above().display(glava_.loan.kreditor, "Kreditor");
        above().beside().display([this] { return nazivPoverioca(glava_.loan, glava_.kreditor); }, 25);
        above().column().display(glava_.loan.partija, "Partija");
        above().display(glava_.loan.tr, "TR");

        column(table.godina, "Godina");
        column(table.mesec, "Mesec");
        column(table.datdok, "Datum ispl");
        column(table.tr, "Tekuci racun");
        column(table.partija, "Partija");
        column(table.iznos, "Isplaceno").picture("9,999,999.99");

        const auto print = [this] { prikazreporta("kart_kredit", glava_.over(table)); };
        akcija("", print);
        button("Stampa kartice", "print", print)->setToolTip("Prikaz/Stampa obrasca");
    }

private:
    GlavaKartice glava_;
};

class StampaKarticeKredita : public FormReport
{
public:
    StampaKarticeKredita()
        : FormReport("Kartica kredita")
    {
        box("Radnik", chosen_.sifra, izbor::radnik).then([this] { chosen_.partija.clear(); });
        partija_ = &box("Partija", chosen_.partija, izbor::partija(chosen_.sifra));
    }

private:
    void ereport(const QString& kind) override
    {
        // Two banks may give a worker the same number, so the loan is the row that he picked.
        const KRE240& picked = *partija_->operator->();
        chosen_.ok = values().zok;
        chosen_.vob = "KRE";
        GlavaKartice glava(picked.isOn() ? picked : chosen_);
        Work<KARTICA_KR> card;
        fillKarticaKredita(card, values().data, glava.loan);
        card.setOrder([&] { return sortableBytes(card.godina) + card.mesec.bytes(); }, [] { return true; });
        drukaj(kind, "kart_kredit", glava.over(card));
    }

    KRE240 chosen_;
    LookupBox<KRE240>* partija_;
};

FORM("kre242", KarticaKredita, KRE240);
FORM("pl_kart_kre", StampaKarticeKredita);
