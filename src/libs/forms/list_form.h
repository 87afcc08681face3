// A list whose rows are added, changed and deleted.
#pragma once
#include "edit_form.h"
#include "form_table.h"
#include "grid_form.h"
#include "libs/dialogs/door.h"
#include "libs/session/values.h"

struct GrupnoKnjizenje;

/// What all list forms have in common, whatever their table.
class EditingForm : public GridForm
{
public:
    // What the buttons do. A form that has to check something first replaces one and then calls it.
    virtual void novislog(bool kopiranje = false);
    virtual void azurirajslog();
    virtual void brisislog();

protected:
    explicit EditingForm(const QString& caption);

    /// Asked first by all three, which `sta_radim` tells apart. It says itself why not.
    virtual bool mayChange() { return true; }

    // The steps around a row that is written, for forms that have something to add to them.
    virtual void puni_user() {} ///< `row` was filled from the current row
    /// `row` is about to be written, in one change with all that is written here. Others wait: nothing is said or
    /// asked.
    virtual void repl_dat_user() {}
    /// The current row is about to be deleted, in the same change. What the user has to know of it goes into
    /// `ofDeleted`, which he reads afterwards.
    virtual void brisislog_user() {}
    QStringList ofDeleted;
    virtual void rekalkulacija() {} ///< after a row was saved

    // Rows of other tables refer to one of the list by the fields of its key, which have the same names there.
    /// A row to which these refer is not deleted, and the user reads where it is used:
    ///     usedIn<KRE240, LD240>("obustavama radnika");
    template <class... Types> void usedIn(const QString& where) { (uses_.push_back({where, opened<Types>}), ...); }
    /// What these hold belongs to the row alone, and is deleted with it. They must have its whole key: by a part of it
    /// rows of others would go too.
    template <class... Types> void takesAlong()
    {
        (mustHaveKey(Types()), ...);
        (belongings_.push_back(opened<Types>), ...);
    }

    /// A new row gets the next number when it is saved, after `repl_dat_user` (see AnyTable::appendNumbered). Until
    /// then a box on that field shows the one that it would get.
    void numbered(const Tag& tag, Field& number) { numbering_ = {&tag, &number}; }

    enum Radnja { UNOS = 1, ISPRAVKA, BRISANJE } sta_radim = UNOS;
    std::function<void()> rasknjizi; ///< by CTRL+K, after the user has given his password
    /// Posts several documents at once. Offered to users who want it, for kinds of documents (`zvp`) that allow it.
    std::function<void(const GrupnoKnjizenje&)> proknjizi_grupno;

    virtual Row& buffer() = 0;
    using EditMask = std::function<bool(EditDialog::Zahtev, const QString& caption, const EditDialog::Writer&)>;
    EditMask editmaska;

    bool load() override;
    void userrefresh() override;
    std::vector<PopupEntry> shortcuts() override;
    void openStavke() override;
    void proknjizi_pitaj() override;

    QPushButton *cmdNovi, *cmdCopy, *cmdAzur, *cmdBrisi;

private:
    bool moze_grupno_knjiz() const;
    bool mayBegin(Radnja);
    void puni();
    void edit(EditDialog::Zahtev);
    void takeNumber();
    void proposeNumber();
    void mustHaveKey(const Row& other);
    QString whereUsed();
    bool mustBeUnused();
    bool erase();
    using Writer = EditDialog::Writer;
    Writer::Result sacuvajslog(const Row& typed, const Writer::KeyTest& isTaken);
    bool write(const Writer::KeyTest& isTaken);

    struct {
        const Tag* tag = nullptr;
        Field* number = nullptr;
    } numbering_;

    using Opened = std::unique_ptr<AnyTable> (*)();
    template <class Type> static std::unique_ptr<AnyTable> opened()
    {
        return std::make_unique<Open<Type>>(values().data);
    }
    struct Use {
        QString where;
        Opened table;
    };
    std::vector<Use> uses_;
    std::vector<Opened> belongings_;
};

/// A list of a table's rows, in which the user adds, copies, changes and deletes them.
///
///     class Banke : public ListForm<KAD290>
///     {
///     public:
///         Banke() : ListForm("BANKE")
///         {
///             column(table.sifbank, "SIFRA");
///             column(table.naziv, "NAZIV");
///             editedBy<EditBanke>();
///         }
///     };
///
/// `table` is the table, open, and stands on the current row. `row` is the copy of it that the edit form changes. Of
/// a table that is kept by firm only the rows of the current one are shown, and new rows belong to it.
/// Over a work table it is `ListForm<Work<Type>>` (form_table.h).
template <class Type> struct ListData : FormTable<Type> {
    using FormTable<Type>::FormTable;
    typename FormTable<Type>::RowType row;
};

template <class Type> class ListForm : protected ListData<Type>, public EditingForm
{
protected:
    using ListData<Type>::table;
    using ListData<Type>::row;

    explicit ListForm(const QString& caption)
        : EditingForm(caption)
    {
        if (!FormTable<Type>::isWork)
            onlyFirm();
    }
    ListForm(const QString& caption, const Type& workTable)
        : ListData<Type>(workTable)
        , EditingForm(caption)
    {
    }

    /// The form for new and changed rows. What its constructor needs is given here, and must live as long as the list.
    template <class Form, class... Given> void editedBy(Given&... given)
    {
        editmaska = [&, this](EditDialog::Zahtev zahtev, const QString& caption, const EditDialog::Writer& writer) {
            Form form(given...);
            form.setObjectName("edit_" + objectName());
            if (FormTable<Type>::isWork)
                form.workTable = table.path();
            form.writer = writer;
            return form.uredi(zahtev, caption, row);
        };
    }

    AnyTable& datoteka() final { return table; }
    Row& buffer() final { return row; }
};
