#include "screens/matchday/live/MatchAim.h"

#include "core/Translation.h"
#include "engine/timeline/cMatch.h"
#include "matchview/MatchScene.h"
#include "matchview/SetPieceCamera.h"
#include "matchview/live/LiveMatch.h"

#include <algorithm>

using matchview::fromPitch;
using matchview::MatchScene;
using Translation::GetText;

namespace {

// A place on the grass; from beyond the picture, the one at its edge: nobody aims where he sees nothing.
v3d inPicture(const v3d& at) {
    constexpr float edge = 0.03f; // of the picture
    const matchview::ShownCamera camera = MatchScene::shown->camera();
    const auto [x, y] = camera.pointOf(fromPitch(at.x, at.y, 0));
    const float across = std::clamp(x, edge, 1 - edge), up = std::clamp(y, edge, 1 - edge);
    if (across == x && up == y) return at;
    const matchview::Vec3 way = camera.wayTo({across, up});
    const matchview::Vec3 grass = camera.position - way * (camera.position.y / way.y);
    return clampToPitch({grass.x, grass.z, 0}, 0); // beyond the goal line it would rise into the goal
}

} // namespace

MatchAim::MatchAim(ui::Element& match, LiveMatch& live) : match(match), live(live) {
    match["Controls/Aim"].text(GetText("aim")).onClick([this] { Begin(); });
    ui::Element& panel = match["Aiming"].shown(false).text(GetText("aim-text"));
    panel["Stick"].onDrag([this](const ui::Drag& finger) { Steer(finger); });
    panel["Cancel"].text(GetText("cancel")).onClick([this] { End(false); });
    panel["Confirm"].text(GetText("confirm")).onClick([this] { End(true); });
}

void MatchAim::Draw(float seconds) {
    ui::Element& button = match["Controls/Aim"];
    const bool canAim = !IsAiming() && live.CanAim();
    if (button.shown() && !canAim) live.ButtonGone();
    button.shown(canAim);
    if (!IsAiming()) return;
    match["Controls"].shown(false);
    const v3d before = marker.MarkerPosition();
    marker.Update(seconds);
    if (marker.MarkerPosition() != before && !marker.IsInGoalMouth())
        marker.SetTargetPosition(inPicture(marker.MarkerPosition()));
    MatchScene::shown->aim = {{fromPitch(marker.MarkerPosition()), marker.IsInGoalMouth()}};
}

void MatchAim::Begin() {
    if (!live.CanAim()) return;
    const bool isShootout = live.match->engineState > engineStates::SHOOTOUT_PREPARE; // both at one end
    marker.goal = static_cast<float>(isShootout ? live.match->penaltyGoalDirection
                                                : live.match->team(live.UserSide()).goalDirection);
    showMarker();
    live.PauseGame();
    live.matchPausing = false; // at once: he would have kicked it
    live.matchPaused = true;
    Overlay(true);
}

// The match is played ahead of the picture: where the kick comes down if nobody aims it
v3d MatchAim::foresee() const {
    const cMatch& match = *live.match;
    const int kick = match.IsCorner() ? engineStates::CORNER : engineStates::FREE_KICK;
    const auto isIt = [&](const cState& state) {
        return state.time >= match.time && state.now.engineState == kick;
    };
    int i = 0;
    while (i + 1 < match.historyLength() && !isIt(match.stateAt(i))) ++i;
    return clampToPitch(v3d::flattenZ(match.ball.getPositionAbs(match.stateAt(i).nextStateTime)), 1);
}

// It begins where a taker would aim: in a corner of the goal, before it, or at whoever he has in mind. Where
// that is out of the picture, a corner's marker stands as near to it as can be seen; from elsewhere, a long
// ball of 28 metres brings as many shots, a shorter one fewer.
void MatchAim::showMarker() {
    using enum SetPieceTargetController::TargetMode;
    constexpr float spot = 41, underBar = 1.2f, besideKeeper = 2.5f, ahead = 28, inPicture = 0.85f,
                    beforeGoal = 14;
    const v3d inGoal{marker.goal * (matchview::HalfLength + underBar), besideKeeper, 0},
        inBox{marker.goal * spot, 0, 0};
    const std::string_view freeKick = live.match->engineStateInfo.get(key::fkType);
    planned.reset();
    if (live.match->IsPenalty()) return marker.ShowTarget(inGoal, GOAL_ONLY);
    if (freeKick == "direct") return marker.ShowTarget(inGoal, NO_CONSTRAINT);
    if (freeKick == "wide") return marker.ShowTarget(inBox, NO_CONSTRAINT);
    const v3d ball = live.match->ball.currentPos, foreseen = foresee();
    if (live.match->IsCorner()) {
        const v3d goal{marker.goal * matchview::HalfLength, 0, 0};
        const bool isSeen = v3d::distXY(foreseen, goal) < beforeGoal;
        planned = isSeen ? foreseen : v3d::distanceFrom(goal, beforeGoal, foreseen);
        return marker.ShowTarget(*planned, PITCH_ONLY);
    }
    const v3d way = v3d::normalize(inBox - ball);
    if (v3d::dot(v3d::normalize(foreseen - ball), way) > inPicture) planned = foreseen;
    marker.ShowTarget(planned.value_or(ball + way * std::min(ahead, v3d::distXY(ball, inBox))),
                      NO_CONSTRAINT);
}

void MatchAim::End(bool isTaken) {
    if (isTaken && marker.MarkerPosition() != planned) live.Aim(marker.MarkerPosition());
    marker.HideTarget();
    Overlay(false);
    live.UnPauseGame();
}

void MatchAim::Overlay(bool isShown) {
    match["Aiming"].shown(isShown);
    MatchScene* scene = MatchScene::shown;
    if (!scene) return;
    scene->aim.reset();
    scene->cutSceneCamera.reset();
    if (!isShown) return;
    using matchview::SetPiece;
    const SetPiece kind = live.match->IsPenalty()  ? SetPiece::Penalty
                          : live.match->IsCorner() ? SetPiece::AimedCorner
                                                   : SetPiece::FreeKick;
    const v3d ball = live.match->ball.currentPos;
    scene->cutSceneCamera = matchview::SetPieceCamera(kind, fromPitch(ball.x, ball.y, 0), marker.goal);
    if (kind == SetPiece::FreeKick) scene->cutSceneCamera->fieldOfView = 30; // the goal is far
}

// Up leads to the goal, and then into the air.
void MatchAim::Steer(const ui::Drag& finger) {
    const bool isHeld = finger.phase == ui::Drag::Begin || finger.phase == ui::Drag::Move;
    const auto tilt = [isHeld](double place) {
        const auto way = static_cast<float>(std::clamp(place * 2 - 1, -1.0, 1.0));
        return isHeld ? way * std::abs(way) : 0.0f; // a little moves it slowly
    };
    marker.currentJoystickDirection = {-tilt(finger.inParent.y) * marker.goal,
                                       -tilt(finger.inParent.x) * marker.goal};
}
