#include "engine/timeline/cMatchGatheredData.h"

#include "engine/NotBuilt.h"

auto cMatchGatheredData::GetTeamData(const cTeam& team) const -> const cMatchGatheredTeamData& {
    notBuilt();
}

auto cMatchGatheredData::GetOppositionData(const cTeam& team) const -> const cMatchGatheredTeamData& {
    notBuilt();
}

auto cMatchGatheredData::of(const cPlayer& player) const -> const cMatchGatheredPlayerData& {
    notBuilt();
}

auto cMatchGatheredData::PopulateMatchData(cMatch& match, float matchTime) -> void {
    notBuilt();
}
