#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::StayGoalside() -> void {
    notBuilt();
}

auto cTeam::FindClosestMarkingPlayer(cPlayer& playerToMark, bool firstPass) -> cPlayer* {
    notBuilt();
}

auto cTeam::markPlayers(float time, bool freekick) -> void {
    notBuilt();
}

auto cTeam::getMarkers(cPlayer& attacker, const v3d& point, bool freekick) -> std::vector<cNearest> {
    notBuilt();
}

auto cTeam::firstToMark(const v3d& point) -> cNearest {
    notBuilt();
}

auto cTeam::markThrowin(float time, const v3d& throwPos, int throwerNum) -> void {
    notBuilt();
}

auto cTeam::fixEncroachment(const v3d& ball, float minDist, std::string_view type) -> float {
    notBuilt();
}

auto cTeam::fixDeepDefenders(const v3d& kickPos, float time) -> void {
    notBuilt();
}
