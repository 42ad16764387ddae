#include "players/ability/Attributes.h"

#include "development/Scouting.h"
#include "players/PlayerData.h"
#include "support/SmallWorld.h"

namespace {

using namespace Constants;

class AttributesOfPlayers : public SmallWorld {
  protected:
    AttributesOfPlayers() {
        Game::instance->Seed = 500;
        Game::instance->CurrentDate = Game::instance->StartDate;
    }
};

TEST_F(AttributesOfPlayers, AStopperDefends) {
    PlayerData& player = Player::Get(Add(Opponent, PLAYER_POS_DC, 80));
    player.Potential = 85;
    const std::pair<int, double> expected[] = {
        {CONST_ATTRIBUTE_MARKING, 9.4},      {CONST_ATTRIBUTE_AGGRESSION, 15.3},
        {CONST_ATTRIBUTE_PACE, 8.2645},      {CONST_ATTRIBUTE_LEADERSHIP, 10.325},
        {CONST_ATTRIBUTE_FINISHING, 4.15},   {CONST_ATTRIBUTE_FREEKICKS, 1.9613},
        {CONST_ATTRIBUTE_DETERMINATION, 0.0}};
    const PlayerAttributes made = Attributes::SetAttributesForPlayer(player.PlayerId);
    for (const auto& [attribute, value] : expected)
        EXPECT_NEAR(made.attrs[attribute], value, 0.001) << attribute;

    player.AttributesRankVotes = 5;
    player.AttributesRank = "0,0,0,0,0,0,0,0,0,0,1";
    EXPECT_NEAR(Attributes::SetAttributesForPlayer(player.PlayerId).attrs[CONST_ATTRIBUTE_MARKING], 12.45,
                0.001);
}

TEST_F(AttributesOfPlayers, TheOverallRatingIsTheSameWithAndWithoutThem) {
    const struct {
        int positions, rating, potential, born;
        int shown;
    } players[] = {{PLAYER_POS_DC, 80, 85, 1995, 60},
                   {PLAYER_POS_FC, 70, 91, 2000, 46},
                   {PLAYER_POS_GK, 91, 95, 1986, 85},
                   {PLAYER_POS_MC, 91, 95, 1986, 83},
                   {PLAYER_POS_MC, 99, 99, 1995, 99}};
    for (const auto& row : players) {
        const int id = Add(Opponent, row.positions, row.rating);
        Player::Get(id).Potential = static_cast<byte>(row.potential);
        Player::Get(id).DateOfBirth = DateTime(row.born, 6, 30);
        EXPECT_EQ(Player::GetDisplayRating(id), row.shown) << id;
        EXPECT_EQ(Attributes::GetAttributesForDisplay(id).GetOverallRating(), row.shown) << id;
    }
}

TEST_F(AttributesOfPlayers, WhoAsksForARatingChangesNothingOfWhatIsToCome) {
    Game& game = *Game::instance;
    const int id = Add(Opponent, PLAYER_POS_DC, 80);
    game.Seed = 32768 - id - Player::GetAge(id); // the one player in many whose draw begins at 0
    const auto next = [&] {
        RNG copy = game.Random;
        copy.SetSeed(0);
        return copy.GetRand();
    };
    const int before = next();
    Attributes::GetOverallRating(id);
    EXPECT_EQ(next(), before);
}

TEST_F(AttributesOfPlayers, ScoutsKnowLessOfWeakerPlayersUntilOneHasLookedAtThem) {
    const struct {
        int rating;
        float scouted;
        int hidden;
    } cases[] = {{74, 0, 25}, {80, 0, 17}, {91, 0, 1}, {92, 0, 0}, {74, 0.8f, 5}, {74, 1, 0}};
    for (const auto& [rating, scouted, hidden] : cases) {
        const int id = Add(Opponent, PLAYER_POS_DC, rating);
        if (scouted > 0) Game::instance->g_scouting->PlayersScouted[id].attributeEffect = scouted;
        const PlayerAttributes known = Attributes::GetAttributesForDisplay(id, {.fogofwar = true});
        const PlayerAttributes all = Attributes::GetAttributesForDisplay(id);
        int count = 0;
        for (int i = 0; i < 30; ++i) count += all.attrsDisplay[i] > 0 && known.attrsDisplay[i] == -1;
        EXPECT_EQ(count, hidden) << rating << ", " << scouted;
    }
}

} // namespace
