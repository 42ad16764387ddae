// Substitutions, exchanged places and new orders, one side after the other, while play waits.
#include "engine/restarts/RestartMoves.h"

#include <algorithm>
#include <limits>

using namespace restarts;
using enum engineStates::Code;

namespace {

constexpr float TURN_TIME = 5;

struct ChangesOfSide {
    cTeam& side;
    cMatch& match;
    Info info;
    EngineState nextState = TACTICS_END;
    Info nextInfo = info;
    float time = BREAK_STEP;
    float meetMin = 1000; // when a pair meets at the touchline: the first, and the last
    float meetMax = 0;

    bool isFirst() const {
        return match.prevEngineState == TACTICS_PREPARE || match.prevEngineState == TACTICS_END;
    }
    void setPath(cPlayer& player, cRun run);
    void noteMeeting(float at) {
        meetMin = std::min(meetMin, at);
        meetMax = std::max(meetMax, at);
    }
    void exchange(cPlayer& off, cPlayer& on);
    void comeOn(cPlayer& on, const v3d& spot);
    void substitute();
    void swapPlaces();
    void endSubstitution();
    void startOrders();
    void finish();
    void resumePlay();
    void act();
};

void ChangesOfSide::setPath(cPlayer& player, cRun run) {
    player.run = std::move(run);
    player.playerMoved(true);
    turnAlongRun(player, TURN_TIME);
    time = std::max(time, player.run.stop);
}

// They meet at the halfway line: he waits there until the other one has left.
void ChangesOfSide::exchange(cPlayer& off, cPlayer& on) {
    constexpr float inside = 37;
    const int direction = side.goalDirection;
    const v3d from = off.getPosition(0);
    v3d to = from;
    if (std::abs(to.y) > cSoccerEngine::pitchHalfWidth) to.y = std::clamp(to.y, -inside, inside);
    const cRun approach = cRun::subApproachPitch(direction, true);
    const cRun leave = cRun::leaveOrEnterPitch(from, "subEntrance", direction, false);
    const float leaves = approach.stop + leave.stop;

    cRun incoming = approach;
    incoming.combine(cRun::standStill(cPlaces::subEntrance[side.dirIndex], leave.stop));
    incoming.combine(cRun::leaveOrEnterPitch(to, "subEntrance", direction, true));
    cRun outgoing = cRun::standStill(from, approach.stop);
    outgoing.combine(leave);
    outgoing.combine(cRun::subApproachPitch(direction, false));
    setPath(on, std::move(incoming));
    setPath(off, std::move(outgoing));
    noteMeeting(std::max(leaves, approach.stop));
}

void ChangesOfSide::comeOn(cPlayer& on, const v3d& spot) {
    constexpr float waits = 1;
    cRun run = cRun::subApproachPitch(side.goalDirection, true);
    noteMeeting(run.stop);
    run.combine(cRun::standStill(cPlaces::subEntrance[side.dirIndex], waits));
    const float pace = cRun::randSpeed(match.rand, "jog");
    run.combine(cRun::createRunFromTo(cPlaces::subEntrance[side.dirIndex], spot, pace));
    setPath(on, std::move(run));
}

void ChangesOfSide::substitute() {
    const FormationPoints spots = side.getSubOnPositions();
    const std::vector<int> offs = info.get(key::playersOff), ons = info.get(key::playersOn);
    const std::vector<int> lineUp = info.get(key::lineUp); // the slot for each place
    for (std::size_t i = 0; i < offs.size(); ++i) {
        cPlayer& on = side.cached(ons[i]);
        on.initState();
        on.teamPos = static_cast<int>(std::ranges::find(lineUp, ons[i] - 1) - lineUp.begin()) + 1;
        side.players.set(on.playerNum, on);
        cPlayer* off = side.players.find(offs[i]);
        if (off && side.squad.isAvailable(offs[i] - 1)) {
            exchange(*off, on);
        } else {
            comeOn(on, side.getFormationPos(on.teamPos - 1, spots));
        }
    }
    swapPlaces();
    info.set(key::meetTimeMin, meetMin);
    info.set(key::meetTimeMax, meetMax);
    side.squad.doPendingInstructions(match.time + time);
    match.referee.recordStoppage(match.time + time, cMatchSetup::timings.subStoppageTime,
                                 match.currentPeriod);
    nextState = SUB_END;
}

void ChangesOfSide::swapPlaces() {
    const std::vector<int> first = info.get(key::swapsOff), second = info.get(key::swapsOn);
    for (std::size_t i = 0; i < first.size(); ++i) {
        cPlayer* player = side.players.find(first[i]);
        if (!player) continue;
        cPlayer* other = side.players.find(second[i]);
        const v3d from = player->getPosition(0);
        const float pace = cRun::randSpeed(match.rand, "jog");
        setPath(*player, cRun::createRunFromTo(from, other ? other->getPosition(0) : from, pace));
    }
}

void ChangesOfSide::endSubstitution() {
    nextState = info.has(key::instChanges) ? INST_START : TACTICS_END;
}

void ChangesOfSide::startOrders() {
    const int formation = info.get(key::instChanges, -1);
    if (formation >= 0) side.setFormation(formation);
    const cSquad::cPendingRes wanted = side.squad.testPendingInstructions();
    const bool isForLater = !wanted.subs.off.empty() || !wanted.swaps.off.empty(); // ordered meanwhile
    if (!isForLater) side.squad.doPendingInstructions(match.time + time);
    nextState = INST_END;
}

void ChangesOfSide::resumePlay() {
    nextState = info.get(key::preInstEs);
    nextInfo = info.get(key::preInstEsi);
}

// The other bench may have waited for the same break.
void ChangesOfSide::finish() {
    constexpr float pause = 0.5f;
    time = pause;
    const Side other = side.otherTeam->homeAway;
    cSquad& squad = match.squad(other);
    const Side first = info.get(key::doneTeam, side.homeAway);
    if (first == other || !squad.hasPendingInstructions()) return resumePlay();
    const cSquad::cPendingRes changes = squad.testPendingInstructions();
    if (!changes.success || !changes.concernsPlay()) {
        if (squad.isAI) squad.clearPendingChanges();
        return resumePlay();
    }
    const auto starters = changes.lineUp.begin();
    nextInfo = {{key::type, "inst"},
                {key::team, other},
                {key::doneTeam, first},
                {key::playersOff, changes.subs.off},
                {key::playersOn, changes.subs.on},
                {key::swapsOff, changes.swaps.off},
                {key::swapsOn, changes.swaps.on},
                {key::preInstEs, info.get(key::preInstEs)},
                {key::preInstEsi, info.get(key::preInstEsi)},
                {key::lineUp, std::vector<int>(starters, starters + cSquad::numStart)}};
    nextInfo.set(key::instChanges, changes.instChanges);
    nextState = !changes.subs.off.empty() ? SUB_START : !changes.swaps.off.empty() ? SWAP_START : INST_START;
}

void ChangesOfSide::act() {
    constexpr float settled = 0.25f;
    // The picture lags behind: somebody may have taken it back meanwhile, or have been hurt.
    if (isFirst() && !side.squad.hasPendingInstructions()) match.engineState = TACTICS_END;
    switch (match.engineState) {
    case TACTICS_START:
        nextState = SUB_START;
        break;
    case SUB_START:
        substitute();
        break;
    case SUB_END:
        endSubstitution();
        break;
    case SWAP_START:
        swapPlaces();
        side.squad.doPendingInstructions(match.time + time);
        nextState = SWAP_END;
        break;
    case SWAP_END:
        nextState = info.has(key::instChanges) ? INST_START : TACTICS_END;
        break;
    case INST_START:
        startOrders();
        break;
    case INST_END:
        time = settled;
        nextState = TACTICS_END;
        break;
    default:
        finish();
    }
}

} // namespace

void cTeam::processInstructions() {
    if (match.engineStateInfo.get(key::team, NO_SIDE) != homeAway) return;
    ChangesOfSide changes{*this, match, match.engineStateInfo};
    changes.act();
    for (cTeam* side : {this, otherTeam}) {
        if (changes.info.get(key::preInstEs) == KICK_OFF_PREPARE)
            side->returnPlayersToKickOffPositions({.speed = 1, .teamInPlay = match.teamInPlay});
        else
            side->formationToBallPos(match.ball.getPosition(0), match.teamInPlay, {.speed = 4});
    }
    setMatchState({.t = changes.time,
                   .engineState = changes.nextState,
                   .engineStateInfo = changes.nextInfo,
                   .teamInPlay = match.teamInPlay,
                   .playerOnBall = match.playerOnBall});
}

void cTeam::halftimeInstructions(const cSquad::cPendingRes& pending) {
    for (int number : pending.subs.on) cached(number).initState();
    squad.doPendingInstructions(match.time);
    for (std::size_t i = 0; i < pending.subs.off.size(); ++i)
        match.matchStats.registerSub(homeAway, pending.subs.on[i], pending.subs.off[i], match.time);
}
