// Who stands where when a ball comes into the box from a corner or a wide free kick.
#include "engine/pitch/CornerRoutines.h"
#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

enum Phase { SET_UP, RUN_UP, KICK };

constexpr float GOAL_LINE_MARGIN = 50.5f;

bool isHigh(const v3d& ball) { // in the half of the pitch with positive y, well away from the middle
    return ball.y > cPlaces::corner.y / 2;
}

v3d jittered(cRand& rand, v3d pos, float radius, int direction) {
    const float share = rand.Float();
    pos += rand.randXY(share * radius);
    const auto d = static_cast<float>(direction);
    if (pos.x * d > GOAL_LINE_MARGIN) pos.x = GOAL_LINE_MARGIN * d;
    return pos;
}

v3d* placeOf(cTeam::PointsByNumber& places, int playerNum) {
    const auto found = std::ranges::find(places, playerNum, [](const auto& place) { return place.first; });
    return found == places.end() ? nullptr : &found->second;
}

float sendKeeperToLine(cTeam& side, cMatch& match) {
    constexpr float fromCentre = -51.5f;
    cPlayer* keeper = side.teamPos.find(1);
    if (!keeper) return 0;
    const float pace = cRun::randSpeed(match.rand, "jog");
    const float time = keeper->move({fromCentre * static_cast<float>(side.goalDirection), 0, 0}, 1, pace, 0);
    keeper->runFromFormation = true;
    return time;
}

void stretchKeeper(cTeam& side, float time) {
    cPlayer* keeper = side.teamPos.find(1);
    if (keeper && keeper->run.stop > 0 && keeper->run.stop < time) keeper->run.scale(time / keeper->run.stop);
}

void standStill(cTeam& side) {
    if (cPlayer* keeper = side.teamPos.find(1)) keeper->standStill();
}

} // namespace

int cTeam::getCornerDetailsType(EngineState state) {
    switch (state) {
    case CORNER:
    case FREE_KICK:
        return KICK;
    case FREE_KICK_RUN_UP:
    case CORNER_MOVE_TO_FLAG:
    case CORNER_RUN_UP:
        return RUN_UP;
    default:
        return SET_UP;
    }
}

std::vector<int> cTeam::getBestAerialPlayers(bool attacking) {
    constexpr float defendersCount = 1.75f;
    std::vector<std::pair<int, float>> scores;
    for (const auto& [position, player] : teamPos) {
        const bool staysBack = position <= 3 || position == 5;
        const bool staysUp =
            position == 1 || cFormationConstants::POS_FC_FLR.contains(player->currentTacticalPos);
        if (attacking ? staysBack : staysUp) continue;
        float score = player->ratePlayerForRole("aerial");
        if (!attacking && player->type == defender) score *= defendersCount;
        scores.emplace_back(player->playerNum, score);
    }
    std::ranges::stable_sort(scores, {}, [](const auto& entry) { return entry.second; });
    std::vector<int> ranked;
    for (const auto& [num, score] : scores) ranked.push_back(num);
    return ranked;
}

cTeam::PointsByNumber cTeam::getCornerPreferredAttackingPositions(int takerNum, int phase, const v3d& ball,
                                                                  int direction) {
    constexpr float spread = 3.5f;
    const cCorner& routine = corners[match.engineStateInfo.get(key::cornerIdx)];
    PointsByNumber places;
    for (const auto& [position, player] : teamPos) {
        if (position == 1 || player->playerNum == takerNum) continue;
        const v3d spot = routine.of(position)[phase].target(direction > 0, ball, goalDirection);
        places.emplace_back(player->playerNum, jittered(match.rand, spot, spread, direction));
    }
    return places;
}

