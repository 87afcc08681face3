// A worker's income in a calendar year, month by month.
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/grid/grid.h"
#include "libs/look/look.h"
#include "libs/lookups/izbor.h"
#include "libs/report/prikazreporta.h"
#include "obracuni/kartica_primanja.h"
#include "schema/maticni.h"
#include <QPushButton>

class KarticaPrimanja : public BrowseForm<Work<KARTICA_PR>>
{
public:
    explicit KarticaPrimanja(const QString& sifra)
        : BrowseForm("Kartica primanja")
    {
        wanted_.godina = QDate::currentDate().year();
        wanted_.sifra = sifra;
        choices();
        columns();
        akcija("", [this] {
            prikazreporta("karticaprimanja",
                          report::Data(table).with(radnik_).value("zgodina", wanted_.godina.toInt()));
        });
    }

protected:
    bool load() override
    {
        if (!BrowseForm::load())
            return false;
        prikazi();
        godina_->setFocus();
        return true;
    }

private:
    void choices()
    {
        godina_ = &above().box("&Godina", wanted_.godina).digits().then([this] { prikazi(); });
        auto& radnik = above().put("&Radnik", izbor::radnik.box(wanted_.sifra));
        auto& button = above().beside().push("&Prikazi", [this] {
            if (leaveControl())
                run([this] { prikazi(); });
        });
        button.setIcon(look::icon("trazi"));
        above().beside().display([this] { return radnik_.ime + " " + radnik_.prezime; }, 40);
        setTabOrder(godina_, &radnik);
        setTabOrder(&radnik, &button);
    }

    void columns()
    {
        column(table.status, "Zatv?");
        column(table.godina, "Godina");
        column(table.mesec, "Mesec");
        column(table.dok, "Tip");
        column(table.datdok, "Datum");
        column(table.cas_rada, "Cas.rada");
        column(table.cas_uk, "Cas.uk");
        column(table.neto, "Neto").picture(amountPicture);
        column(table.uk_zarada, "Bruto").picture(amountPicture);
        column(table.osn_por, "Poreska osnovica").picture(amountPicture);
        column(table.osn_dop, "Osnovica doprinosa").picture(amountPicture);
    }

    void prikazi()
    {
        radnik_.find(values().zok, wanted_.sifra);
        all();
        table.removeAll();
        fillKarticaPrimanja(table, values().data, values().zok, wanted_.sifra, wanted_.godina.toInt());
        grid().reload();
        grid().first();
    }

    struct : Row {
        Number godina{this, "GODINA", 4};
        Text sifra{this, "SIFRA", 7};
    } wanted_;
    Box* godina_ = nullptr;
    Open<KAD120> radnik_{values().data}; ///< whose lines are shown
};

FORM("kart_primanja", KarticaPrimanja, QString);
