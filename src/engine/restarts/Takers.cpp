#include "engine/restarts/RestartMoves.h"

#include <algorithm>
#include <limits>

using restarts::takeBall;

using namespace restarts;

namespace {

constexpr float LOOSE_BALL_WAIT = 8; // after so long whoever is nearest fetches it

bool isAmong(std::string_view type, std::initializer_list<std::string_view> types) {
    return std::ranges::find(types, type) != types.end();
}

cTeam::PathCheck sampled(cMatch& match, const std::vector<int>& low, float speed) {
    return {.posList = match.ball.posList,
            .idxList = low,
            .first = static_cast<int>(low.size()) - 1,
            .speed = speed};
}

} // namespace

cPlayer* cTeam::getKickoffTaker() {
    const FormationPoints shape = formationToOwnHalf(formationMetres);
    cPlayer* taker = nullptr;
    float nearest = 1000;
    for (const auto& [num, player] : players) {
        const float distance = shape[player->teamPos - 1].length();
        if (distance < nearest) {
            nearest = distance;
            taker = player;
        }
    }
    return taker;
}

int cTeam::getCornerTaker(const v3d& ball) {
    if (match.managedTeam == homeAway) {
        const bool isLeft = ball.y * static_cast<float>(goalDirection) < 0;
        const cPlayer* chosen = teamPos.find((isLeft ? inst.cornertakerleft : inst.cornertakerright) + 1);
        return getAvailableDeadBallTaker(chosen ? chosen->playerNum : 0, ball, 0);
    }
    const auto best = std::ranges::max_element(
        players, {}, [](const PlayerMap::Entry& entry) { return entry.player->attributes.corners; });
    return best == players.end() ? 0 : best->key;
}

int cTeam::getAvailableDeadBallTaker(int requested, const v3d& kickPos, int ignore) {
    if (requested > 0 && players.find(requested)) return requested;
    const v3d kick = pitchPos(v3d::flattenZ(kickPos));
    int taker = 0;
    float nearest = std::numeric_limits<float>::infinity();
    for (const auto& [num, player] : players) {
        if (player->isKeeper() || num == ignore) continue;
        const v2d place = formation[player->teamPos - 1]; // percent of the pitch
        const v3d pos{(place.x - 50) * 1.04f, (place.y - 50) * 0.78f, 0};
        const float distance = v3d::distSquared(pos, kick);
        if (distance < nearest) {
            nearest = distance;
            taker = num;
        }
    }
    return taker;
}

// Somebody fetches the loose ball while the taker goes to the spot.
cDeadballPlayerNum cTeam::deadballPlayerSelect(cPlayer& taker, const v3d& kickPos, const v3d& formationPoint,
                                               std::string_view kickType) {
    constexpr float lookAhead = 4;
    cBall& ball = match.ball;
    ball.kickP3d(ball.getPosition(0), ball.getVelocity(0), true, true); // nets and boards hold it
    ball.currentP3d.genPoints(ball, lookAhead, meConst::gTimeStep);
    const std::vector<int> low = p3d::prunePoints(ball, ball.posListLength);
    const cInterception fetch = checkInterception(sampled(match, low, cRun::jogSpeed));

    cDeadballPlayerNum result{.playerNum = taker.playerNum, .time = LOOSE_BALL_WAIT};
    if (fetch.player) {
        const int sample = low[fetch.index];
        result.playerNum = fetch.player->playerNum;
        result.time = std::max(meConst::gTimeStep, static_cast<float>(sample) * meConst::gTimeStep);
        fetch.player->moveAndRotate(ball.posList[sample], 2, 0, result.time);
    } else {
        const v3d rest = ball.getPosition(LOOSE_BALL_WAIT);
        const std::array ignored{getKeeperNum()};
        const int nearest = getClosePlayer(
            rest, 0, players.size() > 1 ? std::span<const int>(ignored) : std::span<const int>());
        if (cPlayer* player = players.find(nearest)) {
            result.playerNum = nearest;
            player->moveAndRotate(rest, 1, cRun::jogSpeed, 0, DECELERATION);
        }
    }
    if (result.playerNum != taker.playerNum) taker.move(kickPos, 1, cRun::jogSpeed, 0, DECELERATION);

    if (!isAmong(kickType, {"kickoff", "shootout", "throwin", "goalkick", "long", ""})) {
        cFormation::cFormationOptions options{.destOffside = true, .speed = 4};
        options.freeKick = kickType == "indirect";
        options.pullScale = isAmong(kickType, {"direct", "wide"}) ? 1.0f : 0.0f;
        scaleFormations(formationPoint, match.teamInPlay, options, options, result.time);
    }
    return result;
}

