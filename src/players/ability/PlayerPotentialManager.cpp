#include "players/ability/PlayerPotentialManager.h"

#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"

#include <algorithm>
#include <array>
#include <tuple>

using namespace Constants;

namespace {

constexpr int lowestTopPotential = 85;
constexpr int highestPotential = 99;

// How a potential may differ from the world data, with weights: the younger the player, the more.
const std::vector<std::vector<std::pair<int, int>>> changes = {
    {{0, 10}},
    {{-1, 15}, {0, 70}, {1, 15}},
    {{-2, 10}, {-1, 15}, {0, 50}, {1, 15}, {2, 10}},
    {{-3, 6}, {-2, 10}, {-1, 15}, {0, 38}, {1, 15}, {2, 10}, {3, 6}},
    {{-4, 1}, {-3, 2}, {-2, 3}, {-1, 4}, {0, 5}, {1, 4}, {2, 3}, {3, 2}, {4, 1}},
    {{-5, 1}, {-4, 2}, {-3, 3}, {-2, 4}, {-1, 5}, {0, 6}, {1, 5}, {2, 4}, {3, 3}, {4, 2}, {5, 1}}};

int Randomness(int age) {
    if (age > 26) return 1;
    if (age >= 22) return 2;
    return std::min(24 - age, 5);
}

// How much better than today a player of this age at least becomes.
int LeastGain(int age) {
    if (age < 16) return 4;
    if (age <= 18) return 3;
    if (age <= 20) return 2;
    return age == 21 ? 1 : 0;
}

int MaximumPotential(int age, int position, int rating) {
    const bool keeper = position == PLAYER_POS_GK;
    int gain = 0;
    if (age <= 21) {
        gain = highestPotential;
    } else if (age == 22) {
        gain = keeper ? 18 : 10;
    } else if (age == 23) {
        gain = keeper ? 10 : 6;
    } else if (age == 24) {
        gain = keeper ? 6 : 4;
    } else if (age <= 26) {
        gain = keeper ? 3 : 2;
    } else if (age <= 30) {
        gain = keeper ? 2 : 1;
    } else if (age == 31) {
        gain = 1;
    } else if (age == 32) {
        gain = keeper ? 1 : 0;
    }
    const int best = position & (PLAYER_POS_GK | PLAYER_POS_D)   ? 96
                     : position & (PLAYER_POS_AM | PLAYER_POS_F) ? 98
                                                                 : 97;
    return std::min({rating + gain, highestPotential, best});
}

// The places at the top for the players of one age, from 85 to 99.
class TopPlaces {
  public:
    int Take(int potential) {
        while (lowestTopPotential <= potential && potential <= highestPotential) {
            int& left = places[potential - lowestTopPotential];
            if (left > 0) {
                --left;
                return potential;
            }
            --potential;
        }
        return potential;
    }

  private:
    std::array<int, 15> places = {142, 102, 87, 59, 38, 21, 14, 7, 3, 3, 2, 1, 1, 0, 0};
};

void RaiseIfTooLow(PlayerData& player) {
    const int age = player.Age();
    const int least = player.GetRating({}) + LeastGain(age);
    const int lowest = player.Potential - Randomness(age);
    if (player.GeneratedPotential < least || player.GeneratedPotential < lowest) {
        player.GeneratedPotential = static_cast<byte>(std::max(least, lowest));
    }
}

} // namespace

static int AgeAtStart(const PlayerData& player) {
    const bool isNew = player.RespawnDate != DateTime::min();
    return isNew ? 0 : player.Age(Game::instance->StartDate);
}

PlayerPotentialManager::Range PlayerPotentialManager::GetRange(const PlayerData& player, int middle) {
    const int age = AgeAtStart(player), randomness = Randomness(age);
    const int maximum = MaximumPotential(age, player.GetPosition(true), player.StartRating);
    return {std::max(middle - randomness, player.StartRating + LeastGain(age)),
            std::min(std::max(maximum, middle), middle + randomness)};
}

byte PlayerPotentialManager::GeneratePlayerPotential(int playerID) {
    const PlayerData& player = Player::Get(playerID);
    const Range range = GetRange(player, player.Potential);
    const int randomness = Randomness(AgeAtStart(player));
    const int potential = player.Potential + WeightedRand(changes[randomness], Game::instance->Random);
    return static_cast<byte>(potential > range.highest ? range.highest : std::max(potential, range.lowest));
}

void PlayerPotentialManager::GenerateAllPlayersPotential() {
    constexpr int youngest = 14, oldest = 27;
    std::vector<int> best;
    for (int id = 1; id < Game::instance->g_PlayerData_NextPlayerID; ++id) {
        PlayerData* player = Player::Find(id);
        if (!player) continue;
        player->GeneratedPotential = GeneratePlayerPotential(id);
        if (player->GeneratedPotential > lowestTopPotential) best.push_back(id);
    }
    std::ranges::stable_sort(best, {}, [](int id) {
        const PlayerData& player = Player::Get(id);
        return std::tuple(player.Age(), -player.Potential);
    });

    TopPlaces places;
    int ageOfPlaces = -1;
    for (int id : best) {
        PlayerData& player = Player::Get(id);
        const int age = player.Age();
        if (age != ageOfPlaces) {
            places = {};
            ageOfPlaces = age;
        }
        if (age < youngest || age > oldest) continue;
        const int potential = places.Take(player.GeneratedPotential);
        player.GeneratedPotential = static_cast<byte>(std::max<int>(player.GetRating({}), potential));
        RaiseIfTooLow(player);
    }
    for (auto& [id, player] : Game::instance->g_PlayerData) player.Potential = player.GeneratedPotential;
}
