// The windows that ask for one value.
#include "input.h"
#include "libs/forms/dialog.h"
#include "platform/tables/rows/row.h"
#include "platform/text/pictures.h"
#include "platform/text/words.h"
#include <QPushButton>

namespace
{

class OneValue : public Dialog
{
public:
    OneValue(const QString& title, const QString& prompt, const QVariant& value, char type, int width, int decimals = 0)
        : Dialog(title)
        , value_(row_.add("VALUE", type, width, decimals))
    {
        value_.set(value);
        if (!prompt.isEmpty())
            put({}, new QLabel(prompt));
        entry = &box({}, value_);
        entry->installEventFilter(this);
    }

    void withoutButtons()
    {
        cmdSacuvaj->hide();
        cmdNecuvaj->hide();
    }

    template <class Value> bool ask(Value& value)
    {
        if (!exec())
            return false;
        value = value_.value().template value<Value>();
        return true;
    }

    Box* entry;

protected:
    bool eventFilter(QObject*, QEvent* event) override
    {
        const bool isDoubleClick = event->type() == QEvent::MouseButtonDblClick;
        if (isDoubleClick)
            save();
        return isDoubleClick;
    }

private:
    Row row_;
    Field& value_;
};

class OneNumber : public OneValue
{
public:
    OneNumber(const QString& title, const QString& prompt, double value, const QString& picture)
        : OneValue(title, prompt, value, 'N', int(QString(picture).remove(',').size()), decimalsOf(picture))
    {
        entry->picture(picture);
    }
};

template <class Window, class Value, class... How> bool inputPar(const QString& prompt, Value& value, const How&... how)
{
    Window form("Unesi", properCase(prompt), value, how...);
    form.withoutButtons();
    return form.ask(value);
}

} // namespace

bool InputPar(const QString& prompt, double& value, const QString& picture)
{
    return inputPar<OneNumber>(prompt, value, picture);
}

bool InputPar(const QString& prompt, QDate& value)
{
    return inputPar<OneValue>(prompt, value, 'D', 8);
}

bool InputPar(const QString& prompt, QString& value, int length)
{
    return inputPar<OneValue>(prompt, value, 'C', length);
}

bool UzmiVrednost(const QString& title, const QString& prompt, double& value, const QString& picture)
{
    return OneNumber(title, prompt, value, picture).ask(value);
}

bool UzmiVrednost(const QString& title, const QString& prompt, QDate& value)
{
    return OneValue(title, prompt, value, 'D', 8).ask(value);
}

bool UzmiVrednost(const QString& title, const QString& prompt, QString& value, int length)
{
    return OneValue(title, prompt, value, 'C', length).ask(value);
}

QString Input_Loz(const QString& caption)
{
    QString password;
    OneValue form(properCase(caption), {}, password, 'C', 100);
    form.entry->length(30).stars();
    form.ask(password);
    return password;
}
