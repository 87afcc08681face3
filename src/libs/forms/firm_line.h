// Tells in whose books the user works: an office keeps those of fifty firms, and a form may hide the main screen.
#pragma once
#include <QWidget>

/// Code, name and business year of the current firm, along the top of a form. It never makes the form wider: of a long
/// name it shows the beginning.
class FirmLine : public QWidget
{
public:
    QSize sizeHint() const override;

protected:
    void paintEvent(QPaintEvent*) override;
};
