#include "matchview/live/ShowScript.h"

#include <algorithm>
#include <cmath>

namespace matchview {

namespace {

struct Place {
    Vec3 at;
    float facing = 0;
    float speed = 0;
    float since = 0; // seconds since he has arrived
};

float facingAlong(Vec3 way) {
    return std::atan2(way.x, way.z) / Radians;
}

Place placeAt(const Walk& walk, float time) {
    constexpr float stops = 0.6f; // seconds from a walk to a stand
    Place place{walk.points.front(), walk.facing};
    float way = std::max(time - walk.begins, 0.0f) * walk.speed;
    for (std::size_t i = 1; i < walk.points.size(); ++i) {
        const Vec3 leg = walk.points[i] - walk.points[i - 1];
        const float distance = length(leg);
        if (way < distance) {
            place.at = walk.points[i - 1] + leg * (way / distance);
            place.facing = facingAlong(leg);
            place.speed = time > walk.begins ? walk.speed : 0;
            return place;
        }
        way -= distance;
        place.at = walk.points[i];
    }
    place.since = walk.speed > 0 ? way / walk.speed : time - walk.begins;
    if (walk.points.size() > 1 && place.since < stops) { // he turns while he stops
        const float before = facingAlong(walk.points.back() - walk.points[walk.points.size() - 2]);
        const float turn = std::remainder(walk.facing - before, 360.0f);
        place.facing = before + turn * smoothStep(0, stops, place.since);
    }
    return place;
}

void play(const Role& role, float time, float seconds, PitchView& view) {
    FigureAnimator& animator = view.people.animator(role.row);
    const Place place = placeAt(role.walk, time);
    const bool isThere = place.speed == 0 && place.since >= role.waits;
    const bool begins = isThere && place.since - seconds < role.waits;
    if (begins || time <= seconds) animator.Perform(isThere ? role.does : "");
    const bool hasFullHands = role.holdsBall || (role.liftsTrophy && !isThere); // until he lifts it
    animator.SetBool(FigureAnimator::HoldBall, hasFullHands);
    FigureState state;
    state.position = place.at;
    state.facing = place.facing;
    state.speed = place.speed;
    state.holdsBall = hasFullHands;
    animator.Update(seconds);
    view.people.pose(role.row, state, seconds);
    const std::optional<Vec3> hands = view.people.ballInHands(role.row);
    if (role.holdsBall && hands) view.ball.at = *hands;
    if (!role.liftsTrophy) return;
    const auto fist = [&](int side) { return view.people.grip(role.row, side).at; };
    view.trophy = {hands.value_or(mix(fist(Left), fist(Right), 0.5f)), {}, true};
}

ShownCamera cameraAt(const SceneScript& script, float time) {
    std::size_t i = 0;
    while (i + 1 < script.shots.size() && script.shots[i + 1].begins <= time) ++i;
    const Shot& shot = script.shots[i];
    const float end = i + 1 < script.shots.size() ? script.shots[i + 1].begins : script.length;
    const float share = std::clamp((time - shot.begins) / (end - shot.begins), 0.0f, 1.0f);
    const Vec3 from = mix(shot.from, shot.to, share);
    return {from, lookAngles(from, mix(shot.lookFrom, shot.lookTo, share)), shot.fieldOfView};
}

} // namespace

void ShowScript(const SceneScript& script, float time, float seconds, MatchScene& scene, PitchView& view) {
    std::vector<bool> isShown(static_cast<std::size_t>(view.people.size()));
    for (const Role& role : script.roles) {
        play(role, time, seconds, view);
        isShown[static_cast<std::size_t>(role.row)] = true;
    }
    FigureState nobody;
    nobody.shown = false;
    for (int row = 0; row < view.people.size(); ++row) {
        const bool isOnGuard = view.people.look(row).type == PitchPlayerType::STEWARD;
        if (!isShown[static_cast<std::size_t>(row)] && !isOnGuard) view.people.pose(row, nobody, seconds);
    }
    for (auto& marker : view.markers) marker.shown = false;
    scene.cutSceneCamera = cameraAt(script, time);
}

} // namespace matchview
