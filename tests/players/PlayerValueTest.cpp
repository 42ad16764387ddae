#include "core/Money.h"
#include "players/PlayerList.h"

#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "support/SmallWorld.h"
#include "world/Club.h"
#include "world/LeagueData.h"

namespace {

using namespace Constants;

class PlayerValue : public SmallWorld {
  protected:
    static constexpr int League = 7;

    PlayerValue() {
        Game& game = *Game::instance;
        game.ChosenCountries = {10};
        game.g_LeagueData[League].SeasonOneStart = 8;
        game.g_ClubData[Own].LeagueID = League;
    }

    static PlayerData& Aged(int age, short club = Opponent) {
        PlayerData& player = Player::Get(Add(club, PLAYER_POS_MC, 80));
        player.Potential = 85;
        player.DateOfBirth = DateTime(2020 - age, 1, 1);
        return player;
    }
};

TEST_F(PlayerValue, GrowsWithMorale) {
    PlayerData& player = Aged(25);
    player.Concerns.ContractWage.Concern = -1;
    ASSERT_EQ(Player::GetMorale(player.PlayerId), 7);
    EXPECT_NEAR(player.GetValue(), 2'408'781, 1);
    player.Concerns.ClubStatus.Concern = -2;
    player.Concerns.PlayerForm.Concern = -1;
    ASSERT_EQ(Player::GetMorale(player.PlayerId), 10);
    EXPECT_NEAR(player.GetValue(), 2'562'533, 1);
}

TEST_F(PlayerValue, AnOldManIsWorthAThousand) {
    PlayerData& player = Aged(36);
    player.StartRating = player.CacheRating = player.Potential = 60;
    player.InDecline = true;
    EXPECT_EQ(player.GetValue(), 1000);
}

// What he was when the career began is long ago.
TEST_F(PlayerValue, WhoHasGrownIsARegular) {
    const int grown = Add(Opponent, PLAYER_POS_MC, 62), faded = Add(Opponent, PLAYER_POS_MC, 90);
    for (int i = 0; i < CONST_NUM_FIRST_TEAM_PLAYERS - 1; ++i) Add(Opponent, PLAYER_POS_MC, 75);
    Player::Get(grown).CacheRating = 90;
    Player::Get(faded).CacheRating = 62;
    EXPECT_TRUE(Player::GetFirstTeam(grown));
    EXPECT_FALSE(Player::GetFirstTeam(faded));
}

TEST_F(PlayerValue, ClublessPlayersAskForMoreFromTwentyThreeOn) {
    const struct {
        int age;
        double signing, compensation;
    } shares[] = {{22, 0.1, 0.2}, {23, 0.25, 0.2}, {24, 0.25, 0}};
    for (const auto& row : shares) {
        const PlayerData& player = Aged(row.age, 0);
        const float value = player.GetValue();
        EXPECT_EQ(player.CalculatePlayerSigningFee(Opponent),
                  Helpers::RoundMonetaryValue(value * row.signing));
        EXPECT_EQ(player.CalculatePlayerCompensationFee(),
                  Helpers::RoundMonetaryValue(value * row.compensation));
    }
}

TEST_F(PlayerValue, WagesFollowTheRatingsOfPlayerTeamAndLeague) {
    EXPECT_NEAR(Player::GetPlayerBasicValue(80, false, 85), 8592.2, 0.1);
    EXPECT_DOUBLE_EQ(Player::GetPlayerBasicValue(99, true, 99), 600'000);
    Game& game = *Game::instance;
    game.g_ClubData[Opponent].LeagueID = League;
    game.g_LeagueData[League].RatingDay = game.CurrentDate.date();
    PlayerData& player = Aged(25);
    const auto wage = [&](int league, int years) {
        game.g_LeagueData[League].RatingOfDay = league;
        return Player::GenerateNewContractWages(player.PlayerId, Opponent, years);
    };
    EXPECT_EQ(wage(89, 1), 7'300);
    EXPECT_EQ(wage(89, 5), 8'000);
    EXPECT_EQ(wage(60, 1), 4'950);
    for (int i = 0; i < 10; ++i) Add(Opponent, PLAYER_POS_MC, 91);
    EXPECT_EQ(wage(89, 1), 7'800) << "beside better ones";
    player.CacheRating = player.Potential = 60;
    EXPECT_EQ(wage(89, 1), 50) << "nobody plays for less";
}

TEST_F(PlayerValue, ContractsEndWithTheSeasonAndTheManagerIsWarned) {
    Game& game = *Game::instance;
    game.CurrentDate = DateTime(2021, 7, 15);
    EXPECT_EQ(Player::GetNextContractExpiryDate(League), DateTime(2021, 8, 1));
    EXPECT_EQ(Player::ConvertContractYearsToDate(3, League), DateTime(2023, 8, 1));
    game.CurrentDate = DateTime(2021, 8, 1);
    EXPECT_EQ(Player::GetNextContractExpiryDate(League), DateTime(2022, 8, 1));

    std::vector<DateTime> warnings;
    for (; game.CurrentDate < DateTime(2022, 8, 1); game.CurrentDate = game.CurrentDate.addDays(1)) {
        if (Player::GetNextContractExpiryWarningDate() == game.CurrentDate)
            warnings.push_back(game.CurrentDate);
    }
    EXPECT_EQ(warnings, (std::vector{DateTime(2022, 2, 1), DateTime(2022, 7, 1), DateTime(2022, 7, 25)}));
}

// His contract is with the club that has lent him out.
TEST_F(PlayerValue, ALoanChangesNothingInTheTermsOfARenewal) {
    PlayerData& player = Aged(25, Own);
    for (int i = 0; i < 5; ++i) Add(Own, PLAYER_POS_MC, 70);
    player.ContractExpiryDate = DateTime(2023, 8, 1);
    const int years = Player::GetMinimumContractOfferLength(player.PlayerId);
    const float fee = player.CalculatePlayerSigningFee(Own);
    player.ClubId = Opponent;
    player.LoanParentClubId = Own;
    EXPECT_EQ(Player::GetMinimumContractOfferLength(player.PlayerId), years);
    EXPECT_EQ(player.CalculatePlayerSigningFee(Own), fee);
}

// The user talks to his players himself.
TEST_F(PlayerValue, ComputerClubsKeepTheirPlayers) {
    Game::instance->g_LeagueData[League].LeagueID = League;
    Game::instance->g_LeagueData[League].ClubIDs = {Own, Opponent};
    Game::instance->CurrentDate = DateTime(2020, 10, 5);
    const DateTime expiry(2021, 8, 1);
    for (short club : {Own, Opponent}) Aged(25, club).ContractExpiryDate = expiry;
    PlayerList::ProcessUnmanagedClubsPlayerContracts();
    EXPECT_EQ(Player::Get(Club::GetPlayers(Own)->players.at(0)).ContractExpiryDate, expiry);
    EXPECT_GT(Player::Get(Club::GetPlayers(Opponent)->players.at(0)).ContractExpiryDate, expiry);
}

} // namespace