// Each attacker gets a marker, the weakest in the air first; whoever is left guards a zone.
cTeam::PointsByNumber cTeam::getCornerPreferredDefendingPositions(int phase, bool high,
                                                                  const PointsByNumber& attackers,
                                                                  const v3d& ball, int direction) {
    constexpr float spread = 2.5f, pi = 3.1415927f;
    const std::vector<int> threats = otherTeam->getBestAerialPlayers(true);
    const std::vector<int> markers = getBestAerialPlayers(false);
    const v3d goalside{goalDirection >= 0 ? -2.0f : 2.0f, high ? 0.5f : -0.5f, 0};
    PointsByNumber places;
    PointsByNumber targets = attackers;
    std::size_t next = 0;
    for (std::size_t j = 0; j < threats.size() && j < markers.size(); ++j) {
        const v3d* target = placeOf(targets, threats[j]);
        if (!target) continue;
        places.emplace_back(markers[next++], jittered(match.rand, *target + goalside, spread, direction));
    }
    for (std::size_t zone = 0; next < markers.size() && zone < cornerDefencePos.size(); ++next, ++zone)
        places.emplace_back(markers[next], cornerDefencePos[zone].target(direction > 0, ball, goalDirection));
    if (phase == KICK) return places;

    constexpr float distance = cMatchSetup::dimensions.cornerwall;
    const std::string_view corner = cMatch::getCorner(ball);
    const float turn = corner == "topLeft" || corner == "bottomRight" ? -1.0f : 1.0f;
    int moved = 0;
    for (auto& [num, place] : places) {
        if (!tooCloseToDeadBall(distance, ball, place)) continue;
        const float angle = turn * static_cast<float>(moved++) * pi / numStarting * 0.5f;
        place = ball + v3d::rotateXY({0, high ? -distance : distance, 0}, angle);
    }
    return places;
}

float cTeam::moveMulti(const PointsByNumber& places, float deceleration) {
    float longest = 0;
    for (const auto& [num, place] : places) {
        cPlayer* player = players.find(num);
        if (!player || player->hasRun()) continue;
        const float pace = cRun::randSpeed(match.rand, "jog");
        longest = std::max(longest, player->move(place, 1, pace, 0, deceleration));
        player->runFromFormation = true;
    }
    return longest;
}

// As the ball comes, they run somewhere else than it seemed.
void cTeam::moveMultiAppendHack(PointsByNumber& places, cRange distance, cRange time) {
    constexpr float inside = 4;
    for (auto& [num, place] : places) {
        cPlayer* player = players.find(num);
        if (!player || !player->runFromFormation) continue;
        const float share = match.rand.Float();
        place += match.rand.randXY((distance.max - distance.min) * share + distance.min);
        const float moment = match.rand.Float();
        player->run.chopEnd((time.max - time.min) * moment + time.min);
        const float pace = cRun::randSpeed(match.rand, "jog");
        player->run.append(clampToPitch(place, inside), pace, player->maxiAccel, 1, 0);
        player->runFromFormation = true;
    }
}

namespace {

// --- The taker at the flag

struct CornerTaker {
    cTeam& side;
    cMatch& match;
    cPlayer& taker;
    v3d spot; // of the ball

