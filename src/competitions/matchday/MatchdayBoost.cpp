#include "competitions/matchday/MatchdayBoost.h"

#include "competitions/Fixture.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/MatchConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "profile/UserManagerProfileController.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int HighestRating = 99;

std::vector<int> WhoCanPlay() {
    Game& game = *Game::instance;
    const ManagedClub& club = Game::CurrentManagedClub();
    const FixtureRef match = game.matchInHand->g_matchday_nextfix;
    const auto starter = club.currentTactics.lineUp.begin();
    std::vector<int> players(starter, starter + Constants::CONST_NUM_OUTFIELD_PLYS);
    Shuffle(players, game.Random);
    std::erase_if(players, [&](int id) { return !Player::GetFirstTeam(id) || !Player::CanPlay(id, match); });
    return players;
}

// The boost of the match in hand, when this player has got it.
const MatchdayBoost::Option* Unlocked(int playerID) {
    const auto& options = Game::instance->matchInHand->matchdayBoost.Options;
    const auto option = std::ranges::find(options, playerID, &MatchdayBoost::Option::PlayerID);
    return option != options.end() && option->IsUnlocked ? &*option : nullptr;
}

} // namespace

void MatchdayBoost::Offer() {
    std::vector<int> players = WhoCanPlay();
    if (players.size() < Options.size()) return;
    IsOffered = true;
    Amount =
        static_cast<int>(UserManagerProfileController::ApplyTrait(ManagerTraitArea::PreMatchBoost, Amount));
    for (Option& option : Options) {
        option.PlayerID = SelectRandomElement(players, Game::instance->Random);
        std::erase(players, option.PlayerID);
        const int rating = Player::GetDisplayRating(option.PlayerID);
        const float gain = static_cast<float>(Amount) / 100 * static_cast<float>(rating);
        option.NewRating = std::min(HighestRating, rating + static_cast<int>(std::ceil(gain)));
    }
}

int MatchdayBoost::GetDisplayRating(int playerID) {
    const Option* boosted = Unlocked(playerID);
    return boosted ? boosted->NewRating : Player::GetDisplayRating(playerID);
}

int MatchdayBoost::GetMatchRating(int playerID) {
    const int rating = Player::Get(playerID).CacheRating;
    if (!Unlocked(playerID)) return rating;
    return std::min(HighestRating, rating + rating * Game::instance->matchInHand->matchdayBoost.Amount / 200);
}
