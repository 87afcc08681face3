// The editor of rights: a page for each module, on it the jobs, and for each job the actions that are marked.
// All changes are made in a copy; OK writes it.
#include "edit_sys350.h"
#include "frame/rights.h"
#include "frame/users.h"
#include "libs/dialogs/door.h"
#include "libs/dialogs/multiselekt.h"
#include "libs/forms/dialog.h"
#include "libs/look/focus_ring.h"
#include "libs/look/look.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/values.h"
#include "platform/tables/change.h"
#include "platform/tables/error.h"
#include "schema/fin.h"
#include "schema/maticni.h"
#include "schema/rob.h"
#include <QGridLayout>
#include <QLayout>
#include <QListWidget>
#include <QPushButton>
#include <QToolButton>
#include <QVBoxLayout>

namespace
{

/// The goods units or the groups of journals of the firm, for which a job can have rights of their own.
struct Units {
    std::unique_ptr<AnyTable> table;
    const Text *code = nullptr, *name = nullptr;
    const Text* kind = nullptr; ///< of goods units
};

template <class Type> Units unitsIn(Text Type::*code, Text Type::*name, Text Type::*kind = nullptr)
{
    auto table = std::make_unique<Open<Type>>(values().data);
    table->setRange(values().zok);
    const Text *codes = &(*table.*code), *names = &(*table.*name), *kinds = kind ? &(*table.*kind) : nullptr;
    return {std::move(table), codes, names, kinds};
}

Units unitsOf(const SYS300& module)
{
    if (module.tip_org == "R")
        return unitsIn(&ROB100::org, &ROB100::naziv, &ROB100::tip);
    if (module.tip_org == "F")
        return unitsIn(&F120::vd, &F120::naziv);
    return {};
}

QToolButton* pictureButton(const char* icon, const char* hint)
{
    auto* button = new QToolButton;
    button->setIcon(look::icon(icon));
    button->setToolTip(hint);
    button->setFocusPolicy(Qt::NoFocus);
    return button;
}

std::vector<Option> optionsOf(const Units& units)
{
    std::vector<Option> options;
    for (bool on = units.table && units.table->first(); on; on = units.table->next()) {
        const QString code = *units.code, name = *units.name;
        options.push_back({code, (code + "  " + name + "  " + (units.kind ? QString(*units.kind) : "")).trimmed()});
    }
    return options;
}

class PagePristup : public QWidget
{
public:
    PagePristup(Rights& rights, const SYS300& module, bool mayAllButMarked)
        : rights_(rights)
        , module_(module.id_modul)
        , units_(unitsOf(module))
        , jobs_(new QListWidget)
        , actions_(new QListWidget)
        , useUnits_(new QCheckBox(module.tip_org == "R" ? "Radne jedinice" : "Grupe naloga"))
        , unit_(new Choice(chosen_.org, optionsOf(units_)))
        , copy_(pictureButton("kopiraj", "Kopiraj podesavanja u druge org.celine"))
    {
        readJobs(module);
        useUnits_->setVisible(bool(units_.table));
        layOut(mayAllButMarked ? "Zabranjene akcije" : "Dozvoljene akcije");

        connect(jobs_, &QListWidget::currentRowChanged, this, [this] { show(hasUnits(rights_, module_, job().code)); });
        connect(actions_, &QListWidget::itemChanged, this, [this](QListWidgetItem* item) { mark(*item); });
        unit_->then([this] {
            show(true);
            jobs_->setFocus();
        });
        // With units or without them, a job begins from nothing.
        connect(useUnits_, &QCheckBox::clicked, this, [this](bool use) {
            removeJob(rights_, module_, job().code);
            show(use);
        });
        connect(copy_, &QToolButton::clicked, this, [this] { kopiraj_podesavanja(); });
        jobs_->setCurrentRow(0);
        setEnabled(!all_.empty()); // all on it is about the current job
        setFocusPolicy(jobs_->focusPolicy());
        setFocusProxy(jobs_);
    }

private:
    struct Job {
        QString code;
        Maska actions;
        bool mayHaveUnits;
    };

    void readJobs(const SYS300& module)
    {
        Open<SYS310> jobs(values().data);
        for (const auto& job : jobs.range(module.id_app, module.id_modul)) {
            all_.push_back({job.id_posla, Maska(double(job.kod_opcije)), job.moze_org});
            jobs_->addItem(job.naziv);
        }
        Open<SYS320> actions(values().data);
        for (const auto& action : actions.range(module.id_app))
            names_.emplace_back(action.stepen__.toInt(), action.opis__);
    }

    void layOut(const QString& whatIsMarked)
    {
        auto* all = pictureButton("sve", "Ukljuci sve opcije");
        auto* none = pictureButton("nista", "Iskljuci sve opcije");
        connect(all, &QToolButton::clicked, this, [this] { postavi_vrednosti(Qt::Checked); });
        connect(none, &QToolButton::clicked, this, [this] { postavi_vrednosti(Qt::Unchecked); });
        auto* layout = new QGridLayout(this);
        layout->addWidget(new QLabel("Poslovi"), 0, 0);
        layout->addWidget(new QLabel(whatIsMarked), 0, 1);
        layout->addWidget(all, 0, 2);
        layout->addWidget(none, 0, 3);
        layout->addWidget(jobs_, 1, 0);
        layout->addWidget(actions_, 1, 1, 1, 3);
        layout->addWidget(useUnits_, 2, 0);
        layout->addWidget(unit_, 2, 1);
        layout->addWidget(copy_, 2, 2);
        for (auto* control : std::initializer_list<QWidget*>{jobs_, actions_, useUnits_, unit_})
            FocusRing::surrounds(*control);
        for (auto* list : {jobs_, actions_})
            list->setMinimumSize(fontMetrics().averageCharWidth() * 45, fontMetrics().height() * 16);
    }

