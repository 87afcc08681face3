// The M-4 record: 147 bytes of code page 437. Amounts are in para.
//
//       1  "6"                  33  activity code       60  earnings           100  enhanced months, days
//       2  year                 39  JMBG                70  their contribution 104  its code, 1214
//       6  roll, position       52  months, days        80  compensations      108  its contribution
//      14  PIB                  56  hours, "0000"       90  their contribution 118  surname
//      23  registration number                                                 133  first name
#include "m4_datoteka.h"
#include "m4_strane.h"
#include "platform/text/codepage.h"
#include <QUrl>

namespace
{

class RecordsOfM4 : public Slogovi
{
public:
    RecordsOfM4(const QString& pib, const QString& delatnost, int godina, bool enhanced)
        : Slogovi(147, toCodePage437)
        , pib_(pib)
        , delatnost_(delatnost)
        , godina_(godina)
        , enhanced_(enhanced)
    {
    }

    void add(const KAD090& row)
    {
        if (row.jmbg.isEmpty())
            return;
        text("6", 1).number(godina_, 4).number(QString(row.mfrol).toInt(), 4).number(QString(row.mfpoz).toInt(), 4);
        text(pib_, 9).text(row.regbr, 10).text(delatnost_, 6).text(row.jmbg, 13);
        number(row.mm1, 2).number(row.dd1, 2).number(0, 4);
        for (const Number* amount : {&row.zarada, &row.dop1, &row.naknade, &row.dop2})
            para(*amount, 10);
        if (enhanced_ && row.iznosbene > 0)
            number(row.mm1, 2).number(row.dd1, 2).text(row.tipbene.padded().remove(2, 1), 4).para(row.iznosbene, 10);
        else
            number(0, 18);
        text(row.prezime, 15).text(row.ime, 15).endRecord(whoseRecord(row));
    }

    Datoteka file(const QString& name) const
    {
        return datotekaOf(*this, name, "negativan ili prevelik iznos ili staz");
    }

private:
    const QString pib_, delatnost_;
    const int godina_;
    const bool enhanced_;
};

} // namespace

Datoteka datotekaM4(KAD090& rows, const F130& firm, int godina, bool owners)
{
    RecordsOfM4 records(firm.pib, firm.sifradel, godina, !owners);
    for (auto& row : rows.rows())
        records.add(row);
    return records.file(owners ? "obrazac_4kSP.TXT" : "obrazac_4k.TXT");
}

std::vector<Datoteka> datotekeM4(KAD090& rows, const F130& firm, int godina)
{
    const QString delatnost = QString(firm.sifradel).trimmed().rightJustified(6, '0').right(6);
    std::vector<Datoteka> made;
    for (const GrupaM4& group : byRegistrationNumber(rows)) {
        RecordsOfM4 records(firm.pib, delatnost, godina, true);
        for (const auto row : group.rows)
            if (rows.go(row) && !rows.status.isEmpty())
                records.add(rows);
        // A slash in the number must not lead into another folder.
        const QByteArray name = QUrl::toPercentEncoding(firm.ok + "_obr_4k_" + group.regbr.trimmed(), " ");
        made.push_back(records.file(QString::fromLatin1(name) + ".TXT"));
    }
    return made;
}
