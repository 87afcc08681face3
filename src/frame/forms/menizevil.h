// The main screen.
#pragma once
#include <QWidget>

struct UserMenu;
class QComboBox;
class QGridLayout;
class QPushButton;
class QToolButton;
class QTreeWidget;

/// The main screen, behind all forms: the firm, the user's tree menu, and the ways to portals and to the support.
class MeniZevil : public QWidget
{
public:
    MeniZevil();

    /// The menus from which the user may choose. Without one to start with he gets neither tree nor choice.
    void offerMenus(const std::vector<UserMenu>&);
    std::function<void(const QString& path)> menuChosen;

    /// The firm or the user may be others now.
    void refresh();
    void setWallpaper(const QString& picture);

protected:
    void paintEvent(QPaintEvent*) override;
    void resizeEvent(QResizeEvent*) override;
    bool eventFilter(QObject*, QEvent*) override; ///< the keys of tree and choice

private:
    void applyLook();
    void buildTree();
    QGridLayout* tiles();
    QLayout* aboutProgram();
    void fillTree(const QString& path);
    void choose(const QString& path);
    void runNode();

    QComboBox* kombo;
    QTreeWidget* drvo;
    QPushButton* firm_;
    std::vector<QToolButton*> ofFirm_; ///< tiles that need a firm
    QString shownMenu_;
    QPixmap wallpaper_;
};
