// The keeper has the ball in his hands: he rolls it to a defender, throws it, or kicks it far.
#include "engine/restarts/RestartMoves.h"

#include "core/PlayerConstants.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

constexpr float LOFT = 0.5235988f; // 30 degrees

struct KeeperKick {
    cTeam& side;
    cMatch& match;
    cPlayer& keeper;
    Info info;
    v3d ball{};     // around which both sides stand
    float time = 0; // of their runs

    float direction() const { return static_cast<float>(side.goalDirection); }
    int style() const { return match.getTeamTactics(side.homeAway).inst.attackingstyle; }
    eKeeperKickType kind() const { return info.get(key::kickType); }
    v3d aim() const {
        const cPlayer* receiver = info.get(key::playerPos);
        return receiver ? const_cast<cPlayer*>(receiver)->getPosition(0) : info.get(key::targetPos);
    }
    void next(EngineState state, float after) const {
        side.setMatchState({.t = after,
                            .engineState = state,
                            .engineStateInfo = info,
                            .teamInPlay = side.homeAway,
                            .playerOnBall = keeper.playerNum});
    }
    float lateral();
    v3d spotTowards(const v3d& target, float margin) const;
    cPlayer* chooseDefender();
    void choose();
    void pause();
    float runUp();
    void drop();
    void release();
    bool releaseToFeet(cPlayer& receiver);
    void withhold();
};

float KeeperKick::lateral() {
    cRand& rand = match.rand;
    const float around = rand.Float() - 0.5f;
    switch (style()) {
    case BOTH_FLANKS:
        return (20 + 10 * around) * (rand.Float() > 0.5f ? -1.0f : 1.0f);
    case LEFT_FLANK:
        return -20 + 10 * around;
    case RIGHT_FLANK:
        return 20 + 10 * around;
    case MIDDLE:
        return 15 * around;
    default:
        return 1.6f * cSoccerEngine::pitchHalfWidth * around;
    }
}

v3d KeeperKick::spotTowards(const v3d& target, float margin) const {
    constexpr float steps = 5;
    const v3d spot = v3d::distanceFrom(keeper.getPosition(0), steps, target);
    return side.pitchPos(keeper.clampToPenaltyArea(side.pitchPos(spot), margin));
}

// A full-back, on the flank that the side prefers; else a centre-back.
cPlayer* KeeperKick::chooseDefender() {
    using Tactics::TacticalPos;
    const auto cells = match.host.GetFormation(side.formationID);
    const int flank = style() == RIGHT_FLANK  ? Constants::PLAYER_POS_DR
                      : style() == LEFT_FLANK ? Constants::PLAYER_POS_DL
                                              : 0;
    std::vector<cPlayer*> candidates;
    for (const auto& [position, player] : side.teamPos) {
        const bool fits = flank == 0 || Tactics::GetFormationPosition(cells[player->teamPos - 1]) == flank;
        if (player->currentTacticalPos == TacticalPos::DLR && fits) candidates.push_back(player);
    }
    if (candidates.empty()) {
        for (const auto& [position, player] : side.teamPos) {
            if (player->currentTacticalPos == TacticalPos::DC) candidates.push_back(player);
        }
    }
    if (candidates.empty()) {
        for (const auto& [position, player] : side.teamPos) {
            if (player->currentTacticalPos != TacticalPos::GK) candidates.push_back(player);
        }
        if (candidates.size() > 1) candidates.resize(1);
    }
    if (candidates.empty()) return nullptr;
    const auto count = static_cast<float>(candidates.size());
    const auto index = static_cast<std::size_t>(match.rand.Float() * count);
    return candidates[std::min(index, candidates.size() - 1)];
}

float meanRating(const cTeam& side) {
    float sum = 0, count = 0;
    for (const auto& [position, player] : side.teamPos) {
        if (player->currentTacticalPos == Tactics::TacticalPos::GK) continue;
        sum += static_cast<float>(player->playerSetup.rating);
        ++count;
    }
    return count > 0 ? sum / count : 0;
}

// Better sides play out from the back more often.
void KeeperKick::choose() {
    constexpr float most = 0.33f;
    const float rating = meanRating(side);
    const float shortChance = most * std::clamp((rating - 55) / 30, 0.0f, 1.0f);
    const float midChance = most * std::clamp((rating - 30) / 45, 0.0f, 1.0f);
    const float draw = match.rand.Float();
    eKeeperKickType kind = eKeeperKickType::LONG;
    cPlayer* receiver = nullptr;
    v3d target;
    if (draw < shortChance) {
        kind = eKeeperKickType::SHORT;
        receiver = chooseDefender();
    } else {
        const bool isMid = draw < shortChance + midChance;
        if (isMid) kind = eKeeperKickType::MID;
        target = side.pitchPos({isMid ? -34.666668f : 15, lateral(), 0});
    }
    info = {{key::type, "keeperKick"}, {key::targetPos, target}, {key::kickType, kind}};
    if (receiver) info.set(key::playerPos, receiver);
}

void KeeperKick::pause() {
    constexpr float margin = 9, atOnce = 0.01f, halfPi = 1.5707964f;
    if (info.has(key::kickTried)) {
        time = atOnce;
        info = {{key::type, "keeperKick"},
                {key::targetPos, side.pitchPos({15, lateral(), 0})},
                {key::kickType, eKeeperKickType::LONG}};
    } else {
        const float urgency = std::min(1.0f, side.getUrgency());
        time = (1 - urgency) * 4 + 3 + 2 * match.rand.Float();
        choose();
    }
    ball = info.get(key::targetPos);
    keeper.playerMoved(false);
    keeper.move(spotTowards(ball, margin), 2, cRun::walkSpeed, time);
    turnTo(keeper, direction() * halfPi);
    next(KEEPER_KICK_RUN_UP, time);
}

