// The picture of one match: its place, its light, its crowd and the camera that films it. Whoever runs the
// match makes one and tells it every frame what happens; the window shows it. Nothing in it is needed to play
// the match.
//
//     MatchScene scene(MatchScene::PlaceOf(fixture), CameraMode::TV);
//     scene.update(moment); // every frame
#pragma once

#include "matchview/CameraDirection.h"
#include "matchview/GoalNet.h"
#include "matchview/GroundsLook.h"
#include "matchview/MatchTimeOfDay.h"
#include "matchview/StadiumCrowd.h"

#include <memory>
#include <optional>
#include <string>

struct Fixture;

namespace matchview {

class MatchScene {
  public:
    struct Place {
        GroundsLook look;
        MatchTimeOfDay sky;
        int capacity = 1;
        int attendance = 1;
    };
    static Place PlaceOf(const Fixture& fixture); // reads the career, and draws the weather

    explicit MatchScene(Place place, CameraMode mode = CameraMode::TV);
    ~MatchScene();
    MatchScene(const MatchScene&) = delete;
    MatchScene& operator=(const MatchScene&) = delete;

    void update(const MatchMoment& moment);

    ShownCamera camera() const {
        const auto& placed = freeCamera ? freeCamera : cutSceneCamera;
        return placed ? placed->in(view) : filming;
    }
    const GroundsLook& look() const { return place.look; }
    const MatchTimeOfDay& sky() const { return place.sky; }
    const Light& light() const { return place.look.light; }
    // 0 in the shadow of a stand, 1 in the sun or under floodlights
    float sunAt(Vec3 at) const { return light().shadows ? shade.sunAt(at, light().sunDirection) : 1; }

    ViewSize view; // told by the window
    static inline bool hasWindow = false;
    bool isAwaited = hasWindow; // its first picture isn't ready: told by the window, too
    CameraDirection direction;
    StadiumCrowd crowd;
    GoalNet net;
    std::shared_ptr<const std::string> advert; // the file of a picture for the sponsors' boards; null is none
    std::optional<ShownCamera> cutSceneCamera; // films instead while a cut-scene plays
    std::optional<ShownCamera> freeCamera;     // of the workshop: films whatever is going on
    std::optional<Vec3> standpoint;            // or from here, and follows the ball
    bool cameraRoofShown() const {
        return freeCamera || standpoint || cutSceneCamera || direction.cameraRoofShown;
    }
    Shade shade; // set by the window once the stadium is modelled

    // Where a set piece is aimed, drawn over everything else: on the grass, or upright in the goal mouth
    struct Target {
        Vec3 at;
        bool isUpright = false;
    };
    std::optional<Target> aim;

    static MatchScene* shown; // what the window shows; null between matches

  private:
    Place place;
    ShownCamera filming;
    MatchEvent lastEvent = MatchEvent::NONE;
    bool started = false;
};

} // namespace matchview
