// The picture of one match: its place, its light, its crowd and the camera that films it. Whoever runs the
// match makes one, tells it every frame what happens, and the window shows it. Nothing in it is needed to
// play the match.
//
//     MatchScene scene(MatchScene::PlaceOf(fixture));
//     scene.update(moment); // every frame
#pragma once

#include "core/Colour.h"
#include "matchview/Light.h"
#include "matchview/MatchMoment.h"

#include <array>

struct Fixture;

namespace matchview {

struct ShownCamera {
    Vec3 position;
    Angles angles;
    float fieldOfView = 22; // vertical, degrees
    bool operator==(const ShownCamera&) const = default;
};

class MatchScene {
  public:
    static MatchScene* shown; // what the window shows; null between matches

    const ShownCamera& camera() const;
    const Light& light() const;
    float sunAt(Vec3 place) const; // 0 in the shadow of a stand, 1 in the sun or under floodlights
};

} // namespace matchview
