// In the code page Č, Ć, Đ, Š and Ž stand behind Z. Here each gets the place that it has in the alphabet.
#include "alphabet.h"
#include "codepage.h"
#include <numeric>

QByteArray alphabetKey(QStringView letters)
{
    static const QByteArray places = [] {
        QByteArray order(256, 0), places(256, 0);
        std::iota(order.begin(), order.end(), char(0));
        const QByteArray pairs = toWindows1250(u"CČČĆDĐSŠZŽ"); // each with the letter before it
        for (qsizetype i = 0; i < pairs.size(); i += 2) {
            order.remove(order.indexOf(pairs[i + 1]), 1);
            order.insert(order.indexOf(pairs[i]) + 1, pairs[i + 1]);
        }
        for (int place = 0; place < 256; ++place)
            places[uchar(order[place])] = char(place);
        return places;
    }();
    QByteArray text = capitals1250(toWindows1250(letters));
    for (char& letter : text)
        letter = places[uchar(letter)];
    return text;
}
