#include "shell/scene/Grounds.h"

#include "matchview/CrowdSheet.h"
#include "matchview/LandShade.h"
#include "matchview/MapPlan.h"
#include "matchview/StadiumModel.h"
#include "matchview/Supporters.h"
#include "matchview/Traffic.h"
#include "platform/Files.h"
#include "platform/ProcessorTime.h"
#include "shell/Pictures.h"
#include "shell/scene/Boards.h"

#include <QCoreApplication>
#include <QPointer>
#include <QThreadPool>
#include <QTimer>

#include <deque>
#include <future>
#include <mutex>
#include <random>

namespace shell {

using namespace matchview;

namespace {

std::filesystem::path folder() {
    const auto file = Files::FindResource("match/place/made");
    if (!file) qFatal("The models of the match are missing");
    return file->parent_path();
}
std::mutex shelfGuard;
ModelShelf& shelf() {
    static ModelShelf models(folder());
    return models;
}
const Pixels& made(const char* name) { // by the build
    static std::map<std::string, Pixels> read;
    const auto found = read.find(name);
    if (found != read.end()) return found->second;
    return read.emplace(name, Pixels::load(folder() / (std::string(name) + ".pixels"))).first->second;
}

std::deque<QPointer<Grounds>> waiting; // to be built
bool isAnyBuilt = false;               // at this moment

Pixels evenShade() { // neither shadows nor lamps
    Pixels shade(4, 4);
    std::ranges::fill(shade.bytes, std::uint8_t{128});
    return shade;
}

} // namespace

MeshGeometry* Grounds::mesh(const QString& name) {
    MeshGeometry*& mesh = meshes[name];
    if (!mesh) {
        mesh = new MeshGeometry;
        mesh->setParent(this);
    }
    return mesh;
}

PixelsTexture* Grounds::picture(const QString& name) {
    PixelsTexture*& picture = pictures[name];
    if (!picture) {
        picture = new PixelsTexture;
        picture->setParent(this);
    }
    return picture;
}

void Grounds::show(const GroundsLook& look) {
    if (isNew || look != shown) take(GroundsModel(look, isNew));
}

void Grounds::showSoon(const GroundsLook& look) {
    if (isNew) lighting.set(look.light); // of the sky, which is there at once
    wanted = look;
    if (isBuilding || (!isNew && look == shown)) return;
    isBuilding = true;
    waiting.emplace_back(this);
    buildNext();
}

int Grounds::underWay() {
    return static_cast<int>(waiting.size());
}

// One place at a time, since they share the shelf: more would only keep the threads that pictures are loaded
// with. Whoever has left meanwhile needs his no more.
void Grounds::buildNext() {
    if (isAnyBuilt) return;
    std::erase_if(waiting, std::logical_not<>());
    if (waiting.empty()) return;
    isAnyBuilt = true;
    QThreadPool::globalInstance()->start([look = waiting.front()->wanted, isFirst = waiting.front()->isNew] {
        const auto model = std::make_shared<const GroundsModel>(look, isFirst);
        const auto arrive = [model, isFirst] {
            isAnyBuilt = false;
            deliver(*model, isFirst);
            buildNext();
        };
        if (qApp) QMetaObject::invokeMethod(qApp, arrive, Qt::QueuedConnection);
    });
}

// To all views of the same place. Who wants to look different by now goes on waiting.
void Grounds::deliver(const GroundsModel& model, bool isWhole) {
    std::vector<Grounds*> takers;
    std::erase_if(waiting, [&](const QPointer<Grounds>& place) {
        const bool takes = place && place->wanted == model.shown && (isWhole || !place->isNew);
        if (takes) takers.push_back(place);
        return takes;
    });
    for (Grounds* const place : takers) {
        place->isBuilding = false;
        place->take(model);
    }
}

void Grounds::take(const GroundsModel& model) {
    isNew = false;
    shown = model.shown;
    standing = model.standing;
    advert = nullptr;
    lighting.set(shown.light);
    for (const auto& [name, bytes] : model.meshes) mesh(name)->show(bytes);
    for (const auto& [name, bytes] : model.pictures)
        picture(isTurned && name == "boards" ? "boards2" : name)->show(bytes);
    constexpr int Drawn = 5000; // milliseconds; modelling has taken much more than the model
    QTimer::singleShot(Drawn, this, GiveBackMemory);
    Q_EMIT changed();
}

void Grounds::forgetModels() {
    constexpr int Released = 2000; // milliseconds, by then also by the graphics
    if (!qApp) return;
    QTimer::singleShot(Released, qApp, [] {
        const std::lock_guard alone(shelfGuard);
        shelf().clear();
        GiveBackMemory();
    });
}

void Grounds::advertise(const std::shared_ptr<const std::string>& file) {
    if (file == advert) return;
    advert = file;
    isTurned = !isTurned;
    picture(isTurned ? "boards2" : "boards")->show(paintBoards(shown, file ? readPicture(*file) : QImage()));
    Q_EMIT advertised();
}

void GroundsModel::addStadium(const StadiumModel& stadium) {
    constexpr std::pair<const char*, Model::Part> Parts[] = {
        {"body", Model::Body}, {"seats", Model::Seats}, {"walls", Model::Walls}, {"roof", Model::Roof}};
    for (const auto& [name, part] : Parts) addRing(name, stadium.model.parts[part]);
    add("cameraRoof", stadium.cameraRoof);
    ribbons = stadium.model.parts[Model::Ribbons];
    addRing("home", stadium.crowds[0]);
    addRing("away", stadium.crowds[1]);
    Mesh telephones;
    for (const std::size_t side : {0, 1}) {
        const Supporters supporters{stadium.crowds[side]};
        add(side ? "awayFlags" : "homeFlags",
            supporters.flags(shown.kits[side * 2], shown.kits[side * 2 + 1], shown.light));
        if (shown.light.night) telephones.add(supporters.telephones());
    }
    add("telephones", telephones);
}

void GroundsModel::addRing(const QString& name, const Mesh& ring) {
    int number = 0;
    for (const Mesh& sector : ring.sectors(Sectors)) add(name + QString::number(number++), sector);
}

namespace {
Mesh lawn() {
    constexpr float X = Grass::Length / 2, Z = Grass::Width / 2;
    Mesh mesh;
    for (const Vec3 corner : {Vec3{-X, 0, Z}, {X, 0, Z}, {X, 0, -Z}, {-X, 0, -Z}})
        mesh.vertices.push_back({corner, {0, 1, 0}});
    mesh.indices = {0, 1, 2, 0, 2, 3};
    return mesh;
}
// Cards that fall through a box round the camera; their shader moves them.
Mesh drops() {
    constexpr int Count = 9000;
    std::mt19937 dice(5);
    const auto draw = [&dice] { return static_cast<float>(dice() % 10000) / 10000; };
    Mesh mesh;
    for (int i = 0; i < Count; ++i) {
        const float x = draw(), y = draw(), z = draw(), own = draw(), rank = draw();
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (const auto& [u, v] : {std::pair(-1.0f, -1.0f), {1.0f, -1.0f}, {1.0f, 1.0f}, {-1.0f, 1.0f}})
            mesh.vertices.push_back(
                {Vec3{x, y, z} * 30 - Vec3{15, 15, 15}, {0, 1, 0}, {own, rank, 0, 1}, u, v});
        for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.indices.push_back(first + corner);
    }
    return mesh;
}
} // namespace

void GroundsModel::addFurniture() {
    const Dyes dyes{shown.stadium.seats, shown.stadium.club, shown.season};
    const auto lit = [&](const Mesh& mesh) {
        Mesh copy = mesh;
        lightUp(copy, shown.light, standing, dyes);
        return copy;
    };
    Mesh solid = shelf()["Goals"].parts[Model::Body];
    solid.add(shelf()["Boards"].parts[Model::Body]);
    const Model& bench = shelf()["Bench" + std::to_string(shown.stadium.benches)];
    for (const float side : {-1.0f, 1.0f}) {
        Model placed;
        placed.add(bench, 180,
                   {side * 7, 0, -HalfWidth - 5.3f}); // opposite the cameras, so that people see them
        solid.add(placed.parts[Model::Body]);
    }
    add("goals", lit(solid));
    add("net", shelf()["Net"].parts[Model::Body]);
    Mesh boards = shelf()["Boards"].parts[Model::Walls];
    boards.add(ribbons);
    add("boards", boards);
}

namespace {
// Paving as far as the stadium reaches, and some steps farther
Mesh plaza(const Mesh& walls, bool withLawn) {
    constexpr float Room = 9;
    float x = HalfLength + 14, z = HalfWidth + 14;
    for (const Vertex& vertex : walls.vertices) {
        x = std::max(x, std::abs(vertex.position.x) + Room);
        z = std::max(z, std::abs(vertex.position.z) + Room);
    }
    Mesh mesh;
    const auto strip = [&](float x0, float x1, float z0, float z1, float high = 0.02f,
                           Vec3 colour = {0.62f, 0.61f, 0.58f}) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (const Vec3 corner : {Vec3{x0, high, z1}, {x1, high, z1}, {x1, high, z0}, {x0, high, z0}})
            mesh.vertices.push_back({corner, {0, 1, 0}, {colour.x, colour.y, colour.z, 0}});
        for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) mesh.indices.push_back(first + corner);
    };
    // Nothing lies under anything else: what is hidden is drawn all the same.
    const auto frame = [&](float x0, float z0, float x1, float z1, auto... look) {
        strip(-x1, x1, z0, z1, look...);
        strip(-x1, x1, -z1, -z0, look...);
        strip(-x1, -x0, -z0, z0, look...);
        strip(x0, x1, -z0, z0, look...);
    };
    frame(Grass::Length / 2 - 1, Grass::Width / 2 - 1, x, z); // the pitch has its own ground
    if (withLawn) frame(x - 1, z - 1, 500, 500, -0.08f, Vec3{0.40f, 0.52f, 0.26f});
    return mesh;
}
} // namespace