    float fetchBall();
    float carryBall();
    float layBall();
    float act();
};

float CornerTaker::fetchBall() {
    constexpr float lookAhead = 2, rest = 10;
    cBall& ball = match.ball;
    ball.kickP3d(ball.getPosition(0), ball.getVelocity(0), true, true);
    ball.currentP3d.genPoints(ball, lookAhead, meConst::gTimeStep);
    const std::vector<int> low = p3d::prunePoints(ball, ball.posListLength);
    const float found = low.empty()
                            ? -1
                            : taker.interceptPointList(low, ball.posList, static_cast<int>(low.size()) - 1,
                                                       meConst::gTimeStep, 0, 0, cRun::jogSpeed, 0, 0);
    const v3d target = found >= 0 ? ball.posList[low[static_cast<int>(found)]] : ball.getPosition(rest);
    return taker.moveAndRotate(target, 1, cRun::jogSpeed, 0);
}

float CornerTaker::carryBall() {
    taker.startVelocity = {};
    taker.moveAndRotate(spot, 1, cRun::jogSpeed, 0, DECELERATION);
    takeBall(match, taker);
    return taker.getRunEndTime() + BENDS;
}

// He runs up in a curve, from the side that suits his foot.
float CornerTaker::layBall() {
    placeBall(match, spot);
    const bool right = spot.x * spot.y > 0;
    taker.spotKickFoot = right ? Foot::LEFT : Foot::RIGHT;
    v3d runUp{1.03f * spot.x, 1.02f * spot.y, 0};
    const float bend = v3d::cross(spot - runUp, spot - cPlaces::goal[side.attackedEnd()]).z;
    if ((bend > 0 && taker.preferredFoot == Foot::LEFT) || (bend < 0 && taker.preferredFoot == Foot::RIGHT)) {
        runUp.x = 0.97f * spot.x;
        taker.spotKickFoot = right ? Foot::RIGHT : Foot::LEFT;
    }
    const float time = taker.move(runUp, 1, cRun::walkRange.min, 0);
    turnTowards(taker, spot);
    return time;
}

float CornerTaker::act() {
    constexpr float afterKick = 6, nothing = 0.1f;
    switch (match.engineState) {
    case CORNER:
        return taker.move({0.85f * spot.x, 0.7f * spot.y, 0}, 1, afterKick, 0, DECELERATION);
    case CORNER_RUN_DOWN:
        return layBall();
    case CORNER_PREPARE:
        return fetchBall();
    case CORNER_MOVE_TO_FLAG:
        return carryBall();
    case CORNER_RUN_UP:
        return runUpTo(taker, spot, cRun::randSpeed(match.rand, "sprint"));
    default:
        return nothing;
    }
}

} // namespace

float cTeam::prepareCorner(const v3d& exit, const cCollisionInfo::Boundary& boundary, cPlayer& taker) {
    constexpr float shortest = 0.1f;
    const KickSpots spots = getBallAndCornerPos(boundary, exit);
    const int phase = getCornerDetailsType(match.engineState);
    const float time = std::max(shortest, CornerTaker{*this, match, taker, spots.ball}.act());

    PointsByNumber attackers =
        getCornerPreferredAttackingPositions(taker.playerNum, phase, spots.kicker, goalDirection);
    const PointsByNumber defenders = otherTeam->getCornerPreferredDefendingPositions(
        phase, isHigh(exit), attackers, spots.kicker, goalDirection);
    float longest = moveMulti(attackers, DECELERATION);
    if (phase == KICK) {
        moveMultiAppendHack(attackers, {2, 4}, {0.25f, 0.75f});
        moveMultiAppendHack(attackers, {0, 0}, {0.6f, 1});
    }
    longest = std::max(longest, otherTeam->moveMulti(defenders, DECELERATION));
    if (phase < KICK) {
        longest = std::max(longest, sendKeeperToLine(*otherTeam, match));
        stretchKeeper(*otherTeam, longest);
    }
    match.adjustRunSpeeds(time);
    standStill(*this);
    return time;
}

float cTeam::wideFreeKickPositioning(const v3d& crossPos, float time) {
    constexpr float shortest = 0.1f;
    const int phase = getCornerDetailsType(match.engineState);
    const PointsByNumber attackers =
        getCornerPreferredAttackingPositions(match.playerOnBall, phase, crossPos, goalDirection);
    const PointsByNumber defenders = otherTeam->getCornerPreferredDefendingPositions(
        phase, isHigh(crossPos), attackers, crossPos, goalDirection);
    time = std::max(time, moveMulti(attackers, DECELERATION));
    time = std::max(time, otherTeam->moveMulti(defenders, DECELERATION));
    if (phase < KICK) {
        if (cPlayer* keeper = otherTeam->teamPos.find(1)) keeper->playerMoved(false);
        time = std::max(time, sendKeeperToLine(*otherTeam, match));
        stretchKeeper(*otherTeam, time);
    }
    time = std::max(shortest, time);
    match.adjustRunSpeeds(time);
    standStill(*this);
    return time;
}
