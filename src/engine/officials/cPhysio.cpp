#include "engine/officials/cPhysio.h"

#include "engine/timeline/cMatch.h"

#include <algorithm>

using enum engineStates::Code;

namespace {
constexpr float NEXT_LOOK = 0.1f;
}

cPhysio::cPhysio(cMatch& match) : cPerson(match), match(match) {
    personType = personTypes::PHYSIO;
}

void cPhysio::initState() {
    newRun = cNewRun(match, cPlaces::tunnel);
    physioState = physioStates::NONE;
    match.updater.add(NEXT_LOOK, cEvent::PERSON, this);
}

// He goes on where he was sent; only his posture follows the play.
void cPhysio::update(float liveTime, const cPersonEvent&) {
    const float delay = std::max(NEXT_LOOK, physioRunState());
    match.updater.add(liveTime + delay, cEvent::PERSON, this);
}

float cPhysio::physioRunState() {
    physioState = physioInPlay() ? physioStates::ASSESS : physioStates::NONE;
    return NEXT_LOOK;
}

bool cPhysio::physioInPlay() const {
    switch (match.engineState) {
    case INJURY_PHYSIO_RUN_ON:
    case INJURY_PHYSIO_ASSESS:
    case INJURY_MEDICS_ASSESS:
    case INJURY_WITHDRAWAL:
    case INJURY_TEMP_WITHDRAWAL:
        return true;
    case INJURY_NO_WITHDRAWAL:
        return match.prevEngineState == INJURY_PHYSIO_ASSESS || match.prevEngineState == INJURY_MEDICS_ASSESS;
    default:
        return false;
    }
}

float cPhysio::runToFoulPos(const v3d& point) {
    constexpr float acceleration = 9, treatment = 10;
    const float speed = match.rand.minMax(movements::jog, movements::sprint);
    syncToLiveTime(match.simTime);
    const float arrival = newRun.moveToX(point, 0, speed, acceleration);
    newRun.addSection(treatment, point, {});
    return arrival + NEXT_LOOK;
}

cMedic::cMedic(cMatch& match) : cPerson(match), match(match) {
    personType = personTypes::MEDIC;
}

void cMedic::initState() {
    medicState = medicsStates::NONE;
    newRun = cNewRun(match);
    match.updater.add(NEXT_LOOK, cEvent::PERSON, this);
}

void cMedic::update(float liveTime, const cPersonEvent&) {
    const float delay = std::max(NEXT_LOOK, runState());
    match.updater.add(liveTime + delay, cEvent::PERSON, this);
}

float cMedic::runState() {
    const bool isCalled =
        match.engineState == INJURY_MEDICS_ASSESS
        || (match.engineState == INJURY_WITHDRAWAL && match.prevEngineState == INJURY_MEDICS_ASSESS);
    medicState = isCalled ? medicsStates::ASSESS : medicsStates::NONE;
    return NEXT_LOOK;
}
