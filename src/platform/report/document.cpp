// Records the pages of a report, and plays them to screen, printer and PDF.
#include "document.h"
#include "error.h"
#include "platform/os/files.h"
#include "platform/text/search.h"
#include <QBuffer>
#include <QCryptographicHash>
#include <QDir>
#include <QFileInfo>
#include <QPainter>
#include <QPdfWriter>

namespace report
{

namespace
{

const QColor grayLetters(90, 90, 90);
const QColor backgroundColor(232, 236, 240);
const QColor hairlineColor(185, 190, 196);

} // namespace

quint16 Document::fontIndex(const Style& style)
{
    const auto known = std::find(styles_.begin(), styles_.end(), style);
    if (known != styles_.end())
        return quint16(known - styles_.begin());
    styles_.push_back(style);
    fonts_.push_back(fontOf(style));
    return quint16(styles_.size() - 1);
}

void Document::draw(int number, const Mark& mark, QPoint at)
{
    Page& page = pages_[size_t(number)];
    const QRect place = mark.place.translated(at);
    if (mark.kind == Mark::picture) {
        page.pictures.push_back({place, mark.image});
    } else if (mark.kind != Mark::text) {
        page.shapes.push_back({qint16(place.x()), qint16(place.y()), qint16(place.width()), qint16(place.height()),
                               quint8(mark.thickness), mark.kind});
    } else if (!mark.letters.isEmpty()) {
        int x = place.x();
        if (mark.align != Align::left) {
            const int free = place.width() - widthOf(mark.letters, mark.style);
            x += mark.align == Align::right ? free : free / 2;
        }
        page.letters += mark.letters + u'\n';
        page.texts.push_back(
            {qint16(x), qint16(place.y() + place.height()), quint16(mark.letters.size()), fontIndex(mark.style)});
    }
}

void Document::paint(QPainter& painter, int number) const
{
    const Page& page = pages_[size_t(number)];
    for (const auto& shape : page.shapes) {
        const QRect place(shape.x, shape.y, shape.width, shape.height);
        if (shape.kind == Mark::background) {
            painter.fillRect(place, backgroundColor);
            continue;
        }
        const QColor color = shape.kind == Mark::hairline ? hairlineColor : QColor(Qt::black);
        painter.setPen(QPen(color, shape.thickness, Qt::SolidLine, Qt::FlatCap, Qt::MiterJoin));
        if (shape.kind == Mark::frame)
            painter.drawRect(place);
        else
            painter.drawLine(shape.x, shape.y, shape.x + shape.width, shape.y + shape.height);
    }
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    for (const auto& picture : page.pictures)
        painter.drawImage(picture.place, picture.image);

    int font = -1;
    const QChar* letters = page.letters.constData();
    for (const auto& text : page.texts) {
        if (text.font != font) {
            font = text.font;
            painter.setFont(fonts_[text.font]);
            painter.setPen(styles_[text.font].gray ? grayLetters : QColor(Qt::black));
        }
        painter.drawText(QPointF(text.x, text.y), QString::fromRawData(letters, text.length));
        letters += text.length + 1;
    }
}

int Document::find(const QString& sought, int from) const
{
    const Words words(sought);
    for (int i = 0; i < pageCount(); ++i) {
        const int page = (from + i) % pageCount();
        if (words.areIn(pages_[size_t(page)].letters))
            return page;
    }
    return -1;
}

QPageLayout Document::pageLayout() const
{
    // Printers know sizes upright.
    const bool isWide = pageSize_.width() > pageSize_.height();
    return {QPageSize(isWide ? pageSize_.transposed() : pageSize_, QPageSize::Millimeter),
            isWide ? QPageLayout::Landscape : QPageLayout::Portrait,
            {}};
}

void Document::print(QPagedPaintDevice& device, PageRange range) const
{
    const int first = std::max(range.from, 1) - 1;
    const int end = std::min(range.to, pageCount());
    if (first >= end)
        throw Error(Error::noOutput, QStringLiteral("Nema strana od %1 do %2").arg(range.from).arg(range.to));

    device.setPageLayout(pageLayout());
    QPainter painter;
    bool isGood = painter.begin(&device);
    const double scale = double(device.logicalDpiX()) / unitsPerInch;
    painter.scale(scale, scale);
    for (int page = first; isGood && page < end; ++page) {
        isGood = page == first || device.newPage();
        paint(painter, page);
    }
    if (!isGood || !painter.end())
        throw Error(Error::noOutput, QStringLiteral("Stampanje nije uspelo"));
}

QString Document::savePdf(const QString& asked, PageRange range) const
{
    const QString path = QFileInfo(files::find(asked)).absoluteFilePath();
    files::makeFolder(QFileInfo(path).path());
    QBuffer pdf;
    pdf.open(QBuffer::WriteOnly);
    QPdfWriter writer(&pdf);
    writer.setTitle(title_);
    writer.setCreator("zevil " + fingerprint());
    writer.setResolution(unitsPerInch);
    print(writer, range);
    try {
        files::save(path, pdf.data());
    } catch (const ErrorForUser&) {
        throw Error(Error::noOutput, QStringLiteral("PDF ne moze da se snimi: %1").arg(path));
    }
    return path;
}

/// Of all that its pages say; not of how it looks, which depends on the computer's fonts.
QString Document::fingerprint() const
{
    QCryptographicHash hash(QCryptographicHash::Sha256);
    for (const Page& page : pages_)
        hash.addData(page.letters.toUtf8() + '\f');
    return QString::fromLatin1(hash.result().toHex());
}

bool Document::isSavedIn(const QString& path) const
{
    QByteArray inPdf; // as it writes its texts
    for (const QChar digit : fingerprint())
        inPdf.append('\0').append(digit.toLatin1());
    QFile file(files::find(path));
    return file.open(QFile::ReadOnly) && file.readAll().contains(inPdf);
}

} // namespace report
