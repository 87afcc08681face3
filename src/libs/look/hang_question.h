// Desktops ask a window now and then whether it still answers, and offer to end a program that does not.
#pragma once

/// From now on they ask no new window: one that calculates or waits for another workstation cannot answer, and is well.
void letNoDesktopAsk();
