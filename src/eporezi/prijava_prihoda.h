// Forms the return of a payment outside the payroll: an additional income, an income outside employment, a commuting
// run.
//
//     PrijavaPrihoda prijava(data, {.ok = run.ok, ..., .brojpu = run.brojpu.toInt()});
//     tables::Change change(run.path());
//     prijava.formAnew();
//     for (...) { PPPPD20& line = prijava.lineFor(worker); line.bruto = ...; line.append(); }
//     run.brojpu = prijava.finish();
#pragma once
#include "obracuni/podnete_prijave.h"
#include "schema/eporezi.h"

class PrijavaPrihoda
{
public:
    /// The document that is paid.
    struct Isplata {
        QString ok;
        int godina = 0;
        QString mesec;
        int brdok = 0; ///< this and `dok` only of a run
        QString dok = {};
        QString ovp;
        QString opis;
        QDate datum;
        int brojpu = 0; ///< of the return that was formed for it before, if any
    };
    PrijavaPrihoda(const Folder& data, const Isplata&);

    /// Deletes the earlier return, unless its number has meanwhile gone to one for another period or income. One that
    /// was filed stays, to be amended by the next: gives its number, otherwise 0. An ErrorForUser while it is closed.
    int remove();
    /// Adds a header with the firm's next number. It takes the place of the earlier return.
    void formAnew();
    /// The next line, for a row of KAD120 or KAD920. The caller adds kind of recipient, catalogue and amounts,
    /// and appends it.
    template <class Person> PPPPD20& lineFor(const Person& person)
    {
        beginLine();
        line_.sifra = person.sifra;
        line_.vi = person.vi.isEmpty() ? QString("1") : QString(person.vi);
        line_.id = person.jmbg;
        line_.prezime = person.prezime;
        line_.ime = person.ime;
        line_.ops = person.ops;
        return line_;
    }
    /// After the last line. Gives the number of the return that counts: a filed one that says the same is not amended.
    /// 0 when there is nothing to declare.
    int finish();
    QString outcome() const; ///< for the user

private:
    bool findEarlier();
    void beginLine();

    const Folder data_;
    const Isplata isplata_;
    Open<PPPPD10> header_;
    Open<PPPPD20> line_;
    ZamenaPrijava zamena_;
    int lines_ = 0;
    bool isNeeded_ = true;
};
