// The form for a business partner. A new one is filled from the central bank's register by his PIB.
#include "exchange_rates/forms/nbs_partner.h"
#include "fin/lookups/class_tracun.h"
#include "fin/lookups/izbor_fin.h"
#include "fin/lookups/nova_sifra.h"
#include "libs/look/look.h"
#include "libs/lookups/in_place.h"
#include "rob/lookups/izbor_rob.h"

namespace
{

std::vector<Option> lettersAToJ()
{
    return plainOptions({"A", "B", "C", "D", "E", "F", "G", "H", "I", "J"});
}

QString registeredName(const NBSKursor_Firme& firm)
{
    return firm.shortname.isEmpty() ? firm.name : firm.shortname;
}

/// Tells who clicks into it that the limit has been lowered below what it holds.
struct OverdueBox : Box {
    explicit OverdueBox(F110& partner)
        : Box(partner.minusdin)
        , partner(partner)
    {
    }
    void mouseReleaseEvent(QMouseEvent* event) override
    {
        Box::mouseReleaseEvent(event);
        if (partner.minusdin > partner.kredit)
            complain("Dozvoljena vrednost maksimalno do iznosa kredita");
    }
    const F110& partner;
};

class NoviPartner : public EditForm<F110>
{
public:
    NoviPartner()
    {
        page("Opsti podaci");
        showIdentity();
        showContacts();
        column();
        showAccountsAndVat();
        showMarks();
        page("Uslovi  nabavke i prodaje");
        showTerms();
        showLimits();
        page("Slobodni podaci");
        for (int number = 1; number <= 9; ++number)
            box(QString("%1.").arg(number), *row.field(QString("SKOL%1").arg(number)));
    }

private:
    void showIdentity()
    {
        box("Šifra :", row.sifra).digits().required().openIf([this] { return isNew(); });
        beside().box("PIB :", row.pib).required().check([this] { return !isNew() || askRegister(); });
        box("Naziv :", row.naziv1).required();
        box("", row.naziv2);
        display([this] { return QString(row.nazivapr); }, 50, "Skr.naziv iz APR-a:");
        box("Vlasnik:", row.vlasnik);
        box("Ptt/Mesto :", row.ptt).digits();
        beside().box("", row.mesto);
        box("Ulica i broj :", row.ulica);
        box("Drzava:", row.drzava, izbor::drzava).moze_bezsifre();
        choice("Teritorija :", row.area,
               {{"", "Srbija"},
                {"2", "Kosovo i Metohija"},
                {"3", "Republika srpska"},
                {"9", "Inostranstvo"},
                {"D", "Diplomatsko/konzularno predstavnistvo"},
                {"H", "Humanitarna organizacija"},
                {"I", "Interni kupac"}})
            .hint("Podatak bitan za automatsko kontiranje dokumenata i evidenciju PDV-a");
        box("Matični broj :", row.matbroj);
        beside().box("JMBG", row.jmbg);
        box("Šifra delatnosti :", row.sifradel);
        beside().box("Registar :", row.registar);
        legalForm = &choice("Organizacioni oblik firme", row.oo,
                            {{"01", "1.Pravno lice koje se ne finansira iz budzeta"},
                             {"02", "2.Pravno lice koje se finansira iz budzeta"},
                             {"03", "3.Strano predstavnistvo"},
                             {"04", "4.Preduzetnik"},
                             {"05", "5.Fizicko lice"}})
                         .needed();
        const auto isOfBudget = [this] { return row.oo == "02"; };
        box("JBKJS", row.jbkjs).digits().required().openIf(isOfBudget);
        beside().tick("Salji u CRF?", row.crf).openIf(isOfBudget).hint("Oznaka za predaju racuna u CRF");
    }

    void showContacts()
    {
        box("Telefon :", row.tel);
        beside().box("Fax :", row.fax);
        box("Tel. Centrala :", row.centrala);
        box("Email :", row.email);
        box("Web :", row.web);
    }

    void showAccountsAndVat()
    {
        class_tracun(*this, "&Tekuci racuni", own.zztr1).shownIf([this] { return isNew(); });
        class_tracun(*this, "", own.zztr2).shownIf([this] { return isNew(); });
        heading("Podaci o PDV-u");
        auto& number =
            box("Broj iz PEPDV :", row.pepdv).hint("Ukoliko unesete najmanje 1 znak firma je OBVEZNIK PDV-a");
        box("Datum  PDV-a :", row.datpdv);
        auto& pays = put("OBVEZNIK PDV-a:", new QLabel);
        const auto tell = [&pays](const QString& typed) {
            pays.setText(typed.trimmed().isEmpty() ? QString("<b style='color:%1'>NE</b>").arg(look::redRow.name())
                                                   : "<b>DA</b>");
        };
        connect(&number, &QLineEdit::textChanged, this, tell);
        tell({});
    }

