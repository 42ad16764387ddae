// The 3D scenes of the game without a career's clock: how many frames a second they draw, or, with a folder,
// pictures of every stand, every light, every camera and the club's grounds.   bench/run scenes [FOLDER [PART
// OF A NAME]]
#include "Measure.h"
#include "club/FacilityManager.h"
#include "club/StadiumPiece.h"
#include "driver/Career.h"
#include "matchview/Facilities3D.h"
#include "matchview/MatchScene.h"
#include "matchview/StadiumGenerator.h"
#include "matchview/StadiumView.h"
#include "platform/Files.h"
#include "shell/Mirror.h"
#include "shell/gallery/WatchedMatch.h"
#include "shell/scene/Pictures3D.h"
#include "ui/Stage.h"

#include <ctime>

#include <QDir>
#include <QElapsedTimer>
#include <QFileInfo>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QQmlContext>
#include <QQuickWindow>

using namespace matchview;

namespace {

constexpr Colour Red{0.78f, 0.09f, 0.13f}, White{0.95f, 0.95f, 0.95f}, Blue{0.15f, 0.38f, 0.75f};

// A stadium in which everything follows from one level, for the match scenes as well as for
// stands.
MatchScene::Place placeOf(int level, const Light& light, float filled = 0.94f) {
    MatchScene::Place place;
    // At level 1 the pieces with odd numbers stay at 0, so they alternate 1, 0, 1, 0; at other
    // levels all eight are equal.
    for (std::size_t i = 0; i < 8; ++i)
        place.look.stadium.pieces[i] = {i % 2 && level == 1 ? 0 : level, level > 1, false};
    place.look.stadium.seats = place.look.stadium.club = Red;
    place.look.stadium.benches = StadiumGenerator::DugoutStyle(level);
    place.look.kits = {Red, White, Blue, White};
    place.look.light = light;
    place.look.boards = {"Northgate City", "Halden Air", "Brightwater", "Kestrel Bank"};
    // A round number, which makes `filled` a plain share: 0.94 gives 940 of 1000.
    place.capacity = 1000;
    place.attendance = static_cast<int>(filled * 1000);
    return place;
}

Light afternoon() {
    return sunlight(15.5f, 5, 51, 0.7f, true);
}

// An attack down the right wing that ends in the goal after six seconds
MatchMoment attack(float time, MatchEvent event = MatchEvent::FREE_PLAY_TV,
                   CameraMode mode = CameraMode::TV) {
    // Times in seconds and the ball's places, in order of time, with a straight line between
    // neighbours. At 2.5 it is midway between the second and the third point, at 20.5, 0.11, 20.
    // The last entry keeps it behind the goal line after the shot.
    constexpr std::pair<float, Vec3> Way[] = {
        {0, {-12, 0.11f, 4}},  {1.6f, {8, 0.11f, 16}},   {3.4f, {33, 0.11f, 24}}, {4.6f, {42, 2.6f, 9}},
        {5.1f, {43, 1.2f, 4}}, {5.6f, {54, 1.1f, 1.5f}}, {60, {54, 0.11f, 1.5f}}};
    const auto at = [&](float when) {
        for (std::size_t i = 1; i < std::size(Way); ++i)
            if (when < Way[i].first)
                return mix(Way[i - 1].second, Way[i].second,
                           (when - Way[i - 1].first) / (Way[i].first - Way[i - 1].first));
        return std::end(Way)[-1].second;
    };
    MatchMoment moment;
    moment.event = event;
    moment.cameraMode = mode;
    // Times before 0 leave the ball at its start. The cameras use this for two seconds of lead-in,
    // and without the limit the first line would be extended backwards.
    moment.ball = at(std::max(0.0f, time));
    moment.ballAhead = at(std::max(0.0f, time + 0.5f));
    moment.playDirection = PlayDirection::MOVING_LEFT_TO_RIGHT;
    moment.sideInPlay = 0;
    // The ball is behind the line at 5.6 seconds; the goal counts a moment later.
    if (time > 5.8f) {
        moment.state = 2;
        moment.scoringSide = 0;
        moment.scorer = Vec3{47, 0, 22};
        moment.runStart = Vec3{43, 0, 4};
        moment.celebration = moment.scorer;
    }
    return moment;
}

// One engine and at most one window, which the functions below share. main sets folder and wanted
// before any picture is taken. A MatchScene draws into the window that is open, so whoever calls
// picture or measure must have opened a fitting one.
class Cinema {
  public:
    Cinema() {
        shell::registerScenes();
        // QML looks for the module "scene" in a folder of that name below an import path, so the
        // path added is the parent of the folder with the qmldir.
        const QFileInfo scenes(QString::fromStdString(Files::FindResource("scene/qmldir")->string()));
        engine.addImportPath(scenes.dir().filePath(".."));
        engine.rootContext()->setContextProperty("here", shell::Mirror::of(ui::stage()["Showcase"]));
        engine.rootContext()->setContextProperty("stage", shell::Mirror::of(ui::stage()));
    }
    // The window goes while its engine still exists; the engine is a member and is destroyed after
    // this body.
    ~Cinema() { close(); }

