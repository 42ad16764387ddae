#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::KeeperCharge(const v3d& ball) -> void {
    notBuilt();
}

auto cTeam::botSlideTackle() -> void {
    notBuilt();
}

auto cTeam::slidingTackleAction(cPlayer& player) -> void {
    notBuilt();
}

auto cTeam::UpdatePatience(const cPlan& plan, float interval) -> void {
    notBuilt();
}

auto cTeam::RegenPatience(float interval) -> void {
    notBuilt();
}

auto cTeam::getUrgency() -> float {
    notBuilt();
}
