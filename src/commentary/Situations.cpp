// The conditions of the lines, read off the state on screen. Metres and metres a second.
#include "commentary/cCommentary.h"

#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

constexpr float halfGoal = cMatchSetup::dimensions.goal.y / 2, bar = cMatchSetup::dimensions.goal.z;
constexpr float fast = 20;

constexpr int when(bool isSo, int flag) {
    return isSo ? flag : 0;
}

bool wasOffBar(const cMatch& match) {
    return match.prevEngineStateInfo.get(key::post, -1) == meConst::KEY_postsBar;
}
bool wasOffPost(const cMatch& match) {
    const int post = match.prevEngineStateInfo.get(key::post, -1);
    return post >= 0 && post != meConst::KEY_postsBar;
}

} // namespace

// Whatever leaves the pitch off the keeper beside his goal is a corner.
int cCommentary::getSaveFlags() const {
    const cCollisionInfo::Boundary line = match.nextEngineStateInfo.get(key::boundaryInfo);
    const bool goesBehind = match.nextEngineState == OUT_OF_PLAY && line.line == cCollisionInfo::GOAL_LINE;
    const v3d end = ballAtEnd();
    const bool besidePost = goesBehind && std::abs(end.y) > halfGoal;
    return when(match.engineStateInfo.get(key::saveMethod) == saveMethods::DIVE, saveFlags::Dive)
           | when(match.ball.getPlayerAbs(match.time), saveFlags::Catch)
           | when(ballAt(0).z > 1.5f, saveFlags::High) | when(besidePost, saveFlags::Post)
           | when(goesBehind && !besidePost && end.z > bar, saveFlags::Bar)
           | when(goesBehind, saveFlags::Corner);
}

// A shot that somebody blocks on its way counts by where it was aimed. What is said of a penalty fits a free
// kick, too: nobody has run with the ball, or been set up.
int cCommentary::getShotFlags() const {
    constexpr float nearGoal = 42;
    const v3d reached = ballAtEnd();
    const bool arrives = std::abs(reached.x) > nearGoal && !match.nextEngineStateInfo.get(key::shotBlocked);
    const v3d end = arrives ? reached : match.engineStateInfo.get(key::aimPos, reached);
    const v3d way = end - ballAt(0);
    const float distance = way.length();
    const bool layStill = match.engineState == PENALTY || match.engineState == SHOOTOUT_PENALTY
                          || match.engineState == FREE_KICK;
    const bool isNarrow = way.y != 0 && std::abs(way.x / way.y) < 0.25f;
    const float offMiddle = std::abs(end.y);
    return when(distance > 18, shotFlags::LongRange) | when(distance < 5, shotFlags::ShortRange)
           | when(isNarrow, shotFlags::NarrowAngle) | when(layStill || match.newPOB(), shotFlags::FirstTouch)
           | when(match.engineStateInfo.get(key::shotType) == shotTypes::HEADER, shotFlags::Header)
           | when(layStill, shotFlags::Penalty)
           | when(offMiddle > 2.16f && offMiddle < halfGoal, shotFlags::GoalCorner)
           | when(std::abs(end.z) > 1.5f, shotFlags::GoalTop);
}

int cCommentary::getMissFlags() const {
    const v3d ball = ballAt(0);
    const float speed = match.ball.getVelocity(match.time - match.simTime).length();
    const bool isWide = std::abs(ball.y) > halfGoal, isOver = !isWide && ball.z > bar;
    const bool offFrame = match.prevEngineState == HITTING_POST;
    return when(match.prevEngineStateInfo.get(key::dive), missFlags::Dived) | when(isWide, missFlags::Wide)
           | when(isWide && std::abs(ball.y) < halfGoal + 2.5f, missFlags::NearPost)
           | when(isOver, missFlags::OverBar) | when(isOver && ball.z < bar + 2, missFlags::NearBar)
           | when(speed > fast, missFlags::Fast) | when(offFrame && wasOffBar(match), missFlags::HitBar)
           | when(offFrame && wasOffPost(match), missFlags::HitPost);
}

int cCommentary::getPassFlags() const {
    constexpr float wing = 28, middle = 18, inside = 15;
    const v3d from = ballAt(0), to = ballAtEnd();
    const int direction = directionOf(match.teamInPlay);
    const float fromSide = std::abs(from.y), toSide = std::abs(to.y), across = std::abs(fromSide - toSide);
    const float gain = (to.x - from.x) * static_cast<float>(direction);
    const bool isForward = gain > across, isBackward = !isForward && -gain > across;
    float highest = 0;
    for (int i = 0; i <= 8; ++i)
        highest = std::max(highest, ballAt((match.nextStateTime - match.time) * static_cast<float>(i) / 8).z);
    return when(highest > 2, passFlags::high)
           | when(cSoccerEngine::inPenaltyArea(to, direction), passFlags::intoPenArea)
           | when(from.z > 1.5f, passFlags::header) | when(v3d::dist(from, to) > 15, passFlags::longPass)
           | when(toSide < inside && fromSide > wing, passFlags::infield)
           | when(toSide > wing && fromSide < middle, passFlags::toWing)
           | when(fromSide > wing, passFlags::onWing)
           | when(fromSide > inside && toSide < inside && from.y * to.y < 0, passFlags::crossfield)
           | when(isForward, passFlags::forward) | when(isBackward, passFlags::backward)
           | when(!isForward && !isBackward, passFlags::square);
}

int cCommentary::getFoulFlags() const {
    constexpr float near = 8, halfLength = cSoccerEngine::pitchHalfLength;
    const v2d area = cMatchSetup::dimensions.penaltyarea;
    const cPlayer* fouled = match.engineStateInfo.get(key::checkFoul).tackledPlayer;
    if (!fouled) return 0;
    const int direction = directionOf(fouled->team.homeAway);
    const v3d place = match.nextEngineStateInfo.get(key::foulPos);
    if (cSoccerEngine::inPenaltyArea(place, direction)) return foulFlags::InArea;
    const v3d seen = v3d::pitchPos(static_cast<float>(direction), place);
    const bool isNear =
        seen.x > halfLength - area.x - near && seen.x < halfLength && std::abs(seen.y) < area.y / 2 + near;
    return when(isNear, foulFlags::BoxEdge);
}