    // `scene` is QML left open on purpose: a type, its brace and a first property, such as
    // "MatchScene { clip: false". The text added behind it fills the window and closes both
    // braces.
    void open(const char* scene) {
        close();
        engine.loadData(
            QByteArray("import QtQuick\nimport scene\nWindow { width: 1920; height: 1080; visible: true; "
                       "color: \"black\"\n")
            + scene + "; anchors.fill: parent } }");
        // The engine lists its root objects in order of loading, so the last one is the window
        // just made.
        window = qobject_cast<QQuickWindow*>(engine.rootObjects().last());
        frame();
    }
    void close() {
        delete window;
        window = nullptr;
    }
    // Returns when a frame has really been shown, so a caller can count or grab it. update()
    // merely asks for the frame; it is drawn while the loop handles events. With the basic render
    // loop chosen in main that happens on this thread, and a plain bool is enough.
    void frame() {
        ui::showChanges();
        window->update();
        bool drawn = false;
        const auto connection =
            QObject::connect(window, &QQuickWindow::frameSwapped, [&drawn] { drawn = true; });
        while (!drawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        // The listener refers to a local variable, so it must be gone before the function returns.
        QObject::disconnect(connection);
    }
    // Does nothing without a folder or for a name that wasn't asked for. Callers still ask wants()
    // first where the preparation is expensive.
    void picture(const QString& name) {
        if (folder.isEmpty() || !name.contains(wanted)) return;
        for (int i = 0; i < 3; ++i) frame(); // until it has asked for its place
        while (shell::Grounds::underWay() > 0) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        for (int i = 0; i < 3; ++i) frame();
        window->grabWindow().save(QDir(folder).filePath(name + ".png"));
    }
    // Frames a second, and what one costs the processor
    void measure(const char* name, MatchScene& scene) {
        constexpr int Frames = 120;
        QElapsedTimer clock;
        const std::clock_t before = std::clock(); // of all threads
        clock.start();
        for (int i = 0; i < Frames; ++i) {
            // Runs twice through the first four seconds of the attack, so the ball keeps moving
            // and the goal isn't reached.
            scene.update(attack(static_cast<float>(i % 60) / 15));
            frame();
        }
        Print(name, Frames * 1000.0 / static_cast<double>(clock.elapsed()), "frames/s");
        // Processor time of several threads adds up, so this can exceed the time a frame takes: 3
        // seconds over 120 frames are 25 ms.
        Print((std::string(name) + "Cost").c_str(),
              static_cast<double>(std::clock() - before) * 1000 / CLOCKS_PER_SEC / Frames,
              "ms of processor time a frame");
    }
    bool wants(const QString& name) const { return !folder.isEmpty() && name.contains(wanted); }
    // For a whole group, before its world or match is loaded. It holds for a part of the group's
    // name, "live" for "live-", and for a longer name that starts with it, such as
    // "live-night-tv".
    bool wantsSome(const QString& group) const { return wants(group) || wanted.startsWith(group); }

    QString folder, wanted;

  private:
    QQmlApplicationEngine engine;
    QQuickWindow* window = nullptr;
};

// The names become parts of the pictures' names, and plays pairs the places in this list with its
// Levels: a new hour needs a level there too. night and lowly-night have the same light and differ
// there by their stadium, 7 against 3.
const std::pair<const char*, Light> Hours[] = {{"noon", sunlight(13, 6, 51, 0.7f, true)},
                                               {"afternoon", afternoon()},
                                               {"evening", sunlight(18.7f, 9, 51, 0.7f, true)},
                                               {"overcast", sunlight(15, 11, 51, 0.5f, false)},
                                               {"night", nightlight()},
                                               {"lowly-night", nightlight()},
                                               {"village", sunlight(15, 10, 51, 0.5f, false)},
                                               {"winter", sunlight(15, 1, 51, 0.35f, false)}};

void lights(Cinema& cinema) {
    for (const auto& [name, light] : Hours) {
        if (!cinema.wants(QString("light-") + name)) continue;
        MatchScene scene(placeOf(6, light));
        // The same moment each time: the ball rests while the scene goes through forty updates.
        for (int i = 0; i < 40; ++i) scene.update(attack(3));
        cinema.picture(QString("light-") + name);
    }
    for (const auto& [name, weather] :
         {std::pair("rain", Weather::HeavyRain), {"snow", Weather::HeavySnow}}) {
        if (!cinema.wants(QString("light-") + name)) continue;
        MatchScene::Place place = placeOf(4, sunlight(15, 12, 51, 0.35f, false));
        place.sky.weather = weather;
        place.look.grass.snow = weather == Weather::HeavySnow ? 0.55f : 0;
        MatchScene scene(place);
        for (int i = 0; i < 40; ++i) scene.update(attack(3));
        cinema.picture(QString("light-") + name);
    }
}

// A real match: from the television's place, from a photographer's, and a few steps from a player
void plays(Cinema& cinema) {
    if (!cinema.wantsSome("live-")) return;
    constexpr float KickOff = 62; // engine time, with the ball in play
    constexpr int Levels[] = {6, 4, 7, 5, 7, 3, 1, 2};
    for (std::size_t hour = 0; hour < std::size(Hours); ++hour) {
        const QString name = QString("live-") + Hours[hour].first;
        constexpr const char* Views[] = {"-tv", "-photo", "-close", "-wide"};
        // Playing a match is slow, so it is left out when none of its four views is wanted.
        if (std::ranges::none_of(Views, [&](const char* view) { return cinema.wants(name + view); }))
            continue;
        gallery::WatchedMatch match(3);
        match.playTo(KickOff);
        // Points into a local object, so it is cleared at the end of the round, before the match
        // is destroyed.
        PitchView::shown = &match.view;
        MatchScene::Place place = placeOf(Levels[hour], Hours[hour].second, 0.88f);
        if (name == "live-winter") {
            place.sky.weather = Weather::HeavySnow;
            place.look.grass.snow = 0.55f;
            place.look.season = {1, 0.55f};
        }
        MatchScene scene(place);
        // Four seconds, with match and scene moving by the same steps. Afterwards the match stands
        // still, so all four views show the same instant.
        for (int i = 0; i < 240; ++i) {
            match.step(1 / 60.0f);
            scene.update(match.moment());
        }
        cinema.picture(name + "-tv");
        const Vec3 ball = match.moment().ball;
        // The fixed camera stays set in the scene, which is why the television picture is taken
        // before the first call.
        const auto film = [&](const char* view, Vec3 from, Vec3 to, float fieldOfView) {
            scene.cutSceneCamera = {from, lookAngles(from, to), fieldOfView};
            cinema.picture(name + view);
        };
        const float beside =
            std::min(ball.z + 16, HalfWidth + 3); // where photographers sit, before the boards
        film("-photo", {ball.x + 10, 1.4f, beside}, flat(ball) + Vec3{0, 1.8f, 0}, 22);
        film("-close", flat(ball) + Vec3{-2.5f, 1.7f, 5.5f}, flat(ball) + Vec3{0, 1.0f, 0}, 30);
        film("-wide", {-46, 23, 36}, {12, 3, -22}, 52);
        PitchView::shown = nullptr;
    }
}

// Each picture has its own scene, which runs through the attack in steps of a sixtieth of a
// second. The camera thus arrives at the last moment by following the ball, as in a match, instead
// of starting there.
void cameras(Cinema& cinema) {
    const auto show = [&](const QString& name, float from, float until, MatchEvent event, CameraMode mode,
                          ReplayCamera replay = ReplayCamera::REPLAY_FOLLOW_BALL) {
        if (!cinema.wants(name)) return;
        MatchScene scene(placeOf(6, afternoon()), mode);
        scene.direction.replayPart1Camera = replay;
        for (float time = from; time < until; time += 1 / 60.0f) scene.update(attack(time, event, mode));
        cinema.picture(name);
    };
    for (const float time : {1.0f, 3.4f, 5.5f})
        show("camera-tv-" + QString::number(time), -2, time, MatchEvent::FREE_PLAY_TV, CameraMode::TV);
    show("camera-panoramic", -2, 3.4f, MatchEvent::FREE_PLAY_PANORAMIC, CameraMode::Panoramic);
    show("camera-overview", -2, 3.4f, MatchEvent::FREE_PLAY_OVERVIEW, CameraMode::Overview);
    show("camera-stand", -2, 3.4f, MatchEvent::FREE_PLAY_STAND, CameraMode::Stand);
    show("camera-fast", -2, 3.4f, MatchEvent::FAST_FORWARD, CameraMode::TV);
    show("camera-2d", -2, 3.4f, MatchEvent::NORMAL_2D, CameraMode::TV);
    // Starts after 5.8 seconds, so the scorer and his run are known from the first update.
    show("camera-goal", 5.9f, 7, MatchEvent::GOAL_CELEBRATION, CameraMode::TV);
    // In the order of ReplayCamera, because the index is cast to it below.
    constexpr const char* Replays[] = {"follow",   "crowd",     "crowd-behind", "behind-goal",
                                       "opposite", "goal-line", "above"};
    for (int i = 0; i < 7; ++i)
        show(QString("camera-replay-") + Replays[i], 1, 5.55f, MatchEvent::REPLAY_PART_1, CameraMode::TV,
             static_cast<ReplayCamera>(i));
    show("camera-replay-net", 1, 8, MatchEvent::REPLAY_PART_1, CameraMode::TV,
         ReplayCamera::REPLAY_BEHIND_GOAL); // where the ball has come to rest
}

void stands(Cinema& cinema) {
    ui::Element& element = ui::stage()["Showcase/Stadium"];
    StadiumView view(element);
    cinema.open("StadiumView { path: \"Stadium\"");
    for (int level = 0; level <= 8; ++level) {
        if (!cinema.wants("stadium-" + QString::number(level))) continue;
        StadiumLayout layout = placeOf(level, {}).look.stadium;
        // Two of the pictures also show a piece under construction.
        layout.pieces[6].isBuilding = level == 3 || level == 6;
        view.show(layout, "Northgate City");
        cinema.picture("stadium-" + QString::number(level));
    }
}

void grounds(Cinema& cinema) {
    // Ahead of loading the world and starting a career, which would be wasted if no map is wanted.
    if (!cinema.wantsSome("map-")) return;
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub("ENG"), 1);
    Facilities3D::instance = std::make_unique<Facilities3D>();
    Facilities3D& map = *Facilities3D::instance;
    map.onArrival([](Facilities3D::Type) {});
    cinema.open("ClubMap { clip: false");
    for (const int level : {0, 3, 6, 10}) {
        // Scales the facilities' 0 to 10 down to the stadium's 0 to 8 in whole numbers: 3 gives 2,
        // 6 gives 4 and 10 gives 8.
        for (auto& piece : *Game::instance->g_StadiumPieces)
            piece.pieceLevel = std::min(8, piece.isCorner && level == 1 ? 0 : level * 4 / 5);
        for (auto [tree, value] : Game::instance->FacilityManager->FacilityLevels)
            Game::instance->FacilityManager->FacilityLevels[tree] = level;
        for (const bool night : {false, true}) {
            map.night(night);
            // Must follow the new levels, or the map would still show the old ones.
            map.CheckForUpdatedModels();
            cinema.picture("map-" + QString::number(level) + (night ? "-night" : ""));
        }
    }
    // The index is a Facilities3D::Type. Type 0 has no name and isn't pictured, as the loop below
    // starts at 1 or 2.
    constexpr const char* Names[] = {"", "stadium", "training", "youth", "scouting", "club-zone"};
    for (int level = 0; level <= 10; ++level) {
        for (auto [tree, value] : Game::instance->FacilityManager->FacilityLevels)
            Game::instance->FacilityManager->FacilityLevels[tree] = level;
        map.night(level == 9);
        map.CheckForUpdatedModels();
        // The stadium's pieces keep the level of the last round above while the facilities change,
        // so one picture of it, at level 10, is enough.
        for (int type = level == 10 ? 1 : 2; type < Facilities3D::NumTypes; ++type) {
            map.InstantlyJumpToPosition(static_cast<Facilities3D::Type>(type));
            cinema.picture(QString("map-at-%1-%2").arg(Names[type]).arg(level));
        }
    }
    // Takes the map down here, while the application and the window from main still exist.
    Facilities3D::instance.reset();
}

} // namespace

