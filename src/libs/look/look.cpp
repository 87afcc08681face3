// Applies the program's look, and draws its pictures.
#include "look.h"
#include <QApplication>
#include <QFocusFrame>
#include <QFontDatabase>
#include <QGuiApplication>
#include <QProxyStyle>
#include <QScreen>

/// The first of these that the computer has. All have Serbian letters; the largest forms fit 1366 x 768 in the first.
static QString fontFamily()
{
    const QStringList installed = QFontDatabase::families();
    for (const char* family : {"Liberation Sans", "Segoe UI", "Noto Sans", "Open Sans", "DejaVu Sans"})
        if (installed.contains(family))
            return family;
    return QGuiApplication::font().family();
}

/// 10 points on a screen of 1080 lines or less. Desktops that do not scale their programs on a finer screen get more.
static double fontSize()
{
    const QScreen* screen = QGuiApplication::primaryScreen();
    return 10 * std::clamp(screen ? screen->size().height() / 1080.0 : 1.0, 1.0, 2.0);
}

/// Small pictures, such as those in text boxes and menus, grow with the letters beside them, and so does the ring
/// around the focus.
class FusionWithPictures : public QProxyStyle
{
public:
    using QProxyStyle::QProxyStyle;
    int pixelMetric(PixelMetric metric, const QStyleOption* option, const QWidget* widget) const override
    {
        if (metric == PM_SmallIconSize)
            return QFontMetrics(QApplication::font()).height();
        if (metric == PM_FocusFrameHMargin || metric == PM_FocusFrameVMargin)
            if (qobject_cast<const QFocusFrame*>(widget))
                return std::max(3, QFontMetrics(QApplication::font()).height() / 5);
        return QProxyStyle::pixelMetric(metric, option, widget);
    }
};

static QString colours(QString sheet)
{
    const std::pair<const char*, QColor> names[] = {
        {"@ground", look::ground},     {"@band", look::band},
        {"@line", look::line},         {"@ink", look::ink},
        {"@faint", look::faint},       {"@accent", look::accent},
        {"@current", look::current},   {"@scroll", look::line.darker(115)},
        {"@entry", look::entry},       {"@required", look::required},
        {"@optional", look::optional},
    };
    for (const auto& [name, colour] : names)
        sheet.replace(name, colour.name());
    // A style sheet knows the size of pictures in pixels only.
    sheet.replace("@icon", QString::number(QFontMetrics(QApplication::font()).height()) + "px");
    return sheet;
}

