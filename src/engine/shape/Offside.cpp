#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::findOffsideLine(float interval, float error) -> float {
    notBuilt();
}

auto cTeam::findDestOffsideLine(const FormationPoints& positions, const v3d& ball) -> float {
    notBuilt();
}

auto cTeam::checkOffsideNew(cPlayer& kicker, int receiverNum, Side receiverSide, float time)
    -> std::optional<cPlayResult> {
    notBuilt();
}

auto cTeam::offsideTrap() -> void {
    notBuilt();
}

auto cTeam::StayOnside(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::CalculateStartingOffsideLine() -> void {
    notBuilt();
}

auto cTeam::GetPlayersBehindLine(float x, int direction, float interval) -> std::vector<cPlayer*> {
    notBuilt();
}
