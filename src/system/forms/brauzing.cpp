// Any table with all its fields, in which single values can be changed without any of the program's rules.
#include "libs/forms/grid_form.h"
#include "libs/grid/grid.h"
#include "service.h"
#include <QDir>

/// The box for one value, whatever the type of its field.
class RawValue : public Dialog
{
public:
    explicit RawValue(Field& field)
        : Dialog("Pregled i azuriranje datoteke")
        , field_(field)
        , typed_(addBoxField())
    {
        namesFirm = false;
        typed_.set(isMoment() ? field.value().toDateTime().toString(momentForm) : field.value());
        if (typed_.type() == 'L')
            tick(field.name(), typed_);
        else if (typed_.type() == 'M')
            note(field.name(), typed_, 10);
        else
            box(field.name(), typed_)
                .zahtevaj_enter()
                .check([this] { return !isMoment() || typed_.isBlank() || moment().isValid(); }, "dd.mm.gggg hh:mm:ss");
    }

private:
    static inline const QString momentForm = "dd.MM.yyyy HH:mm:ss";
    bool isMoment() const { return field_.type() == 'T'; }
    QDateTime moment() const { return QDateTime::fromString(typed_.value().toString(), momentForm); }

    Field& addBoxField()
    {
        if (isMoment())
            return row_.add("V", 'C', int(momentForm.size()));
        if (strchr("IBY", field_.type())) // binary numbers
            return row_.add("V", 'N', 20, field_.type() == 'I' ? 0 : 4);
        return row_.add("V", field_.type(), field_.width(), field_.decimals());
    }

    bool proveraunosa() override
    {
        return carryOut([this] {
            field_.set(isMoment() ? moment() : typed_.value());
            static_cast<AnyTable&>(field_.row()).store();
        });
    }

    Field& field_;
    Row row_;
    Field& typed_;
};

class Brauzing : public GridForm
{
public:
    explicit Brauzing(AnyTable& table)
        : GridForm(QDir::toNativeSeparators(table.path()))
        , table_(table)
    {
        setObjectName("brauzing");
        namesFirm = false;
        for (const Field* field : table.fields())
            column(*field, field->name());
        grid().activate(0);
        grid().doubleClicked = [this] { run([this] { change(); }); };
        button(
            "Ispravi", "ispravi", {Qt::Key_Return, Qt::Key_Enter}, [this] { change(); }, 0);
    }

private:
    AnyTable& datoteka() override { return table_; }

    void change()
    {
        if (table_.isOn() && !RawValue(*table_.fields().at(size_t(grid().activeColumn()))).exec())
            table_.reread();
    }

    AnyTable& table_;
};

static bool brauzing(const Argument&)
{
    if (!mayMaintain() || !servisna_lozinka())
        return false;
    const QString path = fileToOpen("Pregled i azuriranje datoteke", "dbf", values().data.path);
    const bool isOfUsers = QFileInfo(path).dir().dirName().compare("SYS", Qt::CaseInsensitive) == 0;
    AnyTable table;
    if (path.isEmpty() || !mustHaveRight(!isOfUsers || !objPristup || objPristup->eadmin()) ||
        !carryOut([&] { table.open(path, AnyTable::exclusive); }))
        return false;
    table.setOrderOfEntry();
    return Brauzing(table).exec();
}

PROCEDURE("brauzing", brauzing);
