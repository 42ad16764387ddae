#include "engine/officials/cLinesman.h"

#include "engine/NotBuilt.h"
#include "engine/timeline/cMatch.h"

cLinesman::cLinesman(cMatch& match, bool isOnLeftOfPitch)
    : cPerson(match), match(match), isOnLeftOfPitch(isOnLeftOfPitch) {
    personType = personTypes::LINESMAN;
}

auto cLinesman::initState() -> void {
    notBuilt();
}

auto cLinesman::update(float liveTime, const cPersonEvent& event) -> void {
    notBuilt();
}

auto cLinesman::alert(alerts type, float liveTime) -> void {
    notBuilt();
}

auto cLinesman::linesmanRunState() -> float {
    notBuilt();
}

auto cLinesman::followPlay() -> float {
    notBuilt();
}

auto cLinesman::MoveToThrowInLocation() -> float {
    notBuilt();
}

auto cLinesman::runToLinePos(const v3d& point, float distance) -> float {
    notBuilt();
}

auto cLinesman::CheckIfNeededForThrow() -> bool {
    notBuilt();
}

auto cLinesman::GetTeamToFollow() -> cTeam* {
    notBuilt();
}

auto cLinesman::getLastManPos(cTeam& side, float timeOffset) -> v3d {
    notBuilt();
}
