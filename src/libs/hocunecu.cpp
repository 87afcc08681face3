#include "hocunecu.h"
#include "dialog.h"
#include "door.h"
#include "platform/tables/row.h"
#include <QRadioButton>

namespace
{

/// Neither of its buttons can be pressed before the user has made his choice, and "OK" only when he goes on.
class HocuNecu : public Dialog
{
public:
    HocuNecu(const QString& caption, const QString& text, const std::function<void()>& obrada_da)
        : Dialog(caption)
        , obrada_da_(obrada_da)
    {
        setObjectName("form_hocunecu");
        text_.tekst = text;
        heading("Obavezno procitaj pre pocetka rada");
        note("", text_.tekst, 18).passedOver().setReadOnly(true);
        option("ZELIM da nastavim rad", true);
        option("Ne zelim da nastavim rad", false);
        cmdSacuvaj->setEnabled(false);
        cmdNecuvaj->setEnabled(false);
        cmdSacuvaj->setToolTip({});
        cmdNecuvaj->setToolTip({});
    }

    void accept() override
    {
        obrada_da_();
        inform("ZAVRSENO!");
        Dialog::accept();
    }

    void reject() override
    {
        if (cmdNecuvaj->isEnabled())
            Dialog::reject();
    }

private:
    void option(const QString& text, bool goesOn)
    {
        connect(&put("", new QRadioButton(text)), &QRadioButton::clicked, this, [this, goesOn] {
            cmdSacuvaj->setEnabled(goesOn);
            cmdNecuvaj->setEnabled(true);
            cmdNecuvaj->setFocus();
        });
    }

    struct : Row {
        Memo tekst{this, "TEKST"};
    } text_;
    const std::function<void()>& obrada_da_;
};

} // namespace

void hocunecu(const QString& caption, const QString& text, const std::function<void()>& obrada_da)
{
    HocuNecu(caption, text, obrada_da).exec();
}
