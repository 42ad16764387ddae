#include "development/ManagedHistory.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/ability/Attributes.h"
#include "world/Club.h"

#include <algorithm>
#include <cmath>

namespace {

std::vector<int> AttributesOf(int playerID) {
    const auto shown = Attributes::GetAttributesForDisplay(playerID).attrsDisplay;
    std::vector<int> values;
    for (const float value : shown) values.push_back(static_cast<int>(std::lround(value)));
    return values;
}

void RecordOne(ManagedPlayer& history, int playerID, DateTime now) {
    const int rating = Player::GetDisplayRating(playerID);
    if (history.Ratings.empty() || history.Ratings.back().rating != rating)
        history.Ratings.push_back({rating, now});
    const std::vector<int> values = AttributesOf(playerID);
    ManagedAttributes changes{{}, now};
    for (std::size_t id = 0; id < history.Latest.size(); ++id) {
        const int change = values.at(id) - history.Latest[id];
        if (change != 0) changes.attributes.push_back({static_cast<int>(id), change});
    }
    if (!changes.attributes.empty()) history.Attributes.push_back(std::move(changes));
    history.Latest = values;
}

} // namespace

void ManagedHistory::Record() {
    const std::vector<int> squad = Club::GetPlayersInclLoanedOut(Game::GetCurrentUserClubID());
    for (const int id : Players.keys()) {
        if (std::ranges::count(squad, id) == 0) Players.remove(id);
    }
    for (const int id : squad) RecordOne(Players[id], id, Game::instance->CurrentDate);
}
