// The annual PPP form: what each person got from the firm in a calendar year, by the day on which it was paid. Its
// part 2 is the income from employment, its part 3 all other; each goes to the tax administration as a file.
#pragma once
#include "datoteka.h"
#include "platform/tables/work_table.h"

/// One person in one part of the form.
struct PPP1 : Table<PPP1> {
    enum { deo2 = 1, deo3 };
    Text ok{this, "OK", 2};
    Number godina{this, "GODINA", 4};
    Text mesec{this, "MESEC", 2};
    Text xyz{this, "XYZ", 1}; ///< K: from an advance or a final run
    Text sifra{this, "SIFRA", 7};
    Text ime{this, "IME", 15};
    Text prezime{this, "PREZIME", 15};
    Text mesto{this, "MESTO", 30};
    Text adresa{this, "ADRESA", 30};
    Text jmbg{this, "JMBG", 13};
    Number prihod{this, "PRIHOD", 15, 2};
    Number porez{this, "POREZ", 15, 2};
    Number dop_pio{this, "DOP_PIO", 15, 2};
    Number dop_zdr{this, "DOP_ZDR", 15, 2};
    Number dop_nez{this, "DOP_NEZ", 15, 2};
    Text dodatak{this, "DODATAK", 1};   ///< *: a row of part 3 that is only printed
    Number obrazac{this, "OBRAZAC", 1}; ///< deo2 or deo3
    Text vprihoda{this, "VPRIHODA", 1}; ///< P: from a payroll run, in the new form
    Tag ppp1{this, "PPP1", obrazac, jmbg};
};

class ObrazacPPP
{
public:
    /// The new one adds up what each payout added to its month; the old one takes the month's last advance or final
    /// run for all of it.
    enum Edition { stari, novi };
    ObrazacPPP(const Folder& data, const QString& ok, int godina, Edition);

    Work<PPP1> rows;
    int imagi = 0; ///< how many identity numbers there were when it was formed

    void roundToDinars();
    /// DEO2.TXT and DEO3.TXT; a part without persons has none. An ErrorForUser when an amount has no room.
    std::vector<Datoteka> files();

private:
    void addPart2(Edition);
    void addPart3();
    void add(const PPP1& income);
    std::optional<Datoteka> fileOf(int part, const QString& name);

    const Folder data_;
    const QString ok_;
    const int godina_;
};
