// The two files of the PPP form. Lines are filled with blanks to 221 bytes of Windows-1250; amounts are whole dinars.
//
//     PIB;JMBG of the owner;registration number;year;persons;their income      the first line
//     JMBG;first name;surname;income;tax;pension;health;unemployment            each person
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"
#include "ppp.h"
#include "schema/maticni.h"
#include "schema/other_incomes.h"

std::optional<Datoteka> ObrazacPPP::fileOf(int part, const QString& name)
{
    const auto isFiled = [&] { return part == PPP1::deo2 || !(rows.dodatak == "*"); };
    int persons = 0;
    double income = 0;
    for (auto& row : rows.range(part))
        if (isFiled()) {
            ++persons;
            income += row.prihod;
        }
    if (!persons)
        return {};

    Open<F130> firm(data_);
    Open<VLA120> owner(data_);
    firm.find(ok_);
    owner.find(ok_);
    Slogovi lines(221, toWindows1250, ';');
    lines.text(QString(firm.pib).trimmed(), 9).text(owner.jmbg, 13).text(firm.matbroj, 15);
    lines.number(godina_, 4).number(persons, 6).number(ROUND(income, 2), 12).endRecord("Zbir prihoda");
    for (auto& row : rows.range(part))
        if (isFiled()) {
            lines.text(row.jmbg, 13).text(row.ime, 15).text(row.prezime, 15);
            for (const Number* amount : {&row.prihod, &row.porez, &row.dop_pio, &row.dop_zdr, &row.dop_nez})
                lines.number(*amount, 9);
            lines.endRecord(whoseRecord(row));
        }
    return datotekaOf(lines, name, "prevelik iznos");
}

std::vector<Datoteka> ObrazacPPP::files()
{
    std::vector<Datoteka> made;
    for (const auto& file : {fileOf(PPP1::deo2, "DEO2.TXT"), fileOf(PPP1::deo3, "DEO3.TXT")})
        if (file)
            made.push_back(*file);
    return made;
}
