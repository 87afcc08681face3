// The form in which an article is entered or corrected. The boxes for articles open it, and write the row.
#include "fin/lookups/izbor_fin.h"
#include "fin/lookups/nova_sifra.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/provere.h"
#include "libs/lookups/codes.h"
#include "libs/lookups/in_place.h"
#include "rob/artikal.h"
#include "rob/jedinice_mere.h"
#include "rob/lookups/grupe_artikala.h"
#include "rob/lookups/izbor_artikla.h"
#include "rob/lookups/izbor_rob.h"

namespace
{

class NoviArtikal : public EditForm<ROB120>
{
public:
    enum Kind { roba, usluga }; ///< a service has no supplier, no packs and no place in a warehouse
    explicit NoviArtikal(Kind kind)
        : isGoods(kind == roba)
    {
        basics();
        terms();
        theRest();
    }

private:
    const bool isGoods;
    const INTSYS& firm = values().intsys;
    const bool hasGroups = firm.lizborgr == "D", hasSubgroups = hasGroups && !firm.lgr_only;
    ROB120 stored;    ///< as the form found it
    QString lastName; ///< the short name with which its box was last left
    struct : Row {
        YesNo stoprabat{this, "STOPRABAT"};
    } ticks;

    void init_user() override
    {
        stored.take(row);
        lastName = row.naziv2;
        ticks.stoprabat = QString(row.stoprabat).toUpper() == "D";
        row.status = QString(row.status).toUpper() == "E" ? "E" : "";
    }

    // --- the pages ---------------------------------------------------------------------------------------------

    void basics()
    {
        page("Osnovni podaci");
        box(hasSubgroups ? "Grpa/Podgrupa/Sifra"
            : hasGroups  ? "Grpa/Sifra"
                         : "Sifra",
            row.sifra)
            .digits()
            .openIf([this] { return isNew(); })
            .hint("Cela sifra, ili njen pocetak: program dodeljuje sledecu")
            .check([this] {
                return hasGroups ? izbor_grupe(row.sifra) && (!hasSubgroups || izbor_podgrupe(row.sifra))
                                 : isCodeFree();
            });
        box("Naziv:", row.naziv);
        box("Skraćeni naziv za fiskalnu kasu:", row.naziv2)
            .length(firm.fp_duznaz.toInt())
            .hint("Skraceni naziv za prikaz na FISKALNIM RACUNIMA")
            .check([this] { return takeShortName() && (lastName = row.naziv2, true); });
        unitBox(*this, "Jedinica mere:", row.jm);
        if (isGoods) {
            unitBox(beside(), "&Jedinična JM", row.jjm).passedOver();
            small("...", "Izbor jedinice mere", [this] { pickUnit(); });
            beside().box("&odnos prema JM", row.jjmkol).picture("9,999,999.9999").passedOver();
        }
        box("Poreska tarifa:", row.tarifa, izbor::tarifa);
        beside().display(row.zstopa), remark("(%)");
        box("&Cena (bez PDV) :", row.cena).picture("999,999.99").passedOver();
        beside().options("&Valuta", row.status, {{"", "din"}, {"E", "€"}}).passedOver().setSizePolicy({});
        barcodeBox(*this, "Barcode:", row.barcode, stored.barcode);
        if (isGoods)
            origin();
        box("Broj dana (valuta):", row.brdana);
        if (isGoods)
            marks();
    }

    void origin()
    {
        box("Kataloski broj  proizvodjaca:", row.katbr).hint("Oznaka proizvodjaca");
        box("&Dobavljac/Proizvodjac:", row.kom, izbor::partner)
            .moze_bezsifre()
            .passedOver()
            .hint("Povezivanje sa sifrom dobavljaca/proizvodjaca");
        small("Ukloni", "Bez dobavljaca", [this] { row.kom.clear(); });
        box("Pripada &grupi:", row.grupa, izbor::grupa_art)
            .moze_bezsifre()
            .passedOver()
            .hint("Pripadnost izabranoj grupi artikala");
        small("Ukloni", "Bez grupe", [this] { row.grupa.clear(); });
    }

