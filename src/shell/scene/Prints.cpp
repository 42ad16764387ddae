#include "shell/scene/Prints.h"

#include <QPainter>
#include <QPainterPath>

namespace shell {

namespace {

constexpr QSize Sheet(2048, 1024);

// A text's outline, stretched into a frame, no wider than it is by nature times `widest`
void drawStretched(QPainter& painter, const QFont& font, const QString& text, QRectF frame, double widest) {
    QPainterPath path;
    path.addText(0, 0, font, text);
    const QRectF size = path.boundingRect();
    if (size.isEmpty()) return;
    const double high = frame.height() / size.height(),
                 wide = std::min(frame.width() / size.width(), high * widest);
    QTransform transform;
    transform.translate(frame.center().x(), frame.center().y());
    transform.scale(wide, high);
    transform.translate(-size.center().x(), -size.center().y());
    painter.fillPath(transform.map(path), Qt::white);
}

void drawPicture(QPainter& painter, const QImage& picture, QRect frame) {
    if (picture.isNull()) return;
    const QSize size = picture.size().scaled(frame.size(), Qt::KeepAspectRatio);
    QRect where({}, size);
    where.moveCenter(frame.center());
    painter.drawImage(where, picture);
}

// A sponsor has the colour of the number, so his print needs none of its own: its red tells where the plain
// shirt surrounds the letters.
void surround(QImage& sheet, QRect print) {
    constexpr int Coarse = 11; // points: half a centimetre
    constexpr int Full = 9;    // a ninth of a letter already clears the pattern
    const auto smooth = Qt::SmoothTransformation;
    const QImage soft = sheet.copy(print)
                            .scaled(print.size() / Coarse, Qt::IgnoreAspectRatio, smooth)
                            .scaled(print.size(), Qt::IgnoreAspectRatio, smooth);
    for (int y = 0; y < print.height(); ++y) {
        uchar* to = sheet.scanLine(print.y() + y) + print.x() * 4;
        const uchar* from = soft.constScanLine(y);
        for (int x = 0; x < print.width(); ++x) to[x * 4] = uchar(std::min(255, from[x * 4 + 3] * Full));
    }
}

} // namespace

QImage drawPrints(const ShirtPrints& prints) {
    QImage sheet(Sheet, QImage::Format_RGBA8888_Premultiplied);
    sheet.fill(Qt::transparent);
    QPainter painter(&sheet);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    QFont font("Roboto Condensed");
    font.setPixelSize(200);
    font.setWeight(QFont::Black);
    for (int digit = 0; digit < 10; ++digit) {
        drawStretched(painter, font, QString::number(digit), QRectF(digit * 128 + 12, 6, 104, 164), 1.15);
    }
    font.setPixelSize(60);
    font.setWeight(QFont::Bold);
    for (int person = 0; person < prints.names.size(); ++person) {
        const QRectF cell(person % 8 * 256 + 4, 192 + person / 8 * 40 + 4, 248, 32);
        drawStretched(painter, font, prints.names[person].toUpper(), cell, 1.0);
    }
    for (const int side : {0, 1}) {
        drawPicture(painter, prints.badges[side], {side * 256 + 4, 516, 248, 248});
        drawPicture(painter, prints.sponsors[side], {516, 516 + side * 128, 504, 120});
    }
    drawPicture(painter, prints.maker, {1028, 516, 248, 120});
    painter.end();
    for (const int side : {0, 1}) surround(sheet, {512, 512 + side * 128, 512, 128});
    return sheet;
}

} // namespace shell
