#include "competitions/matchday/MatchdayGroups.h"

#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;

namespace {

constexpr int SuperCup = 3; // the order index of a country's super cup

// The list begins with such a match. Cups of other countries count only after it.
bool Begins(const Fixture& fixture) {
    if (Schedule::IsFixtureForDisplay(fixture)) return true;
    if (fixture.competitiontype != CONST_COMPETITION_TYPE_CUP) return false;
    const Cup* cup = Game::instance->g_season->GetCupFromID(fixture.competitionid);
    return cup && cup->CupOrderIndex == SuperCup;
}

bool IsListed(const Fixture& fixture) {
    return Schedule::IsFixtureForDisplay(fixture) || fixture.competitiontype == CONST_COMPETITION_TYPE_CUP;
}

} // namespace

bool MatchdayGroup::IsUsersLeague() const {
    return competitiontype == CONST_COMPETITION_TYPE_LEAGUE && countryid == Game::instance->ManagedCountry
           && competitionid == Club::GetLeagueDataId(Game::GetCurrentUserClubID());
}

std::string MatchdayGroup::GetName() const {
    return competitiontype == CONST_COMPETITION_TYPE_RELEGATION_PLAYOFF
               ? Translation::GetText("relegation-playoff-of",
                                      {{"League Name", LeagueData::GetName(competitionid)}})
               : Helpers::getCompetitionName(competitiontype, competitionid);
}

std::vector<MatchdayGroup> GetMatchdayGroups(const FixtureSet& set) {
    std::vector<FixtureRef> fixtures = set.Fixtures;
    std::ranges::stable_sort(fixtures, {}, [](FixtureRef match) { return match->countryid; });
    std::ranges::stable_sort(fixtures, {}, [](FixtureRef match) { return match->competitionid; });
    const auto first = std::ranges::find_if(fixtures, [](FixtureRef match) { return Begins(*match); });
    if (first != fixtures.end()) fixtures.erase(fixtures.begin(), first);

    std::vector<MatchdayGroup> groups;
    for (FixtureRef match : fixtures) {
        if (!IsListed(*match)) continue;
        if (groups.empty() || groups.back().competitiontype != match->competitiontype
            || groups.back().competitionid != match->competitionid)
            groups.push_back({match->competitiontype, match->competitionid, match->countryid, {}});
        groups.back().fixtures.push_back(match);
    }
    const auto own = std::ranges::find_if(groups, &MatchdayGroup::IsUsersLeague);
    if (own != groups.end()) std::rotate(groups.begin(), own, own + 1);
    return groups;
}
