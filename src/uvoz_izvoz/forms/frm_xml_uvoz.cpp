// A page for each area of the file, and on it a tab for each kind of documents.
#include "frm_xml_uvoz.h"
#include "jedinice_oblasti.h"
#include "libs/controls/boxes.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form.h"
#include "libs/look/look.h"
#include "tab_rows.h"
#include "uvoz_izvoz/konverzija.h"
#include "vp_tab.h"
#include <QHBoxLayout>
#include <QPushButton>
#include <QScreen>
#include <QTabBar>
#include <QVBoxLayout>

namespace
{

class StranaUvoza : public QWidget
{
public:
    StranaUvoza(Form& form, Uvoz& uvoz, TabelaDokumenata::Oblast oblast, YesNo& maticni, std::vector<pgVPTab*> tabs)
        : tabs_(std::move(tabs))
        , hasUnits_(oblast == TabelaDokumenata::roba)
        , boxes_(form, line_)
    {
        if (const QString label = labelOfUnits(oblast); !label.isEmpty()) {
            auto units = unitsOf(
                oblast, [&](const char* table) { return uvoz.skupovi.inFile(table); }, uvoz.ok_uvoz());
            std::erase_if(units,
                          [&](auto& unit) { return !uvoz.offersUnit(oblast, unit.value.toString().leftJustified(3)); });
            chosen_.unit = units.empty() ? QString() : units.front().value.toString();
            boxes_.choice(label, chosen_.unit, units).passedOver().then([this] { PromeniOrg(); });
            boxes_.beside();
        }
        boxes_.tick("Uvezi &maticne podatke", maticni)
            .passedOver()
            .openIf([&uvoz] { return uvoz.konvjjmkol == bezKonverzije; })
            .then([this, &uvoz, &maticni] {
                uvoz.par_uvezimaticne = maticni;
                tab().setFocus();
            });

        for (pgVPTab* each : tabs_)
            pgfVPs->add(each->title(), each);
        pgfVPs->activated = [this] { tab().activate(); };
        auto* layout = new QVBoxLayout(this);
        layout->addWidget(line_);
        layout->addWidget(pgfVPs, 1);
    }

    pgVPTab& tab() { return *tabs_[pgfVPs->current()]; }

    void PromeniOrg()
    {
        for (int i = 0; pgVPTab * each : tabs_) {
            const bool rj_ima_vp = each->restrict(chosen_.unit);
            pgfVPs->setTabEnabled(i++, rj_ima_vp || !hasUnits_);
        }
        tab().activate();
    }

    TabRows* const pgfVPs = new TabRows;

private:
    const std::vector<pgVPTab*> tabs_;
    const bool hasUnits_;
    QWidget* const line_ = new QWidget;
    Boxes boxes_;
    struct : Row {
        Text unit{this, "UNIT", 3};
    } chosen_;
};

class IzborZaUvoz : public Form
{
public:
    IzborZaUvoz(Uvoz& uvoz, const QString& path, bool luvozsve)
        : Form("Sadrzaj XML fajla : " + path.toUpper())
    {
        setObjectName("frmXMLUvoz");
        setWindowFlag(Qt::WindowCloseButtonHint);
        options_.maticni = uvoz.par_uvezimaticne;
        addPages(uvoz, luvozsve);
        auto* layout = new QVBoxLayout(this);
        layout->addWidget(pgfUvoz, 1);
        layout->addLayout(buttons(luvozsve));

        key(Qt::Key_Plus, [this] { page().tab().markAll(true); });
        key(Qt::Key_Minus, [this] { page().tab().markAll(false); });
        key(Qt::Key_Insert, [this] { page().tab().importRow(); });
        key(Qt::Key_Tab, [this] { page().pgfVPs->turn(1); });
        key(Qt::SHIFT | Qt::Key_Backtab, [this] { page().pgfVPs->turn(-1); });
        key(Qt::CTRL | Qt::Key_Tab, [this] { turn(1); });
        key(Qt::CTRL | Qt::SHIFT | Qt::Key_Backtab, [this] { turn(-1); });
    }

