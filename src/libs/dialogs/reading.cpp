// Texts that the user must read before he goes on.
#include "reading.h"
#include "door.h"
#include "libs/forms/dialog.h"
#include "platform/tables/rows/row.h"
#include <QPushButton>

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

/// Nothing closes it before the user has made his choice.
class HocuNecu : public Reading
{
public:
    HocuNecu(const QString& caption, const QString& text)
        : Reading(caption, text)
    {
        heading("Obavezno procitaj pre pocetka rada");
        option("ZELIM da nastavim rad", yes);
        option("Ne zelim da nastavim rad", no);
        for (auto* button : {cmdSacuvaj, cmdNecuvaj}) {
            button->setEnabled(false);
            button->setToolTip({});
        }
    }

    void reject() override
    {
        if (cmdNecuvaj->isEnabled())
            Dialog::reject();
    }

private:
    enum { yes = 1, no };

    void option(const QString& text, int value)
    {
        options({}, choice_.goesOn, {{value, text}}).then([this] {
            cmdSacuvaj->setEnabled(int(choice_.goesOn) == yes);
            cmdNecuvaj->setEnabled(true);
            cmdNecuvaj->setFocus();
        });
    }

    struct : Row {
        Number goesOn{this, "GOESON", 1};
    } choice_;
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
