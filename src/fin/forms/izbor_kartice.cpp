// How menus reach the cards, which other forms open for their current row: the user says whose card he wants.
#include "browfkdosp.h"
#include "fin/lookups/dugmad.h"
#include "fin/lookups/izbor_fin.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/period.h"

namespace
{

/// After a card it is there for the next one.
class IzborKartice : public Dialog
{
protected:
    explicit IzborKartice(const QString& caption)
        : Dialog(caption)
    {
        kod_pristupa = akcijaPregled;
    }
    LookupBox<F100>& accountBox() { return box("Konto", row.konto, izbor::konto).moze_novislog().moze_azuriranje(); }
    LookupBox<F110>& partnerBox()
    {
        return box("Partner", row.sifra, izbor::partner).moze_novislog().moze_azuriranje();
    }
    virtual void openCard() = 0;

    F500 row;

private:
    void accept() override
    {
        openCard();
        focusFirst();
    }
};

struct IzborKarticeKonta : IzborKartice {
    IzborKarticeKonta()
        : IzborKartice("Kartica konta")
    {
        accountBox();
        partnerBox().moze_bezsifre();
    }
    void openCard() override { fin_kartica(row.konto, row.sifra); }
};

struct IzborKarticePartnera : IzborKartice {
    IzborKarticePartnera()
        : IzborKartice("Kartica partnera po dospecu")
    {
        row.datum = QDate::currentDate();
        partnerBox();
        accountBox().moze_bezsifre();
        put("Na dan", new DatumBox(row.datum));
    }
    void openCard() override { browfkdosp(row.sifra, row.konto, row.datum); }
};

struct IzborNaloga : IzborKartice {
    IzborNaloga()
        : IzborKartice("Finansijski nalog")
    {
        box("Grupa", row.vd).capitals();
        box("Broj naloga", row.nalog);
    }
    void openCard() override { fin_nalog(row.vd, row.nalog.toInt()); }
};

} // namespace

FORM("kartica_konta", IzborKarticeKonta);
FORM("kartica_partnera", IzborKarticePartnera);
FORM("finansijski_nalog", IzborNaloga);