float KeeperKick::runUp() {
    constexpr float margin = 0.5f;
    constexpr std::array paces{cRun::walkSpeed, cRun::jogSpeed, cRun::sprintSpeed};
    ball = aim();
    keeper.removeRun();
    const float length = keeper.move(spotTowards(ball, margin), 1, paces[static_cast<int>(kind())], 0);
    turnTo(keeper, cRot::vectorToAngle(keeper.startPosition, ball));
    return length;
}

void KeeperKick::drop() {
    constexpr float margin = 0.5f, faster = 5;
    time = runUp();
    v3d spot = spotTowards(ball, margin);
    const float speed = keeper.startVelocity.length() + faster;
    const p3d flight = keeper.calcKick({.target = spot,
                                        .speedRange = {speed, speed},
                                        .launchAngle = LOFT,
                                        .friction = 0.2f,
                                        .airFriction = 0.1f});
    match.ball.setPlayer(nullptr);
    match.ball.kick(flight, false, false);
    next(KEEPER_KICK, time);
}

void KeeperKick::withhold() {
    constexpr float again = 0.1f;
    restarts::takeBall(match, keeper); // to reckon with a throw has taken it out of his hands
    info = {{key::type, "keeperKick"}, {key::kickTried, true}};
    next(KEEPER_KICK_PAUSE, again);
}

// Only when the receiver gets it, and no opponent stands near him.
bool KeeperKick::releaseToFeet(cPlayer& receiver) {
    constexpr float safeDistance = 8, friction = 0.32f, airFriction = 0.2f, inside = 0.1f;
    const bool isShort = kind() == eKeeperKickType::SHORT;
    const cRange place = cMatchSetup::kick.place, pass = cMatchSetup::kick.pass;
    const cRange speed = isShort ? cRange{place.min + 4, place.max - 2} : cRange{pass.min + 2, pass.max - 1};
    const v3d from = match.ball.getPosition(0);
    v3d landing = clampToPitch(receiver.receiveBallPos(from, speed.min, speed.max, 0), inside);
    const float draw = match.rand.Float();
    const float skill = 0.5f - 0.3f * receiver.attributes.distribution;
    landing += match.rand.randXY(v3d::dist(landing, from) * skill * 0.05f * draw);
    const p3d flight = keeper.calcKick({.target = landing,
                                        .speedRange = speed,
                                        .friction = friction,
                                        .airFriction = airFriction,
                                        .stayFlat = isShort});
    cPlayResult result = receiver.interceptFreeBallNew(flight, {.ignore = {&keeper}});
    result.isPass = true;
    const v3d meeting = receiver.getPosition(result.t);
    if (result.teamInPlay != side.homeAway || result.playerOnBall != receiver.playerNum) return false;
    if (!side.otherTeam->GetPlayersInCircleQuick(meeting, safeDistance, -1, true).empty()) return false;

    keeper.AddPlayerAnimation(
        {.animationID = isShort ? PlayerAnimation::KEEPER_ROLL : PlayerAnimation::KEEPER_THROW,
         .time = match.time - (isShort ? 1.16f : 1.5f),
         .targetPos = receiver.getPosition(0)});
    match.ball.setPlayer(nullptr);
    match.ball.kick(flight, false, false);
    side.setMatchState(result);
    return true;
}

void KeeperKick::release() {
    constexpr float radius = 10, soon = 0.01f;
    match.currentSetPiece = eFormationSetPiece::NONE;
    cPlayer* receiver = info.get(key::playerPos);
    if (!receiver) {
        const std::array ignored{side.getKeeperNum()};
        receiver = side.players.find(side.getClosePlayer(info.get(key::targetPos), 0, ignored));
    }
    ball = receiver ? receiver->getPosition(0) : info.get(key::targetPos);
    time = soon;
    if (receiver && kind() != eKeeperKickType::LONG) {
        if (!releaseToFeet(*receiver)) withhold();
        return;
    }
    const cPlayResult result = keeper.longKick({.target = ball,
                                                .angle = LOFT,
                                                .radius = radius,
                                                .pruneUp = PruneUp::BOTH,
                                                .ignorePlayers = {&keeper}});
    keeper.AddPlayerAnimation(
        {.animationID = PlayerAnimation::KEEPER_KICK, .time = match.time, .targetPos = ball});
    if (receiver) side.otherTeam->block(*receiver, result.t);
    time = result.t;
    side.setMatchState(result);
}

} // namespace

void cTeam::processKeeperKick() {
    constexpr float throwsBefore = 0.2f, shortest = 0.1f;
    const EngineState state = match.engineState;
    if (state != KEEPER_KICK) match.currentSetPiece = eFormationSetPiece::KEEPER_KICK;
    if (match.teamInPlay != homeAway) return;
    KeeperKick kick{*this, match, teamPos.at(1), match.engineStateInfo};
    switch (state) {
    case KEEPER_KICK_PAUSE:
        kick.pause();
        break;
    case KEEPER_KICK_RUN_UP:
        kick.time = std::max(kick.runUp() - throwsBefore, shortest);
        kick.next(kick.kind() == eKeeperKickType::LONG ? KEEPER_KICK_RUN_UP_RELEASE : KEEPER_KICK, kick.time);
        break;
    case KEEPER_KICK_RUN_UP_RELEASE:
        kick.drop();
        break;
    default:
        kick.release();
    }
    match.formationParams.Set(match.team(HOME), kick.time, kick.ball, match.teamInPlay);
}
