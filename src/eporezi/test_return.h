// For tests: the smallest return that the portal accepts.
#pragma once
#include "schema/eporezi.h"

/// Number 15 of the firm "01", in memory.
inline void fillTestHeader(PPPPD10& header)
{
    header.leave();
    header.ok = "01";
    header.brojpu = 15;
    header.vprijave = "1";
    header.period_god = "2014";
    header.period_mm = "03";
    header.dat_pla = QDate(2014, 4, 5);
    header.tipfirme = "1";
    header.pib = "100000090";
    header.matbroj = "07012345";
    header.naziv = "Firma doo";
    header.sediste = "016";
    header.telefon = "011 555";
    header.adresa = "Lipa 1";
    header.email = "Ana@Primer.RS";
}

/// With 100 of tax and 240 of contributions.
inline void fillTestLine(PPPPD20& line)
{
    line.leave();
    line.ok = "01";
    line.brojpu = 15;
    line.rbr = 1;
    line.sifra = "0000001";
    line.vi = "1";
    line.id = "0101980710001";
    line.prezime = "Ilic";
    line.ime = "Ana";
    line.ops = "013";
    line.katalog = "1";
    line.vprim = "01";
    line.ovp = "101";
    line.ola = "00";
    line.ben = "0";
    line.bruto = 1234.5;
    line.porez = 100;
    line.pio = 240;
}
