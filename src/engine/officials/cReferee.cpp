#include "engine/officials/cReferee.h"

#include "engine/NotBuilt.h"
#include "engine/timeline/cMatch.h"

cReferee::cReferee(cMatch& match) : cPerson(match), match(match) {
    personType = personTypes::REFEREE;
}

auto cReferee::initState() -> void {
    notBuilt();
}

auto cReferee::saveState() const -> cRefState {
    notBuilt();
}

auto cReferee::loadState(const cRefState& state) -> void {
    notBuilt();
}

auto cReferee::update(float liveTime, const cPersonEvent& event) -> void {
    notBuilt();
}

auto cReferee::alert(alerts type, float liveTime) -> void {
    notBuilt();
}

auto cReferee::refRunState() -> float {
    notBuilt();
}

auto cReferee::followPlay() -> float {
    notBuilt();
}

auto cReferee::runToFreeKickPos() -> float {
    notBuilt();
}

auto cReferee::getDiagPos(Side teamInPlay, const v3d& ball) -> v3d {
    notBuilt();
}

auto cReferee::getPlayerApproachPos(const v3d& playerPos) -> v3d {
    notBuilt();
}

auto cReferee::recordStoppage(float t, float length, int period) -> void {
    notBuilt();
}

auto cReferee::getStoppageTime(float t, int period) const -> float {
    notBuilt();
}

auto cReferee::getStoppageMinutes(float t, int period) const -> int {
    notBuilt();
}

auto cReferee::resetStoppage() -> void {
    notBuilt();
}
