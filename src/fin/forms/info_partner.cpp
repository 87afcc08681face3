// All that the firm knows of one partner, on five pages. It is opened with his code.
#include "check_nbs.h"
#include "fin/partner.h"
#include "fin/promet_partnera.h"
#include "fin_kartica.h"
#include "grafikon.h"
#include "libs/forms/form_name.h"
#include "libs/grid/grid.h"
#include "libs/look/look.h"
#include "libs/report/drukaj.h"
#include "libs/report/prikazreporta.h"
#include "libs/session/pristup.h"
#include "pozivi.h"
#include <QHBoxLayout>
#include <QPushButton>
#include <QScreen>
#include <QTabWidget>
#include <QVBoxLayout>

namespace
{

const QString celiDinari = "999,999,999,999";

class InfoPartner : public Form
{
public:
    explicit InfoPartner(const QString& code)
        : Form("INFO Poslovni partner")
        , sifra(code.trimmed())
        , promet(values().data, values().zok, sifra)
    {
        partner.find(values().zok, sifra);
        seller.find(values().zok, partner.prodavac);
        area = new QVBoxLayout(this);
        showHead();
        area->addWidget(pages, 1);
        showFoot();
        showCard();
        showSales();
        showPurchases();
        showCallLog();
        showContacts();

        for (Grid* grid : grids)
            grid->reload();
        userrefresh();
        pages->tabBar()->setFocusPolicy(Qt::NoFocus);
        connect(pages, &QTabWidget::currentChanged, this, [this] { focusPage(); });
        focusPage();
        setGeometry(screen()->availableGeometry());
        setWindowState(Qt::WindowMaximized);
    }

private:
    // --- what it is made of: each part goes below the one before ---------------------------------------------------
    void page(const QString& caption)
    {
        auto* page = new QWidget;
        area = new QVBoxLayout(page);
        pages->addTab(page, look::withLetter(caption));
    }

    Boxes& panel()
    {
        auto* panel = new QWidget;
        area->addWidget(panel);
        return panels.emplace_back(*this, panel);
    }

    Grid& list(AnyTable& rows)
    {
        area->addWidget(grids.emplace_back(new Grid(rows)), 1);
        return *grids.back();
    }

    void focusPage()
    {
        QWidget* page = pages->currentWidget();
        const auto first =
            std::ranges::find_if(grids, [=](auto* grid) { return page->isAncestorOf(grid) && !grid->isHidden(); });
        (first != grids.end() ? *first : page->isAncestorOf(salesView) ? salesView : page)->setFocus();
    }

    void showHead()
    {
        Boxes& head = panel();
        head.display([this] { return sifra; }, 7, "Šifra :");
        head.beside().display(
            [kind = opisTipaKomitenta(tipkomitenta(values().data, values().zok, sifra))] { return kind; }, 50);
        head.display(partner.naziv1, "Naziv :");
        head.display(partner.naziv2);
        head.display([this] { return partner.ptt.isBlank() ? "" : partner.ptt.value().toString(); }, 7, "Mesto");
        head.beside().display(partner.mesto);
        head.display(partner.ulica, "Adresa");
        head.column().display(partner.pib, "PIB");
        head.display(partner.matbroj, "Mat.broj");
        head.small("n&bs", hintOfNbs, [this] { check_nbs(partner.matbroj, partner.pib); });
        head.display(partner.pepdv, "PDV");
        head.display(partner.sifradel, "Šif.del");
        head.column().display(partner.tel, "Tel");
        head.display(partner.centrala, "Centrala");
        head.display(partner.fax, "Fax");
        head.display(partner.prodavac, "Prod.:");
        head.beside().display([this] { return QString(seller.naziv); }, 20);
    }

    void showFoot()
    {
        auto* close = new QPushButton(look::icon("prekid"), "Prekid");
        close->setFocusPolicy(Qt::NoFocus);
        connect(close, &QPushButton::clicked, this, &Form::reject);
        key(Qt::Key_Escape, [this] { reject(); });
        auto* foot = new QHBoxLayout;
        foot->addWidget(LabelName, 1);
        foot->addWidget(close);
        area->addLayout(foot);
    }