int main(int count, char** arguments) {
    // Both are read when Qt and the graphics driver start, so they come before the application.
    // The basic loop draws on the main thread, as Cinema::frame expects, and vblank_mode 0 keeps
    // Mesa from holding the frames back to the screen's rate.
    qputenv("QSG_RENDER_LOOP", "basic");
    qputenv("vblank_mode", "0");
    QGuiApplication application(count, arguments);
    Cinema cinema;
    if (count > 1) cinema.folder = QFileInfo(arguments[1]).absoluteFilePath();
    if (count > 2) cinema.wanted = arguments[2];
    QElapsedTimer clock;
    clock.start();
    {
        // Made before its window opens, so that there is something to show, and gone at the end of
        // the block, before the next scene is made. "opens" covers the scene, the loading of the
        // QML and the first frame.
        MatchScene scene(placeOf(6, afternoon()));
        cinema.open("MatchScene { clip: false");
        if (cinema.folder.isEmpty()) Print("opens", static_cast<double>(clock.elapsed()), "ms");
        if (cinema.folder.isEmpty()) cinema.measure("day", scene);
    }
    if (cinema.folder.isEmpty()) {
        MatchScene night(placeOf(6, nightlight()));
        // One frame ahead of the measurement, so that the change to night isn't counted in it.
        cinema.frame();
        cinema.measure("night", night);
        night.cutSceneCamera = {{0, 1.6f, 12}, {-2, 30}, 26}; // sees every blade of grass
        cinema.measure("low", night);
        Print("memory", MemoryInMegabytes(), "MB");
        return 0;
    }
    QDir().mkpath(cinema.folder);
    // The first three draw into the MatchScene window opened above. stands and grounds replace it
    // with their own, so they have to come last.
    lights(cinema);
    plays(cinema);
    cameras(cinema);
    stands(cinema);
    grounds(cinema);
    return 0;
}
