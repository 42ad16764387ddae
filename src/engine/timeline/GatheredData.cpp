#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::CalculateAttackers(Side inPlay) -> void {
    notBuilt();
}

auto cMatch::GatherMatchData(float matchTime) -> cMatchGatheredData& {
    notBuilt();
}