    void showMarks()
    {
        box("&Eksterna šifra kupca:", row.sif_exter)
            .passedOver()
            .hint("Prikazuje se u izlaznim racunima. Popunjava se na zahtev Vaseg kupca.");
        tick("&Nepoželjan kupac?:", own.nepozeljan)
            .passedOver()
            .hint("Ukoliko je nepozeljan ne moze da mu se radi Otpremnica/Faktura")
            .then([this] { row.status = own.nepozeljan ? "D" : ""; });
        tick("&Ima obezbedjenje placanja?", row.obezb_pl).passedOver().hint("Napomena za obezbedjenje placanja");
        options(
            "Po&vezanost:", row.povez,
            {{1, "Nepovezana pravna lica"}, {2, "Maticna i zavisna pravn alica"}, {3, "Ostala povezana pravna lica"}})
            .passedOver();
        tick("&Poljoprivrednik?", own.seljak)
            .passedOver()
            .hint("Oznaka za polj.gazdinstvo - potrenbo za izradu prijemnice/kalkulacije cena robe.")
            .then([this] {
                row.seljak = own.seljak ? "D" : "N";
                if (!own.seljak)
                    row.bpg = row.grupapg = row.statuspg = "";
            });
        box("Broj gazdinstva:", row.bpg).shownIf(own.seljak);
        box("Grupa gazdinstva:", row.grupapg).shownIf(own.seljak);
        choice("Status:", row.statuspg, lettersAToJ()).shownIf(own.seljak);
    }

    void showTerms()
    {
        heading("Uslovi nabavke robe");
        box("Rabat dobavljaca :", row.konrabat).picture("99.99");
        heading("Uslovi prodaje robe i usluga");
        box("Rabat za kupca :", row.rabat).picture("99.99").hint("Podrazumevani rabat za kupca");
        box("Valuta placanja", row.val).hint("Podrazumevana valuta za kupca ( u danima)");
        remark("Dana");
        box("Cenovnik", row.sifcen, izbor::cenovnik).moze_bezsifre().hint("Izbor posebnog cenovnika za kupca");
        box("Prodavac :", row.prodavac, izbor::prodavac)
            .moze_bezsifre()
            .hint("Komercijalni podatak. Pripadnost nekom od Vasih prodavaca.");
        options("Kategorija", row.kategorija, lettersAToJ());
        box("Datum ugovora", row.datugovora);
        box("Nacin placanja", row.nacinplac).hint("Informativni podatak o nacinu placanja kupca.");
    }

    void showLimits()
    {
        const auto isNotNegative = [](double value) { return must(value >= 0, "Dozvoljena vrednost >= 0"); };
        heading("Ogranicenja za prodaju robe i usluga");
        box("Kreditni limit:", row.kredit)
            .picture("99,999,999.99")
            .hint("Dozvoljeni minus na kartici kupca")
            .check([=, this] { return isNotNegative(row.kredit); });
        remark("Dinara");
        put("Dozvoljeni dospeli minus", new OverdueBox(row))
            .picture("99,999,999.99")
            .hint("Dozvoljeni dospeli minus na kartici kupca")
            .check([=, this] {
                return isNotNegative(row.minusdin) &&
                       must(row.minusdin <= row.kredit, "Dozvoljeno maksimalno do iznosa kredit limita");
            });
        remark("Dinara");
        box("", row.minusdana)
            .hint("Dozvoljeni dani kasnjenja za dozvoljeni dospeli minus na kartici kupca")
            .check([=, this] { return isNotNegative(row.minusdana); });
        remark("Dana");
    }

    void init_user() override
    {
        own.seljak = row.seljak == "D";
        own.nepozeljan = !row.status.isEmpty() && QString(row.status).toUpper() != "N";
        if (!row.oo.isEmpty() && legalForm->findData(row.oo.value()) < 0) // of an import: it may stay
            legalForm->addItem(row.oo, row.oo.value());
    }

    bool askRegister()
    {
        if (!must(!row.pib.isEmpty(), "Morate uneti PIB"))
            return false;
        if (row.pib == askedPib) // what he has typed since holds
            return true;
        askedPib = row.pib;
        NBSKursor_Firme firm;
        if (!NBS_PronadjiPartnera(row.pib, firm) || registeredName(firm).isEmpty())
            return true;
        row.naziv1 = firm.shortname;
        row.nazivapr = registeredName(firm);
        if (firm.postalcode > 0 && firm.postalcode <= 99999)
            row.ptt = firm.postalcode;
        row.mesto = firm.city;
        row.ulica = firm.address;
        row.matbroj = firm.maticniBroj();
        row.email = firm.email;
        userrefresh();
        return true;
    }

    bool proveraunosa() override
    {
        if (!isNew())
            return true;
        if (!mustIn(row.pib, !row.pib.isEmpty(), "Unesite prvo PIB"))
            return false;
        if (row.pib == askedPib) // a second failure would look as if the partner had not been saved
            return true;
        if (NBSKursor_Firme firm; NBS_PronadjiPartnera(row.pib, firm) && !registeredName(firm).isEmpty())
            row.nazivapr = registeredName(firm);
        return true;
    }

    void stored(const Row& partner) override
    {
        Open<F110TR> accounts(values().data);
        for (const Text* typed : {&own.zztr1, &own.zztr2}) {
            if (typed->isEmpty())
                continue;
            accounts.leave();
            accounts.take(partner);
            accounts.tr = *typed;
            accounts.aktivan = true;
            accounts.append();
        }
    }

    struct : Row {
        YesNo seljak{this, "SELJAK"};
        YesNo nepozeljan{this, "NEPOZELJAN"};
        Text zztr1{this, "ZZTR1", 20};
        Text zztr2{this, "ZZTR2", 20};
    } own;
    Choice* legalForm;
    QString askedPib;
};

} // namespace

EDIT_FORM("novi_partner", NoviPartner);
PROCEDURE("novi_partner", [](auto&) { return addFromMenu(izbor::partner); });
