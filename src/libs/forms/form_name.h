// Forms open by the names that menus and other forms know them by. A form gives itself its name at the end of its
// file, so a new form is a new file and no change anywhere else:
//
//     FORM("banke", Banke);                  openForm("banke");
//     FORM("kre240", Obustave, QString);     openForm("kre240", "KRE");
//     FORM("kad510r", Racuni, KAD120);       openForm("kad510r", worker);
#pragma once
#include "libs/session/poslovi.h"
#include <functional>
#include <QString>

class Row;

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

    template <class Type> std::conditional_t<std::is_same_v<Type, QString>, const QString&, Type&> as() const
    {
        if constexpr (std::is_same_v<Type, QString>) {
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
/// The job of the business area to which the form or procedure belongs that was opened last and has not ended.
const QString& currentArea();

/// A name, the class of the form, and the type of what its constructor takes, if anything.
#define FORM(name, ...) FORM_NAME(name, FormName::form, [](auto& given) { return execForm<__VA_ARGS__>(name, given); })
/// Something else that menus may start: a name, and a function that takes the Argument and says whether it was done.
/// It runs for those who may look into its business area.
#define PROCEDURE(name, ...) FORM_NAME(name, FormName::procedure, __VA_ARGS__)

// --- what the two are made of -------------------------------------------------------------------------------------

#define FORM_NAME(name, ...) static const FormName FORM_VARIABLE(__COUNTER__)(name, posaoOf(__FILE__), __VA_ARGS__)
#define FORM_VARIABLE(number) FORM_JOINED(formName, number)
#define FORM_JOINED(a, b) a##b

struct FormName {
    enum Kind { form, procedure };
    FormName(const char* name, const char* area, Kind, std::function<bool(const Argument&)> run);
};

template <class Type, class... Given> bool execForm(const char* name, [[maybe_unused]] const Argument& argument)
{
    Type form{argument.as<Given>()...};
    form.openedAs(name);
    return form.exec();
}
