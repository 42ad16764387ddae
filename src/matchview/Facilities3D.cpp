#include "matchview/Facilities3D.h"

#include "club/FacilityManager.h"
#include "club/Stadium.h"
#include "core/DateText.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/LoadingPanel.h"
#include "game/ModalController.h"
#include "game/UI.h"
#include "matchview/MapPlan.h"
#include "matchview/StadiumGenerator.h"
#include "ui/LastPage.h"
#include "ui/SideMenu.h"
#include "world/Club.h"
#include "world/StadiumData.h"

namespace matchview {

std::unique_ptr<Facilities3D> Facilities3D::instance;

namespace {

constexpr float MoveTime = 1.6f; // seconds of a flight

struct Location {
    Vec3 from, to;
    float fieldOfView;
    const char* name; // translation key
    float labelHeight;
    int screen;
    Vec3 firstHouse{}; // where it begins; the camera moves out as it grows
    float closest = 1; // part of the field of view that shows the first house
};
constexpr std::array<Location, Facilities3D::NumTypes> Locations = {{
    {{0, 236, 412}, {0, -6, -46}, 42, "", 0, Constants::FACILITIES_OVERVIEW_SCREEN},
    {{-96, 108, 190}, {0, 2, 4}, 40, "stadium", 26, Constants::STADIUM_SCREEN},
    {{-172, 74, 88},
     {-214, 0, -42},
     42,
     "facilities-name-training-ground",
     34,
     Constants::TRAINING_UPGRADES_SCREEN,
     {-200, 2, -31},
     0.55f},
    {{-160, 62, 224},
     {-198, 0, 112},
     40,
     "youth-academy",
     30,
     Constants::YOUTH_UPGRADES_SCREEN,
     {-187, 0, 121},
     0.65f},
    {{176, 62, 52},
     {214, 8, -68},
     40,
     "facilities-name-scouting-network",
     44,
     Constants::SCOUT_UPGRADES_SCREEN,
     {214, 2, -66},
     0.6f},
    {{180, 66, 204},
     {222, 4, 76},
     40,
     "club-zone",
     40,
     Constants::CLUBZONE_UPGRADE_SCREEN,
     {221, 0, 80},
     0.78f},
}};

} // namespace

int Facilities3D::GetTreeIDFromSection(Type facility) {
    constexpr int Trees[] = {-1,
                             FacilityManager::ClubZone,
                             FacilityManager::Training,
                             FacilityManager::YouthAcademy,
                             FacilityManager::ScoutingNetwork,
                             FacilityManager::ClubZone};
    return facility >= OVERVIEW && facility < NumTypes ? Trees[facility] : -1;
}

Facilities3D::Facilities3D() {
    shown = poseOf(OVERVIEW);
    CheckForUpdatedModels();
}

Facilities3D::Pose Facilities3D::poseOf(Type facility) const {
    const Location& place = Locations[facility];
    if (facility != OVERVIEW) {
        constexpr float FullView = 6; // level
        const int level =
            facility == STADIUM || !picture.map ? 0 : picture.map->facilities[facility - TRAINING].level;
        const float grown = facility == STADIUM ? 1 : std::min(1.0f, static_cast<float>(level) / FullView);
        const Vec3 to = place.firstHouse + (place.to - place.firstHouse) * grown;
        return {place.from, lookAngles(place.from, to),
                place.fieldOfView * std::lerp(place.closest, 1.0f, grown)};
    }
    const Vec3 from = turned(place.from, rotation), to = turned(place.to, rotation);
    return {from, lookAngles(from, to), place.fieldOfView};
}

void Facilities3D::CheckForUpdatedModels() {
    const Game& game = *Game::instance;
    const int club = Game::GetCurrentUserClubID();
    if (!club) return;
    picture.light = isNight ? nightlight() : sunlight(16.5f, 6, 50, 0.7f, true);
    picture.light.hazeDensity *= 0.35f; // the air is clear from above
    picture.stadium = StadiumGenerator::GenerateStadium(club);
    picture.grass.pattern = picture.stadium.grassCut;
    picture.kits.fill(picture.stadium.club);
    GroundsLook::ClubMap map;
    int levels = 0;
    for (const StadiumLayout::Piece& piece : picture.stadium.pieces) levels += piece.level;
    map.extras = levels / 8; // a stand that is being built needs no car park yet
    for (std::size_t i = 0; i < map.facilities.size(); ++i) {
        const int tree = GetTreeIDFromSection(static_cast<Type>(i + TRAINING));
        map.facilities[i].level = game.FacilityManager->FacilityLevels.get(tree);
        map.facilities[i].isBuilding =
            std::ranges::any_of(game.FacilityManager->FacilityUnlocksInProgress,
                                [tree](const FacilityUnlock& unlock) { return unlock.FacilityID == tree; });
    }
    picture.map = map;
    updateHeadings();
}

static std::string textOfWorks(int tree) { // -1: the stadium
    const Game& game = *Game::instance;
    const auto readyOn = [](DateTime date) {
        return Translation::GetText("complete-on", {{"Date", Helpers::GetCurrentDateString(date)}});
    };
    if (tree < 0) {
        const StadiumPiece* stand = Stadium::GetUnderConstructionPiece();
        return stand ? readyOn(stand->constructionFinish) : "";
    }
    const auto& unlocks = game.FacilityManager->FacilityUnlocksInProgress;
    const auto unlock = std::ranges::find(unlocks, tree, &FacilityUnlock::FacilityID);
    return unlock == unlocks.end() ? "" : readyOn(unlock->UnlockDate);
}

void Facilities3D::updateHeadings() {
    headings.clear();
    for (int type = STADIUM; type < NumTypes; ++type) {
        const Location& place = Locations[type];
        const int tree = GetTreeIDFromSection(static_cast<Type>(type));
        const int stars = type == STADIUM ? -1 : Game::instance->FacilityManager->FacilityLevels.get(tree);
        const int capacity =
            type == STADIUM ? StadiumData::GetSize(Club::GetStadiumDataID(Game::GetCurrentUserClubID())) : 0;
        const float grown =
            type == STADIUM && picture.map ? 7.5f * static_cast<float>(picture.map->extras) : 0;
        const Vec3 above{0, place.labelHeight + grown, 0};
        headings.push_back({static_cast<Type>(type), MapAreas[static_cast<std::size_t>(type)].middle + above,
                            Translation::GetText(place.name), stars, capacity,
                            textOfWorks(type == STADIUM ? -1 : tree)});
    }
}

void Facilities3D::ChangeFacility(Type facility) {
    nextFacility = facility;
}

void Facilities3D::GiveUpFlight() {
    nextFacility = currentFacility;
    movingCamera = false;
    screenDelay = -1;
}

void Facilities3D::InstantlyJumpToPosition(Type facility) {
    if (facility != OVERVIEW) currentFacility = nextFacility = facility;
    shown = poseOf(facility);
}

void Facilities3D::ResetCamera() {
    startX = startY = fingerX = fingerY = deltaX = 0;
    rotation = 0;
    currentFacility = nextFacility = OVERVIEW;
    shown = poseOf(OVERVIEW);
}

ShownCamera Facilities3D::camera() const {
    constexpr ViewSize SetUpFor{1920, 960}; // below the top bar
    return ShownCamera{shown.position, shown.angles, shown.fieldOfView}.in(view, SetUpFor);
}

// --- The finger

void Facilities3D::press(float x, float y, Type name) {
    named = name;
    startX = fingerX = x;
    startY = fingerY = y;
    deltaX = 0;
    isDown = true;
    isSwiping = false;
}

void Facilities3D::move(float x, float y) {
    constexpr float TapReach = 16, MaxSpeed = 0.3f; // a finger trembles by a millimetre
    if (!isDown || currentFacility != OVERVIEW || nextFacility != OVERVIEW) return;
    isSwiping = isSwiping || std::hypot(x - startX, y - startY) > TapReach;
    if (isSwiping) {
        needsSmoothing = false;
        deltaX = x - fingerX;
        rotation -= deltaX * acceleration; // the land follows the finger
        shown = poseOf(OVERVIEW);
        if (acceleration <= MaxSpeed) acceleration += 0.025f;
        if (deltaX == 0) acceleration = 0;
    }
    fingerX = x;
    fingerY = y;
    still = 0;
}

void Facilities3D::release() {
    if (isDown && !isSwiping && currentFacility == OVERVIEW && nextFacility == OVERVIEW) tap();
    needsSmoothing = isSwiping && deltaX != 0;
    acceleration = 0;
    isDown = isSwiping = false;
}

void Facilities3D::tap() {
    if (named != OVERVIEW) return ChangeFacility(named);
    const Vec3 way = camera().wayTo({startX / view.width, 1 - startY / view.height});
    if (const auto facility = facilityAt(shown.position, way)) ChangeFacility(*facility);
}

std::optional<Facilities3D::Type> Facilities3D::facilityAt(Vec3 from, Vec3 way) {
    if (way.y >= 0) return std::nullopt;
    for (float height = 30; height >= 0; height -= 6) { // roofs hide what lies behind them
        const Vec3 at = from + way * ((height - from.y) / way.y);
        for (int type = STADIUM; type < NumTypes; ++type) {
            const bool isTall = type == STADIUM || height <= 12;
            if (isTall
                && MapAreas[static_cast<std::size_t>(type)].holds(at.x, at.z, height > 0 ? -20.0f : 0.0f))
                return static_cast<Type>(type);
        }
    }
    return std::nullopt;
}

// --- Every frame

bool Facilities3D::isNavigationAllowed(float seconds) {
    if (SideMenu::Showing() || ModalController::IsModalDisplayed() || LoadingPanel::Showing()) {
        delayAfterInhibiting = 1;
        return false;
    }
    delayAfterInhibiting = std::max(0.0f, delayAfterInhibiting - seconds);
    return delayAfterInhibiting <= 0;
}

void Facilities3D::update(float seconds) {
    constexpr int Rest = 3; // frames after which the land won't run on from a finger
    if (isDown && ++still >= Rest) deltaX = 0;
    if (!isNavigationAllowed(seconds)) return;
    if (screenDelay >= 0 && (screenDelay -= seconds) < 0) openScreen(screenToOpen);
    if (needsSmoothing) smoothCameraMovement();
    moveCamera(seconds);
}

void Facilities3D::smoothCameraMovement() {
    constexpr float SwipeLimit = 30;
    if (std::abs(deltaX) <= 2) {
        needsSmoothing = false;
        return;
    }
    const float side = deltaX < 0 ? -1 : 1;
    deltaX = side * (std::min(std::abs(deltaX), SwipeLimit) - 2);
    rotation -= deltaX * 0.2f;
    shown = poseOf(OVERVIEW);
}

void Facilities3D::moveCamera(float seconds) {
    if (currentFacility == nextFacility) return;
    if (!movingCamera) {
        cameraLerp = 0;
        start = shown;
        rotation = 0;
        end = poseOf(nextFacility);
        end.angles.yaw = start.angles.yaw + turnTo(start.angles.yaw, end.angles.yaw);
        movingCamera = true;
        return;
    }
    cameraLerp = std::min(1.0f, cameraLerp + seconds / MoveTime);
    const float way = smoothStep(0, 1, cameraLerp),
                turn = smoothStep(0, 1, std::min(1.0f, cameraLerp * 1.15f));
    const float arc = std::sin(way * std::numbers::pi_v<float>) * 0.06f
                      * length(end.position - start.position); // up and over
    shown.position = mix(start.position, end.position, way) + Vec3{0, arc, 0};
    shown.angles = {mix(start.angles.pitch, end.angles.pitch, turn),
                    mix(start.angles.yaw, end.angles.yaw, turn)};
    shown.fieldOfView = mix(start.fieldOfView, end.fieldOfView, turn);
    if (cameraLerp < 1) return;
    constexpr float BeforeScreen = 0.1f;
    screenToOpen = currentFacility = nextFacility;
    screenDelay = BeforeScreen;
    movingCamera = false;
}

void Facilities3D::openScreen(Type facility) {
    if (arrived) return arrived(facility);
    if (facility != OVERVIEW) UI::ChangeScreen(UI::LastPageOf(Locations[facility].screen));
}

} // namespace matchview
