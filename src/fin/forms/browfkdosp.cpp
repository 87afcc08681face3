// The window of the card by due dates: its totals, and the ticks that say which rows count.
#include "browfkdosp.h"
#include "check_nbs.h"
#include "fin/dospece.h"
#include "fin/lookups/dugmad.h"
#include "fin_kartica.h"
#include "libs/controls/shown.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/report/prikazreporta.h"
#include "platform/text/pictures.h"
#include "schema/rob.h"
#include <QPushButton>

namespace
{

class KarticaDospeca : public BrowseForm<Work<DOSPECE>>
{
public:
    KarticaDospeca(const QString& sifra, const QString& konto, QDate naDan)
        : BrowseForm("FIN.KARTICA PO DOSPECU")
        , asked{values().zok, sifra.trimmed(), konto.trimmed(), naDan, values().intsys.lvaluta == "D"}
    {
        karticaPoDospecu(table, values().data, asked);
        partner.find(asked.ok, asked.sifra);
        account.find(asked.ok, asked.konto);
        showHead();
        showTicks();
        showTotals();
        showColumns();
        filtriraj();

        akcija("1) Stampanje", [this] { print(); });
        stavke("", [this] { openDocument(); });
        button("nbs", "web", [this] { check_nbs(partner.matbroj, partner.pib); })->setToolTip(hintOfNbs);
        if (!asked.sifra.isEmpty())
            button("call", "telefon", [this] { class_f110_call(asked.sifra); });
        button("Virman", "novo", [this] { pay(); })->setToolTip("Formiranje virmana");
    }

private:
    void showHead()
    {
        above().display([this] { return asked.sifra; }, 8, "Analitika :");
        above().beside().display(partner.naziv1);
        above().display([this] { return partner.ptt.isBlank() ? "" : partner.ptt.value().toString(); }, 8, "Mesto:");
        above().beside().display(partner.mesto);
        above().display([this] { return shown(asked.naDan); }, 10, "Datum:");
        above().beside().display(partner.tel, "Tel:");
        if (asked.konto.isEmpty())
            return;
        above().display([this] { return asked.konto; }, 8, "Konto :");
        above().beside().display([this] { return QString(account.naziv1); }, 50);
    }

    void showTicks()
    {
        bool excluded = false, receipts = false, sales = false;
        for (auto& row : table.rows()) {
            excluded |= row.van_zbirne;
            receipts |= row.isUnpostedReceipt();
            sales |= row.isUnpostedSale();
        }
        view.bezKalkulacija = asked.konto.startsWith('2');
        view.bezRacuna = asked.konto.startsWith('4');
        above().column();
        offer(excluded && asked.konto.isEmpty(), "&Prikaži isključena konta", view.iskljucena);
        offer(receipts, "Bez neproknjženih &kalkulacija", view.bezKalkulacija);
        offer(sales, "Bez neproknjženih &računa", view.bezRacuna);
        offer(!asked.rokPoRacunu, "Prikaz p&o celim računima", view.celiRacuni);
    }

    void offer(bool isOfUse, const QString& text, YesNo& field)
    {
        if (isOfUse)
            above().tick(text, field).passedOver().then([this] { run([this] { filtriraj(); }); });
    }

    void showTotals()
    {
        const std::pair<const char*, const DugujePotrazuje*> totals[] = {
            {"Ukupno", &state.ukupno}, {"Dospelo", &state.dospelo}, {"Nije Dospelo", &state.nijeDospelo}};
        for (const auto& [label, sum] : totals) {
            below().put(label, new QWidget).setFixedWidth(0);
            below().beside().figure("Duguje:", [sum] { return sum->duguje; }).picture(amountPicture);
            below().beside().figure("Potrazuje:", [sum] { return sum->potrazuje; }).picture(amountPicture);
            below().beside().figure("Saldo:", [sum] { return sum->saldo(); }).picture(amountPicture);
        }
        below()
            .column()
            .figure("Prosečni dani kasnjenja :", [this] { return state.prosecnoKasnjenje; })
            .picture("99,999.99");
    }