    // --- the pages -------------------------------------------------------------------------------------------------
    void showCard()
    {
        page("Finansijska kartica");
        FINKARTICA& card = promet.karta;
        Grid& grid = list(card);
        grid.column(card.vd, "Grupa");
        grid.column(card.nalog, "Nalog");
        grid.column(card.datnal, "Dat.Nal");
        grid.column(card.datum, "Dat.Promene");
        grid.column("Dat.Val.", [&card] { return card.dospece(); });
        grid.column(card.rj, "RJ");
        grid.column(card.racun, "Opis Dok.");
        grid.column(card.konto, "Konto");
        amountColumns(grid, card);
        card.setFilter([&, this] { return card.konto.startsWith(QString(view.konto)); });
        zbir = saldiraj(card);

        std::vector<Option> accounts{{"", "Sva konta"}};
        for (const QString& konto : promet.konta)
            accounts.push_back({konto, konto});
        Boxes& below = panel();
        below.choice("Konto :", view.konto, accounts).then([&, this] {
            zbir = saldiraj(card);
            grid.reload();
        });
        below.column().figure("UKUPNO :", [this] { return zbir.dinari.duguje; }).picture(amountPicture).hint("Duguje");
        below.beside().figure("", [this] { return zbir.dinari.potrazuje; }).picture(amountPicture).hint("Potrazuje");
        below.beside().figure("", [this] { return zbir.dinari.saldo(); }).picture(amountPicture).hint("Saldo");
    }

    void showSales()
    {
        page("Prodaja");
        GRAF& months = promet.graf;
        auto* chart = new Grafikon(
            "PRODAJA PO MESECIMA", months, months.mesec,
            {{&months.roba, "Roba"}, {&months.rc, "RC"}, {&months.uplate, "Uplate"}, {&months.isplate, "Isplate"}}, 5);
        area->addWidget(chart, 1);
        Grid& documents = listOfSales();
        documents.hide();

        Boxes& below = panel();
        salesView =
            &below.options("Prikazi", view.racuni, {{false, "Grafikon"}, {true, "Racuni"}}).then([=, &documents, this] {
                chart->setVisible(!view.racuni);
                documents.setVisible(view.racuni);
            });
        below.small("&Stampa", {}, [=, this] { drukaj("EKRAN", "graf002", printed(promet.graf, *chart)); });
        below.column().figure("Vrednost robe", [this] { return promet.roba; }).picture(celiDinari);
        below.column().figure("Dati rabat", [this] { return promet.rabat; }).picture(celiDinari);
        below.figure("% rabata", [this] { return promet.procenatRobe(promet.rabat); }).picture("99,999.99");
        below.column().figure("Ostvarena RC", [this] { return promet.rc; }).picture(celiDinari);
        below.figure("% RC", [this] { return promet.procenatRobe(promet.rc); }).picture("99,999.99");
    }

    Grid& listOfSales()
    {
        PRODAJA& sale = promet.prodaja;
        Grid& grid = list(sale);
        grid.column(sale.brdok, "Broj");
        grid.column(sale.datdok, "Datum otp.");
        grid.column("Fin.nalog",
                    [&sale] { return sale.vd.isEmpty() ? "" : sale.vd + "/" + QString(sale.osdok).trimmed(); });
        grid.column(sale.rc, "RC").picture(celiDinari);
        grid.column(sale.svega, "Svega").picture(celiDinari);
        grid.column(sale.iznos, "Iznos").picture(celiDinari);
        grid.column(sale.rabat, "Rabat").picture(celiDinari).blankZero();
        grid.column(sale.porez, "PDV").picture(celiDinari);
        return grid;
    }

