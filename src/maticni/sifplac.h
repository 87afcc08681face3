// A payment code is made of an income type, a relief and a mark of enhanced service: 101 00 0.
#pragma once
#include <QString>

/// Fills `ovp`, `ola` and `ben` of a line from its `sifplac`.
void splitSifplac(auto& line)
{
    const QString code = line.sifplac;
    line.ovp = code.left(3);
    line.ola = code.mid(3, 2);
    line.ben = code.mid(5, 1);
}

/// As lists show it: 101.00.0
inline QString sifplacShown(const QString& code)
{
    return code.isEmpty() ? code : code.left(3) + '.' + code.mid(3, 2) + '.' + code.mid(5);
}
