#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

constexpr float ANYWHERE = 1000;
constexpr float RUN_UP_LENGTH = 5;

struct FreeKick {
    cTeam& side;
    cMatch& match;
    Info info;
    v3d pos;
    v3d formationPoint; // halfway to the goal

    float direction() const { return static_cast<float>(side.goalDirection); }
    std::string_view kind() const { return info.get(key::fkType); }
    int nearest() const {
        const std::array ignored{side.getKeeperNum()};
        return side.getClosestPlayers(pos, ignored, {}, nullptr, ANYWHERE)[0];
    }
    cPlayer& taker(int num) {
        if (!side.players.find(num)) num = nearest();
        info.set(key::takerNum, num);
        return side.players.at(num);
    }
    void next(EngineState state, float after, int playerOnBall) const {
        side.setMatchState({.t = after,
                            .engineState = state,
                            .engineStateInfo = info,
                            .teamInPlay = side.homeAway,
                            .playerOnBall = playerOnBall});
    }
    int provisionalTaker();
    int finalTaker(int provisional, std::string_view type);
    void select();
    void bringBack();
    void prepare();
    void runUp();
    void kick();
};

int FreeKick::provisionalTaker() {
    constexpr float keepersHalf = -10;
    const float x = pos.x * direction();
    if (x < keepersHalf) return side.getKeeperNum();
    if (x < 0) return nearest();
    if (match.managedTeam == side.homeAway) {
        const bool isLeft = pos.y * direction() < 0;
        const cPlayer* chosen =
            side.teamPos.find((isLeft ? side.inst.deadballtakerleft : side.inst.deadballtakerright) + 1);
        return chosen ? chosen->playerNum : nearest();
    }
    return std::ranges::max_element(
               side.players, {},
               [](const PlayerMap::Entry& entry) { return entry.player->attributes.freekicks; })
        ->key;
}

int FreeKick::finalTaker(int provisional, std::string_view type) {
    constexpr float keepersReach = 35;
    int num = provisional;
    if (type == "wide") {
        num = side.getCornerTaker(pos);
    } else if (type != "direct") {
        const v3d ownGoal = cPlaces::goal[side.dirIndex];
        num = v3d::distXY(pos, ownGoal) < keepersReach ? side.getKeeperNum() : nearest();
    }
    return num == 0 ? nearest() : num;
}

void FreeKick::select() {
    const int provisional = provisionalTaker();
    const std::string_view type =
        match.getFreeKickType(pos, side.players.at(provisional), side.goalDirection);
    const int num = finalTaker(provisional, type);
    if (type == "direct") formationPoint = {45 * direction(), 0, 0};
    info = {{key::type, "freeKick"},
            {key::foulPos, pos},
            {key::takerNum, num},
            {key::fkType, type},
            {key::freeKickType, eFreeKickType::OFFENSIVE}};
    const cDeadballPlayerNum fetch =
        side.deadballPlayerSelect(side.players.at(num), pos, formationPoint, type);
    next(FREE_KICK_BALL_RETURN, fetch.time, fetch.playerNum);
}

void FreeKick::bringBack() {
    constexpr float again = 0.1f, depth = cMatchSetup::dimensions.penaltyarea.x;
    const auto returned = side.deadballReturn(pos, formationPoint, kind());
    if (!returned) return next(FREE_KICK_PLAYER_SELECT, again, side.getKeeperNum());
    float time = returned->time;
    if (kind() == "direct") {
        const float x = pos.x * direction();
        const bool isNear = x > 42 - depth && x < 72 - depth;
        std::vector<int> wall;
        const float built = side.otherTeam->buildWall(pos, isNear ? 4 : 2, wall);
        if (returned->state == 1) time = std::max(time, built); // until then he meets the ball on its way
        info.set(key::wallPlayers, wall);
    }
    side.freekickFormations(kind(), pos, formationPoint, time);
    next(returned->state == 1 ? FREE_KICK_PREPARE : FREE_KICK_BALL_RETURN, time, returned->playerNum);
}

void FreeKick::prepare() {
    constexpr float shortest = 0.1f;
    cPlayer& kicker = taker(info.get(key::takerNum));
    placeBall(match, pos);
    const v3d start = match.getKickerPos(pos, side.goalDirection, kicker, RUN_UP_LENGTH);
    float time = std::max(shortest, kicker.move(start, 1, cRun::walkRange.min, 0));
    turnTowards(kicker, pos);
    side.otherTeam->freezeWall(pos, false);
    time = side.freekickFormations(kind(), pos, formationPoint, time);
    next(FREE_KICK_RUN_UP, time, kicker.playerNum);
}

void FreeKick::runUp() {
    cPlayer& kicker = taker(info.get(key::takerNum));
    const float pace = cRun::randSpeed(match.rand, "jog");
    const float time = runUpTo(kicker, pos, pace);
    side.otherTeam->freezeWall(pos, false);
    side.freekickFormations(kind(), pos, formationPoint, time);
    const cFormation::cFormationOptions options{.destOffside = true, .speed = 4};
    side.scaleFormations(formationPoint, side.homeAway, options, options, time);
    next(FREE_KICK, time, kicker.playerNum);
}

void FreeKick::kick() {
    cPlayer& kicker = taker(match.playerOnBall);
    const std::string_view type = match.getFreeKickType(pos, kicker, side.goalDirection);
    match.afterDirectFreekick = type == "direct";
    Info options;
    if (info.has(key::wallPlayers)) options = {{key::ignorePlayers, info.at(key::wallPlayers)}};
    options.take(key::aimedAt, info);
    side.otherTeam->freezeWall(pos, true);
    const auto result = kicker.freeKick(type == "direct" ? "freeKickDirect"
                                        : type == "wide" ? "freeKickWide"
                                                         : "freeKickIndirect",
                                        options);
    followThrough(kicker);
    side.setMatchState(*result);
    if (type == "wide") {
        side.wideFreeKickPositioning(pos, result->t);
    } else {
        match.formationParams.Set(side, result->t, match.ball.getPosition(result->t), match.teamInPlay);
    }
}

} // namespace

void cTeam::processFreeKick() {
    if (match.teamInPlay != homeAway) return;
    const Info info = match.engineStateInfo;
    const cPlayer* onBall = players.find(match.playerOnBall);
    v3d pos = info.has(key::foulPos) ? info.at(key::foulPos)
              : onBall               ? const_cast<cPlayer*>(onBall)->getPosition(0)
                                     : match.ball.getPosition(0);
    pos.z = 0;
    match.currentSetPiece = eFormationSetPiece::FREE_KICK;
    match.afterGoalmouthDeadball = goalDirection;
    const auto direction = static_cast<float>(goalDirection);
    const v3d between{(pos.x * direction + cSoccerEngine::pitchHalfLength) / 2 * direction, pos.y, 0};
    FreeKick freeKick{*this, match, info, pos, between};
    switch (match.engineState) {
    case FREE_KICK_PLAYER_SELECT:
        return freeKick.select();
    case FREE_KICK_BALL_RETURN:
        return freeKick.bringBack();
    case FREE_KICK_PREPARE:
        return freeKick.prepare();
    case FREE_KICK_RUN_UP:
        return freeKick.runUp();
    default:
        return freeKick.kick();
    }
}
