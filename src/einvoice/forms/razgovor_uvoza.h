// The messages and questions of a received invoice, in boxes.
#pragma once
#include "einvoice/ulazne/poruka_uvoza.h"
#include "libs/dialogs/door.h"

inline Message boxOf(const PorukaUvoza& poruka)
{
    constexpr Message::Icon icons[]{Message::information, Message::exclamation, Message::stop};
    return {.icon = icons[poruka.vrsta], .text = poruka.text, .title = poruka.title, .seconds = poruka.seconds};
}

inline void prikaziPoruke(const QList<PorukaUvoza>& poruke)
{
    for (const PorukaUvoza& poruka : poruke)
        answer(boxOf(poruka));
}

inline RazgovorUvoza razgovorUvoza()
{
    return {.javi = [](const PorukaUvoza& poruka) { answer(boxOf(poruka)); },
            .pitaj =
                [](const PorukaUvoza& poruka) {
                    Message question = boxOf(poruka);
                    question.buttons = QStringList{"&Da", "&Ne"};
                    return answer(question) == 0;
                }};
}
