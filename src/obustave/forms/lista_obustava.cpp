// Captions, shared columns and the closing of standing deductions.
#include "lista_obustava.h"
#include "edit_kre240.h"
#include "libs/forms/under_lock.h"
#include "vrsta_obustave.h"
#include <QPushButton>

static QString captionOfKind(const QString& vob)
{
    return vob == "KRE"   ? "KREDITI"
           : vob == "SIN" ? "SINDIKALNA CLANARINA"
           : vob == "SDP" ? "SAMODOPRINOSI"
           : vob == "OBF" ? "OSTALE OBUSTAVE U FIKSNOM IZNOSU"
           : vob == "OBP" ? "OSTALE OBUSTAVE U PROCENTUALNOM IZNOSU"
                          : "OBUSTAVE";
}

ListaObustava::ListaObustava(const QString& vob)
    : ListForm(captionOfKind(vob))
    , vob_(vob)
{
    only(values().zok, vob);
    radnik_.follow(table, radnik_.kad120, table.ok, table.sifra);
    kreditor_.follow(table, kreditor_.kre220, table.ok, table.vob, table.kreditor);
    editedBy<EditObustave>(vob_);
    proknjizi = [this] { zatvaranje(); };
    isPosted = [this] { return isClosed(); };
    cmdKnjizi->setText("Zatvori");
    cmdKnjizi->setToolTip("Zatvara obustavu, ili je ponovo otvara");
}

double ListaObustava::isplaceno()
{
    return isplate(lines_, table);
}

double ListaObustava::dug()
{
    return preostalidug(table, isplaceno());
}

void ListaObustava::zatvaranje()
{
    underLock(table, [this, closes = !isClosed()] {
        table.status = closes ? "2" : "";
        table.store();
    });
}

void ListaObustava::radnik(const QString& headerOfClosed)
{
    column(headerOfClosed, [this] { return isClosed(); });
    column(table.sifra, "Radnik");
    column(radnik_.ime, "Ime");
    column(radnik_.prezime, "Prezime");
    freeze(4);
}

void ListaObustava::clanarina()
{
    const bool isLocal = vob_ == "SDP";
    column(table.kreditor, isLocal ? "MZ" : "Sindikat");
    column(kreditor_.naziv, isLocal ? "Naziv mesne zajednice" : "Naziv sindikata");
    column(kreditor_.stopa, isLocal ? "Stopa samodop(%)" : "Stopa(%)").picture("999.99");
}

void ListaObustava::amount(const Number& field, const QString& header)
{
    column(field, header).picture(amountPicture);
}

void ListaObustava::amount(const QString& header, std::function<double()> value)
{
    column(header, std::move(value)).picture(amountPicture);
}

void ListaObustava::period()
{
    column(table.oddatuma, "Pocetak otplate");
    column(table.dodatuma, "Kraj otplate");
}

void ListaObustava::rate()
{
    amount(table.rata, "Rata");
    amount(table.rataakont, "Rata(akont)");
    amount("Rata(ukupna)", [this] { return table.rata + table.rataakont; });
}
