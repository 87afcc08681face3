// The window shows what the rules do, and decides only which of them comes next.
#include "glavna.h"
#include "installation/program_use.h"
#include "libs/dialogs/door.h"
#include "libs/look/busy.h"
#include "libs/look/look.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "update/acquisition.h"
#include "update/folders.h"
#include "update/steps.h"
#include "update/version.h"
#include "update/way_back.h"
#include "update/zameni.h"
#include <QCheckBox>
#include <QDateTime>
#include <QDialog>
#include <QDir>
#include <QFileInfo>
#include <QFontMetrics>
#include <QGroupBox>
#include <QHBoxLayout>
#include <QLabel>
#include <QProgressBar>
#include <QPushButton>
#include <QRadioButton>
#include <QTimer>
#include <QVBoxLayout>

namespace updater
{
namespace
{

enum Source { internet = 1, lokalno };
enum Restart { no, yes, byItself };

struct Arguments {
    explicit Arguments(const QStringList& given)
        : exe_fajl(given.value(0))
        , update_fajl(given.value(1).isEmpty() ? QFileInfo(exe_fajl).completeBaseName() : given[1])
        , zamena(given.value(2).toInt() == 1)
        , zabrani_local(given.value(3).toInt() == 1)
        , tip_azuriranja(given.value(4, "1").toInt())
        , pokreni(given.value(5).toInt())
        , dopuna(given.value(6).toInt() == 1)
    {
    }

    QStringList resumed() const
    {
        const auto text = [](int number) { return QString::number(number); };
        return {exe_fajl, update_fajl, "1", text(zabrani_local), text(tip_azuriranja), text(pokreni), text(dopuna)};
    }

    QString exe_fajl, update_fajl;
    bool zamena, zabrani_local;
    int tip_azuriranja, pokreni;
    bool dopuna; ///< see Job::completesData
};

const QString nedostupno = "nedostupno";
const QColor alarming{0xB3, 0x26, 0x1E};

class Glavna : public QDialog, private Display
{
public:
    explicit Glavna(const Arguments& arguments)
        : QDialog(nullptr, Qt::Dialog | Qt::CustomizeWindowHint | Qt::WindowTitleHint | Qt::WindowStaysOnTopHint)
        , asked(arguments)
        , job{QDir::currentPath() + '/', asked.exe_fajl, asked.update_fajl, *this, asked.dopuna}
    {
        setObjectName("glavna");
        setModal(true); // its messages then belong to it, and are not hidden behind it
        setWindowTitle("Ažuriranje aplikacije (v" + Version::ofThisUpdater().text() + ')');
        layOut();
        cmdAzuriraj->setDefault(true);
        chkPokreni->hide();
        chkPokreni->setChecked(asked.pokreni == yes || asked.pokreni == byItself);
        chkPokreni->setEnabled(asked.pokreni != byItself);
        optLokalno->setEnabled(!asked.zabrani_local);
        (asked.tip_azuriranja == lokalno && !asked.zabrani_local ? optLokalno : optInternet)->setChecked(true);

        connect(cmdAzuriraj, &QPushButton::clicked, this, &Glavna::preuzmi_klik);
        connect(cmdPrekid, &QPushButton::clicked, this, &Glavna::leave);
        connect(optInternet, &QRadioButton::toggled, this, &Glavna::sourceChanged);
        connect(chkPokreni, &QCheckBox::toggled, this, [this](bool isTicked) { asked.pokreni = isTicked; });
    }

    /// False when the window is not to be shown.
    bool init()
    {
        job.pisilog("Deklaracija API funkcija.");
        const Version installed = Version::ofProgram(job.program());
        if (!installed.isKnown()) {
            say("Fatalna greška !");
            return false;
        }
        lblTrenVer->setText(installed.text());
        return asked.zamena ? resume() : begin();
    }

    void takeBack()
    {
        job.pisilog("Prethodno azuriranje je prekinuto.");
        Container1->setEnabled(false);
        cmdPrekid->setEnabled(false);
        show();
        if (takeBackUnfinished(job) == Outcome::takenBack)
            inform("Prethodno azuriranje je prekinuto.\nVraceni su stara verzija programa i njeni podaci.",
                   "Informacija");
        else
            stop(statusOf(Outcome::stuck));
    }

private:
    bool begin()
    {
        job.pisilog("**** POCETAK UPDATE PROCEDURE ****", Job::anew);
        job.pisilog("Datum i vreme : " + QDateTime::currentDateTime().toString("dd.MM.yyyy hh:mm:ss"));
        job.pisilog("Pocetni direktorijum : " + job.start_dir);
        job.pisilog("Ciscenje direktorijuma : " + job.update_dir());
        if (files::isFolder(job.update_dir()))
            obrisi_dir(job, job.update_dir());
        pripremi_dir(job, job.update_dir());
        source.emplace(job, Origin::ofInstallation(job));

        if (askServer()) {
            paintNewVersion(alarming);
            if (asked.zabrani_local)
                startByItself(&Glavna::preuzmi_klik);
        } else if (asked.zabrani_local) {
            inform("Ne postoji nova verzija na internetu ?", "Informacija");
            return false;
        } else {
            optLokalno->setChecked(true);
            optInternet->setEnabled(false);
        }
        sourceChanged();
        return true;
    }

