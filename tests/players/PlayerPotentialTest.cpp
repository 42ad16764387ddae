#include "players/ability/PlayerPotentialManager.h"

#include "players/PlayerData.h"
#include "support/SmallWorld.h"

#include <map>
#include <set>

namespace {

using namespace Constants;

class PlayerPotential : public SmallWorld {
  protected:
    static int Aged(int age, int rating, int potential) {
        const int id = Add(Opponent, PLAYER_POS_FC, rating);
        Player::Get(id).Potential = static_cast<byte>(potential);
        Player::Get(id).DateOfBirth = DateTime(2020 - age, 1, 1);
        Game::instance->g_PlayerData_NextPlayerID = id + 1;
        return id;
    }
};

TEST_F(PlayerPotential, VariesMoreForTheYoung) {
    const auto drawn = [](int id) {
        std::set<int> potentials;
        for (int i = 0; i < 500; ++i) potentials.insert(PlayerPotentialManager::GeneratePlayerPotential(id));
        return std::pair(*potentials.begin(), *potentials.rbegin());
    };
    Game::instance->Random.SetSeed(1);
    EXPECT_EQ(drawn(Aged(17, 70, 90)), std::pair(85, 95));
    EXPECT_EQ(drawn(Aged(17, 85, 90)), std::pair(88, 95)) << "he still gets a little better";
    EXPECT_EQ(drawn(Aged(28, 79, 80)), std::pair(79, 80));
}

TEST_F(PlayerPotential, TheTopHasFewPlacesForEachAge) {
    Game::instance->Random.SetSeed(1);
    for (int age : {18, 19}) {
        for (int i = 0; i < 20; ++i) Aged(age, 70, 97);
    }
    PlayerPotentialManager::GenerateAllPlayersPotential();
    const std::map<int, int> places = {{97, 1}, {96, 1}, {95, 2}, {94, 3}, {93, 3}};
    std::map<int, std::map<int, int>> taken; // by age and potential
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        ++taken[player.Age()][player.GeneratedPotential];
        EXPECT_EQ(player.Potential, player.GeneratedPotential) << "it is what he becomes";
    }
    for (const auto& [age, potentials] : taken) {
        for (const auto& [potential, players] : potentials) {
            EXPECT_GE(potential, 92) << "nobody falls more than five below what he promised";
            if (potential == 92) continue;
            EXPECT_LE(players, places.contains(potential) ? places.at(potential) : 0) << potential;
        }
    }
}

} // namespace
