// What the annual recapitulations are opened with: "T" for the costs of a year, "O" for its calculation.
#pragma once
#include "izvestaji/rekapitulacija.h"
#include "libs/dialogs/door.h"
#include "libs/session/values.h"

/// The kind, and the year that the user asks for.
struct RekapitulacijaGodine : Row {
    Number zgodina{this, "ZGODINA", 4};
    Text tipIzv{this, "TIPIZV", 1};
    Text naslov{this, "NASLOVIZVESTAJA", 60};

    explicit RekapitulacijaGodine(const QString& kind)
    {
        zgodina = values().zposlgodina;
        tipIzv = kind.trimmed().toUpper() == "O" ? "O" : "T";
        naslov = tipIzv == "O" ? "Godisnja rekapitulacija obracuna zarade" : "Godisnja rekapitulacija troskova zarade";
    }

    void fill(Work<REKAPIT>& rows) const
    {
        const Waiting waiting(naslov);
        const auto variant = tipIzv == "O" ? Varijanta::godisnjiObracun : Varijanta::godisnjiTroskovi;
        rekapitulacija3(values().data, values().zok, zgodina.toInt(), variant, rows);
    }
};
