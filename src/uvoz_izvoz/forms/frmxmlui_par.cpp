// The dialog "Izvoz".
#include "frmxmlui_par.h"
#include "libs/dialogs/door.h"
#include "libs/forms/dialog.h"
#include "libs/lookups/period.h"

namespace
{

class XmlUiPar : public Dialog
{
public:
    explicit XmlUiPar(bool hasDocument)
        : Dialog("Izvoz")
    {
        setObjectName("frmxmlui_par");
        par_.nacin = hasDocument ? ObimIzvoza::izabrani : ObimIzvoza::period;
        par_.dat1 = par_.dat2 = QDate::currentDate();
        const auto isPeriod = [this] { return par_.nacin.toInt() == ObimIzvoza::period; };
        if (hasDocument)
            option("&Izabrani dokument", ObimIzvoza::izabrani, Qt::Key_I);
        option("&Dokumenta u periodu od :", ObimIzvoza::period, Qt::Key_D);
        beside().box({}, par_.dat1).openIf(isPeriod);
        last_ = &beside().put("do :", new DatumBox(par_.dat2)).openIf(isPeriod);
        put({}, new QLabel("NAPOMENA : Samo proknjizena dokumentacija ce biti izvezena "));
    }

    ObimIzvoza wanted() const { return {ObimIzvoza::Nacin(par_.nacin.toInt()), par_.dat1, par_.dat2}; }

private:
    /// The user then stands in its first box, or on "OK".
    void option(const QString& text, int nacin, Qt::Key letter)
    {
        options({}, par_.nacin, {{nacin, text}}).passedOver().then([this] {
            userrefresh();
            focusFirst();
        });
        key(Qt::ALT | letter, [=, this] {
            par_.nacin = nacin;
            userrefresh();
            focusFirst();
        });
    }

    bool proveraunosa() override
    {
        const bool isBackwards = par_.nacin.toInt() == ObimIzvoza::period && par_.dat2 < par_.dat1;
        if (isBackwards) {
            refuse("Greska pri unosu datuma. Drugi datum mora biti veci ili jednak prvom!", "Greska");
            last_->setFocus();
        }
        return !isBackwards;
    }

    Box* last_;
    struct : Row {
        Number nacin{this, "NACIN", 1};
        Date dat1{this, "DAT1"};
        Date dat2{this, "DAT2"};
    } par_;
};

} // namespace

ObimIzvoza frmxmlui_par(bool hasDocument)
{
    XmlUiPar form(hasDocument);
    return form.exec() ? form.wanted() : ObimIzvoza();
}
