#include "shell/scene/Pictures3D.h"

#include "core/Money.h"
#include "matchview/Facilities3D.h"
#include "matchview/MatchScene.h"
#include "matchview/StadiumModel.h"
#include "shell/scene/OfficePicture.h"
#include "shell/scene/PitchPicture.h"

#include <QColor>
#include <QOffscreenSurface>
#include <QOpenGLContext>
#include <QOpenGLFunctions>
#include <QQmlListReference>
#include <QSurfaceFormat>
#include <QtQuick3D/QQuick3D>
#include <qqml.h>

#include <algorithm>

namespace shell {

using namespace matchview;

void ScenePicture::fit(QSizeF size) {
    if (!size.isEmpty()) view = {static_cast<float>(size.width()), static_cast<float>(size.height())};
    rest(false);
}

void ScenePicture::film(const ShownCamera& camera) {
    position = fromVector(camera.position);
    angles = {camera.angles.pitch, camera.angles.yaw, 0};
    fov = camera.fieldOfView;
    ++frames;
}

bool ScenePicture::skyInSight() const {
    constexpr double Ground = 400; // metres round every camera
    const double pitch = angles.x() * Radians, half = std::tan(fov / 2 * Radians);
    const double up = std::sin(pitch) + std::cos(pitch) * half; // the way to an upper corner
    const double ahead = std::hypot(std::cos(pitch) - std::sin(pitch) * half, view.shape() * half);
    return up >= 0 || position.y() * ahead > -up * Ground;
}

void ScenePicture::rest(bool value) {
    if (std::exchange(still, value) != value) Q_EMIT stillChanged();
}

// The processor draws edges without steps at a third of the speed.
bool ScenePicture::fast() {
    static const bool hasCard = [] {
        QOffscreenSurface surface;
        surface.create();
        QOpenGLContext context;
        if (!context.create() || !context.makeCurrent(&surface)) return false;
        const std::string_view renderer =
            reinterpret_cast<const char*>(context.functions()->glGetString(GL_RENDERER));
        return renderer.find("llvmpipe") == std::string_view::npos
               && renderer.find("softpipe") == std::string_view::npos;
    }();
    return hasCard;
}

// --- A match

void MatchPicture::unfold(QObject* scene) {
    for (QObject* const model : scene->findChildren<QObject*>()) {
        const QQmlListReference materials(model, "materials");
        if (materials.count() < 1) continue;
        const QObject* const material = materials.at(0);
        const auto shader = [&](const char* kind) { return material->property(kind).toUrl().toString(); };
        folded[shader("vertexShader") + shader("fragmentShader")].push_back(model);
        model->setProperty("opacity", 0);
    }
}

bool MatchPicture::unfoldNext() {
    const auto isSeen = [](const QObject* model) { return model->property("visible").toBool(); };
    const auto next = std::ranges::find_if(
        folded, [&](const auto& models) { return std::ranges::any_of(models.second, isSeen); });
    if (next == folded.end()) return false;
    for (QObject* const model : next->second) model->setProperty("opacity", 1);
    folded.erase(next);
    return true;
}

void MatchPicture::follow(double seconds) {
    MatchScene* scene = MatchScene::shown;
    if (!scene) return Q_EMIT followed();
    scene->view = view;
    if (!grounds()->stands()) grounds()->showSoon(scene->look());
    // The match waits. What first comes while it is played, as the rings round feet, doesn't hold the camera.
    if ((unfoldNext() && beginning()) || !grounds()->stands()) return Q_EMIT followed();
    grounds()->show(scene->look());
    grounds()->advertise(scene->advert);
    scene->shade = grounds()->shade();
    film(scene->camera());
    scene->isAwaited = false; // its camera has found its place when the first picture is seen
    clock = scene->crowd.time();
    fallTime += seconds * std::min(scene->sky().effectSpeed, 1.0f);
    Q_EMIT followed();

    Shown now{.roof = scene->cameraRoofShown(),
              .netAt = fromVector(scene->net.place()),
              .netBy = fromVector(scene->net.push()),
              .isAiming = scene->aim.has_value()};
    for (const auto team : {StadiumCrowd::HOME, StadiumCrowd::AWAY}) {
        constexpr float Settled = 2; // seconds: by then everybody has taken it up
        const StadiumCrowd::Mood& mood = scene->crowd.mood(team);
        now.moods[team] = {static_cast<float>(mood.action), static_cast<float>(mood.before),
                           std::min(mood.since, Settled), 1};
    }
    if (now.isAiming) {
        now.target = fromVector(scene->aim->at);
        now.isTargetUpright = scene->aim->isUpright;
    }
    const Weather weather = scene->sky().weather;
    now.falling = weather == Weather::LightRain   ? 1
                  : weather == Weather::HeavyRain ? 2
                  : weather == Weather::LightSnow ? 3
                  : weather == Weather::HeavySnow ? 4
                                                  : 0;
    if (std::exchange(shown, now) != now) Q_EMIT changed();
}

// --- A stadium by itself

void StadiumPicture::show(const QVariantMap& look) {
    if (look == shown || !look.contains("levels")) return;
    shown = look;
    const auto colour = [&](const char* name) {
        const QColor given = look.value(name).value<QColor>();
        return Colour{given.redF(), given.greenF(), given.blueF(), 1};
    };
    GroundsLook ground;
    const QVariantList levels = look["levels"].toList(), roofs = look["roofs"].toList();
    for (qsizetype i = 0; i < 8 && i < levels.size(); ++i)
        ground.stadium.pieces[static_cast<std::size_t>(i)] = {levels[i].toInt(), roofs.value(i).toBool(),
                                                              look["building"].toInt() == i};
    ground.stadium.seats = colour("seats");
    ground.stadium.club = colour("club");
    ground.stadium.benches = look["benches"].toInt();
    ground.grass.pattern = look["grass"].toInt();
    ground.light = look["night"].toBool() ? nightlight() : sunlight(16, 6, 50, 0.7f, true);
    ground.kits.fill(ground.stadium.club);
    ground.boards = {look["name"].toString().toStdString()};
    ground.stadium.town = true;
    grounds()->showSoon(ground);
    atRest = 0;
    rest(false);

    const int piece = look.value("piece", -1).toInt(); // to turn to; -1 shows all
    if (piece >= 0) wantedYaw = 180.0f - 45.0f * static_cast<float>(piece);
    // Over the roof of the stand opposite, whose last two levels would hide the pitch
    const int opposite = ground.stadium.pieces[static_cast<std::size_t>(piece + 4) % 8].level;
    wantedPitch = piece < 0 ? -34 : -31 - 5 * static_cast<float>(std::max(0, opposite - 6));
    wantedDistance = piece < 0 ? 262 : 200;
    wantedHeight = piece < 0 ? 4 : 10;
    if (std::exchange(isNew, false)) {
        yaw = wantedYaw;
        pitch = wantedPitch;
        distance = wantedDistance;
        height = wantedHeight;
        film(camera());
        Q_EMIT followed();
    }
    Q_EMIT lookChanged();
}

ShownCamera StadiumPicture::camera() const {
    constexpr ViewSize SetUpFor{1200, 960}; // beside a panel
    const Angles angles{pitch, yaw};
    return ShownCamera{Vec3{0, height, 0} - forward(angles) * distance, angles, 34}.in(view, SetUpFor);
}

void StadiumPicture::turn(double degrees) {
    wantedYaw += static_cast<float>(degrees);
    atRest = 0;
    rest(false);
}

void StadiumPicture::follow(double seconds) {
    constexpr float Time = 0.45f;
    const auto step = static_cast<float>(seconds);
    yaw = smoothDampAngle(yaw, wantedYaw, yawSpeed, Time, step);
    pitch = smoothDamp(pitch, wantedPitch, pitchSpeed, Time, step);
    distance = smoothDamp(distance, wantedDistance, distanceSpeed, Time, step);
    height = smoothDamp(height, wantedHeight, heightSpeed, Time, step);
    // Refining begins when camera and stadium have been at rest for a moment; it would mix the old with the
    // new.
    constexpr double Pause = 0.25;
    const bool moves = std::abs(yawSpeed) + std::abs(pitchSpeed) + std::abs(distanceSpeed) > 0.05f;
    atRest = moves || grounds()->isBeingBuilt()
                 ? 0
                 : atRest + std::min(seconds, 0.1); // some frames, however slow they are
    rest(atRest > Pause);
    film(camera());
    Q_EMIT followed();
}

int StadiumPicture::pieceAt(double x, double y) const {
    const ShownCamera eye = camera();
    const Vec3 way = eye.wayTo({static_cast<float>(x), static_cast<float>(1 - y)});
    const Vec3 at = eye.position + way * ((8 - eye.position.y) / way.y);
    if (way.y >= 0 || std::hypot(at.x, at.z) > 140
        || (std::abs(at.x) < HalfLength + 6 && std::abs(at.z) < HalfWidth + 6))
        return -1;
    const bool beside = std::abs(at.x) > HalfLength, behind = std::abs(at.z) > HalfWidth;
    if (beside && behind) return at.z > 0 ? (at.x < 0 ? 1 : 7) : (at.x < 0 ? 3 : 5);
    return behind ? (at.z > 0 ? 0 : 4) : (at.x < 0 ? 2 : 6);
}

// --- The club's grounds

void MapPicture::follow(double seconds) {
    Facilities3D* map = Facilities3D::instance.get();
    if (!map) return;
    map->view = view;
    map->update(static_cast<float>(seconds));
    grounds()->showSoon(map->look());
    film(map->camera());
    clock += seconds;
    if (traffic.cars().empty()) // they are on their way when he comes
        for (int quarter = 0; quarter < 200; ++quarter) traffic.update(0.25f);
    traffic.update(static_cast<float>(seconds));
    driving.clear();
    for (const Traffic::Car& car : traffic.cars())
        driving << QVariantMap{{"kind", car.kind}, {"position", fromVector(car.position)}, {"yaw", car.yaw}};
    areLabelsShown = map->labelsShown();
    QVariantList now;
    for (const Facilities3D::Label& label : map->labels())
        now << QVariantMap{{"type", label.type},
                           {"place", fromVector(label.place)},
                           {"name", QString::fromStdString(label.name)},
                           {"stars", label.stars},
                           {"capacity", QString::fromStdString(Util::NumberFormatter(label.capacity))},
                           {"works", QString::fromStdString(label.works)}};
    if (now != names) {
        names = now;
        Q_EMIT labelsChanged();
    }
    Q_EMIT followed();
}

void MapPicture::press(double x, double y, int name) {
    if (Facilities3D::instance)
        Facilities3D::instance->press(static_cast<float>(x), static_cast<float>(y),
                                      static_cast<Facilities3D::Type>(name));
}
void MapPicture::move(double x, double y) {
    if (Facilities3D::instance) Facilities3D::instance->move(static_cast<float>(x), static_cast<float>(y));
}
void MapPicture::release() {
    if (Facilities3D::instance) Facilities3D::instance->release();
}

void registerScenes() {
    MatchScene::hasWindow = true;
    QSurfaceFormat::setDefaultFormat(QQuick3D::idealSurfaceFormat());
    qmlRegisterType<MatchPicture>("scene3d", 1, 0, "MatchPicture");
    qmlRegisterType<StadiumPicture>("scene3d", 1, 0, "StadiumPicture");
    qmlRegisterType<MapPicture>("scene3d", 1, 0, "MapPicture");
    qmlRegisterType<OfficePicture>("scene3d", 1, 0, "OfficePicture");
    PitchPicture::registerTypes();
    qmlRegisterAnonymousType<Figures>("scene3d", 1);
    qmlRegisterAnonymousType<Grounds>("scene3d", 1);
    qmlRegisterAnonymousType<SceneLight>("scene3d", 1);
    qmlRegisterAnonymousType<MeshGeometry>("scene3d", 1);
    qmlRegisterAnonymousType<PixelsTexture>("scene3d", 1);
}

} // namespace shell