    const Job& job() const { return all_[size_t(std::max(0, jobs_->currentRow()))]; }
    RightsKey key() const
    {
        return {module_, job().code, useUnits_->isChecked() ? unit_->currentData().toString() : QString()};
    }

    void show(bool withUnits)
    {
        useUnits_->setEnabled(job().mayHaveUnits && unit_->count() > 0);
        useUnits_->setChecked(withUnits);
        unit_->setVisible(withUnits);
        copy_->setVisible(withUnits);

        const QSignalBlocker quiet(actions_);
        const auto right = rights_.find(key());
        const Maska mask = right == rights_.end() ? 0 : right->second;
        actions_->clear();
        for (const auto& [number, name] : names_) {
            if (!OpcijaUkljucena(job().actions, bitOf(number)))
                continue;
            auto* item = new QListWidgetItem(name, actions_);
            item->setData(Qt::UserRole, number);
            item->setCheckState(OpcijaUkljucena(mask, bitOf(number)) ? Qt::Checked : Qt::Unchecked);
        }
        actions_->setCurrentRow(0);
    }

    void mark(const QListWidgetItem& item)
    {
        const Maska bit = bitOf(item.data(Qt::UserRole).toInt());
        Maska& mask = rights_[key()];
        mask = item.checkState() == Qt::Checked ? mask | bit : mask & ~bit;
    }

    void postavi_vrednosti(Qt::CheckState state)
    {
        for (int i = 0; i < actions_->count(); ++i)
            actions_->item(i)->setCheckState(state);
    }

    void kopiraj_podesavanja()
    {
        const RightsKey from = key();
        AnyTable& units = *units_.table;
        units.setFilter([this, shown = from.org] { return *units_.code != shown; });
        std::set<quint32> chosen;
        if (Multiselekt("Izbor za kopiranje", units, {{*units_.code, "Sifra"}, {*units_.name, "Naziv"}}, chosen))
            for (quint32 unit : chosen)
                if (units.go(unit))
                    copyUnit(rights_, module_, from.posao, from.org, *units_.code);
    }

    Rights& rights_;
    const QString module_;
    const Units units_;
    struct : Row {
        Text org{this, "ORG", 3};
    } chosen_;
    std::vector<Job> all_;
    std::vector<std::pair<int, QString>> names_; ///< of the actions by their numbers
    QListWidget *jobs_, *actions_;
    QCheckBox* useUnits_;
    Choice* unit_;
    QToolButton* copy_;
};

class EditPrava : public Dialog
{
public:
    EditPrava(const SYS110& user, const QString& application)
        : Dialog("Prava pristupa za korisnika")
        , owner_{user.userid, application, values().zok}
        , rights_(readRights(values().data, owner_))
    {
        namesFirm = false; // it does so itself
        const Korisnik person(user);
        mayAllButMarked_ = person.mayAllButMarked();
        const QString kind = person.isAdministrator() ? "Administrator"
                             : mayAllButMarked_       ? "Korisnik sa potpunom dozvolom"
                                                      : "Korisnik sa potpunom zabranom";
        auto* about =
            new QLabel(QString("Firma :  %1   %2\nKorisnik :  %3 (%4 %5)\n%6")
                           .arg(values().zok, values().zimeok, person.userid, person.ime, person.prezime, kind));
        static_cast<QVBoxLayout*>(layout())->insertWidget(0, about);

        Open<SYS300> modules(values().data);
        for (const auto& module : modules.range(application)) {
            page(module.opis);
            put("", new PagePristup(rights_, module, mayAllButMarked_));
            hasPages_ = true;
        }
        button("Kopiraj", "kopiraj", [this] {
            kopiraj_korisnika();
        }).setToolTip("Kopiranje podešavanja na ostale korisnike");
    }

    int exec() override
    {
        if (!must(hasPages_, "Za ovaj program nema prava koja se dodeljuju.") || !Dialog::exec())
            return 0;
        try {
            writeRights(values().data, owner_, rights_);
        } catch (const TableError& error) {
            refuse("Greška pri snimanju podataka !\n Podaci nisu snimljeni \n\nOpis greške : " + error.message(),
                   "Greška");
        }
        pack();
        return 1;
    }

private:
    /// Saving leaves the old rows behind.
    static void pack()
    {
        try {
            AnyTable::packIfAlone(SYS350::pathIn(values().data));
        } catch (const TableError&) {
        }
    }

    /// They may then do what this one may, whatever their masks mean.
    void kopiraj_korisnika()
    {
        Open<SYS110> users(values().data);
        users.setFilter([&] { return users.userid != owner_.user; });
        std::set<quint32> chosen;
        if (!Multiselekt("Izbor za kopiranje", users,
                         {{"Korisnik", [&] { return unscrambled(users.userid); }},
                          {"Ime", [&] { return unscrambled(users.ime); }},
                          {"Prezime", [&] { return unscrambled(users.prezime); }}},
                         chosen))
            return;
        try {
            tables::Change change(values().data.path);
            for (quint32 user : chosen)
                if (users.go(user))
                    writeRights(values().data, {users.userid, owner_.application, owner_.firm},
                                Korisnik(users).mayAllButMarked() == mayAllButMarked_ ? rights_ : turned(rights_));
            change.commit();
        } catch (const TableError& error) {
            refuse(error.message(), "Greška");
        }
    }

    const RightsOwner owner_;
    Rights rights_;
    bool mayAllButMarked_ = true;
    bool hasPages_ = false;
};

} // namespace

void urediPrava(const SYS110& user, const QString& application)
{
    EditPrava form(user, application);
    form.setObjectName("edit_sys350");
    form.exec();
}
