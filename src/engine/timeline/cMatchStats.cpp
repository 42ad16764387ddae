#include "engine/timeline/cMatchStats.h"

#include "engine/NotBuilt.h"

auto cMatchStats::registerTimingEvent(float time, TimingEvent type) -> void {
    notBuilt();
}

auto cMatchStats::registerGoal(Side credited, cPlayerID scorer, goalTypes type, float time,
                               cPlayerID assister, actions prevAction) -> void {
    notBuilt();
}

auto cMatchStats::registerCard(Side side, int playerNum, bool red, float time) -> void {
    notBuilt();
}

auto cMatchStats::registerInjury(Side side, int playerNum, int injType, int injLen, float time) -> void {
    notBuilt();
}

auto cMatchStats::registerSub(Side side, int playerOn, int playerOff, float time) -> void {
    notBuilt();
}

auto cMatchStats::registerEvent(Side side, int playerNum, std::string_view type) -> void {
    notBuilt();
}

auto cMatchStats::updatePossession(Side side, float timeOnBall) -> void {
    notBuilt();
}

auto cMatchStats::updateFitness(Side side, int playerNum, float fitness) -> void {
    notBuilt();
}

auto cMatchStats::updatePerf(Side side, int playerNum, float rating) -> void {
    notBuilt();
}

auto cMatchStats::updateShootout(std::array<Side, 2> order, std::array<int, 2> score) -> void {
    notBuilt();
}

auto cMatchStats::toClockTime(float time, bool FTclamp) const -> float {
    notBuilt();
}
