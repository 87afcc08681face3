// How menus reach the form of an article that is to be corrected: the user says which.
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/in_place.h"
#include "rob/lookups/izbor_artikla.h"

/// After an article it is there for the next one.
class IspravkaArtikla : public Dialog
{
public:
    IspravkaArtikla()
        : Dialog("Ispravka artikla")
    {
        kod_pristupa = akcijaPregled; // the right to correct is that of the articles, and is asked with them
        box("Artikal", asked.sifra, izbor::artikal());
    }

private:
    void accept() override
    {
        correctInPlace(izbor::artikal(), asked.sifra);
        userrefresh();
        focusFirst();
    }

    struct : Row {
        Text sifra{this, "SIFRA", 7};
    } asked;
};

FORM("ispravka_artikla", IspravkaArtikla);
