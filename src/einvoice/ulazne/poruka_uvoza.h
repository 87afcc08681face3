// What the reading and the import of a received invoice have to tell the user, or to ask him.
#pragma once
#include <functional>
#include <QString>

struct PorukaUvoza {
    enum Vrsta { informacija, upozorenje, greska };

    Vrsta vrsta;
    QString text;
    QString title = {};
    int seconds = 0; ///< after which it closes by itself

    bool operator==(const PorukaUvoza&) const = default;
};

/// Never called inside a change. The one with message boxes is in forms/razgovor_uvoza.h.
struct RazgovorUvoza {
    std::function<void(const PorukaUvoza&)> javi;
    std::function<bool(const PorukaUvoza&)> pitaj; ///< true for Yes
};
