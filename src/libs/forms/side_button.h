// The buttons beside a grid.
#pragma once
#include <QPushButton>

/// A button in the column beside a grid. It bears its picture, its text and the key that does the same.
class SideButton : public QPushButton
{
public:
    SideButton(const QString& text, const QString& icon, const QString& keyName);
    QSize sizeHint() const override;

protected:
    void paintEvent(QPaintEvent*) override;

private:
    QString keyName_;
};