// Houses and hills are only seen from above or over low stands.
void GroundsModel::addTown(const StadiumModel& stadium) {
    const bool isLow = std::ranges::any_of(shown.stadium.pieces,
                                           [](const StadiumLayout::Piece& piece) { return piece.level < 5; });
    const auto& parts = stadium.model.parts;
    Model town;
    if (shown.map || shown.stadium.town || isLow) {
        town = shelf()["Town"];
        addFacilities(town);
    }
    Mesh& standing = town.parts[Model::Body];
    if (standing.empty()) {
        add("shade", evenShade());
    } else {
        const std::vector<const Mesh*> tall = {&standing, &parts[Model::Walls], &parts[Model::Roof],
                                               &stadium.cameraRoof, &parts[Model::Body]};
        add("shade", LandShade::paint(tall, {&town.parts[Model::Halos]}, shown.light, made("noise")));
    }
    standing.add(plaza(parts[Model::Walls], standing.empty()));
    const Light outside = shown.light.night ? moonlight() : shown.light;
    const Dyes dyes{shown.stadium.seats, shown.stadium.club, shown.season};
    lightUp(standing, outside, {}, dyes);
    add("land", LandShade::takeGround(standing));
    add("town", standing);
    Mesh halos = shown.light.night ? town.parts[Model::Halos] : Mesh{};
    halos.add(parts[Model::Halos]);
    add("halos", shown.light.floodlights || shown.light.night ? halos : Mesh{});
    for (int kind = 0; shown.map && kind < Traffic::Kinds; ++kind) {
        Mesh car = shelf()["Car" + std::to_string(kind)].parts[Model::Body];
        lightUp(car, outside, {}, dyes);
        add("car" + QString::number(kind), car);
    }
}

