// The box for a command of an application's menus, in which a new command can be made on the spot.
#pragma once
#include "lookup.h"
#include "schema/maticni.h"

///     put("Komanda", new StavkaBox(row.stavka, row.id_apl)).moze_novastavka();
class StavkaBox : public LookupBox<STAVKE>
{
public:
    StavkaBox(Field&, const Given& id_apl);
    StavkaBox& moze_novastavka() { return moze_novastavka_ = true, *this; } ///< by F5

protected:
    void keyPressEvent(QKeyEvent*) override;

private:
    void novastavka();

    const Given id_apl_;
    bool moze_novastavka_ = false;
};
