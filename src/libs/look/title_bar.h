// A frame of the program's own, for windows that must have no close box: some desktops draw one whatever they are told.
#pragma once

class QWidget;

/// The window, which has its layout by now, gets a bar with its title and nothing else. It is moved by that bar.
void replaceFrame(QWidget& window);
/// A bar over the whole width of any window, below those that it has.
void addAtTop(QWidget& window, QWidget* bar);
/// Before such a window is shown. Left to the desktop it may not learn where it is, and its lists drop down elsewhere.
void placeInMiddle(QWidget& window);