void look::apply()
{
    static bool done = false;
    if (std::exchange(done, true))
        return;

    QFont font(fontFamily());
    font.setPointSizeF(fontSize());
    font.setKerning(false); // or "11" is narrower than other digits, and amounts do not stand below each other
    QApplication::setFont(font);
    QApplication::setStyle(new FusionWithPictures("Fusion"));

    QPalette palette;
    palette.setColor(QPalette::Window, ground);
    palette.setColor(QPalette::Base, Qt::white);
    palette.setColor(QPalette::AlternateBase, stripe);
    palette.setColor(QPalette::Button, Qt::white);
    for (auto role : {QPalette::WindowText, QPalette::Text, QPalette::ButtonText})
        palette.setColor(role, ink);
    for (auto role : {QPalette::WindowText, QPalette::Text, QPalette::ButtonText})
        palette.setColor(QPalette::Disabled, role, faint);
    palette.setColor(QPalette::Highlight, accent);
    palette.setColor(QPalette::HighlightedText, Qt::white);
    palette.setColor(QPalette::PlaceholderText, faint);
    QApplication::setPalette(palette);

    qApp->setStyleSheet(colours(R"(
        QLineEdit, QPlainTextEdit, QComboBox { border: 1px solid @optional; border-radius: 2px; background: @entry;
            padding: 0.2em 0.3em; selection-background-color: @accent; lineedit-password-character: 42; }
        QLineEdit:focus, QPlainTextEdit:focus, QComboBox:focus { background: white; border-color: @accent; }
        QLineEdit[pretraga="true"] { background: #6b6858; color: white; font-weight: bold; }
        QCheckBox, *[grupa="true"] { border: 1px solid transparent; border-radius: 2px; }
        QCheckBox { padding: 0.1em 0.2em; }
        QCheckBox:focus, *[grupa="true"]:focus { border-color: @accent; background: white; }
        QListWidget { border: 1px solid @line; selection-background-color: @current; selection-color: @ink; }
        QListWidget:focus { border-color: @accent; }
        *[obavezan="true"], *[obavezan="true"]:focus { border-color: @required; }
        QLineEdit:disabled, QLineEdit:read-only, QPlainTextEdit:disabled, QPlainTextEdit:read-only, QComboBox:disabled {
            background: @ground; border-color: @line; color: @ink; }
        QComboBox[strelica="true"]::drop-down { border: none; width: 1.5em; }
        QComboBox[strelica="true"]::down-arrow { image: none; }
        *[lista="true"] { border: 1px solid @line; }
        *[lista="true"]:focus { border-color: @accent; }
        QTabWidget::pane { border: 1px solid @line; background: @ground; }
        QTabBar::tab { border: 1px solid @line; border-bottom: none; background: @band; padding: 0.35em 1em; }
        QTabBar::tab:selected { background: @ground; border-top: 2px solid @accent; }
        QDialog { border: 1px solid @line; }
        QDialog[okvir="true"] { border: 1px solid @accent; }
        QLabel[naslov="true"] { background: @accent; color: white; font-weight: bold; padding: 0.35em 0.5em; }
        QMessageBox QLabel { padding: 0.4em; }
        QMessageBox QPushButton { min-width: 5em; }
        QAbstractScrollArea::corner { background: @ground; border: none; }
        QScrollBar { background: @ground; border: none; }
        QScrollBar:vertical { width: 0.9em; }
        QScrollBar:horizontal { height: 0.9em; }
        QScrollBar::handle { background: @scroll; border-radius: 0.25em; margin: 0.12em; }
        QScrollBar::handle:vertical { min-height: 2em; }
        QScrollBar::handle:horizontal { min-width: 2em; }
        QScrollBar::handle:hover { background: @accent; }
        QScrollBar::add-line, QScrollBar::sub-line { width: 0; height: 0; }
        QPushButton { border: 1px solid @line; border-radius: 3px; background: white; padding: 0.35em 0.8em;
            icon-size: @icon; }
        QCheckBox::indicator { width: 1em; height: 1em; }
        QPushButton:hover, QPushButton:focus { border-color: @accent; }
        QPushButton:pressed { background: @band; }
        QPushButton:disabled { background: @ground; color: @faint; }
        QMenu { background: white; border: 1px solid @line; padding: 0.3em; }
        QMenu::item { padding: 0.35em 2em 0.35em 0.8em; }
        QMenu::item:selected { background: @current; }
        QMenu::item:disabled { color: @faint; }
        QLabel#prigovor { background: #b3261e; color: white; border-radius: 3px; padding: 0.3em; }
        QToolTip { background: @ink; color: white; border: none; padding: 0.3em; }
    )"));
}

QFont look::small()
{
    QFont font = QApplication::font();
    font.setPointSizeF(font.pointSizeF() * 0.8);
    return font;
}

QString look::withLetter(const QString& text)
{
    return text.isEmpty() || text.contains('&') ? text : '&' + text;
}

int look::widthOf(int characters, const QWidget* box)
{
    // Long texts are mostly small letters and rarely full.
    const double seen = characters <= 12 ? characters : 12 + 0.85 * (std::min(characters, 60) - 12);
    const QFontMetrics metrics = box->fontMetrics();
    return int((seen + 1) * metrics.horizontalAdvance('0')) + metrics.height();
}

int look::widthOfTitle(const QWidget* window)
{
    // The frame has buttons beside it, and its letters may be bold.
    const QFontMetrics metrics = window->fontMetrics();
    return metrics.horizontalAdvance(window->windowTitle()) * 5 / 4 + metrics.height() * 6;
}
