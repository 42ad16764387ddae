#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

constexpr float STANDS = 10;

void halt(cPlayer& player) {
    player.playerMoved(false);
    standAt(player, player.getPosition(0), STANDS);
}

struct CardBreak {
    cTeam& side; // whose player was fouled
    cMatch& match;
    Info info;
    cPlayer* offender; // null: he has left the pitch
    float time = 0;

    void gather(const v3d& foulPos);
    void callOffender();
    void show(cPlayResult& next);
    void dismiss(cPlayResult& next);
};

void CardBreak::gather(const v3d& foulPos) {
    const std::array ignored{side.getKeeperNum()};
    halt(side.players.at(side.getClosestPlayers(foulPos, ignored, {}, nullptr, 1000)[0]));
    if (offender) halt(*offender);
    time = side.formationToBallPos(foulPos, side.homeAway, {.maxTime = 1, .speed = 4});
    cFormation::cFormationOptions others{.maxTime = time, .speed = 4};
    if (offender) others.playersToIgnore.push_back(offender->teamPos);
    time = std::max(time, side.otherTeam->formationToBallPos(foulPos, side.homeAway, others));
    match.ball.stop();
}

void CardBreak::callOffender() {
    constexpr float walks = 3;
    if (!offender) return;
    const v3d meeting = match.referee.getPlayerApproachPos(offender->getPosition(0));
    offender->run.chopEnd(0.01f);
    offender->run.append(meeting, walks, offender->maxiAccel, 1, 0);
    time = std::max(time, offender->run.stop);
    turnTo(*offender, offender->getRotationToFaceReferee(time));
}

void CardBreak::dismiss(cPlayResult& next) {
    if (offender) {
        halt(*offender);
        offender->AddPlayerAnimation(PlayerAnimation::SENT_OFF, match.time);
    }
    next.engineState = SENDING_OFF;
    next.engineStateInfo = info;
}

void CardBreak::show(cPlayResult& next) {
    constexpr float secondCard = 2, warning = 3;
    const EngineState card = match.engineState;
    cSquad& squad = side.otherTeam->squad;
    const int slot = info.get(key::playerNum) - 1;
    next.engineState = info.get(key::kickState);
    next.engineStateInfo = {{key::type, "foul"}, {key::foulPos, info.get(key::foulPos)}};
    if (card == YELLOW_CARD || card == SECOND_YELLOW_CARD) squad.giveYC(slot, match.time);
    if (card == RED_CARD) {
        squad.sendOff(slot, match.time);
        match.referee.recordStoppage(match.time + time, cMatchSetup::timings.redCardStoppageTime,
                                     match.currentPeriod);
    }
    if (card == SECOND_YELLOW_CARD) time += secondCard;
    if (card == RED_CARD || card == SECOND_YELLOW_CARD) dismiss(next);
    if (card == NO_CARD) {
        if (offender) halt(*offender);
        time += warning;
    }
}

} // namespace

void cTeam::processCard() {
    if (match.teamInPlay != homeAway) return;
    const Info info = match.engineStateInfo;
    CardBreak card{*this, match, info, otherTeam->players.find(info.get(key::playerNum))};
    card.gather(info.get(key::foulPos));
    cPlayResult next{.engineState = info.get(key::cardState),
                     .engineStateInfo = info,
                     .teamInPlay = match.teamInPlay,
                     .playerOnBall = match.playerOnBall};
    if (match.engineState == CARD_DECISION) {
        card.callOffender();
    } else {
        card.show(next);
    }
    next.t = card.time;
    setMatchState(next);
}

void cTeam::processSendingOff() {
    constexpr float shortest = 0.1f;
    const Info info = match.engineStateInfo;
    if (info.get(key::team, NO_SIDE) != homeAway) return;
    squad.clearPendingChanges();
    float time = shortest;
    if (cPlayer* player = players.find(info.get(key::playerNum))) {
        player->removeRun();
        player->playerMoved(false);
        time = std::max(time, player->leavePitch("tunnel", dirIndex));
    }
    const v3d foulPos = info.get(key::foulPos);
    formationToBallPos(foulPos, homeAway, {.speed = 4});
    otherTeam->formationToBallPos(foulPos, homeAway, {.speed = 4});
    setMatchState({.t = time,
                   .engineState = info.get(key::kickState),
                   .engineStateInfo = info,
                   .teamInPlay = match.teamInPlay,
                   .playerOnBall = match.playerOnBall});
}
