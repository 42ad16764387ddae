#include "shop/Spotlight.h"

#include "competitions/continental/ContinentalComp.h"
#include "core/Money.h"
#include "core/Numbers.h"
#include "core/Phrases.h"
#include "core/ShopConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "platform/Preferences.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "profile/ChallengeController.h"
#include "shop/Shop.h"
#include "transfers/Transfers.h"
#include "world/Club.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <limits>
#include <optional>
#include <random>
#include <string>

namespace Spotlight {

namespace {
constexpr std::size_t Shown = 4;
constexpr std::size_t PoolSize = 40;

struct Rules {
    std::string suffix; // of what the device remembers
    int minAge;
    int maxAge;
    int bestRating; // from which the others are drawn
};
const Rules& rulesOf(Kind kind) {
    static const std::array<Rules, 2> rules = {
        {{"", 23, std::numeric_limits<int>::max(), 255}, {"Youth", 0, PlayerData::YouthPlayerMaxAge, 88}}};
    return rules.at(static_cast<std::size_t>(kind));
}

// The shop's own chance: whoever looks at it doesn't change what happens in the career.
std::mt19937& chance() {
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

bool isSuitable(const PlayerData& player, int minRating) {
    return player.CacheRating >= minRating && !player.IsTransferBanned() && !player.IsLoanedToClub()
           && player.ClubId != 0 && player.ClubId != Game::CurrentManagedClubId()
           && player.YearsToRetirement() >= 2 && !player.GetRetired()
           && !ChallengeController::TransferLimitationApplies(player.PlayerId);
}
bool isOfAge(const PlayerData& player, const Rules& rules) {
    return player.Age() >= rules.minAge && player.Age() <= rules.maxAge;
}

// Of the countries that are played, and of the continent's competitions
std::vector<int> candidates(const Rules& rules) {
    std::vector<short> continental;
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions)
        continental.insert(continental.end(), competition.clubs.begin(), competition.clubs.end());
    std::vector<int> players;
    for (const auto& [id, club] : Game::instance->g_ClubData) {
        const PlayerSquad* squad = Club::GetPlayers(id);
        if (!squad
            || (std::ranges::count(Game::instance->ChosenCountries, Club::GetAssociationID(id)) == 0
                && std::ranges::count(continental, id) == 0))
            continue;
        for (const int player : squad->players) {
            const PlayerData& data = Game::instance->g_PlayerData.at(player);
            if (isOfAge(data, rules) && isSuitable(data, 0)) players.push_back(player);
        }
    }
    return players;
}

// Those as good as the user's squad, and as many of the next best as the draw needs.
std::vector<int> pool(const Rules& rules) {
    std::vector<int> players = candidates(rules);
    const auto rating = [](int player) { return Game::instance->g_PlayerData.at(player).CacheRating; };
    const double squad = Shop::AverageTeamRatingForShopPrices(15);
    const int enough = std::min(static_cast<int>(squad), rules.bestRating);
    std::ranges::stable_sort(players, std::greater(), rating);
    std::size_t count = 0;
    while (count < players.size() && (count < PoolSize || rating(players[count]) >= enough)) ++count;
    players.resize(count);
    return players;
}

// One of the year's big names, when there is one
int drawStar(const Rules& rules) {
    constexpr int starRating = 90;
    std::vector<int> stars = Transfers::GetInstance().bigPlayers.PlayersList;
    std::ranges::shuffle(stars, chance());
    for (const int player : stars) {
        const PlayerData* data = Game::instance->g_PlayerData.find(player);
        if (data && isOfAge(*data, rules) && isSuitable(*data, starRating)) return player;
    }
    return 0;
}

std::vector<int> draw(const Rules& rules) {
    std::vector<int> players;
    if (const int star = drawStar(rules)) players.push_back(star);
    std::vector<int> others = pool(rules);
    std::ranges::shuffle(others, chance());
    for (const int player : others) {
        if (players.size() == Shown) break;
        if (std::ranges::count(players, player) == 0) players.push_back(player);
    }
    std::ranges::stable_sort(players, std::greater(), FullPrice);
    return players;
}

constexpr std::array<const char*, Shown> Places = {"spotlightspecial", "spotlight1", "spotlight2",
                                                   "spotlight3"};

// Nothing when one of them can't be had any more
std::optional<std::vector<int>> stored(const Rules& rules) {
    std::vector<int> players;
    for (const char* place : Places) {
        const int player = Preferences::GetInt(place + rules.suffix);
        if (player == 0) break; // a small world, or a challenge that allows few
        const PlayerData* data = Game::instance->g_PlayerData.find(player);
        if (!data || !isSuitable(*data, PlayerData::MinRating)) return std::nullopt;
        players.push_back(player);
    }
    return players;
}

std::vector<int> redraw(const Rules& rules) {
    const std::vector<int> players = draw(rules);
    Preferences::Set("spotlightsave" + rules.suffix, SaveGame::currentSlot);
    Preferences::Set("spotlightseed" + rules.suffix, CustomerDataController::ServerTime().hour());
    for (std::size_t i = 0; i < Shown; ++i)
        Preferences::Set(Places[i] + rules.suffix, i < players.size() ? players[i] : 0);
    return players;
}
} // namespace

std::vector<int> GetPlayers(Kind kind) {
    if (!Game::GetCurrentUserClub()) return {};
    const Rules& rules = rulesOf(kind);
    const bool isOfThisHour = Preferences::GetInt("spotlightsave" + rules.suffix, -2) == SaveGame::currentSlot
                              && Preferences::GetInt("spotlightseed" + rules.suffix, -1)
                                     == CustomerDataController::ServerTime().hour();
    const std::optional<std::vector<int>> players = isOfThisHour ? stored(rules) : std::nullopt;
    return players ? *players : redraw(rules);
}

void RefreshPurchase(Kind kind) {
    CustomerDataController::ConsumeItem(0, Constants::SPOTLIGHT_REFRESH_PRICE, [kind] {
        redraw(rulesOf(kind));
        UI::RefreshScreen();
    });
}

void ForgetPlayers() {
    for (const Kind kind : {Kind::Senior, Kind::Youth})
        Preferences::Delete("spotlightseed" + rulesOf(kind).suffix);
}

std::string TimeLeft() {
    constexpr int Hour = 3600;
    const DateTime now = CustomerDataController::ServerTime();
    const int left = Hour - now.minute() * 60 - now.second();
    return fmt::format("{:02}:{:02}", left / 60 % 60, left % 60);
}

int FullPrice(int playerID) {
    return Player::GetCreditPlayerValue(Player::GetValue(playerID));
}
int Price(int playerID) {
    return std::max(Constants::CONST_MIN_PLAYER_CREDITS_AMOUNT_DISCOUNT,
                    toInt(roundHalfEven(FullPrice(playerID) * 0.75)));
}

int Wage(int playerID) {
    return Player::GenerateNewContractWages(playerID, Game::CurrentManagedClubId(),
                                            Player::MaxContractLength);
}
std::string DescribeWage(int playerID) {
    return Translation::Titled(
        "wages",
        Translation::GetText("amount-per-week", {{"Amount", Helpers::GetValueText(Wage(playerID))}}));
}

} // namespace Spotlight