    bool askServer()
    {
        const Busy busy;
        return source->daj_inet_verziju();
    }

    bool resume()
    {
        source.emplace(job, Origin::ofInstallation(job));
        if (!source->takeOver()) {
            stop("Desila se greska pri auriranju... ", "Informacija");
            return false;
        }
        showStep(down, succeeded);
        showProgress(100);
        startByItself(&Glavna::install);
        return true;
    }

    void startByItself(void (Glavna::*work)())
    {
        Container1->setEnabled(false);
        QTimer::singleShot(500, this, work);
    }

    void sourceChanged()
    {
        asked.tip_azuriranja = optInternet->isChecked() ? internet : lokalno;
        if (optInternet->isChecked())
            showNewVersion(Version::ofPackage(source->ime_inet_fajla, job.update_fajl));
        else
            lblNovaVer->setText(nedostupno);
    }

    void preuzmi_klik()
    {
        const auto choose = [] { return fileToOpen("Izbor datoteke", "Datoteke za ažuriranje (*.upd *.UPD)"); };
        for (QLabel* picture : pictures)
            picture->clear();
        if (!(optInternet->isChecked() ? download() : source->izbor_fajla(choose)))
            return;
        if (proveri_update_exe(job))
            makeWayForNewUpdater();
        else
            install();
    }

    bool download()
    {
        setFocus(); // or it would go to Prekid, which a second ENTER presses
        Container1->setEnabled(false);
        skidam = true;
        const bool isThere = source->download([this](qint64 done, qint64 total) {
            if (total > 0)
                showProgress(int(done * 100 / total));
            QCoreApplication::processEvents(); // the network lets no click through by itself
        });
        skidam = false;
        if (!isThere)
            alarm("NEUSPELO PREUZIMANJE - Kliknite \"Prekid\" za nastavak");
        return isThere;
    }

    void makeWayForNewUpdater()
    try {
        source->handOver();
        zameni_update_exe(job, asked.resumed());
        accept();
    } catch (const ErrorForUser& error) {
        job.logError(error);
        stop(error.message() + "\nPrekidam ažuriranje.");
        alarm("Ažuriranje nije moguće !.");
    }

    void install()
    {
        cmdPrekid->setEnabled(false);
        lblStatus->setStyleSheet({});
        const Outcome outcome = update_app(job);
        cmdPrekid->setEnabled(true);
        cmdPrekid->setDefault(true);
        cmdPrekid->setFocus();
        if (outcome == Outcome::installed) {
            cmdPrekid->setText("OK");
            cmdPrekid->setIcon(look::icon("ok"));
            chkPokreni->show();
        } else {
            alarm(statusOf(outcome));
        }
        if (outcome == Outcome::stuck)
            stop(statusOf(outcome)); // the window may close before anybody has read it
        if (asked.pokreni == byItself)
            leave();
    }

    void leave()
    {
        if (chkPokreni->isChecked() && files::isFile(job.program()))
            startProgram(job.program(), {}, job.start_dir);
        if (skidam)
            std::_Exit(0);
        accept();
    }

    void reject() override { cmdPrekid->click(); }

    // --- what it shows -----------------------------------------------------------------------------------------------