    void showPurchases()
    {
        page("Nabavka");
        GRAF2& months = promet.graf2;
        auto* chart = new Grafikon(
            "NABAVKA PO MESECIMA", months, months.mesec,
            {{&months.racuni, "Nabavka za mesec"}, {&months.uplate, "Uplate za mesec"}, {&months.saldo, "Saldo"}});
        area->addWidget(chart, 1);
        Boxes& below = panel();
        below.figure("Vrednost nabavke (sa PDV)", [this] { return promet.nabavka; }).picture(celiDinari);
        below.figure("Ukupno placeno", [this] { return promet.placeno; }).picture(celiDinari);
        below.column().figure("Pocetni saldo", [this] { return promet.pocetniSaldo; }).picture(celiDinari);
        below.figure("Ukupni saldo", [this] { return promet.ukupniSaldo; }).picture(celiDinari);
        below.small("&Stampa", {}, [=, this] { prikazreporta("graf001", printed(promet.graf2, *chart)); });
    }

    report::Data printed(AnyTable& months, const Grafikon& chart)
    {
        report::Data data(months);
        describeCard(data, partner, {}, {});
        return data.value("oGrafikon", chart.picture());
    }

    void showCallLog()
    {
        page("Call");
        showCalls(calls, sifra, true);
        Grid& grid = list(calls);
        callColumns(grid, calls, "Obećanje");
        grid.rowChanged = [this] { userrefresh(); };
        Boxes& below = panel();
        auto& note = below.note("", calls.napomena, 3);
        note.setReadOnly(true);
        note.setFocusPolicy(Qt::NoFocus);
        below.column().tick("P&rikaži pozive ostalih korisnika", view.ostali).then([&, this] { rereadCalls(grid); });
        below.put("", new QWidget).setFixedWidth(0);
        below.small("&Izmena", {}, [&, this] {
            if (calls.isOn() && kontrola_pristupa(akcijaIspravi))
                correctCall(calls);
            rereadCalls(grid);
        });
        below.small("N&ovi", {}, [&, this] {
            if (!openForm("edit_f110call", sifra))
                return;
            rereadCalls(grid);
            grid.first();
        });
    }

    void rereadCalls(Grid& grid)
    {
        const auto here = calls.rowNumber();
        showCalls(calls, sifra, !view.ostali);
        for (calls.first(); calls.isOn() && calls.rowNumber() != here;)
            calls.next();
        if (!calls.isOn())
            calls.first();
        grid.reload();
        grid.setFocus();
    }

    void showContacts()
    {
        page("Kontakti, TR i Prod.");
        const auto show = [this](const QString& caption, AnyTable& rows, std::vector<Column> columns) {
            rows.setRange(values().zok, sifra);
            area->addWidget(new QLabel(caption));
            Grid& grid = list(rows);
            for (Column& column : columns)
                grid.column(std::move(column));
        };
        show("Kontakti :", persons,
             {{persons.ime, "Ime"},
              {persons.prezime, "Prezime"},
              {persons.nickname, "Nadimak"},
              {persons.odelenje, "Odeljenje"},
              {persons.jobtitle, "Pozicija"},
              {persons.teloff, "Sluzbeni tel"},
              {persons.moboff, "Sluzbeni mob"}});
        auto* halves = new QHBoxLayout;
        area->addLayout(halves, 1);
        accounts.setFilter([this] { return bool(accounts.aktivan); });
        halves->addLayout(area = new QVBoxLayout);
        show("Tekući računi :", accounts, {{accounts.tr, "Tekuci racun"}, {accounts.banka, "BANKA"}});
        halves->addLayout(area = new QVBoxLayout);
        show("Prodavnice :", shops, {{shops.sifprod, "Sifra"}, {shops.nazprod, "Naziv"}, {shops.mesprod, "Mesto"}});
    }

    const QString sifra;
    PrometPartnera promet;
    ZbirKartice zbir;
    struct : Row {
        Text konto{this, "KONTO", 8};
        YesNo racuni{this, "RACUNI"};
        YesNo ostali{this, "OSTALI"};
    } view;
    Open<F110> partner{values().data};
    Open<ROB140> seller{values().data};
    Open<F110CALL> calls{values().data};
    Open<F110KO> persons{values().data};
    Open<F110TR> accounts{values().data};
    Open<PROD> shops{values().data};

    QTabWidget* pages = new QTabWidget;
    QVBoxLayout* area;
    QWidget* salesView;
    std::deque<Boxes> panels;
    std::vector<Grid*> grids;
};

} // namespace

FORM("info_partner", InfoPartner, QString);
