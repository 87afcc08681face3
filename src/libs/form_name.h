#pragma once
#include <functional>
#include <QString>

class Row;

// Forms open by the names that menus and other forms know them by. A form gives itself its name at the end of its
// file, so a new form is a new file and no change anywhere else:
//
//     static const FormName<Banke> name("banke");                  openForm("banke");
//     static const FormName<Obustave, QString> name("kre240");     openForm("kre240", "KRE");
//     static const FormName<Racuni, KAD120> name("kad510r");       openForm("kad510r", worker);

/// The form belongs to a row, and was opened without it.
struct NoRow {
};

/// What a form is opened with: nothing, a text from the menu, or the row on which its caller stands.
class Argument
{
public:
    Argument() = default;
    Argument(const QString& text)
        : text_(text)
    {
    }
    Argument(const char* text)
        : text_(QString::fromUtf8(text))
    {
    }
    Argument(Row& row)
        : row_(&row)
    {
    }

    template <class Type>
    Type& as() const
    {
        if constexpr (std::is_same_v<Type, const QString>) {
            return text_;
        } else {
            if (auto* row = dynamic_cast<Type*>(row_))
                return *row;
            throw NoRow();
        }
    }

private:
    QString text_;
    Row* row_ = nullptr;
};

bool formExists(const QString& name);
/// Opens the form and comes back when it has closed. True when it was closed with OK.
bool openForm(const QString& name, const Argument& argument = {});

/// Something else that menus may start: a procedure without a form of its own.
struct Procedure {
    Procedure(const char* name, std::function<bool(const Argument&)> run);
};

template <class Type, class Given = void>
struct FormName : Procedure {
    explicit FormName(const char* name)
        : Procedure(name, [name](const Argument& argument) {
            if constexpr (std::is_void_v<Given>) {
                Type form;
                return open(form, name);
            } else if constexpr (std::is_same_v<Given, QString>) {
                Type form(argument.as<const QString>());
                return open(form, name);
            } else {
                Type form(argument.as<Given>());
                return open(form, name);
            }
        })
    {
    }

private:
    static bool open(Type& form, const char* name)
    {
        form.setObjectName(name);
        return form.exec();
    }
};
