#include "reading.h"
#include "dialog.h"
#include "door.h"
#include <QRadioButton>

namespace
{

class Reading : public Dialog
{
public:
    Reading(const QString& caption, const QString& text)
        : Dialog(caption)
    {
        auto& box = put({}, new QPlainTextEdit(text));
        box.setReadOnly(true);
        box.setTabChangesFocus(true);
        box.setMinimumSize(fontMetrics().averageCharWidth() * 90, fontMetrics().height() * 20);
    }
};

class HocuNecu : public Reading
{
public:
    HocuNecu(const QString& caption, const QString& text)
        : Reading(caption, text)
    {
        heading("Obavezno procitaj pre pocetka rada");
        choice("ZELIM da nastavim rad", true);
        choice("Ne zelim da nastavim rad", false);
        cmdSacuvaj->setEnabled(false);
    }

private:
    void choice(const QString& text, bool goesOn)
    {
        auto& button = put({}, new QRadioButton(text));
        connect(&button, &QRadioButton::clicked, this, [=, this] { cmdSacuvaj->setEnabled(goesOn); });
    }
};

} // namespace

void form_info(const QString& text)
{
    Reading form({}, text);
    form.setObjectName("form_info");
    form.onlyOk();
    form.exec();
}

void form_hocunecu(const QString& caption, const QString& text, const std::function<void()>& obrada_da)
{
    HocuNecu form(caption, text);
    form.setObjectName("form_hocunecu");
    if (!form.exec())
        return;
    obrada_da();
    inform("ZAVRSENO!");
}
