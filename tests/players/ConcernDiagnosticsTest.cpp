#include "players/mood/ConcernDiagnostics.h"

#include "support/SmallWorld.h"

namespace {

TEST_F(SmallWorld, AConcernThatEndsIsLoggedInGreen) {
    const int id = Add(Opponent, Constants::PLAYER_POS_MC, 80);
    PlayerConcern& wage = Player::Get(id).Concerns.ContractWage;
    const std::string change = ConcernDiagnostics::Describe(wage, id, -1);
    EXPECT_TRUE(change.starts_with("<color=green>" + Player::GetName(id) + " (" + std::to_string(id) + ") "
                                   + "Player Concern Change:-1</color> (Total: <color=green>0</color>), "))
        << change;
    EXPECT_TRUE(ConcernDiagnostics::Describe(wage, id).starts_with(Player::GetName(id)))
        << "a state has no colour";
}

} // namespace