    void marks()
    {
        markBox(*this, "Obelezi sopstvene proizvode sa P:", row.tip, "PU0123456789", "BLANK, P");
        box("&Akciza:", row.akciza).picture("999.99").passedOver();
        markBox(beside(), "(%) - ako je &procentualni", row.tipakc, "%", "BLANK , %").passedOver();
    }

    void terms()
    {
        page("Uslovi  nabavke i prodaje");
        if (isGoods) {
            box("Ogranicenje marze :", row.maxmarza).picture("999.99");
            box("&Rabat: (%)", row.rabat).picture("999.99").passedOver();
            heading("Kategorija kupca");
            for (const QChar category : QString("ABCDEFGHIJ")) {
                Field& rabat = category == 'A' ? row.rabat : *row.field(QString("RABAT") + category);
                box(QString("&") + category, rabat).picture("999.99").passedOver(), remark("(%)");
            }
            column();
        }
        tick("&Zabranjen rabat", ticks.stoprabat).passedOver();
        if (isGoods)
            tick("Dozvoljena prodaja &kad nema na stanju", row.mozeminart).passedOver();
        box("Rok nabavke :", row.roknabavke), remark("(Broj dana potrebnih za nabavku od dobavljaca)");
    }

    void theRest()
    {
        const QString quantity = "999,999.99";
        page("Ostali podaci");
        if (isGoods) {
            box("Transportno pakovanje :", row.pak).picture(quantity);
            barcodeBox(beside(), "Barcode :", row.barcodepak, stored.barcodepak);
            box("Komercijalno pakovanje :", row.dim).picture(quantity);
            barcodeBox(beside(), "Barcode :", row.barcodedim, stored.barcodedim);
            box("Neto tezina:", row.tezina).picture("999,999.9999"), remark("(kg/JM)");
            box("Zapremina :", row.zapremina).picture("99,999.999999"), remark("(m3/JM)");
            box("Bruto tezina  trans.pak.:", row.tezinatp).picture("999,999.9999"), remark("(kg/TP)");
            box("Minimalne zalihe:", row.signal_zal).picture(quantity);
            beside().box("(JM)   /", row.signaldana), remark("( DANA )");
            box("Maksimalne zalihe:", row.max_kol).picture(quantity);
            box("Normirani otpis (%):", row.otpis_norm).picture("99.99");
            box("Carinski tarifni broj", row.cartarbr);
            put("Lokacija u magacinu", new QLabel("Red  ")).setSizePolicy({});
            beside().box({}, row.red).capitals();
            beside().box("Stub", row.stub).capitals();
            beside().box("Sprat", row.sprat).capitals();
            tick("Unos &Serijskih brojeva (S/N)", row.ser_number).passedOver();
        } else {
            box("Minimalne zalihe:", row.signaldana), remark("( DANA )");
        }
        tick("&Upisi u vagu ?", row.za_vagu).passedOver();
        if (isGoods) {
            box("Kol. barkod proizvodjaca :", row.barcodekol).length(15).check([this] { return proveri_barkodkol(); });
            remark("(prvih 7 cifara od kolicinskog barkoda)");
        }
    }

    // --- the rules ---------------------------------------------------------------------------------------------

    static bool holds(bool condition, const QString& otherwise)
    {
        return condition || (refuse(otherwise, "Greska"), false);
    }
    static bool isFree(bool isTaken) { return must(!isTaken, vecPostoji); }

    /// Fewer digits are the beginning from which the code is made.
    bool isCodeFree() const
    {
        const QString code = row.sifra;
        return code.size() < row.sifra.width() || isFree(Open<ROB120>(values().data).find(values().zok, code));
    }

    QString withCode(const QString& name) const
    {
        return firm.fp_sifnaz && !name.startsWith(row.sifra) ? row.sifra + " " + name : name;
    }

