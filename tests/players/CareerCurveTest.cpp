#include "development/TrainingDrills.h"
#include "players/PlayerData.h"
#include "support/SmallWorld.h"

namespace {

using namespace Constants;

// Players who are twenty when the career begins. Its seed decides their whole life.
class CareerCurve : public SmallWorld {
  protected:
    CareerCurve() {
        Game::instance->Seed = 500;
        Game::instance->CurrentDate = Game::instance->StartDate;
    }

    static const PlayerData& Twenty(int positions, int style, int potential) {
        PlayerData& player = Player::Get(Add(Opponent, positions, 70));
        player.Description = static_cast<byte>(style);
        player.Potential = static_cast<byte>(potential);
        player.DateOfBirth = DateTime(2000, 5, 4);
        return player;
    }
};

TEST_F(CareerCurve, PeakDeclineAndRetirementFollowFromSeedAndStyle) {
    const struct {
        int positions, style, potential;
        int peak, decline, retirement;
    } players[] = {{PLAYER_POS_DC, CONST_POSITION_DESC_STOPPER, 85, 27, 33, 33},
                   {PLAYER_POS_DL, CONST_POSITION_DESC_FULLBACK, 85, 26, 30, 33},
                   {PLAYER_POS_GK, CONST_POSITION_DESC_KEEPER, 91, 29, 32, 37},
                   {PLAYER_POS_MC, CONST_POSITION_DESC_DEEP_PLAYMAKER, 85, 29, 31, 35},
                   {PLAYER_POS_GK, CONST_POSITION_DESC_KEEPER, 80, 28, 32, 36}};
    for (const auto& row : players) {
        const PlayerData& player = Twenty(row.positions, row.style, row.potential);
        EXPECT_EQ(player.GetPotentialAge(), row.peak) << player.PlayerId;
        EXPECT_EQ(player.GetDeclineAge(), row.decline) << player.PlayerId;
        EXPECT_EQ(player.RetirementAge(), row.retirement) << player.PlayerId;
    }
}

TEST_F(CareerCurve, WhoIsLateReachesHisPotentialInAYear) {
    PlayerData& player = Player::Get(Add(Opponent, PLAYER_POS_DC, 70));
    player.Potential = 75;
    player.DateOfBirth = DateTime(1987, 5, 4);
    EXPECT_EQ(player.GetPotentialDate(), DateTime(2021, 7, 1));
}

TEST_F(CareerCurve, RatingRisesStaysAndFalls) {
    const PlayerData& player = Twenty(PLAYER_POS_DC, CONST_POSITION_DESC_STOPPER, 85);
    const DateTime start = Game::instance->StartDate;
    const int seed = Game::instance->Random.GetSeed();
    const std::pair<DateTime, double> ratings[] = {
        {start.addDays(-1), 70},
        {start.addDays(1278), 70 + 15 * 0.70711}, // halfway to his 27th year: the sine of 45 degrees
        {DateTime(2027, 7, 1), 85},
        {DateTime(2033, 6, 30), 85},
        {DateTime(2040, 12, 30), 79}, // halfway through fifteen years in which he loses 12
        {DateTime(2048, 7, 1), 73},
        {DateTime(2060, 1, 1), 73}};
    for (const auto& [date, rating] : ratings)
        EXPECT_NEAR(player.GetRatingPrecise(date, false), rating, 0.01) << date.year();
    EXPECT_EQ(Game::instance->Random.GetSeed(), seed) << "the career's own draws go on undisturbed";
}

TEST_F(CareerCurve, TheFirstTrainingDoesNotRewriteTheYearBefore) {
    const int id = Twenty(PLAYER_POS_DC, CONST_POSITION_DESC_STOPPER, 85).PlayerId;
    PlayerData& player = Player::Get(id);
    player.ClubId = Own;
    Game& game = *Game::instance;
    game.g_trainingDrillManager->TrainingPlayer[id].DaysIncrease = 7; // a week's worth on the first day
    game.CurrentDate = game.StartDate.addDays(1);
    EXPECT_NEAR(player.GetRatingPrecise(game.StartDate.addDays(-365), false), 66.66, 0.01);
    EXPECT_EQ(player.GetRatingPrecise(game.StartDate, false), 70);
}

} // namespace
