#include "shell/scene/PitchPicture.h"

#include "core/RatingColours.h"
#include "matchview/MatchScene.h"
#include "shell/Pictures.h"
#include "shell/scene/Props.h"

#include <QQmlEngine>

#include <cmath>

namespace shell {

using matchview::PitchView;
using matchview::Turn;
using matchview::Vec3;

namespace {

QVector3D vector(Vec3 v) {
    return {v.x, v.y, v.z};
}

template <class Value>
bool changes(Value& old, const Value& now) {
    return std::exchange(old, now) != now;
}

QQuaternion quaternion(const Turn& turn) {
    return QQuaternion::fromAxes(vector(turn.x), vector(turn.y), vector(turn.z));
}

// A hand's limb hangs along -y; what it holds stands along its own +y
Turn heldBy(const Turn& hand) {
    return {hand.x, -hand.y, -hand.z};
}

// From above it would lie on the disc of whoever has it, under his number: there he has it before him.
Vec3 besideDiscs(const PitchView& view) {
    constexpr float rim = 1.9f; // metres
    Vec3 ball = view.ball.at;
    for (std::size_t row = 0; row < view.markers.size(); ++row) {
        const PitchView::Marker& marker = view.markers[row];
        const Vec3 way = matchview::flat(ball - marker.at);
        const float under = 1 - matchview::length(way) / rim;
        if (!marker.shown || !marker.plays || under <= 0) continue;
        const Vec3 ahead = matchview::turned({0, 0, 1}, view.people.facing(static_cast<int>(row)));
        ball = marker.at + matchview::direction(way + ahead * (2 * under)) * rim + Vec3{0, ball.y, 0};
    }
    return ball;
}

} // namespace

void Placed::place(bool isShown, Vec3 place, const Turn& turn, Colour tint) {
    if (!isShown && !shown) return;
    if (changes(at, vector(place)) | changes(rotation, quaternion(turn))) Q_EMIT moved();
    if (changes(shown, isShown) | changes(colour, {tint.red, tint.green, tint.blue})) Q_EMIT changed();
}

void Label::write(const QString& words, bool areNumber, QColor colour) {
    if (changes(text, words) | changes(isNumber, areNumber) | changes(ink, colour)) Q_EMIT changed();
}

void Label::place(float toX, float toY, float opacity) {
    if (changes(x, toX) | changes(y, toY) | changes(alpha, opacity)) Q_EMIT moved();
}

void MarkerRings::show(const std::vector<PitchView::Marker>& markers, bool areDiscs) {
    table.clear();
    count = 0;
    for (const PitchView::Marker& marker : markers) {
        if (!marker.shown) continue;
        auto entry = calculateTableEntry({}, {1, 1, 1}, {}, {}, QVector4D(vector(marker.at), areDiscs));
        entry.color = {marker.colour.red, marker.colour.green, marker.colour.blue, 1}; // as it is painted
        table.append(reinterpret_cast<const char*>(&entry), sizeof entry);
        ++count;
    }
    markDirty();
}

QByteArray MarkerRings::getInstanceBuffer(int* instances) {
    *instances = count;
    return table;
}

PitchPicture::PitchPicture(QObject* parent) : QObject(parent) {
    for (QObject* part :
         QList<QObject*>{&figures, &ball, &card, &trophy, &board, &rings} + getFlags() + getLabels()) {
        QQmlEngine::setObjectOwnership(part, QQmlEngine::CppOwnership);
    }
}

QList<QObject*> PitchPicture::getLabels() {
    QList<QObject*> all;
    for (Label& label : labels) all << &label;
    return all;
}

void PitchPicture::registerTypes() {
    qmlRegisterType<PitchPicture>("pitch", 1, 0, "PitchPicture");
    qmlRegisterType<PropGeometry>("pitch", 1, 0, "PropGeometry");
    qmlRegisterType<FigureTexture>("pitch", 1, 0, "FigureTexture");
}

void PitchPicture::follow() {
    PitchView* view = PitchView::shown;
    const auto* scene = matchview::MatchScene::shown;
    if (!view || !scene) return;
    if (view != last) figures.print(printsOf(*view));
    last = view;
    const auto camera = scene->camera();
    const bool isAbove = camera.angles.pitch < -85;
    if (isAbove != fromAbove) {
        fromAbove = isAbove;
        Q_EMIT changed();
    }
    for (int person = 0; person < view->people.size(); ++person) {
        view->people.shine(person, scene->sunAt(view->people.place(person)));
    }
    figures.show(view->people, camera, scene->light().shadowsThrown());
    ball.place(view->ball.shown, fromAbove ? besideDiscs(*view) : view->ball.at, view->ball.turn);
    card.place(view->card.shown, view->card.grip.at, heldBy(view->card.grip.turn), view->card.colour);
    trophy.place(view->trophy.shown, view->trophy.at, view->trophy.turn);
    showFlags(*view);
    showBoard(view->board);
    showMarkers(*view, camera);
}

// A linesman always carries his, also in a scene between the play
void PitchPicture::showFlags(const PitchView& view) {
    const matchview::FigureCast& people = view.people;
    size_t flag = 0;
    for (int person = 0; person < people.size() && flag < std::size(flags); ++person) {
        if (people.look(person).type != PitchPlayerType::LINESMAN) continue;
        const auto grip = people.grip(person, matchview::Right);
        flags[flag++].place(people.isShown(person), grip.at, heldBy(grip.turn));
    }
}

void PitchPicture::showBoard(const PitchView::Board& now) {
    board.place(now.holder >= 0, now.at, {}, {1, 1, 1});
    if (now.holder < 0) return;
    const QString kind = QStringLiteral("board %1 %2").arg(now.off).arg(now.on);
    if (kind == boardKind) return;
    boardKind = kind;
    Q_EMIT changed();
}

void PitchPicture::showMarkers(const PitchView& view, const matchview::ShownCamera& camera) {
    rings.show(view.markers, fromAbove);
    const bool any = std::ranges::any_of(view.markers, &PitchView::Marker::shown);
    if (any != ringsShown) {
        ringsShown = any;
        Q_EMIT changed();
    }
    constexpr float Line = 30, Letter = 7; // pixels; half a letter's width
    struct Name {
        float x, y, letters;
    };
    const auto placeOf = [&camera](Vec3 at) {
        const auto [x, y] = camera.pointOf(at);
        return std::pair(x * camera.view.width, (1 - y) * camera.view.height);
    };
    std::vector<Name> written;
    size_t label = 0;
    for (const PitchView::Marker& marker : view.markers) {
        if (!marker.shown || marker.nameAlpha <= 0 || label == std::size(labels)) continue;
        const bool isBelow = fromAbove && marker.isNamedBelow;
        const Vec3 besideDisc{0, 0, isBelow ? 1.7f : -1.7f};
        const auto [x, y] = placeOf(marker.at + (fromAbove ? besideDisc : Vec3{0, marker.nameHeight, 0}));
        Name name{x, isBelow ? y + Line : y, static_cast<float>(marker.name.size())};
        const auto isHit = [&](const Name& other) {
            const bool isBeside = std::abs(other.x - name.x) < (other.letters + name.letters) * Letter;
            return isBeside && name.y > other.y - Line && name.y < other.y + Line;
        };
        // Where several stand together, each name goes above the others.
        auto other = written.begin();
        while ((other = std::ranges::find_if(written, isHit)) != written.end()) name.y = other->y - Line;
        if (marker.nameAlpha > 0.3f) written.push_back(name);
        labels[label].write(QString::fromStdString(marker.name), false, Qt::white);
        labels[label++].place(name.x, name.y, marker.nameAlpha);
    }
    std::vector<std::pair<float, float>> numbers;
    for (std::size_t row = view.markers.size(); fromAbove && row-- > 0 && label < std::size(labels);) {
        const PitchView::Marker& marker = view.markers[row];
        constexpr float OverHead = 2.6f, Wide = 17, High = 15; // metres, as the disc; pixels of a number
        if (!marker.shown) continue;
        const bool isLight = Helpers::GetTeamTextColour(marker.colour).red > 0.5f;
        const auto [x, y] = placeOf(marker.at + Vec3{0, OverHead, 0});
        const bool isCovered = std::ranges::any_of(numbers, [x = x, y = y](const auto& other) {
            return std::abs(other.first - x) < Wide && std::abs(other.second - y) < High;
        });
        if (isCovered) continue; // the last disc lies on top
        numbers.emplace_back(x, y);
        labels[label].write(QString::number(view.people.look(int(row)).number), true,
                            isLight ? Qt::white : Qt::black);
        labels[label++].place(x, y, 1);
    }
    for (; label < std::size(labels); ++label) labels[label].hide();
}

// What stands on a sponsor's banner, without its ground: it is printed in one colour
QImage writingOf(const QImage& banner) {
    QImage writing = banner.convertToFormat(QImage::Format_ARGB32);
    if (writing.isNull()) return writing;
    const QColor ground = writing.pixelColor(writing.width() / 2, writing.height() / 12);
    QRect written;
    for (int y = 0; y < writing.height(); ++y) {
        for (int x = 0; x < writing.width(); ++x) {
            const QColor c = writing.pixelColor(x, y);
            const int off = std::abs(c.red() - ground.red()) + std::abs(c.green() - ground.green())
                            + std::abs(c.blue() - ground.blue());
            writing.setPixelColor(x, y, QColor(255, 255, 255, c.alpha() < 200 ? 0 : std::min(off, 255)));
            if (c.alpha() == 255 && off > 90) written |= QRect(x, y, 1, 1);
        }
    }
    return writing.copy(written);
}

ShirtPrints printsOf(const PitchView& view) {
    ShirtPrints prints;
    for (int person = 0; person < view.people.size(); ++person) {
        prints.names << QString::fromStdString(view.people.look(person).name);
    }
    const auto picture = [](const std::string& name, QSize size) {
        return name.empty() ? QImage() : Pictures().requestImage(QString::fromStdString(name), nullptr, size);
    };
    for (const int side : {0, 1}) {
        prints.badges[side] = picture(view.badges[side], {248, 248});
        prints.sponsors[side] = writingOf(picture(view.sponsors[side], {1008, 316}));
    }
    prints.maker = picture(view.maker, {248, 120});
    return prints;
}

} // namespace shell
