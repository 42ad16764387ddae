#include "engine/officials/cPhysio.h"

#include "engine/NotBuilt.h"
#include "engine/timeline/cMatch.h"

cPhysio::cPhysio(cMatch& match) : cPerson(match), match(match) {
    personType = personTypes::PHYSIO;
}

cMedic::cMedic(cMatch& match) : cPerson(match), match(match) {
    personType = personTypes::MEDIC;
}

auto cPhysio::initState() -> void {
    notBuilt();
}

auto cPhysio::update(float liveTime, const cPersonEvent& event) -> void {
    notBuilt();
}

auto cPhysio::physioRunState() -> float {
    notBuilt();
}

auto cPhysio::physioInPlay() const -> bool {
    notBuilt();
}

auto cPhysio::runToFoulPos(const v3d& point) -> float {
    notBuilt();
}

auto cMedic::initState() -> void {
    notBuilt();
}

auto cMedic::update(float liveTime, const cPersonEvent& event) -> void {
    notBuilt();
}

auto cMedic::runState() -> float {
    notBuilt();
}
