// The mark by which the user sees at a glance where he stands.
#pragma once
#include <QFocusFrame>

/// A strong ring around the control or button of a window that has the focus. It lies outside of it, so the control
/// keeps its size and the border that says that it must be filled.
class FocusRing : public QFocusFrame
{
public:
    explicit FocusRing(QWidget& window); ///< which owns it
    static void surrounds(QWidget&);     ///< whenever this one has the focus; buttons need not say so

protected:
    void paintEvent(QPaintEvent*) override;
};