    void showColumns()
    {
        column(table.datnal, "Datum nal.");
        column("Broj naloga",
               [this] { return table.izrobe ? "" : table.vd + "/" + QString::number(table.nalog.toInt()); });
        column(table.konto, "Konto");
        column(table.datum, "Datum dok.");
        column(table.datdospeca, "Datum.dospeca");
        column(table.valuta, "VAL").blankZero();
        column(table.rj, "RJ");
        column(table.racun, "Opis knjizenja");
        amountColumns(grid(), table);
        column(table.danik, "DK").blankZero();
        column("NAPOMENA", [this] {
            return table.nap + (table.deo == 0 ? "" : "(deo:" + pictureOf(table.deo, slikaIznosa) + ")");
        });
        rowColour([this] { return table.danp == "D" ? look::redRow : QColor(); },
                  [this] { return QDate(table.datdospeca) > asked.naDan ? look::entry : QColor(); });
        sortiranje_grida_moze = false;
    }

    void filtriraj()
    {
        const auto here = table.rowNumber();
        const int pogled = view.celiRacuni ? poCelimRacunima : poRokovima;
        only(pogled);
        onlyIf([this] {
            return (view.iskljucena || !table.van_zbirne) && !(view.bezKalkulacija && table.isUnpostedReceipt()) &&
                   !(view.bezRacuna && table.isUnpostedSale());
        });
        state = stanjeNaDan(table, asked.naDan);
        if (!here || !table.go(here) || table.pogled != pogled || !table.filter()())
            table.first();
    }

    /// The totals follow the user's own filter too. Balances and marks stay those of the whole card.
    void userrefresh() override
    {
        if (std::exchange(isSumOfFiltered, isFiltered()) != isFiltered()) {
            const auto here = table.rowNumber();
            state = saberiNaDan(table, asked.naDan);
            if (here)
                table.go(here);
        }
        BrowseForm::userrefresh();
    }

    void openDocument()
    {
        if (table.vd == grupaPocetnogStanja)
            return warn("Izabrani racun se nalazi u knjigovodstvu za prethodnu godinu", "Info");
        ROB510 document;
        document.take(table);
        document.org = table.rj;
        openForm("browrobdok", document);
    }

    void pay()
    {
        if (must(table.potrazuje > 0, "MOZE SE PLATITI SAMO POTRAZNA STRANA KARTICE !"))
            form_virman(asked.sifra, table.otvoreno(), racunDobavljaca(values().data, table));
        else
            form_virman(asked.sifra);
    }

    void print()
    {
        if (!table.isOn())
            return;
        report::Data data(table);
        describeCard(data, partner, asked.konto, account.naziv1);
        data.value("zzDatum", asked.naDan).value("zzProsek", state.prosecnoKasnjenje);
        for (const auto& [ending, sum] :
             {std::pair("", state.dospelo), {"nd", state.nijeDospelo}, {"sve", state.ukupno}})
            data.value(QString("zzDuguje") + ending, sum.duguje)
                .value(QString("zzPotrazuje") + ending, sum.potrazuje)
                .value(QString("zzSaldo") + ending, isFiltered() ? QVariant("") : sum.saldo());
        prikazreporta("BROWFKDOSP", data);
    }

    const UpitDospeca asked;
    StanjeDospeca state;
    bool isSumOfFiltered = false;
    struct : Row {
        YesNo iskljucena{this, "ISKLJUCENA"};
        YesNo bezKalkulacija{this, "BEZKALK"};
        YesNo bezRacuna{this, "BEZRACUNA"};
        YesNo celiRacuni{this, "CELI"};
    } view;
    Open<F110> partner{values().data};
    Open<F100> account{values().data};
};

} // namespace

bool browfkdosp(const QString& sifra, const QString& konto, QDate naDan)
{
    KarticaDospeca card(sifra, konto, naDan);
    card.openedAs("browfkdosp");
    return card.exec();
}

PROCEDURE("browfkdosp",
          [](const Argument& sifra) { return browfkdosp(sifra.as<QString>(), {}, QDate::currentDate()); });
