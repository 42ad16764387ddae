// Draws a recorded match from above: moments side by side, each with the ways since the one before.
//   bench/run match 7 1 record=/tmp/seven.txt
//   bench/run picture /tmp/seven.txt /tmp/corner.png CORNER 2     the second corner
//   bench/run picture /tmp/seven.txt /tmp/late.png 88:10          from that minute on
// Further numbers: how many moments (12), and the seconds between them (1).
#include "tools/MatchRecorder.h"

#include <QGuiApplication>
#include <QImage>
#include <QPainter>
#include <QPainterPath>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <optional>

namespace {

constexpr int COLUMNS = 3;
constexpr int CELL_WIDTH = 640;
constexpr int CELL_HEIGHT = 520;
constexpr int CAPTION = 26;
constexpr double METRE = 5.4; // pixels
constexpr float BEFORE = 3;   // seconds shown ahead of what was asked for

const QColor GRASS(0x2e, 0x6b, 0x3c);
const QColor LINES(255, 255, 255, 150);
// In the order of RecordedMoment::men: side 0 is blue, side 1 red.
const QColor SHIRTS[] = {QColor(0x2d, 0x7f, 0xf9), QColor(0xe2, 0x4b, 0x4b)};
const QColor BALL(0xff, 0xe0, 0x66);

// From metres, with the centre spot as 0,0, to pixels in a cell. The corner at -52,-39 lands at
// 39.2,62.4.
QPointF onCell(float x, float y) {
    return {CELL_WIDTH / 2.0 + x * METRE, CAPTION + (CELL_HEIGHT - CAPTION) / 2.0 + y * METRE};
}

// The width may be negative: the box then reaches from x to the left, as drawPitch needs at the
// right end.
void drawBox(QPainter& painter, float x, float y, float width, float height) {
    painter.drawRect(QRectF(onCell(x, y), onCell(x + width, y + height)));
}

void drawPitch(QPainter& painter) {
    // Four pixels at the right and the bottom stay bare, as a gap between the cells.
    painter.fillRect(0, CAPTION, CELL_WIDTH - 4, CELL_HEIGHT - CAPTION - 4, GRASS);
    painter.setPen(QPen(LINES, 1.2));
    painter.setBrush(Qt::NoBrush);
    drawBox(painter, -52, -39, 104, 78);
    painter.drawLine(onCell(0, -39), onCell(0, 39));
    painter.drawEllipse(onCell(0, 0), 9.15 * METRE, 9.15 * METRE);
    // The sign mirrors the boxes: from 52 the penalty area reaches back to 35.5, while the goal
    // goes outwards to 53.8.
    for (float end : {-1.0f, 1.0f}) {
        drawBox(painter, 52 * end, -20.15f, -16.5f * end, 40.3f);
        drawBox(painter, 52 * end, -9.15f, -5.5f * end, 18.3f);
        drawBox(painter, 52 * end, -3.66f, 1.8f * end, 7.32f);
    }
}

struct Stretch { // of a recording: the moments of a cell, the last one is shown, the others are ways
    const RecordedMoment* begin;
    const RecordedMoment* end;
    // `end` lies one past the last moment, so a stretch must not be empty. The loop in draw hands
    // over two moments or more.
    const RecordedMoment& shown() const { return end[-1]; }
};

// placeAt gives no point for a moment in which the thing is absent. Such moments are left out, and
// a straight line joins the points around the gap.
template <class Place>
void drawWay(QPainter& painter, const Stretch& stretch, const QPen& pen, Place placeAt) {
    QPainterPath way;
    bool started = false;
    for (const RecordedMoment* moment = stretch.begin; moment != stretch.end; ++moment) {
        const std::optional<QPointF> point = placeAt(*moment);
        if (!point) continue;
        // The first point must move the path, or the line would start in the cell's corner.
        if (started)
            way.lineTo(*point);
        else
            way.moveTo(*point);
        started = true;
    }
    painter.setPen(pen);
    // Otherwise the way would be filled with the brush left over from the last shirt or the ball.
    painter.setBrush(Qt::NoBrush);
    painter.drawPath(way);
}

void drawMan(QPainter& painter, const Stretch& stretch, int side, const RecordedMoment::Man& man) {
    drawWay(painter, stretch, QPen(SHIRTS[side].lighter(130), 2), [&](const RecordedMoment& moment) {
        std::optional<QPointF> point;
        // Looked up by his number and not by his place in the list, so the way stays his own even
        // if the list changes between moments.
        for (const RecordedMoment::Man& other : moment.men[side]) {
            if (other.number == man.number) point = onCell(other.at.x, other.at.y);
        }
        return point;
    });
    const QPointF at = onCell(man.at.x, man.at.y);
    painter.setPen(QPen(Qt::white, 1));
    painter.setBrush(SHIRTS[side]);
    painter.drawEllipse(at, 8, 8);
    painter.drawText(QRectF(at.x() - 10, at.y() - 10, 20, 20), Qt::AlignCenter, QString::number(man.number));
}

// Later things cover earlier ones: the pitch, then each man on his way, then the ball, which is
// thus never hidden by a man.
void drawCell(QPainter& painter, const Stretch& stretch) {
    const RecordedMoment& now = stretch.shown();
    drawPitch(painter);
    for (int side : {0, 1}) {
        for (const RecordedMoment::Man& man : now.men[side]) drawMan(painter, stretch, side, man);
    }
    drawWay(painter, stretch, QPen(BALL, 1.6, Qt::DashLine),
            [](const RecordedMoment& moment) { return std::optional(onCell(moment.ball.x, moment.ball.y)); });
    painter.setPen(QPen(Qt::black, 1));
    painter.setBrush(BALL);
    const double radius = 3.5 + now.ball.z; // the higher, the larger
    painter.drawEllipse(onCell(now.ball.x, now.ball.y), radius, radius);

    // The clock counts seconds: 5290 is shown as 88:10.
    const int second = static_cast<int>(now.clock);
    painter.setPen(Qt::white);
    painter.drawText(QRectF(6, 0, CELL_WIDTH - 12, CAPTION), Qt::AlignVCenter,
                     QString::asprintf("%d:%02d   %s   %s", second / 60, second % 60, now.score.c_str(),
                                       now.state.c_str()));
}

// A minute as 88:10, or the nth time that a state begins
const RecordedMoment* find(const Recording& match, const std::string& what, int nth) {
    const auto& moments = match.moments;
    int minute = 0, second = 0;
    // A state such as CORNER yields no number, so anything but two numbers around a colon is
    // compared with the states.
    const bool isMinute = std::sscanf(what.c_str(), "%d:%d", &minute, &second) == 2;
    for (std::size_t i = 0; i < moments.size(); ++i) {
        // A state counts where it begins, however many moments it lasts. --nth stands last in the
        // condition and so runs down at beginnings alone: with 2, the first makes it 1 and the
        // second 0. For a minute, the first moment at or after it is taken and nth plays no part.
        if (isMinute ? moments[i].clock >= static_cast<float>(minute * 60 + second)
                     : moments[i].state == what && (i == 0 || moments[i - 1].state != what) && --nth == 0) {
            return &moments[i];
        }
    }
    return nullptr;
}

QImage draw(const Recording& match, const RecordedMoment* from, int cells, float every) {
    // At least one moment a cell, or `at` would stand still and the cells would repeat the same
    // picture.
    const int perCell = std::max(1, static_cast<int>(std::lround(every / MatchRecorder::STEP)));
    const RecordedMoment* first = match.moments.data();
    const RecordedMoment* end = first + match.moments.size();
    const RecordedMoment* at = std::max(first, from - std::lround(BEFORE / MatchRecorder::STEP));

    // Rounds the rows up: 12 cells need 4 rows, 13 need 5.
    QImage image(COLUMNS * CELL_WIDTH, (cells + COLUMNS - 1) / COLUMNS * CELL_HEIGHT, QImage::Format_RGB32);
    image.fill(QColor(0x16, 0x1b, 0x22));
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    QFont font = painter.font();
    font.setPixelSize(11);
    painter.setFont(font);
    // A way needs two moments. When the recording ends early, the remaining cells keep the
    // background.
    for (int cell = 0; cell < cells && at + 1 < end; ++cell) {
        // One more than perCell, because neighbouring cells share a moment: with 10 a cell, the
        // first covers 0 to 10 and the second 10 to 20. So each way starts where the previous
        // cell's men stood.
        const RecordedMoment* last = std::min(at + perCell + 1, end);
        // Without save and restore the shifts and clips of the cells would add up.
        painter.save();
        painter.translate(cell % COLUMNS * CELL_WIDTH, cell / COLUMNS * CELL_HEIGHT);
        painter.setClipRect(0, 0, CELL_WIDTH, CELL_HEIGHT);
        drawCell(painter, {at, last});
        painter.restore();
        at = last - 1;
    }
    return image;
}

} // namespace

int main(int argc, char** argv) {
    if (argc < 4) {
        std::fprintf(
            stderr,
            "usage: bench/run picture RECORDING PICTURE.png MINUTE:SECOND|STATE [nth] [cells] [seconds]\n");
        return 1;
    }
    // Has to be set before the application is made, as Qt chooses its platform there. Offscreen
    // needs no display, but text still needs the application.
    qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication app(argc, argv);
    std::ifstream file(argv[1]);
    const Recording match = Recording::Read(file);
    const auto number = [&](int index, double standard) {
        return argc > index ? std::atof(argv[index]) : standard;
    };
    const RecordedMoment* from = find(match, argv[3], static_cast<int>(number(4, 1)));
    if (!from) {
        std::fprintf(stderr, "the recording has no such moment\n");
        return 1;
    }
    const QImage picture =
        draw(match, from, static_cast<int>(number(5, 12)), static_cast<float>(number(6, 1)));
    if (picture.save(argv[2])) return 0;
    std::fprintf(stderr, "can't write %s\n", argv[2]);
    return 1;
}
