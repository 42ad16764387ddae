// What the host of a match tells its picture once a frame. Places are in the scene: see Vector.h, which also
// has the centre spot as its origin; `fromPitch` turns a place of the match engine into one of the scene.
#pragma once

#include "engine/ball/v3d.h"
#include "engine/timeline/MatchEvent.h"
#include "matchview/Vector.h"

#include <optional>

namespace matchview {

constexpr Vec3 fromPitch(float along, float across, float height) {
    return {along, height, across};
}
constexpr Vec3 fromPitch(const v3d& place) {
    return fromPitch(place.x, place.y, place.z);
}

enum class CameraMode { TV, Panoramic, Overview, Stand }; // what the person has chosen
enum class PlayDirection { NONE, MOVING_LEFT_TO_RIGHT, MOVING_RIGHT_TO_LEFT };

enum class SetPiece { Corner, AimedCorner, FreeKick, Penalty, GoalKick, ThrowIn, Shot };

struct Party { // people who belong into one picture
    Vec3 middle;
    float apart = 0; // metres from there to the farthest of them
};

struct MatchMoment {
    float frameTime = 1 / 60.0f; // real seconds since the last frame
    float timeScale = 1;         // match seconds in a real one; 0 while it rests

    MatchEvent event = MatchEvent::FREE_PLAY_TV;
    CameraMode cameraMode = CameraMode::TV;
    bool quickMode = false;       // the whole match runs fast
    bool showsHighlight = true;   // of a quick match
    bool tacticsOpen = false;     // then the cameras hold still
    int state = 0, nextState = 0; // of the match engine
    PlayDirection playDirection = PlayDirection::NONE;

    Vec3 ball;
    Vec3 ballAhead; // the middle of its way through the next seconds: the cameras look there
    Vec3 ballNext;  // where a pass takes it: television keeps that in sight

    // Who must be in sight, as far as the moment has them
    std::optional<Vec3> scorer;                // of the goal that is being celebrated
    std::optional<Vec3> celebrator;            // of a shoot-out
    std::optional<Party> incident;             // of a card, an injury, a change
    std::optional<Vec3> runStart, celebration; // the scorer's way to his celebration
    std::optional<Vec3> restart;               // where the ball comes back into play, after a cut or a foul
    std::optional<SetPiece> setPiece;          // about to be taken, and worth a look from near
    int penaltyDirection = 0;                  // the end where penalties are taken: 1 or -1 by x; 0 as before

    // For the crowd
    int sideInPlay = -1;         // 0 home, 1 away, -1 nobody or a free ball
    int scoringSide = -1;        // while a goal or a victory is celebrated
    bool swappedEnds = false;    // the home side now attacks the left end
    bool replayGoalRight = true; // the end of the goal that is replayed
};

} // namespace matchview