// Nothing when the ball has to be fetched again. Only in a shoot-out, where everybody is far away, it comes
// back by itself.
std::optional<cDeadballPlayerNum> cTeam::deadballReturn(const v3d& kickPos, const v3d& formationPoint,
                                                        std::string_view kickType) {
    constexpr float shortest = 0.01f;
    cPlayer* taker = players.find(match.engineStateInfo.get(key::takerNum));
    cPlayer* fetcher = players.find(match.playerOnBall);
    const bool hasIt = fetcher && hasFetchedBall(match, *fetcher);
    if (!taker || !fetcher || (!hasIt && kickType != "shootout")) return std::nullopt;

    cDeadballPlayerNum result{.playerNum = taker->playerNum};
    if (hasIt && taker == fetcher) {
        taker->moveAndRotate(kickPos, 1, cRun::jogSpeed, 0, DECELERATION);
        takeBall(match, *taker);
        result.time = std::max(shortest, taker->getRunEndTime());
        if (kickType != "throwin") result.time += BENDS;
        result.state = 1;
    } else {
        result.time = kickerIntercept(*taker, kickPos, shortest);
    }
    if (!isAmong(kickType, {"kickoff", "shootout", "direct", "wide", "throwin", "goalkick", "long", ""})) {
        const cFormation::cFormationOptions options{.destOffside = true, .speed = 4};
        scaleFormations(formationPoint, match.teamInPlay, options, options, result.time);
    }
    return result;
}

// The ball is thrown or passed to him, and he meets it on the way to the spot.
float cTeam::kickerIntercept(cPlayer& taker, const v3d& kickPos, float earliest) {
    constexpr float share = 0.6f, loft = 0.5235988f, lookAhead = 2, longestWait = 6;
    constexpr float atTheSpot = 2, softest = 15, hardest = 35;
    cBall& ball = match.ball;
    const v3d from = ball.getPosition(0);
    const float distance = v3d::distXY(from, kickPos);
    if (distance < atTheSpot) { // it needn't be played to him
        ball.stop();
        return std::max(earliest, taker.moveAndRotate(from, 1, cRun::jogSpeed, 0, DECELERATION));
    }
    v3d target = from + (kickPos - from) * share;
    const p3d flight = taker.calcKick( // over a few metres he only rolls it
        {.target = target, .speedRange = {std::min(softest, distance), hardest}, .launchAngle = loft});
    ball.setPlayer(nullptr);
    ball.kick(flight, false, false);
    ball.currentP3d.genPoints(ball, lookAhead, meConst::gTimeStep);
    const std::vector<int> low = p3d::prunePoints(ball, ball.posListLength);
    const float sample = low.empty()
                             ? -1
                             : taker.interceptPointList(low, ball.posList, static_cast<int>(low.size()) - 1,
                                                        meConst::gTimeStep, 0, 0, cRun::jogSpeed, 0, 0);
    const float meeting = std::max(earliest, sample >= 0 ? static_cast<float>(low[static_cast<int>(sample)])
                                                               * meConst::gTimeStep
                                                         : longestWait);
    return std::max(meeting, taker.moveAndRotate(ball.getPosition(meeting), 1, cRun::jogSpeed, 0));
}

cTeam::KickSpots cTeam::getGoalKickBallAndKickerPos() {
    constexpr float y = cPitch::SIX_YARD_BOX_WIDTH / 2 - 1;
    const float x = cPitch::SIX_YARD_BOX_LENGTH - cSoccerEngine::pitchHalfLength;
    const auto direction = static_cast<float>(goalDirection);
    const float side = match.engineStateInfo.get(key::pPos).y < 0 ? -1.0f : 1.0f;
    return {.kicker = {-49 * direction, side * y, 0}, .ball = {x * direction, side * y, 0}};
}

cTeam::KickSpots cTeam::getBallAndCornerPos(const cCollisionInfo::Boundary& boundary, const v3d& exit) {
    constexpr float inside = 0.7071f * cMatchSetup::dimensions.cornerarc;
    const float x = boundary.side == 1 ? 1.0f : -1.0f;
    const float y = exit.y < 0 ? -1.0f : 1.0f;
    return {.kicker = {x * 52, y * 39, 0}, .ball = {x * (52 - inside), y * (39 - inside), 0}};
}

bool cTeam::tooCloseToDeadBall(float minDist, const v3d& ball, const v3d& pos) {
    constexpr float tolerance = 0.1f;
    return v3d::distSquared(ball, pos) < (minDist - tolerance) * (minDist - tolerance);
}
