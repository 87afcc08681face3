#include "input.h"
#include "dialog.h"
#include "platform/tables/row.h"
#include "platform/text/pictures.h"
#include "platform/text/words.h"

namespace
{

class OneValue : public Dialog
{
public:
    OneValue(const QString& title, const QString& prompt, const QVariant& value, char type, int width, int decimals = 0)
        : Dialog(title)
        , value(row_.add("VALUE", type, width, decimals))
        , entry(box(prompt, this->value))
    {
        this->value.set(value);
    }

    void withoutButtons()
    {
        cmdSacuvaj->hide();
        cmdNecuvaj->hide();
    }

private:
    Row row_;

public:
    Field& value;
    Box& entry;
};

OneValue number(const QString& title, const QString& prompt, double value, const QString& picture)
{
    return {title, prompt, value, 'N', int(QString(picture).remove(',').size()), decimalsOf(picture)};
}

template <class Value>
Value answerOf(OneValue&& form, const Value& old)
{
    form.withoutButtons();
    return form.exec() ? form.value.value().template value<Value>() : old;
}

template <class Value>
bool isConfirmed(OneValue&& form, Value& value)
{
    if (!form.exec())
        return false;
    value = form.value.value().template value<Value>();
    return true;
}

} // namespace

double InputPar(const QString& prompt, double old, const QString& picture)
{
    auto form = number("Unesi", properCase(prompt), old, picture);
    form.entry.picture(picture);
    return answerOf(std::move(form), old);
}

QDate InputPar(const QString& prompt, QDate old)
{
    return answerOf({"Unesi", properCase(prompt), old, 'D', 8}, old);
}

QString InputPar(const QString& prompt, const QString& old, int length)
{
    return answerOf({"Unesi", properCase(prompt), old, 'C', length}, old);
}

QString Input_Loz(const QString& caption, const QString& old)
{
    OneValue form(properCase(caption), {}, old, 'C', 100);
    form.entry.length(30).stars();
    return form.exec() ? form.value.value().toString() : old;
}

bool UzmiVrednost(const QString& title, const QString& prompt, double& value, const QString& picture)
{
    auto form = number(title, prompt, value, picture);
    form.entry.picture(picture);
    return isConfirmed(std::move(form), value);
}

bool UzmiVrednost(const QString& title, const QString& prompt, QDate& value)
{
    return isConfirmed({title, prompt, value, 'D', 8}, value);
}

bool UzmiVrednost(const QString& title, const QString& prompt, QString& value, int length)
{
    return isConfirmed({title, prompt, value, 'C', length}, value);
}
