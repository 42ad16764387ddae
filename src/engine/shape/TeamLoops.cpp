// What a state of play does for every player on the pitch.
#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>

using enum engineStates::Code;

namespace {

constexpr float SHORTEST_STATE = 0.01f;
constexpr float ARRIVED = 2;        // metres
constexpr float BRAKING_FACTOR = 5; // the pause after a stop, seconds

// Drops the order once he is within ARRIVED metres of its goal. An order that cannot be carried
// out yet stays for a later call.
void followTravel(cPlayer& player, float time) {
    const cTravel order = *player.travel;
    const float now = player.match.time;
    if (v3d::distXY(player.getPosition(0), order.dest) < ARRIVED) {
        player.travel.reset();
        return;
    }
    if (!player.runFromFormation || player.isIndependent(0) || order.startTime >= now + time) return;
    // An order that starts within this period lets the present run go on until then: at time 100
    // with a start at 102, the run is cut to 2 seconds and the new leg added. One already due
    // replaces the run at once.
    if (order.startTime > now) {
        player.run.chopEnd(order.startTime - now);
        player.run.append(order.dest, order.speed, player.maxiAccel, 1, 0);
    } else {
        player.removeRun();
        player.move(order.dest, 1, player.maxiSpeed, 0);
    }
    player.run.slowToStop(player.maxiAccel, BRAKING_FACTOR);
}

} // namespace

void cTeam::StoreStateEndPositions(bool storeBall) {
    // The floor makes a state of no length still look a moment ahead.
    const float length = std::max(SHORTEST_STATE, match.nextStateTime - match.time);
    for (const auto& [position, player] : teamPos) player->stateEndPosition = player->getPosition(length);
    if (storeBall) match.ball.stateEndPosition = match.ball.getPosition(length);
}

// Independent players keep their runs, but the flag is cleared for all, so a later call does not
// remove a newer run by mistake.
void cTeam::RevertFormationRuns() {
    for (const auto& [position, player] : teamPos) {
        if (player->willMakeFormationRun && !player->isIndependent(0)) player->removeRun();
        player->willMakeFormationRun = false;
    }
}

// Orders to travel survive in these three states alone; any other state discards them for the
// whole side.
void cTeam::updateTravel(float time) {
    const EngineState state = match.engineState;
    if (state != PLAYER_IN_CONTROL && state != INTERCEPT && state != SLIDING_TACKLE) return deleteTravels();
    for (const auto& [position, player] : teamPos) {
        if (player->travel) followTravel(*player, time);
    }
}

void cTeam::deleteTravels() {
    for (const auto& [position, player] : teamPos) player->travel.reset();
}

void cTeam::updateWorkdone(float time) {
    for (const auto& [position, player] : teamPos) {
        player->updateWorkdone(std::max(SHORTEST_STATE, time));
        player->UpdateEnergy(std::max(SHORTEST_STATE, time));
    }
}

// Stretches runs that end too early so that they last until timeTaken, and leaves longer ones
// alone. A run of 4 seconds in a period of 5 is scaled by 1.25. A stop of 0 is raised first, as it
// would otherwise be the divisor.
void cTeam::adjustRunSpeeds(float timeTaken) {
    constexpr float leastStop = 0.1f;
    for (const auto& [position, player] : teamPos) {
        cRun& run = player->run;
        if (!player->runFromFormation || run.stop >= timeTaken) continue;
        if (run.stop == 0) run.stop = leastStop;
        run.scale(timeTaken / run.stop);
    }
}

void cTeam::updateRotation(float time) {
    for (const auto& [position, player] : teamPos) player->updateRotation(time);
}

void cTeam::RemoveEndAnimations() {
    for (const auto& [number, player] : players) player->RemoveEndAnimations();
}

// Goes through players, not teamPos, and makes a separate draw for each, so some may gain or lose
// form while others do not.
void cTeam::teamFormAddons(float chance, float score) {
    for (const auto& [number, player] : players) {
        if (chance > match.rand.Float()) player->form.adjust(0, 0, score);
    }
}

// Counts dribbles in a row, and any other action sets it back to 0. Each call counts, so it should
// run once per action.
void cTeam::setDribbleCount() {
    slideDribbleCount = match.action == actions::DRIBBLE ? slideDribbleCount + 1 : 0;
}