void GroundsModel::addFacilities(Model& town) const {
    int levels = 0;
    for (const auto& piece : shown.stadium.pieces) levels += piece.level;
    // Trees go where the stadium and its car parks need the place.
    constexpr int Until[] = {3, 5, 5};
    for (int i = 0; i < 3; ++i)
        if (levels / 8 < Until[i]) town.add(shelf()["Trees" + std::to_string(i + 1)]);
    if (!shown.map) return;
    constexpr const char* Names[] = {"Training", "Youth", "Scouting", "ClubZone"};
    for (std::size_t i = 0; i < 4; ++i) {
        const auto& [level, isBuilding] = shown.map->facilities[i];
        const Vec3 place = MapAreas[i + 2].middle;
        town.add(shelf()[Names[i] + std::to_string(level)], 0, place);
        if (isBuilding) town.add(shelf()[std::string(Names[i]) + "Works"], 0, place);
    }
    for (int extra = 1; extra <= std::min(shown.map->extras, 7); ++extra)
        town.add(shelf()["Extra" + std::to_string(extra)]);
}

// One after the other: they share the shelf.
GroundsModel::GroundsModel(const GroundsLook& look, bool isFirst) : shown(look) {
    const std::lock_guard alone(shelfGuard);
    if (isFirst) {
        for (const char* name : {"seat", "wall", "sheet", "noise", "blades"}) add(name, made(name));
        add("boards2", evenShade());
        add("drops", drops());
        add("ground", lawn());
    }
    // Both crowds are dressed while the stadium is built, and the grass is painted as soon as its shadows are
    // known.
    const bool isCrowded = shown.stadium.filled > 0;
    const Pixels people = isCrowded ? Pixels::load(folder() / "spectators.pixels") : Pixels();
    const auto dress = [&](std::size_t side) {
        return std::async(std::launch::async, [&, side] {
            return CrowdSheet::dye(people, shown.kits[side * 2], shown.kits[side * 2 + 1], shown.light,
                                   11u + static_cast<unsigned>(side));
        });
    };
    std::future<Pixels> home, away;
    if (isCrowded) {
        home = dress(0);
        away = dress(1);
    }
    const StadiumModel stadium(shelf(), shown.stadium, shown.light, shown.season);
    standing = stadium.shade;
    auto grass = std::async(std::launch::async, [this, &noise = made("noise")] {
        constexpr int Near = 3056, FromAfar = 1528; // points: whoever sees the town is in the air
        return shown.grass.paint(noise, shown.light, standing, shown.stadium.town ? FromAfar : Near);
    });
    addStadium(stadium);
    addTown(stadium);
    addFurniture();
    add("boards", paintBoards(shown));
    add("pitch", grass.get());
    if (isCrowded) {
        add("home", home.get());
        add("away", away.get());
    }
}

} // namespace shell