    bool takeShortName()
    {
        const QString typed = QString(row.naziv2).trimmed();
        if (typed.isEmpty() && !isNew() && !lastName.isEmpty())
            return row.naziv2 = withCode(lastName), true;
        if (typed.isEmpty()) {
            const QString base = firm.fp_sifnaz ? row.sifra + " " + QString(row.naziv).trimmed() : QString(row.naziv);
            row.naziv2 = dodeli_naziv2(values().data, values().zok, base, firm.fp_duznaz.toInt());
            return !row.naziv2.isEmpty();
        }
        if (!holds(!firm.fp_sifnaz || !row.sifra.isEmpty(), "Morate prvo da unesete sifru artikla!"))
            return false;
        if (!isNew() && row.naziv2 == lastName)
            return true;
        row.naziv2 = withCode(typed);
        const bool isOwn = QString(row.naziv2).compare(QString(stored.naziv2).trimmed(), Qt::CaseInsensitive) == 0;
        return isOwn || isFree(isShortNameTaken(values().data, values().zok, row.naziv2));
    }

    static Box& unitBox(Boxes& place, const QString& label, Text& unit)
    {
        return place.box(label, unit).length(3).check([&unit] {
            attempt([&] { proveri_jm(values().data, values().zok, unit); });
            return true;
        });
    }

    void pickUnit()
    {
        Open<ROB160> units(values().data);
        units.setRange(values().zok);
        if (UzmiSifru("Izbor jedinice mere", units, {{units.jm, "JM"}, {units.naziv, "Naziv"}}, {.isSmall = true}))
            row.jjm = units.jm;
    }

    static Box& markBox(Boxes& place, const QString& label, Text& mark, const QString& allowed, const QString& advice)
    {
        return place.box(label, mark).capitals().check([&mark, allowed, advice] {
            return allowed.contains(QString(mark)) || (inform(advice, "Dozvoljene vrednosti"), false);
        });
    }

    static void barcodeBox(Boxes& place, const QString& label, Text& barcode, const Text& before)
    {
        place.box(label, barcode).zahtevaj_enter().check([&] { return proveri_barkod(barcode, before); });
    }

    /// One of another length is kept: it may be a maker's own.
    static bool proveri_barkod(const Text& barcode, const Text& before)
    {
        const QString typed = QString(barcode).trimmed();
        if (typed.isEmpty() || !holds(QList<qsizetype>{8, 12, 13}.contains(typed.size()),
                                      "Dozvoljena duzina barkoda je 8,12 ili 13 cifara"))
            return true;
        Open<ROB120> articles(values().data);
        return barcode == before || isFree(findByBarcode(articles, values().zok, typed));
    }

    bool isOfScale() const
    {
        const QString code = QString(row.barcodekol).trimmed();
        return code.isEmpty() || (holds(code.startsWith('2'), "Prva cifra kolicinskog barkoda mora da bude 2") &&
                                  holds(code.size() == 7, "Dozvoljena duzina kolicinskog barkoda je 7 cifara"));
    }

    bool proveri_barkodkol()
    {
        row.barcodekol = QString(row.barcodekol).left(7);
        if (row.barcodekol.isEmpty() || row.barcodekol == stored.barcodekol)
            return true;
        Open<ROB120> articles(values().data);
        articles.setOrder(articles.rob129);
        return isOfScale() && isFree(articles.find(values().zok, row.barcodekol));
    }

    bool proveraunosa() override
    {
        row.stoprabat = ticks.stoprabat ? "D" : "";
        Open<FAK170> tariffs(values().data);
        const bool isTariff = tariffs.find(values().zok, row.tarifa) && izbor::tarifa.codes(tariffs).isValid();
        return holds(!firm.fp_sifnaz || QString(row.naziv2).startsWith(row.sifra),
                     "Skraceni naziv artikla treba da pocinje sa sifrom artikla !") &&
               isOfScale() && mustIn(row.tarifa, isTariff, "Neispravna poreska tarifa!");
    }
};

const EditFormName goodsForm("novi_artikal", [] { return std::make_unique<NoviArtikal>(NoviArtikal::roba); });
const EditFormName serviceForm("novi_artikal_usluga",
                               [] { return std::make_unique<NoviArtikal>(NoviArtikal::usluga); });

} // namespace

PROCEDURE("novi_artikal", [](auto&) { return addFromMenu(izbor::artikal()); });
