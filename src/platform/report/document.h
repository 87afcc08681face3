// A report that has been made.
#pragma once
#include "letters.h"
#include <QImage>
#include <QPageLayout>
#include <QRect>

class QPagedPaintDevice;
class QPainter;

namespace report
{

enum class Align : quint8 { left, center, right };

/// One thing on a page.
struct Mark {
    enum Kind : quint8 { text, line, hairline, frame, background, picture };
    Kind kind;
    Align align = Align::left; ///< of a text between the sides of `place`
    QRect place;               ///< a text stands on its lower edge; a line leads from its top left to its bottom right
    Style style;
    QString letters;
    QImage image;
    int thickness = 2; ///< of a line or frame
};

/// Pages "from - to" as users write them: both belong to it.
struct PageRange {
    int from = 1;
    int to = 60000;
};

/// A report that has been made: its pages as a recorded drawing, the same for screen, printer and PDF.
class Document
{
public:
    explicit Document(QSizeF pageSize = {210, 297}, const QString& title = {})
        : pageSize_(pageSize)
        , title_(title)
    {
    }

    int pageCount() const { return int(pages_.size()); }
    QSizeF pageSize() const { return pageSize_; } ///< in millimetres
    QPageLayout pageLayout() const;               ///< the same for printers
    QString title() const { return title_; }

    /// `page` counts from 0. The painter must measure in the units of letters.h.
    void paint(QPainter&, int page) const;
    /// All texts of a page, one a line, in the order in which they were printed.
    QString text(int page) const { return pages_[size_t(page)].letters; }
    /// The next page from `page` on, also from the beginning, on which the text stands, in letters of any case and
    /// with or without their marks. -1 when there is none.
    int find(const QString& text, int page) const;

    /// To a printer or the like. Throws Error, also when there is no such page.
    void print(QPagedPaintDevice&, PageRange = {}) const;
    /// Writes one PDF file, makes its folders, and replaces an older file only when the new one is whole.
    /// Gives the path under which it lies. Throws Error.
    QString savePdf(const QString& path, PageRange = {}) const;
    /// Whether the PDF at this path was made of a document that said the same.
    bool isSavedIn(const QString& path) const;

    // --- for the one who makes it ---------------------------------------------------------------------
    void addPage() { pages_.emplace_back(); }
    void draw(int page, const Mark&, QPoint at);

private:
    // Small on purpose: a run of payslips has a million texts.
    struct Text {
        qint16 x, y;
        quint16 length; ///< its letters follow those of the text before and a line feed
        quint16 font;
    };
    struct Shape {
        qint16 x, y, width, height;
        quint8 thickness;
        Mark::Kind kind;
    };
    struct Picture {
        QRect place;
        QImage image;
    };
    struct Page {
        QString letters;
        std::vector<Text> texts;
        std::vector<Shape> shapes;
        std::vector<Picture> pictures;
    };
    quint16 fontIndex(const Style&);
    QString fingerprint() const;

    QSizeF pageSize_;
    QString title_;
    std::vector<Page> pages_;
    std::vector<Style> styles_;
    std::vector<QFont> fonts_;
};

} // namespace report
