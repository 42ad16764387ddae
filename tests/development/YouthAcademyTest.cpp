#include "development/YouthManager.h"

#include "support/BegunCareer.h"

#include "club/FacilityManager.h"
#include "development/Scouting.h"
#include "game/TasklistManager.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <utility>

namespace {

class EnglishAcademy : public BegunCareer {
  protected:
    YouthManager& academy = *TheGame().g_youthManager;

    EnglishAcademy() : BegunCareer("ENG") {}
    static void SetLevel(int level) {
        TheGame().FacilityManager->FacilityLevels[FacilityManager::YouthAcademy] = level;
    }
};

TEST_F(EnglishAcademy, GrowsWithItsLevel) {
    const struct {
        int level, size, weeks, free, capacity;
    } rows[] = {{0, 3, 26, 1, 5}, {1, 3, 24, 2, 7}, {5, 5, 16, 4, 11}, {9, 7, 8, 5, 15}, {10, 8, 6, 6, 15}};
    for (const auto& row : rows) {
        EXPECT_EQ(YouthAcademy::GetIntakeSize(row.level), row.size);
        EXPECT_EQ(YouthAcademy::GetYouthIntakeWeeks(row.level), row.weeks);
        EXPECT_EQ(YouthAcademy::GetPerIntakeAmount(row.level), row.free);
        EXPECT_EQ(YouthAcademy::GetCapacity(row.level), row.capacity);
    }
}

TEST_F(EnglishAcademy, TakesInOnTheDayAndSignsWhoIsFree) {
    TheGame().CurrentDate = academy.NextYouthIntakeDate.date().addHours(-1);
    YouthAcademy::ProcessYouthIntake();
    EXPECT_TRUE(academy.CurrentIntakePlayers.empty());

    SetLevel(2);
    const DateTime due = academy.NextYouthIntakeDate;
    TheGame().CurrentDate = due.date().addHours(10);
    YouthAcademy::ProcessYouthIntake();
    EXPECT_EQ(academy.NextYouthIntakeDate, due.addDays(22 * 7));
    EXPECT_EQ(TheGame().g_taskListManager->Count(TaskType::YouthIntake), 1);
    ASSERT_EQ(academy.CurrentIntakePlayers.size(), 4u);
    for (const int id : academy.CurrentIntakePlayers) {
        const PlayerData& player = Player::Get(id);
        EXPECT_TRUE(player.Age() == 16 || player.Age() == 17);
        EXPECT_TRUE(player.Potential >= 68 && player.Potential <= 78);
        EXPECT_EQ(player.ClubId, 0);
    }

    const std::vector<int> intake = academy.CurrentIntakePlayers;
    EXPECT_TRUE(YouthAcademy::SignPlayer(intake[0]));
    EXPECT_FALSE(YouthAcademy::SignPlayer(intake[0]));
    EXPECT_TRUE(YouthAcademy::SignPlayer(intake[1]));
    EXPECT_FALSE(YouthAcademy::SignPlayer(intake[2])); // two are free
    const short club = Game::GetCurrentUserClubID();
    EXPECT_GE(Club::GetPlayers(club)->IndexOf(intake[0]), 0);
    EXPECT_GT(Player::GetContractExpiryDate(intake[0]), TheGame().CurrentDate);
    EXPECT_TRUE(YouthAcademy::IsPlayerInYouthAcademy(intake[0]));
    EXPECT_TRUE(Player::IsTransferBanned(intake[0])); // an academy isn't a shop
    EXPECT_EQ(TheGame().g_scouting->GetOwnPlayerPotential(intake[0]).higherPotential,
              academy.GetYouthPredictions(intake[0])->UpperPotential); // also on his profile

    PlayerData& lent = Player::Get(intake[0]);
    lent.LoanParentClubId = std::exchange(lent.ClubId, club + 1);
    EXPECT_EQ(YouthAcademy::GetPlacesTaken(), 1);
    Player::Get(intake[1]).DateOfBirth = TheGame().CurrentDate.addYears(-23);
    academy.YouthPlayers.push_back(TheGame().g_PlayerData_NextPlayerID); // of whom nothing is left
    academy.RemoveOldPlayers();
    EXPECT_EQ(academy.YouthPlayers, std::vector{intake[0]});
}

TEST_F(EnglishAcademy, SeesAFutureStarEverySeasonOrTwo) {
    constexpr int star = 91, seasons = 40, days = 365;
    SetLevel(10);
    int stars = 0, good = 0;
    for (const DateTime end = TheGame().CurrentDate.addDays(seasons * days);
         academy.NextYouthIntakeDate < end;) {
        TheGame().CurrentDate = academy.NextYouthIntakeDate;
        YouthAcademy::ProcessYouthIntake();
        for (int id : academy.CurrentIntakePlayers) {
            stars += Player::Get(id).Potential >= star;
            good += Player::Get(id).Potential >= 81;
            EXPECT_GT(Player::Get(id).Potential, Player::Get(id).StartRating); // at 16 there is much to learn
            EXPECT_LE(academy.YouthPlayerPredictions.at(id).UpperPotential, 99);
        }
    }
    EXPECT_GT(stars, seasons / 2);
    EXPECT_LT(stars, 2 * seasons);
    EXPECT_GT(good, 5 * seasons);
}

TEST_F(EnglishAcademy, TakesNobodyMoreWhenItIsFull) {
    SetLevel(10);
    TheGame().CurrentDate = academy.NextYouthIntakeDate.addHours(10);
    const auto signNext = [&] {
        if (YouthAcademy::GetFreeSignings() == 0) academy.YouthThisIntake = 0;
        return YouthAcademy::SignPlayer(academy.CurrentIntakePlayers.front());
    };
    for (int place = 0; place < YouthAcademy::GetCapacity(10); ++place) {
        if (academy.CurrentIntakePlayers.empty()) {
            academy.NextYouthIntakeDate = TheGame().CurrentDate;
            YouthAcademy::ProcessYouthIntake();
        }
        const PlayerData& player = Player::Get(academy.CurrentIntakePlayers.front());
        EXPECT_GE(player.Potential, player.StartRating);
        EXPECT_TRUE(signNext());
    }
    EXPECT_FALSE(signNext());
    Player::GetStatus(academy.YouthPlayers.front())->firstTeam = true;
    EXPECT_TRUE(signNext());
}

} // namespace