    bool isEmpty() const { return pgfUvoz->count() == 0; }

    int exec() override
    {
        setGeometry(screen()->availableGeometry());
        setWindowState(Qt::WindowMaximized);
        userrefresh();
        page().PromeniOrg();
        connect(pgfUvoz, &QTabWidget::currentChanged, this, [this] { page().PromeniOrg(); });
        const int result = Form::exec();
        pgfUvoz->disconnect(this);
        return result;
    }

private:
    StranaUvoza& page() { return *static_cast<StranaUvoza*>(pgfUvoz->currentWidget()); }
    void turn(int step)
    {
        pgfUvoz->setCurrentIndex((pgfUvoz->currentIndex() + step + pgfUvoz->count()) % pgfUvoz->count());
    }

    void addPages(Uvoz& uvoz, bool luvozsve)
    {
        const QStringList titles{"ROBA", "FINANSIJSKI NALOZI", "AVANSNI RACUNI", "TROSKOVI"};
        std::map<TabelaDokumenata::Oblast, std::vector<pgVPTab*>> tabs;
        for (const auto& documents : tabeleDokumenata())
            for (const int vp : uvoz.offeredKinds(documents))
                tabs[documents.oblast].push_back(new pgVPTab(*this, uvoz, documents, vp, luvozsve));
        for (const auto& [oblast, its] : tabs)
            pgfUvoz->addTab(new StranaUvoza(*this, uvoz, oblast, options_.maticni, its), titles[oblast]);
        pgfUvoz->setFocusPolicy(Qt::NoFocus);
        pgfUvoz->tabBar()->setFocusPolicy(Qt::NoFocus);
    }

    QLayout* buttons(bool luvozsve)
    {
        auto* line = new QHBoxLayout;
        const auto button = [&](const QString& text, const QString& icon, std::function<void()> action) {
            auto* made = new QPushButton(look::icon(icon), text);
            made->setFocusPolicy(Qt::NoFocus);
            connect(made, &QPushButton::clicked, this, std::move(action));
            line->addWidget(made);
        };
        button("&Uvezi izabrane", "razmena", [this] { page().tab().importMarked(); });
        auto* keys = new QLabel(QString(luvozsve ? "" : "Space: izbor     Ins: uvoz reda     ") +
                                "+ / -: sve / nista     Tab: sledeca vrsta     Ctrl+Tab: sledeca strana");
        keys->setForegroundRole(QPalette::PlaceholderText);
        keys->setAlignment(Qt::AlignCenter);
        line->addWidget(keys, 1);
        line->addWidget(LabelName);
        button("Prekid", "prekid", [this] { reject(); });
        return line;
    }

    QTabWidget* const pgfUvoz = new QTabWidget(this);
    struct : Row {
        YesNo maticni{this, "MATICNI"};
    } options_;
};

} // namespace

bool frmXMLUvoz(Uvoz& uvoz, const QString& par_fname, bool par_uvozsve)
{
    IzborZaUvoz form(uvoz, par_fname, par_uvozsve);
    if (form.isEmpty()) {
        QString text = "Ne postoje podaci za uvoz !!!";
        if (uvoz.par_ista_firma == Uvoz::drugaFirma)
            text += "\n\nFajl je izvezla firma sa drugim PIB-om ili maticnim brojem.\n"
                    "Njeni racuni se uvoze samo kao prijemnice (Nabavka).";
        else if (uvoz.OdradjenKompletanUvoz())
            text += "\n\nFajl ima dokumenta, ali ne za ono sto je izabrano na spisku.\n"
                    "Izaberite drugi period, jedinicu ili vrstu, pa ponovite uvoz.";
        inform(text, "Informacija");
        return false;
    }
    form.exec();
    return true;
}
