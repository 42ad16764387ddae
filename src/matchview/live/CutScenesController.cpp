#include "matchview/live/CutScenesController.h"

#include "engine/timeline/cMatch.h"
#include "matchview/live/LiveMatch.h"
#include "matchview/live/SceneScripts.h"

#include <cmath>

using matchview::FigureAnimator;
using matchview::Role;
using matchview::SceneScript;
using matchview::Shot;
using matchview::Vec3;

namespace {

struct Place {
    Vec3 at;
    float facing = 0;
    float speed = 0;
    float since = 0; // seconds since he has arrived
};

float facingAlong(Vec3 way) {
    return std::atan2(way.x, way.z) / matchview::Radians;
}

Place placeAt(const matchview::Walk& walk, float time) {
    constexpr float stops = 0.6f; // seconds from a walk to a stand
    Place place{walk.points.front(), walk.facing};
    float way = std::max(time - walk.begins, 0.0f) * walk.speed;
    for (std::size_t i = 1; i < walk.points.size(); ++i) {
        const Vec3 leg = walk.points[i] - walk.points[i - 1];
        const float length = matchview::length(leg);
        if (way < length) {
            place.at = walk.points[i - 1] + leg * (way / length);
            place.facing = facingAlong(leg);
            place.speed = time > walk.begins ? walk.speed : 0;
            return place;
        }
        way -= length;
        place.at = walk.points[i];
    }
    place.since = walk.speed > 0 ? way / walk.speed : time - walk.begins;
    if (walk.points.size() > 1 && place.since < stops) { // he turns while he stops
        const float before = facingAlong(walk.points.back() - walk.points[walk.points.size() - 2]);
        const float turn = std::remainder(walk.facing - before, 360.0f);
        place.facing = before + turn * matchview::smoothStep(0, stops, place.since);
    }
    return place;
}

} // namespace

CutScenesController::CutScenesController(LiveMatch& live, matchview::MatchScene& scene,
                                         matchview::PitchView& view)
    : live(live), scene(scene), view(view) {}

void CutScenesController::Start(const Cue& cue) {
    waiting = cue;
    if (cue.delay <= 0) begin(cue);
}

void CutScenesController::begin(const Cue& cue) {
    waiting.reset();
    sequence = matchview::ScriptOf(cue, *live.match);
    time = 0;
    wiped = false;
    playing = true;
    playersVisible = false;
    ballVisible = cue.scene == Intro || cue.scene == PenaltyShootout;
    comeBack = cue.scene == Intro || cue.scene == HalfTime || cue.scene == TrophyCelebration;
    for (int row = 0; row < view.people.size(); ++row) {
        view.people.animator(row).PlayMovement();
        view.people.forget(row);
    }
}

void CutScenesController::Stop() {
    comeBack = true;
    waiting.reset();
    finish();
}

void CutScenesController::finish() {
    if (!playing && playersVisible) return;
    playing = false;
    sequence.clear();
    scene.cutSceneCamera.reset();
    view.trophy.shown = false;
    playersVisible = comeBack;
    ballVisible = comeBack;
    if (live.watcher) live.watcher->TimeJumped();
}

void CutScenesController::Update(float seconds) {
    if (live.matchPaused && !live.tacticsOpen) seconds = 0;
    if (waiting && (waiting->delay -= seconds) <= 0) begin(Cue(*waiting));
    if (!playing) return;
    time += seconds;
    const SceneScript& now = sequence.front();
    if (now.wipeBefore > 0 && !wiped && time > now.length - now.wipeBefore) {
        wiped = true;
        live.PlayReplayCameraTransition();
    }
    if (time > now.length) {
        time -= now.length;
        wiped = false;
        sequence.erase(sequence.begin());
        if (sequence.empty()) return finish();
        for (int row = 0; row < view.people.size(); ++row) view.people.forget(row);
    }
    show(sequence.front(), seconds);
}

void CutScenesController::show(const SceneScript& script, float seconds) {
    std::vector<bool> isShown(static_cast<std::size_t>(view.people.size()));
    for (const Role& role : script.roles) {
        play(role, seconds);
        isShown[static_cast<std::size_t>(role.row)] = true;
    }
    matchview::FigureState nobody;
    nobody.shown = false;
    for (int row = 0; row < view.people.size(); ++row) {
        if (!isShown[static_cast<std::size_t>(row)]) view.people.pose(row, nobody, seconds);
    }
    for (auto& marker : view.markers) marker.shown = false;
    film(script);
}

void CutScenesController::play(const Role& role, float seconds) {
    FigureAnimator& animator = view.people.animator(role.row);
    const Place place = placeAt(role.walk, time);
    const bool isThere = place.speed == 0 && place.since >= role.waits;
    const bool begins = isThere && place.since - seconds < role.waits;
    if (begins || time <= seconds) animator.Perform(isThere ? role.does : "");
    const bool hasFullHands = role.holdsBall || (role.liftsTrophy && !isThere); // until he lifts it
    animator.SetBool(FigureAnimator::HoldBall, hasFullHands);
    matchview::FigureState state;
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
    view.trophy = {hands.value_or(mix(fist(matchview::Left), fist(matchview::Right), 0.5f)), {}, true};
}

void CutScenesController::film(const SceneScript& script) {
    std::size_t i = 0;
    while (i + 1 < script.shots.size() && script.shots[i + 1].begins <= time) ++i;
    const Shot& shot = script.shots[i];
    const float end = i + 1 < script.shots.size() ? script.shots[i + 1].begins : script.length;
    const float share = std::clamp((time - shot.begins) / (end - shot.begins), 0.0f, 1.0f);
    const Vec3 from = mix(shot.from, shot.to, share);
    scene.cutSceneCamera = {from, matchview::lookAngles(from, mix(shot.lookFrom, shot.lookTo, share)),
                            shot.fieldOfView};
}