    void layOut()
    {
        const int line = fontMetrics().height();
        auto* all = new QVBoxLayout(this);
        all->setContentsMargins(line, line, line, line);
        all->setSpacing(line * 2 / 3);
        const auto row = [](std::initializer_list<QWidget*> widgets, int stretched) {
            auto* row = new QHBoxLayout;
            for (QWidget* widget : widgets)
                row->addWidget(widget, row->count() == stretched);
            return row;
        };
        all->addLayout(row({new QLabel("Trenutna verzija:"), lblTrenVer, new QLabel("Nova verzija:"), lblNovaVer}, 1));
        lblTrenVer->setStyleSheet("font-weight: bold");
        paintNewVersion(Qt::black);
        Container1->setLayout(row({optInternet, optLokalno, cmdAzuriraj}, 1));
        all->addWidget(Container1);
        pgbSkinuto->setTextVisible(false);
        pgbSkinuto->setValue(0);
        lblPrcDown->setFixedWidth(look::widthOf(3, this));
        lblPrcDown->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
        all->addLayout(row({pgbSkinuto, lblPrcDown}, 0));
        for (const char* step : {"1. Preuzimanje nove verzije ", "2. Ažuriranje izvršne datoteke",
                                 "3. Arhiviranje podataka", "4. Kopiranje novih datoteka", "5. Servis pre ažuriranja",
                                 "6. Ažuriranje baze podataka", "7. Servis posle ažuriranja"}) {
            pictures += new QLabel;
            pictures.last()->setFixedSize(line * 5 / 4, line * 5 / 4);
            all->addLayout(row({pictures.last(), new QLabel(step)}, 1));
        }
        lblStatus->setTextFormat(Qt::PlainText);
        lblStatus->setWordWrap(true);
        lblStatus->setFixedHeight(line * 5 / 2);
        all->addLayout(row({new QLabel("STATUS :"), lblStatus}, 1));
        auto* bottom = row({chkPokreni, cmdPrekid}, -1);
        bottom->insertStretch(1);
        all->addLayout(bottom);
        setFixedSize(look::widthOf(60, this) + 11 * line, sizeHint().height());
    }

    void paintNewVersion(QColor ground)
    {
        lblNovaVer->setStyleSheet("font-weight: bold; color: white; padding: 0.2em 0.6em; background: " +
                                  ground.name());
    }

    void alarm(const QString& text)
    {
        lblStatus->setStyleSheet("font-weight: bold; color: " + alarming.name());
        showStatus(text);
        cmdPrekid->setFocus();
    }

    void showProgress(int percent) override
    {
        lblPrcDown->setText(QString::number(percent) + '%');
        pgbSkinuto->setValue(percent);
    }

    /// The work leaves no time for painting.
    static void paintNow() { QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents); }

    void showStep(Step step, State state) override
    {
        static constexpr const char* icons[] = {"razmena", "ok", "prekid"};
        pictures[step]->setPixmap(look::icon(icons[state]).pixmap(pictures[step]->size()));
        paintNow();
    }

    void showStatus(const QString& text) override
    {
        lblStatus->setText(text);
        paintNow();
    }

    void showNewVersion(const Version& version) override { lblNovaVer->setText(version.text()); }
    void stop(const QString& text, const QString& title = "Greška") override { refuse(text, title); }
    bool retry(const QString& text) override
    {
        return answer({Message::stop, text, "Greška", {"Retry", "Cancel"}}) == 0;
    }

    Arguments asked;
    const Job job;
    std::optional<Acquisition> source;
    bool skidam = false;

    QLabel *lblTrenVer = new QLabel, *lblNovaVer = new QLabel(nedostupno);
    QGroupBox* Container1 = new QGroupBox("Način ažuriranja :");
    QRadioButton *optInternet = new QRadioButton("&Internet "), *optLokalno = new QRadioButton("&Lokalno");
    QPushButton* cmdAzuriraj = new QPushButton(look::icon("akcija"), "&Ažuriranje");
    QProgressBar* pgbSkinuto = new QProgressBar;
    QLabel *lblPrcDown = new QLabel("0%"), *lblStatus = new QLabel;
    QList<QLabel*> pictures;
    QCheckBox* chkPokreni = new QCheckBox("&Ponovo pokreni aplikaciju");
    QPushButton* cmdPrekid = new QPushButton(look::icon("prekid"), "Prekid");
};

} // namespace

void glavni(const QStringList& arguments)
try {
    const QString unfinished = programOfUnfinishedUpdate(QDir::currentPath() + '/');
    if (arguments.isEmpty() && unfinished.isEmpty())
        return;
    look::apply();
    ProgramUse use(QDir::currentPath());
    if (!use.beTheUpdater(2000))
        return refuse("Azuriranje je vec pokrenuto, na ovom ili na drugom racunaru.", "Greška");
    // Asked again: the updater that we have waited for may have come to its end.
    if (!unfinished.isEmpty() && files::isFile(unfinishedUpdate))
        return Glavna(Arguments({unfinished})).takeBack();
    if (Glavna window{Arguments(arguments)}; !arguments.isEmpty() && window.init())
        window.exec();
} catch (const ErrorForUser& error) {
    refuse(error.message(), "Greška");
}

} // namespace updater
