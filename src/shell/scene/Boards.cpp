#include "shell/scene/Boards.h"

#include <QFontMetricsF>
#include <QImage>
#include <QPainter>

namespace shell {

namespace {
constexpr int Width = 4096, Height = 128, Fields = 8;

QColor of(const Colour& colour) {
    return QColor::fromRgbF(colour.red, colour.green, colour.blue);
}
QColor inkOn(const QColor& ground) {
    return qGray(ground.rgb()) > 140 ? QColor(16, 20, 32) : QColor(250, 250, 250);
}
} // namespace

matchview::Pixels paintBoards(const matchview::GroundsLook& look) {
    QImage image(Width, Height, QImage::Format_RGBA8888);
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
    const QColor grounds[] = {of(look.kits[0]), QColor(18, 24, 44), QColor(244, 245, 247),
                              QColor(10, 92, 150)};
    for (int field = 0; field < Fields; ++field) {
        const QRectF place(field * Width / Fields, 0, Width / Fields, Height);
        const QColor ground = grounds[field % 4];
        painter.fillRect(place, ground);
        if (look.boards.empty()) continue;
        const std::string& words = look.boards[static_cast<std::size_t>(field) % look.boards.size()];
        QFont font("Roboto");
        font.setPixelSize(84);
        font.setWeight(field % 2 ? QFont::Black : QFont::Bold);
        font.setItalic(field % 3 == 2);
        const QString text = QString::fromStdString(words);
        const double wide = QFontMetricsF(font).horizontalAdvance(text);
        if (wide > place.width() - 50) font.setPixelSize(static_cast<int>(84 * (place.width() - 50) / wide));
        painter.setFont(font);
        painter.setPen(field % 4 == 2 ? of(look.kits[0]).darker(115) : inkOn(ground));
        painter.drawText(place, Qt::AlignCenter, text);
    }
    painter.end();
    matchview::Pixels pixels(Width, Height);
    std::copy_n(image.constBits(), pixels.bytes.size(), pixels.bytes.begin());
    return pixels;
}

} // namespace shell
