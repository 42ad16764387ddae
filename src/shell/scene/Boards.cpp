#include "shell/scene/Boards.h"

#include "shell/Pictures.h"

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

QFont lettering(double height, QFont::Weight weight, bool slants = false) {
    QFont font("Roboto");
    font.setPixelSize(static_cast<int>(height));
    font.setWeight(weight);
    font.setItalic(slants);
    return font;
}

// As large as the place lets it
void write(QPainter& painter, const QRectF& place, const QString& text, QFont font) {
    const double wide = QFontMetricsF(font).horizontalAdvance(text);
    if (wide > place.width()) font.setPixelSize(static_cast<int>(font.pixelSize() * place.width() / wide));
    painter.setFont(font);
    painter.drawText(place, Qt::AlignCenter, text);
}

class Painting {
  public:
    Painting(const matchview::GroundsLook& look, const QImage& advert) : look(look), advert(advert) {
        for (std::size_t i = 0; i < badges.size(); ++i) {
            if (look.badges[i].empty()) continue;
            badges[i] =
                Pictures().requestImage(QString::fromStdString(look.badges[i]), nullptr, {Height, Height});
        }
    }

    QImage paint() {
        QImage image(Width, 2 * Height, QImage::Format_RGBA8888);
        QPainter painter(&image);
        painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing
                               | QPainter::SmoothPixmapTransform);
        for (int field = 0; field < Fields; ++field) {
            const double left = field * Width / Fields;
            banner(painter, {left, 0, Width / Fields, Height}, field);
            board(painter, {left, Height, Width / Fields, Height}, field);
        }
        return image;
    }

  private:
    const matchview::GroundsLook& look;
    const QImage& advert;
    std::array<QImage, 3> badges;

    QString words(std::size_t which) const {
        return look.boards.empty() ? QString()
                                   : QString::fromStdString(look.boards[which % look.boards.size()]);
    }

    // For white ground: the first of the club's colours that one can read there
    QColor clubInk() const {
        for (const Colour& colour : {look.kits[0], look.kits[1]})
            if (qGray(of(colour).rgb()) < 150) return of(colour).darker(115);
        return inkOn(Qt::white);
    }

    // A badge in the middle of a place
    static void put(QPainter& painter, const QImage& badge, QPointF middle, double size) {
        if (badge.isNull()) return;
        const QSizeF shown = QSizeF(badge.size()).scaled(size, size, Qt::KeepAspectRatio);
        painter.drawImage(QRectF(middle - QPointF(shown.width(), shown.height()) / 2, shown), badge);
    }

    void board(QPainter& painter, const QRectF& place, int field) {
        if (!advert.isNull() && field % 2) {
            painter.fillRect(place, advert.pixelColor(advert.width() / 2, 0)); // corners may be round
            const QSizeF size = QSizeF(advert.size()).scaled(place.size(), Qt::KeepAspectRatio);
            return painter.drawImage(QRectF(place.center() - QPointF(size.width(), size.height()) / 2, size),
                                     advert);
        }
        const QColor grounds[] = {of(look.kits[0]), QColor(18, 24, 44), QColor(244, 245, 247),
                                  QColor(10, 92, 150)};
        const QColor ground = grounds[field % 4];
        painter.fillRect(place, ground);
        painter.setPen(field % 4 == 2 ? clubInk() : inkOn(ground));
        QRectF room = place.adjusted(25, 0, -25, 0);
        const std::size_t which =
            look.boards.empty() ? 0 : static_cast<std::size_t>(field) % look.boards.size();
        const int club = which == 0 ? 0 : which == 4 ? 1 : 2; // whose name it says
        if (club < 2 && !badges[club].isNull()) {
            put(painter, badges[club], {place.left() + 75, place.center().y()}, 100);
            room.setLeft(place.left() + 140);
        }
        write(painter, room, words(which),
              lettering(84, field % 2 ? QFont::Black : QFont::Bold, field % 3 == 2));
    }

    // Painted at home, in the colours of the club
    void banner(QPainter& painter, const QRectF& place, int design) {
        const QColor first = of(look.kits[0]), second = of(look.kits[1]);
        const QColor cloth = design % 2 ? second : first, other = design % 2 ? first : second;
        painter.fillRect(place, cloth);
        const QPointF middle = place.center();
        if (design == 2 || design == 7) { // of the day
            painter.fillRect(place, QColor(24, 28, 40));
            put(painter, badges[0], middle - QPointF(badges[2].isNull() ? 90 : 150, 0), 112);
            put(painter, badges[2], middle, 104);
            put(painter, badges[1], middle + QPointF(badges[2].isNull() ? 90 : 150, 0), 112);
            return;
        }
        if (design == 3 || design == 4) { // a badge on halves
            painter.fillRect(QRectF(place.topLeft(), QSizeF(place.width() / 2, place.height())), other);
            return put(painter, badges[0], middle, 118);
        }
        painter.fillRect(place.adjusted(0, 10, 0, -Height + 20), other);
        painter.fillRect(place.adjusted(0, Height - 20, 0, -10), other);
        painter.setPen(inkOn(cloth));
        write(painter, place.adjusted(28, 22, -28, -22), words(0).toUpper(), lettering(70, QFont::Black));
    }
};

} // namespace

matchview::Pixels paintBoards(const matchview::GroundsLook& look, const QImage& advert) {
    const QImage image = Painting(look, advert).paint();
    matchview::Pixels pixels(image.width(), image.height());
    std::copy_n(image.constBits(), pixels.bytes.size(), pixels.bytes.begin());
    return pixels;
}

} // namespace shell
