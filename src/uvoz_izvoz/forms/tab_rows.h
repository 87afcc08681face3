// Pages whose tabs go on in a further row when one is full, which those of QTabWidget cannot.
#pragma once
#include <functional>
#include <QWidget>

class QAbstractButton;
class QStackedWidget;

class TabRows : public QWidget
{
public:
    TabRows();

    void add(const QString& title, QWidget* page);
    int current() const;
    void setTabEnabled(int tab, bool);
    void turn(int step); ///< to the next tab that is enabled, or the one before

    std::function<void()> activated;

protected:
    void resizeEvent(QResizeEvent*) override;

private:
    QList<QAbstractButton*> tabs_;
    QStackedWidget* pages_;
};
