// The annual PPP form: what each person got from the firm in a calendar year, by the day on which it was paid. Its
// part 2 is the income from employment, its part 3 all other; each goes to the tax administration as a file.
#pragma once
#include "datoteka.h"
#include "platform/tables/work_table.h"

struct PPP_PO;

/// One person in one part of the form.
struct PPP1 : Table<PPP1> {
    enum { deo2 = 1, deo3 };
    Text sifra{this, "SIFRA", 7};
    Text ime{this, "IME", 30};
    Text prezime{this, "PREZIME", 30};
    Text mesto{this, "MESTO", 50};
    Text adresa{this, "ADRESA", 25};
    Text jmbg{this, "JMBG", 13};
    Number prihod{this, "PRIHOD", 15, 2};
    Number porez{this, "POREZ", 15, 2};
    Number dop_pio{this, "DOP_PIO", 15, 2};
    Number dop_zdr{this, "DOP_ZDR", 15, 2};
    Number dop_nez{this, "DOP_NEZ", 15, 2};
    Text dodatak{this, "DODATAK", 1};   ///< *: a row of part 3 that is only printed
    Number obrazac{this, "OBRAZAC", 1}; ///< deo2 or deo3
    Tag ppp1{this, "PPP1", obrazac, jmbg};
};

class ObrazacPPP
{
public:
    ObrazacPPP(const Folder& data, const QString& ok, int godina);

    Work<PPP1> rows;
    int imagi = 0;       ///< how many identity numbers there were when it was formed
    QStringList notices; ///< what the user must know

    void roundToDinars();
    /// DEO2.TXT and DEO3.TXT; a part without persons has none. An ErrorForUser when an amount has no room.
    std::vector<Datoteka> files();

private:
    void add(const PPP_PO& income);
    void addEmptyPart3();
    std::optional<Datoteka> fileOf(int part, const QString& name);

    const Folder data_;
    const QString ok_;
    const int godina_;
};
