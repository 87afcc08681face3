// One panel for each number by which the partner was sought, or one for both when they have led to the same firm.
#include "stanje_racuna.h"
#include "exchange_rates/nbs/sifarnici.h"
#include "exchange_rates/nbs/status_partnera.h"
#include "libs/controls/boxes.h"
#include "libs/forms/form.h"
#include "libs/grid/grid.h"
#include "libs/look/look.h"
#include "libs/session/settings.h"
#include "platform/os/programs.h"
#include "platform/text/dates.h"
#include <QHBoxLayout>
#include <QLayout>
#include <QPushButton>
#include <QVBoxLayout>

static QColor OdrediBoju(int status)
{
    static const QMap<int, QColor> colours{{0, Qt::black},           {1, Qt::darkRed},  {2, Qt::darkRed},
                                           {racunBlokiran, Qt::red}, {4, Qt::darkGray}, {8, Qt::darkGray}};
    return colours.value(status);
}

static QString DajStatusRacuna(const NBSKursor_TekRacuni& racun)
{
    if (racun.companyaccountblockadestatusid == nePodlezeBlokadi)
        return "Racun ne podleze blokadi";
    return NBS_SifarnikStatusaRacunaFirmi(racun.companyaccountstatusid.toInt());
}

class cFormTRacuni1 : public Form
{
public:
    explicit cFormTRacuni1(StatusPartnera& status)
        : Form("Trenutno stanje racuna kod NBS")
    {
        namesFirm = false;
        const bool isOne = status.isSameFirm();
        panel(isOne ? "PODACI IZ NBS" : "PODACI IZ NBS - PRETRAGA PO PIB-U", status.poPibu, isOne ? 10 : 4);
        if (!isOne)
            panel("PODACI IZ NBS - PRETRAGA PO MATICNOM BROJU", status.poMaticnomBroju, 4);
        foot();
        userrefresh();
    }

private:
    void panel(const QString& title, NalazNbs& nalaz, int lines)
    {
        auto* on = new QWidget;
        layout_->addWidget(on);
        Boxes boxes(*this, on);
        on->layout()->setContentsMargins({});
        boxes.heading(title);
        describe(boxes, nalaz.firma);
        list(nalaz.racuni, lines);
    }

    static void describe(Boxes& boxes, const NBSKursor_Firme& firma)
    {
        const auto show = [&](const QString& label, const QString& text, int length) -> Readout& {
            auto& shown = boxes.display([=] { return text; }, length, label);
            shown.setToolTip(text.toHtmlEscaped());
            QFont bold = shown.font();
            bold.setBold(true);
            shown.setFont(bold);
            return shown;
        };
        const auto digits = [](const Number& number) { return number == 0 ? "" : QString::number(qint64(number)); };
        const bool isThere = !firma.name.isEmpty() || firma.companystatusid != 0;
        show("Naziv :", firma.name, 55);
        show("Skr. naziv:", firma.shortname, 55);
        show("Adresa :", firma.address, 55);
        show("Grad :", firma.city, 30);
        boxes.beside();
        show("PTT :", digits(firma.postalcode), 6);
        show("Delatnost :", firma.activityname, 55);
        boxes.column().heading(" ");
        show("PIB:", digits(firma.taxidentificationnumber), 13);
        show("Mat. broj :", firma.maticniBroj(), 13);
        show("Dat. osnivanja :", dateText(firma.foundingdate), 13);
        show("Tip firme :", isThere ? NBS_SifarnikTipovaFirmi(firma.companytypeid.toInt()) : "", 22);
        auto& status = show("Status :", isThere ? NBS_SifarnikStatusaFirmi(firma.companystatusid.toInt()) : "", 22);
        if (firma.companystatusid != firmaAktivna)
            status.setStyleSheet("color: red");
    }

    void list(NBSKursor_TekRacuni& racuni, int lines)
    {
        auto* grid = new Grid(racuni);
        grid->column("Status TR", [&] { return DajStatusRacuna(racuni); });
        grid->column(racuni.account, "TR");
        grid->column(racuni.bankname, "Naziv banke");
        grid->column("Otvoren", [&] { return QString(racuni.initializationdate).left(10); }).centre();
        grid->column("Azuriran", [&] { return QString(racuni.updatedate).left(10); }).centre();
        grid->rowColour = [&] { return OdrediBoju(racuni.companyaccountstatusid.toInt()); };
        layout_->addWidget(grid, 1);
        grid->setFixedHeight(grid->rowHeight() * (2 * lines + 3) / 2);
        grid->reload();
        grid->first();
    }

    void foot()
    {
        auto* link = new QLabel("<b><a href='duznici'>Pretraživanje dužnika u prinudnoj naplati</a></b>");
        link->setTextInteractionFlags(Qt::LinksAccessibleByMouse | Qt::LinksAccessibleByKeyboard);
        connect(link, &QLabel::linkActivated, this, [] { hlink(setting("NBS_DUZNICI")); });
        auto* prekid = new QPushButton(look::icon("prekid"), "Prekid");
        prekid->setFocusPolicy(Qt::NoFocus);
        connect(prekid, &QPushButton::clicked, this, &Form::reject);
        key(Qt::Key_Escape, [this] { reject(); });

        auto* line = new QHBoxLayout;
        line->addWidget(link);
        line->addStretch();
        line->addWidget(prekid);
        layout_->addLayout(line);
    }

    QVBoxLayout* layout_ = new QVBoxLayout(this);
};

void prikaziStanjeRacuna(StatusPartnera& status)
{
    cFormTRacuni1(status).exec();
}
