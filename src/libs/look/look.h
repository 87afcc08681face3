// Colours, fonts and pictures.
#pragma once
#include <QColor>
#include <QFont>
#include <QIcon>

class QWidget;

/// The look of the whole program: its colours, its fonts, its pictures. Forms set none of their own. Every measure
/// comes from the font, so a larger font or a finer screen makes everything larger alike.
namespace look
{

/// Once for the process; the first form does it when nobody else has.
void apply();

inline const QColor ground{0xF2, 0xF4, 0xF7}; ///< of forms
inline const QColor band{0xE4, 0xE9, 0xEF};   ///< of headers and the column of buttons
inline const QColor line{0xC9, 0xD1, 0xDA};
inline const QColor ink{0x1D, 0x24, 0x2C};
inline const QColor faint{0x6B, 0x77, 0x85};   ///< what stands there only to help
inline const QColor accent{0x1F, 0x5F, 0x8B};  ///< selections, and what the eye should find
inline const QColor focus{0x0A, 0x62, 0xD6};   ///< the ring around the control in which the user stands
inline const QColor current{0xC3, 0xDC, 0xEF}; ///< the current row of a grid
inline const QColor stripe{0xF7, 0xF9, 0xFB};  ///< every other row of a grid
inline const QColor entry{252, 237, 201};      ///< boxes that wait for the user
inline const QColor required{0, 255, 0};       ///< border of boxes that must be filled
inline const QColor optional{192, 192, 192};
inline const QColor redRow{255, 0, 26}; ///< the text of rows that are told apart from others
inline const QColor blueRow{69, 113, 186};
inline const QColor saturday{0xE0, 0xF3, 0xDC}; ///< the ground of rows of these days
inline const QColor sunday{0xBD, 0xE5, 0xB8};

/// For what stands at the edge of things.
QFont small();
/// The text of a button or an entry that ALT and a letter press: its first one, unless it names another by an &.
QString withLetter(const QString& text);
/// A box's width for so many characters.
int widthOf(int characters, const QWidget* box);
/// How wide a window must be to show its whole title.
int widthOfTitle(const QWidget* window);
/// A picture by what it means: "novo", "brisi", "ok" ... An empty one when there is none of that name. It has a colour
/// of its own, unless the ground is dark.
QIcon icon(const QString& name, QColor colour = {});

} // namespace look
