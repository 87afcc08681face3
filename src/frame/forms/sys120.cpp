// The applications that a user may work with, and his menus in each of them.
#include "edit_sys350.h"
#include "frame/user_menus.h"
#include "frame/users.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/grid/grid.h"
#include "libs/session/kod_dekod.h"
#include <QListWidget>

namespace
{

std::vector<Option> applications()
{
    std::vector<Option> all;
    Open<SYS100> table(values().data);
    for (const auto& application : table.rows())
        all.push_back({application.id_apl.padded(), unscrambled(application.id_apl)});
    return all;
}

class EditPristup : public EditForm<SYS120>
{
public:
    EditPristup()
    {
        choice("Oznaka :", row.id_apl, applications()).key();
        box("Status :", row.status).capitals().zahtevaj_enter();
        remark("N - neaktivan");
    }

    int exec() override
    {
        if (!EditForm::exec())
            return 0;
        for (size_t i = 0; i < menus_.size(); ++i)
            menus_[i].isHis = list_->item(int(i))->checkState() == Qt::Checked;
        if (!menus_.empty())
            storeMenus(values().data, row.id_apl, row.userid, menus_);
        return 1;
    }

protected:
    void init_user() override
    {
        if (zahtev == ispravka)
            menus_ = menusFor(values().data, row.id_apl, row.userid);
        if (menus_.empty())
            return;
        list_ = &put("Meniji :", new QListWidget);
        list_->setFixedSize(fontMetrics().averageCharWidth() * 50, fontMetrics().height() * 10);
        for (const auto& menu : menus_) {
            auto* item = new QListWidgetItem(menu.name, list_);
            item->setCheckState(menu.isHis ? Qt::Checked : Qt::Unchecked);
        }
        connect(list_, &QListWidget::itemChanged, this, [this](QListWidgetItem* item) {
            list_->setCurrentItem(item); // a click on its box does not do that by itself
        });
        button("Prvi", "ok", [this] { setStart(list_->currentRow()); });
        markStart();
    }

    bool proveraunosa() override
    {
        return must(!row.id_apl.isEmpty(), "Izaberite program!") &&
               must(row.status.isEmpty() || row.status == "N", "Status mora biti prazno polje ili slovo N");
    }

private:
    /// The menu with which the user starts. It must be one of his.
    void setStart(int place)
    {
        if (place < 0 || list_->item(place)->checkState() != Qt::Checked)
            return;
        for (size_t i = 0; i < menus_.size(); ++i)
            menus_[i].isStart = int(i) == place;
        markStart();
    }

    void markStart()
    {
        const QSignalBlocker quiet(list_);
        for (size_t i = 0; i < menus_.size(); ++i) {
            auto* item = list_->item(int(i));
            QFont font = list_->font();
            font.setBold(menus_[i].isStart);
            item->setFont(font);
            item->setText(menus_[i].name + (menus_[i].isStart ? "  *" : ""));
            item->setForeground(menus_[i].isStart ? QBrush(QColor(214, 106, 0)) : QBrush());
        }
    }

    std::vector<UserMenu> menus_;
    QListWidget* list_ = nullptr; ///< when there are menus
};

class PristupAplikacijama : public ListForm<SYS120>
{
public:
    explicit PristupAplikacijama(SYS110& user)
        : ListForm("PRISTUP APLIKACIJAMA")
        , user_(user)
        , applications_(values().data)
    {
        const Korisnik person(user);
        above().display([id = QString(person.userid)] { return id; }, 10, "Korisnik :");
        above().beside().display([name = QString(person.ime)] { return name; }, 15, "Ime :");
        above().beside().display([name = QString(person.prezime)] { return name; }, 15, "Prezime :");

        applications_.follow(table, applications_.sys100, table.id_apl);
        column("APLIKACIJA", [this] { return unscrambled(table.id_apl); });
        column("NAZIV", [this] { return unscrambled(applications_.naziv); });
        column(table.meni, "NAZIV MENIJA");
        column(table.status, "Status");
        rowColour([this] { return table.status == "N" ? QColor(Qt::red) : QColor(); });
        only(user.userid);
        editedBy<EditPristup>();
        akcija("1.Dodela prava pristupa", [this] {
            if (table.isOn())
                urediPrava(user_, table.id_apl);
        });
    }

protected:
    /// With the application go the user's menus and rights in it.
    void brisislog_user() override { removeBelongings(values().data, table.userid, table.id_apl); }

private:
    SYS110& user_;
    Open<SYS100> applications_;
};

FORM("sys120", PristupAplikacijama, SYS110);
PROCEDURE("edit_sys120", [](const Argument& argument) {
    EditPristup form;
    form.setObjectName("edit_sys120");
    return form.uredi(EditDialog::ispravka, "Korisnicki meniji", argument.as<SYS120>());
});

} // namespace
