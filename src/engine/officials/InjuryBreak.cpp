#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

struct InjuryBreak {
    cTeam& side;
    cMatch& match;
    Info info;
    cPlayer& injured;
    const cInjuries::cInjuredPart& kind;
    cPlayResult next;

    void halt(cPlayer* player) const {
        if (!player) return;
        player->playerMoved(false);
        standAt(*player, player->getPosition(0), 10);
    }
    void standBy() const;
    void makeRoom() const;
    void resumePlay() {
        next.engineState = info.get(key::foulEs);
        next.engineStateInfo = info.get(key::foulEsi);
    }
    void getsUp(PlayerAnimation animation, float before) {
        injured.removeRun();
        injured.AddPlayerAnimation(animation, match.time - before);
    }
    void physioComes();
    void physioLeaves(float pace);
    void carriedOff();
    void act();
    void record() const;
};

void InjuryBreak::standBy() const {
    halt(side.players.find(match.playerOnBall));
    halt(&injured);
    const Info foul = info.get(key::foulEsi);
    if (foul.get(key::type) == "card") halt(side.otherTeam->players.find(foul.get(key::playerNum)));
    match.ball.stop();
}

// Whoever stands over him steps back: the physio kneels there.
void InjuryBreak::makeRoom() const {
    constexpr float room = 3.5f, waits = 10; // metres, seconds
    const v3d lies = injured.getPosition(0);
    for (const Side each : bothSides) {
        for (cPlayer* player : match.team(each).GetPlayersInCircle(lies, room, 0)) {
            if (player == &injured) continue;
            sendTo(*player, v3d::distanceFrom(lies, room, player->getPosition(0)), cRun::walkSpeed, waits);
            turnTowards(*player, lies);
        }
    }
}

void InjuryBreak::physioComes() {
    constexpr float beside = 0.7f;
    v3d spot = injured.getPosition(0);
    spot += v3d{spot.x <= 0 ? beside : -beside, -beside, 0};
    next.t = match.physio.runToFoulPos(spot);
    next.engineState = INJURY_PHYSIO_ASSESS;
}

// He has stopped when play goes on: a change of tactics cuts the future there, and he would walk on for ever.
void InjuryBreak::physioLeaves(float pace) {
    constexpr float standing = 0.1f;
    match.physio.syncToLiveTime(match.simTime);
    next.t = std::max(BREAK_STEP, match.physio.newRun.withdrawFromPos(pace) + standing);
}

void InjuryBreak::carriedOff() {
    constexpr float onHisFeet = 3, turnTime = 5;
    resumePlay();
    if (match.prevEngineState != INJURY_MEDICS_ASSESS) return;
    physioLeaves(cRun::walkSpeed);
    getsUp(PlayerAnimation::GET_UP_INJURED, onHisFeet);
    injured.playerMoved(false);
    injured.move(cPlaces::tunnel, 1, cRun::walkSpeed, 0);
    turnAlongRun(injured, turnTime);
}

void InjuryBreak::act() {
    constexpr float examination = 4, onHisFeet = 2;
    switch (match.engineState) {
    case INJURY_ASSESS:
        next.engineState = cInjuries::needsPhysio(kind) ? INJURY_PHYSIO_RUN_ON : INJURY_NO_WITHDRAWAL;
        break;
    case INJURY_PHYSIO_RUN_ON:
        physioComes();
        break;
    case INJURY_PHYSIO_ASSESS:
        next.t = examination;
        next.engineState = cInjuries::needsMedics(kind) ? INJURY_MEDICS_ASSESS : INJURY_TEMP_WITHDRAWAL;
        break;
    case INJURY_MEDICS_ASSESS:
        next.engineState = INJURY_WITHDRAWAL;
        break;
    case INJURY_WITHDRAWAL:
        carriedOff();
        break;
    case INJURY_TEMP_WITHDRAWAL:
        physioLeaves(cRun::jogSpeed);
        [[fallthrough]];
    default:
        getsUp(PlayerAnimation::GET_UP, onHisFeet);
        injured.setIndependent(indyTypes::NONE, 0, next.t); // he may take the free kick himself
        resumePlay();
    }
}

void InjuryBreak::record() const {
    if (!cInjuries::isInjuryRecordState(match.engineState)) return;
    const float end = match.time + next.t;
    const float start = info.get(key::foulEsi).get(key::t, match.time);
    side.squad.injure(injured.playerNum - 1, match.time, kind.id, info.get(key::injLen));
    match.referee.recordStoppage(end, std::max(0.0f, end - start), match.currentPeriod);
}

} // namespace

void cTeam::processInjury() {
    if (match.teamInPlay != homeAway) return;
    const Info info = match.engineStateInfo;
    const cInjuries::cInjuredPart* kind = cInjuries::find(info.get(key::injID));
    InjuryBreak injury{*this,
                       match,
                       info,
                       cached(info.get(key::playerNum)),
                       kind ? *kind : cInjuries::data().front(),
                       {.t = BREAK_STEP,
                        .engineStateInfo = info,
                        .teamInPlay = match.teamInPlay,
                        .playerOnBall = match.playerOnBall}};
    injury.standBy();
    injury.act();
    cPlayer& injured = injury.injured;
    if (injured.rot.flag == 0) {
        const float angle = injured.rot.angle(0);
        injured.rot = cRot::moveToTime(angle, angle, injured.rot.angvel(0), injury.next.t, 0, 60, 120);
    }
    const v3d foulPos = info.get(key::foulPos);
    const cFormation::cFormationOptions options{.speed = 1, .pause = cRange{5.1f, 7}};
    formationToBallPos(foulPos, homeAway, options);
    otherTeam->formationToBallPos(foulPos, homeAway, options);
    if (match.engineState == INJURY_ASSESS) injury.makeRoom();
    injury.record();
    setMatchState(injury.next);
}
