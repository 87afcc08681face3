// The pictures of buttons and menus, drawn with a pen on a field of 24 by 24, so they are sharp at any size.
//
//     M x y   lift the pen and go there        O x y r     a circle
//     L x y   draw a line to there             R x y w h   a rectangle
#include "look.h"
#include <QIcon>
#include <QIconEngine>
#include <QPainter>
#include <QPainterPath>
#include <QPen>
#include <QPixmap>

namespace
{

struct Picture {
    const char* name;
    QRgb colour;
    const char* strokes;
};

constexpr QRgb blue = 0xFF1F5F8B, green = 0xFF2E7D4F, red = 0xFFB3261E, amber = 0xFFB97400, grey = 0xFF55616E;

constexpr Picture pictures[] = {
    {"novo", green, "M 12 5 L 12 19 M 5 12 L 19 12"},
    {"kopiraj", blue, "R 4 4 11 13 M 9 20 L 20 20 L 20 8"},
    {"ispravi", blue, "M 4 20 L 5 15 L 16 4 L 20 8 L 9 19 L 4 20 M 13 7 L 17 11"},
    {"brisi", red,
     "M 4 7 L 20 7 M 9 7 L 9 4 L 15 4 L 15 7 M 6 7 L 7 20 L 17 20 L 18 7 M 10 11 L 10 16 M 14 11 L 14 16"},
    {"trazi", blue, "O 10 10 6 M 14.5 14.5 L 20 20"},
    {"uvecaj", blue, "O 10 10 6 M 14.5 14.5 L 20 20 M 7 10 L 13 10 M 10 7 L 10 13"},
    {"umanji", blue, "O 10 10 6 M 14.5 14.5 L 20 20 M 7 10 L 13 10"},
    {"cela strana", blue, "R 5 3 14 18"},
    {"filter", blue, "M 3 5 L 21 5 L 14 13 L 14 19 L 10 21 L 10 13 L 3 5"},
    {"filter ukljucen", red,
     "M 3 5 L 21 5 L 14 13 L 14 19 L 10 21 L 10 13 L 3 5 M 6 7 L 18 7 M 8 9 L 16 9 M 10 11 L 14 11"},
    {"export", blue, "M 12 15 L 12 3 M 7 8 L 12 3 L 17 8 M 4 14 L 4 20 L 20 20 L 20 14"},
    {"izlaz", grey, "M 14 4 L 5 4 L 5 20 L 14 20 M 10 12 L 21 12 M 17 8 L 21 12 L 17 16"},
    {"akcija", blue, "M 13 3 L 6 13 L 12 13 L 11 21 L 18 11 L 12 11 L 13 3"},
    {"stavke", blue, "M 9 6 L 20 6 M 9 12 L 20 12 M 9 18 L 20 18 M 4 6 L 5 6 M 4 12 L 5 12 M 4 18 L 5 18"},
    {"knjizi", green, "R 4 4 16 16 M 8 12 L 11 15 L 16 9"},
    {"razmena", blue, "M 4 8 L 19 8 M 15 4 L 19 8 L 15 12 M 20 16 L 5 16 M 9 12 L 5 16 L 9 20"},
    {"print", blue,
     "M 7 9 L 7 3 L 17 3 L 17 9 M 7 17 L 4 17 L 4 9 L 20 9 L 20 17 L 17 17 M 7 14 L 17 14 L 17 21 L 7 21 L 7 14"},
    {"ok", green, "M 4 13 L 10 19 L 20 6"},
    {"prekid", red, "M 6 6 L 18 18 M 18 6 L 6 18"},
    {"info", grey, "O 12 12 9 M 12 11 L 12 17 M 12 7 L 12 7.5"},
    {"pitanje", blue,
     "O 12 12 10 M 9 9.5 L 9.5 8 L 11 7 L 13 7 L 14.5 8 L 15 9.5 L 14.5 11 L 12 13 L 12 14.5 M 12 17.5 L 12 17.6"},
    {"obavestenje", blue, "O 12 12 10 M 12 11 L 12 17 M 12 7 L 12 7.1"},
    {"upozorenje", amber, "M 12 2.5 L 22.5 21 L 1.5 21 L 12 2.5 M 12 9 L 12 15 M 12 18 L 12 18.1"},
    {"greska", red, "O 12 12 10 M 8.5 8.5 L 15.5 15.5 M 15.5 8.5 L 8.5 15.5"},
    {"firma", blue,
     "R 5 3 14 18 M 9 7 L 9.5 7 M 14.5 7 L 15 7 M 9 11 L 9.5 11 M 14.5 11 L 15 11 M 10 21 L 10 16 L 14 16 L 14 21"},
    {"sve", green, "R 4 4 16 16 M 8 12 L 11 15 L 16 9"},
    {"nista", grey, "R 4 4 16 16"},
    {"tabela", green, "R 3 4 18 16 M 3 9 L 21 9 M 3 14.5 L 21 14.5 M 9 4 L 9 20 M 15 4 L 15 20"},
    {"tekst", blue, "R 5 3 14 18 M 8 8 L 16 8 M 8 12 L 16 12 M 8 16 L 13 16"},
    {"baza", grey, "R 4 4 16 5 R 4 9.5 16 5 R 4 15 16 5"},
    {"web", blue, "O 12 12 9 M 3 12 L 21 12 M 12 3 L 8 8 L 8 16 L 12 21 M 12 3 L 16 8 L 16 16 L 12 21"},
    {"mail", blue, "R 3 5 18 14 M 3 7 L 12 14 L 21 7"},
    {"telefon", blue, "M 5 4 L 9 4 L 11 9 L 8 11 L 13 16 L 15 13 L 20 15 L 20 19 L 17 21 L 10 18 L 5 12 L 3 7 L 5 4"},
    {"video", blue, "R 3 5 18 14 M 10 9 L 15 12 L 10 15 L 10 9"},
    {"ljudi", blue, "O 9 8 4 M 2 20 L 4 15 L 14 15 L 16 20 M 15 4 L 18 6 L 18 10 L 15 12 M 18 15 L 22 20"},
    {"drzava", blue, "M 3 9 L 12 3 L 21 9 L 3 9 M 5 20 L 19 20 M 6 10 L 6 18 M 12 10 L 12 18 M 18 10 L 18 18"},
    {"podrska", blue, "R 3 4 18 12 M 9 20 L 15 20 M 12 16 L 12 20 M 8 10 L 11 13 L 16 7"},
    {"folder", blue, "M 3 19 L 3 5 L 9 5 L 11 8 L 21 8 L 21 19 L 3 19"},
    {"xml", red, "M 8 7 L 3 12 L 8 17 M 16 7 L 21 12 L 16 17 M 14 5 L 10 19"},
};

QPainterPath pathOf(const char* strokes)
{
    QPainterPath path;
    QStringList words = QString(strokes).split(' ');
    auto number = [&words] { return words.takeFirst().toDouble(); };
    while (!words.isEmpty()) {
        const QString command = words.takeFirst();
        const double x = number(), y = number();
        if (command == "M") {
            path.moveTo(x, y);
        } else if (command == "L") {
            path.lineTo(x, y);
        } else if (command == "O") {
            const double radius = number();
            path.addEllipse(QPointF(x, y), radius, radius);
        } else {
            const double width = number();
            path.addRoundedRect(x, y, width, number(), 1.5, 1.5);
        }
    }
    return path;
}

class Drawn : public QIconEngine
{
public:
    Drawn(const char* strokes, QColor colour)
        : path_(pathOf(strokes))
        , colour_(colour)
    {
    }

    void paint(QPainter* painter, const QRect& place, QIcon::Mode mode, QIcon::State) override
    {
        painter->save();
        painter->setRenderHint(QPainter::Antialiasing);
        painter->translate(place.topLeft());
        painter->scale(place.width() / 24.0, place.height() / 24.0);
        const QColor colour = mode == QIcon::Disabled ? look::line : colour_;
        painter->strokePath(path_, QPen(colour, 2, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter->restore();
    }

    QPixmap pixmap(const QSize& size, QIcon::Mode mode, QIcon::State state) override
    {
        QPixmap pixmap(size);
        pixmap.fill(Qt::transparent);
        QPainter painter(&pixmap);
        paint(&painter, pixmap.rect(), mode, state);
        return pixmap;
    }

    QIconEngine* clone() const override { return new Drawn(*this); }

private:
    QPainterPath path_;
    QColor colour_;
};

} // namespace

QIcon look::icon(const QString& name, QColor colour)
{
    for (const auto& picture : pictures)
        if (name == picture.name)
            return QIcon(new Drawn(picture.strokes, colour.isValid() ? colour : QColor::fromRgb(picture.colour)));
    return {};
}
