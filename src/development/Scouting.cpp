#include "development/Scouting.h"

#include "career/Game.h"
#include "club/Facilities.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"

#include <algorithm>

void Scouting::DeleteCoachReports() {
    constexpr double daysOfSixMonths = 6 * 30.436875;
    const DateTime now = Game::instance->CurrentDate;
    CoachReports.removeIf(
        [&](int, const CoachReport& report) { return (now - report.dateend).days() > daysOfSixMonths; });
}

const ScoutSearchPlayer& Scouting::GetOwnPlayerPotential(int playerID) {
    constexpr int WidestRange = 10, HighestRating = 99;
    const int level = Facilities::GetUpgradeLevel(Facilities::Upgrade::SCOUTING_OVERALL);
    const auto estimate = std::ranges::find_if(ScoutingSearch, [&](const ScoutSearch& search) {
        return search.type == ScoutAssignmentTypes::OwnPlayer && search.id[0] == playerID;
    });
    if (estimate != ScoutingSearch.end()) {
        if (estimate->id[1] >= level) return estimate->results.front();
        ScoutingSearch.erase(estimate);
    }

    const int potential = Player::Get(playerID).Potential;
    const int half = (WidestRange - level) / 2, error = Game::Rand.Int(6) - 3;
    ScoutSearchPlayer found;
    found.playerid = playerID;
    found.lowerPotential = std::max(static_cast<int>(Attributes::MapRating(potential - half - error)),
                                    Player::GetDisplayRating(playerID));
    found.higherPotential = std::clamp(static_cast<int>(Attributes::MapRating(potential + half - error)),
                                       found.lowerPotential, std::max(HighestRating, found.lowerPotential));
    ScoutSearch& search = ScoutingSearch.emplace_back();
    search.type = ScoutAssignmentTypes::OwnPlayer;
    search.id = {playerID, level};
    search.results.push_back(found);
    return search.results.front();
}
