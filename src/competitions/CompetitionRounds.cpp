#include "competitions/CompetitionRounds.h"

#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"

#include <algorithm>

using namespace Constants;

namespace {
bool BelongsTo(const Fixture& fixture, int competitionType, int competitionID) {
    const int type = fixture.competitiontype;
    const bool isPlayoff =
        type == CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF || type == CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF;
    return fixture.competitionid == competitionID && fixture.homeClubId() != 0
           && (type == competitionType || (isPlayoff && competitionType == CONST_COMPETITION_TYPE_LEAGUE));
}
} // namespace

std::vector<CompetitionRound> GetCompetitionRounds(int competitionType, int competitionID) {
    std::vector<CompetitionRound> rounds;
    DateTime first;
    int lastWeek = -1;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        FixtureSet own{set.Date, {}};
        std::ranges::copy_if(set.Fixtures, std::back_inserter(own.Fixtures), [&](FixtureRef fixture) {
            return BelongsTo(*fixture, competitionType, competitionID);
        });
        if (own.Fixtures.empty()) continue;
        if (rounds.empty()) first = set.Date;
        const int week = (set.Date - first).days() / 7;
        if (week != lastWeek) rounds.emplace_back();
        lastWeek = week;
        rounds.back().push_back(std::move(own));
    }
    return rounds;
}

int GetRoundToShow(const std::vector<CompetitionRound>& rounds) {
    const auto open = std::ranges::find_if(
        rounds, [](const CompetitionRound& round) { return !round.back().Fixtures.front()->isPlayed; });
    const int place = static_cast<int>(open - rounds.begin());
    return std::min(place, static_cast<int>(rounds.size()) - 1);
}
